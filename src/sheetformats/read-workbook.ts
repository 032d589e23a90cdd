// The way in: the bytes of a workbook file become a workbook. The file is taken apart elsewhere; here its cells
// get their looks and their places.

import { MAXC, MAXR } from '../formula/addresses'
import { openCompoundFile } from '../office/binary/compound-file'
import { readTheme } from '../office/colors/theme'
import { type PartKeeper, partKeeper } from '../office/package/kept-parts'
import {
  mainPart,
  type OfficePackage,
  packageOf,
  relatedPart,
  relationshipsOf,
} from '../office/package/package'
import { toBase64 } from '../office/pictures/pictures'
import { attr, kid, kids } from '../office/xml'
import { damagedText, protectedFile } from '../shell/texts/failure'
import { zipBomb } from '../shell/zip/limits'
import { createCellMap, forCells } from '../workbook/cells'
import { markStoredResults } from '../workbook/evaluation/stored-results'
import { lookOfLines } from '../workbook/line-looks'
import type { Luggage } from '../workbook/luggage/luggage'
import { fontText } from '../workbook/luggage/text-parts'
import { newWorkbook } from '../workbook/whole-workbook'
import type { CellRecord, CellStyle, KeptFile, Workbook } from '../workbook/workbook'
import { type CellBatch, type CellLook, type ExtractedBook, TOO_LARGE } from './extraction/extracted-book'
import { featureNames } from './features'
import { areasAmong, fromFile } from './formulas/formulas'
import { isPackage, type WorkbookKind } from './kinds'
import { lineLooks } from './looks/line-looks'
import { formatOf } from './looks/number-formats'
import { readPivotPart } from './pivot-part'
import { fileSizes, readDrawings } from './read/charts'
import { type AreaLink, placeLinks, readLinks } from './read/links'
import { textPartsReader } from './read/looks/beyond-looks'
import { colorReader } from './read/looks/colors'
import { readDifferentials } from './read/looks/differentials'
import { readNumberFormats, readStyles } from './read/looks/styles-xlsx'
import { unreadFeatures } from './read/losses'
import { bookLuggage } from './read/luggage/book-luggage'
import { readParts } from './read/luggage/parts'
import { readBreaks, readLuggage } from './read/luggage/sheet-luggage'
import { valuesElsewhere } from './read/other-files'
import { otherPlaces, printNames, readPrint } from './read/print'
import { columnFormats, readView } from './read/sheet-view'
import { moveDaysOfRules } from './read/tools/days-since-1904'
import { filterOf, readFilter } from './read/tools/filter'
import { readConditions, readValidation } from './read/tools/rules'
import { readPage } from './read/web-page'
import { extractAside } from './reading-worker'
import { decodeMarkup } from './text/markup'

export interface ReadWorkbook {
  workbook: Workbook
  /** What else the file holds, in words for the user: it is gone once the file is written over. */
  losses: string[]
  /** Set when only a part of the file could be read: what is missing, in words for the user. */
  partly?: string
}

/** Reads a file that has passed the guard against ZIP bombs. Fails with what the user should know. */
export async function readWorkbook(
  bytes: Uint8Array,
  kind: WorkbookKind,
  extract = extractAside,
): Promise<ReadWorkbook> {
  // A protected package is wrapped into a file of the old kind.
  if (isPackage(kind) && bytes[0] === 0xd0 && bytes[1] === 0xcf) throw protectedFile()
  let reading: Reading | undefined
  try {
    await extract(
      { bytes, kind },
      {
        book: book => {
          reading = begin(book, kind === 'xlshtml' ? decodeMarkup(bytes) : undefined)
        },
        batch: batch => reading?.place(batch),
      },
    )
  } catch (problem) {
    if (/password|encrypt|parol/i.test(String(problem))) throw protectedFile()
    throw String(problem).includes(TOO_LARGE) ? zipBomb() : problem
  }
  const read = reading?.end() ?? { workbook: newWorkbook(), losses: [] }
  if ((kind !== 'xls' && kind !== 'xlt') || !openCompoundFile(bytes)?.isDamaged()) return read
  const isEmpty = read.workbook.sheets.every(sheet => Object.keys(sheet.cells).length === 0)
  if (isEmpty) throw new Error('Workbook')
  return { ...read, partly: read.partly ?? damagedText() }
}

