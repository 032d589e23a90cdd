// Small pictures of slides that follow the deck. Only those in view are drawn, and only when their slide looks
// different: typing in a long deck draws one.

import { dims } from '../../deck/size'
import { $, h } from '../../shell/base/dom'
import { perf } from '../../shell/start/performance-mode'
import { thumbBox } from '../drawing/render-slide'
import type { Stage } from '../stage/stage'

export const MASTER = 'master'

export interface Pictures {
  /** The picture of a slide, or of the master. It stays the same box for as long as the slide is in the deck. */
  of(id: string, position: number): HTMLElement
}

interface Picture {
  id: string
  box: HTMLElement
  width: number
  /** Slides show their number. */
  position: number
  stale: boolean
  inView: boolean
}

export function createPictures(stage: Stage, width: () => number): Pictures {
  const pictures = new Map<string, Picture>()
  let timer: ReturnType<typeof setTimeout> | undefined

  const watcher = new IntersectionObserver(
    entries => {
      for (const { target, isIntersecting } of entries) {
        const picture = pictures.get((target as HTMLElement).dataset.slide ?? '')
        if (picture) picture.inView = isIntersecting
      }
      drawStale()
    },
    // The next ones are ready when they are scrolled to.
    { rootMargin: '200px' },
  )

  function drawStale(): void {
    clearTimeout(timer)
    timer = undefined
    for (const picture of pictures.values()) if (picture.stale && picture.inView) draw(picture)
  }

  function draw(picture: Picture): void {
    const { deck } = stage
    const slide = picture.id === MASTER ? deck.master : deck.slides.find(({ id }) => id === picture.id)
    if (!slide) return
    picture.box.replaceChildren(thumbBox(deck, slide, picture.width))
    picture.stale = false
  }

  const drawSoon = (ms: number): void => {
    clearTimeout(timer)
    timer = setTimeout(drawStale, ms)
  }

  let { deck } = stage
  stage.on('slide', () => {
    if (stage.deck === deck) return
    deck = stage.deck
    watcher.disconnect()
    pictures.clear()
  })
  stage.on('change', ({ slides, typing }) => {
    const changed = slides === 'all' ? [...pictures.keys()] : slides.map(({ id }) => id)
    for (const id of changed) {
      const picture = pictures.get(id)
      if (picture) picture.stale = true
    }
    if (!typing) forgetLost()
    drawSoon(typing ? perf('thumbDelay', 300) : 0)
  })

  function forgetLost(): void {
    const known = new Set([MASTER, ...stage.deck.slides.map(({ id }) => id)])
    for (const { id, box } of pictures.values())
      if (!known.has(id)) {
        watcher.unobserve(box)
        pictures.delete(id)
      }
  }

  return {
    of(id, position) {
      let picture = pictures.get(id)
      if (!picture) {
        const box = h('div', { class: 'slide-picture', 'data-slide': id })
        picture = { id, box, position, width: 0, stale: true, inView: false }
        pictures.set(id, picture)
        watcher.observe(box)
      }
      const [slideWidth, slideHeight] = dims(stage.deck)
      const wide = width()
      picture.box.style.cssText = `width:${wide}px;height:${Math.round((wide * slideHeight) / slideWidth)}px`
      // Of the slides behind a new one only those look different that show their number.
      const isRenumbered = picture.position !== position && $('[data-fld]', picture.box)
      picture.position = position
      if (isRenumbered || picture.width !== wide) {
        Object.assign(picture, { width: wide, stale: true })
        drawSoon(0)
      }
      return picture.box
    },
  }
}
