import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton } from '@/ui/UiKit';

import { CardNumber } from '../shared/CardNumber';
import { CodeField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { Paragraph } from '../shared/Paragraph';
import { useAuthenCode, type AuthenCodeParams } from './useAuthenCode';

/** Takes a code that was sent by mail: for a new password or a new address. */
export function AuthenCode({ route: { params = {} } }: ScreenProps<AuthenCodeParams>) {
  const { form, text } = useAuthenCode(params);
  const cardNo = params.data?.members_card_no;

  return (
    <FormPage form={form} title={t('AuthenCode.authen_code')}>
      {cardNo != null && <CardNumber>{cardNo}</CardNumber>}
      <Paragraph>{text}</Paragraph>
      <CodeField
        form={form}
        name="code"
        label={t('AuthenCode.authen_code')}
        placeholder={t('AuthenCode.place_holder')}
        onEnter={form.submit}
      />
      <MainButton label={t('AuthenCode.send')} onPress={form.submit} />
    </FormPage>
  );
}
