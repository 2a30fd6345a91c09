import { createEventInCalendarAsync } from 'expo-calendar/legacy';

export interface CalendarEntry {
  title: string;
  startDate: Date;
  endDate: Date;
  location?: string;
  notes?: string;
}

/** Opens the system's form for a new entry. Fails when the calendar can't be used. */
export async function addToCalendar(entry: CalendarEntry): Promise<void> {
  await createEventInCalendarAsync(entry);
}
