// The way out: a workbook becomes the package of its file. The XML is written in one go, without waiting, so that
// the file shows one moment; only then it is packed.
import { sheetPrefix } from '../formula/addresses'
import { partRestorer } from '../ooxml/kept-parts'
import { VBA_RELATIONSHIP } from '../ooxml/macros'
import { draftPackage, type PackageDraft } from '../ooxml/package-draft'
import { mainContentType } from '../ooxml/package-kinds'
import { XML_DECLARATION, xmlText } from '../ooxml/xml-text'
import type { Evaluation } from '../sheet/model/evaluation/evaluation'
import { filterRange } from '../sheet/model/order/region'
import type { SheetModel, Workbook } from '../sheet/model/workbook'
import { type Feature, featureNames } from './features'
import { LATER_RULES } from './read/luggage/sheet-luggage'
import { calculationXml } from './write/calculation'
import { sheetData } from './write/cells'
import { addDrawings } from './write/charts'
import { columnsXml, defaultSizes } from './write/columns'
import { type Definition, definitionsXml } from './write/definitions'
import { areaText, fileFormulas, fixedArea, type InFile } from './write/file-formulas'
import { linksXml, type PlacedLink } from './write/links'
import { withAttributes, withIds } from './write/luggage/attributes'
import { keptParts } from './write/luggage/book'
import { addParts, pivotCaches, sharedParts } from './write/luggage/parts'
import { luggageElements, relateLinks } from './write/luggage/sheet'
import { fileNames } from './write/names'
import { addNotes } from './write/notes'
import { otherFiles } from './write/other-files'
import { breakElements, filePrint, printDefinitions, printElements } from './write/print'
import { inOrder, type SheetElements } from './write/sheet-elements'
import { viewElements } from './write/sheet-view'
import { sharedStrings } from './write/strings'
import { createStyles, type StyleWriter } from './write/styles'
import { conditionsXml, laterRulesXml } from './write/tools/conditions'
import { filterElement } from './write/tools/filter'
import { fitsFile, validationXml } from './write/tools/validation'

export type WrittenKind = 'xlsx' | 'xlsm' | 'xltx'

export interface WrittenWorkbook {
  bytes: Uint8Array<ArrayBuffer>
  /** What of the workbook isn't in the file, in words for the user. No file may be replaced in silence then. */
  losses: string[]
}

/** What a feature adds to a sheet of the file: its elements by their names. They replace what stands there. */
export type SheetWriter = (sheet: SheetModel, draft: SheetDraft) => SheetElements

export interface SheetDraft {
  index: number
  /** The path of the sheet's part, for relationships. */
  part: string
  file: PackageDraft
  styles: StyleWriter
  formula: InFile
  /** Defined names that belong to the sheet's features. */
  define(definition: Definition): void
}

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const RELATIONSHIPS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
const SPREADSHEET = 'application/vnd.openxmlformats-officedocument.spreadsheetml'
const WORKBOOK = 'xl/workbook.xml'

