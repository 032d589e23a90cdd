// The kinds of workbook files by what they are inside.

const OOXML = ['xlsx', 'xlsm', 'xltx', 'xltm'] as const
const OTHERS = ['xlsb', 'xls', 'xlt', 'ods', 'ots', 'fods', 'xmlss', 'xlshtml'] as const

export type WorkbookKind = (typeof OOXML | typeof OTHERS)[number]

/** By this name the suite knows its own workbook files. */
export const PROGRAM = 'kelvara'

const PACKAGES: readonly string[] = [...OOXML, 'xlsb', 'ods', 'ots']

/** Packages whose sheets are XML as the suite itself writes it. */
export const isOoxml = (kind: string): boolean => (OOXML as readonly string[]).includes(kind)
export const isWorkbook = (ext: string): ext is WorkbookKind =>
  [...OOXML, ...OTHERS].some(kind => kind === ext)
export const isPackage = (kind: string): boolean => PACKAGES.includes(kind)
export const isOpenDocument = (kind: string): boolean => ['ods', 'ots', 'fods'].includes(kind)
