import { useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { toMinutes } from '@/data/util/businessTime';
import { useClock } from '@/data/util/useClock';
import { Colors } from '@/resources/colors';
import { heightPercentageToDP, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { timeBlocks } from './timeBlocks.rules';

const HEAD = 32;
const ROW = 44;
const GAP = 8;
const BLOCK = HEAD + 2 * ROW + 3 * GAP;
/** The modal has to be there before the list moves. */
const SCROLL_DELAY = 1000;

interface Props {
  startTime: string;
  endTime: string;
  /** "YYYY-MM-DD" */
  dateSelected: string;
  minutes: number;
  flagSetLatestReservationTime: number;
  /** The block to begin with, on the home's own date. */
  timeSelected?: string;
  target_date_init: string;
  onPressTime: (time: string) => unknown;
}

/** The start times of a day, every five minutes. */
export function BlockTime({
  startTime,
  endTime,
  dateSelected: date,
  minutes,
  flagSetLatestReservationTime: lead,
  timeSelected,
  target_date_init,
  onPressTime,
}: Props) {
  const styles = useStyles(sheet);
  const list = useRef<ScrollView>(null);
  useClock();
  const blocks = timeBlocks({ startTime, endTime, date, minutes, lead });

  const showChosen = useEffectEvent(() => {
    // "その他" is no time: the list stays at its beginning.
    const chosen = toMinutes(timeSelected);
    const found = blocks.findLastIndex(({ title }) => toMinutes(title) <= chosen);
    if (found < 1) return undefined;
    const first = date === target_date_init ? found - 1 : 0;
    const timer = setTimeout(
      () => list.current?.scrollTo({ y: first * BLOCK, animated: true }),
      SCROLL_DELAY,
    );
    return () => clearTimeout(timer);
  });
  useEffect(() => showChosen(), [date, endTime, minutes, startTime, timeSelected]);

  return (
    <View style={styles.grid}>
      <Text style={styles.hint}>{t('BookingCondition.chooseTime')}</Text>
      {blocks.length === 0 && <Text style={styles.none}>{t('BookingCondition.noTimes')}</Text>}
      <ScrollView ref={list}>
        {blocks.map(({ title, items }) => (
          <View key={title} style={styles.block}>
            <Text style={styles.head}>{`${title}~`}</Text>
            <View style={styles.times}>
              {items.map(({ time, active }) => (
                <Touchable
                  key={time}
                  disable={!active}
                  onPress={() => onPressTime(time)}
                  style={[styles.time, !active && styles.past]}
                >
                  <Text style={[styles.timeText, !active && styles.pastText]}>{time}</Text>
                </Touchable>
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  grid: { flexShrink: 1, maxHeight: heightPercentageToDP(60) },
  hint: { paddingVertical: 10, textAlign: 'center', fontSize: textSize(13) },
  // Leaves room for the lists that hang from the fields above.
  none: { height: 200, paddingTop: 48, textAlign: 'center', fontSize: 15, lineHeight: 22 },
  block: { height: BLOCK },
  head: {
    height: HEAD,
    paddingHorizontal: 16,
    fontSize: textSize(15),
    lineHeight: HEAD,
    fontWeight: 'bold',
    backgroundColor: createDynamicValue(Colors.bgGreyWhite, Colors.tuna),
  },
  times: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: GAP,
    paddingHorizontal: 16,
    paddingTop: GAP,
  },
  time: {
    width: '31%',
    height: ROW,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: Colors.persimmon,
    backgroundColor: Colors.white,
    opacity: 1,
  },
  past: { borderColor: '#696666', backgroundColor: '#696666' },
  timeText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.persimmon },
  pastText: { fontWeight: 'normal', color: Colors.white },
});
