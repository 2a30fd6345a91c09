import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import type { MapViewProps } from 'react-native-maps';

import { MapArea, type MapHandle } from './map';

let mockView: MapViewProps;
const mockMove = jest.fn();
jest.mock('react-native-maps', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return {
    __esModule: true,
    default: function MapView(props: MapViewProps & { ref: React.Ref<object> }) {
      mockView = props;
      useImperativeHandle(props.ref, () => ({ animateToRegion: mockMove }));
      return null;
    },
  };
});

test('a map that was still on its way shows what it was last asked for', async () => {
  const japan = { latitude: 36, longitude: 137, latitudeDelta: 25, longitudeDelta: 17 };
  const tokyo = { latitude: 35.7, longitude: 139.7, latitudeDelta: 0.1, longitudeDelta: 0.1 };
  const map = createRef<MapHandle>();
  await render(<MapArea ref={map} region={japan} theme="light" />);
  map.current?.showRegion(japan);
  map.current?.showRegion(tokyo);
  mockMove.mockClear();
  await act(async () => mockView.onMapReady?.());
  expect(mockMove.mock.calls).toEqual([[tokyo]]);
});
