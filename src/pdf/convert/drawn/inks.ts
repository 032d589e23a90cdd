// The colours of texts. The library tells them only where it draws, so the letters that were drawn are walked along with the
// pieces of text, which come in the same order.

export interface Inks {
  /** All drawn letters without spaces, and from where on which colour holds. */
  letters: string
  runs: { from: number; color: string }[]
}

export const noInks = (): Inks => ({ letters: '', runs: [] })

/** `glyphs` are those of one drawn text: letters, and numbers for the gaps. */
export function addInk(inks: Inks, glyphs: unknown, color: string): void {
  if (!Array.isArray(glyphs)) return
  if (inks.runs.at(-1)?.color !== color) inks.runs.push({ from: inks.letters.length, color })
  inks.letters += glyphs
    .map(glyph => (typeof glyph === 'object' && glyph ? String((glyph as { unicode?: string }).unicode) : ''))
    .join('')
    .replace(/\s/g, '')
}

/** So far ahead the letters of the next piece are looked for: some are drawn and are no text. */
const AHEAD = 400

/** Gives the colour of one piece after the other. */
export function inkReader({ letters, runs }: Inks): (text: string) => string | undefined {
  let at = 0
  let run = 0
  return text => {
    const own = text.replace(/\s/g, '')
    const found = letters.slice(at, at + AHEAD).indexOf(own.slice(0, 6))
    if (found > 0) at += found
    while ((runs[run + 1]?.from ?? Number.POSITIVE_INFINITY) <= at) run++
    at += own.length
    return runs[run]?.color
  }
}
