import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import * as webPages from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { BannerItem } from '@/types/content';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ViewCampaign: jest.requireActual('./ViewCampaign').ViewCampaign,
    NewsScreen: jest.requireActual('./NewsScreen').NewsScreen,
    NewDetailScreen: jest.requireActual('./NewDetailScreen').NewDetailScreen,
  }),
);

beforeEach(() => {
  dispatch(clearAllDataAuth());
});

describe('campaigns', () => {
  const campaigns = (...banners: BannerItem[]) =>
    backend.next('banners.json', { body: banners.map((Banner) => ({ Banner })) });
  /** Once the list has come to its end, and asks for no further page. */
  const banner = async (title: string) => {
    await screen.findByLabelText(title);
    await idle();
    return screen.getByLabelText(title);
  };

  test('surveys are for those who may take them, on each page', async () => {
    const survey = { is_survey: '1', title1: 'アンケート' };
    const open = async () => {
      await campaigns(survey);
      await campaigns(survey, { title1: '次のページ', url: '/' });
      await openScreen('ViewCampaign');
      await banner('次のページ');
    };
    await open();
    expect(screen.queryByLabelText('アンケート')).toBeNull();
    await act(async () => NavigationHelper.reset());
    await signIn();
    await open();
    expect(screen.getAllByLabelText('アンケート')).toHaveLength(2);
  });

  test('a place for customers asks guests to sign in', async () => {
    const page = { title1: '会員限定', url: 'https://example.com/', is_login_user: '1' };
    await campaigns(page);
    await openScreen('ViewCampaign');
    await pressOn(await banner('ログインはこちら'));
    expect(front().place).toBe('LoginScreen');

    await act(async () => NavigationHelper.reset());
    await signIn();
    await campaigns(page);
    await openScreen('ViewCampaign');
    await pressOn(await banner('会員限定'));
    expect(front()).toMatchObject({ place: 'WebViewScreen', params: { uri: page.url } });
  });

  test('a banner leads to its article, or says that it could not be read', async () => {
    await openScreen('ViewCampaign');
    await backend.next('news.json', { status: 500 });
    await pressOn(await banner('冬のあったか足もみ'));
    await press('OK');
    await pressOn(await banner('冬のあったか足もみ'));
    await screen.findByText('温めのひと手間');
    await press('一覧にもどる');
    await waitFor(() => expect(front().place).toBe('ViewCampaign'));
  });

  test('without any, the list says so', async () => {
    await campaigns();
    await openScreen('ViewCampaign');
    await screen.findByText('ただ今、キャンペーンの準備中です。');
    expect(screen.getByText('開催されるまでお待ちください。')).toBeOnTheScreen();
  });
});

describe('news', () => {
  const openOutside = jest.spyOn(webPages, 'openOutside').mockReturnValue(undefined as never);

  test('come by section', async () => {
    await openScreen('NewsScreen');
    await screen.findByText('足もみコースがリニューアルしました');
    await press('メディア情報');
    await screen.findByText('雑誌で紹介されました');
    expect(screen.queryByText('足もみコースがリニューアルしました')).toBeNull();
    await press('雑誌で紹介されました');
    expect(front().place).toBe('NewDetailScreen');
    await screen.findByText('2026.12.22');
  });

  test('that are a web page open outside, after a question', async () => {
    await openScreen('NewsScreen');
    await press('ポイントの有効期限が変わります');
    await press('いいえ');
    expect(openOutside).not.toHaveBeenCalled();
    await press('ポイントの有効期限が変わります');
    await press('はい');
    expect(openOutside).toHaveBeenCalledWith(expect.stringContaining('confirm_change_point'));
    expect(front().place).toBe('NewsScreen');
  });
});
