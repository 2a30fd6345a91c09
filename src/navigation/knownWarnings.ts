/** What React Navigation warns of in development though we mean it: it has no option for that. */
const known = [
  // A tab and its first screen have the same name.
  'Found screens with the same name nested inside one another',
  // Some screens are given functions to call. That only matters to apps that save where they are.
  'Non-serializable values were found in the navigation state',
];

export function ignoreKnownWarnings(): void {
  const { warn } = console;
  console.warn = (...words: unknown[]) => {
    if (!known.some((text) => String(words[0]).startsWith(text))) warn(...words);
  };
}
