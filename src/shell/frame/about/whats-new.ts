// The second tab: an update that waits, then every release with what it brought.

import { type Child, h } from '../../base/dom'
import { loadScriptOnce } from '../../base/load-script'
import { native } from '../../base/native'
import { published } from '../../base/publish'
import { APP } from '../../start/config'
import { _t, currentLanguage } from '../../texts/translate'
import { followLinks, joined } from './links'
import { checkUpdates } from './updates'

/**
 * Hands out a section with a placeholder at once and fills it later, when the shell has been asked
 * for an update and the changelog script has been loaded. Both questions turn a failure into an
 * empty answer, so the placeholder gives way to whatever is known. A waiting update and a past
 * release have the same shape and share the drawing of heading and notes.
 */
interface Release {
  version: string
  /** YYYY-MM-DD */
  date?: string
  notes?: readonly string[]
  /**
   * The suffix is the language code: notes() puts the field name together from it, so a further
   * language needs a field of the same pattern.
   */
  notes_ru?: readonly string[]
  notes_en?: readonly string[]
}

export const whatsNewSection = (): HTMLElement =>
  h('section', null, h('p', { class: 'about-muted' }, _t('Yuklanmoqda...')))

export async function fillWhatsNew(section: HTMLElement): Promise<void> {
  const update = await availableUpdate()
  const releases = await releaseNotes()
  const links = followLinks()
  const parts: Child[] = [
    update &&
      h(
        'div',
        { class: 'about-update' },
        heading(_t('Yangi versiya: {v}', { v: update.version }), update.date),
        notes(update),
        h(
          'button',
          { type: 'button', class: 'pbtn primary', onclick: checkUpdates },
          _t('Batafsil va yangilash'),
        ),
      ),
    releases.length === 0 && h('p', { class: 'about-muted' }, _t('Oʻzgarishlar tarixi topilmadi.')),
    ...releases.map(release => {
      const v = release.version
      // The installed release is found by exact equality of the version strings.
      const title = v === APP.version ? _t('Versiya {v} (oʻrnatilgan)', { v }) : _t('Versiya {v}', { v })
      return h('div', null, heading(title, release.date), notes(release))
    }),
    links.length > 0 && h('p', { class: 'about-muted' }, _t('Keyingi yangiliklar:'), ' ', joined(links)),
  ]
  // A condition that failed leaves undefined or false in the list. replaceChildren would write
  // these out as text, so just the nodes pass.
  section.replaceChildren(...parts.filter(part => part instanceof Node))
}

async function availableUpdate(): Promise<Release | undefined> {
  try {
    return (await native()?.update?.state?.())?.available
  } catch {
    // Without an answer there is nothing to offer.
    return undefined
  }
}

async function releaseNotes(): Promise<readonly Release[]> {
  const known = () => published<unknown>('CHANGELOG')
  // The script publishes the list as it runs, which is why known() is asked again after the load.
  if (!known())
    await loadScriptOnce('scripts/changelog.js').catch(() => {
      // The line about the missing history says it.
    })
  const list = known()
  return Array.isArray(list) ? list : []
}

const heading = (title: string, date?: string): HTMLElement =>
  h('h4', null, title, date && h('small', null, date))

/** In the interface language; in Uzbek where the release has no other. */
function notes(release: Release): HTMLElement {
  const language = currentLanguage()
  const own = language === 'uz' ? undefined : release[`notes_${language}`]
  // An empty list counts as missing: with 'ru' and notes_ru = [] the length is 0 and the Uzbek
  // notes are shown.
  const lines = own?.length ? own : (release.notes ?? [])
  return h(
    'ul',
    null,
    lines.map(line => h('li', null, line)),
  )
}
