import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { openOutside } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { accentText, font, hairline, linkText, page, TARGET } from '@/ui/look';
import {
  MainButton,
  SecondaryButton,
  Icon,
  EmptyState,
  LoadState,
  Text,
  Touchable,
} from '@/ui/UiKit';
import { useBackKey } from '@/ui/useBackKey';

import { SurveyAnswerInput } from './SurveyAnswerInput';
import { useSurveyQuestions } from './useSurveyQuestions';

/** The questions of the chain's current survey. Leaving them loses the answers. */
export function QuestionSurvey() {
  const styles = useStyles(sheet);
  const survey = useSurveyQuestions();
  const { question, index, isLast } = survey;

  return (
    <View style={styles.screen}>
      <NavbarConfirmScreen />
      <LoadState
        status={survey.status}
        onRetry={survey.reload}
        empty={<EmptyState title={t('Survey.titleNoSurvey')} />}
      >
        {!!question && (
          <KeyboardScroll
            key={index}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.content}
          >
            <NumberQuestion count={survey.questions.length} indexRequired={index} />
            <QuestionContent content={question.content} />
            <FieldMessage>{survey.error}</FieldMessage>
            <SurveyAnswerInput
              question={question}
              given={survey.given}
              parentCallback={survey.answer}
            />
            <MainButton
              label={t(isLast ? 'Survey.send' : 'Survey.next')}
              loading={survey.isSending}
              onPress={survey.nextQuestion}
            />
            {survey.canSkip && <SecondaryButton label={t('Survey.skip')} onPress={survey.skip} />}
          </KeyboardScroll>
        )}
      </LoadState>
    </View>
  );
}

function NavbarConfirmScreen() {
  const styles = useStyles(sheet);
  const leave = () => NavigationHelper.goBack();
  useBackKey(leave);
  return (
    <View style={styles.bar}>
      <Touchable onPress={leave} style={styles.stop}>
        <Icon name="angle-left" size={20} color={Colors.crimson} />
        <Text style={styles.stopLabel}>{t('Survey.stop')}</Text>
      </Touchable>
      <Image source={Images.APP_LOGO} resizeMode="contain" style={styles.logo} />
    </View>
  );
}

function NumberQuestion({ count, indexRequired }: { count: number; indexRequired: number }) {
  const styles = useStyles(sheet);
  return (
    <View accessible accessibilityLabel={`${indexRequired + 1}/${count}`} style={styles.numbers}>
      {Array.from({ length: count }, (_, place) => (
        <View key={place} style={styles.place}>
          <View style={[styles.number, place === indexRequired && styles.current]}>
            <Text style={[styles.digits, place === indexRequired && styles.currentDigits]}>
              {place + 1}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
}

const address = /(https?:\/\/[\w\-.~:/?#[\]@!$&'()*+,;=%]+)/;

/** Its web addresses open in the browser. */
function QuestionContent({ content = '' }: { content?: string }) {
  const styles = useStyles(sheet);
  return (
    <Text style={styles.question}>
      {content.split(address).map((part, place) =>
        address.test(part) ? (
          <Text
            key={place}
            accessibilityRole="link"
            onPress={() => openOutside(part)}
            style={[styles.question, styles.link]}
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Text>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  bar: {
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 0.5,
    borderBottomColor: hairline,
  },
  stop: {
    position: 'absolute',
    left: 12,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  stopLabel: { fontSize: font.body, fontWeight: 'bold', color: Colors.crimson },
  logo: { width: 120, height: 32 },
  content: { gap: 16, padding: 16, paddingBottom: 32 },
  numbers: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  place: { width: '12.5%', alignItems: 'center' },
  number: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 14,
    borderColor: accentText,
  },
  current: { backgroundColor: accentText },
  digits: { fontSize: font.small, color: accentText },
  currentDigits: { fontWeight: 'bold', color: page },
  question: { fontSize: font.heading, lineHeight: 27, fontWeight: 'bold' },
  link: { color: linkText, textDecorationLine: 'underline' },
});
