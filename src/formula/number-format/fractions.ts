// Numbers as fractions: "# ?/?", "??/??", "# ?/16".
import type { Token } from './code'

/** The fraction nearest to x whose denominator stays within the limit; of equally near ones the simplest. */
function nearest(x: number, limit: number): [numerator: number, denominator: number] {
  let best: [number, number] = [Math.round(x), 1]
  let error = Math.abs(x - best[0])
  for (let denominator = 1; denominator <= limit && error > 0; denominator++) {
    const numerator = Math.round(x * denominator)
    const off = Math.abs(x - numerator / denominator)
    // The margin keeps the smaller denominator when a later one is equally near or better only by
    // binary dust.
    if (off < error - 1e-12) {
      best = [numerator, denominator]
      error = off
    }
  }
  return best
}

const text = (tokens: readonly Token[]): string =>
  tokens.map(token => (token.t === 'lit' ? token.v : '')).join('')
const isDigit = (token: Token | undefined): boolean => token?.t === 'dig'

/**
 * Takes the size and the sign apart, and needs a slash among the tokens: the search for both sides
 * of the fraction starts there.
 */
export function fractionText(negative: boolean, x: number, tokens: readonly Token[]): string {
  const bar = tokens.findIndex(({ t }) => t === 'slash')
  let end = bar + 1
  while (isDigit(tokens[end])) end++
  const fixed = tokens[bar + 1]
  // A written denominator is kept unreduced: 0.5 under "# ?/16" gives 8/16.
  const denominatorGiven = fixed?.t === 'lnum' ? Number(fixed.v) : 0
  if (denominatorGiven) end = bar + 2
  let start = bar
  while (isDigit(tokens[start - 1])) start--
  const before = tokens.slice(0, start)
  const lastWhole = before.findLastIndex(isDigit)

  const hasWhole = lastWhole >= 0
  // Without a placeholder for the whole part, 1.5 stays together and becomes 3/2.
  let whole = hasWhole ? Math.floor(x) : 0
  const rest = x - whole
  let [numerator, denominator] = denominatorGiven
    ? [Math.round(rest * denominatorGiven), denominatorGiven]
    : nearest(rest, 10 ** Math.min(Math.max(end - bar - 1, 1), 4) - 1)
  // 2.99 under "# ?/?" leaves 1/1, which carries into the whole part and shows as 3.
  if (hasWhole && numerator === denominator) {
    whole++
    numerator = 0
  }
  const lead = text(before.slice(0, lastWhole + 1))
  const gap = text(before.slice(lastWhole + 1))
  const tail = text(tokens.slice(end))
  const minus = negative && whole + numerator > 0 ? '-' : ''
  if (numerator === 0) return minus + (hasWhole ? lead : gap) + whole + tail
  if (!hasWhole) return `${minus}${gap}${numerator}/${denominator}${tail}`
  // A whole part needs some gap, or 1 and 1/2 would read as 11/2.
  return `${minus}${lead}${whole === 0 ? '' : whole + (gap || ' ')}${numerator}/${denominator}${tail}`
}
