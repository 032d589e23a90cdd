// MATCH to MIRR.
import type { Volume } from '../record'

/**
 * Holds help entries for spreadsheet functions from MATCH to MIRR, keyed by function name, with
 * text in Uzbek, Russian and English. An entry pairs a group and an argument signature with one
 * worked example: a small table, a formula over it and the expected result. The three language
 * blocks have the same shape: a one-sentence summary, a walk through the example, then the
 * argument descriptions in signature order. The parts depend on each other, because the prose
 * quotes the table's cells and the result, so a changed number has to be carried through the
 * table, the formula, the result and all three languages.
 */
export const maToMi: Volume<'MA' | 'MD' | 'ME' | 'MI'> = {
  MATCH: {
    c: 'lookup',
    a: 'izlanadi,izl_diap,[moslik]',
    x: {
      t: [
        ['Xodim', 'Boʻlim'],
        ['Aziza', 'Savdo'],
        ['Botir', 'Ombor'],
        ['Dilnoza', 'Kadrlar'],
        ['Jasur', 'Buxgalteriya'],
      ],
      f: '=MATCH("Dilnoza";A2:A5;0)',
      r: 3,
    },
    uz: [
      'Qiymat roʻyxatda nechanchi oʻrinda turganini topadi.',
      'Roʻyxatda Aziza, Botir, Dilnoza, Jasur. Dilnoza uchinchi boʻlgani uchun natija 3. Shu raqam INDEX uchun tayyor.',
      [
        'kim yoki nima qidiriladi, masalan: "Dilnoza"',
        'bitta ustun yoki bitta qator, masalan: A2:A5',
        '0 — aynan oʻzi (odatda shu kerak), 1 — eng yaqin kichigi, −1 — eng yaqin kattasi (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Находит, на каком месте в списке стоит значение.',
      'В списке Азиза, Ботир, Дилноза, Жасур. Дилноза третья, поэтому результат 3. Этот номер готов для INDEX.',
      [
        'кого или что искать, например: "Dilnoza"',
        'один столбец или одна строка, например: A2:A5',
        '0 — точно это значение (обычно нужно оно), 1 — ближайшее меньшее, −1 — ближайшее большее (если не указано, 1)',
      ],
    ],
    en: [
      'Finds the place of a value in a list.',
      'The list has Aziza, Botir, Dilnoza and Jasur. Dilnoza is third, so the result is 3. INDEX can use this number.',
      [
        'who or what to look for, e.g. "Dilnoza"',
        'one column or one row, e.g. A2:A5',
        '0 — exactly this value (what you usually need), 1 — the next smaller, −1 — the next larger (1 when left out)',
      ],
    ],
  },
  MAX: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Kun', 'Savdo'],
        ['Payshanba', 1850000],
        ['Juma', 2400000],
        ['Shanba', 3150000],
        ['Yakshanba', 2900000],
      ],
      f: '=MAX(B2:B5)',
      r: 3150000,
    },
    uz: [
      'Eng katta sonni topadi.',
      'Toʻrt kunlik savdodan eng kattasi shanba kuni boʻlgan: 3 150 000 soʻm.',
      ['eng kattasi izlanadigan sonlar, masalan: B2:B5 (yana diapazon qoʻshish mumkin)'],
    ],
    ru: [
      'Находит самое большое число.',
      'Из четырёх дней лучшая выручка была в субботу: 3 150 000 сумов.',
      ['числа, среди которых ищется наибольшее, например: B2:B5 (можно добавить диапазоны)'],
    ],
    en: [
      'Finds the largest number.',
      'Of four days Saturday brought the most: 3,150,000 soʻm.',
      ['the numbers among which the largest is wanted, e.g. B2:B5 (more ranges can follow)'],
    ],
  },
  MAXA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: { t: [['Harorat'], [-8], ['oʻlchanmadi'], [-3]], f: '=MAXA(A2:A4)', r: 0 },
    uz: [
      'Eng katta qiymatni topadi; matn va FALSE 0, TRUE 1 deb olinadi.',
      'Ikki kunda harorat −8 va −3, bir kun «oʻlchanmadi». Matn 0 hisoblangani uchun natija 0. MAX matnni tashlab, −3 ni berardi.',
      ['sonlar va boshqa yozuvlar, masalan: A2:A4'],
    ],
    ru: [
      'Находит наибольшее значение; тексты и FALSE считаются нулём, TRUE — единицей.',
      'Два дня температура была −8 и −3, в один день стоит «oʻlchanmadi» (не измеряли). Текст считается нулём, поэтому результат 0. MAX пропустила бы текст и дала −3.',
      ['числа и другие записи, например: A2:A4'],
    ],
    en: [
      'Finds the largest value; texts and FALSE count as 0 and TRUE as 1.',
      'On two days it was −8 and −3; one day says “oʻlchanmadi” (not measured). The text counts as 0, so the result is 0. MAX would skip the text and give −3.',
      ['numbers and other entries, e.g. A2:A4'],
    ],
  },
  MAXIFS: {
    c: 'stat',
    a: 'diapazon,shart_diap,shart,shart_diap,shart...',
    x: {
      t: [
        ['Dehqon', 'Ekin', 'Hosil'],
        ['Rustam', 'Pomidor', 340],
        ['Gulnora', 'Kartoshka', 520],
        ['Ulugʻbek', 'Pomidor', 410],
        ['Zulfiya', 'Kartoshka', 480],
      ],
      f: '=MAXIFS(C2:C5;B2:B5;"Pomidor")',
      r: 410,
    },
    uz: [
      'Faqat shartga mos qatorlar ichidan eng katta sonni topadi.',
      'Pomidordan eng yaxshi hosilni Ulugʻbek olgan: 410 kg. Gulnoraning 520 kilogrammi kattaroq, lekin u kartoshka.',
      [
        'eng kattasi izlanadigan hosil, masalan: C2:C5',
        'ekinlar ustuni, masalan: B2:B5',
        'qaysi ekin, masalan: "Pomidor"',
        'yana bir shartning ustuni, masalan: A2:A5 (bu namunada ishlatilmagan)',
      ],
    ],
    ru: [
      'Находит наибольшее число среди строк, отвечающих условию.',
      'Лучший урожай помидоров у Улугбека: 410 кг. У Гульноры 520, это больше, но там картофель.',
      [
        'урожай, среди которого ищется наибольший, например: C2:C5',
        'столбец с культурами, например: B2:B5',
        'какая культура, например: "Pomidor"',
        'столбец ещё одного условия, например: A2:A5 (в этом примере не нужен)',
      ],
    ],
    en: [
      'Finds the largest number among the rows that meet a condition.',
      'Ulugʻbek has the best tomato harvest: 410 kg. Gulnora’s 520 are more, but those are potatoes.',
      [
        'the harvest in which the largest is wanted, e.g. C2:C5',
        'the column of crops, e.g. B2:B5',
        'which crop, e.g. "Pomidor"',
        'the column of one more condition, e.g. A2:A5 (not used in this example)',
      ],
    ],
  },
  MDETERM: {
    c: 'math',
    a: 'massiv',
    x: {
      t: [
        ['a', 'b'],
        [4, 3],
        [2, 5],
      ],
      f: '=MDETERM(A2:B3)',
      r: 14,
    },
    uz: [
      'Kvadrat matritsaning aniqlovchisini hisoblaydi.',
      '4 × 5 − 3 × 2 = 20 − 6 = 14. Aniqlovchi 0 boʻlmasa, tenglamalar sistemasining yagona yechimi bor.',
      ['qatorlari va ustunlari soni teng sonli jadval, masalan: A2:B3'],
    ],
    ru: [
      'Вычисляет определитель квадратной матрицы.',
      '4 × 5 − 3 × 2 = 20 − 6 = 14. Если определитель не 0, у системы уравнений одно решение.',
      ['таблица чисел, где строк столько же, сколько столбцов, например: A2:B3'],
    ],
    en: [
      'Computes the determinant of a square matrix.',
      '4 × 5 − 3 × 2 = 20 − 6 = 14. When it isn’t 0, a system of equations has exactly one solution.',
      ['a table of numbers with as many rows as columns, e.g. A2:B3'],
    ],
  },
  MEDIAN: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Xodim', 'Maosh'],
        ['Aziza', 4],
        ['Botir', 5],
        ['Dilnoza', 6],
        ['Direktor', 25],
      ],
      f: '=MEDIAN(B2:B5)',
      r: 5.5,
    },
    uz: [
      'Sonlarni tartib bilan terganda oʻrtada turgan qiymatni topadi.',
      'Maoshlar 4, 5, 6 va 25 mln soʻm. Oʻrtadagi ikkitasi 5 va 6, ularning oʻrtachasi 5,5 mln. Oddiy oʻrtacha esa 10 mln: uni direktorning maoshi koʻtarib yuborgan.',
      ['maoshlar kabi sonlar, masalan: B2:B5 (yana diapazon qoʻshish mumkin)'],
    ],
    ru: [
      'Находит значение, которое стоит посередине, если выстроить числа по порядку.',
      'Оклады 4, 5, 6 и 25 млн сумов. Посередине 5 и 6, их среднее 5,5 млн. А обычное среднее 10 млн: его поднял оклад директора.',
      ['числа, например оклады: B2:B5 (можно добавить диапазоны)'],
    ],
    en: [
      'Finds the value that stands in the middle when numbers are put in order.',
      'The salaries are 4, 5, 6 and 25 million soʻm. 5 and 6 stand in the middle, and their average is 5.5 million. The plain average is 10 million: the director’s salary pulls it up.',
      ['numbers such as salaries, e.g. B2:B5 (more ranges can follow)'],
    ],
  },
  MID: {
    c: 'text',
    a: 'matn,boshi,soni',
    x: { t: [['Shartnoma raqami'], ['SH-2026-045']], f: '=MID(A2;4;4)', r: '2026' },
    uz: [
      'Matnning oʻrtasidan kerakli boʻlakni oladi.',
      'SH-2026-045 raqamida 4-belgidan boshlab 4 ta belgi «2026»: shartnoma yili.',
      [
        'ichidan boʻlak olinadigan matn, masalan: A2',
        'nechanchi belgidan boshlanadi, masalan: 4',
        'nechta belgi kesib olinadi, masalan: 4',
      ],
    ],
    ru: [
      'Берёт нужный кусок из середины текста.',
      'В номере SH-2026-045 четыре знака, начиная с 4-го, — «2026»: год договора.',
      [
        'текст, из которого берётся кусок, например: A2',
        'с какого знака начать, например: 4',
        'сколько знаков вырезать, например: 4',
      ],
    ],
    en: [
      'Takes a piece out of the middle of a text.',
      'In SH-2026-045 the 4 characters from the 4th on are “2026”, the year of the contract.',
      [
        'the text to take a piece of, e.g. A2',
        'the character to start from, e.g. 4',
        'how many characters to cut out, e.g. 4',
      ],
    ],
  },
  MIDB: {
    c: 'text',
    a: 'matn,boshi,soni',
    x: { t: [['Kod'], ['TSH-204-07']], f: '=MIDB(A2;5;3)', r: '204' },
    uz: [
      'MID bilan bir xil ishlaydi: oddiy matnda baytlar emas, belgilar sanaladi.',
      'TSH-204-07 kodida 5-belgidan boshlab uchtasi «204»: xona raqami.',
      [
        'kod yoki boshqa matn, masalan: A2',
        'boʻlak boshlanadigan belgi, masalan: 5',
        'boʻlak uzunligi, masalan: 3',
      ],
    ],
    ru: [
      'Работает так же, как MID: в обычном тексте считаются знаки, а не байты.',
      'В коде TSH-204-07 три знака, начиная с 5-го, — «204»: номер комнаты.',
      [
        'код или другой текст, например: A2',
        'знак, с которого начинается кусок, например: 5',
        'длина куска, например: 3',
      ],
    ],
    en: [
      'Works just like MID: in ordinary text it counts characters, not bytes.',
      'In the code TSH-204-07 the three characters from the 5th on are “204”, the number of a room.',
      [
        'a code or another text, e.g. A2',
        'the character at which the piece begins, e.g. 5',
        'the length of the piece, e.g. 3',
      ],
    ],
  },
  MIN: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Bozor', 'Guruch narxi'],
        ['Chorsu', 18000],
        ['Oloy', 21000],
        ['Qoʻyliq', 16500],
        ['Farhod', 17500],
      ],
      f: '=MIN(B2:B5)',
      r: 16500,
    },
    uz: [
      'Eng kichik sonni topadi.',
      'Guruch narxi toʻrt bozorda har xil, eng arzoni Qoʻyliqda: 16 500 soʻm.',
      ['eng kichigi izlanadigan sonlar, masalan: B2:B5 (yana diapazon qoʻshish mumkin)'],
    ],
    ru: [
      'Находит самое маленькое число.',
      'Рис на четырёх базарах стоит по-разному, дешевле всего на Куйлюке: 16 500 сумов.',
      ['числа, среди которых ищется наименьшее, например: B2:B5 (можно добавить диапазоны)'],
    ],
    en: [
      'Finds the smallest number.',
      'Rice has a different price at each of four bazaars, and Qoʻyliq is the cheapest: 16,500 soʻm.',
      ['the numbers among which the smallest is wanted, e.g. B2:B5 (more ranges can follow)'],
    ],
  },
  MINA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: { t: [['Baho'], [4], ['FALSE'], [5]], f: '=MINA(A2:A4)', r: 0 },
    uz: [
      'Eng kichik qiymatni topadi; matn va FALSE 0, TRUE 1 deb olinadi.',
      'Baholar 4 va 5, oradagi katakda FALSE, yaʼni ish topshirilmagan. U 0 hisoblanadi: natija 0. MIN uni tashlab, 4 ni berardi.',
      ['baholar va mantiqiy qiymatlar, masalan: A2:A4'],
    ],
    ru: [
      'Находит наименьшее значение; тексты и FALSE считаются нулём, TRUE — единицей.',
      'Оценки 4 и 5, а между ними FALSE: работу не сдали. Это считается нулём, результат 0. MIN пропустила бы его и дала 4.',
      ['оценки и логические значения, например: A2:A4'],
    ],
    en: [
      'Finds the smallest value; texts and FALSE count as 0 and TRUE as 1.',
      'The marks are 4 and 5, with FALSE between them for work not handed in. It counts as 0, so the result is 0. MIN would skip it and give 4.',
      ['marks and logical values, e.g. A2:A4'],
    ],
  },
  MINIFS: {
    c: 'stat',
    a: 'diapazon,shart_diap,shart,shart_diap,shart...',
    x: {
      t: [
        ['Poyezd', 'Yoʻnalish', 'Chipta'],
        ['Ertalabki', 'Samarqand', 270000],
        ['Kunduzgi', 'Jizzax', 95000],
        ['Kechki', 'Samarqand', 190000],
        ['Tungi', 'Buxoro', 240000],
      ],
      f: '=MINIFS(C2:C5;B2:B5;"Samarqand")',
      r: 190000,
    },
    uz: [
      'Faqat shartga mos qatorlar ichidan eng kichik sonni topadi.',
      'Samarqandga eng arzon chipta kechki poyezdda: 190 000 soʻm. 95 000 soʻmlik chipta arzonroq, lekin u Jizzaxga.',
      [
        'eng kichigi izlanadigan narxlar, masalan: C2:C5',
        'yoʻnalishlar ustuni, masalan: B2:B5',
        'qayerga borish kerak, masalan: "Samarqand"',
        'qoʻshimcha shart ustuni, masalan: A2:A5 (bu namunada shart bitta)',
      ],
    ],
    ru: [
      'Находит наименьшее число среди строк, отвечающих условию.',
      'Самый дешёвый билет до Самарканда — на вечерний поезд: 190 000 сумов. Билет за 95 000 дешевле, но он до Джизака.',
      [
        'цены, среди которых ищется наименьшая, например: C2:C5',
        'столбец направлений, например: B2:B5',
        'куда надо ехать, например: "Samarqand"',
        'столбец дополнительного условия, например: A2:A5 (здесь условие одно)',
      ],
    ],
    en: [
      'Finds the smallest number among the rows that meet a condition.',
      'The cheapest ticket to Samarkand is for the evening train: 190,000 soʻm. The one for 95,000 is cheaper, but it goes to Jizzakh.',
      [
        'the prices among which the smallest is wanted, e.g. C2:C5',
        'the column of destinations, e.g. B2:B5',
        'where you want to go, e.g. "Samarqand"',
        'the column of a further condition, e.g. A2:A5 (there is only one here)',
      ],
    ],
  },
  MINUTE: {
    c: 'date',
    a: 'sana',
    x: { t: [['Dars boshlanishi'], ['08:30']], f: '=MINUTE(A2)', r: 30 },
    uz: [
      'Vaqtdan daqiqani oladi, 0 dan 59 gacha.',
      'Dars 08:30 da boshlanadi, daqiqasi 30.',
      ['daqiqasi olinadigan vaqt, masalan: A2'],
    ],
    ru: [
      'Берёт из времени минуты, от 0 до 59.',
      'Урок начинается в 08:30, минут 30.',
      ['время, из которого берутся минуты, например: A2'],
    ],
    en: [
      'Takes the minutes from a time, from 0 to 59.',
      'The lesson begins at 08:30; the minutes are 30.',
      ['the time to take the minutes from, e.g. A2'],
    ],
  },
  MINVERSE: {
    c: 'math',
    a: 'massiv',
    x: {
      t: [
        ['a', 'b'],
        [4, 7],
        [2, 6],
      ],
      f: '=MINVERSE(A2:B3)',
      r: [
        [0.6, -0.7],
        [-0.2, 0.4],
      ],
    },
    uz: [
      'Teskari matritsani topadi: ikkovi koʻpaytirilsa, birlik matritsa chiqadi.',
      'Aniqlovchi 4 × 6 − 7 × 2 = 10. Sonlar oʻrni almashib 10 ga boʻlinadi: 0,6 va −0,7, ostida −0,2 va 0,4.',
      ['aniqlovchisi nol boʻlmagan kvadrat jadval, masalan: A2:B3'],
    ],
    ru: [
      'Находит обратную матрицу: произведение обеих даёт единичную.',
      'Определитель 4 × 6 − 7 × 2 = 10. Числа меняются местами и делятся на 10: 0,6 и −0,7, под ними −0,2 и 0,4.',
      ['квадратная таблица, определитель которой не ноль, например: A2:B3'],
    ],
    en: [
      'Finds the inverse matrix: the two multiplied give the identity matrix.',
      'The determinant is 4 × 6 − 7 × 2 = 10. The numbers change places and are divided by 10: 0.6 and −0.7, below them −0.2 and 0.4.',
      ['a square table whose determinant isn’t zero, e.g. A2:B3'],
    ],
  },
  MIRR: {
    c: 'fin',
    a: 'tolovlar,kredit_stavka,reinvest_stavka',
    x: {
      t: [['Pul oqimi'], [-500], [120], [140], [150], [160], [180]],
      f: '=MIRR(A2:A7;0.2;0.15)',
      r: 0.1453,
    },
    uz: [
      'Sarmoya daromadliligini topadi, bunda qarz stavkasi va foydani qayta qoʻyish stavkasi alohida hisobga olinadi.',
      '500 mln soʻm qoʻyildi, besh yilda 120, 140, 150, 160 va 180 mln qaytdi. Qarz 20%, tushgan pul 15% dan aylantirildi: yiliga ≈ 14,53%.',
      [
        'pul oqimi, birinchisi minus bilan, masalan: A2:A7',
        'qarzga olingan pulning stavkasi, masalan: 0.2',
        'tushgan pul qoʻyiladigan stavka, masalan: 0.15',
      ],
    ],
    ru: [
      'Находит доходность вложения, отдельно учитывая ставку по долгу и ставку, под которую вкладывают доходы.',
      'Вложили 500 млн сумов, за пять лет вернулось 120, 140, 150, 160 и 180 млн. Долг под 20 %, доходы вложены под 15 %: в год ≈ 14,53 %.',
      [
        'денежный поток, первое число с минусом, например: A2:A7',
        'ставка по взятым в долг деньгам, например: 0.2',
        'ставка, под которую вкладывают доходы, например: 0.15',
      ],
    ],
    en: [
      'Finds the return on an investment with separate rates for the debt and for the money reinvested.',
      '500 million soʻm went in, and 120, 140, 150, 160 and 180 million came back over five years. With the debt at 20% and the returns invested at 15%, that is ≈ 14.53% a year.',
      [
        'the cash flow, the first number with a minus, e.g. A2:A7',
        'the rate of the borrowed money, e.g. 0.2',
        'the rate at which returns are invested, e.g. 0.15',
      ],
    ],
  },
}
