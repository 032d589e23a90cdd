// Pages are counted together in the whole document, or in each of the letters that stand in it. Sections may begin with a
// number of their own, or count in other signs, as the first pages of a thesis do.

interface Begin {
  readonly isAnew?: boolean | undefined
  /** As a page break names them: the signs, and the number with which they begin. */
  readonly numbers?: string | undefined
}

export interface PageCount extends Begin {
  /** The first page that is counted so, from 1. */
  readonly first: number
}

/** Where a page stands among those that are counted with it. */
export interface PagePlace {
  readonly page: number
  readonly pages: number
  /** What its section says of its number. */
  readonly number?: number
  readonly signs?: string
}

/** What is counted in another way than the pages before: the first page, and those that begin with such a break. */
export const pageCounts = (breaks: readonly Begin[]): PageCount[] => [
  { first: 1, isAnew: true },
  ...breaks.flatMap(({ isAnew, numbers }, at) =>
    isAnew || numbers ? [{ first: at + 2, isAnew, numbers }] : [],
  ),
]

export function countedPage(counts: readonly PageCount[], total: number, page: number): PagePlace {
  const letters = counts.filter(({ isAnew }) => isAnew)
  const first = letters.findLast(one => one.first <= page)?.first ?? 1
  const next = letters.find(one => one.first > page)?.first ?? total + 1
  const own = counts.filter(one => one.numbers && one.first >= first && one.first <= page)
  const begin = own.findLast(({ numbers }) => numbers?.includes(':'))
  const signs = own.at(-1)?.numbers?.charAt(0)
  return {
    page: page - first + 1,
    pages: next - first,
    ...(begin && { number: Number(begin.numbers?.slice(2)) + page - begin.first }),
    ...(signs && { signs }),
  }
}
