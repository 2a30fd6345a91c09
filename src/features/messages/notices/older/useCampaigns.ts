import { checkPrivilege } from '@/data/api/campaign';
import { getBanner, getNews } from '@/data/api/content';
import { tellFailure } from '@/data/requests/failure';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { bodyOf, listOf, recordOf } from '@/data/util/response';
import { usePages } from '@/features/history/usePages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { BANNER_TYPE } from '@/resources/constants/messages';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { BannerItem, NewsEntry } from '@/types/content';

const { CAMPAIGN, CAMPAIGN_LIMIT, IS_SURVEY } = BANNER_TYPE;

const isSurvey = ({ is_survey }: BannerItem) => String(is_survey) === IS_SURVEY;

/**
 * Surveys are for customers with that privilege. For others they stay in the list unseen: a page may hold
 * nothing else, and the next one is asked for at its end.
 */
async function readCampaigns(offset: number) {
  const mayTakeSurveys = !!(await bodyOf(checkPrivilege()))?.Customer;
  const entries = await listOf(getBanner<{ Banner: BannerItem }>(CAMPAIGN, CAMPAIGN_LIMIT, offset));
  return (
    entries && {
      items: entries.map(({ Banner }) => ({
        banner: Banner,
        isMeant: mayTakeSurveys || !isSurvey(Banner),
      })),
    }
  );
}

function openPage(uri: string): void {
  const title = t('CampaignNoCoupon.titleScreenCampaign');
  NavigationHelper.navigate('WebViewScreen', { uri, title });
}

async function openArticle(id: Id): Promise<void> {
  try {
    const entry = await unlessLeft(withOverlay(() => recordOf(getNews<NewsEntry>(1, 1, 1, id))));
    if (!entry?.News) return;
    if (entry.News.url1) openPage(entry.News.url1);
    else NavigationHelper.navigate('NewDetailScreen', { newData: entry.News });
  } catch (failure) {
    tellFailure(failure);
  }
}

export function useCampaigns() {
  const token = useAppSelector(({ auth }) => getAccessToken(auth));
  const pages = usePages(token, readCampaigns, ({ banner }) => banner.id);
  const needsLogin = ({ is_login_user }: BannerItem) => !token && isTrue(is_login_user);

  const open = (banner: BannerItem) => {
    const { url, news_id } = banner;
    if (needsLogin(banner)) NavigationHelper.navigate('LoginScreen');
    else if (url) openPage(url);
    else if (news_id) return openArticle(news_id);
    else if (isSurvey(banner)) NavigationHelper.navigate('SurveyScreen');
  };

  return {
    ...pages,
    isEmpty: pages.paging === 'finished' && !pages.items.some(({ isMeant }) => isMeant),
    needsLogin,
    open,
  };
}
