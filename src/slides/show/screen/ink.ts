// What the speaker draws on slides: one surface over the slide, redrawn whole with the strokes of the current slide.
// Strokes are gone with the show.

import { h } from '../../../shell/base/dom'
import { paintColor } from '../../../shell/safe/colours'
import type { Player } from '../player/player'

export interface Stroke {
  /** Its colour. */
  c: string
  /** Points in fractions of the slide. */
  pts: [x: number, y: number][]
}

export interface Ink {
  readonly surface: HTMLCanvasElement
  /** By the position of their slide. */
  readonly strokes: ReadonlyMap<number, readonly Stroke[]>
  add(slide: number, stroke: Stroke): void
  clear(slide: number): void
  /** Draws the strokes of the current slide. Call it when slide, stroke or size changed. */
  draw(): void
}

/** Lines are this part of the slide's width, and never thinner than `THIN` px. */
const [PART, THIN] = [1 / 400, 2]

export function createInk({ frame }: Pick<Player, 'frame'>, current: () => number): Ink {
  const surface = h('canvas', { class: 'show-ink' })
  const strokes = new Map<number, Stroke[]>()

  const ink: Ink = {
    surface,
    strokes,
    add(slide, stroke) {
      strokes.set(slide, [...(strokes.get(slide) ?? []), stroke])
      ink.draw()
    },
    clear(slide) {
      strokes.delete(slide)
      ink.draw()
    },
    draw() {
      const { clientWidth, clientHeight } = surface
      const [width, height] = [clientWidth, clientHeight].map(px => Math.round(px * devicePixelRatio))
      if (surface.width !== width || surface.height !== height) Object.assign(surface, { width, height })
      const pen = surface.getContext('2d')
      if (!pen) return
      pen.setTransform(devicePixelRatio, 0, 0, devicePixelRatio, 0, 0)
      pen.clearRect(0, 0, clientWidth, clientHeight)
      const { offsetLeft: left, offsetTop: top, offsetWidth: wide, offsetHeight: high } = frame
      Object.assign(pen, { lineCap: 'round', lineJoin: 'round', lineWidth: Math.max(THIN, wide * PART) })
      for (const { c, pts } of strokes.get(current()) ?? []) {
        if (pts.length < 2) continue
        pen.strokeStyle = paintColor(c) ?? '#000000'
        pen.beginPath()
        for (const [x, y] of pts) pen.lineTo(left + x * wide, top + y * high)
        pen.stroke()
      }
    },
  }
  return ink
}
