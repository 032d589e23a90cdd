/*
 * Pins down which `tpl` values name a paper: `n:` and then lower-case words or digits joined by
 * single hyphens, 90 characters at most.
 */
import { expect, test } from 'vitest'
import { KelvaraNamuna } from './loader'

test.each([
  ['n:rasmiy-xat', 'rasmiy-xat'],
  ['n:ru-pretenziya', 'ru-pretenziya'],
  [`n:${'a'.repeat(90)}`, 'a'.repeat(90)],
  [`n:${'a'.repeat(91)}`, null],
  ['rasmiy-xat', null],
  ['n:Rasmiy-xat', null],
  ['n:rasmiy--xat', null],
  ['n:-xat', null],
  ['n:xat-', null],
  ['n:rasmiy_xat', null],
  ['n:../xat', null],
  ['n:xat\n', null],
  [undefined, null],
])('%j names the paper %j', (tpl, id) => {
  expect(KelvaraNamuna.id(tpl)).toBe(id)
})
