import { useCallback, useEffect, useRef, useState } from 'react';

type Errors<V> = Partial<Record<keyof V & string, string>>;
type Touched<V> = Partial<Record<keyof V & string, boolean>>;

/** What an `InputForm` needs to know of its form. */
export interface FormProps<V extends object = Record<string, unknown>> {
  values: V;
  errors: Errors<V>;
  touched: Touched<V>;
  setFieldValue(key: keyof V & string, value: unknown): void;
  setFieldTouched(key: keyof V & string, touched?: boolean): void;
}

interface Options<V> {
  /** Taken anew whenever their content changes. */
  initialValues: V;
  /** Runs on submitting; with errors nothing is sent. */
  validate?: (values: V) => Errors<V>;
  onSubmit: (values: V) => unknown;
}

/**
 * The state of a form screen. Messages, mostly the server's, show under touched fields; submitting
 * touches all of them.
 */
export function useFormState<V extends object>({ initialValues, validate, onSubmit }: Options<V>) {
  const [values, setValues] = useState(initialValues);
  const [errors, setErrors] = useState<Errors<V>>({});
  const [touched, setTouched] = useState<Touched<V>>({});
  // A submit right after a change must send the changed value, not that of the last drawing.
  const latest = useRef(values);

  const replace = useCallback((next: V) => {
    latest.current = next;
    setValues(next);
  }, []);

  const resetForm = useCallback(
    (next: V) => {
      replace(next);
      setErrors({});
      setTouched({});
    },
    [replace],
  );

  const content = JSON.stringify(initialValues);
  const known = useRef(content);
  useEffect(() => {
    if (known.current === content) return;
    known.current = content;
    resetForm(JSON.parse(content) as V);
  }, [content, resetForm]);

  const setFieldValue = useCallback(
    (key: keyof V & string, value: unknown) => replace({ ...latest.current, [key]: value }),
    [replace],
  );

  const setFieldTouched = useCallback(
    (key: keyof V & string, on = true) => setTouched((before) => ({ ...before, [key]: on })),
    [],
  );

  const touchAll = () =>
    setTouched(
      Object.fromEntries(Object.keys(latest.current).map((key) => [key, true])) as Touched<V>,
    );

  const handleSubmit = () => {
    touchAll();
    const found = validate?.(latest.current) ?? {};
    setErrors(found);
    return Object.values(found).some(Boolean) ? undefined : onSubmit(latest.current);
  };

  return {
    values,
    errors,
    touched,
    setFieldValue,
    setFieldTouched,
    setErrors,
    resetForm: () => resetForm(initialValues),
    handleSubmit,
  };
}
