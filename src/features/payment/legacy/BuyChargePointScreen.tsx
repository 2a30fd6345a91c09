import { Keyboard, Pressable, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { showError } from '@/data/util/popups';
import { openUrl } from '@/platform/links';
import { Environment } from '@/resources/environment';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { page } from '@/ui/look';
import { InputForm, MainButton, NavBar, useFormState } from '@/ui/UiKit';

const empty = { money: '', 'bonus-point': '' };

const openPayment = () =>
  openUrl(Environment.PAYPAY_TEST_LINK).catch(() =>
    showError('', t('TopScreen.an_error_has_occurred')),
  );

/** The first form for charge points. It leads to the payment service's test page without its values. */
export function BuyChargePointScreen() {
  const styles = useStyles(sheet);
  const form = useFormState({ initialValues: empty, onSubmit: openPayment });
  return (
    <View style={styles.screen}>
      <NavBar title={t('BuyGiftCardChargePoint.title_nav222')} />
      <KeyboardScroll keyboardShouldPersistTaps="handled">
        <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={fixed.form}>
          <InputForm
            formProps={form}
            formKey="money"
            title={t('BuyGiftCardChargePoint.title_input_money')}
            keyboardType="numeric"
            onlyNumber
            formatMoney
          />
          <InputForm
            formProps={form}
            formKey="bonus-point"
            title={t('BuyGiftCardChargePoint.title_input_point_bonus')}
            keyboardType="numeric"
            onlyNumber
          />
          <MainButton
            label={t('BuyGiftCardChargePoint.title_button_buy')}
            onPress={form.handleSubmit}
          />
        </Pressable>
      </KeyboardScroll>
    </View>
  );
}

const fixed = StyleSheet.create({ form: { gap: 12, padding: 16 } });
const sheet = createDynamicStyle({ screen: { flex: 1, backgroundColor: page } });
