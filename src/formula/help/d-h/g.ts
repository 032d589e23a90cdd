// GAMMA to GROWTH.
import type { Volume } from '../record'

/**
 * Holds the help records for the G functions from GAMMA to GROWTH as plain data, keyed by function
 * name. Each record joins a category, a comma-separated signature, a runnable example and three
 * language tuples: summary, worked example, argument notes. The notes follow signature order, and
 * a repeating argument adds none, so `son,son...` in GCD takes one note. Formulas separate
 * arguments with semicolons, and their ranges point into the example's own table, whose header is
 * row 1: GEOMEAN reads B2:B3, 2 and 4.5, and gives √9 = 3. Changing a formula, table or result
 * means changing the numbers told in all three languages.
 */
export const g: Volume<'G'> = {
  GAMMA: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=GAMMA(5)', r: 24 },
    uz: [
      'Faktorialni kasr sonlarga ham kengaytiradigan gamma funksiya; butun n uchun bu (n − 1) sonining faktoriali.',
      'GAMMA(5) = 1 × 2 × 3 × 4 = 24.',
      ['musbat son, kasr ham boʻlishi mumkin, masalan: 5'],
    ],
    ru: [
      'Гамма-функция: распространяет факториал на дробные числа; для целого n это факториал (n − 1).',
      'GAMMA(5) = 1 × 2 × 3 × 4 = 24.',
      ['положительное число, можно и дробное, например: 5'],
    ],
    en: [
      'The gamma function, which extends the factorial to fractions; for a whole n it is the factorial of (n − 1).',
      'GAMMA(5) = 1 × 2 × 3 × 4 = 24.',
      ['a positive number, fractions too, e.g. 5'],
    ],
  },
  'GAMMA.DIST': {
    c: 'stat',
    a: 'son,alfa,beta,jamlanma',
    x: { t: [], f: '=GAMMA.DIST(4;2;3;TRUE)', r: 0.3849 },
    uz: [
      'Ketma-ket bir necha voqeagacha qancha kutilishi ehtimolligini hisoblaydi (gamma taqsimot).',
      'Doʻkonga har 3 daqiqada oʻrtacha bitta xaridor kiradi. Ikkinchisi 4 daqiqa ichida kirishi ehtimolligi ≈ 0,3849.',
      [
        'necha daqiqa kutiladi, masalan: 4',
        'nechanchi voqea kutilyapti, masalan: 2',
        'ikki voqea orasidagi oʻrtacha vaqt, masalan: 3',
        'TRUE — shu vaqt ichida boʻlish ehtimolligi, FALSE — zichlik',
      ],
    ],
    ru: [
      'Считает, как долго придётся ждать несколько событий подряд (гамма-распределение).',
      'В магазин заходит в среднем один покупатель за 3 минуты. Вероятность, что второй войдёт в пределах 4 минут, ≈ 0,3849.',
      [
        'сколько минут ждут, например: 4',
        'какое по счёту событие ждут, например: 2',
        'среднее время между событиями, например: 3',
        'TRUE — вероятность, что это случится за такое время, FALSE — плотность',
      ],
    ],
    en: [
      'Computes how long it takes until several events have happened (the gamma distribution).',
      'On average one customer enters a shop every 3 minutes. The chance that the second one comes within 4 minutes is ≈ 0.3849.',
      [
        'how many minutes you wait, e.g. 4',
        'which event you wait for, e.g. 2',
        'the average time between two events, e.g. 3',
        'TRUE — the chance that it happens in this time, FALSE — the density',
      ],
    ],
  },
  'GAMMA.INV': {
    c: 'stat',
    a: 'ehtimol,alfa,beta',
    x: { t: [], f: '=GAMMA.INV(0.5;2;3)', r: 5.035 },
    uz: [
      'GAMMA.DIST funksiyasining teskarisi: ehtimollik boʻyicha vaqtni topadi.',
      'Ikkinchi xaridor kelishini yarim ehtimollik bilan kutsak, taxminan 5,04 daqiqa kerak.',
      [
        'qanday ehtimollik bilan, masalan: 0.5',
        'nechanchi xaridor kutilyapti, masalan: 2',
        'xaridorlar orasidagi oʻrtacha vaqt, masalan: 3',
      ],
    ],
    ru: [
      'Обратная к GAMMA.DIST: находит время по вероятности.',
      'Чтобы дождаться второго покупателя с вероятностью одна вторая, нужно примерно 5,04 минуты.',
      [
        'с какой вероятностью, например: 0.5',
        'какого по счёту покупателя ждут, например: 2',
        'среднее время между покупателями, например: 3',
      ],
    ],
    en: [
      'The reverse of GAMMA.DIST: finds the time for a probability.',
      'To see the second customer with a probability of one half you have to wait about 5.04 minutes.',
      [
        'with what probability, e.g. 0.5',
        'which customer you wait for, e.g. 2',
        'the average time between customers, e.g. 3',
      ],
    ],
  },
  GAMMADIST: {
    c: 'stat',
    a: 'son,alfa,beta,jamlanma',
    x: { t: [], f: '=GAMMADIST(4;2;3;TRUE)', r: 0.3849 },
    uz: [
      'Gamma taqsimot ehtimolligi; eski nomi, yangi jadvallarda GAMMA.DIST yozing.',
      'Avtobuslar har 3 daqiqada keladi. Ikkinchisi koʻpi bilan 4 daqiqada kelishi ehtimolligi ≈ 0,3849.',
      [
        'bekatda oʻtgan vaqt, masalan: 4',
        'kerakli avtobus nechanchi, masalan: 2',
        'avtobuslar oraligʻi, masalan: 3',
        'TRUE — koʻpi bilan shuncha vaqt ketishi ehtimolligi, FALSE — egri chiziq balandligi',
      ],
    ],
    ru: [
      'Вероятность по гамма-распределению; старое имя, в новых таблицах пишите GAMMA.DIST.',
      'Автобусы ходят каждые 3 минуты. Вероятность, что второй придёт не позже чем через 4 минуты, ≈ 0,3849.',
      [
        'время, проведённое на остановке, например: 4',
        'какой по счёту автобус нужен, например: 2',
        'промежуток между автобусами, например: 3',
        'TRUE — вероятность уложиться в это время, FALSE — высота кривой',
      ],
    ],
    en: [
      'The probability of the gamma distribution; an older name, in new sheets write GAMMA.DIST.',
      'A bus comes every 3 minutes. The chance that the second one comes after 4 minutes at the latest is ≈ 0.3849.',
      [
        'the time spent at the stop, e.g. 4',
        'which bus you need, e.g. 2',
        'the interval between the buses, e.g. 3',
        'TRUE — the chance that this time is enough, FALSE — the height of the curve',
      ],
    ],
  },
  GAMMAINV: {
    c: 'stat',
    a: 'ehtimol,alfa,beta',
    x: { t: [], f: '=GAMMAINV(0.5;2;3)', r: 5.035 },
    uz: [
      'Ehtimollik boʻyicha gamma taqsimot qiymatini topadi; eski nomi, yangi jadvallarda GAMMA.INV yozing.',
      'Ikkinchi avtobus 0,5 ehtimollik bilan taxminan 5,04 daqiqagacha keladi.',
      [
        'kutish ehtimolligi, masalan: 0.5',
        'kutilayotgan avtobus nechanchi, masalan: 2',
        'ikki avtobus orasidagi daqiqalar, masalan: 3',
      ],
    ],
    ru: [
      'Находит значение гамма-распределения по вероятности; старое имя, в новых таблицах пишите GAMMA.INV.',
      'Второй автобус с вероятностью 0,5 придёт в пределах примерно 5,04 минуты.',
      [
        'вероятность дождаться, например: 0.5',
        'какой автобус по счёту ждут, например: 2',
        'сколько минут между автобусами, например: 3',
      ],
    ],
    en: [
      'Finds the value of the gamma distribution for a probability; an older name, in new sheets write GAMMA.INV.',
      'With a probability of 0.5 the second bus comes within about 5.04 minutes.',
      [
        'the probability of seeing it, e.g. 0.5',
        'which bus is awaited, e.g. 2',
        'the minutes between two buses, e.g. 3',
      ],
    ],
  },
  GAMMALN: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=GAMMALN(5)', r: 3.1781 },
    uz: [
      'Gamma funksiyaning natural logarifmini hisoblaydi: juda katta faktoriallar bilan ishlashda qulay.',
      'GAMMA(5) = 24, LN(24) ≈ 3,1781.',
      ['gamma funksiyaga beriladigan musbat son, masalan: 5'],
    ],
    ru: [
      'Вычисляет натуральный логарифм гамма-функции: удобно для очень больших факториалов.',
      'GAMMA(5) = 24, LN(24) ≈ 3,1781.',
      ['положительное число для гамма-функции, например: 5'],
    ],
    en: [
      'Computes the natural logarithm of the gamma function, which helps with very large factorials.',
      'GAMMA(5) = 24, and LN(24) ≈ 3.1781.',
      ['a positive number for the gamma function, e.g. 5'],
    ],
  },
  'GAMMALN.PRECISE': {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=GAMMALN.PRECISE(5)', r: 3.1781 },
    uz: [
      'GAMMALN bilan bir xil natija beradi.',
      '5 soni uchun GAMMA 24 ni beradi, uning natural logarifmi ≈ 3,1781.',
      ['logarifmi olinadigan gamma funksiyaning argumenti, masalan: 5'],
    ],
    ru: [
      'Даёт тот же результат, что и GAMMALN.',
      'Для числа 5 GAMMA даёт 24, натуральный логарифм этого ≈ 3,1781.',
      ['аргумент гамма-функции, от которой берётся логарифм, например: 5'],
    ],
    en: [
      'Gives the same result as GAMMALN.',
      'For 5 GAMMA gives 24, whose natural logarithm is ≈ 3.1781.',
      ['the argument of the gamma function behind the logarithm, e.g. 5'],
    ],
  },
  GAUSS: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=GAUSS(1)', r: 0.3413 },
    uz: [
      'Normal taqsimotda qiymat oʻrtacha bilan berilgan nuqta orasida boʻlishi ehtimolligini beradi.',
      'Oʻrtachadan bitta standart ogʻish yuqorigacha boʻlgan odamlar ulushi ≈ 0,3413, yaʼni 34%.',
      ['oʻrtachadan necha standart ogʻish uzoqda, masalan: 1'],
    ],
    ru: [
      'Даёт вероятность, что нормальная величина окажется между средним и заданной точкой.',
      'Доля людей от среднего до одного стандартного отклонения выше ≈ 0,3413, то есть 34 %.',
      ['на сколько стандартных отклонений от среднего, например: 1'],
    ],
    en: [
      'Gives the probability that a normal value lies between the average and a given point.',
      'The share of people from the average up to one standard deviation above it is ≈ 0.3413, or 34%.',
      ['how many standard deviations from the average, e.g. 1'],
    ],
  },
  GCD: {
    c: 'math',
    a: 'son,son...',
    x: { t: [], f: '=GCD(24;36)', r: 12 },
    uz: [
      'Sonlarning eng katta umumiy boʻluvchisini topadi.',
      '24 ta olma va 36 ta nok qoldiqsiz teng toʻplamlarga boʻlinadi. Eng koʻpi 12 ta toʻplam: har birida 2 olma va 3 nok.',
      ['boʻlinadigan butun son, masalan: 24 (keyin boshqalari)'],
    ],
    ru: [
      'Находит наибольший общий делитель чисел.',
      '24 яблока и 36 груш раскладывают поровну без остатка. Самое большее выйдет 12 наборов: в каждом 2 яблока и 3 груши.',
      ['целое число, которое делят, например: 24 (дальше остальные)'],
    ],
    en: [
      'Finds the greatest common divisor of numbers.',
      '24 apples and 36 pears are shared out evenly with nothing left. At most there are 12 sets, each with 2 apples and 3 pears.',
      ['a whole number to divide, e.g. 24 (others follow)'],
    ],
  },
  GEOMEAN: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Yil', 'Oʻsish'],
        ['Birinchi', 2],
        ['Ikkinchi', 4.5],
      ],
      f: '=GEOMEAN(B2:B3)',
      r: 3,
    },
    uz: [
      'Sonlarning oʻrtacha geometrigini topadi; oʻsish surʼatlarini oʻrtachalashda ishlatiladi.',
      'Onlayn doʻkon mijozlari birinchi yil 2 marta, ikkinchi yil 4,5 marta koʻpaydi. 2 × 4,5 = 9, ildizi 3: yiliga oʻrtacha 3 marta.',
      ['oʻsish surʼatlari kabi musbat sonlar, masalan: B2:B3'],
    ],
    ru: [
      'Находит среднее геометрическое; им усредняют темпы роста.',
      'Клиентов у интернет-магазина в первый год стало больше в 2 раза, во второй — в 4,5. 2 × 4,5 = 9, корень 3: в среднем в 3 раза за год.',
      ['положительные числа, например темпы роста: B2:B3'],
    ],
    en: [
      'Finds the geometric mean, which is the right average for rates of growth.',
      'An online shop had 2 times as many customers after the first year and 4.5 times as many after the second. 2 × 4.5 = 9, whose root is 3: on average 3 times a year.',
      ['positive numbers such as rates of growth, e.g. B2:B3'],
    ],
  },
  GESTEP: {
    c: 'eng',
    a: 'son,[qadam]',
    x: { t: [], f: '=GESTEP(7;5)', r: 1 },
    uz: [
      'Son chegaraga yetgan boʻlsa 1, yetmagan boʻlsa 0 beradi.',
      'Mukofot uchun 5 ta shartnoma kerak edi, Malika 7 ta tuzdi: natija 1. Bunday birlarni qoʻshib, nechta odam yetganini bilsa boʻladi.',
      ['tekshiriladigan natija, masalan: 7', 'yetish kerak boʻlgan chegara, masalan: 5 (yozilmasa, 0)'],
    ],
    ru: [
      'Даёт 1, если число достигло порога, и 0, если нет.',
      'Для премии нужно 5 договоров, Малика заключила 7: результат 1. Сложив такие единицы, узнаете, сколько человек справились.',
      ['проверяемый результат, например: 7', 'порог, которого надо достичь, например: 5 (если не указан, 0)'],
    ],
    en: [
      'Gives 1 if a number has reached a limit and 0 if it hasn’t.',
      'A bonus takes 5 contracts, and Malika has signed 7: the result is 1. Add up such ones and you know how many people made it.',
      ['the result to check, e.g. 7', 'the limit to reach, e.g. 5 (0 when left out)'],
    ],
  },
  GROWTH: {
    c: 'stat',
    a: 'qiymatlar_y,[qiymatlar_x],[yangi_x],[doimiy]',
    x: {
      t: [
        ['Oy', 'Obunachilar'],
        [1, 100],
        [2, 200],
        [3, 400],
      ],
      f: '=GROWTH(B2:B4;A2:A4;4)',
      r: 800,
    },
    uz: [
      'Karrali oʻsishni davom ettirib, keyingi qiymatni bashorat qiladi.',
      'Obunachilar har oy 2 baravar koʻpaygan: 100, 200, 400. Shu surʼatda 4-oyda 800 ta boʻladi.',
      [
        'maʼlum obunachilar soni, hammasi musbat, masalan: B2:B4',
        'ular qaysi oylarga tegishli, masalan: A2:A4 (yozilmasa, 1, 2, 3…)',
        'bashorat qilinadigan oy, masalan: 4 (yozilmasa, maʼlum oylarning oʻzi)',
        'FALSE — egri chiziq 1 dan boshlanadi, TRUE — boshlanishi hisoblanadi (yozilmasa, TRUE)',
      ],
    ],
    ru: [
      'Продолжает рост в одно и то же число раз и предсказывает следующее значение.',
      'Подписчиков каждый месяц становилось вдвое больше: 100, 200, 400. При таком темпе в 4-м месяце их будет 800.',
      [
        'известное число подписчиков, все больше нуля, например: B2:B4',
        'к каким месяцам оно относится, например: A2:A4 (если не указано, 1, 2, 3…)',
        'месяц, для которого нужен прогноз роста, например: 4 (если не указан, сами известные месяцы)',
        'FALSE — кривая начинается с 1, TRUE — начало вычисляется (если не указано, TRUE)',
      ],
    ],
    en: [
      'Carries on a growth by the same factor and predicts the next value.',
      'Every month there were twice as many subscribers: 100, 200, 400. At this pace there will be 800 in month 4.',
      [
        'the known numbers of subscribers, all above zero, e.g. B2:B4',
        'the months they belong to, e.g. A2:A4 (1, 2, 3… when left out)',
        'the month to predict the growth for, e.g. 4 (the known months when left out)',
        'FALSE — the curve starts from 1, TRUE — its start is computed (TRUE when left out)',
      ],
    ],
  },
}
