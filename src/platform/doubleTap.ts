/** A phone takes no taps while one screen gives way to the next. */
export const ignoreStrayTaps = (): void => undefined;
