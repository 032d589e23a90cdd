// FLOOR to FVSCHEDULE.
import type { Volume } from '../record'

/**
 * Changing an example means changing `t`, `f`, `r` and the figures quoted in all three languages
 * together. FREQUENCY returns one row more than it has limits: 18 and 40 give 2, 2 and 1, the last
 * counting ages above 40, and a limit itself belongs to the lower group. Its one-element rows
 * leave column B empty. FORMULATEXT keeps its expected error as the string '#N/A', since A2 holds
 * a typed number. FV divides 0.18 by 12 to get 0.015 per month, and negating A2 makes the result
 * positive. FVSCHEDULE compounds 1000000 × 1.2 × 1.18 × 1.15 = 1628400.
 */
export const flToFv: Volume<'FL' | 'FO' | 'FR' | 'FT' | 'FV'> = {
  FLOOR: {
    c: 'math',
    a: 'son,karrali',
    x: { t: [], f: '=FLOOR(47300;1000)', r: 47000 },
    uz: [
      'Sonni berilgan qadamga karrali qilib pastga yaxlitlaydi.',
      'Bozorlik 47 300 soʻm chiqdi, sotuvchi 1 000 soʻmgacha pastga yaxlitladi: 47 000 soʻm.',
      ['toʻlanadigan summa, masalan: 47300', 'qaysi songa karrali boʻlsin, masalan: 1000'],
    ],
    ru: [
      'Округляет число вниз до кратного заданному шагу.',
      'Покупки вышли на 47 300 сумов, продавец округлил вниз до 1 000: 47 000 сумов.',
      ['сумма к оплате, например: 47300', 'чему должно быть кратно, например: 1000'],
    ],
    en: [
      'Rounds a number down to a multiple of the given step.',
      'The shopping came to 47,300 soʻm, and the seller rounded it down to the 1,000: 47,000 soʻm.',
      ['the amount to pay, e.g. 47300', 'the number it should be a multiple of, e.g. 1000'],
    ],
  },
  'FLOOR.MATH': {
    c: 'math',
    a: 'son,[karrali],[rejim]',
    x: { t: [], f: '=FLOOR.MATH(23;5)', r: 20 },
    uz: [
      'Sonni pastga, qadamga karrali songacha yaxlitlaydi; manfiy sonlar uchun yoʻnalishni tanlasa boʻladi.',
      '23 metr mato 5 metrlik boʻlaklarga kesiladi. Toʻla boʻlaklarga 20 metr ketadi, 3 metri ortib qoladi.',
      [
        'kesiladigan mato uzunligi, masalan: 23',
        'bitta boʻlak uzunligi, masalan: 5 (yozilmasa, 1)',
        'manfiy sonlarda: 0 — noldan uzoqqa, 1 — nolga qarab (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Округляет число вниз до кратного шагу; для отрицательных чисел можно выбрать направление.',
      '23 метра ткани режут на куски по 5 метров. На полные куски уйдёт 20 метров, 3 метра останутся.',
      [
        'длина ткани, которую режут, например: 23',
        'длина одного куска, например: 5 (если не указана, 1)',
        'у отрицательных чисел: 0 — от нуля, 1 — к нулю (если не указано, 0)',
      ],
    ],
    en: [
      'Rounds a number down to a multiple of the step; for negative numbers you can choose the direction.',
      '23 metres of cloth are cut into pieces of 5 metres. The full pieces take 20 metres, and 3 are left over.',
      [
        'the length of the cloth, e.g. 23',
        'the length of one piece, e.g. 5 (1 when left out)',
        'with negative numbers: 0 — away from zero, 1 — towards zero (0 when left out)',
      ],
    ],
  },
  'FLOOR.PRECISE': {
    c: 'math',
    a: 'son,[karrali]',
    x: { t: [], f: '=FLOOR.PRECISE(-7;3)', r: -9 },
    uz: [
      'Sonni qadamga karrali songacha doim pastga yaxlitlaydi, qadamning ishorasi ahamiyatsiz.',
      'Termometr −7° koʻrsatdi, shkala har 3 gradusda. −7 dan pastdagi eng yaqin belgi −9.',
      ['termometr koʻrsatgan son, masalan: -7', 'shkala oraligʻi, masalan: 3 (yozilmasa, 1)'],
    ],
    ru: [
      'Всегда округляет вниз до кратного шагу, знак шага не важен.',
      'Термометр показал −7°, деления идут через 3 градуса. Ближайшее деление ниже −7 — это −9.',
      ['что показал термометр, например: -7', 'расстояние между делениями, например: 3 (если не указано, 1)'],
    ],
    en: [
      'Always rounds down to a multiple of the step, whatever the sign of the step.',
      'A thermometer shows −7° and has a mark every 3 degrees. The nearest mark below −7 is −9.',
      ['what the thermometer shows, e.g. -7', 'the distance between the marks, e.g. 3 (1 when left out)'],
    ],
  },
  FORECAST: {
    c: 'stat',
    a: 'yangi_x,qiymatlar_y,qiymatlar_x',
    x: {
      t: [
        ['Oy', 'Savdo'],
        [1, 20],
        [2, 24],
        [3, 28],
      ],
      f: '=FORECAST(4;B2:B4;A2:A4)',
      r: 32,
    },
    uz: [
      'Toʻgʻri chiziq boʻyicha keyingi qiymatni bashorat qiladi; FORECAST.LINEAR bilan bir xil.',
      'Savdo har oy 4 ga oshgan: 20, 24, 28. Shunday davom etsa, 4-oyda 32 boʻladi.',
      [
        'bashorat kerak boʻlgan oy, masalan: 4',
        'oʻtgan oylardagi savdo, masalan: B2:B4',
        'oʻtgan oylarning raqamlari, masalan: A2:A4',
      ],
    ],
    ru: [
      'Предсказывает следующее значение по прямой линии; то же, что FORECAST.LINEAR.',
      'Продажи росли на 4 каждый месяц: 20, 24, 28. Если так пойдёт дальше, в 4-м месяце будет 32.',
      [
        'месяц, для которого нужен прогноз, например: 4',
        'продажи прошлых месяцев, например: B2:B4',
        'номера прошлых месяцев, например: A2:A4',
      ],
    ],
    en: [
      'Predicts the next value along a straight line; the same as FORECAST.LINEAR.',
      'Sales grew by 4 every month: 20, 24, 28. If that goes on, month 4 will bring 32.',
      [
        'the month to predict, e.g. 4',
        'the sales of past months, e.g. B2:B4',
        'the numbers of the past months, e.g. A2:A4',
      ],
    ],
  },
  'FORECAST.LINEAR': {
    c: 'stat',
    a: 'yangi_x,qiymatlar_y,qiymatlar_x',
    x: {
      t: [
        ['Oy', 'Savdo'],
        [1, 20],
        [2, 24],
        [3, 28],
      ],
      f: '=FORECAST.LINEAR(4;B2:B4;A2:A4)',
      r: 32,
    },
    uz: [
      'Oldingi qiymatlardan toʻgʻri chiziq oʻtkazib, yangi nuqtadagi qiymatni topadi.',
      'Chiziq 16 dan boshlanib, har oyda 4 ga koʻtariladi. 4-oy uchun 16 + 4 × 4 = 32.',
      [
        'qiymati nomaʼlum oy, masalan: 4',
        'maʼlum savdo sonlari, masalan: B2:B4',
        'ular tegishli oylar, masalan: A2:A4',
      ],
    ],
    ru: [
      'Проводит прямую через прежние значения и находит значение в новой точке.',
      'Линия начинается с 16 и каждый месяц поднимается на 4. Для 4-го месяца 16 + 4 × 4 = 32.',
      [
        'месяц с неизвестным значением, например: 4',
        'известные продажи, например: B2:B4',
        'месяцы, к которым они относятся, например: A2:A4',
      ],
    ],
    en: [
      'Draws a straight line through earlier values and finds the value at a new point.',
      'The line starts at 16 and rises by 4 every month. For month 4 that is 16 + 4 × 4 = 32.',
      [
        'the month whose value isn’t known, e.g. 4',
        'the known sales, e.g. B2:B4',
        'the months they belong to, e.g. A2:A4',
      ],
    ],
  },
  FORMULATEXT: {
    c: 'info',
    a: 'havola',
    x: { t: [['Narx'], [15000]], f: '=FORMULATEXT(A2)', r: '#N/A' },
    uz: [
      'Katakdagi formulani matn qilib koʻrsatadi.',
      'A2 katagida formula emas, qoʻlda yozilgan 15 000 soni turibdi, shuning uchun #N/A chiqadi. Formula boʻlganda «=B2*C2» kabi yozuv koʻrinardi.',
      ['formulasi koʻrsatiladigan katak, masalan: A2'],
    ],
    ru: [
      'Показывает формулу ячейки как текст.',
      'В ячейке A2 не формула, а введённое вручную число 15 000, поэтому выходит #N/A. Будь там формула, мы увидели бы запись вроде «=B2*C2».',
      ['ячейка, формулу которой показать, например: A2'],
    ],
    en: [
      'Shows the formula of a cell as text.',
      'Cell A2 holds no formula but the typed number 15,000, which gives #N/A. For a formula you would read something like “=B2*C2”.',
      ['the cell whose formula is shown, e.g. A2'],
    ],
  },
  FREQUENCY: {
    c: 'stat',
    a: 'massiv,chegaralar',
    x: {
      t: [['Yosh', 'Chegara'], [15, 18], [22, 40], [35], [47], [16]],
      f: '=FREQUENCY(A2:A6;B2:B3)',
      r: [[2], [2], [1]],
    },
    uz: [
      'Sonlar berilgan chegaralar orasiga nechtadan tushishini sanaydi, natija ustun boʻlib yoyiladi.',
      'Chegaralar 18 va 40 yosh. 18 yoshgacha 2 kishi (15 va 16), 40 yoshgacha yana 2 kishi (22 va 35), undan kattasi 1 kishi (47).',
      ['guruhlanadigan sonlar, masalan: A2:A6', 'guruhlarning yuqori chegaralari, masalan: B2:B3'],
    ],
    ru: [
      'Считает, сколько чисел попадает между заданными границами; результат разливается столбцом.',
      'Границы — 18 и 40 лет. До 18 лет 2 человека (15 и 16), до 40 ещё 2 (22 и 35), старше один (47).',
      ['числа, которые делят на группы, например: A2:A6', 'верхние границы групп, например: B2:B3'],
    ],
    en: [
      'Counts how many numbers fall between given limits; the result spills as a column.',
      'The limits are the ages 18 and 40. Up to 18 there are 2 people (15 and 16), up to 40 another 2 (22 and 35), and 1 is older (47).',
      ['the numbers to put into groups, e.g. A2:A6', 'the upper limits of the groups, e.g. B2:B3'],
    ],
  },
  FTEST: {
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
      f: '=FTEST(A2:A6;B2:B6)',
      r: 0.0282,
    },
    uz: [
      'Ikki guruh dispersiyasi tengligini tekshiradi; eski nomi, oʻrniga F.TEST bor.',
      'Ehtimollik ≈ 0,0282, bu 0,05 dan kichik: guruhlarning tarqoqligini bir xil deb boʻlmaydi.',
      ['bitta guruh natijalari, masalan: A2:A6', 'u bilan solishtiriladigan guruh, masalan: B2:B6'],
    ],
    ru: [
      'Проверяет, равны ли дисперсии двух групп; старое имя, вместо него есть F.TEST.',
      'Вероятность ≈ 0,0282 меньше 0,05: считать разброс в группах одинаковым нельзя.',
      ['результаты одной группы, например: A2:A6', 'группа, с которой её сравнивают, например: B2:B6'],
    ],
    en: [
      'Checks whether the variances of two groups are equal; an older name, F.TEST has taken its place.',
      'The probability ≈ 0.0282 is below 0.05: the groups can’t be taken as spread alike.',
      ['the results of one group, e.g. A2:A6', 'the group to compare it with, e.g. B2:B6'],
    ],
  },
  FV: {
    c: 'fin',
    a: 'stavka,davrlar,tolov,[joriy],[turi]',
    x: {
      t: [
        ['Oylik badal', 'Yillik stavka', 'Oylar'],
        [500000, 0.18, 24],
      ],
      f: '=FV(B2/12;C2;-A2)',
      r: 14316760.4,
    },
    uz: [
      'Har davrda bir xil pul qoʻyib borilsa, oxirida qancha yigʻilishini hisoblaydi.',
      'Har oy 500 000 soʻm qoʻyiladi, stavka yillik 18%, muddat 24 oy: taxminan 14 316 760 soʻm yigʻiladi. Choʻntakdan chiqqan pul manfiy yoziladi, shunda natija musbat boʻladi.',
      [
        'bir davrdagi stavka, masalan: B2/12',
        'necha marta pul qoʻyiladi, masalan: C2',
        'har davrda qoʻyiladigan pul, masalan: -A2',
        'boshida turgan pul (yozilmasa, 0)',
        'badal qachon qoʻyiladi: 0 — davr oxirida, 1 — boshida (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает, сколько накопится, если каждый период откладывать одинаковую сумму.',
      'Каждый месяц откладывают 500 000 сумов под 18 % годовых, 24 месяца: накопится примерно 14 316 760 сумов. Деньги, которые вы отдаёте, пишутся с минусом, тогда результат положительный.',
      [
        'ставка за один период, например: B2/12',
        'сколько раз откладывают, например: C2',
        'сумма, которую откладывают каждый период, например: -A2',
        'сколько было в начале (если не указано, 0)',
        'когда вносят деньги: 0 — в конце периода, 1 — в начале (если не указано, 0)',
      ],
    ],
    en: [
      'Computes how much there will be in the end if the same amount is put aside every period.',
      '500,000 soʻm are put aside every month at 18% a year for 24 months: about 14,316,760 soʻm come together. Money you hand over is written with a minus, so that the result is positive.',
      [
        'the rate of one period, e.g. B2/12',
        'how many times money is put aside, e.g. C2',
        'the amount put aside each period, e.g. -A2',
        'what was there at the start (0 when left out)',
        'when the money goes in: 0 — end of the period, 1 — beginning (0 when left out)',
      ],
    ],
  },
  FVSCHEDULE: {
    c: 'fin',
    a: 'joriy,stavkalar',
    x: {
      t: [
        ['Yil', 'Stavka'],
        [1, 0.2],
        [2, 0.18],
        [3, 0.15],
      ],
      f: '=FVSCHEDULE(1000000;B2:B4)',
      r: 1628400,
    },
    uz: [
      'Stavka har davrda oʻzgarsa, omonat oxirida qancha boʻlishini hisoblaydi.',
      '1 mln soʻmga birinchi yil 20%, keyin 18% va 15% qoʻshiladi: 1 200 000, keyin 1 416 000, oxirida 1 628 400 soʻm.',
      ['boshlangʻich omonat, masalan: 1000000', 'yillar boʻyicha stavkalar, masalan: B2:B4'],
    ],
    ru: [
      'Считает, сколько станет на вкладе, если ставка меняется от периода к периоду.',
      'На 1 млн сумов в первый год начисляют 20 %, потом 18 % и 15 %: 1 200 000, затем 1 416 000 и в конце 1 628 400 сумов.',
      ['начальный вклад, например: 1000000', 'ставки по годам, например: B2:B4'],
    ],
    en: [
      'Computes what savings grow to when the rate changes from period to period.',
      '1 million soʻm earns 20% in the first year, then 18% and 15%: 1,200,000, then 1,416,000 and in the end 1,628,400 soʻm.',
      ['the savings at the start, e.g. 1000000', 'the rates year by year, e.g. B2:B4'],
    ],
  },
}
