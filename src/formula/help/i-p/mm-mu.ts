// MMULT to MUNIT.
import type { Volume } from '../record'

/**
 * Supplies the help entries from MMULT to MUNIT as plain data, each joining a signature and a
 * worked example to matching explanations in Uzbek, Russian and English. Where an example needs
 * cells, its formula points into the small table beside it; MROUND, MULTINOMIAL and MUNIT put
 * their numbers straight into the formula and leave the table empty. A result is a single value
 * or, for functions that return a matrix, an array of rows. The explanations repeat the arithmetic
 * with the same numbers, so the example and its three translations have to change together.
 */
export const mmToMu: Volume<'MM' | 'MO' | 'MR' | 'MU'> = {
  MMULT: {
    c: 'math',
    a: 'massiv,massiv',
    x: {
      t: [
        ['Olma', 'Nok', 'Narx'],
        [2, 3, 12000],
        [4, 1, 15000],
      ],
      f: '=MMULT(A2:B3;C2:C3)',
      r: [[69000], [63000]],
    },
    uz: [
      'Ikki matritsani koʻpaytiradi: qatorlar ustunlarga koʻpaytirilib qoʻshiladi.',
      'Birinchi xaridor 2 kg olma va 3 kg nok oldi: 2 × 12 000 + 3 × 15 000 = 69 000 soʻm. Ikkinchisi: 4 × 12 000 + 1 × 15 000 = 63 000 soʻm.',
      [
        'miqdorlar jadvali, masalan: A2:B3',
        'narxlar jadvali; qatorlari soni birinchisining ustunlari soniga teng, masalan: C2:C3',
      ],
    ],
    ru: [
      'Перемножает две матрицы: строки умножаются на столбцы и складываются.',
      'Первый покупатель взял 2 кг яблок и 3 кг груш: 2 × 12 000 + 3 × 15 000 = 69 000 сумов. Второй: 4 × 12 000 + 1 × 15 000 = 63 000 сумов.',
      [
        'таблица количеств, например: A2:B3',
        'таблица цен; строк в ней столько, сколько столбцов в первой, например: C2:C3',
      ],
    ],
    en: [
      'Multiplies two matrices: rows are multiplied by columns and added up.',
      'The first customer bought 2 kg of apples and 3 kg of pears: 2 × 12,000 + 3 × 15,000 = 69,000 soʻm. The second: 4 × 12,000 + 1 × 15,000 = 63,000 soʻm.',
      [
        'the table of quantities, e.g. A2:B3',
        'the table of prices, with as many rows as the first has columns, e.g. C2:C3',
      ],
    ],
  },
  MOD: {
    c: 'math',
    a: 'son,maxraj',
    x: {
      t: [
        ['Mehmonlar', 'Bir stolda'],
        [45, 8],
      ],
      f: '=MOD(A2;B2)',
      r: 5,
    },
    uz: [
      'Boʻlishdan chiqqan qoldiqni topadi.',
      '45 mehmon 8 kishilik stollarga oʻtiradi. 5 ta stol toʻladi (40 kishi), 5 kishi ortib qoladi.',
      ['boʻlinadigan son, masalan: A2', 'nechtaga boʻlinadi, masalan: B2 (nol emas)'],
    ],
    ru: [
      'Находит остаток от деления.',
      '45 гостей рассаживают по 8 за стол. 5 столов заняты полностью (40 человек), остаются 5 гостей.',
      ['число, которое делят, например: A2', 'на сколько делят, например: B2 (не ноль)'],
    ],
    en: [
      'Finds the remainder of a division.',
      '45 guests are seated at tables for 8. 5 tables are full (40 people), and 5 guests are left.',
      ['the number to divide, e.g. A2', 'what to divide it by, e.g. B2 (not zero)'],
    ],
  },
  MODE: {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Oʻlcham'], [42], [41], [42], [43], [42]], f: '=MODE(A2:A6)', r: 42 },
    uz: [
      'Eng koʻp takrorlangan sonni topadi; eski nomi, oʻrniga MODE.SNGL bor.',
      'Beshta sotilgan poyabzaldan uchtasi 42-oʻlcham. Doʻkonga shu oʻlchamdan koʻproq olib kelish kerak.',
      ['sotilgan oʻlchamlar, masalan: A2:A6'],
    ],
    ru: [
      'Находит число, которое повторяется чаще всего; старое имя, вместо него есть MODE.SNGL.',
      'Из пяти проданных пар обуви три — 42-го размера. Его и надо привозить в магазин побольше.',
      ['проданные размеры, например: A2:A6'],
    ],
    en: [
      'Finds the number that occurs most often; an older name, MODE.SNGL has taken its place.',
      'Three of five pairs of shoes sold were size 42. That is the size to order more of.',
      ['the sizes sold, e.g. A2:A6'],
    ],
  },
  'MODE.MULT': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Baho'], [4], [5], [3], [4], [5], [2]], f: '=MODE.MULT(A2:A7)', r: [[4], [5]] },
    uz: [
      'Eng koʻp takrorlangan sonlar bir nechta boʻlsa, hammasini ustun qilib beradi.',
      'Baholar: 4, 5, 3, 4, 5, 2. Toʻrt ham, besh ham ikki martadan uchraydi, shuning uchun ikkala son chiqadi.',
      ['ichida takrorlari bor sonlar, masalan: A2:A7'],
    ],
    ru: [
      'Если чаще всего повторяются несколько чисел, показывает их все столбцом.',
      'Оценки: 4, 5, 3, 4, 5, 2. И четвёрка, и пятёрка встречаются дважды, поэтому видны оба числа.',
      ['числа, среди которых есть повторы, например: A2:A7'],
    ],
    en: [
      'Shows all numbers that occur most often, one below another.',
      'The marks are 4, 5, 3, 4, 5, 2. Both 4 and 5 occur twice, so you see the two of them.',
      ['numbers with repetitions among them, e.g. A2:A7'],
    ],
  },
  'MODE.SNGL': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Farzandlar soni'], [2], [3], [3], [4]], f: '=MODE.SNGL(A2:A5)', r: 3 },
    uz: [
      'Sonlar ichida eng koʻp uchraydigan bittasini topadi.',
      'Toʻrt oilada 2, 3, 3 va 4 tadan farzand bor. 3 ikki marta uchraydi, natija 3.',
      ['soni takrorlanishi mumkin boʻlgan qiymatlar, masalan: A2:A5'],
    ],
    ru: [
      'Находит одно число, которое встречается чаще других.',
      'В четырёх семьях 2, 3, 3 и 4 ребёнка. Тройка встречается дважды, результат 3.',
      ['значения, которые могут повторяться, например: A2:A5'],
    ],
    en: [
      'Finds the one number that occurs most often.',
      'Four families have 2, 3, 3 and 4 children. The 3 occurs twice, so the result is 3.',
      ['values that may repeat, e.g. A2:A5'],
    ],
  },
  MONTH: {
    c: 'date',
    a: 'sana',
    x: { t: [['Sana'], ['2026-03-21']], f: '=MONTH(A2)', r: 3 },
    uz: [
      'Sanadan oyning raqamini oladi, 1 dan 12 gacha.',
      '21.03.2026 mart oyida, bu yilning uchinchi oyi. Natija 3.',
      ['oyi soʻralayotgan sana, masalan: A2'],
    ],
    ru: [
      'Берёт из даты номер месяца, от 1 до 12.',
      '21.03.2026 — это март, третий месяц года. Результат 3.',
      ['дата, месяц которой нужен, например: A2'],
    ],
    en: [
      'Takes the number of the month from a date, from 1 to 12.',
      '21.03.2026 is in March, the third month of the year. The result is 3.',
      ['the date whose month is wanted, e.g. A2'],
    ],
  },
  MROUND: {
    c: 'math',
    a: 'son,karrali',
    x: { t: [], f: '=MROUND(17300;500)', r: 17500 },
    uz: [
      'Sonni qadamga karrali eng yaqin songa yaxlitlaydi, yuqoriga ham, pastga ham.',
      '17 300 soʻmdan 17 500 gacha 200 soʻm, 17 000 gacha 300 soʻm. Yaqinrogʻi 17 500 soʻm.',
      ['yaqin songa yaxlitlanadigan narx, masalan: 17300', 'narx qadami, masalan: 500'],
    ],
    ru: [
      'Округляет число до ближайшего кратного шагу, вверх или вниз.',
      'От 17 300 сумов до 17 500 остаётся 200, до 17 000 — 300. Ближе 17 500 сумов.',
      ['цена, которую округляют до ближайшей, например: 17300', 'шаг цены, например: 500'],
    ],
    en: [
      'Rounds a number to the nearest multiple of the step, up or down.',
      'From 17,300 soʻm it is 200 to 17,500 and 300 to 17,000. The nearer one is 17,500 soʻm.',
      ['the price to round to the nearest, e.g. 17300', 'the step of the prices, e.g. 500'],
    ],
  },
  MULTINOMIAL: {
    c: 'math',
    a: 'son,son...',
    x: { t: [], f: '=MULTINOMIAL(2;3;1)', r: 60 },
    uz: [
      'Narsalarni berilgan kattalikdagi guruhlarga necha xil boʻlish mumkinligini hisoblaydi.',
      '6 kishi 2, 3 va 1 kishilik xonalarga joylashadi. 6! ÷ (2! × 3! × 1!) = 720 ÷ 12 = 60 xil.',
      ['bitta guruhdagi odamlar soni, masalan: 2 (keyin boshqa guruhlar)'],
    ],
    ru: [
      'Считает, сколькими способами можно разделить предметы на группы заданной величины.',
      '6 человек расселяются в комнаты на 2, 3 и 1 место. 6! ÷ (2! × 3! × 1!) = 720 ÷ 12 = 60 способов.',
      ['сколько человек в одной группе, например: 2 (дальше другие группы)'],
    ],
    en: [
      'Counts the ways to divide things into groups of given sizes.',
      '6 people move into rooms for 2, 3 and 1. 6! ÷ (2! × 3! × 1!) = 720 ÷ 12 = 60 ways.',
      ['how many people one group has, e.g. 2 (the other groups follow)'],
    ],
  },
  MUNIT: {
    c: 'math',
    a: 'olcham',
    x: {
      t: [],
      f: '=MUNIT(3)',
      r: [
        [1, 0, 0],
        [0, 1, 0],
        [0, 0, 1],
      ],
    },
    uz: [
      'Birlik matritsa yasaydi: diagonalida 1, qolgan joylarida 0.',
      '3 qator va 3 ustunli jadval chiqadi, birlar chap yuqoridan oʻng pastga tushadi.',
      ['qatorlar va ustunlar soni, masalan: 3'],
    ],
    ru: [
      'Строит единичную матрицу: на диагонали 1, в остальных местах 0.',
      'Получается таблица из 3 строк и 3 столбцов, единицы идут из левого верхнего угла в правый нижний.',
      ['число строк и столбцов, например: 3'],
    ],
    en: [
      'Makes an identity matrix: ones on the diagonal, zeros everywhere else.',
      'The result is a table of 3 rows and 3 columns, with the ones running from top left to bottom right.',
      ['the number of rows and columns, e.g. 3'],
    ],
  },
}
