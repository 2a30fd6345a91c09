/**
 * What customers have written and not sent yet, by what it is about. It outlives the page on which it is
 * written: one goes back to change something else, and may have to sign in again before it can be sent.
 */
const drafts = new Map<string, string>();

export const draftOf = (about: string): string => drafts.get(about) ?? '';
export const keepDraft = (about: string, text: string) => void drafts.set(about, text);
export const forgetDraft = (about: string) => void drafts.delete(about);

/** For the number and birth month that guests type on the confirmation. */
export const GUEST = 'guest';

/** For what was chosen beside a time that could not be booked. The next confirmation takes it, or nobody. */
export const CHOSEN = 'chosen';
