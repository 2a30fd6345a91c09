import { useState } from 'react';
import { View } from 'react-native';

import { therapistCalendar } from '@/data/booking/weekCalendar';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistRankRow } from '@/types/therapist';
import { font, quietText, sheetBar } from '@/ui/look';
import { PersonalList } from '@/ui/PersonalList';
import { LoadState, Text } from '@/ui/UiKit';

import { showTherapistCard } from '../card/ModalInfoTherapist';
import { TherapistRow } from '../TherapistRow';
import { reserveEvent, type RankedShop, type RankingType } from './ranking.rules';
import { Empty, Rank, RankingTypes } from './RankingParts';
import { useAreaRanking } from './useAreaRanking';

interface Props {
  area: number;
  /** The shop to be ranked where there is one. */
  shop: Partial<RankedShop> | undefined;
}

export function ListRankingArea({ area, shop }: Props) {
  const styles = useStyles(sheet);
  const [type, setType] = useState<RankingType>(1);
  const { rows, isOld, status, reload } = useAreaRanking(area, type, shop);
  return (
    <>
      <RankingTypes selected={type} onSelect={setType} />
      <View aria-hidden={isOld} style={[styles.list, isOld && styles.old]}>
        <PersonalList
          data={rows}
          keyExtractor={keyOf}
          renderItem={({ item, index }) => (
            <RankingRow row={item} place={index} event={reserveEvent(area, type, index)} />
          )}
          ListEmptyComponent={<LoadState status={status} onRetry={reload} empty={<Empty />} />}
          ListFooterComponent={
            <Text style={styles.note}>{`${t('Ranking.feeNote')}\n${t('Ranking.placeNote')}`}</Text>
          }
        />
      </View>
    </>
  );
}

const keyOf = ({ therapist_id, shop_id }: TherapistRankRow, index: number) =>
  `${therapist_id} ${shop_id} ${index}`;

/** For the therapist at the shop of that row, and then at any other of theirs. */
const openCalendar = (row: TherapistRankRow) =>
  openWeekCalendarOfTab(
    therapistCalendar(
      {
        therapist_id: row.therapist_id,
        therapist_name: row.therapist_name,
        shopId: row.shop_id,
        shopNo: row.shop_no ?? '',
        businessStartTime: row.business_start_time,
        record: row,
      },
      { flagShowListShop: true, showChoosePerson: '0', onGrid: true },
    ),
  );

interface RowProps {
  row: TherapistRankRow;
  /** From 0 on. */
  place: number;
  event: string;
}

function RankingRow({ row, place, event }: RowProps) {
  const styles = useStyles(sheet);
  const isSameAsAbove = !!Number(row.is_duplicate);
  return (
    <TherapistRow
      therapist={{ ...row, therapist_image: undefined }}
      shopId={row.shop_id}
      isFirst={place === 0}
      isSameAsAbove={isSameAsAbove}
      place={<Rank value={isSameAsAbove ? undefined : row.index} />}
      shop={
        <View style={styles.shop}>
          <Text numberOfLines={1} style={styles.place}>
            {row.pref_name}
          </Text>
          <Text numberOfLines={2} style={styles.place}>
            {row.shop_name}
          </Text>
        </View>
      }
      onOpenCard={() =>
        showTherapistCard({
          therapistId: row.therapist_id,
          shopId: row.shop_id,
          shopNo: row.shop_no,
        })
      }
      cardEvent={AnalyticsName.ModalInfoTherapist.open_tpcard_from_ranking_top_page}
      onReserve={() => openCalendar(row)}
      reserveEvent={event}
    />
  );
}

const sheet = createDynamicStyle({
  list: { flex: 1 },
  old: { opacity: 0.4, pointerEvents: 'none' },
  // Seven letters of a shop's name.
  shop: { width: textSize(86) },
  place: { fontSize: textSize(12), lineHeight: textSize(17), color: quietText },
  note: {
    marginTop: 16,
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: font.note,
    lineHeight: textSize(19),
    color: quietText,
    backgroundColor: sheetBar,
  },
});
