// Readers and writers come in a script of their own: the page stands sooner without them. It shares the modules of the page,
// so both see the same cells.

import type { sheetFormats } from '../../sheetformats/formats'
import { isWorkbook } from '../../sheetformats/kinds'
import { startAhead } from '../../sheetformats/reading-worker'
import { expectScript } from '../../shell/base/load-script'
import { expectDeflate } from '../../shell/zip/expect-deflate'
import { comingFile } from '../../workspace/files/coming-file'

const SCRIPT = 'scripts/sheet-formats.js'

export const loadFormats = async (): Promise<typeof sheetFormats> =>
  (await import('../../sheetformats/formats')).sheetFormats

/** For a page that will save a workbook. */
export function expectFormats(): void {
  expectScript(SCRIPT)
  expectDeflate()
}

/** The page was told that it will read a file: what does it gets ready while the page is being built. */
export function expectFile(): void {
  const ext = comingFile()
  if (!ext) return
  if (isWorkbook(ext)) startAhead(ext)
  void loadFormats().catch(() => {}) // Whoever reads the file tries again.
}
