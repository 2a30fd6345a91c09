import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { openReservations } from '@/data/destinations';
import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { dismissPopup, showError } from '@/data/util/popups';
import { Portrait } from '@/features/therapist/Portrait';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order, TherapistNomination } from '@/types/reservation';
import { font, hairline, quietText, radius } from '@/ui/look';
import { POPUP_WIDTH } from '@/ui/popup/host';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';
import { whenFree } from '@/ui/popup/turns';
import { Text } from '@/ui/UiKit';

import { FavouritePill } from '../FavouritePill';
import { rateOf, ratingOf, therapistLines, visitText } from '../order.rules';
import { useOrder } from '../orderChanges';
import { PagesWithArrows } from '../PagesWithArrows';
import { useRating } from '../useRating';
import { Verdicts } from '../Verdicts';
import { ErrorBox, type ShownError } from './ErrorBox';

/** Therapists of this contract can't be made favourites here. */
const WITHOUT_HEART = 5;
const hasHeart = ({ mst_therapist_id, contract_type, show_web }: TherapistNomination) =>
  !!mst_therapist_id && !sameId(contract_type, WITHOUT_HEART) && String(show_web) !== '0';

interface Props {
  item: Order;
  /** Label of the link to the whole review. */
  titleRedirect: string;
  /** Its close mark. */
  closePopupReview?: () => void;
}

/** Soon after a visit: how was it? One tap answers, and leads on to the review if the customer likes. */
export function PopupReviewComponent({
  item,
  titleRedirect,
  closePopupReview = dismissPopup,
}: Props) {
  const styles = useStyles(sheet);
  const [error, setError] = useState<ShownError>();
  const order = useOrder(item) ?? item;
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  const { isSending, judge } = useRating(order, (title, text) => {
    if (isOpen.current) setError({ title, text });
    else void whenFree(() => showError(title, text));
  });

  const review = () => {
    dismissPopup();
    NavigationHelper.navigate('ReviewPageScreen', {
      item: order,
      isLike: ratingOf(order),
      backReviewToHistory: openReservations,
    });
  };

  const lines = therapistLines(order);
  const visit = (
    <>
      <Text numberOfLines={1} style={styles.shop}>
        {order.shop_name}
      </Text>
      <Text style={styles.start}>{visitText(order.treatment_start_datetime, 'YYYY/M/D')}</Text>
    </>
  );

  return (
    <>
      <NoticeCard title={t('PopupReview.questionsUser')} onClose={closePopupReview}>
        {lines.length === 0 ? (
          <View style={styles.box}>{visit}</View>
        ) : (
          <PagesWithArrows
            items={lines}
            width={POPUP_WIDTH}
            renderPage={({ TherapistNomination: one }) => (
              <>
                {visit}
                <Portrait image={one?.therapist_image} gender={one?.gender} size={72} />
                <Text numberOfLines={1} style={styles.name}>
                  {one?.therapist_name}
                </Text>
                {!!one && hasHeart(one) && (
                  <FavouritePill
                    order={order}
                    therapist={one}
                    showError={(text) => setError({ title: t('Therapist.favouriteError'), text })}
                  />
                )}
              </>
            )}
          />
        )}
        <View style={styles.verdicts}>
          <Verdicts chosen={rateOf(order)} isSending={isSending} onPress={judge} />
        </View>
        <Text style={styles.note}>{t('PopupReview.feedback')}</Text>
        <CardButton label={titleRedirect} onPress={review} />
      </NoticeCard>
      {!!error && <ErrorBox {...error} onRead={() => setError(undefined)} />}
    </>
  );
}

const sheet = createDynamicStyle({
  box: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 4,
    marginHorizontal: 20,
    marginVertical: 8,
    padding: 14,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: hairline,
  },
  shop: { maxWidth: '100%', fontSize: font.heading, fontWeight: 'bold' },
  start: { fontSize: font.small, color: quietText },
  name: { maxWidth: '100%', fontSize: font.body, fontWeight: 'bold' },
  verdicts: { alignSelf: 'stretch', paddingHorizontal: 20, paddingVertical: 10 },
  note: {
    marginBottom: 16,
    paddingHorizontal: 20,
    textAlign: 'center',
    fontSize: font.note,
    lineHeight: 19,
    color: quietText,
  },
});
