import { useState } from 'react';
import { Keyboard } from 'react-native';

import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useFormState, type FormProps } from '@/ui/UiKit';

import { createFormPlaces } from './formPlaces';

interface Options<Values extends object> {
  /** In the order of the page. Taken anew whenever their content changes. */
  initialValues: Values;
  /** How a typed text is kept: without the blanks around it, if not told otherwise. */
  keep?: (text: string) => string;
  /** Only for what the server doesn't judge. */
  validate?: (values: Values) => FormProps<Values>['errors'];
  /** Runs with the keyboard closed and never twice at a time. */
  send: (values: Values) => Promise<unknown>;
}

/**
 * The form of a screen whose values the server judges. Its messages go under their fields with
 * `showErrors` and stay until the next change.
 */
export function useServerForm<Values extends object>({
  initialValues,
  keep = (text) => text.trim(),
  validate,
  send,
}: Options<Values>) {
  const lock = useSendingLock();
  const [places] = useState(createFormPlaces);

  const revealFirst = (errors: Partial<Record<string, string>>) =>
    places.reveal(Object.keys(initialValues).filter((field) => errors[field]));

  const form = useFormState({
    initialValues,
    validate: (values) => {
      const errors = validate?.(values) ?? {};
      revealFirst(errors);
      return errors;
    },
    onSubmit: send,
  });
  const { values, errors, touched, setErrors } = form;

  const set = <Field extends keyof Values & string>(field: Field, value: Values[Field]) => {
    setErrors({});
    form.setFieldValue(field, typeof value === 'string' ? keep(value) : value);
  };

  const showErrors = (found: typeof errors) => {
    setErrors(found);
    revealFirst(found);
  };

  const showFailure = (failure: unknown, found: typeof errors) => {
    if (Object.keys(found).length > 0) showErrors(found);
    else tellFailure(failure);
  };

  const submit = () =>
    lock.send(async () => {
      Keyboard.dismiss();
      await form.handleSubmit();
    });

  const formProps: FormProps<Values> = {
    values,
    errors,
    touched,
    setFieldValue: (field, value) => set(field, value as never),
    setFieldTouched: form.setFieldTouched,
  };

  return {
    formProps,
    values,
    errors,
    set,
    submit,
    isSending: lock.isSending,
    /** Takes the next step after a sending. */
    goOn: lock.goOn,
    showErrors,
    /** What came of a failed sending: the messages for the fields, or an alert without any. */
    showFailure,
    /** For the page that holds the form. */
    page: places.page,
    /** Tells where on the page a field stands: `ref={form.place('gender')}`. */
    place: places.place as (field: keyof Values & string) => ReturnType<typeof places.place>,
  };
}
