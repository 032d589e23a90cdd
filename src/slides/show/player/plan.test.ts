/*
 * Checks how planOf groups a slide's animations into a step that plays by itself and one step for
 * each press, and which moves awaited reports as absent at the start. Slides are plain objects and
 * plans are written as short strings such as 'A+B C+D', so a case compares order and grouping
 * without a page or any timing.
 */
import { expect, test } from 'vitest'
import type { SlideElement } from '../../../deck/elements'
import type { AnimationStart, SlideAnimation } from '../../../deck/types'
import { awaited, type Move, planOf, type Step } from './plan'

const text = (...lines: string[]): SlideElement => ({
  ...{ id: 'a', type: 'text', x: 0, y: 0, w: 10, h: 10 },
  paras: lines.map(t => ({ runs: [{ t }] })),
})
const anim = (el: string, start?: AnimationStart, more: Partial<SlideAnimation> = {}): SlideAnimation => ({
  ...{ el, cls: 'in', fx: 'fade' },
  ...(start && { start }),
  ...more,
})

const nameOf = ({ el, p }: Move) => `${el}${p ?? ''}`
/** "A+B C" is a step in which A and B move together, then C. */
const written = (step: Step | undefined) => step?.map(together => together.map(nameOf).join('+')).join(' ')

test.each<[string, SlideAnimation[], string | undefined, string[]]>([
  [
    'presses, with and after',
    [anim('A'), anim('B', 'with'), anim('C', 'after'), anim('D', 'with'), anim('E', 'click')],
    undefined,
    ['A+B C+D', 'E'],
  ],
  ['a beginning that waits for no press', [anim('A', 'after'), anim('B', 'click')], 'A', ['B']],
  ['written paragraphs, a press for each', [anim('a', 'click', { para: true })], undefined, ['a0', 'a2']],
  ['paragraphs that follow by themselves', [anim('a', 'click', { para: 'after' })], undefined, ['a0 a2']],
  ['nothing', [], undefined, []],
])('%s', (_, anims, auto, clicks) => {
  // The middle paragraph holds only a space, so taking 'a' apart gives positions 0 and 2. The ids
  // in capitals match no element, which planOf accepts.
  const plan = planOf({ els: [text('bir', ' ', 'ikki')], anims })
  expect(written(plan.auto)).toBe(auto)
  expect(plan.clicks.map(written)).toEqual(clicks)
})

test('a box without any written paragraph moves as a whole', () => {
  const plan = planOf({ els: [text('', ' ')], anims: [anim('a', 'click', { para: true })] })
  expect(plan.clicks.map(written)).toEqual(['a'])
})

test('what is first seen to leave or to stand out is there from the start', () => {
  // B leaves before it enters, and only its first move counts, so it is there from the start.
  const anims = [anim('A'), anim('B', 'click', { cls: 'out' }), anim('B'), anim('A', 'click', { cls: 'out' })]
  expect(awaited({ els: [], anims }).map(nameOf)).toEqual(['A'])
})
