import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { quietText, textSize } from '@/features/home/sections/look';
import { openUrl } from '@/platform/links';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ReservationShop } from '@/types/reservation';
import { Text, Touchable } from '@/ui/UiKit';

import { Section } from './sections';

/** Where the shop is and how to reach it. */
export function ShopSection({ shop }: { shop: ReservationShop | undefined }) {
  const styles = useStyles(sheet);
  return (
    <Section of="section_3">
      <Text style={styles.label}>{t('completeBooking.address')}</Text>
      <Text style={styles.value}>{shop?.address}</Text>
      {!!shop?.tel && (
        <View style={styles.phone}>
          <Text style={styles.label}>{t('completeBooking.phone')}</Text>
          <Touchable
            accessibilityRole="link"
            onPress={() => openUrl(`tel:${shop.tel}`)}
            eventName={AnalyticsName.CompleteReservationScreen.phone}
            style={styles.number}
          >
            <Text style={[styles.value, styles.link]}>{shop.tel}</Text>
          </Touchable>
        </View>
      )}
    </Section>
  );
}

const sheet = createDynamicStyle({
  label: { fontSize: textSize(13), color: quietText },
  value: { fontSize: textSize(15), lineHeight: textSize(23) },
  phone: { marginTop: 12 },
  number: { minHeight: 40, justifyContent: 'center', alignSelf: 'flex-start' },
  link: { fontWeight: 'bold', color: Colors.persimmon },
});
