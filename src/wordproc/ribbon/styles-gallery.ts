// Paragraph styles: tiles that show how each looks, and a menu with all of them. The tile of the caret's
// paragraph is marked together with the other states of the ribbon.

import { applyBlockStyle, type BlockStyle } from '../../richtext/format/block-style'
import { anchorEl, blockOf } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import { withControl } from '../../shell/frame/late-panels'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { menu } from '../../shell/ui/menu'
import type { Editor } from '../editing/editor'

/**
 * One entry feeds both a tile and a menu item. The style is what applyBlockStyle gets, what the
 * tile carries as data-tag and what the menu compares with the caret's block.
 */
interface StyleTile {
  style: BlockStyle
  name: string
  /** How its sample is written. */
  look: string
  /**
   * Left out, the tile shows 'AaBbCc'; the title, at 18px, has the shorter 'AaBb'.
   */
  sample?: string
}

/**
 * A function, so that the names are translated at each call and not when the module loads. The
 * tiles and the menu both take their order from here.
 */
const tiles = (): StyleTile[] => [
  { style: 'p', name: _t('Oddiy##style'), look: 'font-size:12px' },
  { style: 'title', name: _t('Nom##style'), look: 'font-size:18px', sample: 'AaBb' },
  { style: 'h1', name: _t('Sarlavha 1'), look: 'font-size:15px;font-weight:bold;color:#1f3864' },
  { style: 'h2', name: _t('Sarlavha 2'), look: 'font-size:13px;font-weight:bold;color:#2f5496' },
  { style: 'h3', name: _t('Sarlavha 3'), look: 'font-size:12px;font-weight:bold;color:#1f3763' },
  { style: 'h4', name: _t('Sarlavha 4'), look: 'font-size:12px;font-style:italic;color:#2f5496' },
  { style: 'h5', name: _t('Sarlavha 5'), look: 'font-size:12px;color:#2f5496' },
  { style: 'h6', name: _t('Sarlavha 6'), look: 'font-size:12px;color:#1f3763' },
  { style: 'blockquote', name: _t('Iqtibos'), look: 'font-size:12px;font-style:italic;color:#595959' },
]

export const startStylesGallery = (editor: Editor): void =>
  withControl('#styles', gallery => fill(gallery, editor))

function fill(gallery: HTMLElement, editor: Editor): void {
  const more = h('button', {
    type: 'button',
    class: 'btn style-more',
    title: _t('Barcha uslublar'),
    'aria-label': _t('Barcha uslublar'),
    'aria-haspopup': 'menu',
    html: icon('caret', 'caret'),
    // The handler names the very button that is being made. That works because it runs on a click,
    // when the constant has its value; the menu needs the button as its anchor.
    onclick: () => showAll(editor, more),
  })
  // The handler scrolls back to the first line when focus leaves a tile. It sits on the row
  // because focusout bubbles up from the buttons.
  const row = h(
    'div',
    // A tile in a hidden line shows when the keyboard reaches it.
    { class: 'style-tiles', onfocusout: () => row.scrollTo(0, 0) },
    tiles().map(({ style, name, look, sample = 'AaBbCc' }) =>
      h(
        'button',
        {
          type: 'button',
          class: 'style-item',
          'data-tag': style,
          onclick: () => applyBlockStyle(editor, style),
        },
        h('span', { class: 'sample', style: look, 'aria-hidden': 'true' }, sample),
        h('span', null, name),
      ),
    ),
  )
  gallery.append(row, more)
  // Works only when the gallery already stands in its panel and group, as closest() looks upwards
  // from it; an ancestor that isn't there is passed over.
  for (const around of ['.panel', '.group']) gallery.closest(around)?.classList.add('gives-way')
}

function showAll(editor: Editor, anchor: Element): void {
  const block = blockOf(editor, anchorEl(editor))
  // A title is an h1 with a class, so the class must be asked before the tag name: h1.title gives
  // 'title', a plain h1 gives 'h1'. Without a block the value is undefined and no item is on.
  const current = block?.matches('h1.title') ? 'title' : block?.localName
  menu(anchor, [
    // There the menu stands far from its button.
    ...(isPhone() ? [{ header: _t('Matn uslubi') }] : []),
    ...tiles().map(({ style, name }) => ({
      label: name,
      on: style === current,
      action: () => applyBlockStyle(editor, style),
    })),
  ])
}
