/** Everything runs in the shops' time zone. */
process.env.TZ = 'Asia/Tokyo';

const untranspiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@react-navigation/.*',
  '@shopify/.*',
  'react-redux',
  '@reduxjs/toolkit',
  'immer',
  'redux',
  'redux-saga',
  '@redux-saga',
  'typed-redux-saga',
  'htmlparser2',
  'domhandler',
  'domelementtype',
  'domutils',
  'dom-serializer',
  'entities',
  '@noble/.*',
];

module.exports = {
  preset: 'jest-expo',
  resolver: 'react-native-worklets/jest/resolver',
  roots: ['<rootDir>/src', '<rootDir>/backend'],
  setupFiles: [
    '<rootDir>/jest/environment.js',
    '<rootDir>/jest/natives.js',
    '<rootDir>/jest/network.js',
  ],
  setupFilesAfterEnv: ['<rootDir>/jest/eachTest.ts'],
  globalSetup: '<rootDir>/jest/startBackends.js',
  globalTeardown: '<rootDir>/jest/stopBackends.js',
  transformIgnorePatterns: [`/node_modules/(?!(.pnpm|${untranspiled.join('|')}))`],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  testTimeout: 120000,
  // The search for new chat messages goes on for as long as a customer is signed in.
  forceExit: true,
};
