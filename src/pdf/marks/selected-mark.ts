// The selected mark has a frame with a corner to pull, and a small bar with what can be done with it.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { type Colour, isTextMark, type Mark } from '../screen/mark'
import { placeOver } from './drawing/draw-mark'
import { boxOf } from './drawing/place'
import type { MarkEditor } from './editor'
import { isWritten, kindOf } from './kinds/kinds'
import { recoloured, swatches } from './recolour'
import type { Comments } from './text/comments'
import type { TextFields } from './text/text-field'
import { windowBox } from './text/window-box'

/**
 * Everything hangs on editor.selected: show builds the frame anew and then places the bar,
 * whenever the screen tells of a choice, changed marks, a new layout or a drawn page. The frame
 * lives inside the page's element and scrolls with it, while the bar stands beside the scrolling
 * area in window coordinates and has to follow by itself. The closure holds the one frame, the one
 * bar and the mark that the bar was built for. Nothing here takes the listeners off again, so
 * startSelectedMark is meant to run once for a screen.
 */
const GAP = 12
/**
 * In pixels: the bar keeps this far from the sides of the window, and GAP from the mark.
 */
const EDGE = 6

export function startSelectedMark(editor: MarkEditor, fields: TextFields, comments: Comments): void {
  const { screen } = editor
  const { view, area } = screen
  let frame: HTMLElement | undefined
  let bar: HTMLElement | undefined
  // Compared by identity: a mark that was replaced, for example by a new colour, gets a new bar
  // whose buttons hold the new object.
  let shown: Mark | undefined
  let isDown = false

  function showFrame(): void {
    // The old frame and class go first, so nothing is left behind when there is no selection or
    // its page is not found.
    frame?.remove()
    frame = undefined
    $('.mark.selected', area)?.classList.remove('selected')
    const mark = editor.selected
    const page = mark && view.pages[mark.page - 1]
    if (!mark || !page) return
    const shape = view.shapeOf(page)
    // A mark of the file is still a part of its page: it is caught by its frame.
    const isCaught = mark.of && !isTextMark(mark) && !screen.unsaved.marks.includes(mark)
    frame = h(
      'div',
      { class: `mark-frame${isCaught ? ' catching' : ''}` },
      kindOf(mark).grows && h('div', { class: 'mark-handle' }),
    )
    placeOver(frame, boxOf(mark, shape), shape)
    $(`[data-mark="${CSS.escape(mark.id)}"]`, page.element)?.classList.add('selected')
    page.element.append(frame)
  }

  function showBar(): void {
    const mark = editor.selected
    // No bar while the pointer is down, while a comment is open, or when the mark has no box in
    // the window.
    const box = mark && !isDown && !$('.mark-comment') && windowBox(screen, mark)
    const { top: edge, bottom } = area.getBoundingClientRect()
    if (!mark || !box || box.bottom < edge || box.top > bottom) {
      bar?.remove()
      bar = undefined
      return
    }
    if (!bar || shown !== mark) {
      bar?.remove()
      bar = barFor(mark)
      shown = mark
      // It must be in the document before it is measured below, or its width and height would be
      // zero.
      area.after(bar)
    }
    const { width, height } = bar.getBoundingClientRect()
    const left = box.left + box.width / 2 - width / 2
    const above = box.top - height - GAP
    // Above the mark if there is room, else below. With a mark from 100 to 130, a bar 40 high and
    // the area starting at 50, above is 48, less than 56, so the bar goes to 142.
    const top = above < edge + EDGE ? box.bottom + GAP : above
    // The outer Math.max wins when the bar is wider than the window: its left end stays in sight.
    bar.style.left = `${Math.max(EDGE, Math.min(left, innerWidth - width - EDGE))}px`
    bar.style.top = `${Math.max(EDGE, Math.min(top, innerHeight - height - EDGE))}px`
  }

  function barFor(mark: Mark): HTMLElement {
    const button = (name: string, title: string, run: () => unknown) =>
      h('button', {
        type: 'button',
        class: 'btn',
        title,
        'aria-label': title,
        html: icon(name),
        onclick: run,
      })
    const recolour = (color: Colour) => recoloured(editor, mark, color)
    const { colours, takesWords } = kindOf(mark)
    const actions = [
      isWritten(mark) && button('textbox', _t('Matnni tahrirlash'), () => fields.edit(mark)),
      takesWords && button('comment', _t('Izoh yozish##mark'), () => comments.open(mark.id)),
      button('trash', mark.of ? _t('Bu izohni oʻchirish') : _t('Oʻchirish (Delete)'), () =>
        editor.remove(mark.id),
      ),
    ]
    return h(
      'div',
      {
        class: 'selection-bar mark-bar no-print',
        role: 'toolbar',
        'aria-label': _t('Belgilangan izoh'),
        // Keeps the focus where it is when the bar is pressed.
        onmousedown: (event: Event) => event.preventDefault(),
      },
      ...(colours && 'color' in mark
        ? [swatches(colours.offered.slice(0, 5), mark.color, recolour), h('span', { class: 'mark-bar-line' })]
        : []),
      actions,
    )
  }

  const show = () => {
    showFrame()
    showBar()
  }
  for (const event of ['chosen', 'marks', 'layout'] as const) screen.on(event, show)
  // Drawing a page can renew what is in it, so the frame and the class are set again, but only for
  // the page of the selected mark.
  screen.on('drawn', page => {
    if (page.n === editor.selected?.page) show()
  })
  area.addEventListener('scroll', showBar, { passive: true })
  // While the mark is being moved the bar would be in the way.
  area.addEventListener('pointerdown', () => {
    isDown = true
    showBar()
  })
  // Listened for on the window, because the pointer may be let go outside the area.
  for (const event of ['pointerup', 'pointercancel'])
    addEventListener(event, () => {
      isDown = false
      // Waits until the other handlers of this release have run, so that the bar is placed by the
      // mark's final box.
      setTimeout(showBar)
    })
}
