// Where formatting stands: pages of 512 bytes, each with ranges of the file and the property lists that hold there.
import { type Positions, positionsAt, type WordFile } from './header'

export interface FormattedRange {
  readonly from: number
  readonly to: number
  readonly list: Uint8Array
  /** Of paragraphs: their style. */
  readonly style: number
}

export interface FormattedRanges {
  /** The range that covers a place of the file. */
  at(place: number): FormattedRange | undefined
  /** The first range that begins behind a place. */
  after(place: number): number
}

const PAGE = 512
/**
 * Only the low 22 bits of a record number the page, so a record of 3 leads to byte 3 * 512 = 1536.
 */
const PAGE_NUMBER = 0x3fffff
const PARAGRAPH_RECORD = 13
const none = new Uint8Array()

export function characterRanges(file: WordFile): FormattedRanges {
  const { main } = file
  return ranges(
    file,
    'characterPages',
    (page, record) => {
      // The record's first byte counts in steps of two from the start of the page: 0xf0 leads to
      // byte 480. Zero means that the range has no list.
      const at = page + main.u8(record) * 2
      return at === page ? { list: none, style: 0 } : { list: main.part(at + 1, main.u8(at)), style: 0 }
    },
    1,
  )
}

export function paragraphRanges(file: WordFile): FormattedRanges {
  const { main } = file
  return ranges(
    file,
    'paragraphPages',
    (page, record) => {
      const at = page + main.u8(record) * 2
      if (at === page) return { list: none, style: 0 }
      const words = main.u8(at)
      // With 5 in the first byte the size is 9: two bytes of style, then a list of 7. With 0 there
      // the next byte counts, so 5 in it means 10 bytes and a list of 8.
      const [start, size] = words > 0 ? [at + 1, words * 2 - 1] : [at + 2, main.u8(at + 1) * 2]
      return { list: main.part(start + 2, size - 2), style: main.u16(start) }
    },
    PARAGRAPH_RECORD,
  )
}

function ranges(
  file: WordFile,
  name: 'characterPages' | 'paragraphPages',
  read: (page: number, record: number) => Pick<FormattedRange, 'list' | 'style'>,
  recordSize: number,
): FormattedRanges {
  const { main, tables } = file
  const pages: Positions = positionsAt(tables, file.place(name), 4)
  const all: FormattedRange[] = []
  const seen = new Set<number>()
  for (let index = 0; index < pages.count; index++) {
    const page = (tables.u32(pages.record(index)) & PAGE_NUMBER) * PAGE
    // A page named twice would bring its ranges twice.
    if (page + PAGE > main.length || seen.has(page)) continue
    seen.add(page)
    // The last byte of a page counts its ranges. With records of one byte no more than 101 fit:
    // 102 positions and 101 records take 509 of the 511 bytes before it.
    const count = Math.min(main.u8(page + PAGE - 1), 101)
    for (let entry = 0; entry < count; entry++) {
      const from = main.u32(page + entry * 4)
      const to = main.u32(page + (entry + 1) * 4)
      if (to > from) all.push({ from, to, ...read(page, page + (count + 1) * 4 + entry * recordSize) })
    }
  }
  all.sort((a, b) => a.from - b.from)

  /** The last range that begins at a place or before it. */
  let last = 0
  // Relies on `all` being sorted by `from`. Gives -1 for a place before the first range, so `at`
  // finds nothing there and `after` gives where the first range begins.
  function indexAt(place: number): number {
    const near = all[last]
    if (near && near.from <= place && (all[last + 1]?.from ?? Number.MAX_VALUE) > place) return last
    let [low, high] = [0, all.length - 1]
    while (low <= high) {
      const middle = (low + high) >> 1
      if ((all[middle]?.from ?? 0) <= place) low = middle + 1
      else high = middle - 1
    }
    last = Math.max(0, high)
    return high
  }
  return {
    at(place) {
      const range = all[indexAt(place)]
      return range && place < range.to ? range : undefined
    },
    after: place => all[indexAt(place) + 1]?.from ?? Number.MAX_SAFE_INTEGER,
  }
}
