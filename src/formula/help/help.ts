// What the help says of a function, in the language of the page. The encyclopedia is a large script of its own, loaded
// on first need; until it has come, and where it can't, the page's own short catalogue answers.
import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import { _t, currentLanguage } from '../../shell/texts/translate'
import { format } from '../number-format/format'
import { fmtGeneral } from '../numbers'
import { toTyped } from '../rewriting/typed-form'
import { ARGN } from './argument-names'
import { DESC } from './descriptions'
import type { ExampleResult, FormulaHelp, HelpCategory, HelpRecord, HelpTexts } from './record'
import { argumentKey, groupStart, repeats, signature } from './signatures'

const SCRIPT = 'scripts/formula-help.js'

export type HelpRecords = FormulaHelp['F']

const encyclopedia = (): FormulaHelp | undefined => published<FormulaHelp>('FormulaHelp')

/** Null when it can't be loaded; the next call tries again. */
export async function loadHelp(): Promise<HelpRecords | null> {
  // A script that fails leaves nothing behind: the page goes on with its own catalogue.
  if (!encyclopedia()) await loadScriptOnce(SCRIPT).catch(() => {})
  return encyclopedia()?.F ?? null
}

/** Nothing before the help has been loaded. */
export const helpRecord = (name: string): HelpRecord | undefined => encyclopedia()?.F[name]

export const fhText = (name: string): HelpTexts | undefined => helpRecord(name)?.[currentLanguage()]

/** What the function does: a sentence of the encyclopedia or a few words of the page's own. */
export function fnDesc(name: string): string {
  const own = DESC[name]
  return fhText(name)?.[0] ?? (own ? _t(own) : '')
}

export function argLabel(token: string): string {
  const key = argumentKey(token)
  const own = ARGN[key]
  if (own) return _t(`${own}##arg`)
  const [uz, ru, en] = encyclopedia()?.A[key] ?? [key, key, key]
  return { uz, ru, en }[currentLanguage()]
}

/** The note on the argument with that place in the signature. A repeated one has the note of its first time. */
export function argHint(name: string, place: number): string {
  const tokens = signature(name) ?? []
  const token = tokens[place]
  if (token === undefined) return ''
  const noted = (repeats(token) ? groupStart(tokens, place) : undefined) ?? place
  const before = tokens.slice(0, noted).filter(earlier => !repeats(earlier)).length
  return fhText(name)?.[2][before] ?? ''
}

const SHOWN = 6

/** The result of the example as the sheet would show it; of a spilled one the first values. */
export function exResult(name: string): string {
  const record = helpRecord(name)
  if (!record) return ''
  const { r } = record.x
  if (r === null || typeof r !== 'object') return shown(r, record)
  const values = r.flat()
  const texts = values.slice(0, SHOWN).map(value => shown(value, record))
  return [...texts, ...(values.length > SHOWN ? ['…'] : [])].join('; ')
}

function shown(value: ExampleResult | null, { c, x }: HelpRecord): string {
  if (value === null || value === '') return '…'
  if (typeof value === 'boolean') return value ? 'TRUE' : 'FALSE'
  if (typeof value === 'string') return value
  if (c === 'date' && Number.isInteger(value) && value > 20_000 && value < 80_000)
    return format(value, 'dd.mm.yyyy').text
  if (c === 'date' && value > 0 && value < 1 && x.f.includes('TIME')) return format(value, 'hh:mm').text
  return numberShown(value, c)
}

/** With a decimal comma, and no-break spaces between the thousands; but a year is 2026. */
export function numberShown(value: number, category: HelpCategory): string {
  const [whole = '', fraction] = fmtGeneral(value).split('.')
  const grouped = category === 'date' ? whole : whole.replace(/\B(?=(?:\d{3})+$)/g, '\u00a0')
  return grouped + (fraction === undefined ? '' : `,${fraction}`)
}

/** The formula of the example, as one types it here. */
export const exFormula = ({ x }: Pick<HelpRecord, 'x'>): string => `=${toTyped(x.f.slice(1))}`

/** The example on one line: the formula and what it gives. */
export function exLine(name: string): string {
  const record = helpRecord(name)
  return record ? `${exFormula(record)}  →  ${exResult(name)}` : ''
}
