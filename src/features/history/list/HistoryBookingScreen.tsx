import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { LoginScreen } from '@/features/auth/login/LoginScreen';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { field, ground, page, radius, TARGET } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { Spinner } from '@/ui/Spinner';
import { LoadingComponent, LoadState, Text, Touchable } from '@/ui/UiKit';

import { CompletedBookingCard } from '../cards/CompletedBookingCard';
import { UpcomingBookingCard } from '../cards/UpcomingBookingCard';
import { HistoryBookingFutureItem } from '../entries/HistoryBookingFutureItem';
import { HistoryBookingPastItem } from '../entries/HistoryBookingPastItem';
import { historySections, type HistoryRow } from './list.rules';
import { NoDataBookingItem, NoDataComponent } from './NoData';
import { SectionHeader } from './SectionHeader';
import { StickySectionList } from './StickySectionList';
import { useHistory } from './useHistory';

type History = ReturnType<typeof useHistory>;

const OFFERS_MORE_FROM = 5;

/** The tab of what was booked and what has been; guests sign in here first. */
export function HistoryBookingScreen({ route }: ScreenProps) {
  const styles = useStyles(sheet);
  const history = useHistory();
  const isNewer = useAppSelector((state) => isTrue(selectHighload(state).order_ui_version));
  if (!history.isSignedIn) return <LoginScreen route={route} hiddenBackButton fromHistoryScreen />;

  const { upcoming, past } = history;
  const hasNothing = upcoming.items.length === 0 && past.items.length === 0;
  const hasFailed = upcoming.status === 'error' && past.status === 'error';
  // The visits would jump down when what is booked comes in above them.
  const isWaiting = upcoming.status === 'loading' || upcoming.status === 'idle';
  return (
    <View style={[styles.screen, isNewer && styles.newer]}>
      {isWaiting ? (
        <SectionHeader section={{ name: 'title', count: 0 }} isNewer={isNewer} />
      ) : hasNothing && hasFailed ? (
        <>
          <SectionHeader section={{ name: 'title', count: 0 }} isNewer={isNewer} />
          <LoadState status="error" onRetry={history.reload} />
        </>
      ) : !isNewer && upcoming.status === 'empty' && past.status === 'empty' ? (
        <NoDataComponent />
      ) : (
        <HistoryList history={history} isNewer={isNewer} />
      )}
      {/* Whoever looks for a reservation need not wait for the visits, which take longer. */}
      {(isWaiting || upcoming.isRefreshing) && <LoadingComponent />}
    </View>
  );
}

function HistoryList({ history, isNewer }: { history: History; isNewer: boolean }) {
  const { upcoming, past } = history;
  const renderRow = (row: HistoryRow) => {
    if (row.kind === 'upcoming') {
      return isNewer ? (
        <UpcomingBookingCard item={row.item} />
      ) : (
        <HistoryBookingFutureItem item={row.item} />
      );
    }
    if (row.kind === 'past') {
      return isNewer ? (
        <CompletedBookingCard item={row.item} />
      ) : (
        <HistoryBookingPastItem item={row.item} />
      );
    }
    const { status, reload } = row.key === 'past' ? past : upcoming;
    if (status === 'error') return <NoDataBookingItem onRetry={reload} />;
    if (status !== 'empty') return <Spinner size="large" color={Colors.persimmon} />;
    if (!isNewer) return <View style={{ height: 1 }} />;
    return (
      <NoDataBookingItem
        text={t(
          row.key === 'past'
            ? 'HistoryBooking.no_past_reservations'
            : 'HistoryBooking.no_future_reservations',
        )}
      />
    );
  };

  return (
    <StickySectionList
      testID="history"
      sections={historySections(upcoming.items, past.items, past.total)}
      renderHeader={(section) => <SectionHeader section={section} isNewer={isNewer} />}
      renderRow={renderRow}
      ItemSeparatorComponent={Gap}
      extraData={[isNewer, upcoming.status, past.status]}
      // The overlay tells that it loads.
      refreshControl={<RefreshControl refreshing={false} onRefresh={history.reload} />}
      onEndReached={past.paging === 'following' ? past.loadMore : undefined}
      onEndReachedThreshold={0.5}
      ListFooterComponent={<Footer past={past} isNewer={isNewer} />}
    />
  );
}

const Gap = () => <View style={{ height: 12 }} />;

function Footer({ past, isNewer }: { past: History['past']; isNewer: boolean }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.footer}>
      {past.paging === 'following' && <Spinner size="large" color={Colors.persimmon} />}
      {past.paging === 'offered' && past.items.length >= OFFERS_MORE_FROM && (
        <Touchable onPress={past.loadMore} style={[styles.more, isNewer && styles.morePill]}>
          <Text style={isNewer ? styles.morePillText : styles.moreText}>
            {t(isNewer ? 'HistoryBooking.show_more' : 'HistoryBooking.show_more_old')}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  newer: { backgroundColor: ground },
  footer: { minHeight: 100, alignItems: 'center', paddingTop: 20, paddingBottom: 32 },
  more: {
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
  },
  morePill: {
    minWidth: '50%',
    borderWidth: 1,
    borderColor: field.borderColor,
    borderRadius: radius.pill,
    backgroundColor: createDynamicValue('#EFEEEE', '#3A3F4D'),
  },
  moreText: { fontSize: textSize(20), color: Colors.crimson },
  morePillText: { fontSize: textSize(14), fontWeight: 'bold' },
});
