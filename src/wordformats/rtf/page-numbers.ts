// How sections number their pages, in the words of the file and as the page breaks of the document say it: "i:1" counts in small
// Roman numerals from 1, "i" goes on in them.

export interface PageNumbers {
  readonly start?: number | undefined
  readonly isAnew?: boolean
  /** As the first number looks. */
  readonly signs: string
}

export const IN_DIGITS: PageNumbers = { signs: '1' }

export const PAGE_SIGNS = [
  ['pgndec', '1'],
  ['pgnlcrm', 'i'],
  ['pgnucrm', 'I'],
  ['pgnlcltr', 'a'],
  ['pgnucltr', 'A'],
] as const

const wordOf = (signs: string) => `\\${PAGE_SIGNS.find(([, own]) => own === signs)?.[0] ?? 'pgndec'}`

export const numbersRtf = ({ start, signs }: PageNumbers): string =>
  (signs === '1' ? '' : wordOf(signs)) + (start === undefined ? '' : `\\pgnstarts${start}\\pgnrestart`)

/** What a page break says of the pages behind it; nothing where they go on as before. */
export function numbersBehind(before: PageNumbers, { start = 1, isAnew, signs }: PageNumbers): string {
  if (isAnew) return `${signs}:${start}`
  return signs === before.signs ? '' : signs
}

export function numbersOfBreak(numbers: string): PageNumbers {
  const [signs = '1', start] = numbers.split(':')
  return { signs, start: start === undefined ? undefined : Number(start) }
}
