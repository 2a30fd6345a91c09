export interface Piece {
  text: string;
  marked: boolean;
}

interface Options {
  /** Words are taken literally, not as patterns. */
  autoEscape?: boolean;
  /** Applied to the text and the words before they are compared, for instance to fold widths. */
  sanitize?: (text: string) => string;
}

const escape = (word: string) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Cuts a text into consecutive pieces; overlapping hits become one marked piece. */
export function findPieces(text: string, words: readonly string[] = [], options: Options = {}) {
  const { autoEscape = true, sanitize = (plain: string) => plain } = options;
  const searched = sanitize(text);
  const marks = new Array<boolean>(text.length).fill(false);

  for (const word of words.map(sanitize).filter(Boolean)) {
    const pattern = new RegExp(autoEscape ? escape(word) : word, 'gi');
    for (const hit of searched.matchAll(pattern)) {
      marks.fill(true, hit.index, hit.index + hit[0].length);
    }
  }

  const pieces: Piece[] = [];
  for (let index = 0; index < text.length; index++) {
    const last = pieces.at(-1);
    if (last && last.marked === marks[index]) last.text += text[index];
    else pieces.push({ text: text[index], marked: marks[index] });
  }
  return pieces;
}
