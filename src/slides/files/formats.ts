// Readers and writers come in a script of their own: the page stands sooner without them.
import { expectScript, fromScript } from '../../shell/base/load-script'
import { expectDeflate } from '../../shell/zip/expect-deflate'
import type { slideFormats } from '../../slideformats/formats'

const SCRIPT = 'scripts/slide-formats.js'

export const loadFormats = (): Promise<typeof slideFormats> => fromScript(SCRIPT, 'slideFormats')

/** For a page that is about to open a document, which may be a file, and for one that will save one. */
export function expectFormats(): void {
  expectScript(SCRIPT)
  expectDeflate()
}
