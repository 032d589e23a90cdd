// Documents, templates, shows and their kinds with macros share one inner structure. They differ in the
// content type of the main part, and the kinds with macros carry a VBA project beside it.

export type PackageFamily = 'docx' | 'pptx' | 'xlsx'

export const MAIN_PARTS: Readonly<Record<PackageFamily, string>> = {
  docx: 'word/document.xml',
  pptx: 'ppt/presentation.xml',
  xlsx: 'xl/workbook.xml',
}

const openXml = 'application/vnd.openxmlformats-officedocument'

const MAIN_TYPES = {
  docx: `${openXml}.wordprocessingml.document.main+xml`,
  dotx: `${openXml}.wordprocessingml.template.main+xml`,
  docm: 'application/vnd.ms-word.document.macroEnabled.main+xml',
  dotm: 'application/vnd.ms-word.template.macroEnabledTemplate.main+xml',
  pptx: `${openXml}.presentationml.presentation.main+xml`,
  potx: `${openXml}.presentationml.template.main+xml`,
  ppsx: `${openXml}.presentationml.slideshow.main+xml`,
  pptm: 'application/vnd.ms-powerpoint.presentation.macroEnabled.main+xml',
  potm: 'application/vnd.ms-powerpoint.template.macroEnabled.main+xml',
  ppsm: 'application/vnd.ms-powerpoint.slideshow.macroEnabled.main+xml',
  xlsx: `${openXml}.spreadsheetml.sheet.main+xml`,
  xltx: `${openXml}.spreadsheetml.template.main+xml`,
  xlsm: 'application/vnd.ms-excel.sheet.macroEnabled.main+xml',
} as const

/** The kinds that a plain package can be turned into. */
export type PackageKind = keyof typeof MAIN_TYPES

export const isPackageKind = (kind: string): kind is PackageKind => Object.hasOwn(MAIN_TYPES, kind)

export const mainContentType = (kind: PackageKind): string => MAIN_TYPES[kind]

export const hasMacros = (kind: string): boolean => kind.endsWith('m')

export function familyOf(kind: string): PackageFamily | undefined {
  if (/^do[ct]/.test(kind)) return 'docx'
  if (/^p(pt|ot|ps)/.test(kind)) return 'pptx'
  return kind.startsWith('xl') ? 'xlsx' : undefined
}
