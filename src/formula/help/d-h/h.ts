// HARMEAN to HYPGEOMDIST.
import type { Volume } from '../record'

/**
 * Supplies the help records for the H functions from HARMEAN to HYPGEOMDIST, pairing each runnable
 * example with Uzbek, Russian and English texts. The result's type counts as well as its value:
 * HEX2BIN and HEX2OCT promise the strings '1111' and '37', HEX2DEC the number 255, and HSTACK an
 * array of rows. HLOOKUP finds "Fevral" in column C and takes row 3 of it, 29, so reordering its
 * table changes the answer. HARMEAN gives 2 / (1/60 + 1/90) = 72, and HYPGEOM.DIST gives 4 × 15 /
 * 120 = 0.5. Table words stay Uzbek in every language, so the other texts quote them and add a
 * translation where needed.
 */
export const h: Volume<'H'> = {
  HARMEAN: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Yoʻl', 'Tezlik'],
        ['Borish', 60],
        ['Qaytish', 90],
      ],
      f: '=HARMEAN(B2:B3)',
      r: 72,
    },
    uz: [
      'Sonlarning oʻrtacha garmonigini topadi; tezliklarni oʻrtachalashda toʻgʻri javob beradi.',
      'Samarqandga 60, qaytishda 90 km/soat tezlikda yurildi. Oʻrtacha tezlik 72 km/soat, oddiy oʻrtacha bergan 75 emas: sekin yoʻlga koʻproq vaqt ketgan.',
      ['tezlik kabi musbat sonlar, masalan: B2:B3'],
    ],
    ru: [
      'Находит среднее гармоническое; для скоростей верный ответ даёт именно оно.',
      'До Самарканда ехали 60 км/ч, обратно 90. Средняя скорость 72 км/ч, а не 75, как у обычного среднего: на медленный путь ушло больше времени.',
      ['положительные числа, например скорости: B2:B3'],
    ],
    en: [
      'Finds the harmonic mean, which gives the right answer for speeds.',
      'The drive to Samarkand went at 60 km/h and the way back at 90. The average speed is 72 km/h, not the 75 of a plain average: the slow way took more time.',
      ['positive numbers such as speeds, e.g. B2:B3'],
    ],
  },
  HEX2BIN: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=HEX2BIN("F")', r: '1111' },
    uz: [
      'Oʻn oltilik sonni ikkilik tizimda yozadi, natija matn boʻladi.',
      'F harfi 15 degani, 15 = 8 + 4 + 2 + 1, shuning uchun «1111».',
      [
        'oʻn oltilik son matn koʻrinishida, masalan: "F"',
        'ikkilik raqamlar soni, masalan, 8 boʻlsa, «00001111»',
      ],
    ],
    ru: [
      'Записывает шестнадцатеричное число в двоичной системе, результат — текст.',
      'Буква F означает 15, 15 = 8 + 4 + 2 + 1, поэтому «1111».',
      [
        'шестнадцатеричное число в виде текста, например: "F"',
        'число двоичных цифр, например, при 8 получится «00001111»',
      ],
    ],
    en: [
      'Writes a hexadecimal number in binary; the result is text.',
      'The letter F means 15, and 15 = 8 + 4 + 2 + 1, so the result is “1111”.',
      [
        'a hexadecimal number as text, e.g. "F"',
        'the number of binary digits: with 8 the result is “00001111”',
      ],
    ],
  },
  HEX2DEC: {
    c: 'eng',
    a: 'son',
    x: { t: [], f: '=HEX2DEC("FF")', r: 255 },
    uz: [
      'Oʻn oltilik sonni oddiy songa aylantiradi.',
      '«FF» — bu 15 × 16 + 15 = 255. Ranglar kodida bu eng yorqin daraja.',
      ['aylantiriladigan oʻn oltilik son, masalan: "FF"'],
    ],
    ru: [
      'Переводит шестнадцатеричное число в обычное.',
      '«FF» — это 15 × 16 + 15 = 255. В кодах цветов так записана самая большая яркость.',
      ['шестнадцатеричное число для перевода, например: "FF"'],
    ],
    en: [
      'Turns a hexadecimal number into an ordinary one.',
      '“FF” is 15 × 16 + 15 = 255. In color codes it is the brightest level.',
      ['the hexadecimal number to turn, e.g. "FF"'],
    ],
  },
  HEX2OCT: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=HEX2OCT("1F")', r: '37' },
    uz: [
      'Oʻn oltilik sonni sakkizlik tizimda yozadi, natija matn boʻladi.',
      '«1F» — bu 16 + 15 = 31. 31 = 3 × 8 + 7, shuning uchun «37».',
      [
        'sakkizlikka oʻtkaziladigan oʻn oltilik son, masalan: "1F"',
        'sakkizlik raqamlar soni, masalan, 4 boʻlsa, «0037»',
      ],
    ],
    ru: [
      'Записывает шестнадцатеричное число в восьмеричной системе, результат — текст.',
      '«1F» — это 16 + 15 = 31. 31 = 3 × 8 + 7, поэтому «37».',
      [
        'шестнадцатеричное число, которое станет восьмеричным, например: "1F"',
        'число восьмеричных цифр, например, при 4 получится «0037»',
      ],
    ],
    en: [
      'Writes a hexadecimal number in octal; the result is text.',
      '“1F” is 16 + 15 = 31. 31 = 3 × 8 + 7, so the result is “37”.',
      [
        'the hexadecimal number to write in octal, e.g. "1F"',
        'the number of octal digits: with 4 the result is “0037”',
      ],
    ],
  },
  HLOOKUP: {
    c: 'lookup',
    a: 'izlanadi,jadval,qator_n,[taxminiy]',
    x: {
      t: [
        ['Oy', 'Yanvar', 'Fevral', 'Mart'],
        ['Daromad', 42, 38, 51],
        ['Xarajat', 30, 29, 35],
      ],
      f: '=HLOOKUP("Fevral";A1:D3;3;FALSE)',
      r: 29,
    },
    uz: [
      'VLOOKUP funksiyasining gorizontal koʻrinishi: qiymatni birinchi qatordan qidirib, pastdagi qatordan javob oladi.',
      'Fevral xarajati kerak. Birinchi qatorda «Fevral» topiladi, shu ustunning 3-qatorida 29 turibdi.',
      [
        'birinchi qatordan nima qidiriladi, masalan: "Fevral"',
        'sarlavha qatoridan boshlangan jadval, masalan: A1:D3',
        'javob nechanchi qatorda, masalan: 3',
        'FALSE — aynan shu soʻz, TRUE — taxminan (yozilmasa, TRUE)',
      ],
    ],
    ru: [
      'Горизонтальный вид VLOOKUP: ищет значение в первой строке и берёт ответ из строки ниже.',
      'Нужен расход за февраль. В первой строке находится «Fevral» (февраль), в 3-й строке того же столбца стоит 29.',
      [
        'что искать в первой строке, например: "Fevral"',
        'таблица, начиная со строки заголовков, например: A1:D3',
        'в какой строке ответ, например: 3',
        'FALSE — точно это слово, TRUE — приблизительно (если не указано, TRUE)',
      ],
    ],
    en: [
      'The horizontal form of VLOOKUP: it searches the first row and takes the answer from a row below.',
      'We want the costs of February. “Fevral” (February) is found in the first row, and row 3 of that column says 29.',
      [
        'what to look for in the first row, e.g. "Fevral"',
        'the table, beginning with its header row, e.g. A1:D3',
        'the row that holds the answer, e.g. 3',
        'FALSE — exactly this word, TRUE — approximately (TRUE when left out)',
      ],
    ],
  },
  HOUR: {
    c: 'date',
    a: 'sana',
    x: {
      t: [
        ['Xodim', 'Kelgan vaqti'],
        ['Aziza', '08:45'],
      ],
      f: '=HOUR(B2)',
      r: 8,
    },
    uz: [
      'Vaqtdan soatni oladi, 0 dan 23 gacha.',
      'Aziza ishga 08:45 da kelgan, soati 8.',
      ['soati olinadigan vaqt, masalan: B2'],
    ],
    ru: [
      'Берёт из времени часы, от 0 до 23.',
      'Азиза пришла на работу в 08:45, часов 8.',
      ['время, из которого берутся часы, например: B2'],
    ],
    en: [
      'Takes the hour from a time, from 0 to 23.',
      'Aziza came to work at 08:45; the hour is 8.',
      ['the time to take the hour from, e.g. B2'],
    ],
  },
  HSTACK: {
    c: 'lookup',
    a: 'massiv,massiv...',
    x: {
      t: [
        ['Ism', 'Yosh', 'Shahar'],
        ['Malika', 24, 'Toshkent'],
        ['Sardor', 31, 'Qarshi'],
      ],
      f: '=HSTACK(A2:A3;C2:C3)',
      r: [
        ['Malika', 'Toshkent'],
        ['Sardor', 'Qarshi'],
      ],
    },
    uz: [
      'Jadvallarni yonma-yon qoʻyib, bitta jadval qiladi.',
      'Ismlar bilan shaharlar yoniga qoʻyiladi, oradagi yosh ustuni tushib qoladi: Malika — Toshkent, Sardor — Qarshi.',
      ['yonma-yon turadigan ustun yoki jadval, masalan: A2:A3 (keyin boshqalari)'],
    ],
    ru: [
      'Ставит таблицы рядом и делает из них одну.',
      'Имена ставятся рядом с городами, столбец возраста между ними выпадает: Малика — Ташкент, Сардор — Карши.',
      ['столбец или таблица, которые встанут рядом, например: A2:A3 (дальше остальные)'],
    ],
    en: [
      'Puts tables side by side and makes one of them.',
      'The names are put next to the towns, and the ages between them drop out: Malika — Tashkent, Sardor — Qarshi.',
      ['a column or table to put side by side, e.g. A2:A3 (others follow)'],
    ],
  },
  HYPERLINK: {
    c: 'lookup',
    a: 'havola,[nom]',
    x: { t: [], f: '=HYPERLINK("https://example.com";"Saytga oʻtish")', r: 'Saytga oʻtish' },
    uz: [
      'Manzil oʻrniga tushunarli nom koʻrsatadi.',
      'Katakda uzun manzil emas, «Saytga oʻtish» yozuvi turadi. Bu yerda katakni bosish uni faqat tanlaydi, sayt ochilmaydi; fayl boshqa dasturda ochilsa, havola ishlaydi.',
      [
        'toʻliq manzil, masalan: "https://example.com"',
        'katakda koʻrinadigan yozuv, masalan: "Saytga oʻtish" (yozilmasa, manzilning oʻzi)',
      ],
    ],
    ru: [
      'Показывает вместо адреса понятное название.',
      'В ячейке стоит не длинный адрес, а «Saytga oʻtish» (перейти на сайт). Щелчок здесь только выделяет ячейку, сайт не открывается; ссылка сработает, если открыть файл в другой программе.',
      [
        'полный адрес, например: "https://example.com"',
        'надпись в ячейке, например: "Saytga oʻtish" (если не указана, сам адрес)',
      ],
    ],
    en: [
      'Shows a clear name in place of an address.',
      'The cell says “Saytga oʻtish” (go to the site), not a long address. A click only selects the cell here and opens no site; the link works when the file is opened in another program.',
      [
        'the full address, e.g. "https://example.com"',
        'what the cell says, e.g. "Saytga oʻtish" (the address itself when left out)',
      ],
    ],
  },
  'HYPGEOM.DIST': {
    c: 'stat',
    a: 'tanlov_yutuq,tanlov_hajmi,jami_yutuq,jami_hajm,jamlanma',
    x: { t: [], f: '=HYPGEOM.DIST(1;3;4;10;FALSE)', r: 0.5 },
    uz: [
      'Aralash toʻplamdan olinganlar ichida keraklisi nechta chiqishi ehtimolligini hisoblaydi.',
      'Qutidagi 10 ta lampochkadan 4 tasi nosoz. 3 tasi tavakkaliga olinsa, roppa-rosa 1 tasi nosoz chiqishi ehtimolligi 0,5.',
      [
        'olinganlar ichida nechta nosoz, masalan: 1',
        'nechta lampochka olindi, masalan: 3',
        'qutida jami nechta nosoz, masalan: 4',
        'qutida jami nechta lampochka, masalan: 10',
        'FALSE — roppa-rosa shuncha nosoz, TRUE — koʻpi bilan shuncha',
      ],
    ],
    ru: [
      'Считает вероятность, что среди взятых из смешанного набора окажется столько-то нужных.',
      'Из 10 лампочек в коробке 4 неисправны. Если взять 3 наугад, вероятность, что ровно 1 неисправна, равна 0,5.',
      [
        'сколько неисправных среди взятых, например: 1',
        'сколько лампочек взяли, например: 3',
        'сколько всего неисправных в коробке, например: 4',
        'сколько всего лампочек в коробке, например: 10',
        'FALSE — ровно столько неисправных, TRUE — не больше',
      ],
    ],
    en: [
      'Computes the probability of a number of wanted items among those taken from a mixed lot.',
      '4 of the 10 bulbs in a box are faulty. If you take 3 at random, the chance that exactly 1 is faulty is 0.5.',
      [
        'how many of those taken are faulty, e.g. 1',
        'how many bulbs were taken, e.g. 3',
        'how many in the box are faulty, e.g. 4',
        'how many bulbs the box holds, e.g. 10',
        'FALSE — exactly that many faulty ones, TRUE — at most that many',
      ],
    ],
  },
  HYPGEOMDIST: {
    c: 'stat',
    a: 'tanlov_yutuq,tanlov_hajmi,jami_yutuq,jami_hajm',
    x: { t: [], f: '=HYPGEOMDIST(1;3;4;10)', r: 0.5 },
    uz: [
      'Roppa-rosa shuncha kerakli narsa chiqishi ehtimolligi; eski nomi, oʻrniga FALSE bilan HYPGEOM.DIST bor.',
      '10 ta chiptaning 4 tasi yutuqli. 3 ta chipta olgan odamga roppa-rosa 1 ta yutuq chiqishi ehtimolligi 0,5.',
      [
        'olingan yutuqli chiptalar, masalan: 1',
        'jami olingan chiptalar, masalan: 3',
        'sotuvdagi yutuqli chiptalar, masalan: 4',
        'sotuvdagi jami chiptalar, masalan: 10',
      ],
    ],
    ru: [
      'Вероятность получить ровно столько нужных предметов; старое имя, вместо него есть HYPGEOM.DIST с FALSE.',
      'Из 10 билетов 4 выигрышные. Вероятность, что у купившего 3 билета ровно 1 выигрышный, равна 0,5.',
      [
        'выигрышные билеты среди купленных, например: 1',
        'сколько билетов куплено, например: 3',
        'выигрышные билеты в продаже, например: 4',
        'сколько билетов в продаже всего, например: 10',
      ],
    ],
    en: [
      'The probability of exactly that many wanted items; an older name, HYPGEOM.DIST with FALSE has taken its place.',
      '4 of 10 lottery tickets win. The chance that somebody who buys 3 has exactly 1 winner is 0.5.',
      [
        'the winning tickets among those bought, e.g. 1',
        'how many tickets were bought, e.g. 3',
        'the winning tickets on sale, e.g. 4',
        'how many tickets are on sale, e.g. 10',
      ],
    ],
  },
}
