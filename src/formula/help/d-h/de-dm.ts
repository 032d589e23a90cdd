// DEC2BIN to DMIN.
import type { Volume } from '../record'

/**
 * `r` keeps the type of the result: DEC2BIN, DEC2HEX and DEC2OCT give text, so '1101' and '75' are
 * quoted, while DECIMAL gives the number 250. In DGET, DMAX and DMIN the criteria sit right under
 * the table, in A6:A7, outside the A1:D5 range; adding a farmer shifts both ranges in `f` and in
 * the argument hints of all three languages. DGET needs exactly one matching row, so a second
 * Gulnora would turn 14 into an error. DMAX and DMIN use the same rows: wheat leaves 9, 19 and 26,
 * and Gulnora's 14 drops out as cotton.
 */
export const deToDm: Volume<'DE' | 'DG' | 'DM'> = {
  DEC2BIN: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=DEC2BIN(13)', r: '1101' },
    uz: [
      'Oddiy sonni ikkilik tizimda yozadi, natija matn boʻladi.',
      '13 = 8 + 4 + 1, shuning uchun «1101».',
      [
        'oʻnlik son, −512 dan 511 gacha, masalan: 13',
        'ikkilik yozuvning uzunligi, boʻsh joylar nol bilan toʻladi (yozilmasa, eng qisqasi)',
      ],
    ],
    ru: [
      'Записывает обычное число в двоичной системе, результат — текст.',
      '13 = 8 + 4 + 1, поэтому «1101».',
      [
        'десятичное число от −512 до 511, например: 13',
        'длина двоичной записи, спереди добавляются нули (если не указана, самая короткая)',
      ],
    ],
    en: [
      'Writes an ordinary number in binary; the result is text.',
      '13 = 8 + 4 + 1, so the result is “1101”.',
      [
        'a decimal number from −512 to 511, e.g. 13',
        'the length of the binary text, with zeros in front (the shortest when left out)',
      ],
    ],
  },
  DEC2HEX: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=DEC2HEX(250)', r: 'FA' },
    uz: [
      'Oddiy sonni oʻn oltilik tizimda yozadi, natija matn boʻladi.',
      '250 = 15 × 16 + 10. 15 — F harfi, 10 — A harfi: «FA».',
      ['butun oʻnlik son, masalan: 250', 'belgilar soni, masalan, 4 boʻlsa, «00FA» chiqadi'],
    ],
    ru: [
      'Записывает обычное число в шестнадцатеричной системе, результат — текст.',
      '250 = 15 × 16 + 10. 15 — это буква F, 10 — буква A: «FA».',
      ['целое десятичное число, например: 250', 'число знаков, например, при 4 получится «00FA»'],
    ],
    en: [
      'Writes an ordinary number in hexadecimal; the result is text.',
      '250 = 15 × 16 + 10. 15 is the letter F and 10 the letter A: “FA”.',
      ['a whole decimal number, e.g. 250', 'the number of characters: with 4 the result is “00FA”'],
    ],
  },
  DEC2OCT: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=DEC2OCT(61)', r: '75' },
    uz: [
      'Oddiy sonni sakkizlik tizimda yozadi, natija matn boʻladi.',
      '61 = 7 × 8 + 5, shuning uchun «75».',
      [
        'sakkizlik tizimga oʻtkaziladigan son, masalan: 61',
        'raqamlar soni, masalan, 3 boʻlsa, «075» chiqadi',
      ],
    ],
    ru: [
      'Записывает обычное число в восьмеричной системе, результат — текст.',
      '61 = 7 × 8 + 5, поэтому «75».',
      [
        'число для перевода в восьмеричную систему, например: 61',
        'число цифр, например, при 3 получится «075»',
      ],
    ],
    en: [
      'Writes an ordinary number in octal; the result is text.',
      '61 = 7 × 8 + 5, so the result is “75”.',
      ['the number to write in octal, e.g. 61', 'the number of digits: with 3 the result is “075”'],
    ],
  },
  DECIMAL: {
    c: 'math',
    a: 'matn,asos',
    x: { t: [], f: '=DECIMAL("FA";16)', r: 250 },
    uz: [
      'Boshqa sanoq tizimida yozilgan matnni oddiy songa aylantiradi.',
      '«FA» oʻn oltilik tizimda: F = 15, A = 10, 15 × 16 + 10 = 250.',
      ['boshqa tizimda yozilgan son, masalan: "FA"', 'oʻsha tizimning asosi, 2 dan 36 gacha, masalan: 16'],
    ],
    ru: [
      'Превращает текст из другой системы счисления в обычное число.',
      '«FA» в шестнадцатеричной системе: F = 15, A = 10, 15 × 16 + 10 = 250.',
      [
        'число, записанное в другой системе, например: "FA"',
        'основание той системы, от 2 до 36, например: 16',
      ],
    ],
    en: [
      'Turns a text in another number system into an ordinary number.',
      '“FA” is hexadecimal: F = 15, A = 10, and 15 × 16 + 10 = 250.',
      ['a number written in another system, e.g. "FA"', 'the base of that system, from 2 to 36, e.g. 16'],
    ],
  },
  DEGREES: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=DEGREES(PI())', r: 180 },
    uz: [
      'Radiandagi burchakni gradusga aylantiradi.',
      'PI() radian — yarim aylana, yaʼni 180°.',
      ['burchak radianda, masalan: PI()'],
    ],
    ru: [
      'Переводит угол из радианов в градусы.',
      'PI() радиан — это полукруг, то есть 180°.',
      ['угол, измеренный в радианах, например: PI()'],
    ],
    en: [
      'Turns an angle from radians into degrees.',
      'PI() radians make half a circle, that is 180°.',
      ['an angle measured in radians, e.g. PI()'],
    ],
  },
  DELTA: {
    c: 'eng',
    a: 'son,[son]',
    x: {
      t: [
        ['Kassada', 'Daftarda'],
        [480000, 480000],
      ],
      f: '=DELTA(A2;B2)',
      r: 1,
    },
    uz: [
      'Ikki son teng boʻlsa 1, farq qilsa 0 beradi.',
      'Kassada 480 000 soʻm bor, daftarda ham shuncha yozilgan. Natija 1: hisob toʻgʻri chiqdi.',
      ['sanab chiqilgan pul, masalan: A2', 'solishtiriladigan son, masalan: B2 (yozilmasa, 0)'],
    ],
    ru: [
      'Даёт 1, если два числа равны, и 0, если они различаются.',
      'В кассе 480 000 сумов, и в тетради записано столько же. Результат 1: касса сошлась.',
      ['пересчитанные деньги, например: A2', 'число для сравнения, например: B2 (если не указано, 0)'],
    ],
    en: [
      'Gives 1 if two numbers are equal and 0 if they differ.',
      'The till holds 480,000 soʻm, and the book says the same. The result is 1: the cash is right.',
      ['the money counted, e.g. A2', 'the number to compare it with, e.g. B2 (0 when left out)'],
    ],
  },
  DEVSQ: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Kun', 'Harorat'],
        ['Dushanba', 18],
        ['Seshanba', 20],
        ['Chorshanba', 23],
        ['Payshanba', 19],
      ],
      f: '=DEVSQ(B2:B5)',
      r: 14,
    },
    uz: [
      'Sonlarning oʻrtachadan ogʻishlarini kvadratga oshirib qoʻshadi.',
      'Toʻrt kunning oʻrtacha harorati 20°. Ogʻishlar −2, 0, 3 va −1, kvadratlari yigʻindisi 4 + 0 + 9 + 1 = 14.',
      ['harorat kabi oʻlchovlar, masalan: B2:B5'],
    ],
    ru: [
      'Складывает квадраты отклонений чисел от их среднего.',
      'Средняя температура четырёх дней 20°. Отклонения −2, 0, 3 и −1, сумма их квадратов 4 + 0 + 9 + 1 = 14.',
      ['измерения, например температура: B2:B5'],
    ],
    en: [
      'Adds up the squares of how far numbers lie from their average.',
      'The average temperature of four days is 20°. The deviations are −2, 0, 3 and −1, and their squares add up to 4 + 0 + 9 + 1 = 14.',
      ['measurements such as temperatures, e.g. B2:B5'],
    ],
  },
  DGET: {
    c: 'db',
    a: 'bazasi,maydon,mezon',
    x: {
      t: [
        ['Fermer', 'Ekin', 'Gektar', 'Tonna'],
        ['Rustam', 'Bugʻdoy', 2, 9],
        ['Gulnora', 'Paxta', 5, 14],
        ['Ulugʻbek', 'Bugʻdoy', 4, 19],
        ['Zulfiya', 'Bugʻdoy', 6, 26],
        ['Fermer'],
        ['Gulnora'],
      ],
      f: '=DGET(A1:D5;"Tonna";A6:A7)',
      r: 14,
    },
    uz: [
      'Mezonga mos yagona qatordan bitta qiymatni olib beradi.',
      'Gulnoraning hosili kerak. Jadvalda bunday fermer bitta, «Tonna» ustunida 14 yozilgan. Mos qator ikkita boʻlsa, xato chiqardi.',
      [
        'ichidan bitta qator qidiriladigan jadval, masalan: A1:D5',
        'qiymati olinadigan ustun, masalan: "Tonna"',
        'kim qidirilayotgani: sarlavha va ostidagi ism, masalan: A6:A7',
      ],
    ],
    ru: [
      'Берёт одно значение из единственной строки, отвечающей критерию.',
      'Нужен урожай Гульноры. Такой фермер в таблице один, в столбце «Tonna» (тонны) стоит 14. Если бы подходили две строки, вышла бы ошибка.',
      [
        'таблица, где ищется одна строка, например: A1:D5',
        'столбец, из которого берётся значение, например: "Tonna"',
        'кого ищем: заголовок и имя под ним, например: A6:A7',
      ],
    ],
    en: [
      'Takes one value from the only row that fits the criteria.',
      'We want Gulnora’s harvest. There is one such farmer in the table, and the column “Tonna” (tonnes) says 14. Two matching rows would give an error.',
      [
        'the table in which one row is looked for, e.g. A1:D5',
        'the column to take the value from, e.g. "Tonna"',
        'who is looked for: a header and the name below it, e.g. A6:A7',
      ],
    ],
  },
  DMAX: {
    c: 'db',
    a: 'bazasi,maydon,mezon',
    x: {
      t: [
        ['Fermer', 'Ekin', 'Gektar', 'Tonna'],
        ['Rustam', 'Bugʻdoy', 2, 9],
        ['Gulnora', 'Paxta', 5, 14],
        ['Ulugʻbek', 'Bugʻdoy', 4, 19],
        ['Zulfiya', 'Bugʻdoy', 6, 26],
        ['Ekin'],
        ['Bugʻdoy'],
      ],
      f: '=DMAX(A1:D5;"Tonna";A6:A7)',
      r: 26,
    },
    uz: [
      'Mezonga mos qatorlar orasidan eng katta sonni topadi.',
      'Bugʻdoy ekkan uch fermer 9, 19 va 26 tonna hosil oldi. Eng kattasi 26.',
      [
        'fermerlar jadvali, sarlavhalari bilan, masalan: A1:D5',
        'eng kattasi izlanadigan ustun, masalan: "Tonna"',
        'qaysi ekin kerakligi yozilgan kataklar, masalan: A6:A7',
      ],
    ],
    ru: [
      'Находит наибольшее число среди строк, отвечающих критерию.',
      'Три фермера, посеявшие пшеницу, собрали 9, 19 и 26 тонн. Больше всего — 26.',
      [
        'таблица фермеров с заголовками, например: A1:D5',
        'столбец, где ищется наибольшее, например: "Tonna"',
        'ячейки, где указана нужная культура, например: A6:A7',
      ],
    ],
    en: [
      'Finds the largest number among the rows that fit the criteria.',
      'Three farmers who sowed wheat brought in 9, 19 and 26 tonnes. The most is 26.',
      [
        'the table of farmers with its headers, e.g. A1:D5',
        'the column in which the largest is wanted, e.g. "Tonna"',
        'the cells that say which crop is wanted, e.g. A6:A7',
      ],
    ],
  },
  DMIN: {
    c: 'db',
    a: 'bazasi,maydon,mezon',
    x: {
      t: [
        ['Fermer', 'Ekin', 'Gektar', 'Tonna'],
        ['Rustam', 'Bugʻdoy', 2, 9],
        ['Gulnora', 'Paxta', 5, 14],
        ['Ulugʻbek', 'Bugʻdoy', 4, 19],
        ['Zulfiya', 'Bugʻdoy', 6, 26],
        ['Ekin'],
        ['Bugʻdoy'],
      ],
      f: '=DMIN(A1:D5;"Tonna";A6:A7)',
      r: 9,
    },
    uz: [
      'Mezonga mos qatorlar orasidan eng kichik sonni topadi.',
      'Paxta hisobga kirmaydi, faqat bugʻdoy olinadi: 9, 19 va 26 tonna. Eng kami 9.',
      [
        'hosil yozilgan jadvalning hammasi, masalan: A1:D5',
        'eng kichigi izlanadigan ustun, masalan: "Tonna"',
        '«Ekin» sarlavhasi va ostidagi «Bugʻdoy», masalan: A6:A7',
      ],
    ],
    ru: [
      'Находит наименьшее число среди строк, отвечающих критерию.',
      'Хлопок не в счёт, берётся только пшеница: 9, 19 и 26 тонн. Меньше всего — 9.',
      [
        'вся таблица урожая, например: A1:D5',
        'столбец, где ищется наименьшее, например: "Tonna"',
        'заголовок «Ekin» (культура) и под ним «Bugʻdoy» (пшеница), например: A6:A7',
      ],
    ],
    en: [
      'Finds the smallest number among the rows that fit the criteria.',
      'Cotton doesn’t count, only wheat: 9, 19 and 26 tonnes. The least is 9.',
      [
        'the whole table of the harvest, e.g. A1:D5',
        'the column in which the smallest is wanted, e.g. "Tonna"',
        'the header “Ekin” (crop) with “Bugʻdoy” (wheat) below it, e.g. A6:A7',
      ],
    ],
  },
}
