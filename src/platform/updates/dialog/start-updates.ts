// What users hear of new versions: the dialog once for each version, then a small badge on the home page, a word after
// the update, and an answer to whoever asks.

import { $, h } from '../../../shell/base/dom'
import { native, type UpdateState } from '../../../shell/base/native'
import { readSetting, writeSetting } from '../../../shell/base/settings-store'
import { APP } from '../../../shell/start/config'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { hasChannel, openChannel } from './channel'
import { maybeAskConsent, prefsControl } from './consent'
import { startBack } from './frame'
import { isPending, updateId } from './texts'
import { openDialog, SEEN, showUpdate } from './update-dialog'

/**
 * The stored value is JSON text, quotes included, so it is compared with
 * `JSON.stringify(APP.version)` and not with the bare version.
 */
const LAST_VERSION = 'kelvara.lastVersion'

/**
 * Passing `renderBadge` along makes the badge come back when the user leaves the dialog with the
 * update still to come.
 */
const show = (state: UpdateState): void => showUpdate(state, renderBadge)

/** Offers to restart come once for each page, whatever was seen before. */
let restartOffered: string | null = null

/**
 * Takes the state asked for at the start as well as later reports, so it has to bear repeats. The
 * badge is refreshed first in any case; what follows decides whether a dialog may interrupt.
 */
async function onAvailable(state: UpdateState): Promise<void> {
  if (!isPending(state)) return
  renderBadge(state)
  const id = updateId(state.available)
  const open = openDialog()
  // A finished download changes what the button does, so an open dialog is rebuilt to offer the
  // next step.
  if (open && state.downloaded) {
    show(state)
    return
  }
  if (state.play) {
    if (state.downloaded) {
      // The id is kept in memory: a second report of the same finished download stays quiet, while
      // a reloaded page offers the restart again.
      if (restartOffered !== id) show(state)
      restartOffered = id
      return
    }
    // A failed download is told in a dialog that is already open. Otherwise the badge has to do.
    if (state.playFailed) {
      if (open) show(state)
      return
    }
    // Rebuilding now would disturb a running download; its percentages reach the open dialog
    // through `setProgress`.
    if (open && state.downloading) return
    // A critical update goes straight to the store's own immediate flow. Our dialog steps in when
    // that can't start or ends with anything but 'ok'.
    if (state.available.critical && !state.downloading) {
      const answer = await native()?.update?.playStart?.({ immediate: true })
      if (!answer?.ok || answer.result !== 'ok') show(state)
      return
    }
  }
  // The dialog writes SEEN as soon as it is built, so a second report of the same version ends
  // here with just the badge.
  if (readSetting(SEEN) !== JSON.stringify(id)) show(state)
}

/** On the home page: a button in its header, and a card where the phone's home stands. */
export function renderBadge(state: UpdateState): void {
  // Removed before the check below, so a state without an update clears old badges, and repeated
  // calls don't leave two elements with one id.
  $('#updBadge')?.remove()
  $('#updTip')?.remove()
  if (!isPending(state)) return
  const { version } = state.available
  const label = version ? _t('Yangi versiya {v}', { v: version }) : _t('Yangi versiya chiqdi')
  const onclick = () => show(state)
  // A function, because a DOM node can stand in one place only and both buttons need a dot.
  const dot = () => h('span', { class: 'upd-dot', 'aria-hidden': 'true' })
  const title = version ? _t('Kelvara {v} — batafsil koʻrish', { v: version }) : label
  $('.hero-actions')?.prepend(h('button', { type: 'button', id: 'updBadge', title, onclick }, dot(), label))
  $('.m-home')?.append(
    h(
      'button',
      { type: 'button', id: 'updTip', onclick },
      dot(),
      h('span', null, h('b', null, label), _t(' — yangilash tavsiya etiladi')),
      h('span', null, _t('Koʻrish ›')),
    ),
  )
}

