// Accounts write amounts below zero in brackets: "(45,50)". So are columns numbered, "(2)", and years named, "(2025)": only what can
// be nothing but an amount is one.

const INSIDE =
  /^\(\s*((?:[$€£₽₸]\s*)?\d[\d\s\u00a0\u202f.,]*(?:%|[$€₽₸]|so[ʻʼ'`‘’]m|сўм|сум|sum|uzs)?)\s*\)$/i
/** Decimals, thousands apart, a unit. */
const AMOUNT = /\d,\d|\d\.\d{2}|\d[\s\u00a0\u202f]\d{3}|[%$€£₽₸\p{L}]/u
const WHOLE = /^\d{3,}$/
const YEAR = /^(?:19|20)\d\d$/

/** The amount with its minus in front; undefined for every other text. */
export function belowZero(text: string): string | undefined {
  const inside = text.includes('(') && text.length < 60 ? INSIDE.exec(text.trim())?.[1]?.trim() : undefined
  if (!inside) return undefined
  return AMOUNT.test(inside) || (WHOLE.test(inside) && !YEAR.test(inside)) ? `-${inside}` : undefined
}
