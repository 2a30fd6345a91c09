const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The stand-in backend and the tests are no part of the app.
config.resolver.blockList = [/\/backend\/.*/, /\/e2e\/.*/, /\.test\.tsx?$/];

module.exports = config;
