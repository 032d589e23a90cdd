// Papers between firms: prices, the bill, the goods on their way, and the accounts compared.
import { type Area, workbook } from '../kit/workbook'
import type { Papers } from '../records'
import { countTo, DATE } from './blanks'

/** Each party of a reconciliation has four columns; one party's debit is the other's credit. */
const accountsOf = (party: 1 | 2): Area[] => {
  // Taking a string apart gives its letters, so party 1 gets columns A to D and party 2 gets E to
  // H. The merges, widths and the difference in C21 of the reconciliation form name the same
  // columns, and must change with these.
  const [date, paper, debit, credit] = party === 1 ? 'ABCD' : 'EFGH'
  // The same sample debt and payment are entered for both parties, but on opposite sides: the debt
  // goes to C for party 1 and to H for party 2, the payment to D and to G. That mirroring is what
  // lets the two accounts agree.
  const [owed, paid] = party === 1 ? [debit, credit] : [credit, debit]
  // Opening balance plus turnover, debit less credit, decides the side on which the closing
  // balance stands; the other side shows 0, and both do when the accounts are even. Callers swap
  // plus and minus along with the sign, so the amount shown is never negative. For party 1 the
  // sample gives 1500000 - 0 + 2000000 - 1500000 = 2000000, which is above 0: C19 shows 2000000
  // and D19 shows 0. For party 2 the same sum is -2000000, so H19 shows 2000000.
  const balance = (sign: '<' | '>', plus: typeof debit, minus: typeof debit) =>
    `=IF(${debit}7-${credit}7+${debit}18-${credit}18${sign}0,${plus}7-${minus}7+${plus}18-${minus}18,0)`
  // Row 7 is the opening balance, rows 8 to 17 are the papers, row 18 is the turnover and row 19
  // the closing balance. The turnover sums from row 8, because the balance formula adds row 7 by
  // itself and would otherwise count it twice. The sample lists start at row 7, so their empty
  // first items leave the opening row without a date or a payment, and the payment of 1500000
  // lands in row 9, beside its payment order.
  return [
    [`${date}5:${credit}5`, 'header', [`${party}-taraf maʼlumotlari: «{10}»`]],
    [`${date}6:${credit}6`, 'header', ['Sana', 'Hujjat (nomi, raqami)', 'Debet', 'Kredit']],
    [`${date}7:${date}17`, 'centred date', ['', '05.{2}.20{2}', '12.{2}.20{2}']],
    [`${paper}7`, 'bold boxed', 'Davr boshidagi qoldiq'],
    [`${paper}8:${paper}17`, 'boxed', ['Yuk xati № {4}', 'Toʻlov topshiriqnomasi № {4}']],
    [`${owed}7:${owed}17`, 'exact', ['1500000', '2000000']],
    [`${paid}7:${paid}17`, 'exact', ['', '', '1500000']],
    [`${date}18:${date}19`, 'plain'],
    [`${paper}18:${paper}19`, 'total', ['Davr aylanmasi', 'Davr oxiridagi qoldiq']],
    [`${debit}18:${credit}18`, 'total exact', '=SUM(@8:@17)'],
    [`${debit}19`, 'total exact', balance('>', debit, credit)],
    [`${credit}19`, 'total exact', balance('<', credit, debit)],
  ]
}

/**
 * The bill's sample line runs 10 * 150000 = 1500000, tax at 0.12 is 180000, together 1680000; G15
 * is named again as plain after the totals, as a sum of rates means nothing. The price list leaves
 * the discounted price empty while there is no price, and an empty discount counts as 0; 2500 less
 * 0.1 gives 2250. The reconciliation takes both halves from accountsOf, and C21 sets one party's
 * net debit against the other's net credit: 2000000 - 2000000 = 0 in the sample, so any other
 * result means that the accounts differ.
 */
