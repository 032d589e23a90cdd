// Chooses an office stamp, or words of the user's own in one, and hands it over to be placed.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import type { MarkEditor } from '../marks/editor'
import type { Colour } from '../screen/mark'
import { today } from '../tools/today'
import { stampPicture } from './stamp-picture'

const [BLUE, GREEN, RED, GREY] = ['#1d4ed8', '#15803d', '#b91c1c', '#475569'] as const
/**
 * The greatest width at which a stamp is placed; a narrower one keeps its own size.
 */
const MOST = 220

/**
 * A function, so the titles are translated when it is called and not while the module loads. Each
 * call gives new pairs in the same order, which the dialog relies on to match buttons with stamps
 * by their place.
 */
const stamps = (): readonly (readonly [title: string, color: Colour])[] => [
  [_t('TASDIQLANDI'), BLUE],
  [_t('ASLIGA TOʻGʻRI'), BLUE],
  [_t('QABUL QILINDI'), GREEN],
  [_t('KOʻRIB CHIQILDI'), GREEN],
  [_t('RAD ETILDI'), RED],
  [_t('SHOSHILINCH'), RED],
  [_t('MAXFIY'), RED],
  [_t('NUSXA'), GREY],
]

export async function stampDialog(editor: MarkEditor): Promise<void> {
  if (!editor.mayMark()) return
  // The first stamp is chosen to begin with. The default only gives the type checker a value for
  // an empty list.
  let [chosen = ['', BLUE] as const] = stamps()
  const date = tick(_t('Bugungi sanani qoʻshish'), true)
  const more = h('input', { class: 'inp', placeholder: _t('Masalan: Direktor A. Karimov') })
  const own = h('input', { class: 'inp', placeholder: _t('Oʻz yozuvingiz (ixtiyoriy)') })
  const preview = h('img', { alt: '' })

  // Read afresh from the fields at each call. Own words replace the title but keep the colour of
  // the chosen stamp; an unticked date or a blank line is dropped, so it takes up no height in the
  // picture.
  const words = () => {
    const [title, color] = chosen
    return {
      title: (own.value.trim() || title).toLocaleUpperCase(),
      color,
      lines: [date.box.checked ? today() : '', more.value.trim()].filter(Boolean),
    }
  }
  const picture = () => {
    const { title, color, lines } = words()
    return stampPicture(title, color, lines)
  }
  // Reads `buttons`, which is declared further down, so it must not run before they are built.
  const show = () => {
    preview.src = picture().url
    preview.alt = words().title
    for (const [at, [title]] of stamps().entries()) {
      const button = buttons[at]
      // Titles are compared, since `stamps()` has just made new pairs and `chosen` would equal
      // none of them by identity.
      if (button) button.ariaPressed = `${title === chosen[0]}`
    }
  }
  const buttons = stamps().map(stamp => {
    const [title, color] = stamp
    return h(
      'button',
      {
        type: 'button',
        title,
        onclick() {
          chosen = stamp
          // Otherwise words typed earlier would go on hiding the title that was just picked.
          own.value = ''
          show()
        },
      },
      h('img', { src: stampPicture(title, color, []).url, alt: title }),
    )
  })
  for (const input of [date.box, more, own]) input.addEventListener('input', show)
  const body = h(
    'div',
    { class: 'stamp-form' },
    h('div', { class: 'stamp-choice' }, buttons),
    date.element,
    field(_t('Qoʻshimcha qator'), more),
    field(_t('Oʻz yozuvingiz'), own),
    h('div', { class: 'stamp-preview' }, h('span', null, _t('Koʻrib chiqish')), preview),
  )
  show()
  const ok = await modal(_t('Muhr qoʻyish'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Joylashtirish##imzo'), value: true, primary: true },
  ])
  if (!ok) return
  const { title, lines } = words()
  const { url, width, height } = picture()
  // Wide stamps shrink with their proportions kept: 440 by 60 is placed as 220 by 30, while 150 by
  // 48 stays as it is.
  const shown = Math.min(MOST, width)
  editor.place({
    type: 'stamp',
    url,
    text: [title, ...lines].join(' · '),
    width: shown,
    height: (height * shown) / width,
  })
}
