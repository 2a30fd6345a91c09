import { zodResolver } from '@hookform/resolvers/zod';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import {
  useForm,
  useWatch,
  type DefaultValues,
  type FieldValues,
  type Path,
} from 'react-hook-form';
import type { z } from 'zod';

import { tellFailure } from '@/data/util/failure';
import { useSendingLock } from '@/data/util/useSendingLock';
import type { FormProps } from '@/ui/useFormState';

import { createFormPlaces } from './formPlaces';

interface Options<Values extends FieldValues, Sent extends FieldValues> {
  /** Makes of the typed values what is sent. Rules that the server judges don't belong here. */
  schema: z.ZodType<Sent, Values>;
  /** In the order of the page. Taken anew whenever their content changes. */
  initialValues: Values;
  /** How a typed text is kept: without the blanks around it, if not told otherwise. */
  keep?: (text: string) => string;
  /** Runs with the keyboard closed and never twice at a time. */
  send: (values: Sent) => Promise<unknown>;
}

/**
 * The form of a screen whose values the server judges. Its messages go under their fields with
 * `showErrors` and stay until the next change.
 */
export function useServerForm<Values extends FieldValues, Sent extends FieldValues>({
  schema,
  initialValues,
  keep = (text) => text.trim(),
  send,
}: Options<Values, Sent>) {
  const form = useForm<Values, unknown, Sent>({
    defaultValues: initialValues as DefaultValues<Values>,
    values: initialValues,
    resolver: zodResolver(schema),
    reValidateMode: 'onSubmit',
    shouldFocusError: false,
  });
  const values = useWatch({ control: form.control }) as Values;
  const lock = useSendingLock();
  const [places] = useState(createFormPlaces);
  const fields = Object.keys(initialValues);

  const revealFirst = (errors: object) => places.reveal(fields.filter((field) => field in errors));

  const set = <Field extends keyof Values & string>(field: Field, value: Values[Field]) => {
    form.clearErrors();
    form.setValue(
      field as unknown as Path<Values>,
      (typeof value === 'string' ? keep(value) : value) as never,
    );
  };

  const showErrors = (errors: Partial<Record<string, string>>) => {
    for (const [field, message] of Object.entries(errors)) {
      form.setError(field as Path<Values>, { type: 'server', message });
    }
    revealFirst(errors);
  };

  const showFailure = (failure: unknown, errors: Partial<Record<string, string>>) => {
    if (Object.keys(errors).length > 0) showErrors(errors);
    else tellFailure(failure);
  };

  const submit = () =>
    lock.send(() => {
      Keyboard.dismiss();
      return form.handleSubmit(send, revealFirst)();
    });

  const errors = Object.fromEntries(
    Object.entries(form.formState.errors).map(([field, error]) => [field, error?.message]),
  );
  const formProps: FormProps<Values> = {
    values,
    errors: errors as FormProps<Values>['errors'],
    // Messages only come with a submission, which counts for all fields.
    touched: Object.fromEntries(
      fields.map((field) => [field, true]),
    ) as FormProps<Values>['touched'],
    setFieldValue: (field, value) => set(field, value as never),
    setFieldTouched: () => undefined,
  };

  return {
    formProps,
    values,
    errors: formProps.errors,
    set,
    submit,
    isSending: lock.isSending,
    showErrors,
    /** What came of a failed sending: the messages for the fields, or an alert without any. */
    showFailure,
    clearErrors: () => form.clearErrors(),
    /** For the page that holds the form. */
    page: places.page,
    /** Tells where on the page a field stands: `ref={form.place('gender')}`. */
    place: places.place as (field: keyof Values & string) => ReturnType<typeof places.place>,
  };
}
