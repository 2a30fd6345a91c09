import { useRef, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { updateStatusPopup, getSurveysRegister, submitSurveyAnswer } from '@/data/api/campaign';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { fieldsOf, responseSuccess } from '@/data/util/response';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { SurveyQuestion } from '@/types/content';

import { recordAnswer, type AnswerReport } from '../answers/answers.rules';
import { reportWaitingTexts } from '../answers/waitingTexts';
import { answersToSend, isOpen, type Answers } from './questionnaire.rules';

const EVENTS = AnalyticsName.SurveyScreenV2;
const NO_QUESTIONS: SurveyQuestion[] = [];
const customerId = () => getCustomerID(getState().auth);

/** A questionnaire, one question after the other; `page` is past the last once it is sent. */
export function useQuestionnaire(categoryId: Id, popupId: Id) {
  const { data, status, reload } = useRead(String(categoryId), () =>
    fieldsOf(getSurveysRegister('null', categoryId), 'data'),
  );
  const questions = data?.question ?? NO_QUESTIONS;
  const [page, setPage] = useState(0);
  const [answers, setAnswers] = useState<Answers>([]);
  const { isSending, send } = useSendingLock();

  // A text that was typed just now arrives in the same press that reads the answers.
  const latest = useRef(answers);
  const question = questions[page];
  const answer = (report: AnswerReport) => {
    const next = [...latest.current];
    next[page] = recordAnswer([...(next[page] ?? [])], report, question.method);
    latest.current = next;
    setAnswers(next);
  };

  const log = (event: string) =>
    logEvent(t(event, { index: page + 1 }), {
      customer_id: customerId(),
      category_id: categoryId,
    });

  const submit = () =>
    withOverlay(async () => {
      try {
        const body = answersToSend(questions, latest.current, categoryId);
        const taken = await submitSurveyAnswer(body);
        if (!taken) return;
        if (!responseSuccess(taken)) throw taken;
        // The answers may have earned points.
        dispatch(getUserInfoAction());
        const seen = { customer_id: customerId(), popup_id: popupId };
        await updateStatusPopup(seen).catch(() => undefined);
        setPage(questions.length);
      } catch (failure) {
        tellFailure(failure);
      }
    });

  return {
    survey: data,
    status: data && questions.length === 0 ? ('empty' as const) : status,
    reload,
    questions,
    page,
    recorded: answers[page] ?? [],
    isOpen: !!question && isOpen(question, answers[page]),
    isSending,
    answer,
    goBack: () => {
      reportWaitingTexts();
      log(EVENTS.survey_back);
      setPage(page - 1);
    },
    goOn: () => {
      reportWaitingTexts();
      if (isOpen(question, latest.current[page])) return;
      if (page < questions.length - 1) {
        log(EVENTS.survey_next);
        setPage(page + 1);
      } else {
        log(EVENTS.survey_answer);
        void send(submit);
      }
    },
    logClose: () => log(EVENTS.survey_close),
  };
}
