import dayjs from 'dayjs';
import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';

import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import { feeOf, isSameChoice } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { NominationChoice } from '@/types/therapist';
import { ChipRow } from '@/ui/ChipRow';
import { font, ground, page } from '@/ui/look';
import { MonthGrid } from '@/ui/MonthGrid';
import { LoadState, Retry, NavBar, Text } from '@/ui/UiKit';

import { TimeList } from '../time/TimeList';
import { useMonthCalendar, type MonthCalendarParams } from './useMonthCalendar';

/** Books a shop on a day of the month. No screen leads here yet. */
export function CalendarScreen({ route }: ScreenProps<MonthCalendarParams>) {
  const styles = useStyles(sheet);
  const params = route.params ?? {};
  const { showConfirmModify, paramsShop, shop_no, dataDetail } = params;
  const calendar = useMonthCalendar(params);
  const { day, choices, therapists, times, slots } = calendar;

  useEffect(() => {
    const message = showConfirmModify?.message;
    if (message) showModifyBookingModal(message, paramsShop ?? {}, shop_no);
  }, [showConfirmModify, paramsShop, shop_no]);

  const labelOf = (entry: NominationChoice) => {
    const place = choices.findIndex((choice) => isSameChoice(choice, entry));
    const fee = feeOf(entry);
    const price = isTrue(dataDetail?.setting_price_display) ? t('txtHidePrice') : fee;
    const mark = place < 0 ? '' : `${place + 1}. `;
    return `${mark}${entry.therapist_name ?? ''}${fee ? `\n(${price}円)` : ''}`;
  };

  return (
    <View style={styles.screen}>
      <NavBar />
      <ScrollView>
        {therapists.status === 'error' && <Retry onPress={therapists.reload} style={styles.side} />}
        <ChipRow
          title={t('addCalendar.topText')}
          chips={calendar.list.map((entry, index) => ({
            key: `${entry.therapist_type}${entry.therapist_id ?? ''}`,
            label: labelOf(entry),
            isChosen: choices.some((choice) => isSameChoice(choice, entry)),
            disabled: calendar.isGroup && index > 0,
            onPress: () => calendar.toggle(entry),
          }))}
        />
        <View style={styles.month}>
          <MonthGrid
            chosen={day}
            first={calendar.today}
            last={calendar.lastDay}
            today={calendar.today}
            onChoose={calendar.chooseDay}
          />
        </View>
        <Text style={styles.day}>{dayjs(day).format('M月DD日')}</Text>
        <Text accessibilityRole="header" style={styles.title}>
          {t('addCalendar.bottomText')}
        </Text>
        <LoadState
          status={times.status === 'ready' && slots.length === 0 ? 'empty' : times.status}
          onRetry={times.reload}
          empty={<Text style={styles.side}>{t('addCalendar.notData')}</Text>}
        >
          <TimeList slots={slots} place={0} onPress={calendar.choose} />
        </LoadState>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  month: { paddingHorizontal: 12, paddingTop: 8 },
  day: { padding: 12, textAlign: 'center', fontWeight: 'bold', backgroundColor: ground },
  title: { padding: 16, fontSize: font.heading, fontWeight: 'bold' },
  side: { paddingHorizontal: 16 },
});
