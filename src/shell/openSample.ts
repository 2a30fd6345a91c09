/** Phones have no gallery to open a screen from. */
export const openSample = async (): Promise<void> => undefined;
