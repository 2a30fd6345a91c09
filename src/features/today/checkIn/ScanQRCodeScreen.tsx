import { View } from 'react-native';

import { getState } from '@/data/access';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { useCodeScan, type Run } from '@/data/util/useCodeScan';
import { webCheckInReservation, webCreateReservation } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page } from '@/ui/look';
import { ScannerView } from '@/ui/ScannerView';
import { SecondaryButton, NavBar } from '@/ui/UiKit';

import { MemberCardModal } from '../incoming/MemberCardModal';
import { arrive, explain, findCheckInId, isLeft, returnHome } from './checkIn';
import { shopNoOf } from './shopCode.rules';

/** The page says that it is done; the customer gets a moment to read it. */
const PAGE_CLOSES_IN = 1000;

async function checkIn(shopNo: string) {
  const { auth, stack } = getState();
  const id = await findCheckInId(shopNo, stack.dataHome.top_flag_high_load);
  if (!id) return;
  logEvent(AnalyticsName.OnFocusScreen.CheckInWithScanQRCode, {
    shop_no: shopNo,
    shop_id: id,
    customer_id: getCustomerID(auth),
  });
  NavigationHelper.replace('WebViewScreen', {
    uri: webCheckInReservation(id),
    checkOnLoadEnd: ({ nativeEvent }) => {
      if (!isLeft(nativeEvent)) return;
      RuntimeFlags.isBackFromCheckInToTop = true;
      setTimeout(returnHome, PAGE_CLOSES_IN);
    },
  });
}

async function bookOnWeb(shopNo: string) {
  NavigationHelper.push('WebViewScreen', {
    uri: webCreateReservation(shopNo),
    checkGoBack: (request) => {
      if (isLeft(request)) returnHome();
      return true;
    },
  });
}

const arriveAt = (shopNo: string, run: Run) =>
  arrive(shopNo, run, (arrival) => {
    const canCheckIn = arrival.kind === 'open' || arrival.kind === 'elsewhere';
    const goOn = () => void run(() => (canCheckIn ? checkIn : bookOnWeb)(shopNo));
    if (arrival.kind === 'open' || arrival.kind === 'none') goOn();
    else explain(arrival, t('ExperienceTab.checkInHere'), goOn);
  });

/** Checks the customer in with the code at the shop's counter. */
export function ScanQRCodeScreen() {
  const styles = useStyles(sheet);
  const hasCard = useAppSelector(({ auth }) => !!getMemberCardNo(auth));
  const { isFocused, isForeign, onBarCodeRead } = useCodeScan((text, run) => {
    const shopNo = shopNoOf(text);
    if (shopNo) arriveAt(shopNo, run);
    return !!shopNo;
  });
  return (
    <View style={styles.screen}>
      <NavBar title={t('TopScreen.checkin')} />
      <ScannerView
        onCode={onBarCodeRead}
        isActive={isFocused}
        hint={t('TopScreen.please_read_qr_code')}
        notice={isForeign ? t('ExperienceTab.message') : undefined}
        otherwise={
          hasCard && (
            <SecondaryButton
              label={t('ExperienceTab.showCard')}
              onPress={() => showFullModal(<MemberCardModal />, dismissPopup)}
            />
          )
        }
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
});
