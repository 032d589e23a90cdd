// A sheet as its part of the file: the elements that its features write, put together.
import { sheetPrefix } from '../../formula/addresses'
import type { PackageDraft } from '../../office/package/package-draft'
import { XML_DECLARATION } from '../../office/xml-text'
import type { Packing } from '../../shell/zip/packing'
import { usedExtent } from '../../workbook/cells'
import { type Evaluation, goesRound } from '../../workbook/evaluation/evaluation'
import { filterArea } from '../../workbook/filters/hidden-rows'
import type { SheetModel, Workbook } from '../../workbook/workbook'
import type { Feature } from '../features'
import { LATER_RULES } from '../read/luggage/sheet-luggage'
import { aroundCells, type SheetElements } from '../sheet-elements'
import type { CellWriter, NaturalHeights } from './cells/cell'
import { writeCells } from './cells/cells'
import { columnsXml, defaultSizes } from './cells/columns'
import type { SharedStrings } from './cells/strings'
import { addDrawings } from './charts'
import type { Definition } from './definitions'
import { areaText, fixedArea, type InFile } from './formulas/file-formulas'
import type { TableFormulas } from './formulas/table-formulas'
import { linksXml, type PlacedLink } from './links'
import type { SizeWriter } from './looks/sizes'
import type { StyleWriter } from './looks/styles'
import { withIds } from './luggage/attributes'
import { controlElements, controlShapes } from './luggage/controls'
import { addParts, type SharedParts } from './luggage/parts'
import { withPrinter } from './luggage/printer'
import { luggageElements, luggageWithCells, type Restored, relateLinks } from './luggage/sheet'
import type { LiveSlicers } from './luggage/slicers'
import { addNotes, type PlacedNote } from './notes'
import { breakElements, filePrint, printDefinitions, printElements } from './print'
import { tabXml, viewElements } from './sheet-view'
import type { Talkers } from './talks'
import { conditionsXml, laterRulesXml } from './tools/conditions'
import { filterElement, orderXml } from './tools/filter'
import { fitsFile, validationXml } from './tools/validation'

/** What all sheets of a file share. */
export interface BookDraft {
  workbook: Workbook
  evaluation: Evaluation
  file: PackageDraft
  packing: Packing
  styles: StyleWriter
  sizes: SizeWriter
  naturalHeight: NaturalHeights
  strings: SharedStrings
  formula: InFile
  ofTables: TableFormulas
  /** Set when a cell has an array of any size: such cells name a part that says so. */
  hasArrays?: true
  /**
   * Each sheet adds its print names and its filter's name here while it is written, so the list is
   * complete only after the last sheet.
   */
  definitions: Definition[]
  /**
   * Features that could not be written in full. Being a set, it names a feature once, however many
   * cells or sheets report it.
   */
  missing: Set<Feature>
  restored: Restored
  slicers: LiveSlicers
  shared: SharedParts
  talkers: Talkers
}

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const RELATIONSHIPS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
export const SPREADSHEET = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

export interface WrittenSheet {
  part: string
  /** The kind of sheet, as the workbook relates to it. */
  relation: 'worksheet' | 'chartsheet'
}

/**
 * The cells are written first, although much of the sheet's part stands before them: writeCells
 * gives the used area for the dimension and, through the writer's callbacks, the links and notes
 * that the later steps turn into elements. Those elements are gathered in one object, where a
 * later step can replace what an earlier one set, so the order of the assignments matters. The
 * text before the cells is handed over at the very end.
 */
