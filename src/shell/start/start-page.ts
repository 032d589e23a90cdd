// The first call of every page's entry module. After it texts are translated, the performance mode is
// chosen and the page-level objects stand; then the entry builds its frame and starts its features.

import { publish } from '../base/publish'
import { goBack } from '../input/back'
import { KelvaraTouch, startTouch } from '../input/touch'
import { frame } from '../texts/dictionary/frame'
import { safety } from '../texts/dictionary/safety'
import { shared } from '../texts/dictionary/shared'
import { I18N, startLanguage } from '../texts/interface-language'
import { _t, addRows, type Dictionary, dictionaryRows } from '../texts/translate'
import { KelvaraFonts } from '../ui/fonts'
import { startTips } from '../ui/tips'
import { APP } from './config'
import { limitConnections } from './connections'
import { startOffline } from './offline'
import { KelvaraPerf, startPerformanceMode } from './performance-mode'
import { KelvaraSafe } from './safe'

export interface PageStart {
  /** The rows of the screens that the page shows. Those of the shell are always there. */
  dictionaries: readonly Dictionary[]
}

export function startPage({ dictionaries }: PageStart): void {
  addRows(shared, safety, frame, ...dictionaries)
  publish({ I18N_DICT: dictionaryRows, _t, I18N })
  startLanguage()
  publish({ KelvaraSafe, APP })
  limitConnections()
  startPerformanceMode()
  publish({ KelvaraPerf })
  startTouch()
  publish({ KelvaraTouch, KelvaraBack: goBack, KelvaraFonts })
  startTips()
  startOffline()
}
