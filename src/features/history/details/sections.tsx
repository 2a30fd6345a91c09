import type { ReactNode } from 'react';
import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { font, hairline, quietText, TARGET } from '@/ui/look';
import { Icon, type IconName, Text } from '@/ui/UiKit';

import { FavouritePill } from '../FavouritePill';
import { therapistLines, visitText } from '../order.rules';
import { chargesOf } from './details.rules';

interface Props {
  order: Order;
}

function Fact({ icon, children }: { icon: IconName; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={18} color={styles.icon.color} />
      <Text style={styles.text}>{children}</Text>
    </View>
  );
}

export function TreatmentHistoryInformationComponent({ order }: Props) {
  const styles = useStyles(sheet);
  const start = visitText(order.treatment_start_datetime);
  const nomination = order.nomitation_type?.trim();
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.name}>
        {order.shop_name}
      </Text>
      <View style={styles.fact}>
        <Icon name="check" size={18} weight={3} color={Colors.pigmentGreen} />
        <Text style={styles.text}>{t('HistoryBooking.thank_for_using')}</Text>
      </View>
      <View style={styles.facts}>
        <Fact icon="person">{order.number_of_customers}</Fact>
        {!!start && <Fact icon="calendar">{start}</Fact>}
        <Fact icon="clock">{t('HistoryCard.minutes', { minutes: order.treatment_minutes })}</Fact>
        {!!nomination && (
          <View style={styles.fact}>
            <Image
              source={Images.IC_BOOKING_THERAPIST}
              resizeMode="contain"
              tintColor={styles.icon.color}
              style={styles.small}
            />
            <Text style={styles.text}>{nomination}</Text>
          </View>
        )}
      </View>
    </View>
  );
}

export function TreatmentHistoryTotalChargeComponent({ order }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.charges}>
      {chargesOf(order).map(({ label, amount }, index) => (
        <View key={index} style={[styles.charge, index === 0 && styles.total]}>
          <Text style={[styles.chargeLabel, index === 0 && styles.bold]}>{label}</Text>
          <Text style={[styles.amount, index === 0 && styles.totalAmount]}>{amount}</Text>
        </View>
      ))}
    </View>
  );
}

/** Therapists of this contract can't be made favourites here. */
const WITHOUT_HEART = 5;

export function TreatmentHistoryResponsiblePersonComponent({ order }: Props) {
  const styles = useStyles(sheet);
  // Of old visits nobody knows any more who it was.
  const therapists = therapistLines(order).flatMap(({ TherapistNomination: one }) =>
    one?.therapist_name ? [one] : [],
  );
  if (therapists.length === 0) return null;
  return (
    <View style={styles.persons}>
      <View style={[styles.person, styles.first]}>
        <Text style={styles.bold}>{t('HistoryBooking.responsible_person')}</Text>
      </View>
      <View style={styles.list}>
        {therapists.map((one) => (
          <View key={String(one.mst_therapist_id)} style={styles.person}>
            <Text numberOfLines={1} style={styles.personName}>
              {one.therapist_name}
            </Text>
            {!!one.mst_therapist_id && !sameId(one.contract_type, WITHOUT_HEART) && (
              <FavouritePill order={order} therapist={one} />
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { gap: 10 },
  name: { fontSize: font.display, fontWeight: 'bold' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 18, rowGap: 8 },
  fact: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { color: quietText },
  text: { flexShrink: 1, fontSize: font.body },
  charges: { gap: 10 },
  charge: { flexDirection: 'row', gap: 8 },
  total: {
    alignItems: 'center',
    paddingVertical: 12,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: hairline,
  },
  chargeLabel: { width: '68%', fontSize: font.body },
  amount: { flex: 1, textAlign: 'right', fontSize: font.body },
  totalAmount: { fontSize: font.title, fontWeight: 'bold' },
  bold: { fontSize: font.body, fontWeight: 'bold' },
  persons: {
    flexDirection: 'row',
    gap: 16,
    paddingTop: 8,
    borderTopWidth: 1,
    borderColor: hairline,
  },
  list: { flex: 1 },
  person: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 8 },
  first: { alignSelf: 'flex-start' },
  personName: { flex: 1, fontSize: font.body },
  small: { width: 18, height: 18 },
});
