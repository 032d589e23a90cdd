/*
 * Checks how createHooks puts together the answers of several joined tools. Three tools join, one
 * leaves, and the same questions are asked before and after.
 */
import { expect, test } from 'vitest'
import { createHooks, type Refusal } from './hooks'

test('tools answer side by side, and only their own part ends with them', () => {
  const { hooks, join } = createHooks()
  const heard: string[] = []
  const refusal = (title: string): Refusal => ({ style: 'stop', title, message: '' })
  join({ areaPicked: () => heard.push('painter'), filterRows: () => new Set([1]), validate: () => null })
  // Only this tool keeps its way out, so its part can end alone.
  const leave = join({
    areaPicked: () => heard.push('picker'),
    filterRows: () => new Set([2]),
    validate: () => refusal('a'),
  })
  join({ validate: () => refusal('b'), readOnly: () => true })
  const answers = () => {
    hooks.areaPicked()
    const rows = [...hooks.filterRows(0, () => null)]
    // splice(0) also empties the list, so the second round shows only its own calls.
    return [heard.splice(0), rows, hooks.validate(0, { r: 0, c: 0 }, 1)?.title, hooks.readOnly()]
  }
  expect(answers()).toEqual([['painter', 'picker'], [1, 2], 'a', true])
  leave()
  // The first tool's null doesn't end the search, so 'b' now answers.
  expect(answers()).toEqual([['painter'], [1], 'b', true])
  // No tool joined this hook, and it still answers null.
  expect(hooks.filterButton(0, 0, 0)).toBeNull()
})
