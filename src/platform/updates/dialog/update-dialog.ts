// The dialog of a new version: what it brings, and one button that does the next step, whatever that is here.

import { h } from '../../../shell/base/dom'
import { type NativeUpdate, native, type UpdateState, type UpdateStep } from '../../../shell/base/native'
import { writeSetting } from '../../../shell/base/settings-store'
import { openableHref } from '../../../shell/safe/links'
import { _t } from '../../../shell/texts/translate'
import { openChannel } from './channel'
import { openFrame } from './frame'
import {
  howItGoes,
  isPending,
  type Mode,
  notesOf,
  type Pending,
  primaryLabel,
  sizeText,
  startOf,
  updateId,
  usualMessage,
} from './texts'

/**
 * Holds the id of the last update shown, as JSON text. `onAvailable` reads it to avoid opening the
 * same dialog again.
 */
export const SEEN = 'kelvara.update.seen'

export interface OpenDialog {
  setProgress(percent: number): void
  close(): void
}

/**
 * At most one dialog is tracked here. Steps that wait for the native side compare it with their
 * own `self` afterwards, to learn whether they still own the screen.
 */
let open: OpenDialog | null = null

export const openDialog = (): OpenDialog | null => open

/** Rebuilds the dialog when one is open. `onLeft` hears that it was closed with the update still to come. */
export function showUpdate(state: UpdateState, onLeft: (state: UpdateState) => void): void {
  if (!isPending(state)) return
  // The old dialog goes first, so it gives focus back before the new one takes it. Closed this way
  // it doesn't report to `onLeft`.
  open?.close()
  open = buildDialog(state, () => onLeft(state))
}

/**
 * Takes undefined as well, which is what an optional native call gives when the method doesn't
 * exist.
 */
const errorText = ({ error }: { error?: UpdateStep['error'] } = {}): string =>
  error?.message || _t('nomaʼlum xato')

/**
 * Builds the dialog and keeps its whole state in this closure. `mode` is the centre: `setMode`
 * paints it, `press` picks the step for it, and the steps set the next mode when the native side
 * has answered. `left` is called when the user goes away with the update still to come.
 */
