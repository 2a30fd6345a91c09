import dayjs from 'dayjs';
import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getSortDayJP } from '@/data/util/businessTime';
import { now } from '@/platform/clock';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground } from '@/ui/look';
import { Sheet, type SheetHandle } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { PickerComponent } from '@/ui/wheel/PickerComponent';

const SIX_WEEKS = 42;

const datesAhead = () =>
  Array.from({ length: SIX_WEEKS }, (_, ahead) => {
    const date = dayjs(now()).add(ahead, 'day');
    const value = date.format('YYYY-MM-DD');
    return { value, label: `${date.format('YYYY年M月D日')} (${getSortDayJP(value)})` };
  });

interface Props {
  date: string;
  onPick: (date: string) => void;
  ref: Ref<Pick<SheetHandle, 'open'>>;
}

/** A wheel with the dates of the next six weeks. */
export function DatePicker({ date, onPick, ref }: Props) {
  const styles = useStyles(sheet);
  const frame = useRef<SheetHandle>(null);
  const [dates, setDates] = useState(datesAhead);
  const picked = useRef(date);

  useImperativeHandle(ref, () => ({
    open: () => {
      const next = datesAhead();
      setDates(next);
      picked.current = next.some(({ value }) => value === date) ? date : next[0].value;
      frame.current?.open();
    },
  }));

  const start = Math.max(
    dates.findIndex(({ value }) => value === date),
    0,
  );
  const close = () => frame.current?.close();
  const confirm = () =>
    PickerComponent.whenStill(() => {
      close();
      if (picked.current !== date) onPick(picked.current);
    });

  return (
    <Sheet ref={frame}>
      <View style={styles.bar}>
        <Touchable onPress={close} style={styles.button}>
          <Text>{t('DayCalendar.cancel')}</Text>
        </Touchable>
        <Touchable onPress={confirm} style={styles.button}>
          <Text style={styles.ok}>{t('DayCalendar.ok')}</Text>
        </Touchable>
      </View>
      <PickerComponent
        data={dates}
        height={scale(280)}
        initialScrollIndex={start}
        initialSelectedIndex={start}
        activeItem={({ item }) => {
          picked.current = item.value;
        }}
      />
    </Sheet>
  );
}

const sheet = createDynamicStyle({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: ground,
  },
  button: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 20 },
  ok: { fontWeight: 'bold', color: Colors.persimmon },
});
