import { File, Paths } from 'expo-file-system';
import * as Sharing from 'expo-sharing';

/** Stores a file among the app's documents and shows it. Fails when either is not possible. */
export async function downloadAndOpen(url: string, name: string): Promise<void> {
  const file = await File.downloadFileAsync(url, new File(Paths.document, name), {
    idempotent: true,
  });
  await Sharing.shareAsync(file.uri, { dialogTitle: name });
}
