import { useState } from 'react';
import { View } from 'react-native';

import { getTherapistRankShopDetail } from '@/data/api/therapists';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { listOf } from '@/data/util/response';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId, ShopNo } from '@/types/base';
import type { SearchTime } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';
import { font, quietText } from '@/ui/look';
import { LoadState, Text } from '@/ui/UiKit';

import { showTherapistCard } from '../card/ModalInfoTherapist';
import { TherapistRow } from '../TherapistRow';
import {
  mapTherapistWithShop,
  shopReserveEvent,
  sortTPRanking,
  type RankingType,
} from './ranking.rules';
import { floatsRanking, RankingBanner } from './RankingBanner';
import { Empty, Rank, RankingTypes } from './RankingParts';
import { useRanking } from './useRanking';

interface Props {
  shop_no: ShopNo;
  /** The shop's id inside the backend; empty until it is found. */
  shop_id: ShopId;
  /** The page's own, in place of the home's. */
  search?: SearchTime;
  /** The page books in its own way. */
  goToWeekCalendar: (therapist: NominationChoice & { from: 'ranking' }) => void;
  onPressToRankingAll: () => void;
}

/** The therapists of one shop by their ranks, for the shop's page. */
export function Ranking(props: Props) {
  const { shop_no, shop_id, search, goToWeekCalendar, onPressToRankingAll } = props;
  const styles = useStyles(sheet);
  const flags = useAppSelector(selectHighload);
  const isPublished = isTrue(flags.flag_display_therapist_ranking);
  const [type, setType] = useState<RankingType>(1);
  const key = isPublished && shop_id ? `${shop_no} ${shop_id} ${type}` : undefined;
  const { rows, isOld, status, reload } = useRanking(key, async () => {
    const list = await listOf(getTherapistRankShopDetail(shop_no, shop_id, type));
    return list && sortTPRanking(mapTherapistWithShop(list, { shop_no, shop_id }));
  });

  return (
    <View>
      <RankingTypes selected={type} onSelect={setType} />
      <LoadState status={isPublished ? status : 'empty'} onRetry={reload} empty={<Empty />}>
        <View aria-hidden={isOld} style={isOld && styles.old}>
          {rows?.map((row, place) => (
            <TherapistRow
              key={`${row.therapist_id} ${place}`}
              therapist={{ ...row, therapist_image: undefined }}
              shopId={shop_id}
              isFirst={place === 0}
              place={<Rank value={row.index} />}
              onOpenCard={() =>
                showTherapistCard({
                  therapistId: row.therapist_id,
                  shopId: shop_id,
                  shopNo: shop_no,
                  search,
                })
              }
              cardEvent={AnalyticsName.ModalInfoTherapist.open_tpcard_from_ranking_shop_detail}
              onReserve={() =>
                goToWeekCalendar({
                  therapist_id: row.therapist_id,
                  therapist_type: 'PERSONAL',
                  therapist_name: row.therapist_name,
                  from: 'ranking',
                })
              }
              reserveEvent={shopReserveEvent(type, place)}
            />
          ))}
        </View>
      </LoadState>
      <Text style={styles.note}>{t('Ranking.feeNote')}</Text>
      {isPublished && !floatsRanking(flags) && (
        <View style={styles.banner}>
          <RankingBanner onPress={onPressToRankingAll} />
        </View>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  old: { opacity: 0.4, pointerEvents: 'none' },
  note: { padding: 16, fontSize: font.note, color: quietText },
  banner: { marginHorizontal: 20, marginBottom: 12 },
});
