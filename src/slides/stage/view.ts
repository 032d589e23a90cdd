// The slide on the screen: its boxes, its size, and the layer of frames and guides over it.

import type { SlideElement } from '../../deck/elements'
import { dims } from '../../deck/size'
import { showZoom } from '../../editor/zoom'
import { $, h } from '../../shell/base/dom'
import { drawingOf } from '../drawing/drawing'
import { elNode, place } from '../drawing/element-box'
import { fitTexts } from '../drawing/fit-texts'
import { renderSlide } from '../drawing/render-slide'
import { hideCoveredHints } from './covered-hints'
import type { Point, Stage } from './stage'

export interface View {
  /** Scrolls; the slide lies in its middle. */
  readonly area: HTMLElement
  /** The drawn slide. */
  readonly box: HTMLElement
  /** Over the slide, in its own px. What stands here is no part of the deck. */
  readonly layer: HTMLElement
  /** Screen px for one px of the slide. */
  readonly zoom: number
  /** The zoom at which the slide fills its area. */
  readonly fitting: number
  /** The same for a slide of another size. */
  fittingOf(size: readonly [width: number, height: number]): number
  /** The slide follows the size of its area, from the next drawing on. */
  fits: boolean
  setZoom(zoom: number): void
  fit(): void
  /** Draws the whole slide. */
  draw(): void
  /** Draws these elements anew; what stands beside them stays. */
  redraw(els: readonly SlideElement[]): void
  /** Only puts them where they are now. */
  move(els: readonly SlideElement[]): void
  nodeOf(id: string): HTMLElement | undefined
  /** A point of the window in px of the slide. */
  toSlide(point: { clientX: number; clientY: number }): Point
}

const [LEAST, MOST] = [0.2, 4]
/** Around the slide, on both sides together. */
const [MARGIN_X, MARGIN_Y] = [48, 40]

export function createView(stage: Pick<Stage, 'deck' | 'cur' | 'slide'>, area: HTMLElement): View {
  const box = h('div', { id: 'stage' })
  const layer = h('div', { id: 'selLayer', class: 'no-print' })
  const wrap = h('div', { id: 'stageWrap' }, box, layer)
  area.append(wrap)
  let nodes = new Map<string, HTMLElement>()
  let zoom = 1
  let fits = true

  const fittingOf = ([width, height]: readonly [number, number]): number =>
    Math.max(0.1, Math.min((area.clientWidth - MARGIN_X) / width, (area.clientHeight - MARGIN_Y) / height))
  const fitting = () => fittingOf(dims(stage.deck))
  function applyZoom(): void {
    const [width, height] = dims(stage.deck)
    if (fits && area.clientWidth > 80 && area.clientHeight > 60) zoom = fitting()
    Object.assign(wrap.style, {
      width: `${Math.round(width * zoom)}px`,
      height: `${Math.round(height * zoom)}px`,
    })
    for (const part of [box, layer])
      Object.assign(part.style, { width: `${width}px`, height: `${height}px`, transform: `scale(${zoom})` })
    wrap.style.setProperty('--z', String(zoom))
    showZoom(zoom)
  }
  new ResizeObserver(() => fits && applyZoom()).observe(area)

  const view: View = {
    area,
    box,
    layer,
    get zoom() {
      return zoom
    },
    get fitting() {
      return fitting()
    },
    fittingOf,
    get fits() {
      return fits
    },
    set fits(wanted) {
      fits = wanted
    },
    setZoom(wanted) {
      fits = false
      zoom = Math.min(MOST, Math.max(LEAST, wanted))
      applyZoom()
    },
    fit() {
      fits = true
      applyZoom()
    },
    draw() {
      const slide = renderSlide(stage.deck, stage.slide, 'edit')
      box.replaceChildren(slide)
      nodes = new Map(
        [...slide.children].flatMap(node => {
          const own = node instanceof HTMLElement && node.matches('.el:not(.mst, .ftr)')
          return own ? [[node.dataset.id ?? '', node]] : []
        }),
      )
      applyZoom()
      fitTexts(slide)
      hideCoveredHints(stage.slide.els, view.nodeOf)
    },
    redraw(els) {
      const drawing = drawingOf(stage.deck, stage.slide)
      for (const el of els) {
        const fresh = elNode(el, drawing)
        const node = nodes.get(el.id) ?? fresh
        if (node === fresh) {
          // New elements lie on top of the others, and under the footer.
          $('.slide', box)?.insertBefore(fresh, $('.slide > .ftr', box))
          nodes.set(el.id, fresh)
        } else {
          // The box itself stays, so that the browser lays out nothing beside it.
          node.className = fresh.className
          if (node.style.cssText !== fresh.style.cssText) node.style.cssText = fresh.style.cssText
          node.replaceChildren(...fresh.childNodes)
        }
        fitTexts(node)
      }
      if (els.length) hideCoveredHints(stage.slide.els, view.nodeOf)
    },
    move(els) {
      for (const el of els) {
        const node = nodes.get(el.id)
        if (node) place(node, el)
      }
    },
    nodeOf: id => nodes.get(id),
    toSlide({ clientX, clientY }) {
      const { left, top } = box.getBoundingClientRect()
      return { x: (clientX - left) / zoom, y: (clientY - top) / zoom }
    },
  }
  return view
}