/**
 * Compares the running version with the one noted at the last start. The first start finds null
 * and stays silent. The new value is written before the comparison, so the notice comes once for a
 * change. Any difference counts, a step back to an older version too.
 */
function afterUpdateNotice(): void {
  const before = readSetting(LAST_VERSION)
  const now = JSON.stringify(APP.version)
  writeSetting(LAST_VERSION, now)
  if (before === null || before === now) return
  setTimeout(
    () =>
      toast(
        _t('Kelvara {v} versiyasiga yangilandi. Nima yangi — «Dastur haqida» oynasida.', { v: APP.version }),
        5000,
      ),
    1200,
  )
}

/**
 * The channel button needs both the caller's wish and an address in the configuration.
 */
async function tell(text: string, offerChannel = false): Promise<void> {
  const answer = await modal(_t('Yangilanishlar'), h('p', { style: { maxWidth: '420px' } }, text), [
    ...(offerChannel && hasChannel() ? [{ label: _t('Telegram kanalimiz'), value: 'channel' }] : []),
    { label: 'OK', value: 'ok', primary: true },
  ])
  if (answer === 'channel') openChannel()
}

/**
 * Expects a state without a pending update: no error then means that the newest version is
 * installed. The second value says whether the channel is worth offering, which it isn't when the
 * user is offline.
 */
function answerTo({ current, error }: UpdateState): readonly [text: string, offerChannel: boolean] {
  if (!error) return [_t('Sizda eng soʻnggi versiya oʻrnatilgan: Kelvara {v}.', { v: current }), false]
  if (error.code === 'OFFLINE')
    return [
      _t(
        'Internet aloqasi yoʻq. Internetga ulangach qayta urinib koʻring — dastur ulanganda oʻzi ham tekshiradi.',
      ),
      false,
    ]
  if (error.code === 'NOT_CONFIGURED')
    return [
      _t(
        'Yangilanish serveri hali sozlanmagan. Yangi versiyalar haqidagi xabarlarni Telegram kanalimizda kuzating.',
      ),
      true,
    ]
  const err = error.message || _t('nomaʼlum xato')
  return [
    _t('Tekshirib boʻlmadi: {err}. Keyinroq qayta urinib koʻring yoki Telegram kanalimizni kuzating.', {
      err,
    }),
    true,
  ]
}

/**
 * For a check the user asked for. It shows the dialog whatever SEEN holds, and always gives an
 * answer when nothing new is found. A rejected check is passed on to the caller.
 */
async function checkNow(): Promise<UpdateState | undefined> {
  const update = native()?.update
  if (!update?.check) {
    await tell(
      _t(
        'Yangilanishlarni tekshirish faqat oʻrnatilgan Kelvara dasturida ishlaydi. Yangi versiyalar Telegram kanalimizda eʼlon qilinadi.',
      ),
      true,
    )
    return undefined
  }
  toast(_t('Yangilanishlar tekshirilmoqda...'), 1500)
  const state = await update.check()
  if (isPending(state)) {
    renderBadge(state)
    show(state)
  } else void tell(...answerTo(state))
  return state
}

/**
 * A second `init` would subscribe to the reports twice and handle each of them double.
 */
let started = false

function init(): void {
  if (started) return
  started = true
  startBack()
  afterUpdateNotice()
  const update = native()?.update
  // Back handling and the notice after an update come before this, as they don't need the native
  // updater.
  if (!update) return
  maybeAskConsent().catch(() => {
    // The question comes at a later start.
  })
  // Subscribed before the current state is asked for, so a report that comes during the question
  // isn't missed.
  update.onAvailable?.(state => void onAvailable(state))
  // Percentages without an open dialog are dropped.
  update.onProgress?.(percent => openDialog()?.setProgress(percent))
  // Without `state` the optional call skips the whole chain, `then` and `catch` included.
  void update
    .state?.()
    .then(onAvailable)
    .catch(() => {
      // A later report still comes through.
    })
}

export const UpdateUI = { init, checkNow, show, prefsControl, _renderBadge: renderBadge }
