import { addDocument } from './documentStore';

const project = JSON.stringify({ projectId: 'logs', apiKey: 'k1' });

test('a document is sent with the type of each value', async () => {
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{}'));
  await addDocument(project, 'log_screen_coupons', {
    time: '2027-01-06 10:02:00',
    coupons: [{ id: 5, rate: 0.5, used: false }],
    shop: null,
    missing: undefined,
  });
  const [address, { body } = {}] = send.mock.lastCall ?? [];
  expect(address).toBe(
    'https://firestore.googleapis.com/v1/projects/logs/databases/(default)/documents/log_screen_coupons?key=k1',
  );
  const coupon = {
    id: { integerValue: '5' },
    rate: { doubleValue: 0.5 },
    used: { booleanValue: false },
  };
  expect(JSON.parse(body as string)).toEqual({
    fields: {
      time: { stringValue: '2027-01-06 10:02:00' },
      coupons: { arrayValue: { values: [{ mapValue: { fields: coupon } }] } },
      shop: { nullValue: null },
    },
  });
});

test('a refused document and a missing project are failures', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('', { status: 403 }));
  await expect(addDocument(project, 'logs', {})).rejects.toThrow('403');
  await expect(addDocument('', 'logs', {})).rejects.toThrow('No project');
});
