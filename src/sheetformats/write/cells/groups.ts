// Groups of rows and columns that are closed: the line beside a hidden part of a deeper group bears the mark.

/** `after` is "0" where sums stand before their groups. */
export function closedBeside(
  groups: Readonly<Record<string, number>>,
  isHidden: (line: number) => boolean,
  after = '1',
): Set<number> {
  const closed = new Set<number>()
  const step = /^(?:0|false)$/.test(after) ? -1 : 1
  for (const key in groups) {
    const [line, beside] = [Number(key), Number(key) + step]
    if (beside >= 0 && isHidden(line) && (groups[beside] ?? 0) < (groups[line] ?? 0)) closed.add(beside)
  }
  return closed
}
