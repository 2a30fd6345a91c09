import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { FieldLabel, InputForm, type InputFormProps } from '@/ui/UiKit';

import type { useServerForm } from './useServerForm';

type Form<Values extends object> = Pick<
  ReturnType<typeof useServerForm<Values>>,
  'formProps' | 'place'
>;

export interface FormFieldProps<Values extends object> extends Omit<
  InputFormProps<Values>,
  'formProps' | 'formKey' | 'title' | 'containerStyle'
> {
  form: Form<Values>;
  name: keyof Values & string;
  /** Above the field, with a smaller hint on the same line. */
  label?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
}

/** A text field with its label and message. */
export function FormField<Values extends object>({
  form,
  name,
  label,
  hint,
  style,
  ...input
}: FormFieldProps<Values>) {
  return (
    <View ref={form.place(name)} style={[styles.field, style]}>
      {!!label && <FieldLabel hint={hint}>{label}</FieldLabel>}
      <InputForm
        accessibilityLabel={label ?? input.placeholder}
        keepsPlaceholder={!label}
        {...input}
        formProps={form.formProps}
        formKey={name}
      />
    </View>
  );
}

export function EmailField<Values extends object>(props: FormFieldProps<Values>) {
  return (
    <FormField
      keyboardType="email-address"
      autoComplete="email"
      textContentType="emailAddress"
      {...props}
    />
  );
}

/** Hidden until the eye is pressed. */
export function PasswordField<Values extends object>(props: FormFieldProps<Values>) {
  const [isHidden, setHidden] = useState(true);
  return (
    <FormField
      autoComplete="current-password"
      textContentType="password"
      {...props}
      secureTextEntry={isHidden}
      rightButtonIcon={isHidden ? Images.ICON_EYE_OFF : Images.ICON_EYE}
      rightButtonLabel={t(isHidden ? 'Kit.showPassword' : 'Kit.hidePassword')}
      onRightButton={() => setHidden(!isHidden)}
    />
  );
}

/** For a code from a mail or a text message. */
export function CodeField<Values extends object>(props: FormFieldProps<Values>) {
  return (
    <FormField
      keyboardType="number-pad"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      {...props}
    />
  );
}

const styles = StyleSheet.create({ field: { marginBottom: 8 } });
