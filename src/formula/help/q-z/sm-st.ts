// SMALL to STEYX.
import type { Volume } from '../record'

/**
 * Supplies ready-made help for spreadsheet functions, from SMALL to STEYX, as one constant object
 * keyed by function name. An entry joins a category word, an argument pattern, a worked example
 * and the same explanation in Uzbek, Russian and English. Nothing is calculated here: the example
 * holds a small table, a formula over it and the result written out by hand, and the three texts
 * quote the same numbers. A change to one sample cell therefore has to be carried through the
 * formula, the result and all three languages. The two-letter codes in the type argument are the
 * first letters of the keys below.
 */
export const smToSt: Volume<'SM' | 'SO' | 'SQ' | 'ST'> = {
  SMALL: {
    c: 'stat',
    a: 'massiv,k',
    x: {
      t: [
        ['Yuguruvchi', 'Soniya'],
        ['Otabek', 13.2],
        ['Sardor', 12.6],
        ['Temur', 12.9],
        ['Umid', 13.5],
      ],
      f: '=SMALL(B2:B5;2)',
      r: 12.9,
    },
    uz: [
      'Roʻyxatdagi k-oʻrindagi eng kichik sonni topadi.',
      'Eng tez yuguruvchi 12,6 soniyada yetdi, ikkinchisi Temur: 12,9 soniya. k = 2, natija 12,9.',
      ['vaqt kabi sonlar roʻyxati, masalan: B2:B5', 'kichikdan sanaganda nechanchisi, masalan: 2'],
    ],
    ru: [
      'Находит k-е по малости число в списке.',
      'Самый быстрый бегун пришёл за 12,6 секунды, второй — Темур: 12,9. k = 2, результат 12,9.',
      ['список чисел, например времени: B2:B5', 'которое по счёту от самого маленького, например: 2'],
    ],
    en: [
      'Finds the k-th smallest number of a list.',
      'The fastest runner took 12.6 seconds; Temur is second with 12.9. As k = 2, the result is 12.9.',
      ['a list of numbers such as times, e.g. B2:B5', 'which one, counted from the smallest, e.g. 2'],
    ],
  },
  SORT: {
    c: 'lookup',
    a: 'massiv,[indeks],[tartib],[ustunlar]',
    x: {
      t: [
        ['Sotuvchi', 'Savdo'],
        ['Aziza', 34],
        ['Botir', 27],
        ['Dilnoza', 41],
        ['Jasur', 19],
      ],
      f: '=SORT(A2:B5;2;-1)',
      r: [
        ['Dilnoza', 41],
        ['Aziza', 34],
        ['Botir', 27],
        ['Jasur', 19],
      ],
    },
    uz: [
      'Jadvalning saralangan nusxasini chiqaradi, asl maʼlumot oʻzgarmaydi.',
      'Sotuvchilar savdosi boʻyicha kattadan kichikka teriladi: Dilnoza 41, Aziza 34, Botir 27, Jasur 19.',
      [
        'saralanadigan jadval, sarlavhasiz, masalan: A2:B5',
        'qaysi ustun boʻyicha, masalan: 2 (yozilmasa, 1)',
        '1 — oʻsish, −1 — kamayish tartibi (yozilmasa, 1)',
        'TRUE — qatorlar emas, ustunlar saralanadi; kamdan-kam kerak boʻladi',
      ],
    ],
    ru: [
      'Показывает отсортированную копию таблицы, исходные данные не меняются.',
      'Продавцы выстраиваются по продажам от большего к меньшему: Дилноза 41, Азиза 34, Ботир 27, Жасур 19.',
      [
        'таблица для сортировки без заголовков, например: A2:B5',
        'по какому столбцу, например: 2 (если не указано, 1)',
        '1 — по возрастанию, −1 — по убыванию (если не указано, 1)',
        'TRUE — сортировать не строки, а столбцы; нужно редко',
      ],
    ],
    en: [
      'Shows a sorted copy of a table; the data itself doesn’t change.',
      'The sellers are put in order of their sales, largest first: Dilnoza 41, Aziza 34, Botir 27, Jasur 19.',
      [
        'the table to sort, without its headers, e.g. A2:B5',
        'by which column, e.g. 2 (1 when left out)',
        '1 — ascending, −1 — descending (1 when left out)',
        'TRUE — sorts columns, not rows; seldom needed',
      ],
    ],
  },
  SORTBY: {
    c: 'lookup',
    a: 'massiv,massiv,[tartib],massiv...',
    x: {
      t: [
        ['Sportchi', 'Ball'],
        ['Otabek', 41],
        ['Umid', 56],
        ['Temur', 48],
      ],
      f: '=SORTBY(A2:A4;B2:B4;-1)',
      r: [['Umid'], ['Temur'], ['Otabek']],
    },
    uz: [
      'Roʻyxatni boshqa ustundagi qiymatlar boʻyicha saralaydi; oʻsha ustunning oʻzi chiqmaydi.',
      'Sportchilar natijasi boʻyicha kattadan kichikka: Umid (56), Temur (48), Otabek (41). Natijada faqat ismlar koʻrinadi.',
      [
        'koʻrsatiladigan roʻyxat, masalan: A2:A4',
        'tartibni belgilaydigan ustun, masalan: B2:B4',
        '1 — kichikdan kattaga, −1 — kattadan kichikka (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Сортирует список по значениям другого столбца; сам этот столбец не показывается.',
      'Спортсмены по баллам от большего к меньшему: Умид (56), Темур (48), Отабек (41). В результате видны только имена.',
      [
        'список, который показывают, например: A2:A4',
        'столбец, задающий порядок, например: B2:B4',
        '1 — от меньшего к большему, −1 — от большего к меньшему (если не указано, 1)',
      ],
    ],
    en: [
      'Sorts a list by the values of another column, which itself isn’t shown.',
      'The athletes by points, highest first: Umid (56), Temur (48), Otabek (41). The result shows only the names.',
      [
        'the list to show, e.g. A2:A4',
        'the column that sets the order, e.g. B2:B4',
        '1 — smallest first, −1 — largest first (1 when left out)',
      ],
    ],
  },
  SQRT: {
    c: 'math',
    a: 'son',
    x: { t: [['Yuza'], [144]], f: '=SQRT(A2)', r: 12 },
    uz: [
      'Sonning kvadrat ildizini topadi.',
      'Kvadrat hovlining yuzasi 144 m². Ildizi 12: bir tomoni 12 metr.',
      ['manfiy boʻlmagan son, masalan: A2'],
    ],
    ru: [
      'Находит квадратный корень числа.',
      'Площадь квадратного двора 144 м². Корень равен 12: одна сторона 12 метров.',
      ['неотрицательное число, например: A2'],
    ],
    en: [
      'Finds the square root of a number.',
      'A square courtyard covers 144 m². The root is 12: one side is 12 metres long.',
      ['a number that is not negative, e.g. A2'],
    ],
  },
  SQRTPI: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=SQRTPI(4)', r: 3.5449 },
    uz: [
      'Sonni π ga koʻpaytirib, kvadrat ildizini topadi.',
      '4 × 3,1416 = 12,5664, ildizi ≈ 3,5449.',
      ['π ga koʻpaytiriladigan son, manfiy emas, masalan: 4'],
    ],
    ru: [
      'Умножает число на π и находит квадратный корень.',
      '4 × 3,1416 = 12,5664, корень ≈ 3,5449.',
      ['число, которое умножается на π, не отрицательное, например: 4'],
    ],
    en: [
      'Multiplies a number by π and finds the square root.',
      '4 × 3.1416 = 12.5664, whose root is ≈ 3.5449.',
      ['the number to multiply by π, not negative, e.g. 4'],
    ],
  },
  STANDARDIZE: {
    c: 'stat',
    a: 'son,ortacha,st_ogish',
    x: { t: [], f: '=STANDARDIZE(85;70;10)', r: 1.5 },
    uz: [
      'Qiymat oʻrtachadan necha standart ogʻish uzoqda ekanini hisoblaydi.',
      'Oʻrtacha natija 70, ogʻishi 10. 85 ball olgan oʻquvchi (85 − 70) ÷ 10 = 1,5 ogʻish yuqorida.',
      [
        'baholanadigan natija, masalan: 85',
        'sinfning oʻrtacha natijasi, masalan: 70',
        'natijalarning standart ogʻishi, masalan: 10',
      ],
    ],
    ru: [
      'Считает, на сколько стандартных отклонений значение отстоит от среднего.',
      'Средний результат 70, отклонение 10. Ученик с 85 баллами выше на (85 − 70) ÷ 10 = 1,5 отклонения.',
      [
        'оцениваемый результат, например: 85',
        'средний результат класса, например: 70',
        'стандартное отклонение результатов, например: 10',
      ],
    ],
    en: [
      'Computes how many standard deviations a value is away from the average.',
      'The average result is 70 and the deviation 10. A pupil with 85 points is (85 − 70) ÷ 10 = 1.5 deviations above.',
      [
        'the result to judge, e.g. 85',
        'the average result of the class, e.g. 70',
        'the standard deviation of the results, e.g. 10',
      ],
    ],
  },
  STDEV: {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=STDEV(A2:A7)', r: 11.3666 },
    uz: [
      'Tanlanmaning standart ogʻishini topadi; eski nomi, oʻrniga STDEV.S bor.',
      'Olti natijaning oʻrtachasi 73, odatda undan ≈ 11,37 ballga farq qiladi.',
      ['tanlangan oʻquvchilar natijasi, masalan: A2:A7'],
    ],
    ru: [
      'Находит стандартное отклонение выборки; старое имя, вместо него есть STDEV.S.',
      'Среднее шести результатов 73, обычно они отличаются от него на ≈ 11,37 балла.',
      ['результаты выбранных учеников, например: A2:A7'],
    ],
    en: [
      'Finds the standard deviation of a sample; an older name, STDEV.S has taken its place.',
      'The average of six results is 73, and they usually differ from it by ≈ 11.37 points.',
      ['the results of the pupils chosen, e.g. A2:A7'],
    ],
  },
  'STDEV.P': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=STDEV.P(A2:A7)', r: 10.3763 },
    uz: [
      'Butun guruhning standart ogʻishini topadi: yigʻindi sonlarning oʻziga boʻlinadi.',
      'Sinfda olti oʻquvchi, hammasi hisobda. 646 ÷ 6 ≈ 107,67, ildizi ≈ 10,3763.',
      ['sinfdagi hamma natijalar, masalan: A2:A7'],
    ],
    ru: [
      'Находит стандартное отклонение всей группы: сумма делится на количество чисел.',
      'В классе шесть учеников, учтены все. 646 ÷ 6 ≈ 107,67, корень ≈ 10,3763.',
      ['результаты всего класса, например: A2:A7'],
    ],
    en: [
      'Finds the standard deviation of a whole group: the sum is divided by how many numbers there are.',
      'The class has six pupils, and all are counted. 646 ÷ 6 ≈ 107.67, whose root is ≈ 10.3763.',
      ['the results of the whole class, e.g. A2:A7'],
    ],
  },
  'STDEV.S': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=STDEV.S(A2:A7)', r: 11.3666 },
    uz: [
      'Tanlanmaning standart ogʻishini topadi: yigʻindi sonidan bitta kamga boʻlinadi.',
      'Olti oʻquvchi butun maktabdan tanlangan. 646 ÷ (6 − 1) = 129,2, ildizi ≈ 11,3666.',
      ['maktabdan tanlanganlar natijasi, masalan: A2:A7'],
    ],
    ru: [
      'Находит стандартное отклонение выборки: сумма делится на количество чисел без одного.',
      'Шесть учеников выбраны из всей школы. 646 ÷ (6 − 1) = 129,2, корень ≈ 11,3666.',
      ['результаты тех, кого выбрали из школы, например: A2:A7'],
    ],
    en: [
      'Finds the standard deviation of a sample: the sum is divided by one less than there are numbers.',
      'Six pupils were picked from the whole school. 646 ÷ (6 − 1) = 129.2, whose root is ≈ 11.3666.',
      ['the results of those picked from the school, e.g. A2:A7'],
    ],
  },
  STDEVA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: { t: [['Sotildi'], [4], ['FALSE'], [6], [2]], f: '=STDEVA(A2:A5)', r: 2.582 },
    uz: [
      'STDEV.S kabi standart ogʻishni topadi, lekin matn va FALSE 0, TRUE 1 deb hisobga kiradi.',
      'Toʻrt kunda 4, 6 va 2 ta gilam sotildi, bir kun savdo boʻlmadi: FALSE, yaʼni 0. Ogʻish ≈ 2,582.',
      ['kunlik savdo yozuvlari, masalan: A2:A5'],
    ],
    ru: [
      'Находит стандартное отклонение, как STDEV.S, но тексты и FALSE входят в расчёт как 0, а TRUE как 1.',
      'За четыре дня продали 4, 6 и 2 ковра, в один день торговли не было: FALSE, то есть 0. Отклонение ≈ 2,582.',
      ['записи о продажах по дням, например: A2:A5'],
    ],
    en: [
      'Finds the standard deviation like STDEV.S, but texts and FALSE count as 0 and TRUE as 1.',
      'Over four days 4, 6 and 2 carpets were sold; on one day there was no trade: FALSE, that is 0. The deviation is ≈ 2.582.',
      ['the daily entries of sales, e.g. A2:A5'],
    ],
  },
  STDEVP: {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=STDEVP(A2:A7)', r: 10.3763 },
    uz: [
      'Butun guruhning standart ogʻishini topadi; eski nomi, oʻrniga STDEV.P bor.',
      'Olti kishining hammasi hisobda, natijalar oʻrtachadan ≈ 10,38 ballga farq qiladi.',
      ['guruhdagi barcha sonlar, masalan: A2:A7'],
    ],
    ru: [
      'Находит стандартное отклонение всей группы; старое имя, вместо него есть STDEV.P.',
      'Учтены все шесть человек, результаты отличаются от среднего на ≈ 10,38 балла.',
      ['все числа группы, например: A2:A7'],
    ],
    en: [
      'Finds the standard deviation of a whole group; an older name, STDEV.P has taken its place.',
      'All six people are counted, and their results differ from the average by ≈ 10.38 points.',
      ['all numbers of the group, e.g. A2:A7'],
    ],
  },
  STDEVPA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: { t: [['Sotildi'], [4], ['FALSE'], [6], [2]], f: '=STDEVPA(A2:A5)', r: 2.2361 },
    uz: [
      'STDEV.P kabi hisoblaydi, lekin matn va FALSE 0, TRUE 1 boʻlib qoʻshiladi.',
      'Doʻkon faqat toʻrt kun ochiq edi: 4, 0 (FALSE), 6 va 2 ta gilam. Ogʻish ≈ 2,2361.',
      ['hamma kunlar yozuvi, masalan: A2:A5'],
    ],
    ru: [
      'Считает, как STDEV.P, но тексты и FALSE добавляются как 0, а TRUE как 1.',
      'Магазин работал всего четыре дня: 4, 0 (FALSE), 6 и 2 ковра. Отклонение ≈ 2,2361.',
      ['записи за все дни, например: A2:A5'],
    ],
    en: [
      'Computes like STDEV.P, but texts and FALSE go in as 0 and TRUE as 1.',
      'The shop was open for just four days: 4, 0 (FALSE), 6 and 2 carpets. The deviation is ≈ 2.2361.',
      ['the entries of all days, e.g. A2:A5'],
    ],
  },
  STEYX: {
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
      f: '=STEYX(B2:B6;A2:A6)',
      r: 1.7416,
    },
    uz: [
      'Toʻgʻri chiziq boʻyicha bashorat odatda qanchaga adashishini koʻrsatadi.',
      'Oʻqilgan soatdan natijani taxmin qilsak, odatda ≈ 1,74 ballga adashamiz.',
      ['haqiqiy natijalar, masalan: B2:B6', 'taxmin qilishga asos boʻlgan soatlar, masalan: A2:A6'],
    ],
    ru: [
      'Показывает, на сколько обычно ошибается прогноз по прямой линии.',
      'Если предсказывать баллы по часам занятий, обычная ошибка ≈ 1,74 балла.',
      ['настоящие результаты, например: B2:B6', 'часы, по которым предсказывают, например: A2:A6'],
    ],
    en: [
      'Shows by how much a forecast along a straight line is usually wrong.',
      'If we guess the points from the hours of study, we are usually off by ≈ 1.74 points.',
      ['the real results, e.g. B2:B6', 'the hours the guess is based on, e.g. A2:A6'],
    ],
  },
}
