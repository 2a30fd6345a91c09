/*
 * Serves what the app shows beside booking: popups, guides, a survey and a bingo card. Popups, the
 * marathon and the next guide depend on flags of the world, while the bingo card is worked out
 * from the customer's visits at each request. What customers closed, entered or were told of is
 * kept in memory inside register, so it is gone when the server restarts. Entering the bingo has
 * to come first: without it visits still open cells, but no reward is won.
 */
import type { FastifyInstance } from 'fastify';

import type { BingoCompletionNotice, BingoDetail, CmsPopupEntry, Survey } from '../appTypes';
import { bingoMissions, bingoRewards, guideSlides, popupTexts } from '../data/pictureTexts';
import { isYes, Query } from '../query';
import { hostOf } from '../shopCards';
import { addDays } from '../time';
import type { Customer, World } from '../world';

type Fields = Record<string, any>;

/** Popups, guides, surveys and the bingo card. Popups appear once their flag is on. */
export const register = (app: FastifyInstance, world: World): void => {
  // Looked up at each call, so a flag changed in the world counts from the next request.
  const flag = (name: string) => isYes(world.flags[name]);
  // Holds customer and popup id as one text, such as "90001 5". Reading and adding must build it
  // alike; those without a customer share the key that starts with "undefined".
  const hidden = new Set<string>();

  // The place in popupTexts decides what a popup is: the first has id 5 and type 4, the second id
  // 6, type 1 and both buttons, the third id 7 and type 5. A further key would get no type until
  // the list of types grows too.
  const popups: CmsPopupEntry[] = Object.keys(popupTexts).map((image1, index) => ({
    Popup: {
      id: 5 + index,
      type: [4, 1, 5][index],
      state_name_id: 18,
      image1,
      title: '',
      title_status: 0,
      title_color: '#ffffff',
      btclose_status: 1,
      button1_status: index === 1 ? 1 : 0,
      button1_content: 'ちょうどよい',
      button2_status: index === 1 ? 1 : 0,
      button2_content: 'もう少し強く',
      display_type: index === 0 ? 0 : 1,
      radio_button_status: index === 0 ? '1' : 0,
      android_link: '',
      ios_link: '',
      is_unity_link: 1,
      survey_category_id: 1,
    },
  }));
  // The links need the host of the request, so they are filled into copies and the shared list
  // stays as it is.
  app.get('/api/v2/popups/get_all_old_popup', (request) => {
    const customer = world.who(request)?.id;
    const link = `${hostOf(request)}/usr/qa`;
    return flag('popups')
      ? popups
          .filter(({ Popup }) => !hidden.has(`${customer} ${Popup.id}`))
          .map(({ Popup }) => ({ Popup: { ...Popup, android_link: link, ios_link: link } }))
      : [];
  });
  // Each of these calls means that the customer is done with the popup, so all of them hide it.
  for (const path of [
    'popups.json',
    'popups/add_popup_status_log',
    'popups/update_status_display',
  ]) {
    app.post(`/api/v2/${path}`, (request) => {
      const body = request.body as Fields;
      // The id comes either inside PopupAnswer or directly in the body.
      const { popup_id } = body.PopupAnswer ?? body;
      hidden.add(`${world.who(request)?.id} ${popup_id}`);
      return { status: 200 };
    });
  }
  app.get('/api/v2/popups/get_all_popup_marathon', () =>
    flag('marathon') ? { molecular: 10, denominator: 4 } : { molecular: 0, denominator: 0 },
  );

  // The title is the first slide's text without its first line break. Pictures count from 1: the
  // second slide of guide 39 is /images/coachs/39/2.png.
  const guides = (host: string) =>
    Object.entries(guideSlides).map(([id, slides]) => ({
      id: Number(id),
      title: slides[0].text.replace('\n', ''),
      // The guide of the therapists' cards opens from them, not on the home.
      display_method: id === '40' ? 1 : 0,
      arr_images: slides.map((_, index) => `${host}/images/coachs/${id}/${index + 1}.png`),
    }));
  app.get('/api/v2/coachs/get_all_coachs', (request) => ({
    status: 200,
    data: guides(hostOf(request)),
  }));
  app.get('/api/v2/coachs.json', (request) => {
    const seen = new Query(request, world).list('coach_ids');
    // Gives one guide at a time, the first that the app doesn't name as seen. Ids are turned into
    // texts because the list from the query holds texts.
    const next = guides(hostOf(request)).find(
      (one) => one.display_method === 0 && !seen.includes(String(one.id)),
    );
    // With nothing to show, data is an empty list, otherwise a single guide and not a list.
    return { status: 200, data: flag('flag_show_coach_mask') && next ? next : [] };
  });

  app.post('/api/v2/surveys/submit_survey_customer_answer', () => ({ status: 200 }));
  app.get('/api/v2/surveys.json', () => {
    // The period is counted from the world's start date, from 10 days before to 20 days after, so
    // the survey is running on that day.
    const survey: Survey = {
      id: 1,
      // The word is "velmora".
      password: Buffer.from('velmora').toString('base64'),
      start_date: addDays(world.startDate, -10),
      end_date: addDays(world.startDate, 20),
      Question: [
        {
          id: 1,
          type: '1',
          content: '施術の強さはいかがでしたか？',
          is_required: '1',
          Selection: ['弱い', 'ちょうどよい', '強い'].map((content, index) => ({
            id: index + 1,
            question_id: 1,
            content,
          })),
        },
        { id: 2, type: '3', content: 'ご意見をお聞かせください。', is_required: '0', min_char: 5 },
      ],
    };
    return [{ Survey: survey }];
  });
  // The answers aren't kept; the caller just gets a new id.
  app.post('/api/v2/surveys.json', () => ({ Answer: { answer_id: world.nextId() } }));

  // Ids of the customers who entered the bingo.
  const entered = new Set<number>();
  /** How many rewards each customer was told of. */
  const told = new Map<number, number>();
  const isIn = (id: number | undefined) => id !== undefined && entered.has(id);
  /** Each visit of the last weeks opens a cell. */
  const opened = (customer: Customer | undefined) => Math.min(world.visitsOf(customer).length, 4);
  // Three open cells make one reward. As opened stops at 4, nobody gets beyond one: 2 visits give
  // 0, 3 give 1, and 10 count as 4 and give 1 too.
  const wonBy = (customer: Customer | undefined) =>
    isIn(customer?.id) ? Math.floor(opened(customer) / 3) : 0;

  app.get('/api/v2/bingo/get_setting', (request) => ({
    status: 200,
    data: { is_approved: isIn(world.who(request)?.id) ? 1 : 0 },
  }));
  app.get('/api/v2/bingo/check_completion_popup', (request) => {
    const customer = world.who(request);
    const won = wonBy(customer);
    // Each reward is announced once. With 3 visits, 1 is more than 0, so the notice goes out and 1
    // is noted; the next request compares 1 with 1 and gets an empty list.
    const isNew = !!customer && won > (told.get(customer.id) ?? 0);
    if (isNew) told.set(customer.id, won);
    const notice: BingoCompletionNotice = {
      title: 'ビンゴ達成！',
      content: 'おめでとうございます。1列そろいました。',
      reward_type: 'POINT',
      reward_value_point: 100,
      expire_date: addDays(world.startDate, 60).replaceAll('-', '/'),
    };
    return { status: 200, data: isNew ? [notice] : [] };
  });
  app.post('/api/v2/bingo/approve_bingo', (request) => {
    // Entering again changes nothing, as a set holds each id once.
    entered.add(world.member(request).id);
    return { status: 200 };
  });
  app.get('/api/v2/bingo/detail', (request) => {
    const picture = (name: string) => `${hostOf(request)}/images/bingo/${name}`;
    const customer = world.who(request);
    // Cells open from the front: with 2 visits the missions at index 0 and 1 are completed. Every
    // fourth mission, from index 0, has a guide picture, the first one picture 1 and the others
    // picture 2. The entry period is written with slashes, start_date and end_date with hyphens.
    const data: BingoDetail = {
      is_approved: isIn(customer?.id) ? 1 : 0,
      start_date: addDays(world.startDate, -5),
      end_date: addDays(world.startDate, 25),
      title_image: picture('title/0'),
      background_color: '#F7E1C8',
      missions: bingoMissions.map(([mission_name], index) => ({
        id: index + 1,
        index: index + 1,
        image: picture(`mission/${index}`),
        mission_name,
        mission_description: `期間中に「${mission_name}」を達成するとマスが開きます。`,
        is_completed: index < opened(customer) ? 1 : 0,
        coach: {
          images: index % 4 ? [] : [`${hostOf(request)}/images/coachs/39/${index ? 2 : 1}.png`],
        },
      })),
      clear_image: picture('clear/0'),
      mission_conditions: bingoRewards.map((_, index) => ({
        gift_image: picture(`reward/${index}`),
        is_completed: index < wonBy(customer) ? 1 : 0,
      })),
      entry_period_from: addDays(world.startDate, -5).replaceAll('-', '/'),
      entry_period_to: addDays(world.startDate, 10).replaceAll('-', '/'),
      entry_image: picture('entry/0'),
      bingo_ticket_id: 1,
      description:
        '<p>特典は達成の翌日にお届けします。<br>マスは<strong>お会計の翌日</strong>に開きます。</p>',
      entry_description: '<p>エントリーは<strong>会員お一人様1回</strong>です。</p>',
    };
    return { status: 200, data };
  });
};
