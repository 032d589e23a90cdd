// Readers and writers come in a script of their own: the page stands sooner without them.
import { expectScript, fromScript } from '../../shell/base/load-script'
import type { wordFormats } from '../../wordformats/formats'

const SCRIPT = 'scripts/word-formats.js'

export const loadFormats = (): Promise<typeof wordFormats> => fromScript(SCRIPT, 'wordFormats')

/** For a page that is about to open a document, which may be a file. */
export const expectFormats = (): void => expectScript(SCRIPT)
