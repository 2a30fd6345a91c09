import { BrokenAnswer } from '@/data/util/response';

import { sendOnce } from './sendOnce';

jest.mock('@/data/api/signedIn', () => ({ customerId: () => '1' }));

const texts = { undone: 'not done', unknown: 'nobody knows' };
const cut = new Error('Network Error');
const refusal = (status: number, ErrorDetail?: string) => ({ status, data: { ErrorDetail } });

/** A server that does what it is sent, and fails as told on the way back. */
function server() {
  const made: string[] = [];
  const trouble = { send: [] as unknown[], find: [] as unknown[], isDeaf: false };
  const pass = (list: unknown[]) => {
    const failure = list.shift();
    if (failure) throw failure;
  };
  return {
    made,
    trouble,
    press: (name = 'booking') =>
      sendOnce(name, {
        send: async () => {
          if (!trouble.isDeaf) made.push(name);
          pass(trouble.send);
          return name;
        },
        find: async () => {
          pass(trouble.find);
          return made.includes(name) ? name : null;
        },
        texts,
      }).catch((failure: { message?: string; data?: { ErrorDetail?: string } }) =>
        String(failure.message ?? failure.data?.ErrorDetail),
      ),
  };
}

test.each([
  ['a cut connection', cut],
  ['a time-out', new Error('timeout of 30000ms exceeded')],
  ['the page of a proxy', new BrokenAnswer()],
  ['HTTP 502', refusal(502)],
])('what was done counts as done after %s', async (name, failure) => {
  const { made, trouble, press } = server();
  trouble.send.push(failure);
  expect(await press(name)).toBe(name);
  expect(made).toEqual([name]);
});

test('who presses again on another screen before the answer is there gets the same one', async () => {
  const { made, press } = server();
  expect(await Promise.all([press(), press()])).toEqual(['booking', 'booking']);
  expect(made).toHaveLength(1);
});

test('while nobody knows, the next tries only look', async () => {
  const { made, trouble, press } = server();
  trouble.send.push(cut);
  trouble.find.push(cut, refusal(500));
  expect(await press()).toBe(texts.unknown);
  expect(await press()).toBe(texts.unknown);
  expect(await press()).toBe('booking');
  expect(made).toHaveLength(1);
  // It is settled: a second booking is meant.
  await press();
  expect(made).toHaveLength(2);
});

test('what was not done is said so, and can be sent again', async () => {
  const { made, trouble, press } = server();
  trouble.isDeaf = true;
  trouble.send.push(cut, refusal(500, '混み合っています'));
  expect(await press('lost')).toBe(texts.undone);
  expect(await press('lost')).toBe('混み合っています');
  trouble.isDeaf = false;
  expect(await press('lost')).toBe('lost');
  expect(made).toEqual(['lost']);
});

test('a refusal is final: nothing is looked up', async () => {
  const { trouble, press } = server();
  trouble.send.push(refusal(400, '満席です'));
  trouble.find.push(cut);
  expect(await press('refused')).toBe('満席です');
});
