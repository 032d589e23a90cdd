// Who worked when, and what is paid for it.
import { workbook } from '../kit/workbook'
import type { Papers } from '../records'
import { countTo } from './blanks'

/** A month that begins on a Thursday: eight hours on working days, and a day of illness. */
const sampleMonth = countTo(31).map(day => {
  // Tested before the weekend rule, and falls on a working day: 9 % 7 is 2, so the illness takes
  // the place of eight hours, not of a day off. Days are compared as text here, since countTo
  // gives strings.
  if (day === '9') return '{~K}'
  // Day 1 is a Thursday, so days with remainder 3 or 4 are Saturdays and Sundays: 3, 4, 10, 11 and
  // so on up to 31, nine in all. With the one day of illness that leaves 21 working days, for
  // which the timesheet's formulas give 21 days and 168 hours, as COUNT and SUM pass over letters.
  return [3, 4].includes(Number(day) % 7) ? '{~D}' : '8'
})

/**
 * In the formulas # holds the place of the row and @ that of the column. The 31 days fill D to AH,
 * so the widths, the header and the four summary columns AI to AL must move together. In the
 * payroll, pay is the salary times days worked over the norm: 6000000 * 20 / 22 rounds to 5454545,
 * and with the bonus of 500000 makes 5954545. A norm of 0 or an empty one gives 0 instead of a
 * division error. The tax rate stands once, in D3, hence the fixed $D$3.
 */
export const staffForms: Papers = {
  'ish-vaqti-tabeli': workbook({
    name: 'Ish vaqti tabeli',
    sheet: 'Ta{=}bel',
    widths: [34, 190, 110, ...countTo(31).map(() => 30), 62, 52, 52, 52],
    freeze: [4, 3],
    areas: [
      ['A1', 'title', 'Ish vaqtini hisobga olish tabeli'],
      ['A2', 'note', 'Tashkilot: «{10}» MCHJ · Boʻlim: {10} · Oy: {10} 20{2} y.'],
      [
        'A4:AL4',
        'header',
        ['№', 'Familiyasi, ismi', 'Lavozimi', ...countTo(31), 'Ish kuni', 'Soat', 'Taʼtil', 'Kasal'],
      ],
      ['A5:A14', 'centred', countTo(10)],
      ['B5:B14', 'boxed', ['Xodim (namuna)']],
      ['C5:C14', 'boxed', ['Buxgalter']],
      ['D5:AH14', 'centred', sampleMonth],
      ['AI5:AI14', 'centred', '=COUNT(D#:AH#)'],
      ['AJ5:AJ14', 'centred', '=SUM(D#:AH#)'],
      // Typed in either script: the letters look the same.
      ['AK5:AK14', 'centred', '=COUNTIF(D#:AH#,"T")+COUNTIF(D#:AH#,"Т")'],
      ['AL5:AL14', 'centred', '=COUNTIF(D#:AH#,"K")+COUNTIF(D#:AH#,"К")'],
      ['B15', 'total', 'Jami'],
      ['AI15:AL15', 'total centred', '=SUM(@5:@14)'],
      [
        'A17',
        'note',
        'Kodlar: son — ishlangan soat; {~D} — dam olish kuni; {~T} — taʼtil; {~K} — kasallik; {~X} — xizmat safari.',
      ],
      ['A19:L19', 'plain', ['Tabelchi: {14}']],
      ['M19', 'plain', 'Boʻlim boshligʻi: {14}'],
    ],
  }),

  'ish-haqi-qaydnomasi': workbook({
    name: 'Ish haqi qaydnomasi',
    sheet: 'Ish haqi',
    widths: [34, 190, 110, 110, 80, 80, 110, 110, 110, 100, 100, 100, 120, 80],
    heights: { 5: 48 },
    freeze: [5, 2],
    areas: [
      ['A1', 'title', 'Ish haqi qaydnomasi'],
      ['A2', 'note', 'Tashkilot: «{10}» · Boʻlim: {10} · Oy: {10} 20{2} y. · Summalar soʻmda'],
      ['B3', 'label', 'Daromad soligʻi (amaldagi stavkani yozing):'],
      ['D3', 'centred percent', '0'],
      [
        'A5:N5',
        'tall header',
        [
          '№',
          'Familiyasi, ismi',
          'Lavozimi',
          'Oylik maoshi',
          'Ish kuni meʼyori',
          'Ishlagan kunlari',
          'Ishlagan vaqti uchun',
          'Mukofot va ustamalar',
          'Jami hisoblangan',
          'Daromad soligʻi',
          'Boshqa ushlanmalar',
          'Jami ushlangan',
          'Qoʻlga beriladi',
          'Imzo',
        ],
      ],
      ['A6:A15', 'centred', countTo(10)],
      ['B6:B15', 'boxed', ['Xodim (namuna)', 'Xodim (namuna) 2']],
      ['C6:C15', 'boxed', ['Buxgalter', 'Omborchi']],
      ['D6:D15', 'amount', ['6000000', '4500000']],
      ['E6:E15', 'centred', ['22', '22']],
      ['F6:F15', 'centred', ['20', '22']],
      ['G6:G15', 'amount', '=IF(E#=0,0,ROUND(D#*F#/E#,0))'],
      ['H6:H15', 'amount', ['500000', '0']],
      ['I6:I15', 'amount', '=G#+H#'],
      ['J6:J15', 'amount', '=ROUND(I#*$D$3,0)'],
      ['K6:K15', 'amount', ['0', '1000000']],
      ['L6:L15', 'amount', '=J#+K#'],
      ['M6:M15', 'bold amount', '=I#-L#'],
      ['N6:N15', 'boxed'],
      ['A16:F16', 'plain'],
      ['B16', 'total', 'Jami'],
      ['D16', 'total amount', '=SUM(@6:@15)'],
      ['G16:M16', 'total amount', '=SUM(@6:@15)'],
      [
        'A18',
        'note',
        'Boshqa ushlanmalar: boʻnak, aliment, ijro hujjatlari boʻyicha ushlanadigan summalar va shu kabilar. Stavka, ustama va majburiy toʻlovlarni amaldagi qonunchilikka solishtirib tekshiring.',
      ],
      ['B20:F20', 'plain', ['Buxgalter: {14}']],
      ['G20', 'plain', 'Rahbar: {14}'],
    ],
  }),
}
