import { Gallery as Kit } from '@/ui/gallery/Gallery';
import type { ThemeName } from '@/types/state';

import { ChangeCalendarSample } from './ChangeCalendarSample';

const further = { 'Week calendar of a change': ChangeCalendarSample };

export const Gallery = ({ initialTheme }: { initialTheme: ThemeName }) => (
  <Kit initialTheme={initialTheme} further={further} />
);
