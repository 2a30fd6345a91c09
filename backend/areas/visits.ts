/*
 * Serves a customer's past visits: the paged history, the reviews with their bonus points, the
 * popup that asks for a review, and the receipt as a PDF. History and reviews start from the
 * visits of the customer behind the request; order turns one party into the shape the app reads.
 * Reviews are written straight onto the booking and the customer's record in world, so the next
 * history shows them. Which visits the popup has asked about is remembered only in memory.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { Order, OrderHistory } from '../appTypes';
import { nominationFee } from '../catalogue';
import { priceOf } from '../checkOut';
import { portraitOf } from '../nominations';
import { known, Query } from '../query';
import { Refusal } from '../refusal';
import { partyOf, productLines, startOf, therapistsOf } from '../reservations';
import { hostOf, shopCommon } from '../shopCards';
import { addDays } from '../time';
import { likes, REVIEW_POINTS } from '../treatments';
import type { Booking, World } from '../world';

type Fields = Record<string, any>;

const nominationTypes = { PERSONAL: 1, MALE: 2, FEMALE: 3, NONE: 4 };

/** Days in which the app may ask how a visit was. */
const ASKED_FOR = 7;

/** Past treatments with their reviews, receipts and payment. */
export const register = (app: FastifyInstance, world: World): void => {
  // Builds one order from a party whose first booking stands for all: shop, start, length, price
  // and review come from it, while detail lines come from each member. The Therapists part pairs
  // its entries with the party by index, so therapistsOf has to keep the party's order.
  const order = (party: Booking[], host: string): Order => {
    const [visit] = party;
    const shop = world.shopById(visit.shopId)!;
    const customer = world.customerById(visit.customerId);
    const { remarks, url_for_booking_online_sp } = shopCommon(shop, { host });
    return {
      id: visit.id,
      no: shop.no,
      mst_shop_id: shop.id,
      shop_name: shop.name,
      image: { shop_no: shop.no, image: shop.photos[0] },
      url_type: shop.urlType,
      url_for_booking_online_sp,
      remarks,
      address: shop.address,
      latitude: shop.latitude,
      longitude: shop.longitude,
      place_id: shop.id % 3 ? `place-${shop.no}` : '',
      shop_telephone_no: shop.phone,
      treatment_start_datetime: startOf(visit),
      treatment_minutes: visit.minutes,
      number_of_customers: party.length,
      nomitation_type: {
        PERSONAL: '個人指名',
        MALE: '男性指名',
        FEMALE: '女性指名',
        NONE: '指名なし',
      }[visit.nomination.type],
      status: '2',
      is_receipt: 1,
      // Those of old times have been paid in all ways.
      app_status: visit.payment || visit.id % 2 === 0 ? '4' : '1',
      setting_price_display: shop.hidePrice ? 1 : 0,
      total_sub_total: priceOf(world, visit),
      registered_business_date: visit.date,
      OrderDetails: (visit.isOld === 'visit' ? [] : party).flatMap((one) => {
        // Detail ids are the booking id times ten plus the line index, so booking 123 gives 1230
        // and 1231. They stay distinct as long as a booking has no more than ten lines.
        const therapist = world.therapistById(one.therapistId)!;
        return productLines(shop, one).map((line, index) => ({
          id: one.id * 10 + index,
          product_name: line.product_name,
          sales_price: line.sales_price,
          sub_total: line.sales_price,
          TherapistNomination: one.isOld
            ? undefined
            : {
                mst_therapist_id: therapist.id,
                therapist_name: therapist.name,
                therapist_image: portraitOf(host, therapist),
                gender: therapist.sex,
                is_favorite: likes(customer, therapist, shop),
                show_web: 1,
                contract_type: therapist.id % 7 === 0 ? '5' : '1',
                // Paid once, however many courses it was.
                nomination_type: index === 0 ? nominationTypes[one.nomination.type] : 4,
                nomination_fee: index === 0 ? nominationFee(one.nomination) : 0,
              },
        }));
      }),
      OrderDetailRewardItem: visit.coupons.map((one) => ({
        receipt_name: String(one.name),
        name: String(one.name),
        unit: Number(one.unit),
        reward_item_value: Number(one.value),
      })),
      // Afterwards everybody knows who it was.
      Therapists: therapistsOf(world, party, host).map((one, index) =>
        visit.isOld
          ? null!
          : { ...one, therapist_name: world.therapistById(party[index].therapistId)?.name },
      ),
      ...(visit.review && { Review: visit.review }),
    };
  };

  // Compared as text, so 1 and '1' both count as posted. A visit without a review is not posted.
  const isPosted = ({ review }: Booking) => String(review?.status) === '1';

  const history = (
    request: FastifyRequest,
    isMeant: (visit: Booking) => boolean = () => true,
  ): OrderHistory => {
    const query = new Query(request, world);
    const id = query.text('order_id');
    // Without an order_id all visits of the customer pass this half of the filter; with one, at
    // most that visit remains.
    const visits = world
      .visitsOf(world.who(request))
      .filter((visit) => (!id || String(visit.id) === id) && isMeant(visit));
    const offset = query.number('offset');
    // total_count is taken before the page is cut, so the app can tell how many more there are.
    // Only the visits on the page are turned into orders.
    return {
      orders: visits
        .slice(offset, offset + query.number('limit', 10))
        .map((visit) => order(partyOf(world, visit), hostOf(request))),
      total_count: visits.length,
    };
  };
  app.get('/api/v2/orders/get_order_history', (request) => history(request));
  // Those that wait for a review.
  app.get('/api/v2/orders/api_sco_get_order_history', (request) =>
    history(request, (visit) => !isPosted(visit)),
  );
  app.get('/api/v2/reviewsv3.json', (request) =>
    history(request).orders?.map((one) => ({ Order: one })),
  );

  const rate = (request: FastifyRequest) => {
    // customer_id is taken out of the body so that it does not end up in the stored review. A body
    // without Review gives empty fields, and then no visit matches.
    const { customer_id, ...fields } = ((request.body as Fields).Review ?? {}) as Fields;
    const visit = known(
      world.visitsOf(world.who(request)).find((one) => String(one.id) === String(fields.order_id)),
      'ご利用履歴が見つかりませんでした。',
    );
    // A posted review blocks another POST, but a PUT may still change it.
    if (isPosted(visit) && request.method === 'POST') {
      throw new Refusal('この施術のレビューは投稿済みです。');
    }
    const now = world.stampNow();
    const { record } = world.customerById(visit.customerId)!;
    // Has to be read before the review is merged below; afterwards the old state is gone and the
    // points could not depend on the change.
    const wasPosted = isPosted(visit);
    // Counts a visit when its first review is stored, even as a draft, and therefore has to run
    // before visit.review is set.
    if (!visit.review) record.count_review = Number(record.count_review) + 1;
    // Later spreads win: defaults first, then the stored review, then the new fields. An edit thus
    // keeps the first created stamp, and a status that is not sent stays as it was.
    visit.review = { id: visit.id, created: now, status: '0', ...visit.review, ...fields };
    visit.review.modified = now;
    // Points come with the step from not posted to posted. A draft with status '0' earns nothing,
    // saving it with '1' adds REVIEW_POINTS, and editing it while posted adds none.
    if (isPosted(visit) && !wasPosted) {
      record.current_bonus_point = Number(record.current_bonus_point) + REVIEW_POINTS;
    }
    return { status: 200 };
  };
  app.post('/api/v2/reviewsv3.json', rate);
  app.put('/api/v2/reviewsv3.json', rate);
  app.post('/api/v2/reviewsv3/update_review_order.json', rate);

  // The popup asks once for each visit, in the days after it.
  const asked = new Set<string>();
  app.get('/api/v2/get_setting_data', (request) => {
    const id = new Query(request, world).text('order_id');
    const visit = world.visitsOf(world.who(request)).find((one) => String(one.id) === id);
    // The seventh day back still counts: on 2027-01-08 a visit of 2027-01-01 is recent. An unknown
    // order gives false.
    const isRecent = !!visit && visit.date >= addDays(world.businessNow().date, -ASKED_FOR);
    return { status: 200, data: isRecent && !isPosted(visit) && !asked.has(id) };
  });
  app.put('/api/v2/sco_update_date_show_popup.json', (request) => {
    // Stored as text because get_setting_data looks it up with the text from the query; a number
    // would not match in the Set.
    asked.add(String((request.body as Fields).Review?.order_id));
    return { status: 200 };
  });

  app.get('/api/v2/receipt_download', (request) => {
    const id = new Query(request, world).text('number_id');
    return { status: 200, data: { url: `${hostOf(request)}/usr/receipts/receipt_${id}.pdf` } };
  });
  app.get('/api/v2/receipt_delete', () => ({ status: 200 }));
  app.get<{ Params: { file: string } }>('/usr/receipts/:file', (request, reply) => {
    // Removes the leading non-digits, and parseInt stops at the dot: receipt_123.pdf becomes
    // 123.pdf and then 123.
    const id = parseInt(request.params.file.replace(/\D*/, ''), 10);
    const visit = world.bookings.find((one) => one.id === id);
    return reply
      .type('application/pdf')
      .send(receipt(id, visit ? priceOf(world, visit) : 0, visit?.date ?? ''));
  });
};

