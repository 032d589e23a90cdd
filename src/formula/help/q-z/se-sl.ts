// SEARCH to SLOPE.
import type { Volume } from '../record'

/**
 * Holds the help entries for SEARCH to SLOPE, each joining an argument list, a worked example and
 * matching Uzbek, Russian and English texts. The result `r` takes the shape of the answer:
 * SEQUENCE has one inner array per row, so 3 rows from 10 in steps of 5 give [[10], [15], [20]].
 * SHEET and SHEETS hold null because their answer depends on the user's workbook. SKEW and SKEW.P
 * share the same six scores to show sample against whole group, −1.5297 and −1.1171, so change
 * both tables together. SKEW's repeated `son,son...` has a single hint covering the whole range.
 */
export const seToSl: Volume<'SE' | 'SH' | 'SI' | 'SK' | 'SL'> = {
  SEARCH: {
    c: 'text',
    a: 'izlanadi,matn,[boshi]',
    x: { t: [['Manzil'], ['Samarqand, Registon koʻchasi']], f: '=SEARCH("registon";A2)', r: 12 },
    uz: [
      'Matn ichida soʻz nechanchi belgidan boshlanishini topadi; katta va kichik harf farq qilmaydi.',
      'Manzil «Samarqand, Registon koʻchasi». Kichik harf bilan «registon» izlansa ham, 12-belgidan topiladi.',
      [
        'topiladigan soʻz, masalan: "registon" (* va ? belgilarini ishlatsa boʻladi)',
        'qidiriladigan matn, masalan: A2',
        'qidiruv nechanchi belgidan boshlanadi (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Находит, с какого знака в тексте начинается слово; прописные и строчные не различаются.',
      'Адрес «Samarqand, Registon koʻchasi» (Самарканд, улица Регистан). Хотя ищем «registon» с маленькой буквы, слово находится на 12-м знаке.',
      [
        'слово, которое надо найти, например: "registon" (можно использовать * и ?)',
        'текст, в котором ищут, например: A2',
        'с какого знака вести поиск (если не указано, 1)',
      ],
    ],
    en: [
      'Finds the character at which a word begins in a text; capitals and small letters are the same.',
      'The address is “Samarqand, Registon koʻchasi” (Registan Street, Samarkand). Though we look for “registon” with a small letter, it is found at character 12.',
      [
        'the word to find, e.g. "registon" (* and ? may be used)',
        'the text to search, e.g. A2',
        'the character at which the search begins (1 when left out)',
      ],
    ],
  },
  SEARCHB: {
    c: 'text',
    a: 'izlanadi,matn,[boshi]',
    x: { t: [], f: '=SEARCHB("vo";"Navoiy")', r: 3 },
    uz: [
      'SEARCH bilan bir xil; xitoy va yapon tillari uchun qoldirilgan, odatda SEARCH ishlatiladi.',
      'Lotin harflarida bir harf bir oʻrin: «Navoiy» soʻzida «vo» uchinchi harfdan boshlanadi.',
      [
        'izlanadigan harflar, masalan: "vo"',
        'harflar izlanadigan soʻz, masalan: "Navoiy"',
        'nechanchi harfdan boshlab izlanadi (yozilmasa, 1)',
      ],
    ],
    ru: [
      'То же, что SEARCH; оставлена для китайского и японского языков, обычно берут SEARCH.',
      'В латинице одна буква — одно место: в слове «Navoiy» (Навои) «vo» начинается с третьей буквы.',
      [
        'искомые буквы, например: "vo"',
        'слово, в котором ищут буквы, например: "Navoiy"',
        'с какой буквы искать (если не указано, 1)',
      ],
    ],
    en: [
      'The same as SEARCH; it remains for languages such as Chinese and Japanese, and SEARCH is the usual choice.',
      'In Latin script a letter is one place: in “Navoiy” (Navoi) “vo” begins at the third letter.',
      [
        'the letters to look for, e.g. "vo"',
        'the word to look in, e.g. "Navoiy"',
        'the letter to begin at (1 when left out)',
      ],
    ],
  },
  SEC: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=SEC(PI()/3)', r: 2 },
    uz: [
      'Burchakning sekansini hisoblaydi: birni kosinusga boʻladi; burchak radianda beriladi.',
      'PI()/3 radian — bu 60°, kosinusi 0,5. 1 ÷ 0,5 = 2.',
      ['burchak radianda, kosinusi nol boʻlmagan, masalan: PI()/3'],
    ],
    ru: [
      'Вычисляет секанс угла: единицу, делённую на косинус; угол задаётся в радианах.',
      'PI()/3 радиана — это 60°, косинус 0,5. 1 ÷ 0,5 = 2.',
      ['угол в радианах, косинус которого не ноль, например: PI()/3'],
    ],
    en: [
      'Computes the secant of an angle: 1 divided by the cosine; the angle is in radians.',
      'PI()/3 radians is 60°, whose cosine is 0.5. 1 ÷ 0.5 = 2.',
      ['the angle in radians, whose cosine isn’t zero, e.g. PI()/3'],
    ],
  },
  SECH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=SECH(1)', r: 0.6481 },
    uz: [
      'Sonning giperbolik sekansini hisoblaydi: birni giperbolik kosinusga boʻladi.',
      'COSH(1) ≈ 1,5431, 1 ÷ 1,5431 ≈ 0,6481.',
      ['sekansi kerak boʻlgan istalgan son, masalan: 1'],
    ],
    ru: [
      'Вычисляет гиперболический секанс: единицу, делённую на гиперболический косинус.',
      'COSH(1) ≈ 1,5431, 1 ÷ 1,5431 ≈ 0,6481.',
      ['любое число, секанс которого нужен, например: 1'],
    ],
    en: [
      'Computes the hyperbolic secant: 1 divided by the hyperbolic cosine.',
      'COSH(1) ≈ 1.5431, and 1 ÷ 1.5431 ≈ 0.6481.',
      ['any number whose secant is wanted, e.g. 1'],
    ],
  },
  SECOND: {
    c: 'date',
    a: 'sana',
    x: { t: [['Marra vaqti'], ['00:12:45']], f: '=SECOND(A2)', r: 45 },
    uz: [
      'Vaqtdan soniyani oladi, 0 dan 59 gacha.',
      'Yuguruvchi marraga 12 daqiqa 45 soniyada yetdi: soniyasi 45.',
      ['soniyasi olinadigan vaqt, masalan: A2'],
    ],
    ru: [
      'Берёт из времени секунды, от 0 до 59.',
      'Бегун финишировал за 12 минут 45 секунд: секунд 45.',
      ['время, из которого берутся секунды, например: A2'],
    ],
    en: [
      'Takes the seconds from a time, from 0 to 59.',
      'A runner finished in 12 minutes and 45 seconds: the seconds are 45.',
      ['the time to take the seconds from, e.g. A2'],
    ],
  },
  SEQUENCE: {
    c: 'math',
    a: 'qatorlar,[ustunlar],[boshi],[qadam]',
    x: { t: [], f: '=SEQUENCE(3;1;10;5)', r: [[10], [15], [20]] },
    uz: [
      'Ketma-ket sonlarni oʻzi yozib chiqadi.',
      '10 dan boshlab, 5 tadan oshirib, uchta son: 10, 15, 20. Dars boshlanadigan daqiqalarni shunday terish mumkin.',
      [
        'nechta qator, masalan: 3',
        'nechta ustun, masalan: 1 (yozilmasa, 1)',
        'birinchi son, masalan: 10 (yozilmasa, 1)',
        'har safar qancha qoʻshiladi, masalan: 5 (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Сама выписывает числа по порядку.',
      'С 10, прибавляя по 5, три числа: 10, 15, 20. Так можно расписать, например, минуты начала.',
      [
        'сколько строк заполнить, например: 3',
        'сколько столбцов заполнить, например: 1 (если не указано, 1)',
        'первое число, например: 10 (если не указано, 1)',
        'сколько прибавлять каждый раз, например: 5 (если не указано, 1)',
      ],
    ],
    en: [
      'Writes out numbers in order by itself.',
      'From 10 on, adding 5 each time, three numbers: 10, 15, 20. That is how to list starting minutes, for example.',
      [
        'how many rows to fill, e.g. 3',
        'how many columns to fill, e.g. 1 (1 when left out)',
        'the first number, e.g. 10 (1 when left out)',
        'how much to add each time, e.g. 5 (1 when left out)',
      ],
    ],
  },
  SERIESSUM: {
    c: 'math',
    a: 'son,daraja,qadam,massiv',
    x: { t: [['Koeffitsiyent'], [1], [2], [3]], f: '=SERIESSUM(2;0;1;A2:A4)', r: 17 },
    uz: [
      'Darajali qator yigʻindisini hisoblaydi: koeffitsiyentlar sonning ortib boruvchi darajalariga koʻpaytiriladi.',
      'Koeffitsiyentlar 1, 2 va 3, son 2: 1 × 1 + 2 × 2 + 3 × 4 = 17.',
      [
        'darajaga koʻtariladigan oʻzgaruvchi, masalan: 2',
        'birinchi daraja koʻrsatkichi, masalan: 0',
        'daraja har safar qanchaga oshadi, masalan: 1',
        'koeffitsiyentlar, masalan: A2:A4',
      ],
    ],
    ru: [
      'Считает сумму степенного ряда: коэффициенты умножаются на растущие степени числа.',
      'Коэффициенты 1, 2 и 3, число 2: 1 × 1 + 2 × 2 + 3 × 4 = 17.',
      [
        'переменная, которая возводится в степень, например: 2',
        'первый показатель степени, например: 0',
        'на сколько растёт степень, например: 1',
        'коэффициенты, например: A2:A4',
      ],
    ],
    en: [
      'Computes the sum of a power series: coefficients are multiplied by rising powers of a number.',
      'The coefficients are 1, 2 and 3 and the number 2: 1 × 1 + 2 × 2 + 3 × 4 = 17.',
      [
        'the variable to raise to the powers, e.g. 2',
        'the first exponent, e.g. 0',
        'by how much the exponent grows, e.g. 1',
        'the coefficients, e.g. A2:A4',
      ],
    ],
  },
  SHEET: {
    c: 'info',
    a: '[qiymat]',
    x: { t: [], f: '=SHEET()', r: null },
    uz: [
      'Varaq kitobda nechanchi oʻrinda turganini aytadi.',
      'Namuna yangi varaqqa qoʻyilsa, u oxirida turadi: uchta varagʻingiz boʻlsa, natija 4.',
      ['varaq nomi yoki oʻsha varaqdagi katak (yozilmasa, formula turgan varaq)'],
    ],
    ru: [
      'Сообщает, каким по счёту стоит лист в книге.',
      'Если поставить пример на новый лист, он окажется последним: при трёх ваших листах результат 4.',
      ['имя листа или ячейка на нём (если не указано, лист с формулой)'],
    ],
    en: [
      'Tells the place of a sheet in the workbook.',
      'Put on a new sheet, the example stands at the end: if you have three sheets, the result is 4.',
      ['the name of a sheet or a cell on it (the formula’s sheet when left out)'],
    ],
  },
  SHEETS: {
    c: 'info',
    a: '[havola]',
    x: { t: [], f: '=SHEETS()', r: null },
    uz: [
      'Kitobda nechta varaq borligini sanaydi.',
      'Namuna uchun ochilgan yangi varaq ham sanaladi: uchta varagʻingiz bilan birga 4 ta.',
      ['varaqlari sanaladigan havola (yozilmasa, butun kitob)'],
    ],
    ru: [
      'Считает, сколько листов в книге.',
      'Новый лист, открытый для примера, тоже считается: вместе с тремя вашими их 4.',
      ['ссылка, листы которой считаются (если не указана, вся книга)'],
    ],
    en: [
      'Counts the sheets of the workbook.',
      'The new sheet made for the example counts too: with your three sheets there are 4.',
      ['the reference whose sheets are counted (the whole workbook when left out)'],
    ],
  },
  SIGN: {
    c: 'math',
    a: 'son',
    x: { t: [['Qoldiq'], [-250000]], f: '=SIGN(A2)', r: -1 },
    uz: [
      'Sonning ishorasini aytadi: musbat — 1, nol — 0, manfiy — −1.',
      'Qoldiq −250 000 soʻm, yaʼni qarz bor: natija −1.',
      ['ishorasi soʻralgan son, masalan: A2'],
    ],
    ru: [
      'Сообщает знак числа: положительное — 1, ноль — 0, отрицательное — −1.',
      'Остаток −250 000 сумов, то есть есть долг: результат −1.',
      ['число, знак которого нужен, например: A2'],
    ],
    en: [
      'Tells the sign of a number: 1 when positive, 0 for zero, −1 when negative.',
      'The balance is −250,000 soʻm, which is a debt: the result is −1.',
      ['the number whose sign is wanted, e.g. A2'],
    ],
  },
  SIN: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=SIN(PI()/6)', r: 0.5 },
    uz: [
      'Burchakning sinusini hisoblaydi; gradusni avval RADIANS bilan radianga aylantiring.',
      'PI()/6 radian — bu 30°. 10 metrli narvon 30° burchakda suyansa, uchi 10 × 0,5 = 5 metr balandda boʻladi.',
      ['sinusi kerak boʻlgan burchak, radianda, masalan: PI()/6'],
    ],
    ru: [
      'Вычисляет синус угла; градусы сначала переведите в радианы функцией RADIANS.',
      'PI()/6 радиана — это 30°. Если лестница в 10 метров стоит под углом 30°, её верх на высоте 10 × 0,5 = 5 метров.',
      ['угол в радианах, синус которого нужен, например: PI()/6'],
    ],
    en: [
      'Computes the sine of an angle; turn degrees into radians with RADIANS first.',
      'PI()/6 radians is 30°. When a ladder of 10 metres leans at 30°, its top is 10 × 0.5 = 5 metres high.',
      ['the angle in radians whose sine is wanted, e.g. PI()/6'],
    ],
  },
  SINH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=SINH(1)', r: 1.1752 },
    uz: [
      'Sonning giperbolik sinusini hisoblaydi.',
      '(EXP(1) − EXP(−1)) ÷ 2 = (2,7183 − 0,3679) ÷ 2 ≈ 1,1752.',
      ['giperbolik sinusi kerak boʻlgan istalgan son, masalan: 1'],
    ],
    ru: [
      'Вычисляет гиперболический синус числа.',
      '(EXP(1) − EXP(−1)) ÷ 2 = (2,7183 − 0,3679) ÷ 2 ≈ 1,1752.',
      ['любое число, гиперболический синус которого нужен, например: 1'],
    ],
    en: [
      'Computes the hyperbolic sine of a number.',
      '(EXP(1) − EXP(−1)) ÷ 2 = (2.7183 − 0.3679) ÷ 2 ≈ 1.1752.',
      ['any number whose hyperbolic sine is wanted, e.g. 1'],
    ],
  },
  SKEW: {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=SKEW(A2:A7)', r: -1.5297 },
    uz: [
      'Tanlanmaning asimmetriyasini topadi: natijalar qaysi tomonga choʻzilganini koʻrsatadi.',
      'Oltita natijaning beshtasi 70 va undan yuqori, bittasi 52. Oʻsha bitta past natija chapga tortadi: ≈ −1,5297.',
      ['kamida uchta son, masalan: A2:A7'],
    ],
    ru: [
      'Находит асимметрию выборки: в какую сторону вытянуты результаты.',
      'Пять результатов из шести — от 70 и выше, один 52. Этот низкий результат тянет влево: ≈ −1,5297.',
      ['не меньше трёх чисел, например: A2:A7'],
    ],
    en: [
      'Finds the skewness of a sample: to which side the results are drawn out.',
      'Five of six results are 70 or more, and one is 52. That low one pulls to the left: ≈ −1.5297.',
      ['at least three numbers, e.g. A2:A7'],
    ],
  },
  'SKEW.P': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=SKEW.P(A2:A7)', r: -1.1171 },
    uz: [
      'Asimmetriyani topadi, bunda SKEW dan farqli ravishda sonlar butun guruh deb olinadi.',
      'Guruhda bor-yoʻgʻi olti kishi, hammasining natijasi hisobda: ≈ −1,1171.',
      ['guruhdagi hamma natijalar, masalan: A2:A7'],
    ],
    ru: [
      'Находит асимметрию, но, в отличие от SKEW, считает числа целой группой, а не выборкой.',
      'В группе всего шесть человек, учтены все результаты: ≈ −1,1171.',
      ['результаты всей группы, например: A2:A7'],
    ],
    en: [
      'Finds the skewness, but unlike SKEW it takes the numbers as the whole group and not as a sample.',
      'The group has only six people, and all their results are counted: ≈ −1.1171.',
      ['the results of the whole group, e.g. A2:A7'],
    ],
  },
  SLN: {
    c: 'fin',
    a: 'joriy,kelajak,davrlar',
    x: { t: [], f: '=SLN(60000000;10000000;5)', r: 10000000 },
    uz: [
      'Eskirishni har yilga teng boʻlib hisoblaydi.',
      'Mashina 60 mln soʻmga olindi, 5 yildan keyin 10 mln turadi. (60 − 10) ÷ 5 = yiliga 10 mln soʻm.',
      [
        'olingan narxi, masalan: 60000000',
        'muddat oxirida qancha turadi, masalan: 10000000',
        'necha yil ishlatiladi, masalan: 5',
      ],
    ],
    ru: [
      'Считает износ поровну на каждый год.',
      'Машину купили за 60 млн сумов, через 5 лет она будет стоить 10 млн. (60 − 10) ÷ 5 = 10 млн сумов в год.',
      [
        'за сколько куплено, например: 60000000',
        'сколько будет стоить в конце, например: 10000000',
        'сколько лет используется, например: 5',
      ],
    ],
    en: [
      'Spreads depreciation equally over the years.',
      'A car was bought for 60 million soʻm and will be worth 10 million after 5 years. (60 − 10) ÷ 5 = 10 million soʻm a year.',
      [
        'what it was bought for, e.g. 60000000',
        'what it is worth in the end, e.g. 10000000',
        'how many years it is used, e.g. 5',
      ],
    ],
  },
  SLOPE: {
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
      f: '=SLOPE(B2:B6;A2:A6)',
      r: 7.3,
    },
    uz: [
      'Toʻgʻri chiziqning qiyaligini topadi: bir birlik oʻzgarish natijani qanchaga oʻzgartirishini aytadi.',
      'Har bir qoʻshimcha soat oʻqish natijaga oʻrtacha 7,3 ball qoʻshgan.',
      ['natijalar, masalan: B2:B6 (ball)', 'sabablar, masalan: A2:A6 (soat)'],
    ],
    ru: [
      'Находит наклон прямой: на сколько меняется результат, когда причина меняется на единицу.',
      'Каждый лишний час занятий в среднем прибавлял 7,3 балла.',
      ['результаты, например: B2:B6 (баллы)', 'причины, например: A2:A6 (часы)'],
    ],
    en: [
      'Finds the slope of a straight line: how much the result changes when the cause changes by one.',
      'Every extra hour of study added 7.3 points on average.',
      ['the results, e.g. B2:B6 (points)', 'the causes, e.g. A2:A6 (hours)'],
    ],
  },
}
