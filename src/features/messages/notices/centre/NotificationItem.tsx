import { useStyles } from '@/data/store/hooks';
import { markOf } from '@/data/util/badges';
import { dateText } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import type { CouponNotice } from '@/types/state';
import { font, quietText } from '@/ui/look';

import { openCoupon } from '../openNotice';
import { RunningLine } from '../RunningLine';
import { NoticeRow } from './NoticeRow';

const DAY = 'YYYY/MM/DD';

/** A coupon or a campaign. */
export function NotificationItem({ notice }: { notice: CouponNotice }) {
  const styles = useStyles(sheet);
  const { Coupon, PosRewardItem, Banner } = notice;
  const event = AnalyticsName.NotificationScreen.couponCampaign;
  const row = {
    notice,
    eventName: event.replace('{{id}}', String(markOf(notice).id)),
    onPress: () => openCoupon(notice),
  };
  if (!Coupon) {
    return (
      <NoticeRow
        {...row}
        icon={Images.NOTIFI_CAMPAIN}
        title={Banner?.title1}
        text={
          !!Banner?.title2 && <RunningLine textStyle={styles.line}>{Banner.title2}</RunningLine>
        }
        date={dateText(Banner?.created, `${DAY} HH:mm`)}
      />
    );
  }
  const { start_date, end_date } = Coupon;
  return (
    <NoticeRow
      {...row}
      icon={Images.NOTIFI_COUPON}
      title={PosRewardItem?.name}
      text={PosRewardItem?.terms_of_use_per_coupon}
      date={start_date && end_date && `${dateText(start_date, DAY)}~${dateText(end_date, DAY)}`}
    />
  );
}

const sheet = createDynamicStyle({ line: { fontSize: font.small, color: quietText } });
