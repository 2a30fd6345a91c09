import { Image, ScrollView, View } from 'react-native';

import { getNews } from '@/data/api/content';
import { useRead } from '@/data/requests/useRead';
import { useStyles } from '@/data/store/hooks';
import { dateText } from '@/data/util/format';
import { fieldsOf } from '@/data/util/response';
import { openTextLink } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { News, NewsEntry } from '@/types/content';
import type { ScreenProps } from '@/types/routes';
import { HtmlText } from '@/ui/HtmlText';
import { page, quietText, sheetBar } from '@/ui/look';
import { EmptyState, LoadingComponent, LoadState, NavBar, SecondaryButton, Text } from '@/ui/UiKit';

interface Params {
  item: NewsEntry;
  /** For those who have only the number of the news. */
  new_id: Id;
  new_type: Id;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NotifiNewScreen: Params;
  }
}

/** Null for news that is gone: banners may lead to it for longer. */
async function readNews(
  id: Id | undefined,
  type: Id | undefined,
): Promise<News | null | undefined> {
  const entry = await fieldsOf(getNews<NewsEntry>(type, 1, 1, id));
  return entry && (entry.News ?? null);
}

export function NotifiNewScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { item, new_id, new_type } = route.params ?? {};
  const read = useRead(item ? undefined : `${new_type} ${new_id}`, () =>
    readNews(new_id, new_type),
  );
  const news = item?.News ?? read.data;
  return (
    <View style={styles.screen}>
      <NavBar />
      {read.status === 'loading' ? (
        <LoadingComponent paddingHeader />
      ) : (
        <LoadState status={item ? 'ready' : read.status} onRetry={read.reload}>
          {news ? <Article news={news} /> : <EmptyState title={t('Kit.empty')} />}
        </LoadState>
      )}
    </View>
  );
}

function Article({ news: { start_dt, title, free_space_pc } }: { news: News }) {
  const styles = useStyles(sheet);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text style={styles.date}>{dateText(start_dt, 'YYYY/MM/DD')}</Text>
      <View style={styles.heading}>
        <Image source={Images.NOTIFICATION_TEST_IMG} resizeMode="contain" style={styles.icon} />
        <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      </View>
      <HtmlText html={free_space_pc} onPressLink={openTextLink} />
      <SecondaryButton
        label={t('MyPage.back')}
        onPress={() => NavigationHelper.goBack()}
        style={styles.back}
      />
    </ScrollView>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { padding: 16, paddingBottom: 32 },
  date: { fontSize: textSize(18), color: quietText },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 16 },
  icon: { width: 40, height: 40 },
  title: { flex: 1, fontSize: textSize(16), lineHeight: textSize(23), fontWeight: '500' },
  back: { marginTop: 32, backgroundColor: sheetBar },
});