export const tradeForms: Papers = {
  'hisob-faktura': workbook({
    name: 'Hisobvaraq (toʻlov uchun)',
    sheet: 'Hisobvaraq',
    // The first is as wide as the names of the parties.
    widths: [76, 250, 60, 74, 100, 120, 84, 110, 120],
    areas: [
      ['A1', 'title', 'HISOBVARAQ (toʻlov uchun)'],
      ['A2:C2', 'note', ['№ {4}']],
      ['B2:C2', 'plain'],
      ['D2', { al: 'right' }, 'Sana:'],
      ['E2', { fmt: 'date', al: 'right' }, '=TODAY()'],
      ['A4:A6', 'label', ['Sotuvchi:', 'Xaridor:', 'Asos:']],
      ['B4', 'plain', '«{14}» MCHJ, STIR: {9}, h/r: {20}, bank: {14}, MFO: {5}'],
      ['B5', 'plain', '{24}, STIR: {9}'],
      ['B6', 'plain', '{sana}-yildagi {4}-sonli shartnoma'],
      [
        'A8:I8',
        'header',
        [
          '№',
          'Tovar (ish, xizmat) nomi',
          'Birlik',
          'Miqdori',
          'Narxi, soʻm',
          'QQSsiz summa',
          'QQS foizi',
          'QQS summasi',
          'QQS bilan jami',
        ],
      ],
      ['A9:A14', 'centred', countTo(6)],
      ['B9:B14', 'boxed', ['Tovar nomi (namuna)']],
      ['C9:C14', 'centred', ['dona']],
      ['D9:D14', 'centred', ['10']],
      ['E9:E14', 'amount', ['150000']],
      ['F9:F14', 'amount', '=D#*E#'],
      ['G9:G14', 'centred percent', '0.12'],
      ['H9:H14', 'amount', '=ROUND(F#*G#,0)'],
      ['I9:I14', 'amount', '=F#+H#'],
      ['E15', 'label right', 'Jami:'],
      ['F15:I15', 'total amount', '=SUM(@9:@14)'],
      ['G15', 'plain'],
      [
        'A17',
        'plain',
        'Toʻlov muddati: {sana}-yilgacha. Toʻlov hujjatida hisobvaraq raqamini koʻrsatishingizni soʻraymiz.',
      ],
      ['A19:D19', 'plain', ['Rahbar: {14}']],
      ['E19', 'plain', 'Bosh buxgalter: {14}'],
      [
        'A21',
        'note',
        'QQS toʻlovchilar rasmiy hisobvaraq-fakturani elektron tizimda tuzadi. Bu varaq — taraflarning kelishuvi va hisob-kitobi uchun namuna.',
      ],
    ],
  }),

  'yuk-xati': workbook({
    name: 'Yuk xati',
    sheet: 'Yuk xati',
    widths: [40, 260, 70, 80, 110, 130, 120],
    areas: [
      ['A1', 'title', 'YUK XATI № {4}'],
      ['A2', 'note', `Sana: ${DATE} y.`],
      [
        'B4:B9',
        'label',
        [
          'Yuk joʻnatuvchi:',
          'Yuk oluvchi:',
          'Yetkazib berish asosi:',
          'Transport:',
          'Haydovchi:',
          'Yetkazish manzili:',
        ],
      ],
      ['C4:C5', 'plain', '«{10}» MCHJ, STIR: {9}, manzili: {22}'],
      ['C6', 'plain', `${DATE}-yildagi № {3} shartnoma`],
      ['C7', 'plain', 'rusumi {10}, davlat raqami {10}'],
      ['C8', 'plain', '{14} (F.I.Sh.)'],
      ['C9', 'plain', '{30}'],
      ['A11:G11', 'header', ['№', 'Tovar nomi', 'Birlik', 'Miqdori', 'Narxi, soʻm', 'Summasi, soʻm', 'Izoh']],
      ['A12:A21', 'centred', countTo(10)],
      ['B12:B21', 'boxed', ['{=A4} qogʻoz, 500 varaq', 'Papka-registrator']],
      ['C12:C21', 'centred', ['pachka', 'dona']],
      ['D12:D21', 'centred', ['50', '100']],
      ['E12:E21', 'amount', ['45000', '9000']],
      ['F12:F21', 'amount', '=D#*E#'],
      ['G12:G21', 'boxed'],
      ['E22', 'label right', 'Jami:'],
      ['F22', 'total amount', '=SUM(F12:F21)'],
      ['A23', 'plain', 'Jami summa (soʻz bilan): {44} soʻm'],
      ['A24', 'note', 'Narxlar {8} koʻrsatilgan (QQS bilan / QQSsiz).'],
      ['B26:D26', 'plain', ['Topshirdi (yuk joʻnatuvchi): {14}']],
      ['E26', 'plain', 'Qabul qildi: {14}'],
      ['B27:D27', 'plain', ['Tashib, yetkazib berdi (haydovchi): {14}']],
      ['E27', 'plain', `Ishonchnoma: № {4}, ${DATE} y.`],
      ['B28:E28', 'plain', ['M.Oʻ.', '', '', 'M.Oʻ.']],
    ],
  }),

  narxnoma: workbook({
    name: 'Narxnoma',
    sheet: 'Narxnoma',
    widths: [70, 280, 70, 110, 90, 140],
    freeze: [4, 0],
    areas: [
      ['A1', 'title', 'Narxnoma'],
      ['A2', 'note', `«{10}» MCHJ · ${DATE}-yildan amal qiladi · Narxlar soʻmda, {8} (QQS bilan / QQSsiz)`],
      [
        'A4:F4',
        'header',
        ['Kodi', 'Mahsulot (xizmat) nomi', 'Birlik', 'Narxi, soʻm', 'Chegirma', 'Chegirmali narx'],
      ],
      ['A5:A19', 'centred', ['A-001', 'A-002', 'A-003', 'A-004', 'A-005']],
      [
        'B5:B19',
        'boxed',
        ['{=A4} qogʻoz, 500 varaq', 'Sharikli ruchka', 'Papka-registrator', 'Printer kartriji', 'Stepler'],
      ],
      ['C5:C19', 'centred', ['pachka', 'dona', 'dona', 'dona', 'dona']],
      ['D5:D19', 'amount', ['45000', '2500', '9000', '320000', '35000']],
      ['E5:E19', 'centred percent', ['0', '0.1', '0.05', '0', '0']],
      ['F5:F19', 'bold amount', '=IF(D#="","",ROUND(D#*(1-E#),0))'],
      [
        'A21',
        'note',
        'Chegirmani foiz belgisi bilan yozing, masalan: 5%. Chegirma boʻlmasa, katakni boʻsh qoldiring yoki 0 yozing.',
      ],
      ['B23:D23', 'plain', ['Rahbar: {14}']],
      ['E23', 'plain', 'M.Oʻ.'],
    ],
  }),

  'solishtirma-dalolatnoma': workbook({
    name: 'Solishtirma dalolatnoma (akt sverki)',
    sheet: 'Solishtirma',
    widths: [90, 210, 124, 124, 90, 210, 124, 124],
    merges: ['A5:D5', 'E5:H5'],
    freeze: [6, 0],
    areas: [
      ['A1', 'title', 'Oʻzaro hisob-kitoblarni solishtirish dalolatnomasi'],
      ['A2', 'note', 'Davr: {sana}-yildan {sana}-yilgacha · Summalar soʻmda'],
      [
        'A3',
        'plain',
        'Biz, quyida imzo chekuvchi 1-taraf — «{10}» MCHJ va 2-taraf — «{10}» MCHJ, oʻzaro hisob-kitoblarni solishtirib, ushbu dalolatnomani tuzdik.',
      ],
      ...accountsOf(1),
      ...accountsOf(2),
      ['B21', 'label', 'Farq (0 — hisoblar mos)'],
      ['C21', 'bold exact', '=(C19-D19)-(H19-G19)'],
      ['A22', 'plain', '{sana}-yil holatiga koʻra qarz {14} ({30}) soʻm, «{10}» MCHJ foydasiga.'],
      ['A24:E24', 'label', ['1-taraf: «{10}» MCHJ', '', '', '', '2-taraf: «{10}» MCHJ']],
      ['A25:E25', 'plain', ['Rahbar: {14}', '', '', '', 'Rahbar: {14}']],
      ['A26:E26', 'plain', ['Bosh buxgalter: {14}', '', '', '', 'Bosh buxgalter: {14}']],
      ['A27:E27', 'plain', ['M.Oʻ.', '', '', '', 'M.Oʻ.']],
    ],
  }),
}
