import { useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { getHistoryPoint } from '@/data/api/coupons';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getMemberCardNo } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { useClock } from '@/data/util/useClock';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground } from '@/ui/look';
import { LoadingComponent, Retry, NavBar } from '@/ui/UiKit';

import { limitedGrants } from './history.rules';
import { NowTimeComponent } from './NowTimeComponent';
import { GrantRow, HistoryRow, PointSection } from './PointSection';
import { TotalPointComponent } from './TotalPointComponent';

/** All that the customer's points consist of, and where they came from. */
export function HistoryPointScreen() {
  const styles = useStyles(sheet);
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  const { data = [], status, reload } = useRead(cardNo, () => listOf(getHistoryPoint(cardNo)));
  // Points expire at midnight.
  useClock();

  const page = useRef<ScrollView>(null);
  const isOpening = useRef(false);
  const onOpen = () => {
    isOpening.current = true;
  };
  /** A section opens below what can be seen. */
  const follow = () => {
    if (isOpening.current) page.current?.scrollToEnd();
    isOpening.current = false;
  };

  return (
    <View style={styles.screen}>
      <NavBar title={t('MyPage.title_history_point')} />
      <ScrollView ref={page} onContentSizeChange={follow} contentContainerStyle={styles.content}>
        <TotalPointComponent />
        <NowTimeComponent />
        <PointSection
          title={t('MyPage.limited_time_points')}
          rows={limitedGrants(data)}
          height={305}
          Row={GrantRow}
          onOpen={onOpen}
        />
        <PointSection
          title={t('MyPage.acquisition_usage_history')}
          rows={data}
          height={340}
          Row={HistoryRow}
          onOpen={onOpen}
        />
        {status === 'error' && (
          <Retry text={t('PointHistory.failed')} onPress={reload} style={styles.retry} />
        )}
      </ScrollView>
      {status === 'loading' && <LoadingComponent paddingHeader />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingVertical: 16 },
  retry: { marginHorizontal: 16 },
});
