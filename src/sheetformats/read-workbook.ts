// The way in: the bytes of a workbook file become a workbook. The file is taken apart elsewhere; here its cells
// get their looks and their places.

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
import { attr, kid, kids, num } from '../office/xml'
import { damagedText, protectedFile } from '../shell/texts/failure'
import { zipBomb } from '../shell/zip/limits'
import { markStoredResults } from '../workbook/evaluation/stored-results'
import { settlePlainFilter } from '../workbook/filters/file-filter'
import type { Luggage } from '../workbook/luggage/luggage'
import { knowPivots } from '../workbook/pivots/known-by-cells'
import { newWorkbook } from '../workbook/whole-workbook'
import type { KeptFile, SheetModel, Workbook } from '../workbook/workbook'
import { type ExtractedBook, type Extraction, TOO_LARGE } from './extraction/extracted-book'
import { featureNames } from './features'
import { areasAmong, fromFile } from './formulas/formulas'
import { isPackage, PROGRAM, type WorkbookKind } from './kinds'
import { lineLooks } from './looks/line-looks'
import { readPivotPart } from './pivot-part'
import { readPreview } from './preview'
import { fileSizes, readDrawings } from './read/charts'
import { type AreaLink, placeLinks, readLinks } from './read/links'
import { colorReader } from './read/looks/colors'
import { readDifferentials } from './read/looks/differentials'
import { keptLooks } from './read/looks/kept-looks'
import { keptSizes } from './read/looks/kept-sizes'
import { readNumberFormats, readStyles } from './read/looks/styles-xlsx'
import { unreadFeatures } from './read/losses'
import { bookLuggage } from './read/luggage/book-luggage'
import { readParts } from './read/luggage/parts'
import { readPrinter } from './read/luggage/printer'
import { readBreaks, readLuggage } from './read/luggage/sheet-luggage'
import { addMissingResults } from './read/missing-results'
import { withNoteWords } from './read/notes'
import { knownElsewhere } from './read/other-files'
import { type PlacedCells, placedCells } from './read/place-cells'
import { otherPlaces, printNames, readPrint } from './read/print'
import { columnFormats, readTab, readView } from './read/sheet-view'
import { moveDaysOfRules } from './read/tools/days-since-1904'
import { filterOf, readFilter } from './read/tools/filter'
import { readConditions, readValidation } from './read/tools/rules'
import { readPage } from './read/web-page'
import { extractAside } from './reading-worker'
import { decodeMarkup } from './text/markup'

/**
 * Turns the bytes of a file into a workbook, and tells what was lost, what is damaged and which
 * sheet was open. The extraction hands over looks and batches of cells while it runs, and these
 * gather in one collector that the later steps share. Once it has ended, a package is read a
 * second time for what its XML says around the cells, and only then do the sheets get their cells
 * and links. The sheets are changed in place all the way, so the order of these steps matters.
 */
export interface ReadWorkbook {
  workbook: Workbook
  /** What else the file holds, in words for the user: it is gone once the file is written over. */
  losses: string[]
  /** Set when only a part of the file could be read: what is missing, in words for the user. */
  partly?: string
  /** The sheet that was open when the file was saved. */
  open?: string
}

/** Reads a file that has passed the guard against ZIP bombs. Fails with what the user should know. */
export async function readWorkbook(
  bytes: Uint8Array,
  kind: WorkbookKind,
  extract: Extraction = extractAside,
): Promise<ReadWorkbook> {
  // A protected package is wrapped into a file of the old kind.
  if (isPackage(kind) && bytes[0] === 0xd0 && bytes[1] === 0xcf) throw protectedFile()
  // Filled by the callback while the extraction runs, and emptied into the sheets by completed
  // only after the promise has resolved.
  const cells = placedCells()
  const tableFormulas: string[] = []
  let book: ExtractedBook
  try {
    book = await extract({ bytes, kind }, piece => {
      if ('looks' in piece) cells.looks(piece.looks)
      else {
        cells.place(piece.batch)
        tableFormulas.push(...piece.batch.tableFormulas)
      }
    })
  } catch (problem) {
    // The failure is known only by its text. This test comes before the one for size, so a message
    // that speaks of both counts as a protected file.
    if (/password|encrypt|parol/i.test(String(problem))) throw protectedFile()
    throw String(problem).includes(TOO_LARGE) ? zipBomb() : problem
  }
  const read = completed(book, cells, tableFormulas, kind === 'xlshtml' ? decodeMarkup(bytes) : undefined)
  // Where openCompoundFile gives nothing, the optional call yields undefined and its negation
  // true, so such bytes count as whole unless the extraction reported damage itself.
  const isWhole = !read.partly && !openCompoundFile(bytes)?.isDamaged()
  if ((kind !== 'xls' && kind !== 'xlt') || isWhole) return read
  // One cell in any sheet is enough to show a damaged old file with a warning. Without a single
  // one it fails, so that nobody takes an empty grid for the content.
  const isEmpty = read.workbook.sheets.every(sheet => Object.keys(sheet.cells).length === 0)
  if (isEmpty) throw new Error('Workbook')
  // What the extraction said about the damage goes first; the general words only fill in when the
  // container alone is damaged.
  return { ...read, partly: read.partly ?? damagedText() }
}

