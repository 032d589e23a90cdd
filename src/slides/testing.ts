// The stage for tests that work on it as a user does.
import './drawing/slide.css'
import './stage/stage.css'
import type { ShapeElement, SlideElement } from '../deck/elements'
import { makeSlide, newDeck } from '../deck/new-slide'
import { createStage } from './stage/create-stage'
import { startTextEditing } from './text/edit-text'

export const shape = (id: string, x: number, more: Partial<ShapeElement> = {}): ShapeElement => ({
  ...{
    id,
    type: 'shape',
    shape: 'rect',
    x,
    y: 200,
    w: 100,
    h: 100,
    fill: '#ff0000',
    paras: [{ runs: [{ t: id }] }],
  },
  ...more,
})

// A page has one stage. At half size screen and slide can't be mistaken for each other.
const area = document.createElement('main')
area.id = 'canvasArea'
area.tabIndex = -1
area.style.cssText = 'width:640px;height:400px'
document.body.append(area)
export const stage = createStage(area)
export const typing = startTextEditing(stage)

export function open(...els: SlideElement[]): void {
  const deck = newDeck()
  deck.slides = [{ ...makeSlide(deck, 'blank'), els }, makeSlide(deck, 'content')]
  stage.open(deck)
  stage.view.setZoom(0.5)
}

const screenPoint = (x: number, y: number) => {
  const { view } = stage
  const { left, top } = view.box.getBoundingClientRect()
  return { clientX: left + x * view.zoom, clientY: top + y * view.zoom }
}

/** Presses at a place of the slide and lets go at the last one. */
export function press(places: [x: number, y: number][], more: PointerEventInit = {}) {
  const send = (name: string, [x, y]: [number, number], target?: Element | null) => {
    const at = screenPoint(x, y)
    const event = new PointerEvent(name, {
      ...at,
      bubbles: true,
      cancelable: true,
      pointerId: 1,
      pointerType: 'mouse',
      ...more,
    })
    ;(target ?? document.elementFromPoint(at.clientX, at.clientY) ?? document.body).dispatchEvent(event)
  }
  const [first = [0, 0], ...others] = places
  send('pointerdown', first)
  for (const place of others) send('pointermove', place, document.body)
  send('pointerup', others.at(-1) ?? first, document.body)
}
export const key = (name: string, more: KeyboardEventInit = {}) =>
  (document.activeElement ?? document.body).dispatchEvent(
    new KeyboardEvent('keydown', { key: name, bubbles: true, cancelable: true, ...more }),
  )
