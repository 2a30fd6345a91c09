import { Keyboard, Pressable, View } from 'react-native';

import { showVerifyCustomerOption } from '@/data/booking/bookingPopups';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { VERIFY_AUTHENTICATION_TYPE } from '@/resources/constants/booking';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { page } from '@/ui/look';
import { CodeEntry, LoadingComponent, NavBar, Text, Touchable } from '@/ui/UiKit';
import { useAnnounced } from '@/ui/useAnnounced';

import type { CodeChannel, GuestBooking } from './guestBooking';
import { useGuestCode } from './useGuestCode';

interface Params {
  send_by: CodeChannel;
  data: GuestBooking;
  /** Opened from the form; the choice of the channel doesn't come back. */
  hideModalVerify: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    VerifySMSScreen: Params;
  }
}

const { EMAIL_TYPE, SMS_TYPE } = VERIFY_AUTHENTICATION_TYPE;
const nobody: GuestBooking = {};

/** Takes the code with which a guest's booking is made. */
export function VerifySMSScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { send_by = EMAIL_TYPE, data = nobody, hideModalVerify = false } = route.params ?? {};
  const guest = useGuestCode(data, send_by);
  useAnnounced(guest.error);
  const isSms = send_by === SMS_TYPE;

  const back = () => {
    NavigationHelper.goBack();
    if (!hideModalVerify) showVerifyCustomerOption(data);
  };

  return (
    <View style={styles.screen}>
      <NavBar
        title={t(isSms ? 'verifyOTP.sms_screen' : 'verifyOTP.email_screen')}
        customBackAction={back}
      />
      <KeyboardScroll keyboardShouldPersistTaps="handled">
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={Keyboard.dismiss}
          style={styles.content}
        >
          <Text accessibilityRole="header" style={styles.title}>
            {t('verifyOTP.authen_code')}
          </Text>
          <Text style={styles.text}>
            {t('verifyOTP.authen_sms', {
              value: (isSms ? data.phone_no : data.email_address) ?? '',
            })}
          </Text>
          <Text accessibilityRole="alert" style={styles.error}>
            {guest.error || ' '}
          </Text>
          <CodeEntry
            autoFocus
            value={guest.code}
            onChange={guest.type}
            onComplete={guest.confirm}
          />
          <Touchable onPress={guest.resend} disable={guest.isResting} style={styles.resend}>
            <Text style={styles.link}>{t('verifyOTP.resend_authen')}</Text>
          </Touchable>
        </Pressable>
      </KeyboardScroll>
      {guest.isSending && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { paddingHorizontal: 24, paddingTop: 32, paddingBottom: 40 },
  title: { textAlign: 'center', fontSize: textSize(20), fontWeight: 'bold' },
  text: { marginTop: 16, fontSize: textSize(15), lineHeight: textSize(24) },
  error: {
    minHeight: 22,
    marginVertical: 12,
    textAlign: 'center',
    fontSize: textSize(15),
    lineHeight: textSize(22),
    fontWeight: 'bold',
    color: Colors.imperialRed,
  },
  resend: { alignSelf: 'center', minHeight: 44, marginTop: 20, justifyContent: 'center' },
  link: { fontSize: textSize(15), textDecorationLine: 'underline' },
});
