// Finds web and e-mail addresses, paths and file names.

/** The characters before the sign that gives an address away: "info" of info@mail.uz, "https" of https://… */
const runs = /[\w.+-]+/g
const domainOrFile = /^(?:[\w-]+\.)+(?:uz|com|ru|org|net|docx?|xlsx?|pptx?|pdf)(?!\w)/i
const anySign = /[@\\]|\.\w|:\/\//

/** The end of the first match at or after a place. */
function endOfMatch(pattern: RegExp, text: string, from: number): number | undefined {
  pattern.lastIndex = from
  return pattern.test(text) ? pattern.lastIndex : undefined
}

/** Where the address ends that begins with this run, if one does. */
function addressEnd(text: string, run: string, start: number): number | undefined {
  const after = start + run.length
  const mailEnd = text.charAt(after) === '@' ? endOfMatch(/[\w.-]+/y, text, after + 1) : undefined
  if (mailEnd !== undefined) return mailEnd
  const isAddress =
    text.startsWith('://', after) ||
    (run.length === 1 && text.startsWith(':\\', after)) ||
    /^www\./i.test(run) ||
    domainOrFile.test(run)
  return isAddress ? endOfMatch(/\S*/y, text, after) : undefined
}

export type Stretch = readonly [start: number, end: number]

/** Where the addresses, paths and file names of a text stand. */
export function addresses(text: string): Stretch[] {
  const found: Stretch[] = []
  if (!anySign.test(text)) return found
  let done = 0
  for (const match of text.matchAll(runs)) {
    const skipped = match[0].search(/\w/)
    if (match.index < done || skipped < 0) continue
    const start = match.index + skipped
    const end = addressEnd(text, match[0].slice(skipped), start)
    if (end === undefined) continue
    found.push([start, end])
    done = end
  }
  return found
}
