import { useState } from 'react';

/** For a screen that begins anew when it is opened for something else while it is in front. */
export function useParamsKey(params: object | undefined): number {
  const [shown, setShown] = useState({ params, key: 0 });
  if (shown.params !== params) setShown({ params, key: shown.key + 1 });
  return shown.key;
}
