import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { withOverlay } from '@/data/util/overlay';
import { webContactUs } from '@/data/util/webPages';
import { changeFavourites } from '@/features/therapist/favourite';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { LikeType } from '@/resources/constants/shops';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { field, font, linkText, radius } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import { favouritesToAdd, isPosted, type Rate, type Verdict } from '../order.rules';
import { useRating } from '../useRating';

const verdicts = [
  {
    value: LikeType.LIKE,
    label: t('HistoryBooking.good'),
    image: Images.HISTORYBOOKING_LIKE_NEW,
    chosenImage: Images.HISTORYBOOKING_LIKE_OUTLINE_NEW,
  },
  {
    value: LikeType.DISLIKE,
    label: t('HistoryBooking.bad'),
    image: Images.HISTORYBOOKING_DISLIKE_NEW,
    chosenImage: Images.HISTORYBOOKING_DISLIKE_OUTLINE_NEW,
  },
];

/** Whether the visit was good. Once the review is posted, it only tells what was said. */
export function TreatmentHistoryReviewComponent({
  order,
  shownRate,
}: {
  order: Order;
  shownRate: Rate;
}) {
  const styles = useStyles(sheet);
  const { isSending, rate } = useRating(order);

  const judge = async (verdict: Verdict) => {
    const taken = await rate(verdict);
    // Whoever has done well is shown among the favourites from now on.
    if (taken?.rate === LikeType.LIKE) {
      await withOverlay(() => changeFavourites(favouritesToAdd(order)));
    }
  };

  return (
    <View style={styles.section}>
      <Text style={styles.heading}>
        {isPosted(order)
          ? t('HistoryBooking.thank_for_review')
          : `${t('HistoryBooking.for_future_service_improvement')}\n${t('HistoryBooking.please_review')}`}
      </Text>
      <View style={styles.verdicts}>
        {verdicts.map(({ value, label, image, chosenImage }) => {
          const isChosen = shownRate === value;
          return (
            <Touchable
              key={value}
              accessibilityLabel={label}
              accessibilityState={{ selected: isChosen }}
              loading={isSending}
              spinColor={isChosen ? Colors.white : Colors.persimmon}
              onPress={() => judge(value)}
              style={[styles.verdict, isChosen && styles.chosen]}
            >
              <Image
                source={isChosen ? chosenImage : image}
                resizeMode="contain"
                style={styles.thumb}
              />
              <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

export function TreatmentHistoryAnonymouslyNoteComponent() {
  const styles = useStyles(sheet);
  const askUs = () =>
    NavigationHelper.navigate('WebViewScreen', {
      uri: webContactUs(),
      title: t('ReviewOrder.titleWebview'),
    });
  return (
    <View style={styles.notes}>
      <Text style={styles.note}>※{t('HistoryBooking.anonymouslyNote')}</Text>
      <Text style={styles.note}>
        ※{t('HistoryBooking.for_inquiries_and_questions')}
        <Text accessibilityRole="link" onPress={askUs} style={[styles.note, styles.link]}>
          {t('HistoryBooking.inquiry_form')}
        </Text>
        {t('HistoryBooking.request_from')}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { gap: 14 },
  heading: { textAlign: 'center', fontSize: font.body, lineHeight: 24, fontWeight: 'bold' },
  verdicts: { flexDirection: 'row', gap: 12 },
  verdict: {
    ...field,
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: radius.pill,
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  thumb: { width: 24, height: 24 },
  label: { fontSize: font.body, fontWeight: 'bold' },
  chosenLabel: { color: Colors.white },
  notes: { gap: 6 },
  note: { fontSize: font.note, lineHeight: 19, fontWeight: 'bold' },
  link: { textDecorationLine: 'underline', color: linkText },
});
