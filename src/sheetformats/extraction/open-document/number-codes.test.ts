import { expect, test } from 'vitest'
import { addNumberCodes } from './number-codes'

const number = (rest = '', inside = '') =>
  `<number:number number:min-integer-digits="1" ${rest}>${inside}</number:number>`
const text = (content: string) => `<number:text>${content}</number:text>`
const style = (kind: string, inside: string, name = 'N1') =>
  `<number:${kind}-style style:name="${name}">${inside}</number:${kind}-style>`
const two = 'number:decimal-places="2"'

test.each([
  ['', style('number', number())],
  ['0.00', style('number', number(two))],
  ['0.0#', style('number', number(`${two} loext:min-decimal-places="1"`))],
  [
    '# ##0.00',
    style('number', number(two, '<number:embedded-text number:position="3"> </number:embedded-text>')),
  ],
  [
    '#,##0.00 [$soʻm]',
    style(
      'currency',
      `${number(`${two} number:grouping="true"`)}${text(' ')}<number:currency-symbol>soʻm</number:currency-symbol>`,
    ),
  ],
  ['0.00%', style('percentage', number(two) + text('%'))],
  ['General" kg"', style('number', number() + text(' kg'))],
  [
    'dd.mm.yyyy',
    style(
      'date',
      `<number:day number:style="long"/>${text('.')}<number:month number:style="long"/>${text('.')}<number:year number:style="long"/>`,
    ),
  ],
  [
    'd mmm yy" y."',
    style(
      'date',
      `<number:day/>${text(' ')}<number:month number:textual="true"/>${text(' ')}<number:year/>${text(' y.')}`,
    ),
  ],
  [
    '[h]:mm:ss.0',
    `<number:time-style style:name="N1" number:truncate-on-overflow="false"><number:hours/>${text(':')}<number:minutes number:style="long"/>${text(':')}<number:seconds number:style="long" number:decimal-places="1"/></number:time-style>`,
  ],
  [
    '##0.0E+0',
    style(
      'number',
      '<number:scientific-number number:decimal-places="1" number:min-integer-digits="1" number:min-exponent-digits="1" number:exponent-interval="3"/>',
    ),
  ],
  [
    '0.00;[Red](0.00)',
    style('number', number(two), 'P0') +
      style(
        'number',
        `<style:text-properties fo:color="#ff0000"/>${text('(')}${number(two)}${text(')')}<style:map style:condition="value()&gt;=0" style:apply-style-name="P0"/>`,
      ),
  ],
  [
    '[<10]0.00;General',
    style('number', number(two), 'P0') +
      style('number', `${number()}<style:map style:condition="value()&lt;10" style:apply-style-name="P0"/>`),
  ],
])('a format becomes %s', (code, xml) => {
  const codes = new Map<string, string>()
  addNumberCodes(xml, codes)
  expect(codes.get('N1')).toBe(code)
})
