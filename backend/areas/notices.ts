import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { BannerItem, News, ReadMark } from '../appTypes';
import { couponById, validity } from '../coupons';
import { banners, news } from '../data/news';
import { Query } from '../query';
import { hostOf } from '../shopCards';
import { addDays } from '../time';
import type { World } from '../world';

/** The notification centre, news and banners. */
export const register = (app: FastifyInstance, world: World): void => {
  // "customer type id" of what has been read.
  const read = new Set<string>();
  const mark = (request: FastifyRequest, { id, type }: ReadMark) =>
    read.add(`${world.who(request)?.id} ${type} ${id}`);
  const status = (request: FastifyRequest, type: string, id: unknown) =>
    read.has(`${world.who(request)?.id} ${type} ${id}`) ? 1 : '0';

  const article = ({
    id,
    days,
    title,
    summary,
    html,
  }: (typeof news)[number]): News & {
    created: string;
  } => ({
    id,
    title,
    summary,
    start_dt: `${addDays(world.startDate, days)} 10:00:00`,
    created: `${addDays(world.startDate, days)} 10:00:00`,
    link_type: '1',
    url1: '',
    free_space_pc: html,
  });

  const bannerRecord = (one: (typeof banners)[number]): BannerItem => ({
    id: one.id,
    url: one.newsId || one.survey ? '' : '/usr/qa',
    news_id: one.newsId,
    title1: one.title,
    title2: '',
    created: `${addDays(world.startDate, -one.id)} 10:00:00`,
    image_sp: one.image,
    image_pc: one.image,
    image_width: 1280,
    image_height: 512,
  });
  const withHost = (request: FastifyRequest, banner: BannerItem): BannerItem => ({
    ...banner,
    url: banner.url ? hostOf(request) + banner.url : '',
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
          remarks: coupon.remarks,
          unit: String(coupon.unit),
          value_coupon: String(coupon.value),
        },
        PosRewardItem: { name: coupon.name, terms_of_use_per_coupon: coupon.remarks },
      },
      ...banners
        .filter((one) => !one.survey)
        .map((one) => ({
          Banner: {
            ...withHost(request, bannerRecord(one)),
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
    return [
      ...(review ? [review] : []),
      ...news.map((one) => ({
        News: article(one),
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
      return one ? { News: article(one) } : {};
    }
    const type = query.number('news_type');
    const offset = query.number('offset');
    return news
      .filter((one) => !type || one.type === type)
      .slice(offset, offset + query.number('limit', 10))
      .map((one) => ({ News: article(one) }));
  });
  app.get('/api/v2/news/detail.json', (request) => {
    const id = new Query(request, world).text('id');
    const one = news.find((item) => String(item.id) === id);
    return { status: 200, data: one ? { News: article(one) } : [] };
  });

  // The home gets plain records, the campaign list wrapped ones.
  app.get('/api/v2/banners.json', (request) => {
    const query = new Query(request, world);
    const offset = query.number('offset');
    const campaign = query.text('type') === 'campaign';
    return banners
      .filter((one) => campaign || !one.survey)
      .slice(offset, offset + query.number('limit', 5))
      .map((one) => {
        const record = withHost(request, bannerRecord(one));
        if (!campaign) return record;
        return {
          Banner: {
            ...record,
            is_survey: one.survey ? '1' : '0',
            is_login_user: one.survey ? 1 : 0,
          },
        };
      });
  });
};
