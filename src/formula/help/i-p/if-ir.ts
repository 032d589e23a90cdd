// IF to IRR.
import type { Volume } from '../record'

/**
 * In each record a lists the arguments: brackets mean optional, dots repeated. The first row of
 * x.t is row 1 of the sheet, so data start at row 2: B2 of IF is 72. Nothing here computes r from
 * t and f; whoever changes an example must change r and the explanations in all three languages.
 * INT shows the chain: 17 / 2.5 = 6.8, so r is 6. Notes follow the order of the arguments, but a
 * repeated one has none of its own: IFS lists four arguments and three notes, and argHint gives
 * the last the note of its first time.
 */
export const ifToIr: Volume<'IF' | 'IN' | 'IP' | 'IR'> = {
  IF: {
    c: 'logic',
    a: 'mantiq,[rost],[yolgon]',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Aziza', 72],
      ],
      f: '=IF(B2>=60;"oʻtdi";"oʻtmadi")',
      r: 'oʻtdi',
    },
    uz: [
      'Shart bajarilsa bir javobni, bajarilmasa boshqasini beradi.',
      'Oʻtish uchun 60 ball kerak, Aziza 72 ball olgan: «oʻtdi». 60 dan kam boʻlganda «oʻtmadi» chiqardi.',
      [
        'tekshiriladigan shart, masalan: B2>=60',
        'shart bajarilsa nima chiqsin, masalan: "oʻtdi"',
        'bajarilmasa nima chiqsin, masalan: "oʻtmadi" (yozilmasa, FALSE)',
      ],
    ],
    ru: [
      'Даёт один ответ, если условие выполнено, и другой, если нет.',
      'Чтобы сдать, нужно 60 баллов, у Азизы 72: «oʻtdi» (сдала). Меньше 60 дало бы «oʻtmadi» (не сдала).',
      [
        'условие, которое проверяется, например: B2>=60',
        'что показать, если условие выполнено, например: "oʻtdi"',
        'что показать, если не выполнено, например: "oʻtmadi" (если не указано, FALSE)',
      ],
    ],
    en: [
      'Gives one answer if a condition is met and another if it isn’t.',
      'It takes 60 points to pass, and Aziza has 72: “oʻtdi” (passed). Fewer than 60 would give “oʻtmadi” (failed).',
      [
        'the condition to check, e.g. B2>=60',
        'what to show when it is met, e.g. "oʻtdi"',
        'what to show when it isn’t, e.g. "oʻtmadi" (FALSE when left out)',
      ],
    ],
  },
  IFERROR: {
    c: 'logic',
    a: 'qiymat,xato',
    x: {
      t: [
        ['Mahsulot', 'Summa', 'Soni'],
        ['Asal', 240000, 0],
      ],
      f: '=IFERROR(B2/C2;"soni yoʻq")',
      r: 'soni yoʻq',
    },
    uz: [
      'Hisobda xato chiqsa, uning oʻrniga siz aytgan javobni koʻrsatadi; xato boʻlmasa, natijaning oʻzini.',
      'Asal uchun 240 000 soʻm toʻlangan, lekin soni 0 turibdi. Nolga boʻlib boʻlmaydi, shuning uchun #DIV/0! oʻrniga «soni yoʻq» chiqadi.',
      ['hisoblanadigan ifoda, masalan: B2/C2', 'xato oʻrniga nima chiqsin, masalan: "soni yoʻq"'],
    ],
    ru: [
      'Если в расчёте ошибка, показывает вместо неё ваш ответ; если ошибки нет, сам результат.',
      'За мёд заплачено 240 000 сумов, но количество стоит 0. На ноль делить нельзя, поэтому вместо #DIV/0! видно «soni yoʻq» (нет количества).',
      ['выражение, которое считается, например: B2/C2', 'что показать вместо ошибки, например: "soni yoʻq"'],
    ],
    en: [
      'Shows your own answer in place of an error, and the result itself when there is none.',
      '240,000 soʻm were paid for honey, but the quantity says 0. Nothing can be divided by zero, so “soni yoʻq” (no quantity) appears in place of #DIV/0!.',
      ['the calculation, e.g. B2/C2', 'what to show in place of an error, e.g. "soni yoʻq"'],
    ],
  },
  IFNA: {
    c: 'logic',
    a: 'qiymat,xato',
    x: {
      t: [
        ['Mahsulot', 'Narx'],
        ['Olma', 12000],
        ['Nok', 15000],
      ],
      f: '=IFNA(VLOOKUP("Behi";A2:B3;2;FALSE);"narxi yoʻq")',
      r: 'narxi yoʻq',
    },
    uz: [
      'Faqat «topilmadi» (#N/A) xatosi oʻrniga javob beradi, boshqa xatolar koʻrinib turadi.',
      'Narxlar roʻyxatida behi yoʻq. VLOOKUP uni topolmaydi, shuning uchun «narxi yoʻq» deb yoziladi.',
      [
        'qidiruv formulasi, masalan: VLOOKUP("Behi";A2:B3;2;FALSE)',
        'topilmaganda nima chiqsin, masalan: "narxi yoʻq"',
      ],
    ],
    ru: [
      'Даёт ответ только вместо ошибки «не найдено» (#N/A), остальные ошибки остаются видны.',
      'Айвы («Behi») в прайс-листе нет. VLOOKUP её не находит, поэтому пишется «narxi yoʻq» (цены нет).',
      [
        'формула поиска, например: VLOOKUP("Behi";A2:B3;2;FALSE)',
        'что показать, если не найдено, например: "narxi yoʻq"',
      ],
    ],
    en: [
      'Replaces only the error “not found” (#N/A); other errors stay visible.',
      'There is no quince (“Behi”) in the price list. VLOOKUP can’t find it, so the cell says “narxi yoʻq” (no price).',
      [
        'the lookup formula, e.g. VLOOKUP("Behi";A2:B3;2;FALSE)',
        'what to show when nothing is found, e.g. "narxi yoʻq"',
      ],
    ],
  },
  IFS: {
    c: 'logic',
    a: 'mantiq,rost,mantiq,rost...',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Botir', 78],
      ],
      f: '=IFS(B2>=86;"aʼlo";B2>=71;"yaxshi";B2>=56;"qoniqarli";TRUE;"qayta topshiradi")',
      r: 'yaxshi',
    },
    uz: [
      'Shartlarni birma-bir tekshirib, birinchi bajarilganining javobini beradi; ichma-ich IF yozishdan qulay.',
      'Botir 78 ball olgan. 86 ga yetmadi, lekin 71 dan yuqori, shuning uchun «yaxshi». Keyingi shartlar tekshirilmaydi.',
      [
        'birinchi shart, masalan: B2>=86',
        'u bajarilsa nima chiqsin, masalan: "aʼlo"',
        'navbatdagi shart, masalan: B2>=71 (keyin javobi yoziladi; oxiriga TRUE qoʻysangiz, qolgan hammasi unga tushadi)',
      ],
    ],
    ru: [
      'Проверяет условия по очереди и даёт ответ первого выполненного; удобнее вложенных IF.',
      'У Ботира 78 баллов. До 86 не хватило, но это больше 71, поэтому «yaxshi» (хорошо). Дальше условия не проверяются.',
      [
        'первое условие, например: B2>=86',
        'что показать, если оно выполнено, например: "aʼlo"',
        'следующее условие, например: B2>=71 (за ним его ответ; если в конце поставить TRUE, туда попадёт всё остальное)',
      ],
    ],
    en: [
      'Checks conditions one by one and gives the answer of the first that is met; handier than one IF inside another.',
      'Botir has 78 points. That isn’t 86, but it is above 71, so the answer is “yaxshi” (good). The other conditions aren’t checked any more.',
      [
        'the first condition, e.g. B2>=86',
        'what to show when it is met, e.g. "aʼlo"',
        'the next condition, e.g. B2>=71 (its answer follows; TRUE at the end catches everything else)',
      ],
    ],
  },
  INDEX: {
    c: 'lookup',
    a: 'massiv,qator_n,[ustun_n]',
    x: {
      t: [
        ['Xodim', 'Boʻlim', 'Xona'],
        ['Aziza', 'Savdo', 12],
        ['Botir', 'Ombor', 3],
        ['Dilnoza', 'Kadrlar', 15],
        ['Jasur', 'Buxgalteriya', 21],
      ],
      f: '=INDEX(A2:C5;2;2)',
      r: 'Ombor',
    },
    uz: [
      'Jadvaldan qator va ustun raqami boʻyicha bitta katakni olib beradi.',
      'Jadvalning 2-qatori Botirga tegishli, 2-ustuni — boʻlim. Ular kesishgan joyda «Ombor» turibdi. Qator raqamini MATCH topib bersa, istalgan ismni qidirsa boʻladi.',
      [
        'jadval, sarlavhasiz, masalan: A2:C5',
        'jadvalning nechanchi qatori, masalan: 2',
        'jadvalning nechanchi ustuni, masalan: 2 (bitta ustun boʻlsa, shart emas)',
      ],
    ],
    ru: [
      'Берёт из таблицы одну ячейку по номеру строки и столбца.',
      '2-я строка таблицы — Ботир, 2-й столбец — отдел. На их пересечении стоит «Ombor» (склад). Если номер строки найдёт MATCH, можно искать любое имя.',
      [
        'таблица без заголовков, например: A2:C5',
        'которая строка таблицы, например: 2',
        'который столбец таблицы, например: 2 (если столбец один, не нужен)',
      ],
    ],
    en: [
      'Takes one cell out of a table by its row and column number.',
      'Row 2 of the table is Botir, column 2 the department. Where they meet it says “Ombor” (warehouse). Let MATCH find the row number and you can look up any name.',
      [
        'the table without its headers, e.g. A2:C5',
        'which row of the table, e.g. 2',
        'which column of the table, e.g. 2 (not needed when there is only one)',
      ],
    ],
  },
  INDIRECT: {
    c: 'lookup',
    a: 'matn',
    x: {
      t: [
        ['Xarajat', 'Summa'],
        ['Ijara', 3500000],
      ],
      f: '=INDIRECT("B2")',
      r: 3500000,
    },
    uz: [
      'Matn qilib yozilgan manzildagi qiymatni oladi.',
      '"B2" bu yerda oddiy matn. INDIRECT uni katak manzili deb tushunib, ichidagi 3 500 000 ni beradi: ijara haqi.',
      ['manzil yozilgan matn, masalan: "B2"'],
    ],
    ru: [
      'Берёт значение по адресу, записанному как текст.',
      '"B2" здесь обычный текст. INDIRECT понимает его как адрес ячейки и даёт её значение: 3 500 000, плата за аренду.',
      ['текст, в котором записан адрес, например: "B2"'],
    ],
    en: [
      'Takes the value at an address that is written as text.',
      '"B2" is plain text here. INDIRECT reads it as the address of a cell and gives its value: 3,500,000, the rent.',
      ['the text that holds the address, e.g. "B2"'],
    ],
  },
  INT: {
    c: 'math',
    a: 'son',
    x: {
      t: [
        ['Mato', 'Bitta koʻylakka'],
        [17, 2.5],
      ],
      f: '=INT(A2/B2)',
      r: 6,
    },
    uz: [
      'Sonni pastdagi eng yaqin butun songa yaxlitlaydi.',
      '17 metr matodan 2,5 metrlik koʻylaklar tikiladi. 17 ÷ 2,5 = 6,8, yettinchisiga yetmaydi: 6 ta. (Manfiy son yanada pastga tushadi: −6,8 dan −7 chiqadi.)',
      ['yaxlitlanadigan son yoki boʻlinma, masalan: A2/B2'],
    ],
    ru: [
      'Округляет число вниз до ближайшего целого.',
      'Из 17 метров ткани шьют рубашки, на каждую 2,5 метра. 17 ÷ 2,5 = 6,8, на седьмую не хватит: 6 рубашек. (Отрицательное число уходит ещё ниже: из −6,8 получается −7.)',
      ['число или частное для округления, например: A2/B2'],
    ],
    en: [
      'Rounds a number down to the nearest whole number.',
      'Shirts are sewn from 17 metres of cloth, 2.5 metres each. 17 ÷ 2.5 = 6.8, not enough for the seventh: 6 shirts. (A negative number goes further down: −6.8 becomes −7.)',
      ['the number or quotient to round, e.g. A2/B2'],
    ],
  },
  INTERCEPT: {
    c: 'stat',
    a: 'qiymatlar_y,qiymatlar_x',
    x: {
      t: [
        ['Oy', 'Savdo'],
        [1, 20],
        [2, 24],
        [3, 28],
      ],
      f: '=INTERCEPT(B2:B4;A2:A4)',
      r: 16,
    },
    uz: [
      'Qiymatlardan oʻtkazilgan toʻgʻri chiziq qaysi sondan boshlanishini topadi.',
      'Savdo oyma-oy 20, 24, 28 boʻlgan, har oy 4 ga oshgan. Bir qadam orqaga, nolinchi oyga qaytsak, 16 chiqadi.',
      [
        'oʻzgargan koʻrsatkich, masalan: B2:B4 (savdo)',
        'unga taʼsir qilgan koʻrsatkich, masalan: A2:A4 (oylar)',
      ],
    ],
    ru: [
      'Находит, с какого числа начинается прямая, проведённая через значения.',
      'Продажи по месяцам 20, 24, 28, каждый месяц на 4 больше. Если отступить на шаг назад, к нулевому месяцу, получится 16.',
      [
        'показатель, который менялся, например: B2:B4 (продажи)',
        'показатель, от которого он зависел, например: A2:A4 (месяцы)',
      ],
    ],
    en: [
      'Finds where the straight line through the values begins.',
      'Sales month by month were 20, 24 and 28, 4 more each time. One step back, at month zero, the line stands at 16.',
      ['the figure that changed, e.g. B2:B4 (sales)', 'the figure it depended on, e.g. A2:A4 (months)'],
    ],
  },
  IPMT: {
    c: 'fin',
    a: 'stavka,davr,davrlar,joriy,[kelajak],[turi]',
    x: { t: [], f: '=IPMT(0.02;1;12;10000000)', r: -200000 },
    uz: [
      'Kredit toʻlovining qancha qismi foizga ketishini hisoblaydi.',
      '10 mln soʻm qarz, oyiga 2%. Birinchi oyda butun qarzga foiz yoziladi: 200 000 soʻm. Minus pul toʻlanishini bildiradi.',
      [
        'oylik foiz stavkasi, masalan: 0.02',
        'qaysi oyning toʻlovi, masalan: 1',
        'kredit necha oyga olingan, masalan: 12',
        'kredit summasi, masalan: 10000000',
        'oxirida qoladigan qarz (yozilmasa, 0)',
        'foiz qachon toʻlanadi: 0 — oy oxirida, 1 — oy boshida (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает, какая часть платежа по кредиту уходит на проценты.',
      'Долг 10 млн сумов, 2 % в месяц. В первый месяц проценты начисляют на весь долг: 200 000 сумов. Минус означает, что деньги отдают.',
      [
        'месячная процентная ставка, например: 0.02',
        'платёж какого месяца, например: 1',
        'на сколько месяцев взят кредит, например: 12',
        'сумма кредита, например: 10000000',
        'долг, который останется в конце (если не указан, 0)',
        'когда платят проценты: 0 — в конце месяца, 1 — в начале (если не указано, 0)',
      ],
    ],
    en: [
      'Computes how much of a loan payment goes to interest.',
      'The debt is 10 million soʻm at 2% a month. In the first month the whole debt bears interest: 200,000 soʻm. The minus says that the money is paid out.',
      [
        'the monthly interest rate, e.g. 0.02',
        'the payment of which month, e.g. 1',
        'how many months the loan is for, e.g. 12',
        'the amount of the loan, e.g. 10000000',
        'the debt left at the end (0 when left out)',
        'when the interest is paid: 0 — end of the month, 1 — beginning (0 when left out)',
      ],
    ],
  },
  IRR: {
    c: 'fin',
    a: 'tolovlar,[taxmin]',
    x: {
      t: [
        ['Yil', 'Pul oqimi'],
        [0, -100],
        [1, 40],
        [2, 50],
        [3, 60],
      ],
      f: '=IRR(B2:B5)',
      r: 0.2165,
    },
    uz: [
      'Sarmoya yiliga necha foiz foyda keltirishini topadi.',
      'Ustaxonaga 100 mln soʻm qoʻyildi, uch yilda 40, 50 va 60 mln qaytdi. Bu yiliga 21,65% daromad, natija kasr son boʻlib chiqadi: 0,2165.',
      [
        'pul oqimi: avval qoʻyilgan pul minus bilan, keyin tushumlar, masalan: B2:B5',
        'taxminiy javob; odatda yozish shart emas',
      ],
    ],
    ru: [
      'Находит, сколько процентов в год приносит вложение.',
      'В мастерскую вложили 100 млн сумов, за три года вернулось 40, 50 и 60 млн. Это 21,65 % годовых, результат записан дробью: 0,2165.',
      [
        'денежный поток: сначала вложение с минусом, потом поступления, например: B2:B5',
        'примерный ответ; обычно его не пишут',
      ],
    ],
    en: [
      'Finds the yearly percentage that an investment brings.',
      '100 million soʻm went into a workshop, and 40, 50 and 60 million came back in three years. That is 21.65% a year, written as a fraction: 0.2165.',
      [
        'the cash flow: first the investment with a minus, then the returns, e.g. B2:B5',
        'a rough answer; usually you leave it out',
      ],
    ],
  },
}
