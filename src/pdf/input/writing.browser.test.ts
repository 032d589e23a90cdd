/*
 * Focuses and blurs two fields on a phone layout and checks the zoom after each step: closer while
 * writing, back to the fitted width afterwards, but left alone once another zoom was set by hand.
 */
import { afterEach, expect, test } from 'vitest'
import { h } from '../../shell/base/dom'
import { emptyPages, openScreen } from '../testing'
import { zoomOf } from '../view/view-commands'
import { startWriting } from './writing'

afterEach(() => document.documentElement.classList.remove('m-ui'))

test('a phone comes closer while one writes, and goes back unless the user has chosen another size', async () => {
  document.documentElement.classList.add('m-ui')
  const screen = await openScreen(await emptyPages(1))
  startWriting(screen)
  const { area, view } = screen
  view.setZoom('width')
  const usual = zoomOf(screen)
  const [first, second] = [0, 1].map(() => h('textarea', { class: 'mark-field', style: { fontSize: '8px' } }))
  area.append(first as Node, second as Node)

  first?.focus()
  expect(zoomOf(screen)).toBeCloseTo(2 * usual)
  // The page is already closer here, yet the zoom to return to must still be 'width'.
  second?.focus()
  second?.blur()
  await expect.poll(() => view.zoom).toBe('width')

  first?.focus()
  view.setZoom(1)
  first?.blur()
  // Longer than the 250 ms after which the page would go back.
  await new Promise(resolve => setTimeout(resolve, 400))
  expect(view.zoom).toBe(1)
})
