// CORREL to CUMPRINC.
import type { Volume } from '../record'

/**
 * Supplies help entries whose formulas, results and three translations must agree, since each text
 * retells its example's numbers. CORREL, COVAR, COVARIANCE.P and COVARIANCE.S each carry their own
 * copy of one table, so an edit to one copy doesn't reach the others. With averages 3 and 20, the
 * products of deviations are 16 + 5 + 0 + 4 + 16 = 41; that gives 41 ÷ 5 = 8.2, 41 ÷ 4 = 10.25 and
 * 41 ÷ √(10 × 170) ≈ 0.9944. Headings fill row 1, so ranges begin at row 2. Formulas separate
 * arguments with semicolons and keep decimal points, while Uzbek and Russian prose writes decimal
 * commas.
 */
export const corToCu: Volume<'COR' | 'COS' | 'COT' | 'COU' | 'COV' | 'CR' | 'CS' | 'CU'> = {
  CORREL: {
    c: 'stat',
    a: 'massiv1,massiv2',
    x: {
      t: [
        ['Reklama', 'Savdo'],
        [1, 12],
        [2, 15],
        [3, 21],
        [4, 24],
        [5, 28],
      ],
      f: '=CORREL(A2:A6;B2:B6)',
      r: 0.9944,
    },
    uz: [
      'Ikki qator son birga oʻsib-kamayishini −1 dan 1 gacha boʻlgan son bilan baholaydi.',
      'Reklama koʻpaygan haftada savdo ham oshgan: 1 mln — 12, 5 mln — 28. Koeffitsiyent 0,9944, yaʼni 1 ga juda yaqin: bogʻlanish kuchli.',
      [
        'birinchi koʻrsatkich, masalan: A2:A6 (reklama)',
        'ikkinchi koʻrsatkich, masalan: B2:B6 (savdo), soni birinchisicha',
      ],
    ],
    ru: [
      'Оценивает числом от −1 до 1, насколько два ряда растут и убывают вместе.',
      'Чем больше рекламы, тем больше продаж: 1 млн — 12, 5 млн — 28. Коэффициент 0,9944 очень близок к 1: связь сильная.',
      [
        'первый показатель, например: A2:A6 (реклама)',
        'второй показатель, например: B2:B6 (продажи), той же длины',
      ],
    ],
    en: [
      'Says with a number from −1 to 1 how closely two series rise and fall together.',
      'More advertising went with more sales: 1 million with 12, 5 million with 28. The coefficient 0.9944 is very close to 1: the relation is strong.',
      ['the first series, e.g. A2:A6 (advertising)', 'the second series, e.g. B2:B6 (sales), just as long'],
    ],
  },
  COS: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=COS(PI()/3)', r: 0.5 },
    uz: [
      'Burchakning kosinusini hisoblaydi; burchak radianda beriladi.',
      'PI()/3 radian — bu 60°, uning kosinusi 0,5.',
      ['radiandagi burchak, masalan: PI()/3 (gradus boʻlsa, avval RADIANS bilan aylantiring)'],
    ],
    ru: [
      'Вычисляет косинус угла, заданного в радианах.',
      'PI()/3 радиана — это 60°, косинус равен 0,5.',
      ['угол в радианах, например: PI()/3 (градусы сначала переведите функцией RADIANS)'],
    ],
    en: [
      'Computes the cosine of an angle given in radians.',
      'PI()/3 radians is 60°, and its cosine is 0.5.',
      ['the angle in radians, e.g. PI()/3 (turn degrees into radians with RADIANS first)'],
    ],
  },
  COSH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=COSH(1)', r: 1.5431 },
    uz: [
      'Sonning giperbolik kosinusini hisoblaydi; osilib turgan sim shu egri chiziqni chizadi.',
      '(EXP(1) + EXP(−1)) ÷ 2 = (2,7183 + 0,3679) ÷ 2 ≈ 1,5431.',
      ['giperbolik kosinusi kerak boʻlgan son, masalan: 1'],
    ],
    ru: [
      'Вычисляет гиперболический косинус числа; такую кривую рисует провисший провод.',
      '(EXP(1) + EXP(−1)) ÷ 2 = (2,7183 + 0,3679) ÷ 2 ≈ 1,5431.',
      ['число, гиперболический косинус которого нужен, например: 1'],
    ],
    en: [
      'Computes the hyperbolic cosine of a number; a hanging wire draws this curve.',
      '(EXP(1) + EXP(−1)) ÷ 2 = (2.7183 + 0.3679) ÷ 2 ≈ 1.5431.',
      ['the number whose hyperbolic cosine is wanted, e.g. 1'],
    ],
  },
  COT: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=COT(PI()/4)', r: 1 },
    uz: [
      'Burchakning kotangensini hisoblaydi: kosinusni sinusga boʻladi.',
      'PI()/4 radian — bu 45°, sinusi va kosinusi teng, shuning uchun kotangensi 1.',
      ['radiandagi burchak, noldan farqli, masalan: PI()/4'],
    ],
    ru: [
      'Вычисляет котангенс угла: косинус, делённый на синус.',
      'PI()/4 радиана — это 45°, синус и косинус равны, поэтому котангенс равен 1.',
      ['угол в радианах, не ноль, например: PI()/4'],
    ],
    en: [
      'Computes the cotangent of an angle: the cosine divided by the sine.',
      'PI()/4 radians is 45°, where sine and cosine are equal, so the cotangent is 1.',
      ['the angle in radians, not zero, e.g. PI()/4'],
    ],
  },
  COTH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=COTH(2)', r: 1.0373 },
    uz: [
      'Sonning giperbolik kotangensini hisoblaydi.',
      'COSH(2) ÷ SINH(2) = 3,7622 ÷ 3,6269 ≈ 1,0373.',
      ['noldan farqli istalgan son, masalan: 2'],
    ],
    ru: [
      'Вычисляет гиперболический котангенс числа.',
      'COSH(2) ÷ SINH(2) = 3,7622 ÷ 3,6269 ≈ 1,0373.',
      ['любое число, кроме нуля, например: 2'],
    ],
    en: [
      'Computes the hyperbolic cotangent of a number.',
      'COSH(2) ÷ SINH(2) = 3.7622 ÷ 3.6269 ≈ 1.0373.',
      ['any number but zero, e.g. 2'],
    ],
  },
  COUNT: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Aziza', 86],
        ['Botir', 'kelmadi'],
        ['Dilnoza', 92],
        ['Jasur', 74],
      ],
      f: '=COUNT(B2:B5)',
      r: 3,
    },
    uz: [
      'Nechta katakda son borligini sanaydi; matn va boʻsh kataklar sanalmaydi.',
      'Toʻrt oʻquvchidan uchtasi ball olgan. Botirning qatorida «kelmadi» degan matn turibdi, shuning uchun natija 3.',
      ['sanaladigan kataklar, masalan: B2:B5 (yana diapazon qoʻshish mumkin)'],
    ],
    ru: [
      'Считает, в скольких ячейках стоят числа; тексты и пустые ячейки не считаются.',
      'Из четырёх учеников баллы есть у троих. У Ботира стоит текст «kelmadi» (не пришёл), поэтому результат 3.',
      ['ячейки для подсчёта, например: B2:B5 (можно добавить диапазоны)'],
    ],
    en: [
      'Counts the cells that hold numbers; texts and empty cells are not counted.',
      'Three of the four pupils have points. Botir’s row holds the text “kelmadi” (absent), so the result is 3.',
      ['the cells to count, e.g. B2:B5 (more ranges can follow)'],
    ],
  },
  COUNTA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: {
      t: [
        ['Mehmon', 'Javobi'],
        ['Nodira', 'keladi'],
        ['Otabek', ''],
        ['Malika', 'kela olmaydi'],
        ['Sardor', 'keladi'],
      ],
      f: '=COUNTA(B2:B5)',
      r: 3,
    },
    uz: [
      'Boʻsh boʻlmagan kataklarni sanaydi: ichida son, matn yoki sana boʻlsa ham.',
      'Toʻyga toʻrt mehmon taklif qilindi, uchtasi javob berdi. Otabekning katagi hali boʻsh: natija 3.',
      ['toʻlganlari sanaladigan kataklar, masalan: B2:B5'],
    ],
    ru: [
      'Считает непустые ячейки, что бы в них ни стояло: число, текст или дата.',
      'На свадьбу пригласили четверых, ответили трое. Ячейка Отабека ещё пуста: результат 3.',
      ['ячейки, среди которых считаются заполненные, например: B2:B5'],
    ],
    en: [
      'Counts the cells that aren’t empty, whether they hold a number, a text or a date.',
      'Four guests were invited to a wedding and three have answered. Otabek’s cell is still empty: the result is 3.',
      ['the cells among which the filled ones are counted, e.g. B2:B5'],
    ],
  },
  COUNTBLANK: {
    c: 'stat',
    a: 'diapazon',
    x: {
      t: [
        ['Xodim', 'Tibbiy koʻrik'],
        ['Aziza', '2026-03-12'],
        ['Botir', ''],
        ['Dilnoza', '2026-04-02'],
        ['Jasur', ''],
      ],
      f: '=COUNTBLANK(B2:B5)',
      r: 2,
    },
    uz: [
      'Diapazonda nechta boʻsh katak borligini sanaydi.',
      'Toʻrt xodimdan ikkitasi tibbiy koʻrikdan oʻtgan, ikkitasining sanasi yozilmagan. Demak, yana 2 kishi borishi kerak.',
      ['boʻsh kataklari qidiriladigan diapazon, masalan: B2:B5'],
    ],
    ru: [
      'Считает пустые ячейки в диапазоне.',
      'Из четырёх работников двое прошли медосмотр, у двоих даты нет. Значит, пойти должны ещё 2 человека.',
      ['диапазон, где ищутся пустые ячейки, например: B2:B5'],
    ],
    en: [
      'Counts the empty cells of a range.',
      'Two of four employees have had their medical check-up; two have no date. So 2 people still have to go.',
      ['the range in which empty cells are looked for, e.g. B2:B5'],
    ],
  },
  COUNTIF: {
    c: 'stat',
    a: 'diapazon,shart',
    x: {
      t: [
        ['Xaridor', 'Shahar'],
        ['Nodira', 'Toshkent'],
        ['Otabek', 'Samarqand'],
        ['Malika', 'Buxoro'],
        ['Sardor', 'Samarqand'],
        ['Umida', 'Xiva'],
      ],
      f: '=COUNTIF(B2:B6;"Samarqand")',
      r: 2,
    },
    uz: [
      'Shartga mos kataklarni sanaydi.',
      'Beshta xaridordan ikkitasi Samarqanddan: Otabek va Sardor. Natija 2.',
      [
        'qidiriladigan kataklar, masalan: B2:B6',
        'nima sanaladi, masalan: "Samarqand" yoki sonlar uchun ">100"',
      ],
    ],
    ru: [
      'Считает ячейки, которые отвечают условию.',
      'Из пяти покупателей двое из Самарканда: Отабек и Сардор. Результат 2.',
      ['ячейки, в которых ищут, например: B2:B6', 'что считать, например: "Samarqand", а для чисел ">100"'],
    ],
    en: [
      'Counts the cells that meet a condition.',
      'Two of five customers are from Samarkand: Otabek and Sardor. The result is 2.',
      ['the cells to look through, e.g. B2:B6', 'what to count, e.g. "Samarqand", or ">100" for numbers'],
    ],
  },
  COUNTIFS: {
    c: 'stat',
    a: 'shart_diap,shart,shart_diap,shart...',
    x: {
      t: [
        ['Xodim', 'Boʻlim', 'Ish staji'],
        ['Aziza', 'Savdo', 4],
        ['Botir', 'Ombor', 7],
        ['Dilnoza', 'Savdo', 9],
        ['Jasur', 'Savdo', 2],
        ['Malika', 'Ombor', 3],
      ],
      f: '=COUNTIFS(B2:B6;"Savdo";C2:C6;">3")',
      r: 2,
    },
    uz: [
      'Bir nechta shartning hammasiga mos qatorlarni sanaydi.',
      'Savdo boʻlimida 3 yildan ortiq ishlaganlar kerak. Aziza (4 yil) va Dilnoza (9 yil) mos keladi, Jasur 2 yil ishlagan. Natija 2.',
      [
        'birinchi shart tekshiriladigan ustun, masalan: B2:B6',
        'birinchi shart, masalan: "Savdo"',
        'ikkinchi shart tekshiriladigan ustun, masalan: C2:C6 (keyin uning sharti: ">3")',
      ],
    ],
    ru: [
      'Считает строки, которые отвечают всем условиям сразу.',
      'Нужны те, кто работает в отделе продаж больше 3 лет. Подходят Азиза (4 года) и Дилноза (9 лет), а Жасур работает 2 года. Результат 2.',
      [
        'столбец, где проверяется первое условие, например: B2:B6',
        'первое условие, например: "Savdo"',
        'столбец, где проверяется второе условие, например: C2:C6 (дальше само условие: ">3")',
      ],
    ],
    en: [
      'Counts the rows that meet all conditions at once.',
      'Who has worked in sales for more than 3 years? Aziza (4 years) and Dilnoza (9 years) have; Jasur has been there for 2. The result is 2.',
      [
        'the column where the first condition is checked, e.g. B2:B6',
        'the first condition, e.g. "Savdo"',
        'the column where the second condition is checked, e.g. C2:C6 (its condition follows: ">3")',
      ],
    ],
  },
  COVAR: {
    c: 'stat',
    a: 'massiv1,massiv2',
    x: {
      t: [
        ['Reklama', 'Savdo'],
        [1, 12],
        [2, 15],
        [3, 21],
        [4, 24],
        [5, 28],
      ],
      f: '=COVAR(A2:A6;B2:B6)',
      r: 8.2,
    },
    uz: [
      'Ikki qator sonning kovariatsiyasini beradi; eski nomi, oʻrniga COVARIANCE.P bor.',
      'Reklama va savdo oʻrtachadan birga chetga chiqadi: koʻpaytmalar yigʻindisi 41, 41 ÷ 5 = 8,2. Musbat son — ikkalasi birga oʻsadi.',
      [
        'reklama xarajati kabi birinchi qator, masalan: A2:A6',
        'savdo kabi ikkinchi qator, uzunligi teng, masalan: B2:B6',
      ],
    ],
    ru: [
      'Даёт ковариацию двух рядов; старое имя, вместо него есть COVARIANCE.P.',
      'Реклама и продажи отклоняются от средних вместе: сумма произведений 41, 41 ÷ 5 = 8,2. Число положительное — оба растут вместе.',
      ['первый ряд, например расходы на рекламу: A2:A6', 'второй ряд той же длины, например продажи: B2:B6'],
    ],
    en: [
      'Gives the covariance of two series; an older name, COVARIANCE.P has taken its place.',
      'Advertising and sales move away from their averages together: the products add up to 41, and 41 ÷ 5 = 8.2. A positive number means that both grow together.',
      [
        'the first series, such as advertising costs, e.g. A2:A6',
        'the second series, just as long, such as sales, e.g. B2:B6',
      ],
    ],
  },
  'COVARIANCE.P': {
    c: 'stat',
    a: 'massiv1,massiv2',
    x: {
      t: [
        ['Reklama', 'Savdo'],
        [1, 12],
        [2, 15],
        [3, 21],
        [4, 24],
        [5, 28],
      ],
      f: '=COVARIANCE.P(A2:A6;B2:B6)',
      r: 8.2,
    },
    uz: [
      'Bosh toʻplam uchun kovariatsiyani hisoblaydi: ikki koʻrsatkich birga qaysi tomonga oʻzgarishini koʻrsatadi.',
      'Beshta haftaning hammasi olingan. Oʻrtachadan ogʻishlar koʻpaytirilib qoʻshilsa, 41; 5 ga boʻlinsa, 8,2.',
      ['hamma haftalardagi reklama, masalan: A2:A6', 'xuddi shu haftalardagi savdo, masalan: B2:B6'],
    ],
    ru: [
      'Считает ковариацию генеральной совокупности: в какую сторону два показателя меняются вместе.',
      'Взяты все пять недель. Отклонения от средних перемножены и сложены: 41; делим на 5 и получаем 8,2.',
      ['реклама за все недели, например: A2:A6', 'продажи за те же недели, например: B2:B6'],
    ],
    en: [
      'Computes the covariance of a whole population: which way two figures change together.',
      'All five weeks are taken. The deviations from the averages, multiplied and added, give 41; divided by 5 that is 8.2.',
      ['the advertising of all weeks, e.g. A2:A6', 'the sales of the same weeks, e.g. B2:B6'],
    ],
  },
  'COVARIANCE.S': {
    c: 'stat',
    a: 'massiv1,massiv2',
    x: {
      t: [
        ['Reklama', 'Savdo'],
        [1, 12],
        [2, 15],
        [3, 21],
        [4, 24],
        [5, 28],
      ],
      f: '=COVARIANCE.S(A2:A6;B2:B6)',
      r: 10.25,
    },
    uz: [
      'Tanlanma uchun kovariatsiyani hisoblaydi: yigʻindi sonidan bitta kamga boʻlinadi.',
      'Besh hafta butun yildan olingan namuna. Koʻpaytmalar yigʻindisi 41, 41 ÷ (5 − 1) = 10,25.',
      [
        'tanlangan haftalardagi reklama, masalan: A2:A6',
        'tanlangan haftalardagi savdo, soni bir xil, masalan: B2:B6',
      ],
    ],
    ru: [
      'Считает ковариацию по выборке: сумма делится на число пар без одной.',
      'Пять недель — выборка из целого года. Сумма произведений 41, 41 ÷ (5 − 1) = 10,25.',
      [
        'реклама за выбранные недели, например: A2:A6',
        'продажи за выбранные недели, их столько же, например: B2:B6',
      ],
    ],
    en: [
      'Computes the covariance of a sample: the sum is divided by one less than the number of pairs.',
      'Five weeks are a sample of the whole year. The products add up to 41, and 41 ÷ (5 − 1) = 10.25.',
      [
        'the advertising of the chosen weeks, e.g. A2:A6',
        'the sales of the chosen weeks, as many of them, e.g. B2:B6',
      ],
    ],
  },
  CRITBINOM: {
    c: 'stat',
    a: 'sinovlar,ehtimol,alfa',
    x: { t: [], f: '=CRITBINOM(10;0.5;0.9)', r: 7 },
    uz: [
      'Muvaffaqiyatlar soni berilgan ehtimollik bilan qayerda toʻxtashini topadi; eski nomi, oʻrniga BINOM.INV bor.',
      '10 ta urugʻning har biri 0,5 ehtimollik bilan unib chiqadi. 0,9 ehtimollik bilan unganlari 7 tadan oshmaydi.',
      [
        'ekilgan urugʻlar soni kabi sinovlar, masalan: 10',
        'bitta urugʻning unib chiqish ehtimoli, masalan: 0.5',
        'natijaga qancha ishonish kerak, masalan: 0.9',
      ],
    ],
    ru: [
      'Находит, каким числом успехов можно ограничиться с заданной вероятностью; старое имя, вместо него есть BINOM.INV.',
      'Каждое из 10 семян всходит с вероятностью 0,5. С вероятностью 0,9 взойдёт не больше 7.',
      [
        'число испытаний, например посаженных семян: 10',
        'вероятность, что одно семя взойдёт, например: 0.5',
        'насколько надо быть уверенным, например: 0.9',
      ],
    ],
    en: [
      'Finds where the number of successes stops with a given probability; an older name, BINOM.INV has taken its place.',
      'Each of 10 seeds sprouts with a probability of 0.5. With a probability of 0.9 no more than 7 come up.',
      [
        'the number of trials, such as seeds sown, e.g. 10',
        'the probability that one seed sprouts, e.g. 0.5',
        'how sure you want to be, e.g. 0.9',
      ],
    ],
  },
  CSC: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=CSC(PI()/6)', r: 2 },
    uz: [
      'Burchakning kosekansini hisoblaydi: birni sinusga boʻladi.',
      'PI()/6 radian — bu 30°, sinusi 0,5. 1 ÷ 0,5 = 2.',
      ['radiandagi burchak, sinusi nol boʻlmagan, masalan: PI()/6'],
    ],
    ru: [
      'Вычисляет косеканс угла: единицу, делённую на синус.',
      'PI()/6 радиана — это 30°, синус 0,5. 1 ÷ 0,5 = 2.',
      ['угол в радианах, синус которого не ноль, например: PI()/6'],
    ],
    en: [
      'Computes the cosecant of an angle: 1 divided by the sine.',
      'PI()/6 radians is 30°, whose sine is 0.5. 1 ÷ 0.5 = 2.',
      ['the angle in radians, whose sine isn’t zero, e.g. PI()/6'],
    ],
  },
  CSCH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=CSCH(1)', r: 0.8509 },
    uz: [
      'Sonning giperbolik kosekansini hisoblaydi: birni giperbolik sinusga boʻladi.',
      'SINH(1) ≈ 1,1752, shuning uchun 1 ÷ 1,1752 ≈ 0,8509.',
      ['noldan farqli son, masalan: 1'],
    ],
    ru: [
      'Вычисляет гиперболический косеканс: единицу, делённую на гиперболический синус.',
      'SINH(1) ≈ 1,1752, поэтому 1 ÷ 1,1752 ≈ 0,8509.',
      ['число, кроме нуля, например: 1'],
    ],
    en: [
      'Computes the hyperbolic cosecant: 1 divided by the hyperbolic sine.',
      'SINH(1) ≈ 1.1752, so 1 ÷ 1.1752 ≈ 0.8509.',
      ['a number other than zero, e.g. 1'],
    ],
  },
  CUMIPMT: {
    c: 'fin',
    a: 'stavka,davrlar,joriy,bosh_davr,oxir_davr,turi',
    x: { t: [], f: '=CUMIPMT(0.02;12;10000000;1;12;0)', r: -1347151.59 },
    uz: [
      'Kredit boʻyicha bir necha davrda jami qancha foiz toʻlanishini hisoblaydi.',
      '10 mln soʻm kredit oyiga 2% dan 12 oyga olindi. Butun muddatda 1 347 151,59 soʻm foiz toʻlanadi; pul chiqib ketgani uchun natija manfiy.',
      [
        'bir davrdagi foiz stavkasi, masalan: 0.02',
        'kreditning jami oylari, masalan: 12',
        'olingan kredit summasi, masalan: 10000000',
        'hisob boshlanadigan oy, masalan: 1',
        'hisob tugaydigan oy, masalan: 12',
        'toʻlov vaqti: 0 — oy oxirida, 1 — oy boshida',
      ],
    ],
    ru: [
      'Считает, сколько всего процентов заплатят по кредиту за несколько периодов.',
      'Взяли 10 млн сумов на 12 месяцев под 2 % в месяц. За весь срок проценты составят 1 347 151,59; деньги уходят, поэтому результат отрицательный.',
      [
        'процентная ставка за один период, например: 0.02',
        'сколько всего месяцев длится кредит, например: 12',
        'сумма взятого кредита, например: 10000000',
        'месяц, с которого считать, например: 1',
        'месяц, которым закончить, например: 12',
        'время платежа: 0 — в конце месяца, 1 — в начале',
      ],
    ],
    en: [
      'Computes how much interest a loan costs over several periods.',
      'A loan of 10 million soʻm runs for 12 months at 2% a month. Over the whole term the interest is 1,347,151.59 soʻm; the money goes out, so the result is negative.',
      [
        'the interest rate of one period, e.g. 0.02',
        'how many months the loan runs, e.g. 12',
        'the amount borrowed, e.g. 10000000',
        'the month to start from, e.g. 1',
        'the month to end with, e.g. 12',
        'time of payment: 0 — end of the month, 1 — beginning',
      ],
    ],
  },
  CUMPRINC: {
    c: 'fin',
    a: 'stavka,davrlar,joriy,bosh_davr,oxir_davr,turi',
    x: { t: [], f: '=CUMPRINC(0.02;12;10000000;1;3;0)', r: -2281821.9 },
    uz: [
      'Bir necha davrda asosiy qarzning qancha qismi qaytarilishini hisoblaydi.',
      '10 mln soʻm kredit, oyiga 2%, 12 oy. Dastlabki 3 oyda qarzning oʻzidan 2 281 821,90 soʻm uziladi; toʻlangan pul manfiy son boʻlib chiqadi.',
      [
        'har oy qoʻshiladigan foiz stavkasi, masalan: 0.02',
        'qarz necha oyga olingani, masalan: 12',
        'qarzning boshlangʻich summasi, masalan: 10000000',
        'birinchi hisoblanadigan oy, masalan: 1',
        'oxirgi hisoblanadigan oy, masalan: 3',
        'qarz qachon toʻlanadi: 0 — oy oxirida, 1 — oy boshida',
      ],
    ],
    ru: [
      'Считает, какая часть основного долга погашается за несколько периодов.',
      'Кредит 10 млн сумов, 2 % в месяц, 12 месяцев. За первые 3 месяца гасится 2 281 821,90 самого долга; уплаченное показано отрицательным числом.',
      [
        'процентная ставка за месяц, например: 0.02',
        'на сколько месяцев взят долг, например: 12',
        'начальная сумма долга, например: 10000000',
        'первый учитываемый месяц, например: 1',
        'последний учитываемый месяц, например: 3',
        'когда платят по долгу: 0 — в конце месяца, 1 — в начале',
      ],
    ],
    en: [
      'Computes how much of the debt itself is paid back over several periods.',
      'A loan of 10 million soʻm, 2% a month, 12 months. In the first 3 months 2,281,821.90 soʻm of the debt is paid off; money paid shows as a negative number.',
      [
        'the interest rate per month, e.g. 0.02',
        'how many months the debt runs, e.g. 12',
        'the debt at the start, e.g. 10000000',
        'the first month that counts, e.g. 1',
        'the last month that counts, e.g. 3',
        'when the debt is paid: 0 — end of the month, 1 — beginning',
      ],
    ],
  },
}
