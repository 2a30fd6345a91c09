import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, page } from '@/ui/look';
import { NavBar, Text } from '@/ui/UiKit';

import { Guidance } from '../shared/Guidance';

/** Nothing is kept here: cards are registered on the pages of the payment provider. */
export function PaymentScreen() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar title="Payment" />
      <Text accessibilityRole="header" style={styles.title}>
        {t('PaymentScreen.titlePaymentMethod')}
      </Text>
      <Guidance
        icon={Images.MONEY_ICON}
        title={t('PaymentScreen.titlePaymentUnregistered')}
        text={t('PaymentScreen.txtDescriptionForUnregistered')}
        button={t('PaymentScreen.titleRegisterPaymentMethod')}
        onPress={() => NavigationHelper.navigate('AddPaymentScreen')}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  title: { marginTop: 24, marginHorizontal: 16, fontSize: font.title, fontWeight: 'bold' },
});
