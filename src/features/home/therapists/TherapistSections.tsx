import { BookedTherapist } from './BookedTherapist';
import { BookingTherapist } from './BookingTherapist';

/** The customer's therapists on the first generation's home. */
export function TherapistSections() {
  return (
    <>
      <BookingTherapist />
      <BookedTherapist />
    </>
  );
}
