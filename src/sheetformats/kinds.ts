// The kinds of workbook files by what they are inside.

export type WorkbookKind =
  'xlsx' | 'xlsm' | 'xltx' | 'xltm' | 'xlsb' | 'xls' | 'xlt' | 'ods' | 'ots' | 'fods' | 'xmlss' | 'xlshtml'

const OOXML: readonly string[] = ['xlsx', 'xlsm', 'xltx', 'xltm']
const PACKAGES: readonly string[] = [...OOXML, 'xlsb', 'ods', 'ots']

/** Packages whose sheets are XML as the suite itself writes it. */
export const isOoxml = (kind: string): boolean => OOXML.includes(kind)
export const isPackage = (kind: string): boolean => PACKAGES.includes(kind)
export const isOpenDocument = (kind: string): boolean => ['ods', 'ots', 'fods'].includes(kind)
