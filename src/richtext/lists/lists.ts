// Commands of lists: bullets and numbers, levels, the kind of numbering and its first number.

import { $$ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { toggleState } from '../format/selected-look'
import { beginAnew, isClause, leaveList, moveClause, placeLike, renumber } from '../model/clause-places'
import { clauseOf, listKind, NUMBERS, numberOf } from '../model/clauses'
import {
  dropEmptyStyle,
  type ListTag,
  lift,
  makeList,
  setStart,
  sink,
  startOf,
  turnItems,
} from '../model/list-items'
import { keepSelection } from '../selection/keep-selection'
import { anchorEl, blockOf, curList, inEditor, selectedBlocks } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'

/**
 * The first five are values of the type attribute of ol; ml stands for a multilevel list, which is
 * marked by a class instead.
 */
type Numbering = '1' | 'a' | 'A' | 'i' | 'I' | 'ml'

/** The samples say it in every language. */
const SAMPLES: readonly (readonly [Numbering, string])[] = [
  ['1', '1.  2.  3.'],
  ['a', 'a)  b)  c)'],
  ['A', 'A.  B.  C.'],
  ['i', 'i.  ii.  iii.'],
  ['I', 'I.  II.  III.'],
]

/** Kinds that stand before a bracket. */
const SIGNS: Readonly<Partial<Record<Numbering, string>>> = { a: 'a)' }

export const listCommands: TextCommands = {
  insertUnorderedList: {
    label: 'Belgili roʻyxat',
    icon: 'ul',
    keys: 'Ctrl+Shift+L',
    on: surface => toggleState(surface, 'insertUnorderedList'),
    run: surface => toggleList(surface, 'ul'),
  },
  insertOrderedList: {
    label: 'Raqamli roʻyxat',
    icon: 'ol',
    on: surface => toggleState(surface, 'insertOrderedList'),
    run: surface => toggleList(surface, 'ol'),
  },
  listMenu: {
    label: 'Raqamlash turi: 1., a), I., koʻp darajali 1.1.',
    icon: 'mlist',
    menu(surface) {
      // Read each time the menu is built, so the tick follows the caret. A clause goes before a
      // list.
      const now = numberingOf(clauseAtCaret(surface) ?? curList(surface))
      const entry = (numbering: Numbering, label: string, icon?: string): MenuItem => ({
        label,
        on: numbering === now,
        icon,
        action: () => setNumbering(surface, numbering),
      })
      return [
        ...SAMPLES.map(([numbering, sample]) => entry(numbering, sample)),
        '-',
        entry('ml', _t('Koʻp darajali: 1.  1.1.  1.1.1.'), 'mlist'),
        '-',
        { label: _t('Raqamni oʻzgartirish...'), action: () => void askStart(surface) },
      ]
    },
  },
}

/** One undoable change of the document's lists; the selection stays on its text. */
function change(surface: TextSurface, work: () => void): void {
  // The order matters. The selection is restored first, since a menu or dialog may have taken it;
  // the checkpoint comes before the work, so that undo returns to the state before it; and the
  // selected blocks are reported to edits while they are still in their old places.
  if (!surface.root.isContentEditable) return
  surface.restoreSel()
  surface.checkpoint()
  if (surface.edits.keeps) surface.edits.unmarked('list', selectedBlocks(surface))
  keepSelection(surface, work)
  surface.changed()
}

/** Makes the selected paragraphs a list, a list of the other kind, or paragraphs again. */
function toggleList(surface: TextSurface, tag: ListTag): void {
  // Only when all the blocks are of this kind already is the list taken off. Items are then lifted
  // until they leave the document, so nested ones come out of every level. In a mixed selection,
  // paragraphs beside a fitting clause join it and the rest go to listOf.
  change(surface, () => {
    const blocks = selectedBlocks(surface)
    if (blocks.every(block => listKind(block) === tag)) {
      for (const item of itemsOf(blocks)) while (item.isConnected) lift(item)
      for (const clause of blocks.filter(isClause)) leaveList(clause)
    } else
      listOf(
        blocks.filter(block => !joinClauses(block, tag)),
        tag,
      )
  })
}

/** A paragraph beside a clause of this kind becomes one like it. */
function joinClauses(block: HTMLElement, tag: ListTag): boolean {
  // The clause before is preferred to the one behind. Blocks are tried one after another, so a
  // paragraph can also join the one that became a clause just before it. False leaves the block to
  // listOf.
  const { previousElementSibling: before, nextElementSibling: behind } = block
  const like = [before, behind].find(beside => beside && isClause(beside) && listKind(beside) === tag)
  if (!(like instanceof HTMLElement) || block.closest('li')) return false
  placeLike(block, like)
  return true
}

/** Puts all the blocks into lists of this kind and returns the first of them. */
function listOf(blocks: readonly HTMLElement[], tag: ListTag): HTMLElement | undefined {
  // Clauses become plain paragraphs first, or they would carry their own numbers into the new
  // list. The result names turned lists before newly made ones, whichever stands first in the
  // text.
  for (const clause of blocks.filter(isClause)) leaveList(clause, true)
  const lists = neighbours(itemsOf(blocks)).flatMap(items => turnItems(items, tag) ?? [])
  const plain = neighbours(blocks.filter(block => !block.closest('li')))
  return [...lists, ...plain.map(group => makeList(group, tag))][0]
}

/** Moves the selected items and clauses, with the lists inside them, one level deeper or up. False when there is none. */
export function moveItems(surface: TextSurface, direction: 1 | -1): boolean {
  // False leaves the document untouched and lets the caller do something else: the indent commands
  // then change the margin.
  const blocks = selectedBlocks(surface)
  const items = itemsOf(blocks)
  // Clauses that are headings aren't moved, only paragraphs.
  const clauses = blocks.filter(block => isClause(block) && block.localName === 'p')
  // An item inside another selected item moves along with it; moving it by itself too would shift
  // it twice.
  const outer = items.filter(item => !items.some(other => other !== item && other.contains(item)))
  if (outer.length + clauses.length === 0) return false
  change(surface, () => {
    for (const clause of clauses)
      if (!moveClause(surface.root, clause, direction) && direction < 0) leaveList(clause, true)
    // Items side by side sink as one group, to stay together in one nested list. Lifting works
    // item by item.
    if (direction > 0) neighbours(outer).forEach(sink)
    else outer.forEach(lift)
  })
  return true
}

/**
 * Several paragraphs of one item lead to the same li; the set keeps it once, in the order of the
 * blocks.
 */
const itemsOf = (blocks: readonly HTMLElement[]): HTMLElement[] => [
  ...new Set(blocks.flatMap(block => block.closest<HTMLElement>('li') ?? [])),
]

/** Groups of elements that follow each other directly. */
function neighbours<Kind extends Element>(elements: readonly Kind[]): Kind[][] {
  // Compares only with the last element of the last group, so the elements must come in document
  // order. Of the siblings a, b, c and d, the choice a, b, d gives two groups: a with b, and d.
  const groups: Kind[][] = []
  for (const element of elements) {
    const group = groups.at(-1)
    if (group && group.at(-1) === element.previousElementSibling) group.push(element)
    else groups.push([element])
  }
  return groups
}

function numberingOf(list: HTMLElement | null): Numbering | undefined {
  if (list && isClause(list)) {
    const { sign = '', level = 0 } = clauseOf(list) ?? {}
    // A sign with more than one number is multilevel: %11.%21. gives ml. With a single number, as
    // in %11., the kind counts only if it belongs to the clause's own level, stored from 0 but
    // written from 1.
    const numbers = [...sign.matchAll(NUMBERS)]
    const own = numbers.find(([, at]) => Number(at) === level + 1)
    return numbers.length > 1 ? 'ml' : (own?.[2] as Numbering | undefined)
  }
  if (list?.localName !== 'ol') return undefined
  if (list.classList.contains('ml')) return 'ml'
  // The class was asked first, then comes the sign, then the type; an ol with none of these counts
  // in digits.
  const bySign = Object.entries(SIGNS).find(([, sign]) => sign === list.dataset['num'])
  return (bySign?.[0] ?? list.getAttribute('type') ?? '1') as Numbering
}

/** A multilevel list changes as a whole, in both directions; a plain one changes one level. */
function setNumbering(surface: TextSurface, numbering: Numbering): void {
  const clause = clauseAtCaret(surface)
  change(surface, () => {
    if (clause) {
      renumber(surface.root, clause, numbering)
      return
    }
    // At bullets or plain paragraphs the selection becomes a numbered list first, and its first
    // list gets the numbering.
    const now = curList(surface)
    const list = now?.localName === 'ol' ? now : listOf(selectedBlocks(surface), 'ol')
    for (const level of list ? levelsTogether(list, numbering) : []) number(level, numbering)
  })
}

function number(list: HTMLElement, numbering: Numbering): void {
  const multilevel = numbering === 'ml'
  list.classList.toggle('ml', multilevel)
  // An emptied class list would leave an empty attribute in the saved HTML.
  if (!list.className) list.removeAttribute('class')
  list.style.removeProperty('--number')
  if (multilevel) list.style.paddingLeft = ''
  else list.style.counterReset = ''
  // Has to follow the changes of style above, which may have removed the last property.
  dropEmptyStyle(list)
  const sign = SIGNS[numbering]
  if (sign) list.dataset['num'] = sign
  else list.removeAttribute('data-num')
  if (multilevel || sign || numbering === '1') list.removeAttribute('type')
  else list.setAttribute('type', numbering)
}

/**
 * Climbs while the lists around belong together, then takes the outermost with all numbered lists
 * inside it. For ml any ol belongs; for a plain kind only those that are multilevel now, so a
 * plain list stays alone. A bulleted list ends the climb.
 */
function levelsTogether(list: HTMLElement, numbering: Numbering): HTMLElement[] {
  const together = (one: Element) =>
    one.localName === 'ol' && (numbering === 'ml' || one.classList.contains('ml'))
  if (!together(list)) return [list]
  let outermost = list
  for (;;) {
    const around = outermost.parentElement?.closest<HTMLElement>('ol,ul')
    if (!around || !together(around)) return [outermost, ...$$('ol', outermost)]
    outermost = around
  }
}

function clauseAtCaret(surface: TextSurface): HTMLElement | undefined {
  const block = blockOf(surface, anchorEl(surface))
  return block && isClause(block) ? block : undefined
}

async function askStart(surface: TextSurface): Promise<void> {
  const clause = clauseAtCaret(surface)
  const list = clause ?? curList(surface)
  if (!list || (!clause && list.localName !== 'ol')) {
    toast(_t('Kursor raqamli roʻyxatda emas'))
    return
  }
  // Offers a clause its present number, but a list the number of its first item, because that is
  // what the answer will change.
  const answer = await prompt(
    _t('Raqamni oʻzgartirish'),
    _t('Roʻyxat qaysi raqamdan boshlansin'),
    `${clause ? numberOf(surface.root, clause) : startOf(list)}`,
  )
  // A cancelled dialog or text without a number gives NaN, which fails the comparison below just
  // like a negative number; 0 passes. The list is looked up again in the editor, since it may have
  // gone while the dialog was open.
  const start = Number.parseInt(answer ?? '', 10)
  if (start >= 0 && inEditor(surface, list))
    change(surface, () => (clause ? beginAnew(surface.root, clause, start) : setStart(list, start)))
}
