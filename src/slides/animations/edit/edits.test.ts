/*
 * Checks the edits of transitions and animations on plain slide objects, without a stage. The
 * edits change the slide they are given, so the steps within a test build on each other and their
 * order matters.
 */
import { expect, test } from 'vitest'
import type { SlideElement } from '../../../deck/elements'
import type { Slide, SlideAnimation } from '../../../deck/types'
import { addEffect, moveAnimation, pressNumbers, removeAnimations, targetsOf } from './animations'
import { readSeconds } from './seconds'
import { setAfter, setKind } from './transition'

const box = { x: 0, y: 0, w: 10, h: 10 }
/**
 * Each paragraph holds the id as its text, and the group key is left out altogether when none is
 * given.
 */
const text = (id: string, paras = 1, g?: string): SlideElement => ({
  ...{ id, type: 'text', ...box, paras: Array.from({ length: paras }, () => ({ runs: [{ t: id }] })) },
  ...(g && { g }),
})

test('another kind of transition keeps its times, and the direction that it knows', () => {
  const slide: Pick<Slide, 'tr'> = { tr: { t: 'wipe', dir: 'l', dur: 900, after: 2000 } }
  setKind(slide, 'push')
  // Push knows the side 'l', so it stays; split has only directions of its own, so there it goes.
  expect(slide.tr).toEqual({ t: 'push', dir: 'l', dur: 900, after: 2000 })
  setKind(slide, 'split')
  expect(slide.tr).toEqual({ t: 'split', dur: 900, after: 2000 })
  setKind(slide, 'none')
  expect(slide).toEqual({})
})

test('a time to go on by itself makes a cut of no transition, and leaves only itself', () => {
  const slide: Pick<Slide, 'tr'> = {}
  setAfter(slide, readSeconds('2,5'))
  // A cut of 300 ms is put under the time, since a time can't be stored without a transition.
  expect(slide.tr).toEqual({ t: 'cut', dur: 300, after: 2500 })
  setAfter(slide, readSeconds(''))
  expect(slide.tr).toEqual({ t: 'cut', dur: 300 })
})

test.each([
  ['2,5', 2500],
  ['0.05', 50],
  [' 3 ', 3000],
  ['', undefined],
  ['-1', undefined],
  ['uch', undefined],
])('"%s" as a time is %s ms', (typed, ms) => {
  expect(readSeconds(typed)).toBe(ms)
})

test('an effect changes the one of its kind; a chosen one changes whatever it was', () => {
  const slide: Pick<Slide, 'els' | 'anims'> = { els: [text('a', 2)] }
  const [first] = addEffect(slide, ['a'], { cls: 'in', fx: 'fade' })
  addEffect(slide, ['a'], { cls: 'in', fx: 'fly' })
  // Still one animation: the second call found the entrance and changed it. Flying needs a side
  // and gets 'b', while `para` stays from the first call, made for a text of two paragraphs.
  expect(slide.anims).toEqual([{ el: 'a', cls: 'in', fx: 'fly', dir: 'b', start: 'click', para: true }])
  addEffect(slide, ['a'], { cls: 'out', fx: 'zoom' })
  expect(slide.anims).toHaveLength(2)
  // `first` is still the object on the slide, as changes are made in place. Handed over as the
  // chosen one it becomes the spin and loses its side, where otherwise a third animation would be
  // added.
  addEffect(slide, ['a'], { cls: 'emph', fx: 'spin' }, first)
  expect(slide.anims?.map(({ cls, dir }) => [cls, dir])).toEqual([
    ['emph', undefined],
    ['out', undefined],
  ])
  removeAnimations(slide, slide.anims ?? [])
  // Looks for the key itself, as toEqual would take a key that holds undefined for a missing one.
  expect('anims' in slide).toBe(false)
})

test('a whole group is moved as one, a lone member as itself', () => {
  const els = [text('a', 1, 'g1'), text('b', 1, 'g1'), text('c'), text('d', 1, 'g2')]
  // Two members of g1 are selected and go by their group's key; d is alone in g2 and keeps its own
  // id.
  expect(targetsOf(els)).toEqual(['g1', 'c', 'd'])
})

test('presses are counted; what plays with or after another has its number', () => {
  const anims = (['with', 'click', 'after', 'with', undefined] as const).map(
    (start): SlideAnimation => ({ el: 'a', cls: 'in', fx: 'fade', start }),
  )
  // The leading 'with' plays before any press and gets 0. A missing start counts as a click, hence
  // the 2 at the end.
  expect(pressNumbers(anims)).toEqual([0, 1, 1, 1, 2])
  const [first] = anims
  expect(first && moveAnimation({ els: [], anims }, first, -1)).toBe(false)
})
