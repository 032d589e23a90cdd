// A database that can't be used is told on every page, in words that say what helps.
import type { Failure } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { reopen } from './guard'
import { showNotice } from './notice-bar'
import { troubleOf } from './trouble'

/** For any error of the store; those that say nothing to the user are left to the console. */
export function tellTrouble(error: unknown): void {
  console.warn('The document database cannot be used', error)
  if (!troubleOf(error)) return
  showNotice('storeTrouble', (error as Failure).message, [
    { label: _t('Sahifani qayta yuklash'), primary: true, run: () => void reopen() },
  ])
}
