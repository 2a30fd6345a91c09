import { Pressable, View } from 'react-native';

import { dispatch } from '@/data/access';
import { popUpQrLogin } from '@/data/store/actions/stack';
import { useStyles } from '@/data/store/hooks';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, radius, surface } from '@/ui/look';
import { RoundClose } from '@/ui/popup/RoundClose';
import { Icon, Text, Touchable } from '@/ui/UiKit';

const open = (screen: 'LoginScreen' | 'RegistryScreen' | 'ConfirmScreen') => () => {
  NavigationHelper.navigate(screen);
  dismissPopup();
};

/** Closed without an answer, it doesn't come back. */
const leave = () => {
  dismissPopup();
  dispatch(popUpQrLogin({ isFromQR: false }));
};

/** Asks a guest who has scanned a coupon to sign in. */
export const askCouponGuest = () => showFullModal(<ModalLogin />, leave);

function ModalLogin() {
  const styles = useStyles(sheet);
  return (
    <Pressable accessible={false} onPress={leave} style={styles.layer}>
      <View style={styles.card}>
        <RoundClose place="corner" onPress={leave} />
        <Text style={styles.title}>{t('ChooseLogin.title')}</Text>
        <Touchable once onPress={open('LoginScreen')} style={[styles.button, styles.login]}>
          <Text style={styles.loginText}>{t('ChooseLogin.login')}</Text>
          <Icon name="angle-right" size={18} color={Colors.white} />
        </Touchable>
        <Touchable once onPress={open('RegistryScreen')} style={styles.button}>
          <Text style={styles.other}>{t('ChooseLogin.register')}</Text>
        </Touchable>
        <Touchable once onPress={open('ConfirmScreen')} style={styles.button}>
          <Text style={styles.other}>{t('ChooseLogin.authCard')}</Text>
        </Touchable>
      </View>
    </Pressable>
  );
}

const sheet = createDynamicStyle({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'stretch',
  },
  card: { width: '88%', gap: 12, padding: 24, borderRadius: radius.card, backgroundColor: surface },
  title: {
    marginBottom: 8,
    textAlign: 'center',
    fontSize: textSize(15),
    lineHeight: textSize(23),
    fontWeight: 'bold',
  },
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.pill,
    borderWidth: 1,
    borderColor: Colors.persimmon,
  },
  login: { backgroundColor: Colors.persimmon },
  loginText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  other: { fontSize: textSize(15), fontWeight: 'bold', color: accentText },
});
