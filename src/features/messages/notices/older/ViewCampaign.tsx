import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { keyExtractor } from '@/data/util/lists';
import { Colors } from '@/resources/colors';
import { PATH_IMAGE } from '@/resources/constants/app';
import { Environment } from '@/resources/environment';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { BannerItem } from '@/types/content';
import { font, page, radius, sheetBar } from '@/ui/look';
import { NoCoupon } from '@/ui/NoCoupon';
import { PersonalList } from '@/ui/PersonalList';
import { RefreshControl } from '@/ui/RefreshControl';
import { Spinner } from '@/ui/Spinner';
import { Icon, ImageView, LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';

import { useCampaigns } from './useCampaigns';

/** The campaigns as banners, page by page. */
export function ViewCampaign() {
  const styles = useStyles(sheet);
  const { items, isEmpty, status, paging, isRefreshing, reload, loadMore, needsLogin, open } =
    useCampaigns();
  const nothing = (
    <NoCoupon
      title={t('CampaignNoCoupon.titleNoCoupon')}
      underTitle={t('CampaignNoCoupon.noticeNoCoupon')}
      underTitle2={t('CampaignNoCoupon.noticeNoCoupon2')}
    />
  );
  return (
    <View style={styles.screen}>
      <NavBar title={t('CampaignNoCoupon.titleScreenCampaign')} />
      <PersonalList
        data={items}
        keyExtractor={keyExtractor}
        renderItem={({ item: { banner, isMeant } }) =>
          isMeant ? (
            <CampaignRow
              banner={banner}
              needsLogin={needsLogin(banner)}
              onPress={() => open(banner)}
            />
          ) : null
        }
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={reload} />}
        onEndReached={loadMore}
        onEndReachedThreshold={0.5}
        ListEmptyComponent={
          status === 'error' ? <LoadState status="error" onRetry={reload} /> : nothing
        }
        ListFooterComponent={
          <>
            {items.length > 0 && isEmpty && nothing}
            {items.length > 0 && paging !== 'finished' && (
              <Spinner size="large" color={Colors.persimmon} />
            )}
          </>
        }
        contentContainerStyle={styles.content}
      />
    </View>
  );
}

interface RowProps {
  banner: BannerItem;
  needsLogin: boolean;
  onPress: () => unknown;
}

function CampaignRow({ banner: { title1, image_sp }, needsLogin, onPress }: RowProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      once
      accessibilityLabel={needsLogin ? t('Home.go_to_log_in') : title1}
      onPress={onPress}
      style={styles.row}
    >
      <ImageView
        source={{ uri: Environment.API_IMAGE_HOST + PATH_IMAGE.BANNER + image_sp }}
        style={styles.picture}
      />
      <View style={styles.strip}>
        <Icon name="angle-right" size={20} color={Colors.darkGray} />
      </View>
      {needsLogin && (
        <View style={styles.cover}>
          <Text style={styles.coverText}>{t('Home.login_required_to_use')}</Text>
          <Text style={[styles.coverText, styles.login]}>{t('Home.go_to_log_in')}</Text>
        </View>
      )}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flexGrow: 1, paddingVertical: 16 },
  row: {
    height: scale(140),
    flexDirection: 'row',
    overflow: 'hidden',
    marginHorizontal: 16,
    marginBottom: 12,
    borderRadius: radius.card,
  },
  picture: { width: '90%', height: '100%' },
  strip: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: sheetBar },
  cover: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 16,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  coverText: { textAlign: 'center', fontSize: font.small, fontWeight: 'bold', color: Colors.white },
  login: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: Colors.white,
    borderRadius: radius.field,
  },
});
