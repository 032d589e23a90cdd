// What a file marks in its text: bookmarks, fields to fill in, fields that other programs compute. On the page an element
// stands around the marked text, so whatever happens to the text happens to the mark: `<data value="#Sana">`, with the name of
// the bookmark, or `<data value="3fa91c02:sdt4">`, with the name of a thing in the file. Where a mark goes on over several
// paragraphs each of them has a piece. Readers and writers of files know what the names mean.

/** Keeps an emptied field open: the caret finds no way into an element without a letter. */
export const OPEN = '\u200b'

export const isMark = (node: unknown): node is HTMLDataElement => node instanceof HTMLDataElement

export const isBookmark = ({ value }: HTMLDataElement): boolean => value.startsWith('#')

export const textOfMark = ({ textContent }: Node): string => (textContent ?? '').replaceAll(OPEN, '')
