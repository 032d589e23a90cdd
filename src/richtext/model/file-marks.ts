// What a file marks in its text: bookmarks, fields to fill in, fields that other programs compute. On the page an element
// stands around the marked text, so whatever happens to the text happens to the mark: `<data value="#Sana">`, with the name of
// the bookmark, or `<data value="3fa91c02:sdt4">`, with the name of a thing in the file. Where a mark goes on over several
// paragraphs each of them has a piece. Readers and writers of files know what the names mean.

/** Keeps an emptied field open: the caret finds no way into an element without a letter. */
export const OPEN = '\u200b'

/** What shows only what is to be written there. The prompts of slides say it in words, and aren't part of their text. */
export const HINTS = '[data-hint="1"]'

export const isMark = (node: unknown): node is HTMLDataElement => node instanceof HTMLDataElement

/** A reference says what stands elsewhere. Without its text there is none, or other programs would write it anew. */
export const isReference = ({ dataset }: HTMLDataElement): boolean => dataset.ref !== undefined

export const isBookmark = ({ value }: HTMLDataElement): boolean => value.startsWith('#')

export const textOfMark = ({ textContent }: Node): string => (textContent ?? '').replaceAll(OPEN, '')

/** All text of a mark went: it stays, to be filled again. */
export function keepEmptied(mark: Node | null | undefined): void {
  if (!isMark(mark) || mark.hasChildNodes()) return
  if (isReference(mark)) mark.remove()
  else mark.append(OPEN)
}

/** Before their text: marks and comments, and what older documents have behind some tabs. */
const isOpened = ({ parentElement, previousSibling }: Text): boolean =>
  Boolean(parentElement?.closest('data,.cmt')) ||
  (previousSibling instanceof Element && previousSibling.matches('span[class],sup[class]'))

/** The text of a node without what keeps its place open. Elsewhere the same sign is the text's own: it parts words in Khmer. */
export const writtenText = (text: Text): string =>
  isOpened(text) ? text.data.replace(/^\u200b+/, '') : text.data

/** Text has come where a place was kept open. */
export function closeFilled(place: Node | null): void {
  const texts: Text[] = place instanceof Text ? [place] : []
  for (let mark = place?.parentElement?.closest('data'); mark; mark = mark.parentElement?.closest('data')) {
    const inside = document.createTreeWalker(mark, NodeFilter.SHOW_TEXT)
    if (textOfMark(mark))
      for (let text = inside.nextNode(); text instanceof Text; text = inside.nextNode()) texts.push(text)
  }
  for (const text of texts) {
    while (text.length > 1 && text.data.startsWith(OPEN)) text.deleteData(0, OPEN.length)
    while (text.length > 1 && text.data.endsWith(OPEN) && isOpened(text)) text.deleteData(text.length - 1, 1)
  }
}
