// The cells of a sheet, row by row: values, formulas with what they give now, and the cells that arrays fill.
import { addr } from '../../../formula/addresses'
import { isBound, isStored } from '../../../formula/rewriting/stored-form'
import { E, isErr, type Scalar } from '../../../formula/values'
import { xmlText } from '../../../office/xml-text'
import { createBreath } from '../../../shell/base/breath'
import { isFormula, placeKey } from '../../../workbook/cells'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import { mayGiveArray } from '../../../workbook/evaluation/may-give-array'
import { lookOfLines } from '../../../workbook/line-looks'
import type { CellLink } from '../../../workbook/luggage/luggage'
import { partsOf } from '../../../workbook/luggage/text-parts'
import { isFitted } from '../../../workbook/places/geometry'
import { literal } from '../../../workbook/values/literal'
import type { CellArea, SheetModel } from '../../../workbook/workbook'
import { type FileFormula, isOfToday, isReadable } from '../../formulas/formulas'
import { type WhatIfTable, whatIfTables } from '../../formulas/what-if'
import { pxToPoints } from '../../looks/sizes'
import { areaText } from '../formulas/file-formulas'
import type { StyleWriter } from '../looks/styles'
import { closedBeside } from './groups'
import { type Place, placesByRow } from './places'
import { cellText, LONGEST_TEXT, type SharedStrings } from './strings'

export interface CellWriter {
  evaluation: Evaluation
  styles: StyleWriter
  strings: SharedStrings
  formula(text: string, si: number): FileFormula
  /** A formula of the file in the words that it had there, when these say the same. */
  ofTables(formula: string, si: number, r: number, c: number): string
  /** Called for an array that takes the room that it needs. */
  onArray(): void
  /** Called for a text that the file can't hold whole. */
  onCut(): void
  /** Called for a cell with a link. */
  onLink(place: string, link: CellLink): void
}

export interface SheetData {
  xml: string
  used: CellArea
}

/** The first cell of a what-if table speaks for all of them; the others hold their values. */
function tableXml({ area, row, column }: WhatIfTable, r: number, c: number): string {
  if (r !== area.r1 || c !== area.c1) return ''
  const kind = row && column ? ' dt2D="1" dtr="1"' : row ? ' dtr="1"' : ''
  const second = row && column ? ` r2="${column}"` : ''
  return `<f t="dataTable" ref="${areaText(area)}"${kind} r1="${row ?? column}"${second}/>`
}

/** Errors that files know. Those of newer programs are written as the nearest of them. */
const ERRORS = ['#NULL!', '#DIV/0!', '#VALUE!', '#REF!', '#NAME?', '#NUM!', '#N/A']