/** Writes what the workbook shows now. `writers` add what other features keep in sheets. */
export async function writeWorkbook(
  workbook: Workbook,
  evaluation: Evaluation,
  kind: WrittenKind = 'xlsx',
  writers: readonly SheetWriter[] = [],
): Promise<WrittenWorkbook> {
  evaluation.invalidate()
  const file = draftPackage()
  const [styles, strings] = [createStyles(), sharedStrings()]
  const names = fileNames(workbook)
  const others = otherFiles(workbook, evaluation)
  const formula = fileFormulas(workbook, names, evaluation, others)
  const definitions = names.defined.map(({ ref, sheet: owner, ...entry }): Definition => {
    const sheet = owner === undefined ? -1 : evaluation.sheetIndex(owner)
    const text = formula(ref.replace(/^=/, ''), Math.max(sheet, 0)).text
    return { ...entry, ref: text, ...(sheet >= 0 && { sheet }) }
  })
  const missing = new Set<Feature>()
  const restored = partRestorer(file, keptParts(workbook, formula))
  const shared = sharedParts()

  const sheets = workbook.sheets.map((sheet, index) => {
    const part = `xl/worksheets/sheet${index + 1}.xml`
    const name = names.sheets[index] ?? ''
    const linked: PlacedLink[] = []
    const { luggage = {} } = sheet
    const { xml, used } = sheetData(sheet, index, {
      ...{ evaluation, styles, strings, formula },
      onCut: () => missing.add('longTexts'),
      onLink: (place, link) => linked.push([place, link]),
    })
    const print = filePrint(sheet, index, evaluation)
    definitions.push(...printDefinitions(print, name, index))
    const elements: SheetElements = {
      ...viewElements(sheet, index === workbook.active, print.fit === true),
      ...printElements(print),
      dimension: `<dimension ref="${areaText(used)}"/>`,
      ...breakElements(sheet),
      sheetFormatPr: defaultSizes(sheet),
      cols: columnsXml(sheet, styles),
      sheetData: xml,
      ...filterElement(sheet, (r, c) => evaluation.value(index, r, c)),
      conditionalFormatting: conditionsXml(sheet.cf ?? [], styles, text => formula(text, index).text),
      dataValidations: validationXml(sheet.dv ?? [], text => formula(text, index).text),
      mergeCells: mergesXml(sheet),
      drawing: addDrawings(sheet, {
        ...{ workbook, evaluation, index, part, file, formula, restored },
        onCut: () => missing.add('drawings'),
      }),
      legacyDrawing: addNotes(file, part, sheet, index + 1),
    }
    const ids = relateLinks(file, part, luggage.links ?? [], restored)
    Object.assign(elements, luggageElements(luggage, elements, ids))
    elements.hyperlinks = linksXml(linked, file, part, withIds(luggage.elements?.hyperlinks ?? '', ids))
    const { [LATER_RULES]: laterRules, extLst = '' } = luggage.elements ?? {}
    const later = laterRulesXml(sheet.cf ?? [], text => formula(text, index).text, laterRules) + extLst
    if (later) elements.extLst = `<extLst>${later}</extLst>`
    const valueAt = (r: number, c: number) => evaluation.value(index, r, c)
    Object.assign(
      elements,
      addParts(sheet, elements, {
        ...{ file, part, styles, restored, shared, valueAt },
        onCut: () => missing.add('tables'),
      }),
    )
    const filter = elements.autoFilter ? filterRange(sheet) : null
    if (filter)
      definitions.push({
        name: '_xlnm._FilterDatabase',
        ref: sheetPrefix(name) + fixedArea(filter),
        sheet: index,
        hidden: true,
      })
    const draft = { index, part, file, styles, formula, define: (one: Definition) => definitions.push(one) }
    for (const write of writers) Object.assign(elements, write(sheet, draft))
    if (sheet.dv?.some(rule => !fitsFile(rule))) missing.add('validation')
    file.add(part, partXml('worksheet', inOrder(elements)), `${SPREADSHEET}.worksheet+xml`)
    const id = file.relate(WORKBOOK, 'worksheet', part)
    return `<sheet name="${xmlText(name)}" sheetId="${index + 1}"${sheet.hidden ? ' state="hidden"' : ''} r:id="${id}"/>`
  })

  file.relate('', 'officeDocument', WORKBOOK)
  const { attributes = {}, ofFile = [], ofWorkbook = [] } = workbook.keep ?? {}
  const element = (name: string): string =>
    attributes[name] ? withAttributes(`<${name}/>`, name, attributes[name]) : ''
  const content = [
    `${element('workbookPr') || '<workbookPr/>'}${element('workbookProtection')}`,
    `<bookViews><workbookView activeTab="${workbook.active}"/></bookViews>`,
    `<sheets>${sheets.join('')}</sheets>`,
    others.add(file, WORKBOOK) + definitionsXml(definitions),
    withAttributes(calculationXml(workbook) || element('calcPr'), 'calcPr', attributes.calcPr),
    pivotCaches(shared, file, WORKBOOK),
  ]
  relateLinks(file, '', ofFile, restored)
  relateLinks(file, WORKBOOK, ofWorkbook, restored)
  file.add(WORKBOOK, partXml('workbook', content.join('')), mainContentType(kind))
  for (const [name, xml] of [
    ['styles', partXml('styleSheet', styles.xml())],
    ['sharedStrings', XML_DECLARATION + strings.xml()],
  ] as const) {
    file.add(`xl/${name}.xml`, xml, `${SPREADSHEET}.${name}+xml`)
    file.relate(WORKBOOK, name, `xl/${name}.xml`)
  }
  const macros = workbook.keep?.vba
  if (macros && kind === 'xlsm') addMacros(file, macros)
  else if (macros) missing.add('macros')
  return { bytes: await file.write(), losses: featureNames(missing) }
}

const partXml = (root: string, content: string): string =>
  `${XML_DECLARATION}<${root} xmlns="${MAIN}" xmlns:r="${RELATIONSHIPS}">${content}</${root}>`

function mergesXml({ merges }: SheetModel): string {
  if (merges.length === 0) return ''
  return `<mergeCells count="${merges.length}">${merges.map(area => `<mergeCell ref="${areaText(area)}"/>`).join('')}</mergeCells>`
}

function addMacros(file: PackageDraft, base64: string): void {
  const project = 'xl/vbaProject.bin'
  const bytes = Uint8Array.from(atob(base64), sign => sign.charCodeAt(0))
  file.add(project, bytes, 'application/vnd.ms-office.vbaProject')
  file.relate(WORKBOOK, VBA_RELATIONSHIP, project)
}
