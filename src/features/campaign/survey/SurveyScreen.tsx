import { useState } from 'react';
import { Image, ScrollView, View } from 'react-native';

import { getRewardPoints } from '@/data/api/coupons';
import { openHome } from '@/data/destinations';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getAccessToken } from '@/data/util/customer';
import { dateText } from '@/data/util/format';
import { fieldsOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, quietText, radius, surface } from '@/ui/look';
import { MainButton, SecondaryButton, LoadState, Text } from '@/ui/UiKit';
import { useBackKey } from '@/ui/useBackKey';

import { readSurvey } from './readSurvey';
import { SurveyIdDialog } from './SurveyIdDialog';

const DATE = 'YYYY年MM月DD日';

async function read() {
  const survey = await readSurvey();
  if (survey === undefined) return undefined;
  const reward = await fieldsOf(getRewardPoints(1));
  return { survey, point: reward?.RewardPoint?.point };
}

const answer = () => NavigationHelper.navigate('QuestionSurvey');

/** The chain's current survey: what it brings, how long it runs, and the way to its questions. */
export function SurveyScreen() {
  const styles = useStyles(sheet);
  const { data, status, reload } = useRead('survey', read);
  const isSignedIn = useAppSelector(({ auth }) => !!getAccessToken(auth));
  const isAnswered = useAppSelector(
    ({ stack }) => !!stack.dataSurvey && !!stack.dataSurvey.answerId,
  );
  const [isAsked, setAsked] = useState(false);
  useBackKey(openHome);

  const survey = data?.survey;
  const isThanked = !!survey && isSignedIn && isAnswered;
  const canAnswer = !!survey && isSignedIn && !isAnswered;

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <View style={styles.sheet}>
        <Image source={Images.STAPLE} style={styles.staple} />
        <LoadState status={status} onRetry={reload}>
          <Image source={Images.APP_LOGO} resizeMode="contain" style={styles.logo} />
          <View style={styles.row}>
            <Image source={Images.SURVEY_ICON1} style={styles.icon} />
            <Text accessibilityRole="header" style={styles.heading}>
              {t(isThanked ? 'Survey.welcome2' : 'Survey.welcome1')}
            </Text>
            <Image source={Images.SURVEY_ICON_HAND} style={styles.icon} />
          </View>
          <View style={styles.row}>
            <Image source={Images.SURVEY_ICON_REVIEW_TITLE} style={styles.rays} />
            <Text style={styles.reward}>
              {isThanked
                ? `${data?.point ?? ''}${t('Survey.titlepoint2')}`
                : t('Survey.titlepoint1')}
            </Text>
            <Image
              source={Images.SURVEY_ICON_REVIEW_TITLE}
              style={[styles.rays, styles.mirrored]}
            />
          </View>
          <Rule />
          <Text style={styles.period}>
            {survey
              ? `${t('Survey.duration')}\n${dateText(survey.start_date, DATE)}〜${dateText(survey.end_date, DATE)}`
              : t('Survey.titleNoSurvey')}
          </Text>
          <Rule />
          {isThanked && <Text style={styles.note}>{t('Survey.note')}</Text>}
        </LoadState>
        <View style={styles.buttons}>
          {canAnswer && (
            <MainButton
              label={t(survey.password ? 'Survey.enterId' : 'Survey.submitIdCustomer')}
              onPress={() => (survey.password ? setAsked(true) : answer())}
            />
          )}
          <SecondaryButton label={t('Survey.backHome')} onPress={openHome} />
        </View>
        <Image source={Images.SURVEY_ICON_ERASER} style={styles.eraser} />
      </View>
      {isAsked && (
        <SurveyIdDialog
          password={survey?.password ?? ''}
          onClose={() => setAsked(false)}
          onRight={answer}
        />
      )}
    </ScrollView>
  );
}

/** Only a whole frame can be dashed on every phone; one side of it shows. */
function Rule() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.rule}>
      <View style={styles.dashes} />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: Colors.bgSurvey },
  content: { flexGrow: 1, justifyContent: 'center', padding: 16, paddingTop: 32 },
  sheet: {
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 20,
    paddingTop: 40,
    paddingBottom: 24,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  staple: { position: 'absolute', top: -8, width: 72, height: 22 },
  logo: { width: 140, height: 40 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { width: 32, height: 32 },
  heading: { flexShrink: 1, fontSize: font.title, fontWeight: 'bold' },
  rays: { width: 20, height: 40 },
  mirrored: { transform: [{ scaleX: -1 }] },
  reward: { flexShrink: 1, fontSize: font.display, fontWeight: 'bold', color: Colors.persimmon },
  rule: { alignSelf: 'stretch', height: 1, overflow: 'hidden' },
  dashes: { height: 4, borderWidth: 1, borderStyle: 'dashed', borderColor: quietText },
  period: { textAlign: 'center', fontSize: font.body, lineHeight: 25 },
  note: { fontSize: font.note, lineHeight: 19, color: quietText },
  buttons: { alignSelf: 'stretch', gap: 12, marginTop: 8 },
  eraser: { alignSelf: 'flex-start', width: 64, height: 54 },
});
