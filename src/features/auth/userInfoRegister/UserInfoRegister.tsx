import { useState } from 'react';
import { View } from 'react-native';

import { PosCustomerAPI } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { HtmlText } from '@/ui/HtmlText';
import { MainButton, SecondaryButton, Text } from '@/ui/UiKit';

import { openCode } from '../activation/openCode';
import type { SurveyAnswerEntry } from '../registry/questionnaire.rules';
import type { NewMember } from '../registry/registry.rules';
import { FormPage } from '../shared/FormPage';
import { registrationContext, type LoginContext } from '../shared/loginContext';
import { registerOnce, type Registration } from '../shared/registerOnce';
import { enteredRows } from './entries.rules';
import { answerLines, surveyToSend } from './survey.rules';

interface Params extends LoginContext, Pick<NewMember, 'customer' | 'posCustomer'> {
  survey: SurveyAnswerEntry[];
  onRegistered?: (registration: Registration) => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    UserInfoRegister: Params;
  }
}

/** Shows what was entered, and creates the member. */
export function UserInfoRegister({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { customer, posCustomer, survey = [], onRegistered, ...rest } = route.params as Params;
  const { isSending, send, goOn } = useSendingLock();
  const [isDone, setDone] = useState(false);

  const register = () =>
    send(async () => {
      const registration = await registerOnce(customer, () =>
        PosCustomerAPI(customer, posCustomer, surveyToSend(survey)),
      );
      if (!registration) return;
      onRegistered?.(registration);
      goOn(() => openCode(registration, customer, registrationContext(rest)));
      setDone(true);
    }).catch(tellFailure);

  return (
    <FormPage title={t('UserRegister.title')} isBusy={isSending}>
      {enteredRows({ customer, posCustomer }).map(([label, value]) => (
        <View key={label} style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.value}>{value}</Text>
        </View>
      ))}
      {survey.map((entry) => (
        <View key={String(entry.question_id)} style={styles.row}>
          <HtmlText html={entry.title} textStyle={styles.label} />
          {answerLines(entry).map((line, index) => (
            <Text key={index} style={styles.value}>
              {line}
            </Text>
          ))}
        </View>
      ))}
      <MainButton
        label={t('UserRegister.textInfo')}
        icon="angle-right"
        onPress={register}
        disable={isDone}
        style={styles.submit}
      />
      <SecondaryButton
        label={t('UserRegister.textInput')}
        icon="angle-left"
        onPress={() => NavigationHelper.goBack()}
      />
    </FormPage>
  );
}

const sheet = createDynamicStyle({
  row: {
    paddingVertical: 12,
    borderBottomWidth: 0.5,
    borderBottomColor: createDynamicValue(Colors.lightGray, Colors.davyGreyColor),
  },
  label: {
    fontSize: textSize(13),
    lineHeight: textSize(20),
    color: createDynamicValue(Colors.grey, Colors.nobelGrey),
  },
  value: { lineHeight: textSize(24) },
  submit: { marginTop: 28, marginBottom: 12 },
});
