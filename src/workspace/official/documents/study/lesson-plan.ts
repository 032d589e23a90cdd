// A school lesson, prepared minute by minute.
import { bullets, form, gap, plain, table, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { signed } from '../frames'

/**
 * The no-break space that the tilde becomes holds the blank and its unit on one line in the narrow
 * 11 per cent column. It has to be written here, because `keptTogether` knows the full word
 * "daqiqa" but not this shortened form.
 */
const minutes = '{3}~daq.'

/**
 * The widths of the table's columns have to add up to 100, which the test of all papers checks: 5
 * + 22 + 11 + 31 + 31. The last row gives only three texts, the first of them empty. `table` puts
 * `empty` into that cell and into the two cells left over, and its new line becomes a line break
 * that gives them height.
 */
export const lessonPlan: Papers = {
  'dars-ishlanmasi': paper(
    'Dars ishlanmasi',
    [
      title('DARS ISHLANMASI'),
      form(
        30,
        ['Fan', '{18}'],
        ['Sinf (guruh)', '{8}'],
        ['Sana, dars raqami', '{sana} y., {4}-dars'],
        ['Oʻqituvchi', '{18}'],
        ['Mavzu', '«{34}»'],
      ),
      gap,
      plain('**Darsning maqsadi:**'),
      bullets('*Taʼlimiy:* {18}', '*Rivojlantiruvchi:* {18}', '*Tarbiyaviy:* {18}'),
      plain('**Kutilayotgan natija:** dars oxirida oʻquvchilar quyidagilarni biladi va bajara oladi: {18}.'),
      plain('**Dars turi:** {18}. **Dars usullari:** {18}.'),
      plain('**Jihoz va materiallar:** {18}.'),
      gap,
      plain('**Darsning borishi**'),
      table({
        columns: [
          ['№', 5],
          ['Bosqich', 22],
          ['Vaqti', 11],
          ['Oʻqituvchi faoliyati', 31],
          ['Oʻquvchilar faoliyati', 31],
        ],
        rows: [
          ['1', 'Tashkiliy qism', minutes, 'Davomatni aniqlaydi', 'Darsga tayyorlanadi'],
          ['2', 'Vazifa tekshiruvi', minutes, 'Daftarlarni koʻradi', 'Savollarga javob beradi'],
          ['3', 'Yangi mavzu bayoni', minutes, 'Mavzuni tushuntiradi', 'Tinglaydi, yozib oladi'],
          ['4', 'Mustahkamlash', minutes, 'Topshiriq beradi', 'Topshiriqni bajaradi'],
          ['5', 'Baholash', minutes, 'Javoblarni baholaydi', 'Javobini tahlil qiladi'],
          ['6', 'Uyga vazifa', minutes, 'Vazifani tushuntiradi', 'Vazifani yozib oladi'],
          ['', '**Jami**', minutes],
        ],
        empty: '\n',
      }),
      gap,
      plain('**Baholash mezonlari:** {18}.'),
      plain('**Uyga vazifa:** {18}.'),
      plain('**Dars tahlili (oʻqituvchining qaydlari):** {18}.'),
      gap,
      signed('**Oʻqituvchi**', '**{18}**'),
      signed('**Koʻrib chiqdi:** direktor oʻrinbosari', '**{18}**'),
    ],
    'compact',
  ),
}
