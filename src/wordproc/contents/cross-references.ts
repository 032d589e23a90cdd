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
      const references = $$(`${REFERENCES}[data-ref^="p "]`, root)
      if (references.length === 0) return
      const placesOf = bookmarksIn(root)
      for (const reference of references) {
        const place = beginOf(placesOf(reference.dataset.ref ?? ''))
        const page = place && numberAt(editor, place)
        if (page && isCountedLike(textNow(reference), page) && textNow(reference) !== page)
          write(reference, page)
      }
    },
  }
}

/** Gives the elements of a bookmark. A long document has thousands: they are found once for all its references. */
function bookmarksIn(root: Element): (wish: string) => readonly HTMLElement[] {
  const places = new Map<string, HTMLElement[]>()
  for (const place of $$('data,[data-bm]', root)) {
    const name = place instanceof HTMLDataElement ? place.value : `#${place.dataset.bm}`
    if (!name.startsWith('#') || place.closest('.toc')) continue
    const known = places.get(name)
    if (known) known.push(place)
    else places.set(name, [place])
  }
  return wish => places.get(`#${wish.slice(2)}`) ?? []
}

/** The element at which a bookmark begins. Where a tracked change has moved it, the struck text bears it, too. */
const beginOf = (places: readonly HTMLElement[]): HTMLElement | undefined =>
  places.find(place => !place.closest('del') && textNow(place)) ?? places[0]

/** Tells what a reference is to say: the number of a paragraph, alone or with those above it, or a text. */
function placesIn(root: HTMLElement): (wish: string, reference: Element) => string {
  let numbers: ReadonlyMap<Element, Numbered> | undefined
  const placesOf = bookmarksIn(root)
  return (wish, reference) => {
    const places = placesOf(wish)
    const place = beginOf(places)
    const kind = wish.charAt(0)
    if (!place || kind === 'p') return ''
    if (kind === 't') return place.contains(reference) ? '' : textOf(place, places)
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

/** Unless the text is in pieces. */
const textOf = (place: HTMLElement, places: readonly HTMLElement[]): string =>
  place instanceof HTMLDataElement && places.filter(one => one instanceof HTMLDataElement).length > 1
    ? ''
    : textNow(place)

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
