// Lays out a number by the placeholders of its section: "#,##0.00", "0.00E+00", "000-00-00".
import { fixedDigits } from '../numbers'
import type { Section, Token } from './code'
import { fractionText } from './fractions'

export interface Separators {
  dec: string
  th: string
}

const isPlaceholder = (token: Token | undefined): token is Token & { t: 'dig' } => token?.t === 'dig'

/** What stands as written: literals and percent signs. */
export const literal = (token: Token): string =>
  token.t === 'lit' || token.t === 'lnum' ? token.v : token.t === 'pct' ? '%' : ''

const countOf = (tokens: readonly Token[], signs: string): number =>
  tokens.filter(token => isPlaceholder(token) && signs.includes(token.v)).length

/** Commas after the last placeholder: each divides by a thousand. */
const scaling = (tokens: readonly Token[]): number =>
  tokens.slice(tokens.findLastIndex(isPlaceholder) + 1).filter(({ t }) => t === 'comma').length

/** The parts of a number's layout, cut at the decimal point and the exponent marker. */
function partsOf(tokens: readonly Token[]) {
  const marker = tokens.findIndex(({ t }) => t === 'exp')
  const end = marker < 0 ? tokens.length : marker
  const point = tokens.slice(0, end).findIndex(({ t }) => t === 'dot')
  return {
    whole: tokens.slice(0, point < 0 ? end : point),
    decimals: point < 0 ? null : tokens.slice(point + 1, end),
    exponent: marker < 0 ? null : tokens.slice(marker),
  }
}

export const decimalPlaces = (tokens: readonly Token[]): number =>
  countOf(partsOf(tokens).decimals ?? [], '0#?')

/** What stands behind decimals that are all shown, as in "0.00 %"; undefined where some may be left out. */
function behindDecimals(tokens: readonly Token[]): string | undefined {
  const end = tokens.findIndex(token => !isPlaceholder(token) || token.v !== '0')
  const behind = end < 0 ? [] : tokens.slice(end)
  return behind.some(isPlaceholder) ? undefined : behind.map(literal).join('')
}

function decimalText(tokens: readonly Token[], digits: string): string {
  const placeholders = tokens.filter(isPlaceholder)
  let shown = digits.length
  while (shown > 0 && digits[shown - 1] === '0' && placeholders[shown - 1]?.v !== '0') shown--
  let next = 0
  return tokens
    .map(token => {
      if (!isPlaceholder(token)) return literal(token)
      const digit = next < shown ? digits.charAt(next) : token.v === '?' ? ' ' : ''
      next++
      return digit
    })
    .join('')
}

/** What a code says of the digits before the decimal point. */
function wholeLayout(tokens: readonly Token[]) {
  const first = tokens.findIndex(isPlaceholder)
  const inside = tokens.slice(first + 1, Math.max(tokens.findLastIndex(isPlaceholder), 0))
  const grouped = inside.some(({ t }) => t === 'comma')
  const texts = tokens.map(token => (isPlaceholder(token) ? '' : literal(token)))
  return {
    tokens,
    grouped,
    /** Literals part the digits. */
    isTemplate: !grouped && inside.some(({ t }) => t === 'lit' || t === 'lnum'),
    zeros: countOf(tokens, '0'),
    least: countOf(tokens, '0?'),
    before: texts.slice(0, first < 0 ? undefined : first).join(''),
    behind: first < 0 ? '' : texts.slice(first).join(''),
  }
}

function wholeText(layout: ReturnType<typeof wholeLayout>, digits: string, th: string): string {
  const { zeros, least, before, behind } = layout
  const shown = digits === '0' && zeros === 0 ? '' : digits
  if (layout.isTemplate) return templateText(layout.tokens, shown)
  let block = shown.padStart(zeros, '0')
  if (layout.grouped && block.length > 3) block = block.replace(/\B(?=(?:\d{3})+$)/g, () => th)
  return before + block.padStart(least, ' ') + behind
}

/** Literals between the placeholders part the digits: "000-00-00" fills from the right. */
function templateText(tokens: readonly Token[], digits: string): string {
  const first = tokens.findIndex(isPlaceholder)
  let left = digits
  let text = ''
  for (let i = tokens.length - 1; i >= 0; i--) {
    const token = tokens[i]
    if (!token) continue
    if (!isPlaceholder(token)) {
      text = literal(token) + text
      continue
    }
    const digit = i === first ? left : left.slice(-1)
    left = left.slice(0, -1)
    text = (digit || (token.v === '0' ? '0' : token.v === '?' ? ' ' : '')) + text
  }
  return text
}

/** Splits off the power of ten that the placeholders before the marker ask for. */
function scientific(x: number, whole: readonly Token[], places: number): [mantissa: number, power: number] {
  if (x === 0) return [0, 0]
  const [digits = '0', own = '0'] = x.toExponential(14).split('e')
  const count = countOf(whole, '0#?')
  const engineering = countOf(whole, '#') > 0 && count > 1
  const at = (power: number): number => Number(`${digits}e${Number(own) - power}`)
  let power = engineering
    ? Math.floor(Number(own) / count) * count
    : Number(own) - Math.max(countOf(whole, '0'), 1) + 1
  // Rounding may give one digit more than there is room for.
  if (fixedDigits(at(power), places)[0].length > Math.max(count, 1)) power += engineering ? count : 1
  return [at(power), power]
}

function exponentText([marker, ...rest]: readonly Token[], power: number): string {
  const sign = power < 0 ? '-' : marker?.t === 'exp' && marker.v === '+' ? '+' : ''
  const digits = String(Math.abs(power)).padStart(Math.max(countOf(rest, '0'), 1), '0')
  return `E${sign}${digits}${rest.map(literal).join('')}`
}

/** What a code says, looked through once: a column shows a hundred thousand numbers by it. */
function layoutOf(tokens: readonly Token[]) {
  const { whole, decimals, exponent } = partsOf(tokens)
  return {
    percents: tokens.filter(({ t }) => t === 'pct').length,
    isFraction: tokens.some(({ t }) => t === 'slash'),
    divisor: 1000 ** ((whole.some(isPlaceholder) ? scaling(whole) : 0) + scaling(decimals ?? [])),
    places: Math.min(countOf(decimals ?? [], '0#?'), 20),
    whole: wholeLayout(whole),
    decimals,
    behind: behindDecimals(decimals ?? []),
    exponent,
  }
}

const layouts = new WeakMap<readonly Token[], ReturnType<typeof layoutOf>>()

/** A number as text. What rounds to zero has no minus. */
export function numberText(value: number, { toks }: Section, { dec, th }: Separators): string {
  const layout = layouts.get(toks) ?? layoutOf(toks)
  layouts.set(toks, layout)
  const { percents, places, whole, decimals, behind, exponent } = layout
  let x = Math.abs(value) * 100 ** percents
  if (layout.isFraction) return fractionText(value < 0, x, toks)
  x /= layout.divisor
  let power = 0
  if (exponent) [x, power] = scientific(x, whole.tokens, places)
  const [digits, fraction] = fixedDigits(x, places)
  return (
    (value < 0 && /[1-9]/.test(digits + fraction) ? '-' : '') +
    wholeText(whole, digits, th) +
    (decimals ? dec + (behind === undefined ? decimalText(decimals, fraction) : fraction + behind) : '') +
    (exponent ? exponentText(exponent, power) : '')
  )
}
