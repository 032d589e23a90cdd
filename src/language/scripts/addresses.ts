// Finds web and e-mail addresses, paths, file names and the names that people have online.

/** Names of files are written in any alphabet. */
const sign = "\\w\u00C0-\u024F\u0400-\u04FF'\u2018\u2019\u02BB\u02BC"
/** The characters before the sign that gives an address away: "info" of info@mail.uz, "https" of https://… */
const runs = new RegExp(`[${sign}.+-]+`, 'g')
const domains = 'uz|com|ru|org|net|info|biz|edu|gov|me|io|tv|kz|kg|tj|tm|az|eu|uk|su'
const files =
  'docx?|docm|dotx?|xlsx?|xlsm|pptx?|pptm|ppsx?|od[tsp]|pdf|rtf|txt|csv|jpe?g|png|gif|bmp|tiff?|webp|svg|heic|mp[34]|wav|' +
  'avi|mov|mkv|zip|rar|7z|html?|xml|json|js|py|exe|apk|dwg|djvu|epub'
const domainOrFile = new RegExp(`^(?:[${sign}-]+\\.)+(?:${domains}|${files})(?![${sign}])`, 'i')
/** Keldi.Biz ketdik: only a space is missing. */
const missingSpace = /^[^.]+\.Biz(?![\w.])/
/** ali_valiyev; but a line to write on is longer. */
const joined = new RegExp(`^[${sign}]*[^\\W_]_[^\\W_][${sign}]*$`)
const anySign = /[@\\]|\.\w|:\/\/|[^\W_]_[^\W_]/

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
  if (text.charAt(start - 1) === '@' || joined.test(run)) return after
  const isAddress =
    text.startsWith('://', after) ||
    (run.length === 1 && text.startsWith(':\\', after)) ||
    /^www\./i.test(run) ||
    (domainOrFile.test(run) && !missingSpace.test(run))
  return isAddress ? endOfMatch(/\S*/y, text, after) : undefined
}

export type Stretch = readonly [start: number, end: number]

/** Where the addresses, paths and file names of a text stand. */
export function addresses(text: string): Stretch[] {
  const found: Stretch[] = []
  if (!anySign.test(text)) return found
  let done = 0
  for (const match of text.matchAll(runs)) {
    const skipped = match[0].search(/[\p{L}\d_]/u)
    if (match.index < done || skipped < 0) continue
    const start = match.index + skipped
    const end = addressEnd(text, match[0].slice(skipped), start)
    if (end === undefined) continue
    found.push([start, end])
    done = end
  }
  return found
}
