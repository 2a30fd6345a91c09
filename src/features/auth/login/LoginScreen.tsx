import { useRef } from 'react';
import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { Images } from '@/resources/images';
import { Dimens, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { MainButton, SecondaryButton, NavBar, Text, type Focusable, Touchable } from '@/ui/UiKit';

import { EmailField, PasswordField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { forwardedContext, loginContext, type LoginContext } from '../shared/loginContext';
import { useLogin } from './useLogin';

interface LoginParams extends LoginContext {
  email?: string;
  customBackAction?: () => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    LoginScreen: LoginParams;
  }
}

interface Props {
  route: { params?: LoginParams };
  /** Inside a tab there is nowhere to go back to. */
  hiddenBackButton?: boolean;
  /** The history of reservations offers guests to look one up instead of registering. */
  fromHistoryScreen?: boolean;
}

const { ChooseLogin, LoginTroubleScreen } = AnalyticsName;

/** Counted where the login was asked for on my page or on the way to a booking. */
const registrationEvents = {
  [KEY_LOGIN_ACTION.TOP_MY_PAGE]: {
    RegistryScreen: ChooseLogin.topRegistration,
    ConfirmScreen: ChooseLogin.topAuthentification,
  },
  [KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM]: {
    RegistryScreen: ChooseLogin.shopDetailRegis,
    ConfirmScreen: ChooseLogin.shopDetailAuth,
  },
};

export function LoginScreen({
  route: { params = {} },
  hiddenBackButton = false,
  fromHistoryScreen = false,
}: Props) {
  const styles = useStyles(sheet);
  const password = useRef<Focusable>(null);
  const context = loginContext(params);
  const form = useLogin(context, params.email);

  const register = (route: 'RegistryScreen' | 'ConfirmScreen') => {
    NavigationHelper.navigate(route, forwardedContext(context));
    const events = registrationEvents[params.loginAction as keyof typeof registrationEvents];
    if (events) logEvent(events[route]);
  };

  return (
    <FormPage
      form={form}
      bar={
        hiddenBackButton ? (
          <View style={styles.emptyBar} />
        ) : (
          <NavBar title={t('Login.title_nav')} customBackAction={params.customBackAction} />
        )
      }
    >
      <EmailField
        form={form}
        name="email"
        label={t('Login.mail_address')}
        autoComplete="username"
        textContentType="username"
        returnKeyType="next"
        onEnter={() => password.current?.focus()}
      />
      <PasswordField
        form={form}
        name="password"
        label={t('Login.password')}
        hint={t('Login.password_description')}
        ref={password}
        returnKeyType="go"
        onEnter={form.submit}
      />
      <Touchable
        onPress={() => NavigationHelper.navigate('LoginTroubleScreen')}
        eventName={LoginTroubleScreen.login_trouble}
        style={styles.trouble}
      >
        <Image source={Images.ICON_QUESTION_MARK} style={styles.question} />
        <Text style={styles.troubleLabel}>{t('Login.trouble')}</Text>
      </Touchable>
      <MainButton
        label={t(fromHistoryScreen ? 'Login.login_from_history' : 'Login.login')}
        onPress={form.submit}
      />

      <View style={styles.divider}>
        <View style={styles.line} />
        <Text style={styles.or}>{t('Login.or')}</Text>
        <View style={styles.line} />
      </View>

      {fromHistoryScreen ? (
        <>
          <Text style={styles.option}>{t('Login.another_option_from_history')}</Text>
          <SecondaryButton
            label={t('Login.reservation_confirm')}
            onPress={() => NavigationHelper.navigate('UserVerifyBookingScreen')}
          />
        </>
      ) : (
        <>
          <Text style={styles.option}>{t('Login.another_option')}</Text>
          <SecondaryButton
            label={t('MenuLeft.register')}
            onPress={() => register('RegistryScreen')}
          />
          <SecondaryButton
            label={t('Login.switch_card_membership')}
            onPress={() => register('ConfirmScreen')}
            style={styles.second}
          />
        </>
      )}
    </FormPage>
  );
}

const sheet = createDynamicStyle({
  emptyBar: { height: Dimens.navBarHeight },
  trouble: {
    minHeight: Dimens.buttonHeight,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    marginBottom: 16,
  },
  question: { width: textSize(20), height: textSize(20), marginRight: 6 },
  troubleLabel: { fontSize: textSize(15), textDecorationLine: 'underline' },
  divider: { flexDirection: 'row', alignItems: 'center', marginVertical: 28 },
  line: {
    flex: 1,
    height: 1,
    backgroundColor: createDynamicValue(Colors.lightGray, Colors.davyGreyColor),
  },
  or: { marginHorizontal: 16, fontSize: textSize(15) },
  option: { textAlign: 'center', fontSize: textSize(15), marginBottom: 16 },
  second: { marginTop: 12 },
});
