// The library that changes and writes PDF files, brought in on first need.
import type * as Library from '@cantoo/pdf-lib'
import { loadScriptOnce } from '../shell/base/load-script'
import { published } from '../shell/base/publish'

export type Writer = typeof Library

const WRITER = 'KelvaraPdfWriter'

export async function pdfWriter(): Promise<Writer> {
  if (!published(WRITER)) await loadScriptOnce('scripts/pdf-writer.js')
  const writer = published<Writer>(WRITER)
  if (!writer) throw new Error('scripts/pdf-writer.js')
  return writer
}
