// The zoom in percent, shown over the page while it changes.
import { h } from '../base/dom'

const SHOWN_MS = 900

let pill: HTMLElement | undefined
let hiding = 0

/** Shows the zoom, 1 being 100 %. */
export function showZoom(zoom: number): void {
  pill ??= h('div', { class: 't-zoom no-print', role: 'status' })
  if (!pill.isConnected) document.body.append(pill)
  pill.textContent = `${Math.round(zoom * 100)}%`
  pill.classList.add('on')
  clearTimeout(hiding)
  hiding = window.setTimeout(() => pill?.classList.remove('on'), SHOWN_MS)
}
