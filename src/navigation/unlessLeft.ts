import { NavigationHelper } from './NavigationHelper';

/**
 * For what a press waits for before it opens something: the phone's back key and push messages work
 * meanwhile. Gives nothing, and fails with nothing, once the customer is no longer where they asked.
 *
 * Not for what has been done on the server: whether that may still open something is for
 * `NavigationHelper.stay` to say.
 */
export async function unlessLeft<T>(asked: Promise<T>): Promise<T | undefined> {
  const isHere = NavigationHelper.stay();
  try {
    const answer = await asked;
    return isHere() ? answer : undefined;
  } catch (failure) {
    if (isHere()) throw failure;
    return undefined;
  }
}
