// Where the largest or the smallest numbers of a list end.

/** The last of so many first or last of ascending numbers. As many in percent are rounded down, to one at least. */
export function rankLimit(
  ascending: ArrayLike<number>,
  { rank, percent, bottom }: { rank: number; percent?: boolean; bottom?: boolean },
): number {
  const count = Math.max(1, Math.floor(percent ? (ascending.length * rank) / 100 : rank))
  const last = ascending.length - 1
  return ascending[bottom ? Math.min(count - 1, last) : Math.max(last - count + 1, 0)] ?? 0
}
