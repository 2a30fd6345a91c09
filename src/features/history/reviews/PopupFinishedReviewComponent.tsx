import { useState } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { onPressShopDetail } from '@/data/shops/openShop';
import { useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup } from '@/data/util/popups';
import { openOutside } from '@/data/util/webPages';
import { copyText } from '@/platform/clipboard';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { heightPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { Order } from '@/types/reservation';
import { accentText, font, ground, linkText, quietText, radius, TARGET } from '@/ui/look';
import { RoundClose } from '@/ui/popup/RoundClose';
import { MainButton, SecondaryButton, Text, Touchable } from '@/ui/UiKit';

import { EarnedPoints } from './EarnedPoints';
import { foldedComment, isGoodReview, type ReviewAnswers } from './review.rules';
import { ThanksCard } from './ThanksCard';

const { POST_REVIEW1, POST_REVIEW2, CANCEL_POST_REVIEW } = AnalyticsName.ReviewsGGMap;

interface Props {
  order: Order;
  points: Numeric | undefined;
  answers: ReviewAnswers;
  comment: string;
  onFinish: () => void;
}

/** Thanks for a posted review. Who was pleased is invited to post it on the map service as well. */
export function PopupFinishedReviewComponent({
  order,
  points = '',
  answers,
  comment,
  onFinish,
}: Props) {
  const styles = useStyles(sheet);
  const { place_id } = order;
  const isInvited = !!place_id && isGoodReview(answers);
  const postOutside = () =>
    openOutside(`${Environment.MAP_REVIEW_PAGE}?placeid=${encodeURIComponent(place_id ?? '')}`);

  return (
    <ThanksCard
      foot={
        isInvited ? (
          <View style={styles.bar}>
            <SecondaryButton
              label={t('PopupReview.closePopup')}
              eventName={CANCEL_POST_REVIEW}
              onPress={onFinish}
              style={styles.close}
              labelStyle={[styles.barLabel, styles.closeLabel]}
            />
            <MainButton
              label={t('FinishedReview.post')}
              eventName={POST_REVIEW2}
              onPress={postOutside}
              style={styles.post}
              labelStyle={styles.barLabel}
            />
          </View>
        ) : (
          <RoundClose onPress={onFinish} />
        )
      }
    >
      <EarnedPoints
        points={points}
        picture={Images.IMAGE_POINT}
        height={heightPercentageToDP(40)}
      />
      {isInvited && (
        <View style={styles.invitation}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('FinishedReview.invitation')}
          </Text>
          <Text style={styles.text}>{t('FinishedReview.reason')}</Text>
          {!!comment && <Written comment={comment} />}
          <Text style={styles.note}>{t('FinishedReview.account')}</Text>
          <MainButton
            label={t('FinishedReview.post')}
            eventName={POST_REVIEW1}
            onPress={postOutside}
          />
        </View>
      )}
      <Shop order={order} height={heightPercentageToDP(isInvited ? 30 : 27)} onFinish={onFinish} />
    </ThanksCard>
  );
}

/** What the customer has written, to be taken along. */
function Written({ comment }: { comment: string }) {
  const styles = useStyles(sheet);
  const [isWhole, setWhole] = useState(false);
  const folded = isWhole ? undefined : foldedComment(comment);
  return (
    <>
      <View style={styles.comment}>
        <Text style={styles.text}>{folded ?? comment}</Text>
        {folded !== undefined && (
          <Touchable onPress={() => setWhole(true)} style={styles.more}>
            <Text style={styles.moreText}>{t('FinishedReview.more')}</Text>
          </Touchable>
        )}
      </View>
      <SecondaryButton label={t('FinishedReview.copy')} onPress={() => copyText(comment)} />
    </>
  );
}

interface ShopProps extends Pick<Props, 'order' | 'onFinish'> {
  height: number;
}

function Shop({ order, height, onFinish }: ShopProps) {
  const styles = useStyles(sheet);
  const { no: shop_no, shop_name, shop_telephone_no: phone } = order;
  const bookAgain = () => {
    const { url_type, url_for_booking_online_sp } = order;
    const customer_id = getCustomerID(getState().auth);
    // No way back from the shop leads into the review.
    onFinish();
    void onPressShopDetail({
      shop_no,
      url_type,
      url_for_booking_online_sp,
      customer_id,
      shop_customer_id: true,
    });
  };
  const call = () => {
    dismissPopup();
    void openOutside(`tel:${phone}`);
  };
  return (
    <View style={[styles.shop, { minHeight: height }]}>
      <Text style={styles.text}>{t('reviewPageScreen.welcome')}</Text>
      <View style={styles.row}>
        <View style={styles.name}>
          <Text style={styles.note}>{t('reviewPageScreen.title_shop')}</Text>
          <Text style={styles.heading}>{shop_name}</Text>
        </View>
        <View>
          <MainButton label={t('HistoryBooking.rebook')} onPress={bookAgain} />
          {!!phone && (
            <Touchable accessibilityRole="link" onPress={call} style={styles.phone}>
              <Text style={styles.phoneText}>{phone}</Text>
            </Touchable>
          )}
        </View>
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  invitation: { gap: 12, padding: 16, borderBottomWidth: 8, borderColor: ground },
  heading: { fontSize: font.heading, lineHeight: 24, fontWeight: 'bold' },
  text: { fontSize: font.small, lineHeight: 21 },
  note: { fontSize: font.note, lineHeight: 18, color: quietText },
  comment: { padding: 12, borderRadius: radius.field, backgroundColor: ground },
  more: { minHeight: TARGET, justifyContent: 'center' },
  moreText: { fontSize: font.small, fontWeight: 'bold', color: accentText },
  shop: { justifyContent: 'center', gap: 12, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  name: { flex: 1 },
  phone: { minHeight: TARGET, alignItems: 'center', justifyContent: 'center' },
  phoneText: { fontSize: font.body, textDecorationLine: 'underline', color: linkText },
  bar: { flexDirection: 'row', gap: 8, padding: 10 },
  close: {
    flex: 1,
    paddingHorizontal: 4,
    borderColor: Colors.gray66,
    backgroundColor: Colors.gray66,
  },
  closeLabel: { color: Colors.textBlack },
  post: { flex: 2.5, paddingHorizontal: 4 },
  barLabel: { fontSize: font.small },
});
