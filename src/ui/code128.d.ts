declare module 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO' {
  export default class Code128 {
    constructor(value: string, options: object);
    encode(): { data: string; text: string };
  }
}
