import type * as Phone from './calendar';
import { saveFile } from './saveFile.web';

const stamp = (date: Date) => date.toISOString().replace(/[-:]|\.\d+/g, '');

const escaped = (text = '') => text.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');

/** Gives a calendar file, which the system opens in its calendar. */
export const addToCalendar: typeof Phone.addToCalendar = async (entry) => {
  const file = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//App//JA',
    'BEGIN:VEVENT',
    `UID:${stamp(entry.startDate)}@velmora`,
    `DTSTAMP:${stamp(entry.startDate)}`,
    `DTSTART:${stamp(entry.startDate)}`,
    `DTEND:${stamp(entry.endDate)}`,
    `SUMMARY:${escaped(entry.title)}`,
    `LOCATION:${escaped(entry.location)}`,
    `DESCRIPTION:${escaped(entry.notes)}`,
    'END:VEVENT',
    'END:VCALENDAR',
  ].join('\r\n');
  saveFile(new Blob([file], { type: 'text/calendar' }), 'booking.ics');
};
