// How text reaches the document: bytes are gathered, decoded together, and become pieces of the paragraph; the
// end of a paragraph, cell, row or table makes markup of what was gathered.

import { type CodePage, decodeBytes, symbolSign } from '../../../office/binary/code-pages'
import { _t } from '../../../shell/texts/translate'
import type { RunProps } from '../../docx/read/parts/properties'
import { clauseData, levelOf, numberLook } from '../../docx/read/text/lists'
import { addPiece, headingName, type Piece, paragraphHtml, type Revision } from '../../paragraph-html'
import { IN_DIGITS, numbersBehind } from '../page-numbers'
import { linesAround } from './borders'
import { isTable } from './header-tables'
import { addLevelText } from './list-tables'
import { type OpenTable, PLAIN, type Reading } from './reading'
import { tableHtml } from './tables'

export const pageLook = ({ fonts, defaultFont = -1 }: Reading): RunProps => ({
  ...PLAIN,
  font: fonts.get(defaultFont)?.name || undefined,
})

/** Decodes what was gathered. Everything that isn't a byte of text comes after it. */
export function flush(reading: Reading): void {
  if (reading.pending.length === 0) return
  const bytes = Uint8Array.from(reading.pending)
  reading.pending = []
  const font = reading.fonts.get(reading.group.font ?? reading.defaultFont ?? -1)
  const page: CodePage = (reading.group.to === 'text' && font?.page) || reading.page
  addText(reading, decodeBytes(bytes, page, font?.name))
}

export function addText(reading: Reading, text: string): void {
  const { group, story } = reading
  if (isTable(group.to)) reading.entry.name += text
  if (group.to === 'levelText') addLevelText(reading, text)
  if (group.to === 'property' && group.shape) group.shape.property += text
  if (group.to === 'fact' && group.fact) group.fact.text += text
  if (group.to === 'generator') reading.usesStyles ||= /office\//i.test(text)
  if (group.to === 'instruction') {
    if (group.field) group.field.instruction += text
    return
  }
  if (group.to !== 'text' || !text) return
  if (group.look.vanish) {
    if (text.trim()) reading.losses.add(_t('yashirin matn'))
    return
  }
  addPiece(story.pieces, { text, ...around(reading) })
}

/** What one party inserted, the other may have deleted. */
const revisionOf = ({ group: { inserted, deleted } }: Reading): Revision | undefined =>
  deleted && inserted ? { ...deleted, within: inserted } : (deleted ?? inserted)

/** What a piece of text has of its group, and the comments and places that it stands in. */
function around(reading: Reading): Piece {
  const { group, story, comments } = reading
  story.empty.clear()
  return {
    look: group.look,
    link: group.link,
    ...(group.link && { linkLook: group.look }),
    revision: revisionOf(reading),
    ...(story.kind !== 'note' && comments.open.length > 0 && { comments: comments.open }),
    ...(story.places.length > 0 && { places: story.places }),
  }
}

/** The private codes of symbol fonts are signs only there. */
export function addCharacter(reading: Reading, code: number): void {
  const font = reading.fonts.get(reading.group.font ?? reading.defaultFont ?? -1)
  const isSymbol = font?.page === 'symbol' && code >= 0xf000 && code <= 0xf0ff
  addText(reading, isSymbol ? symbolSign(font.name, code) : String.fromCharCode(code))
}

export function addMarkup(reading: Reading, html: string): void {
  const { group, story } = reading
  const piece: Piece = { html, ...around(reading) }
  const isShown = group.to === 'text' || group.to === 'shape'
  if (isShown && !group.look.vanish) story.pieces.push(piece)
}

/** Ends the paragraph, an empty one too. */
export const endParagraph = (reading: Reading): void => addParagraph(reading, revisionOf(reading))

