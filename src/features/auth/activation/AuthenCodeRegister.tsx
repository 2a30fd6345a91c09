import { StyleSheet } from 'react-native';

import { ActiviteCode, VerityPhoneKey } from '@/data/api/account';
import { failureOf } from '@/data/requests/failure';
import { isTrue } from '@/data/util/compare';
import { domainDesignation } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Flag, Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { halfWidthDigits } from '@/ui/digits';
import { MainButton, NavBar, SecondaryButton } from '@/ui/UiKit';

import { acceptCode } from '../shared/acceptCode';
import { CardNumber } from '../shared/CardNumber';
import { CodeField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { LinkLine } from '../shared/LinkLine';
import { askedForLogin, registrationContext, type LoginContext } from '../shared/loginContext';
import { Paragraph } from '../shared/Paragraph';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import { ContactLine } from './ContactLine';

interface Params extends LoginContext {
  /** The registration that waits for its code. */
  customer_idtmp: Id;
  members_card_no: string;
  showMemberCardNumber: Flag;
  email: string;
  /** Replaces the address that was mistyped. */
  emailNew: string;
  password: string;
  /** The code has gone to the phone. */
  fromSMSCode: Flag;
  isHiddenBtnBack: Flag;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    AuthenCodeRegister: Params;
  }
}

/** Whoever asked for a text message may still have the mail come in: either code will do. */
const checkEither: typeof ActiviteCode = (code) =>
  VerityPhoneKey(code).catch((failure: unknown) => {
    if (failureOf(failure).kind !== 'refused') throw failure;
    return ActiviteCode(code);
  });

/** Takes the code that makes a registration good. */
export function AuthenCodeRegister({ route: { params = {} } }: ScreenProps<Params>) {
  const { customer_idtmp: id = '', members_card_no = '', email, emailNew, password } = params;
  const isBySms = isTrue(params.fromSMSCode);
  const showsCard = isTrue(params.showMemberCardNumber);

  const complete = () => {
    const { applyToSCIin15minutes, fromScreen, ...context } = registrationContext(params);
    // No way back leads into the used forms, but to the login where it was asked for. The tab stays
    // where it is.
    const below = askedForLogin() ? 'LoginScreen' : 'BottomTabs';
    NavigationHelper.navigate(below, undefined, { pop: true });
    NavigationHelper.navigate('CompleteRegister', {
      email: emailNew || email,
      password,
      ...context,
      ...(!isBySms && { applyToSCIin15minutes, fromScreen }),
    });
  };

  const form = useServerForm({
    initialValues: { activation_key: '' },
    send: async (typed) => {
      const activation_key = halfWidthDigits(typed.activation_key);
      try {
        const check = isBySms ? checkEither : ActiviteCode;
        const credentials = { email: emailNew || email || '', password: password ?? '' };
        if (await acceptCode(credentials, () => check({ activation_key, id }))) form.goOn(complete);
      } catch (failure) {
        const places = { activation_key: 'Customer.customer_id' };
        form.showFailure(failure, fieldErrors(failure, places, 'whole'));
      }
    },
  });

  const toSideScreen = (screen: 'EmailAdressChange' | 'SMScodeScreen') => () => {
    const { loginAction, shop_detail } = params;
    // Another code is sent from there.
    if (form.errors.activation_key) form.set('activation_key', '');
    NavigationHelper.navigate(screen, { customer_id: id, loginAction, shop_detail });
  };

  return (
    <FormPage
      form={form}
      bar={
        <NavBar
          title={t('AuthenCodeRegister.tittle')}
          hideBackButton={isTrue(params.isHiddenBtnBack)}
        />
      }
    >
      {showsCard && <CardNumber>{members_card_no}</CardNumber>}
      {isBySms ? (
        <>
          <Paragraph style={styles.heading}>{t('AuthenCodeRegister.text1')}</Paragraph>
          <Paragraph>{t('AuthenCodeRegister.text2')}</Paragraph>
          <Paragraph style={styles.heading}>{t('AuthenCodeRegister.text3')}</Paragraph>
          <Paragraph>{t(`AuthenCodeRegister.${showsCard ? 'text5' : 'text4'}`)}</Paragraph>
        </>
      ) : (
        <Paragraph>{t('AuthenCodeRegister.temporaryRegistration').trim()}</Paragraph>
      )}

      <CodeField
        form={form}
        name="activation_key"
        label={t('AuthenCodeRegister.authentication')}
        placeholder={t('AuthenCodeRegister.verification')}
        onEnter={form.submit}
      />
      <MainButton label={t('AuthenCodeRegister.Send')} onPress={form.submit} style={styles.send} />

      <Paragraph isNote>{t('AuthenCodeRegister.receive')}</Paragraph>
      <LinkLine
        parts={[
          {
            label: t('AuthenCodeRegister.clickHere'),
            onPress: () =>
              NavigationHelper.navigate('WebViewScreen', {
                uri: domainDesignation(),
                title: t('AuthenCodeRegister.tittle'),
              }),
          },
        ]}
      />
      <SecondaryButton
        label={t('AuthenCodeRegister.emailAddress')}
        onPress={toSideScreen('EmailAdressChange')}
        style={styles.side}
      />
      <SecondaryButton
        label={t('AuthenCodeRegister.smsAuthentication')}
        onPress={toSideScreen('SMScodeScreen')}
        style={styles.side}
      />
      <Paragraph isNote style={styles.warning}>
        {t('AuthenCodeRegister.change')}
      </Paragraph>
      <ContactLine />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  heading: { marginBottom: 4, fontWeight: 'bold' },
  send: { marginBottom: 28 },
  side: { marginTop: 12 },
  warning: { marginTop: 16 },
});
