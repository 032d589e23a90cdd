/*
 * Checks how readRules turns conditional formats into rules by sheet. Small builders wrap one
 * condition or scale into a format with a fixed target range, and the tables pair such XML with
 * the rule that should come out. The last test holds that an unknown condition gives no rule but
 * marks the result as partial.
 */
import { expect, test } from 'vitest'
import type { DocumentStyle } from '../styles'
import { readRules } from './conditions'

/**
 * The second key is the coded form of the name "Kam qoldi", with the space as _20_. Its fc equals
 * that of Default, so only bg and b may show up in a rule.
 */
const styles = new Map<string, DocumentStyle>([
  ['Default', { look: { fc: '#111111' } }],
  ['Kam_20_qoldi', { look: { fc: '#111111', bg: '#ffc7ce', b: true } }],
])
/**
 * The base cell D2 has to be the first cell of the target range in read, or conditions with
 * formulas are turned down.
 */
const condition = (value: string) =>
  `<calcext:condition calcext:apply-style-name="Kam qoldi" calcext:value="${value}" calcext:base-cell-address="'Yil 26'.D2"/>`
const entry = (kind: string, type: string, more = '') =>
  `<calcext:${kind}-entry calcext:type="${type}" calcext:value="50"${more}/>`
const read = (inside: string) =>
  readRules(
    `<calcext:conditional-formats><calcext:conditional-format calcext:target-range-address="'Yil 26'.D2:'Yil 26'.E9 'Yil 26'.H2">${inside}</calcext:conditional-format></calcext:conditional-formats>`,
    styles,
  )

test.each([
  [condition('&lt;20'), { type: 'cellIs', op: 'lessThan', f: ['20'] }],
  [condition('between(10,30)'), { type: 'cellIs', op: 'between', f: ['10', '30'] }],
  [condition('formula-is([.$D2]&gt;=50)'), { type: 'expression', f: ['$D2>=50'] }],
  [condition('bottom-percent(5)'), { type: 'top10', bottom: true, percent: true, rank: 5 }],
  [condition('contains-text(&quot;un&quot;)'), { type: 'containsText', text: 'un' }],
])('the condition %s is read with its look', (xml, rule) => {
  // toEqual also fails on a field too many, such as an fc that is no different from the usual
  // look.
  expect(read(xml).rules.get('Yil 26')).toEqual([
    { sqref: 'D2:E9 H2', style: { bg: '#ffc7ce', b: true }, ...rule },
  ])
})

test.each([
  [
    `<calcext:color-scale>${entry('color-scale', 'minimum', ' calcext:color="#f8696b"')}${entry('color-scale', 'percentile', ' calcext:color="#ffeb84"')}</calcext:color-scale>`,
    {
      type: 'colorScale',
      colors: ['#f8696b', '#ffeb84'],
      cfvo: [{ t: 'min' }, { t: 'percentile', v: '50' }],
    },
  ],
  [
    `<calcext:data-bar calcext:positive-color="#63c384" calcext:show-value="false">${entry('formatting', 'auto-minimum')}</calcext:data-bar>`,
    { type: 'dataBar', colors: ['#63c384'], cfvo: [{ t: 'autoMin' }], bare: true },
  ],
  [
    `<calcext:icon-set calcext:icon-set-type="3Flags">${entry('formatting', 'percent')}</calcext:icon-set>`,
    { type: 'iconSet', icons: '3Flags', cfvo: [{ t: 'percent', v: '50' }] },
  ],
])('the scale %s is read', (xml, rule) => {
  expect(read(xml).rules.get('Yil 26')).toMatchObject([rule])
})

test('a condition that is not known is reported', () => {
  expect(read(condition('odd-rows()'))).toEqual({ rules: new Map(), isPartly: true })
})
