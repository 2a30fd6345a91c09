import { useState } from 'react';

import { Images } from '@/resources/images';
import { t } from '@/resources/translator';

import { BirthMonthField, NO_MONTH, NO_YEAR } from '../BirthMonthField';
import { CodeEntry } from '../CodeEntry';
import { FieldLabel } from '../FieldLabel';
import { InputForm } from '../InputForm';
import { SearchField } from '../SearchField';
import { useFormState } from '../useFormState';
import { Sample } from './Sample';

export function InputSection() {
  const [masked, setMasked] = useState(true);
  const [word, setWord] = useState('');
  const [code, setCode] = useState('12');
  const [birth, setBirth] = useState<{ year: number | string; month: number | string }>({
    year: NO_YEAR,
    month: NO_MONTH,
  });
  const form = useFormState({
    initialValues: { name: '山田 花子', email: '', password: 'himitsu', amount: '12,000' },
    onSubmit: () => undefined,
  });
  const wrong = {
    ...form,
    errors: { email: 'メールアドレスを入力してください。' },
    touched: { email: true },
  };

  return (
    <>
      <Sample name="InputForm">
        <InputForm formProps={form} formKey="name" title="お名前" desText="全角で入力" />
        <InputForm
          formProps={wrong}
          formKey="email"
          title="メールアドレス"
          placeholder="hanako@example.com"
          keyboardType="email-address"
        />
        <InputForm
          formProps={form}
          formKey="password"
          title="パスワード"
          secureTextEntry={masked}
          rightButtonIcon={masked ? Images.ICON_EYE_OFF : Images.ICON_EYE}
          rightButtonLabel={t(masked ? 'Kit.showPassword' : 'Kit.hidePassword')}
          onRightButton={() => setMasked(!masked)}
        />
        <InputForm
          formProps={form}
          formKey="amount"
          title="チャージ金額"
          onlyNumber
          formatMoney
          keyboardType="number-pad"
        />
      </Sample>
      <Sample name="BirthMonthField">
        <FieldLabel hint="任意">生年月</FieldLabel>
        <BirthMonthField {...birth} onChange={setBirth} />
      </Sample>
      <Sample name="SearchField">
        <SearchField value={word} onChangeText={setWord} />
      </Sample>
      <Sample name="CodeEntry">
        <CodeEntry value={code} onChange={setCode} onComplete={() => undefined} />
      </Sample>
    </>
  );
}
