import { useEffect, useRef, useState } from 'react';

import { getState } from '@/data/access';
import { updateStatusPopup, createResultPopup } from '@/data/api/campaign';
import { openPersonalPage, openWebPage } from '@/data/destinations';
import { ports } from '@/data/ports';
import { failureOf } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { logEvent } from '@/data/util/analytics';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup } from '@/data/util/popups';
import { errorText } from '@/data/util/response';
import { openPopupLink } from '@/features/links/popupLinkActions';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openUrl } from '@/platform/links';
import { showSystemAlert } from '@/platform/systemAlert';
import { AnalyticsName } from '@/resources/analyticsName';
import { PopupSurveyType } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { CmsPopup } from '@/types/content';

import { linkOf, pauseOf, QUESTIONNAIRE } from './cmsPopup.rules';

const POINTS_CHANGE_PAGE = 'usr/customers/confirm_change_point';
const YES = '1';
/** The second tap of a double tap was meant for the popup before this one. */
const DOUBLE_TAP = 300;

const customerId = () => getCustomerID(getState().auth);

/** The popup, or the next one, stays where it is. */
const tell = (text: string) => showSystemAlert('', `error: ${text}`);

async function sendAway({ id }: CmsPopup) {
  try {
    await withOverlay(() => updateStatusPopup({ popup_id: id, customer_id: customerId() }));
  } catch (failure) {
    const reason = errorText(failure);
    if (reason) tell(reason);
  }
}

function follow(link: string, { is_unity_link }: CmsPopup): unknown {
  if (link.includes(POINTS_CHANGE_PAGE)) return openPersonalPage(link);
  if (sameId(is_unity_link, PopupSurveyType.WEBVIEW)) return openWebPage(link);
  if (sameId(is_unity_link, PopupSurveyType.DEEPLINK)) return openPopupLink(link);
  // Also a store or another app.
  return openUrl(link).catch(() => undefined);
}

/** What the customer can do with a campaign popup. Only its close mark leads on to the next one. */
export function useCmsPopup(popup: CmsPopup, callBack: () => void) {
  const [isUnwanted, setUnwanted] = useState(false);
  const { isSending, send } = useSendingLock();

  const isSeen = useRef(false);
  useEffect(() => {
    const timer = setTimeout(() => (isSeen.current = true), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);

  const openLink = () => {
    const link = linkOf(popup);
    dismissPopup();
    if (!link) return;
    logEvent(AnalyticsName.PopupCMS.cmsPopLinkImageTap, {
      customer_id: customerId(),
      popup_id: popup.id,
    });
    follow(link, popup);
  };
  const openQuestionnaire = () => {
    const { id, survey_category_id } = popup;
    dismissPopup();
    NavigationHelper.navigate('SurveyScreenV2', { survey_category_id, popup_id: id });
  };

  return {
    isSending,
    isUnwanted,
    toggleUnwanted: () => setUnwanted((before) => !before),
    openPicture: () => {
      if (!isSeen.current) return;
      if (sameId(popup.type, QUESTIONNAIRE)) openQuestionnaire();
      else openLink();
    },
    close: () => {
      if (!isSeen.current) return;
      if (isUnwanted && pauseOf(popup)) void sendAway(popup);
      callBack();
    },
    agree: () =>
      send(async () => {
        const shown = ports.popup?.shown();
        try {
          await createResultPopup({ popup_id: popup.id, answer: YES });
          // Another one may lie there by now.
          if (ports.popup?.shown() === shown) dismissPopup();
        } catch (failure) {
          if (failureOf(failure).kind === 'cancelled') return;
          tell(errorText(failure) || t('ReservationsPayment.noInternet'));
        }
      }),
  };
}
