import { renderHook } from '@testing-library/react-native';

import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { addLinkListener, getLaunchLink } from '@/platform/links';

import { forgetLaunchLink, useIncomingLinks } from './useIncomingLinks';

jest.mock('@/features/links/linkRouter', () => ({ handleOpenSchemesVelmora: jest.fn() }));
jest.mock('@/platform/links');

const routed = () => jest.mocked(handleOpenSchemesVelmora).mock.calls.map(([link]) => link);

test('follows each link once, a second after it came, and the launch link once a start', async () => {
  jest.useFakeTimers();
  jest.mocked(getLaunchLink).mockResolvedValue('a');
  const listeners: ((link: string) => void)[] = [];
  jest.mocked(addLinkListener).mockImplementation((listener) => {
    listeners.push(listener);
    return () => undefined;
  });
  const { unmount } = await renderHook(useIncomingLinks);
  const [receive] = listeners;

  jest.advanceTimersByTime(999);
  receive('a');
  expect(routed()).toEqual([]);
  receive('b');
  jest.advanceTimersByTime(1);
  expect(routed()).toEqual(['a']);
  jest.advanceTimersByTime(1998);
  receive('b');
  jest.advanceTimersByTime(1);
  receive('b');
  jest.advanceTimersByTime(1000);
  expect(routed()).toEqual(['a', 'b', 'b']);

  await unmount();
  const next = await renderHook(useIncomingLinks);
  expect(getLaunchLink).toHaveBeenCalledTimes(1);

  await next.unmount();
  forgetLaunchLink();
  jest.mocked(getLaunchLink).mockResolvedValue('c');
  await renderHook(useIncomingLinks);
  jest.advanceTimersByTime(1000);
  expect(routed()).toEqual(['a', 'b', 'b', 'c']);
  jest.useRealTimers();
});
