// T to TEXTSPLIT.
import type { Volume } from '../record'

/**
 * Supplies the help for spreadsheet functions from T to TEXTSPLIT as one constant object keyed by
 * function name, with no logic of its own. An entry joins a category, an argument signature and a
 * worked example to the same explanation in Uzbek, Russian and English. The example is the hub:
 * its small table feeds its formula, the formula yields the stored result, and the texts in the
 * three languages retell that case with the same numbers. A change to a table cell, a formula or a
 * result therefore has to be carried through the whole entry.
 */
export const tToTe: Volume<'T.' | 'TA' | 'TD' | 'TE', 'T'> = {
  T: {
    c: 'text',
    a: 'qiymat',
    x: { t: [['Mahsulot'], ['Choy']], f: '=T(A2)', r: 'Choy' },
    uz: [
      'Qiymat matn boʻlsa, oʻzini, boshqa narsa boʻlsa, boʻsh matn beradi.',
      '«Choy» — matn, oʻzi chiqadi. Katakda 5 000 kabi son turganda, hech narsa koʻrinmasdi.',
      ['matni ajratib olinadigan qiymat, masalan: A2'],
    ],
    ru: [
      'Даёт само значение, если это текст, и пустой текст, если что-то другое.',
      '«Choy» (чай) — текст, он и выходит. Если бы в ячейке стояло число вроде 5 000, не было бы видно ничего.',
      ['значение, из которого берётся только текст, например: A2'],
    ],
    en: [
      'Gives the value itself if it is text, and the empty text for anything else.',
      '“Choy” (tea) is text and comes out as it is. For a number such as 5,000 you would see nothing.',
      ['the value of which only text is kept, e.g. A2'],
    ],
  },
  'T.DIST': {
    c: 'stat',
    a: 'son,erkinlik,kumulyativ',
    x: { t: [], f: '=T.DIST(2;10;TRUE)', r: 0.9633 },
    uz: [
      'Kichik tanlanmalar uchun t taqsimotda qiymat berilgan sondan oshmasligi ehtimolligini beradi.',
      '11 kishilik tajribada t = 2 chiqdi, erkinlik darajasi 10. Bundan oshmaslik ehtimolligi ≈ 0,9633.',
      [
        'tajribada chiqqan t qiymati, masalan: 2',
        'odamlar sonidan bitta kam, masalan: 10',
        'TRUE — t gacha boʻlgan ehtimollik, FALSE — zichlik',
      ],
    ],
    ru: [
      'Даёт вероятность, что величина с t-распределением, которое нужно для малых выборок, не превысит числа.',
      'В опыте с 11 людьми вышло t = 2, степеней свободы 10. Вероятность не превысить это ≈ 0,9633.',
      [
        'значение t из опыта, например: 2',
        'число людей без одного, например: 10',
        'TRUE — вероятность до t, FALSE — плотность',
      ],
    ],
    en: [
      'Gives the probability that a value of the t distribution, made for small samples, stays within a number.',
      'A trial with 11 people gave t = 2 with 10 degrees of freedom. The chance of staying within that is ≈ 0.9633.',
      [
        'the t-value from the trial, e.g. 2',
        'the number of people less one, e.g. 10',
        'TRUE — the probability up to t, FALSE — the density',
      ],
    ],
  },
  'T.DIST.2T': {
    c: 'stat',
    a: 'son,erkinlik',
    x: { t: [], f: '=T.DIST.2T(2;10)', r: 0.0734 },
    uz: [
      't qiymati tasodifan ikki tomondan biriga shuncha uzoqlashishi ehtimolligini beradi.',
      't = 2, erkinlik darajasi 10. Qiymat 2 dan katta yoki −2 dan kichik chiqishi ehtimolligi ≈ 0,0734.',
      ['ishorasiz t qiymati, masalan: 2', 'ikki tomonlama tekshiruvning erkinlik darajasi, masalan: 10'],
    ],
    ru: [
      'Даёт вероятность случайно отойти настолько далеко в любую из двух сторон.',
      't = 2, степеней свободы 10. Вероятность получить больше 2 или меньше −2 ≈ 0,0734.',
      ['значение t без знака, например: 2', 'степени свободы двусторонней проверки, например: 10'],
    ],
    en: [
      'Gives the probability of getting that far off by accident, to either side.',
      't = 2 with 10 degrees of freedom. The chance of more than 2 or less than −2 is ≈ 0.0734.',
      ['the t-value without its sign, e.g. 2', 'the degrees of freedom of the two-sided test, e.g. 10'],
    ],
  },
  'T.DIST.RT': {
    c: 'stat',
    a: 'son,erkinlik',
    x: { t: [], f: '=T.DIST.RT(2;10)', r: 0.0367 },
    uz: [
      't qiymati berilgan sondan katta chiqishi ehtimolligini beradi.',
      'Faqat oʻng tomon olinadi: 0,0734 ning yarmi, ≈ 0,0367.',
      ['oʻng tomondagi t qiymati, masalan: 2', 'bir tomonlama tekshiruvning erkinlik darajasi, masalan: 10'],
    ],
    ru: [
      'Даёт вероятность, что t окажется больше заданного числа.',
      'Берётся только правая сторона: половина от 0,0734, ≈ 0,0367.',
      ['значение t справа, например: 2', 'степени свободы односторонней проверки, например: 10'],
    ],
    en: [
      'Gives the probability that t comes out larger than a number.',
      'Only the right side counts: half of 0.0734, ≈ 0.0367.',
      ['the t-value on the right, e.g. 2', 'the degrees of freedom of the one-sided test, e.g. 10'],
    ],
  },
  'T.INV': {
    c: 'stat',
    a: 'ehtimol,erkinlik',
    x: { t: [], f: '=T.INV(0.975;10)', r: 2.2281 },
    uz: [
      'T.DIST funksiyasining teskarisi: ehtimollik boʻyicha t qiymatini topadi.',
      'Erkinlik darajasi 10 boʻlsa, qiymatlarning 97,5 foizi ≈ 2,2281 dan oshmaydi.',
      ['chap tomonda qoladigan ulush, masalan: 0.975', 't taqsimotning erkinlik darajasi, masalan: 10'],
    ],
    ru: [
      'Обратная к T.DIST: находит значение t по вероятности.',
      'При 10 степенях свободы 97,5 % значений не превышают ≈ 2,2281.',
      ['доля, которая остаётся слева, например: 0.975', 'степени свободы t-распределения, например: 10'],
    ],
    en: [
      'The reverse of T.DIST: finds the t-value for a probability.',
      'With 10 degrees of freedom 97.5% of the values stay within ≈ 2.2281.',
      [
        'the share left on the left side, e.g. 0.975',
        'the degrees of freedom of the t distribution, e.g. 10',
      ],
    ],
  },
  'T.INV.2T': {
    c: 'stat',
    a: 'ehtimol,erkinlik',
    x: { t: [], f: '=T.INV.2T(0.05;10)', r: 2.2281 },
    uz: [
      'Ikki tomonda birga berilgan ehtimollik qoladigan t chegarasini topadi.',
      '5% xatoga yoʻl qoʻyilsa, chegara ≈ 2,2281: t bundan katta yoki −2,2281 dan kichik boʻlsa, farq tasodif emas.',
      [
        'ikki tomondagi xato birga, masalan: 0.05',
        'ikki tomonlama chegara uchun erkinlik darajasi, masalan: 10',
      ],
    ],
    ru: [
      'Находит границу t, за которой с двух сторон вместе остаётся заданная вероятность.',
      'Если допустить 5 % ошибки, граница ≈ 2,2281: когда t больше неё или меньше −2,2281, различие не случайно.',
      [
        'ошибка с обеих сторон вместе, например: 0.05',
        'степени свободы для двусторонней границы, например: 10',
      ],
    ],
    en: [
      'Finds the limit of t that leaves a given probability on both sides together.',
      'If we accept a 5% error, the limit is ≈ 2.2281: when t is above it or below −2.2281, the difference is no accident.',
      [
        'the error on both sides together, e.g. 0.05',
        'the degrees of freedom of the two-sided limit, e.g. 10',
      ],
    ],
  },
  'T.TEST': {
    c: 'stat',
    a: 'massiv,massiv,dumlar,turi',
    x: {
      t: [
        ['Oldin', 'Keyin'],
        [61, 68],
        [70, 74],
        [58, 66],
        [75, 77],
        [66, 75],
      ],
      f: '=T.TEST(A2:A6;B2:B6;2;1)',
      r: 0.01,
    },
    uz: [
      'Ikki guruh oʻrtachalari tasodifan farq qilishi ehtimolligini beradi.',
      'Besh oʻquvchi kursdan oldin va keyin imtihon topshirdi, hammasining natijasi oshgan. Ehtimollik ≈ 0,01, yaʼni 1%: kurs yordam bergan.',
      [
        'kursdan oldingi natijalar, masalan: A2:A6',
        'kursdan keyingi natijalar, masalan: B2:B6',
        '1 — farq faqat bir tomonga, 2 — ikki tomonga tekshiriladi',
        '1 — oʻsha odamlarning oʻzi, 2 — tarqoqligi teng guruhlar, 3 — tarqoqligi har xil guruhlar',
      ],
    ],
    ru: [
      'Даёт вероятность того, что средние двух групп различаются случайно.',
      'Пять учеников сдавали экзамен до курсов и после, у всех результат вырос. Вероятность ≈ 0,01, то есть 1 %: курсы помогли.',
      [
        'результаты до курсов, например: A2:A6',
        'результаты после курсов, например: B2:B6',
        '1 — проверять различие в одну сторону, 2 — в обе',
        '1 — те же самые люди, 2 — группы с равным разбросом, 3 — с разным разбросом',
      ],
    ],
    en: [
      'Gives the probability that the averages of two groups differ by accident.',
      'Five pupils took an exam before and after a course, and all did better. The probability is ≈ 0.01, or 1%: the course helped.',
      [
        'the results before the course, e.g. A2:A6',
        'the results after the course, e.g. B2:B6',
        '1 — test the difference to one side, 2 — to both sides',
        '1 — the same people, 2 — groups spread alike, 3 — groups spread differently',
      ],
    ],
  },
  TAKE: {
    c: 'lookup',
    a: 'massiv,qatorlar,[ustunlar]',
    x: {
      t: [
        ['Sportchi', 'Ball'],
        ['Otabek', 41],
        ['Umid', 56],
        ['Temur', 48],
      ],
      f: '=TAKE(A2:B4;2)',
      r: [
        ['Otabek', 41],
        ['Umid', 56],
      ],
    },
    uz: [
      'Jadvalning boshidan yoki oxiridan kerakli qatorlarni oladi.',
      'Roʻyxatning dastlabki 2 qatori: Otabek 41 va Umid 56.',
      [
        'ichidan olinadigan jadval, masalan: A2:B4',
        'boshidan nechta qator olinadi, masalan: 2 (−2 — oxiridan ikkita)',
        'chapdan nechta ustun olinadi (yozilmasa, hammasi; manfiy son oʻngdan oladi)',
      ],
    ],
    ru: [
      'Берёт нужные строки с начала или с конца таблицы.',
      'Первые 2 строки списка: Отабек 41 и Умид 56.',
      [
        'таблица, из которой берут строки, например: A2:B4',
        'сколько строк взять сверху, например: 2 (−2 — две снизу)',
        'сколько столбцов взять слева (если не указано, все; отрицательное число берёт справа)',
      ],
    ],
    en: [
      'Takes the rows you want from the start or the end of a table.',
      'The first 2 rows of the list: Otabek 41 and Umid 56.',
      [
        'the table to take from, e.g. A2:B4',
        'how many rows from the top, e.g. 2 (−2 takes two from the end)',
        'how many columns from the left (all when left out; a negative number takes from the right)',
      ],
    ],
  },
  TAN: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=TAN(PI()/4)', r: 1 },
    uz: [
      'Burchakning tangensini hisoblaydi; burchak radianda beriladi.',
      'PI()/4 radian — bu 45°. Quyosh 45° balandda tursa, tangens 1 boʻladi: daraxt soyasi uning boʻyiga teng.',
      ['tangensi kerak boʻlgan burchak, radianda, masalan: PI()/4'],
    ],
    ru: [
      'Вычисляет тангенс угла, заданного в радианах.',
      'PI()/4 радиана — это 45°. Когда солнце стоит на высоте 45°, тангенс равен 1: тень дерева длиной с само дерево.',
      ['угол в радианах, тангенс которого нужен, например: PI()/4'],
    ],
    en: [
      'Computes the tangent of an angle given in radians.',
      'PI()/4 radians is 45°. When the sun stands at 45°, the tangent is 1: a tree’s shadow is as long as the tree is tall.',
      ['the angle in radians whose tangent is wanted, e.g. PI()/4'],
    ],
  },
  TANH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=TANH(1)', r: 0.7616 },
    uz: [
      'Sonning giperbolik tangensini hisoblaydi, natija doim −1 bilan 1 orasida.',
      'SINH(1) ÷ COSH(1) = 1,1752 ÷ 1,5431 ≈ 0,7616.',
      ['giperbolik tangensi kerak boʻlgan istalgan son, masalan: 1'],
    ],
    ru: [
      'Вычисляет гиперболический тангенс числа, результат всегда между −1 и 1.',
      'SINH(1) ÷ COSH(1) = 1,1752 ÷ 1,5431 ≈ 0,7616.',
      ['любое число, гиперболический тангенс которого нужен, например: 1'],
    ],
    en: [
      'Computes the hyperbolic tangent of a number; the result always lies between −1 and 1.',
      'SINH(1) ÷ COSH(1) = 1.1752 ÷ 1.5431 ≈ 0.7616.',
      ['any number whose hyperbolic tangent is wanted, e.g. 1'],
    ],
  },
  TDIST: {
    c: 'stat',
    a: 'son,erkinlik,dumlar',
    x: { t: [], f: '=TDIST(2;10;2)', r: 0.0734 },
    uz: [
      't taqsimot ehtimolligi; eski nomi, oʻrniga ikki tomon uchun T.DIST.2T, bir tomon uchun T.DIST.RT bor.',
      'Ikki tomon soʻralgan: t = 2 va 10 erkinlik darajasi uchun ≈ 0,0734.',
      [
        'musbat t qiymati, masalan: 2',
        'jadvaldagi erkinlik darajasi, masalan: 10',
        'nechta tomon olinadi: 1 yoki 2',
      ],
    ],
    ru: [
      'Вероятность по t-распределению; старое имя, вместо него для двух сторон есть T.DIST.2T, для одной — T.DIST.RT.',
      'Спрошены обе стороны: для t = 2 и 10 степеней свободы ≈ 0,0734.',
      [
        'положительное значение t, например: 2',
        'степени свободы по таблице, например: 10',
        'сколько сторон брать: 1 или 2',
      ],
    ],
    en: [
      'The probability of the t distribution; an older name: T.DIST.2T has taken its place for two sides and T.DIST.RT for one.',
      'Both sides are asked for: with t = 2 and 10 degrees of freedom it is ≈ 0.0734.',
      [
        'a positive t-value, e.g. 2',
        'the degrees of freedom by the table, e.g. 10',
        'how many sides to take: 1 or 2',
      ],
    ],
  },
  TEXT: {
    c: 'text',
    a: 'qiymat,format',
    x: { t: [['Sana'], ['2026-03-21']], f: '=TEXT(A2;"dd.mm.yyyy")', r: '21.03.2026' },
    uz: [
      'Son yoki sanani siz aytgan koʻrinishdagi matnga aylantiradi.',
      'Navroʻz sanasi «21.03.2026» boʻlib yoziladi. Gapga ham qoʻshsa boʻladi: ="Bayram: "&TEXT(A2;"dd.mm.yyyy").',
      [
        'matnga aylanadigan son yoki sana, masalan: A2',
        'koʻrinishi, masalan: sana uchun "dd.mm.yyyy", pul uchun "#,##0"',
      ],
    ],
    ru: [
      'Превращает число или дату в текст нужного вида.',
      'Дата Навруза записывается как «21.03.2026». Её можно вставить и в предложение: ="Bayram: "&TEXT(A2;"dd.mm.yyyy") («Праздник: …»).',
      [
        'число или дата, которые станут текстом, например: A2',
        'вид, например: для даты "dd.mm.yyyy", для денег "#,##0"',
      ],
    ],
    en: [
      'Turns a number or date into text of the form you want.',
      'The date of Navruz is written as “21.03.2026”. It can go into a sentence too: ="Bayram: "&TEXT(A2;"dd.mm.yyyy") (“Holiday: …”).',
      [
        'the number or date to turn into text, e.g. A2',
        'its form, e.g. "dd.mm.yyyy" for a date, "#,##0" for money',
      ],
    ],
  },
  TEXTAFTER: {
    c: 'text',
    a: 'matn,ajratgich,[nechanchi]',
    x: { t: [['Elektron pochta'], ['nodira@pochta.uz']], f: '=TEXTAFTER(A2;"@")', r: 'pochta.uz' },
    uz: [
      'Matnning ajratgichdan keyingi qismini oladi.',
      'nodira@pochta.uz manzilida «@» dan keyin sayt nomi turadi: «pochta.uz».',
      [
        'oxirgi qismi kerak boʻlgan matn, masalan: A2',
        'undan keyingisi olinadigan belgi, masalan: "@"',
        'nechanchi ajratgichdan keyin: 1 — birinchisi, −1 — oxirgisi (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Берёт часть текста после разделителя.',
      'В адресе nodira@pochta.uz после «@» стоит имя сайта: «pochta.uz».',
      [
        'текст, конечная часть которого нужна, например: A2',
        'знак, после которого брать, например: "@"',
        'после какого разделителя: 1 — первого, −1 — последнего (если не указано, 1)',
      ],
    ],
    en: [
      'Takes the part of a text after a separator.',
      'In nodira@pochta.uz the name of the site follows the “@”: “pochta.uz”.',
      [
        'the text whose last part is wanted, e.g. A2',
        'the character after which to take it, e.g. "@"',
        'after which separator: 1 — the first, −1 — the last (1 when left out)',
      ],
    ],
  },
  TEXTBEFORE: {
    c: 'text',
    a: 'matn,ajratgich,[nechanchi]',
    x: { t: [['Familiya, ism'], ['Karimova, Aziza']], f: '=TEXTBEFORE(A2;",")', r: 'Karimova' },
    uz: [
      'Matnning ajratgichgacha boʻlgan qismini oladi.',
      '«Karimova, Aziza» yozuvida vergulgacha familiya turadi: «Karimova».',
      [
        'bosh qismi kerak boʻlgan matn, masalan: A2',
        'undan oldingisi olinadigan belgi, masalan: ","',
        'nechanchi ajratgichgacha: 1 — birinchisigacha, −1 — oxirgisigacha (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Берёт часть текста до разделителя.',
      'В записи «Karimova, Aziza» (Каримова, Азиза) до запятой стоит фамилия: «Karimova».',
      [
        'текст, начальная часть которого нужна, например: A2',
        'знак, до которого брать, например: ","',
        'до какого разделителя: 1 — до первого, −1 — до последнего (если не указано, 1)',
      ],
    ],
    en: [
      'Takes the part of a text before a separator.',
      'In “Karimova, Aziza” the surname stands before the comma: “Karimova”.',
      [
        'the text whose first part is wanted, e.g. A2',
        'the character before which to take it, e.g. ","',
        'before which separator: 1 — the first, −1 — the last (1 when left out)',
      ],
    ],
  },
  TEXTJOIN: {
    c: 'text',
    a: 'ajratgich,bosh_tashla,matn,matn...',
    x: {
      t: [['Masalliq'], ['Guruch'], ['Sabzi'], [''], ['Goʻsht']],
      f: '=TEXTJOIN(", ";TRUE;A2:A5)',
      r: 'Guruch, Sabzi, Goʻsht',
    },
    uz: [
      'Matnlarni orasiga ajratgich qoʻyib, bitta matnga ulaydi.',
      'Osh masalliqlari: «Guruch, Sabzi, Goʻsht». Roʻyxatdagi boʻsh katak tashlab ketildi, ortiqcha vergul qolmadi.',
      [
        'orasiga nima qoʻyiladi, masalan: ", "',
        'TRUE — boʻsh kataklar tashlanadi, FALSE — ular ham olinadi',
        'birlashtiriladigan kataklar, masalan: A2:A5 (keyin boshqalari)',
      ],
    ],
    ru: [
      'Соединяет тексты в один и ставит между ними разделитель.',
      'Что нужно для плова: «Guruch, Sabzi, Goʻsht» (рис, морковь, мясо). Пустая ячейка списка пропущена, лишней запятой нет.',
      [
        'что ставить между ними, например: ", "',
        'TRUE — пустые ячейки пропускаются, FALSE — берутся тоже',
        'ячейки, которые соединяются, например: A2:A5 (дальше остальные)',
      ],
    ],
    en: [
      'Joins texts into one and puts a separator between them.',
      'What goes into a plov: “Guruch, Sabzi, Goʻsht” (rice, carrots, meat). The empty cell of the list is skipped and leaves no extra comma.',
      [
        'what to put between them, e.g. ", "',
        'TRUE — empty cells are skipped, FALSE — they are taken too',
        'the cells to join, e.g. A2:A5 (others follow)',
      ],
    ],
  },
  TEXTSPLIT: {
    c: 'text',
    a: 'matn,ajratgich,[ajratgich]',
    x: { t: [], f: '=TEXTSPLIT("Guruch;Sabzi;Piyoz";";")', r: [['Guruch', 'Sabzi', 'Piyoz']] },
    uz: [
      'Matnni ajratgich turgan joylaridan boʻlib, qismlarini alohida kataklarga yozadi.',
      '«Guruch;Sabzi;Piyoz» uchta katakka boʻlinadi: Guruch, Sabzi va Piyoz.',
      [
        'boʻlinadigan matn, masalan: "Guruch;Sabzi;Piyoz"',
        'ustunlarga boʻladigan belgi, masalan: ";"',
        'qatorlarga boʻladigan belgi (yozilmasa, hammasi bitta qatorda)',
      ],
    ],
    ru: [
      'Делит текст в местах разделителя и пишет части в отдельные ячейки.',
      '«Guruch;Sabzi;Piyoz» (рис, морковь, лук) делится на три ячейки: Guruch, Sabzi и Piyoz.',
      [
        'текст, который делят, например: "Guruch;Sabzi;Piyoz"',
        'знак, который делит на столбцы, например: ";"',
        'знак, который делит на строки (если не указан, всё в одной строке)',
      ],
    ],
    en: [
      'Splits a text at its separators and writes the parts into cells of their own.',
      '“Guruch;Sabzi;Piyoz” (rice, carrots, onions) is split into three cells: Guruch, Sabzi and Piyoz.',
      [
        'the text to split, e.g. "Guruch;Sabzi;Piyoz"',
        'the character that splits it into columns, e.g. ";"',
        'the character that splits it into rows (all in one row when left out)',
      ],
    ],
  },
}
