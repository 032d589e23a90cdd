// Numbers before paragraphs came with a later version: they stand beside the text in sets, which its letters name.

import type { TextParagraph } from '../../../deck/text/types'
import type { Bytes } from '../../../office/binary/bytes'
import { childOf, type DrawingRecord, recordsIn } from '../../../office/binary/drawing/records'

const [DATA, LISTED, ADDED, CONTENT, SETS] = [0xf011, 0x1388, 0x138a, 0x138b, 0x0fac]

/** By the number of the set; undefined where it numbers nothing. */
export type Numbering = readonly (Pick<TextParagraph, 'list' | 'num' | 'start'> | undefined)[]

export function numberingOf(bytes: Bytes, shape: DrawingRecord): Numbering {
  const listed = childOf(bytes, childOf(bytes, shape, DATA), LISTED)
  const sets = (listed ? recordsIn(bytes, listed.from, listed.to) : [])
    .filter(({ type }) => type === ADDED)
    .map(added => childOf(bytes, childOf(bytes, added, CONTENT), SETS))
    .find(Boolean)
  return sets ? readSets(bytes, sets) : []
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
