// A sheet as delimited text: what its cells read when they are edited, and the values of formulas.
import { round15 } from '../../formula/numbers'
import type { Scalar } from '../../formula/values'
import { createBreath } from '../../shell/base/breath'
import { isFormula } from '../../workbook/cells'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import { rawText } from '../../workbook/values/literal'
import type { CellRecord, TextExt, TextNotation, Workbook } from '../../workbook/workbook'
import { filledRows, type Place } from '../write/cells/places'
import { encodeAll } from './encodings'
import { plainField, written } from './fields'

/** What everybody here can open. */
const USUAL: TextNotation = { encoding: 'utf-8', delimiter: ';', mark: true }

function notationFor(ext: TextExt, own: TextNotation = { ...USUAL, ext: 'csv' }): TextNotation {
  if ((own.ext ?? ext) === ext) return own
  const delimiter = ext === 'tsv' ? '\t' : own.delimiter === '\t' ? USUAL.delimiter : own.delimiter
  return { ...own, delimiter }
}

/** Tells that a text is Unicode. */
const MARK = '\ufeff'

/** So many signs are encoded together. */
const PIECE = 1 << 18

interface Line {
  text: string
  /** So many fields are in the text. */
  count: number
  /** One of them is written as it came. */
  isKept: boolean
  /** So many fields the line had, where nothing has come behind them; else it is as long as the others. */
  length?: number
}

/**
 * The content of a file with one sheet: in the notation that the workbook came with, else in the usual one. A large sheet
 * takes several turns of the page: nobody may change it meanwhile.
 */
export async function writeCsv(
  { sheets, keep }: Workbook,
  si: number,
  evaluation: Evaluation,
  ext: TextExt = 'csv',
): Promise<Uint8Array<ArrayBuffer>> {
  const notation = notationFor(ext, keep?.text)
  const { encoding, delimiter, mark, named, unix, blank } = notation
  const end = unix ? '\n' : '\r\n'
  const breath = createBreath()
  const sheet = sheets[si]
  const empty = written('', notation)

  const lineOf = (r: number, places: readonly Place[]): Line | undefined => {
    const line: Line = { text: '', count: 0, isKept: false }
    for (const { c, cell, spilled } of places) {
      const isComputed = isFormula(cell?.v)
      const v = isComputed ? resultText(evaluation.value(si, r, c)) : (cell?.v ?? resultText(spilled))
      const field = plainField({ v, s: cell?.s }, notation)
      if (!field) continue
      const came = isComputed ? undefined : asItCame(cell, delimiter)
      fill(line, c)
      line.text += (c > 0 ? delimiter : '') + (came ?? written(field, notation))
      line.count = c + 1
      line.isKept ||= came !== undefined
      line.length = cell?.r?.behind !== undefined && cell.r.of === v ? c + 1 + cell.r.behind : undefined
    }
    return line.count > 0 ? line : undefined
  }
  /** Adds empty fields until there are as many as wanted. */
  const fill = (line: Line, count: number): void => {
    for (; line.count < count; line.count++) line.text += (line.count > 0 ? delimiter : '') + empty
  }

  const lines: (Line | undefined)[] = []
  let columns = 0
  const filled = sheet && filledRows(sheet, si, evaluation)
  for (let r = 0; r < (filled?.count ?? 0); r++) {
    await breath()
    const line = lineOf(r, filled?.places(r) ?? [])
    if (!line) continue
    lines[r] = line
    columns = Math.max(columns, line.length ?? line.count)
  }

  /** In a single column a comma would be taken for the delimiter. */
  const alone = ({ text, isKept }: Line): string => (/^[^"]*,/.test(text) && !isKept ? `"${text}"` : text)
  const pieces: string[] = []
  let piece = named ? `sep=${delimiter}${end}` : ''
  for (let r = 0; r < lines.length; r++) {
    await breath()
    const line = lines[r] ?? { text: '', count: 0, isKept: false, length: blank && 0 }
    fill(line, columns === 1 ? 1 : (line.length ?? columns))
    piece += (r > 0 ? end : '') + (columns === 1 ? alone(line) : line.text)
    if (piece.length < PIECE) continue
    pieces.push(piece)
    piece = ''
  }
  pieces.push(piece + (notation.end ?? (lines.length > 0 ? end : '')))

  // A letter such as ʻ has no place in old encodings.
  const encoded = await encodeAll(mark ? [MARK, ...pieces] : pieces, encoding)
  return encoded ?? new TextEncoder().encode(MARK + pieces.join(''))
}

/** A result in the 15 digits that hold for sure: what makes 150000 isn't handed on as 149999.99999999985. */
const resultText = (value: Scalar | undefined): string | undefined =>
  rawText(typeof value === 'number' ? round15(value) : value)

/** The field that a cell was read from, while it says the same. */
function asItCame(cell: CellRecord | undefined, delimiter: string): string | undefined {
  const { of, field } = cell?.r ?? {}
  const isOne = field?.startsWith('"') || !field?.includes(delimiter)
  return of === cell?.v && isOne ? field : undefined
}
