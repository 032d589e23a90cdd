// The XML of a sheet as it comes. Its cells are read row by row and never stand in memory all together; what stands around them
// is kept.

/** How the cells begin. Some programs write all names with a prefix. */
const BEGIN = /<((?:\w+:)?)sheetData(?=[\s/>])[^>]*>/

/** Reads whole rows, from one place in the text to another. */
type ReadRows = (text: string, from: number, end: number) => Promise<void>

/** Gives what stands around the cells; of half a sheet only what stands before them. */
export async function readSheetText(pieces: AsyncIterable<string>, readRows: ReadRows): Promise<string> {
  let before: string | undefined
  let prefix = ''
  let isBehind = false
  let text = ''
  /** Where nothing was found, nobody looks again before there is much more text. */
  let enough = 0

  const readOn = async (): Promise<void> => {
    enough = 2 * text.length
    if (before === undefined) {
      const tag = BEGIN.exec(text)
      if (!tag) return
      before = text.slice(0, tag.index)
      prefix = tag[1] ?? ''
      isBehind = tag[0].endsWith('/>')
      text = text.slice(tag.index + tag[0].length)
    }
    if (isBehind) return
    const end = text.indexOf(`</${prefix}sheetData`)
    const behind = end < 0 ? 0 : text.indexOf('>', end) + 1
    const lastRow = `</${prefix}row>`
    const rows = behind > 0 ? end : text.lastIndexOf(lastRow) + lastRow.length
    if (behind === 0 && rows < lastRow.length) return
    await readRows(text, 0, rows)
    isBehind = behind > 0
    text = text.slice(behind || rows)
    enough = 0
  }

  /** Nearly all pieces lie among the rows and are read where they are; only the row that began before is put together. */
  const readWithin = async (piece: string): Promise<boolean> => {
    const lastRow = `</${prefix}row>`
    const first = piece.indexOf(lastRow) + lastRow.length
    if (first < lastRow.length) return false
    const begun = text + piece.slice(0, first)
    const isEnd = (text: string): boolean => text.includes(`</${prefix}sheetData`)
    if (isEnd(begun) || isEnd(piece)) return false
    const end = piece.lastIndexOf(lastRow) + lastRow.length
    text = piece.slice(end)
    enough = 0
    await readRows(begun, 0, begun.length)
    await readRows(piece, first, end)
    return true
  }

  for await (const piece of pieces) {
    if (before !== undefined && !isBehind && (await readWithin(piece))) continue
    text += piece
    if (!isBehind && text.length >= enough) await readOn()
  }
  if (!isBehind) await readOn()
  return before === undefined ? text : isBehind ? before + text : before
}
