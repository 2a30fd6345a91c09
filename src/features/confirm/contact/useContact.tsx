import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { dispatch } from '@/data/access';
import { updateProfile } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { useLoadingOverlay } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { updateUserInfo } from '@/data/store/actions/auth';
import { useAppSelector } from '@/data/store/hooks';
import { getAccessToken, realBirth, realPhone } from '@/data/util/customer';
import { draftOf, keepDraft } from '@/data/util/drafts';
import { showFullModal } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';

import type { BookingEntry } from '../booking/entry';
import {
  changedContact,
  checkContact,
  type Contact,
  type ContactErrors,
  type ContactForm,
  firstForm,
  isFilled,
} from './contact.rules';
import { ModalVerifyUser } from './ModalVerifyUser';
import { refusedFields } from './refusal';

const LANDLINE_DIGITS = 10;

/**
 * A booking needs the customer's phone number and birth month. Where the account lacks them they
 * are asked for, and saved before the booking goes on.
 */
export function useContact(entry: BookingEntry, reserve: (contact: Partial<Contact>) => void) {
  const user = useAppSelector((state) => state.auth.userInfo);
  const isSignedIn = useAppSelector((state) => !!getAccessToken(state.auth));
  const load = useLoadingOverlay();
  const { send } = useSendingLock();

  const [saved, setSaved] = useState<Partial<Contact>>({});
  // What has been typed stays until the account holds something else, also over a step back.
  const known = ['contact', user?.customer_id, user?.phone_no, user?.birth_date].join(' ');
  const begin = (): ContactForm => JSON.parse(draftOf(known) || 'null') ?? firstForm(user);
  const [held, setHeld] = useState(() => ({ of: known, form: begin() }));
  const form = held.of === known ? held.form : begin();
  const [errors, setErrors] = useState<ContactErrors>({});

  const contact: Contact = {
    phone_no: saved.phone_no || realPhone(entry.phone_no) || realPhone(user?.phone_no),
    birth_date: saved.birth_date || realBirth(entry.birth_date) || realBirth(user?.birth_date),
  };
  const isAsked = isSignedIn && (!contact.phone_no || !contact.birth_date);

  // The code arrives later than the press; what is booked then is what is chosen then.
  const latest = useRef({ reserve, contact });
  useEffect(() => {
    latest.current = { reserve, contact };
  });
  const goOn = (changed: Partial<Contact> = {}) => {
    setSaved((before) => ({ ...before, ...changed }));
    const { reserve: book, contact: known } = latest.current;
    book({ ...known, ...changed });
  };

  const save = async (changed: Partial<Contact>): Promise<void> => {
    const { phone_no, birth_date } = changed;
    const isMobile = !!phone_no && phone_no.length > LANDLINE_DIGITS;
    const isHere = NavigationHelper.stay();
    const answer = await updateProfile(isMobile ? { phone_no } : changed);
    // Nothing was sent, as during maintenance.
    if (!answer) return;
    if (!responseSuccess(answer)) throw answer;
    // A new number has to be proved, unless the server says that it needn't.
    if (phone_no && (isMobile || answer.data.Success?.is_verify_sms !== false)) {
      if (!isHere()) return;
      showFullModal(
        <ModalVerifyUser phoneNo={phone_no} birthDate={birth_date} onSubmitUserInfo={goOn} />,
        () => undefined,
      );
      return;
    }
    dispatch(updateUserInfo(changed));
    if (isHere()) goOn(changed);
  };

  const submit = (): void => {
    Keyboard.dismiss();
    const wrong = checkContact(form);
    setErrors(wrong ?? {});
    if (wrong) return;
    const changed = changedContact(form, user);
    if (Object.keys(changed).length === 0) {
      goOn();
      return;
    }
    void send(async () => {
      try {
        await load(() => save(changed));
      } catch (failure) {
        const refused = refusedFields(failure, ['birth_date', 'phone_no']);
        setErrors(refused);
        if (Object.keys(refused).length === 0) tellFailure(failure);
      }
    });
  };

  return {
    isAsked,
    isIncomplete: isAsked && !isFilled(form),
    /** For the reserve button. */
    reserve: isAsked ? submit : () => goOn(),
    form,
    /** A new record after each try. */
    errors,
    error: errors.birth_date || errors.phone_no || errors.error,
    isPhoneWrong: !!errors.phone_no,
    change: (part: Partial<ContactForm>) => {
      const changed = { ...form, ...part };
      setHeld({ of: known, form: changed });
      keepDraft(known, JSON.stringify(changed));
      // They were about what stood there.
      setErrors({});
    },
    asksBirth: !realBirth(user?.birth_date),
    asksPhone: !realPhone(user?.phone_no),
  };
}

export type ContactBlock = ReturnType<typeof useContact>;
