// Lists. Word has no lists, only paragraphs with a number of their own; neighbours of one list and level are
// gathered here into lists and lists inside their items.
import { pt } from './css'
import type { NumLevel } from './numbering'
import type { ParaProps } from './properties'
import { type ListFrame, make, type Story } from './story'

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
  const ordered = level.fmt !== 'bullet'
  while ((lists.at(-1)?.ilvl ?? -1) > ilvl) lists.pop()
  const same = lists.at(-1)
  if (same?.ilvl === ilvl && (same.numId !== numId || same.ordered !== ordered)) lists.pop()

  const series = docx.numberings.get(numId)?.series ?? docx
  const counts = docx.itemCounts.get(series) ?? []
  docx.itemCounts.set(series, counts)
  const numbering = docx.numberings.get(numId)
  if (numbering?.ml && level.fmt === 'decimal') {
    // "2.1." after a paragraph: the lists around it are opened again, as far as they had counted.
    for (let outer = (lists.at(-1)?.ilvl ?? -1) + 1; outer < ilvl; outer++) {
      const start = numbering.levels.get(outer)?.start ?? 1
      const reached = start + Math.max(0, (counts[outer] ?? 0) - 1)
      lists.push(openList(story, target, { numId, ilvl: outer }, level, reached + 1))
    }
  }
  let frame = lists.at(-1)
  if (frame?.ilvl !== ilvl) {
    frame = openList(story, target, para, level, level.start + (counts[ilvl] ?? 0))
    lists.push(frame)
  }
  counts[ilvl] = (counts[ilvl] ?? 0) + 1
  // Deeper levels begin anew after each item.
  counts.length = ilvl + 1
  return frame.element.appendChild(make(docx, 'li'))
}

const TYPES = new Map([
  ['lowerLetter', 'a'],
  ['upperLetter', 'A'],
  ['lowerRoman', 'i'],
  ['upperRoman', 'I'],
])

/** The least room that a number or bullet needs, in points. */
const LEAST_INDENT = 12

function openList(
  { docx, lists }: Story,
  target: Element,
  { numId = '', ilvl = 0, left = 36 * (ilvl + 1) }: ParaProps,
  { fmt }: NumLevel,
  first: number,
): ListFrame {
  const ordered = fmt !== 'bullet'
  const around = lists.at(-1)
  const element = make(docx, ordered ? 'ol' : 'ul')
  if (fmt === 'decimal' && docx.numberings.get(numId)?.ml) {
    element.className = 'ml'
    if (first !== 1) element.setAttribute('style', `counter-reset:ml ${first - 1}`)
  } else {
    const type = TYPES.get(fmt)
    if (type) element.setAttribute('type', type)
    if (ordered && first !== 1) element.setAttribute('start', String(first))
    const indent = Math.max(LEAST_INDENT, left - (around?.left ?? 0))
    element.setAttribute('style', `margin-top:0;margin-bottom:0;padding-left:${pt(indent)}`)
  }
  const item = around?.element.lastElementChild
  const place = item?.tagName === 'LI' ? item : (around?.element ?? target)
  place.append(element)
  return { numId, ilvl, ordered, element, left }
}
