import { waitFor } from '@testing-library/react-native';

import { register } from '@/data/ports';
import '@/data/store/store';
import { downloadAndOpen } from '@/platform/files';
import { backend } from '@/testing/backend';

import { downloadFile } from './receipts';

jest.mock('@/platform/files', () => ({ downloadAndOpen: jest.fn() }));
const open = jest.mocked(downloadAndOpen);
const DROP = 'receipt_delete';

it('lets the server drop its copy once the receipt was shown, and only then', async () => {
  const showText = jest.fn();
  register({ popup: { showText } as never });

  open.mockRejectedValueOnce(new Error('404'));
  downloadFile('https://api.example/receipts/lost.pdf');
  await waitFor(() => expect(showText).toHaveBeenCalled());
  expect(showText.mock.calls[0][0]).toMatchObject({ title: 'エラー', showErrorIcon: true });
  expect(await backend.requests(DROP)).toEqual([]);

  open.mockResolvedValueOnce();
  downloadFile('https://api.example/receipts/abc.pdf');
  await waitFor(async () =>
    expect((await backend.requests(DROP)).map(({ query }) => query)).toEqual([
      { receipt_file: 'abc' },
    ]),
  );
  expect(open).toHaveBeenLastCalledWith('https://api.example/receipts/abc.pdf', 'abc.pdf');
});
