// KURT to LOWER.
import type { Volume } from '../record'

/**
 * Maps spreadsheet function names to help entries, each pairing a worked example with parallel
 * Uzbek, Russian and English texts. In an entry, `a` lists arguments with commas, while the
 * formula in `x.f` separates them with semicolons. `x.t` is laid out from A1 with headers in row
 * 1, so references start at row 2; it is empty when the formula holds literals. `x.r` must agree
 * with table, formula and all three explanations: in LET, 45000*4 gives 180000, plus 12% gives
 * 201600. Results spanning cells are nested rows, as in LINEST's [[20, 10]]; long decimals are
 * rounded to four places. Argument hints follow the order of `a`.
 */
export const kToL: Volume<'K' | 'L'> = {
  KURT: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Birinchi hafta', 'Ikkinchi hafta'],
        [16, 17],
        [18, 19],
        [20, 21],
        [22, 23],
        [24, 25],
      ],
      f: '=KURT(A2:B6)',
      r: -1.2,
    },
    uz: [
      'Sonlarning eksessini topadi: qiymatlar oʻrtaga toʻplangan boʻlsa musbat, tekis tarqalgan boʻlsa manfiy.',
      'Ikki haftada kunlik harorat 16° dan 25° gacha bir tekis oʻzgardi, hech biri ajralib turmaydi. Natija −1,2.',
      ['kamida toʻrtta son, masalan: A2:B6'],
    ],
    ru: [
      'Находит эксцесс: он положителен, когда значения собраны у середины, и отрицателен, когда разбросаны ровно.',
      'За две недели дневная температура равномерно менялась от 16° до 25°, ничто не выделяется. Результат −1,2.',
      ['не меньше четырёх чисел, например: A2:B6'],
    ],
    en: [
      'Finds the kurtosis: above zero when values crowd around the middle, below zero when they are spread evenly.',
      'Over two weeks the day’s temperature went evenly from 16° to 25°, and nothing stands out. The result is −1.2.',
      ['at least four numbers, e.g. A2:B6'],
    ],
  },
  LARGE: {
    c: 'stat',
    a: 'massiv,k',
    x: {
      t: [
        ['Sotuvchi', 'Savdo'],
        ['Aziza', 32],
        ['Botir', 45],
        ['Dilnoza', 41],
        ['Jasur', 28],
        ['Malika', 37],
      ],
      f: '=LARGE(B2:B6;2)',
      r: 41,
    },
    uz: [
      'Roʻyxatdagi k-oʻrindagi eng katta sonni topadi.',
      'Savdoda birinchi oʻrin 45 mln (Botir), ikkinchisi 41 mln (Dilnoza). k = 2 boʻlgani uchun natija 41.',
      ['savdo kabi sonlar roʻyxati, masalan: B2:B6', 'kattadan sanaganda nechanchisi, masalan: 2'],
    ],
    ru: [
      'Находит k-е по величине число в списке.',
      'Первое место по продажам — 45 млн (Ботир), второе — 41 млн (Дилноза). k = 2, поэтому результат 41.',
      ['список чисел, например продаж: B2:B6', 'которое по счёту от самого большого, например: 2'],
    ],
    en: [
      'Finds the k-th largest number of a list.',
      'First place in sales is 45 million (Botir), second 41 million (Dilnoza). As k = 2, the result is 41.',
      ['a list of numbers such as sales, e.g. B2:B6', 'which one, counted from the largest, e.g. 2'],
    ],
  },
  LCM: {
    c: 'math',
    a: 'son,son...',
    x: { t: [], f: '=LCM(4;6)', r: 12 },
    uz: [
      'Sonlarning eng kichik umumiy karralisini topadi.',
      'Bir avtobus har 4, ikkinchisi har 6 daqiqada keladi. Ular 12 daqiqada bir marta birga keladi.',
      ['musbat butun son, masalan: 4 (keyin boshqalari)'],
    ],
    ru: [
      'Находит наименьшее общее кратное чисел.',
      'Один автобус приходит каждые 4 минуты, другой каждые 6. Вместе они бывают раз в 12 минут.',
      ['положительное целое число, например: 4 (дальше остальные)'],
    ],
    en: [
      'Finds the least common multiple of numbers.',
      'One bus comes every 4 minutes, another every 6. They come together every 12 minutes.',
      ['a positive whole number, e.g. 4 (others follow)'],
    ],
  },
  LEFT: {
    c: 'text',
    a: 'matn,[soni]',
    x: { t: [['Shartnoma raqami'], ['SH-2026-045']], f: '=LEFT(A2;2)', r: 'SH' },
    uz: [
      'Matnning boshidan kerakli miqdorda belgi oladi.',
      'SH-2026-045 raqamining dastlabki 2 belgisi «SH»: bu shartnoma ekanini bildiradi.',
      ['boshi kerak boʻlgan matn, masalan: A2', 'nechta belgi olinadi, masalan: 2 (yozilmasa, 1)'],
    ],
    ru: [
      'Берёт нужное число знаков с начала текста.',
      'Первые 2 знака номера SH-2026-045 — «SH»: так обозначен договор (shartnoma).',
      [
        'текст, начало которого нужно, например: A2',
        'сколько знаков взять, например: 2 (если не указано, 1)',
      ],
    ],
    en: [
      'Takes a number of characters from the beginning of a text.',
      'The first 2 characters of SH-2026-045 are “SH”, which stands for a contract (shartnoma).',
      [
        'the text whose beginning is wanted, e.g. A2',
        'how many characters to take, e.g. 2 (1 when left out)',
      ],
    ],
  },
  LEFTB: {
    c: 'text',
    a: 'matn,[soni]',
    x: { t: [], f: '=LEFTB("Toshkent";4)', r: 'Tosh' },
    uz: [
      'LEFT bilan bir xil ishlaydi: oʻzbekcha, ruscha va inglizcha matnda baytlar emas, harflar sanaladi.',
      '«Toshkent» soʻzining dastlabki 4 harfi «Tosh».',
      ['boshidan olinadigan soʻz, masalan: "Toshkent"', 'nechta harf olinadi, masalan: 4 (yozilmasa, 1)'],
    ],
    ru: [
      'Работает так же, как LEFT: в узбекском, русском и английском тексте считаются буквы, а не байты.',
      'Первые 4 буквы слова «Toshkent» (Ташкент) — «Tosh».',
      [
        'слово, от которого берётся начало, например: "Toshkent"',
        'сколько букв взять, например: 4 (если не указано, 1)',
      ],
    ],
    en: [
      'Works just like LEFT: in Uzbek, Russian and English text it counts letters, not bytes.',
      'The first 4 letters of “Toshkent” (Tashkent) are “Tosh”.',
      [
        'the word to take the beginning of, e.g. "Toshkent"',
        'how many letters to take, e.g. 4 (1 when left out)',
      ],
    ],
  },
  LEN: {
    c: 'text',
    a: 'matn',
    x: { t: [['Manzil'], ['Bobur koʻchasi 7']], f: '=LEN(A2)', r: 16 },
    uz: [
      'Matnda nechta belgi borligini sanaydi; boʻsh joylar ham sanaladi.',
      '«Bobur koʻchasi 7» manzilida ʻ belgisi bilan 13 harf, 1 raqam va 2 boʻsh joy bor: 16 ta belgi.',
      ['uzunligi oʻlchanadigan matn, masalan: A2'],
    ],
    ru: [
      'Считает знаки в тексте; пробелы тоже считаются.',
      'В адресе «Bobur koʻchasi 7» (улица Бабура, 7) 13 букв вместе со знаком ʻ, 1 цифра и 2 пробела: 16 знаков.',
      ['текст, длину которого измеряют, например: A2'],
    ],
    en: [
      'Counts the characters of a text; spaces count too.',
      '“Bobur koʻchasi 7” (7 Bobur Street) has 13 letters with the sign ʻ, 1 digit and 2 spaces: 16 characters.',
      ['the text to measure, e.g. A2'],
    ],
  },
  LENB: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=LENB("Andijon")', r: 7 },
    uz: [
      'LEN bilan bir xil natija beradi: baytlar emas, belgilar sanaladi.',
      '«Andijon» soʻzida 7 ta harf bor.',
      ['belgilari sanaladigan soʻz, masalan: "Andijon"'],
    ],
    ru: [
      'Даёт тот же результат, что и LEN: считаются знаки, а не байты.',
      'В слове «Andijon» (Андижан) 7 букв.',
      ['слово, знаки которого считаются, например: "Andijon"'],
    ],
    en: [
      'Gives the same result as LEN: characters are counted, not bytes.',
      '“Andijon” (Andijan) has 7 letters.',
      ['the word whose characters are counted, e.g. "Andijon"'],
    ],
  },
  LET: {
    c: 'logic',
    a: 'nom,qiymat,ifoda',
    x: {
      t: [
        ['Narx', 'Soni'],
        [45000, 4],
      ],
      f: '=LET(jami;A2*B2;jami+jami*0.12)',
      r: 201600,
    },
    uz: [
      'Oraliq natijaga nom berib, formulada shu nomni ishlatish imkonini beradi.',
      'Narx 45 000, soni 4 ta: jami 180 000 soʻm. Unga 12% QQS qoʻshilsa, 201 600 soʻm. «jami» bir marta hisoblanadi, formulada ikki marta ishlatiladi.',
      [
        'oraliq natijaning nomi, masalan: jami',
        'shu nom nimani bildiradi, masalan: A2*B2',
        'nom ishlatilgan yakuniy hisob, masalan: jami+jami*0.12',
      ],
    ],
    ru: [
      'Позволяет дать промежуточному результату имя и дальше писать в формуле это имя.',
      'Цена 45 000, количество 4: всего («jami») 180 000 сумов. С НДС 12 % получается 201 600 сумов. «jami» вычисляется один раз, а в формуле стоит дважды.',
      [
        'имя промежуточного результата, например: jami',
        'что это имя означает, например: A2*B2',
        'окончательный расчёт с этим именем, например: jami+jami*0.12',
      ],
    ],
    en: [
      'Lets you name a step of a calculation and use the name in the formula.',
      'The price is 45,000 and the quantity 4: the total (“jami”) is 180,000 soʻm. With 12% VAT that makes 201,600 soʻm. “jami” is computed once and used twice.',
      [
        'the name of the step, e.g. jami',
        'what the name stands for, e.g. A2*B2',
        'the final calculation with the name in it, e.g. jami+jami*0.12',
      ],
    ],
  },
  LINEST: {
    c: 'stat',
    a: 'qiymatlar_y,[qiymatlar_x],[konst],[stat]',
    x: {
      t: [
        ['Soat', 'Non'],
        [1, 30],
        [2, 50],
        [3, 70],
        [4, 90],
      ],
      f: '=LINEST(B2:B5;A2:A5)',
      r: [[20, 10]],
    },
    uz: [
      'Qiymatlarga eng yaqin toʻgʻri chiziqni topadi: qiyaligini va boshlanish nuqtasini yonma-yon yozadi.',
      'Novvoyxona 1 soatda 30, 2 soatda 50, 4 soatda 90 ta non yopgan. Har soat 20 ta qoʻshiladi, boshida 10 ta tayyor edi: 20 va 10.',
      [
        'oʻzgaradigan koʻrsatkich, masalan: B2:B5 (nonlar)',
        'unga taʼsir qiladigan koʻrsatkich, masalan: A2:A5 (soatlar; yozilmasa, 1, 2, 3…)',
        'FALSE — chiziq noldan boshlanadi, TRUE — boshlanishi hisoblanadi (yozilmasa, TRUE)',
        'TRUE — chiziq qanchalik aniqligi haqida yana toʻrt qator chiqadi (yozilmasa, FALSE)',
      ],
    ],
    ru: [
      'Находит прямую, ближайшую к значениям, и пишет рядом её наклон и начальную точку.',
      'Пекарня за 1 час испекла 30 лепёшек, за 2 часа 50, за 4 часа 90. Каждый час прибавляется 20, а 10 были готовы с начала: 20 и 10.',
      [
        'показатель, который меняется, например: B2:B5 (лепёшки)',
        'показатель, от которого он зависит, например: A2:A5 (часы; если не указан, 1, 2, 3…)',
        'FALSE — прямая начинается с нуля, TRUE — начало вычисляется (если не указано, TRUE)',
        'TRUE — ещё четыре строки о том, насколько точна прямая (если не указано, FALSE)',
      ],
    ],
    en: [
      'Finds the straight line closest to the values and writes its slope and its starting point side by side.',
      'A bakery baked 30 loaves in 1 hour, 50 in 2 hours and 90 in 4 hours. Every hour adds 20, and 10 were ready at the start: 20 and 10.',
      [
        'the figure that changes, e.g. B2:B5 (loaves)',
        'the figure it depends on, e.g. A2:A5 (hours; 1, 2, 3… when left out)',
        'FALSE — the line starts from zero, TRUE — its start is computed (TRUE when left out)',
        'TRUE — four more rows say how exact the line is (FALSE when left out)',
      ],
    ],
  },
  LN: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=LN(10)', r: 2.3026 },
    uz: [
      'Sonning natural logarifmini topadi: e sonini qaysi darajaga koʻtarsa, shu son chiqishini aytadi.',
      'EXP(2,3026) ≈ 10, shuning uchun LN(10) ≈ 2,3026.',
      ['natural logarifmi kerak musbat son, masalan: 10'],
    ],
    ru: [
      'Находит натуральный логарифм: в какую степень возвести e, чтобы получить это число.',
      'EXP(2,3026) ≈ 10, поэтому LN(10) ≈ 2,3026.',
      ['положительное число, натуральный логарифм которого нужен, например: 10'],
    ],
    en: [
      'Finds the natural logarithm: the power of e that gives the number.',
      'EXP(2.3026) ≈ 10, so LN(10) ≈ 2.3026.',
      ['the positive number whose natural logarithm is wanted, e.g. 10'],
    ],
  },
  LOG: {
    c: 'math',
    a: 'son,[asos]',
    x: { t: [], f: '=LOG(8;2)', r: 3 },
    uz: [
      'Asos qaysi darajada berilgan songa teng boʻlishini topadi.',
      '2 × 2 × 2 = 8: uchta ikki koʻpaytiriladi, shuning uchun natija 3.',
      ['logarifmi olinadigan musbat son, masalan: 8', 'logarifm asosi, masalan: 2 (yozilmasa, 10)'],
    ],
    ru: [
      'Находит, в какой степени основание равно заданному числу.',
      '2 × 2 × 2 = 8: перемножаются три двойки, поэтому результат 3.',
      [
        'положительное число, логарифм которого берётся, например: 8',
        'основание логарифма, например: 2 (если не указано, 10)',
      ],
    ],
    en: [
      'Finds the power at which the base equals a number.',
      '2 × 2 × 2 = 8: three twos are multiplied, so the result is 3.',
      [
        'the positive number to take the logarithm of, e.g. 8',
        'the base of the logarithm, e.g. 2 (10 when left out)',
      ],
    ],
  },
  LOG10: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=LOG10(1000)', r: 3 },
    uz: [
      'Sonning oʻnli logarifmini topadi.',
      '10 × 10 × 10 = 1 000, shuning uchun natija 3: bu nollar soniga teng.',
      ['oʻnli logarifmi kerak musbat son, masalan: 1000'],
    ],
    ru: [
      'Находит десятичный логарифм числа.',
      '10 × 10 × 10 = 1 000, поэтому результат 3: столько же, сколько нулей.',
      ['положительное число, десятичный логарифм которого нужен, например: 1000'],
    ],
    en: [
      'Finds the logarithm to base 10.',
      '10 × 10 × 10 = 1,000, so the result is 3, the same as the number of zeros.',
      ['the positive number whose logarithm to base 10 is wanted, e.g. 1000'],
    ],
  },
  LOGEST: {
    c: 'stat',
    a: 'qiymatlar_y,[qiymatlar_x],[konst],[stat]',
    x: {
      t: [
        ['Yil', 'Aʼzolar'],
        [1, 10],
        [2, 20],
        [3, 40],
        [4, 80],
      ],
      f: '=LOGEST(B2:B5;A2:A5)',
      r: [[2, 5]],
    },
    uz: [
      'Qiymatlarga eng yaqin karrali oʻsish egri chizigʻini topadi: necha marta oʻsishini va boshlangʻich sonni beradi.',
      'Toʻgarak aʼzolari yildan-yilga 10, 20, 40, 80 ta. Har yil 2 marta koʻpaygan, hisob 5 kishidan boshlangan: 2 va 5.',
      [
        'oʻsayotgan koʻrsatkich, hammasi musbat, masalan: B2:B5',
        'vaqt yoki boshqa sabab, masalan: A2:A5 (yozilmasa, 1, 2, 3…)',
        'FALSE — boshlangʻich son 1 deb olinadi, TRUE — hisoblanadi (yozilmasa, TRUE)',
        'TRUE — moslikning toʻrt qator koʻrsatkichlari ham chiqadi (yozilmasa, FALSE)',
      ],
    ],
    ru: [
      'Находит кривую роста, ближайшую к значениям: во сколько раз растёт и с какого числа началось.',
      'В кружке год за годом 10, 20, 40, 80 человек. Каждый год вдвое больше, а начиналось с 5: 2 и 5.',
      [
        'растущий показатель, все числа больше нуля, например: B2:B5',
        'время или другая причина, например: A2:A5 (если не указано, 1, 2, 3…)',
        'FALSE — начальным числом считается 1, TRUE — оно вычисляется (если не указано, TRUE)',
        'TRUE — появятся ещё четыре строки показателей точности (если не указано, FALSE)',
      ],
    ],
    en: [
      'Finds the growth curve closest to the values: the factor by which it grows and the number it began with.',
      'A club had 10, 20, 40 and 80 members year by year. Every year there were 2 times as many, and it all began with 5: 2 and 5.',
      [
        'the growing figure, all above zero, e.g. B2:B5',
        'time or another cause, e.g. A2:A5 (1, 2, 3… when left out)',
        'FALSE — the starting number is taken as 1, TRUE — it is computed (TRUE when left out)',
        'TRUE — four more rows of figures tell how well it fits (FALSE when left out)',
      ],
    ],
  },
  LOGINV: {
    c: 'stat',
    a: 'ehtimol,ortacha,std_og',
    x: { t: [], f: '=LOGINV(0.9;2;0.5)', r: 14.0241 },
    uz: [
      'Ehtimollik boʻyicha lognormal taqsimot qiymatini topadi; eski nomi, oʻrniga LOGNORM.INV bor.',
      'Xaridlar summasining 90 foizi ≈ 14,0241 dan oshmaydi.',
      [
        'shu qiymatdan oshmaslik ehtimolligi, masalan: 0.9',
        'summalar logarifmining oʻrtachasi, masalan: 2',
        'summalar logarifmining standart ogʻishi, masalan: 0.5',
      ],
    ],
    ru: [
      'Находит значение логнормального распределения по вероятности; старое имя, вместо него есть LOGNORM.INV.',
      '90 % сумм покупок не превышают ≈ 14,0241.',
      [
        'вероятность не превысить результат, например: 0.9',
        'среднее логарифмов сумм, например: 2',
        'стандартное отклонение логарифмов сумм, например: 0.5',
      ],
    ],
    en: [
      'Finds the value of the lognormal distribution for a probability; an older name, LOGNORM.INV has taken its place.',
      '90% of the purchases stay within ≈ 14.0241.',
      [
        'the probability of staying within the result, e.g. 0.9',
        'the average of the amounts’ logarithms, e.g. 2',
        'the standard deviation of the amounts’ logarithms, e.g. 0.5',
      ],
    ],
  },
  'LOGNORM.DIST': {
    c: 'stat',
    a: 'son,ortacha,std_og,kumulyativ',
    x: { t: [], f: '=LOGNORM.DIST(14.0241;2;0.5;TRUE)', r: 0.9 },
    uz: [
      'Lognormal taqsimotda qiymat berilgan sondan oshmasligi ehtimolligini beradi; daromad va narxlar shunday taqsimlanadi.',
      'Oylik daromad 14,0241 mln soʻmdan oshmasligi ehtimolligi 0,9: har oʻn kishidan toʻqqiztasi shuncha yoki kam topadi.',
      [
        'daromad kabi musbat qiymat, masalan: 14.0241',
        'daromadlar logarifmining oʻrtachasi, masalan: 2',
        'daromadlar logarifmining standart ogʻishi, masalan: 0.5',
        'TRUE — shu daromadgacha ehtimollik, FALSE — zichlik',
      ],
    ],
    ru: [
      'Даёт вероятность, что логнормальная величина не превысит заданного числа; так распределены доходы и цены.',
      'Вероятность, что месячный доход не больше 14,0241 млн сумов, равна 0,9: девять человек из десяти зарабатывают столько или меньше.',
      [
        'положительное значение, например доход: 14.0241',
        'среднее логарифмов доходов, например: 2',
        'стандартное отклонение логарифмов доходов, например: 0.5',
        'TRUE — вероятность до этого дохода, FALSE — плотность',
      ],
    ],
    en: [
      'Gives the probability that a lognormal value stays within a number; incomes and prices are spread like that.',
      'The chance of a monthly income of at most 14.0241 million soʻm is 0.9: nine people out of ten earn that much or less.',
      [
        'a positive value such as an income, e.g. 14.0241',
        'the average of the incomes’ logarithms, e.g. 2',
        'the standard deviation of the incomes’ logarithms, e.g. 0.5',
        'TRUE — the probability up to this income, FALSE — the density',
      ],
    ],
  },
  'LOGNORM.INV': {
    c: 'stat',
    a: 'ehtimol,ortacha,std_og',
    x: { t: [], f: '=LOGNORM.INV(0.9;2;0.5)', r: 14.0241 },
    uz: [
      'LOGNORM.DIST funksiyasining teskarisi: ehtimollik boʻyicha qiymatni topadi.',
      'Eng koʻp topadigan 10 foizga kirish uchun qancha daromad kerak? 90 foizning chegarasi ≈ 14,0241 mln soʻm.',
      [
        'nechta odam chegaradan pastda, masalan: 0.9',
        'logarifmlarning oʻrtachasi, masalan: 2',
        'logarifmlarning standart ogʻishi, masalan: 0.5',
      ],
    ],
    ru: [
      'Обратная к LOGNORM.DIST: находит значение по вероятности.',
      'Какой доход нужен, чтобы войти в 10 % самых обеспеченных? Граница для 90 % — ≈ 14,0241 млн сумов.',
      [
        'какая доля людей ниже границы, например: 0.9',
        'среднее логарифмов, например: 2',
        'стандартное отклонение логарифмов, например: 0.5',
      ],
    ],
    en: [
      'The reverse of LOGNORM.DIST: finds the value for a probability.',
      'What income takes you into the top 10%? The limit for 90% is ≈ 14.0241 million soʻm.',
      [
        'the share of people below the limit, e.g. 0.9',
        'the average of the logarithms, e.g. 2',
        'the standard deviation of the logarithms, e.g. 0.5',
      ],
    ],
  },
  LOGNORMDIST: {
    c: 'stat',
    a: 'son,ortacha,std_og',
    x: { t: [], f: '=LOGNORMDIST(14.0241;2;0.5)', r: 0.9 },
    uz: [
      'Lognormal taqsimotning jamlanma ehtimolligi; eski nomi, oʻrniga LOGNORM.DIST bor.',
      'Chekdagi summa 14,0241 dan oshmasligi ehtimolligi 0,9, yaʼni 90%.',
      [
        'chekdagi summa, masalan: 14.0241',
        'cheklar logarifmining oʻrtachasi, masalan: 2',
        'cheklar logarifmining standart ogʻishi, masalan: 0.5',
      ],
    ],
    ru: [
      'Накопленная вероятность логнормального распределения; старое имя, вместо него есть LOGNORM.DIST.',
      'Вероятность, что сумма в чеке не больше 14,0241, равна 0,9, то есть 90 %.',
      [
        'сумма в чеке, например: 14.0241',
        'среднее логарифмов чеков, например: 2',
        'стандартное отклонение логарифмов чеков, например: 0.5',
      ],
    ],
    en: [
      'The cumulative probability of the lognormal distribution; an older name, LOGNORM.DIST has taken its place.',
      'The chance that a receipt is for at most 14.0241 is 0.9, that is 90%.',
      [
        'the amount on the receipt, e.g. 14.0241',
        'the average of the receipts’ logarithms, e.g. 2',
        'the standard deviation of the receipts’ logarithms, e.g. 0.5',
      ],
    ],
  },
  LOOKUP: {
    c: 'lookup',
    a: 'izlanadi,izl_diap,[nat_diap]',
    x: {
      t: [
        ['Vazn', 'Yetkazish narxi'],
        [0, 15000],
        [5, 25000],
        [10, 40000],
        [20, 70000],
      ],
      f: '=LOOKUP(12;A2:A5;B2:B5)',
      r: 40000,
    },
    uz: [
      'Oʻsish tartibidagi roʻyxatdan eng yaqin kichik qiymatni topib, yonidagi javobni beradi.',
      '12 kg yuk yetkaziladi. Jadvalda 10 kg va 20 kg bor, 12 kg 10 dan oshgan, lekin 20 ga yetmagan: 40 000 soʻm.',
      [
        'joyi qidiriladigan son, masalan: 12',
        'oʻsish tartibidagi ustun, masalan: A2:A5',
        'javoblar ustuni, masalan: B2:B5 (yozilmasa, birinchi ustunning oʻzi)',
      ],
    ],
    ru: [
      'Находит в возрастающем списке ближайшее меньшее значение и даёт ответ рядом с ним.',
      'Надо доставить 12 кг. В таблице есть 10 и 20 кг; 12 больше 10, но до 20 не дотягивает: 40 000 сумов.',
      [
        'число, место которого ищется, например: 12',
        'столбец по возрастанию, например: A2:A5',
        'столбец ответов, например: B2:B5 (если не указан, сам первый столбец)',
      ],
    ],
    en: [
      'Finds the next smaller value in an ascending list and gives the answer beside it.',
      'A parcel of 12 kg is to be delivered. The table has 10 kg and 20 kg; 12 is above 10 but short of 20: 40,000 soʻm.',
      [
        'the number to place, e.g. 12',
        'the column in ascending order, e.g. A2:A5',
        'the column of answers, e.g. B2:B5 (the first column itself when left out)',
      ],
    ],
  },
  LOWER: {
    c: 'text',
    a: 'matn',
    x: { t: [['Elektron pochta'], ['Malika@Pochta.UZ']], f: '=LOWER(A2)', r: 'malika@pochta.uz' },
    uz: [
      'Matndagi hamma harflarni kichik qiladi.',
      'Malika@Pochta.UZ manzili har xil yozilgan edi, endi hammasi kichik: malika@pochta.uz.',
      ['kichik harflarga oʻtkaziladigan matn, masalan: A2'],
    ],
    ru: [
      'Делает все буквы текста строчными.',
      'Адрес Malika@Pochta.UZ был записан вразнобой, теперь всё строчными: malika@pochta.uz.',
      ['текст, который станет строчным, например: A2'],
    ],
    en: [
      'Turns all letters of a text into small ones.',
      'The address Malika@Pochta.UZ was a mixture; now it is all small: malika@pochta.uz.',
      ['the text to put into small letters, e.g. A2'],
    ],
  },
}
