import { Image, ScrollView, View } from 'react-native';

import { getCouponDetail } from '@/data/api/coupons';
import { useRead } from '@/data/requests/useRead';
import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { listOf } from '@/data/util/response';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { HtmlText } from '@/ui/HtmlText';
import { page } from '@/ui/look';
import { LoadingComponent, NavBar, Text } from '@/ui/UiKit';

/** The notice whose remarks thank for a review. */
const THANKS = '1000002';

const readThanks = async () =>
  (await listOf(getCouponDetail()))?.filter(({ Coupon }) => Coupon && sameId(Coupon.id, THANKS));

/** An early form of the request for a review: its two hands are only pictures. */
export function NotifiReviewScreen() {
  const styles = useStyles(sheet);
  const { data = [], status } = useRead('thanks', readThanks);
  return (
    <View style={styles.screen}>
      <NavBar />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <Text>icon</Text>
          <Text style={styles.title}>Thanks for ... NotifiReviewScreen</Text>
        </View>
        <HtmlText html={data[0]?.Coupon?.remarks} />
        <View style={styles.row}>
          <Image source={Images.HISTORYBOOKING_LIKE} style={{ width: 40, height: 40 }} />
          <Image source={Images.HISTORYBOOKING_DISLIKE_TRUE} style={{ width: 33, height: 33 }} />
        </View>
      </ScrollView>
      {status === 'loading' && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { padding: 16, gap: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
});
