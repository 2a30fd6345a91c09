import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { CustomerMemberCard } from '@/data/api/account';
import { stripTags } from '@/data/util/codecs';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { MainButton, type Focusable } from '@/ui/UiKit';

import { EmailField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { registrationContext, type LoginContext } from '../shared/loginContext';
import { MailMagazineChoice, type MailMagazine } from '../shared/MailMagazineChoice';
import { NewPasswordFields } from '../shared/NewPasswordFields';
import { Paragraph } from '../shared/Paragraph';
import { registerOnce, type Registration } from '../shared/registerOnce';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';

interface Params extends LoginContext {
  /** As the shops know the customer. */
  customer_id: Id;
  phone_no: string;
  members_card_no: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    LoginInfoRegister: Params;
  }
}

interface Values {
  email: string;
  password: string;
  password_confirm: string;
  mail_flg: MailMagazine;
}

const initialValues: Values = { email: '', password: '', password_confirm: '', mail_flg: 1 };

/** Gives the holder of a member card a login. */
export function LoginInfoRegister({ route: { params = {} } }: ScreenProps<Params>) {
  const { customer_id = null, phone_no = null, members_card_no = '' } = params;
  const password = useRef<Focusable>(null);
  /** What this form has registered, for whoever comes back from its code. */
  const registered = useRef<Registration & { password: string }>(undefined);

  const form = useServerForm({
    initialValues,
    send: async (values) => {
      const customer = { customer_id, ...values, phone_no, pref_id: '', city: '', street: '' };
      try {
        const credentials = { email: stripTags(values.email), password: values.password };
        const before = registered.current;
        const registration = await registerOnce(
          credentials,
          () => CustomerMemberCard(customer),
          before?.password === values.password ? before : undefined,
        );
        if (!registration) return;
        registered.current = { ...registration, password: values.password };
        form.goOn(() =>
          NavigationHelper.navigate('AuthenCodeRegister', {
            customer_idtmp: registration.customerId,
            ...credentials,
            members_card_no,
            ...registrationContext(params),
          }),
        );
      } catch (failure) {
        const places = {
          email: 'Customer.email',
          password: 'Customer.password',
          password_confirm: 'Customer.password_confirm',
        };
        form.showFailure(failure, fieldErrors(failure, places, 'whole'));
      }
    },
  });

  return (
    <FormPage form={form} title={t('loginInfoRegister.tittle').trim()}>
      <Paragraph>{t('loginInfoRegister.registerYourEmail')}</Paragraph>
      <EmailField
        form={form}
        name="email"
        label={t('loginInfoRegister.mailAddress').trim()}
        returnKeyType="next"
        onEnter={() => password.current?.focus()}
      />
      <NewPasswordFields
        form={form}
        ref={password}
        password={{
          label: t('loginInfoRegister.password').trim(),
          hint: t('loginInfoRegister.characters'),
        }}
        confirmation={{
          label: t('loginInfoRegister.Confirmation'),
          hint: t('loginInfoRegister.characters'),
        }}
      />
      <MailMagazineChoice
        value={form.values.mail_flg}
        onChange={(choice) => form.set('mail_flg', choice)}
      />
      <MainButton
        label={t('Registry.confirmRegistry')}
        onPress={form.submit}
        style={styles.submit}
      />
      <Paragraph isNote style={styles.note}>
        {t('loginInfoRegister.domainSpecified')}
      </Paragraph>
    </FormPage>
  );
}

const styles = StyleSheet.create({ submit: { marginTop: 20 }, note: { marginTop: 24 } });
