import dayjs from 'dayjs';
import { useImperativeHandle, useRef, useState, type Ref } from 'react';

import { getSortDayJP } from '@/data/util/businessTime';
import { now } from '@/platform/clock';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { SheetHeader } from '@/ui/SheetHeader';
import { Sheet, type SheetHandle } from '@/ui/UiKit';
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
    <Sheet ref={frame} label={t('Kit.date')}>
      <SheetHeader
        cancel={{ label: t('DayCalendar.cancel'), onPress: close }}
        done={{ label: t('DayCalendar.ok'), onPress: confirm }}
      />
      <PickerComponent
        label={t('Kit.date')}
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
