/** On phones nothing but the dialog can be reached anyway. */
export function takeFocus(_dialog: object | null): () => void {
  return () => undefined;
}

/** Keeps the Tab key out of what is hidden; phones have none. */
export function passBy(_part: object | null, _isHidden: boolean): void {}

/** Lets no key press anything until the result is called; phones have none. */
export const ignorePresses = (): (() => void) => () => undefined;

/** Moves the focus from one choice of a list to another, if it is among them. */
export function followFocus(_list: object | null, _index: number): void {}