export async function sheetData(sheet: SheetModel, si: number, writer: CellWriter): Promise<SheetData> {
  const { evaluation, styles, strings } = writer
  const rows = placesByRow(sheet, si, evaluation)
  const filtered = evaluation.filteredRows(si)
  const hidden = (r: number): boolean =>
    sheet.hidR?.[r] !== undefined || sheet.rowH[r] === 0 || filtered.has(r)
  for (const key of [...Object.keys(sheet.rowH), ...Object.keys(sheet.hidR ?? {})]) rows[Number(key)] ??= []
  for (const r of filtered) rows[r] ??= []
  const formats = rowFormats(sheet, rows.length, styles)
  for (const r of formats.keys()) rows[r] ??= []
  const { groupR = {} } = sheet
  const closed = closedBeside(groupR, r => hidden(r), sheet.luggage?.attributes?.outlinePr?.summaryBelow)
  for (const key of [...Object.keys(groupR), ...closed]) rows[Number(key)] ??= []

  const tables = whatIfTables(sheet)

  const fitting = (text: string): string => {
    if (text.length <= LONGEST_TEXT) return text
    writer.onCut()
    return text.slice(0, LONGEST_TEXT)
  }

  /** The type of a value and its XML. */
  const valueXml = (value: Scalar, computed: boolean, parts?: string): [type: string, xml: string] => {
    if (typeof value === 'number') return ['', `<v>${value}</v>`]
    if (typeof value === 'boolean') return [' t="b"', `<v>${value ? 1 : 0}</v>`]
    // Programs that go round circles begin with the value in the file, and would never leave an error.
    if (value === E.CIRC) return ['', '']
    if (isErr(value)) return [' t="e"', `<v>${ERRORS.includes(value.err) ? value.err : '#VALUE!'}</v>`]
    const text = fitting(value ?? '')
    return computed
      ? [' t="str"', `<v>${cellText(text)}</v>`]
      : [' t="s"', `<v>${strings.of(text, parts)}</v>`]
  }

  /** What was pasted, such as "=== Jami ===", may look like a formula and be none. */
  const isNone = (formula: string): boolean => {
    const tree = evaluation.tree(formula)
    return tree.t === 'err' && tree.v === '#NAME?' && !isReadable(formula.slice(1))
  }

  const cellXml = (r: number, { c, cell, spilled }: Place): string => {
    const place = addr(r, c)
    const format = styles.format((cell ?? lookOfLines(sheet, r, c))?.s)
    const start = `<c r="${place}"${format ? ` s="${format}"` : ''}`
    const text = cell?.v
    if (cell?.r?.link) writer.onLink(place, cell.r.link)
    if (isFormula(text) && !isNone(text)) {
      const value = evaluation.value(si, r, c) ?? null
      const table = tables.get(placeKey(r, c))
      if (table) {
        const [type, xml] = valueXml(value, true)
        return `${start}${type}>${tableXml(table, r, c)}${xml}</c>`
      }
      const area = evaluation.spillArea(si, r, c)
      const { text: formula, isArray } = writer.formula(text.slice(1), si)
      const reference = area ? areaText(area) : place
      // An array without room goes on to need it: as a plain formula it would give its first value.
      const isStuck = value === E.SPILL && mayGiveArray(evaluation.tree(text))
      const array = area || isArray || isStuck ? ` t="array" ref="${reference}"` : ''
      const [type, xml] = valueXml(value, true)
      const grows =
        array &&
        !isBound(text.slice(1)) &&
        !isStored(text.slice(1)) &&
        (reference !== place || isStuck || isOfToday(text.slice(1)))
      if (grows) writer.onArray()
      return `${start}${type}${grows ? ' cm="1"' : ''}><f${array}>${xmlText(writer.ofTables(formula, si, r, c))}</f>${xml}</c>`
    }
    const value = spilled ?? literal(text)
    if (value === null) return format || lookOfLines(sheet, r, c) ? `${start}/>` : ''
    const [type, xml] = valueXml(value, false, cell && partsOf(cell))
    return `${start}${type}>${xml}</c>`
  }

  const used: CellArea = { r1: 0, c1: 0, r2: 0, c2: 0 }
  const breath = createBreath()
  let xml = ''
  for (const [r, places] of rows.entries()) {
    if (!places) continue
    await breath()
    const height = sheet.rowH[r]
    const cells = places.map(place => cellXml(r, place)).join('')
    const custom = isFitted(sheet, r) ? '' : ' customHeight="1"'
    const size = height ? ` ht="${pxToPoints(height)}"${custom}` : ''
    const format = formats.get(r)
    const look = format === undefined ? '' : ` s="${format}" customFormat="1"`
    const group = (groupR[r] ? ` outlineLevel="${groupR[r]}"` : '') + (closed.has(r) ? ' collapsed="1"' : '')
    const row = `${look}${size}${hidden(r) ? ' hidden="1"' : ''}${group}`
    if (!cells && !row) continue
    xml += cells ? `<row r="${r + 1}"${row}>${cells}</row>` : `<row r="${r + 1}"${row}/>`
    used.r2 = Math.max(used.r2, cells ? r : 0)
    used.c2 = Math.max(used.c2, places.at(-1)?.c ?? 0)
  }
  return { xml: `<sheetData>${xml}</sheetData>`, used }
}

/** Every row needs an element of its own, so beyond the data not all of a million are written. */
const BEYOND_DATA = 10_000

/** The formats of rows that have one for all their cells. */
function rowFormats({ rowS = [] }: SheetModel, used: number, styles: StyleWriter): Map<number, number> {
  const formats = new Map<number, number>()
  for (const { first, last, s } of rowS)
    for (let r = first; r <= Math.min(last, used + BEYOND_DATA); r++) formats.set(r, styles.format(s))
  return formats
}
