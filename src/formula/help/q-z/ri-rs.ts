// RIGHT to RSQ.
import type { Volume } from '../record'

/**
 * Holds the help entries for the spreadsheet functions RIGHT to RSQ as plain data, keyed by
 * function name. In each entry `x.t` fills a small sheet from A1, `x.f` is a formula over those
 * cells and `x.r` is its result, so a changed cell means a new `r` and new prose in all three
 * languages. For ROUND, B2/B3 is 10/7 = 1.42857…, hence 1.43. RIGHT keeps `r` as the string '045',
 * since a number would lose the zero. The hints closing each language's list follow the order of
 * the arguments in `a`, where brackets mark an optional one.
 */
export const riToRs: Volume<'RI' | 'RO' | 'RR' | 'RS'> = {
  RIGHT: {
    c: 'text',
    a: 'matn,[soni]',
    x: { t: [['Shartnoma raqami'], ['SH-2026-045']], f: '=RIGHT(A2;3)', r: '045' },
    uz: [
      'Matnning oxiridan kerakli miqdorda belgi oladi.',
      'SH-2026-045 raqamining oxirgi 3 belgisi «045»: shartnomaning tartib raqami. Bu matn, shuning uchun boshidagi nol saqlanadi.',
      ['oxiri kerak boʻlgan matn, masalan: A2', 'oxiridan nechta belgi olinadi, masalan: 3 (yozilmasa, 1)'],
    ],
    ru: [
      'Берёт нужное число знаков с конца текста.',
      'Последние 3 знака номера SH-2026-045 — «045»: порядковый номер договора. Это текст, поэтому ноль впереди сохраняется.',
      [
        'текст, конец которого нужен, например: A2',
        'сколько знаков взять с конца, например: 3 (если не указано, 1)',
      ],
    ],
    en: [
      'Takes a number of characters from the end of a text.',
      'The last 3 characters of SH-2026-045 are “045”, the contract’s own number. It is text, so the zero in front stays.',
      [
        'the text whose end is wanted, e.g. A2',
        'how many characters to take from the end, e.g. 3 (1 when left out)',
      ],
    ],
  },
  RIGHTB: {
    c: 'text',
    a: 'matn,[soni]',
    x: { t: [['Kod'], ['TSH-204-07']], f: '=RIGHTB(A2;2)', r: '07' },
    uz: [
      'RIGHT bilan bir xil ishlaydi: oddiy matnda baytlar emas, belgilar sanaladi.',
      'TSH-204-07 kodining oxirgi 2 belgisi «07»: joy raqami.',
      ['oxiri kesib olinadigan kod, masalan: A2', 'nechta oxirgi belgi kerak, masalan: 2 (yozilmasa, 1)'],
    ],
    ru: [
      'Работает так же, как RIGHT: в обычном тексте считаются знаки, а не байты.',
      'Последние 2 знака кода TSH-204-07 — «07»: номер места.',
      [
        'код, от которого берётся конец, например: A2',
        'сколько последних знаков нужно, например: 2 (если не указано, 1)',
      ],
    ],
    en: [
      'Works just like RIGHT: in ordinary text it counts characters, not bytes.',
      'The last 2 characters of the code TSH-204-07 are “07”, the number of a seat.',
      [
        'the code to take the end of, e.g. A2',
        'how many of the last characters are wanted, e.g. 2 (1 when left out)',
      ],
    ],
  },
  ROMAN: {
    c: 'math',
    a: 'son,[turi]',
    x: { t: [], f: '=ROMAN(15)', r: 'XV' },
    uz: [
      'Oddiy sonni Rim raqamlari bilan yozadi.',
      '15 = 10 + 5: X va V, birga «XV».',
      [
        '1 dan 3999 gacha boʻlgan son, masalan: 15',
        'yozuv uslubi: 0 — klassik (499 — CDXCIX), 4 — eng qisqa (499 — ID)',
      ],
    ],
    ru: [
      'Записывает обычное число римскими цифрами.',
      '15 = 10 + 5: X и V, вместе «XV».',
      [
        'число от 1 до 3999, например: 15',
        'стиль записи: 0 — классический (499 — CDXCIX), 4 — самый короткий (499 — ID)',
      ],
    ],
    en: [
      'Writes an ordinary number in Roman numerals.',
      '15 = 10 + 5: X and V, together “XV”.',
      [
        'a number from 1 to 3999, e.g. 15',
        'the style: 0 — classic (499 is CDXCIX), 4 — the shortest (499 is ID)',
      ],
    ],
  },
  ROUND: {
    c: 'math',
    a: 'son,xonalar',
    x: {
      t: [
        ['Koʻrsatkich', 'Qiymat'],
        ['Gilos', 10],
        ['Oilalar', 7],
      ],
      f: '=ROUND(B2/B3;2)',
      r: 1.43,
    },
    uz: [
      'Sonni kerakli kasr xonasigacha yaxlitlaydi: 5 va undan katta raqam yuqoriga, kichigi pastga.',
      '10 kg gilos 7 oilaga boʻlinadi: 1,42857… kg. Ikki xonagacha yaxlitlasak, har biriga 1,43 kg.',
      [
        'yaxlitlanadigan hisob, masalan: B2/B3',
        'verguldan keyin nechta raqam, masalan: 2 (0 — butun son, −3 — minglargacha)',
      ],
    ],
    ru: [
      'Округляет число до нужного знака после запятой: цифры от 5 — вверх, меньшие — вниз.',
      '10 кг черешни делят на 7 семей: 1,42857… кг. До двух знаков — каждой по 1,43 кг.',
      [
        'расчёт, который округляется, например: B2/B3',
        'сколько цифр после запятой, например: 2 (0 — целое число, −3 — до тысяч)',
      ],
    ],
    en: [
      'Rounds a number to the decimal place you want: digits from 5 on go up, smaller ones down.',
      '10 kg of cherries are shared by 7 families: 1.42857… kg. Rounded to two places that is 1.43 kg each.',
      [
        'the calculation to round, e.g. B2/B3',
        'how many digits after the point, e.g. 2 (0 — a whole number, −3 — to thousands)',
      ],
    ],
  },
  ROUNDDOWN: {
    c: 'math',
    a: 'son,xonalar',
    x: {
      t: [
        ['Pul', 'Chipta narxi'],
        [50000, 12000],
      ],
      f: '=ROUNDDOWN(A2/B2;0)',
      r: 4,
    },
    uz: [
      'Sonni doim nolga qarab, yaʼni pastga yaxlitlaydi.',
      '50 000 soʻmga 12 000 soʻmlik chiptadan nechta olsa boʻladi? 50 000 ÷ 12 000 ≈ 4,17, pul 4 taga yetadi.',
      ['kasri tashlanadigan son, masalan: A2/B2', 'qoldiriladigan kasr raqamlari, masalan: 0'],
    ],
    ru: [
      'Всегда округляет число к нулю, то есть вниз.',
      'Сколько билетов по 12 000 сумов купить на 50 000? 50 000 ÷ 12 000 ≈ 4,17, денег хватит на 4.',
      ['число, дробь которого отбрасывается, например: A2/B2', 'сколько цифр дроби оставить, например: 0'],
    ],
    en: [
      'Always rounds a number towards zero, that is down.',
      'How many tickets at 12,000 soʻm can you buy for 50,000? 50,000 ÷ 12,000 ≈ 4.17, enough for 4.',
      ['the number whose fraction is dropped, e.g. A2/B2', 'how many digits of the fraction stay, e.g. 0'],
    ],
  },
  ROUNDUP: {
    c: 'math',
    a: 'son,xonalar',
    x: {
      t: [
        ['Mehmonlar', 'Bir stolda'],
        [45, 8],
      ],
      f: '=ROUNDUP(A2/B2;0)',
      r: 6,
    },
    uz: [
      'Sonni doim noldan uzoqqa, yaʼni yuqoriga yaxlitlaydi.',
      '45 mehmon 8 kishilik stollarga oʻtiradi: 45 ÷ 8 = 5,625. Hammaga joy yetishi uchun 6 ta stol kerak.',
      ['toʻligʻicha olinadigan son, masalan: A2/B2', 'kasr xonalari, masalan: 0 (butun songacha)'],
    ],
    ru: [
      'Всегда округляет число от нуля, то есть вверх.',
      '45 гостей садятся за столы по 8 мест: 45 ÷ 8 = 5,625. Чтобы хватило всем, нужно 6 столов.',
      ['число, которое берётся с запасом, например: A2/B2', 'знаки после запятой, например: 0 (до целого)'],
    ],
    en: [
      'Always rounds a number away from zero, that is up.',
      '45 guests sit at tables for 8: 45 ÷ 8 = 5.625. For everybody to have a seat, 6 tables are needed.',
      ['the number to take in full, e.g. A2/B2', 'the decimal places, e.g. 0 (to a whole number)'],
    ],
  },
  ROW: {
    c: 'lookup',
    a: '[havola]',
    x: { t: [], f: '=ROW(B7)', r: 7 },
    uz: [
      'Katak turgan qatorning raqamini beradi.',
      'B7 katagi yettinchi qatorda: natija 7.',
      ['qatori soʻralgan katak, masalan: B7 (yozilmasa, formulaning oʻz qatori)'],
    ],
    ru: [
      'Даёт номер строки, в которой стоит ячейка.',
      'Ячейка B7 стоит в седьмой строке: результат 7.',
      ['ячейка, строка которой нужна, например: B7 (если не указана, строка самой формулы)'],
    ],
    en: [
      'Gives the number of the row that a cell stands in.',
      'Cell B7 is in the seventh row: the result is 7.',
      ['the cell whose row is wanted, e.g. B7 (the formula’s own row when left out)'],
    ],
  },
  ROWS: {
    c: 'lookup',
    a: 'massiv',
    x: {
      t: [
        ['Xodim', 'Shahar'],
        ['Aziza', 'Toshkent'],
        ['Botir', 'Buxoro'],
        ['Dilnoza', 'Xiva'],
        ['Jasur', 'Qarshi'],
      ],
      f: '=ROWS(A1:B5)',
      r: 5,
    },
    uz: [
      'Diapazonda nechta qator borligini sanaydi.',
      'A1:B5 ichida toʻrt xodim va sarlavha bor, sarlavha ham sanaladi: 5.',
      ['qatorlari sanaladigan diapazon, masalan: A1:B5'],
    ],
    ru: [
      'Считает, сколько строк в диапазоне.',
      'В A1:B5 четыре работника и заголовок, он тоже считается: 5.',
      ['диапазон, строки которого считаются, например: A1:B5'],
    ],
    en: [
      'Counts the rows of a range.',
      'A1:B5 holds four employees and the header, which counts too: 5.',
      ['the range whose rows are counted, e.g. A1:B5'],
    ],
  },
  RRI: {
    c: 'fin',
    a: 'davrlar,joriy,kelajak',
    x: { t: [], f: '=RRI(5;10000000;25000000)', r: 0.2011 },
    uz: [
      'Pul koʻpayishi uchun yiliga necha foizdan oʻsishi kerakligini topadi.',
      '10 mln soʻm 5 yilda 25 mln boʻlgan. Bu har yili ≈ 0,2011, yaʼni taxminan 20% oʻsish.',
      [
        'necha yil oʻtgan, masalan: 5',
        'boshidagi pul, masalan: 10000000',
        'oxiridagi pul, masalan: 25000000',
      ],
    ],
    ru: [
      'Находит, на сколько процентов в год росли деньги.',
      '10 млн сумов за 5 лет превратились в 25 млн. Это ≈ 0,2011 в год, то есть рост примерно на 20 %.',
      [
        'сколько лет прошло, например: 5',
        'сколько было в начале, например: 10000000',
        'сколько стало в конце, например: 25000000',
      ],
    ],
    en: [
      'Finds the yearly rate at which money has grown.',
      '10 million soʻm became 25 million in 5 years. That is ≈ 0.2011 a year, a growth of about 20%.',
      [
        'how many years have passed, e.g. 5',
        'the money at the start, e.g. 10000000',
        'the money at the end, e.g. 25000000',
      ],
    ],
  },
  RSQ: {
    c: 'stat',
    a: 'qiymatlar_y,qiymatlar_x',
    x: {
      t: [
        ['Soat', 'Ball'],
        [1, 52],
        [2, 58],
        [3, 67],
        [4, 71],
        [5, 82],
      ],
      f: '=RSQ(B2:B6;A2:A6)',
      r: 0.9832,
    },
    uz: [
      'Bir koʻrsatkichning oʻzgarishini ikkinchisi qanchalik tushuntirishini koʻrsatadi, 0 dan 1 gacha.',
      'Koʻproq oʻqigan koʻproq ball olgan: 0,9832. Natijalardagi farqning 98 foizi oʻqilgan soatlardan.',
      ['olingan ball, masalan: B2:B6', 'oʻqishga ketgan soat, masalan: A2:A6'],
    ],
    ru: [
      'Показывает, насколько изменение одного показателя объясняется другим, от 0 до 1.',
      'Кто больше занимался, получил больше баллов: 0,9832. 98 % различий в результатах объясняются часами занятий.',
      ['полученные баллы, например: B2:B6', 'часы занятий, например: A2:A6'],
    ],
    en: [
      'Shows how far one figure explains the changes of another, from 0 to 1.',
      'Those who studied more scored more: 0.9832. The hours of study explain 98% of the differences.',
      ['the points scored, e.g. B2:B6', 'the hours of study, e.g. A2:A6'],
    ],
  },
}
