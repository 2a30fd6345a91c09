import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistReview } from '@/types/therapist';
import { font, hairline, quietText } from '@/ui/look';
import { Stars } from '@/ui/Stars';
import { Text } from '@/ui/UiKit';

import { reviewerText, treatedText } from './reviews.rules';

const questions = [
  ['answer_review_1', t('TherapistReviews.treatment')],
  ['answer_review_2', t('TherapistReviews.service')],
  ['answer_review_3', t('TherapistReviews.atmosphere')],
  ['answer_review_4', t('TherapistReviews.value')],
] as const;

export function ItemReview({ data }: { data: TherapistReview }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.review}>
      <View style={styles.head}>
        <Image source={Images.IC_AVATAR} resizeMode="contain" style={styles.avatar} />
        <Text numberOfLines={1} style={styles.name}>
          {data.customer_name}
        </Text>
        <Text style={styles.about}>{`${reviewerText(data)}\n${treatedText(data)}`}</Text>
      </View>
      <View style={styles.score}>
        <Stars value={data.avg_score} />
        <Text style={styles.average}>{` ${data.avg_score ?? 0}`}</Text>
      </View>
      <View style={styles.answers}>
        {questions.map(([field, label]) => (
          <Text key={field} numberOfLines={1} style={styles.answer}>
            {label}
            <Text style={styles.value}>{data[field] ?? '-'}</Text>
          </Text>
        ))}
      </View>
      {!!data.comment && Number(data.enable_comment) === 1 && (
        <Text style={styles.comment}>{data.comment}</Text>
      )}
    </View>
  );
}

const red = createDynamicValue('#D42B1C', '#FF7A6B');

const sheet = createDynamicStyle({
  review: { gap: 6, padding: 16, borderBottomWidth: 1, borderBottomColor: hairline },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  avatar: { width: 28, height: 28 },
  name: { flex: 1, fontSize: font.body, fontWeight: 'bold' },
  about: { textAlign: 'right', fontSize: font.note, lineHeight: textSize(17), color: quietText },
  score: { flexDirection: 'row', alignItems: 'center' },
  average: { fontSize: font.body, fontWeight: 'bold', color: red },
  answers: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 2 },
  answer: { fontSize: font.note, color: quietText },
  value: { fontSize: font.note, fontWeight: 'bold', color: red },
  comment: { fontSize: font.small, lineHeight: textSize(21) },
});
