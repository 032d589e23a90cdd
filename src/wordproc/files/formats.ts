// Readers and writers come in a script of their own: the page stands sooner without them.
import { fromScript } from '../../shell/base/load-script'
import type { wordFormats } from '../../wordformats/formats'

export const loadFormats = (): Promise<typeof wordFormats> =>
  fromScript('scripts/word-formats.js', 'wordFormats')
