// A press on a picture selects it: it gets an outline (class "selected"), the strip of tools above it and a
// handle that resizes it. Strip and handle lie in the box of the page, so they follow scrolling and zoom.
// The selection of the page stands around it: whatever is typed, pasted or commanded means the picture.

import { fitAround } from '../../richtext/model/narrowed-tables'
import { shapeIn } from '../../richtext/model/picture-shape'
import { $$, h } from '../../shell/base/dom'
import { follow, takesHold } from '../../shell/input/drag'
import { _t } from '../../shell/texts/translate'
import type { Editor } from '../editing/editor'
import { widestOf } from './insert-picture'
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

  const show = (visibility: 'hidden' | '') => {
    tools.style.visibility = handle.style.visibility = visibility
  }
  const select = (picture: HTMLImageElement | null) => {
    // A picture that was moved is another element.
    for (const marked of $$('img.selected', root)) {
      marked.classList.remove('selected')
      if (!marked.className) marked.removeAttribute('class')
    }
    selected = picture
    show('')
    selected?.classList.add('selected')
    place()
  }
  const place = () => {
    if (!selected?.isConnected) {
      tools.remove()
      handle.remove()
      if (selected) select(null)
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
    const first = view.top + EDGE + tools.offsetHeight + EDGE
    put(tools, Math.max(view.left + EDGE, Math.min(picture.left, last)), Math.max(first, picture.top))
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

  /** Puts the selection of the page around the picture, which the browser doesn't do by itself. */
  const mark = () => {
    if (!selected) return
    const around = document.createRange()
    around.selectNode(selected)
    editor.lastRange = around
    editor.restoreSel()
  }

  root.addEventListener('mousedown', event => {
    const target = event.target instanceof HTMLImageElement ? event.target : pictureBehind(event)
    select(target?.isContentEditable ? target : null)
    mark()
  })
  root.addEventListener('click', ({ target }) => {
    if (target === selected) mark()
  })
  // A picture that is selected by keys has the same tools; F6 leads to them.
  root.addEventListener('keyup', ({ key, shiftKey }) => {
    const selection = getSelection()
    if (selected || !shiftKey || !key.startsWith('Arrow') || !selection?.rangeCount || selection.isCollapsed)
      return
    const range = selection.getRangeAt(0)
    const [picture, other] = range.toString()
      ? []
      : $$<HTMLImageElement>('img', root).filter(one => range.intersectsNode(one))
    if (picture?.isContentEditable && !other) select(picture)
  })
  // The strip would take what is dropped on the lines above the picture.
  document.addEventListener('dragstart', () => show('hidden'), { signal: editor.signal })
  document.addEventListener('dragend', () => show(''), { signal: editor.signal })
  // Whoever selects something else is in the text again.
  document.addEventListener(
    'selectionchange',
    () => {
      const selection = getSelection()
      if (!selected || !selection?.rangeCount || !root.contains(selection.anchorNode)) return
      if (!isAround(selection.getRangeAt(0), selected)) select(null)
    },
    { signal: editor.signal },
  )
  editor.onKey(['Delete', 'Backspace'], remove)
  for (const name of ['copy', 'cut'] as const)
    root.addEventListener(name, event => {
      if (!selected || !event.clipboardData) return
      event.preventDefault()
      const copy = selected.cloneNode() as HTMLImageElement
      copy.removeAttribute('class')
      event.clipboardData.setData('text/html', copy.outerHTML)
      if (name === 'cut') remove()
    })
  editor.on('change', () => {
    if (selected) requestAnimationFrame(place)
  })
  editor.on('settings', place)
  // Documents kept by earlier versions tell the shape of a picture only by its two sides.
  editor.on('load', () => {
    for (const { style } of $$<HTMLImageElement>('img[style*="height"]', root)) {
      const shape = shapeIn(style)
      if (!shape) continue
      style.setProperty('--shape', shape)
      style.height = ''
    }
  })
  window.addEventListener('beforeprint', () => select(null))
  // Who goes back to reading on a phone changes nothing.
  document.addEventListener('kelvara:view', () => select(null), { signal: editor.signal })

  handle.addEventListener('pointerdown', event => {
    if (!selected || event.button !== 0 || !takesHold(event)) return
    event.preventDefault()
    event.stopPropagation()
    editor.checkpoint()
    const size = editor.zoom * fitAround(selected)
    const startWidth = selected.getBoundingClientRect().width / size
    const widest = widestOf(editor, selected)
    const before = selected.getAttribute('style')
    const picture = selected
    follow(event, {
      move({ clientX }) {
        const width = startWidth + (clientX - event.clientX) / size
        picture.style.width = `${Math.round(Math.max(MIN_WIDTH, Math.min(widest, width)))}px`
        picture.style.height = ''
        place()
      },
      end(_, cancelled) {
        if (cancelled) picture.setAttribute('style', before ?? '')
        place()
        editor.changed()
      },
    })
  })
}

/** The picture behind the text at a press that meets none of its letters. */
function pictureBehind({ target, clientX, clientY }: MouseEvent): HTMLImageElement | undefined {
  const picture = document
    .elementsFromPoint(clientX, clientY)
    .find(element => element instanceof HTMLImageElement && element.matches('.behind'))
  if (!(picture instanceof HTMLImageElement) || !(target instanceof Element)) return undefined
  const text = document.createRange()
  text.selectNodeContents(target)
  // Such pictures stand at the beginning of their paragraph.
  const last = [...target.querySelectorAll(':scope > img.apart')].at(-1)
  if (last) text.setStartAfter(last)
  const isOnText = [...text.getClientRects()].some(
    ({ left, right, top, bottom, width }) =>
      width > 0 && clientX >= left && clientX <= right && clientY >= top && clientY <= bottom,
  )
  return isOnText ? undefined : picture
}

const isAround = (range: Range, picture: Element): boolean =>
  !range.collapsed && range.intersectsNode(picture) && !range.toString()
