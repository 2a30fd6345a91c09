/** Runs the last call of a burst, once it has been quiet for `wait` milliseconds. */
export function debounce<A extends unknown[]>(run: (...args: A) => void, wait: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args: A): void => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), wait);
  };
}

export const sleep = (ms: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, ms));

/** What comes within `limit` milliseconds; nothing if it takes longer. */
export async function inTime<T>(work: Promise<T>, limit: number): Promise<T | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), limit);
  });
  return Promise.race([work, end]).finally(() => clearTimeout(timer));
}

/** One item after another, `step` milliseconds apart. */
export function arrayPlusDelay<T>(items: readonly T[], run: (item: T) => void, step: number): void {
  items.forEach((item, index) => setTimeout(() => run(item), index * step));
}
