import { useIsFocused } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';

import { returnToApp } from '@/testing/returnToApp';

import { useVisit } from './useClock';

jest.mock('@react-navigation/native', () => ({ useIsFocused: jest.fn() }));

test('each return to the screen is a visit, and each to the app that finds it in front', async () => {
  const focused = jest.mocked(useIsFocused).mockReturnValue(true);
  const { result, rerender } = await renderHook(useVisit);
  const visits = [result.current];
  for (const isHere of [false, true]) {
    focused.mockReturnValue(isHere);
    await rerender(undefined);
    visits.push(result.current);
    await returnToApp();
    visits.push(result.current);
  }
  expect(visits).toEqual([1, 0, 0, 2, 3]);
});
