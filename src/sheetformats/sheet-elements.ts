// The parts of a sheet's XML in the order that the format demands. Each is written by who knows it; here they are
// put together.

const SHEET_ELEMENTS = [
  'sheetPr',
  'dimension',
  'sheetViews',
  'sheetFormatPr',
  'cols',
  'sheetData',
  'sheetCalcPr',
  'sheetProtection',
  'protectedRanges',
  'scenarios',
  'autoFilter',
  'sortState',
  'dataConsolidate',
  'customSheetViews',
  'mergeCells',
  'phoneticPr',
  'conditionalFormatting',
  'dataValidations',
  'hyperlinks',
  'printOptions',
  'pageMargins',
  'pageSetup',
  'headerFooter',
  'rowBreaks',
  'colBreaks',
  'customProperties',
  'cellWatches',
  'ignoredErrors',
  'smartTags',
  'drawing',
  'legacyDrawing',
  'legacyDrawingHF',
  'picture',
  'oleObjects',
  'controls',
  'webPublishItems',
  'tableParts',
  'extLst',
] as const

export type SheetElement = (typeof SHEET_ELEMENTS)[number]
/** The XML of elements by their names. */
export type SheetElements = Partial<Record<SheetElement, string>>

const NAMES: ReadonlySet<string> = new Set(SHEET_ELEMENTS)
export const isSheetElement = (name: string): name is SheetElement => NAMES.has(name)

/** Those that stand before the cells, and those behind them. */
export function aroundCells(elements: SheetElements): [before: string, behind: string] {
  const inOrder = (names: readonly SheetElement[]): string => names.map(name => elements[name] ?? '').join('')
  const cells = SHEET_ELEMENTS.indexOf('sheetData')
  return [inOrder(SHEET_ELEMENTS.slice(0, cells)), inOrder(SHEET_ELEMENTS.slice(cells + 1))]
}
