// Numbers before paragraphs came with a later version: they stand beside the text in sets, which its letters name.

import type { TextParagraph } from '../../../deck/text/types'
import type { Bytes } from '../../../office/binary/bytes'
import { childOf, type DrawingRecord, recordsIn } from '../../../office/binary/drawing/records'

const [DATA, LISTED, ADDED, CONTENT, SETS] = [0xf011, 0x1388, 0x138a, 0x138b, 0x0fac]
const [DOCUMENT_DATA, OF_LISTED, OWNER] = [0x07d0, 0x0fae, 0x0faf]

/** By the number of the set; undefined where it numbers nothing. */
export type Numbering = readonly (Pick<TextParagraph, 'list' | 'num' | 'start'> | undefined)[]

export function numberingOf(bytes: Bytes, shape: DrawingRecord): Numbering {
  const sets = addedTo(bytes, childOf(bytes, shape, DATA), SETS)
  return sets ? readSets(bytes, sets) : []
}

/** What later versions added to a record. */
function addedTo(bytes: Bytes, record: DrawingRecord | undefined, wanted: number): DrawingRecord | undefined {
  const listed = childOf(bytes, record, LISTED)
  return (listed ? recordsIn(bytes, listed.from, listed.to) : [])
    .filter(({ type }) => type === ADDED)
    .map(added => childOf(bytes, childOf(bytes, added, CONTENT), wanted))
    .find(Boolean)
}

/** The same for the texts that stand in the list of slides: by the slide's identity, then by the number of the text. */
export function listedNumbering(bytes: Bytes, document: DrawingRecord): Map<number, Map<number, Numbering>> {
  const found = new Map<number, Map<number, Numbering>>()
  const all = addedTo(bytes, childOf(bytes, document, DOCUMENT_DATA), OF_LISTED)
  let slide = new Map<number, Numbering>()
  let text = 0
  for (const record of all ? recordsIn(bytes, all.from, all.to) : []) {
    if (record.type === OWNER) {
      const identity = bytes.u32(record.from)
      slide = found.get(identity) ?? new Map()
      found.set(identity, slide)
      text = record.instance
    } else if (record.type === SETS) slide.set(text, readSets(bytes, record))
  }
  return found
}

const [PICTURE, FORM, NUMBERED] = [1 << 23, 1 << 24, 1 << 25]
const MORE = 1 << 20

function readSets(bytes: Bytes, { from, to }: DrawingRecord): Numbering {
  const sets: Numbering[number][] = []
  let at = from
  const take = (size: number): number => {
    at += size
    return at - size
  }
  while (at < to) {
    const mask = bytes.u32(take(4))
    if (mask & PICTURE) take(2)
    const isNumbered = mask & NUMBERED && bytes.u16(take(2))
    const num = mask & FORM ? FORMS[bytes.u16(take(2))] : undefined
    const start = mask & FORM ? bytes.u16(take(2)) : 1
    if (bytes.u32(take(4)) & MORE) take(4)
    const languages = bytes.u32(take(4))
    for (const bit of [1, 2, 4]) if (languages & bit) take(2)
    sets.push(
      isNumbered
        ? { list: 'number', ...(num && num !== 'arabicPeriod' && { num }), ...(start > 1 && { start }) }
        : undefined,
    )
  }
  return sets
}

const FORMS = [
  'alphaLcPeriod',
  'alphaUcPeriod',
  'arabicParenR',
  'arabicPeriod',
  'romanLcParenBoth',
  'romanLcParenR',
  'romanLcPeriod',
  'romanUcPeriod',
  'alphaLcParenBoth',
  'alphaLcParenR',
  'alphaUcParenBoth',
  'alphaUcParenR',
  'arabicParenBoth',
  'arabicPlain',
  'romanUcParenBoth',
  'romanUcParenR',
]
