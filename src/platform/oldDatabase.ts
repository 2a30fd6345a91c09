import { Paths } from 'expo-file-system';
import { openDatabaseAsync } from 'expo-sqlite';
import { Platform } from 'react-native';

/** The former app kept its database where the system puts one by default. */
function directory(): string {
  const documents = decodeURI(Paths.document.uri)
    .replace(/^file:\/\//, '')
    .replace(/\/$/, '');
  return Platform.OS === 'android'
    ? documents.replace(/\/files$/, '/databases')
    : documents.replace(/\/Documents$/, '/Library/LocalDatabase');
}

// Android may give out the connection that has just been closed.
const open = () => openDatabaseAsync('velmora', { useNewConnection: true }, directory());

/**
 * First row of a table of the former app, {} when the table is empty, nothing when there is none.
 * Fails when the database can't be opened.
 */
export async function readFirstRow(table: string): Promise<Record<string, unknown> | undefined> {
  const database = await open();
  try {
    return (await database.getFirstAsync<Record<string, unknown>>(`SELECT * FROM ${table}`)) ?? {};
  } catch {
    return undefined;
  }
}

export async function deleteRows(table: string): Promise<void> {
  const database = await open();
  // There may be no such table.
  await database.execAsync(`DELETE FROM ${table}`).catch(() => undefined);
}
