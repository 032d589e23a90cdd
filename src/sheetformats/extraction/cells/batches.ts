// Gathers the raw texts and looks of cells into batches.

import { type CellBatch, NO_TEXT, OWN_TEXT, TOO_LARGE, textList } from '../extracted-book'
import { createLooks } from '../looks'
import type { RawCell } from '../raw-book'
import { createSharedTexts } from './shared-texts'
import type { CellReader } from './texts'

/** Cells in a batch: a weak phone places them in a tenth of a second. A row is never divided. */
const BATCH = 5000
const WIDEST_ROW = 16_384
/** Letters of all cells together. A long text that thousands of cells share takes no room in the file. */
const MOST_LETTERS = 100_000_000

/** Small whole numbers, as quantities and days are, nearly always come again. Gives -1 for all others. */
function smallNumber(text: string): number {
  if (text.length > 5) return -1
  let number = 0
  for (let i = 0; i < text.length; i++) {
    const digit = text.charCodeAt(i) - 48
    if (!(digit >= 0 && digit <= 9)) return -1
    number = number * 10 + digit
  }
  return number
}

export interface Batches {
  add(cell: RawCell, textOf: CellReader, r: number, c: number): void
  isFull(): boolean
  /** The cells since the last call, all of one sheet. */
  take(sheet: number): CellBatch
}

/** `tableFormulas` grows while the cells are read. */
export function createBatches(tableFormulas: ReadonlySet<string>): Batches {
  const looks = createLooks()
  const shared = createSharedTexts()
  const rows = new Uint32Array(BATCH + WIDEST_ROW)
  const columns = new Uint16Array(BATCH + WIDEST_ROW)
  const lookNumbers = new Uint32Array(BATCH + WIDEST_ROW)
  const texts = new Int32Array(BATCH + WIDEST_ROW)
  let count = 0
  let own: string[] = []
  let parts: CellBatch['parts'] = []
  let behind: CellBatch['behind'] = []
  let letters = 0
  let told = 0
  /** The places of the texts that the file shares itself, by their numbers there. */
  const places: (number | undefined)[] = []
  /** The same of small numbers. */
  const numbers: (number | undefined)[] = []

  const placeOf = (cell: RawCell, textOf: CellReader, r: number, c: number): number => {
    const number = cell.text ? smallNumber(cell.text) : -1
    if (number >= 0 && cell.text) {
      const place = numbers[number] ?? shared.add(cell.text)
      numbers[number] = place
      return place ?? ownText(cell.text)
    }
    const isText = cell.t === 's' && !cell.f && !cell.shared
    const isShared = isText && !cell.F && cell.string !== undefined
    const known = isShared ? places[cell.string ?? 0] : undefined
    if (known !== undefined) {
      letters += shared.length(known)
      return known
    }
    const text = textOf(cell, r, c)
    if (text === undefined) return NO_TEXT
    letters += text.length
    if (!text || !isText) return ownText(text)
    const place = isShared ? shared.add(text) : shared.of(text)
    if (isShared) places[cell.string ?? 0] = place
    return place ?? ownText(text)
  }

  const ownText = (text: string): number => {
    own.push(text)
    return OWN_TEXT
  }

  return {
    add(cell, textOf, r, c) {
      rows[count] = r
      columns[count] = c
      lookNumbers[count] = looks.of(cell)
      texts[count] = placeOf(cell, textOf, r, c)
      if (letters > MOST_LETTERS) throw new Error(TOO_LARGE)
      if (cell.r && !cell.f && /<(?:\w+:)?r(?:Ph)?[\s>]/.test(cell.r)) parts.push([count, cell.r])
      if (cell.behind) behind.push([count, cell.behind])
      count++
    },
    isFull: () => count >= BATCH,
    take(sheet) {
      const batch: CellBatch = {
        sheet,
        rows: rows.slice(0, count),
        columns: columns.slice(0, count),
        looks: lookNumbers.slice(0, count),
        texts: texts.slice(0, count),
        ownTexts: textList(own),
        newTexts: textList(shared.takeNew()),
        newLooks: looks.takeNew(),
        tableFormulas: [...tableFormulas].slice(told, (told = tableFormulas.size)),
        parts,
        behind,
      }
      count = 0
      own = []
      parts = []
      behind = []
      return batch
    },
  }
}
