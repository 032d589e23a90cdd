// Small workbook files for tests, from a few pieces of XML, and reading without a worker.
import { writeZip, type ZipContent } from '../shell/zip/write'
import { extractBook } from './extraction/extract-book'
import { extractOoxml } from './extraction/ooxml/extract-ooxml'
import { isOoxml, type WorkbookKind } from './kinds'
import { readWorkbook } from './read-workbook'

/**
 * The default namespace of each root that `part` makes.
 */
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
/**
 * Used in two ways: as the namespace behind the prefix `r`, and as the beginning of each
 * relationship type in `links`.
 */
const OFFICE = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'

/**
 * Content goes in as it is, without escaping, so callers pass finished XML. The root may have a
 * prefix, as `xdr:wsDr` does, but then the caller has to declare it.
 */
export const part = (root: string, content: string): string =>
  `<${root} xmlns="${MAIN}" xmlns:r="${OFFICE}">${content}</${root}>`

/** Relationships by their types and targets; the first one has the id "r1". */
export const links = (...targets: [type: string, target: string][]): string =>
  `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">${targets
    .map(([type, target], i) => `<Relationship Id="r${i + 1}" Type="${OFFICE}/${type}" Target="${target}"/>`)
    .join('')}</Relationships>`

/**
 * Targets are relative to xl/. The workbook gets a link to one of these only if the test supplies
 * that part, so that no relationship leads nowhere.
 */
const PARTS: readonly [type: string, target: string][] = [
  ['styles', 'styles.xml'],
  ['theme', 'theme/theme1.xml'],
  ['sharedStrings', 'sharedStrings.xml'],
]

/** A file with the given sheets, each as its name and what stands in its worksheet element. */
export function sheetFile(
  sheets: readonly (readonly [name: string, content: string])[],
  { workbook = '', parts = {} }: { workbook?: string; parts?: Record<string, ZipContent> } = {},
): Promise<Uint8Array<ArrayBuffer>> {
  // `r1`, `r2` and so on are the ids that `links` gives by position. They fit because the sheets
  // come first in the workbook's relationships; the styles and the others must stay behind them.
  // Names aren't escaped, so a test with `&` in one has to write it as XML.
  const list = sheets.map(([name], i) => `<sheet name="${name}" sheetId="${i + 1}" r:id="r${i + 1}"/>`)
  // Keys of `parts` are full paths in the zip, and their contents may be text or bytes. The
  // `workbook` text goes in right behind the list of sheets.
  return writeZip([
    ['[Content_Types].xml', contentTypes(sheets.length, Object.keys(parts))],
    ['_rels/.rels', links(['officeDocument', 'xl/workbook.xml'])],
    ['xl/workbook.xml', part('workbook', `<sheets>${list.join('')}</sheets>${workbook}`)],
    [
      'xl/_rels/workbook.xml.rels',
      links(
        ...sheets.map((_, i): [string, string] => ['worksheet', `worksheets/sheet${i + 1}.xml`]),
        ...PARTS.filter(([, target]) => parts[`xl/${target}`] !== undefined),
      ),
    ],
    ...sheets.map(
      ([, content], i) => [`xl/worksheets/sheet${i + 1}.xml`, part('worksheet', content)] as const,
    ),
    ...Object.entries(parts),
  ])
}

/**
 * Only the workbook, the sheets, the styles and the shared strings get a type of their own:
 * xl/styles.xml gives the kind `styles`, while xl/theme/theme1.xml doesn't match and falls under
 * the default for xml.
 */
function contentTypes(sheets: number, parts: readonly string[]): string {
  const type = (name: string, kind: string): string =>
    `<Override PartName="/${name}" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.${kind}+xml"/>`
  return `<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types"><Default Extension="xml" ContentType="application/xml"/>${[
    type('xl/workbook.xml', 'sheet.main'),
    ...Array.from({ length: sheets }, (_, i) => type(`xl/worksheets/sheet${i + 1}.xml`, 'worksheet')),
    ...parts.flatMap(name => {
      const kind = /^xl\/(styles|sharedStrings)\.xml$/.exec(name)?.[1]
      return kind ? type(name, kind) : []
    }),
  ].join('')}</Types>`
}

/** Reads a file in the page itself. */
export const read = (bytes: Uint8Array, kind: WorkbookKind = 'xlsx') =>
  readWorkbook(bytes, kind, isOoxml(kind) ? extractOoxml : extractBook)
