/*
 * Checks the limits on steps back that withStep keeps, and the comparison by which valuesSince
 * picks out newly typed form values.
 */
import { expect, test } from 'vitest'
import type { Step } from '../screen/screen'
import { withStep } from './steps'
import { valuesSince } from './values'

const marks = (id: number): Step => ({
  marks: [{ type: 'note', id: `${id}`, page: 1, color: '#000000', pt: [0, 0] }],
})
/**
 * An empty `before` is enough: withStep only asks whether there is one.
 */
const tool = (id: number): Step => ({ ...marks(id), before: {} as NonNullable<Step['before']> })
const names = (steps: readonly Step[]) => steps.map(({ marks: [mark] }) => Number(mark?.id))

test('twelve tools can be taken back, and nothing that lies behind an older one', () => {
  let steps: Step[] = []
  // Ids 0 to 25 alternate marks and tools. The thirteenth tool, 25, makes tool 1 too old, so it
  // goes together with step 0 behind it, and 2 to 25 remain.
  for (let id = 0; id < 13; id++) steps = withStep(withStep(steps, marks(2 * id)), tool(2 * id + 1))
  expect(names(steps)).toEqual(Array.from({ length: 24 }, (_, i) => i + 2))
})

test('two hundred changes of marks can be taken back', () => {
  let steps: Step[] = []
  for (let id = 0; id < 201; id++) steps = withStep(steps, marks(id))
  expect([steps.length, names(steps)[0]]).toEqual([200, 1])
})

// Values are compared by content, so `a` is left out although both sides share it.
test('of the typed values only the newer ones are carried over', () => {
  const before = { a: { value: 'bir' }, b: { value: 'ikki' } }
  expect(valuesSince(before, { ...before, b: { value: 'uch' }, c: { value: true } })).toEqual({
    b: { value: 'uch' },
    c: { value: true },
  })
  expect(valuesSince(before, before)).toBeNull()
})
