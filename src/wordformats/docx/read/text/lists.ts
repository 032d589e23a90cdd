// Lists. Word has no lists, only paragraphs with a number of their own, and so they are read: as clauses.

import { firstOfFormat } from '../../../../richtext/model/signs'
import type { Numbering, NumLevel } from '../parts/numbering'
import type { ParaProps, RunProps } from '../parts/properties'
import { lay } from '../parts/resolve'
import type { Story } from '../story'

const PLAIN_LEVEL: NumLevel = { fmt: 'decimal', start: 1, text: '', place: {}, isLegal: false }

export interface ListLevel {
  readonly numbering: Numbering
  readonly level: NumLevel
  /** What stands before its paragraphs; empty for a level that only counts. */
  readonly sign: string
}

/** The level that counts a paragraph. */
export function listLevel({ docx }: Story, { numId, ilvl = 0 }: ParaProps): ListLevel | undefined {
  const numbering = numId === undefined || numId === '0' ? undefined : docx.numberings.get(numId)
  return numbering && levelOf(numbering, ilvl)
}

export function levelOf(numbering: Numbering, ilvl: number): ListLevel {
  const level = numbering.levels.get(ilvl) ?? PLAIN_LEVEL
  return { numbering, level, sign: signOf(numbering, level, ilvl) }
}

/** Bullets by their codes in symbol fonts */
const USUAL_BULLETS = /^[•·§\uf000-\uf0ff]$/

function signOf({ levels }: Numbering, { fmt, text = '', isLegal }: NumLevel, ilvl: number): string {
  if (fmt === 'none') return ''
  if (fmt === 'bullet') return USUAL_BULLETS.test(text) ? '•' : text === 'o' ? '○' : text
  return text.replace(/%([1-9])([^%]*)/g, (_, at: string, behind: string) => {
    const format = Number(at) - 1 === ilvl ? fmt : levels.get(Number(at) - 1)?.fmt
    // A level without a sign takes the point behind it along.
    if (format === 'none') return ''
    return `%${at}${isLegal ? '1' : firstOfFormat(format)}${behind}`
  })
}

/** What a paragraph says of the clause that it is. */
export function clauseData(
  { numId = '', ilvl = 0 }: ParaProps,
  { numbering, level, sign }: ListLevel,
): Readonly<Record<string, string>> {
  const { series, levels, restarts } = numbering
  const starts = Array.from({ length: ilvl + 1 }, (_, at) => levels.get(at)?.start ?? 1)
  const restart = restarts.get(ilvl)
  return {
    list: series,
    level: String(ilvl),
    ...(sign && { num: sign }),
    ...(starts.some(start => start !== 1) && { starts: starts.join(' ') }),
    ...(restart !== undefined && { anew: `${numId}:${restart}` }),
    ...(level.under !== undefined && { under: String(level.under) }),
    ...(level.gap && { gap: level.gap }),
    ...(level.isRight && { side: 'right' }),
  }
}

/** The number looks like the mark at the end of its paragraph and as its level says, but for the font. */
export const numberLook = ({ level }: ListLevel, mark: RunProps): RunProps =>
  lay({ ...mark }, { ...level.look, font: undefined })
