/* global jest */
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
// Nothing has a size in tests: lists take 900 and their rows 100.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 400, height: 900 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 400, height: 900 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 400, height: 100 }),
}));
// Popups and sheets as Android shows them, with its back key.
jest.mock('@/ui/Modal', () => jest.requireActual('../src/ui/Modal.tsx'));
// As in a browser: the library for phones warns of all that it can't do here.
jest.mock('@/platform/localNotifications', () =>
  jest.requireActual('../src/platform/localNotifications.web.ts'),
);

jest.mock('expo-crypto', () => ({
  getRandomValues: (bytes) => require('node:crypto').webcrypto.getRandomValues(bytes),
}));
// Tests press faster than people read.
jest.mock('@/ui/popup/useFirstMoment', () => ({ useFirstMoment: jest.fn(() => false) }));
