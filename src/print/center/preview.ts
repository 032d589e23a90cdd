// The sheets as they will be printed, one side at a time.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import type { PrintSource } from '../layout/draw-sides'
import type { Side } from '../layout/sides'
import { openingTask } from '../pdf-engine'

export interface Preview {
  element: HTMLElement
  /** Shows the side that was in sight, or the last one. */
  show(source: PrintSource, sides: readonly Side[], color: boolean): void
  /** A text in place of a sheet. */
  say(text: string): void
}

/** Of the picture, in px. */
const ROOM = { width: 340, height: 420 }

export function createPreview(): Preview {
  const sheet = h('div', { class: 'print-sheet' })
  const status = h('span', { role: 'status' })
  const button = (name: string, label: string, step: number) =>
    h('button', {
      type: 'button',
      class: 'btn',
      html: icon(name),
      'aria-label': label,
      'data-tip': label,
      // `at` is read at the click, so the step starts from the side in sight by then.
      onclick: () => go(at + step),
    })
  const before = button('prev', _t('Oldingi bet'), -1)
  const after = button('next', _t('Keyingi bet'), 1)
  const element = h(
    'div',
    { class: 'print-preview' },
    sheet,
    h('div', { class: 'print-pager' }, before, status, after),
  )

  let at = 0
  let sides: readonly Side[] = []
  let source: PrintSource | undefined
  /** Counts the wishes: only the last one is shown. */
  let wish = 0

  // Keeps the position within the sides: at 7 with only 4 left it becomes 3. With no sides at all
  // the outer `max` makes it 0, not -1, and nothing is drawn.
  function go(to: number): void {
    at = Math.max(0, Math.min(to, sides.length - 1))
    status.textContent = _t('{i}-bet, jami {n}', { i: at + 1, n: sides.length })
    before.disabled = at === 0
    after.disabled = at >= sides.length - 1
    const side = sides[at]
    if (source && side) void draw(source, side, ++wish)
  }

  // Draws one side as a small PDF of its own and renders that. `mine` is compared with `wish`
  // after the waits, since a slower earlier drawing may finish after a later one.
  async function draw(from: PrintSource, side: Side, mine: number): Promise<void> {
    const [width, height] = side.size
    // The tighter direction wins. A page of 595.28 by 841.89 gets 420 / 841.89, about 0.499, and
    // is shown some 297 px wide.
    const scale = Math.min(ROOM.width / width, ROOM.height / height)
    const canvas = h('canvas', { role: 'img', 'aria-label': _t('Chop etiladigan bet') })
    canvas.style.cssText = `width: ${width * scale}px; height: ${height * scale}px`
    try {
      const bytes = await from.draw([side])
      if (mine !== wish) return
      const task = await openingTask(bytes)
      try {
        const page = await (await task.promise).getPage(1)
        // The canvas gets more pixels than its CSS size on dense screens, twice as many each way
        // at a ratio of 2, so that the text stays sharp. Below 1 the ratio is not followed.
        const viewport = page.getViewport({ scale: scale * Math.max(1, devicePixelRatio) })
        canvas.width = Math.round(viewport.width)
        canvas.height = Math.round(viewport.height)
        await page.render({ canvas, viewport, background: 'white' }).promise
      } finally {
        // Releases the opened document also when rendering fails; otherwise each turned page could
        // leave one behind.
        await task.destroy()
      }
      // The earlier picture stays in sight until the new one is complete.
      if (mine === wish) sheet.replaceChildren(canvas)
    } catch (error) {
      console.warn('The preview could not be drawn', error)
      if (mine === wish) sheet.replaceChildren(h('p', null, _t('Koʻrinishini chizib boʻlmadi')))
    }
  }

  return {
    element,
    // Keeps `at`, so new choices leave the user at the same side where it still exists. Colour
    // only switches a class on the sheet; the side is drawn the same way.
    show(from, now, color) {
      source = from
      sides = now
      sheet.classList.toggle('grey', !color)
      go(at)
    },
    say(text) {
      // Makes a drawing still under way outdated, or it would replace the text when it finishes.
      // `at` stays, so the next `show` returns to the same side.
      wish++
      sides = []
      sheet.replaceChildren(h('p', null, text))
      status.textContent = ''
      before.disabled = after.disabled = true
    },
  }
}
