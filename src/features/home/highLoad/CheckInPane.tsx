import { View } from 'react-native';

import { getListInComing } from '@/data/booking/incoming';
import { getURIImageShop } from '@/data/shops/shops';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectIncoming, selectIsIncomingKnown } from '@/data/store/selectors';
import { useClock } from '@/data/util/useClock';
import { startText } from '@/features/today/incoming/incoming.rules';
import { useVisit } from '@/features/today/incoming/useVisit';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { IncomingReservation } from '@/types/reservation';
import { font, radius } from '@/ui/look';
import { MainButton, Icon, ImageView, Text } from '@/ui/UiKit';

import { KnownPart } from './KnownPart';

/** The next reservation, to check in with. */
export function CheckInPane({ isReduced }: { isReduced: boolean }) {
  const styles = useStyles(sheet);
  const list = useAppSelector(selectIncoming);
  const isKnown = useAppSelector(selectIsIncomingKnown);
  const hasFailed = useAppSelector(({ stack }) => !!stack.dataHome.reservationsFailed);
  useClock();
  const reservation = getListInComing(list, false).at(0);
  if (isReduced) return <Text style={styles.text}>{t('HighLoad.checkIn')}</Text>;
  return (
    <KnownPart
      isKnown={isKnown}
      hasFailed={hasFailed}
      isEmpty={!reservation}
      none={<Text style={styles.none}>{t('Home.no_checkin')}</Text>}
    >
      {reservation && <Visit reservation={reservation} list={list} />}
    </KnownPart>
  );
}

function Visit({
  reservation,
  list,
}: {
  reservation: IncomingReservation;
  list: IncomingReservation[];
}) {
  const styles = useStyles(sheet);
  const { onPressCheckIn } = useVisit(reservation, list);
  const { image, shop_name, number_of_customers } = reservation;
  return (
    <>
      <View style={styles.visit}>
        <ImageView
          source={{ uri: getURIImageShop(image?.shop_no, image?.image) }}
          style={styles.picture}
        />
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.name}>
            {shop_name}
          </Text>
          <View style={styles.fact}>
            <Icon name="person" size={18} color={Colors.persimmon} />
            <Text style={styles.text}>{number_of_customers}</Text>
          </View>
          <View style={styles.fact}>
            <Icon name="calendar" size={18} color={Colors.persimmon} />
            <Text style={styles.text}>{startText(reservation)}</Text>
          </View>
        </View>
      </View>
      <MainButton label={t('TopScreen.smart_check_in')} onPress={onPressCheckIn} />
    </>
  );
}

const sheet = createDynamicStyle({
  text: { fontSize: font.body, lineHeight: 24 },
  none: { textAlign: 'center', fontSize: font.body, lineHeight: 24 },
  visit: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  picture: { width: 96, height: 96, borderRadius: radius.field },
  facts: { flex: 1, gap: 6 },
  name: { fontSize: font.heading, fontWeight: 'bold' },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
