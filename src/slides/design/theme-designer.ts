// A theme of the user's own: the one in force with other colours, fonts and background. The deck changes only at the end.

import { stripeOf } from '../../deck/tables/cell-colors'
import { changeTheme } from '../../deck/themes/change-theme'
import { themeLabel, themeOf } from '../../deck/themes/theme-of'
import type { DeckTheme, ThemeColors } from '../../deck/themes/types'
import { mixColors } from '../../office/colors/contrast'
import { h } from '../../shell/base/dom'
import { safeColor } from '../../shell/safe/colours'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { fontStack } from '../../shell/ui/fonts'
import { modal } from '../../shell/ui/modal'
import type { Stage } from '../stage/stage'
import { fontNames } from '../text/format/font-lists'
import { specimen, themePicture } from './theme-pictures'

/** Width of the preview; on a phone the dialog has less room. */
const previewWidth = (): number => Math.min(360, innerWidth - 76)

/**
 * The fields of the dialog come in this order, and the browser test picks them by position.
 * tableAlt has no field: read() derives it when the accent changes.
 */
const colorRoles = (): [keyof ThemeColors, string][] => [
  ['title', _t('Sarlavha')],
  ['text', _t('Matn')],
  ['muted', _t('Yordamchi matn')],
  ['accent', _t('Asosiy urgʻu rangi')],
  ['accent2', _t('Ikkinchi urgʻu rangi')],
  ['onAccent', _t('Urgʻu ustidagi matn')],
]

export async function designTheme(stage: Stage): Promise<void> {
  const { form, read } = designerForm(stage)
  const apply = await modal(_t('Mavzu konstruktori'), form, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻllash'), value: true, primary: true },
  ])
  if (!apply) return
  // The form is read after the dialog has closed; read() holds the input elements themselves, so
  // it doesn't need them on the page.
  changeTheme(stage.deck, read())
  stage.changed('deck')
}

/**
 * Starts from a deep copy of the theme in force, so nothing done in the form reaches the deck's
 * own theme.
 */
function designerForm(stage: Stage): { form: HTMLElement; read(): DeckTheme } {
  const { deck } = stage
  // Colours of a file would go on colouring the charts.
  const { scheme: _, ...base } = structuredClone(themeOf(deck))
  // A theme that is already the user's own keeps its name; one built on a ready theme begins with
  // the usual name.
  const reworked = deck.theme === 'custom' && deck.customTheme !== undefined
  const usual = _t('Mening mavzum')

  const name = h('input', { class: 'inp', value: reworked ? themeLabel(base) : usual })
  const first = colorField(_t('Fon rangi'), base.bg.c1)
  // A theme without a gradient gets a proposal for its second colour: its ground mixed with 12%
  // black. White gives 255 × 0.88 ≈ 224 in each channel, so #e0e0e0. It isn't worked out again
  // when the ground is changed in the form.
  const second = colorField(_t('Ikkinchi rang'), base.bg.c2 ?? mixColors(base.bg.c1, '#000000', 0.12))
  const gradient = tick(_t('Gradient'), base.bg.c2 !== undefined)
  const colors = colorRoles().map(([role, label]) => ({ role, ...colorField(label, base.colors[role]) }))
  const fonts = fontNames([base.fonts.title, base.fonts.body])
  const fontOf = (role: 'title' | 'body', label: string) => {
    const list = dropDown(
      fonts.map(font => [font, font] as const),
      base.fonts[role],
    )
    for (const option of list.options) option.style.fontFamily = fontStack(option.value)
    return { list, row: field(label, list) }
  }
  const title = fontOf('title', _t('Sarlavha'))
  const body = fontOf('body', _t('Matn'))
  const deco = tick(_t('Bezaklar (asosiy mavzudan)'), base.deco.length > 0)

  // Builds a new theme from the fields and, for what they don't offer, such as the angle and the
  // decorations, from the copy. Runs for each redraw of the picture and once more when the dialog
  // is applied.
  const read = (): DeckTheme => {
    const chosen = { ...base.colors }
    for (const { role, input } of colors) chosen[role] = input.value
    // The field holds six digits in lower case, so the old accent is brought to that form too;
    // otherwise one written in capitals would count as changed. A new accent gives new table
    // bands, worked out from the chosen colours; with the old one the theme's own bands stay.
    if (chosen.accent !== hex(base.colors.accent)) chosen.tableAlt = stripeOf(chosen)
    const label = name.value.trim() || usual
    return {
      key: 'custom',
      name: label,
      label,
      bg: {
        c1: first.input.value,
        ...(gradient.box.checked && { c2: second.input.value, ang: base.bg.ang ?? 90 }),
      },
      deco: deco.box.checked ? base.deco : [],
      fonts: { title: title.list.value, body: body.list.value },
      colors: chosen,
    }
  }

  const picture = h('div')
  const sample = specimen(_t('Sarlavha namunasi'), [_t('Matn namunasi'), _t('Ikkinchi band')])
  const draw = () => {
    // Hidden but not taken out, so the field keeps its place in the row while the gradient is off.
    second.element.style.visibility = gradient.box.checked ? '' : 'hidden'
    picture.replaceChildren(themePicture(deck, read(), sample, previewWidth()))
  }
  draw()
  const heading = (text: string) => h('h4', null, text)
  return {
    read,
    form: h(
      'div',
      { class: 'theme-form', oninput: draw },
      h(
        'div',
        null,
        field(_t('Mavzu nomi'), name),
        heading(_t('Fon')),
        h('div', { class: 'theme-colors' }, first.element, gradient.element, second.element),
        heading(_t('Ranglar')),
        h(
          'div',
          { class: 'theme-colors' },
          colors.map(({ element }) => element),
        ),
        heading(_t('Shriftlar')),
        h('div', { class: 'theme-fonts' }, title.row, body.row),
        deco.element,
      ),
      h(
        'div',
        null,
        picture,
        h(
          'p',
          { class: 'note' },
          _t(
            'Oʻz mavzuingiz faylda saqlanadi; boshqa taqdimot dasturlari ham shu ranglar va shriftlar bilan ochadi.',
          ),
        ),
      ),
    ),
  }
}

/** The six digits that a colour field takes. */
const hex = (color: string): string => (safeColor(color) ?? '#000000').slice(0, 7).toLowerCase()

/**
 * A colour input holds # and six digits, so the colour goes through hex first. The input is
 * returned beside its label because read() asks it for the value later.
 */
function colorField(label: string, color: string) {
  const input = h('input', { type: 'color', value: hex(color) })
  return { input, element: h('label', { class: 'choice' }, input, label) }
}
