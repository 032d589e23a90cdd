// The marks over the pages. Marks are never changed in place, so only those that are new records are drawn anew.
import { h } from '../../../shell/base/dom'
import type { Mark } from '../../screen/mark'
import type { PdfScreen } from '../../screen/screen'
import { isSameShape, type PageShape } from '../../view/geometry'
import type { PageBox } from '../../view/view'
import { drawMark } from './draw-mark'

interface Layer {
  element: HTMLElement
  shape: PageShape
  drawn: Map<Mark, SVGSVGElement | undefined>
}

export function startMarkLayer(screen: PdfScreen): void {
  const { view } = screen
  const layers = new Map<PageBox, Layer>()

  const marksOf = ({ n }: PageBox) => screen.unsaved.marks.filter(({ page }) => page === n)
  const showAll = () => {
    for (const [page, layer] of layers) show(layer, view.shapeOf(page), marksOf(page))
  }

  screen.on('drawn', page => {
    const shape = view.shapeOf(page)
    const layer = layers.get(page) ?? { element: h('div', { class: 'marks' }), shape, drawn: new Map() }
    layers.set(page, layer)
    // Above all other layers, also above those that came anew.
    if (page.element.lastElementChild !== layer.element) page.element.append(layer.element)
    show(layer, shape, marksOf(page))
  })
  screen.on('dropped', page => {
    layers.get(page)?.element.remove()
    layers.delete(page)
  })
  screen.on('marks', showAll)
  screen.on('layout', () => {
    // The marks of a page grow with it; only another turn or size of the paper moves them.
    for (const [page, layer] of layers) if (!isSameShape(layer.shape, view.shapeOf(page))) return showAll()
  })
}

function show(layer: Layer, shape: PageShape, marks: readonly Mark[]): void {
  const known = isSameShape(layer.shape, shape) ? layer.drawn : new Map<Mark, SVGSVGElement | undefined>()
  layer.shape = shape
  const now = new Map(marks.map(mark => [mark, known.has(mark) ? known.get(mark) : draw(mark, shape)]))
  for (const [mark, picture] of layer.drawn) if (now.get(mark) !== picture) picture?.remove()
  layer.drawn = now
  let before: Element | null = null
  for (const picture of now.values()) {
    if (!picture) continue
    const next: Element | null = before ? before.nextElementSibling : layer.element.firstElementChild
    if (next !== picture) layer.element.insertBefore(picture, next)
    before = picture
  }
}

/** A mark that can't be drawn leaves the others alone. */
function draw(mark: Mark, shape: PageShape): SVGSVGElement | undefined {
  try {
    return drawMark(mark, shape)
  } catch (error) {
    console.warn('A mark is left out: it can’t be drawn', error)
    return undefined
  }
}
