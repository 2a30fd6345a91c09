import { useCallback, useEffect, useRef } from 'react';

import { addCustomerConfirm, checkCustomerConfirm, getDataTerm } from '@/data/api/booking';
import { tellFailure } from '@/data/requests/failure';
import { isTrue } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Id } from '@/types/base';

import { askForAgreement } from './TermAndCondition';

/** Treatments from this day on are under the revised terms. */
const REVISED_FROM = '2023-10-01';

interface Terms {
  isAccepted: boolean;
  /** Names the customer's agreement, not the customer. */
  id?: Id;
  text?: string;
}

/** Nothing when nothing was asked; fails when there is no usable answer. */
async function readTerms(): Promise<Terms | undefined> {
  const status = await checkCustomerConfirm();
  if (!status) return undefined;
  const { id, is_confirm } = status.data.data?.customer ?? {};
  if (responseSuccess(status) && isTrue(is_confirm)) return { isAccepted: true };
  const terms = await getDataTerm();
  if (!terms) return undefined;
  const text = terms.data.terms_of_services;
  if (!responseSuccess(status) || !responseSuccess(terms) || !id || !text) throw terms;
  return { isAccepted: false, id, text };
}

/**
 * Whoever has not accepted the revised terms does so before booking or changing a reservation.
 * `ensureAccepted` is false when the customer can't go on; the reason has been told.
 */
export function useTerms(customerId: Id) {
  const terms = useRef<Terms | undefined>(undefined);
  useEffect(() => {
    terms.current = undefined;
    if (!customerId) return;
    let isSame = true;
    readTerms().then(
      (read) => {
        if (isSame) terms.current ??= read;
      },
      () => undefined,
    );
    return () => {
      isSame = false;
    };
  }, [customerId]);

  const ensureAccepted = useCallback(
    async (date: string, isModify = false): Promise<boolean> => {
      if (!customerId || date < REVISED_FROM) return true;
      const isHere = NavigationHelper.stay();
      try {
        terms.current ??= await withOverlay(readTerms);
        const { isAccepted, id, text } = terms.current ?? {};
        if (isAccepted) return true;
        if (!id || !text || !isHere() || !(await askForAgreement(text, isModify))) return false;

        const answer = await withOverlay(() => addCustomerConfirm({ id }));
        if (!answer) return false;
        if (!responseSuccess(answer)) throw answer;
        terms.current = { isAccepted: true };
        return true;
      } catch (failure) {
        tellFailure(failure);
        return false;
      }
    },
    [customerId],
  );

  return ensureAccepted;
}
