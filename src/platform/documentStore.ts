interface Project {
  projectId: string;
  apiKey: string;
}

/** The store wants the type beside each value. */
function typed(value: unknown): object {
  if (value === null) return { nullValue: null };
  if (typeof value === 'string') return { stringValue: value };
  if (typeof value === 'boolean') return { booleanValue: value };
  if (typeof value === 'number') {
    return Number.isInteger(value) ? { integerValue: String(value) } : { doubleValue: value };
  }
  if (Array.isArray(value)) return { arrayValue: { values: value.map(typed) } };
  return { mapValue: { fields: fieldsOf(value as object) } };
}

const fieldsOf = (record: object) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, typed(value)]));

/** Adds a document to a collection of the Cloud Firestore whose web configuration is given. */
export async function addDocument(
  configuration: string,
  collection: string,
  document: object,
): Promise<void> {
  if (!configuration) throw new Error('No project is set for the log store');
  const { projectId, apiKey } = JSON.parse(configuration) as Project;
  const documents = `https://firestore.googleapis.com/v1/projects/${projectId}/databases/(default)/documents`;
  // The store refuses absent values; JSON leaves them out.
  const plain = JSON.parse(JSON.stringify(document)) as object;
  const answer = await fetch(`${documents}/${collection}?key=${apiKey}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ fields: fieldsOf(plain) }),
  });
  if (!answer.ok) throw new Error(`The log store has answered ${answer.status}`);
}
