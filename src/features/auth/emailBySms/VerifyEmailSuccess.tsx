import { StyleSheet } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ACTION_KEY } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton, SecondaryButton } from '@/ui/UiKit';

import { FormPage } from '../shared/FormPage';
import { askedForLogin } from '../shared/loginContext';
import { Paragraph } from '../shared/Paragraph';
import { AddressBox } from './AddressBox';
import type { MemberParams } from './member';

/** Shows the address that was found, or the one that waits to be confirmed. */
export function VerifyEmailSuccess({ route: { params = {} } }: ScreenProps<MemberParams>) {
  const { id, dtb_customer_id, email, token, actionKey } = params;
  const isFound = actionKey === ACTION_KEY.FORGOT_EMAIL;
  const isChanged = actionKey === ACTION_KEY.CONFIRM_CHANGE_EMAIL;

  return (
    <FormPage title={t(isFound ? 'ForgotEmail.title' : 'ConfirmNewEmail.title')}>
      {isChanged && <Paragraph>{t('ConfirmNewEmail.content_confirm_success')}</Paragraph>}
      <AddressBox
        label={t(
          isChanged ? 'ConfirmNewEmail.place_holder_success' : 'ForgotEmail.lable_email_forgot',
        ).trim()}
      >
        {email}
      </AddressBox>
      <MainButton
        label={t('ConfirmNewEmail.btn_nav_login')}
        onPress={() => NavigationHelper.push('LoginScreen', { ...askedForLogin(), email })}
      />
      {isFound && (
        <>
          <Paragraph style={styles.others}>{t('ForgotEmail.lable_other_menu')}</Paragraph>
          <SecondaryButton
            label={t('ConfirmNewEmail.btn_nav_change_email')}
            onPress={() =>
              NavigationHelper.navigate('ConfirmNewEmail', { id, dtb_customer_id, email, token })
            }
          />
          <SecondaryButton
            label={t('ConfirmNewEmail.btn_nav_change_password')}
            onPress={() =>
              NavigationHelper.navigate('NewPassRegistration', {
                customer_id: dtb_customer_id,
                email,
                token,
              })
            }
            style={styles.second}
          />
        </>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  others: { marginTop: 36, textAlign: 'center' },
  second: { marginTop: 12 },
});
