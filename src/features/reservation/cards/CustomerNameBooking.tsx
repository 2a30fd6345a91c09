import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { showFullModal } from '@/data/util/popups';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import { Section } from '@/features/reservation/detail/sections';
import { shareShop } from '@/features/reservation/detail/sharing';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { accentText, hairline, quietText, radius } from '@/ui/look';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

import { groupedCardNumber } from './cards.rules';
import { ModalUpdateMemberCardNo } from './ModalUpdateMemberCardNo';

interface Props {
  reservation: Reservation;
  /** The treatment has begun. */
  disable: boolean;
  callbackCompleteBooking: (notice?: { title?: string; message?: string }) => unknown;
}

/** The member cards of all who come, and a way to tell friends about the shop. */
export function CustomerNameBooking({ reservation, disable, callbackCompleteBooking }: Props) {
  const styles = useStyles(sheet);
  const { reservations, first, shop } = reservation;

  const change = (type: 1 | 2) =>
    showFullModal(
      <ModalUpdateMemberCardNo
        type={type}
        reservations={reservations}
        reservationId={first.reservation_id ?? ''}
        callback={callbackCompleteBooking}
      />,
    );

  return (
    <Section of="section_2">
      <View style={styles.form}>
        <CardNumber label={t('completeBooking.modify_member_no')} number={first.members_card_no} />
        {([1, 2] as const).map(
          (type) =>
            reservations[type] && (
              <CardNumber
                key={type}
                label={t('completeBooking.title_member_card_no', { value: type })}
                number={reservations[type].members_card_no}
                onChange={() => change(type)}
              />
            ),
        )}
        <MainButton
          label={t('completeBooking.share_your_reservations')}
          disable={disable}
          onPress={() => shareShop(shop)}
          eventName={AnalyticsName.CompleteReservationScreen.shareTwo}
        />
      </View>
    </Section>
  );
}

interface CardNumberProps {
  label: string;
  number: Id | undefined;
  onChange?: () => void;
}

function CardNumber({ label, number, onChange }: CardNumberProps) {
  const styles = useStyles(sheet);
  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.row}>
        <View style={styles.number}>
          <Text style={styles.digits}>{groupedCardNumber(number)}</Text>
        </View>
        {!!onChange && (
          <Touchable
            accessibilityLabel={`${label} ${t('completeBooking.save_customer_name')}`}
            onPress={onChange}
            style={styles.change}
          >
            <Text style={styles.changeText}>{t('completeBooking.save_customer_name')}</Text>
          </Touchable>
        )}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  form: { padding: 14, gap: 14, borderWidth: 1, borderRadius: radius.card, borderColor: hairline },
  label: { marginBottom: 6, fontSize: textSize(13), lineHeight: textSize(19), color: quietText },
  row: { flexDirection: 'row', gap: 10 },
  number: {
    flex: 1,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.blackRussian),
  },
  digits: { fontSize: textSize(17), fontWeight: 'bold', letterSpacing: 0.5 },
  change: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderWidth: 1.5,
    borderRadius: radius.pill,
    borderColor: Colors.persimmon,
  },
  changeText: { fontSize: textSize(15), fontWeight: 'bold', color: accentText },
});
