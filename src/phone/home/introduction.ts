// Three pages for whoever opens the suite on a phone for the first time.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { remember } from '../layout/settings'

/** The setting that says that the suite has been introduced. */
export const KNOWN = 'onboarded'

/** A finger that moved less meant no page, in px. */
const SWIPE = 50

/**
 * One page as data. introduce turns each into a section of the track, and the picture nodes move
 * into it, so a Page serves one overlay only.
 */
interface Page {
  picture: Node[]
  title: string
  text: string
}

/**
 * The alt texts stay empty because the title beside the pictures says the same in words.
 */
const pictures = (names: string[]) => names.map(name => h('img', { src: `brand/icon-${name}.svg`, alt: '' }))
/**
 * An array of one, to fit the picture of a Page.
 */
const sign = (name: string) => [h('span', { html: icon(name) })]

/**
 * A function, so that the texts are translated and the nodes made at each call and not while the
 * module loads.
 */
const pages = (): Page[] => [
  {
    picture: pictures(['hujjat', 'jadval', 'taqdimot']),
    title: _t('Hujjat, jadval va taqdimot — bitta ilovada'),
    text: _t(
      'Xat va ariza yozing, jadval tuzing, taqdimot tayyorlang. Word, Excel va PowerPoint fayllari bilan mos ishlaydi.',
    ),
  },
  {
    picture: sign('save'),
    title: _t('Hech narsa yoʻqolmaydi'),
    text: _t(
      'Kelvara har bir oʻzgarishni oʻzi saqlab boradi. Internet shart emas — hammasi telefoningizda ishlaydi.',
    ),
  },
  {
    picture: sign('translit'),
    title: _t('Lotin ↔ Кирилл va imlo'),
    text: _t('Matnni bir tugmada boshqa yozuvga oʻgiring. Xato soʻzlar qizil chiziq bilan koʻrsatiladi.'),
  },
]

/**
 * Lays all pages into one track and shifts it to show one at a time. Buttons and swipes both go
 * through show, which alone changes current. The way out is finish, called by the skip button and
 * by the next button on the last page.
 */
export function introduce(): void {
  const all = pages()
  const last = all.length - 1
  let current = 0
  // Where the finger went down; undefined while no touch is followed.
  let start: number | undefined

  const track = h(
    'div',
    { class: 'm-onb-track' },
    all.map(({ picture, title, text }) =>
      h('section', null, h('div', { class: 'm-onb-pic' }, picture), h('h2', null, title), h('p', null, text)),
    ),
  )
  const dots = all.map(() => h('i'))
  const next = h('button', {
    type: 'button',
    class: 'm-onb-next',
    // current is read at the press: with three pages, 0 and 1 lead on and 2, the last, finishes.
    onclick: () => (current === last ? finish() : show(current + 1)),
  })
  const overlay = h(
    'div',
    {
      class: 'm-onb no-print',
      role: 'dialog',
      'aria-modal': 'true',
      tabindex: -1,
      'aria-label': _t('Kelvara bilan tanishuv'),
    },
    h('button', { type: 'button', class: 'skip', onclick: finish }, _t('Oʻtkazib yuborish##onb')),
    track,
    h('div', { class: 'm-onb-dots', 'aria-hidden': 'true' }, dots),
    next,
  )

  // The page is clamped, so callers may ask for one beyond the ends: -1 gives 0 and 3 gives 2. A
  // swipe past the last page therefore stays there and doesn't finish.
  function show(page: number): void {
    current = Math.min(last, Math.max(0, page))
    // Percent count from the track's own width: page 2 shifts it by -200%.
    track.style.transform = `translateX(${-100 * current}%)`
    // Shifted pages are still in the document; inert keeps focus and screen readers out of them.
    for (const [i, section] of [...track.children].entries()) section.toggleAttribute('inert', i !== current)
    for (const [i, dot] of dots.entries()) dot.classList.toggle('on', i === current)
    next.textContent = current === last ? _t('Boshlash') : _t('Keyingi')
  }
  // The setting is written only here, so a page closed halfway through the introduction shows it
  // again next time. The touch listeners hang on the overlay and go with it.
  function finish(): void {
    remember(KNOWN, '1')
    overlay.remove()
  }

  // Passive, as the listener never cancels the touch and the browser needn't wait for it.
  overlay.addEventListener(
    'touchstart',
    ({ touches: [finger] }) => {
      start = finger?.clientX
    },
    { passive: true },
  )
  // A lifted finger is no longer in touches, only in changedTouches.
  overlay.addEventListener('touchend', ({ changedTouches: [finger] }) => {
    const moved = finger && start !== undefined ? finger.clientX - start : 0
    start = undefined
    // From 200 to 120 is -80, to the left: the next page. A move of exactly 50 turns nothing.
    if (Math.abs(moved) > SWIPE) show(current + (moved < 0 ? 1 : -1))
  })
  // A touch that the browser takes over ends without touchend and must turn no page.
  overlay.addEventListener('touchcancel', () => {
    start = undefined
  })
  // Sets the first dot, the button's label and the inert pages before anything is seen; the button
  // has no text until then.
  show(0)
  // Only an element in the document takes the focus, so this comes before focus.
  document.body.append(overlay)
  // The choice of a language, when it is open, comes first.
  if (!$('.lang-pick')) overlay.focus({ preventScroll: true })
}
