// PHI to PV.
import type { Volume } from '../record'

/**
 * Holds help entries for spreadsheet functions, each pairing one worked example with the same
 * explanation in Uzbek, Russian and English. Cell references in a formula count the header as row
 * 1, so in PMT A2 is 50000000, B2 is 0.24 and C2 is 36. Changing a table, formula or result means
 * changing the figures quoted in all three texts too. Argument notes follow the order of the
 * signature, where square brackets mark optional arguments; PRODUCT covers its repeating argument
 * with one note. Signs matter: PPMT splits 945,595.97 into 200,000 interest (10,000,000 × 0.02)
 * and 745,595.97 principal, stored as negative because it is paid out.
 */
export const phToPv: Volume<'PH' | 'PI' | 'PM' | 'PO' | 'PP' | 'PR' | 'PV'> = {
  PHI: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=PHI(0)', r: 0.3989 },
    uz: [
      'Standart normal taqsimot zichligini, yaʼni egri chiziq balandligini beradi.',
      'Chiziq oʻrtada, 0 nuqtasida eng baland: ≈ 0,3989.',
      ['balandligi soʻralgan nuqta, masalan: 0'],
    ],
    ru: [
      'Даёт плотность стандартного нормального распределения, то есть высоту кривой.',
      'Выше всего кривая посередине, в точке 0: ≈ 0,3989.',
      ['точка, в которой нужна высота, например: 0'],
    ],
    en: [
      'Gives the density of the standard normal distribution, that is the height of the curve.',
      'The curve is highest in the middle, at 0: ≈ 0.3989.',
      ['the point whose height is wanted, e.g. 0'],
    ],
  },
  PI: {
    c: 'math',
    a: '',
    x: { t: [], f: '=PI()', r: 3.14159265 },
    uz: [
      'π sonini beradi: aylana uzunligining diametriga nisbati.',
      'π ≈ 3,14159265. Radiusi 5 m boʻlgan aylana gulzorning yuzasi: =PI()*5^2 ≈ 78,5 m².',
      [],
    ],
    ru: [
      'Даёт число π: отношение длины окружности к диаметру.',
      'π ≈ 3,14159265. Площадь круглой клумбы радиусом 5 м: =PI()*5^2 ≈ 78,5 м².',
      [],
    ],
    en: [
      'Gives the number π: the length of a circle divided by its diameter.',
      'π ≈ 3.14159265. The area of a round flower bed with a radius of 5 m: =PI()*5^2 ≈ 78.5 m².',
      [],
    ],
  },
  PMT: {
    c: 'fin',
    a: 'stavka,davrlar,joriy,[kelajak],[turi]',
    x: {
      t: [
        ['Kredit', 'Yillik stavka', 'Oylar'],
        [50000000, 0.24, 36],
      ],
      f: '=PMT(B2/12;C2;-A2)',
      r: 1961642.63,
    },
    uz: [
      'Kreditning har davrda toʻlanadigan teng toʻlovini hisoblaydi.',
      '50 mln soʻm kredit, yillik 24%, 36 oy. Har oy taxminan 1 961 643 soʻm toʻlanadi. Summa oldidagi minus natijani musbat qiladi.',
      [
        'bir toʻlov davri uchun stavka, masalan: B2/12',
        'jami nechta toʻlov, masalan: C2',
        'olingan kredit, masalan: -A2',
        'oxirgi toʻlovdan keyin qoladigan qarz (yozilmasa, 0)',
        'toʻlov payti: 0 — davr oxirida, 1 — davr boshida (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает одинаковый платёж по кредиту за каждый период.',
      'Кредит 50 млн сумов, 24 % годовых, 36 месяцев. Каждый месяц надо платить примерно 1 961 643 сума. Минус перед суммой делает результат положительным.',
      [
        'ставка за один период платежа, например: B2/12',
        'сколько всего платежей, например: C2',
        'взятый кредит, например: -A2',
        'долг после последнего платежа (если не указан, 0)',
        'момент платежа: 0 — в конце периода, 1 — в начале (если не указано, 0)',
      ],
    ],
    en: [
      'Computes the equal payment of a loan for every period.',
      'A loan of 50 million soʻm at 24% a year runs for 36 months. Every month about 1,961,643 soʻm are due. The minus before the amount makes the result positive.',
      [
        'the rate for one payment period, e.g. B2/12',
        'how many payments there are, e.g. C2',
        'the loan taken, e.g. -A2',
        'the debt after the last payment (0 when left out)',
        'the moment of payment: 0 — end of the period, 1 — beginning (0 when left out)',
      ],
    ],
  },
  POISSON: {
    c: 'stat',
    a: 'son,ortacha,kumulyativ',
    x: { t: [], f: '=POISSON(2;3;FALSE)', r: 0.224 },
    uz: [
      'Maʼlum vaqtda nechta voqea boʻlishi ehtimolligini hisoblaydi; eski nomi, oʻrniga POISSON.DIST bor.',
      'Ustaxonaga soatiga oʻrtacha 3 mijoz keladi. Roppa-rosa 2 ta kelishi ehtimolligi ≈ 0,224.',
      [
        'keladigan mijozlar soni, masalan: 2',
        'bir soatda oʻrtacha nechta, masalan: 3',
        'yolgʻon (FALSE) — roppa-rosa shuncha, rost (TRUE) — koʻpi bilan shuncha',
      ],
    ],
    ru: [
      'Считает вероятность числа событий за определённое время; старое имя, вместо него есть POISSON.DIST.',
      'В мастерскую приходит в среднем 3 клиента в час. Вероятность, что придут ровно 2, ≈ 0,224.',
      [
        'число клиентов, например: 2',
        'сколько в среднем за час, например: 3',
        'ложь (FALSE) — ровно столько, истина (TRUE) — не больше',
      ],
    ],
    en: [
      'Gives the probability of a number of events in a certain time; an older name, POISSON.DIST has taken its place.',
      'On average 3 customers an hour come to a workshop. The chance that exactly 2 come is ≈ 0.224.',
      [
        'the number of customers, e.g. 2',
        'how many come in an hour on average, e.g. 3',
        'FALSE — exactly that many, TRUE — at most that many',
      ],
    ],
  },
  'POISSON.DIST': {
    c: 'stat',
    a: 'son,ortacha,kumulyativ',
    x: { t: [], f: '=POISSON.DIST(2;3;TRUE)', r: 0.4232 },
    uz: [
      'Oʻrtacha soni maʼlum voqealar koʻpi bilan nechta boʻlishi ehtimolligini hisoblaydi.',
      'Qabulxonaga soatiga oʻrtacha 3 marta qoʻngʻiroq qilinadi. Koʻpi bilan 2 ta boʻlishi ehtimolligi ≈ 0,4232.',
      [
        'qoʻngʻiroqlar soni, masalan: 2',
        'oʻrtacha qoʻngʻiroqlar soni, masalan: 3',
        'rost (TRUE) — shuncha yoki kamroq, yolgʻon (FALSE) — aynan shuncha',
      ],
    ],
    ru: [
      'Считает вероятность, что событий с известным средним будет не больше заданного числа.',
      'В приёмную звонят в среднем 3 раза в час. Вероятность, что звонков будет не больше 2, ≈ 0,4232.',
      [
        'число звонков, например: 2',
        'среднее число звонков, например: 3',
        'истина (TRUE) — столько или меньше, ложь (FALSE) — ровно столько',
      ],
    ],
    en: [
      'Gives the probability that events with a known average stay within a number.',
      'An office gets 3 calls an hour on average. The chance of at most 2 calls is ≈ 0.4232.',
      [
        'the number of calls, e.g. 2',
        'the average number of calls, e.g. 3',
        'TRUE — that many or fewer, FALSE — exactly that many',
      ],
    ],
  },
  POWER: {
    c: 'math',
    a: 'son,daraja',
    x: {
      t: [
        ['Omonat', 'Yillik stavka', 'Yil'],
        [10000000, 0.2, 3],
      ],
      f: '=A2*POWER(1+B2;C2)',
      r: 17280000,
    },
    uz: [
      'Sonni berilgan darajaga koʻtaradi.',
      '10 mln soʻm omonat 3 yil 20% dan oʻsadi: 10 000 000 × 1,2 × 1,2 × 1,2 = 17 280 000 soʻm.',
      [
        'darajaga koʻtariladigan son, masalan: 1+B2',
        'necha marta koʻpaytiriladi, masalan: C2 yoki 3 (0.5 kvadrat ildizni beradi)',
      ],
    ],
    ru: [
      'Возводит число в заданную степень.',
      'Вклад 10 млн сумов растёт 3 года под 20 %: 10 000 000 × 1,2 × 1,2 × 1,2 = 17 280 000 сумов.',
      [
        'число, которое возводится в степень, например: 1+B2',
        'сколько раз умножать, например: C2 или 3 (0.5 даёт квадратный корень)',
      ],
    ],
    en: [
      'Raises a number to a power.',
      'Savings of 10 million soʻm grow for 3 years at 20%: 10,000,000 × 1.2 × 1.2 × 1.2 = 17,280,000 soʻm.',
      [
        'the number to raise to the power, e.g. 1+B2',
        'how many times it is multiplied, e.g. C2 or 3 (0.5 gives the square root)',
      ],
    ],
  },
  PPMT: {
    c: 'fin',
    a: 'stavka,davr,davrlar,joriy,[kelajak],[turi]',
    x: { t: [], f: '=PPMT(0.02;1;12;10000000)', r: -745595.97 },
    uz: [
      'Kredit toʻlovining qancha qismi qarzning oʻzini kamaytirishini hisoblaydi.',
      '10 mln soʻm, oyiga 2%, 12 oy: har oy 945 595,97 soʻm toʻlanadi. Birinchi oyda 200 000 soʻmi foiz, qolgan 745 595,97 soʻmi qarzga ketadi. Minus toʻlovni bildiradi.',
      [
        'bir oyning foiz stavkasi, masalan: 0.02',
        'nechanchi toʻlov, masalan: 1',
        'jami toʻlovlar, masalan: 12',
        'bankdan olingan summa, masalan: 10000000',
        'muddat oxirida qoladigan qarz (yozilmasa, 0)',
        'qarz uziladigan payt: 0 — oy oxirida, 1 — oy boshida (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает, какая часть платежа по кредиту уменьшает сам долг.',
      '10 млн сумов, 2 % в месяц, 12 месяцев: каждый месяц платят 945 595,97. В первый месяц 200 000 из них — проценты, остальные 745 595,97 идут на долг. Минус означает платёж.',
      [
        'процентная ставка одного месяца, например: 0.02',
        'который по счёту платёж, например: 1',
        'сколько платежей всего, например: 12',
        'сумма, взятая в банке, например: 10000000',
        'долг в конце срока (если не указан, 0)',
        'когда гасится долг: 0 — в конце месяца, 1 — в начале (если не указано, 0)',
      ],
    ],
    en: [
      'Computes how much of a loan payment reduces the debt itself.',
      '10 million soʻm at 2% a month for 12 months: 945,595.97 soʻm are paid every month. In the first month 200,000 of it is interest, and the other 745,595.97 go to the debt. The minus marks a payment.',
      [
        'the interest rate of a single month, e.g. 0.02',
        'which payment it is, e.g. 1',
        'how many payments in all, e.g. 12',
        'the amount taken from the bank, e.g. 10000000',
        'the debt at the end of the term (0 when left out)',
        'when the debt is reduced: 0 — end of the month, 1 — beginning (0 when left out)',
      ],
    ],
  },
  PROB: {
    c: 'stat',
    a: 'qiymatlar_x,ehtimollar,quyi,[yuqori]',
    x: {
      t: [
        ['Mijozlar', 'Ehtimol'],
        [0, 0.1],
        [1, 0.3],
        [2, 0.4],
        [3, 0.2],
      ],
      f: '=PROB(A2:A5;B2:B5;1;2)',
      r: 0.7,
    },
    uz: [
      'Natija berilgan oraliqqa tushishi ehtimolligini jadvaldan qoʻshib beradi.',
      'Ertalab 1 tadan 2 tagacha mijoz kelishi ehtimolligi: 0,3 + 0,4 = 0,7.',
      [
        'boʻlishi mumkin natijalar, masalan: A2:A5',
        'ularning ehtimollari, yigʻindisi 1, masalan: B2:B5',
        'eng kami, masalan: 1',
        'eng koʻpi, masalan: 2 (yozilmasa, faqat eng kamining oʻzi)',
      ],
    ],
    ru: [
      'Складывает по таблице вероятность того, что результат попадёт в заданные пределы.',
      'Вероятность, что утром придут 1 или 2 клиента: 0,3 + 0,4 = 0,7.',
      [
        'возможные результаты, например: A2:A5',
        'их вероятности, в сумме 1, например: B2:B5',
        'не меньше скольких, например: 1',
        'не больше скольких, например: 2 (если не указано, только первое число)',
      ],
    ],
    en: [
      'Adds up from a table the probability that a result falls between two limits.',
      'The chance that 1 or 2 customers come in the morning: 0.3 + 0.4 = 0.7.',
      [
        'the possible results, e.g. A2:A5',
        'their probabilities, which add up to 1, e.g. B2:B5',
        'at least how many, e.g. 1',
        'at most how many, e.g. 2 (only the first number when left out)',
      ],
    ],
  },
  PRODUCT: {
    c: 'math',
    a: 'son,son...',
    x: {
      t: [
        ['Xona', 'Qiymat'],
        ['Uzunligi', 5],
        ['Eni', 3.2],
        ['Kafel narxi', 80000],
      ],
      f: '=PRODUCT(B2:B4)',
      r: 1280000,
    },
    uz: [
      'Sonlarni oʻzaro koʻpaytiradi.',
      'Xona 5 m ga 3,2 m, bir kvadrat metr kafel 80 000 soʻm: 5 × 3,2 × 80 000 = 1 280 000 soʻm.',
      ['koʻpaytiriladigan sonlar, masalan: B2:B4 (yana qoʻshish mumkin)'],
    ],
    ru: [
      'Перемножает числа.',
      'Комната 5 м на 3,2 м, квадратный метр плитки стоит 80 000 сумов: 5 × 3,2 × 80 000 = 1 280 000 сумов.',
      ['числа для умножения, например: B2:B4 (можно добавить ещё)'],
    ],
    en: [
      'Multiplies numbers.',
      'A room measures 5 m by 3.2 m, and a square metre of tiles costs 80,000 soʻm: 5 × 3.2 × 80,000 = 1,280,000 soʻm.',
      ['the numbers to multiply, e.g. B2:B4 (more can follow)'],
    ],
  },
  PROPER: {
    c: 'text',
    a: 'matn',
    x: { t: [['Ism'], ['dilnoza rahimova']], f: '=PROPER(A2)', r: 'Dilnoza Rahimova' },
    uz: [
      'Har bir soʻzni bosh harf bilan yozadi.',
      'Shoshilib «dilnoza rahimova» deb yozilgan ism «Dilnoza Rahimova» boʻladi.',
      ['ism-familiyalar yozilgan katak, masalan: A2'],
    ],
    ru: [
      'Пишет каждое слово с прописной буквы.',
      'Набранное в спешке «dilnoza rahimova» становится «Dilnoza Rahimova» (Дилноза Рахимова).',
      ['ячейка с именем и фамилией, например: A2'],
    ],
    en: [
      'Writes every word with a capital letter.',
      '“dilnoza rahimova”, typed in a hurry, becomes “Dilnoza Rahimova”.',
      ['the cell with a name and surname, e.g. A2'],
    ],
  },
  PV: {
    c: 'fin',
    a: 'stavka,davrlar,tolov,[kelajak],[turi]',
    x: { t: [], f: '=PV(0.02;12;-1000000)', r: 10575341.22 },
    uz: [
      'Kelajakdagi teng toʻlovlar bugungi pul bilan qancha turishini hisoblaydi.',
      '12 oy davomida oyiga 1 mln soʻm toʻlay olsangiz, stavka 2% boʻlganda taxminan 10 575 341 soʻm kredit olsangiz boʻladi.',
      [
        'oylik stavka, masalan: 0.02',
        'necha oy toʻlanadi, masalan: 12',
        'oylik toʻlov; chiqadigan pul manfiy yoziladi, masalan: -1000000',
        'oxirida bir martada beriladigan pul (yozilmasa, 0)',
        'pul qachon beriladi: 0 — oy oxirida, 1 — oy boshida (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает, сколько будущие одинаковые платежи стоят в сегодняшних деньгах.',
      'Если вы можете платить 1 млн сумов в месяц 12 месяцев, то при ставке 2 % можно взять кредит примерно на 10 575 341 сум.',
      [
        'ставка за месяц, например: 0.02',
        'сколько месяцев платить, например: 12',
        'платёж в месяц; уходящие деньги пишутся с минусом, например: -1000000',
        'сумма, которую отдают разом в конце (если не указана, 0)',
        'когда отдают деньги: 0 — в конце месяца, 1 — в начале (если не указано, 0)',
      ],
    ],
    en: [
      'Computes what equal payments in the future are worth in today’s money.',
      'If you can pay 1 million soʻm a month for 12 months, you can take a loan of about 10,575,341 soʻm at a rate of 2%.',
      [
        'the rate a month, e.g. 0.02',
        'how many months you pay, e.g. 12',
        'the payment a month; money going out has a minus, e.g. -1000000',
        'an amount paid all at once at the end (0 when left out)',
        'when the money is handed over: 0 — end of the month, 1 — beginning (0 when left out)',
      ],
    ],
  },
}
