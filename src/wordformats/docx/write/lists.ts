// Lists. Word has no lists, only paragraphs with numbers: each item becomes a numbered paragraph, and what else
// it holds follows without a number.
import type { Flow } from './flow'
import type { ListPlace } from './paragraphs'
import { BULLETS, DEEPEST, LEVEL_INDENT, multilevelIndent } from './parts/numbering'
import { px, twips } from './story'

interface List {
  readonly around?: List
  /** Levels count from 0. */
  readonly level: number
  /** Left indent of its text in twips, and whether its level gives it by itself. */
  readonly left: number
  readonly isUsual: boolean
  /** The list that its paragraphs name; a multilevel one finds it anew for each item. */
  readonly id?: number
  /** The number that a multilevel list has reached. */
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
    // A list directly inside another one goes on below the item before it, and so does loose text.
    if (holder === element) walk(itemFlow, element, element, [child])
    else if (holder.matches('ul, ol')) writeList(itemFlow, holder)
    else walk(itemFlow, holder)
  }
}

function openList({ story, item }: Flow, element: HTMLElement): List {
  const around = item?.list
  if (element.matches('ol.ml')) {
    const level = Math.min(DEEPEST, around?.id === undefined && around ? around.level + 1 : 0)
    const [, reached = 0] = element.style.counterReset.match(/^ml (-?\d+)$/) ?? []
    return { around, level, left: multilevelIndent(level)[0], isUsual: true, reached: Number(reached) }
  }
  const level = Math.min(DEEPEST, around ? around.level + 1 : 0)
  const { paddingLeft, marginLeft } = getComputedStyle(element)
  const indent = element.style.paddingLeft ? twips(px(paddingLeft)) : LEVEL_INDENT
  const left = Math.max(0, (around?.left ?? 0) + indent + twips(px(marginLeft)))
  const start = Number.parseInt(element.getAttribute('start') ?? '', 10)
  const id =
    element.tagName === 'UL'
      ? BULLETS
      : story.draft.numbering.begin(
          element.getAttribute('type') ?? '1',
          level,
          Number.isNaN(start) ? 1 : start,
        )
  return { around, level, left, isUsual: left === LEVEL_INDENT * (level + 1), id, reached: 0 }
}

/** The place of the item's next paragraph; only the first one has the number. */
export function takePlace({ story }: Flow, item: ListItem): ListPlace {
  const { list, isNew } = item
  item.isNew = false
  const { id, level, left, isUsual } = list
  if (!isNew) return { left }
  const number = { id: id ?? story.draft.numbering.multilevel(numbersOf(list)), level }
  return { number, left: isUsual ? undefined : left }
}

/** The number of an item as in "2.1.": what the multilevel lists around it have reached. */
function numbersOf(list: List): number[] {
  const numbers = [list.reached]
  for (let around = list.around; around && around.id === undefined; around = around.around)
    numbers.unshift(around.reached)
  return numbers.length > DEEPEST + 1 ? [...numbers.slice(0, DEEPEST), list.reached] : numbers
}
