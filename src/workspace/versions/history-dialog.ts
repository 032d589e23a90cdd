// The history that the user sees: each version with its time, reason and size, to look at or to go back to.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { confirm, modal } from '../../shell/ui/modal'
import { Store } from '../store/documents'
import type { VersionInfo } from '../store/types'
import { fmtSize, fmtWhen, shownReason } from './version-texts'

/**
 * What the dialog leaves to its caller, as it doesn't know the shape of a version's data.
 */
export interface HistoryActions {
  preview(data: unknown): HTMLElement | Promise<HTMLElement>
  /** False when the version is gone. */
  restore(vid: string): Promise<boolean>
}

/**
 * Expects the newest version first, since the first row is marked as the latest. The promise
 * settles once the dialog is closed.
 */
export async function showHistory(
  name: string,
  versions: readonly VersionInfo[],
  actions: HistoryActions,
): Promise<void> {
  const list = h('div', { class: 'version-list' })
  // `close` finds the dialog through this element, which works only after `modal` has put it on
  // the page; it therefore looks at the moment of the click.
  const body = h(
    'div',
    { class: 'versions' },
    h(
      'p',
      { class: 'muted' },
      _t(
        'Hujjat oʻzgarganda har 3 daqiqada, har Ctrl+S da va yopilganda versiya saqlanadi (oxirgi 50 tasi).',
      ),
      ' ',
      _t('«Tiklash» bosilganda joriy holat ham versiya sifatida saqlanib qoladi.'),
    ),
    list,
  )
  // Going back to a version ends the dialog as its own button does.
  const close = () => $('.mfoot button', body.closest('.modal') ?? body)?.click()
  // Shared by the list and the preview, so both ways ask before anything is restored. When the
  // version is gone the dialog stays open, and another can be chosen.
  const restore = async (version: VersionInfo, question: string) => {
    if (!(await confirm(_t('Versiyani tiklash'), question, _t('Tiklash')))) return
    if (await actions.restore(version.vid)) close()
  }

  if (versions.length === 0) list.append(h('p', { class: 'muted' }, _t('Versiyalar hali yoʻq.')))
  for (const [position, version] of versions.entries()) {
    const when = fmtWhen(version.ts)
    list.append(
      h(
        'div',
        { class: 'version' },
        h(
          'div',
          { class: 'version-text' },
          h('div', null, position === 0 ? _t('{when} (eng oxirgi)', { when }) : when),
          h(
            'div',
            { class: 'muted' },
            joined(shownReason(version.reason), version.label, fmtSize(version.size)),
          ),
        ),
        h(
          'button',
          { type: 'button', class: 'pbtn', onclick: () => showVersion(version, actions, restore) },
          _t('Koʻrish'),
        ),
        h(
          'button',
          {
            type: 'button',
            class: 'pbtn primary',
            onclick: () =>
              restore(
                version,
                _t(
                  '{when} holati tiklansinmi? Joriy holat avval versiya sifatida saqlanadi, shuning uchun hech narsa yoʻqolmaydi.',
                  { when },
                ),
              ),
          },
          _t('Tiklash'),
        ),
      ),
    )
  }
  // Waiting starts only after all rows are in the list.
  await modal(_t('Versiyalar tarixi — {name}', { name }), body, [{ label: _t('Yopish'), value: true }])
}

/**
 * Opens over the list, and hands the choice back to the `restore` of `showHistory`, which also
 * closes the list.
 */
async function showVersion(
  version: VersionInfo,
  { preview }: HistoryActions,
  restore: (version: VersionInfo, question: string) => Promise<void>,
): Promise<void> {
  // The list carries only particulars, so the content is read here, on demand. A version that has
  // meanwhile vanished opens nothing.
  const whole = await Store.getVersion(version.vid)
  if (!whole) return
  // The preview is awaited while the arguments are put together, so the window appears with its
  // content already in place.
  const chosen = await modal(
    _t('Versiyani koʻrish'),
    h(
      'div',
      { class: 'versions' },
      h(
        'p',
        { class: 'muted' },
        joined(_t('Faqat koʻrish uchun'), fmtWhen(whole.ts), shownReason(whole.reason), whole.label),
      ),
      h('div', { class: 'version-preview' }, await preview(whole.data)),
    ),
    [
      { label: _t('Yopish'), value: false },
      { label: _t('Shu versiyani tiklash'), value: true, primary: true },
    ],
  )
  // Choosing to restore here still leads to the confirmation, with a question of its own.
  if (chosen) await restore(version, _t('Joriy holat avval versiya sifatida saqlanadi. Davom etilsinmi?'))
}

/**
 * Empty parts drop out, so a version without a label shows no doubled dot: 'a', '' and 'b' give 'a
 * · b'.
 */
const joined = (...parts: string[]): string => parts.filter(Boolean).join(' · ')
