// Shows a value by a format code: chooses the section that is meant for it and lays it out.
import type { Scalar } from '../values'
import { type Code, readCode, type Section } from './code'
import { dateText } from './dates'
import { literal, numberText, type Separators } from './numbers'

export interface Formatted {
  text: string
  /** "#rrggbb" when the code names a colour. */
  color: string | null
}

/** Uzbek notation: decimal comma, a space between thousands. */
const UZBEK: Separators = { dec: ',', th: ' ' }

/** The General form inside format codes: up to 12 significant digits, exponents as "1E+15". */
export function general(value: number, { dec = ',' }: Partial<Separators> = {}): string {
  if (!Number.isFinite(value)) return '#NUM!'
  const size = Math.abs(value)
  if (size < 1e15 && Number.isInteger(value)) return String(value)
  if (size >= 1e-9 && size < 1e15) return String(Number(value.toPrecision(12))).replace('.', dec)
  const [mantissa = '', power = ''] = value.toExponential(5).split('e')
  const digits = mantissa.replace(/\.?0+$/, '').replace('.', dec)
  return `${digits}E${power.charAt(0)}${power.slice(1).padStart(2, '0')}`
}

function holds({ cond }: Section, value: number): boolean {
  if (!cond) return value >= 0
  const { op, v } = cond
  if (op === '=') return value === v
  if (op === '<>') return value !== v
  return op === '<' ? value < v : op === '>' ? value > v : op === '<=' ? value <= v : value >= v
}

/** Whether a section is there for texts alone. */
const isForTexts = ({ text, num, date, general }: Section): boolean => text && !num && !date && !general

/** Whether a section marks negative numbers itself, as "-0" and "(0)" do. */
function writesSign({ toks }: Section): boolean {
  const digits = toks.findIndex(({ t }) => t === 'dig')
  return toks.some((token, i) => i < digits && token.t === 'lit' && /[-(]/.test(token.v))
}

/** The section for a number, and whether it shows the size alone because the section itself stands for the sign. */
function choose(value: number, { secs }: Code): [section: Section | undefined, sizeOnly: boolean] {
  const [first, second, third] = secs
  const rest = third && !isForTexts(third) ? third : undefined
  if (first && (first.cond || second?.cond)) {
    if (holds(first, value)) return [first, value < 0 && writesSign(first)]
    if (second && !second.cond) {
      if (rest && value >= 0) return [rest, false]
      // What only negative numbers reach needs no minus; "[>=1000]0,K;0" takes small numbers of both signs.
      const forNegative = rest !== undefined || (holds(first, Number.MIN_VALUE) && holds(first, Infinity))
      return [second, value < 0 && (forNegative || writesSign(second))]
    }
    const section = second && holds(second, value) ? second : (third ?? (second && first))
    return [section, value < 0 && section !== undefined && writesSign(section)]
  }
  // A section for texts takes no number: "0.00;@" shows -5 as "-5,00".
  if (value < 0 && second && !isForTexts(second)) return [second, true]
  return [value === 0 && rest ? rest : first, false]
}

function formatNumber(value: number, code: Code, separators: Separators): Formatted {
  const [section, sizeOnly] = choose(value, code)
  // The only section is for other numbers.
  if (!section) return { text: general(value, separators), color: null }
  const { color, toks } = section
  const shown = sizeOnly ? Math.abs(value) : value
  if (toks.length === 0) return { text: code.secs.length > 1 ? '' : general(shown, separators), color }
  if (section.general) {
    const parts = toks.map(token =>
      token.t === 'gen' ? general(shown, separators) : token.t === 'lit' ? token.v : '',
    )
    return { text: parts.join(''), color }
  }
  if (section.date) return { text: dateText(shown, section, separators.dec), color }
  if (section.num) return { text: numberText(shown, section, separators), color }
  // A number under a code for texts shows as it would without a code.
  const text = toks.map(token => (token.t === 'at' ? general(value, separators) : literal(token))).join('')
  const minus = shown < 0 && code.secs.length === 1 && !section.text ? '-' : ''
  return { text: minus + text, color }
}

function formatText(value: string, { secs }: Code): Formatted {
  const section = secs[3] ?? (secs[0]?.text ? secs[0] : undefined)
  if (!section) return { text: value, color: null }
  const parts = section.toks.map(token => (token.t === 'at' ? value : token.t === 'lit' ? token.v : ''))
  return { text: parts.join(''), color: section.color }
}

/** The display text of a value under a code; without a code its general text. */
export function format(value: Scalar, code?: string | null, separators?: Partial<Separators>): Formatted {
  if (value === null) return { text: '', color: null }
  const used = { ...UZBEK, ...separators }
  const plain = !code || code.toLowerCase() === 'general'
  if (typeof value === 'number') {
    if (!Number.isFinite(value)) return { text: '#NUM!', color: null }
    return plain ? { text: general(value, used), color: null } : formatNumber(value, readCode(code), used)
  }
  if (typeof value === 'boolean') return { text: value ? 'TRUE' : 'FALSE', color: null }
  return plain ? { text: String(value), color: null } : formatText(String(value), readCode(code))
}
