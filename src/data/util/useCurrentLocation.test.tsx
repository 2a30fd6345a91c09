import { renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/store/access';
import { updateDataHomeScreen, updateParamsLoadHome } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { getPosition, isLocationAllowed } from '@/platform/location';

import { useCurrentLocation } from './useCurrentLocation';

jest.mock('@/platform/location', () => ({ getPosition: jest.fn(), isLocationAllowed: jest.fn() }));

it.each([
  ['is allowed', true, { latitude: 34.7, longitude: 135.5 }, 34.7, false],
  ['is allowed but not found now', true, undefined, 1, false],
  ['is not allowed', false, undefined, 0, true],
])('a position that %s', async (_, allowed, position, latitude, isNoticeDue) => {
  dispatch(updateDataHomeScreen({ loading: 0 }));
  dispatch(updateParamsLoadHome({ latitude: 1, currentLatitude: 1, location_name: '渋谷' }));
  jest.mocked(isLocationAllowed).mockResolvedValue(allowed);
  if (position) jest.mocked(getPosition).mockResolvedValue(position);
  else jest.mocked(getPosition).mockRejectedValue(new Error('timeout'));

  const { result } = await renderHook(useCurrentLocation, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });

  await waitFor(() =>
    expect(getState().stack.paramsLoadHome).toMatchObject({
      latitude,
      currentLatitude: latitude,
      location_name: '近くのべるもら',
    }),
  );
  expect(result.current.shouldShowLocationPermissionPopup).toBe(isNoticeDue);
});
