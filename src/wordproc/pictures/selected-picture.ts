// A press on a picture selects it: it gets an outline (class "selected"), the strip of tools above it and a
// handle that resizes it. Strip and handle lie in the box of the page, so they follow scrolling and zoom.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { Editor } from '../editing/editor'
import { textWidth } from './insert-picture'
import { type PictureChange, pictureTools, removePicture, showFlow } from './picture-tools'

const MIN_WIDTH = 16
/** Between the strip and the edges of the window, in px. */
const EDGE = 8

export function startPictures(editor: Editor): void {
  const { root, wrap, desk } = editor
  let selected: HTMLImageElement | null = null

  const tools = pictureTools(action => {
    if (selected) change(selected, action)
  })
  const handle = h('div', {
    id: 'imgHandle',
    class: 'picture-handle no-print',
    title: _t('Sudrab oʻlchamini oʻzgartiring'),
  })

  const select = (picture: HTMLImageElement | null) => {
    selected?.classList.remove('selected')
    if (!selected?.className) selected?.removeAttribute('class')
    selected = picture
    selected?.classList.add('selected')
    place()
  }
  const place = () => {
    if (!selected?.isConnected) {
      selected = null
      tools.remove()
      handle.remove()
      return
    }
    if (!tools.isConnected) wrap.append(tools, handle)
    const [page, picture, view] = [root, selected, desk].map(element => element.getBoundingClientRect())
    if (!page || !picture || !view) return
    const put = ({ style }: HTMLElement, x: number, y: number) => {
      style.left = `${(x - page.left) / editor.zoom}px`
      style.top = `${(y - page.top) / editor.zoom}px`
    }
    const last = view.left + desk.clientWidth - EDGE - tools.offsetWidth
    put(tools, Math.max(view.left + EDGE, Math.min(picture.left, last)), picture.top)
    put(handle, picture.right, picture.bottom)
    showFlow(tools, selected)
  }
  const change = (picture: HTMLImageElement, action: PictureChange) => {
    editor.checkpoint()
    action(picture, editor.edits)
    editor.changed()
    if (picture.closest('del')) select(null)
    else place()
  }
  const remove = () => {
    if (!selected) return false
    change(selected, removePicture)
    return true
  }

  root.addEventListener('mousedown', ({ target }) => {
    select(target instanceof HTMLImageElement && target.isContentEditable ? target : null)
  })
  // Whoever types is in the text again: Backspace then takes a letter, not the picture.
  root.addEventListener('input', () => select(null))
  editor.onKey(['Delete', 'Backspace'], remove)
  for (const name of ['copy', 'cut'] as const) {
    // Without selected text the commands rest, unless somebody says here that there is something to copy.
    root.addEventListener(`before${name}`, event => {
      if (selected && getSelection()?.isCollapsed) event.preventDefault()
    })
    root.addEventListener(name, event => {
      if (!selected || !getSelection()?.isCollapsed || !event.clipboardData) return
      event.preventDefault()
      const copy = selected.cloneNode() as HTMLImageElement
      copy.removeAttribute('class')
      event.clipboardData.setData('text/html', copy.outerHTML)
      if (name === 'cut') remove()
    })
  }
  editor.on('change', () => {
    if (selected) requestAnimationFrame(place)
  })
  editor.on('settings', place)
  window.addEventListener('beforeprint', () => select(null))

  handle.addEventListener('pointerdown', event => {
    if (!selected || event.button !== 0) return
    event.preventDefault()
    event.stopPropagation()
    editor.checkpoint()
    const startWidth = selected.getBoundingClientRect().width / editor.zoom
    const resize = ({ clientX }: PointerEvent) => {
      if (!selected) return
      const width = startWidth + (clientX - event.clientX) / editor.zoom
      selected.style.width = `${Math.round(Math.max(MIN_WIDTH, Math.min(textWidth(editor), width)))}px`
      selected.style.height = ''
      place()
    }
    const done = new AbortController()
    handle.setPointerCapture(event.pointerId)
    handle.addEventListener('pointermove', resize, done)
    for (const end of ['pointerup', 'pointercancel'])
      handle.addEventListener(
        end,
        () => {
          done.abort()
          editor.changed()
        },
        done,
      )
  })
}
