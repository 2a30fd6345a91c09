import { useEffect } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { register, type Banner } from '@/data/ports';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { GlobalStyles, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { createBoard } from './board';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { useAnnounced } from './useAnnounced';

const shownBanner = createBoard<Banner | null>(null);

/** Short messages at the top of the screen, such as "deleted"; mounted once by the root. */
export function BannerHost() {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const banner = shownBanner.useValue();
  useAnnounced([banner?.message, banner?.description].filter(Boolean).join('\n'));

  useEffect(() => {
    if (!banner?.duration) return undefined;
    const timer = setTimeout(() => shownBanner.write(null), banner.duration);
    return () => clearTimeout(timer);
  }, [banner]);

  if (!banner) return null;
  return (
    <Touchable
      accessibilityRole="alert"
      onPress={() => {
        shownBanner.write(null);
        banner.onPress?.();
      }}
      style={[styles.banner, { top: top + 8 }]}
    >
      <View style={styles.mark} />
      <View style={styles.texts}>
        <Text style={styles.message}>{banner.message}</Text>
        {!!banner.description && <Text style={styles.description}>{banner.description}</Text>}
      </View>
    </Touchable>
  );
}

register({ showBanner: shownBanner.write });

const sheet = createDynamicStyle({
  banner: {
    ...GlobalStyles.shadowAround,
    position: 'absolute',
    left: 16,
    right: 16,
    zIndex: 950,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    padding: 12,
    borderRadius: 10,
    backgroundColor: createDynamicValue(Colors.white, Colors.bgGreyWhiteDarkMode),
  },
  mark: {
    width: 4,
    alignSelf: 'stretch',
    borderRadius: 2,
    marginRight: 12,
    backgroundColor: Colors.persimmon,
  },
  texts: { flex: 1 },
  message: { fontSize: textSize(15), fontWeight: 'bold' },
  description: { marginTop: 2, fontSize: textSize(13), lineHeight: textSize(19) },
});
