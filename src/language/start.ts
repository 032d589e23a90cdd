// Starts the Uzbek tools of an editor's page. Call it before the page's own listeners: the apostrophes of a
// finished word are put right before anybody else sees it.

import { whenIdle } from '../shell/base/breath'
import { publish } from '../shell/base/publish'
import { startApostrophes } from './apostrophes/while-typing'
import { Apostrof, NewAlphabet, Vivu, Vore } from './published'
import { startNewAlphabet } from './scripts/letter-chips'
import { loadToken } from './scripts/text-service'
import { clearCache } from './spelling/document-check'
import { followOtherWindows } from './spelling/personal-words'

export function startUzbekTools(): void {
  publish({ Vore, Vivu, Apostrof, NewAlphabet })
  startApostrophes()
  startNewAlphabet()
  followOtherWindows(clearCache)
  whenIdle(() => void loadToken())
}
