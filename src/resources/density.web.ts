const suffix = globalThis.devicePixelRatio > 2 ? '@3x' : '@2x';

/** The bundler names the smallest file only; the sharper ones lie beside it. */
export const forThisScreen = <P>(picture: P): P => {
  const { uri } = picture as { uri?: string };
  return uri ? { ...picture, uri: uri.replace(/(\.\w+)($|[?&])/, `${suffix}$1$2`) } : picture;
};
