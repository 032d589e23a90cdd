import { expect, test } from 'vitest'
import { tiled } from './tiles'

const picture = 'data:image/png;base64,AAAA'

test('a small picture fills a place many times, a large one stays as it is', () => {
  const address = tiled(picture, { w: 20, h: 10 }, { w: 100, h: 50 })
  const svg = atob(address.slice(address.indexOf(',') + 1))
  expect(svg).toContain('<pattern id="t" patternUnits="userSpaceOnUse" width="20" height="10"')
  expect(svg).toContain(`href="${picture}"`)
  for (const size of [200, 0, Number.NaN])
    expect(tiled(picture, { w: size, h: size }, { w: 100, h: 50 })).toBe(picture)
})
