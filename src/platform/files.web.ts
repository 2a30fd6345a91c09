import type * as Phone from './files';
import { saveFile } from './saveFile.web';

export const downloadAndOpen: typeof Phone.downloadAndOpen = async (url, name) => {
  const answer = await fetch(url);
  if (answer.status !== 200) throw new Error(`The download ended with ${answer.status}`);
  saveFile(await answer.blob(), name);
};
