// Commands of lists: bullets and numbers, levels, the kind of numbering and its first number.

import { $$ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { toggleState } from '../format/selected-look'
import {
  changeTag,
  dropEmptyStyle,
  type ListTag,
  lift,
  makeList,
  setStart,
  sink,
  startOf,
} from '../model/list-items'
import { keepSelection } from '../selection/keep-selection'
import { curList, inEditor, selectedBlocks } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'

type Numbering = '1' | 'a' | 'A' | 'i' | 'I' | 'ml'

/** The samples say it in every language. */
const SAMPLES: readonly (readonly [Numbering, string])[] = [
  ['1', '1.  2.  3.'],
  ['a', 'a)  b)  c)'],
  ['A', 'A.  B.  C.'],
  ['i', 'i.  ii.  iii.'],
  ['I', 'I.  II.  III.'],
]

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
      const now = numberingOf(curList(surface))
      const entry = (numbering: Numbering, label: string, icon?: string): MenuItem => ({
        label: numbering === now ? `${label}  ✓` : label,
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
  if (!surface.root.isContentEditable) return
  surface.restoreSel()
  surface.checkpoint()
  keepSelection(surface, work)
  surface.changed()
}

/** Makes the selected paragraphs a list, a list of the other kind, or paragraphs again. */
function toggleList(surface: TextSurface, tag: ListTag): void {
  change(surface, () => {
    const blocks = selectedBlocks(surface)
    if (blocks.every(block => block.closest('ol,ul')?.localName === tag))
      for (const item of itemsOf(blocks)) while (item.isConnected) lift(item)
    else listOf(blocks, tag)
  })
}

/** Puts all the blocks into lists of this kind and returns the first of them. */
function listOf(blocks: readonly HTMLElement[], tag: ListTag): HTMLElement | undefined {
  const around = new Set(itemsOf(blocks).map(item => item.parentElement))
  const lists = [...around].flatMap(list => (list ? changeTag(list, tag) : []))
  const plain = neighbours(blocks.filter(block => !block.closest('li')))
  return [...lists, ...plain.map(group => makeList(group, tag))][0]
}

/** Moves the selected items, with the lists inside them, one level deeper or up. False when there is none. */
export function moveItems(surface: TextSurface, direction: 1 | -1): boolean {
  const items = itemsOf(selectedBlocks(surface))
  const outer = items.filter(item => !items.some(other => other !== item && other.contains(item)))
  if (outer.length === 0) return false
  change(surface, () => {
    if (direction > 0) neighbours(outer).forEach(sink)
    else outer.forEach(lift)
  })
  return true
}

const itemsOf = (blocks: readonly HTMLElement[]): HTMLElement[] => [
  ...new Set(blocks.flatMap(block => block.closest<HTMLElement>('li') ?? [])),
]

/** Groups of elements that follow each other directly. */
function neighbours<Kind extends Element>(elements: readonly Kind[]): Kind[][] {
  const groups: Kind[][] = []
  for (const element of elements) {
    const group = groups.at(-1)
    if (group && group.at(-1) === element.previousElementSibling) group.push(element)
    else groups.push([element])
  }
  return groups
}

function numberingOf(list: Element | null): Numbering | undefined {
  if (list?.localName !== 'ol') return undefined
  return list.classList.contains('ml') ? 'ml' : ((list.getAttribute('type') ?? '1') as Numbering)
}

/** A multilevel list changes as a whole, in both directions; a plain one changes one level. */
function setNumbering(surface: TextSurface, numbering: Numbering): void {
  change(surface, () => {
    const now = curList(surface)
    const list = now?.localName === 'ol' ? now : listOf(selectedBlocks(surface), 'ol')
    for (const level of list ? levelsTogether(list, numbering) : []) number(level, numbering)
  })
}

function number(list: HTMLElement, numbering: Numbering): void {
  const multilevel = numbering === 'ml'
  list.classList.toggle('ml', multilevel)
  if (!list.className) list.removeAttribute('class')
  list.style.removeProperty('--number')
  if (multilevel) list.style.paddingLeft = ''
  else list.style.counterReset = ''
  dropEmptyStyle(list)
  list.removeAttribute('data-num')
  if (multilevel || numbering === '1') list.removeAttribute('type')
  else list.setAttribute('type', numbering)
}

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

async function askStart(surface: TextSurface): Promise<void> {
  const list = curList(surface)
  if (list?.localName !== 'ol') {
    toast(_t('Kursor raqamli roʻyxatda emas'))
    return
  }
  const answer = await prompt(
    _t('Raqamni oʻzgartirish'),
    _t('Roʻyxat qaysi raqamdan boshlansin'),
    `${startOf(list)}`,
  )
  const start = Number.parseInt(answer ?? '', 10)
  if (start >= 0 && inEditor(surface, list)) change(surface, () => setStart(list, start))
}
