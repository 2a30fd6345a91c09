import { Image, StyleSheet, View } from 'react-native';

import { isTrue } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { TherapistCardData } from '@/types/therapist';
import { Stars } from '@/ui/Stars';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import { Portrait } from '../Portrait';
import { Face, type FaceProps } from './Face';
import { awardsOf, cardFee, hoursBadge, scoreOf } from './flip.rules';

interface Props extends FaceProps {
  openReviews: () => void;
}

/** Who it is. */
export function CreditCardFront({ data, openReviews, ...face }: Props) {
  const score = scoreOf(data);
  return (
    <Face {...face} from={0}>
      <View style={styles.band}>
        <View style={styles.merits}>
          <Image source={Images.APP_LOGO} resizeMode="contain" style={styles.logo} />
          <Rewards data={data} />
        </View>
        <View style={styles.photo}>
          <View style={isTrue(data.booked) && styles.ring}>
            <Portrait
              image={data.therapist_image}
              gender={data.gender}
              size={scale(isTrue(data.booked) ? 66 : 76)}
            />
          </View>
          {isTrue(data.booked) && <Text style={styles.booked}>{t('Therapist.nominated')}</Text>}
        </View>
      </View>
      <Text adjustsFontSizeToFit numberOfLines={1} style={styles.name}>
        {data.therapist_name || ' '}
      </Text>
      {score &&
        (score.hasReviews ? (
          <Touchable
            accessibilityLabel={t('CardFlip.openReviews', { score: score.text.trim() })}
            onPress={openReviews}
            style={styles.score}
          >
            <Score data={data} text={score.text} />
            <Icon name="angle-right" size={16} color={Colors.gray44} />
          </Touchable>
        ) : (
          <View style={styles.score}>
            <Score data={data} text={score.text} />
          </View>
        ))}
      <Text numberOfLines={1} style={styles.shop}>
        {data.shop_name || ' '}
      </Text>
      <View style={styles.foot}>
        <Text style={styles.fee}>{t('CardFlip.fee', { fee: cardFee(data) })}</Text>
        {!!data.card_comment && <Text style={styles.hint}>{t('CardFlip.toBack')}</Text>}
      </View>
    </Face>
  );
}

const Score = ({ data, text }: { data: TherapistCardData; text: string }) => (
  <>
    <Stars value={data.therapist_ranking} size={scale(15)} />
    <Text style={styles.scoreText}>{text}</Text>
  </>
);

function Rewards({ data: { therapist_reward: rewards } }: { data: TherapistCardData }) {
  const hours = hoursBadge(rewards);
  const awards = awardsOf(rewards);
  return (
    <>
      {!!hours && <Text style={styles.hours}>{hours}</Text>}
      {awards.length > 0 && (
        <>
          <View style={styles.best}>
            <Image
              source={Images.IC_RANKING}
              resizeMode="contain"
              tintColor="#B8860B"
              style={styles.bestIcon}
            />
            <Text style={styles.bestText}>{t('CardFlip.best')}</Text>
          </View>
          <View style={styles.emblems}>
            {awards.map(({ image }, place) => (
              <ImageView
                key={place}
                source={{ uri: `${Environment.API_IMAGE_HOST}/${image ?? ''}` }}
                resizeMode="contain"
                style={styles.emblem}
              />
            ))}
          </View>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row', gap: 8 },
  merits: { flex: 1, alignItems: 'flex-start', gap: scale(4) },
  logo: { width: scale(92), height: scale(28) },
  hours: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    borderRadius: 10,
    fontSize: scale(11),
    lineHeight: scale(18),
    fontWeight: 'bold',
    color: Colors.textBlack,
    backgroundColor: '#E8C04A',
  },
  best: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  bestIcon: { width: scale(14), height: scale(14) },
  bestText: { fontSize: scale(11), fontWeight: 'bold', color: Colors.textBlack },
  emblems: { flexDirection: 'row', gap: 4 },
  emblem: { width: scale(20), height: scale(28) },
  photo: { alignItems: 'center' },
  ring: { padding: 3, borderWidth: 2, borderRadius: 100, borderColor: Colors.persimmon },
  booked: {
    overflow: 'hidden',
    marginTop: -scale(10),
    paddingHorizontal: 6,
    borderRadius: 8,
    fontSize: scale(11),
    lineHeight: scale(17),
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: Colors.persimmon,
  },
  name: {
    marginTop: 'auto',
    fontSize: scale(20),
    lineHeight: scale(27),
    fontWeight: 'bold',
    color: Colors.textBlack,
  },
  score: { minHeight: scale(24), flexDirection: 'row', alignItems: 'center', gap: 4 },
  scoreText: { fontSize: scale(13), color: Colors.textBlack },
  shop: { fontSize: scale(13), lineHeight: scale(19), color: Colors.gray44 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: scale(8),
  },
  fee: {
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.gray44,
    fontSize: scale(12),
    lineHeight: scale(20),
    color: Colors.textBlack,
  },
  hint: { fontSize: textSize(11), color: Colors.gray44 },
});
