// Papers by which one person lets another act, or confirms what was received.
import { body, gap, numbered, numberedRows, plain, row, table, title } from '../../kit/blocks'
import { wholeDate } from '../../kit/marks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fullName, placeAndDate, signed } from '../frames'

/**
 * Begins with a small letter because it is set in the middle of a sentence, after a name. The
 * organisation's paper starts a line with the same details and therefore spells them out with a
 * capital.
 */
const identityCard = 'pasport (ID-karta): seriyasi {6} № {10}'
/**
 * The suffix "-yilda" is joined to the date mark without a space and must stay so. The phrase adds
 * four blanks to a paper: one for the issuing body and three for the parts of the date.
 */
const issued = '{18} tomonidan {sana}-yilda berilgan'

/**
 * The keys are the ids by which papers are looked up, so renaming one breaks its row in
 * measures.test.ts. Blocks appear in the order written. In tilxat the person who receives is
 * described first and the one who gives second; the second has no issuing details. Money and a
 * thing share one sentence, parted by a slash, and the writer strikes out what does not apply. Its
 * 28 blanks are 4 for place and date, 8 and 6 for the two people's paragraphs, 1 for the ground, 3
 * for the return date, 2 for the signature and 4 for the witnesses.
 */
export const powersAndReceipts: Papers = {
  ishonchnoma: paper('Ishonchnoma (shaxsiy)', [
    title('ISHONCHNOMA № {4}'),
    placeAndDate,
    gap,
    body(`Men, {34} ${fullName}, ${identityCard}, ${issued}, JShShIR: {18}, manzilim: {18},`),
    body(
      `ushbu ishonchnoma bilan {34} ga ${fullName}, ${identityCard}, ${issued}, manzili: {18}, mening nomimdan quyidagi harakatlarni amalga oshirishga vakolat beraman:`,
    ),
    numbered(
      'quyidagini olish: {18} [[hujjat, maʼlumotnoma yoki pochta joʻnatmasi]], qayerdan: {18};',
      'buning uchun zarur arizalarni topshirish va hujjatlarni imzolash;',
      '{18}.',
    ),
    body('Vakolatni boshqa shaxsga oʻtkazish huquqi berilmaydi. Ishonchnoma {sana}-yilgacha amal qiladi.'),
    gap,
    signed('Ishonch bildiruvchi'),
    row('Vakil imzosining namunasi', '{14}', ''),
    gap,
    plain(
      'Ishonch bildiruvchining imzosini tasdiqlayman [[faqat talab qilinganda]]: {18} [[lavozimi, imzosi, sanasi]]',
    ),
  ]),

  'ishonchnoma-tashkilot': paper('Tashkilot ishonchnomasi (TMB olish)', [
    title('ISHONCHNOMA № {4}'),
    row(`Berilgan sana:\n${wholeDate('y')}`, '', `Muddati tugaydigan sana:\n${wholeDate('y')}`),
    gap,
    plain('Tashkilot: «{18}» {10}, manzil: {18}'),
    plain('STIR: {10}  h/r: {18}  bank: {18}  MFO:~{7}'),
    gap,
    body(`Ishonchnoma quyidagi xodimga berildi: {18} [[lavozimi]] {34} ${fullName}.`),
    plain(`Pasport (ID-karta): seriyasi {6} № {10}, ${issued}.`),
    body(
      'U {18} tashkilotidan [[yetkazib beruvchi]] {14} asosida [[shartnoma yoki hisobvaraq raqami va sanasi]] quyidagi tovar-moddiy boyliklarni oladi:',
    ),
    table({
      columns: [
        ['№', 8],
        ['Tovar-moddiy boyliklar nomi', 52],
        ['Oʻlchov birligi', 15],
        ['Miqdori (soʻz bilan)', 25],
      ],
      rows: numberedRows(1, 5),
      empty: '\n',
    }),
    gap,
    plain('Vakilning imzo namunasini {14} tasdiqlaymiz.'),
    gap,
    signed('**Rahbar**'),
    signed('**Bosh buxgalter**'),
    plain('M.Oʻ. [[mavjud boʻlsa]]'),
  ]),

  tilxat: paper('Tilxat (raspiska)', [
    title('TILXAT'),
    placeAndDate,
    gap,
    body(`Men, {34} ${fullName}, ${identityCard}, ${issued}, manzilim: {18},`),
    body(
      `{34} dan ${fullName}, ${identityCard}, {16} ({34}) soʻm pul / {18} [[buyumning nomi, modeli, seriya raqami va holati]] oldim.`,
    ),
    body('Olish asosi: {18} [[qarz, boʻnak, ijara haqi, saqlashga olish va shu kabilar]].'),
    body(
      'Ushbu pulni (buyumni) {sana}-yilgacha qaytarish majburiyatini olaman [[toʻlov qaytarilmaydigan boʻlsa, bu xatboshini oʻchiring]].',
    ),
    body('Tilxatni oʻz xohishim bilan, hech kimning tazyiqisiz yozdim.'),
    gap,
    signed('Oldim:', '{18}\n[[F.I.Sh., oʻz qoʻli bilan]]'),
    gap,
    plain('Guvohlar [[ixtiyoriy]]:'),
    numbered(
      '{18} [[F.I.Sh., pasport maʼlumotlari]] {14} [[imzo]]',
      '{18} [[F.I.Sh., pasport maʼlumotlari]] {14} [[imzo]]',
    ),
  ]),
}
