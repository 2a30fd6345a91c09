import { getState } from '@/data/access';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { showFullModal } from '@/data/util/popups';
import { sleep } from '@/data/util/timing';
import { t } from '@/resources/translator';
import type { BingoCompletionNotice } from '@/types/content';
import { POPUP_WIDTH } from '@/ui/popup/host';
import { inTurn, whenFree } from '@/ui/popup/turns';
import { ModalCheckBooking } from '@/ui/UiKit';

import { rewardOf } from './bingo.rules';

const NEXT_NOTICE = 300;

const card = { buttons: ['OK'], isIconSuccess: true, widthModal: POPUP_WIDTH };

const show = (notice: BingoCompletionNotice) =>
  inTurn((goOn) => {
    const { text, ok, close } = rewardOf(notice);
    const leave = (event: string) => () => {
      logEvent(event, { customer_id: getCustomerID(getState().auth) });
      goOn();
    };
    showFullModal(
      <ModalCheckBooking
        {...card}
        title={notice.title}
        subTitle={notice.content}
        message={text}
        isShowMessage={isTrue(notice.reward_type)}
        callback={leave(ok)}
        onClose={leave(close)}
      />,
      leave(close),
    );
  });

/** What the customer has won, one after the other. */
export async function tellRewards(
  notices: readonly BingoCompletionNotice[],
  isInFront: () => boolean,
) {
  for (const notice of notices) {
    const goesOn = await whenFree(() => isInFront() && show(notice));
    if (!goesOn) return;
    await sleep(NEXT_NOTICE);
  }
}

/** The customer has entered, but the game has not begun. */
export const tellEarly = (isInFront: () => boolean) =>
  whenFree(
    () =>
      isInFront() &&
      inTurn((goOn) =>
        showFullModal(
          <ModalCheckBooking
            {...card}
            title={t('Bingo.early')}
            subTitle={t('Bingo.comeBack')}
            isShowMessage={false}
            callback={goOn}
            onClose={goOn}
          />,
          goOn,
        ),
      ),
  );
