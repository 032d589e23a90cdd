// OpenDocument spreadsheets. The library reads the values; names, looks, sizes and formulas come from the document
// itself.

import { colName } from '../../../formula/addresses'
import { damagedParts } from '../../../office/package/damage'
import type { KeptPart } from '../../../office/package/kept-parts'
import { packageOf } from '../../../office/package/package'
import { attributeOf, unescaped } from '../../../office/tags'
import { readZip } from '../../../shell/zip/read'
import { asLines } from '../../../workbook/filters/file-filter'
import type { Luggage } from '../../../workbook/luggage/luggage'
import type { LineLook, SheetModel } from '../../../workbook/workbook'
import { pictureObjects } from '../binary/pictures'
import { unreadInDocument } from '../binary/unread'
import type { RawSheet } from '../raw-book'
import { type BookSource, type SheetSource, sheetsOf } from '../source'
import { partsOfFlat } from './flat'
import { readNames } from './names'
import { type PrintedPages, readPages } from './page-styles'
import { placedPictures } from './pictures'
import { type LetterStyles, letterStyles, richText } from './rich-texts'
import { readRules } from './rules/conditions'
import { readFilters } from './rules/filters'
import { readConditions, rulesFor } from './rules/validation'
import { addStyles, type DocumentStyle } from './styles'
import { type Line, readTables, type TableLooks } from './tables'
import { readValues, SPACE } from './values'
import { readViews } from './views'

export async function readOpenDocument(bytes: Uint8Array): Promise<BookSource> {
  const unreadable = new Set<string>()
  const isPackage = bytes[0] === 0x50 && bytes[1] === 0x4b
  const parts = isPackage ? await readZip(bytes, unreadable) : partsOfFlat(bytes)
  const office = packageOf(parts)
  if (/encrypt/.test(office.text('META-INF/manifest.xml') ?? '')) throw new Error('password')
  const damaged = damagedParts(parts, unreadable)
  if (damaged.includes('content.xml')) throw new Error('content.xml buzilgan')
  const content = office.text('content.xml') ?? ''
  const tables = readTables(content, office.text('styles.xml'))

  const pages = readPages(office.text('styles.xml') ?? '')
  const book = readValues(content)
  const letters = letterStyles(content)
  // In a file of one text the settings stand before the styles.
  const views = readViews(office.text('settings.xml') ?? office.text('styles.xml') ?? '')
  const kept: KeptPart[] = []
  const filters = readFilters(content)
  const conditions = readConditions(content)
  const styles = new Map<string, DocumentStyle>()
  addStyles(office.text('styles.xml') ?? '', styles, new Map())
  const formats = readRules(content, styles)
  const rules = tables.map(({ validated }) => rulesFor(validated, conditions))
  const sheets = sheetsOf(book).map(({ name, cells }, i): SheetSource => {
    // The library gives names as they are written in XML.
    const sheet = { name: unescaped(name), cells }
    const table = tables[i]
    if (!table) return sheet
    const filter = filters.find(({ sheet: owner }) => owner === sheet.name)
    if (filter) {
      const hidden = table.rows.flatMap((row, r) => (row?.filtered ? r : []))
      for (const r of hidden) delete table.rows[r]?.hidden
      filter.state.left = asLines(hidden)
      // None of these was hidden by hand, so clearing the filter shows them, whatever it asks for.
      filter.state.judged = { rows: {}, columns: {} }
    }
    dress(cells, table)
    addParts(cells, table, content, letters)
    const { widths, heights, columns, links } = table
    const view = views.get(sheet.name)
    const source = { ...sheet, ...view, widths, heights, colS: columnLooks(columns), links }
    const own = table.pages === undefined ? undefined : pages.get(table.pages)
    const luggage: Luggage = {
      ...(own && Object.keys(own.attributes).length > 0 && { attributes: own.attributes }),
      ...otherParts(table),
      ...pictureObjects(placedPictures(table.frames, table, office), source, kept),
    }
    return {
      ...source,
      more: {
        ...moreOf(table, own),
        ...(rules[i]?.some(Boolean) && { dv: rules[i].filter(rule => rule !== undefined) }),
        ...(filter && { filter: filter.state }),
        ...(formats.rules.has(sheet.name) && { cf: formats.rules.get(sheet.name) }),
        ...(Object.keys(luggage).length > 0 && { luggage }),
      },
    }
  })
  const states = tables.map(({ hidden }) => ({ Hidden: hidden ? (1 as const) : (0 as const) }))
  const named = { ...book, Workbook: { ...book.Workbook, Names: readNames(content), Sheets: states } }
  return {
    book: named,
    keepsArrays: true,
    sheets,
    unread: [
      ...unreadInDocument(content, parts.keys()),
      ...(rules.flat().includes(undefined) ? (['validation'] as const) : []),
      ...(formats.isPartly ? (['conditions'] as const) : []),
      ...(filters.some(({ isWhole }) => !isWhole) ? (['filter'] as const) : []),
    ],
    ...(kept.length > 0 && { kept }),
    ...roundsIn(content),
    ...(damaged.length > 0 && { damaged: [] }),
  }
}

/** How the file wants circles to be gone round. */
function roundsIn(content: string): Pick<BookSource, 'attributes'> {
  const [, attributes = ''] = /<table:iteration(\s[^>]*)>/.exec(content) ?? []
  if (attributeOf(attributes, 'status') !== 'enable') return {}
  const iterateCount = attributeOf(attributes, 'steps') ?? '100'
  const iterateDelta = attributeOf(attributes, 'maximum-difference') ?? '0.001'
  return { attributes: { calcPr: { iterate: '1', iterateCount, iterateDelta } } }
}

