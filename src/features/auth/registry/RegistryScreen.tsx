import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { heightPercentageToDP, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { FieldMessage } from '@/ui/FieldMessage';
import {
  BirthMonthField,
  MainButton,
  SecondaryButton,
  FieldLabel,
  Retry,
  Text,
  type Focusable,
} from '@/ui/UiKit';

import { EmailField, FormField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { LinkLine } from '../shared/LinkLine';
import type { LoginContext } from '../shared/loginContext';
import { MailMagazineChoice } from '../shared/MailMagazineChoice';
import { NewPasswordFields } from '../shared/NewPasswordFields';
import { NumberField } from '../shared/NumberField';
import { ANSWER_SPACE } from './answerSpace';
import { GenderChoice } from './GenderChoice';
import { entryOf, openQuestions } from './questionnaire.rules';
import { SectionQuestion } from './SectionQuestion';
import { useRegistry } from './useRegistry';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    RegistryScreen: LoginContext;
  }
}

const openPolicies = () => NavigationHelper.navigate('ListPolicy');

export function RegistryScreen({ route }: ScreenProps<LoginContext>) {
  const { form, questions, readQuestions, isBusy, answer, submit } = useRegistry(
    route.params ?? {},
  );
  const { values, errors, set, place } = form;
  const [isAnswering, setAnswering] = useState(false);
  const firstName = useRef<Focusable>(null);
  const password = useRef<Focusable>(null);
  const open = openQuestions(questions, values.answers);

  return (
    <FormPage
      form={form}
      title={t('Registry.tittleNavbar')}
      isBusy={isBusy}
      extraSpace={isAnswering ? ANSWER_SPACE : 0}
    >
      <FormField
        form={form}
        name="last_name_furigana"
        placeholder={t('Registry.last_name_kanji')}
        // The phone knows the name in kanji, not its reading.
        autoComplete="off"
        returnKeyType="next"
        onEnter={() => firstName.current?.focus()}
      />
      <FormField
        form={form}
        name="first_name_furigana"
        placeholder={t('Registry.first_name_kanji')}
        autoComplete="off"
        ref={firstName}
      />

      <View ref={place('gender')} style={styles.part}>
        <GenderChoice value={values.gender} onChange={(gender) => set('gender', gender)} />
        <FieldMessage>{errors.gender}</FieldMessage>
      </View>

      <View ref={place('value_year')} style={styles.part}>
        <FieldLabel>{t('UserRegister.birthday')}</FieldLabel>
        <BirthMonthField
          year={values.value_year}
          month={values.value_month}
          onChange={({ year, month }) => {
            set('value_year', year);
            set('value_month', month);
          }}
        />
        <Text style={styles.note}>{t('Registry.birthDayNote')}</Text>
        <FieldMessage>{errors.value_year}</FieldMessage>
      </View>

      <NumberField
        form={form}
        name="phone_no"
        placeholder={t('Registry.phone_number')}
        autoComplete="tel"
        textContentType="telephoneNumber"
      />
      <View>
        <View style={styles.postal}>
          <NumberField
            form={form}
            name="zip_code1"
            placeholder={t('Registry.postal')}
            isShowError={false}
            isWrong={!!errors.zip_code1}
            style={styles.postalField}
          />
          <Text style={styles.hyphen}>-</Text>
          <NumberField
            form={form}
            name="zip_code2"
            placeholder={t('Registry.postal1')}
            isWrong={!!errors.zip_code1}
            style={styles.postalField}
          />
        </View>
        {!!errors.zip_code1 && (
          <View style={styles.postalMessage}>
            <FieldMessage>{errors.zip_code1}</FieldMessage>
          </View>
        )}
      </View>

      <EmailField
        form={form}
        name="email"
        placeholder={t('Registry.email')}
        returnKeyType="next"
        onEnter={() => password.current?.focus()}
      />
      <NewPasswordFields
        form={form}
        ref={password}
        password={{ label: t('Registry.passWord'), hint: t('Login.password_description') }}
        confirmation={{ label: t('Registry.confirm_passWord') }}
      />

      {(questions.length > 0 || readQuestions) && (
        <View>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('Questionnaire.title')}
          </Text>
          {readQuestions && <Retry onPress={readQuestions} style={styles.part} />}
          {questions.map((question) => (
            <SectionQuestion
              key={String(question.id)}
              ref={question === open[0] ? place('answers') : undefined}
              question={question}
              entry={entryOf(values.answers, question)}
              message={open.includes(question) ? errors.answers : undefined}
              onAnswer={(report) => answer(question, report)}
              onInputFocus={() => setAnswering(true)}
              onInputBlur={() => setAnswering(false)}
            />
          ))}
        </View>
      )}

      <MailMagazineChoice value={values.mailflg} onChange={(choice) => set('mailflg', choice)} />

      <MainButton label={t('Registry.enter')} onPress={submit} style={styles.submit} />
      <SecondaryButton label={t('Registry.return')} onPress={() => NavigationHelper.goBack()} />
      <LinkLine
        style={styles.notice}
        parts={[
          t('Registry.reservation'),
          { label: t('Registry.privacyPolicy'), onPress: openPolicies },
          t('Registry.when'),
          { label: t('Registry.service'), onPress: openPolicies },
          t('Registry.considered'),
        ]}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  part: { marginBottom: 20 },
  note: { marginTop: 6, fontSize: textSize(12) },
  postal: { flexDirection: 'row', alignItems: 'flex-start' },
  postalField: { flex: 1 },
  // In the line that the two fields keep free for messages of their own.
  postalMessage: { marginTop: -textSize(18) - 10, marginBottom: 8 },
  hyphen: { width: 28, lineHeight: Math.max(44, heightPercentageToDP(6.3)), textAlign: 'center' },
  heading: { marginTop: 8, marginBottom: 16, fontSize: textSize(17), fontWeight: 'bold' },
  submit: { marginTop: 24, marginBottom: 12 },
  notice: { marginTop: 20, textAlign: 'center' },
});
