// One cell of a sheet: its value, or its formula with what that gives now.
import { addr } from '../../../formula/addresses'
import { isBound, isStored } from '../../../formula/rewriting/stored-form'
import { E, isErr, type Scalar } from '../../../formula/values'
import { isFormula, placeKey } from '../../../workbook/cells'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import { mayGiveArray } from '../../../workbook/evaluation/may-give-array'
import { lookOfLines } from '../../../workbook/line-looks'
import type { CellLink } from '../../../workbook/luggage/luggage'
import { partsOf } from '../../../workbook/luggage/text-parts'
import { literal } from '../../../workbook/values/literal'
import type { CellStyle, SheetModel } from '../../../workbook/workbook'
import { type FileFormula, isOfToday, isReadable } from '../../formulas/formulas'
import { triesValues, type WhatIfTable, whatIfTables } from '../../formulas/what-if'
import { areaText } from '../formulas/file-formulas'
import type { SizeWriter } from '../looks/sizes'
import type { StyleWriter } from '../looks/styles'
import type { PlacedNote } from '../notes'
import type { Place } from './places'
import { cellText, LONGEST_TEXT, type SharedStrings } from './strings'

/** Only who can measure letters knows. */
export type NaturalHeights = (si: number, r: number) => number | undefined

export interface CellWriter {
  evaluation: Evaluation
  styles: StyleWriter
  sizes: SizeWriter
  strings: SharedStrings
  formula(text: string): FileFormula
  /** How high the texts of a row want it to be, in px. */
  naturalHeight: NaturalHeights
  /** A formula of the file in the words that it had there, when these say the same. */
  ofTables(formula: string, si: number, r: number, c: number): string
  /** Called for an array that takes the room that it needs. */
  onArray(): void
  /** Called for a formula that reads itself and never settles. */
  onCircle(): void
  /** Called for a cell of a torn what-if table: the file holds what it shows, without the formula. */
  onTornTable(): void
  /** Called for a text that the file can't hold whole. */
  onCut(): void
  /** The attribute by which a cell names what stands behind its value. */
  behind(number: string): string
  /** Called for a cell with a link. */
  onLink(place: string, link: CellLink): void
  /** Called for a cell with a note. */
  onNote(note: PlacedNote): void
}

/** The first cell of a what-if table speaks for all of them; the others hold their values. */
function tableXml({ area, row, column }: WhatIfTable, r: number, c: number): string {
  if (r !== area.r1 || c !== area.c1) return ''
  const kind = row && column ? ' dt2D="1" dtr="1"' : row ? ' dtr="1"' : ''
  const second = row && column ? ` r2="${column}"` : ''
  return `<f t="dataTable" ref="${areaText(area)}"${kind} r1="${row ?? column}"${second}/>`
}

/** Without its apostrophe a number is a number, and a formula one. */
const unquoted = new WeakMap<CellStyle, CellStyle>()

function lookFor(text: string | undefined, look: CellStyle | undefined): CellStyle | undefined {
  if (!text || !look?.file?.marks?.includes('quotePrefix')) return look
  if (!isFormula(text) && typeof literal(text) === 'string') return look
  const marks = look.file.marks.filter(mark => mark !== 'quotePrefix')
  const own = unquoted.get(look) ?? { ...look, file: { ...look.file, marks } }
  unquoted.set(look, own)
  return own
}

/** Errors that files know. Those of newer programs are written as the nearest of them. */
const ERRORS = ['#NULL!', '#DIV/0!', '#VALUE!', '#REF!', '#NAME?', '#NUM!', '#N/A']

/**
 * Gives what writes the cells of a sheet, each through `add` in many short texts: to put them together first would take
 * longer than all the rest. Nothing is added for a cell that files have no need of.
 */
