// The sign that parts the fields of a text, for files and for cells alike.

const DELIMITERS = [';', ',', '\t', '|']
/** Above the table of a bank statement stand the bank, the account and the month. */
const LINES = 100

const countOf = (line: string, delimiter: string): number => line.split(delimiter).length - 1

/** In a column of amounts under their name, the comma is a decimal mark. */
const withoutDecimals = (line: string): string => line.replace(/(\d),(?=\d)/g, '$1')

/** In every line it parts fields, the more often and evenly the better: texts have commas of their own, but not all of them. */
function scoreThroughout(lines: readonly string[], delimiter: string): number {
  const counts = lines.map(line => countOf(line, delimiter))
  const fewest = Math.min(...counts)
  return fewest > 0 ? fewest * 2 + (counts.every(count => count === fewest) ? 1 : 0) : 0
}

/** Under titles and above remarks a table has it: so many lines agree. */
function scoreInTable(lines: readonly string[], delimiter: string): number {
  const counts = lines.map(line => countOf(line, delimiter))
  const agreed = [...new Set(counts)].map(count => {
    const agreeing = counts.filter(one => one === count).length
    const isTable = agreeing > lines.length / 2 || (count > 1 && agreeing > 2)
    const isNamed = delimiter !== ',' || lines.some(line => countOf(withoutDecimals(line), ',') >= count)
    return count > 0 && isTable && isNamed ? agreeing : 0
  })
  const most = Math.max(0, ...agreed)
  return most > 0 && delimiter !== ',' ? most + 0.5 : most
}

/** The sign that parts the fields of all first lines, else of most. */
export function guessDelimiter(text: string): string {
  let lines = text
    .slice(0, 100_000)
    .replace(/"[^"]*"/g, '')
    .split(/\r?\n/)
    .filter(line => line.trim())
    .slice(0, LINES)
  for (const score of [scoreThroughout, scoreInTable]) {
    if (DELIMITERS.some(one => one !== ',' && score(lines, one) > 0)) lines = lines.map(withoutDecimals)
    const scores = DELIMITERS.map(one => score(lines, one))
    const best = Math.max(...scores)
    if (best > 0) return DELIMITERS[scores.indexOf(best)] ?? ';'
  }
  return ';'
}
