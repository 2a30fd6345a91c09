import { Image, StyleSheet, View } from 'react-native';

import { registryRequest } from '@/data/api/account';
import { responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { secretText } from '@/platform/crypto';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { FieldMessage } from '@/ui/FieldMessage';
import { BirthMonthField, MainButton, Text } from '@/ui/UiKit';

import { continueAsGuest } from '../shared/continuation';
import { EmailField, FormField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { LinkLine } from '../shared/LinkLine';
import type { LoginContext } from '../shared/loginContext';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import { emptyGuest, guestOf, isComplete } from './quickRegistration.rules';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    RequestRegister: LoginContext;
  }
}

const LETTERS = 'abcdefghijkmnpqrstuvwxyzABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** The request only checks the details; no account is made that anybody could open with it. */
const newPassword = () => Environment.QUICK_REGISTRATION_PASSWORD || secretText(24, LETTERS);

const openPolicies = () => NavigationHelper.navigate('ListPolicy');

/** The few details with which somebody books without an account. */
export function RequestRegister({ route }: ScreenProps<LoginContext>) {
  const form = useServerForm({
    initialValues: emptyGuest,
    keep: (text) => text,
    send: async (values) => {
      const guest = guestOf(values);
      const password = newPassword();
      try {
        const answer = await registryRequest(
          { ...guest.customer, password, password_confirm: password, mailflg: '0' },
          { ...guest.posCustomer, zip_code1: '', zip_code2: '' },
        );
        if (!responseSuccess(answer)) return;
        await form.goOn(() => continueAsGuest(route.params ?? {}, guest));
      } catch (failure) {
        form.showFailure(
          failure,
          fieldErrors(failure, {
            value_year: 'PosCustomer.birth_date',
            email: 'Customer.email',
            phone_no: 'PosCustomer.phone_no',
          }),
        );
      }
    },
  });
  const { values, errors, set, place } = form;
  const isRefused = Object.values(errors).some(Boolean);

  return (
    <FormPage form={form} title={t('RequestRegister.titleRegister')}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('RequestRegister.welcome')}
      </Text>
      <View ref={place('value_year')} style={styles.birth}>
        <BirthMonthField
          year={values.value_year}
          month={values.value_month}
          onChange={({ year, month }) => {
            set('value_year', year);
            set('value_month', month);
          }}
        />
        <FieldMessage>{errors.value_year}</FieldMessage>
      </View>
      <EmailField
        form={form}
        name="email"
        placeholder={t('RequestRegister.email')}
        onChangeText={(text) => set('email', text.replace(/\s/g, ''))}
      />
      <FormField
        form={form}
        name="phone_no"
        placeholder={t('RequestRegister.phone_no')}
        keyboardType="number-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
        componentLeft={
          <View style={styles.country}>
            <Image source={Images.IMAGE_FLAG_JAPAN} style={styles.flag} />
            <Text>+81</Text>
          </View>
        }
      />
      <MainButton
        label={t('RequestRegister.next')}
        disable={!isComplete(values) || isRefused}
        onPress={form.submit}
        style={styles.submit}
      />
      <LinkLine
        style={styles.consent}
        parts={[
          `${t('RequestRegister.makeReservation')} `,
          { label: t('RequestRegister.privacyPolicy'), onPress: openPolicies },
          t('RequestRegister.and'),
          {
            label: t('RequestRegister.termsOfService1') + t('RequestRegister.termsOfService2'),
            onPress: openPolicies,
          },
          t('RequestRegister.agreed'),
        ]}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  heading: { marginBottom: 20, fontSize: textSize(17), fontWeight: 'bold' },
  birth: { marginBottom: 20 },
  country: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 10 },
  flag: { width: scale(24), height: scale(16) },
  submit: { marginTop: 12, marginBottom: 20 },
  consent: { textAlign: 'center' },
});
