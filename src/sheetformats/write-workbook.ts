/*
 * Turns a workbook and its evaluation into the bytes of an Office package, with names for what the
 * file had to leave out. Names, formulas and definitions are prepared first, then each sheet is
 * written in turn through one shared draft of the book. The workbook part, the styles, the shared
 * strings and the value part come after the sheets, because they hold what writing the sheets has
 * gathered. The parts and their relations meet in one package draft, which becomes bytes at the
 * very end.
 */
import { addLinks, partRestorer } from '../office/package/kept-parts'
import { VBA_RELATIONSHIP } from '../office/package/macros'
import { draftPackage, type PackageDraft } from '../office/package/package-draft'
import { mainContentType } from '../office/package/package-kinds'
import { xmlText } from '../office/xml-text'
import { createBreath } from '../shell/base/breath'
import { type Packing, startPacking } from '../shell/zip/packing'
import type { Evaluation } from '../workbook/evaluation/evaluation'
import type { Workbook } from '../workbook/workbook'
import { type Feature, featureNames } from './features'
import { PROGRAM } from './kinds'
import { addPivotPart } from './pivot-part'
import { beginningsOf } from './preview'
import type { NaturalHeights } from './write/cells/cell'
import { sharedStrings } from './write/cells/strings'
import { type Definition, definitionsXml } from './write/definitions'
import { calculationXml } from './write/formulas/calculation'
import { fileFormulas } from './write/formulas/file-formulas'
import { fileNames } from './write/formulas/names'
import { otherFiles } from './write/formulas/other-files'
import { tableFormulas } from './write/formulas/table-formulas'
import { addValuePart } from './write/formulas/value-part'
import { sizeWriter } from './write/looks/sizes'
import { createStyles } from './write/looks/styles'
import { withAttributes, withIds } from './write/luggage/attributes'
import { keptParts } from './write/luggage/book'
import { pivotCaches, sharedParts, withFormats } from './write/luggage/parts'
import { relateLinks } from './write/luggage/sheet'
import { liveSlicers } from './write/luggage/slicers'
import { type BookDraft, partXml, SPREADSHEET, writeSheet } from './write/sheet'
import { talkersOf } from './write/talks'

export type WrittenKind = 'xlsx' | 'xlsm' | 'xltx'

export interface WrittenWorkbook {
  bytes: Uint8Array<ArrayBuffer>
  /** What of the workbook isn't in the file, in words for the user. No file may be replaced in silence then. */
  losses: string[]
}

/**
 * Both the path of the part and the source of its relations; an empty source in the calls below
 * stands for the package itself.
 */
const WORKBOOK = 'xl/workbook.xml'

/**
 * Writes what the workbook shows. A large one takes several turns of the page: nobody may change it meanwhile.
 */
export async function writeWorkbook(
  workbook: Workbook,
  evaluation: Evaluation,
  kind: WrittenKind = 'xlsx',
  naturalHeight: NaturalHeights = () => undefined,
): Promise<WrittenWorkbook> {
  const packing = startPacking()
  try {
    // The await matters: without it the finally block would close the packing while the package is
    // still being written.
    return await writePackage(workbook, evaluation, kind, packing, naturalHeight)
  } finally {
    packing.close()
  }
}

