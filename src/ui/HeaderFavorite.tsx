import { Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { font, TARGET } from './look';
import { Text } from './Text';

/** Heads a list of favourites. */
export function HeaderFavorite({ title, image }: { title: string; image: ImageSourcePropType }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.band}>
      <Image source={image} resizeMode="contain" style={styles.icon} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  band: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    backgroundColor: createDynamicValue(Colors.greyHeader, Colors.bgGreyWhiteDarkMode),
  },
  icon: { width: 16, height: 16, tintColor: Colors.persimmon },
  title: { fontSize: font.heading, fontWeight: 'bold' },
});
