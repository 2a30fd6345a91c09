import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import { getState } from '@/data/access';
import { getAllPopupFromCsm } from '@/data/session/popupContent';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { popupsOf, QUESTIONNAIRE } from '@/features/campaign/popups/cmsPopup.rules';
import { showPopupAllCms } from '@/features/campaign/popups/showPopupAllCms';
import { whenFree } from '@/ui/popup/turns';

/**
 * The questionnaires that the chain puts up for those who have just booked, shown once: at once where
 * `isDue` says so, else when the result is called.
 */
export function useSurveyPopups(isDue: boolean) {
  const wasCalled = useRef(false);
  const isInFront = useRef(true);
  const isFocused = useIsFocused();
  useEffect(() => {
    isInFront.current = isFocused;
    return () => {
      isInFront.current = false;
    };
  }, [isFocused]);

  const showPopupSurvey = useCallback(async () => {
    if (wasCalled.current || !getCustomerID(getState().auth)) return;
    wasCalled.current = true;
    const entries = await withOverlay(getAllPopupFromCsm);
    const popups = popupsOf(entries, 'CompleteBookingScreen', [QUESTIONNAIRE]);
    if (popups.length === 0) return;
    // The question about the check-in may lie there still.
    await whenFree(() => isInFront.current && showPopupAllCms(popups));
  }, []);

  useEffect(() => {
    if (isDue) void showPopupSurvey();
  }, [isDue, showPopupSurvey]);
  return showPopupSurvey;
}
