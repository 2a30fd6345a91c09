/**
 * The thumb of a drawn scroll bar, which is as long as its list: its length and its place. Nothing
 * when all of the content is visible.
 */
export function thumbOf(visible: number, content: number, offset: number, shortest = 0) {
  if (!visible || content <= visible) return undefined;
  const length = Math.max((visible * visible) / content, shortest);
  const way = visible - length;
  const place = (offset / (content - visible)) * way;
  return { length, place: Math.min(Math.max(place, 0), way) };
}
