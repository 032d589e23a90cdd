// The picture that is about to be placed follows the mouse.
import { h } from '../../../shell/base/dom'
import type { MarkEditor } from '../editor'

export function startGhost(editor: MarkEditor): void {
  const { area, view, on } = editor.screen
  let ghost: HTMLImageElement | undefined
  on('chosen', () => {
    const { placeable } = editor
    // The same picture keeps its element and place; with neither ghost nor picture there is
    // nothing to do either.
    if (ghost?.src === placeable?.url) return
    ghost?.remove()
    // Hidden until the mouse moves over a page, as it has no position before.
    ghost = placeable && h('img', { class: 'mark-ghost', src: placeable.url, alt: '', hidden: true })
  })
  area.addEventListener('pointermove', event => {
    const { placeable } = editor
    if (!ghost || !placeable || event.pointerType === 'touch') return
    const page = view.pageAt({ x: event.clientX, y: event.clientY })
    ghost.hidden = !page
    if (!page) return
    if (ghost.parentElement !== page.element) page.element.append(ghost)
    const { left, top } = page.element.getBoundingClientRect()
    // The size follows the zoom, and half of it is taken off to centre the picture on the pointer:
    // 100 wide at scale 1.5 is 150 pixels, so 400 from the page's left edge gives 325.
    const [width, height] = [placeable.width * view.scale, placeable.height * view.scale]
    Object.assign(ghost.style, {
      left: `${event.clientX - left - width / 2}px`,
      top: `${event.clientY - top - height / 2}px`,
      width: `${width}px`,
      height: `${height}px`,
    })
  })
}
