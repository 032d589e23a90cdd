// Money planned ahead: a family's month and the estimate of a job.
import { type Area, workbook } from '../kit/workbook'
import type { Papers } from '../records'
import { countTo, DATE } from './blanks'

/**
 * Describes a family budget and a cost estimate as lists of areas, each an address, a style and,
 * where needed, its content. One formula given for a range is fitted to each cell: `#` stands for
 * the cell's row and `@` for its column. The estimate is assembled from sections whose start rows
 * are passed in by hand, and its closing sums name the rows of their totals, so the three must
 * agree. This style is spread into the one cell that shows what is really left over, with a colour
 * added.
 */
const leftOver = { bd: { t: 1, r: 1, b: 1, l: 1 }, b: true, fmt: 'number', dec: 0, th: true } as const

/** A total of the estimate: its label, and the sum at the end of the row. */
const estimateTotal = (row: number, label: string, sum: string): Area[] => [
  [`A${row}:E${row}`, 'plain'],
  [`B${row}`, 'total', label],
  [`F${row}`, 'total amount', sum],
]

/** A section of the estimate: its heading, its numbered items from the row below on, and their total. */
function estimateSection(
  row: number,
  heading: string,
  length: number,
  items: readonly (readonly [name: string, unit: string, quantity: string, price: string])[],
): Area[] {
  // A section takes `length` + 2 rows: heading, items, total. The first starts at 5, has items in
  // 6 to 10 and its total in 11; the next start at 12 and 19 and end in 18 and 23. A new length
  // therefore shifts the later starts and the addresses in '=F11+F18+F23'.
  const first = row + 1
  // `length` counts rows, not items, and must not be below the number of items. Three materials in
  // five rows leave 9 and 10 numbered and with their formula, ready to be filled in.
  const last = row + length
  // Turns the items, written row by row, into one column of texts: 3 gives the prices '95000',
  // '240000', '9000'. It is shorter than the range when rows are left free.
  const column = (at: 0 | 1 | 2 | 3) => items.map(item => item[at])
  return [
    [`A${row}:F${row}`, 'group', ['', heading]],
    [`A${first}:A${last}`, 'centred', countTo(length)],
    [`B${first}:B${last}`, 'boxed', column(0)],
    [`C${first}:C${last}`, 'centred', column(1)],
    [`D${first}:D${last}`, 'centred', column(2)],
    [`E${first}:E${last}`, 'amount', column(3)],
    [`F${first}:F${last}`, 'amount', '=D#*E#'],
    ...estimateTotal(last + 1, `${heading.replace(/^\d\. /, '')} jami`, `=SUM(F${first}:F${last})`),
  ]
}

/**
 * In the budget a minus is bad news in both tables, so the operands swap: income is actual less
 * planned (1200000 − 1500000 = −300000), spending planned less actual (2200000 − 2450000 =
 * −250000). The flat list for B11:C20 runs row by row, plan before actual. Shares test their
 * divisor first, so an emptied budget shows 0 and no division error. In the estimate the sections
 * give 3300000 + 4600000 + 750000 = 8650000; a rate of 0.12 typed in E26 adds 1038000, rounded to
 * whole units, for 9688000.
 */
