// The upper half of the home screen: the band with the suite's name, the tiles, and the bar that opens a file.

import { h } from '../../shell/base/dom'
import { about } from '../../shell/frame/about/open-about'
import { APP } from '../../shell/start/config'
import { chooseLanguage, languageList } from '../../shell/texts/interface-language'
import { _t, currentLanguage } from '../../shell/texts/translate'
import { icon, svgIcon } from '../../shell/ui/icons'
import { menu } from '../../shell/ui/menu'
import { shownKinds } from './kinds'
import { pickAndOpen } from './opening'
import { tiles } from './tiles'

const GLOBE = '<circle cx="12" cy="12" r="9"/><path d="M3 12h18M12 3c-5 5-5 13 0 18M12 3c5 5 5 13 0 18"/>'

/**
 * The section takes its name from the heading inside the band, by the id heroTitle.
 */
export const startBlock = (): HTMLElement =>
  h('section', { class: 'hero', 'aria-labelledby': 'heroTitle' }, band(), tiles(), openBar(), promises())

/**
 * The cloudBox stays empty here: startHome looks it up by its id once the block is in the page and
 * has the cloud widget mounted in it. The sentence under the heading names only the kinds that
 * shownKinds lets through, so it agrees with the tiles.
 */
function band(): HTMLElement {
  return h(
    'div',
    { class: 'hero-band' },
    h(
      'header',
      { class: 'hero-bar' },
      h('img', { class: 'hero-icon', src: 'brand/icon.svg', alt: '' }),
      h('img', { id: 'appname', src: 'brand/wordmark-white.svg', alt: APP.name }),
      h('span', { class: 'space' }),
      h('div', { class: 'hero-actions' }, h('div', { id: 'cloudBox' }), languageButton(), aboutButton()),
    ),
    h('h1', { id: 'heroTitle' }, _t('Nima qilamiz?')),
    h(
      'p',
      null,
      _t('Yangi fayl yarating yoki kompyuterdagi faylni oching — {kinds}.', {
        kinds: inWords(shownKinds().map(({ office }) => office)),
      }),
    ),
  )
}

/** "Word, Excel va PDF". */
const inWords = (names: string[]): string =>
  names.length > 1
    ? _t('{names} va {last}', { names: names.slice(0, -1).join(', '), last: names.at(-1) ?? '' })
    : names.join()

/**
 * The button shows the code of the current language in capitals, and a click opens the menu of
 * languages under the same title that the button has.
 */
function languageButton(): HTMLElement {
  const title = _t('Interfeys tili')
  const button = h(
    'button',
    { type: 'button', class: 'btn', id: 'langTop', title, 'aria-haspopup': 'menu', onclick: open },
    h('span', { html: svgIcon(GLOBE) }),
    currentLanguage().toUpperCase(),
  )
  // The list is asked for anew at each click, so the mark stands at the language that is active at
  // that moment. Being a function declaration, open can be handed to the button above it, and it
  // uses the button only when clicked.
  function open(): void {
    const items = languageList().map(({ code, name, active }) => ({
      label: name,
      on: active,
      action: () => void chooseLanguage(code),
    }))
    menu(button, [{ header: title }, ...items])
  }
  return button
}

/**
 * The button has only a picture, so its name for screen readers comes from aria-label.
 */
const aboutButton = (): HTMLElement =>
  h('button', {
    type: 'button',
    class: 'btn',
    id: 'aboutTop',
    title: _t('Dastur haqida'),
    'aria-label': _t('Dastur haqida'),
    html: icon('info'),
    onclick: about,
  })

/**
 * The whole bar is one button; what looks like a second one at its end is a span, since a button
 * may not hold another. PDF has no older extension and drops out of the second list: with all four
 * kinds and no screen for '.doc', the types read ".docx .xlsx .pptx .pdf" and the old ones ".xls
 * .ppt".
 */
function openBar(): HTMLElement {
  const kinds = shownKinds()
  // pickAndOpen is called without arguments on purpose: handed over directly, it would take the
  // click event for its list of extensions instead of using the default.
  return h(
    'button',
    { type: 'button', id: 'openBtn', class: 'open-bar', onclick: () => pickAndOpen() },
    h('span', { id: 'openIco', class: 'open-icon', html: icon('folder') }),
    h(
      'span',
      { class: 'open-text' },
      h('b', null, _t('Faylni ochish')),
      h(
        'span',
        null,
        _t('{types}, eski {old} — yoki faylni shu oynaga sudrab tashlang', {
          types: kinds.map(({ ext }) => ext).join(' '),
          old: kinds.flatMap(({ oldExt }) => oldExt ?? []).join(' '),
        }),
      ),
    ),
    h('span', { class: 'pbtn primary' }, _t('Kompyuterdan tanlash')),
  )
}

/**
 * The texts are translated at the call and not when the module loads, so they come in the language
 * that is set when the block is built.
 */
function promises(): HTMLElement {
  const texts = [
    _t('Bepul, reklamasiz'),
    _t('Roʻyxatdan oʻtish shart emas'),
    _t('Internetsiz ishlaydi'),
    _t('Har oʻzgarish oʻzi saqlanadi'),
    _t('Lotin ↔ Кирилл va imlo'),
  ]
  return h(
    'ul',
    { id: 'promise', class: 'promise' },
    texts.map(text => h('li', null, h('span', { html: icon('check') }), text)),
  )
}
