import type { Order } from '@/types/reservation';

/**
 * What customers have written, by the visit. It outlives the page on which it is written: one goes back
 * to change a star, and may have to sign in again before it can be sent.
 */
const comments = new Map<string, string>();

export const writtenComment = ({ id }: Order): string => comments.get(String(id)) ?? '';
export const keepComment = ({ id }: Order, comment: string) =>
  void comments.set(String(id), comment);
export const forgetComment = ({ id }: Order) => void comments.delete(String(id));
