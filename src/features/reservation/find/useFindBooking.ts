import { useState } from 'react';

import { getFutureReservations } from '@/data/api/reservations';
import { failureOf } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { withOverlay } from '@/data/util/overlay';
import { listOf } from '@/data/util/response';
import { birthMonth } from '@/features/confirm/contact/contact.rules';
import { guestReservations } from '@/features/confirm/guest/guestReservations';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import { NO_MONTH, NO_YEAR } from '@/ui/UiKit';

interface Errors {
  phone?: string;
  birthDate?: string;
  /** What is wrong with the search itself, not with a field. */
  search?: string;
}

/** Finds a guest's reservation by what was given with it. */
export function useFindBooking() {
  const [phone, setPhone] = useState('');
  const [birth, setBirth] = useState<{ year: number | string; month: number | string }>({
    year: NO_YEAR,
    month: NO_MONTH,
  });
  const [errors, setErrors] = useState<Errors>({});
  const { send } = useSendingLock();

  const search = async () => {
    const hasBirth = birth.year !== NO_YEAR && birth.month !== NO_MONTH;
    const wrong: Errors = {
      phone: /^\d{11}$/.test(phone) ? undefined : t('FindBooking.wrongPhone'),
      birthDate: hasBirth ? undefined : t('FindBooking.noBirth'),
    };
    setErrors(wrong);
    if (wrong.phone || wrong.birthDate) return;
    try {
      const month = birthMonth(birth.year, birth.month);
      const found = await unlessLeft(
        withOverlay(() => guestReservations(listOf(getFutureReservations(phone, '', month)))),
      );
      const next = found?.[0];
      if (next) {
        const reservationsID = { id: next.reservation_id };
        NavigationHelper.navigate('CompleteBooking', { reservationsID, goBack: true });
      } else if (found) setErrors({ search: t('FindBooking.notFound') });
    } catch (failure) {
      setErrors({ search: failureOf(failure).text });
    }
  };

  return {
    phone,
    birth,
    errors,
    changePhone: (text: string) => {
      setPhone(text);
      setErrors(({ birthDate }) => ({ birthDate }));
    },
    changeBirth: (next: typeof birth) => {
      setBirth(next);
      setErrors((before) => ({ phone: before.phone }));
    },
    search: () => send(search),
  };
}
