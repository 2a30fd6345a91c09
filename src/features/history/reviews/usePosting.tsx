import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { dispatch } from '@/data/access';
import { getRewardPoints } from '@/data/api/coupons';
import { openReservations } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { forgetDraft } from '@/data/util/drafts';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { bodyOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Numeric } from '@/types/base';
import type { Order, OrderReview } from '@/types/reservation';

import { changeOrder } from '../orderChanges';
import { PopupFinishedReviewComponent } from './PopupFinishedReviewComponent';
import { postReview } from './postReview';
import { commentOn, postedReview, type ReviewAnswers } from './review.rules';

/** What a review earns; a survey has another reward. */
const REWARD = 2;

interface Review {
  order: Order;
  answers: ReviewAnswers;
  comment: string;
  /** Takes the posted review and the customer back to where they came from. */
  gotoScreen?: (review: OrderReview) => void;
}

/** Posts the review; then thanks for it, or just ends it when the reward can't be read. */
export function usePosting({ order, answers, comment, gotoScreen = openReservations }: Review) {
  const { isSending: isBusy, send } = useSendingLock();
  const [isSending, setSending] = useState(false);
  const [isPosted, setPosted] = useState(false);
  const reward = useRef<{ RewardPoint?: { point?: Numeric } }>(undefined);

  const finish = () => {
    dismissPopup();
    gotoScreen(postedReview(answers, comment));
  };
  const thank = async () => {
    reward.current ??= await bodyOf(getRewardPoints(REWARD));
    // The customer may have gone on meanwhile.
    if (NavigationHelper.getCurrentRouteName() !== 'ReviewPageSecondScreen') return;
    if (!reward.current) return finish();
    showFullModal(
      <PopupFinishedReviewComponent
        order={order}
        points={reward.current.RewardPoint?.point}
        answers={answers}
        comment={comment}
        onFinish={finish}
      />,
    );
  };

  const sendReview = async () => {
    setSending(true);
    try {
      return await postReview(answers, comment);
    } catch (failure) {
      tellFailure(failure);
      return undefined;
    } finally {
      setSending(false);
    }
  };
  const post = () =>
    send(async () => {
      Keyboard.dismiss();
      if (isPosted) return thank();
      if (!(await sendReview())) return;
      setPosted(true);
      forgetDraft(commentOn(order));
      // The home shows how many there are, and the points that they have earned.
      dispatch(getUserInfoAction());
      // The verdict itself comes with the next reading of the history.
      changeOrder(order.id, (before) => ({ ...before, Review: { ...before.Review, status: '1' } }));
      await thank();
    });

  return { isBusy, isSending, isPosted, post: () => void post() };
}
