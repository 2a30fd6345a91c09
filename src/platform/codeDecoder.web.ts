import binary from 'zxing-wasm/reader/zxing_reader.wasm';

import type * as Phone from './codeDecoder';

/** Browsers that can't read codes get a reader, whose binary part comes from our own site. */
export const prepareDecoder: typeof Phone.prepareDecoder = async () => {
  if ('BarcodeDetector' in globalThis) return;
  const { prepareZXingModule } = await import('barcode-detector');
  prepareZXingModule({ overrides: { locateFile: () => binary } });
};