interface Reading {
  place(batch: CellBatch): void
  end(): ReadWorkbook
}

const plain: CellStyle = {}
const EVERYWHERE = { r1: 0, c1: 0, r2: MAXR, c2: MAXC }

function begin(book: ExtractedBook, page?: string): Reading {
  const { sheets, names, parts, damaged } = book
  const office = parts && packageOf(parts)
  const keeper = office && partKeeper(office)
  const {
    formats = [],
    textParts = textPartsReader(colorReader(undefined)),
    links = book.links,
    partly,
  } = keeper ? readLooks(office, book, keeper) : {}
  /** By the numbers that cells give. */
  const looks: CellStyle[] = []
  const shared: string[] = []
  /** By look and shared text: cells that say the same are one record. */
  const records: (CellRecord | undefined)[][] = []
  const cells = sheets.map(sheet => {
    const map = createCellMap()
    forCells(sheet, EVERYWHERE, (cell, r, c) => map.put(r, c, cell))
    return map
  })

  const tableFormulas: string[] = []

  const noted = sheets.map(sheet => Object.keys(sheet.cells).length > 0)

  const resolved = ({ format, code, style: direct }: CellLook): CellStyle => ({
    ...(office ? formats[format ?? 0] : direct),
    ...formatOf(code),
  })
  const texts = new WeakMap<CellStyle, string>()
  const textOf = (style: CellStyle): string => {
    const text = texts.get(style) ?? JSON.stringify(style)
    texts.set(style, text)
    return text
  }

  return {
    place({
      sheet: index,
      rows,
      columns,
      texts,
      newTexts,
      parts: inParts,
      looks: numbers,
      newLooks,
      tableFormulas: formulas,
    }) {
      for (const look of newLooks) {
        const style = resolved(look)
        looks.push(Object.keys(style).length > 0 ? style : plain)
      }
      for (const text of newTexts) shared.push(text)
      tableFormulas.push(...formulas)
      const [sheet, target] = [sheets[index], cells[index]]
      if (!sheet || !target) return
      const hasNotes = noted[index]
      for (let i = 0; i < rows.length; i++) {
        const [r = 0, c = 0, text] = [rows[i], columns[i], texts[i]]
        const v = typeof text === 'number' ? shared[text] : text
        const look = numbers[i] ?? 0
        const s = looks[look] ?? plain
        // An empty cell counts where it looks otherwise than its row or column.
        if (!v && textOf(s) === textOf(lookOfLines(sheet, r, c)?.s ?? plain)) continue
        const n = hasNotes ? target.get(r, c)?.n : undefined
        records[look] ??= []
        const known = typeof text === 'number' && !n ? records[look][text] : undefined
        const cell: CellRecord = known ?? (v ? { v } : {})
        if (!known) {
          if (s !== plain || !v) cell.s = s
          if (n) cell.n = n
          else if (typeof text === 'number') records[look][text] = cell
        }
        target.put(r, c, cell)
      }
      for (const [at, text] of inParts) {
        const [r = 0, c = 0] = [rows[at], columns[at]]
        const cell = target.get(r, c)
        const xml = textParts?.(text)
        if (cell?.v && xml) target.put(r, c, { ...cell, r: { of: cell.v, xml, font: fontText(cell.s) } })
      }
    },
    end() {
      for (const [i, sheet] of sheets.entries()) {
        const map = cells[i]
        sheet.cells = map?.cells ?? {}
        if (map && links?.[i]) placeLinks(sheet, map, links[i])
        if (book.from1904) moveDaysOfRules(sheet)
      }
      if (office) readPivotPart(office, sheets)
      const vba = office && macrosOf(office)
      const elsewhere = office && valuesElsewhere(office)
      const keep: KeptFile = {
        ...(vba && { vba }),
        ...(elsewhere && { elsewhere }),
        ...(tableFormulas.length > 0 && { tableFormulas }),
        ...(keeper ? bookLuggage(office, keeper) : book.kept?.length && { parts: book.kept }),
      }
      const workbook: Workbook = {
        sheets: page ? readPage(page) : sheets,
        active: 0,
        names,
        ...(Object.keys(keep).length > 0 && { keep }),
      }
      markStoredResults(workbook)
      return {
        workbook: sheets.length > 0 ? workbook : newWorkbook(),
        losses: featureNames([
          ...(book.from1904 ? (['from1904'] as const) : []),
          ...(office ? unreadFeatures(office) : (book.unread ?? [])),
          ...(partly || keeper?.full ? (['drawings'] as const) : []),
        ]),
        ...(damaged && { partly: damagedText(damaged) }),
      }
    },
  }
}

