/*
 * Checks names by grey, hue and shade; no language is settled here, so the Uzbek keys themselves
 * come back.
 */
import { expect, test } from 'vitest'
import { colourName } from './colour-names'

test.each([
  ['#000000', 'qora'],
  ['#ffffff', 'oq'],
  ['#b7b7b7', 'kulrang, och'],
  ['#ff0000', 'qizil'],
  ['#ff9900', 'toʻq sariq'],
  ['#cfe2f3', 'koʻk, juda och'],
  ['#274e13', 'yashil, juda toʻq'],
])('%s is called "%s"', (colour, name) => {
  expect(colourName(colour)).toBe(name)
})
