import { useEffect } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { getShopContent } from '@/data/api/shops';
import { onPressShopDetail } from '@/data/shops/openShop';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { showError } from '@/data/util/popups';
import { listOf } from '@/data/util/response';
import { useCodeScan, type Run } from '@/data/util/useCodeScan';
import { webCheckInReservation } from '@/data/util/webPages';
import { topAction } from '@/features/links/linkActions';
import { readContext } from '@/features/links/linkContext';
import {
  arrive,
  explain,
  findCheckInId,
  isLeft,
  lookUp,
  returnHome,
  tellUnavailable,
} from '@/features/today/checkIn/checkIn';
import { queryOf, shopNoOf } from '@/features/today/checkIn/shopCode.rules';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { UrlType } from '@/resources/constants/booking';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page } from '@/ui/look';
import { ScannerView } from '@/ui/ScannerView';
import { SecondaryButton, NavBar } from '@/ui/UiKit';

import { headerHeight } from '../header/heights';
import { useHomeShared } from '../top/HomeContext';

async function checkIn(shopNo: string) {
  const id = await findCheckInId(shopNo);
  if (!id) return;
  NavigationHelper.push('WebViewScreen', {
    uri: webCheckInReservation(id),
    checkGoBack: (request) => {
      if (!isLeft(request)) return true;
      returnHome();
      return false;
    },
  });
}

async function walkIn(shopNo: string) {
  const { auth } = getState();
  const request = getShopContent(shopNo, getCustomerID(auth), getMemberCardNo(auth));
  const shop = await lookUp(listOf(request), ([entry]) => entry?.Shop);
  if (!shop) return;
  if (!isTrue(shop.access_shop) || sameId(shop.url_type, UrlType.OFFLINE)) {
    tellUnavailable();
    return;
  }
  NavigationHelper.open(['BottomTabs', 'TopScreen', 'QrCodeBooking'], {
    dataShopDetail: shop,
    isScanQrCode: true,
  });
}

async function openShop(shopNo: string) {
  const shop = await lookUp(listOf(getShopContent(shopNo)), ([entry]) => entry?.Shop);
  if (!shop) return;
  await onPressShopDetail({
    shop_no: shop.shop_id,
    url_type: shop.url_type,
    url_for_booking_online_sp: shop.url_for_booking_online_sp,
    customer_id: getCustomerID(getState().auth),
    fcmEvent: AnalyticsName.ShopDetailAction.TopScreen.QrShopDetail,
  });
}

const ways = { open: checkIn, elsewhere: openShop, early: walkIn, late: walkIn, none: walkIn };

const arriveAt = (shopNo: string, run: Run) =>
  arrive(shopNo, run, (arrival) => {
    const goOn = () => void run(() => ways[arrival.kind](shopNo));
    if (arrival.kind === 'open' || arrival.kind === 'none') goOn();
    else explain(arrival, t('ExperienceTab.openShop'), goOn);
  });

/** Says whether the code hangs in a shop, or is to be read as one that can't be read. */
function read(text: string, run: Run): boolean {
  try {
    const context = readContext(queryOf(text));
    if (context.state === 'top' || context.state === 'sat2') {
      topAction(context);
      return true;
    }
  } catch {
    showError(t('ExperienceTab.title_dialog'), t('ExperienceTab.message'));
    return false;
  }
  const shopNo = shopNoOf(text);
  if (shopNo) arriveAt(shopNo, run);
  return !!shopNo;
}

/** Reads a shop's code for whoever has come: to check in, or to see what is free today. */
export function ExperienceTab() {
  const styles = useStyles(sheet);
  const { scrollY, onChangeTab } = useHomeShared();
  const chooseShop = () => onChangeTab(3, 'QrCodeBooking');
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  const hasTicker = useAppSelector(
    (state) => state.coach.show && isTrue(selectHighload(state).flag_show_coach_mask),
  );
  const { isFocused, isForeign, onBarCodeRead } = useCodeScan(read);

  useEffect(() => {
    if (isFocused) logEvent(AnalyticsName.OnFocusScreen.ScanQRCodeScreen, { customer_id });
  }, [customer_id, isFocused]);
  // Nothing scrolls here that would bring the header back.
  useEffect(() => {
    if (isFocused) scrollY.setValue(0);
  }, [isFocused, scrollY]);

  return (
    <View style={[styles.screen, { paddingTop: headerHeight(hasTicker) }]}>
      <NavBar customBackAction={chooseShop} />
      <ScannerView
        onCode={onBarCodeRead}
        isActive={isFocused}
        hint={t('TopScreen.please_read_qr_code')}
        notice={isForeign ? t('ExperienceTab.message') : undefined}
        otherwise={<SecondaryButton label={t('ExperienceTab.chooseShop')} onPress={chooseShop} />}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
});
