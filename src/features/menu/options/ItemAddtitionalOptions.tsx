import { Switch, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { ImageView } from '@/ui/ImageView';
import { quietText } from '@/ui/look';
import { Text } from '@/ui/Text';

import type { OfferedOption } from './useTrialOptions';

/** Browsers take the colour of a switch that is on from a property of their own. */
const browserColors = { activeThumbColor: Colors.white };

export function ItemAddtitionalOptions({ option, isChosen, isCovered, turn }: OfferedOption) {
  const styles = useStyles(sheet);
  const { name = '', icon, image, description } = option;
  return (
    <>
      <View style={[styles.line, isCovered && styles.covered]}>
        {!!icon && <ImageView source={{ uri: icon }} resizeMode="contain" style={styles.icon} />}
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Switch
          accessibilityLabel={name}
          value={isChosen}
          disabled={isCovered}
          onValueChange={turn}
          trackColor={{ false: Colors.lightGrayC, true: Colors.persimmon }}
          thumbColor={Colors.white}
          {...browserColors}
        />
      </View>
      {!!image && <ImageView source={{ uri: image }} style={styles.image} />}
      {!!description && (
        <Text style={[styles.description, !!image && styles.belowImage]}>
          {description.replace(/<br\s*\/?>/g, '\n')}
        </Text>
      )}
    </>
  );
}

const sheet = createDynamicStyle({
  line: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
  },
  covered: { opacity: 0.4 },
  icon: { width: 22, height: 22 },
  name: { flex: 1, fontSize: textSize(15) },
  image: { width: '100%', aspectRatio: 680 / 216 },
  description: {
    paddingHorizontal: 16,
    paddingBottom: 12,
    fontSize: textSize(13),
    lineHeight: 20,
    color: quietText,
  },
  belowImage: { paddingTop: 10 },
});
