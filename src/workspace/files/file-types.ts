// Which extensions the suite opens and writes, which editor each belongs to, and what the platform's file
// dialogs are told about it. A file type is a lower-case extension without its dot, or one of three inner
// types that only the content of a file shows: "xmlss" and "wordml" (Office 2003 XML) and "xlshtml" (an HTML
// table under a spreadsheet's name).
import type { DocKind } from '../store/types'

export const DOC_EXT: readonly string[] =
  'docx docm dotx dotm doc dot odt ott fodt rtf html htm txt md wordml'.split(' ')
export const SHEET_EXT: readonly string[] =
  'xlsx xlsm xltx xltm xlsb xls xlt ods ots fods csv tsv dbf xmlss xlshtml'.split(' ')
export const SLIDE_EXT: readonly string[] = 'pptx pptm potx potm ppsx ppsm ppt pps pot odp otp'.split(' ')

/** The three families of packages that differ inside only in their template, macro or show mark. */
export const OOXML = {
  docx: ['docx', 'docm', 'dotx', 'dotm'],
  xlsx: ['xlsx', 'xlsm', 'xltx', 'xltm'],
  pptx: ['pptx', 'pptm', 'potx', 'potm', 'ppsx', 'ppsm'],
} as const satisfies Record<string, readonly string[]>

const inner = new Set(['wordml', 'xmlss', 'xlshtml'])
/** What the open dialog offers; Office 2003 XML files are offered as .xml. */
export const OPEN_EXT: readonly string[] = [
  ...[...DOC_EXT, ...SHEET_EXT, ...SLIDE_EXT].filter(ext => !inner.has(ext)),
  'pdf',
  'xml',
]

const templates = new Set('dotx dotm dot xltx xltm xlt potx potm pot ott ots otp'.split(' '))
const macros = new Set('docm dotm xlsm xltm xlsb pptm potm ppsm'.split(' '))

/** Opening such a file starts a new document from it. */
export const isTemplateExt = (ext: string | null | undefined): boolean => templates.has(ext ?? '')
/** Such a file may hold macros. */
export const isMacroExt = (ext: string | null | undefined): boolean => macros.has(ext ?? '')

/** The editor of a file type; undefined when no editor opens it. */
export function typeOfExt(ext: string): DocKind | undefined {
  if (SHEET_EXT.includes(ext)) return 'sheet'
  if (SLIDE_EXT.includes(ext)) return 'slides'
  if (ext === 'pdf') return 'pdf'
  return DOC_EXT.includes(ext) ? 'doc' : undefined
}

const pages: Record<DocKind, string> = {
  doc: 'doc.html',
  sheet: 'sheet.html',
  slides: 'slides.html',
  pdf: 'pdf.html',
}
/** The page that opens a kind of document; the word processor's for anything unknown. */
export const pageFor = (kind?: string): string =>
  kind && Object.hasOwn(pages, kind) ? pages[kind as DocKind] : pages.doc

/** The page of one document. */
export const addressOf = ({ id, type }: { id: string; type: DocKind }): string =>
  `${pageFor(type)}?id=${encodeURIComponent(id)}`

/** The lower-case extension of a file name without its dot; empty when it has none. */
export const extOf = (name: string | null | undefined): string =>
  name?.includes('.') ? name.slice(name.lastIndexOf('.') + 1).toLowerCase() : ''

/** A file name without its last extension. */
export const baseName = (name: string | null | undefined): string => (name ?? '').replace(/\.[^.]*$/, '')

/** The format that Ctrl+S writes in each editor. `name` and `apps` are Uzbek source texts. */
export interface SaveFormat {
  name: string
  ext: string
  img: string
  /** Where such a file opens too. */
  apps: string
}
export const FORMATS: Readonly<Record<'doc' | 'sheet' | 'slides', SaveFormat>> = {
  doc: {
    name: 'Word hujjati',
    ext: 'docx',
    img: 'brand/icon-hujjat.svg',
    apps: 'Word, Google Docs, LibreOffice va telefonlarda ochiladi',
  },
  sheet: {
    name: 'Excel jadvali',
    ext: 'xlsx',
    img: 'brand/icon-jadval.svg',
    apps: 'Excel, Google Sheets, LibreOffice va telefonlarda ochiladi',
  },
  slides: {
    name: 'PowerPoint taqdimoti',
    ext: 'pptx',
    img: 'brand/icon-taqdimot.svg',
    apps: 'PowerPoint, Google Slides, LibreOffice va telefonlarda ochiladi',
  },
}

