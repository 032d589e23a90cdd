// Colours of letters that can't be read on the ground of another theme: the letters get the theme's own instead.
import { contrast } from '../../office/colors/contrast'
import { hasParagraphs, type SlideElement, TABLE_PARTS, type TableElement } from '../elements'
import { styledCell } from '../tables/cell-colors'

/** For the large letters of slides. */
const READABLE = 3

/** By the ids of their elements, and by the words, cells or parts that had one of their own. */
export type LostColors = Record<string, string>

/** Takes them away and gives them back for another day. */
export function takeLostColors(els: readonly SlideElement[], ground: string): LostColors {
  const colors: LostColors = {}
  for (const [at, el] of els.entries()) {
    if (isPainted(el) || liesOn(el, els.slice(0, at))) continue
    for (const [name, ink] of inksOf(el)) {
      const color = ink.get()
      if (!color || contrast(color, ground) >= READABLE) continue
      colors[name] = color
      ink.set(undefined)
    }
  }
  return colors
}

export function giveLostColors(els: readonly SlideElement[], colors: LostColors): void {
  for (const el of els)
    for (const [name, ink] of inksOf(el)) if (!ink.get() && colors[name]) ink.set(colors[name])
}

const isPainted = (el: SlideElement): boolean =>
  el.type === 'image' ||
  ('fill' in el && Boolean(el.fill)) ||
  ((el.type === 'text' || el.type === 'shape') && Boolean(el.grad || el.imgFill))

/** Something else than the slide is behind its letters. */
const liesOn = ({ x, y, w, h }: SlideElement, below: readonly SlideElement[]): boolean => {
  const [across, down] = [x + w / 2, y + h / 2]
  return below.some(
    el => isPainted(el) && el.x <= across && across <= el.x + el.w && el.y <= down && down <= el.y + el.h,
  )
}

/** The colour of some letters, wherever it is said. */
interface Ink {
  get(): string | undefined
  set(color: string | undefined): void
}

const inkIn = <Field extends 'c' | 'color'>(holder: { [Name in Field]?: string }, field: Field): Ink => ({
  get: () => holder[field],
  set(color) {
    if (color) Object.assign(holder, { [field]: color })
    else delete holder[field]
  },
})

/** Of letters that stand on the slide itself. */
function inksOf(el: SlideElement): [name: string, ink: Ink][] {
  if (el.type === 'table') return inksOfTable(el)
  if (!hasParagraphs(el)) return []
  const runs = (el.paras ?? []).flatMap(paragraph => paragraph.runs)
  // Words that were changed since then are others.
  return [
    [el.id, inkIn(el, 'color')],
    ...runs.map((run): [string, Ink] => [`${el.id} ${run.t}`, inkIn(run, 'c')]),
  ]
}

function inksOfTable(table: TableElement): [name: string, ink: Ink][] {
  const { id, cs = {}, style } = table
  if (!style) return []
  const cells = Object.entries(cs).flatMap(([key, look]) => {
    const [row = 0, column = 0] = key.split(',').map(Number)
    return (look.f ?? styledCell(table, [row, column]).f ?? 'none') === 'none' ? [[key, look] as const] : []
  })
  const parts = TABLE_PARTS.flatMap(part => {
    const look = style[part]
    return look && (look.f ?? style.whole?.f ?? 'none') === 'none' ? [[part, look] as const] : []
  })
  return [...cells, ...parts].map(([name, look]) => [`${id} ${name}`, inkIn(look, 'c')])
}
