// People write decimals with a comma, but in formulas it parts arguments: "=A1*0,12" can't be read, and
// "=ROUND(A1*0,12;0)" is read as something else. Whoever typed such a decimal is told how to write it.
import { parse } from '../../formula/syntax/parse'

/** Texts, quoted names and arrays stay as they are; what is caught are the two sides of a decimal comma. */
const PARTS = /"[^"]*"|'[^']*'|\{[^}]*\}|(?<![\p{L}\p{N}_.,$:])(\d+),(\d+)(?![\p{L}\p{N}_.:(!]|,\d)|(;)/gu

/** The first decimal with a comma as it has to be written; null when the commas seem to be meant. */
export function mistakenDecimal(formula: string): string | null {
  let decimal: string | null = null
  let semicolons = false
  const mended = formula.replace(PARTS, (part, whole?: string, fraction?: string, semicolon?: string) => {
    semicolons ||= semicolon !== undefined
    if (whole === undefined) return part
    decimal ??= `${whole}.${fraction}`
    return `${whole}.${fraction}`
  })
  // Nobody parts arguments with both signs.
  return decimal && (semicolons || !isReadable(formula)) && isReadable(mended) ? decimal : null
}

function isReadable(formula: string): boolean {
  try {
    parse(formula.slice(1))
    return true
  } catch {
    // Only whether it can be read is asked.
    return false
  }
}
