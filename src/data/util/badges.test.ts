import { getBadgeChat, getBadgeNotification } from './badges';

test('a notice is unread until its own record says otherwise', () => {
  const badges = getBadgeNotification({
    coupons: [
      { Coupon: { read_status: 0 } },
      { Coupon: { read_status: '1' } },
      { Coupon: {}, Banner: { read_status: 1 } },
      { Banner: { read_status: '0' } },
    ],
    notifications: [
      { NewsCustomerStatus: { read_status: 1 } },
      { PushNotificationHistory: { read_status: 0 } },
      {},
    ],
  });
  expect(badges).toEqual({ couponsBadge: 2, notificationsBadge: 2, totalBadge: 4 });
  expect(getBadgeNotification({}).totalBadge).toBe(0);
  expect(getBadgeNotification({ coupons: [null as never, {}] }).totalBadge).toBe(0);
});

test('a chat without anything new is read, however the server says so', () => {
  const chats = [1, '1', true, 0, '0', false, undefined].map((is_new_message, id) => ({
    id,
    is_new_message,
  }));
  expect(getBadgeChat(chats)).toBe(3);
});
