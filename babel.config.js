/** The map's worker could load scripts by address. We give it none, and the bundler knows no such import. */
const withoutAddressImports = ({ types }) => ({
  visitor: {
    Import({ parentPath }, { filename }) {
      if (!filename?.includes('maplibre-gl-worker')) return;
      const reject = types.memberExpression(
        types.identifier('Promise'),
        types.identifier('reject'),
      );
      parentPath.replaceWith(types.callExpression(reject, []));
    },
  },
});

/** Jest has all files at hand. */
const importAtOnce = ({ template }) => {
  const load = template.expression('Promise.resolve().then(() => require(PATH))');
  return {
    visitor: {
      Import({ parentPath }) {
        parentPath.replaceWith(load({ PATH: parentPath.node.arguments[0] }));
      },
    },
  };
};

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    plugins: [withoutAddressImports],
    env: { test: { plugins: [importAtOnce] } },
  };
};
