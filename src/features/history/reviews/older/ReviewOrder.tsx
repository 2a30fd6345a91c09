import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ORDER_REVIEW_TYPE } from '@/resources/constants/shops';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import type { ScreenProps } from '@/types/routes';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { card, field, font, ground } from '@/ui/look';
import { MainButton, SecondaryButton, NavBar, Text, InputText as TextField } from '@/ui/UiKit';

import { rateOf, ratingOf } from '../../order.rules';
import { Dashes, Row } from '../../orders/Facts';
import { familyNames } from '../../orders/orders.rules';
import { ReviewNotes } from '../../ReviewNotes';
import { Verdicts } from '../../Verdicts';
import { postOlderReview } from '../postReview';
import { ModalBelieve } from './ModalBelieve';

/** The older review: good or bad, and a comment. Once given, only the comment can be changed. */
export function ReviewOrder({ route }: ScreenProps<{ item: { Order: Order } }>) {
  const order = route.params?.item?.Order;
  useEffect(() => {
    if (!order) NavigationHelper.goBack();
  }, [order]);
  return order ? <Form order={order} /> : null;
}

function Form({ order }: { order: Order }) {
  const styles = useStyles(sheet);
  const name = useAppSelector(({ auth }) => auth.userInfo?.name);
  const [isLocked, setLocked] = useState(() => rateOf(order) !== '0');
  const [rate, setRate] = useState(() => rateOf(order));
  const [comment, setComment] = useState(order.Review?.comment ?? '');
  const { isSending, send } = useSendingLock();

  const finish = () => {
    dismissPopup();
    NavigationHelper.goBack();
  };
  const review = () =>
    send(async () => {
      const isHere = NavigationHelper.stay();
      const fields = { ...ratingOf(order, rate), comment };
      const is_review_app = ORDER_REVIEW_TYPE.IS_APP_REVIEW;
      try {
        const method = isLocked ? 'PUT' : 'POST';
        if (!(await postOlderReview({ ...fields, is_review_app }, method))) return;
        // From now on it is there to be changed.
        setLocked(true);
        if (isHere()) showFullModal(<ModalBelieve order={order} onClose={finish} />, finish);
      } catch (failure) {
        tellFailure(failure);
      }
    });

  return (
    <View style={styles.screen}>
      <NavBar title={t('ReviewOrder.review')} />
      <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.greeting}>
          <Text style={styles.name}>
            {name}
            {t('ReviewOrder.mr')}
          </Text>
          <Text style={[styles.text, styles.centred]}>
            {t('ReviewOrder.thank_for_visiting_our_store')}
          </Text>
          <Text style={styles.text}>{t('ReviewOrder.are_you_satisfied_with_the_service')}</Text>
        </View>
        <Verdicts chosen={rate} isLocked={isLocked} onPress={setRate} />
        <Text accessibilityRole="header" style={styles.heading}>
          {t('ReviewOrder.impressions')}
        </Text>
        <TextField
          accessibilityLabel={t('ReviewOrder.impressions')}
          value={comment}
          onChangeText={setComment}
          multiline
          numberOfLines={8}
          containerStyle={styles.box}
          style={styles.input}
        />
        <Visit order={order} />
        <View style={styles.notes}>
          <ReviewNotes
            use={`※${t('ReviewOrder.anonymouslyNote')}`}
            inquiry={[
              `※${t('ReviewOrder.for_inquiries_and_questions')}`,
              t('ReviewOrder.inquiry_form'),
              t('ReviewOrder.request_from'),
            ]}
          />
        </View>
        <MainButton
          label={t('ReviewOrder.believe')}
          icon="angle-right"
          disable={!comment || rate === '0'}
          loading={isSending}
          onPress={review}
        />
        <SecondaryButton label={t('ReviewOrder.cancel')} onPress={NavigationHelper.goBack} />
      </KeyboardScroll>
    </View>
  );
}

function Visit({ order }: { order: Order }) {
  const styles = useStyles(sheet);
  const lines = order.OrderDetails ?? [];
  const total = lines.reduce((sum, line) => sum + (Number(line.sub_total) || 0), 0);
  const date = dayjs(order.registered_business_date || '');
  const facts = [
    [t('Order.date'), date.isValid() ? date.format('YYYY年MM月DD日') : ''],
    [
      t('Order.treatment_content'),
      [...lines.map((line) => line.product_name), `${total}${t('ReviewOrder.yen')}`].join('\n'),
    ],
    [t('ReviewOrder.store'), order.shop_name],
    [t('ReviewOrder.in_charge'), familyNames(order)],
  ] as const;
  return (
    <View style={styles.visit}>
      {facts.map(([label, value], index) => (
        <View key={label} style={styles.fact}>
          {index > 0 && <Dashes />}
          <Row label={label}>
            <Text style={styles.text}>{value}</Text>
          </Row>
        </View>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 16, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 32 },
  greeting: { alignItems: 'center', gap: 4 },
  name: { fontSize: font.heading, fontWeight: 'bold' },
  heading: { fontSize: font.body, fontWeight: 'bold' },
  centred: { textAlign: 'center' },
  text: { fontSize: font.body, lineHeight: 23 },
  box: { ...field, flex: 0, minHeight: 210, padding: 12 },
  input: { flex: 1, fontSize: font.body, lineHeight: 23, textAlignVertical: 'top' },
  visit: { ...card, gap: 12, marginHorizontal: 0, padding: 16 },
  fact: { gap: 12 },
  notes: { ...card, marginHorizontal: 0, padding: 16 },
});
