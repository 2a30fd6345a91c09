import { ScrollView, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getMemberCardNo } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { BarCode } from '@/ui/BarCode';
import { font, ground, radius } from '@/ui/look';
import { NavBar, SecondaryButton, Text } from '@/ui/UiKit';

/** The member card as a page of its own. */
export function ViewBarCode() {
  const styles = useStyles(sheet);
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  return (
    <View style={styles.screen}>
      <NavBar title={t('ViewBarcode.title')} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Text style={styles.heading}>{t('ViewBarcode.member_card_no')}</Text>
          <Text style={styles.text}>{t('ViewBarcode.please_present_reception')}</Text>
          <Text style={styles.text}>{t('ViewBarcode.tap_the_par_code')}</Text>
          <BarCode value={cardNo} barWidth={scale(2)} height={scale(90)} />
          {!!cardNo && <Text style={styles.number}>{cardNo}</Text>}
          <SecondaryButton
            icon="angle-right"
            label={t('ViewBarcode.change_member_information')}
            onPress={NavigationHelper.goBack}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { padding: 16 },
  // White in both themes, so that it can be scanned.
  card: { gap: 12, padding: 16, borderRadius: radius.card, backgroundColor: Colors.white },
  heading: { textAlign: 'center', fontSize: font.heading, color: Colors.black },
  text: {
    fontSize: font.small,
    lineHeight: textSize(20),
    fontWeight: 'bold',
    color: Colors.black,
  },
  number: {
    textAlign: 'center',
    fontSize: font.display,
    fontWeight: 'bold',
    color: Colors.black,
  },
});
