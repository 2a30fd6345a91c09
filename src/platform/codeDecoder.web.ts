import type * as Phone from './codeDecoder';

/** Browsers that can't read codes get a reader, whose binary part lies beside the app. */
export const prepareDecoder: typeof Phone.prepareDecoder = async () => {
  if ('BarcodeDetector' in globalThis) return;
  const { prepareZXingModule } = await import('barcode-detector');
  prepareZXingModule({ overrides: { locateFile: (file: string) => `/${file}` } });
};
