import type { ComponentType } from 'react';

/** The browser build has a page that shows the whole UI kit. */
export const KitPage: ComponentType | undefined = undefined;
