import { TherapistSection } from '@/features/therapist/flip/samples';
import type { ThemeName } from '@/types/state';
import { Gallery as Kit } from '@/ui/gallery/Gallery';

import { ChangeCalendarSample } from './ChangeCalendarSample';
import { MapSample, MonthCalendarSample } from './SampleScreen';

const further = {
  'Month calendar': MonthCalendarSample,
  'Map of a shop': MapSample,
  'Week calendar of a change': ChangeCalendarSample,
  Therapists: TherapistSection,
};

export const Gallery = ({ initialTheme }: { initialTheme: ThemeName }) => (
  <Kit initialTheme={initialTheme} further={further} />
);
