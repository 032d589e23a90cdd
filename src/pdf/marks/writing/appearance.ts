// The picture of a mark as the file holds it: drawing operators in the space of the page.

import type { TextStore } from '../../fonts/embed-text'
import type { PDFContext, PDFRef } from '../../lib/writer'
import type { Colour, Rect } from '../../screen/mark'
import type { Part, PicturePart } from '../drawing/parts'
import type { Points } from '../drawing/shapes'
import { ASCENT, LINE_HEIGHT, MARGIN } from '../drawing/text-lines'

/** As short as a thousandth of a point allows. */
export const number = (value: number): number => Math.round(value * 1000) / 1000
const numbers = (...values: readonly number[]): string => values.map(number).join(' ')

/**
 * "#ff8000" gives 1, 0.502 and 0. Digits that cannot be read count as 0, so no NaN gets into the
 * operators.
 */
export const channels = (color: Colour): number[] =>
  [1, 3, 5].map(at => number((Number.parseInt(color.slice(at, at + 2), 16) || 0) / 255))

/** What marks share in a file. */
export interface Stores {
  /** A picture that stands on many pages is there once. */
  picture(url: string): Promise<PDFRef>
  text: TextStore
}

/**
 * Parts are written in their order, so later ones are painted over earlier ones. What they need by
 * name is collected on the way and listed as resources of the form, whose reference is returned.
 */
export async function appearanceOf(
  context: PDFContext,
  parts: readonly Part[],
  box: Rect,
  stores: Stores,
): Promise<PDFRef> {
  const states: Record<string, object> = {}
  const fonts: Record<string, PDFRef> = {}
  const pictures: Record<string, PDFRef> = {}
  const lines: string[] = []
  for (const part of parts)
    if ('picture' in part) {
      // Words go in as real text where the fonts allow it; otherwise the picture of them is
      // embedded.
      const written = await writtenText(part, stores.text)
      Object.assign(fonts, written?.fonts)
      const name = `Im${Object.keys(pictures).length}`
      if (!written) pictures[name] = await stores.picture(part.picture)
      // `q` and `Q` keep the matrix to this part; without them the next one would be drawn in its
      // space.
      lines.push(`q ${numbers(...part.m)} cm ${written?.operators ?? `/${name} Do`} Q`)
    } else if ('area' in part) {
      const { area, fill, opacity, multiply } = part
      if (opacity === undefined) lines.push('q')
      else {
        const name = `GS${Object.keys(states).length}`
        // `ca` is for fills and `CA` for strokes. The name counts the states so far, so each
        // see-through part has its own.
        states[name] = { Type: 'ExtGState', ca: opacity, CA: opacity, ...(multiply && { BM: 'Multiply' }) }
        lines.push(`q /${name} gs`)
      }
      // Every outline is closed and filled by itself, so that overlapping ones cannot cut holes
      // into each other.
      lines.push(`${numbers(...channels(fill))} rg`, ...area.map(points => `${path(points)} h f`), 'Q')
    } else {
      // Round ends and joins. They also turn the tiny step that `path` makes of a single point
      // into a dot as wide as the line.
      const ends = part.flat ? '' : ' 1 J 1 j'
      lines.push(`${numbers(...channels(part.color))} RG ${number(part.width)} w${ends}`)
      lines.push(...part.lines.map(points => `${path(points)} S`))
    }
  // The matrix changes nothing: parts and box are both in the space of the page already.
  const stream = context.flateStream(lines.join('\n'), {
    Type: 'XObject',
    Subtype: 'Form',
    FormType: 1,
    BBox: [...box],
    Matrix: [1, 0, 0, 1, 0, 0],
    Resources: {
      ...(Object.keys(states).length > 0 && { ExtGState: states }),
      ...(Object.keys(fonts).length > 0 && { Font: fonts }),
      ...(Object.keys(pictures).length > 0 && { XObject: pictures }),
    },
  } as Parameters<PDFContext['flateStream']>[1])
  return context.register(stream)
}

/** The lines in the unit square of the box; undefined for a picture without words, and for letters that no font has. */
async function writtenText({ m, written }: PicturePart, store: TextStore) {
  if (!written?.text) return undefined
  const { text, size, color } = written
  // The sides of the box in units of the letter size: 120 points wide at size 12 is 10.
  const [width, height] = [Math.hypot(m[0], m[1]) / size, Math.hypot(m[2], m[3]) / size]
  const fonts: Record<string, PDFRef> = {}
  const operators = [`${numbers(...channels(color))} rg BT`]
  for (const [i, row] of text.split('\n').entries()) {
    const line = await store.line(row, 1)
    // One row that cannot be written sends the whole text back to being a picture, so no row goes
    // missing.
    if (!line) return undefined
    Object.assign(fonts, line.fonts)
    // The baseline of the row, measured up from the bottom of the box, since y grows upwards here.
    const foot = height - MARGIN - i * LINE_HEIGHT - ASCENT
    // Undoes the stretching of the unit square: with a width of 10, a tenth of 120 points is 12
    // again, the letter size.
    const place = [1 / width, 0, 0, 1 / height, MARGIN / width, foot / height]
    // Six digits, as these fractions are multiplied by the size of the box; thousandths would
    // show.
    operators.push(`${place.map(value => value.toFixed(6)).join(' ')} Tm ${line.operators}`)
  }
  return { operators: [...operators, 'ET'].join('\n'), fonts }
}

/** A single point is a dot. */
function path(points: Points): string {
  const steps: string[] = []
  // A last number without its partner is left out.
  for (let i = 0; i + 1 < points.length; i += 2)
    steps.push(`${numbers(points[i] ?? 0, points[i + 1] ?? 0)} ${i ? 'l' : 'm'}`)
  // A path that only moves paints nothing, so it gets a step of a hundredth of a point.
  if (points.length === 2) steps.push(`${numbers((points[0] ?? 0) + 0.01, points[1] ?? 0)} l`)
  return steps.join(' ')
}
