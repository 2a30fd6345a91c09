import { Image, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { radius } from '@/ui/look';
import { MainButton, Text } from '@/ui/UiKit';
import { useAnnounced } from '@/ui/useAnnounced';

interface Props {
  title: string;
  message: string;
  onClose: () => void;
}

/** An alert of the sheet's own: the app's popup would take away what the sheet stands in. */
export function ErrorBox({ title, message, onClose }: Props) {
  const styles = useStyles(sheet);
  useAnnounced(`${title}\n${message}`);
  return (
    <View accessibilityViewIsModal style={styles.veil}>
      <View accessibilityRole="alert" style={styles.box}>
        <Image source={Images.ICON_ERROR} resizeMode="contain" style={styles.icon} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.message}>{message}</Text>
        <MainButton label="OK" onPress={onClose} style={styles.button} />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  box: {
    width: widthPercentageToDP(86),
    alignItems: 'center',
    gap: 10,
    padding: 24,
    borderRadius: radius.card,
    backgroundColor: createDynamicValue(Colors.white, Colors.black),
  },
  icon: { width: 38, height: 38 },
  title: { textAlign: 'center', fontSize: textSize(20), fontWeight: 'bold' },
  message: { fontSize: textSize(15), lineHeight: textSize(23) },
  button: { marginTop: 6 },
});
