// The decks by their id. Lines are short, since each still takes the speaker's own words.
import { deck } from '../kit/deck'
import type { Papers } from '../records'

/**
 * Heading of the closing section slide in three of the decks. The lesson and the report end on a
 * content slide instead and do not use it.
 */
const THANKS = 'Eʼtiboringiz uchun rahmat!'

/** A head row, and rows that bear their names. */
const emptyTable = (heads: readonly [string, string, string, string], ...rows: string[]): string[][] => [
  [...heads],
  ...rows.map(name => [name, '', '', '']),
]

/**
 * The keys are the ids listed under `taqdimotlar` in the catalogue, which also sets their order in
 * the gallery; the order here has no effect there. In `t` the heading comes first, followed by one
 * list for `content` and two for `two`, while `title` and `section` take a second string. Tables
 * and charts sit on `titleOnly` slides; `chart` is a mere flag and brings no figures. Each
 * `emptyTable` call gives four heads and three row names, hence four rows of four cells, the only
 * shape the test accepts. Marks such as `{18}` are ordinary text here and reach `deck` unchanged.
 */
export const deckPapers: Papers = {
  'diplom-himoyasi-taqdimot': deck('Bitiruv ishi himoyasi taqdimoti', 'ilm', [
    {
      layout: 'title',
      t: ['Mavzu: «{14}»', 'Talaba: {10}, {4}-guruh · Ilmiy rahbar: {4}, {10}'],
    },
    {
      layout: 'content',
      t: [
        'Mavzuning dolzarbligi',
        [
          'Muammo va uning amaliy ahamiyati: {18}',
          'Mavzuning oʻrganilganlik darajasi: {18}',
          'Hal etilmagan masala: {18}',
        ],
      ],
    },
    {
      layout: 'content',
      list: 'number',
      t: [
        'Maqsad va vazifalar',
        [
          'Ishning maqsadi: {18}',
          'Nazariy asoslarni oʻrganish: {18}',
          'Hozirgi holatni tahlil qilish: {18}',
          'Takliflar ishlab chiqish: {18}',
        ],
      ],
    },
    {
      layout: 'two',
      t: [
        'Obyekt, predmet va usullar',
        ['Tadqiqot obyekti: {14}', 'Tadqiqot predmeti: {14}'],
        ['Tadqiqot usullari: {14}', 'Maʼlumot manbalari: {14}'],
      ],
    },
    { layout: 'titleOnly', t: ['Asosiy natijalar'], chart: true },
    {
      layout: 'titleOnly',
      t: ['Natijalar jadvali'],
      table: emptyTable(
        ['Koʻrsatkich', 'Oldin', 'Keyin', 'Oʻzgarish'],
        '1-koʻrsatkich',
        '2-koʻrsatkich',
        '3-koʻrsatkich',
      ),
    },
    {
      layout: 'content',
      t: [
        'Ilmiy yangilik va amaliy ahamiyat',
        ['Ilmiy yangiligi: {18}', 'Amaliy ahamiyati: {18}', 'Natijalar qoʻllanadigan soha: {18}'],
      ],
    },
    {
      layout: 'content',
      list: 'number',
      t: ['Xulosa va takliflar', ['Nazariy xulosa: {18}', 'Amaliy xulosa: {18}', 'Taklif: {18}']],
    },
    { layout: 'section', t: [THANKS, 'Savollaringizga javob berishga tayyorman'] },
  ]),

  'loyiha-taqdimoti': deck('Loyiha taqdimoti', 'tun', [
    { layout: 'title', t: ['«{14}» loyihasi', 'Loyiha guruhi: {14} · {10} 20{2} y.'] },
    {
      layout: 'content',
      t: [
        'Muammo',
        [
          'Kim qanday qiyinchilikka duch keladi: {18}',
          'Muammoning koʻlami: {10} (manba: {10})',
          'Hozirgi yechimlar nega yetarli emas: {18}',
        ],
      ],
    },
    {
      layout: 'content',
      t: [
        'Yechim',
        ['Taklif etilayotgan mahsulot (xizmat): {18}', 'Asosiy afzalliklari: {18}', 'Qanday ishlaydi: {18}'],
      ],
    },
    {
      layout: 'two',
      t: [
        'Foydalanuvchilar va raqobat',
        ['Kimlar foydalanadi: {10}', 'Bozor hajmi: {6} (manba: {6})'],
        ['Mavjud muqobillar: {10}', 'Loyihaning farqi: {10}'],
      ],
    },
    {
      layout: 'content',
      list: 'number',
      t: [
        'Reja va bosqichlar',
        ['Tayyorgarlik — muddati: {10}', 'Sinov — muddati: {10}', 'Ishga tushirish — muddati: {10}'],
      ],
    },
    {
      layout: 'titleOnly',
      t: ['Zarur resurslar'],
      table: emptyTable(
        ['Resurs', 'Miqdori', 'Narxi, soʻm', 'Manbasi'],
        'Uskunalar',
        'Mutaxassislar',
        'Boshqalar',
      ),
    },
    { layout: 'section', t: [THANKS, '{14} · tel.: {tel} · e-pochta: {14}'] },
  ]),

  'biznes-reja-taqdimot': deck('Biznes reja taqdimoti', 'moviy', [
    { layout: 'title', t: ['Biznes reja: «{14}»', 'Tadbirkor: {14} · {10} 20{2} y.'] },
    {
      layout: 'content',
      t: [
        'Gʻoya va mahsulot',
        [
          'Taklif etilayotgan mahsulot (xizmat): {18}',
          'Kimlar uchun: {18}',
          'Qaysi muammoni hal qiladi: {18}',
        ],
      ],
    },
    {
      layout: 'two',
      t: [
        'Bozor va mijozlar',
        ['Asosiy mijozlar: {14}', 'Bozor hajmi: {6} (manba: {6})'],
        ['Raqobatchilar: {14}', 'Bizning ustunligimiz: {10}'],
      ],
    },
    {
      layout: 'content',
      t: [
        'Marketing va sotuv',
        ['Narx siyosati: {18}', 'Sotuv kanallari: {18}', 'Reklama va mijozlarni jalb qilish: {18}'],
      ],
    },
    {
      layout: 'titleOnly',
      t: ['Daromad va xarajatlar'],
      table: emptyTable(['Koʻrsatkich, soʻm', '1-yil', '2-yil', '3-yil'], 'Daromad', 'Xarajat', 'Sof foyda'),
    },
    { layout: 'titleOnly', t: ['Moliyaviy prognoz'], chart: true },
    {
      layout: 'content',
      t: [
        'Sarmoya va uning qoplanish muddati',
        [
          'Zarur mablagʻ: {10} soʻm',
          'Manbalari: oʻz mablagʻi {8}, kredit {8}, grant {8} soʻm',
          'Qoplanish muddati: {4} oy',
        ],
      ],
    },
    {
      layout: 'content',
      t: ['Xavflar va ularni kamaytirish', ['1-xavf: {14}, chorasi: {14}', '2-xavf: {14}, chorasi: {14}']],
    },
    { layout: 'section', t: [THANKS, 'Tel.: {tel} · e-pochta: {14}'] },
  ]),

  'dars-taqdimoti': deck('Dars taqdimoti', 'sahro', [
    { layout: 'title', t: ['Mavzu: «{14}»', 'Fan: {10} · Sinf: {4} · Oʻqituvchi: {14}'] },
    {
      layout: 'content',
      t: ['Darsning maqsadi', ['Taʼlimiy: {18}', 'Rivojlantiruvchi: {18}', 'Tarbiyaviy: {18}']],
    },
    {
      layout: 'content',
      list: 'number',
      t: [
        'Oʻtilgan mavzuni takrorlash',
        [
          'Oʻtgan darsda nimalarni oʻrgandik?',
          '«{14}» tushunchasi nimani anglatadi?',
          'Bu bilim hayotda qayerda kerak boʻladi?',
        ],
      ],
    },
    { layout: 'section', t: ['Yangi mavzu', 'Asosiy tushunchalar: {14}, {14}'] },
    {
      layout: 'two',
      t: [
        'Tushunchalar va misollar',
        ['1-tushuncha: {14}', '2-tushuncha: {14}'],
        ['1-misol: {14}', '2-misol: {14}'],
      ],
    },
    {
      layout: 'content',
      list: 'number',
      t: [
        'Mustahkamlash',
        ['Darslik, {3}-bet, {3}-mashq', 'Mustaqil topshiriq: {18}', 'Guruhda ishlash: {18}'],
      ],
    },
    {
      layout: 'content',
      t: ['Uyga vazifa', ['Darslik, {3}-bet, {3}-mashq', 'Ijodiy topshiriq: {18}']],
    },
  ]),

  'hisobot-taqdimoti': deck('Hisobot taqdimoti', 'osmon', [
    { layout: 'title', t: ['Davriy hisobot', 'Boʻlim: {14} · Hisobot davri: {10} 20{2} y.'] },
    {
      layout: 'content',
      t: [
        'Asosiy natijalar',
        [
          'Eng muhim natija: {18}',
          'Rejaning bajarilishi: {4} foiz',
          'Eʼtibor talab qiladigan masalalar: {18}',
        ],
      ],
    },
    {
      layout: 'titleOnly',
      t: ['Koʻrsatkichlar'],
      table: emptyTable(
        ['Koʻrsatkich', 'Reja', 'Amalda', 'Bajarilishi, %'],
        '1-koʻrsatkich',
        '2-koʻrsatkich',
        '3-koʻrsatkich',
      ),
    },
    { layout: 'titleOnly', t: ['Koʻrsatkichlar oʻzgarishi'], chart: true },
    {
      layout: 'two',
      t: [
        'Yutuqlar va muammolar',
        ['1-yutuq: {14}', '2-yutuq: {14}'],
        ['1-muammo: {6}, sababi: {6}', '2-muammo: {6}, sababi: {6}'],
      ],
    },
    {
      layout: 'content',
      list: 'number',
      t: [
        'Keyingi davr rejasi',
        [
          'Vazifa: {14}, masʼul: {10}, muddati: {8}',
          'Vazifa: {14}, masʼul: {10}, muddati: {8}',
          'Vazifa: {14}, masʼul: {10}, muddati: {8}',
        ],
      ],
    },
  ]),
}
