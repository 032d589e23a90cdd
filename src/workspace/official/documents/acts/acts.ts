// Acts: what several people saw, handed over or accepted, with the signatures of all of them.
import { body, gap, halves, numbered, numberedRows, plain, row, table, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { approvedByHead, fullName, placeAndDate, signed, strikeOut } from '../frames'

/**
 * Has no punctuation of its own, because the sentence goes on differently: two acts put a comma
 * after it and name the two sides, while the act of absence puts a colon and lists the witnesses.
 * A comma added here would be doubled there.
 */
const undersigned = 'Biz, quyida imzo chekuvchilar'
/**
 * The hint for a person's post and name, placed after the blank it explains. It too leaves the
 * punctuation to the caller, since a semicolon, a comma, a bracket or more text may follow. In the
 * write-off act it stands once, after the third member, and serves the whole line of three.
 */
const postAndName = '[[lavozimi, F.I.Sh.]]'

/** One side of the act of work done: who, where, from which account, and who signs. */
const side = (role: string): string =>
  [
    `**${role}:**`,
    '«{18}» {10}',
    'Manzil: {18}',
    'STIR: {10}',
    'h/r: {20}',
    'Bank: {18}, MFO: {5}',
    '',
    '{18}',
    '[[lavozimi]]',
    '{14} {18}',
    '[[imzo, F.I.Sh.]]',
    'M.Oʻ.',
  ].join('\n')

/**
 * Signature block of one side in the handover act, as one string of six lines. The act calls it
 * twice and passes both results to `halves`; since only the verb differs, the two sides have the
 * same number of lines and their signatures stay level. `side` does the same for the act of work
 * done, with twelve lines. A line that only one party needs would break that match, so add lines
 * to the function and not to one call. The bold marks and the colon are added here: pass
 * `Topshirdi`, not `Topshirdi:`.
 */
const handedOver = (verb: string): string =>
  [`**${verb}:**`, '{18}', '[[lavozimi]]', '', '{14} {18}', '[[imzo, F.I.Sh.]]'].join('\n')

/**
 * Each key is an id from `dalolatnomalar` in the catalogue; the other three papers of that
 * category are the minutes. The numbers beside the column heads add up to 100 in each of the three
 * tables, for instance 6 + 32 + 12 + 10 + 18 + 22, so a new column has to take its share from the
 * others. In the act of work done two short rows, the total and the tax, follow the numbered ones
 * and fill just their first two cells. In template strings `${...}` inserts a shared phrase, while
 * a bare `{18}` stays in the text as a mark.
 */
export const acts: Papers = {
  'qabul-qilish-topshirish-dalolatnomasi': paper('Qabul qilish-topshirish dalolatnomasi', [
    title('QABUL QILISH-TOPSHIRISH DALOLATNOMASI № {4}'),
    placeAndDate,
    gap,
    body(
      `${undersigned}, bir tomondan {18} [[tashkiloti, lavozimi, F.I.Sh.]] (keyingi oʻrinlarda — «Topshiruvchi»), ikkinchi tomondan {18} [[tashkiloti, lavozimi, F.I.Sh.]] (keyingi oʻrinlarda — «Qabul qiluvchi»), {sana}-yildagi {4}-sonli {18} asosida [[shartnoma / buyruq]] ushbu dalolatnomani tuzdik:`,
    ),
    body('1. Topshiruvchi quyidagilarni topshirdi, Qabul qiluvchi esa qabul qilib oldi:'),
    table({
      columns: [
        ['№', 6],
        ['Nomi', 32],
        ['Oʻlchov birligi', 12],
        ['Soni', 10],
        ['Inventar / seriya raqami', 18],
        ['Holati, izoh', 22],
      ],
      rows: numberedRows(1, 6),
      empty: '\n',
    }),
    body('2. Shu bilan birga quyidagi hujjat va kalitlar topshirildi: {18}.'),
    body('3. Qabul qilishda aniqlangan kamchiliklar: {18} [[boʻlmasa, «yoʻq» deb yoziladi]].'),
    body('4. Topshirilganlarning soni va holati yuzasidan taraflarning bir-biriga daʼvosi yoʻq.'),
    body('5. Dalolatnoma teng yuridik kuchga ega ikki nusxada tuzildi.'),
    gap,
    halves(handedOver('Topshirdi'), handedOver('Qabul qilib oldi')),
  ]),

  'bajarilgan-ishlar-dalolatnomasi': paper(
    'Bajarilgan ishlar dalolatnomasi',
    [
      title('BAJARILGAN ISHLAR (KOʻRSATILGAN XIZMATLAR)', 'DALOLATNOMASI № {4}'),
      placeAndDate,
      gap,
      body(
        `${undersigned}, bir tomondan «{18}» {10} («Ijrochi») nomidan {18} ${postAndName}, ikkinchi tomondan «{18}» {10} («Buyurtmachi») nomidan {18} ${postAndName}, {sana}-yildagi {4}-sonli shartnoma asosida ushbu dalolatnomani tuzdik:`,
      ),
      body(
        '1. {sana}-yildan {sana}-yilgacha Ijrochi quyidagi ishlarni bajardi (xizmatlarni koʻrsatdi), Buyurtmachi esa ularni qabul qildi:',
      ),
      table({
        columns: [
          ['№', 6],
          ['Ish (xizmat) nomi', 30],
          ['Birlik', 11],
          ['Miqdor', 11],
          ['Narx,~soʻm', 21],
          ['Summa,~soʻm', 21],
        ],
        rows: [...numberedRows(1, 5), ['', '**Jami**'], ['', 'shu jumladan QQS [[boʻlsa]]']],
        empty: '\n',
      }),
      body(
        '2. Ushbu dalolatnoma boʻyicha ishlarning umumiy qiymati {16} ({34}) soʻm, shu jumladan QQS {16} soʻm [[QQS boʻlmasa, «QQSsiz» deb yoziladi]].',
      ),
      body(
        '3. Ishlar shartnomada belgilangan hajm, sifat va muddatda bajarildi. Buyurtmachining eʼtirozi: {18} [[boʻlmasa, «yoʻq» deb yoziladi]].',
      ),
      body('4. Dalolatnoma taraflar oʻrtasidagi hisob-kitob uchun asos boʻladi.'),
      body('5. Dalolatnoma teng yuridik kuchga ega ikki nusxada, har bir taraf uchun bittadan tuzildi.'),
      gap,
      halves(side('IJROCHI'), side('BUYURTMACHI')),
    ],
    'compact',
  ),

  'hisobdan-chiqarish-dalolatnomasi': paper(
    'Hisobdan chiqarish dalolatnomasi',
    [
      approvedByHead,
      gap,
      title('ASOSIY VOSITALARNI (TMB) HISOBDAN CHIQARISH', 'DALOLATNOMASI № {4}'),
      placeAndDate,
      body('{sana}-yildagi {4}-sonli buyruq bilan tuzilgan komissiya tarkibi:'),
      plain(`Rais: {18} ${postAndName}`),
      plain('Aʼzolar:', `1) {18}; 2) {18}; 3) {18} ${postAndName}`),
      plain(`Moddiy javobgar shaxs: {18} ${postAndName}`),
      body('Komissiya yaroqsiz deb topib, hisobdan chiqarishni taklif etgan buyumlar:'),
      table({
        columns: [
          ['№', 4],
          ['[Nomi]', 20],
          ['[Inv. raqami]', 9],
          ['[Ishga tushgan yili]', 7],
          ['[Soni]', 5],
          ['[Dastlabki qiymati,~soʻm]', 14],
          ['[Eskirish summasi,~soʻm]', 14],
          ['[Qoldiq qiymati,~soʻm]', 14],
          ['[Sababi]', 13],
        ],
        rows: numberedRows(1, 5),
        empty: '\n',
      }),
      plain('Jami: {4} dona; dastlabki qiymat {16}, qoldiq {16} soʻm.'),
      body('**Komissiyaning xulosasi:** {18} [[sababi, nega taʼmirlanmasligi, xulosa №]].'),
      body('**Yaroqli qism va materiallar:** {18} [[nomi, soni, qiymati, ombori]].'),
      body(`**Taklif:** buyumlarni yoʻq qilish / qismlarga ajratish / sotish ${strikeOut}.`),
      signed('**Rais**'),
      signed('**Aʼzolar**'),
      signed(''),
      signed(''),
      signed('**Moddiy javobgar shaxs**'),
    ],
    'wide',
  ),

  'ishga-chiqmaganlik-dalolatnomasi': paper('Ishga chiqmaganlik dalolatnomasi', [
    title('«{18}» {10}'),
    title('XODIMNING ISHGA CHIQMAGANLIGI TOʻGʻRISIDA', 'DALOLATNOMA № {4}'),
    row('{10} sh.', '', '{sana} y.,~soat~{4}'),
    gap,
    body(`${undersigned}:`),
    numbered(`{18} ${postAndName};`, `{18} ${postAndName};`, `{18} ${postAndName},`),
    body(
      `ushbu dalolatnomani tuzdik: {18} boʻlimi xodimi, {18} lavozimidagi {32} ${fullName} {sana}-yil kuni soat {4} dan {4} gacha [[yoki: butun ish kuni]] ish joyida boʻlmadi.`,
    ),
    body(
      'Dalolatnoma tuzilayotgan paytda ishga chiqmaslik sababi aniqlanmadi. Xodim rahbariyatni oldindan ogohlantirmagan.',
    ),
    body(
      'Soat {4} da xodimning {tel} telefon raqamiga qoʻngʻiroq qilindi. Natijasi: {18} [[javob bermadi, telefoni oʻchirilgan, sababini aytdi…]].',
    ),
    body('Dalolatnomada yozilganlar toʻgʻri ekanini imzolarimiz bilan tasdiqlaymiz.'),
    gap,
    signed('1.'),
    signed('2.'),
    signed('3.'),
    gap,
    plain('Dalolatnoma bilan tanishdim: {14} {18} [[xodimning imzosi, F.I.Sh.]] {sana} y.'),
    plain(
      'Xodim tanishishdan (imzolashdan) bosh tortdi [[zarur boʻlganda toʻldiriladi]]: {sana} y. Imzolar: {14}, {14}, {14}',
    ),
  ]),
}
