// What the library doesn't know of old binary workbooks: how their cells look, where their links lead, their pictures, and
// how their sheets are printed and looked at.

import type { KeptPart } from '../../../office/package/kept-parts'
import type { Luggage } from '../../../workbook/luggage/luggage'
import type { CellStyle, KeptLooks, SheetModel } from '../../../workbook/workbook'
import { type LineFormat, lineLooks } from '../../looks/line-looks'
import { BUILT_IN, formatOf } from '../../looks/number-formats'
import { digitWidth } from '../../looks/sizes'
import type { AreaLink } from '../../read/links'
import { otherPlaces, printPlaces } from '../../read/print'
import { type CellLink, readLooks, type SheetLooks, type WorkbookLooks } from '../../xls/read-looks'
import { passwordText, printOf, type SheetSetup } from '../../xls/sheet-setup'
import type { RawName } from '../raw-book'
import type { BookSource, SheetSource } from '../source'
import { pictureObjects } from './pictures'
import { unreadInRecords } from './unread'

const LAST_COLUMN = 255
/** The number of the style that cells have when nobody gives them one. */
const USUAL = 15

export function withOldLooks(
  sources: readonly SheetSource[],
  file: Uint8Array,
  names: readonly RawName[] = [],
): Pick<BookSource, 'sheets' | 'kept' | 'unread' | 'looks' | 'attributes'> {
  const looks = readLooks(file)
  const calculation = looks?.sheets[0]?.setup.calculation
  const kept: KeptPart[] = []
  const sheets = sources.map((source, index): SheetSource => {
    const place = looks?.sheets.findIndex(({ name }) => name === source.name) ?? -1
    const sheet = looks?.sheets[place < 0 ? index : place]
    if (!looks || !sheet) return source
    const data = (source.cells['!data'] ??= [])
    const codes = looks.codes.map(code => (typeof code === 'number' ? BUILT_IN[code] : code))
    addStyles(data, sheet, looks.styles, codes)
    const { frozen, gridOff, columns } = sheet
    const { ff, fs } = looks.styles[USUAL] ?? {}
    const digit = digitWidth(ff, fs)
    const widths = sheet.widths.map(width => Math.round((width / 7) * digit))
    const whole = looks.styles.map((style, i) => ({ ...style, ...formatOf(codes[i]) }))
    const lines = lineLooks(columns, wholeRows(sheet), whole, whole[USUAL])
    const usual = usualSizes(sheet.setup, digit)
    const named = (kind: string): string | undefined => {
      const name = names.find(({ Name = '', Sheet }) => Sheet === index && Name.endsWith(kind))
      return name && String(name.Ref)
    }
    const { attributes } = sheet.setup
    const luggage: Luggage = {
      ...(Object.keys(attributes).length > 0 && { attributes }),
      ...otherPlaces(named('Print_Area'), named('Print_Titles')),
      ...pictureObjects(sheet.pictures, { ...source, widths, usual }, kept),
    }
    const more = {
      ...setupOf(sheet.setup, looks, printPlaces(named('Print_Area'), named('Print_Titles'))),
      ...(Object.keys(luggage).length > 0 && { luggage }),
      ...(sheet.validation.length > 0 && { dv: sheet.validation }),
      ...(sheet.conditions.length > 0 && { cf: sheet.conditions }),
    }
    const links = sheet.links.map(linkOf)
    return {
      ...source,
      widths,
      usual,
      frozen,
      gridOff,
      ...lines,
      more,
      links,
      filtering: filteringOf(sheet),
    }
  })
  return {
    sheets,
    unread: [
      ...unreadInRecords(file),
      // Of files before Excel 97.
      ...(looks ? [] : (['looks', 'printing'] as const)),
      ...(looks?.sheets.flatMap(({ unread }) => [...unread]) ?? []),
      ...(looks?.sheets.some(({ filter }) => !filter) ? (['filter'] as const) : []),
    ],
    ...(kept.length > 0 && { kept }),
    ...(looks && { looks: commonLooks(looks) }),
    ...(calculation?.['iterate'] && { attributes: { calcPr: calculation } }),
  }
}