function buildDialog(state: Pending, left: () => void): OpenDialog {
  const { available } = state
  // With an empty object in place of a missing updater the optional calls below give undefined,
  // which the steps treat as a failure instead of crashing.
  const update: NativeUpdate = native()?.update ?? {}
  const id = updateId(available)
  let mode: Mode = 'idle'

  const fill = h('div')
  const bar = h('div', { class: 'upd-bar', role: 'progressbar' }, fill)
  const status = h('p', { class: 'upd-status', role: 'status' })
  const primary = h('button', { type: 'button', class: 'pbtn primary', onclick: () => void press() })
  const secondary = h('button', { type: 'button', class: 'pbtn', onclick: () => dismiss() })

  // Offered while the user hasn't chosen yet, and not where the store or the portable version goes
  // its own way.
  const asksPreference = state.mode === 'ask' && !state.portable && !state.store && update.getPrefs
  const always = h('input', { type: 'checkbox', checked: true })
  let preference: HTMLElement | null = asksPreference
    ? h('label', { class: 'upd-note' }, always, _t('Bundan keyin yangi versiyalar avtomatik oʻrnatilsin'))
    : null

  // The size of the actual download is preferred to the general one. A size of 0 or none leaves
  // the size out of the line.
  const size = available.downloadSize ?? available.size
  const own = _t('Sizdagi versiya: {v}', { v: state.current })
  const notes = notesOf(available)
  const frame = openFrame({
    name: _t('Yangi versiya chiqdi'),
    title: state.downloaded ? _t('Yangi versiya tayyor') : _t('Yangi versiya chiqdi'),
    subtitle: [`Kelvara ${available.version}`.trim(), available.date].filter(Boolean).join(' · '),
    body: [
      h(
        'p',
        { class: 'muted' },
        size
          ? _t('Sizdagi versiya: {v} · Yuklanadigan hajm: {size}', { v: state.current, size: sizeText(size) })
          : own,
      ),
      h('h4', null, _t('Nima yangi')),
      notes.length > 0
        ? h(
            'ul',
            null,
            notes.map(line => h('li', null, line)),
          )
        : h('p', null, _t('Oʻzgarishlar roʻyxati berilmagan.')),
      bar,
      preference ?? '',
      status,
      h('p', { class: 'upd-note' }, howItGoes(state)),
    ],
    buttons: [secondary, primary],
    dismiss: () => dismiss(),
  })

  const self: OpenDialog = {
    setProgress(percent) {
      // A percentage that comes late, say after an error, must not overwrite the label and status
      // of the new mode.
      if (mode !== 'downloading') return
      fill.style.width = `${percent}%`
      primary.textContent = _t('Yuklanmoqda {p}%', { p: percent })
      status.textContent = _t('Yuklab olinmoqda: {p}%', { p: percent })
    },
    close() {
      frame.close()
      // Cleared only while it still points here, so a dialog that has been replaced can't
      // unregister its successor.
      if (open === self) open = null
    },
  }

  // The one place that changes `mode`, so button, bar and status can't drift apart. Leaving out
  // the message, or passing undefined, gives the usual text; an empty string stays empty.
  function setMode(next: Mode, message = usualMessage(next, state)): void {
    mode = next
    const busy = next === 'downloading' || next === 'installing'
    status.textContent = message
    status.classList.toggle('error', next === 'error')
    bar.hidden = next !== 'downloading' && next !== 'ready'
    if (next === 'ready') fill.style.width = '100%'
    // Blocks a second press while a step runs. The other button stays usable, so the dialog can
    // still be closed.
    primary.disabled = busy
    primary.textContent = primaryLabel(next, state)
    secondary.textContent = next === 'ready' && !state.mac ? _t('Yopganda oʻrnatilsin') : _t('Keyinroq')
  }

  const seen = () => writeSetting(SEEN, JSON.stringify(id))

  // Closes before reporting, so `left` runs when this dialog is no longer registered as open.
  function leave(): void {
    self.close()
    left()
  }

  function dismiss(): void {
    // What is under way goes on without the dialog.
    if (mode === 'downloading' || mode === 'installing') {
      self.close()
      return
    }
    seen()
    leave()
  }

  // The width is reset by hand, because `setMode` sets it for 'ready' alone and a failed try may
  // have left it halfway.
  function beginDownload(): void {
    setMode('downloading', _t('Yuklab olinmoqda: {p}%', { p: 0 }))
    fill.style.width = '0'
  }

  // Lets the store update within the app. A flexible update that was accepted keeps the dialog
  // open as a download, and its progress arrives from outside through `setProgress`. The other
  // outcomes end the dialog.
  async function storeInApp(): Promise<void> {
    seen()
    const answer = await update.playStart?.()
    // The user may have closed the dialog, or a report rebuilt it, during the wait; this one must
    // then touch nothing.
    if (open !== self) return
    if (answer?.ok && answer.type === 'flexible' && answer.result === 'ok') {
      beginDownload()
      return
    }
    // A cancel or an immediate flow that came back has been dealt with in the store's own screen.
    // For anything else, such as a failed call, the store page is the way out.
    const decided = answer?.ok && (answer.result === 'canceled' || answer.type === 'immediate')
    if (!decided) update.openStore?.()
    leave()
  }

  async function restart(): Promise<void> {
    setMode('installing', _t('Kelvara qayta ishga tushirilmoqda...'))
    const answer = await update.playRestart?.()
    // Back to 'restart' and not to 'error', since there a press would start a download instead of
    // trying the restart again.
    if (!answer?.ok) setMode('restart', _t('Oʻrnatib boʻlmadi: {err}', { err: errorText(answer) }))
  }

  // Hands the download to the browser. On success the mode stays 'apk', so the button remains
  // usable if the file has to be fetched once more.
  async function installer(): Promise<void> {
    const answer = await update.openApk?.()
    if (!answer?.ok) {
      setMode('error', _t('Havolani ochib boʻlmadi: {err}', { err: errorText(answer) }))
      return
    }
    seen()
    setMode(
      'apk',
      _t(
        'Yuklab olish brauzerda boshlandi. Fayl yuklangach, uni oching va «Oʻrnatish»ni bosing (telefon soʻrasa, brauzerga oʻrnatish uchun ruxsat bering).',
      ),
    )
  }

  // On success nothing more is painted and the button stays blocked. After a failure the mode is
  // 'error', from which the next press downloads again.
  async function install(): Promise<void> {
    const message = available.patch
      ? _t('Yangilanish qoʻllanmoqda, dastur qayta ochiladi...')
      : state.mac
        ? _t('Yangi versiya fayli ochilmoqda, dastur yopiladi...')
        : _t('Oʻrnatuvchi ishga tushirilmoqda, dastur yopiladi...')
    setMode('installing', message)
    const answer = await update.install?.()
    if (!answer?.ok) setMode('error', _t('Oʻrnatib boʻlmadi: {err}', { err: errorText(answer) }))
  }

  async function download(): Promise<void> {
    beginDownload()
    const answer = await update.download?.()
    // Closing the dialog doesn't stop the download, so its answer may come when this dialog is
    // gone.
    if (open !== self) return
    if (answer?.downloaded) setMode('ready')
    else
      setMode(
        'error',
        _t('Yuklab boʻlmadi: {err}. Internet aloqasini tekshirib, qayta urinib koʻring.', {
          err: errorText(answer),
        }),
      )
  }

  /** Web pages only: an address from a list of news opens nothing else. */
  function openPage(): void {
    // Portable users go to the channel even when there is an address. So does everyone whose
    // address is refused or isn't http or https.
    const address = openableHref(available.url)
    if (!state.portable && address && /^https?:/i.test(address)) window.open(address, '_blank', 'noopener')
    else openChannel()
  }

  // The single handler of the main button. The preference is stored at the first press and its box
  // removed, so a retry doesn't write it again.
  async function press(): Promise<void> {
    if (preference) {
      void update.setPrefs?.({ mode: always.checked ? 'auto' : 'manual' })
      preference.remove()
      preference = null
    }
    try {
      // The order counts: 'store' with Play has to be tried before the plain 'store' below. What
      // remains, 'idle' and 'error' without an apk, downloads.
      if (mode === 'store' && state.play) await storeInApp()
      else if (mode === 'restart') await restart()
      else if (mode === 'store') {
        seen()
        update.openStore?.()
        leave()
      } else if (mode === 'apk' || (mode === 'error' && state.apk)) await installer()
      else if (mode === 'manual') openPage()
      else if (mode === 'ready') await install()
      else await download()
    } catch (error) {
      // Native calls may also reject. Without this the mode could stay busy and the button blocked
      // for good.
      const err = error instanceof Error ? error.message : String(error)
      setMode('error', _t('Oʻrnatib boʻlmadi: {err}', { err }))
    }
  }

  // The mode is set first, because `setProgress` ignores percentages outside 'downloading'. A
  // download already at 40 thus opens with the bar at 40%.
  const start = startOf(state)
  setMode(start.mode, start.message)
  if (start.mode === 'downloading') self.setProgress(state.progress ?? 0)
  // Noted when shown and not when answered, so the same version doesn't open the dialog at the
  // next start even if the app is closed meanwhile.
  seen()
  primary.focus()
  return self
}
