// Puts cells in their places as they come from the file. What the sheets around them say isn't known yet, so cells without a
// value wait: they count where they look otherwise than their row or column.
import { MAXC, MAXR } from '../../formula/addresses'
import { mainPart, packageOf, relatedPart, relationshipsOf } from '../../office/package/package'
import { kid } from '../../office/xml'
import type { ZipPackage } from '../../shell/zip/read'
import { type CellMap, createCellMap, forCells } from '../../workbook/cells'
import { lookOfLines } from '../../workbook/line-looks'
import { fontText } from '../../workbook/luggage/text-parts'
import type { CellRecord, CellStyle, SheetModel } from '../../workbook/workbook'
import { type CellBatch, type CellLook, OWN_TEXT, textsOf } from '../extraction/extracted-book'
import { formatOf } from '../looks/number-formats'
import { textPartsReader } from './looks/beyond-looks'
import { colorReader } from './looks/colors'
import { readStyles } from './looks/styles-xlsx'

/**
 * `looks` has to run before the first `place`, because styles are resolved as batches arrive.
 * `finish` comes after the last batch of a sheet, once its rows, columns and notes are known.
 */
export interface PlacedCells {
  /** The parts that say how cells look come before them. */
  looks(parts: ZipPackage): void
  place(batch: CellBatch): void
  /** Gives a sheet its cells. */
  finish(sheet: SheetModel, index: number): CellMap
}

interface PlacedSheet {
  map: CellMap
  /** The cells without a value: row, column and look of each. */
  blanks: number[]
}

/**
 * One object for all empty styles, so that `s === plain` can tell by identity that a record needs
 * no `s`.
 */
const plain: CellStyle = {}
const isEmpty = (style: CellStyle): boolean => Object.keys(style).length === 0
const EVERYWHERE = { r1: 0, c1: 0, r2: MAXR, c2: MAXC }

export function placedCells(): PlacedCells {
  // As long as this is undefined, cells take the style that their look brings itself.
  let formats: CellStyle[] | undefined
  let textParts = textPartsReader(colorReader(undefined))
  /** By the numbers that cells give. */
  const looks: CellStyle[] = []
  // Grows with each batch. Numbers of texts, like those of looks, count from the first batch on,
  // so batches must be placed in their order.
  const shared: string[] = []
  /** By look and shared text: cells that say the same are one record. */
  const records: (CellRecord | undefined)[][] = []
  const sheets: PlacedSheet[] = []
  const sheetAt = (index: number): PlacedSheet => {
    sheets[index] ??= { map: createCellMap(), blanks: [] }
    return sheets[index]
  }

  // The number format comes last and so wins over one in the style.
  const resolved = ({ format, code, style: direct }: CellLook): CellStyle => ({
    ...(formats ? formats[format ?? 0] : direct),
    ...formatOf(code),
  })
  // Styles are compared as texts, and each object is turned into text only once.
  const texts = new WeakMap<CellStyle, string>()
  const textOf = (style: CellStyle): string => {
    const text = texts.get(style) ?? JSON.stringify(style)
    texts.set(style, text)
    return text
  }

  return {
    looks(parts) {
      const office = packageOf(parts)
      const links = relationshipsOf(office, mainPart(office) ?? '')
      const styles = office.xml(relatedPart(links, 'styles') ?? '')
      const theme = office.xml(relatedPart(links, 'theme') ?? '')
      const color = colorReader(theme, kid(kid(styles, 'colors'), 'indexedColors'))
      formats = readStyles(styles, color)
      textParts = textPartsReader(color)
    },
    place(batch) {
      for (const look of batch.newLooks) {
        const style = resolved(look)
        looks.push(isEmpty(style) ? plain : style)
      }
      for (const text of textsOf(batch.newTexts)) shared.push(text)
      const { map, blanks } = sheetAt(batch.sheet)
      const { rows, columns, ownTexts } = batch
      // `own` counts the cells with texts of their own, `start` is where the next begins: with
      // "abcde" and ends 3 and 5 they get "abc" and "de".
      let [own, start] = [0, 0]
      for (let i = 0; i < rows.length; i++) {
        const [r = 0, c = 0, look = 0, text = 0] = [rows[i], columns[i], batch.looks[i], batch.texts[i]]
        let v = shared[text]
        if (text === OWN_TEXT) {
          const end = ownTexts.ends[own++] ?? 0
          v = ownTexts.text.slice(start, end)
          start = end
        }
        // An empty text counts as no value, too.
        if (!v) {
          blanks.push(r, c, look)
          continue
        }
        const s = looks[look] ?? plain
        // Numbers below zero are no places in `records`, so such a cell gets a record of its own.
        if (text < 0) {
          map.put(r, c, s === plain ? { v } : { v, s })
          continue
        }
        records[look] ??= []
        // Many cells may hold this same object. Whoever changes one cell must put a copy in its
        // place, as the loops below do.
        const record = records[look][text] ?? (s === plain ? { v } : { v, s })
        records[look][text] = record
        map.put(r, c, record)
      }
      for (const [at, text] of batch.parts) {
        const [r = 0, c = 0] = [rows[at], columns[at]]
        const cell = map.get(r, c)
        const xml = textParts(text)
        if (cell?.v && xml) map.put(r, c, { ...cell, r: { of: cell.v, xml, font: fontText(cell.s) } })
      }
      // Runs after the parts of texts, since that loop writes `r` from scratch and would drop the
      // `value` set here.
      for (const [at, number] of batch.behind) {
        const [r = 0, c = 0] = [rows[at], columns[at]]
        const cell = map.get(r, c)
        if (cell?.v) map.put(r, c, { ...cell, r: { ...cell.r, of: cell.v, value: number } })
      }
    },
    finish(sheet, index) {
      const { map, blanks } = sheetAt(index)
      for (let i = 0; i < blanks.length; i += 3) {
        const [r = 0, c = 0, look = 0] = [blanks[i], blanks[i + 1], blanks[i + 2]]
        const s = looks[look] ?? plain
        // A blank cell without a look in a coloured row differs from its row, so it is kept with
        // an empty style. One that looks like its row is dropped, and a cell that already has a
        // value stays.
        if (textOf(s) !== textOf(lookOfLines(sheet, r, c)?.s ?? plain) && !map.get(r, c)) map.put(r, c, { s })
      }
      // So far only notes stand in its cells.
      forCells(sheet, EVERYWHERE, ({ n }, r, c) => {
        // A cell that has only a note gets a record here, and with it the look of its row or
        // column.
        const { s = plain } = lookOfLines(sheet, r, c) ?? {}
        map.put(r, c, { ...(map.get(r, c) ?? (isEmpty(s) ? {} : { s })), n })
      })
      // Only now, as the loop above still reads the notes from the old cells.
      sheet.cells = map.cells
      return map
    },
  }
}
