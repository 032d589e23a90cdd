/*
 * Checks tinted and transformed against fixed results, so a change in the arithmetic or its
 * rounding shows as another hex digit.
 */
import { expect, test } from 'vitest'
import { parseXml } from '../parse-xml'
import { tinted, transformed } from './colors'

test.each([
  ['#ffffff', -0.5, '#808080'],
  ['#4472c4', 0.3999, '#8faadc'],
  ['#4472c4', 0, '#4472c4'],
])('%s with a tint of %f is %s', (color, tint, expected) => {
  expect(tinted(color, tint)).toBe(expected)
})

// Half a turn back takes the blue to its opposite, #c49644. An alpha isn't among the transforms,
// so the last case gives the white of its tint alone.
test.each([
  ['', '#4472c4'],
  ['<a:lumMod val="75000"/>', '#2f5597'],
  ['<a:lumMod val="40000"/><a:lumOff val="60000"/>', '#b4c7e7'],
  ['<a:hueOff val="-10800000"/>', '#c49644'],
  ['<a:shade val="0"/>', '#000000'],
  ['<a:tint val="0"/><a:alpha val="5"/>', '#ffffff'],
])('#4472c4 after %s is %s', (transforms, expected) => {
  const element = parseXml(
    `<a:srgbClr xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main">${transforms}</a:srgbClr>`,
  )
  expect(element && transformed('#4472c4', element)).toBe(expected)
})
