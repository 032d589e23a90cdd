// Choosing colours, widths and sizes: for the selected mark, and for those that come.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { colourName } from '../../shell/ui/colour-names'
import { svgIcon } from '../../shell/ui/icons'
import { closeMenu, type MenuItem, menu } from '../../shell/ui/menu'
import type { Colour, Mark, MarkType, WrittenMark } from '../screen/mark'
import { boxOf } from './drawing/place'
import { matrixFor } from './drawing/shapes'
import type { MarkEditor } from './editor'
import { KINDS, kindOf } from './kinds/kinds'
import { SIZES, WIDTHS } from './looks'
import { textPicture } from './text/text-picture'

/**
 * A colour picked from the buttons that swatches builds reaches the editor by two roads. When the
 * selected mark is of the type the menu was opened for, recoloured stores the colour for that type
 * and replaces the mark; otherwise only editor.looks learns it. Marks are not changed in place: a
 * new object goes to editor.replace. The rows for width and text size write to editor.looks alone
 * and leave the selected mark as it is.
 */
export function swatches(
  colors: readonly Colour[],
  now: Colour,
  choose: (color: Colour) => void,
): HTMLElement {
  return h(
    'div',
    { class: 'mark-colours', role: 'group', 'aria-label': _t('Rang') },
    colors.map(color =>
      h('button', {
        type: 'button',
        class: 'mark-colour',
        'aria-label': colourName(color),
        'aria-pressed': `${color === now}`,
        style: `--dot: ${color}`,
        // Pressing the mouse on a button would take the focus from where it was; the click still
        // arrives.
        onmousedown: (event: Event) => event.preventDefault(),
        onclick: () => choose(color),
      }),
    ),
  )
}

/** The mark gets the colour, and later ones of its kind will have it. */
export function recoloured(editor: MarkEditor, mark: Mark, color: Colour): void {
  // Some marks have no colour at all, and for those even the stored colour stays untouched.
  if (!('color' in mark)) return
  // Stored before the comparison below, so that choosing the colour a mark already has still sets
  // it for later ones.
  editor.looks.setColor(mark.type, color)
  if (mark.color === color) return
  editor.replace('url' in mark && mark.text ? rewritten(editor, mark, color) : { ...mark, color })
}

/**
 * Written text is kept as a picture, so its colour is in the pixels and a new picture has to be
 * drawn. The result no longer has isAsDrawn, and so the next change of colour keeps the matrix.
 */
function rewritten({ screen: { view } }: MarkEditor, mark: WrittenMark, color: Colour): WrittenMark {
  const { isAsDrawn, ...plain } = mark
  const { url, width, height } = textPicture(mark.text ?? '', mark.size, color)
  const page = view.pages[mark.page - 1]
  if (!isAsDrawn || !page) return { ...plain, color, url }
  // Another program set the text in its own way.
  const shape = view.shapeOf(page)
  // The new picture can differ in size from the text it replaces, so the matrix is made anew from
  // the old x and y with the new width and height.
  const { x, y } = boxOf(mark, shape)
  return { ...plain, color, url, m: matrixFor({ x, y, width, height }, shape) }
}

/** The kind whose colour is shown and chosen: of the selected mark, else of the tool. */
export function colourType({ selected, tool }: MarkEditor): MarkType {
  // The tools 'select' and 'place' have no entry to look up here; they and tools without colours
  // fall back to 'highlight'.
  if (selected && kindOf(selected).colours) return selected.type
  return tool !== 'select' && tool !== 'place' && KINDS[tool].colours ? tool : 'highlight'
}

export function colourMenu(editor: MarkEditor, anchor: Element | null): void {
  const type = colourType(editor)
  // The type was fixed when the menu opened, but the selection is read at the click: a mark of
  // another type selected by then is not recoloured.
  const choose = (color: Colour) => {
    closeMenu()
    const { selected, looks, screen } = editor
    if (selected?.type === type) recoloured(editor, selected, color)
    else looks.setColor(type, color)
    screen.emit('chosen')
  }
  const el = swatches(KINDS[type].colours?.offered ?? [], editor.looks.colorOf(type), choose)
  menu(anchor, [{ header: _t('Rang: {what}', { what: _t(KINDS[type].label) }) }, { el }])
}

/**
 * A row is ticked only on an exact match, so a width that is not in WIDTHS leaves its group
 * without a tick.
 */
export function widthRows({ looks }: MarkEditor): MenuItem[] {
  const row = (value: number, isNow: boolean, choose: () => void, icon?: string): MenuItem => ({
    icon,
    label: `${value} pt`,
    on: isNow,
    action: choose,
  })
  return [
    { header: _t('Qalam qalinligi') },
    ...WIDTHS.map(width =>
      row(
        width,
        width === looks.width,
        () => {
          looks.width = width
        },
        svgIcon(`<path d="M2 12h20" stroke-width="${width}"/>`),
      ),
    ),
    '-',
    { header: _t('Matn oʻlchami') },
    ...SIZES.map(size =>
      row(size, size === looks.size, () => {
        looks.size = size
      }),
    ),
  ]
}
