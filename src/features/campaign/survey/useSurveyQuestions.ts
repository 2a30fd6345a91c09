import { useRef, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { registerSurvey } from '@/data/api/campaign';
import { getRewardPoints, registerPoint } from '@/data/api/coupons';
import { openHome } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { updateSurvey } from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { recordOf, responseSuccess } from '@/data/util/response';
import type { Id } from '@/types/base';

import { readSurvey } from './readSurvey';
import {
  checkAnswer,
  entriesOf,
  isRequired,
  NOTHING,
  type Given,
  type Question,
} from './survey.rules';

const NO_QUESTIONS: Question[] = [];

/** The questions one after the other, and what comes of the answers. */
export function useSurveyQuestions() {
  const { data: survey, status, reload } = useRead('survey', readSurvey);
  const questions = survey?.Question ?? NO_QUESTIONS;
  const [index, setIndex] = useState(0);
  const [given, setGiven] = useState(NOTHING);
  const [error, setError] = useState<string>();
  const entries = useRef<Record<number, ReturnType<typeof entriesOf>>>({});
  /** The answers are stored; if the points fail, only those are sent again. */
  const answerId = useRef<Id>(undefined);
  const { isSending, send } = useSendingLock();

  const question: Question | undefined = questions[index];
  const isLast = index === questions.length - 1;

  const goOn = () => {
    setIndex(index + 1);
    setGiven(NOTHING);
    setError(undefined);
  };

  const submit = async () => {
    const customer_id = getCustomerID(getState().auth);
    const reward = await recordOf(getRewardPoints(1));
    if (!reward) return;
    const AnswerDetail = questions.flatMap((_, place) => entries.current[place] ?? []);
    const stored =
      answerId.current === undefined &&
      (await recordOf(
        registerSurvey({ Answer: { survey_id: survey?.id, customer_id, AnswerDetail } }),
      ));
    if (stored) answerId.current = stored.Answer?.answer_id;
    if (answerId.current === undefined) return;
    const pointSur = reward.RewardPoint?.point ?? 0;
    const taken = await registerPoint(pointSur, answerId.current);
    if (!taken) return;
    if (!responseSuccess(taken)) throw taken;
    if (!sameId(customer_id, getCustomerID(getState().auth))) return;
    // Before the home is in front, which thanks for it.
    dispatch(updateSurvey({ pointSur, formSurvey: true, answerId: answerId.current }));
    openHome();
  };

  return {
    status: status === 'ready' && questions.length === 0 ? ('empty' as const) : status,
    reload,
    questions,
    index,
    question,
    given,
    answer: (next: Given) => {
      setGiven(next);
      setError(undefined);
    },
    error,
    isLast,
    canSkip: !!question && !isRequired(question) && !isLast,
    skip: goOn,
    nextQuestion: () => {
      if (!question) return;
      const missing = checkAnswer(question, given);
      setError(missing);
      if (missing) return;
      entries.current[index] = entriesOf(question, given);
      if (!isLast) return goOn();
      void send(() => withOverlay(() => submit().catch(tellFailure)));
    },
    isSending,
  };
}
