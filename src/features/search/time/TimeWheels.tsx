import { MultiPickerComponent } from '@/ui/wheel/MultiPickerComponent';

import type { useTimeWheels } from './useTimeWheels';

interface Props {
  wheels: Pick<
    ReturnType<typeof useTimeWheels>,
    'choose' | 'chooseDate' | 'days' | 'times' | 'timeWheel' | 'startDay' | 'startTime'
  >;
  showTime?: boolean;
  height: number;
}

/** The wheels of `useTimeWheels`: the date, and beside it the time. */
export const TimeWheels = ({ wheels, showTime, height }: Props) => (
  <MultiPickerComponent
    key={wheels.days[0].value}
    dataLeft={wheels.days}
    dataRight={wheels.times.map((time) => ({ value: time, label: time }))}
    activeLeftItem={({ item }) => wheels.chooseDate(item.value)}
    activeRightItem={({ item }) => item && wheels.choose({ reservation_start_time: item.value })}
    initialScrollIndexLeft={wheels.startDay}
    initialScrollIndexRight={wheels.startTime}
    refFlatListRight={wheels.timeWheel}
    showTime={showTime}
    height={height}
  />
);
