const { getDefaultConfig } = require('expo/metro-config');

// In a customer's hands the app would look for the stand-in backend on the phone itself.
const isForPhones = process.argv.some((word) => /^(export:embed|run:(android|ios))$/.test(word));
if (isForPhones && process.env.NODE_ENV === 'production' && !process.env.EXPO_PUBLIC_API_HOST) {
  throw new Error('A release for phones needs EXPO_PUBLIC_API_HOST: see .env.example.');
}

const config = getDefaultConfig(__dirname);

// The bundler writes the settings into a release's code, and keeps that for the next release. In
// development they are read at each start.
if (process.env.NODE_ENV === 'production') {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  config.cacheVersion += JSON.stringify(settings.sort());
}

// Modules run when they are first needed, not all of them before the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

/**
 * Libraries make errors while they load, for whose stack a browser reads the file again up to where it
 * was called from. A call from a line of its own keeps that short. Phones run the app at once.
 */
config.serializer.getRunModuleStatement = (id, prefix = '') =>
  `typeof document === 'undefined' ? ${prefix}__r(${id}) : queueMicrotask(() => ${prefix}__r(${id}));`;

// In brackets, a module's code is compiled while its file comes in, not when the module first runs.
config.transformer.minifierConfig.output.wrap_func_args = true;

// Some packages ask for these in the old way, some in the new: one copy is enough.
const once = /^(immer|redux-saga|@redux-saga)(\/|$)/;
/**
 * Of the HTML parser we take the reading, not its tree of a document. `Animated` would bring all kinds of
 * lists into a browser's first load, though none of ours moves as a whole. Our screens draw their own
 * headers, not the navigators'. Requests go by XMLHttpRequest; trying out the other way would hold up every
 * start.
 */
const isUnused = (name, origin) =>
  (/\/Animated(Flat|Section)List$/.test(name) && /[\\/]react-native-web[\\/]/.test(origin)) ||
  (/^dom(handler|utils)$/.test(name) && /[\\/]htmlparser2[\\/]/.test(origin)) ||
  (name === './Header/Header.js' && /[\\/]@react-navigation[\\/]/.test(origin)) ||
  (name === './fetch.js' && /[\\/]axios[\\/]lib[\\/]adapters[\\/]/.test(origin));

// The library that reads codes in a browser works only with the binary part of the version it is built on.
config.resolver.assetExts.push('wasm');
const codeReader = require.resolve('barcode-detector');

config.resolver.resolveRequest = (context, name, platform) => {
  if (isUnused(name, context.originModulePath)) return { type: 'empty' };
  let asked = context;
  if (once.test(name)) asked = { ...context, isESMImport: true };
  if (name.startsWith('zxing-wasm/')) asked = { ...context, originModulePath: codeReader };
  return context.resolveRequest(asked, name, platform);
};

module.exports = config;
