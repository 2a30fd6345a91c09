import { Image, Keyboard, Pressable, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, hairline, page, TARGET } from '@/ui/look';
import { MainButton, NavBar, Text } from '@/ui/UiKit';

const amounts = ['30000', '50000', '100000'];
const nothing = () => undefined;

/** A sample of the choice between ways to pay; nothing follows from it. */
export function SelectMethodPaymentScreen() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar title={t('BuyGiftCardChargePoint.title_screen_methodPayment')} />
      <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={styles.content}>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('BuyGiftCardChargePoint.title_method_payment')}
        </Text>
        {amounts.map((amount, index) => (
          <View key={amount} style={[styles.row, index > 0 && styles.separated]}>
            <Image source={Images.IC_PAYMENT} resizeMode="contain" style={styles.icon} />
            <Text style={styles.amount}>{amount}</Text>
            {index === 0 && <Image source={Images.IC_TICK} style={styles.tick} />}
          </View>
        ))}
        <MainButton
          label={t('BuyGiftCardChargePoint.title_button_buy')}
          onPress={nothing}
          style={styles.button}
        />
      </Pressable>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flex: 1, padding: 16 },
  heading: { marginBottom: 8, fontSize: font.heading, fontWeight: 'bold' },
  row: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 12 },
  separated: { borderTopWidth: 1, borderTopColor: hairline },
  icon: { width: 28, height: 28 },
  amount: { flex: 1, fontSize: font.body },
  tick: { width: 20, height: 20 },
  button: { marginTop: 24 },
});
