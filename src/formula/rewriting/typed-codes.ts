// Number-format codes inside formulas. People type them as numbers look here, "# ##0,00"; they are kept as all programs
// know them, "#,##0.00".

/** Texts, conditions and single signs in a code, then a run of places for digits. */
const PARTS = /"[^"]*"?|\[[^\]]*\]?|[\\_*][\s\S]?|[#0?](?:[#0?,. \u00a0]*[#0?])?/g
const FRACTION = /[#0?]\s*\/\s*[#0?\d]/
const isRun = (part: string): boolean => /^[#0?]/.test(part)

const inRuns = (code: string, change: (run: string) => string): string =>
  FRACTION.test(code) ? code : code.replace(PARTS, part => (isRun(part) ? change(part) : part))

/** Places in threes: "00 000 00 00" parts a telephone number. */
const SPACED = /^[#0?]{1,3}(?:[ \u00a0][#0?]{3})+(?:,[#0?]+)?$/
const THOUSANDS = /^[#0?]+(?:(?:,[#0?]{3}){2,}|,#[#0?]{2})$/

export const fromTypedCode = (code: string): string =>
  inRuns(code, run => {
    if (SPACED.test(run)) return run.replace(',', '.').replace(/[ \u00a0]/g, ',')
    return run.includes('.') || THOUSANDS.test(run) ? run : run.replace(/^([#0?]+),([#0?]+)$/, '$1.$2')
  })

export function toTypedCode(code: string): string {
  const typed = inRuns(code, run => run.replace(/[.,]/g, sign => (sign === '.' ? ',' : ' ')))
  return fromTypedCode(typed) === code ? typed : code
}
