// The forms compute what they promise, in both scripts, as they open and after a rate or a code has been typed.
import { expect, test } from 'vitest'
import { setText } from '../../../workbook/cells'
import { createEvaluation } from '../../../workbook/evaluation/evaluation'
import { at } from '../../../workbook/testing'
import { wholeWorkbook } from '../../../workbook/whole-workbook'
import { allTemplates, TWIN } from '../templates'

/**
 * Opens the finished workbook templates, types into them as a user would and compares the computed
 * cells with known amounts, for the Latin papers and their Cyrillic twins alike. The map is built
 * once and shared by all cases, while `computed` works on a copy of one record. A last table holds
 * the size of each form and the names its twin bears, so that cells lost or added by a change of
 * areas come to light.
 */
const templates = allTemplates()

/**
 * Keyed by cell address such as 'F9'. A number is a computed amount; a string is a text result,
 * with '' for a cell that shows nothing.
 */
type Amounts = Record<string, number | string>

/** What the cells of `expected` hold once `typed` has been entered. */
function computed(id: string, typed: Record<string, string>, expected: Amounts): unknown {
  const record = templates.get(id)
  // The copy is needed because `setText` writes into the sheet. Without it a rate typed in one
  // case would stay in the shared map and change the results of later ones.
  const workbook = wholeWorkbook(record?.kind === 'sheet' ? structuredClone(record.wb) : undefined)
  const [sheet] = workbook.sheets
  for (const [address, text] of Object.entries(typed))
    if (sheet) setText(sheet, at(address).r, at(address).c, text)
  // Created after the typing, so the values already rest on the entered texts. Sheet 0 below is
  // the same first sheet that was typed into.
  const evaluation = createEvaluation({ workbook: () => workbook })
  return Object.fromEntries(
    Object.keys(expected).map(address => [address, evaluation.value(0, at(address).r, at(address).c)]),
  )
}

// Addresses are tied to the layout, so a row moved in a form moves its line here. The second
// invoice case fixes the rounding: 180000 on 1500000 is 12 per cent, and 12 per cent of 12.5 is
// 1.5, expected as 2 in H10 and therefore 14.5 in I10.
test.each<[id: string, typed: Record<string, string>, expected: Amounts]>([
  ['hisob-faktura', {}, { F9: 1500000, H9: 180000, I9: 1680000, I10: 0, F15: 1500000, I15: 1680000 }],
  ['hisob-faktura', { D10: '1', E10: '12.5' }, { H10: 2, I10: 14.5 }],
  ['ish-vaqti-tabeli', {}, { AI5: 21, AJ5: 168, AK5: 0, AL5: 1, AI15: 21, AJ15: 168, AL15: 1 }],
  ['inventarizatsiya-qaydnomasi', {}, { G18: 2110000, I18: 2030000, K18: 10000, M18: 90000, J9: 0 }],
  ['ish-haqi-qaydnomasi', {}, { G6: 5454545, M6: 5954545, M16: 9454545, G8: 0 }],
  ['ish-haqi-qaydnomasi', { D3: '0.12' }, { J6: 714545, J16: 1254545, L16: 2254545, M16: 8200000 }],
  ['kalendar-tematik-reja', {}, { C25: 5, D5: '02.09' }],
  ['narxnoma', {}, { F5: 45000, F6: 2250, F7: 8550, F10: '' }],
  ['ombor-hisobi', {}, { G8: 1, I13: 2135000, K5: 'Yetarli', K8: 'Buyurtma berish', K9: '' }],
  ['oylik-byudjet', {}, { D6: -300000, D12: -250000, B23: 1850000, C23: 1600000, E21: 1 }],
  ['smeta', { E26: '0.12' }, { F11: 3300000, F18: 4600000, F23: 750000, F26: 1038000, F27: 9688000 }],
  ['solishtirma-dalolatnoma', {}, { C18: 2000000, C19: 2000000, D19: 0, G19: 0, H19: 2000000, C21: 0 }],
  ['solishtirma-dalolatnoma', { H8: '1700000' }, { H19: 1700000, C21: 300000 }],
  ['yuk-xati', {}, { F12: 2250000, F13: 900000, F22: 3150000 }],
])('%s with %j gives %j', (id, typed, expected) => {
  expect(computed(id, typed, expected)).toEqual(expected)
  // The twin must give the very same results, words included: K5 of the stock form is 'Yetarli' in
  // Latin letters there too, so text inside formulas has to come through the change of script
  // untouched.
  expect(computed(id + TWIN, typed, expected)).toEqual(expected)
})

test('the time sheet counts its letters whatever keyboard they come from', () => {
  // Small and capital Latin t and the Cyrillic letter must count as one mark, hence 3 in AK6; the
  // Cyrillic К gives the 1 in AL6.
  const typed = { D6: 't', E6: 'T', F6: 'т', G6: 'К' }
  expect(computed('ish-vaqti-tabeli', typed, { AK6: 3, AL6: 1 })).toEqual({ AK6: 3, AL6: 1 })
  expect(computed(`ish-vaqti-tabeli${TWIN}`, typed, { AK6: 3, AL6: 1 })).toEqual({ AK6: 3, AL6: 1 })
})

test.each([
  ['dars-jadvali', 335, 0, 'Мактаб дарс жадвали', 'Дарс жадвали'],
  ['hisob-faktura', 87, 22, 'Ҳисобварақ (тўлов учун)', 'Ҳисобварақ'],
  ['ish-vaqti-tabeli', 439, 44, 'Иш вақти табели', 'Табел'],
  ['inventarizatsiya-qaydnomasi', 190, 76, 'Инвентаризация қайдномаси', 'Инвентаризация'],
  ['ish-haqi-qaydnomasi', 178, 58, 'Иш ҳақи қайдномаси', 'Иш ҳақи'],
  ['kalendar-tematik-reja', 156, 1, 'Календар-тематик режа', 'Режа'],
  ['narxnoma', 103, 15, 'Нархнома', 'Нархнома'],
  ['ombor-hisobi', 116, 25, 'Омбор ҳисоби', 'Омбор'],
  ['oylik-byudjet', 88, 34, 'Ойлик оилавий бюджет', 'Бюджет'],
  ['smeta', 146, 19, 'Харажатлар сметаси', 'Смета'],
  ['solishtirma-dalolatnoma', 146, 9, 'Солиштирма далолатнома (акт сверки)', 'Солиштирма'],
  ['yuk-xati', 107, 11, 'Юк хати', 'Юк хати'],
])('%s has %i cells, %i of them formulas, and a twin named %s', (id, cells, formulas, name, tab) => {
  const twin = templates.get(id + TWIN)
  const sheet = twin?.kind === 'sheet' ? twin.wb.sheets[0] : undefined
  // Cells without text count as well, as ''. The estimate thus reaches 19 formulas: 13 item rows,
  // three section totals and the three closing sums, whether or not an item is filled in.
  const texts = Object.values(sheet?.cells ?? {}).map(cell => cell.v ?? '')
  expect([texts.length, texts.filter(text => text.startsWith('=')).length]).toEqual([cells, formulas])
  expect([twin?.name, sheet?.name]).toEqual([name, tab])
})
