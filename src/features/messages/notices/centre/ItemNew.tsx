import { dateText } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import type { NewsNotice } from '@/types/state';

import { openNews } from '../openNotice';
import { NoticeRow } from './NoticeRow';

export function ItemNew({ notice }: { notice: NewsNotice }) {
  const { id, title, summary, start_dt } = notice.News ?? {};
  return (
    <NoticeRow
      notice={notice}
      icon={Images.NOTIFICATION_TEST_IMG}
      title={title}
      text={summary}
      date={dateText(start_dt, 'YYYY/MM/DD')}
      eventName={AnalyticsName.NotificationScreen.notificationNews}
      eventParam={{ news_id: id }}
      onPress={() => openNews(notice)}
    />
  );
}
