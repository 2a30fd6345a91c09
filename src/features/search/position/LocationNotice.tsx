import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

/** In place of the shops around the customer while the phone gives no position. */
export function LocationNotice({ onPress }: { onPress: () => unknown }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.box}>
      <Image source={Images.ICON_USER_LOCATION} resizeMode="contain" style={styles.icon} />
      <Text style={styles.text}>{t('TopScreen.errorLocationOff')}</Text>
      <Touchable onPress={onPress} style={styles.button}>
        <Text style={styles.label}>{t('TopScreen.refresh')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: createDynamicValue(Colors.seaShell, Colors.bgGreyWhiteDarkMode),
  },
  icon: { width: 36, height: 36 },
  text: { flex: 1, fontSize: textSize(15), lineHeight: textSize(21) },
  button: {
    minWidth: 64,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  label: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
});
