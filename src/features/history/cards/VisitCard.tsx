import type { ReactNode } from 'react';
import { View } from 'react-native';

import { onPressShopDetail } from '@/data/shops/openShop';
import { useStyles } from '@/data/store/hooks';
import { Portrait } from '@/features/therapist/Portrait';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { FutureReservation, Order } from '@/types/reservation';
import { card, font, hairline, quietText, surface } from '@/ui/look';
import { Icon, type IconName, Text, Touchable } from '@/ui/UiKit';

import type { Face } from './cards.rules';

const PHOTO = 50;

interface FactProps {
  icon: IconName;
  children: string;
}

function Fact({ icon, children }: FactProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={16} color={styles.icon.color} />
      <Text style={styles.text}>{children}</Text>
    </View>
  );
}

interface Props {
  shop: FutureReservation | Order;
  /** Number of the reservation. */
  code?: string;
  start: string;
  persons: Numeric | undefined;
  minutes: Numeric | undefined;
  /** One for each person. */
  nominations: readonly string[];
  faces: readonly Face[];
  /** What can be done with it. */
  children: ReactNode;
}

/** Where, when and with whom; the same for what is booked and what has been. */
export function VisitCard({ shop, code, start, persons, minutes, nominations, ...rest }: Props) {
  const styles = useStyles(sheet);
  const { shop_name, image, url_type, url_for_booking_online_sp } = shop;
  const openShop = () =>
    onPressShopDetail({ shop_no: image?.shop_no, url_type, url_for_booking_online_sp });
  return (
    <View style={styles.card}>
      <Touchable onPress={openShop} style={styles.title}>
        <Text numberOfLines={1} style={styles.name}>
          {shop_name}
        </Text>
        <Icon name="angle-right" size={16} color={styles.icon.color} />
      </Touchable>
      <View style={styles.line} />
      <View style={styles.body}>
        <View style={styles.facts}>
          {!!code && <Fact icon="ticket">{code}</Fact>}
          {!!start && <Fact icon="calendar">{start}</Fact>}
          <View style={styles.row}>
            <Fact icon="person">{t('HistoryCard.persons', { count: persons })}</Fact>
            <Fact icon="clock">{t('HistoryCard.minutes', { minutes })}</Fact>
          </View>
          {nominations.map((name, person) => (
            <View key={person} style={styles.fact}>
              <Text style={styles.label}>{t('HistoryCard.nomination')}</Text>
              {nominations.length > 1 && (
                <View style={styles.number}>
                  <Text style={styles.numberText}>{person + 1}</Text>
                </View>
              )}
              <Text numberOfLines={1} style={styles.text}>
                {name}
              </Text>
            </View>
          ))}
        </View>
        <Faces faces={rest.faces} />
      </View>
      {rest.children}
    </View>
  );
}

/** Side by side, each half under the one before. */
function Faces({ faces }: { faces: readonly Face[] }) {
  const styles = useStyles(sheet);
  const shown = faces.length > 0 ? faces : [{}];
  return (
    <View style={styles.faces}>
      {shown.map(({ image, gender }: Face, person) => (
        <View
          key={person}
          style={[styles.face, { zIndex: shown.length - person }, person > 0 && styles.behind]}
        >
          <Portrait image={image} gender={gender} size={PHOTO} />
        </View>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    ...card,
    width: '90%',
    alignSelf: 'center',
    marginHorizontal: 0,
    paddingHorizontal: 14,
    paddingBottom: 14,
    boxShadow: '0 1px 4px rgba(0,0,0,0.12)',
  },
  title: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: font.heading, fontWeight: 'bold' },
  line: { height: 1, backgroundColor: hairline },
  body: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  facts: { flex: 1, gap: 8 },
  row: { flexDirection: 'row', gap: 16 },
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { color: quietText },
  text: { flexShrink: 1, fontSize: font.body },
  label: { flexShrink: 0, fontSize: font.body, fontWeight: 'bold' },
  number: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: Colors.gray44,
  },
  numberText: { fontSize: 12, lineHeight: 16, fontWeight: 'bold', color: Colors.white },
  faces: { flexDirection: 'row' },
  face: { borderWidth: 2, borderRadius: PHOTO, borderColor: surface },
  behind: { marginLeft: -PHOTO / 2 },
});
