import expo from 'eslint-config-expo/flat.js';
import globals from 'globals';

// Rooms of the house, from the ground up: each may import only from those before it.
const rooms = ['types', 'resources', 'platform', 'navigation', 'data', 'ui', 'features', 'shell'];
const zones = rooms.slice(0, -1).map((room, index) => ({
  target: `./src/${room}`,
  from: rooms.slice(index + 1).map((above) => `./src/${above}`),
  message: `${room} may import only from: ${rooms.slice(0, index).join(', ') || 'nothing'}.`,
}));

// The same for the areas of features, so that they never import each other in a ring.
const areas = [
  ...['links', 'campaign', 'auth', 'therapist', 'menu', 'search', 'calendar', 'shop', 'confirm'],
  ...[
    'reservation',
    'waiting',
    'today',
    'history',
    'wallet',
    'payment',
    'mypage',
    'messages',
    'home',
  ],
];
const areaZones = areas.slice(0, -1).map((area, index) => ({
  target: `./src/features/${area}`,
  from: areas.slice(index + 1).map((above) => `./src/features/${above}`),
  message: `${area} may import only from: ${areas.slice(0, index).join(', ') || 'no area'}.`,
}));

// Packages that reach out of the app are used through our own modules in src/platform.
const facilities = [
  '@react-native-async-storage/*',
  '@react-native-community/*',
  '@react-native-firebase/*',
  'expo-application',
  'expo-brightness',
  'expo-calendar',
  'expo-camera',
  'expo-clipboard',
  'expo-crypto',
  'expo-device',
  'expo-file-system',
  'expo-linking',
  'expo-location',
  'expo-notifications',
  'expo-secure-store',
  'expo-splash-screen',
  'expo-sqlite',
  'maplibre-gl',
  'react-native-file-viewer-turbo',
  'react-native-maps',
  'react-native-webview',
];

export default [
  {
    ignores: ['node_modules', 'dist', 'android', 'ios', '.expo', '.cache', 'public', 'src/assets'],
  },
  ...expo,
  {
    files: ['**/*.{ts,tsx,mjs,js}'],
    settings: {
      'import/resolver': { typescript: { project: './tsconfig.json' }, node: true },
    },
    rules: {
      'import/no-cycle': ['error', { ignoreExternal: true }],
      'import/no-restricted-paths': ['error', { zones: [...zones, ...areaZones] }],
      'import/order': [
        'error',
        {
          groups: [['builtin', 'external'], 'internal', ['parent', 'sibling', 'index']],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          'newlines-between': 'always',
        },
      ],
      'import/no-named-as-default': 'off',
      'import/no-named-as-default-member': 'off',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': [
        'error',
        { disallowTypeAnnotations: false, fixStyle: 'inline-type-imports' },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**', 'src/testing/**', '**/*.test.{ts,tsx}'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              importNames: ['Modal'],
              message: 'Use src/ui/Modal: iPhones show only one of these at a time.',
            },
          ],
          patterns: [
            { group: facilities, message: 'Use our own module in src/platform.' },
            { group: ['redux-saga/effects'], message: 'Use typed-redux-saga.' },
          ],
        },
      ],
    },
  },
  {
    files: ['src/platform/**/*.{ts,tsx}', 'backend/**/*.ts', '**/*.test.{ts,tsx}', 'e2e/**/*.ts'],
    rules: { '@typescript-eslint/no-explicit-any': 'off' },
  },
  {
    files: ['src/**/*.test.{ts,tsx}'],
    rules: {
      'no-restricted-properties': [
        'error',
        {
          object: 'fireEvent',
          property: 'press',
          message: 'Use press or pressOn of @/testing/hands: they find out dead buttons.',
        },
      ],
    },
  },
  {
    files: ['scripts/**', 'bench/**', 'e2e/**', 'jest/**', 'backend/**', 'art/**', '*.{js,mjs,ts}'],
    languageOptions: { globals: globals.node },
  },
];
