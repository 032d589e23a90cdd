// The colours of texts, and where each was begun. The library tells them only where it draws, so the letters that were drawn
// are walked along with the pieces of text, which come in the same order.

export interface Inks {
  /** All drawn letters without spaces, and from where on which colour holds. */
  letters: string
  runs: { from: number; color: string }[]
  /** Texts that were set at a place of their own, such as those of each cell. */
  starts: { from: number; x: number }[]
}

/** What the drawing knows of a piece of text. */
export interface Ink {
  color: string | undefined
  starts: TextStart[]
}

/** A text that was begun anew inside a piece: after how many of its letters, and how far to the right. */
export interface TextStart {
  letter: number
  x: number
}

export const noInks = (): Inks => ({ letters: '', runs: [], starts: [] })

/** `glyphs` are those of one drawn text: letters, and numbers for the gaps. `start` is its own place, if it has one. */
export function addInk(inks: Inks, glyphs: unknown, color: string, start?: number): void {
  if (!Array.isArray(glyphs)) return
  const from = inks.letters.length
  if (inks.runs.at(-1)?.color !== color) inks.runs.push({ from, color })
  if (start !== undefined) inks.starts.push({ from, x: start })
  inks.letters += glyphs
    .map(glyph => (typeof glyph === 'object' && glyph ? String((glyph as { unicode?: string }).unicode) : ''))
    .join('')
    .replace(/\s/g, '')
}

/** So far ahead the letters of the next piece are looked for: some are drawn and are no text. */
const AHEAD = 400

/** Gives what is known of one piece after the other. */
export function inkReader({ letters, runs, starts }: Inks): (text: string) => Ink {
  let at = 0
  let run = 0
  let start = 0
  return text => {
    const own = text.replace(/\s/g, '')
    const found = letters.slice(at, at + AHEAD).indexOf(own.slice(0, 6))
    if (found > 0) at += found
    while ((runs[run + 1]?.from ?? Number.POSITIVE_INFINITY) <= at) run++
    while ((starts[start]?.from ?? Number.POSITIVE_INFINITY) <= at) start++
    const end = at + own.length
    const inside: TextStart[] = []
    for (let i = start; (starts[i]?.from ?? end) < end; i++)
      inside.push({ letter: (starts[i]?.from ?? 0) - at, x: starts[i]?.x ?? 0 })
    at = end
    return { color: runs[run]?.color, starts: inside }
  }
}
