import { ScrollView, useWindowDimensions, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { pictureOf } from '@/features/wallet/coupons/coupon.rules';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { CouponNotice } from '@/types/state';
import { readHtml } from '@/ui/html.rules';
import { font, page } from '@/ui/look';
import { MainButton, NavBar, Text } from '@/ui/UiKit';

import { NoticeHeading } from './NoticeHeading';
import { NoticePicture } from './NoticePicture';

interface Params {
  item: CouponNotice;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NotifiCoupon: Params;
  }
}

/** A coupon that the customer was told of; the shop is shown it on its own page. */
export function NotifiCoupon({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const item = route.params?.item ?? {};
  const { Coupon: coupon = {}, PosRewardItem: reward } = item;
  const terms = reward?.terms_of_use_per_coupon;
  const { start_date, end_date } = coupon;
  const window = useWindowDimensions();
  return (
    <View style={styles.screen}>
      <NavBar />
      <ScrollView contentContainerStyle={styles.content}>
        <NoticeHeading
          icon={Images.NOTIFI_COUPON}
          title={reward?.name}
          line={terms}
          date={!!start_date && !!end_date && `${start_date}~${end_date}`}
        />
        {!!terms && <Text style={styles.terms}>{terms}</Text>}
        <NoticePicture
          uri={pictureOf(coupon)}
          width={0.9 * window.width}
          height={0.2 * window.height}
        />
      </ScrollView>
      <MainButton
        label={t('Notification.coupon_barcode')}
        onPress={() => {
          const remarks = linesOf(coupon.remarks ?? '');
          const listed = { ...item, Coupon: { ...coupon, remarks } };
          NavigationHelper.navigate('CouponDetailScreen', { item: listed });
        }}
        style={styles.button}
      />
    </View>
  );
}

/** Notes that were written for a web page, as the customer's own coupons have them: plain lines. */
const linesOf = (html: string): string =>
  readHtml(html.replaceAll('\n', '<br>'))
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join('\n');

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { paddingBottom: 24 },
  terms: {
    paddingHorizontal: 16,
    marginBottom: 16,
    fontSize: font.small,
    lineHeight: textSize(21),
  },
  button: { minHeight: 40, marginHorizontal: 25, marginVertical: 12 },
});
