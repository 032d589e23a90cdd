// Cross references of a file that name the number or the text of another place, as in "9.2-band boʻyicha". They follow their
// place, as in other word processors, as long as they say what it said. What somebody has written there otherwise stays.
import { toCyrillic, toLatin } from '../../language/scripts/latin-cyrillic'
import { CLAUSES, clauseOf, countClauses } from '../../richtext/model/clauses'
import { markerAt } from '../../richtext/model/list-markers'
import { BLOCK_SEL } from '../../richtext/model/pieces'
import { textNow } from '../../richtext/model/text-now'
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { isCountedLike, numberAt } from '../headers/fragments'

/** After the numbers of clauses have been drawn. */
const REST = 60

const REFERENCES = 'data[data-ref]'

export interface CrossReferences {
  /** Brings those up to date that name a page. */
  countPages(): void
}

export function startCrossReferences(editor: Editor): CrossReferences {
  const { root } = editor
  /** What the places said, by what is asked of them. */
  let said = new Map<string, string>()

  function follow(): void {
    const saidBy = placesIn(root)
    // A place that is cut out comes back when it is pasted, and may have another number there.
    const now = new Map(said)
    for (const reference of $$(REFERENCES, root)) {
      const wish = reference.dataset.ref ?? ''
      const value = saidBy(wish, reference)
      if (!value) continue
      const before = said.get(wish)
      now.set(wish, value)
      if (before === undefined || value === before) continue
      const text = textNow(reference)
      // Other programs leave numbers behind until somebody prints.
      const isBehind = [text, value].every(number => /^[\d.]+$/.test(number))
      // The text may have changed its script along with the place: в became v, but point в) became c).
      const isTurned = [toLatin, toCyrillic].some(turn => turn(before) === text)
      if (text === before || isBehind || isTurned) write(reference, value)
    }
    said = now
  }
  const remember = () => {
    said = new Map()
    if (root.querySelector(REFERENCES)) follow()
  }
  editor.on('load', remember)
  editor.refresh({ delay: REST, while: REFERENCES, run: follow })

  return {
    countPages() {
      for (const reference of $$(`${REFERENCES}[data-ref^="p "]`, root)) {
        const place = placeOf(root, reference.dataset.ref ?? '')
        const page = place && numberAt(editor, place)
        if (page && isCountedLike(textNow(reference), page) && textNow(reference) !== page)
          write(reference, page)
      }
    },
  }
}

/** The element at which a bookmark begins. Where a tracked change has moved it, the struck text bears it, too. */
function placeOf(root: Element, wish: string): Element | undefined {
  const name = wish.slice(2)
  const places = [...root.querySelectorAll<HTMLElement>('data,[data-bm]')].filter(
    place =>
      (place instanceof HTMLDataElement ? place.value === `#${name}` : place.dataset.bm === name) &&
      !place.closest('.toc'),
  )
  return places.find(place => !place.closest('del') && textNow(place)) ?? places[0]
}

/** Tells what a reference is to say: the number of a paragraph, alone or with those above it, or a text. */
function placesIn(root: HTMLElement): (wish: string, reference: Element) => string {
  let numbers: ReadonlyMap<Element, Numbered> | undefined
  return (wish, reference) => {
    const place = placeOf(root, wish)
    const kind = wish.charAt(0)
    if (!place || kind === 'p') return ''
    if (kind === 't') return place.contains(reference) ? '' : textOf(root, place)
    const block = place.closest<HTMLElement>(BLOCK_SEL)
    if (block?.matches('li')) return bare(markerAt(block))
    numbers ??= numbersIn(root)
    const number = block && numbers.get(block)
    const home = reference.closest(BLOCK_SEL)
    if (!number) return ''
    const isNear = home !== null && numbers.get(home)?.above === number.above
    return bare(kind === 'n' || (kind === 'r' && isNear) ? number.own : number.above + number.own)
  }
}

interface Numbered {
  readonly own: string
  /** The numbers above it, unless its own holds them. */
  readonly above: string
}

function numbersIn(root: HTMLElement): Map<Element, Numbered> {
  const count = countClauses()
  const lists = new Map<string, string[]>()
  const numbers = new Map<Element, Numbered>()
  for (const block of $$(CLAUSES, root)) {
    const clause = clauseOf(block)
    if (!clause) continue
    const { list, level, sign } = clause
    const own = count(clause).text
    const uppers = (lists.get(list) ?? []).slice(0, level)
    const holdsThem = [...sign.matchAll(/%([1-9])/g)].some(([, at]) => Number(at) <= level)
    const above = holdsThem ? '' : (uppers.at(-1) ?? '')
    numbers.set(block, { own, above })
    lists.set(list, [...uppers, above + own])
  }
  return numbers
}

/** Points at the end belong to the paragraph. */
const bare = (number: string): string => number.replace(/\.+$/, '').trim()

function textOf(root: HTMLElement, place: Element): string {
  const pieces =
    place instanceof HTMLDataElement
      ? $$<HTMLDataElement>('data', root).filter(({ value }) => value === place.value)
      : [place]
  return pieces.length > 1 ? '' : textNow(place)
}

/** Writes a text in the looks of the one before. */
function write(reference: HTMLElement, text: string): void {
  if (reference.querySelector('ins,del')) return
  const texts = document.createTreeWalker(reference, NodeFilter.SHOW_TEXT)
  let left = text
  for (let node = texts.nextNode(); node instanceof Text; node = texts.nextNode()) {
    node.data = left
    left = ''
  }
}
