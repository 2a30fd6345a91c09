const LONG = 70;
const SHOWN = 150;

/** Whether a note has more text than fits at a glance; its tags don't count. */
export const isLongNote = (html: string): boolean => html.replace(/<[^>]*(>|$)/g, '').length > LONG;

/**
 * The beginning of a note, never with half a tag or half an entity at its end. The tags before its
 * first word don't count: those of a pasted text are longer than all that is shown.
 */
export function startOfNote(html: string): string {
  const firstWord = /^(\s|<[^>]*>)*/.exec(html)?.[0].length ?? 0;
  const start = html.slice(0, firstWord + SHOWN);
  const tag = start.lastIndexOf('<');
  const isTagCut = tag > start.lastIndexOf('>') && /^<[a-z/!]/i.test(html.slice(tag));
  if (isTagCut) return `${start.slice(0, tag)}...`;
  const entity = start.search(/&#?\w*$/);
  const isCut = entity >= 0 && /^&#?\w+;/.test(html.slice(entity));
  return `${isCut ? start.slice(0, entity) : start}...`;
}
