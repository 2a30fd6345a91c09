import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { showTherapistCard } from '@/features/therapist/card/ModalInfoTherapist';
import { TherapistRow } from '@/features/therapist/TherapistRow';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId, ShopNo } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';
import { quietText } from '@/ui/look';
import { LoadingComponent, Retry, Text } from '@/ui/UiKit';

import { useAvailableTherapists } from './useAvailableTherapists';

interface Props {
  /** The shop's id inside the backend; empty until it is found. */
  shopId: ShopId;
  shopNo: ShopNo;
  /** Looks for the id again, given when it could not be read. */
  findShop?: () => unknown;
  goToWeekCalendar: (therapist: NominationChoice) => void;
  openDay: (therapist: NominationChoice, date: string) => void;
}

export function AvailableTherapistList({
  shopId,
  shopNo,
  findShop,
  goToWeekCalendar,
  openDay,
}: Props) {
  const styles = useStyles(sheet);
  const { therapists = [], status, reload } = useAvailableTherapists(shopId);

  return (
    <View style={styles.section}>
      <View style={styles.band}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Therapist.withEntries')}
        </Text>
      </View>
      {therapists.map((therapist, place) => (
        <TherapistRow
          key={String(therapist.therapist_id)}
          therapist={therapist}
          shopId={shopId}
          isFirst={place === 0}
          onOpenCard={() =>
            showTherapistCard({
              shopNo,
              shopId,
              therapistId: therapist.therapist_id,
              openCalendar: () => goToWeekCalendar(therapist),
              openDay: (date) => openDay(therapist, date),
            })
          }
          onReserve={() => goToWeekCalendar(therapist)}
        />
      ))}
      {(status === 'error' || findShop) && (
        <Retry onPress={findShop ?? reload} style={styles.retry} />
      )}
      <Text style={styles.note}>{t('Therapist.feeNote')}</Text>
      {status === 'loading' && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { minHeight: scale(120), marginTop: scale(20) },
  band: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.charcoalGray),
  },
  title: { fontSize: textSize(17), fontWeight: 'bold' },
  retry: { alignItems: 'center', paddingTop: 12 },
  note: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: textSize(12),
    color: quietText,
  },
});
