// Pages are counted together in the whole document, or in each of the letters that stand in it.

/** The pages that are counted anew, from 1: the first one, and those that begin with such a break. */
export const firstPages = (breaks: readonly { readonly isAnew?: boolean }[]): number[] => [
  1,
  ...breaks.flatMap(({ isAnew }, at) => (isAnew ? at + 2 : [])),
]

/** Where a page stands among those that are counted with it. */
export function countedPage(
  firsts: readonly number[],
  total: number,
  page: number,
): { page: number; pages: number } {
  const first = firsts.findLast(one => one <= page) ?? 1
  const next = firsts.find(one => one > page) ?? total + 1
  return { page: page - first + 1, pages: next - first }
}
