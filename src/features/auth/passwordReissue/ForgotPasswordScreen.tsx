import { StyleSheet, View } from 'react-native';

import { forgotPassword } from '@/data/api/account';
import { stripTags } from '@/data/util/codecs';
import { responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import { MainButton } from '@/ui/UiKit';

import { EmailField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { Paragraph } from '../shared/Paragraph';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';

/** Has a code for a new password sent to the customer's address. */
export function ForgotPasswordScreen() {
  const form = useServerForm({
    initialValues: { email: '' },
    send: async (typed) => {
      const email = stripTags(typed.email);
      try {
        const answer = await forgotPassword({ email });
        if (!responseSuccess(answer)) return;
        form.goOn(() => NavigationHelper.navigate('AuthenCode', { email }));
      } catch (failure) {
        form.showFailure(failure, fieldErrors(failure, { email: 'Customer.email' }));
      }
    },
  });

  return (
    <FormPage form={form} title={t('ForgotPass.password_reissue')}>
      <Paragraph>{t('ForgotPass.please_enter_email')}</Paragraph>
      <Paragraph>{t('ForgotPass.please_email_24h')}</Paragraph>
      <EmailField
        form={form}
        name="email"
        label={t('ForgotPass.email_adress')}
        hint={t('ForgotPass.email_adress1')}
        placeholder={t('ForgotPass.holder_email_address')}
        onEnter={form.submit}
      />
      <MainButton label={t('ForgotPass.send')} onPress={form.submit} />
      <View style={styles.notes}>
        <Paragraph isNote>{t('ForgotPass.receive_email')}</Paragraph>
        <Paragraph isNote>{t('ForgotPass.not_receive_email_if_not_correct')}</Paragraph>
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ notes: { marginTop: 24 } });
