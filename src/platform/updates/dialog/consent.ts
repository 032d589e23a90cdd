// Whether new versions may install themselves: asked once, and to be changed in the About box at any time.

import { $, h } from '../../../shell/base/dom'
import { native } from '../../../shell/base/native'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { openFrame } from './frame'

/**
 * Milliseconds between reading the preferences and putting the question.
 */
const DELAY = 2500
/**
 * With one of these classes on the body the question is put off. This is looked at before the
 * delay, not after it.
 */
const SCREENS = '.theme-doc, .theme-sheet, .theme-slides, .theme-pdf'

/**
 * Asks by itself at a start and stores the answer as 'auto' or 'manual'. Since the question is put
 * only while the mode is 'ask', a stored answer ends it.
 */
export async function maybeAskConsent(): Promise<void> {
  const update = native()?.update
  if (!update?.getPrefs || document.body.matches(SCREENS)) return
  const preferences = await update.getPrefs()
  // The portable version is not asked, and any mode but 'ask' means that the choice is already
  // made.
  if (!preferences || preferences.portable || preferences.mode !== 'ask') return
  // The wait comes before the look for open dialogs, so one that appeared in the meantime counts
  // as well.
  await new Promise(resolve => setTimeout(resolve, DELAY))
  // Whatever the user is at comes first; the next start asks again.
  if ($('.upd-back, .m-onb, .modal-back')) return
  const automatic = await askConsent()
  // Awaited before the toast: if storing fails, the error goes to the caller and no confirmation
  // is shown.
  await update.setPrefs?.({ mode: automatic ? 'auto' : 'manual' })
  toast(
    automatic ? _t('Yangilanishlar avtomatik oʻrnatiladi') : _t('Yangi versiya chiqqanda sizdan soʻraladi'),
    3500,
  )
}

/**
 * No `dismiss` is given to the frame, so Escape, Back and a press beside the box leave it open.
 * The promise settles through one of the two buttons.
 */
function askConsent(): Promise<boolean> {
  return new Promise(resolve => {
    const answer = (label: string, automatic: boolean) =>
      h(
        'button',
        {
          type: 'button',
          class: automatic ? 'pbtn primary' : 'pbtn',
          // `frame` is declared further down, but this runs on a click, when it has long been set.
          // Closing comes first, so focus is back in its place before the caller goes on.
          onclick: () => {
            frame.close()
            resolve(automatic)
          },
        },
        label,
      )
    const yes = answer(_t('Ha, avtomatik yangilansin (tavsiya)'), true)
    const frame = openFrame({
      name: _t('Yangilanishlar'),
      title: _t('Kelvara oʻzi yangilanib tursinmi?'),
      subtitle: _t('Bir marta soʻraymiz'),
      body: [
        h(
          'p',
          null,
          _t(
            'Yangi versiyalar xatolarni tuzatadi va yangi imkoniyatlar qoʻshadi. Yangi versiya chiqqanda u internet boʻlganda orqa fonda yuklab olinadi, tekshiriladi va dasturni yopganingizda oʻzi oʻrnatiladi.',
          ),
        ),
        h(
          'p',
          { class: 'upd-note' },
          _t(
            'Hujjatlaringiz va sozlamalaringiz saqlanib qoladi. Bu tanlovni istalgan payt «Dastur haqida» oynasida oʻzgartirishingiz mumkin.',
          ),
        ),
      ],
      buttons: [answer(_t('Yoʻq, har safar soʻrasin'), false), yes],
    })
    // An element takes focus once it is in the document, so this has to follow `openFrame`.
    yes.focus()
  })
}

/** The row of the About box; nothing where the shell has no such choice. */
export function prefsControl(): HTMLElement | null {
  const update = native()?.update
  if (!update?.getPrefs) return null
  const box = h('input', { type: 'checkbox' })
  const row = h(
    'label',
    { class: 'about-row' },
    box,
    _t('Yangi versiyalarni avtomatik yuklab olish va dastur yopilganda oʻrnatish'),
  )
  // The row has been handed to the caller before the preferences arrive, so it is hidden rather
  // than left out.
  const hide = () => {
    row.hidden = true
  }
  // The row is returned at once with an empty box and is filled in later. A failed read hides it,
  // just like a platform without this choice.
  update.getPrefs().then(preferences => {
    if (!preferences || preferences.portable || preferences.mac || preferences.linux) hide()
    else box.checked = preferences.mode === 'auto'
  }, hide)
  // Ticking from code fires no 'change', so loading the preferences doesn't write them back.
  // Unticking stores 'manual' and not 'ask', so the question at the start doesn't return.
  box.addEventListener('change', () => void update.setPrefs?.({ mode: box.checked ? 'auto' : 'manual' }))
  return row
}