async function writePackage(
  workbook: Workbook,
  evaluation: Evaluation,
  kind: WrittenKind,
  packing: Packing,
  naturalHeight: NaturalHeights,
): Promise<WrittenWorkbook> {
  const breath = createBreath()
  evaluation.invalidate()
  const file = draftPackage()
  // The strings go straight into an entry of the packing, which stays open until strings.end()
  // below, so that sheets can go on adding to it.
  const [styles, strings] = [createStyles(workbook.keep?.looks), sharedStrings(packing.entry())]
  const names = fileNames(workbook)
  const others = otherFiles(workbook, evaluation)
  const formula = fileFormulas(workbook, names, others)
  const ofTables = tableFormulas(workbook, names.sheets, evaluation)
  // The leading "=" goes, since the formula writer takes bare text. A name whose owner isn't found
  // gets index -1 and so is written without a sheet, like one that has no owner.
  const definitions = names.defined.map(({ ref, sheet: owner, ...entry }): Definition => {
    const sheet = owner === undefined ? -1 : evaluation.sheetIndex(owner)
    const text = ofTables(formula(ref.replace(/^=/, '')).text)
    return { ...entry, ref: text, ...(sheet >= 0 && { sheet }) }
  })
  // Names are compared without regard to case: a lost "Rate" stays out when the workbook now
  // defines "RATE", so the living definition wins.
  const known = new Set(definitions.map(({ name }) => name.toLowerCase()))
  for (const [name, ref] of Object.entries(workbook.keep?.lostNames ?? {}))
    if (!known.has(name.toLowerCase())) definitions.push({ name, ref })
  // Shared by the slicers, the sheets and the macros below. As a set it tells the user of a
  // feature once, however often it was missed.
  const missing = new Set<Feature>()
  const parts = keptParts(workbook, formula)
  const slicers = liveSlicers(workbook, parts, evaluation, () => missing.add('pivots'))
  const book: BookDraft = {
    workbook,
    evaluation,
    file,
    packing,
    styles,
    sizes: sizeWriter(workbook.keep?.looks),
    naturalHeight,
    strings,
    formula,
    definitions,
    missing,
    ofTables,
    restored: partRestorer(file, parts),
    slicers,
    shared: sharedParts(),
    talkers: talkersOf(workbook),
  }
  const sheets: string[] = []
  const numbers = sheetNumbers(workbook)
  // Sheets are written one after another in the order of the workbook, which activeTab further
  // down counts on, as it is a plain index.
  for (const [index, sheet] of workbook.sheets.entries()) {
    const name = names.sheets[index] ?? ''
    await breath()
    const { part, relation } = await writeSheet(sheet, index, name, book)
    const state = sheet.hidden ? ` state="${sheet.luggage?.deeplyHidden ? 'veryHidden' : 'hidden'}"` : ''
    sheets.push(
      `<sheet name="${xmlText(name)}" sheetId="${numbers[index]}"${state} r:id="${file.relate(WORKBOOK, relation, part)}"/>`,
    )
  }

  await breath()
  file.relate('', 'officeDocument', WORKBOOK)
  const { attributes = {}, elements = {}, ofFile = [], tableStyles, preview } = workbook.keep ?? {}
  const element = (name: string): string =>
    attributes[name] ? withAttributes(`<${name}/>`, name, attributes[name]) : ''
  relateLinks(file, '', ofFile, book.restored)
  if (preview?.of === beginningsOf(workbook.sheets)) relateLinks(file, '', preview.links, book.restored)
  // Must run before kept is first called, as kept hands these ids to withIds for the elements
  // taken over from the earlier file.
  const ids = relateLinks(file, WORKBOOK, slicers.ofWorkbook, book.restored)
  const kept = (...names: string[]): string =>
    withIds(slicers.elements(names.map(name => elements[name] ?? '').join('')), ids)
  // The schema fixes the order of these elements, so a new one must go in at its place. Sheets may
  // have been renumbered, so a kept view could name a sheet by a number that is gone;
  // activeSheetId therefore gets the number of the first sheet: with numbers 4 and 5, an old 9
  // becomes 4.
  const content = [
    `<fileVersion appName="${PROGRAM}"/>${kept('fileSharing')}`,
    `${element('workbookPr') || '<workbookPr/>'}${element('workbookProtection')}`,
    `<bookViews>${withAttributes(`<workbookView activeTab="${workbook.active}"/>`, 'workbookView', attributes.workbookView)}</bookViews>`,
    `<sheets>${sheets.join('')}</sheets>${kept('functionGroups')}`,
    others.add(file, WORKBOOK) + definitionsXml(definitions),
    withAttributes(calculationXml(workbook, evaluation) || element('calcPr'), 'calcPr', attributes.calcPr),
    kept('oleSize', 'customWorkbookViews').replace(
      /(\sactiveSheetId=")\d+/g,
      (_, start: string) => start + numbers[0],
    ) + pivotCaches(book.shared, file, WORKBOOK),
    kept('smartTagPr', 'smartTagTypes', 'webPublishing', 'fileRecoveryPr', 'webPublishObjects', 'extLst'),
  ]
  addPivotPart(file, WORKBOOK, workbook.sheets, { names: names.sheets, formula })
  file.add(WORKBOOK, partXml('workbook', content.join('')), mainContentType(kind))
  // Comes after all cells have asked for their formats. The table styles are passed through
  // withFormats first, as an argument, so what they add to the styles is there when the XML is
  // made.
  const looks = partXml('styleSheet', styles.xml(tableStyles && withFormats(tableStyles, styles)))
  file.add('xl/styles.xml', looks, `${SPREADSHEET}.styles+xml`)
  file.addPacked('xl/sharedStrings.xml', strings.end(), `${SPREADSHEET}.sharedStrings+xml`)
  for (const name of ['styles', 'sharedStrings']) file.relate(WORKBOOK, name, `xl/${name}.xml`)
  // hasArrays isn't set in the draft above but while sheets are written, so this can't move before
  // their loop.
  if (book.hasArrays || workbook.keep?.values)
    addValuePart(file, WORKBOOK, workbook.keep?.values, book.hasArrays)
  const { vba, vbaLinks = [] } = workbook.keep ?? {}
  // Of the three kinds only xlsm may hold macros; for the others they are reported as a loss.
  if (vba && kind === 'xlsm') addLinks(file, addMacros(file, vba), vbaLinks, book.restored)
  else if (vba) missing.add('macros')
  return { bytes: await file.write(), losses: featureNames(missing) }
}

/** Sheets are numbered in their order, but for those that others know by the number of their file. */
function sheetNumbers({ sheets }: Workbook): number[] {
  const known = sheets.map(({ luggage }) => Number(luggage?.number) || 0)
  // Counting on from the highest known number keeps new numbers clear of those in use. Known
  // numbers 3, none, 3, 1 give 3, 4, 5, 1: the first sheet keeps the 3, its double gets a new one.
  // With none known it is 1, 2, 3.
  let last = Math.max(0, ...known)
  return known.map((number, i) => (number && known.indexOf(number) === i ? number : ++last))
}

/** Gives the part of the macros. */
function addMacros(file: PackageDraft, base64: string): string {
  const project = 'xl/vbaProject.bin'
  // atob gives one character for each byte, so the character codes are the bytes themselves.
  const bytes = Uint8Array.from(atob(base64), sign => sign.charCodeAt(0))
  file.add(project, bytes, 'application/vnd.ms-office.vbaProject')
  file.relate(WORKBOOK, VBA_RELATIONSHIP, project)
  return project
}
