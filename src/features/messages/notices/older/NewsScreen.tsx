import { FlashList } from '@shopify/flash-list';
import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';

import { getNews } from '@/data/api/content';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { dateText } from '@/data/util/format';
import { keyExtractor } from '@/data/util/lists';
import { askFirst } from '@/data/util/popups';
import { listOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { openOutside } from '@/data/util/webPages';
import { PAGE, usePages } from '@/features/history/usePages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { NEWS_TYPE } from '@/resources/constants/messages';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { News } from '@/types/content';
import { font, page, quietText, TARGET } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { Spinner } from '@/ui/Spinner';
import { Icon, Line, LoadState, NavBar, SegmentedTabs, Text, Touchable } from '@/ui/UiKit';

const sections = [
  { key: NEWS_TYPE.NEWS, label: t('News.news') },
  { key: NEWS_TYPE.MEDIA, label: t('News.media_information') },
  { key: NEWS_TYPE.STORE, label: t('News.store_information') },
];

function open(news: News): void {
  const { url1 } = news;
  if (!url1) {
    NavigationHelper.navigate('NewDetailScreen', { newData: news });
    return;
  }
  const question = {
    title: t('Home.open_in_browser'),
    message: t('Home.this_page_cannot_open'),
    no: t('Home.no'),
    yes: t('Home.okay'),
  };
  askFirst(question, () => openOutside(url1));
}

/** The chain's news by section, page by page. */
export function NewsScreen() {
  const styles = useStyles(sheet);
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const [section, setSection] = useState<(typeof sections)[number]['key']>(NEWS_TYPE.NEWS);
  const news = usePages(
    `${customer} ${section}`,
    async (offset) => {
      const items = await listOf(getNews(section, PAGE, offset));
      return items && { items };
    },
    ({ News }) => News?.id,
  );
  const { reload } = news;
  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);

  return (
    <View style={styles.screen}>
      <NavBar title={t('News.news')} />
      <View style={styles.heading}>
        <Image source={Images.IC_NEWS} resizeMode="contain" style={styles.icon} />
        <Text style={styles.name}>NEWS</Text>
      </View>
      <SegmentedTabs items={sections} active={section} onChange={setSection} />
      <FlashList
        data={news.items}
        keyExtractor={keyExtractor}
        renderItem={({ item }) => <NewsRow news={item.News ?? {}} />}
        refreshControl={<RefreshControl refreshing={news.isRefreshing} onRefresh={reload} />}
        onEndReached={news.loadMore}
        onEndReachedThreshold={0.5}
        ListEmptyComponent={<LoadState status={news.status} onRetry={reload} />}
        ListFooterComponent={
          <View style={styles.footer}>
            {news.items.length > 0 && news.paging !== 'finished' && (
              <Spinner size="large" color={Colors.persimmon} />
            )}
          </View>
        }
        contentContainerStyle={styles.content}
      />
    </View>
  );
}

function NewsRow({ news }: { news: News }) {
  const styles = useStyles(sheet);
  return (
    <>
      <Touchable once onPress={() => open(news)} style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.date}>{dateText(news.start_dt, 'YYYY.MM.DD')}</Text>
          <Text style={styles.title}>{news.title}</Text>
        </View>
        <Icon name="angle-right" size={20} color={Colors.darkGray} />
      </Touchable>
      <Line />
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 },
  icon: { width: 28, height: 28 },
  name: { fontSize: font.title, fontWeight: 'bold' },
  content: { flexGrow: 1, paddingHorizontal: 16 },
  row: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 14,
  },
  texts: { flex: 1, gap: 4 },
  date: { fontSize: font.note, color: quietText },
  title: { fontSize: font.body },
  footer: { minHeight: 100, paddingTop: 24 },
});
