import { register } from '@/data/ports';

import { withOverlay } from './overlay';

test('stays while a step that was started inside another one still runs', async () => {
  const overlay = { show: jest.fn(), hide: jest.fn() };
  const unregister = register({ overlay });
  let end = () => {};
  const inner = () => withOverlay(() => new Promise<void>((resolve) => (end = resolve)));

  let started: Promise<void> | undefined;
  await withOverlay(async () => {
    started = inner();
  });
  expect(overlay.hide).not.toHaveBeenCalled();
  end();
  await started;
  expect(overlay.hide).toHaveBeenCalledTimes(1);

  await expect(withOverlay(() => Promise.reject(new Error('500')))).rejects.toThrow('500');
  expect(overlay.hide).toHaveBeenCalledTimes(2);
  unregister();
});
