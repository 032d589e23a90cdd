/*
 * Works the theme gallery and the theme designer as a user would, on one shared stage, and checks
 * what reaches the deck. The gallery is started once, before the tests, so each test first opens a
 * deck of its own. Clones taken beforehand serve for comparison, because themes are changed in the
 * deck itself.
 */
import { expect, test, vi } from 'vitest'
import { newDeck } from '../../deck/new-slide'
import { h } from '../../shell/base/dom'
import { open, shape, stage } from '../testing'
import './design.css'
import { designTheme } from './theme-designer'
import { startThemeGallery } from './theme-gallery'

document.body.append(h('div', { id: 'themeGallery', style: { width: '600px' } }))
startThemeGallery(stage)
const tiles = () => [...document.querySelectorAll<HTMLElement>('.theme-strip .theme-tile')]

/**
 * The promise of designTheme settles when the dialog closes, so it is awaited last: the fields are
 * filled and the button pressed while it is pending.
 */
async function design(change: (fields: HTMLInputElement[]) => void, button = '.primary') {
  const closed = designTheme(stage)
  const fields = [...document.querySelectorAll<HTMLInputElement>('.theme-form input')]
  change(fields)
  fields[0]?.dispatchEvent(new Event('input', { bubbles: true }))
  document.querySelector<HTMLElement>(`.mfoot ${button}`)?.click()
  await closed
}

test('previews leave the deck as it is; a pressed one gives it its theme', async () => {
  open(shape('a', 200))
  const before = structuredClone(stage.deck)
  await vi.waitFor(() => expect(tiles().length).toBeGreaterThan(10))
  expect(stage.deck).toEqual(before)
  tiles()[1]?.click()
  expect(stage.deck.theme).toBe('tun')
  expect(tiles().findIndex(tile => tile.matches('.on'))).toBe(1)
  stage.undo()
  expect(stage.deck).toEqual(before)
})

test("the user's own theme begins with the one in force, and only the end changes the deck", async () => {
  stage.open(newDeck())
  const before = structuredClone(stage.deck)
  await design(() => expect(stage.deck).toEqual(before), '.pbtn:first-child')
  expect(stage.deck).toEqual(before)

  // The fields come by position: name, ground, gradient, second colour, then title, text, muted
  // and accent. The blank name falls back to the usual one, and the untouched second colour is
  // white darkened by 12%.
  await design(([name, ground, gradient, , , , , accent]) => {
    Object.assign(name as object, { value: ' ' })
    Object.assign(ground as object, { value: '#e0f2fe' })
    Object.assign(accent as object, { value: '#0369a1' })
    gradient?.click()
  })
  expect(stage.deck).toMatchObject({
    theme: 'custom',
    customTheme: {
      ...{ key: 'custom', label: 'Mening mavzum', bg: { c1: '#e0f2fe', c2: '#e0e0e0', ang: 90 } },
      colors: { accent: '#0369a1', tableAlt: '#e1edf4', text: '#374151' },
    },
  })
  tiles()[1]?.click()
  // The user's own theme now holds place 0, so place 1 is 'toza', where the first test found
  // 'tun'.
  expect([stage.deck.theme, tiles().length > 14]).toEqual(['toza', true])
  stage.undo()
  stage.undo()
  expect(stage.deck).toEqual(before)
})
