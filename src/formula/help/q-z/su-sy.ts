// SUBSTITUTE to SYD.
import type { Volume } from '../record'

/**
 * Holds the help entries for the spreadsheet functions from SUBSTITUTE to SYD, most of them ways
 * of adding numbers up. It is plain data with no logic: each key leads to a category, an argument
 * pattern, one example and parallel texts in three languages. The example ties a table, a formula
 * and a stored result together, and the texts then explain that result in words, so none of these
 * parts can be altered alone. Related functions are told apart by their examples, some of which
 * reuse the same table with a different outcome.
 */
export const suToSy: Volume<'SU' | 'SW' | 'SY'> = {
  SUBSTITUTE: {
    c: 'text',
    a: 'matn,eski,yangi,[nechanchi]',
    x: { t: [['Telefon'], ['90-123-45-67']], f: '=SUBSTITUTE(A2;"-";"")', r: '901234567' },
    uz: [
      'Matndagi soʻz yoki belgini boshqasiga almashtiradi.',
      '90-123-45-67 raqamidagi chiziqchalar hech narsaga almashtiriladi: 901234567.',
      [
        'ichida almashtirish boʻladigan matn, masalan: A2',
        'nima almashtiriladi, masalan: "-"',
        'oʻrniga nima qoʻyiladi, masalan: "" (boʻsh matn oʻchiradi)',
        'faqat nechanchisi almashtirilsin (yozilmasa, hammasi)',
      ],
    ],
    ru: [
      'Заменяет в тексте слово или знак другим.',
      'Дефисы в номере 90-123-45-67 заменяются на ничто: 901234567.',
      [
        'текст, в котором идёт замена, например: A2',
        'что заменить, например: "-"',
        'что поставить вместо этого, например: "" (пустой текст удаляет)',
        'какое по счёту вхождение заменить (если не указано, все)',
      ],
    ],
    en: [
      'Replaces a word or character in a text with another.',
      'The hyphens of 90-123-45-67 are replaced with nothing: 901234567.',
      [
        'the text in which to replace, e.g. A2',
        'what to replace, e.g. "-"',
        'what to put in its place, e.g. "" (the empty text deletes)',
        'which occurrence to replace (all when left out)',
      ],
    ],
  },
  SUBTOTAL: {
    c: 'math',
    a: 'funk_n,havola,havola...',
    x: {
      t: [
        ['Tovar', 'Summa'],
        ['Gilam', 3200000],
        ['Koʻrpa', 450000],
        ['Yostiq', 120000],
        ['Parda', 830000],
      ],
      f: '=SUBTOTAL(9;B2:B5)',
      r: 4600000,
    },
    uz: [
      'Faqat koʻrinib turgan qatorlarni hisoblaydi: filtr yashirganlari va boshqa oraliq jamilar qoʻshilmaydi.',
      'Hamma qatorlar koʻrinib turibdi, toʻrtta tovar summasi 4 600 000 soʻm. Filtrda faqat gilam qolsa, natija 3 200 000 boʻladi.',
      [
        'hisob turi: 9 — yigʻindi, 1 — oʻrtacha, 2 — soni, 4 — eng katta, 5 — eng kichik (109 — qoʻlda yashirilgan qatorlarsiz yigʻindi)',
        'summalar ustuni, masalan: B2:B5 (yana diapazon qoʻshish mumkin)',
      ],
    ],
    ru: [
      'Считает только видимые строки: скрытые фильтром и другие промежуточные итоги не входят.',
      'Видны все строки, сумма четырёх товаров 4 600 000 сумов. Если оставить фильтром только ковёр, будет 3 200 000.',
      [
        'вид расчёта: 9 — сумма, 1 — среднее, 2 — количество, 4 — наибольшее, 5 — наименьшее (109 — сумма без строк, скрытых вручную)',
        'столбец сумм, например: B2:B5 (можно добавить диапазоны)',
      ],
    ],
    en: [
      'Counts only the rows you see: those hidden by a filter and other subtotals are left out.',
      'All rows are visible, and the four goods come to 4,600,000 soʻm. With only the carpet left by the filter it would be 3,200,000.',
      [
        'the calculation: 9 — sum, 1 — average, 2 — count, 4 — largest, 5 — smallest (109 — the sum without rows hidden by hand)',
        'the column of amounts, e.g. B2:B5 (more ranges can follow)',
      ],
    ],
  },
  SUM: {
    c: 'math',
    a: 'son,son...',
    x: {
      t: [
        ['Mahsulot', 'Summa'],
        ['Non', 12000],
        ['Sut', 18000],
        ['Tuxum', 25000],
      ],
      f: '=SUM(B2:B4)',
      r: 55000,
    },
    uz: [
      'Sonlarni qoʻshib, yigʻindisini beradi.',
      'Non 12 000, sut 18 000, tuxum 25 000 soʻm. Bozorlik jami 55 000 soʻm.',
      ['qoʻshiladigan sonlar, masalan: B2:B4 (yana diapazon yoki son qoʻshish mumkin)'],
    ],
    ru: [
      'Складывает числа.',
      'Хлеб 12 000, молоко 18 000, яйца 25 000 сумов. Вся покупка — 55 000 сумов.',
      ['числа для сложения, например: B2:B4 (можно добавить диапазоны и числа)'],
    ],
    en: [
      'Adds numbers up.',
      'Bread is 12,000, milk 18,000 and eggs 25,000 soʻm. The shopping comes to 55,000 soʻm.',
      ['the numbers to add, e.g. B2:B4 (more ranges or numbers can follow)'],
    ],
  },
  SUMIF: {
    c: 'math',
    a: 'diapazon,shart,[yig_diap]',
    x: {
      t: [
        ['Meva', 'Sotildi'],
        ['Olma', 40],
        ['Uzum', 25],
        ['Olma', 35],
        ['Anor', 20],
        ['Olma', 15],
      ],
      f: '=SUMIF(A2:A6;"Olma";B2:B6)',
      r: 90,
    },
    uz: [
      'Faqat shartga mos qatorlardagi sonlarni qoʻshadi.',
      'Bugun qancha olma sotildi? Uch qatorda 40, 35 va 15 kg: jami 90 kg. Uzum va anor qoʻshilmaydi.',
      [
        'shart tekshiriladigan ustun, masalan: A2:A6',
        'nimaning yigʻindisi kerak, masalan: "Olma" (sonlar uchun ">20")',
        'qoʻshiladigan sonlar, masalan: B2:B6 (yozilmasa, birinchi ustunning oʻzi qoʻshiladi)',
      ],
    ],
    ru: [
      'Складывает числа только тех строк, которые отвечают условию.',
      'Сколько сегодня продали яблок («Olma»)? В трёх строках 40, 35 и 15 кг: всего 90 кг. Виноград и гранаты не прибавляются.',
      [
        'столбец, где проверяется условие, например: A2:A6',
        'сумма чего нужна, например: "Olma" (для чисел ">20")',
        'числа, которые складываются, например: B2:B6 (если не указаны, складывается первый столбец)',
      ],
    ],
    en: [
      'Adds up only the rows that meet a condition.',
      'How many apples (“Olma”) were sold today? Three rows have 40, 35 and 15 kg: 90 kg in all. Grapes and pomegranates aren’t added.',
      [
        'the column where the condition is checked, e.g. A2:A6',
        'what to add up, e.g. "Olma" (for numbers ">20")',
        'the numbers to add, e.g. B2:B6 (the first column itself when left out)',
      ],
    ],
  },
  SUMIFS: {
    c: 'math',
    a: 'yig_diap,shart_diap,shart,shart_diap,shart...',
    x: {
      t: [
        ['Filial', 'Mahsulot', 'Tushum'],
        ['Toshkent', 'Choy', 450000],
        ['Buxoro', 'Choy', 320000],
        ['Toshkent', 'Qand', 280000],
        ['Toshkent', 'Choy', 510000],
        ['Buxoro', 'Qand', 190000],
      ],
      f: '=SUMIFS(C2:C6;A2:A6;"Toshkent";B2:B6;"Choy")',
      r: 960000,
    },
    uz: [
      'Bir nechta shartning hammasiga mos qatorlardagi sonlarni qoʻshadi.',
      'Toshkent filiali choydan qancha tushum qildi? Ikki qator mos keladi: 450 000 + 510 000 = 960 000 soʻm.',
      [
        'qoʻshiladigan tushum, masalan: C2:C6',
        'filiallar ustuni, masalan: A2:A6',
        'qaysi filial, masalan: "Toshkent"',
        'mahsulotlar ustuni, masalan: B2:B6 (keyin sharti yoziladi: "Choy")',
      ],
    ],
    ru: [
      'Складывает числа строк, которые отвечают всем условиям сразу.',
      'Сколько ташкентский филиал выручил за чай («Choy»)? Подходят две строки: 450 000 + 510 000 = 960 000 сумов.',
      [
        'выручка, которая складывается, например: C2:C6',
        'столбец филиалов, например: A2:A6',
        'какой филиал, например: "Toshkent"',
        'столбец товаров, например: B2:B6 (дальше его условие: "Choy")',
      ],
    ],
    en: [
      'Adds up the rows that meet all conditions at once.',
      'How much did the Tashkent branch take for tea (“Choy”)? Two rows fit: 450,000 + 510,000 = 960,000 soʻm.',
      [
        'the takings to add, e.g. C2:C6',
        'the column of branches, e.g. A2:A6',
        'which branch, e.g. "Toshkent"',
        'the column of goods, e.g. B2:B6 (its condition follows: "Choy")',
      ],
    ],
  },
  SUMPRODUCT: {
    c: 'math',
    a: 'massiv,massiv...',
    x: {
      t: [
        ['Mahsulot', 'Soni', 'Narxi'],
        ['Daftar', 10, 3000],
        ['Ruchka', 5, 2000],
        ['Qalam', 4, 1500],
      ],
      f: '=SUMPRODUCT(B2:B4;C2:C4)',
      r: 46000,
    },
    uz: [
      'Ustunlarni qatorma-qator koʻpaytirib, koʻpaytmalarni qoʻshadi.',
      '10 daftar 3 000 soʻmdan, 5 ruchka 2 000 dan, 4 qalam 1 500 dan: 30 000 + 10 000 + 6 000 = 46 000 soʻm.',
      ['miqdorlar ustuni, masalan: B2:B4 (keyin narxlar kabi, uzunligi teng boshqa ustun)'],
    ],
    ru: [
      'Перемножает столбцы строка за строкой и складывает произведения.',
      '10 тетрадей по 3 000 сумов, 5 ручек по 2 000, 4 карандаша по 1 500: 30 000 + 10 000 + 6 000 = 46 000 сумов.',
      ['столбец количеств, например: B2:B4 (дальше другой столбец той же длины, например цены)'],
    ],
    en: [
      'Multiplies columns row by row and adds up the products.',
      '10 exercise books at 3,000 soʻm, 5 pens at 2,000 and 4 pencils at 1,500: 30,000 + 10,000 + 6,000 = 46,000 soʻm.',
      ['the column of quantities, e.g. B2:B4 (another column just as long follows, such as prices)'],
    ],
  },
  SUMSQ: {
    c: 'math',
    a: 'son,son...',
    x: { t: [], f: '=SUMSQ(3;4)', r: 25 },
    uz: [
      'Sonlarning kvadratlarini qoʻshadi.',
      '3 × 3 + 4 × 4 = 9 + 16 = 25. Bu tomonlari 3 va 4 boʻlgan toʻgʻri burchakli uchburchak gipotenuzasining kvadrati.',
      ['kvadratga oshiriladigan son, masalan: 3 (keyin boshqalari)'],
    ],
    ru: [
      'Складывает квадраты чисел.',
      '3 × 3 + 4 × 4 = 9 + 16 = 25. Это квадрат гипотенузы прямоугольного треугольника со сторонами 3 и 4.',
      ['число, которое возводится в квадрат, например: 3 (дальше остальные)'],
    ],
    en: [
      'Adds up the squares of numbers.',
      '3 × 3 + 4 × 4 = 9 + 16 = 25. That is the square of the long side of a right triangle whose other sides are 3 and 4.',
      ['a number to square, e.g. 3 (others follow)'],
    ],
  },
  SUMX2MY2: {
    c: 'math',
    a: 'massiv,massiv',
    x: {
      t: [
        ['Uzunligi', 'Eni'],
        [5, 3],
        [4, 2],
        [6, 1],
      ],
      f: '=SUMX2MY2(A2:A4;B2:B4)',
      r: 63,
    },
    uz: [
      'Har juftlikda kvadratlar ayirmasini topib, hammasini qoʻshadi.',
      '(25 − 9) + (16 − 4) + (36 − 1) = 16 + 12 + 35 = 63.',
      [
        'kvadratidan ayiriladigan sonlar, masalan: A2:A4',
        'kvadrati ayiriladigan sonlar, soni oʻshancha, masalan: B2:B4',
      ],
    ],
    ru: [
      'Находит в каждой паре разность квадратов и складывает их.',
      '(25 − 9) + (16 − 4) + (36 − 1) = 16 + 12 + 35 = 63.',
      [
        'числа, из квадратов которых вычитают, например: A2:A4',
        'числа, квадраты которых вычитают, их столько же, например: B2:B4',
      ],
    ],
    en: [
      'Takes the difference of the squares in each pair and adds them up.',
      '(25 − 9) + (16 − 4) + (36 − 1) = 16 + 12 + 35 = 63.',
      [
        'the numbers whose squares are reduced, e.g. A2:A4',
        'the numbers whose squares are taken away, as many of them, e.g. B2:B4',
      ],
    ],
  },
  SUMX2PY2: {
    c: 'math',
    a: 'massiv,massiv',
    x: {
      t: [
        ['Uzunligi', 'Eni'],
        [5, 3],
        [4, 2],
        [6, 1],
      ],
      f: '=SUMX2PY2(A2:A4;B2:B4)',
      r: 91,
    },
    uz: [
      'Har juftlikda kvadratlarni qoʻshib, hammasining yigʻindisini beradi.',
      '(25 + 9) + (16 + 4) + (36 + 1) = 34 + 20 + 37 = 91.',
      [
        'juftlikning birinchi sonlari, masalan: A2:A4',
        'juftlikning ikkinchi sonlari, soni teng, masalan: B2:B4',
      ],
    ],
    ru: [
      'Складывает квадраты в каждой паре и даёт общую сумму.',
      '(25 + 9) + (16 + 4) + (36 + 1) = 34 + 20 + 37 = 91.',
      ['первые числа пар, например: A2:A4', 'вторые числа пар, их столько же, например: B2:B4'],
    ],
    en: [
      'Adds the squares of each pair and gives the total.',
      '(25 + 9) + (16 + 4) + (36 + 1) = 34 + 20 + 37 = 91.',
      [
        'the first numbers of the pairs, e.g. A2:A4',
        'the second numbers of the pairs, as many as the first, e.g. B2:B4',
      ],
    ],
  },
  SUMXMY2: {
    c: 'math',
    a: 'massiv,massiv',
    x: {
      t: [
        ['Reja', 'Amalda'],
        [10, 12],
        [8, 7],
        [15, 11],
      ],
      f: '=SUMXMY2(A2:A4;B2:B4)',
      r: 21,
    },
    uz: [
      'Juftliklar farqini kvadratga oshirib qoʻshadi: reja bilan amaldagi natija qanchalik uzoqligini koʻrsatadi.',
      'Farqlar 2, 1 va 4. Kvadratlari 4 + 1 + 16 = 21. Natija qancha kichik boʻlsa, reja shuncha aniq chiqqan.',
      ['rejadagi sonlar, masalan: A2:A4', 'amalda chiqqan sonlar, masalan: B2:B4'],
    ],
    ru: [
      'Складывает квадраты разностей в парах: видно, насколько план далёк от того, что вышло.',
      'Разности 2, 1 и 4. Их квадраты 4 + 1 + 16 = 21. Чем меньше результат, тем точнее был план.',
      ['числа по плану, например: A2:A4', 'числа, которые вышли на деле, например: B2:B4'],
    ],
    en: [
      'Adds the squared differences of pairs, which shows how far a plan was from what happened.',
      'The differences are 2, 1 and 4. Their squares make 4 + 1 + 16 = 21. The smaller the result, the better the plan.',
      ['the numbers planned, e.g. A2:A4', 'the numbers that came about, e.g. B2:B4'],
    ],
  },
  SWITCH: {
    c: 'logic',
    a: 'ifoda,qiymat,natija,qiymat...',
    x: {
      t: [
        ['Talaba', 'Til'],
        ['Jasur', 'ru'],
      ],
      f: '=SWITCH(B2;"uz";"oʻzbekcha";"ru";"ruscha";"boshqa til")',
      r: 'ruscha',
    },
    uz: [
      'Qiymatga qarab, unga mos javobni tanlaydi.',
      'Jasurning til kodi «ru», mos javob «ruscha». Kod roʻyxatda boʻlmasa, «boshqa til» chiqardi.',
      [
        'nima tekshiriladi, masalan: B2',
        'qiymat shunga teng boʻlsa, masalan: "uz"',
        'nima chiqadi, masalan: "oʻzbekcha" (keyin yana qiymat va javob juftliklari; oxirgi yolgʻiz javob qolgan holatlar uchun)',
      ],
    ],
    ru: [
      'Выбирает ответ, который подходит к значению.',
      'Код языка у Жасура «ru», ему отвечает «ruscha» (русский). Если бы кода не было в списке, вышло бы «boshqa til» (другой язык).',
      [
        'что проверяется, например: B2',
        'с чем сравнить, например: "uz"',
        'что показать, например: "oʻzbekcha" (дальше ещё пары значений и ответов; последний одиночный ответ — для остальных случаев)',
      ],
    ],
    en: [
      'Picks the answer that belongs to a value.',
      'Jasur’s language code is “ru”, whose answer is “ruscha” (Russian). A code that isn’t listed would give “boshqa til” (another language).',
      [
        'what to check, e.g. B2',
        'the value to compare it with, e.g. "uz"',
        'what to show then, e.g. "oʻzbekcha" (more pairs of value and answer follow; a last single answer serves all other cases)',
      ],
    ],
  },
  SYD: {
    c: 'fin',
    a: 'joriy,kelajak,davrlar,davr',
    x: { t: [], f: '=SYD(60000000;10000000;4;1)', r: 20000000 },
    uz: [
      'Eskirishni yillar raqamlari yigʻindisi boʻyicha hisoblaydi: birinchi yil eng koʻp.',
      'Mashina 60 mln soʻm, 4 yildan keyin 10 mln. 1 + 2 + 3 + 4 = 10, birinchi yilga 4/10 qismi: 50 mln × 0,4 = 20 mln soʻm.',
      [
        'mashinaning narxi, masalan: 60000000',
        'foydalanishdan keyingi narxi, masalan: 10000000',
        'necha yilga boʻlinadi, masalan: 4',
        'qaysi yil eskirishi, masalan: 1',
      ],
    ],
    ru: [
      'Считает износ по сумме номеров лет: в первый год он самый большой.',
      'Машина стоит 60 млн сумов, через 4 года — 10 млн. 1 + 2 + 3 + 4 = 10, на первый год приходится 4/10: 50 млн × 0,4 = 20 млн сумов.',
      [
        'цена машины, например: 60000000',
        'цена после использования, например: 10000000',
        'на сколько лет делится, например: 4',
        'износ какого года, например: 1',
      ],
    ],
    en: [
      'Computes depreciation by the sum of the years’ digits, with most of it in the first year.',
      'A car costs 60 million soʻm and 10 million after 4 years. 1 + 2 + 3 + 4 = 10, and the first year takes 4/10: 50 million × 0.4 = 20 million soʻm.',
      [
        'the price of the car, e.g. 60000000',
        'its price after use, e.g. 10000000',
        'over how many years it is spread, e.g. 4',
        'the depreciation of which year, e.g. 1',
      ],
    ],
  },
}
