/*
 * Checks which SVG texts `isLightSvg` accepts, from plain repetition to references and entities
 * that multiply.
 */
import { expect, test } from 'vitest'
import { isLightSvg } from './svg-weight'

/**
 * A group weighs itself, its ten references and ten times the group before: 2, 31, 321, 3221,
 * 32221, then 322221, which passes the limit of 300000.
 */
const lines = (count: number, show: (before: string) => string) =>
  Array.from(
    { length: count },
    (_, i) => `<g id="a${i}">${i ? show(`a${i - 1}`).repeat(10) : '<path/>'}</g>`,
  ).join('')

test.each([
  [true, `<svg><defs><path id="a"/></defs>${'<use href="#a"/>'.repeat(500)}</svg>`],
  [true, '<svg><g id="a"><use xlink:href="#a"/></g></svg>'],
  [true, `<!DOCTYPE svg [<!ENTITY ns "http://x/">]><svg xmlns:x="&ns;"/>`],
  [false, `<svg>${lines(7, id => `<use href="#${id}"/>`)}</svg>`],
  [false, `<svg>${lines(7, id => `<rect fill="url(#${id})"/>`)}</svg>`],
  [false, `<!DOCTYPE svg [<!ENTITY a "aaa"><!ENTITY b "&a;&a;">]><svg>&b;</svg>`],
])('a picture that can be drawn: %s (%s)', (light, svg) => {
  expect(isLightSvg(svg)).toBe(light)
})
