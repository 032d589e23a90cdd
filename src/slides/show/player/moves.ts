// Plays the moves of a slide on its drawing. The browser moves by itself; code runs only where a move ends.

import type { SlideElement } from '../../../deck/elements'
import type { Slide } from '../../../deck/types'
import { $, $$ } from '../../../shell/base/dom'
import { effectOf, GROWN, type Sides } from './effects'
import { awaited, type Move, type Step } from './plan'

/** A drawn slide. */
export interface Layer {
  /** The box of the slide, at its own size. */
  readonly node: HTMLElement
  readonly slide: Slide
  readonly size: readonly [width: number, height: number]
}

/** How moves are played: with their time, without motion, or all at once. */
export type Pace = 'moving' | 'still' | 'instant'

const [SHORTEST, USUAL, EMPHASIS] = [60, 500, 1000]

type Target = readonly [node: HTMLElement, el: SlideElement]

export function targetsOf({ node, slide }: Layer, { el: key, p }: Move): Target[] {
  const boxes = new Map($$('.el[data-id]', node).map(box => [box.dataset.id, box]))
  return slide.els
    .filter(({ id, g }) => id === key || g === key)
    .flatMap((el): Target[] => {
      const box = boxes.get(el.id)
      const part = p === undefined ? box : box?.querySelector('.txt')?.children[p]
      return part instanceof HTMLElement ? [[part, el]] : []
    })
}

/** Hides what enters later. It keeps its place. */
export function hideAwaited(layer: Layer): void {
  for (const move of awaited(layer.slide))
    for (const [node] of targetsOf(layer, move)) node.style.visibility = 'hidden'
}

/** The animations that run now. Finishing them ends their moves at once. */
export type Running = Set<Animation>

/** Plays what one press means, part after part. The pace is asked anew for each: a hurried step jumps to its end. */
export async function playStep(layer: Layer, step: Step, running: Running, pace: () => Pace): Promise<void> {
  for (const together of step) {
    const played = together.map(move => playMove(layer, move, running, pace()))
    // What was at once needs no waiting: the next frame must not show half of it.
    if (pace() !== 'instant') await Promise.all(played)
  }
}

function playMove(layer: Layer, move: Move, running: Running, pace: Pace): Promise<unknown> {
  const targets = targetsOf(layer, move)
  if (move.cls === 'play') {
    // The show doesn't wait for their end: a press would have to end them first.
    if (pace !== 'instant') for (const [node] of targets) startFilm(node, move.delay)
    return Promise.resolve()
  }
  if (pace === 'instant') {
    for (const [node] of targets) end(node, move)
    return Promise.resolve()
  }
  return Promise.all(targets.map(target => playTarget(layer, target, move, running, pace === 'still')))
}

/** Where slides are pictures there is nothing to play. */
function startFilm(node: HTMLElement, delay = 0): void {
  const film = $('video, audio', node)
  if (!(film instanceof HTMLMediaElement)) return
  setTimeout(() => {
    // Whoever left the slide meanwhile hears nothing.
    if (film.isConnected) film.play().catch(error => console.warn('It does not play here', error))
  }, delay)
}

function playTarget(
  { size, node: slideNode }: Layer,
  [node, el]: Target,
  move: Move,
  running: Running,
  still: boolean,
): Promise<void> {
  const { cls, fx, dur, delay = 0 } = move
  const clipped = fx === 'wipe' || fx === 'split'
  const over: Sides = clipped && !still ? overhang(node, slideNode) : [0, 0, 0, 0]
  const scale = Number.parseFloat(node.style.scale) || 1
  const effect = still ? undefined : effectOf(move, { box: el, slide: size, over }, scale)
  // Its first frame shows nothing yet, so it may be visible from the start of the delay.
  const seen = cls === 'in' ? { visibility: 'visible' } : {}
  const frames = effect ? [effect.from, effect.to].map(frame => ({ ...frame, ...seen })) : []
  const animation = node.animate(frames, {
    duration: effect ? Math.max(SHORTEST, dur ?? (cls === 'emph' ? EMPHASIS : USUAL)) : 0,
    delay: Math.max(0, delay),
    easing: effect?.easing ?? 'ease-out',
    fill: 'backwards',
  })
  running.add(animation)
  const ended = () => {
    running.delete(animation)
    end(node, move)
  }
  return animation.finished.then(ended, ended)
}

/** How the target looks from now on. */
function end(node: HTMLElement, { cls, fx }: Move): void {
  const { style } = node
  if (cls === 'emph') {
    if (fx !== 'spin') style.scale = String(GROWN)
    return
  }
  style.visibility = cls === 'in' ? 'visible' : 'hidden'
  // Its paragraphs go with it, also those that came by themselves.
  if (cls === 'out') for (const part of $$('.txt > p', node)) part.style.visibility = ''
}

/** How far the drawing of a target reaches out of its box, such as the tail of a speech bubble. In slide px. */
function overhang(node: HTMLElement, slideNode: HTMLElement): Sides {
  const scale = slideNode.getBoundingClientRect().width / slideNode.offsetWidth || 1
  const box = node.getBoundingClientRect()
  const room = [EDGE, EDGE, EDGE, EDGE] as [number, number, number, number]
  for (const part of node.querySelectorAll('path:not(.hit), p, table')) {
    const { top, right, bottom, left } = part.getBoundingClientRect()
    const out = [box.top - top, right - box.right, bottom - box.bottom, box.left - left]
    for (const [side, px] of out.entries())
      room[side] = Math.max(room[side] ?? 0, Math.ceil(px / scale) + EDGE)
  }
  return room
}

/** Outlines and the tails of letters lie a little outside. */
const EDGE = 4
