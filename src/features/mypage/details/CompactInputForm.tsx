import { InputForm, type InputFormProps } from '@/ui/UiKit';

/** The form field of the account's rows. */
export const CompactInputForm = <Values extends object>(props: InputFormProps<Values>) => (
  <InputForm autoCapitalize="none" {...props} isCompact />
);
