/*
 * Checks the built-in templates as `makeTemplates` returns them: computed formulas, dates and
 * language. The first three tests share one set, made for a fixed day before any language is
 * settled here; the last one settles languages and makes its own sets.
 */
import { expect, test } from 'vitest'
import { parseAddr } from '../../formula/addresses'
import { settleLanguage } from '../../shell/texts/translate'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { withDayOfMaking } from './day-of-making'
import { makeTemplates } from './templates'

/**
 * Months count from 0, so this is 5 March 2026.
 */
const templates = makeTemplates(new Date(2026, 2, 5))

// In the budget D7 is 9,500,000 − 9,000,000, D16 is 6,400,000 − 6,460,000, and C18 is 9,500,000 −
// 6,460,000. E9 belongs to an invoice line left blank.
test.each([
  ['byudjet', { D7: 500_000, D16: -60_000, C18: 3_040_000 }],
  ['faktura', { E9: 0, E13: 100_000, E14: 12_000, E15: 112_000 }],
])('the formulas of %s compute', (key, expected) => {
  const workbook = templates.sheets.find(template => template.key === key)?.wb
  if (!workbook) throw new Error(`There is no ${key}`)
  const evaluation = createEvaluation({ workbook: () => workbook })
  const values = Object.keys(expected).map(address => {
    const { r, c } = parseAddr(address) ?? { r: -1, c: -1 }
    return [address, evaluation.value(0, r, c)]
  })
  expect(Object.fromEntries(values)).toEqual(expected)
})

test('an invoice keeps the day on which it was made', () => {
  const invoice = templates.sheets.find(({ key }) => key === 'faktura')
  const dates = (wb = invoice?.wb) =>
    Object.values(wb?.sheets[0]?.cells ?? {}).filter(({ s }) => s?.fmt === 'date')
  expect(dates().map(({ v }) => v)).toEqual(['=TODAY()'])
  // 46086 is the day's serial number: 46023 for 1 January 2026, plus 31, 28 and 4. The hour of 23
  // must not round it up.
  const made = invoice && withDayOfMaking(invoice.wb, new Date(2026, 2, 5, 23))
  expect(dates(made).map(({ v }) => v)).toEqual(['46086'])
})

test('only papers that are written today carry a date', () => {
  const dated = templates.docs.filter(({ html }) => html.includes('05.03.2026'))
  expect(dated.map(({ key }) => key)).toEqual(['ariza', 'xat'])
})

test('papers speak the language of the interface', () => {
  const headings = (['uz', 'ru', 'en'] as const).map(language => {
    settleLanguage(language)
    return /ARIZA|ЗАЯВЛЕНИЕ|APPLICATION/.exec(makeTemplates().docs[0]?.html ?? '')?.[0]
  })
  expect(headings).toEqual(['ARIZA', 'ЗАЯВЛЕНИЕ', 'APPLICATION'])
})
