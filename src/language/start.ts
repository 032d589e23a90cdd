// Starts the Uzbek tools of an editor's page. Call it before the page's own listeners: the apostrophes of a
// finished word are put right before anybody else sees it.

import { $ } from '../shell/base/dom'
import { publish } from '../shell/base/publish'
import { startApostrophes } from './apostrophes/while-typing'
import { Apostrof, NewAlphabet, Vivu, Vore } from './published'
import { startNewAlphabet } from './scripts/new-alphabet-dialog'
import { loadToken } from './scripts/text-service'
import { clearCache, isEnabled } from './spelling/document-check'
import { followOtherWindows } from './spelling/personal-words'
import { ready } from './spelling/speller'

/** The dictionary waits until the page has settled. */
const preloadDelay = 800

export function startUzbekTools(): void {
  publish({ Vore, Vivu, Apostrof, NewAlphabet })
  startApostrophes()
  startNewAlphabet()
  followOtherWindows(clearCache)
  void loadToken()
  // Only a page that shows the state of the spell check has one.
  if ($('#stSpell') && isEnabled()) setTimeout(ready, preloadDelay)
}
