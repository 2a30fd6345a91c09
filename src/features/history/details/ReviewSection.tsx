import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { isPosted, type Rate } from '../order.rules';
import { ReviewNotes } from '../ReviewNotes';
import { useRating } from '../useRating';
import { Verdicts } from '../Verdicts';

/** Whether the visit was good. Once the review is posted, it only tells what was said. */
export function TreatmentHistoryReviewComponent({
  order,
  shownRate,
}: {
  order: Order;
  shownRate: Rate;
}) {
  const styles = useStyles(sheet);
  const { isSending, judge } = useRating(order);
  return (
    <View style={styles.section}>
      <Text style={styles.heading}>
        {isPosted(order)
          ? t('HistoryBooking.thank_for_review')
          : `${t('HistoryBooking.for_future_service_improvement')}\n${t('HistoryBooking.please_review')}`}
      </Text>
      <Verdicts chosen={shownRate} isSending={isSending} onPress={judge} />
    </View>
  );
}

export const TreatmentHistoryAnonymouslyNoteComponent = () => (
  <ReviewNotes
    use={`※${t('HistoryBooking.anonymouslyNote')}`}
    inquiry={[
      `※${t('HistoryBooking.for_inquiries_and_questions')}`,
      t('HistoryBooking.inquiry_form'),
      t('HistoryBooking.request_from'),
    ]}
  />
);

const sheet = createDynamicStyle({
  section: { gap: 14 },
  heading: { textAlign: 'center', fontSize: font.body, lineHeight: 24, fontWeight: 'bold' },
});