/** Gives the sheets their cells, and reads what the page's own parser is needed for. */
function completed(
  book: ExtractedBook,
  cells: PlacedCells,
  tableFormulas: string[],
  page?: string,
): ReadWorkbook {
  const { sheets, names, lostNames = {}, parts, damaged, gone = [] } = book
  // Office and keeper exist only when the extraction delivered parts. Every step below that needs
  // the package hangs on one of them.
  const office = parts && packageOf(parts)
  const keeper = office && partKeeper(office)
  // The defaults step in for whatever readAround leaves undefined, and for everything when there
  // is no package. It has to run before the loop, because it replaces sheet.cells and sets
  // sheet.luggage as a whole.
  const {
    links = book.links,
    partly,
    looks = book.looks,
    plainPrint,
  } = keeper ? readAround(office, book, keeper) : {}
  for (const [i, sheet] of sheets.entries()) {
    // The numbers in `gone` are places in `sheets`, so the list must keep its order until here.
    // Such a sheet gets neither cells nor links, but its filter is still settled.
    if (!gone.includes(i)) {
      const map = cells.finish(sheet, i)
      // Needs the map that finish returns, since a link goes to cells with a text. Those that find
      // none are added to sheet.luggage, which readAround has already set by now.
      if (links?.[i]) placeLinks(sheet, map, links[i])
    }
    settlePlainFilter(sheet)
    if (book.from1904) moveDaysOfRules(sheet)
  }
  if (office) readPivotPart(office, sheets)
  // Another program has written the file since.
  if (!sheets.some(({ pivots }) => pivots)) knowPivots({ sheets })
  const macros = keeper && macrosOf(office, keeper)
  // Spreading false, undefined or 0 adds nothing, so a key appears only when there is something to
  // keep. With no key at all, the workbook gets no `keep` either.
  const keep: KeptFile = {
    ...macros,
    ...(office && knownElsewhere(office)),
    ...(Object.keys(lostNames).length > 0 && { lostNames }),
    ...(tableFormulas.length > 0 && { tableFormulas }),
    ...(looks && { looks }),
    ...(plainPrint && { plainPrint }),
    ...(book.attributes && { attributes: book.attributes }),
    ...(keeper && readPreview(keeper, sheets)),
    ...(keeper ? bookLuggage(office, keeper) : book.kept?.length && { parts: book.kept }),
  }
  // The sheets of a web page are read anew from its text and take the place of the extracted ones.
  const workbook: Workbook = {
    sheets: page ? readPage(page) : sheets,
    active: 0,
    names,
    ...(Object.keys(keep).length > 0 && { keep }),
  }
  addMissingResults(workbook)
  markStoredResults(workbook)
  const open = office && openSheet(office)
  // A file without sheets opens as a new workbook, yet its losses are still told. `keeper.full` is
  // asked this late because the macros, the preview and the book's luggage have used the keeper by
  // then.
  return {
    workbook: sheets.length > 0 ? workbook : newWorkbook(),
    ...(open && { open }),
    losses: featureNames([
      ...(book.from1904 ? (['from1904'] as const) : []),
      ...(office ? unreadFeatures(office) : (book.unread ?? [])),
      ...(partly || keeper?.full ? (['drawings'] as const) : []),
    ]),
    ...(damaged && { partly: damagedText(damaged) }),
  }
}

/**
 * The tab counts from 0 through the listed sheets and is 0 when missing: an activeTab of 2 gives
 * the name of the third sheet.
 */
function openSheet(office: OfficePackage): string | undefined {
  const main = office.xml(mainPart(office) ?? '')
  const view = kid(kid(main, 'bookViews'), 'workbookView')
  return attr(kids(kid(main, 'sheets'))[Number(attr(view, 'activeTab') ?? 0)], 'name')
}

