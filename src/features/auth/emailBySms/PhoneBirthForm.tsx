import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ChangeEmail, ChangeEmailSendSMS } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { askFirst } from '@/data/util/popups';
import { payloadOf, responseSuccess } from '@/data/util/response';
import { webContactUs } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ACTION_KEY } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { FieldMessage } from '@/ui/FieldMessage';
import { BirthMonthField, FieldLabel, MainButton, NO_MONTH, NO_YEAR } from '@/ui/UiKit';

import { FormField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { LinkLine } from '../shared/LinkLine';
import { plainDigits } from '../shared/numbers';
import { Paragraph } from '../shared/Paragraph';
import { refusalOf } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';

interface Values {
  phone_no: string;
  value_year: number | string;
  value_month: number | string;
}

interface Props {
  actionKey: keyof typeof ACTION_KEY;
  /** How a typed number is kept. */
  keep?: (text: string) => string;
}

const initialValues: Values = { phone_no: '', value_year: 1970, value_month: NO_MONTH };

const numberQuestion = (number: string) => ({
  title: number,
  message: t('ChangeEmail.content'),
  no: t('ChangeEmail.leftText'),
  yes: t('ChangeEmail.rightText'),
});

/** Finds a member by phone number and month of birth, and has a code sent to that phone. */
export function PhoneBirthForm({ actionKey, keep }: Props) {
  const { isSending, send, goOn } = useSendingLock();
  const [message, setMessage] = useState('');

  const sendCode = (phone_no: string, member: Id) =>
    send(async () => {
      try {
        const request = ChangeEmailSendSMS({ phone_no, dtb_customer_id: member });
        const customer = await payloadOf(request, 'Customer');
        if (!customer) return;
        const { id, dtb_customer_id } = customer;
        goOn(() =>
          NavigationHelper.navigate('CFCodeChangeEmail', { id, dtb_customer_id, actionKey }),
        );
      } catch (failure) {
        const detail = refusalOf(failure)?.ErrorDetail;
        if (detail && typeof detail === 'string') setMessage(detail);
        else tellFailure(failure);
      }
    });

  const form = useServerForm({
    initialValues,
    keep,
    send: async ({ phone_no: typed, value_year: year, value_month: month }) => {
      const phone_no = plainDigits(typed);
      if (!phone_no || year === NO_YEAR || month === NO_MONTH) {
        setMessage(t('ChangeEmail.setError'));
        return;
      }
      try {
        const answer = await ChangeEmail({ phone_no, birth_date: `${year}-${month}-01` });
        if (!responseSuccess(answer)) return;
        const member = answer.data?.Customer?.dtb_customer_id ?? '';
        goOn(() => askFirst(numberQuestion(phone_no), () => sendCode(phone_no, member)));
      } catch (failure) {
        const detail = refusalOf(failure)?.ErrorDetail;
        if (!detail) return tellFailure(failure);
        const blocked = typeof detail === 'object' ? detail.black_list_phone_no : '';
        const isText = typeof blocked === 'string' && blocked;
        setMessage(isText ? blocked : t('ChangeEmail.setErrorFail'));
      }
    },
  });
  const { value_year, value_month } = form.values;

  return (
    <FormPage form={form} title={t('ChangeEmail.title')} isBusy={form.isSending || isSending}>
      <Paragraph style={styles.line}>{t('ChangeEmail.confirm_phone')}</Paragraph>
      <Paragraph>{t('ChangeEmail.info_custome')}</Paragraph>
      <FormField
        form={form}
        name="phone_no"
        label={t('ChangeEmail.law_phone')}
        hint={t('ChangeEmail.phone_Black')}
        placeholder={t('ChangeEmail.phone_holder')}
        autoComplete="tel"
        textContentType="telephoneNumber"
      />
      <FieldLabel>{t('ChangeEmail.date_time')}</FieldLabel>
      <BirthMonthField
        year={value_year}
        month={value_month}
        onChange={({ year, month }) => {
          form.set('value_year', year);
          form.set('value_month', month);
        }}
      />
      <View style={styles.message}>
        <FieldMessage>{message}</FieldMessage>
      </View>
      <MainButton label={t('ChangeEmail.send')} onPress={form.submit} />
      <LinkLine
        style={styles.note}
        parts={[
          t('ChangeEmail.description_before'),
          {
            label: t('ChangeEmail.link'),
            onPress: () => NavigationHelper.navigate('WebViewScreen', { uri: webContactUs() }),
          },
          t('ChangeEmail.description_after'),
        ]}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  line: { marginBottom: 4 },
  message: { minHeight: 28, marginBottom: 8 },
  note: { marginTop: 24 },
});
