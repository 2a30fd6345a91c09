import { lazy, Suspense } from 'react';

import type { ThemeName } from '@/types/state';

const Gallery = lazy(async () => ({ default: (await import('./screens')).Gallery }));

const theme = new URLSearchParams(document.location.search).get('gallery');

/** `?gallery` or `?gallery=dark` in the address. */
export const KitPage =
  theme === null
    ? undefined
    : () => (
        <Suspense>
          <Gallery initialTheme={(theme || 'light') as ThemeName} />
        </Suspense>
      );
