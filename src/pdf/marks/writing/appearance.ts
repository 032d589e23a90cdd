// The picture of a mark as the file holds it: drawing operators in the space of the page.
import type { PDFContext, PDFRef } from '../../lib/writer'
import type { Part, Points } from '../drawing/parts'
import type { Colour, Rect } from '../mark'

/** As short as a thousandth of a point allows. */
export const number = (value: number): number => Math.round(value * 1000) / 1000
const numbers = (...values: readonly number[]): string => values.map(number).join(' ')

export const channels = (color: Colour): number[] =>
  [1, 3, 5].map(at => number((Number.parseInt(color.slice(at, at + 2), 16) || 0) / 255))

/** `embed` gives the object of a picture; one that stands on many pages is there once. */
export async function appearanceOf(
  context: PDFContext,
  parts: readonly Part[],
  box: Rect,
  embed: (url: string) => Promise<PDFRef>,
): Promise<PDFRef> {
  const states: Record<string, object> = {}
  const pictures: Record<string, PDFRef> = {}
  const lines: string[] = []
  for (const part of parts)
    if ('picture' in part) {
      const name = `Im${Object.keys(pictures).length}`
      pictures[name] = await embed(part.picture)
      lines.push(`q ${numbers(...part.m)} cm /${name} Do Q`)
    } else if ('area' in part) {
      const { area, fill, opacity, multiply } = part
      if (opacity === undefined) lines.push('q')
      else {
        const name = `GS${Object.keys(states).length}`
        states[name] = { Type: 'ExtGState', ca: opacity, CA: opacity, ...(multiply && { BM: 'Multiply' }) }
        lines.push(`q /${name} gs`)
      }
      lines.push(`${numbers(...channels(fill))} rg`, ...area.map(points => `${path(points)} h f`), 'Q')
    } else {
      const ends = part.flat ? '' : ' 1 J 1 j'
      lines.push(`${numbers(...channels(part.color))} RG ${number(part.width)} w${ends}`)
      lines.push(...part.lines.map(points => `${path(points)} S`))
    }
  const stream = context.flateStream(lines.join('\n'), {
    Type: 'XObject',
    Subtype: 'Form',
    FormType: 1,
    BBox: [...box],
    Matrix: [1, 0, 0, 1, 0, 0],
    Resources: {
      ...(Object.keys(states).length > 0 && { ExtGState: states }),
      ...(Object.keys(pictures).length > 0 && { XObject: pictures }),
    },
  } as Parameters<PDFContext['flateStream']>[1])
  return context.register(stream)
}

/** A single point is a dot. */
function path(points: Points): string {
  const steps: string[] = []
  for (let i = 0; i + 1 < points.length; i += 2)
    steps.push(`${numbers(points[i] ?? 0, points[i + 1] ?? 0)} ${i ? 'l' : 'm'}`)
  if (points.length === 2) steps.push(`${numbers((points[0] ?? 0) + 0.01, points[1] ?? 0)} l`)
  return steps.join(' ')
}
