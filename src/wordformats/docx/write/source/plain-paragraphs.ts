// Most text of a file is on the page with all that it holds. What a new file takes over of the old one stands in a
// few paragraphs, and the old file is parsed without the others: it took half the time of saving.
import { joinBytes } from '../../../../shell/zip/join-bytes'

const read = new WeakMap<Uint8Array, string>()

/**
 * A part with a sign for each byte: that is read several times faster than its text, and places in the text are places in
 * the part.
 */
export function signsOf(part: Uint8Array): string {
  const signs = read.get(part) ?? new TextDecoder('latin1').decode(part)
  read.set(part, signs)
  return signs
}

/** Tags of tables and paragraphs, and of the content controls around some. */
const TAG = /<(\/?)w:(p|tbl|sdt)[\s>]/g

/** What goes back to a file, or tells where it belongs. */
const GOES_BACK =
  /<(?:[\w.-]+:)?(?:(?:sectPr|vanish|sdt|instrText|fldChar|fldSimple|sym|ruby|smartTag|customXml|perm\w+|move\w+Range\w+|dir|bdo|ptab|pgNum|(?:day|month|year)(?:Short|Long)|object|relIds|oMath\w*)[\s/>]|br\s[^>]*(?:clear|"column)|hyperlink\s[^>]*(?:tooltip|tgtFrame|docLocation|history=.[0fo]))/

/** A main part in which tables and paragraphs stand empty where nothing of them goes back. */
export function withoutPlainText(main: Uint8Array): Uint8Array {
  const xml = signsOf(main)
  // Comments may hold tags that are none.
  if (xml.includes('<!')) return main
  // How long the text of each section is says which one the document shows.
  const hasSections = xml.indexOf('<w:sectPr') !== xml.lastIndexOf('<w:sectPr')
  const kept: Uint8Array[] = []
  let from = 0
  /** Controls and paragraphs that are open here: what stands in them stays as it is. */
  let around = 0
  TAG.lastIndex = 0
  for (let tag = TAG.exec(xml); tag; tag = TAG.exec(xml)) {
    const [, isEnd, name] = tag
    const content = xml.indexOf('>', tag.index) + 1
    if (xml[content - 2] === '/') continue
    const end = isEnd || around > 0 || name === 'sdt' ? -1 : xml.indexOf(`</w:${name}>`, content)
    const inner = end < 0 ? undefined : xml.slice(content, end)
    // Text boxes hold paragraphs, and cells tables: the end was that of an inner one.
    const isPlain =
      inner !== undefined &&
      !GOES_BACK.test(inner) &&
      !(name === 'p' ? /<w:p[\s>]/ : /<w:tbl[\s>]/).test(inner)
    if (isPlain) {
      kept.push(main.subarray(from, content))
      if (hasSections)
        for (const { 0: text, index } of inner.matchAll(/(?<=>|^)[^<>]+/g))
          kept.push(main.subarray(content + index, content + index + text.length))
      from = end
      TAG.lastIndex = xml.indexOf('>', end)
    } else if (name !== 'tbl') around += isEnd ? -1 : 1
  }
  return joinBytes([...kept, main.subarray(from)])
}
