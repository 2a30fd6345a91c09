import { ScrollView, View } from 'react-native';

import type { Slot } from '@/data/booking/slots';
import { useStyles } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { useClock } from '@/data/util/useClock';
import { Colors } from '@/resources/colors';
import { heightPercentageToDP, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { radius, surface } from '@/ui/look';
import { Icon, IconButton, Text } from '@/ui/UiKit';

import { TimeButton } from '../time/TimeButton';
import { timeBlocks, withPassed } from './timePopup.rules';

interface Props {
  /** The day of the tapped half hour, "YYYY-MM-DD". */
  date: string;
  /** "HH:mm" */
  start: string;
  /** The day's start times in their order. */
  slots: readonly Slot[];
  searched?: Numeric;
  onChoose: (slot: Slot) => unknown;
  closeEvent?: string;
}

/** The start times around a half hour, to be shown as a popup that only its mark closes. */
export function TimePopup({ date, start, slots, searched, onChoose, closeEvent }: Props) {
  const styles = useStyles(sheet);
  useClock();
  const blocks = timeBlocks(withPassed(slots, date), start);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Icon name="clock" size={22} color={Colors.persimmon} />
        <Text style={styles.title}>{t('WeekCalendar.chooseTime')}</Text>
        <IconButton
          accessibilityLabel={t('Kit.close')}
          eventName={closeEvent}
          onPress={dismissPopup}
          style={styles.close}
        >
          <Icon name="close" size={22} color={Colors.gray44} />
        </IconButton>
      </View>
      <Text style={styles.chosen}>{t('WeekCalendar.chosenTime') + start}</Text>
      <Text style={styles.hint}>{t('WeekCalendar.chooseHint')}</Text>
      <Text style={styles.note}>{t('WeekCalendar.chooseNote')}</Text>
      <ScrollView>
        {blocks.map((block) => (
          <View key={block.start}>
            <Text style={styles.start}>{`${block.start}~`}</Text>
            <View style={styles.times}>
              {block.slots.map((slot) => (
                <TimeButton
                  key={slot.time}
                  slot={slot}
                  searched={searched}
                  onPress={onChoose}
                  style={styles.time}
                />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: '90%',
    maxHeight: heightPercentageToDP(80),
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16 },
  title: { flex: 1, fontSize: textSize(17), fontWeight: 'bold' },
  close: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  chosen: {
    paddingVertical: 10,
    textAlign: 'center',
    fontSize: textSize(15),
    fontWeight: 'bold',
    backgroundColor: createDynamicValue('#FFF7F2', '#33201A'),
  },
  hint: { paddingTop: 12, textAlign: 'center', fontSize: textSize(15) },
  note: {
    paddingHorizontal: 16,
    paddingTop: 4,
    paddingBottom: 12,
    fontSize: textSize(12),
    color: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  start: {
    paddingHorizontal: 16,
    paddingVertical: 6,
    fontSize: textSize(15),
    fontWeight: 'bold',
    backgroundColor: createDynamicValue(Colors.bgGreyWhite, Colors.tuna),
  },
  times: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10, padding: 12 },
  time: { width: '33.33%' },
});
