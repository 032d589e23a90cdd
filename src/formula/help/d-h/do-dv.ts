// DOLLAR to DVARP.
import type { Volume } from '../record'

/**
 * Holds help entries for spreadsheet functions as plain data, with nothing computed here. Each
 * entry pairs a signature string, where brackets mark optional arguments, with a worked example
 * and matching Uzbek, Russian and English texts, whose argument notes follow the signature's
 * order. Example formulas address the table from A1, header row included, so in the database
 * entries A1:D5 is the data and A6:A7 the criterion; adding a row shifts both ranges. Results are
 * literals repeated in the prose, so a changed cell means updating all three languages too. Wheat
 * areas 2, 4, 6 give squared deviations 8: DVAR 8/2 = 4, DSTDEV 2, DVARP 8/3 ≈ 2.6667, DSTDEVP ≈
 * 1.633.
 */
export const doToDv: Volume<'DO' | 'DP' | 'DR' | 'DS' | 'DV'> = {
  DOLLAR: {
    c: 'text',
    a: 'son,[xonalar]',
    x: { t: [], f: '=DOLLAR(1250000;2)', r: '1 250 000,00 soʻm' },
    uz: [
      'Sonni pul koʻrinishidagi matnga aylantiradi; bu yerda pul birligi soʻm.',
      '1250000 soni «1 250 000,00 soʻm» boʻlib yoziladi: xonalar ajratiladi, verguldan keyin ikki raqam qoʻyiladi.',
      ['pulga aylantiriladigan son, masalan: 1250000', 'verguldan keyingi raqamlar soni (yozilmasa, 2)'],
    ],
    ru: [
      'Превращает число в текст с денежной суммой; валюта здесь — сум.',
      'Число 1250000 записывается как «1 250 000,00 soʻm»: разряды отделены, после запятой две цифры.',
      ['число, которое станет суммой, например: 1250000', 'сколько цифр после запятой (если не указано, 2)'],
    ],
    en: [
      'Turns a number into text that reads as an amount of money; the currency here is the soʻm.',
      'The number 1250000 is written as “1 250 000,00 soʻm”: with spaces between the thousands and two digits after the comma.',
      ['the number to write as money, e.g. 1250000', 'the digits after the comma (2 when left out)'],
    ],
  },
  DOLLARDE: {
    c: 'fin',
    a: 'son,maxraj',
    x: { t: [], f: '=DOLLARDE(1.02;16)', r: 1.125 },
    uz: [
      'Kasr koʻrinishida yozilgan narxni oʻnli kasrga aylantiradi.',
      'Birjada 1,02 yozuvi 1 butun 2/16 degani. 2 ÷ 16 = 0,125, demak, narx 1,125.',
      ['butun qismi va surati yozilgan narx, masalan: 1.02', 'kasrning maxraji, masalan: 16'],
    ],
    ru: [
      'Переводит цену, записанную простой дробью, в десятичную.',
      'На бирже запись 1,02 означает 1 целую и 2/16. 2 ÷ 16 = 0,125, значит, цена 1,125.',
      ['цена, где записаны целая часть и числитель, например: 1.02', 'знаменатель дроби, например: 16'],
    ],
    en: [
      'Turns a price written as a fraction into a decimal one.',
      'On the exchange 1.02 means 1 and 2/16. 2 ÷ 16 = 0.125, so the price is 1.125.',
      ['a price written as whole part and numerator, e.g. 1.02', 'the denominator of the fraction, e.g. 16'],
    ],
  },
  DOLLARFR: {
    c: 'fin',
    a: 'son,maxraj',
    x: { t: [], f: '=DOLLARFR(1.125;16)', r: 1.02 },
    uz: [
      'Oʻnli kasr narxni birja yozuviga oʻtkazadi; DOLLARDE ishini teskarisiga bajaradi.',
      '1,125 — bu 1 butun 2/16. Verguldan keyin faqat surat yoziladi: 1,02.',
      ['oʻnli kasr koʻrinishidagi narx, masalan: 1.125', 'qaysi maxraj bilan yozilsin, masalan: 16'],
    ],
    ru: [
      'Переводит десятичную цену в биржевую запись; обратная к DOLLARDE.',
      '1,125 — это 1 целая и 2/16. После запятой пишется только числитель: 1,02.',
      ['цена десятичной дробью, например: 1.125', 'с каким знаменателем записать, например: 16'],
    ],
    en: [
      'Turns a decimal price into the notation of the exchange; the reverse of DOLLARDE.',
      '1.125 is 1 and 2/16. Only the numerator goes after the point: 1.02.',
      ['a price as a decimal fraction, e.g. 1.125', 'the denominator to write it with, e.g. 16'],
    ],
  },
  DPRODUCT: {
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
      f: '=DPRODUCT(A1:D5;"Gektar";A6:A7)',
      r: 48,
    },
    uz: [
      'Mezonga mos qatorlardagi sonlarni oʻzaro koʻpaytiradi.',
      'Bugʻdoy ekilgan yerlar 2, 4 va 6 gektar. Koʻpaytmasi 2 × 4 × 6 = 48; yigʻindisi kerak boʻlsa, DSUM bor.',
      [
        'koʻpaytiriladigan sonlar turgan jadval, masalan: A1:D5',
        'sonlari koʻpaytiriladigan ustun, masalan: "Gektar"',
        'qaysi qatorlar olinishini aytadigan kataklar, masalan: A6:A7',
      ],
    ],
    ru: [
      'Перемножает числа в строках, отвечающих критерию.',
      'Под пшеницей 2, 4 и 6 гектаров. Произведение 2 × 4 × 6 = 48; если нужна сумма, есть DSUM.',
      [
        'таблица с числами для умножения, например: A1:D5',
        'столбец, числа которого перемножаются, например: "Gektar"',
        'ячейки, которые говорят, какие строки брать, например: A6:A7',
      ],
    ],
    en: [
      'Multiplies the numbers in the rows that fit the criteria.',
      'Wheat grows on 2, 4 and 6 hectares. Their product is 2 × 4 × 6 = 48; for the sum there is DSUM.',
      [
        'the table with the numbers to multiply, e.g. A1:D5',
        'the column whose numbers are multiplied, e.g. "Gektar"',
        'the cells that say which rows to take, e.g. A6:A7',
      ],
    ],
  },
  DROP: {
    c: 'lookup',
    a: 'massiv,qatorlar,[ustunlar]',
    x: {
      t: [['Mehmonlar'], ['Nodira'], ['Otabek'], ['Umida']],
      f: '=DROP(A1:A4;1)',
      r: [['Nodira'], ['Otabek'], ['Umida']],
    },
    uz: [
      'Jadvalning boshidan yoki oxiridan qatorlarni tashlab, qolganini beradi.',
      'Roʻyxatning birinchi qatori «Mehmonlar» degan sarlavha. Uni tashlasak, uchta ism qoladi.',
      [
        'qisqartiriladigan roʻyxat yoki jadval, masalan: A1:A4',
        'boshidan nechta qator tashlanadi, masalan: 1 (−1 — oxiridan bitta)',
        'chapdan nechta ustun tashlanadi (yozilmasa, hammasi qoladi)',
      ],
    ],
    ru: [
      'Отбрасывает строки в начале или в конце таблицы и даёт остальное.',
      'Первая строка списка — заголовок «Mehmonlar» (гости). Без неё остаются три имени.',
      [
        'список или таблица, которую сокращают, например: A1:A4',
        'сколько строк отбросить сверху, например: 1 (−1 — одну снизу)',
        'сколько столбцов отбросить слева (если не указано, остаются все)',
      ],
    ],
    en: [
      'Drops rows from the start or the end of a table and gives the rest.',
      'The first row of the list is the header “Mehmonlar” (guests). Without it three names are left.',
      [
        'the list or table to shorten, e.g. A1:A4',
        'how many rows to drop from the top, e.g. 1 (−1 drops one from the end)',
        'how many columns to drop from the left (all stay when left out)',
      ],
    ],
  },
  DSTDEV: {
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
      f: '=DSTDEV(A1:D5;"Gektar";A6:A7)',
      r: 2,
    },
    uz: [
      'Mezonga mos qatorlarni tanlanma deb olib, standart ogʻishini topadi.',
      'Bugʻdoy yerlari 2, 4 va 6 gektar, oʻrtachasi 4. Ogʻishlar kvadratlari yigʻindisi 8, 8 ÷ (3 − 1) = 4, ildizi 2 gektar.',
      [
        'tumandagi fermerlarning bir qismi yozilgan jadval, masalan: A1:D5',
        'ogʻishi topiladigan ustun, masalan: "Gektar"',
        'tanlanmaga kimlar kirishi, masalan: A6:A7',
      ],
    ],
    ru: [
      'Находит стандартное отклонение по строкам, отвечающим критерию, считая их выборкой.',
      'Под пшеницей 2, 4 и 6 гектаров, в среднем 4. Квадраты отклонений дают 8, 8 ÷ (3 − 1) = 4, корень — 2 гектара.',
      [
        'таблица, где записана часть фермеров района, например: A1:D5',
        'столбец, отклонение которого ищется, например: "Gektar"',
        'кто входит в выборку, например: A6:A7',
      ],
    ],
    en: [
      'Finds the standard deviation of the rows that fit the criteria, taking them as a sample.',
      'Wheat grows on 2, 4 and 6 hectares, 4 on average. The squared deviations make 8, 8 ÷ (3 − 1) = 4, and the root is 2 hectares.',
      [
        'a table with some of the district’s farmers, e.g. A1:D5',
        'the column whose deviation is wanted, e.g. "Gektar"',
        'who belongs to the sample, e.g. A6:A7',
      ],
    ],
  },
  DSTDEVP: {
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
      f: '=DSTDEVP(A1:D5;"Gektar";A6:A7)',
      r: 1.633,
    },
    uz: [
      'Mezonga mos qatorlarni bosh toʻplam deb olib, standart ogʻishini topadi.',
      'Tumanda bugʻdoy ekkanlar shu uch fermer xolos: 2, 4 va 6 gektar. 8 ÷ 3 ≈ 2,6667, ildizi ≈ 1,633 gektar.',
      [
        'hamma fermerlar yozilgan jadval, masalan: A1:D5',
        'standart ogʻishi kerak ustun, masalan: "Gektar"',
        'toʻplamga kiradigan ekin, masalan: A6:A7',
      ],
    ],
    ru: [
      'Находит стандартное отклонение по строкам, отвечающим критерию, считая их всей совокупностью.',
      'Пшеницу в районе сеют только эти три фермера: 2, 4 и 6 гектаров. 8 ÷ 3 ≈ 2,6667, корень ≈ 1,633 гектара.',
      [
        'таблица, где записаны все фермеры, например: A1:D5',
        'столбец, стандартное отклонение которого нужно, например: "Gektar"',
        'культура, которая входит в совокупность, например: A6:A7',
      ],
    ],
    en: [
      'Finds the standard deviation of the rows that fit the criteria, taking them as the whole population.',
      'These three are the only wheat farmers of the district: 2, 4 and 6 hectares. 8 ÷ 3 ≈ 2.6667, and the root is ≈ 1.633 hectares.',
      [
        'a table with all farmers, e.g. A1:D5',
        'the column whose standard deviation is wanted, e.g. "Gektar"',
        'the crop that makes up the population, e.g. A6:A7',
      ],
    ],
  },
  DSUM: {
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
      f: '=DSUM(A1:D5;"Tonna";A6:A7)',
      r: 54,
    },
    uz: [
      'Mezonga mos qatorlardagi sonlarni qoʻshadi.',
      'Jami qancha bugʻdoy yigʻildi? Uch fermerda 9 + 19 + 26 = 54 tonna, paxta qoʻshilmaydi.',
      [
        'qoʻshiladigan sonlar turgan jadval, sarlavhasi bilan, masalan: A1:D5',
        'qaysi ustun qoʻshiladi, masalan: "Tonna"',
        'qoʻshish sharti: ustun nomi va qiymat, masalan: A6:A7',
      ],
    ],
    ru: [
      'Складывает числа в строках, отвечающих критерию.',
      'Сколько всего собрали пшеницы? У трёх фермеров 9 + 19 + 26 = 54 тонны, хлопок не прибавляется.',
      [
        'таблица с числами для сложения и заголовками, например: A1:D5',
        'какой столбец складывать, например: "Tonna"',
        'условие сложения: название столбца и значение, например: A6:A7',
      ],
    ],
    en: [
      'Adds up the numbers in the rows that fit the criteria.',
      'How much wheat was harvested in all? Three farmers have 9 + 19 + 26 = 54 tonnes; the cotton isn’t added.',
      [
        'the table with the numbers to add and its headers, e.g. A1:D5',
        'which column to add up, e.g. "Tonna"',
        'the condition: a column’s name and a value, e.g. A6:A7',
      ],
    ],
  },
  DVAR: {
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
      f: '=DVAR(A1:D5;"Gektar";A6:A7)',
      r: 4,
    },
    uz: [
      'Mezonga mos qatorlarni tanlanma deb olib, dispersiyasini topadi.',
      '2, 4 va 6 gektarning oʻrtachasi 4. Ogʻishlar kvadratlari 4 + 0 + 4 = 8, 8 ÷ (3 − 1) = 4.',
      [
        'tanlanma olinadigan jadval, masalan: A1:D5',
        'dispersiyasi kerak ustun, masalan: "Gektar"',
        'tanlanmani ajratadigan mezon, masalan: A6:A7',
      ],
    ],
    ru: [
      'Находит дисперсию по строкам, отвечающим критерию, считая их выборкой.',
      'Среднее для 2, 4 и 6 гектаров равно 4. Квадраты отклонений 4 + 0 + 4 = 8, 8 ÷ (3 − 1) = 4.',
      [
        'таблица, из которой берётся выборка, например: A1:D5',
        'столбец, дисперсия которого нужна, например: "Gektar"',
        'критерий, выделяющий выборку, например: A6:A7',
      ],
    ],
    en: [
      'Finds the variance of the rows that fit the criteria, taking them as a sample.',
      'The average of 2, 4 and 6 hectares is 4. The squared deviations are 4 + 0 + 4 = 8, and 8 ÷ (3 − 1) = 4.',
      [
        'the table the sample is taken from, e.g. A1:D5',
        'the column whose variance is wanted, e.g. "Gektar"',
        'the criterion that picks out the sample, e.g. A6:A7',
      ],
    ],
  },
  DVARP: {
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
      f: '=DVARP(A1:D5;"Gektar";A6:A7)',
      r: 2.6667,
    },
    uz: [
      'Mezonga mos qatorlarni bosh toʻplam deb olib, dispersiyasini topadi.',
      'Bugʻdoy yerlarining hammasi hisobda: 2, 4 va 6 gektar. 8 soni 3 ga boʻlinadi: ≈ 2,6667.',
      [
        'toʻplamning hammasi kirgan jadval, masalan: A1:D5',
        'dispersiyasi topiladigan ustun, masalan: "Gektar"',
        'toʻplamni belgilaydigan mezon, masalan: A6:A7',
      ],
    ],
    ru: [
      'Находит дисперсию по строкам, отвечающим критерию, считая их всей совокупностью.',
      'Учтены все пшеничные поля: 2, 4 и 6 гектаров. Сумма квадратов 8 делится на 3: ≈ 2,6667.',
      [
        'таблица, куда вошла вся совокупность, например: A1:D5',
        'столбец, по которому ищется дисперсия, например: "Gektar"',
        'критерий, определяющий совокупность, например: A6:A7',
      ],
    ],
    en: [
      'Finds the variance of the rows that fit the criteria, taking them as the whole population.',
      'All wheat fields are counted: 2, 4 and 6 hectares. The 8 of the squares is divided by 3: ≈ 2.6667.',
      [
        'the table that holds the whole population, e.g. A1:D5',
        'the column for which the variance is found, e.g. "Gektar"',
        'the criterion that defines the population, e.g. A6:A7',
      ],
    ],
  },
}
