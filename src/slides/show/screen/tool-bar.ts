// The speaker's tools over the slide, or under it in the console.

import { $$, h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { colourName } from '../../../shell/ui/colour-names'
import { icon } from '../../../shell/ui/icons'
import type { Show } from '../show'
import { openSlideGrid } from './slide-grid'
import { PEN_COLORS } from './tools'

interface ToolButton {
  /**
   * Serves three ends: the drawing of the icon, the data-tool by which update() finds the button,
   * and the test that leaves endShow out of the console.
   */
  name: string
  label: string
  /**
   * Only shown in the tooltip; the bar itself binds no keys.
   */
  keys?: string
  press: (show: Show) => void
}

/**
 * A function, so that the labels are translated when a bar is made and not when the module loads.
 * '-' stands for a dividing line and 'colors' for the row of swatches.
 */
const buttons = (): (ToolButton | '-' | 'colors')[] => [
  { name: 'prev', label: _t('Oldingi'), keys: '←', press: show => show.act('prev') },
  { name: 'next', label: _t('Keyingi'), keys: '→', press: show => show.act('next') },
  '-',
  { name: 'pen', label: _t('Qalam'), keys: 'Ctrl+P', press: show => show.tools.toggle('pen') },
  'colors',
  {
    name: 'laser',
    label: _t('Lazer koʻrsatkich'),
    keys: 'Ctrl+L',
    press: show => show.tools.toggle('laser'),
  },
  { name: 'eraser', label: _t('Chizilganlarni oʻchirish'), keys: 'E', press: show => show.tools.erase() },
  '-',
  { name: 'slideGrid', label: _t('Barcha slaydlar'), press: openSlideGrid },
  { name: 'blackScreen', label: _t('Qora ekran'), keys: 'B', press: show => show.act('black') },
  { name: 'endShow', label: _t('Namoyishni tugatish'), keys: 'Esc', press: show => show.act('stop') },
]

export interface ToolBar {
  element: HTMLElement
  /** Marks the chosen tool and colour. */
  update(): void
}

export function createToolBar(show: Show): ToolBar {
  const element = h(
    'div',
    { class: 'show-tools', role: 'toolbar', 'aria-label': _t('Namoyish asboblari') },
    buttons().map(button => {
      if (button === '-') return h('i', { class: 'show-line' })
      if (button === 'colors') return colors(show)
      // The console ends by a button of its own.
      return button.name === 'endShow' && show.role === 'presenter' ? null : toolButton(show, button)
    }),
  )
  // What is pressed here neither goes on to the slide nor takes the keys.
  for (const type of ['pointerdown', 'mousedown', 'click'])
    element.addEventListener(type, event => {
      // The bar hears these events as they bubble, after the pressed button has had them, so the
      // button's own onclick still runs.
      event.stopPropagation()
      // Cancelling mousedown keeps the focus where it was; the click that follows still comes.
      if (type === 'mousedown') event.preventDefault()
    })
  // Reads the chosen tool and colour afresh. Creating the bar doesn't call it, so the buttons
  // carry no pressed state until the first call.
  const update = () => {
    const { tool, color } = show.tools
    // These two stay on until switched off. The eraser acts at once and has no state to mark.
    for (const name of ['pen', 'laser'] as const)
      for (const button of $$(`[data-tool=${name}]`, element)) {
        button.classList.toggle('on', tool === name)
        button.ariaPressed = String(tool === name)
      }
    for (const swatch of $$('[data-color]', element)) {
      swatch.classList.toggle('on', swatch.dataset.color === color)
      swatch.ariaPressed = String(swatch.dataset.color === color)
    }
  }
  return { element, update }
}

const toolButton = (show: Show, { name, label, keys, press }: ToolButton): HTMLElement =>
  h(
    'button',
    {
      type: 'button',
      class: 'show-tool',
      'data-tool': name,
      title: keys ? `${label} (${keys})` : label,
      'aria-label': label,
      // The wrapper hands press the show in place of the click event.
      onclick: () => press(show),
    },
    h('span', { class: 'show-icon', html: icon(name) }),
    h('span', { class: 'show-label' }, label),
  )

const colors = (show: Show): HTMLElement =>
  h(
    'span',
    { class: 'show-colors', role: 'group', 'aria-label': _t('Qalam rangi') },
    PEN_COLORS.map(color =>
      h('button', {
        type: 'button',
        'data-color': color,
        'aria-label': colourName(color),
        style: { background: `${color} padding-box` },
        // The assignment goes through the setter in the tools, which reports the change. It
        // doesn't switch the pen on, and a stroke already begun keeps the colour it started with.
        onclick: () => {
          show.tools.color = color
        },
      }),
    ),
  )
