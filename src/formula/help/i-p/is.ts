// ISBLANK to ISTEXT.
import type { Volume } from '../record'

/**
 * Most results here are booleans, which must stay true and false and not become text: shown turns
 * them into TRUE and FALSE. An empty string in a table means an empty cell, as in ISBLANK. The
 * category also steers how r is shown: ISOWEEKNUM is a date function, but its 12 lies far below
 * 20,000 and so stays a number. ISPMT counts periods from 0: after one of twelve parts 11,000,000
 * is left, 2% of it is 220,000, and r carries the minus of a payment. For ISO.CEILING, 52 / 12 is
 * over 4, so five packages give 60.
 */
export const is: Volume<'IS'> = {
  ISBLANK: {
    c: 'info',
    a: 'qiymat',
    x: {
      t: [
        ['Mijoz', 'Telefon'],
        ['Otabek', ''],
      ],
      f: '=ISBLANK(B2)',
      r: true,
    },
    uz: [
      'Katak boʻshligini tekshiradi.',
      'Otabekning telefoni hali yozilmagan, katak boʻsh: TRUE. Ichida bitta boʻsh joy belgisi boʻlsa ham, FALSE chiqardi.',
      ['boʻshligi tekshiriladigan katak, masalan: B2'],
    ],
    ru: [
      'Проверяет, пуста ли ячейка.',
      'Телефон Отабека ещё не записан, ячейка пуста: TRUE. Даже один пробел внутри дал бы FALSE.',
      ['ячейка, которая может быть пустой, например: B2'],
    ],
    en: [
      'Checks whether a cell is empty.',
      'Otabek’s phone number isn’t written yet and the cell is empty: TRUE. Even a single space inside would give FALSE.',
      ['the cell that may be empty, e.g. B2'],
    ],
  },
  ISERR: {
    c: 'info',
    a: 'qiymat',
    x: {
      t: [
        ['Masofa', 'Vaqt'],
        [120, 0],
      ],
      f: '=ISERR(A2/B2)',
      r: true,
    },
    uz: [
      'Hisobda #N/A dan boshqa xato bor-yoʻqligini tekshiradi.',
      'Masofa 120 km, vaqt katagida 0. Nolga boʻlish xato beradi, shuning uchun natija TRUE.',
      ['xato chiqishi mumkin boʻlgan hisob, masalan: A2/B2'],
    ],
    ru: [
      'Проверяет, есть ли в расчёте ошибка, кроме #N/A.',
      'Расстояние 120 км, а в ячейке времени 0. Деление на ноль даёт ошибку, поэтому результат TRUE.',
      ['расчёт, в котором возможна ошибка, например: A2/B2'],
    ],
    en: [
      'Checks whether a calculation has an error other than #N/A.',
      'The distance is 120 km, but the time says 0. Dividing by zero is an error, so the result is TRUE.',
      ['a calculation that may go wrong, e.g. A2/B2'],
    ],
  },
  ISERROR: {
    c: 'info',
    a: 'qiymat',
    x: {
      t: [
        ['Masofa', 'Vaqt'],
        [120, 0],
      ],
      f: '=ISERROR(A2/B2)',
      r: true,
    },
    uz: [
      'Hisobda istalgan xato, jumladan, #N/A bor-yoʻqligini tekshiradi.',
      '120 km ni 0 soatga boʻlib tezlikni topib boʻlmaydi: #DIV/0! xatosi chiqadi, natija TRUE.',
      ['har qanday xatoga tekshiriladigan ifoda, masalan: A2/B2'],
    ],
    ru: [
      'Проверяет, есть ли в расчёте любая ошибка, включая #N/A.',
      'Скорость не найти, если делить 120 км на 0 часов: выходит ошибка #DIV/0!, результат TRUE.',
      ['выражение, которое проверяется на любую ошибку, например: A2/B2'],
    ],
    en: [
      'Checks whether a calculation has any error, #N/A included.',
      'No speed comes of dividing 120 km by 0 hours: that is the error #DIV/0!, and the result is TRUE.',
      ['the expression to check for any error, e.g. A2/B2'],
    ],
  },
  ISEVEN: {
    c: 'info',
    a: 'son',
    x: {
      t: [
        ['Koʻcha', 'Uy raqami'],
        ['Navoiy', 24],
      ],
      f: '=ISEVEN(B2)',
      r: true,
    },
    uz: [
      'Son juft ekanini tekshiradi.',
      'Navoiy koʻchasining bir tomonida juft uylar turadi. 24-uy juft, shuning uchun TRUE.',
      ['juftligi tekshiriladigan son, masalan: B2'],
    ],
    ru: [
      'Проверяет, чётное ли число.',
      'На одной стороне улицы Навои стоят чётные дома. Дом 24 чётный, поэтому TRUE.',
      ['число, которое может быть чётным, например: B2'],
    ],
    en: [
      'Checks whether a number is even.',
      'One side of Navoiy Street has the even houses. Number 24 is even, so the result is TRUE.',
      ['the number that may be even, e.g. B2'],
    ],
  },
  ISFORMULA: {
    c: 'info',
    a: 'havola',
    x: { t: [['Narx'], [15000]], f: '=ISFORMULA(A2)', r: false },
    uz: [
      'Katakda formula turganini tekshiradi.',
      'Narx 15 000 qoʻlda yozilgan, formula emas: FALSE. =B2*C2 kabi hisob boʻlganda, TRUE chiqardi.',
      ['ichida formula bormi deb qaraladigan katak, masalan: A2'],
    ],
    ru: [
      'Проверяет, стоит ли в ячейке формула.',
      'Цена 15 000 введена вручную, это не формула: FALSE. Расчёт вроде =B2*C2 дал бы TRUE.',
      ['ячейка, в которой ищут формулу, например: A2'],
    ],
    en: [
      'Checks whether a cell holds a formula.',
      'The price 15,000 was typed by hand and is no formula: FALSE. A calculation like =B2*C2 would give TRUE.',
      ['the cell that may hold a formula, e.g. A2'],
    ],
  },
  ISLOGICAL: {
    c: 'info',
    a: 'qiymat',
    x: {
      t: [
        ['Vazifa', 'Bajarildi'],
        ['Hisobot', 'TRUE'],
      ],
      f: '=ISLOGICAL(B2)',
      r: true,
    },
    uz: [
      'Qiymat mantiqiy (TRUE yoki FALSE) ekanini tekshiradi.',
      '«Bajarildi» ustunida TRUE turibdi, bu mantiqiy qiymat: natija ham TRUE.',
      ['mantiqiy boʻlishi kerak boʻlgan qiymat, masalan: B2'],
    ],
    ru: [
      'Проверяет, логическое ли это значение (TRUE или FALSE).',
      'В столбце «Bajarildi» (выполнено) стоит TRUE, это логическое значение: результат тоже TRUE.',
      ['значение, которое должно быть логическим, например: B2'],
    ],
    en: [
      'Checks whether a value is logical (TRUE or FALSE).',
      'The column “Bajarildi” (done) says TRUE, which is a logical value, so the result is TRUE as well.',
      ['the value that should be logical, e.g. B2'],
    ],
  },
  ISNA: {
    c: 'info',
    a: 'qiymat',
    x: { t: [['Meva'], ['Olma'], ['Nok']], f: '=ISNA(MATCH("Behi";A2:A3;0))', r: true },
    uz: [
      'Aynan «topilmadi» (#N/A) xatosi chiqqanini tekshiradi.',
      'Roʻyxatda olma va nok bor, behi yoʻq. MATCH uni topolmaydi, shuning uchun natija TRUE.',
      ['qidiruv natijasi, masalan: MATCH("Behi";A2:A3;0)'],
    ],
    ru: [
      'Проверяет, вышла ли именно ошибка «не найдено» (#N/A).',
      'В списке есть яблоко и груша, а айвы («Behi») нет. MATCH её не находит, поэтому результат TRUE.',
      ['результат поиска, например: MATCH("Behi";A2:A3;0)'],
    ],
    en: [
      'Checks for exactly the error “not found” (#N/A).',
      'The list has apples and pears but no quince (“Behi”). MATCH can’t find it, so the result is TRUE.',
      ['the result of a search, e.g. MATCH("Behi";A2:A3;0)'],
    ],
  },
  ISNONTEXT: {
    c: 'info',
    a: 'qiymat',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Malika', 85],
      ],
      f: '=ISNONTEXT(B2)',
      r: true,
    },
    uz: [
      'Qiymat matn emasligini tekshiradi; boʻsh katak ham matn emas.',
      'Malikaning natijasi 85, bu son, matn emas: TRUE.',
      ['matn boʻlmasligi kerak boʻlgan qiymat, masalan: B2'],
    ],
    ru: [
      'Проверяет, что значение — не текст; пустая ячейка тоже не текст.',
      'У Малики 85 баллов, это число, а не текст: TRUE.',
      ['значение, которое не должно быть текстом, например: B2'],
    ],
    en: [
      'Checks that a value is not text; an empty cell isn’t text either.',
      'Malika has 85 points, a number and not text: TRUE.',
      ['the value that shouldn’t be text, e.g. B2'],
    ],
  },
  ISNUMBER: {
    c: 'info',
    a: 'qiymat',
    x: {
      t: [
        ['Mahsulot', 'Miqdor'],
        ['Olma', '12 kg'],
      ],
      f: '=ISNUMBER(B2)',
      r: false,
    },
    uz: [
      'Qiymat son ekanini tekshiradi.',
      'Katakda «12 kg» deb yozilgan. Raqam bilan boshlansa ham, bu matn: FALSE. Bunday kataklar yigʻindiga qoʻshilmay qoladi.',
      ['son deb oʻylangan qiymat, masalan: B2'],
    ],
    ru: [
      'Проверяет, число ли это.',
      'В ячейке написано «12 kg» (12 кг). Хотя начинается с цифр, это текст: FALSE. В сумму такие ячейки не попадут.',
      ['значение, которое считают числом, например: B2'],
    ],
    en: [
      'Checks whether a value is a number.',
      'The cell says “12 kg”. It begins with digits but is text: FALSE. Such cells are left out of sums.',
      ['the value taken for a number, e.g. B2'],
    ],
  },
  'ISO.CEILING': {
    c: 'math',
    a: 'son,[karrali]',
    x: { t: [], f: '=ISO.CEILING(52;12)', r: 60 },
    uz: [
      'Sonni qadamga karrali songacha doim yuqoriga yaxlitlaydi.',
      'Choynaklar 12 tadan qadoqlanadi. 52 ta choynak uchun toʻla qadoqlarda 60 ta joy boʻladi.',
      ['joylanadigan narsalar soni, masalan: 52', 'bitta qadoqqa sigʻadigani, masalan: 12 (yozilmasa, 1)'],
    ],
    ru: [
      'Всегда округляет число вверх до кратного шагу.',
      'Чайники упаковывают по 12. Для 52 чайников в полных упаковках будет 60 мест.',
      [
        'сколько предметов надо уложить, например: 52',
        'сколько входит в упаковку, например: 12 (если не указано, 1)',
      ],
    ],
    en: [
      'Always rounds a number up to a multiple of the step.',
      'Teapots are packed by the dozen. For 52 teapots the full packages have 60 places.',
      ['how many things are to be packed, e.g. 52', 'how many fit into a package, e.g. 12 (1 when left out)'],
    ],
  },
  ISODD: {
    c: 'info',
    a: 'son',
    x: {
      t: [
        ['Oʻquvchi', 'Navbat raqami'],
        ['Temur', 7],
      ],
      f: '=ISODD(B2)',
      r: true,
    },
    uz: [
      'Son toq ekanini tekshiradi.',
      'Temurning navbat raqami 7, toq son: TRUE. Toq raqamlilar birinchi kuni keladi.',
      ['toqligi tekshiriladigan son, masalan: B2'],
    ],
    ru: [
      'Проверяет, нечётное ли число.',
      'Номер очереди Темура 7, число нечётное: TRUE. Нечётные приходят в первый день.',
      ['число, которое может быть нечётным, например: B2'],
    ],
    en: [
      'Checks whether a number is odd.',
      'Temur’s number in the queue is 7, an odd one: TRUE. The odd numbers come on the first day.',
      ['the number that may be odd, e.g. B2'],
    ],
  },
  ISOMITTED: {
    c: 'info',
    a: 'qiymat',
    x: { t: [['Narx'], [15000]], f: '=ISOMITTED(A2)', r: false },
    uz: [
      'LAMBDA bilan yozilgan funksiyada argument berilmay qolganini tekshiradi; bu dasturda LAMBDA yoʻq.',
      'A2 katagi koʻrsatilgan, argument bor: FALSE. LAMBDA bor dasturlarda =LAMBDA(x;y;IF(ISOMITTED(y);x;x+y))(5;) formulasi 5 ni beradi, chunki y yozilmagan.',
      ['berilgani tekshiriladigan argument, masalan: A2'],
    ],
    ru: [
      'Проверяет, пропущен ли аргумент в функции, написанной с LAMBDA; в этой программе LAMBDA нет.',
      'Указана ячейка A2, аргумент есть: FALSE. В программах, где есть LAMBDA, формула =LAMBDA(x;y;IF(ISOMITTED(y);x;x+y))(5;) даёт 5, потому что y не указан.',
      ['аргумент, который могли пропустить, например: A2'],
    ],
    en: [
      'Checks whether an argument was left out in a function written with LAMBDA, which this program doesn’t have.',
      'Cell A2 is given, so the argument is there: FALSE. In programs with LAMBDA, =LAMBDA(x;y;IF(ISOMITTED(y);x;x+y))(5;) gives 5 because y is left out.',
      ['the argument that may have been left out, e.g. A2'],
    ],
  },
  ISOWEEKNUM: {
    c: 'date',
    a: 'sana',
    x: {
      t: [
        ['Tadbir', 'Sana'],
        ['Navroʻz sayli', '2026-03-20'],
      ],
      f: '=ISOWEEKNUM(B2)',
      r: 12,
    },
    uz: [
      'Sana yilning nechanchi haftasiga toʻgʻri kelishini ISO qoidasi boʻyicha aytadi; hafta dushanbadan boshlanadi.',
      'Navroʻz sayli 2026-yil 20-martda, juma kuni. Bu yilning 12-haftasi.',
      ['haftasi soʻralgan sana, masalan: B2'],
    ],
    ru: [
      'Сообщает по правилу ISO, на какую неделю года приходится дата; неделя начинается с понедельника.',
      'Гулянье на Навруз — 20 марта 2026 года, в пятницу. Это 12-я неделя года.',
      ['дата, неделя которой нужна, например: B2'],
    ],
    en: [
      'Tells which week of the year a date falls in by the ISO rule; weeks begin on Monday.',
      'The Navruz fair is on Friday, 20 March 2026. That is week 12 of the year.',
      ['the date whose week is wanted, e.g. B2'],
    ],
  },
  ISPMT: {
    c: 'fin',
    a: 'stavka,davr,davrlar,joriy',
    x: { t: [], f: '=ISPMT(0.02;1;12;12000000)', r: -220000 },
    uz: [
      'Asosiy qarz teng boʻlib uzilganda bir davrning foizini hisoblaydi; davrlar 0 dan sanaladi.',
      '12 mln soʻm qarz 12 oyda, har oy 1 mln dan uziladi. Ikkinchi oy (raqami 1) qarz 11 mln qolgan, 2% foizi 220 000 soʻm, toʻlov boʻlgani uchun minus bilan.',
      [
        'har oylik foiz stavkasi, masalan: 0.02',
        'davr raqami, birinchisi 0, masalan: 1',
        'qarz nechta teng boʻlakka boʻlinadi, masalan: 12',
        'qarz summasi, masalan: 12000000',
      ],
    ],
    ru: [
      'Считает проценты за один период, когда долг гасят равными частями; периоды нумеруются с 0.',
      'Долг 12 млн сумов гасят 12 месяцев по 1 млн. Во втором месяце (номер 1) осталось 11 млн, 2 % от них — 220 000 сумов, с минусом, потому что это платёж.',
      [
        'процентная ставка каждого месяца, например: 0.02',
        'номер периода, первый — 0, например: 1',
        'на сколько равных частей разделён долг, например: 12',
        'сумма долга, например: 12000000',
      ],
    ],
    en: [
      'Computes the interest of one period when a debt is paid back in equal parts; periods count from 0.',
      'A debt of 12 million soʻm is paid back over 12 months, 1 million each. In the second month (number 1) 11 million are left, and 2% of that is 220,000 soʻm, with a minus as it is paid out.',
      [
        'the interest rate of every month, e.g. 0.02',
        'the number of the period, the first being 0, e.g. 1',
        'how many equal parts the debt has, e.g. 12',
        'the amount of the debt, e.g. 12000000',
      ],
    ],
  },
  ISREF: {
    c: 'info',
    a: 'qiymat',
    x: { t: [['Summa'], [75000]], f: '=ISREF(A2)', r: true },
    uz: [
      'Argument katak havolasi ekanini tekshiradi.',
      'A2 — katak manzili, shuning uchun rost: TRUE. "A2" deb qoʻshtirnoqda yozilsa, bu oddiy matn boʻlardi: yolgʻon.',
      ['havola boʻlishi mumkin boʻlgan narsa, masalan: A2'],
    ],
    ru: [
      'Проверяет, ссылка ли это на ячейку.',
      'A2 — адрес ячейки, значит, истина: TRUE. Запись "A2" в кавычках была бы просто текстом: ложь.',
      ['то, что может быть ссылкой, например: A2'],
    ],
    en: [
      'Checks whether the argument is a reference to a cell.',
      'A2 is the address of a cell, so the answer is TRUE. Written as "A2", in quotation marks, it would be plain text: FALSE.',
      ['what may be a reference, e.g. A2'],
    ],
  },
  ISTEXT: {
    c: 'info',
    a: 'qiymat',
    x: { t: [['Katak'], ['Buxoro'], [750]], f: '=ISTEXT(A2)', r: true },
    uz: [
      'Qiymat matn ekanini tekshiradi.',
      'A2 da «Buxoro» soʻzi bor, bu matn: rost (TRUE). A3 katagida esa 750 soni turibdi, u uchun yolgʻon (FALSE) chiqardi.',
      ['matn boʻlishi mumkin boʻlgan qiymat, masalan: A2'],
    ],
    ru: [
      'Проверяет, текст ли это.',
      'В A2 стоит слово «Buxoro» (Бухара), это текст: истина (TRUE). А в A3 число 750, для него вышла бы ложь (FALSE).',
      ['значение, которое может быть текстом, например: A2'],
    ],
    en: [
      'Checks whether a value is text.',
      'A2 holds the word “Buxoro” (Bukhara), which is text: TRUE. A3 holds the number 750, for which it would say FALSE.',
      ['the value that may be text, e.g. A2'],
    ],
  },
}
