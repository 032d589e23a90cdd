// Lists. Word has no lists, only paragraphs with numbers: each item becomes a numbered paragraph, and what else
// it holds follows without a number.
import { TWIPS_PER_POINT } from '../../../../office/units'
import { signWith } from '../../../../richtext/model/list-markers'
import { signOfType } from '../../../../richtext/model/signs'
import { signInList } from '../../../gather-lists'
import { multilevelIndent } from '../../markup'
import { DEEPEST, HANGING, LEVEL_INDENT, type NumberingDraft } from '../parts/numbering'
import type { ListNumber } from '../source/source-lists'
import { px, type Story, twips } from '../story'
import { type Flow, standIn } from './flow'
import type { ListPlace } from './indents'
import { styleOf } from './paragraphs'

interface List {
  /** "ml" for a multilevel list, undefined for bullets, else the `type` of the list. */
  readonly kind?: string
  readonly around?: List
  /** What stands before the items of a multilevel list, where that isn't the usual. */
  readonly sign?: string
  /** Levels count from 0. */
  readonly level: number
  /** Left indent of its text in twips, and whether its level gives it by itself. */
  readonly left: number
  readonly isUsual: boolean
  /** Room for its numbers in twips; negative where they stand further in than the text below them. */
  readonly hanging: number
  /** Its place in a list of the source, as long as it shows what that says. */
  readonly place: ListNumber | undefined
  /** The number of the last item. */
  reached: number
}

export interface ListItem {
  readonly element: HTMLElement
  readonly list: List
  /** Its number isn't written yet. */
  isNew: boolean
}

export function writeList(flow: Flow, element: HTMLElement): void {
  const { walk } = flow.story.draft
  const list = openList(flow, element)
  for (const child of element.childNodes) {
    const isItem = child instanceof HTMLLIElement
    if (isItem) list.reached++
    const holder = child instanceof HTMLElement ? child : element
    const itemFlow = { ...flow, item: { element: holder, list, isNew: isItem } }
    const before = flow.out.length
    // A list directly inside another one goes on below the item before it, and so does loose text.
    if (holder === element) walk(itemFlow, element, element, [child])
    else if (holder.matches('ul, ol')) writeList(itemFlow, holder)
    else walk(itemFlow, holder)
    if (child instanceof HTMLElement) standIn(flow, child, before)
  }
}

function openList({ item, story }: Flow, element: HTMLElement): List {
  const around = item?.list
  const css = getComputedStyle(element)
  const leftWith = (indent: number) => Math.max(0, (around?.left ?? 0) + indent + twips(px(css.marginLeft)))
  if (element.matches('ol.ml')) {
    const level = around?.kind === 'ml' ? Math.min(DEEPEST, around.level + 1) : 0
    const [, reached = 0] = element.style.counterReset.match(/^ml (-?\d+)$/) ?? []
    const left = leftWith(twips(px(css.paddingLeft)))
    const hanging = Math.round(Number.parseFloat(css.getPropertyValue('--number')) * TWIPS_PER_POINT) || 0
    const [usualLeft, usualHanging] = multilevelIndent(level)
    const isUsual = left === usualLeft && hanging === usualHanging
    const sign = element.dataset['num']
    const place = placeOf(story, element, level, sign === undefined ? '1.'.repeat(level + 1) : '')
    // The upper numbers in its signs are those of the lists around.
    const isKept = level === 0 || around?.place?.id === place?.id
    return {
      kind: 'ml',
      sign,
      around,
      level,
      left,
      isUsual,
      hanging,
      place: isKept ? place : undefined,
      reached: Number(reached),
    }
  }
  const level = around ? Math.min(DEEPEST, around.level + 1) : 0
  const left = leftWith(element.style.paddingLeft ? twips(px(css.paddingLeft)) : LEVEL_INDENT)
  const start = Number.parseInt(element.getAttribute('start') ?? '', 10)
  const kind =
    element.dataset['num'] ||
    (element.tagName === 'UL' ? undefined : signOfType(element.getAttribute('type')))
  return {
    kind,
    place: placeOf(story, element, level, kind),
    around,
    level,
    left,
    isUsual: left === LEVEL_INDENT * (level + 1),
    hanging: Math.min(HANGING, left),
    reached: (Number.isNaN(start) ? 1 : start) - 1,
  }
}

/** The place of items in a list of the source that has the same sign there. */
function placeOf(
  story: Story,
  element: HTMLElement,
  level: number,
  sign: string | undefined,
): ListNumber | undefined {
  const { lists, sheet, words } = story.draft
  const item = lists && [...element.children].find(isFromSource)
  if (!item) return undefined
  const style = styleOf(story, item, { number: { id: 0, level } })
  const given = sheet.placeInList(style, words.of('w:pPr', item.dataset['own']))
  const place = given && { id: given.id, level }
  const there = place && lists.levelAt(place)
  return there && signInList(there.sign, level > 0) === sign ? place : undefined
}

const isFromSource = (item: Element): item is HTMLLIElement =>
  item instanceof HTMLLIElement && (item.dataset['own'] ?? item.dataset['style']) !== undefined

/** The place of the item's next paragraph; only the first one has the number. */
export function takePlace({ story }: Flow, item: ListItem): ListPlace {
  const { list, isNew } = item
  item.isNew = false
  const { level, left, place } = list
  if (!isNew) return { left }
  const hanging = roomForNumber(item)
  const isUsual = list.isUsual && hanging === list.hanging
  const { numbering } = story.draft
  const id = place ? numbering.kept(list, place, list.reached) : numberingOf(numbering, list)
  return { number: { id, level }, left, hanging, isUsual, place }
}

/** Beside a number that is wider than its room, as in large letters, text would begin at the next tab stop. */
function roomForNumber({ element, list }: ListItem): number {
  const { kind, place, left, hanging, reached } = list
  if (kind === undefined || kind === 'ml' || place) return hanging
  const css = getComputedStyle(element)
  const size = twips(px(css.getPropertyValue('--mark-size') || css.fontSize))
  const number = signWith(kind, [reached])
  const width = (size * (number.length + number.replace(/[^\p{L}\d]/gu, '').length)) / 4
  return width > hanging ? Math.min(left, Math.round(width + size / 4)) : hanging
}

function numberingOf(numbering: NumberingDraft, list: List): number {
  const { kind, level, reached } = list
  if (kind === undefined) return numbering.bulleted()
  if (kind !== 'ml') return numbering.numbered(list, kind, level, reached)
  const path = [reached]
  const signs = [list.sign]
  for (let { around } = list; around?.kind === 'ml'; { around } = around) {
    path.unshift(around.reached)
    signs.unshift(around.sign)
  }
  return numbering.multilevel(
    path.length > DEEPEST + 1 ? [...path.slice(0, DEEPEST), reached] : path,
    signs.slice(0, DEEPEST + 1),
  )
}
