import type { FastifyInstance, FastifyReply } from 'fastify';

import {
  bannerTexts,
  bingoMissions,
  bingoRewards,
  couponTexts,
  guideSlides,
  menuBanners,
  menuPictures,
  offerTexts,
  popupTexts,
} from '../data/pictureTexts';
import {
  badge,
  banner,
  clearStamp,
  coupon,
  guide,
  menuPicture,
  portrait,
  poster,
  ribbon,
  shopPhoto,
  sized,
  stampCard,
} from '../pictures';
import type { World } from '../world';

type Params = { Params: Record<string, string>; Querystring: { w?: string; h?: string } };

/** Pictures have the names of photos, but are drawings; `?w=` and `?h=` ask for a size. */
export const register = (app: FastifyInstance, world: World): void => {
  const draw = (path: string, make: (params: Record<string, string>) => string | undefined) =>
    app.get<Params>(path, (request, reply: FastifyReply) => {
      const picture = make(request.params);
      if (!picture) return reply.code(404).send();
      return reply
        .type('image/svg+xml')
        .header('cache-control', 'public, max-age=3600')
        .send(sized(picture, Number(request.query.w), Number(request.query.h)));
    });

  draw('/images/shop/:no/:file', ({ no, file }) => {
    // The chat asks with the shop's id.
    const shop = world.shopByNo(no) ?? world.shopById(no);
    return shop && shopPhoto(shop.no, file, shop.name);
  });
  draw('/images/therapists/:file', ({ file }) => {
    const therapist = world.therapistById(parseInt(file, 10));
    return therapist && portrait(therapist.id, therapist.sex);
  });
  draw('/images/banners/:file', ({ file }) => bannerTexts[file] && banner(file, bannerTexts[file]));
  draw('/images/coupon_images/:file', ({ file }) =>
    couponTexts[file] ? coupon(file, couponTexts[file]) : undefined,
  );
  draw('/images/popups/:file', ({ file }) => {
    const marathon = /^marathon_(\d+)_(\d+)\./.exec(file);
    // There is a card for each visit of the marathon that runs.
    if (marathon) {
      const [goal, done] = marathon.slice(1).map(Number);
      return goal === 10 && done <= goal ? stampCard(goal, done) : undefined;
    }
    return popupTexts[file] && poster(file, popupTexts[file]);
  });
  draw(
    '/images/offers/:file',
    ({ file }) => offerTexts[file] && poster(file, offerTexts[file], 750, 750),
  );
  draw('/images/coachs/:id/:file', ({ id, file }) => {
    const slide = guideSlides[id]?.[parseInt(file, 10) - 1];
    return slide && guide(slide);
  });
  draw('/images/menu_customize/:file', ({ file }) =>
    menuPictures[file] ? menuPicture(...menuPictures[file]) : undefined,
  );
  draw('/images/menu_banners/:file', ({ file }) =>
    menuBanners[file] ? banner(file, menuBanners[file], 680, 216) : undefined,
  );
  draw('/images/login_images/:file', ({ file }) =>
    poster(file, 'ログインして\n予約をもっと簡単に'),
  );
  const bingo: Record<string, (place: number) => string> = {
    title: () => banner('bingo', 'べるもら\nビンゴ', 1125, 375),
    entry: () => banner('entry', 'マスを開けて\n特典をもらおう', 1080, 750),
    mission: (place) => menuPicture(bingoMissions[place][1]),
    reward: (place) => ribbon(bingoRewards[place]),
    clear: clearStamp,
  };
  draw('/images/bingo/:kind/:place', ({ kind, place }) => bingo[kind]?.(parseInt(place, 10)));
  draw('/images/badges/:file', ({ file }) => badge(String(parseInt(file, 10) || '★')));
};
