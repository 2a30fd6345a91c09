const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The stand-in backend and the tests are no part of the app.
config.resolver.blockList = [/\/backend\/.*/, /\/e2e\/.*/, /\.test\.tsx?$/];

// Modules run when they are first needed, not all of them before the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

module.exports = config;
