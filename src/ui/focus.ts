/** On phones nothing but the dialog can be reached anyway. */
export function takeFocus(_dialog: object | null): () => void {
  return () => undefined;
}

/** Keeps the Tab key out of what is hidden; phones have none. */
export function passBy(_part: object | null, _isHidden: boolean): void {}
