import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { KeyboardBar } from '@/ui/KeyboardBar';
import { fieldText, font } from '@/ui/look';
import { InputForm, Text } from '@/ui/UiKit';

import type { TreatmentPayment } from './useTreatmentPayment';

const names = {
  charge: t('ReservationsPayment.placeholderInputUsed'),
  bonus: t('ReservationsPayment.placeholderInputPointBonusLimit'),
};

interface Props {
  payment: TreatmentPayment;
  formKey: keyof typeof names;
}

/** How many points of a kind to spend. */
export function PointField({ payment: { form, points, onLeaveField }, formKey }: Props) {
  const styles = useStyles(sheet);
  return (
    <>
      <InputForm
        formProps={form}
        formKey={formKey}
        onlyNumber
        value={String(formatNumberToMoney(form.values[formKey], ',', ''))}
        accessibilityLabel={names[formKey]}
        placeholder={names[formKey]}
        keepsPlaceholder
        editable={points.data !== undefined}
        keyboardType="number-pad"
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        contextMenuHidden
        maxLength={9}
        inputAccessoryViewID={formKey}
        onBlur={onLeaveField}
        componentRight={
          <Text style={styles.unit}>{t('ReservationsPayment.txtUnit', { value: '' })}</Text>
        }
      />
      <KeyboardBar id={formKey} />
    </>
  );
}

const sheet = createDynamicStyle({
  unit: { marginRight: 12, fontSize: font.body, color: fieldText },
});
