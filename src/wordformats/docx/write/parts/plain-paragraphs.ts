// Most paragraphs of a file are on the page with all that they hold. What a new file takes over of the old one stands in
// the others, and the old file is parsed without the content of these: it took half the time of saving.
import { joinBytes } from '../../../../shell/zip/join-bytes'

/** Tags of paragraphs, and of the content controls around some. */
const TAG = /<(\/?)w:(p|sdt)[\s>]/g

/** What goes back to a file, or tells where it belongs. A text box has paragraphs of its own. */
const GOES_BACK = /<(?:[\w.-]+:)?(?:p|sectPr|bookmark\w+|vanish|sdt|instrText|object|relIds|oMath\w*)[\s/>]/

const END = '</w:p>'

/** A main part in which paragraphs stand empty where nothing of them goes back. */
export function withoutPlainText(main: Uint8Array): Uint8Array {
  // A sign for each byte: that is read several times faster, and places in the text are places in the part.
  const xml = new TextDecoder('latin1').decode(main)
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
    if (isEnd) around--
    else if (xml[content - 2] === '/') continue
    else {
      const end = xml.indexOf(END, content)
      const inner = around === 0 && name === 'p' && end > 0 ? xml.slice(content, end) : undefined
      if (inner === undefined || GOES_BACK.test(inner) || isBehindBookmark(xml, tag.index)) around++
      else {
        kept.push(main.subarray(from, content))
        if (hasSections)
          for (const { 0: text, index } of inner.matchAll(/(?<=>|^)[^<>]+/g))
            kept.push(main.subarray(content + index, content + index + text.length))
        from = end
        TAG.lastIndex = end + END.length
      }
    }
  }
  return joinBytes([...kept, main.subarray(from)])
}

/** Bookmarks between paragraphs belong to the next one. */
const isBehindBookmark = (xml: string, at: number): boolean =>
  /^<\/?w:bookmark/.test(xml.slice(xml.lastIndexOf('<', at - 1), at))