/** `end` is the change with which the mark at its end came or went. */
function addParagraph(reading: Reading, end?: Revision): void {
  const { story, paragraph, styles, group } = reading
  if (story.kind === 'note') {
    addText(reading, story.gap ?? ' ')
    return
  }
  const level = paragraph.level || (styles.get(paragraph.style ?? -1)?.level ?? 0)
  const clause = clauseOf(reading)
  // What isn't counted here has its number as text.
  const pieces = clause ? story.pieces : [...story.marker, ...story.pieces]
  story.pieces = []
  story.marker = []
  const blocks = blocksAt(reading, paragraph.depth)
  const para = { ...paragraph, ...linesAround(paragraph.borders) }
  // Neighbours of one style can ask for no space between them.
  const last = blocks.length - 1
  if (para.ctx && reading.previous?.ctx && reading.previous.style === para.style && last >= 0) {
    para.before = 0
    blocks[last] = blocks[last]?.replace(/margin-bottom:[^;"]*/, 'margin-bottom:0pt') ?? ''
  }
  if (paragraph.pbb && paragraph.depth === 0 && blocks.length > 0) blocks.push(PAGE_BREAK)
  const source = {
    pieces,
    para: { ...para, ...clause?.indents },
    page: pageLook(reading),
    mark: group.look,
    end,
  }
  blocks.push(paragraphHtml(headingName(level), { ...source, ...clause?.source }))
  blocks.push(...story.boxes.splice(0))
  reading.previous = paragraph
}

/** What a paragraph has of its list; a level without indents of its own leaves them to the paragraph. */
function clauseOf({ paragraph, listTables, group }: Reading) {
  const numbering = paragraph.list === undefined ? undefined : listTables.uses.get(paragraph.list)
  if (!numbering) return undefined
  const level = levelOf(numbering, paragraph.ilvl ?? 0)
  const data = clauseData({ numId: String(paragraph.list), ilvl: paragraph.ilvl }, level)
  const isPlaced = paragraph.left !== undefined || paragraph.first !== undefined
  return {
    indents: isPlaced ? {} : level.level.place,
    source: { data, ...(level.sign && { number: numberLook(level, group.look) }) },
  }
}

export const PAGE_BREAK = '<div class="page-break"></div>'

/** More can't be seen on a page, and each is a table in the one around it. */
const DEEPEST = 12

/** Where the blocks at this depth go: deeper tables end, missing ones begin. */
function blocksAt(reading: Reading, depth: number): string[] {
  const { story } = reading
  closeTables(story, depth)
  if (reading.newPage && story.kind === 'body') {
    closeTables(story, 0)
    const numbers = numbersBehind(reading.numbersBefore.at(-1) ?? IN_DIGITS, reading.numbers)
    story.blocks.push(numbers ? `<div class="page-break" data-numbers="${numbers}"></div>` : PAGE_BREAK)
    reading.newPage = false
  }
  while (story.tables.length < Math.min(depth, DEEPEST))
    story.tables.push({ rows: [], cells: [], blocks: [] })
  return story.tables.at(-1)?.blocks ?? story.blocks
}

/** Ends the tables that are deeper than this. */
export function closeTables(story: Reading['story'], depth: number): void {
  while (story.tables.length > depth) {
    const table = story.tables.pop() as OpenTable
    const around = story.tables.at(-1)?.blocks ?? story.blocks
    if (table.rows.length > 0) around.push(tableHtml(table.rows))
    // A row that never ended still holds its text.
    const rest = table.cells.join('') + table.blocks.join('')
    if (rest) around.push(rest)
  }
}

export function endCell(reading: Reading, depth: number): void {
  const { story, paragraph } = reading
  if (story.kind === 'note') {
    addParagraph(reading)
    return
  }
  const blocks = blocksAt(reading, depth)
  // Its end is that of its last paragraph, which may be empty; behind a table in it nothing is to see then.
  if (story.pieces.length > 0 || story.boxes.length > 0 || !blocks.at(-1)?.endsWith('</table>')) {
    paragraph.depth = depth
    addParagraph(reading)
  }
  const table = story.tables.at(-1)
  table?.cells.push(table.blocks.splice(0).join(''))
}

export function endRow(reading: Reading, depth: number): void {
  const { story, row } = reading
  if (story.kind === 'note') return
  closeTables(story, depth)
  const table = story.tables.at(-1)
  if (!table || story.tables.length < Math.min(depth, DEEPEST)) return
  if (story.pieces.length > 0) endCell(reading, depth)
  if (table.cells.length > 0) table.rows.push({ shape: row, cells: table.cells.splice(0) })
}

/** Ends whatever is open and gives the blocks. */
export function endStory(reading: Reading): string {
  const { story } = reading
  if (story.pieces.length > 0 || story.boxes.length > 0) addParagraph(reading)
  closeTables(story, 0)
  return story.blocks.join('')
}
