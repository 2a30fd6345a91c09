/**
 * The server's refusals arrive as a text, a list or a record of field errors, and some callers pass
 * them on as they are: all their texts, one per line.
 */
export function messageText(message: unknown): string {
  if (message == null || typeof message === 'boolean') return '';
  if (typeof message !== 'object') return String(message);
  return Object.values(message).map(messageText).filter(Boolean).join('\n');
}

/** Some of the server's texts carry their line breaks spelt out. */
export const withLineBreaks = (message: unknown) => messageText(message).replaceAll('\\n', '\n');
