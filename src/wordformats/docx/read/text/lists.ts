// Lists. Word has no lists, only paragraphs with a number of their own; neighbours of one list and level are
// gathered here into lists and lists inside their items.

import { TWIPS_PER_POINT } from '../../../../office/units'
import { signOfWord } from '../../../../richtext/model/signs'
import { multilevelIndent } from '../../markup'
import type { NumLevel } from '../parts/numbering'
import type { ParaProps } from '../parts/properties'
import { type Docx, type ListFrame, make, type Story } from '../story'
import { pt } from './css'

const PLAIN_LEVEL: NumLevel = { fmt: 'decimal', start: 1, indent: {} }

/** The level that numbers a paragraph; undefined for one that shows no number or bullet. */
export function listLevel({ docx }: Story, { numId, ilvl = 0 }: ParaProps): NumLevel | undefined {
  const numbering = numId === undefined || numId === '0' ? undefined : docx.numberings.get(numId)
  const level = numbering && (numbering.levels.get(ilvl) ?? PLAIN_LEVEL)
  return level && level.fmt !== 'none' && level.text !== '' ? level : undefined
}

/** Opens the next item of the paragraph's list, in the open list where it goes on, else in a new one. */
export function addListItem(story: Story, target: Element, para: ParaProps, level: NumLevel): HTMLLIElement {
  const { docx, lists } = story
  const { numId = '', ilvl = 0 } = para
  const numbering = docx.numberings.get(numId)
  const series = numbering?.series ?? docx
  const numbers = docx.numbers.get(series) ?? []
  docx.numbers.set(series, numbers)
  const restart = takeRestart(docx, numId, ilvl)
  const number = restart ?? (numbers[ilvl] === undefined ? level.start : numbers[ilvl] + 1)

  while ((lists.at(-1)?.ilvl ?? -1) > ilvl) lists.pop()
  const same = lists.at(-1)
  const isRestarted = restart !== undefined && level.fmt !== 'bullet'
  // Bullets may show by their place alone what belongs below what; numbers have to count on.
  const isAside = level.fmt === 'bullet' && same?.left !== leftOf(para)
  const goesOn = same?.series === series && same.sign === signOf(level) && !isRestarted && !isAside
  if (same?.ilvl === ilvl && !goesOn) lists.pop()
  if (numbering?.ml && level.fmt === 'decimal') {
    // "2.1." after a paragraph: the lists around it are opened again, as far as they had counted.
    for (let outer = (lists.at(-1)?.ilvl ?? -1) + 1; outer < ilvl; outer++) {
      const around = numbering.levels.get(outer) ?? level
      const reached = (numbers[outer] ??= around.start)
      const frame = openList(
        story,
        target,
        series,
        { ...around.indent, numId, ilvl: outer },
        level,
        reached + 1,
      )
      lists.push({ ...frame, sign: signOf(around) })
    }
  }
  let frame = lists.at(-1)
  if (frame?.ilvl !== ilvl) {
    frame = openList(story, target, series, para, level, number)
    lists.push(frame)
  }
  numbers[ilvl] = number
  // Deeper levels begin anew after each item.
  numbers.length = ilvl + 1
  return frame.element.appendChild(make(docx, 'li'))
}

const leftOf = ({ ilvl = 0, left = 36 * (ilvl + 1) }: ParaProps): number => left

/** What stands before the items of a level: lists of one series can differ in it. */
const signOf = ({ fmt, text }: NumLevel): string => `${fmt} ${text}`

/** The number with which a list begins its series anew, the first time that it is met at a level. */
function takeRestart({ numberings, restarted }: Docx, numId: string, ilvl: number): number | undefined {
  const start = numberings.get(numId)?.restarts.get(ilvl)
  const place = `${numId} ${ilvl}`
  if (start === undefined || restarted.has(place)) return undefined
  restarted.add(place)
  return start
}

/** Bullets that the page draws as its own, also by their codes in symbol fonts. */
const USUAL_BULLETS = /^[•·o▪§\uf000-\uf0ff]$/

