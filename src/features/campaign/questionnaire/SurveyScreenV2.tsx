import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { HtmlText } from '@/ui/HtmlText';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import {
  accentText,
  fieldText,
  font,
  hairline,
  page,
  quietText,
  radius,
  sheetBar,
} from '@/ui/look';
import { MainButton, SecondaryButton, ImageView, LoadState, NavBar, Text } from '@/ui/UiKit';

import { QuestionAnswers } from '../answers/QuestionAnswers';
import { isOptional } from './questionnaire.rules';
import { useQuestionnaire } from './useQuestionnaire';

interface SurveyParams {
  survey_category_id: Id;
  /** The popup that has led here, which is done with once the answers are sent. */
  popup_id: Id;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    SurveyScreenV2: SurveyParams;
  }
}

/** A questionnaire of the chain, one question on each page. */
export function SurveyScreenV2({ route }: ScreenProps<SurveyParams>) {
  const styles = useStyles(sheet);
  const { survey_category_id = '', popup_id = '' } = route.params ?? {};
  const questionnaire = useQuestionnaire(survey_category_id, popup_id);
  const { status, reload, questions } = questionnaire;
  const isDone = status === 'ready' && questionnaire.page >= questions.length;

  return (
    <View style={styles.screen}>
      <NavBar title={t('Questionnaire.ownTitle')} />
      <LoadState status={status} onRetry={reload}>
        {isDone ? <Done {...questionnaire} /> : <Question {...questionnaire} />}
      </LoadState>
    </View>
  );
}

type Questionnaire = ReturnType<typeof useQuestionnaire>;

function Question({ survey, questions, page: index, ...questionnaire }: Questionnaire) {
  const styles = useStyles(sheet);
  const question = questions[index];
  const isFirst = index === 0;
  const isLast = index === questions.length - 1;
  const hasPicture = isFirst && !!survey?.image;
  const description = isFirst && survey?.description;

  return (
    <>
      <KeyboardScroll
        key={index}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <View style={styles.badge}>
          <Text style={styles.badgeTitle}>{t('Questionnaire.number')}</Text>
          <Text style={styles.badgeNumber}>{`${index + 1} / ${questions.length}`}</Text>
        </View>
        {hasPicture && <ImageView source={{ uri: survey.image }} style={styles.picture} />}
        {!!description && (
          <Text style={[styles.description, !hasPicture && styles.below]}>{description}</Text>
        )}
        <Text
          style={[
            styles.tag,
            isOptional(question) && styles.optional,
            !hasPicture && !description && styles.lower,
          ]}
        >
          {t(isOptional(question) ? 'Questionnaire.optional' : 'Questionnaire.required')}
        </Text>
        <HtmlText html={question.question} textStyle={styles.question} />
        <View>
          <QuestionAnswers
            question={question}
            recorded={questionnaire.recorded}
            chooseAnswerSection={questionnaire.answer}
          />
        </View>
      </KeyboardScroll>
      <View style={styles.footer}>
        {!isFirst && (
          <SecondaryButton
            label={t('Questionnaire.previous')}
            onPress={questionnaire.goBack}
            style={styles.button}
          />
        )}
        <MainButton
          label={t(isLast ? 'Questionnaire.send' : 'Questionnaire.next')}
          disable={questionnaire.isOpen}
          onPress={questionnaire.goOn}
          style={styles.button}
        />
      </View>
    </>
  );
}

function Done({ survey, logClose }: Questionnaire) {
  const styles = useStyles(sheet);
  return (
    <>
      <KeyboardScroll style={styles.scroll} contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.done}>
          {t('Questionnaire.done')}
        </Text>
        {!!survey?.image_complete && (
          <ImageView source={{ uri: survey.image_complete }} style={styles.picture} />
        )}
        <Text style={styles.thanks}>{t('Questionnaire.thanks')}</Text>
      </KeyboardScroll>
      <View style={styles.footer}>
        <MainButton
          label={t('Questionnaire.home')}
          onPress={() => {
            logClose();
            NavigationHelper.goBack();
          }}
          style={styles.button}
        />
      </View>
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  scroll: { flex: 1 },
  content: { gap: 16, paddingHorizontal: 16, paddingBottom: 32 },
  picture: { alignSelf: 'stretch', marginHorizontal: -16, aspectRatio: 2.5 },
  description: { fontSize: font.body, lineHeight: 24 },
  // The number, which else lies on the picture.
  below: { marginTop: 84 },
  tag: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: radius.pill,
    fontSize: font.note,
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: accentText.light,
  },
  // Beside the number.
  lower: { marginTop: 46 },
  optional: { color: quietText, backgroundColor: sheetBar },
  badge: {
    position: 'absolute',
    top: 12,
    right: 16,
    zIndex: 1,
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 32,
    borderColor: accentText,
    backgroundColor: page,
  },
  badgeTitle: { fontSize: font.note, color: accentText },
  badgeNumber: { fontSize: font.body, fontWeight: 'bold', color: accentText },
  question: { fontSize: font.heading, color: fieldText },
  footer: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 0.5,
    borderTopColor: hairline,
  },
  button: { flex: 1 },
  done: { marginTop: 24, textAlign: 'center', fontSize: font.title, fontWeight: 'bold' },
  thanks: { textAlign: 'center', fontSize: font.body, lineHeight: 24 },
});
