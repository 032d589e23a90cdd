// What takes PDF files apart, brought in on first need: most readers of a PDF never ask for it.

import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import type { Workbook } from '../../workbook/workbook'
import type { convert } from './convert'
import type { Table } from './page-parts'
import type { findTables } from './tables'

export interface Converter {
  convert: typeof convert
  findTables: typeof findTables
  workbookOf: (tables: readonly Table[], names: readonly string[]) => Workbook
}

const CONVERTER = 'KelvaraPdfConvert'

export async function pdfConverter(): Promise<Converter> {
  if (!published(CONVERTER)) await loadScriptOnce('scripts/pdf-convert.js')
  const converter = published<Converter>(CONVERTER)
  if (!converter) throw new Error('scripts/pdf-convert.js')
  return converter
}
