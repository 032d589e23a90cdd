// A field on the page itself, in which text is written and changed at its place.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { showTextFont } from '../../fonts/text-fonts'
import { newId, type WrittenMark } from '../../screen/mark'
import { seenSize } from '../../view/geometry'
import type { PageBox } from '../../view/view'
import { boxOf } from '../drawing/place'
import { matrixFor } from '../drawing/shapes'
import { LINE_HEIGHT, MARGIN } from '../drawing/text-lines'
import type { MarkEditor } from '../editor'
import { brokenAt, MARK_FONT, textPicture } from './text-picture'

export interface Tap {
  page: PageBox
  /** In points of the page as it is seen. */
  x: number
  y: number
}

export interface TextFields {
  /** Text to be written, from the given point on. */
  open(at: Tap): void
  edit(mark: WrittenMark): void
  /** Takes over what is being written. */
  finish(): void
  /** What is being written, as the mark that it would make. */
  draft(): WrittenMark | undefined
}

/** Close to the edge of the page a text begins further left, in points. */
const NARROWEST = 60

export function createTextFields(editor: MarkEditor): TextFields {
  const { screen, looks } = editor
  const { view } = screen
  let running: { finish(): void; lay(): void; mark(): WrittenMark | undefined } | undefined
  screen.on('layout', () => running?.lay())

  /** The point is the upper left corner, in points as seen. */
  function write(page: PageBox, left: number, y: number, edited?: WrittenMark): void {
    running?.finish()
    const { width: end } = seenSize(view.shapeOf(page), 1)
    const x = Math.max(0, Math.min(left, end - NARROWEST))
    const size = edited?.size ?? looks.size
    const color = edited?.color ?? looks.colorOf('text')
    const field = h('textarea', {
      class: 'mark-field',
      rows: 1,
      spellcheck: 'false',
      'aria-label': _t('Matn'),
      style: { color, fontFamily: MARK_FONT, lineHeight: `${LINE_HEIGHT}`, padding: `${MARGIN}em` },
    })
    field.value = edited?.text ?? ''
    // A text of the file comes out of its page.
    if (edited?.of) editor.preview(edited)
    const covered = edited && page.element.querySelector<SVGElement>(`[data-mark="${edited.id}"]`)
    if (covered) covered.style.visibility = 'hidden'

    function lay(): void {
      const { scale } = view
      Object.assign(field.style, { left: `${x * scale}px`, top: `${y * scale}px`, width: '0', height: '0' })
      Object.assign(field.style, { fontSize: `${size * scale}px`, whiteSpace: 'pre' })
      const wanted = Math.max(120, field.scrollWidth + size * scale)
      field.style.whiteSpace = 'pre-wrap'
      field.style.width = `${Math.min(wanted, (end - x) * scale)}px`
      field.style.height = `${field.scrollHeight}px`
    }

    function close(): void {
      running = undefined
      if (covered) covered.style.visibility = ''
      if (edited?.of) editor.putBack(edited)
      field.remove()
    }

    /** Removing the field takes the focus from it, which ends it once more. */
    function finish(): void {
      if (!running || running.finish !== finish) return
      close()
      const text = brokenAt(field.value.trimEnd(), size, end - x)
      if (text === edited?.text) return
      if (text) keep(text)
      else if (edited) editor.remove(edited.id)
    }

    const id = edited?.id ?? newId()
    function markOf(text: string): WrittenMark {
      const { url, width, height } = textPicture(text, size, color)
      const m = matrixFor({ x, y, width, height }, view.shapeOf(page))
      const place = { id, page: page.n, ...(edited?.of && { of: edited.of }) }
      return { ...place, type: 'text', color, size, text, url, m }
    }

    function keep(text: string): void {
      const mark = markOf(text)
      if (!edited || !editor.replace(mark, 'on top')) editor.add(mark)
      editor.select(id)
    }

    function mark(): WrittenMark | undefined {
      const text = brokenAt(field.value.trimEnd(), size, end - x)
      return text ? markOf(text) : undefined
    }

    field.addEventListener('input', () => {
      lay()
      screen.emit('work')
    })
    field.addEventListener('blur', finish)
    field.addEventListener('keydown', event => {
      if (event.isComposing) return
      if (event.key === 'Escape') close()
      else if (event.key === 'Enter' && !event.shiftKey) finish()
      else return
      event.preventDefault()
      event.stopPropagation()
      screen.area.focus({ preventScroll: true })
    })
    // The field has another width in it.
    void showTextFont().then(() => running?.finish === finish && lay())
    running = { finish, lay, mark }
    page.element.append(field)
    lay()
    field.focus({ preventScroll: true })
  }

  return {
    open: ({ page, x, y }) => write(page, x, y - looks.size * (LINE_HEIGHT / 2 + MARGIN)),
    edit(mark) {
      const page = view.pages[mark.page - 1]
      if (!page) return
      const { x, y } = boxOf(mark, view.shapeOf(page))
      editor.select()
      write(page, x, y, mark)
    },
    finish: () => running?.finish(),
    draft: () => running?.mark(),
  }
}
