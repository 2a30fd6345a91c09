import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { heightPercentageToDP, scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, quietText } from '@/ui/look';
import { EmptyState, Retry, Text } from '@/ui/UiKit';

import { SectionHeader } from './SectionHeader';

/** In place of a section's cards: that there are none, or that they could not be read. */
export function NoDataBookingItem({ text, onRetry }: { text?: string; onRetry?: () => unknown }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.nothing}>
      {onRetry ? <Retry onPress={onRetry} /> : <Text style={styles.nothingText}>{text}</Text>}
    </View>
  );
}

/** The older screen for a customer who has never booked. */
export function NoDataComponent() {
  const styles = useStyles(sheet);
  return (
    <>
      <SectionHeader section={{ name: 'title', count: 0 }} isNewer={false} />
      <EmptyState
        image={Images.HISTORYBOOKING_NODATA}
        title={t('HistoryBooking.no_reservation_history')}
        description={t('HistoryBooking.history_will_be_displayed')}
        style={styles.empty}
      />
    </>
  );
}

const sheet = createDynamicStyle({
  nothing: {
    height: heightPercentageToDP(100 / 3),
    alignItems: 'center',
    justifyContent: 'center',
  },
  nothingText: { fontSize: font.body, color: quietText },
  empty: { justifyContent: 'flex-start', paddingTop: scale(100) },
});