/** Completes the sheets with what their XML says around the cells. */
function readAround(
  office: OfficePackage,
  { sheets, names, sheetParts = [], rowFormats = [], heights = {} }: ExtractedBook,
  keeper: PartKeeper,
) {
  const links = relationshipsOf(office, mainPart(office) ?? '')
  const styles = office.xml(relatedPart(links, 'styles') ?? '')
  const theme = office.xml(relatedPart(links, 'theme') ?? '')
  const color = colorReader(theme, kid(kid(styles, 'colors'), 'indexedColors'))
  const main = office.xml(mainPart(office) ?? '')
  const printing = printNames(main)
  const listed = kids(kid(main, 'sheets'))
  const hasSlicers = [...links.values()].some(({ type }) => /^(?:slicer|timeline)Cache$/.test(type))
  const looks = readStyles(styles, color)
  const scheme = readTheme(theme)
  const numbers = readNumberFormats(styles)
  const differentials = readDifferentials(styles, color)
  const isArea = areasAmong(names)
  /** Rules compute with whole areas. */
  const own = (text: string): string => fromFile(text, true, isArea)
  // Looks and number formats are joined by their shared index, and the number format wins where
  // both set the same key. The first entry serves as the usual look further down.
  const whole = looks.map((look, i) => ({ ...look, ...numbers[i] }))
  const formats = kids(kid(styles, 'dxfs'))
  const cellLinks: AreaLink[][] = []
  const roots: [SheetModel, Element | undefined][] = []
  let partly = false
  // One index ties together the sheet, its part, its row formats, its entry in the main part and
  // its print names. Skipping or reordering sheets would mix these up.
  for (const [i, sheet] of sheets.entries()) {
    const part = sheetParts[i] ?? ''
    const root = office.xml(part)
    roots.push([sheet, root])
    readView(sheet, root, color)
    sheet.cells = withNoteWords(office, part, sheet.cells)
    // Must stay before readFilter. It copies which rows are hidden now, while readDrawings
    // measures again after the filter has been read. With rows of 20 px, an anchor from row 2 to
    // row 5 and row 3 filtered out, this copy gives 40 px; a drawing that grows with its cells is
    // measured with the later sizes and gets 60.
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
    // Later spreads win over earlier ones with the same key. The flags note what the file left
    // unsaid, such as a missing orientation or paper size, so that silence can be told from a
    // stated value.
    const luggage: Luggage = {
      ...readLuggage(part, root, keeper, formats),
      ...readPrinter(part, root, keeper, print),
      ...otherPlaces(printing.get(`print_area:${i}`), printing.get(`print_titles:${i}`)),
      ...(parts.length > 0 && { parts }),
      ...(drawn.objects.length > 0 && { objects: drawn.objects }),
      ...(root?.nodeName === 'chartsheet' && { chartSheet: true as const }),
      ...(!print && kid(root, 'pageMargins') && { plainPrint: true as const }),
      ...(print && print.land === undefined && { upright: true as const }),
      ...(print && !num(kid(root, 'pageSetup'), 'paperSize') && { anyPaper: true as const }),
      ...(attr(listed[i], 'state') === 'veryHidden' && { deeplyHidden: true as const }),
      ...readTab(sheet, root),
      ...(hasSlicers && { number: attr(listed[i], 'sheetId') }),
    }
    // This assignment would wipe out loose links if they were already there, which is why
    // readAround only collects links and leaves placing them to completed.
    if (Object.keys(luggage).length > 0) sheet.luggage = luggage
    const cf = readConditions(root, differentials, color, own)
    if (cf.length > 0) sheet.cf = cf
    const dv = readValidation(root, own)
    if (dv.length > 0) sheet.dv = dv
    Object.assign(sheet, lineLooks(columnFormats(root), rowFormats[i] ?? [], whole, whole[0]))
  }
  // Waits for the loop to end, since it looks at the roots of all sheets together.
  const kept = keptLooks(
    styles,
    color,
    whole[0],
    roots.map(([, root]) => root),
  )
  const sizes = keptSizes(roots, heights, kept?.named?.[0]?.look)
  // Sizes alone are enough to make an object, because spreading an undefined `kept` adds nothing.
  const ownLooks = sizes ? { ...kept, sizes } : kept
  // A single sheet with neither print settings nor margins is enough. Files that name PROGRAM as
  // their application are exempt.
  const isSilent = roots.some(([{ print }, root]) => !print && !kid(root, 'pageMargins'))
  const plainPrint = isSilent && attr(kid(main, 'fileVersion'), 'appName') !== PROGRAM
  return { links: cellLinks, partly, looks: ownLooks, ...(plainPrint && { plainPrint }) }
}

/** The macros go along and are never run. */
function macrosOf(office: OfficePackage, keeper: PartKeeper): Pick<KeptFile, 'vba' | 'vbaLinks'> | undefined {
  // Without a macro project, or without its bytes, the result is undefined and leaves no trace in
  // what is kept.
  const project = relatedPart(relationshipsOf(office, mainPart(office) ?? ''), 'vbaProject')
  const bytes = project && office.bytes(project)
  if (!bytes) return undefined
  const vbaLinks = keeper.links(project)
  return { vba: toBase64(bytes), ...(vbaLinks.length > 0 && { vbaLinks }) }
}
