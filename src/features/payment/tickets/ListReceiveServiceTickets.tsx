import { FlatList, View } from 'react-native';

import { getAllListServiceTicket } from '@/data/api/payments';
import { useRead } from '@/data/requests/useRead';
import { useStyles } from '@/data/store/hooks';
import { dateText } from '@/data/util/format';
import { listOf } from '@/data/util/response';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { HeldServiceTicket } from '@/types/payment';
import { accentText, font, hairline } from '@/ui/look';
import { LoadState, Text } from '@/ui/UiKit';

import { useLatePayments } from '../ending/latePayments';
import { ItemServiceTicket } from './ItemServiceTicket';

/** One block for each ticket, also for several of one product. */
export function ListReceiveServiceTickets() {
  const styles = useStyles(sheet);
  const { data, status, reload } = useRead('held', () => listOf(getAllListServiceTicket()));
  useLatePayments(() => void reload());
  return (
    <LoadState
      status={status}
      onRetry={reload}
      empty={<Text style={styles.none}>{t('HeldTickets.none')}</Text>}
    >
      <FlatList
        data={data}
        keyExtractor={({ reward_item_id }, index) => `${reward_item_id} ${index}`}
        renderItem={({ item }) => <Ticket ticket={item} />}
        ItemSeparatorComponent={Separator}
        contentContainerStyle={styles.content}
      />
    </LoadState>
  );
}

const Separator = () => <View style={useStyles(sheet).separator} />;

function Ticket({ ticket: { time, name } }: { ticket: HeldServiceTicket }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.ticket}>
      <ItemServiceTicket label={t('HeldTickets.obtained')} value={dateText(time, 'YYYY/M/D')} />
      <ItemServiceTicket label={t('BuyGiftCardChargePoint.txtComboTicket')} value={name} />
      <ItemServiceTicket label={t('HeldTickets.held')} value={t('HeldTickets.one')} />
    </View>
  );
}

const sheet = createDynamicStyle({
  content: { paddingHorizontal: 16, paddingBottom: 32 },
  ticket: { width: '75%', paddingVertical: 14 },
  separator: { height: 1, backgroundColor: hairline },
  none: { marginTop: 32, textAlign: 'center', fontSize: font.body, color: accentText },
});