/** A one-page PDF with the few lines of a receipt. */
const receipt = (id: number, price: number, date: string): Buffer => {
  // Each line is a text block of its own, so its position counts from the page's origin: y is 740,
  // 700 and 660, with the first line larger. The lines go into PDF strings unescaped and must not
  // contain unpaired parentheses.
  const text = [`Receipt No. ${id}`, date, `JPY ${price.toLocaleString('en')}`]
    .map((line, index) => `BT /F1 ${index ? 16 : 22} Tf 60 ${740 - index * 40} Td (${line}) Tj ET`)
    .join('\n');
  // The position in this array is the object number used in references: 2 0 R is the second entry.
  // Moving or inserting an entry means renumbering the references and adjusting the size in the
  // trailer.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // The offset has to be taken before the object is appended. The first object begins at 9,
    // right after the header line, and is listed as 0000000009. Each table entry is 20 bytes long,
    // including the blank before the line break.
    const at = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(at).padStart(10, '0')} 00000 n \n`;
  });
  // Where the xref table begins, which startxref has to name. Its size of 6 is the five objects
  // plus the free entry 0.
  const table = file.length;
  file += `xref\n0 6\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size 6 /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
  // latin1 writes one byte per character, which makes the string lengths used for the offsets and
  // the stream length correct as byte counts.
  return Buffer.from(file, 'latin1');
};
