import { isCancelled } from '@/data/api/request';
import { getListTherapistAvaiable, verifyChooseMultipleTP } from '@/data/api/therapists';
import { continueBooking } from '@/data/booking/bookingParams';
import { saveTreatment } from '@/data/booking/treatmentChange';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showError, showFullModal } from '@/data/util/popups';
import { fieldsOf, responseSuccess } from '@/data/util/response';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { BookingParams } from '@/types/bookingRequest';
import type { NominationChoice } from '@/types/therapist';

import {
  checkQuery,
  conflictLines,
  isComplete,
  nominatedBooking,
  nominatedUpdate,
  type GroupUpdate,
  type TakenTherapist,
} from './group.rules';
import { TakenTherapists } from './TakenTherapists';
import type { GroupNomination, GroupParams } from './useGroupNomination';

interface Refusal {
  ErrorTitle?: string;
  ErrorDetail?: string | { message?: string; therapists?: TakenTherapist[] };
}

const refusalOf = (failure: unknown) => (failure as { data?: Refusal | null })?.data ?? {};

/** Asks whether the chosen therapists are free together, and goes on with the booking or the change. */
export function useNominationCheck(group: GroupNomination, params: Partial<GroupParams>) {
  const { isSending, send } = useSendingLock();
  const { choices, facts, setPerson, startAgain } = group;

  const reload = () => {
    const conditions = params.data?.query;
    if (!conditions) return;
    void withOverlay(async () => {
      const next = await fieldsOf(getListTherapistAvaiable(conditions));
      if (next) startAgain(next);
    }).catch(tellFailure);
  };

  const tellConflict = ({ ErrorDetail: detail }: Refusal) => {
    const taken = typeof detail === 'object' ? detail : undefined;
    const lines = taken && conflictLines(taken.therapists ?? [], choices);
    showFullModal(
      <TakenTherapists
        message={
          (typeof detail === 'string' ? detail : detail?.message) || t('GroupNomination.taken')
        }
        names={lines && (lines.join('\n') || t('GroupNomination.nobody'))}
        onReload={reload}
      />,
      dismissPopup,
    );
  };

  const update = async (chosen: readonly NominationChoice[]) => {
    const body = nominatedUpdate(params.data as GroupUpdate, chosen);
    await withOverlay(() => saveTreatment(body)).catch(tellFailure);
  };

  const check = async () => {
    if (!isComplete(choices)) return;
    const isUpdate = params.from === 'modify';
    const conditions = checkQuery(facts, choices, isUpdate ? params.reservationsID?.id : undefined);
    try {
      const answer = await unlessLeft(withOverlay(() => verifyChooseMultipleTP(conditions)));
      if (!responseSuccess(answer)) return;
    } catch (failure) {
      const refusal = refusalOf(failure);
      if (refusal.ErrorDetail) tellConflict(refusal);
      else if (!isCancelled(failure)) showError(refusal.ErrorTitle, t('GroupNomination.failed'));
      return;
    }
    if (isUpdate) return update(choices);
    setPerson(0);
    continueBooking(nominatedBooking(params.data as BookingParams, choices));
  };

  return { isSending, check: () => send(check) };
}