export async function writeSheet(
  sheet: SheetModel,
  index: number,
  name: string,
  book: BookDraft,
): Promise<WrittenSheet> {
  const { workbook, evaluation, file, styles, sizes, strings, formula, ofTables } = book
  const { definitions, missing, restored, shared } = book
  // This has to come before a packing entry is opened: a chart sheet has no cells and goes to a
  // folder of its own.
  if (isChartSheet(sheet)) return writeChartSheet(sheet, index, book)
  const part = `xl/worksheets/sheet${index + 1}.xml`
  // Both lists are filled by onLink and onNote during writeCells and are complete only once it has
  // been awaited.
  const linked: PlacedLink[] = []
  const notes: PlacedNote[] = []
  const luggage = luggageWithCells(book.slicers.luggageOf(sheet))
  // The rows go into this entry as they are written. What stands before them is given to
  // content.end later, when it is known.
  const content = book.packing.entry()
  const writer: CellWriter = {
    evaluation,
    styles,
    sizes,
    strings,
    naturalHeight: book.naturalHeight,
    formula,
    ofTables,
    onTornTable: () => missing.add('whatIf'),
    onCut: () => missing.add('longTexts'),
    // What other programs had counted up there begins anew.
    onCircle: () => goesRound(workbook) && missing.add('calculation'),
    onArray: () => {
      // Set on the shared book itself, since it must outlast this sheet.
      book.hasArrays = true
    },
    // The number points into values that the workbook keeps, so without them the attribute is left
    // out.
    behind: number => (workbook.keep?.values ? ` vm="${number}"` : ''),
    onLink: (place, link) => linked.push([place, link]),
    onNote: note => notes.push(note),
  }
  const used = await writeCells(sheet, index, writer, content)
  // print.fit goes on to viewElements as well, because fitting to pages is told in the sheet's
  // properties and not just in its page setup.
  const print = filePrint(sheet, index, evaluation, workbook.keep?.plainPrint)
  definitions.push(...printDefinitions(print, name, index, luggage.printed))
  const elements: SheetElements = {
    ...viewElements(sheet, index === workbook.active, print.fit === true),
    ...printElements(print, luggage),
    dimension: `<dimension ref="${areaText(used)}"/>`,
    ...breakElements(sheet),
    sheetFormatPr: defaultSizes(sheet, sizes),
    cols: columnsXml(sheet, styles, sizes),
    ...filterElement(sheet, (r, c) => evaluation.value(index, r, c), styles),
    sortState: orderXml(sheet, styles),
    phoneticPr: styles.withReadings(sheet.luggage?.elements?.phoneticPr ?? ''),
    conditionalFormatting: conditionsXml(sheet.cf ?? [], styles, text => formula(text).text),
    dataValidations: validationXml(sheet.dv ?? [], text => formula(text).text),
    mergeCells: mergesXml(sheet),
    drawing: addDrawings(sheet, {
      workbook,
      evaluation,
      index,
      part,
      file,
      formula,
      restored,
      objects: luggage.objects,
      onCut: () => missing.add('drawings'),
    }),
    legacyDrawing: addNotes(
      file,
      part,
      notes,
      index + 1,
      boxes => controlShapes(luggage.objects ?? [], file, boxes, restored),
      book.talkers,
      () => missing.add('threads'),
    ),
  }
  Object.assign(elements, controlElements(luggage.objects ?? [], file, part, restored))
  // These ids belong to the relationships of this part. The kept elements, hyperlinks and
  // extension list below all need them to point at the right targets.
  const ids = relateLinks(file, part, luggage.links ?? [], restored)
  // The elements made so far are passed along, and whatever comes back is laid over them.
  Object.assign(elements, luggageElements(luggage, elements, ids))
  // Done after the luggage is laid over the elements, so that the printer is joined to the page
  // setup that will really be written.
  elements.pageSetup = withPrinter(elements.pageSetup, sheet, file, part, restored)
  elements.hyperlinks = linksXml(linked, file, part, withIds(luggage.elements?.hyperlinks ?? '', ids))
  const { [LATER_RULES]: laterRules, extLst = '' } = luggage.elements ?? {}
  // Both the rules for later programs and the file's other extensions share one extLst element,
  // which replaces any that was set above.
  const later = laterRulesXml(sheet.cf ?? [], text => formula(text).text, laterRules) + withIds(extLst, ids)
  if (later) elements.extLst = `<extLst>${later}</extLst>`
  const valueAt = (r: number, c: number) => evaluation.value(index, r, c)
  // Runs on the nearly finished elements, and its results win over theirs. The filter check below
  // reads autoFilter after this step for that reason.
  Object.assign(
    elements,
    addParts(sheet, elements, {
      file,
      part,
      styles,
      restored,
      shared,
      valueAt,
      names: namesOn(sheet, workbook),
      onCut: () => missing.add('tables'),
    }),
  )
  // Spreadsheet programs expect a hidden defined name over the filtered area, with the sheet it
  // belongs to. It is given only if an autoFilter element is really there and the model still has
  // an area for it.
  const filter = elements.autoFilter ? filterArea(sheet) : null
  if (filter)
    definitions.push({
      name: '_xlnm._FilterDatabase',
      ref: sheetPrefix(name) + fixedArea(filter),
      sheet: index,
      attributes: { hidden: '1' },
    })
  // validationXml leaves these rules out without a word, so the loss is reported here by the same
  // test.
  if (sheet.dv?.some(rule => !fitsFile(rule))) missing.add('validation')
  const [before, behind] = aroundCells(elements)
  content.add(`</sheetData>${behind}</worksheet>`)
  // sheetData is opened here and closed above: the start is composed last, since its dimension and
  // columns were not known when the first row was packed.
  const start = `${partStart('worksheet')}${before}<sheetData>`
  file.addPacked(part, content.end(start), `${SPREADSHEET}.worksheet+xml`)
  return { part, relation: 'worksheet' }
}

