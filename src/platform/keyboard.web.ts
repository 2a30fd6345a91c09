/** A browser's keyboard lies over the page and reports nothing. */
export const useKeyboardShown = () => false;
export const keyboardGone = async () => undefined;
