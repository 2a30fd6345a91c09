import { Keyboard } from 'react-native';

import { dispatch } from '@/data/access';
import { updateProfile } from '@/data/api/account';
import { openTab } from '@/data/destinations';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { updateUserInfo } from '@/data/store/actions/auth';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { realPhone } from '@/data/util/customer';
import { askFirst } from '@/data/util/popups';
import { errorText, responseSuccess } from '@/data/util/response';
import { FormPage } from '@/features/auth/shared/FormPage';
import { fieldErrors, refusalOf } from '@/features/auth/shared/serverErrors';
import { useServerForm } from '@/features/auth/shared/useServerForm';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { disabled } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { backToDetails } from './backToDetails';
import { CompactInputForm } from './CompactInputForm';
import { DetailRow } from './DetailRow';
import { checkPhone } from './phone.rules';

/** A new phone number; a mobile one counts once a code has reached it. */
export function VerifyCodePhoneScreen() {
  const styles = useStyles(sheet);
  const known = useAppSelector(({ auth }) => realPhone(auth.userInfo?.phone_no));
  const lock = useSendingLock();

  const send = (phone_no: string) =>
    lock.send(async () => {
      try {
        const answer = await updateProfile({ phone_no });
        if (!responseSuccess(answer)) return;
        if (answer.data?.Success?.is_verify_sms === false) {
          dispatch(updateUserInfo({ phone_no }));
          lock.goOn(backToDetails);
        } else {
          lock.goOn(() => openTab('TopScreen', ['ActiveCodePhoneScreen'], { newPhone: phone_no }));
        }
      } catch (failure) {
        const own = fieldErrors(failure, { phone_no: 'phone_no' }, 'whole');
        const other = errorText(refusalOf(failure)?.ErrorDetail);
        form.showFailure(failure, own.phone_no ? own : { ...(other && { phone_no: other }) });
      }
    });

  const form = useServerForm({
    initialValues: { phone_no: known },
    keep: (text) => text,
    send: async ({ phone_no }): Promise<void> => {
      const verdict = checkPhone(phone_no);
      if (verdict === 'send') return send(phone_no);
      if (verdict !== 'ask') return form.showErrors({ phone_no: verdict.message });
      Keyboard.dismiss();
      askFirst(
        {
          title: phone_no,
          message: t('AccountDetails.descriptionChangePhone'),
          no: t('AccountDetails.titleLeftBack'),
          yes: t('AccountDetails.sendCode'),
        },
        () => send(phone_no),
      );
    },
  });
  const { phone_no } = form.values;
  const isReady = !!phone_no && phone_no !== known;

  return (
    <FormPage
      form={form}
      isBusy={lock.isSending}
      bar={
        <NavBar
          title={t('AccountDetails.titlePhone')}
          rightItems={[
            {
              key: 'done',
              title: t('Kit.done'),
              enableTouch: isReady,
              titleStyle: !isReady && styles.off,
              onPress: form.submit,
            },
          ]}
        />
      }
    >
      <DetailRow label={t('AccountDetails.titlePhone')}>
        <CompactInputForm
          formProps={form.formProps}
          formKey="phone_no"
          accessibilityLabel={t('AccountDetails.titlePhone')}
          placeholder={t('AccountDetails.enterPhone')}
          keyboardType="number-pad"
          autoComplete="tel"
          textContentType="telephoneNumber"
          style={styles.number}
        />
      </DetailRow>
    </FormPage>
  );
}

const sheet = createDynamicStyle({
  off: { color: disabled.text },
  number: { textAlign: 'right' },
});
