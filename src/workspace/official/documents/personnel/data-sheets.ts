// Facts about one person in fields and tables: the personal data sheet and the résumé.
import { body, bullets, centred, form, gap, layout, plain, table, title } from '../../kit/blocks'
import { inline } from '../../kit/marks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fullName } from '../frames'

/**
 * Builds two papers in which one person's facts are set out as labelled blanks, columns and
 * tables. Small helpers turn labels into marked-up strings, and the kit's block functions put
 * those strings into the list that `paper` receives. The first paper leans on paired fields and a
 * table of relatives, the second on `form` rows whose job entries come from `post`. Both pass
 * 'compact' as the third argument of `paper`.
 */
const field = (label: string): string => label && `**${label}:**\n{18}`
/**
 * Sets two labels side by side, each in half of the width. `end` may be left out: `field` hands an
 * empty label back as it is, so the right cell stays blank instead of showing a stray pair of
 * asterisks and a colon, and the left one keeps its 50%. For example, `fields('Millati',
 * 'Partiyaviyligi')` fills both cells, while the long question about elected bodies takes only the
 * left.
 */
const fields = (left: string, end = ''): string =>
  layout([
    ['width:50%', field(left)],
    ['width:50%', field(end)],
  ])

/**
 * Becomes the first column of the relatives table, one row for each entry in this order: eleven
 * names give eleven rows, and the other four columns get no text from here.
 */
const relatives = [
  'Otasi',
  'Onasi',
  'Akasi',
  'Opasi',
  'Ukasi',
  'Singlisi',
  'Turmush oʻrtogʻi',
  'Oʻgʻli',
  'Qizi',
  'Qaynotasi',
  'Qaynonasi',
]

/** A post with its employer, and what was achieved there. */
const post = (...achievements: string[]): string => inline('**{18}** — «{18}»\n') + bullets(...achievements)

/**
 * In the work history each pair of years and hint becomes one row of two cells. The hint brings
 * its own leading space, so an empty one leaves just `— {18}` with nothing trailing. `as const`
 * keeps each cell a pair of style and text; without it the type would widen to an array of
 * strings. The column widths of the relatives table add up to 100 (14 + 24 + 20 + 24 + 18), so
 * widening one column means narrowing another.
 */
export const dataSheets: Papers = {
  obyektivka: paper(
    'Obyektivka (maʼlumotnoma)',
    [
      title('MAʼLUMOTNOMA'),
      centred(`**{34}**\n${fullName}`),
      layout([
        ['width:75%', '20{2}-yil «{3}» {10} kunidan:\n{42}\n[[ish joyi va lavozimi]]'],
        ['width:25%;text-align:center', '[3×4 sm\nfotosurat\nuchun joy]'],
      ]),
      fields('Tugʻilgan yili', 'Tugʻilgan joyi'),
      fields('Millati', 'Partiyaviyligi'),
      fields('Maʼlumoti', 'Tamomlagan'),
      fields('Maʼlumoti boʻyicha mutaxassisligi'),
      fields('Ilmiy darajasi', 'Ilmiy unvoni'),
      fields('Qaysi chet tillarini biladi', 'Harbiy (maxsus) unvoni'),
      fields('Davlat mukofotlari bilan taqdirlanganmi (qanaqa)'),
      fields(
        'Xalq deputatlari respublika, viloyat, shahar va tuman Kengashi deputatimi yoki boshqa saylanadigan organlarning aʼzosimi (toʻliq koʻrsatiladi)',
      ),
      gap,
      title('MEHNAT FAOLIYATI'),
      layout(
        ...[
          ['20{2}–20{2} yy.', ' [[taʼlim muassasasi, talaba]]'],
          ['20{2}–20{2} yy.', ' [[ish joyi va lavozimi]]'],
          ['20{2}–20{2} yy.', ''],
          ['20{2} y. – h.v.', ''],
        ].map(([years, hint]) => [['width:28%', `${years}`] as const, ['', `— {18}${hint}`] as const]),
      ),
      gap,
      gap,
      title('{34} ning', 'yaqin qarindoshlari haqida', 'MAʼLUMOT'),
      table({
        columns: [
          ['Qarindoshligi', 14],
          ['Familiyasi, ismi va otasining ismi', 24],
          ['Tugʻilgan yili va joyi', 20],
          ['Ish joyi va lavozimi', 24],
          ['Turar joyi', 18],
        ],
        rows: relatives.map(relative => [relative]),
      }),
    ],
    'compact',
  ),

  rezyume: paper(
    'Rezyume',
    [
      centred('{18: **FAMILIYA ISM**}\n{18} [[qaysi lavozimga]]'),
      form(
        30,
        ['Telefon', '{tel}'],
        ['Elektron pochta', '{18}'],
        ['Shahar', '{18}'],
        ['Tugʻilgan sana', '«{3}» {10} 19{2} y. [[ixtiyoriy]]'],
        ['Portfolio / profil', '{18} [[ixtiyoriy]]'],
      ),
      gap,
      plain('**OʻZIM HAQIMDA**'),
      body(
        '{18} sohasida {4} yillik ish tajribasiga ega mutaxassisman. {18} ustida ishlaganman. Kuchli tomonlarim: {18}.',
      ),
      plain('**ISH TAJRIBASI**'),
      form(
        22,
        ['20{2} – h.v.\n[[oy, yil]]', post('{18} (natijani raqamlarda yozing)', '{18}', '{18}')],
        ['20{2} – 20{2}', post('{18}', '{18}')],
      ),
      gap,
      plain('**MAʼLUMOTIM**'),
      form(
        22,
        ['20{2} – 20{2}', '{18} [[OTM]], {18} yoʻnalishi, bakalavr'],
        ['20{2}', '{18} [[kurs yoki sertifikat]]'],
      ),
      gap,
      plain('**KOʻNIKMALARIM**'),
      bullets('{18} [[kasbiy koʻnikma]]', '{18} [[kompyuter dasturlari: Word, Excel…]]', '{18}'),
      plain('**TILLAR**'),
      form(
        30,
        ['Oʻzbek tili', 'ona tili'],
        ['Rus tili', '{18} [[darajasi]]'],
        ['Ingliz tili', '{18} [[masalan, B1]]'],
      ),
      gap,
      plain('**QOʻSHIMCHA MAʼLUMOT**'),
      plain('Haydovchilik guvohnomasining toifasi: {4}. Qiziqishlarim: {18}.'),
    ],
    'compact',
  ),
}
