// The levels of lists of clauses. What a level shows is known from its first clause, and of an upper level without
// clauses from the numbers in the signs of deeper ones. Clauses of a level that show something else bring it along.
import { xmlText } from '../../../../office/xml-text'
import { type Clause, NUMBERS } from '../../../../richtext/model/clauses'
import { wordFormat } from '../../../../richtext/model/signs'
import { v } from '../../markup'

export type Gap = 'tab' | 'space' | 'none'

/** In twips; a negative first line hangs. */
export interface Indent {
  readonly left: number
  readonly first: number
  /** Where the number stands at the beginning of its line. */
  readonly side?: string
}

export interface Level {
  readonly sign: string
  readonly gap: Gap
  readonly indent: Indent
  readonly under?: number
}

export interface ClauseList {
  readonly levels: Level[]
  readonly starts: number[]
  /** The kind of number of each level, as the first number of that kind. */
  readonly kinds: string[]
}

export const listOf = (): ClauseList => ({ levels: [], starts: [], kinds: [] })

/** Notes what a clause tells of its list. Answers its level where that differs from the list's. */
export function takeLevel(
  list: ClauseList,
  { level, sign, starts, under }: Clause,
  gap: Gap,
  indent: Indent,
): (() => string) | undefined {
  const own: Level = { sign, gap, indent, under }
  const known = list.levels[level]
  if (known && (known.sign !== sign || known.gap !== gap)) return () => levelXml(list, level, own)
  list.levels[level] ??= own
  for (let at = 0; at <= level; at++) list.starts[at] ??= starts[at] ?? 1
  for (const [, at, kind] of sign.matchAll(NUMBERS)) {
    const place = Number(at) - 1
    // Digits may only be the way in which this level writes the numbers of others.
    if (place === level || kind !== '1') list.kinds[place] = kind ?? '1'
  }
  return undefined
}

const usual = (level: number, kind = '1'): Level => ({
  sign: `%${level + 1}${kind}.`,
  gap: 'tab',
  indent: { left: 720 * (level + 1), first: -360 },
})

export const clauseLevelXml = (list: ClauseList, level: number): string =>
  levelXml(list, level, list.levels[level] ?? usual(level, list.kinds[level]))

function levelXml({ starts, kinds }: ClauseList, level: number, { sign, gap, indent, under }: Level): string {
  const numbers = [...sign.matchAll(NUMBERS)]
  const isBullet = sign !== '' && numbers.length === 0
  const own = numbers.find(([, at]) => Number(at) - 1 === level)?.[2]
  const isLegal = numbers.some(
    ([, at, written]) => Number(at) - 1 < level && written === '1' && (kinds[Number(at) - 1] ?? '1') !== '1',
  )
  const format = isBullet ? 'bullet' : wordFormat(own ?? '1')
  const { left, first } = indent
  return (
    `<w:lvl w:ilvl="${level}">${v('start', starts[level] ?? 1)}${v('numFmt', format)}` +
    (under === undefined ? '' : v('lvlRestart', under)) +
    (isLegal ? '<w:isLgl/>' : '') +
    (gap === 'tab' ? '' : v('suff', gap === 'none' ? 'nothing' : gap)) +
    `${v('lvlText', xmlText(sign.replace(NUMBERS, '%$1')))}${v('lvlJc', indent.side ?? 'left')}` +
    `<w:pPr><w:ind w:left="${left}" w:${first < 0 ? 'hanging' : 'firstLine'}="${Math.abs(first)}"/></w:pPr>` +
    `${isBullet ? SIGN_FONT : ''}</w:lvl>`
  )
}

/** A font that has all bullets. */
export const SIGN_FONT =
  '<w:rPr><w:rFonts w:ascii="Arial" w:hAnsi="Arial" w:cs="Arial" w:hint="default"/></w:rPr>'
