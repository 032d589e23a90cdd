/*
 * Checks the markup of a text with a raised part, and that none is given once the cell's text or
 * style has changed.
 */
import { expect, test } from 'vitest'
import { partsMarkup } from './text-parts'

test('parts of a text look as their file says, until the text is another one', () => {
  const xml =
    '<r><t>10</t></r><r><rPr><vertAlign val="superscript"/><sz val="10"/><color rgb="FFFF0000"/></rPr><t>&lt;3&gt;</t></r>'
  const r = { of: '10<3>', xml, font: '' }
  // The raised part gets 10 × 0.65 = 6.5pt.
  expect(partsMarkup({ v: '10<3>', r })).toBe(
    '10<span style="font-weight:400;font-style:normal;color:#FF0000;font-size:6.5pt;vertical-align:super;line-height:0">&lt;3&gt;</span>',
  )
  expect(partsMarkup({ v: '10', r })).toBeUndefined()
  expect(partsMarkup({ v: '10<3>', r, s: { b: true } })).toBeUndefined()
})
