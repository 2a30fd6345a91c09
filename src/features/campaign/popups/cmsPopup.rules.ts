import { sameId } from '@/data/util/compare';
import { ListScreenPopupMenu, PopupSurveyType } from '@/resources/constants/links';
import { isIOS } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { CmsPopup, CmsPopupEntry } from '@/types/content';

export const QUESTION = 1;
const PICTURE = 3;
const LINK = PopupSurveyType.POPUP_IMAGE_LINK;
export const QUESTIONNAIRE = 5;
/** What the app shows; a follow-up (2) never comes by itself. */
const shownTypes: readonly number[] = [QUESTION, PICTURE, LINK, QUESTIONNAIRE];

/** The popups that the chain has put up for a screen, in its order. */
export function popupsOf(
  entries: readonly CmsPopupEntry[] | undefined,
  screen: string,
  types = shownTypes,
): CmsPopup[] {
  const place = ListScreenPopupMenu.find(({ screen_name }) => screen_name === screen);
  if (!place || !Array.isArray(entries)) return [];
  return entries
    .map(({ Popup }) => Popup)
    .filter(
      (popup) =>
        sameId(popup?.state_name_id, place.state_name_id) && types.includes(Number(popup.type)),
    );
}

const isOn = (flag: CmsPopup['button1_status']) => sameId(flag, 1);

export function partsOf(popup: CmsPopup) {
  const isQuestion = sameId(popup.type, QUESTION);
  const button1 = isQuestion && isOn(popup.button1_status) ? popup.button1_content : undefined;
  const button2 = isQuestion && isOn(popup.button2_status) ? popup.button2_content : undefined;
  const leadsOn = sameId(popup.type, LINK) || sameId(popup.type, QUESTIONNAIRE);
  return {
    title: sameId(popup.title_status, PopupSurveyType.SHOW_TITLE) ? popup.title : undefined,
    button1,
    button2,
    // Nobody is kept in a popup that offers no other way out.
    hasClose: isOn(popup.btclose_status) || !(button1 || button2 || leadsOn),
  };
}

const pauses: Record<string, string> = {
  1: t('CampaignPopup.notAgain'),
  2: t('CampaignPopup.notToday'),
  3: t('CampaignPopup.notThisWeek'),
};

/** For how long the customer may send the popup away, if at all. */
export const pauseOf = ({ display_type, radio_button_status }: CmsPopup): string | undefined =>
  sameId(display_type, 0) ? pauses[String(radio_button_status)] : undefined;

/** Where the picture leads; empty when nowhere. */
export const linkOf = ({ type, android_link, ios_link }: CmsPopup): string =>
  sameId(type, LINK) ? ((isIOS() ? ios_link : android_link) ?? '').replace('\\', ' ').trim() : '';
