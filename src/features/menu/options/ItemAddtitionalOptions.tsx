import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { quietText } from '@/ui/look';
import { ImageView, SwitchRow, Text } from '@/ui/UiKit';

import type { OfferedOption } from './useTrialOptions';

export function ItemAddtitionalOptions({ option, isChosen, isCovered, turn }: OfferedOption) {
  const styles = useStyles(sheet);
  const { name = '', icon, image, description } = option;
  return (
    <>
      <SwitchRow
        label={name}
        icon={
          !!icon && <ImageView source={{ uri: icon }} resizeMode="contain" style={styles.icon} />
        }
        value={isChosen}
        disabled={isCovered}
        onChange={turn}
        style={[styles.line, isCovered && styles.covered]}
      />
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
  line: { minHeight: 52, paddingHorizontal: 16 },
  covered: { opacity: 0.4 },
  icon: { width: 22, height: 22 },
  image: { width: '100%', aspectRatio: 680 / 216 },
  description: {
    paddingHorizontal: 16,
    paddingBottom: 12,
    fontSize: textSize(13),
    lineHeight: textSize(20),
    color: quietText,
  },
  belowImage: { paddingTop: 10 },
});
