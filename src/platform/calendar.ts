import { createEventInCalendarAsync, requestCalendarPermissionsAsync } from 'expo-calendar/legacy';
import { Platform } from 'react-native';

export interface CalendarEntry {
  title: string;
  startDate: Date;
  endDate: Date;
  location?: string;
  notes?: string;
}

/** Until iOS 16 the form needs a permission. Newer iPhones and Android show it to everybody. */
const needsPermission = Platform.OS === 'ios' && parseInt(Platform.Version, 10) < 17;

/** Opens the system's form for a new entry. Fails when the calendar can't be used. */
export async function addToCalendar(entry: CalendarEntry): Promise<void> {
  if (needsPermission) await requestCalendarPermissionsAsync();
  await createEventInCalendarAsync(entry);
}
