import { StyleSheet } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import { MainButton } from '@/ui/UiKit';

import { FormPage } from '../shared/FormPage';
import { Paragraph } from '../shared/Paragraph';

/** Says that a mail with the next step is on its way. */
export const ConfirmEmailRegistration = () => (
  <FormPage title={t('CfEmailRequest.titleConfirm')}>
    <Paragraph>{t('CfEmailRequest.sendMailtoMail')}</Paragraph>
    <Paragraph>{t('CfEmailRequest.checkEmail')}</Paragraph>
    <MainButton
      label={t('CfEmailRequest.LoginBackRegis')}
      onPress={() => NavigationHelper.navigate('LoginScreen')}
      style={styles.login}
    />
    <Paragraph isNote>{t('CfEmailRequest.receive_email')}</Paragraph>
    <Paragraph isNote>{t('CfEmailRequest.not_receive_email_if_not_correct')}</Paragraph>
  </FormPage>
);

const styles = StyleSheet.create({ login: { marginTop: 8, marginBottom: 24 } });