/** Completes the sheets with what their XML says around the cells, and gives the styles by their numbers. */
function readLooks(
  office: OfficePackage,
  { sheets, names, sheetParts = [], rowFormats = [] }: ExtractedBook,
  keeper: PartKeeper,
) {
  const links = relationshipsOf(office, mainPart(office) ?? '')
  const styles = office.xml(relatedPart(links, 'styles') ?? '')
  const theme = office.xml(relatedPart(links, 'theme') ?? '')
  const color = colorReader(theme, kid(kid(styles, 'colors'), 'indexedColors'))
  const main = office.xml(mainPart(office) ?? '')
  const printing = printNames(main)
  const states = kids(kid(main, 'sheets')).map(one => attr(one, 'state'))
  const looks = readStyles(styles, color)
  const scheme = readTheme(theme)
  const numbers = readNumberFormats(styles)
  const differentials = readDifferentials(styles, color)
  const isArea = areasAmong(names)
  /** Rules compute with whole areas. */
  const own = (text: string): string => fromFile(text, true, isArea)
  const whole = looks.map((look, i) => ({ ...look, ...numbers[i] }))
  const formats = kids(kid(styles, 'dxfs'))
  const cellLinks: AreaLink[][] = []
  let partly = false
  for (const [i, sheet] of sheets.entries()) {
    const part = sheetParts[i] ?? ''
    const root = office.xml(part)
    readView(sheet, root, color)
    const sizes = fileSizes(sheet)
    readFilter(sheet, filterOf(office, part, root), formats)
    const drawn = readDrawings(office, part, sheet, { sizes, scheme, keeper })
    sheet.charts = drawn.charts
    partly ||= drawn.partly
    readBreaks(sheet, root)
    cellLinks[i] = readLinks(office, part, root)
    const print = readPrint(root, printing, i)
    if (print) sheet.print = print
    const parts = readParts(office, part, styles, keeper)
    const luggage: Luggage = {
      ...readLuggage(part, root, keeper),
      ...otherPlaces(printing.get(`print_area:${i}`), printing.get(`print_titles:${i}`)),
      ...(parts.length > 0 && { parts }),
      ...(drawn.objects.length > 0 && { objects: drawn.objects }),
      ...(root?.nodeName === 'chartsheet' && { chartSheet: true as const }),
      ...(!print && kid(root, 'pageMargins') && { plainPrint: true as const }),
      ...(print && print.land === undefined && { upright: true as const }),
      ...(states[i] === 'veryHidden' && { deeplyHidden: true as const }),
    }
    if (Object.keys(luggage).length > 0) sheet.luggage = luggage
    const cf = readConditions(root, differentials, color, own)
    if (cf.length > 0) sheet.cf = cf
    const dv = readValidation(root, own)
    if (dv.length > 0) sheet.dv = dv
    Object.assign(sheet, lineLooks(columnFormats(root), rowFormats[i] ?? [], whole, whole[0]))
  }
  return { formats: looks, textParts: textPartsReader(color), links: cellLinks, partly }
}

/** The macros go along and are never run. */
function macrosOf(office: OfficePackage): string | undefined {
  const project = relatedPart(relationshipsOf(office, mainPart(office) ?? ''), 'vbaProject')
  const bytes = project && office.bytes(project)
  return bytes && toBase64(bytes)
}
