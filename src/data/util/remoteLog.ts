import dayjs from 'dayjs';

import { now } from '@/platform/clock';
import { addDocument } from '@/platform/documentStore';
import { Environment } from '@/resources/environment';

import { getUniqueIdDevice } from './deviceId';

/** Where diagnostic values end. The app writes none to the console. */
export function log(_value?: unknown): void {}

/** The fields every document of the remote log begins with. */
export async function getMetaDataLog() {
  return {
    device_id: await getUniqueIdDevice(),
    time: dayjs(now()).format('YYYY-MM-DD HH:mm:ss'),
  };
}

function project() {
  const { IS_PRODUCTION, LOG_STORE_PRODUCTION, LOG_STORE_DEVELOPMENT } = Environment;
  return Number(IS_PRODUCTION) === 1 ? LOG_STORE_PRODUCTION : LOG_STORE_DEVELOPMENT;
}

export async function doInsertOneDataToFireStore(
  collection: string,
  document: object,
): Promise<void> {
  try {
    await addDocument(project(), collection, document);
    log(`Added ${collection}`);
  } catch (error) {
    log(`Add error ${collection}: ${error instanceof Error ? error.message : error}`);
    throw error;
  }
}

/** Writes a document to the remote log. A log that fails must never disturb who wrote it. */
export async function logFireStoreWithCollections(
  collection: string,
  document: object,
): Promise<void> {
  try {
    await doInsertOneDataToFireStore(collection, document);
  } catch (error) {
    log(error);
  }
}
