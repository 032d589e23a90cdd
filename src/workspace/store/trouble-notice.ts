// A database that can't be used is told on every page, in words that say what helps.
import { $ } from '../../shell/base/dom'
import type { Failure } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { onLongWait } from './database'
import { reopen } from './guard'
import { showNotice } from './notice-bar'
import { troubleOf } from './trouble'

/** For any error of the store; those that say nothing to the user are left to the console. */
export function tellTrouble(error: unknown): void {
  console.warn('The document database cannot be used', error)
  const trouble = troubleOf(error)
  if (!trouble) return
  const notice = showNotice('storeTrouble', (error as Failure).message, [
    trouble === 'FULL'
      ? { label: '×', title: _t('Yopish'), run: () => notice.remove() }
      : { label: _t('Sahifani qayta yuklash'), primary: true, run: () => void reopen() },
  ])
}

const WAITING = 'storeWaiting'

/** A feature that leaves an error of the store to nobody still tells it. So does whoever waits for the store. */
export function startTroubleNotices(): void {
  onLongWait(isWaiting => {
    if (!isWaiting) return $(`#${WAITING}`)?.remove()
    return showNotice(
      WAITING,
      _t(
        'Hujjatlar ombori band: uni Kelvaraning boshqa oynasi ishlatmoqda. Hujjatlaringiz joyida, biroz kuting.',
      ),
      [],
    )
  })
  addEventListener('unhandledrejection', event => {
    if (!troubleOf(event.reason)) return
    event.preventDefault()
    tellTrouble(event.reason)
  })
}