export interface FileType {
  /** The Uzbek source of the name shown in file dialogs. */
  description: string
  mime: string
}

export const BINARY_MIME = 'application/octet-stream'
const openXml = 'application/vnd.openxmlformats-officedocument'
const openDocument = 'application/vnd.oasis.opendocument'

export const TYPES: Readonly<Record<string, FileType>> = Object.fromEntries(
  [
    ['docx', 'Word hujjati', `${openXml}.wordprocessingml.document`],
    ['xlsx', 'Excel jadvali', `${openXml}.spreadsheetml.sheet`],
    ['html', 'Veb sahifa', 'text/html'],
    ['txt', 'Oddiy matn', 'text/plain'],
    ['csv', 'CSV fayl', 'text/csv'],
    ['pptx', 'PowerPoint taqdimoti', `${openXml}.presentationml.presentation`],
    ['pdf', 'PDF hujjat', 'application/pdf'],
    ['ods', 'OpenDocument jadval', `${openDocument}.spreadsheet`],
    ['xls', 'Excel 97-2003', 'application/vnd.ms-excel'],
    ['xlt', 'Excel 97-2003 andozasi', 'application/vnd.ms-excel'],
    ['doc', 'Word 97-2003', 'application/msword'],
    ['dot', 'Word 97-2003 andozasi', 'application/msword'],
    ['ppt', 'PowerPoint 97-2003', 'application/vnd.ms-powerpoint'],
    ['pps', 'PowerPoint 97-2003 namoyishi', 'application/vnd.ms-powerpoint'],
    ['pot', 'PowerPoint 97-2003 andozasi', 'application/vnd.ms-powerpoint'],
    ['xlsm', 'Excel jadvali (makrosli)', 'application/vnd.ms-excel.sheet.macroEnabled.12'],
    ['xltx', 'Excel andozasi', `${openXml}.spreadsheetml.template`],
    ['xltm', 'Excel andozasi (makrosli)', 'application/vnd.ms-excel.template.macroEnabled.12'],
    ['xlsb', 'Excel ikkilik jadvali', 'application/vnd.ms-excel.sheet.binary.macroEnabled.12'],
    ['ots', 'OpenDocument jadval andozasi', `${openDocument}.spreadsheet-template`],
    ['tsv', 'TSV fayl', 'text/tab-separated-values'],
    ['dbf', 'DBF maʼlumotlar bazasi', 'application/dbf'],
    ['xml', 'XML fayl (Office 2003)', 'application/xml'],
    ['docm', 'Word hujjati (makrosli)', 'application/vnd.ms-word.document.macroEnabled.12'],
    ['dotx', 'Word andozasi', `${openXml}.wordprocessingml.template`],
    ['dotm', 'Word andozasi (makrosli)', 'application/vnd.ms-word.template.macroEnabled.12'],
    ['odt', 'OpenDocument matn', `${openDocument}.text`],
    ['ott', 'OpenDocument matn andozasi', `${openDocument}.text-template`],
    ['fodt', 'OpenDocument matn', 'application/vnd.oasis.opendocument.text-flat-xml'],
    ['fods', 'OpenDocument jadval', `${openDocument}.spreadsheet-flat-xml`],
    ['rtf', 'RTF hujjat', 'application/rtf'],
    ['md', 'Markdown', 'text/markdown'],
    ['htm', 'Veb sahifa', 'text/html'],
    ['pptm', 'PowerPoint taqdimoti (makrosli)', 'application/vnd.ms-powerpoint.presentation.macroEnabled.12'],
    ['potx', 'PowerPoint andozasi', `${openXml}.presentationml.template`],
    ['potm', 'PowerPoint andozasi (makrosli)', 'application/vnd.ms-powerpoint.template.macroEnabled.12'],
    ['ppsx', 'PowerPoint namoyishi', `${openXml}.presentationml.slideshow`],
    ['ppsm', 'PowerPoint namoyishi (makrosli)', 'application/vnd.ms-powerpoint.slideshow.macroEnabled.12'],
    ['odp', 'OpenDocument taqdimot', `${openDocument}.presentation`],
    ['otp', 'OpenDocument taqdimot andozasi', `${openDocument}.presentation-template`],
  ].map(([ext, description, mime]) => [ext, { description, mime }]),
)
