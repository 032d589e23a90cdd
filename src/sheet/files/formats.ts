// Readers and writers come in a script of their own: the page stands sooner without them. It shares the modules of the page,
// so both see the same cells.

import type { sheetFormats } from '../../sheetformats/formats'
import { fromScript } from '../../shell/base/load-script'

export const loadFormats = (): Promise<typeof sheetFormats> =>
  fromScript('scripts/sheet-formats.js', 'sheetFormats')
