import { Image, View } from 'react-native';

import { hasCard, sexOf } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ServerRecord } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';
import { accentText, radius } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { Portrait } from './Portrait';

interface Props {
  entry: NominationChoice;
  /** As it stands below the picture. */
  name: string | undefined;
  isChosen: boolean;
  /** False: somebody else has the therapist, or the last man or woman. */
  isFree: boolean;
  onPress: () => void;
  onCard: () => void;
  eventName?: string;
  eventParam?: ServerRecord;
}

export const ENTRY_WIDTH = 78;

/** One choice in a strip of therapists: picture, name and fee. */
export function NominationEntry({
  entry,
  name,
  isChosen,
  isFree,
  onPress,
  onCard,
  ...event
}: Props) {
  const styles = useStyles(sheet);
  const isNobody = entry.therapist_type === 'NONE';
  const grey = !isFree && styles.taken;
  return (
    <View style={styles.entry}>
      <Touchable
        {...event}
        accessibilityLabel={entry.therapist_name}
        accessibilityState={{ selected: isChosen }}
        disable={!isFree}
        onPress={onPress}
        style={styles.face}
      >
        <View style={[styles.ring, isChosen && styles.chosen]}>
          <Portrait image={entry.therapist_image} gender={entry.gender ?? sexOf(entry)} size={52} />
        </View>
        {isChosen && (
          <View style={styles.tick}>
            <Icon name="check" size={12} weight={3} color={Colors.white} />
          </View>
        )}
        <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosenName, grey]}>
          {isNobody ? t('DayCalendar.nobody') : name}
        </Text>
        <Text numberOfLines={1} style={[styles.fee, grey]}>
          {t('DayCalendar.fee', { value: isNobody ? 0 : (entry.nomination_fee ?? 0) })}
        </Text>
      </Touchable>
      {hasCard(entry) && (
        <Touchable
          accessibilityLabel={t('Therapist.openCard', { name: entry.therapist_name ?? '' })}
          disable={!isFree}
          onPress={onCard}
          style={styles.card}
        >
          <Image source={Images.IC_SHOW_CARD} resizeMode="contain" style={styles.cardIcon} />
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  entry: { width: ENTRY_WIDTH, alignItems: 'center' },
  face: { width: ENTRY_WIDTH, alignItems: 'center', paddingVertical: 6 },
  ring: {
    padding: 2,
    borderWidth: 2,
    borderRadius: radius.pill,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
  },
  chosen: { borderColor: Colors.persimmon },
  tick: {
    position: 'absolute',
    top: 4,
    right: 8,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: Colors.persimmon,
  },
  name: { maxWidth: ENTRY_WIDTH - 6, marginTop: 4, fontSize: textSize(12) },
  chosenName: { fontWeight: 'bold', color: accentText },
  fee: { fontSize: textSize(12), color: createDynamicValue(Colors.gray44, Colors.nobelGrey) },
  taken: { color: Colors.gray66 },
  card: {
    position: 'absolute',
    top: 32,
    right: -2,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cardIcon: { width: 28, height: 28 },
});
