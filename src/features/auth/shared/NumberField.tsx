import { FormField, type FormFieldProps } from './fields';
import { plainDigits } from './numbers';

/** For numbers that people write with hyphens; it puts them right when it is left. */
export function NumberField<Values extends object>(props: FormFieldProps<Values>) {
  const { form, name } = props;
  const tidy = () => {
    const typed = String(form.formProps.values[name]);
    const plain = plainDigits(typed);
    if (plain !== typed) form.formProps.setFieldValue(name, plain);
  };
  return <FormField keyboardType="number-pad" {...props} onBlur={tidy} />;
}
