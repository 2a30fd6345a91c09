import type { ReactNode } from 'react';
import { View } from 'react-native';

import { hasCard } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { ShownTherapist } from '@/types/therapist';
import { hairline, linkText, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { Heart } from './Heart';
import { Portrait } from './Portrait';

interface Props {
  therapist: ShownTherapist;
  shopId: ShopId | undefined;
  onOpenCard: () => void;
  cardEvent?: string;
  onReserve: () => void;
  reserveEvent?: string;
  /** No line parts it from what is above. */
  isFirst?: boolean;
  /** Goes on with the therapist of the row above, at another shop. */
  isSameAsAbove?: boolean;
  /** Before the picture. */
  place?: ReactNode;
  /** Between the heart and the button. */
  shop?: ReactNode;
}

/** A therapist in a list: the card, the heart and the way to a booking. */
export function TherapistRow({
  therapist,
  shopId,
  onOpenCard,
  cardEvent,
  onReserve,
  reserveEvent,
  isFirst = false,
  isSameAsAbove = false,
  place,
  shop,
}: Props) {
  const styles = useStyles(sheet);
  const { therapist_id, therapist_name: name = '' } = therapist;
  return (
    <View style={[styles.row, !isFirst && !isSameAsAbove && styles.parted]}>
      {place}
      <View style={isSameAsAbove && styles.unseen}>
        <Portrait
          image={therapist.therapist_image}
          gender={therapist.therapist_gender ?? therapist.gender}
          size={scale(37)}
        />
      </View>
      {isSameAsAbove ? (
        <View style={styles.person} />
      ) : hasCard(therapist) ? (
        <Touchable
          accessibilityHint={t('Therapist.openCard', { name })}
          onPress={onOpenCard}
          eventName={cardEvent}
          eventParam={{ therapist_id }}
          style={styles.person}
        >
          <Text numberOfLines={2} style={[styles.name, styles.link]}>
            {name}
          </Text>
        </Touchable>
      ) : (
        <View style={styles.person}>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
        </View>
      )}
      <Heart therapist={therapist} shopId={shopId} style={styles.heart} />
      {shop}
      <Touchable
        accessibilityLabel={`${name} ${t('Therapist.reserve')}`}
        onPress={onReserve}
        eventName={reserveEvent}
        style={styles.reserve}
      >
        <View style={styles.button}>
          <Text style={styles.buttonText}>{t('Therapist.reserve')}</Text>
        </View>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginHorizontal: 16,
  },
  parted: { borderTopWidth: 1, borderTopColor: hairline },
  unseen: { opacity: 0 },
  person: { flex: 1, minHeight: TARGET, justifyContent: 'center' },
  name: { fontSize: textSize(15) },
  link: { textDecorationLine: 'underline', color: linkText },
  // Its own room for a finger is gap enough.
  heart: { marginHorizontal: -11 },
  reserve: { minHeight: TARGET, justifyContent: 'center' },
  button: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  buttonText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
});
