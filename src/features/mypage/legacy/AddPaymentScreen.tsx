import { StyleSheet, View } from 'react-native';

import { FormPage } from '@/features/auth/shared/FormPage';
import { Paragraph } from '@/features/auth/shared/Paragraph';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { InputForm, MainButton, NavBar, Text, useFormState } from '@/ui/UiKit';

const nothing = { name: '', number: '', date: '', cvv: '', postcode: '' };

/** What is typed here goes nowhere and is kept nowhere. */
export function AddPaymentScreen() {
  const form = useFormState({ initialValues: nothing, onSubmit: () => undefined });
  const input = (name: keyof typeof nothing, placeholder: string) => (
    <InputForm
      formProps={form}
      formKey={name}
      placeholder={placeholder}
      accessibilityLabel={placeholder}
      autoComplete="off"
      containerStyle={styles.field}
    />
  );
  return (
    <FormPage bar={<NavBar leftItems={t('AddPaymentScreen.txtCancel')} />}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('AddPaymentScreen.titleAddPayment')}
      </Text>
      <Paragraph>{t('AddPaymentScreen.txtDescription')}</Paragraph>
      {input('name', t('AddPaymentScreen.plhNameCard'))}
      {input('number', t('AddPaymentScreen.plhNumberCard'))}
      <View style={styles.pair}>
        {input('date', t('AddPaymentScreen.plhDateCard'))}
        {input('cvv', t('AddPaymentScreen.plhCvv'))}
      </View>
      {input('postcode', t('AddPaymentScreen.plhPostcode'))}
      <MainButton label={t('AddPaymentScreen.titleAddPayment')} onPress={form.handleSubmit} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12, fontSize: font.title, fontWeight: 'bold' },
  field: { flexGrow: 1, flexShrink: 1 },
  pair: { flexDirection: 'row', gap: 12 },
});
