// The first call of every page's entry module. After it texts are translated, the performance mode is
// chosen and the page-level objects stand; then the entry builds its frame and starts its features.

import { publish } from '../base/publish'
import { goBack } from '../input/back'
import { nameTab } from '../input/keys'
import { KelvaraTouch, startTouch } from '../input/touch'
import { defaultNames } from '../texts/dictionary/default-names'
import { I18N, startLanguage } from '../texts/interface-language'
import { broughtTexts } from '../texts/texts-script'
import { _t, addRows, dictionaryRows } from '../texts/translate'
import { KelvaraFonts } from '../ui/fonts'
import { startTypingWatch } from '../ui/late-modal'
import { startTips } from '../ui/tips'
import { APP } from './config'
import { limitConnections } from './connections'
import { startOffline } from './offline'
import { startPageParts } from './page-parts'
import { KelvaraPerf, startPerformanceMode } from './performance-mode'
import { KelvaraSafe } from './safe'

export function startPage(): void {
  startPageParts()
  addRows(defaultNames, ...broughtTexts())
  publish({ I18N_DICT: dictionaryRows, _t, I18N })
  startLanguage()
  publish({ KelvaraSafe, APP })
  limitConnections()
  startPerformanceMode()
  publish({ KelvaraPerf })
  nameTab()
  startTouch()
  publish({ KelvaraTouch, KelvaraBack: goBack, KelvaraFonts })
  startTips()
  startTypingWatch()
  startOffline()
}
