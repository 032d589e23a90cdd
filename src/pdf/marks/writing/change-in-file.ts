// A mark that was an annotation of the file already is written into that one: its author, its day and the answers to it stay.

import { numbersOf } from '../../lib/fitted'
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../../lib/writer'
import type { Mark } from '../../screen/mark'

/** Other programs would draw these over what was changed. */
const OLD_LOOKS = [
  'RC',
  'DS',
  'RD',
  'BE',
  'LE',
  'CL',
  'IT',
  'AS',
  'Border',
  'BS',
  'IC',
  'C',
  'CA',
  'Contents',
]
/** Belong to whoever made it first. */
const KEPT = ['T', 'NM', 'CreationDate']
/** Points of the page, which move along. */
const POINTS = ['L', 'Vertices', 'CL', 'QuadPoints']

/** Undefined for a new mark, and when the file has it no longer. */
export function annotationOf(
  { PDFArray, PDFDict, PDFName, PDFRef }: Writer,
  { context }: PDFDocument,
  page: PDFDict,
  { of }: Mark,
): PDFDict | undefined {
  const number = Number(/^(\d+)R\d*$/.exec(of ?? '')?.[1])
  const list = page.lookup(PDFName.of('Annots'))
  const all = list instanceof PDFArray ? list.asArray() : []
  const found = context.lookup(all.find(one => one instanceof PDFRef && one.objectNumber === number))
  return found instanceof PDFDict ? found : undefined
}

/** `now` says what it is like from now on. */
export function changeInFile(
  writer: Writer,
  { context }: PDFDocument,
  old: PDFDict,
  now: PDFDict,
  mark: Mark,
): void {
  const { PDFName, PDFString } = writer
  const key = (name: string) => PDFName.of(name)
  if (!mark.isAsDrawn) {
    for (const name of OLD_LOOKS) old.delete(key(name))
    for (const [name, value] of now.entries())
      if (!KEPT.includes(name.decodeText()) || !old.has(name)) old.set(name, value)
    return
  }
  const [from, to] = [old, now].map(one => numbersOf(writer, one.lookup(key('Rect'))))
  const move = moveBetween(from, to)
  for (const name of POINTS) {
    const points = numbersOf(writer, old.lookup(key(name)))
    if (points.length > 0) old.set(key(name), context.obj(points.map(move)))
  }
  for (const name of ['Rect', 'M']) old.set(key(name), now.get(key(name)) as PDFObject)
  // Readers that draw text anew take its size from here.
  const look = old.lookup(key('DA'))
  if ('size' in mark && look instanceof PDFString)
    old.set(key('DA'), PDFString.of(look.asString().replace(/[\d.]+(?=\s+Tf)/, `${mark.size}`)))
}

/** Takes the numbers of points by turns: x, y, x, y. */
function moveBetween(from: readonly number[] = [], to: readonly number[] = []) {
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = from
  const [left = 0, bottom = 0, right = 0, top = 0] = to
  const [wide, high] = [(right - left) / (x2 - x1 || 1), (top - bottom) / (y2 - y1 || 1)]
  return (value: number, at: number): number =>
    Math.round(100 * (at % 2 === 0 ? left + (value - x1) * wide : bottom + (value - y1) * high)) / 100
}
