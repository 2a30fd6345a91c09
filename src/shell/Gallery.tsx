import { TherapistSection } from '@/features/therapist/flip/samples';
import type { ThemeName } from '@/types/state';
import { Gallery as Kit } from '@/ui/gallery/Gallery';

import { ChangeCalendarSample } from './ChangeCalendarSample';

const further = {
  'Week calendar of a change': ChangeCalendarSample,
  Therapists: TherapistSection,
};

export const Gallery = ({ initialTheme }: { initialTheme: ThemeName }) => (
  <Kit initialTheme={initialTheme} further={further} />
);
