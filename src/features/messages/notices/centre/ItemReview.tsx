import { dateText } from '@/data/util/format';
import { Images } from '@/resources/images';
import type { NewsNotice } from '@/types/state';

import { openReviewRequest } from '../openNotice';
import { NoticeRow } from './NoticeRow';

/** Asks how a visit was. */
export function ItemReview({ notice }: { notice: NewsNotice }) {
  const { title, content, created } = notice.PushNotificationHistory ?? {};
  return (
    <NoticeRow
      notice={notice}
      icon={Images.NOTIFI_REVIEW}
      title={title}
      text={content}
      date={dateText(created, 'YYYY/MM/DD HH:mm')}
      onPress={() => openReviewRequest(notice)}
    />
  );
}
