import type { Animated } from 'react-native';

import { askFirst } from '@/data/util/popups';
import { shareShop } from '@/features/reservation/detail/sharing';
import { VisitBar } from '@/features/reservation/detail/VisitBar';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { addToCalendar, type CalendarEntry } from '@/platform/calendar';
import { openSettings } from '@/platform/links';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';

import { calendarEntryOf } from './details.rules';

async function addEntry(entry: CalendarEntry): Promise<void> {
  try {
    await addToCalendar(entry);
  } catch {
    askFirst(
      {
        title: t('AppName'),
        message: t('addCalendar.message_setting_after'),
        no: t('addCalendar.not_allowed'),
        yes: 'OK',
      },
      () => openSettings().catch(() => undefined),
    );
  }
}

interface Props {
  order: Order;
  scrollY: Animated.Value;
}

export function HeaderPastTreatmentDetailsComponent({ order, scrollY }: Props) {
  const { shop_name, no: shop_id } = order;
  const entry = calendarEntryOf(order);
  return (
    <VisitBar
      back={{
        label: t('ConfirmBooking.complete'),
        hasArrow: true,
        onPress: NavigationHelper.goBack,
      }}
      title={shop_name}
      scrollY={scrollY}
      calendar={{ onPress: entry && (() => addEntry(entry)) }}
      share={{ onPress: () => shareShop({ shop_name, shop_id }) }}
    />
  );
}
