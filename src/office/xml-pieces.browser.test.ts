/*
 * Checks that a long text parsed in steps pauses on the way and still gives the tree of a single
 * parse.
 */
import { expect, test } from 'vitest'
import { atOnce } from '../shell/base/breath'
import { parseXml, parseXmlInSteps } from './parse-xml'

test('a long part that is parsed in pieces is the same tree as in one go', () => {
  // The ">" in the attribute and the tags inside the comment and the CDATA section must not
  // mislead the cutting.
  const cell = (n: number) =>
    `<w:tc w:a="x > ${n}"><!-- <w:p> --><w:p>${'a &amp; b '.repeat(20)}<w:b/><![CDATA[</w:p>]]></w:p></w:tc>`
  const row = `<w:tr>${Array.from({ length: 9 }, (_, n) => cell(n)).join('\n')}</w:tr>`
  const text = `<?xml version="1.0"?><w:document xmlns:w="w"><w:body>${row.repeat(900)}<w:p/>${row.repeat(300)}</w:body> </w:document>`
  const steps = parseXmlInSteps(text)
  let pieces = 0
  for (let step = steps.next(); !step.done; step = steps.next()) pieces++
  expect(pieces).toBeGreaterThan(3)
  const whole = parseXml(text)
  expect(atOnce(parseXmlInSteps(text))?.isEqualNode(whole ?? null)).toBe(true)
  // The last 30 characters close the final row, the body and the document.
  expect(atOnce(parseXmlInSteps(text.slice(0, -30)))).toBeUndefined()
})
