import { useRef, type Ref } from 'react';

import { type Focusable } from '@/ui/UiKit';

import { PasswordField, type FormFieldProps } from './fields';

interface NewPassword {
  password: string;
  password_confirm: string;
}

type Texts = Pick<FormFieldProps<NewPassword>, 'label' | 'hint' | 'placeholder'>;

interface Props<Values extends NewPassword> extends Pick<FormFieldProps<Values>, 'form'> {
  password: Texts;
  confirmation: Texts;
  /** The keyboard's key in the second field. */
  onEnter?: () => void;
  /** The first field. */
  ref?: Ref<Focusable>;
}

/** A password to choose, typed twice. The phone offers to make one up and to keep it. */
export function NewPasswordFields<Values extends NewPassword>({
  form,
  password,
  confirmation,
  onEnter,
  ref,
}: Props<Values>) {
  const second = useRef<Focusable>(null);
  const shared = { form, autoComplete: 'new-password', textContentType: 'newPassword' } as const;
  return (
    <>
      <PasswordField
        {...shared}
        {...password}
        name="password"
        ref={ref}
        returnKeyType="next"
        onEnter={() => second.current?.focus()}
      />
      <PasswordField
        {...shared}
        {...confirmation}
        name="password_confirm"
        ref={second}
        onEnter={onEnter}
      />
    </>
  );
}
