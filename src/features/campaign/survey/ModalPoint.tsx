import { useIsFocused } from '@react-navigation/native';
import { ImageBackground } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import { dispatch } from '@/data/access';
import { updateSurvey } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { heightPercentageToDP, textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { font, radius } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { RoundClose } from '@/ui/popup/RoundClose';
import { Text } from '@/ui/UiKit';

/** Thanks for a survey when the home is shown again, until it is closed. */
export function ModalPoint() {
  const survey = useAppSelector(({ stack }) => stack.dataSurvey) || {};
  const isInFront = useIsFocused();
  if (!isInFront || !survey.formSurvey) return null;
  const close = () => dispatch(updateSurvey({ ...survey, formSurvey: false }));

  return (
    <Modal animationType="fade" onRequestClose={close}>
      <View style={styles.window}>
        <View>
          <ImageBackground
            source={Images.SURVEY_IMAGE_GET_POINT}
            contentPosition="bottom"
            imageStyle={styles.picture}
            style={styles.card}
          >
            <Text accessibilityRole="header" style={styles.title}>
              {t('Survey.thanks')}
            </Text>
            <Text style={styles.text}>{t('Survey.seeYou')}</Text>
            <Text style={styles.note}>{t('Survey.tomorrow')}</Text>
            <Text style={styles.won}>{t('Survey.won')}</Text>
            <Text style={styles.points}>
              {survey.pointSur}
              <Text style={styles.unit}>pt</Text>
            </Text>
          </ImageBackground>
          <RoundClose place="corner" onPress={close} />
        </View>
      </View>
    </Modal>
  );
}

const ink = { textAlign: 'center', color: Colors.textBlack } as const;

const styles = StyleSheet.create({
  window: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  card: {
    width: widthPercentageToDP(85),
    height: heightPercentageToDP(80),
    alignItems: 'center',
    paddingTop: '18%',
    paddingHorizontal: 20,
  },
  picture: { borderRadius: radius.card },
  title: { ...ink, fontSize: font.title, fontWeight: 'bold' },
  text: { ...ink, marginTop: 16, fontSize: font.body, lineHeight: 25 },
  note: { ...ink, marginTop: 12, fontSize: font.small },
  won: { ...ink, marginTop: '10%', fontSize: font.heading, fontWeight: 'bold' },
  points: { ...ink, fontSize: textSize(56), fontWeight: 'bold', color: Colors.persimmon },
  unit: { fontSize: font.title, fontWeight: 'bold', color: Colors.persimmon },
});
