// The beginning of a long document, which is read before the rest of it: people see their text sooner.
import type { OfficePackage } from '../../../office/package/package'
import { parseBeginning, parseXml } from '../../../office/parse-xml'

/** Bytes that hold the first pages, and bytes that hold the last section, whose paper all pages have. */
const FIRST = 30_000
const LAST = 20_000

const SECTION = /<w:sectPr\b(?:(?!<w:sectPr\b).)*<\/w:sectPr>(?=\s*<\/w:body>)/s
/** Blocks stand in the body of the document. */
const BLOCKS = 2

/**
 * The package as if its main part ended after the first pages; undefined when that part isn't long, isn't written as most
 * programs write it, or has nothing to read before a table without end.
 */
export function beginningOf(office: OfficePackage, part: string): OfficePackage | undefined {
  const bytes = office.bytes(part)
  if (!bytes || bytes.length < 4 * (FIRST + LAST)) return undefined
  const [first, last] = [bytes.subarray(0, FIRST), bytes.subarray(-LAST)].map(some =>
    new TextDecoder().decode(some),
  )
  const [opening] = /<w:document\b[^>]*>/.exec(first ?? '') ?? []
  const [section] = SECTION.exec(last ?? '') ?? []
  if (!first || !opening || !section) return undefined
  const root = parseBeginning(first, BLOCKS)
  const paper = parseXml(`${opening}${section}</w:document>`)?.firstElementChild
  const body = root?.firstElementChild
  if (!paper || body?.nodeName !== 'w:body' || !/\S/.test(body.textContent ?? '')) return undefined
  body.append(paper)
  return {
    ...office,
    // biome-ignore lint/correctness/useYield: it is short.
    *longXml() {
      return root
    },
  }
}
