// F.DIST to FIXED.
import type { Volume } from '../record'

/**
 * Each key starts with one of the prefixes in the type argument. In every entry `a` lists the
 * argument names, optional ones in brackets, and the third element of `uz`, `ru` and `en` holds
 * one hint per name in the same order, so FALSE pairs an empty `a` with empty lists. Formulas
 * separate arguments with semicolons and use a decimal point, though the Uzbek and Russian prose
 * writes a comma. The first row of `t` is sheet row 1, so data starts at A2. A spilled result is
 * an array of rows: FILTER matches rows 2 and 4 and gives [['Aziza'], ['Dilnoza']].
 */
export const fToFi: Volume<'F.' | 'FA' | 'FD' | 'FI'> = {
  'F.DIST': {
    c: 'stat',
    a: 'son,erkinlik1,erkinlik2,jamlanma',
    x: { t: [], f: '=F.DIST(3;4;10;TRUE)', r: 0.9277 },
    uz: [
      'F taqsimotda qiymat berilgan sondan oshmasligi ehtimolligini beradi; ikki dispersiyani solishtirishda kerak.',
      'Dispersiyalar nisbati 3, erkinlik darajalari 4 va 10. Nisbat 3 dan oshmasligi ehtimolligi ≈ 0,9277.',
      [
        'ikki dispersiya nisbati, masalan: 3',
        'suratdagi dispersiyaning erkinlik darajasi, masalan: 4',
        'maxrajdagi dispersiyaning erkinlik darajasi, masalan: 10',
        'TRUE — shu nisbatgacha ehtimollik, FALSE — zichlik',
      ],
    ],
    ru: [
      'Даёт вероятность, что величина с F-распределением не превысит заданного числа; нужна при сравнении двух дисперсий.',
      'Отношение дисперсий 3, степени свободы 4 и 10. Вероятность, что отношение не превысит 3, ≈ 0,9277.',
      [
        'отношение двух дисперсий, например: 3',
        'степени свободы дисперсии в числителе, например: 4',
        'степени свободы дисперсии в знаменателе, например: 10',
        'TRUE — вероятность до этого отношения, FALSE — плотность',
      ],
    ],
    en: [
      'Gives the probability that a value of the F distribution stays within a number; it serves to compare two variances.',
      'The ratio of the variances is 3, with 4 and 10 degrees of freedom. The chance of a ratio of at most 3 is ≈ 0.9277.',
      [
        'the ratio of two variances, e.g. 3',
        'the degrees of freedom of the upper variance, e.g. 4',
        'the degrees of freedom of the lower variance, e.g. 10',
        'TRUE — the probability up to this ratio, FALSE — the density',
      ],
    ],
  },
  'F.DIST.RT': {
    c: 'stat',
    a: 'son,erkinlik1,erkinlik2',
    x: { t: [], f: '=F.DIST.RT(3;4;10)', r: 0.0723 },
    uz: [
      'F taqsimotda qiymat berilgan sondan katta chiqishi ehtimolligini beradi.',
      '1 − 0,9277 = 0,0723: dispersiyalar aslida teng boʻlsa, 3 dan katta nisbat 7% hollarda uchraydi.',
      [
        'hisoblab topilgan nisbat, masalan: 3',
        'birinchi guruhdagi odamlardan bitta kam son, masalan: 4',
        'ikkinchi guruhdagi odamlardan bitta kam son, masalan: 10',
      ],
    ],
    ru: [
      'Даёт вероятность, что величина с F-распределением окажется больше заданного числа.',
      '1 − 0,9277 = 0,0723: если дисперсии на самом деле равны, отношение больше 3 встречается в 7 % случаев.',
      [
        'вычисленное отношение, например: 3',
        'число людей в первой группе без одного, например: 4',
        'число людей во второй группе без одного, например: 10',
      ],
    ],
    en: [
      'Gives the probability that a value of the F distribution comes out larger than a number.',
      '1 − 0.9277 = 0.0723: when the variances are really equal, a ratio above 3 turns up in 7% of the cases.',
      [
        'the ratio that was computed, e.g. 3',
        'the people in the first group less one, e.g. 4',
        'the people in the second group less one, e.g. 10',
      ],
    ],
  },
  'F.INV': {
    c: 'stat',
    a: 'ehtimol,erkinlik1,erkinlik2',
    x: { t: [], f: '=F.INV(0.95;4;10)', r: 3.478 },
    uz: [
      'F.DIST funksiyasining teskarisi: ehtimollik boʻyicha nisbatni topadi.',
      'Erkinlik darajalari 4 va 10 boʻlsa, nisbatlarning 95 foizi ≈ 3,478 dan oshmaydi.',
      [
        'nisbat shu ehtimollik bilan oshmaydi, masalan: 0.95',
        'birinchi erkinlik darajasi, masalan: 4',
        'ikkinchi erkinlik darajasi, masalan: 10',
      ],
    ],
    ru: [
      'Обратная к F.DIST: находит отношение по вероятности.',
      'При 4 и 10 степенях свободы 95 % отношений не превышают ≈ 3,478.',
      [
        'вероятность, с которой отношение не превысит результата, например: 0.95',
        'первое число степеней свободы, например: 4',
        'второе число степеней свободы, например: 10',
      ],
    ],
    en: [
      'The reverse of F.DIST: finds the ratio that belongs to a probability.',
      'With 4 and 10 degrees of freedom 95% of the ratios stay within ≈ 3.478.',
      [
        'the probability with which the ratio stays within the result, e.g. 0.95',
        'the first number of degrees of freedom, e.g. 4',
        'the second number of degrees of freedom, e.g. 10',
      ],
    ],
  },
  'F.INV.RT': {
    c: 'stat',
    a: 'ehtimol,erkinlik1,erkinlik2',
    x: { t: [], f: '=F.INV.RT(0.05;4;10)', r: 3.478 },
    uz: [
      'F.DIST.RT funksiyasining teskarisi: oʻng dum ehtimolligi boʻyicha chegarani topadi.',
      '5% xatoga yoʻl qoʻysak, chegara ≈ 3,478. Nisbat bundan katta boʻlsa, guruhlar tarqoqligi har xil deyiladi.',
      [
        'yoʻl qoʻyilgan xato, masalan: 0.05',
        'suratdagi guruh uchun erkinlik darajasi, masalan: 4',
        'maxrajdagi guruh uchun erkinlik darajasi, masalan: 10',
      ],
    ],
    ru: [
      'Обратная к F.DIST.RT: находит границу по вероятности правого хвоста.',
      'Если допустить 5 % ошибки, граница ≈ 3,478. Отношение больше неё говорит, что разброс в группах разный.',
      [
        'допущенная ошибка, например: 0.05',
        'степени свободы для группы в числителе, например: 4',
        'степени свободы для группы в знаменателе, например: 10',
      ],
    ],
    en: [
      'The reverse of F.DIST.RT: finds the limit for the probability of the right tail.',
      'If we accept a 5% error, the limit is ≈ 3.478. A larger ratio means that the groups are spread differently.',
      [
        'the error we accept, e.g. 0.05',
        'the degrees of freedom of the upper group, e.g. 4',
        'the degrees of freedom of the lower group, e.g. 10',
      ],
    ],
  },
  'F.TEST': {
    c: 'stat',
    a: 'massiv,massiv',
    x: {
      t: [
        ['1-guruh', '2-guruh'],
        [72, 80],
        [85, 78],
        [64, 83],
        [91, 79],
        [78, 75],
      ],
      f: '=F.TEST(A2:A6;B2:B6)',
      r: 0.0282,
    },
    uz: [
      'Ikki guruhning tarqoqligi bir xil boʻlishi ehtimolligini beradi.',
      'Birinchi guruh natijalari 64 dan 91 gacha sochilgan, ikkinchisiniki 75 dan 83 gacha. Ehtimollik ≈ 0,0282, yaʼni 3%: guruhlar rostdan ham har xil.',
      ['birinchi guruhning natijalari, masalan: A2:A6', 'ikkinchi guruhning natijalari, masalan: B2:B6'],
    ],
    ru: [
      'Даёт вероятность того, что разброс в двух группах одинаков.',
      'В первой группе баллы от 64 до 91, во второй от 75 до 83. Вероятность ≈ 0,0282, то есть 3 %: группы действительно разные.',
      ['баллы первой группы, например: A2:A6', 'баллы второй группы, например: B2:B6'],
    ],
    en: [
      'Gives the probability that two groups are spread alike.',
      'The points of the first group run from 64 to 91, those of the second from 75 to 83. The probability is ≈ 0.0282, or 3%: the groups really differ.',
      ['the points of the first group, e.g. A2:A6', 'the points of the second group, e.g. B2:B6'],
    ],
  },
  FACT: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=FACT(5)', r: 120 },
    uz: [
      'Sonning faktorialini hisoblaydi: 1 dan shu songacha boʻlgan sonlar koʻpaytmasi.',
      '5 kitobni javonga necha xil tartibda terish mumkin? 1 × 2 × 3 × 4 × 5 = 120.',
      ['manfiy boʻlmagan son, masalan: 5'],
    ],
    ru: [
      'Вычисляет факториал: произведение всех чисел от 1 до заданного.',
      'Сколькими способами можно расставить на полке 5 книг? 1 × 2 × 3 × 4 × 5 = 120.',
      ['неотрицательное число, например: 5'],
    ],
    en: [
      'Computes the factorial: the product of all numbers from 1 to the given one.',
      'In how many orders can 5 books stand on a shelf? 1 × 2 × 3 × 4 × 5 = 120.',
      ['a number that isn’t negative, e.g. 5'],
    ],
  },
  FACTDOUBLE: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=FACTDOUBLE(7)', r: 105 },
    uz: [
      'Qoʻsh faktorialni hisoblaydi: sonlar bittadan oralatib koʻpaytiriladi.',
      '7 × 5 × 3 × 1 = 105. Juft son berilsa, faqat juft sonlar koʻpaytiriladi.',
      ['qaysi sondan pastga tushiladi, masalan: 7'],
    ],
    ru: [
      'Вычисляет двойной факториал: числа перемножаются через одно.',
      '7 × 5 × 3 × 1 = 105. Для чётного числа перемножаются только чётные.',
      ['число, от которого спускаются вниз, например: 7'],
    ],
    en: [
      'Computes the double factorial: every second number is multiplied.',
      '7 × 5 × 3 × 1 = 105. For an even number only the even ones are multiplied.',
      ['the number to go down from, e.g. 7'],
    ],
  },
  FALSE: {
    c: 'logic',
    a: '',
    x: { t: [], f: '=FALSE()', r: false },
    uz: [
      'FALSE (yolgʻon) mantiqiy qiymatini beradi.',
      'Natija FALSE. IF ichida oddiygina FALSE deb yozish ham yetarli: =IF(A1>0;TRUE;FALSE).',
      [],
    ],
    ru: [
      'Даёт логическое значение FALSE (ложь).',
      'Результат FALSE. Внутри IF достаточно написать просто FALSE: =IF(A1>0;TRUE;FALSE).',
      [],
    ],
    en: [
      'Gives the logical value FALSE.',
      'The result is FALSE. Inside IF the plain word is enough: =IF(A1>0;TRUE;FALSE).',
      [],
    ],
  },
  FDIST: {
    c: 'stat',
    a: 'son,erkinlik1,erkinlik2',
    x: { t: [], f: '=FDIST(3;4;10)', r: 0.0723 },
    uz: [
      'F taqsimotning oʻng dumi; eski nomi, oʻrniga F.DIST.RT bor.',
      '4 va 10 erkinlik darajasida 3 dan katta nisbat tasodifan chiqishi ehtimolligi ≈ 0,0723.',
      [
        'solishtirilgan dispersiyalar nisbati, masalan: 3',
        'katta dispersiya uchun erkinlik darajasi, masalan: 4',
        'kichik dispersiya uchun erkinlik darajasi, masalan: 10',
      ],
    ],
    ru: [
      'Правый хвост F-распределения; старое имя, вместо него есть F.DIST.RT.',
      'При 4 и 10 степенях свободы вероятность случайно получить отношение больше 3 ≈ 0,0723.',
      [
        'отношение сравниваемых дисперсий, например: 3',
        'степени свободы для большей дисперсии, например: 4',
        'степени свободы для меньшей дисперсии, например: 10',
      ],
    ],
    en: [
      'The right tail of the F distribution; an older name, F.DIST.RT has taken its place.',
      'With 4 and 10 degrees of freedom the chance of a ratio above 3 by accident is ≈ 0.0723.',
      [
        'the ratio of the variances compared, e.g. 3',
        'the degrees of freedom of the larger variance, e.g. 4',
        'the degrees of freedom of the smaller variance, e.g. 10',
      ],
    ],
  },
  FILTER: {
    c: 'lookup',
    a: 'massiv,shart_m,[agar_bosh]',
    x: {
      t: [
        ['Sotuvchi', 'Shahar', 'Savdo'],
        ['Aziza', 'Toshkent', 34],
        ['Botir', 'Buxoro', 27],
        ['Dilnoza', 'Toshkent', 41],
        ['Jasur', 'Xiva', 19],
      ],
      f: '=FILTER(A2:A5;B2:B5="Toshkent";"hech kim")',
      r: [['Aziza'], ['Dilnoza']],
    },
    uz: [
      'Jadvaldan faqat shartga mos qatorlarni chiqaradi, natija pastga yoyiladi.',
      'Toshkentlik sotuvchilar kerak: Aziza va Dilnoza chiqadi. Hech kim topilmasa, «hech kim» deb yozilardi.',
      [
        'nimasi chiqariladi, masalan: A2:A5',
        'har bir qator uchun shart, masalan: B2:B5="Toshkent"',
        'hech narsa mos kelmasa nima yozilsin, masalan: "hech kim" (yozilmasa, xato chiqadi)',
      ],
    ],
    ru: [
      'Показывает только те строки таблицы, которые отвечают условию; результат разливается вниз.',
      'Нужны продавцы из Ташкента: появляются Азиза и Дилноза. Если бы никого не нашлось, было бы написано «hech kim» (никого).',
      [
        'что показывать, например: A2:A5',
        'условие для каждой строки, например: B2:B5="Toshkent"',
        'что написать, если ничего не подошло, например: "hech kim" (если не указано, будет ошибка)',
      ],
    ],
    en: [
      'Shows only the rows of a table that meet a condition; the result spills downwards.',
      'We want the sellers from Tashkent: Aziza and Dilnoza appear. If there were none, it would say “hech kim” (nobody).',
      [
        'what to show, e.g. A2:A5',
        'the condition for each row, e.g. B2:B5="Toshkent"',
        'what to say when nothing fits, e.g. "hech kim" (an error when left out)',
      ],
    ],
  },
  FIND: {
    c: 'text',
    a: 'izlanadi,matn,[boshi]',
    x: { t: [['Elektron pochta'], ['malika@pochta.uz']], f: '=FIND("@";A2)', r: 7 },
    uz: [
      'Matn ichida soʻz yoki belgi nechanchi oʻrinda turganini topadi; katta va kichik harfni farqlaydi.',
      'malika@pochta.uz manzilida «@» yettinchi belgi. LEFT bilan birga ishlatsangiz, undan oldingi ismni ajratib olasiz.',
      [
        'nima qidiriladi, masalan: "@"',
        'qayerdan qidiriladi, masalan: A2',
        'nechanchi belgidan boshlab qidiriladi (yozilmasa, boshidan)',
      ],
    ],
    ru: [
      'Находит, на каком месте в тексте стоит слово или знак; различает прописные и строчные буквы.',
      'В адресе malika@pochta.uz «@» — седьмой знак. Вместе с LEFT так можно отделить имя перед ним.',
      [
        'что искать, например: "@"',
        'где искать, например: A2',
        'с какого знака начинать поиск (если не указано, с начала)',
      ],
    ],
    en: [
      'Finds the place of a word or character in a text; capitals and small letters differ.',
      'In malika@pochta.uz the “@” is the seventh character. Together with LEFT you can take the name before it.',
      [
        'what to look for, e.g. "@"',
        'where to look, e.g. A2',
        'the character to start from (the beginning when left out)',
      ],
    ],
  },
  FINDB: {
    c: 'text',
    a: 'izlanadi,matn,[boshi]',
    x: { t: [], f: '=FINDB("qand";"Samarqand")', r: 6 },
    uz: [
      'FIND bilan bir xil ishlaydi: bu yerda oʻrin baytlarda emas, harflarda sanaladi.',
      '«Samarqand» soʻzida «qand» oltinchi harfdan boshlanadi.',
      [
        'qidirilayotgan boʻlak, masalan: "qand"',
        'u turgan soʻz, masalan: "Samarqand"',
        'qidiruv boshlanadigan harf (yozilmasa, birinchisi)',
      ],
    ],
    ru: [
      'Работает так же, как FIND: место здесь считается в буквах, а не в байтах.',
      'В слове «Samarqand» (Самарканд) часть «qand» начинается с шестой буквы.',
      [
        'искомая часть, например: "qand"',
        'слово, в котором она стоит, например: "Samarqand"',
        'буква, с которой начинается поиск (если не указана, первая)',
      ],
    ],
    en: [
      'Works just like FIND: places are counted in letters here, not in bytes.',
      'In “Samarqand” (Samarkand) the part “qand” begins at the sixth letter.',
      [
        'the part to look for, e.g. "qand"',
        'the word that holds it, e.g. "Samarqand"',
        'the letter to start from (the first when left out)',
      ],
    ],
  },
  FINV: {
    c: 'stat',
    a: 'ehtimol,erkinlik1,erkinlik2',
    x: { t: [], f: '=FINV(0.05;4;10)', r: 3.478 },
    uz: [
      'Oʻng dum ehtimolligi boʻyicha F taqsimot chegarasini topadi; eski nomi, oʻrniga F.INV.RT bor.',
      '0,05 ehtimollik, 4 va 10 erkinlik darajasi uchun chegara ≈ 3,478.',
      [
        'chegaradan oʻtish ehtimolligi, masalan: 0.05',
        'surat uchun erkinlik darajasi, masalan: 4',
        'maxraj uchun erkinlik darajasi, masalan: 10',
      ],
    ],
    ru: [
      'Находит границу F-распределения по вероятности правого хвоста; старое имя, вместо него есть F.INV.RT.',
      'Для вероятности 0,05 и 4 и 10 степеней свободы граница ≈ 3,478.',
      [
        'вероятность выйти за границу, например: 0.05',
        'степени свободы числителя, например: 4',
        'степени свободы знаменателя, например: 10',
      ],
    ],
    en: [
      'Finds the limit of the F distribution for the probability of the right tail; an older name, F.INV.RT has taken its place.',
      'For a probability of 0.05 with 4 and 10 degrees of freedom the limit is ≈ 3.478.',
      [
        'the probability of going beyond the limit, e.g. 0.05',
        'the degrees of freedom of the numerator, e.g. 4',
        'the degrees of freedom of the denominator, e.g. 10',
      ],
    ],
  },
  FISHER: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=FISHER(0.5)', r: 0.5493 },
    uz: [
      'Korrelyatsiya koeffitsiyentini solishtirish qulay boʻlgan songa aylantiradi (Fisher almashtirishi).',
      '0,5 koeffitsiyent 0,5493 boʻladi; shundan keyin uni boshqa koeffitsiyentlar bilan qoʻshib, oʻrtachasini olsa boʻladi.',
      ['korrelyatsiya koeffitsiyenti, −1 bilan 1 orasida, masalan: 0.5'],
    ],
    ru: [
      'Превращает коэффициент корреляции в число, удобное для сравнения (преобразование Фишера).',
      'Из коэффициента 0,5 получается 0,5493; такие числа можно складывать и усреднять.',
      ['коэффициент корреляции между −1 и 1, например: 0.5'],
    ],
    en: [
      'Turns a correlation coefficient into a number that is easy to compare (the Fisher transformation).',
      'The coefficient 0.5 becomes 0.5493; such numbers can be added and averaged.',
      ['a correlation coefficient between −1 and 1, e.g. 0.5'],
    ],
  },
  FISHERINV: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=FISHERINV(0.5493)', r: 0.5 },
    uz: [
      'FISHER funksiyasining teskarisi: sonni yana korrelyatsiya koeffitsiyentiga aylantiradi.',
      '0,5493 yana 0,5 koeffitsiyentga qaytadi.',
      ['FISHER bergan son, masalan: 0.5493'],
    ],
    ru: [
      'Обратная к FISHER: превращает число снова в коэффициент корреляции.',
      '0,5493 снова становится коэффициентом 0,5.',
      ['число, которое дала FISHER, например: 0.5493'],
    ],
    en: [
      'The reverse of FISHER: turns the number back into a correlation coefficient.',
      '0.5493 becomes the coefficient 0.5 again.',
      ['a number that FISHER gave, e.g. 0.5493'],
    ],
  },
  FIXED: {
    c: 'text',
    a: 'son,[xonalar],[bosh_tashla]',
    x: { t: [], f: '=FIXED(1234567.891;2)', r: '1 234 567,89' },
    uz: [
      'Sonni yaxlitlab, xonalari ajratilgan matnga aylantiradi; kasr qismi vergul bilan yoziladi.',
      '1234567.891 soni «1 234 567,89» matni boʻladi. Bu endi matn: kataklar yigʻindisiga kirmaydi, lekin gap ichiga qoʻyish qulay.',
      [
        'matnga aylantiriladigan son, masalan: 1234567.891',
        'verguldan keyin nechta raqam qoladi, masalan: 2 (yozilmasa ham 2)',
        'TRUE boʻlsa, xonalar orasiga boʻsh joy qoʻyilmaydi',
      ],
    ],
    ru: [
      'Округляет число и превращает его в текст с разделёнными разрядами; дробь пишется после запятой.',
      'Число 1234567.891 становится текстом «1 234 567,89». В сумму ячеек он не входит, зато его удобно вставить в предложение.',
      [
        'число, которое станет текстом, например: 1234567.891',
        'сколько цифр оставить после запятой, например: 2 (если не указано, тоже 2)',
        'при TRUE разряды не отделяются пробелами',
      ],
    ],
    en: [
      'Rounds a number and turns it into text with its thousands apart; a comma begins the fraction.',
      'The number 1234567.891 becomes the text “1 234 567,89”. Sums of cells leave it out, but it fits well into a sentence. (The comma and the spaces are the same in every language.)',
      [
        'the number to turn into text, e.g. 1234567.891',
        'how many digits stay after the comma, e.g. 2 (also 2 when left out)',
        'with TRUE there are no spaces between the thousands',
      ],
    ],
  },
}
