import type { ComponentType } from 'react';

import type { ThemeName } from '@/types/state';

/** Phones have no page of the UI kit. */
export const Gallery: ComponentType<{ initialTheme: ThemeName }> = () => null;

export const samples: Record<string, object> = {};
