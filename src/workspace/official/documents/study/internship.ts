// A student's report on an internship: title, contents, sections to write, diary, and what the supervisor thought.
import { body, centred, gap, halves, newPage, numbered, plain, table, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { institution, placeAndYear } from './institution'

/** Dots to where all page numbers stand. */
const entry = (name: string, dots: number): string => `${name} ${'.'.repeat(dots)} {3}`

/**
 * Lays out a student's report from title page to the supervisors' verdict as one flat list of
 * blocks. The title page takes its top and foot from the institution module, and `newPage` parts
 * it from the contents and the sections. Two string constants serve the supervisors, one naming
 * them on the title page and one for their signatures at the end, each used for both the company
 * and the university.
 */
const supervisor = '{18} [[lavozimi, familiyasi, ismi, otasining ismi]]'
/**
 * Holds a line break, so it fits inside the template strings of the closing halves, between the
 * supervisor's label and the seal or mark.
 */
const signature = '{14} {18}\n[[imzo, F.I.Sh.]]'

/**
 * The right half of the title page is an array joined by line breaks, where an empty string gives
 * a blank line between student and supervisors. The dots in the contents are counted by hand
 * against the length of each name, 56 for `Kirish` but 22 for the longest entry, so a renamed
 * entry needs a new count. The diary builds eight rows from an index that starts at 0, hence `at +
 * 1`: the first row is numbered 1 and the last 8.
 */
export const internshipReport: Papers = {
  'amaliyot-hisoboti': paper('Amaliyot hisoboti', [
    ...institution,
    gap,
    gap,
    gap,
    centred('{22: **AMALIYOT HISOBOTI**}'),
    centred('{18} amaliyoti', '[[oʻquv / ishlab chiqarish / malakaviy]]'),
    gap,
    centred('**Amaliyot joyi:** «{18}» {10}'),
    centred('**Amaliyot muddati:** {sana} y. — {sana} y.'),
    gap,
    gap,
    halves(
      '',
      [
        '**Bajardi:**~{18}~yoʻnalishi',
        '{4}-kurs, {4}-guruh talabasi',
        '{18}',
        '',
        '**Korxonadan amaliyot rahbari:**',
        supervisor,
        '',
        '**OTMdan amaliyot rahbari:**',
        supervisor,
      ].join('\n'),
    ),
    gap,
    gap,
    placeAndYear,

    newPage,
    title('MUNDARIJA'),
    numbered(
      entry('Kirish', 56),
      entry('Korxona (tashkilot) tavsifi', 22),
      entry('Bajarilgan ishlar mazmuni', 23),
      entry('Amaliyot kundaligi', 32),
      entry('Xulosalar va takliflar', 33),
      entry('Foydalanilgan adabiyotlar', 25),
      entry('Ilovalar', 54),
    ),
    gap,

    title('KIRISH'),
    body(
      'Amaliyotning maqsadi va vazifalari: {16}. Amaliyotni {sana}-yildan {sana}-yilgacha «{18}» {10} tashkilotida oʻtadim.',
    ),
    title('1. KORXONA (TASHKILOT) TAVSIFI'),
    body('Korxonaning faoliyat turi, tashkil topgan yili va tuzilmasi: {18}.'),
    body('Amaliyot oʻtalgan boʻlim va uning vazifalari: {18}.'),
    title('2. BAJARILGAN ISHLAR MAZMUNI'),
    body('Amaliyot davomida men quyidagi ishlarni bajardim: {12}.'),
    title('3. AMALIYOT KUNDALIGI'),
    table({
      columns: [
        ['№', 6],
        ['Sana', 18],
        ['Bajarilgan ish mazmuni', 56],
        ['Rahbar belgisi', 20],
      ],
      rows: Array.from({ length: 8 }, (_, at) => [String(at + 1), '«{3}»~{6}']),
      empty: '\n',
    }),
    gap,
    title('4. XULOSALAR VA TAKLIFLAR'),
    body(
      'Amaliyot davomida quyidagilarni oʻrgandim: {18}. Quyidagi ishlar boʻyicha amaliy koʻnikma hosil qildim: {14}.',
    ),
    body('Takliflarim: {18}.'),
    gap,

    title('KORXONADAN AMALIYOT RAHBARINING XULOSASI'),
    body('Talaba {18} amaliyotda oʻzini {18} koʻrsatdi [[intizomi, bilim va koʻnikmasi, bajargan ishlari]].'),
    plain('Tavsiya etiladigan baho: {10}'),
    halves(
      `Korxonadan rahbar:\n${signature}\nM.Oʻ. [[mavjud boʻlsa]]`,
      `OTMdan rahbar:\n${signature}\nBaho: {10}`,
    ),
  ]),
}