/** The font of cells that nobody has formatted is the measure of widths and rows. */
function commonLooks({ styles, codes, named }: WorkbookLooks): KeptLooks {
  const whole = styles.map((style, i) => {
    const code = codes[i]
    return { ...style, ...formatOf(typeof code === 'number' ? BUILT_IN[code] : code) }
  })
  const usual = whole[USUAL] ?? {}
  const { ff, fs } = usual
  const look = { ...(ff !== undefined && { ff }), ...(fs !== undefined && { fs }) }
  return { usual, named: [{ name: 'Normal', look, attributes: { builtinId: '0' } }, ...named(whole)] }
}

function filteringOf({ filter, choices, isFiltered }: SheetLooks): SheetSource['filtering'] {
  // Of some criteria only the hidden rows are left.
  if (!filter || (isFiltered && filter.length === 0)) return 'unknown'
  return filter.map(column => ('hidden' in column ? { ...column, choices: choices.get(column.id) } : column))
}

function usualSizes({ usualWidth, usualHeight }: SheetSetup, digit: number): SheetSource['usual'] {
  const { digits, withMargins } = usualWidth
  return {
    width: withMargins ? Math.round(digits * digit) : Math.ceil((digits * digit + 5) / 8) * 8,
    height: usualHeight,
  }
}

/** How the sheet is printed and looked at. */
function setupOf(
  setup: SheetSetup,
  { colour }: WorkbookLooks,
  places: ReturnType<typeof printPlaces>,
): Partial<SheetModel> {
  const { breakR, breakC, locked, password = 0, free } = setup
  const tab = setup.tab === undefined ? undefined : colour(setup.tab)
  const marks = (lines: readonly number[]) => Object.fromEntries(lines.map(line => [line, true as const]))
  return {
    print: { ...printOf(setup), ...places },
    ...(breakR.length > 0 && { breakR: marks(breakR) }),
    ...(breakC.length > 0 && { breakC: marks(breakC) }),
    ...(tab && { tab }),
    ...(locked && { protect: protectionOf(password) }),
    ...(free.length > 0 && { protRanges: `<protectedRanges>${free.join('')}</protectedRanges>` }),
  }
}

/** Newer files have the same number for the password. */
function protectionOf(password: number): NonNullable<SheetModel['protect']> {
  const raw = `<sheetProtection password="${passwordText(password)}" sheet="1" objects="1" scenarios="1"/>`
  return { on: true, ...(password !== 0 && { raw }) }
}

/** A row that is dressed up to the last column is dressed as a whole, as far as its end goes. */
function wholeRows({ cells, rows }: SheetLooks): LineFormat[] {
  const dressed = new Set(rows.map(({ first }) => first))
  const more = cells.flatMap((line, r) => {
    const format = line?.[LAST_COLUMN]
    return format === undefined || dressed.has(r) ? [] : [{ first: r, last: r, format }]
  })
  return [...rows, ...more]
}

function addStyles(
  data: NonNullable<SheetSource['cells']['!data']>,
  { cells, rich = [] }: SheetLooks,
  styles: readonly CellStyle[],
  codes: readonly (string | undefined)[],
): void {
  cells.forEach((line, r) => {
    const row = (data[r] ??= [])
    line?.forEach((number, c) => {
      const [style, z, cell] = [styles[number], codes[number], row[c]]
      if (cell) Object.assign(cell, { style, z })
      else if (style) row[c] = { t: 'z', style, z }
    })
  })
  for (const { r, c, xml } of rich) {
    const cell = data[r]?.[c]
    if (cell?.t === 's') cell.r = xml
  }
}

const linkOf = ({ r1, c1, r2, c2, address }: CellLink): AreaLink => {
  const [to = '', ...place] = address.split('#')
  const at = place.join('#')
  return { area: { r1, c1, r2, c2 }, link: { ...(to && { to }), ...(at && { at }) } }
}
