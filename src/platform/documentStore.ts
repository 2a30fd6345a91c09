/**
 * Adds a document to a collection of the project whose web configuration is given. The connection is
 * made by the first document and found again by its name for all later ones.
 */
export async function addDocument(
  project: { name: string; configuration: string },
  collectionName: string,
  document: object,
): Promise<void> {
  if (!project.configuration) throw new Error('No project is set for the log store');
  const { addDoc, collection, getApps, getFirestore, initializeApp } = await import('./firestore');
  const app =
    getApps().find(({ name }) => name === project.name) ??
    initializeApp(JSON.parse(project.configuration), project.name);
  // The store refuses absent values; JSON leaves them out.
  await addDoc(collection(getFirestore(app), collectionName), JSON.parse(JSON.stringify(document)));
}