const OUTER_BULLETS = new Map([
  ['o', '○'],
  ['▪', '▪'],
])

/** What stands before the items of a list as the list says it; nothing where that is the editor's usual sign. */
function signBefore(
  { docx, lists }: Story,
  { numId = '' }: ParaProps,
  { fmt, text = '' }: NumLevel,
): string | undefined {
  // Lists in lists have a circle and a square of their own.
  const outer = lists.length === 0 ? OUTER_BULLETS.get(text) : undefined
  if (fmt === 'bullet') return outer ?? (USUAL_BULLETS.test(text) ? undefined : text)
  const numbering = docx.numberings.get(numId)
  const sign = signOfWord(text, level => numbering?.levels.get(level)?.fmt)
  if (numbering?.ml && fmt === 'decimal') return /^(1\.)+$/.test(sign) ? undefined : sign
  return sign === '1.' ? undefined : sign
}

/** The number of a heading, as the heading itself says it. */
export const headingSign = ({ docx }: Story, { numId = '' }: ParaProps, { text = '' }: NumLevel): string =>
  signOfWord(text, level => docx.numberings.get(numId)?.levels.get(level)?.fmt)

/** Where the file has the numbers and the text of a multilevel list; nothing where the page has them there by itself. */
function multilevelCss(
  { left, first = 0 }: ParaProps,
  ilvl: number,
  around: ListFrame | undefined,
): string[] {
  const usual = multilevelIndent(ilvl).map(twips => twips / TWIPS_PER_POINT)
  if (left === undefined || (left === usual[0] && -first === usual[1])) return []
  return [`padding-left:${pt(Math.max(0, left - (around?.left ?? 0)))}`, `--number:${pt(-first)}`]
}

/** Space after an item stands before the list in it, too. */
export function keepSpaceBefore(item: HTMLElement): void {
  const list = item.parentElement
  const around = list?.parentElement
  if (!list || around?.tagName !== 'LI' || list.firstElementChild !== item) return
  const space = /margin-bottom:([^;]+)/.exec(around.getAttribute('style') ?? '')?.[1] ?? '0'
  const css = (list.getAttribute('style') ?? '').replace(/^margin-top:0;/, '')
  list.setAttribute('style', `margin-top:${space};${css}`)
}

/** The least room that a number or bullet needs, in points. */
const LEAST_INDENT = 12

function openList(
  story: Story,
  target: Element,
  series: object,
  para: ParaProps,
  level: NumLevel,
  first: number,
): ListFrame {
  const { docx, lists } = story
  const { numId = '', ilvl = 0 } = para
  const left = leftOf(para)
  const { fmt } = level
  const ordered = fmt !== 'bullet'
  const around = lists.at(-1)
  const element = make(docx, ordered ? 'ol' : 'ul')
  const isMultilevel = fmt === 'decimal' && docx.numberings.get(numId)?.ml
  if (isMultilevel) element.className = 'ml'
  const sign = signBefore(story, para, level)
  // The editor's own lists have a point behind their letters.
  const type = sign && !isMultilevel && /^(?:([aAiI])\.|(1\)))$/.exec(sign)
  if (type) element.setAttribute('type', type[1] ?? type[2] ?? '')
  else if (sign) element.setAttribute('data-num', sign)
  if (isMultilevel) {
    const css = multilevelCss(para, ilvl, around)
    if (first !== 1) css.push(`counter-reset:ml ${first - 1}`)
    if (css.length > 0) element.setAttribute('style', css.join(';'))
  } else {
    if (ordered && first !== 1) element.setAttribute('start', String(first))
    const indent = Math.max(LEAST_INDENT, left - (around?.left ?? 0))
    element.setAttribute('style', `margin-top:0;margin-bottom:0;padding-left:${pt(indent)}`)
  }
  const item = around?.element.lastElementChild
  const place = item?.tagName === 'LI' ? item : (around?.element ?? target)
  place.append(element)
  return { series, ilvl, sign: signOf(level), element, left }
}
