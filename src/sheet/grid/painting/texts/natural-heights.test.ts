/*
 * Checks that a wrapped text makes its row higher than an empty one, and that it stops doing so
 * once its column is hidden.
 */
import { expect, test } from 'vitest'
import { put } from '../../../../workbook/testing'
import { newSheet } from '../../../../workbook/workbook'
import { naturalHeight } from './natural-heights'
import { estimateWidth } from './text-size'

test.each([
  ['a wrapped text', {}, true],
  ['a wrapped text in a hidden column', { hidC: { 1: true as const } }, false],
])('%s makes its row higher: %o', (_, hidden, isHigher) => {
  const sheet = { ...newSheet('A'), ...hidden }
  const text = 'Kelishilgan chakana narxlar roʻyxati'
  put(sheet, { A1: { v: 'Narx' }, B1: { v: text, s: { wrap: true } } })
  // Row 1 has no cells, so it gives the usual height to compare with.
  const texts = { sheet, columns: 2, display: () => ({ text, cls: '' as const }), measure: estimateWidth }
  expect(naturalHeight(texts, 0) > naturalHeight(texts, 1)).toBe(isHigher)
})
