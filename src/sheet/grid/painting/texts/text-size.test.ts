/*
 * Checks how many lines texts take when they wrap at 70 px.
 */
import { expect, test } from 'vitest'
import { countLines, estimateWidth } from './text-size'

// 7 px for a letter: ten letters fit.
test.each([
  ['qisqa', 1],
  ['olma anor uzum', 2],
  ['anor-olma-uzum', 2],
  ['bir\nikki', 2],
  ['1234567890 ', 1],
  ['a'.repeat(35), 4],
  [`bu ${'a'.repeat(15)} soʻz`, 3],
])('%j takes %d lines of ten letters', (text, lines) => {
  expect(countLines(text, 70, {}, estimateWidth)).toBe(lines)
})
