import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { BannerItem, News, ReadMark } from '../appTypes';
import { couponById, validity } from '../coupons';
import { banners, news } from '../data/news';
import { Query } from '../query';
import { hostOf } from '../shopCards';
import { addDays } from '../time';
import type { World } from '../world';

const pageOf = (request: FastifyRequest, { page }: { page?: string }) =>
  page ? hostOf(request) + page : '';

/** The notification centre, news and banners. */
export const register = (app: FastifyInstance, world: World): void => {
  // "customer type id" of what has been read.
  const read = new Set<string>();
  const mark = (request: FastifyRequest, { id, type }: ReadMark) =>
    read.add(`${world.who(request)?.id} ${type} ${id}`);
  const status = (request: FastifyRequest, type: string, id: unknown) =>
    read.has(`${world.who(request)?.id} ${type} ${id}`) ? 1 : '0';

  const article = (request: FastifyRequest, one: (typeof news)[number]): News => ({
    id: one.id,
    title: one.title,
    summary: one.summary,
    start_dt: `${addDays(world.startDate, one.days)} 10:00:00`,
    created: `${addDays(world.startDate, one.days)} 10:00:00`,
    link_type: one.page ? '2' : '1',
    url1: pageOf(request, one),
    free_space_pc: one.html.replace('src="/', `src="${hostOf(request)}/`),
  });

  const bannerRecord = (request: FastifyRequest, one: (typeof banners)[number]): BannerItem => ({
    id: one.id,
    url: pageOf(request, one),
    news_id: one.newsId ?? null,
    title1: one.title,
    title2: one.text ?? '',
    created: `${addDays(world.startDate, -one.id)} 10:00:00`,
    image_sp: one.image,
    image_pc: one.image,
    image_width: 1280,
    image_height: 512,
  });

  app.get('/api/v2/coupons/coupon_notify.json', (request) => {
    const coupon = couponById(3000101)!;
    const { from, until } = validity(world, coupon);
    return [
      {
        Coupon: {
          id: '1000002',
          read_status: status(request, '2', '1000002'),
          name: coupon.name,
          start_date: from,
          end_date: until,
          image: coupon.image,
          remarks: `<p>${coupon.remarks.replace('\n', '<br>')}</p>`,
          unit: String(coupon.unit),
          value_coupon: String(coupon.value),
        },
        PosRewardItem: { name: coupon.name, terms_of_use_per_coupon: coupon.remarks },
      },
      ...banners
        .filter((one) => !one.isSurvey)
        .map((one) => ({
          Banner: {
            ...bannerRecord(request, one),
            read_status: status(request, '1', one.id),
          },
        })),
    ];
  });

  app.get('/api/v2/push_notification_histories.json', (request) => {
    const last = world.visitsOf(world.who(request))[0];
    const review = last && {
      PushNotificationHistory: {
        id: last.id,
        read_status: status(request, '4', last.id),
        title: 'ご来店ありがとうございました',
        content: '施術はいかがでしたか？ぜひ感想をお聞かせください。',
        created: `${last.date} 21:00:00`,
        order_id: last.id,
      },
    };
    const isNearby = new Query(request, world).text('latitude') !== '';
    return [
      ...(review ? [review] : []),
      ...news
        .filter((one) => !isNearby || !one.isFar)
        .map((one) => ({
          News: article(request, one),
          NewsCustomerStatus: { read_status: status(request, '3', one.id) },
        })),
    ];
  });

  app.put('/api/v2/banners/update_read_status.json', (request) => {
    mark(request, (request.body as { ReadStatus: ReadMark }).ReadStatus);
    return { status: 200 };
  });
  app.put('/api/v2/banners/update_all_read_status.json', (request) => {
    const { read_status = [] } = request.body as { read_status?: ReadMark[] };
    for (const one of read_status) mark(request, one);
    return { status: 200 };
  });

  app.get('/api/v2/news.json', (request) => {
    const query = new Query(request, world);
    const id = query.text('id');
    if (id) {
      const one = news.find((item) => String(item.id) === id);
      return one ? { News: article(request, one) } : {};
    }
    const type = query.number('news_type');
    const offset = query.number('offset');
    return news
      .filter((one) => !type || one.type === type)
      .slice(offset, offset + query.number('limit', 10))
      .map((one) => ({ News: article(request, one) }));
  });
  app.get('/api/v2/news/detail.json', (request) => {
    const id = new Query(request, world).text('id');
    const one = news.find((item) => String(item.id) === id);
    return { status: 200, data: one ? { News: article(request, one) } : [] };
  });

  // The home gets plain records, the campaign list wrapped ones.
  app.get('/api/v2/banners.json', (request) => {
    const query = new Query(request, world);
    const offset = query.number('offset');
    const campaign = query.text('type') === 'campaign';
    return banners
      .filter((one) => !one.isOnlyNotice && (campaign || !one.isSurvey))
      .slice(offset, offset + query.number('limit', 5))
      .map((one) => {
        const record = bannerRecord(request, one);
        if (!campaign) return record;
        return {
          Banner: {
            ...record,
            is_survey: one.isSurvey ? '1' : '0',
            is_login_user: one.isSurvey ? 1 : 0,
          },
        };
      });
  });
};
