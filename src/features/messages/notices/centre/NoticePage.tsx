import { useIsFocused, useScrollToTop } from '@react-navigation/native';
import { useEffect, useRef, useState, type ReactElement } from 'react';
import { Animated, FlatList, StyleSheet, View } from 'react-native';

import { keyExtractor } from '@/data/util/lists';
import { followList } from '@/ui/followList';
import { InFront } from '@/ui/InFront';
import { RefreshControl } from '@/ui/RefreshControl';
import { LoadingComponent, LoadState, Retry } from '@/ui/UiKit';

import type { Notice } from '../notices.rules';
import type { useNotices } from './useNotices';

// The browser build leaves out the `Animated.FlatList` that comes with the library.
const List = Animated.createAnimatedComponent(FlatList<Notice>);

export interface NoticePageProps {
  isShown: boolean;
  /** The header lies over the page and follows its list. */
  headerHeight: number;
  scrollY: Animated.Value;
}

interface Props extends NoticePageProps {
  list: ReturnType<typeof useNotices>;
  renderNotice: (notice: Notice) => ReactElement;
  /** Above the first notice. */
  top?: ReactElement | false;
  empty?: ReactElement;
}

export function NoticePage({
  isShown,
  headerHeight,
  scrollY,
  list: { notices, isLoading, isRefreshing, isDone, hasFailed, refresh },
  renderNotice,
  top,
  empty,
}: Props) {
  const list = useRef<FlatList<Notice>>(null);
  const [follower] = useState(() => followList(scrollY));
  const isInFront = useIsFocused() && isShown;
  useScrollToTop(list);

  useEffect(() => {
    if (!isDone) return;
    list.current?.scrollToOffset({ offset: 0, animated: false });
    follower.restart();
  }, [follower, isDone]);

  useEffect(() => {
    if (isInFront && follower.isNearTop()) scrollY.setValue(0);
  }, [follower, isInFront, scrollY]);

  return (
    <View aria-hidden={!isShown} style={[styles.page, !isShown && styles.behind]}>
      <InFront isShown={isShown}>
        <List
          ref={list}
          data={notices}
          keyExtractor={keyExtractor}
          renderItem={({ item }) => renderNotice(item)}
          onScroll={follower.onScroll}
          scrollEventThrottle={1}
          refreshControl={
            <RefreshControl
              refreshing={isRefreshing}
              onRefresh={refresh}
              progressViewOffset={headerHeight}
            />
          }
          ListHeaderComponent={
            <>
              {top}
              {hasFailed && notices.length > 0 && <Retry onPress={refresh} style={styles.retry} />}
            </>
          }
          ListEmptyComponent={
            isLoading ? null : (
              <LoadState status={hasFailed ? 'error' : 'empty'} onRetry={refresh} empty={empty} />
            )
          }
          contentContainerStyle={[styles.content, { paddingTop: headerHeight }]}
        />
        {isLoading && <LoadingComponent style={{ top: headerHeight }} />}
      </InFront>
    </View>
  );
}

const styles = StyleSheet.create({
  page: StyleSheet.absoluteFill,
  // Stays laid out, so that its list keeps its place.
  behind: { opacity: 0, zIndex: -1 },
  content: { flexGrow: 1, paddingBottom: 24 },
  retry: { paddingHorizontal: 16, paddingTop: 12 },
});
