import { useRef } from 'react';

import { ChangeEmailRegis, registry } from '@/data/api/account';
import { getSurveysRegister } from '@/data/api/campaign';
import { useRead } from '@/data/requests/useRead';
import { sameId } from '@/data/util/compare';
import { askFirst, showNotice } from '@/data/util/popups';
import { responseSuccess, successOf } from '@/data/util/response';
import type { AnswerReport } from '@/features/campaign/answers/answers.rules';
import { reportWaitingTexts } from '@/features/campaign/answers/waitingTexts';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { SurveyQuestion } from '@/types/content';

import { openCode } from '../activation/openCode';
import { registrationContext, type LoginContext } from '../shared/loginContext';
import { findWaiting, type Registration } from '../shared/registerOnce';
import { fieldErrors, refusalOf } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import { answerQuestion, completeAnswers, openQuestions } from './questionnaire.rules';
import { emptyRegistry, newMemberOf, registryErrorPlaces, type NewMember } from './registry.rules';

/** Where the questionnaire asks about a registration. */
const AT_REGISTRATION = 1;

/** None where the chain asks nothing. */
async function readQuestions() {
  const answer = await successOf(getSurveysRegister(AT_REGISTRATION));
  return answer && (answer.data?.data?.question ?? []);
}

const askAboutKnownMember = (context: LoginContext) =>
  askFirst(
    {
      title: t('Registry.errorTittle'),
      message: t('Registry.errorTittle1'),
      no: t('Registry.btnErrorTittle'),
      yes: t('Registry.btnErrorTittle1'),
    },
    () => NavigationHelper.navigate('ConfirmScreen', registrationContext(context)),
  );

export function useRegistry(context: LoginContext) {
  // The registration also goes on without them.
  const { data: questions = [], status, reload } = useRead('registration', readQuestions);
  // Several texts may be reported at once, before the form is drawn again.
  const answers = useRef(emptyRegistry.answers);
  /** What this form has registered, for whoever comes back from its code. */
  const registered = useRef<Omit<NewMember, 'answers'> & { registration: Registration }>(undefined);

  const missing = (given: NewMember['answers']): { answers?: string } =>
    openQuestions(questions, given).length > 0 ? { answers: t('Questionnaire.missing') } : {};

  const form = useServerForm({
    initialValues: emptyRegistry,
    send: async (values) => {
      const { customer, posCustomer, answers: given } = newMemberOf(values);
      const toCode = (registration: Registration, note?: string) =>
        form.goOn(() => {
          openCode(registration, customer, registrationContext(context));
          if (note) showNotice('', note);
        });
      try {
        const before = registered.current;
        if (before?.customer.password === customer.password) {
          // It can't be made twice, but its address may have been mistyped.
          const change = { email: customer.email, id: before.registration.customerId };
          if (!responseSuccess(await ChangeEmailRegis(change))) return;
          const isOther = JSON.stringify(posCustomer) !== JSON.stringify(before.posCustomer);
          toCode(before.registration, isOther ? t('Registry.onlyAddress') : undefined);
          return;
        }
        const answer = await registry(customer, posCustomer);
        if (!responseSuccess(answer)) return;
      } catch (failure) {
        const detail = refusalOf(failure)?.ErrorDetail as
          | { pos_customer_exist?: number }
          | undefined;
        const errors = { ...fieldErrors(failure, registryErrorPlaces), ...missing(given) };
        // Whoever has not entered the code yet finds the address taken, by themselves.
        const own = errors.email && (await findWaiting(customer).catch(() => null));
        if (own) {
          toCode(own);
          return;
        }
        form.showErrors(errors);
        if (sameId(detail?.pos_customer_exist, 1)) form.goOn(() => askAboutKnownMember(context));
        else if (!detail || Object.keys(errors).length === 0) form.showFailure(failure, {});
        return;
      }
      const open = missing(given);
      if (open.answers) {
        form.showErrors(open);
        return;
      }
      form.goOn(() =>
        NavigationHelper.navigate('UserInfoRegister', {
          customer,
          posCustomer,
          survey: completeAnswers(questions, given),
          onRegistered: (registration) => {
            registered.current = { registration, customer, posCustomer };
          },
          ...registrationContext(context),
        }),
      );
    },
  });

  return {
    form,
    questions,
    /** For another try, once they could not be read. */
    readQuestions: status === 'error' ? reload : undefined,
    isBusy: status === 'loading' || form.isSending,
    answer: (question: SurveyQuestion, report: AnswerReport) => {
      answers.current = answerQuestion(answers.current, question, report);
      form.set('answers', answers.current);
    },
    submit: () => {
      reportWaitingTexts();
      return form.submit();
    },
  };
}
