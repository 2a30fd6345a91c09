import { renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { updateDataHomeScreen, updateParamsLoadHome } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { getPosition, isLocationAllowed } from '@/platform/location';

import { useCurrentLocation } from './useCurrentLocation';

jest.mock('@/platform/location', () => ({ getPosition: jest.fn(), isLocationAllowed: jest.fn() }));

const osaka = { latitude: 34.7, longitude: 135.5 };

it.each([
  ['is allowed', true, osaka, 0, 34.7, false],
  ['is allowed but not found', true, undefined, 0, 0, true],
  ['is not found again', true, undefined, 34.7, 34.7, false],
  ['has moved by some metres', true, { ...osaka, latitude: 34.7004 }, 34.7, 34.7, false],
  ['has moved on', true, { ...osaka, latitude: 34.702 }, 34.7, 34.702, false],
  ['is not allowed any more', false, undefined, 34.7, 0, true],
])('a position that %s', async (_, allowed, position, known, latitude, isNoticeDue) => {
  dispatch(updateDataHomeScreen({ loading: 0 }));
  const currentLongitude = known && osaka.longitude;
  dispatch(
    updateParamsLoadHome({
      latitude: 1,
      currentLatitude: known,
      currentLongitude,
      location_name: '近くのべるもら',
    }),
  );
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

it('leaves a place that the customer has picked', async () => {
  const picked = { latitude: 35.6, longitude: 139.7, location_name: '渋谷' };
  dispatch(updateParamsLoadHome({ ...picked, currentLatitude: 0, currentLongitude: 0 }));
  jest.mocked(isLocationAllowed).mockResolvedValue(true);
  jest.mocked(getPosition).mockResolvedValue(osaka);
  await renderHook(useCurrentLocation, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await waitFor(() => expect(getState().stack.paramsLoadHome.currentLatitude).toBe(34.7));
  expect(getState().stack.paramsLoadHome).toMatchObject(picked);
});
