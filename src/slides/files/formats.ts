// Readers and writers come in a script of their own: the page stands sooner without them.
import { fromScript } from '../../shell/base/load-script'
import type { slideFormats } from '../../slideformats/formats'

export const loadFormats = (): Promise<typeof slideFormats> =>
  fromScript('scripts/slide-formats.js', 'slideFormats')
