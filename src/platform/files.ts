import { File, Paths } from 'expo-file-system';

/** Stores a file among the app's documents and shows it. Fails when either is not possible. */
export async function downloadAndOpen(url: string, name: string): Promise<void> {
  const target = new File(Paths.document, name);
  const file = await File.downloadFileAsync(url, target, { idempotent: true });
  const { open } = await import('react-native-file-viewer-turbo');
  await open(file.uri, { displayName: name });
}