export const moneyForms: Papers = {
  'oylik-byudjet': workbook({
    name: 'Oylik oilaviy byudjet',
    sheet: 'Byudjet',
    widths: [230, 110, 110, 110, 80],
    areas: [
      ['A1', 'title', 'Oylik oilaviy byudjet'],
      [
        'A2',
        'note',
        '{10} 20{2} y. Raqamlarni oʻzingiznikiga almashtiring: jami, farq va ulushlar oʻzi hisoblanadi.',
      ],
      ['A4:D4', 'header', ['Daromadlar', 'Reja', 'Amalda', 'Farqi']],
      ['A5:A7', 'boxed', ['Ish haqi', 'Qoʻshimcha daromad', 'Boshqa tushumlar']],
      ['B5:B7', 'amount', ['8000000', '1500000', '0']],
      ['C5:C7', 'amount', ['8000000', '1200000', '300000']],
      ['D5:D7', 'amount', '=C#-B#'],
      ['A8', 'total', 'Jami daromad'],
      ['B8:C8', 'total amount', '=SUM(@5:@7)'],
      ['D8', 'total amount', '=C8-B8'],
      ['A10:E10', 'header', ['Xarajatlar', 'Reja', 'Amalda', 'Farqi', 'Ulushi']],
      [
        'A11:A20',
        'boxed',
        [
          'Uy-joy (ijara, ipoteka)',
          'Oziq-ovqat',
          'Kommunal toʻlovlar',
          'Transport',
          'Aloqa va internet',
          'Taʼlim',
          'Sogʻliq',
          'Kiyim-kechak',
          'Kredit toʻlovi',
          'Boshqa xarajatlar',
        ],
      ],
      [
        'B11:C20',
        'amount',
        [
          '2500000',
          '2500000',
          '2200000',
          '2450000',
          '650000',
          '590000',
          '500000',
          '620000',
          '200000',
          '200000',
          '600000',
          '600000',
          '300000',
          '150000',
          '400000',
          '380000',
          '0',
          '0',
          '300000',
          '410000',
        ],
      ],
      ['D11:D20', 'amount', '=B#-C#'],
      ['E11:E20', 'percent', '=IF($C$21=0,0,C#/$C$21)'],
      ['A21', 'total', 'Jami xarajat'],
      ['B21:C21', 'total amount', '=SUM(@11:@20)'],
      ['D21', 'total amount', '=B21-C21'],
      ['E21', 'total percent', '=SUM(E11:E20)'],
      ['A23', 'label', 'Oy oxiridagi qoldiq'],
      ['B23', 'bold amount', '=B8-B21'],
      ['C23', { ...leftOver, fc: '#0f766e' }, '=C8-C21'],
      ['A24', 'label', 'Jamgʻarma ulushi'],
      ['B24:C24', 'percent', '=IF(@8=0,0,@23/@8)'],
    ],
  }),

  smeta: workbook({
    name: 'Xarajatlar smetasi',
    sheet: 'Smeta',
    widths: [40, 280, 70, 80, 110, 130],
    freeze: [4, 0],
    areas: [
      ['A1', 'title', 'Xarajatlar smetasi'],
      ['A2', 'note', `Obyekt: {10} · Buyurtmachi: «{10}» · Sana: ${DATE} y. · Summalar soʻmda`],
      ['A4:F4', 'header', ['№', 'Ish va xarajat nomi', 'Birlik', 'Miqdori', 'Narxi, soʻm', 'Summasi, soʻm']],
      ...estimateSection(5, '1. Materiallar', 5, [
        ['Shpaklyovka, 25 kg', 'qop', '12', '95000'],
        ['Suv emulsiyali boʻyoq, 10 l', 'chelak', '6', '240000'],
        ['Elektr kabeli', 'm', '80', '9000'],
      ]),
      ...estimateSection(12, '2. Ish va xizmatlar', 5, [
        ['Devorlarni suvash va boʻyash', 'm²', '60', '35000'],
        ['Elektr simlarini almashtirish', 'xizmat', '1', '2500000'],
      ]),
      ...estimateSection(19, '3. Boshqa xarajatlar', 3, [['Materiallarni tashish', 'qatnov', '3', '250000']]),
      ...estimateTotal(25, 'QQSsiz jami', '=F11+F18+F23'),
      ['A26:D26', 'plain'],
      ['B26', 'boxed', 'QQS (amaldagi stavkani yozing)'],
      ['E26', 'centred percent', '0'],
      ['F26', 'amount', '=ROUND(F25*E26,0)'],
      ...estimateTotal(27, 'QQS bilan jami', '=F25+F26'),
      [
        'A29',
        'note',
        'QQS toʻlovchi boʻlmasangiz, stavka 0 boʻlib qolsin. Yangi qatorni boʻlimning mavjud qatorlari orasiga qoʻshing.',
      ],
      ['A31:D31', 'plain', ['', 'Tuzdi: {14}']],
      ['E31', 'plain', 'Tasdiqladi: {14}'],
    ],
  }),
}
