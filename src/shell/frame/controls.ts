// The controls of title bar and ribbon as data, and the markup that the style sheet and the phone's bars
// know. Texts arrive translated; a line break in a label makes two lines.

import { $$, type Child, h } from '../base/dom'
import { icon } from '../ui/icons'

export interface ButtonControl {
  /** The name of the command, written to data-cmd; the phone's bars press the button by it. */
  cmd: string
  /** Name of an icon, or markup made by `svgIcon` for an icon of the screen's own. */
  icon?: string
  label?: string
  /** The tip, ending in the shortcut where there is one: "Qalin (Ctrl+B)". It also names a bare icon. */
  title?: string
  /** Icon over label, as high as the ribbon. Small is the default. */
  big?: boolean
  /** The text of the small button shows in wide windows only. */
  spare?: boolean
  /** Filled with the accent: the one main command of a bar. */
  primary?: boolean
  /** A letter in its own style that says it all, as B, I and U do. */
  letter?: { text: string; style: string }
  /** The button opens a menu: a caret follows the label. */
  menu?: boolean
  /** Colour of the bar under the icon; `showColour` changes it. */
  swatch?: string
  on?: boolean
  /** The toggle state that the button shows, written to data-state. */
  state?: string
  id?: string
  /** Further attributes, such as `{ 'data-v': 'fade' }`. */
  attributes?: Readonly<Record<string, string>>
}

export interface SelectControl {
  /** Its id. */
  select: string
  title: string
  width: number
  options?: readonly (string | { value: string; label: string })[]
  value?: string
}

export interface InputControl {
  /** Its id. */
  input: string
  title: string
  width: number
  value?: string
  /** Type, limits and the like; a text field when absent. */
  attributes?: Readonly<Record<string, string>>
}

/** A list or a text field with its label before it. */
export interface FieldControl {
  label: string
  field: SelectControl | InputControl
}

export type Control =
  | ButtonControl
  | SelectControl
  | InputControl
  | FieldControl
  /** An empty row of tiles with this id, which the screen fills. */
  | { gallery: string }
  /** A sentence that explains the group. */
  | { hint: string }
  /** Whatever the screen made itself. */
  | { element: HTMLElement }

export function control(part: Control): HTMLElement {
  if ('cmd' in part) return button(part)
  if ('select' in part) return select(part)
  if ('input' in part) return input(part)
  if ('field' in part) return h('label', { class: 'rb-field' }, part.label, control(part.field))
  if ('gallery' in part) return h('div', { class: 'gallery', id: part.gallery })
  if ('hint' in part) return h('p', { class: 'hint' }, part.hint)
  return part.element
}

/** The colours that were chosen last, by command: a button that is built later shows them too. */
const lastColours = new Map<string, string>()

/** Shows the colour that was chosen last under the icons of a command. */
export function showColour(cmd: string, colour: string): void {
  lastColours.set(cmd, colour)
  for (const swatch of $$(`[data-cmd="${cmd}"] .swatch`)) swatch.style.background = colour
}

function button(part: ButtonControl): HTMLElement {
  const { label, title, icon: drawing } = part
  const swatch = part.swatch && (lastColours.get(part.cmd) ?? part.swatch)
  const classes = {
    big: part.big,
    primary: part.primary,
    'has-menu': part.menu,
    colored: swatch,
    // What an icon and a tip explain may lose its text when the ribbon is too narrow.
    folds: !part.big && drawing && label && title,
    spare: part.spare,
    on: part.on,
  }
  return h(
    'button',
    {
      type: 'button',
      class: ['btn', ...Object.entries(classes).flatMap(([name, wanted]) => (wanted ? [name] : []))].join(
        ' ',
      ),
      id: part.id,
      title,
      'aria-label': label && !part.spare ? null : title?.replace(/\s*\([^()]*\)\s*$/, ''),
      'aria-haspopup': part.menu && 'menu',
      'data-cmd': part.cmd,
      'data-state': part.state,
      ...part.attributes,
    },
    drawing && markup(icon(drawing)),
    part.letter && h('span', { style: part.letter.style }, part.letter.text),
    label && h('span', { class: 'lbl' }, lines(label)),
    swatch && h('span', { class: 'swatch', style: { background: swatch } }),
    part.menu && markup(icon('caret', 'caret')),
  )
}

function select({ select: id, title, width, options = [], value }: SelectControl): HTMLElement {
  const list = h(
    'select',
    { class: 'sel', id, title, 'aria-label': title, style: { width: `${width}px` } },
    options.map(option =>
      typeof option === 'string'
        ? h('option', null, option)
        : h('option', { value: option.value }, option.label),
    ),
  )
  if (value !== undefined) list.value = value
  return list
}

function input({ input: id, title, width, value, attributes }: InputControl): HTMLElement {
  const style = { width: `${width}px` }
  return h('input', { class: 'inp', id, title, 'aria-label': title, value, style, ...attributes })
}

function markup(text: string): Node {
  const template = document.createElement('template')
  template.innerHTML = text
  return template.content
}

function lines(label: string): Child[] {
  return label.split('\n').flatMap((line, index) => (index === 0 ? [line] : [h('br'), line]))
}
