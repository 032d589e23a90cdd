// UNICHAR to VSTACK.
import type { Volume } from '../record'

/**
 * Holds help entries for spreadsheet functions as plain data, keyed by function name, with the
 * same content in Uzbek, Russian and English. In `a`, brackets mark optional arguments; each
 * language's closing list describes the arguments in that order, and a repeating one such as
 * `son,son...` gets a single description. Where `x.t` has rows, the first is a header, so the
 * formula's data starts at row 2. A changed table, formula or result must be carried into all
 * three explanations: the scores 52 to 84 average 73 and their squared deviations total 646,
 * giving 129.2 over 5 and 107.6667 over 6.
 */
export const uToV: Volume<'U' | 'V'> = {
  UNICHAR: {
    c: 'text',
    a: 'kod',
    x: { t: [], f: '=UNICHAR(176)', r: '°' },
    uz: [
      'Yunikod raqami boʻyicha istalgan belgini beradi.',
      '176 raqami ostida daraja belgisi «°» turadi: 25 va shu belgi birga 25° boʻladi.',
      ['belgining Yunikod raqami, masalan: 176'],
    ],
    ru: [
      'Даёт любой знак по его номеру в Юникоде.',
      'Под номером 176 стоит знак градуса «°»: вместе с 25 получается 25°.',
      ['номер знака в Юникоде, например: 176'],
    ],
    en: [
      'Gives any character by its Unicode number.',
      'Number 176 is the degree sign “°”: after 25 it makes 25°.',
      ['the character’s Unicode number, e.g. 176'],
    ],
  },
  UNICODE: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=UNICODE("°")', r: 176 },
    uz: [
      'Belgining Yunikod raqamini aytadi.',
      'Daraja belgisi «°» raqami 176.',
      ['raqami soʻralgan belgi, masalan: "°" (uzun matnda birinchisi olinadi)'],
    ],
    ru: [
      'Сообщает номер знака в Юникоде.',
      'У знака градуса «°» номер 176.',
      ['знак, номер которого нужен, например: "°" (из длинного текста берётся первый)'],
    ],
    en: [
      'Tells the Unicode number of a character.',
      'The degree sign “°” has the number 176.',
      ['the character whose number is wanted, e.g. "°" (of a longer text, the first)'],
    ],
  },
  UNIQUE: {
    c: 'lookup',
    a: 'massiv,[ustunlar],[ustunlar]',
    x: {
      t: [['Shahar'], ['Toshkent'], ['Buxoro'], ['Toshkent'], ['Xiva'], ['Buxoro']],
      f: '=UNIQUE(A2:A6)',
      r: [['Toshkent'], ['Buxoro'], ['Xiva']],
    },
    uz: [
      'Roʻyxatni takrorlarsiz chiqaradi.',
      'Beshta buyurtma uch shahardan kelgan: Toshkent, Buxoro, Xiva. Toshkent va Buxoro ikki marta uchrasa ham, bittadan yoziladi.',
      [
        'takrorlari olib tashlanadigan roʻyxat, masalan: A2:A6',
        'TRUE — ustunlar solishtiriladi, FALSE — qatorlar (yozilmasa, FALSE)',
        'TRUE — faqat bir marta uchraganlari chiqadi (yozilmasa, hammasi bittadan)',
      ],
    ],
    ru: [
      'Показывает список без повторов.',
      'Пять заказов пришли из трёх городов: Ташкент, Бухара, Хива. Ташкент и Бухара встречаются дважды, но записаны по разу.',
      [
        'список, из которого убирают повторы, например: A2:A6',
        'TRUE — сравнивать столбцы, FALSE — строки (если не указано, FALSE)',
        'TRUE — показать только то, что встретилось один раз (если не указано, всё по разу)',
      ],
    ],
    en: [
      'Shows a list without duplicates.',
      'Five orders came from three towns: Tashkent, Bukhara and Khiva. Tashkent and Bukhara occur twice but are written once.',
      [
        'the list to clear of duplicates, e.g. A2:A6',
        'TRUE — compare columns, FALSE — rows (FALSE when left out)',
        'TRUE — only what occurs a single time (everything once when left out)',
      ],
    ],
  },
  UPPER: {
    c: 'text',
    a: 'matn',
    x: { t: [['Shahar'], ['toshkent']], f: '=UPPER(A2)', r: 'TOSHKENT' },
    uz: [
      'Matndagi hamma harflarni katta qiladi.',
      'Blankaga shahar nomi katta harflarda kerak: «toshkent» — «TOSHKENT».',
      ['katta harflarga oʻtkaziladigan matn, masalan: A2'],
    ],
    ru: [
      'Делает все буквы текста прописными.',
      'В бланке город нужен прописными: «toshkent» (Ташкент) становится «TOSHKENT».',
      ['текст, который станет прописным, например: A2'],
    ],
    en: [
      'Turns all letters of a text into capitals.',
      'A form wants the town in capitals: “toshkent” (Tashkent) becomes “TOSHKENT”.',
      ['the text to put into capitals, e.g. A2'],
    ],
  },
  VALUE: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=VALUE("12.5")', r: 12.5 },
    uz: [
      'Matn boʻlib yozilgan sonni haqiqiy songa aylantiradi.',
      'Boshqa dasturdan koʻchirilgan "12.5" matn edi, qoʻshib boʻlmasdi. Endi u 12,5 soni.',
      ['songa oʻxshagan matn, masalan: "12.5"'],
    ],
    ru: [
      'Превращает число, записанное текстом, в настоящее число.',
      'Скопированное из другой программы "12.5" было текстом, сложить его не получалось. Теперь это число 12,5.',
      ['текст, похожий на число, например: "12.5"'],
    ],
    en: [
      'Turns a number written as text into a real number.',
      '"12.5", copied from another program, was text and couldn’t be added up. Now it is the number 12.5.',
      ['a text that looks like a number, e.g. "12.5"'],
    ],
  },
  VALUETOTEXT: {
    c: 'text',
    a: 'qiymat,[turi]',
    x: { t: [['Mahsulot'], ['Choy']], f: '=VALUETOTEXT(A2;1)', r: '"Choy"' },
    uz: [
      'Qiymatni matnga aylantiradi; xohlasangiz, formuladagi kabi qoʻshtirnoq bilan.',
      'Aniq koʻrinish soʻralgani uchun «Choy» qoʻshtirnoq ichida chiqadi: "Choy".',
      [
        'matnga aylantiriladigan qiymat, masalan: A2',
        '0 — oddiy matn, 1 — formulaga yozsa boʻladigan koʻrinish (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Превращает значение в текст, по желанию с кавычками, как в формуле.',
      'Запрошен точный вид, поэтому «Choy» (чай) выходит в кавычках: "Choy".',
      [
        'значение, которое станет текстом, например: A2',
        '0 — простой текст, 1 — вид, пригодный для формулы (если не указано, 0)',
      ],
    ],
    en: [
      'Turns a value into text, with quotation marks as in a formula if you like.',
      'The exact form is asked for, so “Choy” (tea) comes out in quotation marks: "Choy".',
      [
        'the value to turn into text, e.g. A2',
        '0 — plain text, 1 — the form that fits into a formula (0 when left out)',
      ],
    ],
  },
  VAR: {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=VAR(A2:A7)', r: 129.2 },
    uz: [
      'Tanlanmaning dispersiyasini topadi; eski nomi, oʻrniga VAR.S bor.',
      'Olti natija oʻrtachadan qancha sochilganini koʻrsatadi: 129,2. Ildizi olinsa, standart ogʻish chiqadi.',
      ['sochilishi oʻlchanadigan natijalar, masalan: A2:A7'],
    ],
    ru: [
      'Находит дисперсию выборки; старое имя, вместо него есть VAR.S.',
      'Показывает, насколько шесть результатов разбросаны вокруг среднего: 129,2. Корень из этого — стандартное отклонение.',
      ['результаты, разброс которых измеряется, например: A2:A7'],
    ],
    en: [
      'Finds the variance of a sample; an older name, VAR.S has taken its place.',
      'It shows how widely six results are spread around their average: 129.2. The root of that is the standard deviation.',
      ['the results whose spread is measured, e.g. A2:A7'],
    ],
  },
  'VAR.P': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=VAR.P(A2:A7)', r: 107.6667 },
    uz: [
      'Butun guruhning dispersiyasini topadi: ogʻishlar kvadratlarining oʻrtachasi.',
      'Guruhda olti kishi, kvadratlar yigʻindisi 646. 646 ÷ 6 ≈ 107,6667.',
      ['guruhdagi har bir kishining natijasi, masalan: A2:A7'],
    ],
    ru: [
      'Находит дисперсию всей группы: среднее квадратов отклонений.',
      'В группе шесть человек, сумма квадратов 646. 646 ÷ 6 ≈ 107,6667.',
      ['результат каждого в группе, например: A2:A7'],
    ],
    en: [
      'Finds the variance of a whole group: the average of the squared deviations.',
      'The group has six people, and the squares add up to 646. 646 ÷ 6 ≈ 107.6667.',
      ['the result of everybody in the group, e.g. A2:A7'],
    ],
  },
  'VAR.S': {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=VAR.S(A2:A7)', r: 129.2 },
    uz: [
      'Tanlanmaning dispersiyasini topadi: kvadratlar yigʻindisi sonidan bitta kamga boʻlinadi.',
      'Katta guruhdan olti kishi olindi. 646 ÷ (6 − 1) = 129,2.',
      ['katta guruhdan olinganlar natijasi, masalan: A2:A7'],
    ],
    ru: [
      'Находит дисперсию выборки: сумма квадратов делится на количество без одного.',
      'Из большой группы взяли шесть человек. 646 ÷ (6 − 1) = 129,2.',
      ['результаты взятых из большой группы, например: A2:A7'],
    ],
    en: [
      'Finds the variance of a sample: the sum of squares is divided by one less than the count.',
      'Six people were taken from a large group. 646 ÷ (6 − 1) = 129.2.',
      ['the results of those taken from the large group, e.g. A2:A7'],
    ],
  },
  VARA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: { t: [['Sotildi'], [4], ['FALSE'], [6], [2]], f: '=VARA(A2:A5)', r: 6.6667 },
    uz: [
      'VAR.S kabi dispersiyani topadi, lekin matn va FALSE 0, TRUE 1 deb hisobga kiradi.',
      '4, 0 (FALSE), 6 va 2 ning oʻrtachasi 3. Kvadratlar yigʻindisi 20, 20 ÷ (4 − 1) ≈ 6,6667.',
      ['sotilgan gilamlar va savdosiz kun, masalan: A2:A5'],
    ],
    ru: [
      'Находит дисперсию, как VAR.S, но тексты и FALSE входят в расчёт как 0, а TRUE как 1.',
      'Среднее для 4, 0 (FALSE), 6 и 2 равно 3. Сумма квадратов 20, 20 ÷ (4 − 1) ≈ 6,6667.',
      ['проданные ковры и день без торговли, например: A2:A5'],
    ],
    en: [
      'Finds the variance like VAR.S, but texts and FALSE count as 0 and TRUE as 1.',
      'The average of 4, 0 (FALSE), 6 and 2 is 3. The squares add up to 20, and 20 ÷ (4 − 1) ≈ 6.6667.',
      ['the carpets sold and the day without trade, e.g. A2:A5'],
    ],
  },
  VARP: {
    c: 'stat',
    a: 'son,son...',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=VARP(A2:A7)', r: 107.6667 },
    uz: [
      'Butun guruhning dispersiyasini topadi; eski nomi, oʻrniga VAR.P bor.',
      'Guruhdagi olti natijaning hammasi olinadi: ≈ 107,6667.',
      ['guruhning toʻliq natijalari, masalan: A2:A7'],
    ],
    ru: [
      'Находит дисперсию всей группы; старое имя, вместо него есть VAR.P.',
      'Берутся все шесть результатов группы: ≈ 107,6667.',
      ['полные результаты группы, например: A2:A7'],
    ],
    en: [
      'Finds the variance of a whole group; an older name, VAR.P has taken its place.',
      'All six results of the group are taken: ≈ 107.6667.',
      ['the complete results of the group, e.g. A2:A7'],
    ],
  },
  VARPA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: { t: [['Sotildi'], [4], ['FALSE'], [6], [2]], f: '=VARPA(A2:A5)', r: 5 },
    uz: [
      'VAR.P kabi hisoblaydi, lekin matn va FALSE 0, TRUE 1 boʻlib qoʻshiladi.',
      'Toʻrt kunning hammasi hisobda: kvadratlar yigʻindisi 20, 20 ÷ 4 = 5.',
      ['toʻrt kunlik savdo, masalan: A2:A5'],
    ],
    ru: [
      'Считает, как VAR.P, но тексты и FALSE добавляются как 0, а TRUE как 1.',
      'Учтены все четыре дня: сумма квадратов 20, 20 ÷ 4 = 5.',
      ['продажи за четыре дня, например: A2:A5'],
    ],
    en: [
      'Computes like VAR.P, but texts and FALSE go in as 0 and TRUE as 1.',
      'All four days are counted: the squares add up to 20, and 20 ÷ 4 = 5.',
      ['the sales of four days, e.g. A2:A5'],
    ],
  },
  VDB: {
    c: 'fin',
    a: 'joriy,kelajak,davrlar,bosh_davr,oxir_davr,[koeff],[almashmaslik]',
    x: { t: [], f: '=VDB(60000000;10000000;5;0;1)', r: 24000000 },
    uz: [
      'Tezlashtirilgan eskirishni istalgan vaqt oraligʻi uchun hisoblaydi.',
      'Mashina 60 mln soʻm, 5 yilga. Birinchi yil 2 ÷ 5 = 40%: 24 mln soʻm.',
      [
        'yangi mashina narxi, masalan: 60000000',
        'eskirib boʻlgandagi narx, masalan: 10000000',
        'xizmat yillari, masalan: 5',
        'qaysi paytdan, masalan: 0 (boshidan)',
        'qaysi paytgacha, masalan: 1 (birinchi yil oxiri)',
        'tezlashtirish darajasi (yozilmasa, 2 — ikki baravar)',
        'TRUE — oxirida teng usulga oʻtilmaydi (yozilmasa, oʻtiladi)',
      ],
    ],
    ru: [
      'Считает ускоренный износ за любой промежуток времени.',
      'Машина за 60 млн сумов на 5 лет. Первый год 2 ÷ 5 = 40 %: 24 млн сумов.',
      [
        'цена новой машины, например: 60000000',
        'цена изношенной машины, например: 10000000',
        'годы службы, например: 5',
        'с какого момента, например: 0 (с начала)',
        'до какого момента, например: 1 (конец первого года)',
        'степень ускорения (если не указана, 2 — вдвое)',
        'TRUE — не переходить под конец к равным долям (если не указано, переходит)',
      ],
    ],
    en: [
      'Computes accelerated depreciation for any stretch of time.',
      'A car for 60 million soʻm is used for 5 years. The first year takes 2 ÷ 5 = 40%: 24 million soʻm.',
      [
        'the price of the new car, e.g. 60000000',
        'the price of the worn-out car, e.g. 10000000',
        'the years it serves, e.g. 5',
        'from which moment, e.g. 0 (the start)',
        'up to which moment, e.g. 1 (the end of the first year)',
        'how much it is accelerated (2, which is double, when left out)',
        'TRUE — doesn’t change to equal parts towards the end (it does when left out)',
      ],
    ],
  },
  VLOOKUP: {
    c: 'lookup',
    a: 'izlanadi,jadval,ustun_n,[taxminiy]',
    x: {
      t: [
        ['Kod', 'Mahsulot', 'Narx'],
        [101, 'Un', 9000],
        [102, 'Guruch', 18000],
        [103, 'Yogʻ', 22000],
        [104, 'Shakar', 14000],
      ],
      f: '=VLOOKUP(103;A2:C5;3;FALSE)',
      r: 22000,
    },
    uz: [
      'Qiymatni jadvalning birinchi ustunidan qidirib, oʻsha qatordagi kerakli javobni beradi.',
      '103-kodli mahsulot — yogʻ, 3-ustunda narxi: 22 000 soʻm. Oxirgi argument yozilmasa, qidiruv taxminiy boʻladi va saralanmagan jadvalda notoʻgʻri qator chiqishi mumkin.',
      [
        'birinchi ustundan nima qidiriladi, masalan: 103',
        'jadval, birinchi ustuni qidiriladigan ustun, masalan: A2:C5',
        'javob nechanchi ustunda, masalan: 3',
        'FALSE — aynan shu qiymat (deyarli doim shu kerak), TRUE — taxminan (yozilmasa, TRUE)',
      ],
    ],
    ru: [
      'Ищет значение в первом столбце таблицы и даёт нужный ответ из той же строки.',
      'Товар с кодом 103 — масло, в 3-м столбце его цена: 22 000 сумов. Без последнего аргумента поиск приблизительный, и в несортированной таблице может выйти не та строка.',
      [
        'что искать в первом столбце, например: 103',
        'таблица, первый столбец которой просматривается, например: A2:C5',
        'в каком столбце ответ, например: 3',
        'FALSE — точно это значение (почти всегда нужно оно), TRUE — приблизительно (если не указано, TRUE)',
      ],
    ],
    en: [
      'Looks for a value in the first column of a table and gives the answer from the same row.',
      'The product with the code 103 is oil, and column 3 has its price: 22,000 soʻm. Without the last argument the search is approximate and may give the wrong row of an unsorted table.',
      [
        'what to look for in the first column, e.g. 103',
        'the table, whose first column is searched, e.g. A2:C5',
        'the column that holds the answer, e.g. 3',
        'FALSE — exactly this value (almost always what you need), TRUE — approximately (TRUE when left out)',
      ],
    ],
  },
  VSTACK: {
    c: 'lookup',
    a: 'massiv,massiv...',
    x: {
      t: [
        ['Ertalab', 'Kechqurun'],
        ['Malika', 'Umid'],
        ['Sardor', 'Zulfiya'],
      ],
      f: '=VSTACK(A2:A3;B2:B3)',
      r: [['Malika'], ['Sardor'], ['Umid'], ['Zulfiya']],
    },
    uz: [
      'Jadvallarni ustma-ust qoʻyib, bitta jadval qiladi.',
      'Ertalabki va kechki guruh bitta roʻyxat boʻladi: Malika, Sardor, keyin Umid va Zulfiya.',
      ['ustma-ust turadigan ustun yoki jadval, masalan: A2:A3 (keyin boshqalari)'],
    ],
    ru: [
      'Ставит таблицы одну под другой и делает из них одну.',
      'Утренняя и вечерняя группы становятся одним списком: Малика, Сардор, затем Умид и Зульфия.',
      ['столбец или таблица, которые встанут друг под другом, например: A2:A3 (дальше остальные)'],
    ],
    en: [
      'Puts tables one below another and makes one of them.',
      'The morning and evening groups become one list: Malika, Sardor, then Umid and Zulfiya.',
      ['a column or table to put below one another, e.g. A2:A3 (others follow)'],
    ],
  },
}
