import { payOrder } from './checkOut';
import { known } from './query';
import { Refusal } from './refusal';
import { addDays } from './time';
import type { Customer, World } from './world';

export type Fields = Record<string, any>;
type Card = {
  cardNo: string;
  holderName: string;
  expire: string;
  cardSeq: string;
  cardName: string;
};
type GiftCard = {
  id: number;
  customerId: number;
  gift_card_number: string;
  amount: number;
  /** "0" not sent, "1" sent, "2" charged as points, "3" used, "4" expired. */
  status: string;
  created_at: string;
};
export type Ticket = {
  reward_item_id: number;
  customerId: number;
  order_id: number;
  name: string;
  time: string;
};
export type Payment = {
  id: string;
  customer: Customer;
  kind: 'gift' | 'point' | 'ticket' | 'order';
  amount: number;
  body: Fields;
  state: 'open' | 'paid' | 'cancelled' | 'refused';
  asked: number;
  result?: Fields;
};

/** How the payment providers behave, set on the page of switches. */
export type Providers = {
  /** The bank of a registered card asks its holder on a page of its own, in a text, or not at all. */
  bank: 'page' | 'html' | 'none';
  /** Nobody's payment is accepted. */
  refuses: boolean;
  /** How many questions about a payment come too early. */
  late: number;
  /** How many questions about a payment fail. */
  broken: number;
  /** A card page tells its end twice, in two ways. */
  endsTwice: boolean;
};

/** What customers have paid for: gift cards, charge points, service tickets and treatments. */
export class Purse {
  /** Registered credit cards by customer id. */
  readonly cards = new Map<number, Card>();
  readonly giftCards: GiftCard[];
  readonly tickets: Ticket[] = [];
  readonly providers: Providers = {
    bank: 'page',
    refuses: false,
    late: 1,
    broken: 0,
    endsTwice: false,
  };
  private readonly payments = new Map<string, Payment>();

  constructor(private readonly world: World) {
    const today = world.startDate;
    this.giftCards = ['0', '1', '2', '3', '4'].map((status, index) => ({
      id: 501 + index,
      customerId: 90001,
      gift_card_number: this.giftNumber(),
      amount: [10000, 5000, 10000, 3000, 5000][index],
      status,
      created_at: `${addDays(today, -3 - index * 40)} 12:00:00`,
    }));
    this.giftCards.unshift({
      ...this.giftCards[0],
      id: 500,
      gift_card_number: '発行準備中',
      created_at: `${today} 09:00:00`,
    });
    this.cards.set(90007, {
      cardNo: '************4242',
      holderName: 'YUI FUJII',
      expire: '08/30',
      cardSeq: '0',
      cardName: 'VISA',
    });
    this.addTickets(world.customerById(90001)!, '施術回数券 60分', 8701);
  }

  giftNumber(): string {
    return `98${String(this.world.nextId()).padStart(11, '0')}`;
  }

  private addTickets(customer: Customer, name: string, orderId: number): void {
    for (let i = 0; i < 5; i++) {
      this.tickets.push({
        reward_item_id: this.world.nextId(),
        customerId: customer.id,
        order_id: orderId,
        name: name.replace(/×.*/, ''),
        time: this.world.stampNow(),
      });
    }
  }

  start(customer: Customer, kind: Payment['kind'], body: Fields): Payment {
    const payment: Payment = {
      id: `P${this.world.nextId()}`,
      customer,
      kind,
      amount: Number(body.amount) || 0,
      body,
      state: 'open',
      asked: 0,
    };
    this.payments.set(payment.id, payment);
    return payment;
  }

  payment(id: unknown): Payment {
    return known(this.payments.get(String(id)), '決済の情報が見つかりませんでした。');
  }

  /** A charge of a registered card that comes again, as from a browser whose connection was cut. */
  charged({ payment_amount_id: id, card_seq }: Fields): Payment | undefined {
    if (!id || card_seq === undefined) return undefined;
    return [...this.payments.values()].find(
      ({ body, state }) =>
        state === 'paid' &&
        body.card_seq !== undefined &&
        String(body.payment_amount_id) === String(id),
    );
  }

  /** What the customer's consent leads to. */
  pay(payment: Payment): void {
    if (payment.state === 'open') payment.state = this.providers.refuses ? 'refused' : 'paid';
  }

  /** The first question after a payment comes too early, as with the real providers. */
  outcome(id: unknown): Fields {
    const payment = this.payment(id);
    payment.asked += 1;
    if (this.providers.broken > 0) {
      this.providers.broken -= 1;
      throw new Refusal('', { status: 503 });
    }
    if (payment.state === 'open') throw new Refusal('お支払いが完了していません。');
    if (payment.state === 'cancelled') throw new Refusal('決済がキャンセルされました。');
    if (payment.state === 'refused') throw new Refusal('お支払いが承認されませんでした。');
    return payment.asked <= this.providers.late ? [] : this.settle(payment);
  }

  /** Hands over what was paid for, once, and tells what that was. */
  settle(payment: Payment): Fields {
    payment.result ??= this[payment.kind](payment);
    return payment.result;
  }

  private ticket({ customer, amount, body }: Payment): Fields {
    const id = this.world.nextId();
    this.addTickets(customer, String(body.ticket_name), id);
    return { id, order_id: id, ticket_name: body.ticket_name, amount };
  }

  private order(payment: Payment): Fields {
    return payOrder(this.world, payment);
  }

  private gift(payment: Payment): Fields {
    return this.addGiftCard(payment, '0');
  }

  /** Points are a gift card that its buyer has charged already. */
  private point(payment: Payment): Fields {
    const { record } = payment.customer;
    const answer = this.addGiftCard(payment, '2');
    record.current_charge_point = Number(record.current_charge_point) + payment.amount;
    record.current_bonus_point =
      Number(record.current_bonus_point) + answer.amount_of_bonus_point_given;
    return answer;
  }

  private addGiftCard({ customer, amount }: Payment, status: GiftCard['status']) {
    const card = {
      id: this.world.nextId(),
      gift_card_number: this.giftNumber(),
      amount,
      status,
      created_at: this.world.stampNow(),
    };
    this.giftCards.unshift({ ...card, customerId: customer.id });
    return { ...card, amount_of_bonus_point_given: amount >= 10000 ? amount * 0.05 : 0 };
  }
}