export function cellWriter(
  sheet: SheetModel,
  si: number,
  writer: CellWriter,
  add: (text: string) => void,
): (r: number, place: Place) => void {
  const { evaluation, styles, strings } = writer
  const tables = whatIfTables(sheet)

  const fitting = (text: string): string => {
    if (text.length <= LONGEST_TEXT) return text
    writer.onCut()
    return text.slice(0, LONGEST_TEXT)
  }

  /** The type of a value as an attribute, and its text. */
  const contentOf = (value: Scalar, computed: boolean, parts?: string): [type: string, text?: string] => {
    if (typeof value === 'number') return ['', String(value)]
    if (typeof value === 'boolean') return [' t="b"', value ? '1' : '0']
    // Programs that go round circles begin with the value in the file, and would never leave an error. Among values it has no
    // other place than the texts.
    if (value === E.CIRC) return computed ? [''] : [' t="s"', String(strings.of(value.err))]
    if (isErr(value)) return [' t="e"', ERRORS.includes(value.err) ? value.err : '#VALUE!']
    const text = fitting(value ?? '')
    return computed ? [' t="str"', cellText(text)] : [' t="s"', String(strings.of(text, parts))]
  }

  /** What was pasted, such as "=== Jami ===", may look like a formula and be none. */
  const isNone = (formula: string): boolean => {
    const tree = evaluation.tree(formula)
    return tree.t === 'err' && tree.v === '#NAME?' && !isReadable(formula.slice(1))
  }

  /** What follows the place in the start of an element, by the type of the value and the format: few for all cells. */
  const attributes = new Map<string, string[]>()
  const begin = (place: string, format: number, type: string): void => {
    const known = attributes.get(type) ?? []
    attributes.set(type, known)
    known[format] ??= `${format ? `" s="${format}"` : '"'}${type}`
    add('<c r="')
    add(place)
    add(known[format])
  }
  const end = (value: string | undefined): void => {
    if (value !== undefined) {
      add('<v>')
      add(value)
      add('</v></c>')
    } else add('</c>')
  }

  const writeFormula = (
    text: `=${string}`,
    r: number,
    c: number,
    place: string,
    format: number,
    behind: string,
  ): void => {
    const result = evaluation.value(si, r, c) ?? null
    if (result === E.CIRC) writer.onCircle()
    // What can't be computed here is still what the file had.
    const [type, value] = behind && isErr(result) ? [` t="e"${behind}`, '#VALUE!'] : contentOf(result, true)
    const table = tables.get(placeKey(r, c))
    if (table) {
      begin(place, format, type)
      add(`>${tableXml(table, r, c)}`)
      end(value)
      return
    }
    if (triesValues(text)) {
      writer.onTornTable()
      const [shownType, shown] = contentOf(result, false)
      begin(place, format, shownType)
      add('>')
      end(shown)
      return
    }
    const area = evaluation.spillArea(si, r, c)
    const { text: formula, isArray } = writer.formula(text.slice(1))
    const reference = area ? areaText(area) : place
    // An array without room goes on to need it: as a plain formula it would give its first value, and bound to its area it
    // would lie over what stands there.
    const isStuck = result === E.SPILL && mayGiveArray(evaluation.tree(text))
    const array = area || isArray || isStuck ? ` t="array" ref="${reference}"` : ''
    const grows =
      array &&
      !isStored(text.slice(1)) &&
      (isStuck || (!isBound(text.slice(1)) && (reference !== place || isOfToday(text.slice(1)))))
    if (grows) writer.onArray()
    begin(place, format, type)
    add(`${grows ? ' cm="1"' : ''}><f${array}>`)
    add(cellText(writer.ofTables(formula, si, r, c)))
    add('</f>')
    end(value)
  }

  return (r, { c, cell, spilled }) => {
    const place = addr(r, c)
    const text = cell?.v
    const format = styles.format(lookFor(text, (cell ?? lookOfLines(sheet, r, c))?.s))
    if (cell?.r?.link) writer.onLink(place, cell.r.link)
    if (cell?.n?.t) writer.onNote({ r, c, note: cell.n })
    const behind = cell?.r?.value && cell.r.of === text ? writer.behind(cell.r.value) : ''
    if (isFormula(text) && !isNone(text)) {
      writeFormula(text, r, c, place, format, behind)
      return
    }
    const value = spilled ?? literal(text)
    if (value !== null) {
      const parts = cell && partsOf(cell)
      const [type, written] = contentOf(value, false, parts && styles.withReadings(parts))
      begin(place, format, type + behind)
      add('>')
      end(written)
    } else if (format || lookOfLines(sheet, r, c)) {
      begin(place, format, '')
      add('/>')
    }
  }
}
