// Names as workbook files allow them. Sheets and defined names that break a rule, or are there twice, get others,
// and every formula follows.
import { renameName, renameSheet } from '../../../formula/rewriting/names'
import { _t } from '../../../shell/texts/translate'
import type { DefinedName, Workbook } from '../../../workbook/workbook'

export interface FileNames {
  /** The names of the sheets, by their places. */
  sheets: string[]
  defined: DefinedName[]
  /** A formula with the names of the file. */
  inFormula(text: string): string
}

interface Rules {
  longest: number
  legal(name: string, i: number): string
  numbered(n: number): string
}

const SHEETS: Rules = {
  longest: 31,
  legal: (name, i) =>
    name
      .replace(/[\\/*?:[\]\0-\x1f]/g, '')
      .replace(/^'+|'+$/g, '')
      .slice(0, 31) || _t('Varaq{n}', { n: i + 1 }),
  numbered: n => ` (${n})`,
}
/** A defined name without signs that no file may have in one. */
export const withLegalSigns = (name: string): string => name.replace(/[^\p{L}\p{M}\p{N}_.\\?]/gu, '_')
const DEFINED: Rules = {
  longest: 255,
  legal: name =>
    withLegalSigns(name)
      .replace(/^(?=[^\p{L}_\\]|(?:[a-z]{1,3}\d+|r\d*c\d*|r|c)$)/iu, '_')
      .slice(0, 255),
  numbered: n => `_${n}`,
}

export function fileNames({ sheets, names = [] }: Workbook): FileNames {
  const old = sheets.map(({ name }) => name)
  const sheetNames = legalised(old, SHEETS)
  const renamings = renamingsOf(old, sheetNames, renameSheet)

  const defined = names.map(entry => ({ ...entry }))
  for (const scope of new Set(names.map(({ sheet }) => sheet?.toLowerCase()))) {
    const places = [...names.keys()].filter(i => names[i]?.sheet?.toLowerCase() === scope)
    const before = places.map(i => names[i]?.name ?? '')
    const after = legalised(before, DEFINED)
    renamings.push(...renamingsOf(before, after, renameName))
    for (const [i, place] of places.entries()) Object.assign(defined[place] ?? {}, { name: after[i] })
  }
  return {
    sheets: sheetNames,
    defined,
    inFormula: text => renamings.reduce((renamed, rename) => rename(renamed), text),
  }
}

/** Legal names that differ in more than their case. Those that are fine already stay, whatever the others want. */
function legalised(names: readonly string[], { legal, longest, numbered }: Rules): string[] {
  const taken = new Set<string>()
  const take = (name: string): string | undefined => {
    if (taken.has(name.toLowerCase())) return undefined
    taken.add(name.toLowerCase())
    return name
  }
  const kept = names.map((name, i) => (legal(name, i) === name ? take(name) : undefined))
  return kept.map((name, i) => {
    const wanted = legal(names[i] ?? '', i)
    let found = name ?? take(wanted)
    for (let n = 2; !found; n++) found = take(wanted.slice(0, longest - numbered(n).length) + numbered(n))
    return found
  })
}

type Rename = (text: string, oldName: string, newName: string) => string

/** Of equal names formulas mean the first one. */
function renamingsOf(before: readonly string[], after: readonly string[], rename: Rename) {
  return before.flatMap((name, i) => {
    const to = after[i] ?? name
    const isFirst = before.findIndex(one => one.toLowerCase() === name.toLowerCase()) === i
    return to === name || !isFirst ? [] : [(text: string): string => rename(text, name, to)]
  })
}
