import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { LikeType } from '@/resources/constants/shops';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { disabled, field, font, radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import type { Rate, Verdict } from './order.rules';

const verdicts = [
  {
    value: LikeType.LIKE,
    label: t('HistoryBooking.good'),
    image: Images.HISTORYBOOKING_LIKE_NEW,
    chosenImage: Images.HISTORYBOOKING_LIKE_OUTLINE_NEW,
  },
  {
    value: LikeType.DISLIKE,
    label: t('HistoryBooking.bad'),
    image: Images.HISTORYBOOKING_DISLIKE_NEW,
    chosenImage: Images.HISTORYBOOKING_DISLIKE_OUTLINE_NEW,
  },
];

interface Props {
  chosen: Rate;
  isSending?: boolean;
  /** Shows what was said, which can't be changed. */
  isLocked?: boolean;
  onPress: (verdict: Verdict) => unknown;
}

/** Was the visit good or bad? */
export function Verdicts({ chosen, isSending, isLocked = false, onPress }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      {verdicts.map(({ value, label, image, chosenImage }) => {
        const isChosen = chosen === value;
        return (
          <Touchable
            key={value}
            accessibilityLabel={label}
            accessibilityState={{ selected: isChosen }}
            loading={isSending}
            disable={isLocked}
            spinColor={isChosen ? Colors.white : Colors.persimmon}
            onPress={() => onPress(value)}
            style={[styles.verdict, isChosen && (isLocked ? styles.locked : styles.chosen)]}
          >
            <Image
              source={isChosen && !isLocked ? chosenImage : image}
              resizeMode="contain"
              style={styles.thumb}
            />
            <Text style={[styles.label, isChosen && !isLocked && styles.chosenLabel]}>{label}</Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', gap: 12 },
  verdict: {
    ...field,
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: radius.pill,
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  locked: { opacity: 0.6, borderColor: disabled.ground, backgroundColor: disabled.ground },
  thumb: { width: 24, height: 24 },
  label: { fontSize: font.body, fontWeight: 'bold' },
  chosenLabel: { color: Colors.white },
});
