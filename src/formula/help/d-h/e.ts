// EDATE to EXPONDIST.
import type { Volume } from '../record'

/**
 * Describes date, financial, error-function, text, rounding, array and exponential functions as
 * static entries, each joining a signature, a sample formula with its stored result, and parallel
 * texts in three languages. Nothing is evaluated here, so formula, result and prose must be edited
 * together. Date results are serial day numbers, while the input cells hold ISO strings:
 * 2026-01-15 is 46037, and 181 days later 15 July is 46218. Fractional results are rounded to four
 * decimals, as in 1.02^12 − 1 ≈ 0.2682 for EFFECT and 1 − e^(−0.5·2) ≈ 0.6321 for both exponential
 * entries. EXPAND stores its result as an array of rows, and dotted names need quoted keys.
 */
export const e: Volume<'E'> = {
  EDATE: {
    c: 'date',
    a: 'bosh_sana,oylar',
    x: {
      t: [
        ['Shartnoma sanasi', 'Muddati, oy'],
        ['2026-01-15', 6],
      ],
      f: '=EDATE(A2;B2)',
      r: 46218,
    },
    uz: [
      'Sanadan necha oy keyin yoki oldin qaysi kun boʻlishini topadi.',
      'Shartnoma 15-yanvarda 6 oyga tuzildi, demak, 15-iyulda tugaydi.',
      [
        'hisob boshlanadigan sana, masalan: A2',
        'necha oy qoʻshiladi, masalan: B2 yoki 6 (manfiy son orqaga sanaydi)',
      ],
    ],
    ru: [
      'Находит дату через столько-то месяцев или столько-то месяцев назад.',
      'Договор заключён 15 января на 6 месяцев, значит, заканчивается 15 июля.',
      [
        'дата, от которой считают, например: A2',
        'сколько месяцев прибавить, например: B2 или 6 (отрицательное число считает назад)',
      ],
    ],
    en: [
      'Finds the date a number of months later or earlier.',
      'A contract was signed on 15 January for 6 months, so it ends on 15 July.',
      [
        'the date to count from, e.g. A2',
        'how many months to add, e.g. B2 or 6 (a negative number counts back)',
      ],
    ],
  },
  EFFECT: {
    c: 'fin',
    a: 'stavka,davrlar',
    x: { t: [], f: '=EFFECT(0.24;12)', r: 0.2682 },
    uz: [
      'Yillik nominal stavkaning haqiqiy foizini hisoblaydi: foiz ustiga foiz ham qoʻshiladi.',
      'Bank yillik 24% deydi va har oy 2% qoʻshadi. Oylik foizlar ham foiz keltirgani uchun yil oxirida 26,82% boʻladi.',
      ['eʼlon qilingan yillik stavka, masalan: 0.24', 'foiz yiliga necha marta qoʻshiladi, masalan: 12'],
    ],
    ru: [
      'Считает настоящий годовой процент по номинальной ставке: проценты начисляются и на проценты.',
      'Банк называет 24 % годовых и каждый месяц начисляет 2 %. Месячные проценты тоже приносят проценты, и за год выходит 26,82 %.',
      ['объявленная годовая ставка, например: 0.24', 'сколько раз в год начисляют проценты, например: 12'],
    ],
    en: [
      'Computes the real yearly rate behind a nominal one: interest earns interest too.',
      'A bank offers 24% a year and adds 2% every month. As the monthly interest also earns interest, the year brings 26.82%.',
      ['the yearly rate as announced, e.g. 0.24', 'how many times a year interest is added, e.g. 12'],
    ],
  },
  EOMONTH: {
    c: 'date',
    a: 'bosh_sana,oylar',
    x: { t: [['Sana'], ['2026-02-10']], f: '=EOMONTH(A2;0)', r: 46081 },
    uz: [
      'Oyning oxirgi kunini topadi.',
      '10.02.2026 sanasi fevralda. 2026-yil fevrali 28 kunlik, shuning uchun oxirgi kuni 28.02.2026.',
      [
        'oyning istalgan kuni, masalan: A2',
        'necha oy keyingi oy kerak: 0 — shu oyning oʻzi, 1 — keyingisi, −1 — oldingisi',
      ],
    ],
    ru: [
      'Находит последний день месяца.',
      '10.02.2026 — это февраль. В феврале 2026 года 28 дней, поэтому последний день 28.02.2026.',
      ['любой день месяца, например: A2', 'какой месяц нужен: 0 — тот же, 1 — следующий, −1 — предыдущий'],
    ],
    en: [
      'Finds the last day of a month.',
      '10.02.2026 is in February. February 2026 has 28 days, so its last day is 28.02.2026.',
      [
        'any day of the month, e.g. A2',
        'which month is wanted: 0 — the same, 1 — the next, −1 — the one before',
      ],
    ],
  },
  ERF: {
    c: 'eng',
    a: 'quyi,[yuqori]',
    x: { t: [], f: '=ERF(1)', r: 0.8427 },
    uz: [
      'Oʻlchash xatosi nol atrofidagi oraliqqa tushishi ehtimolligini beradigan xatolar funksiyasi.',
      'ERF(1) ≈ 0,8427: xato shu oraliqda qolishi ehtimolligi 84% atrofida.',
      [
        'oraliqning boshi; yolgʻiz yozilsa, 0 dan shu songacha hisoblanadi, masalan: 1',
        'oraliqning oxiri (yozilmasa, oraliq 0 dan birinchi songacha)',
      ],
    ],
    ru: [
      'Функция ошибок: вероятность того, что ошибка измерения попадёт в промежуток около нуля.',
      'ERF(1) ≈ 0,8427: с вероятностью около 84 % ошибка остаётся в этом промежутке.',
      [
        'начало промежутка; если число одно, считается от 0 до него, например: 1',
        'конец промежутка (если не указан, промежуток от 0 до первого числа)',
      ],
    ],
    en: [
      'The error function: the probability that an error of measurement falls into a range around zero.',
      'ERF(1) ≈ 0.8427: with a probability of about 84% the error stays in that range.',
      [
        'the start of the range; alone it means from 0 to this number, e.g. 1',
        'the end of the range (when left out, from 0 to the first number)',
      ],
    ],
  },
  'ERF.PRECISE': {
    c: 'eng',
    a: 'son',
    x: { t: [], f: '=ERF.PRECISE(1)', r: 0.8427 },
    uz: [
      'ERF funksiyasining bitta argumentli koʻrinishi: hisob doim noldan boshlanadi.',
      'Natija ERF(1) bilan bir xil: ≈ 0,8427.',
      ['noldan boshlab sanaladigan yuqori chegara, masalan: 1'],
    ],
    ru: [
      'Вид функции ERF с одним аргументом: счёт всегда идёт от нуля.',
      'Результат тот же, что у ERF(1): ≈ 0,8427.',
      ['верхняя граница, считая от нуля, например: 1'],
    ],
    en: [
      'The form of ERF with one argument: it always counts from zero.',
      'The result is the same as that of ERF(1): ≈ 0.8427.',
      ['the upper limit, counted from zero, e.g. 1'],
    ],
  },
  ERFC: {
    c: 'eng',
    a: 'son',
    x: { t: [], f: '=ERFC(1)', r: 0.1573 },
    uz: [
      'ERF natijasini birgacha toʻldiradi: xato oraliqdan chiqib ketishi ehtimolligi.',
      '1 − 0,8427 = 0,1573: taxminan 16 foiz xato chegaradan oshadi.',
      ['undan keyingi hammasi sanaladigan chegara, masalan: 1'],
    ],
    ru: [
      'Дополнение ERF до единицы: вероятность, что ошибка выйдет из промежутка.',
      '1 − 0,8427 = 0,1573: примерно 16 % ошибок выходят за границу.',
      ['граница, за которой считается всё остальное, например: 1'],
    ],
    en: [
      'What ERF lacks to make 1: the probability that the error leaves the range.',
      '1 − 0.8427 = 0.1573: about 16% of the errors go beyond the limit.',
      ['the limit beyond which everything counts, e.g. 1'],
    ],
  },
  'ERFC.PRECISE': {
    c: 'eng',
    a: 'son',
    x: { t: [], f: '=ERFC.PRECISE(1)', r: 0.1573 },
    uz: [
      'ERFC bilan bir xil natija beradi.',
      'ERF(1) ≈ 0,8427, qolgani 1 − 0,8427 = 0,1573.',
      ['quyi chegara, undan cheksizlikkacha hisoblanadi, masalan: 1'],
    ],
    ru: [
      'Даёт тот же результат, что и ERFC.',
      'ERF(1) ≈ 0,8427, остаётся 1 − 0,8427 = 0,1573.',
      ['нижняя граница, от неё считается до бесконечности, например: 1'],
    ],
    en: [
      'Gives the same result as ERFC.',
      'ERF(1) ≈ 0.8427, which leaves 1 − 0.8427 = 0.1573.',
      ['the lower limit, from which it counts up to infinity, e.g. 1'],
    ],
  },
  'ERROR.TYPE': {
    c: 'info',
    a: 'xato',
    x: { t: [], f: '=ERROR.TYPE(1/0)', r: 2 },
    uz: [
      'Xato turini raqam bilan aytadi: 1 — #NULL!, 2 — #DIV/0!, 3 — #VALUE!, 4 — #REF!, 5 — #NAME?, 6 — #NUM!, 7 — #N/A.',
      'Birni nolga boʻlib boʻlmaydi, shuning uchun #DIV/0! xatosi chiqadi. Uning raqami 2.',
      ['xato chiqqan katak yoki ifoda, masalan: 1/0'],
    ],
    ru: [
      'Называет вид ошибки числом: 1 — #NULL!, 2 — #DIV/0!, 3 — #VALUE!, 4 — #REF!, 5 — #NAME?, 6 — #NUM!, 7 — #N/A.',
      '1 на 0 не делится, получается ошибка #DIV/0!. Её номер 2.',
      ['ячейка или выражение с ошибкой, например: 1/0'],
    ],
    en: [
      'Names the kind of an error by a number: 1 — #NULL!, 2 — #DIV/0!, 3 — #VALUE!, 4 — #REF!, 5 — #NAME?, 6 — #NUM!, 7 — #N/A.',
      '1 can’t be divided by 0, which gives the error #DIV/0!. Its number is 2.',
      ['the cell or expression with the error, e.g. 1/0'],
    ],
  },
  EVEN: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=EVEN(7)', r: 8 },
    uz: [
      'Sonni noldan uzoqroqdagi eng yaqin juft butun songa yaxlitlaydi.',
      'Javonda 7 ta poyabzal turibdi. Juft boʻlishi uchun 8 ta kerak.',
      ['juft songa yaxlitlanadigan son, masalan: 7'],
    ],
    ru: [
      'Округляет число до ближайшего чётного целого в сторону от нуля.',
      'На полке 7 ботинок. Чтобы все были парами, нужно 8.',
      ['число, которое округляется до чётного, например: 7'],
    ],
    en: [
      'Rounds a number to the next even whole number, away from zero.',
      'There are 7 shoes on the shelf. For all of them to be in pairs there must be 8.',
      ['the number to round to an even one, e.g. 7'],
    ],
  },
  EXACT: {
    c: 'text',
    a: 'matn,matn',
    x: {
      t: [
        ['Roʻyxatda', 'Hujjatda'],
        ['Aziza', 'aziza'],
      ],
      f: '=EXACT(A2;B2)',
      r: false,
    },
    uz: [
      'Ikki matn harfma-harf bir xilligini tekshiradi; katta va kichik harf ham farq qiladi.',
      'Roʻyxatda «Aziza», hujjatda «aziza» yozilgan. Bosh harfi boshqa, shuning uchun natija FALSE.',
      ['birinchi matn, masalan: A2', 'ikkinchi matn, masalan: B2'],
    ],
    ru: [
      'Проверяет, совпадают ли два текста буква в букву; прописные и строчные различаются.',
      'В списке «Aziza», в документе «aziza» (Азиза с маленькой буквы). Первая буква другая, поэтому результат FALSE.',
      ['первый текст, например: A2', 'второй текст, например: B2'],
    ],
    en: [
      'Checks whether two texts are the same letter by letter; capitals and small letters differ.',
      'The list says “Aziza” and the document “aziza”. The first letter differs, so the result is FALSE.',
      ['the first text, e.g. A2', 'the second text, e.g. B2'],
    ],
  },
  EXP: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=EXP(1)', r: 2.7183 },
    uz: [
      'e sonini (2,71828…) berilgan darajaga koʻtaradi.',
      'EXP(1) — e sonining oʻzi: 2,7183. Uzluksiz oʻsadigan narsalar, masalan, bakteriyalar shu son bilan hisoblanadi.',
      ['daraja koʻrsatkichi, masalan: 1'],
    ],
    ru: [
      'Возводит число e (2,71828…) в заданную степень.',
      'EXP(1) — само число e: 2,7183. С его помощью считают всё, что растёт непрерывно, например бактерии.',
      ['показатель степени, например: 1'],
    ],
    en: [
      'Raises the number e (2.71828…) to a power.',
      'EXP(1) is e itself: 2.7183. Whatever grows without a pause, such as bacteria, is computed with it.',
      ['the exponent, e.g. 1'],
    ],
  },
  EXPAND: {
    c: 'lookup',
    a: 'massiv,qatorlar,[ustunlar],[toldirish]',
    x: {
      t: [['Navbat'], ['Sardor'], ['Temur']],
      f: '=EXPAND(A2:A3;3;1;"–")',
      r: [['Sardor'], ['Temur'], ['–']],
    },
    uz: [
      'Jadvalni kerakli kattalikka yetkazadi, yangi kataklarni belgi bilan toʻldiradi.',
      'Navbatga ikki kishi yozilgan: Sardor va Temur. Uch kishilik roʻyxatda uchinchi oʻringa chiziqcha «–» qoʻyiladi.',
      [
        'kengaytiriladigan jadval, masalan: A2:A3',
        'natijada nechta qator boʻladi, masalan: 3',
        'natijada nechta ustun boʻladi, masalan: 1 (yozilmasa, oʻzgarmaydi)',
        'yangi kataklarga nima yoziladi, masalan: "–" (yozilmasa, #N/A)',
      ],
    ],
    ru: [
      'Расширяет таблицу до нужного размера и заполняет новые ячейки.',
      'На дежурство записаны двое: Сардор и Темур. В списке на троих на третьем месте ставится прочерк «–».',
      [
        'таблица, которую расширяют, например: A2:A3',
        'сколько строк будет в результате, например: 3',
        'сколько столбцов будет в результате, например: 1 (если не указано, как было)',
        'что писать в новые ячейки, например: "–" (если не указано, #N/A)',
      ],
    ],
    en: [
      'Enlarges a table to the size you want and fills the new cells.',
      'Two people are down for duty: Sardor and Temur. In a list of three the third place gets a dash, “–”.',
      [
        'the table to enlarge, e.g. A2:A3',
        'how many rows the result has, e.g. 3',
        'how many columns the result has, e.g. 1 (unchanged when left out)',
        'what the new cells say, e.g. "–" (#N/A when left out)',
      ],
    ],
  },
  'EXPON.DIST': {
    c: 'stat',
    a: 'son,lambda,jamlanma',
    x: { t: [], f: '=EXPON.DIST(2;0.5;TRUE)', r: 0.6321 },
    uz: [
      'Navbatdagi voqeagacha qancha kutilishi ehtimolligini eksponensial taqsimot boʻyicha hisoblaydi.',
      'Doʻkonga daqiqasiga oʻrtacha 0,5 xaridor kiradi. Keyingisi 2 daqiqa ichida kirishi ehtimolligi ≈ 0,6321.',
      [
        'kutish vaqti, masalan: 2',
        'bir birlik vaqtdagi oʻrtacha voqealar soni, masalan: 0.5',
        'TRUE — shu vaqtgacha boʻlishi ehtimolligi, FALSE — zichlik',
      ],
    ],
    ru: [
      'Считает по экспоненциальному распределению, как скоро случится следующее событие.',
      'В магазин входит в среднем 0,5 покупателя в минуту. Вероятность, что следующий войдёт в течение 2 минут, ≈ 0,6321.',
      [
        'время ожидания, например: 2',
        'среднее число событий за единицу времени, например: 0.5',
        'TRUE — вероятность, что событие случится к этому времени, FALSE — плотность',
      ],
    ],
    en: [
      'Computes how soon the next event comes, by the exponential distribution.',
      'On average 0.5 customers enter a shop per minute. The chance that the next one comes within 2 minutes is ≈ 0.6321.',
      [
        'the waiting time, e.g. 2',
        'the average number of events per unit of time, e.g. 0.5',
        'TRUE — the chance that it happens by then, FALSE — the density',
      ],
    ],
  },
  EXPONDIST: {
    c: 'stat',
    a: 'son,lambda,jamlanma',
    x: { t: [], f: '=EXPONDIST(2;0.5;TRUE)', r: 0.6321 },
    uz: [
      'Eksponensial taqsimot ehtimolligi; eski nomi, yangi jadvallarda EXPON.DIST yoziladi.',
      'Avtobus daqiqasiga 0,5 marta, yaʼni 2 daqiqada bir keladi. 2 daqiqadan ortiq kutmaslik ehtimolligi ≈ 0,6321.',
      [
        'bekatda kutiladigan daqiqalar, masalan: 2',
        'daqiqasiga oʻrtacha nechta avtobus kelishi, masalan: 0.5',
        'TRUE — koʻpi bilan shuncha kutish ehtimolligi, FALSE — egri chiziq balandligi',
      ],
    ],
    ru: [
      'Вероятность по экспоненциальному распределению; старое имя, в новых таблицах пишите EXPON.DIST.',
      'Автобус приходит 0,5 раза в минуту, то есть раз в 2 минуты. Вероятность ждать не дольше 2 минут ≈ 0,6321.',
      [
        'сколько минут ждут на остановке, например: 2',
        'сколько автобусов приходит в минуту, например: 0.5',
        'TRUE — вероятность ждать не дольше, FALSE — высота кривой',
      ],
    ],
    en: [
      'The probability of the exponential distribution; an older name, in new sheets write EXPON.DIST.',
      'A bus comes 0.5 times a minute, that is every 2 minutes. The chance of waiting no longer than 2 minutes is ≈ 0.6321.',
      [
        'the minutes spent at the stop, e.g. 2',
        'how many buses come per minute, e.g. 0.5',
        'TRUE — the chance of waiting at most that long, FALSE — the height of the curve',
      ],
    ],
  },
}