/** The places in a list such as "$Sheet.$A$1:$Sheet.$F$40 'Other one'.A1". */
function areasOf(list = ''): string[] {
  const cell = String.raw`(?:\$?(?:'(?:[^']|'')*'|[^\s'.:]*))?\.?(\$?[A-Z]{1,3}\$?\d+)`
  return Array.from(list.matchAll(new RegExp(`${cell}(?::${cell})?(?=\\s|$)`, 'g')), ([, first = '', last]) =>
    (last ? `${first}:${last}` : first).replaceAll('$', ''),
  )
}

/** Several printed parts, and columns that every page repeats. */
function otherParts({ printed, titleCols }: TableLooks): Pick<Luggage, 'printed'> {
  const areas = areasOf(printed)
  const parts = {
    ...(areas.length > 1 && { areas: areas.join(' ') }),
    ...(titleCols && { columns: titleCols.map(colName).join(':') }),
  }
  return Object.keys(parts).length > 0 ? { printed: parts } : {}
}

/** How a sheet is printed, and what else the library leaves out. */
function moreOf(table: TableLooks, pages: PrintedPages | undefined): Partial<SheetModel> {
  const { rows, cols, tab, titles, printed, protect } = table
  const breaks = (lines: readonly Line[]) =>
    Object.fromEntries(lines.flatMap((line, i) => (line?.breaks && i > 0 ? [[i, true as const]] : [])))
  const [breakR, breakC] = [breaks(rows), breaks(cols)]
  const [area] = areasOf(printed)
  const print = {
    ...pages?.print,
    ...(titles && { titleRows: titles.map(row => row + 1).join(':') }),
    ...(area && { area }),
  }
  return {
    ...(tab && { tab: tab.toLowerCase() }),
    ...(protect && { protect }),
    ...(Object.keys(print).length > 0 && { print }),
    ...(Object.keys(breakR).length > 0 && { breakR }),
    ...(Object.keys(breakC).length > 0 && { breakC }),
  }
}

function columnLooks(columns: TableLooks['columns']): LineLook[] {
  const looks: LineLook[] = []
  columns.forEach((style, c) => {
    const before = looks.at(-1)
    if (!style || Object.keys(style.look).length === 0) return
    if (before?.s === style.look && before.last === c - 1) before.last = c
    else looks.push({ first: c, last: c, s: style.look })
  })
  return looks
}

/** Gives the cells their styles and formulas. Empty places get a cell where they look otherwise than their column. */
/** Texts whose parts look different from each other. */
function addParts(sheet: RawSheet, { spans }: TableLooks, content: string, letters: LetterStyles): void {
  for (const { r, c, from } of spans) {
    const cell = sheet['!data']?.[r]?.[c]
    if (cell?.t !== 's' || cell.f) continue
    const start = content.lastIndexOf('<table:table-cell', from)
    const rich = richText(
      content.slice(start, content.indexOf('</table:table-cell', from)),
      cell.style ?? {},
      letters,
    )
    if (rich && rich.text === cell.v) cell.r = rich.xml
  }
}

function dress(sheet: RawSheet, table: TableLooks): void {
  const { cells, formulas, columns, merges, rows, cols, times } = table
  sheet['!data'] ??= []
  const data = sheet['!data']
  sheet['!merges'] = merges
  // Hidden columns count as far as the file tells of them.
  sheet['!ref'] = `A1:${colName(Math.max(cols.length, 1) - 1)}${Math.max(data.length, 1)}`
  const [heights, widths] = [(sheet['!rows'] ??= []), (sheet['!cols'] ??= [])]
  rows.forEach(({ hidden, level, fitted }, r) => {
    heights[r] = { ...heights[r], hidden, level, fitted }
  })
  cols.forEach(({ hidden, level }, c) => {
    widths[c] = { ...widths[c], hidden, level }
  })
  for (const { r, c, days } of times) {
    const cell = data[r]?.[c]
    if (cell?.t === 'n') cell.v = days
  }
  // The library looks for arrays on the sheets before as well, and takes their places for filled by them.
  const arrays = new Set<string>()
  for (const row of data)
    for (const cell of row ?? []) {
      if (cell?.F && cell.f) arrays.add(cell.F)
      else if (cell?.F && !arrays.has(cell.F)) delete cell.F
      if (typeof cell?.v === 'string' && cell.v.includes(SPACE)) cell.v = cell.v.replaceAll(SPACE, ' ')
      for (const note of cell?.c ?? []) note.t = note.t?.replaceAll(SPACE, ' ')
    }
  for (const { r, c, text } of formulas) {
    // Scripts leave the results to those who open the file, and the library leaves out cells without one.
    const row = (data[r] ??= [])
    const cell = (row[c] ??= { t: 'z' })
    cell.f = text
    // An error that only one program knows.
    if (/^Err:\d{3}$/.test(String(cell.v))) Object.assign(cell, { t: 'e', v: '#VALUE!' })
  }
  cells.forEach((styles, r) => {
    const row = data[r] ?? []
    data[r] = row
    styles.forEach((style, c) => {
      const { look, code } = style
      const cell = row[c]
      if (cell) {
        if (Object.keys(look).length > 0) cell.style = look
        if (code !== undefined) cell.z = code
      } else if (style !== columns[c]) row[c] = { t: 'z', style: look }
    })
  })
}
