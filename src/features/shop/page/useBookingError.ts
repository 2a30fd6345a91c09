import { useEffect, useEffectEvent } from 'react';

import { showAlert } from '@/data/util/popups';
import { errorText } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';

import type { ShopPageProps } from './useShopPage';

/** A booking that the server has refused leads back here with its reason. */
export function useBookingError(
  { route, navigation }: ShopPageProps,
  openCalendar: (therapist: NominationChoice) => void,
  /** A tap beside the alert doesn't close it. */
  mustAnswer = false,
) {
  const { isBookingError, flagShowListShop } = route.params ?? {};
  const goOn = useEffectEvent(() => {
    const { flagShowListShop: leadsOn, dataTpToCalendar: therapist } = route.params ?? {};
    const isNamed = therapist && (therapist.therapist_id || therapist.therapist_type);
    if (leadsOn && isNamed) openCalendar({ therapist_type: 'PERSONAL', ...therapist });
  });
  const tell = useEffectEvent(() => {
    const { titleError, messageError } = route.params ?? {};
    const title = errorText(titleError) || t('AppName');
    showAlert({
      title,
      message: errorText(messageError),
      callback: () => goOn(),
      dismissFromBackground: !mustAnswer,
    });
    NavigationHelper.setParams(navigation, { isBookingError: false, messageError: '' });
  });
  useEffect(() => {
    if (isBookingError) tell();
  }, [isBookingError, flagShowListShop]);
}
