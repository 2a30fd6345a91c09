import { StyleSheet } from 'react-native';

import { retrieve_email } from '@/data/api/account';
import { payloadOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton, NoticeBox } from '@/ui/UiKit';

import { FormPage } from '../shared/FormPage';
import { registrationContext, type LoginContext } from '../shared/loginContext';
import { NumberField } from '../shared/NumberField';
import { isOnlyDigits, plainDigits } from '../shared/numbers';
import { Paragraph } from '../shared/Paragraph';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ConfirmScreen: LoginContext;
  }
}

/** Finds the customer behind a member card that a shop has issued. */
export function ConfirmScreen({ route }: ScreenProps<LoginContext>) {
  const form = useServerForm({
    initialValues: { members_card_no: '', phone_no: '' },
    keep: (text) => text,
    send: async (typed) => {
      const cardNo = plainDigits(typed.members_card_no);
      const members_card_no = isOnlyDigits(cardNo) ? cardNo : '';
      const phone_no = plainDigits(typed.phone_no);
      try {
        const found = await payloadOf(retrieve_email(members_card_no, phone_no), 'PosCustomer');
        if (!found) return;
        form.goOn(() =>
          NavigationHelper.navigate('LoginInfoRegister', {
            customer_id: found.customer_id,
            phone_no,
            members_card_no,
            ...registrationContext(route.params),
          }),
        );
      } catch (failure) {
        const unknown = fieldErrors(failure, { members_card_no: 'Customer.id' }, 'whole');
        const wrong = fieldErrors(failure, {
          members_card_no: 'Customer.members_card_no',
          phone_no: 'Customer.phone_no',
        });
        form.showFailure(failure, unknown.members_card_no ? unknown : wrong);
      }
    },
  });

  return (
    <FormPage form={form} title={t('ChooseLogin.titleConfirmScreen')}>
      <Paragraph>{t('popUpScreen.memberInformation')}</Paragraph>
      <NumberField
        form={form}
        name="members_card_no"
        label={t('popUpScreen.membersCardNo').trim()}
        hint={t('popUpScreen.halfwidth')}
      />
      <NumberField
        form={form}
        name="phone_no"
        label={t('popUpScreen.phoneNumber')}
        hint={t('popUpScreen.hyphens')}
        autoComplete="tel"
        textContentType="telephoneNumber"
      />
      <MainButton label={t('popUpScreen.Authenticate')} onPress={form.submit} />
      <NoticeBox title={t('ChooseLogin.noticeTitleConfirmScreen')} style={styles.notice}>
        {t('ChooseLogin.noticeConfirmScreen')}
      </NoticeBox>
    </FormPage>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: 28 } });
