// Font names from files, on their way into styles.

/** The name without anything that could end a style value; undefined when nothing is left of it. */
export function safeFontName(name: unknown): string | undefined {
  const text = String(name ?? '')
    .replace(/[^\p{L}\p{N} _.+-]/gu, '')
    .replace(/ +/g, ' ')
    .trim()
  return [...text].slice(0, 64).join('') || undefined
}
