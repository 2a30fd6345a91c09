/** Movements run beside the JavaScript on the phone. */
export const nativeDriver = true;