/**
 * A name without a sheet counts on each sheet, one with a sheet only there. Names whose reference
 * is broken are left out.
 */
const namesOn = ({ name }: SheetModel, { names = [] }: Workbook) =>
  names.filter(({ sheet, ref }) => (sheet ?? name) === name && !ref.includes('#REF!'))

/** Whoever puts something else on the sheet makes a usual one of it. */
const isChartSheet = (sheet: SheetModel): boolean =>
  sheet.luggage?.chartSheet === true && sheet.charts.length === 1 && usedExtent(sheet).rows === 0

/**
 * Takes the same steps as writeSheet where they apply, but has no cells, so the whole part is put
 * together as text and added in one go. Kept links are again related before the kept elements are
 * laid over, and the printer comes last.
 */
function writeChartSheet(sheet: SheetModel, index: number, book: BookDraft): WrittenSheet {
  const part = `xl/chartsheets/sheet${index + 1}.xml`
  const { print = {}, luggage = {} } = sheet
  const tab = tabXml(sheet)
  const isActive = index === book.workbook.active ? ' tabSelected="1"' : ''
  // Only these three are taken, as the other print elements speak of cells.
  const { pageMargins, pageSetup, headerFooter } = printElements(print, luggage)
  const elements: SheetElements = {
    ...(tab && { sheetPr: `<sheetPr>${tab}</sheetPr>` }),
    sheetViews: `<sheetViews><sheetView${isActive} workbookViewId="0" zoomToFit="1"/></sheetViews>`,
    pageMargins,
    // Charts are neither scaled nor fitted to pages.
    pageSetup: pageSetup?.replace(/\s(?:scale|fitTo\w+)="[^"]*"/g, ''),
    headerFooter,
    drawing: addDrawings(sheet, {
      ...book,
      index,
      part,
      objects: luggage.objects,
      fills: true,
      onCut: () => book.missing.add('drawings'),
    }),
  }
  const ids = relateLinks(book.file, part, luggage.links ?? [], book.restored)
  Object.assign(elements, luggageElements(luggage, elements, ids))
  elements.pageSetup = withPrinter(elements.pageSetup, sheet, book.file, part, book.restored)
  book.file.add(part, partXml('chartsheet', aroundCells(elements).join('')), `${SPREADSHEET}.chartsheet+xml`)
  return { part, relation: 'chartsheet' }
}

/**
 * Leaves the root element open. writeSheet closes it itself after the packed rows, and partXml
 * does so for parts written in one piece.
 */
const partStart = (root: string): string =>
  `${XML_DECLARATION}<${root} xmlns="${MAIN}" xmlns:r="${RELATIONSHIPS}">`

export const partXml = (root: string, content: string): string => `${partStart(root)}${content}</${root}>`

function mergesXml({ merges }: SheetModel): string {
  // No merges means no element at all, rather than one that counts zero.
  if (merges.length === 0) return ''
  return `<mergeCells count="${merges.length}">${merges.map(area => `<mergeCell ref="${areaText(area)}"/>`).join('')}</mergeCells>`
}
