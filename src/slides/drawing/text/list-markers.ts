// What stands before the paragraphs of a list: the bullet of its level, or its number.
import { LVL_BU } from '../../../deck/text/bullets'
import type { TextParagraph } from '../../../deck/text/types'

const ROMAN = [
  ...([
    [1000, 'M'],
    [900, 'CM'],
    [500, 'D'],
    [400, 'CD'],
    [100, 'C'],
    [90, 'XC'],
  ] as const),
  ...([
    [50, 'L'],
    [40, 'XL'],
    [10, 'X'],
    [9, 'IX'],
    [5, 'V'],
    [4, 'IV'],
    [1, 'I'],
  ] as const),
]

function roman(number: number): string {
  let rest = number
  let text = ''
  for (const [value, sign] of ROMAN) for (; rest >= value; rest -= value) text += sign
  return text
}

/** 1 is A, 26 is Z, 27 is AA. */
function letters(number: number): string {
  let text = ''
  for (let rest = number; rest > 0; rest = Math.floor((rest - 1) / 26))
    text = String.fromCharCode(65 + ((rest - 1) % 26)) + text
  return text
}

/** A number as its kind of list writes it; the kinds have the names of Office files. */
export function numText(number: number, type = 'arabicPeriod'): string {
  const upper = type.startsWith('alpha') ? letters(number) : type.startsWith('roman') ? roman(number) : ''
  const sign = (/^(?:alpha|roman)Lc/.test(type) ? upper.toLowerCase() : upper) || String(number)
  if (type.endsWith('ParenBoth')) return `(${sign})`
  if (type.endsWith('ParenR')) return `${sign})`
  return type.endsWith('Plain') ? sign : `${sign}.`
}

type ListStyle = Pick<TextParagraph, 'list' | 'lvl' | 'bu' | 'num' | 'start'> & {
  /** An item in which nothing is written yet. */
  empty?: boolean
}

/**
 * The marker of each paragraph, none for those without a list. Numbers go on past deeper levels; any other paragraph of
 * the same or a lesser level, another kind of number or another start begins anew. An empty item has the number that it
 * will have, and leaves it to the next one until then.
 */
export function markersOf(paragraphs: readonly ListStyle[]): (string | undefined)[] {
  const running: { kind: string; number: number }[] = []
  return paragraphs.map(({ list, lvl = 0, bu, num, start = 1, empty }) => {
    if (list !== 'number') {
      running.length = Math.min(running.length, lvl)
      return list && (bu || LVL_BU[lvl] || LVL_BU[0])
    }
    running.length = Math.min(running.length, lvl + 1)
    const kind = `${num} ${start}`
    const before = running[lvl]
    const number = before?.kind === kind ? before.number + 1 : start
    running[lvl] = { kind, number: empty ? number - 1 : number }
    return numText(number, num)
  })
}

/** Gives the paragraphs of a drawn or edited text their markers, which the style sheet shows. */
export function applyMarkers(region: ParentNode): void {
  const paragraphs = [...region.querySelectorAll('p')]
  const markers = markersOf(
    paragraphs.map(({ dataset, textContent }) => ({
      empty: !textContent,
      list: dataset.list as TextParagraph['list'],
      lvl: Number(dataset.lvl) || 0,
      bu: dataset.bu,
      num: dataset.num,
      start: Number(dataset.start) || 1,
    })),
  )
  paragraphs.forEach((paragraph, at) => {
    const marker = markers[at]
    if (marker === undefined) delete paragraph.dataset.m
    else if (paragraph.dataset.m !== marker) paragraph.dataset.m = marker
    paragraph.toggleAttribute('data-blank', marker !== undefined && !paragraph.textContent)
  })
}
