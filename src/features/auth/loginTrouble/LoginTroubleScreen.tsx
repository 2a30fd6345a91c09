import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { inquiriUrl, openOutside } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

import { FormPage } from '../shared/FormPage';
import { Paragraph } from '../shared/Paragraph';
import { ExpandItem } from './ExpandItem';

const events = AnalyticsName.LoginTroubleScreen;

const sections = [
  {
    key: 'forgotPass',
    title: 'LoginTrouble.title_expand_forgot_pass',
    content: 'LoginTrouble.content_forgot_password',
    button: 'LoginTrouble.button_forgot_password',
    description: 'LoginTrouble.description_forgot_password',
    route: 'ForgotPasswordScreen',
    event: events.password_reset,
  },
  {
    key: 'forgotEmail',
    title: 'LoginTrouble.title_expand_forgot_email',
    content: 'LoginTrouble.content_forgot_email',
    button: 'LoginTrouble.button_forgot_email',
    description: 'LoginTrouble.description_forgot_email',
    route: 'ForgotEmailScreen',
    event: events.email_check,
  },
  {
    key: 'changeEmail',
    title: 'LoginTrouble.title_expand_change_email',
    content: 'LoginTrouble.content_change_email',
    button: 'LoginTrouble.button_change_email',
    description: 'LoginTrouble.description_change_email',
    route: 'ChangeEmailScreen',
    event: events.email_change,
  },
] as const;

interface InquiryLinkProps {
  label: string;
  eventName: string;
  style?: StyleProp<ViewStyle>;
}

/** To the form on the web site, where people help. */
function InquiryLink({ label, eventName, style }: InquiryLinkProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="link"
      onPress={() => openOutside(inquiriUrl())}
      eventName={eventName}
      style={[styles.inquiry, style]}
    >
      <Text style={styles.link}>{label}</Text>
    </Touchable>
  );
}

/** Ways back in for customers who can't log in. */
export function LoginTroubleScreen() {
  const styles = useStyles(sheet);
  const [open, setOpen] = useState({ forgotPass: true, forgotEmail: false, changeEmail: false });

  return (
    <FormPage title={t('Login.login_tab')}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('LoginTrouble.title')}
      </Text>
      {sections.map(({ key, title, content, button, description, route, event }) => (
        <ExpandItem
          key={key}
          title={t(title)}
          isOpen={open[key]}
          onToggle={() => setOpen((before) => ({ ...before, [key]: !before[key] }))}
        >
          <Paragraph>{t(content)}</Paragraph>
          <MainButton
            label={t(button)}
            onPress={() => NavigationHelper.navigate(route)}
            eventName={event}
          />
          {key === 'changeEmail' && (
            <InquiryLink
              label={t('LoginTrouble.hyper_link_change_email')}
              eventName={events.email_change_sms}
              style={styles.centred}
            />
          )}
          <Paragraph isNote style={styles.description}>
            {t(description)}
          </Paragraph>
        </ExpandItem>
      ))}
      <InquiryLink label={t('LoginTrouble.hyper_link_inquiri')} eventName={events.login_inquiry} />
    </FormPage>
  );
}

const sheet = createDynamicStyle({
  heading: { marginBottom: 16, fontSize: textSize(17), fontWeight: 'bold' },
  centred: { alignItems: 'center' },
  description: { marginTop: 16 },
  inquiry: { minHeight: 44, justifyContent: 'center', marginTop: 8 },
  link: {
    fontSize: textSize(15),
    lineHeight: textSize(22),
    color: createDynamicValue(Colors.navyBlue, Colors.poloBlue),
    textDecorationLine: 'underline',
  },
});
