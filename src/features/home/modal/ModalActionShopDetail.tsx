import { Image, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { dismissPopup } from '@/data/util/popups';
import { openOutside } from '@/data/util/webPages';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, quietText, radius, surface } from '@/ui/look';
import { MainButton, Icon, IconButton, Text, Touchable } from '@/ui/UiKit';

interface Props {
  title?: string;
  subTitle?: string;
  buttons?: string[];
  /** Gets the pressed button; the notice stays until its caller closes it. */
  callback?: (button: string) => void;
  isShowCallSupport?: boolean;
}

/** Says that nothing was found, and who can help. */
export function ModalActionShopDetail({
  title = t('BookingCondition.nothingFree'),
  subTitle,
  buttons = [],
  callback,
  isShowCallSupport = false,
}: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <IconButton accessibilityLabel={t('Kit.close')} onPress={dismissPopup} style={styles.close}>
        <Icon name="close" size={22} color={Colors.gray66} />
      </IconButton>
      <Image source={Images.ICON_NOTICE} resizeMode="contain" style={styles.mark} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{subTitle}</Text>
      {buttons.map((button) => (
        <MainButton
          key={button}
          label={button}
          onPress={() => callback?.(button)}
          style={styles.button}
        />
      ))}
      {isShowCallSupport && <CallSupport />}
    </View>
  );
}

function CallSupport() {
  const styles = useStyles(sheet);
  const call = () => {
    logEvent(AnalyticsName.ShopDetailScreen.noReservationSlotsCall);
    void openOutside(`tel:${Environment.SUPPORT_PHONE}`);
  };
  return (
    <View style={styles.support}>
      <Text style={styles.text}>{t('BookingCondition.support')}</Text>
      <Touchable accessibilityRole="link" onPress={call} style={styles.call}>
        <Text style={styles.phone}>{`TEL:${Environment.SUPPORT_PHONE_TEXT}`}</Text>
      </Touchable>
      <Text style={styles.note}>{t('BookingCondition.supportNote')}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: widthPercentageToDP(86),
    alignItems: 'center',
    padding: 24,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  close: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: { width: 56, height: 56, tintColor: createDynamicValue(Colors.persimmon, Colors.white) },
  title: { marginTop: 12, textAlign: 'center', fontSize: textSize(20), fontWeight: 'bold' },
  text: { marginTop: 10, textAlign: 'center', fontSize: textSize(15), lineHeight: textSize(22) },
  button: { marginTop: 18 },
  support: {
    alignItems: 'center',
    alignSelf: 'stretch',
    marginTop: 20,
    paddingTop: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.gray66,
  },
  call: { minHeight: 44, justifyContent: 'center' },
  phone: {
    fontSize: textSize(20),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: accentText,
  },
  note: { textAlign: 'center', fontSize: textSize(12), lineHeight: textSize(18), color: quietText },
});
