import { readFileSync } from 'node:fs';

// Rooms of the house, from the ground up: each may import only from those before it.
const rooms = ['types', 'resources', 'platform', 'navigation', 'data', 'ui', 'features', 'shell'];

// The same within data.
const dataRooms = [
  ...['util', 'api', 'store', 'requests', 'shops', 'destinations', 'booking', 'session'],
];

// The same for the areas of features, so that they never import each other in a ring.
const areas = [
  ...['links', 'campaign', 'auth', 'therapist', 'menu', 'search', 'calendar', 'shop', 'confirm'],
  ...['reservation', 'waiting', 'today', 'history', 'wallet', 'payment', 'mypage', 'messages'],
  'home',
];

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

const ownModules = {
  paths: [
    {
      name: 'react-native',
      importNames: ['Modal'],
      message: 'Use src/ui/Modal: iPhones show only one of these at a time.',
    },
    {
      name: 'react-native',
      importNames: ['ActivityIndicator'],
      message: 'Use src/ui/Spinner, which screen readers can name.',
    },
  ],
  patterns: [
    { group: facilities, message: 'Use our own module in src/platform.' },
    { group: ['redux-saga/effects'], message: 'Use typed-redux-saga.' },
  ],
};

const tests = ['src/**/*.test.{ts,tsx}'];

/** What the files of one place may not import; only screens and their like are held to our own modules. */
function imports(files, patterns) {
  const rule = (paths, all) => ({ 'no-restricted-imports': ['error', { paths, patterns: all }] });
  return [
    { files, rules: rule([], patterns) },
    {
      files,
      excludeFiles: [...tests, 'src/platform/**'],
      rules: rule(ownModules.paths, [...ownModules.patterns, ...patterns]),
    },
  ];
}

const above = (room) =>
  rooms.slice(rooms.indexOf(room) + 1).map((other) => ({
    regex: `^(@|(\\.\\./)+)/?${other}/`,
    message: `${room} may import only from the rooms before it: ${rooms.join(', ')}.`,
  }));

// `destinations` is a file, so the rooms lie beside it.
const laterInData = (room) => [
  ...above('data'),
  ...dataRooms.slice(dataRooms.indexOf(room) + 1).map((other) => ({
    regex: `^(@/data|${room === 'destinations' ? '' : '(\\.\\./)*\\.'}\\.)/${other}(/|$)`,
    message: `${room} may import only from the rooms of data before it: ${dataRooms.join(', ')}.`,
  })),
];

const kit = [...readFileSync('src/ui/UiKit.ts', 'utf8').matchAll(/from '\.\/(.+)'/g)];
const partOfKit = {
  regex: `^@/ui/(${kit.map(([, part]) => part).join('|')})$`,
  message: 'Use src/ui/UiKit.',
};

/** Other areas are imported by their full name, so that one look tells them from one's own. */
const later = (area) => [
  ...above('features'),
  partOfKit,
  ...areas.slice(areas.indexOf(area) + 1).map((other) => ({
    regex: `^@/features/${other}/`,
    message: `${area} may import only from the areas before it: ${areas.join(', ')}.`,
  })),
];
const outOf = (depth) => ({
  regex: `^(\\.\\./){${depth + 1}}(${areas.join('|')})/`,
  message: 'Name the whole way: @/features/...',
});

export default {
  plugins: ['typescript', 'react', 'import', 'oxc'],
  categories: { correctness: 'error' },
  options: { denyWarnings: true, reportUnusedDisableDirectives: 'error' },
  ignorePatterns: ['dist', 'android', 'ios', '.expo', '.cache', 'public', 'src/assets'],
  rules: {
    'no-unused-vars': ['error', { args: 'none', ignoreRestSiblings: true }],
    'no-unused-private-class-members': 'off',
    'no-useless-escape': 'off',
    'react/preserve-manual-memoization': 'off',
    'react/no-children-prop': 'off',
    eqeqeq: ['error', 'always', { null: 'ignore' }],
    'import/no-cycle': ['error', { ignoreTypes: true }],
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'error',
    'typescript/consistent-type-imports': [
      'error',
      { disallowTypeAnnotations: false, fixStyle: 'inline-type-imports' },
    ],
    'typescript/no-explicit-any': 'error',
  },
  overrides: [
    ...rooms.flatMap((room) => imports([`src/${room}/**`], above(room))),
    // Tests in data may use all of it.
    ...dataRooms.flatMap((room) =>
      imports([`src/data/${room}/**`, `src/data/${room}.ts`], laterInData(room)).slice(1),
    ),
    ...areas.flatMap((area) =>
      [0, 1, 2].flatMap((depth) =>
        imports(
          [`src/features/${area}/${'*/'.repeat(depth)}*.{ts,tsx}`],
          [...later(area), outOf(depth)],
        ),
      ),
    ),
    {
      files: ['src/platform/**', 'backend/**', 'e2e/**', '**/*.test.{ts,tsx}'],
      rules: { 'typescript/no-explicit-any': 'off' },
    },
    {
      files: tests,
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
  ],
};
