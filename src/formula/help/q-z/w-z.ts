// WEEKDAY to ZTEST.
import type { Volume } from '../record'

/**
 * Supplies the help data for functions from WEEKDAY to ZTEST, pairing a worked example with
 * matching Uzbek, Russian and English texts. Example dates are ISO strings in the table, while a
 * date result is a serial number: five working days after 2026-04-09 give 46128, which is 16
 * April, and 46127 when Sunday alone is off. Results that fill several cells are arrays of rows,
 * so WRAPCOLS with 3 per column gives three rows of two names. Fractional results are rounded, as
 * in 0.259 for Z.TEST, where the spread comes from the scores, against 0.2312 for ZTEST with a
 * given deviation of 10.
 */
export const wToZ: Volume<'W' | 'X' | 'Y' | 'Z'> = {
  WEEKDAY: {
    c: 'date',
    a: 'sana,[turi]',
    x: { t: [['Toʻy sanasi'], ['2026-05-16']], f: '=WEEKDAY(A2;2)', r: 6 },
    uz: [
      'Sana haftaning nechanchi kuniga toʻgʻri kelishini aytadi.',
      'Toʻy 16.05.2026 kuni. Dushanbadan sanaganda oltinchi kun, yaʼni shanba. 6 va 7 dam olish kunlarini bildiradi.',
      [
        'kuni tekshiriladigan sana, masalan: A2',
        '2 — dushanba birinchi kun, 1 — yakshanba birinchi kun (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Сообщает, на какой день недели приходится дата.',
      'Свадьба 16.05.2026. Если считать с понедельника, это шестой день, суббота. 6 и 7 означают выходные.',
      [
        'дата, день недели которой проверяют, например: A2',
        '2 — первый день понедельник, 1 — воскресенье (если не указано, 1)',
      ],
    ],
    en: [
      'Tells which day of the week a date falls on.',
      'The wedding is on 16.05.2026. Counted from Monday that is the sixth day, Saturday. 6 and 7 mean the weekend.',
      [
        'the date whose weekday is checked, e.g. A2',
        '2 — Monday is the first day, 1 — Sunday is (1 when left out)',
      ],
    ],
  },
  WEEKNUM: {
    c: 'date',
    a: 'sana,[turi]',
    x: { t: [['Sana'], ['2026-09-01']], f: '=WEEKNUM(A2;2)', r: 36 },
    uz: [
      'Sana yilning nechanchi haftasiga tushishini aytadi; 1-yanvar turgan hafta birinchi.',
      '1-sentabr, birinchi qoʻngʻiroq, 2026-yilning 36-haftasiga toʻgʻri keladi.',
      [
        'haftasi topiladigan sana, masalan: A2',
        '2 — hafta dushanbadan, 1 — yakshanbadan boshlanadi (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Сообщает, на какую неделю года приходится дата; первой считается неделя с 1 января.',
      '1 сентября, первый звонок, приходится на 36-ю неделю 2026 года.',
      [
        'дата, неделю которой ищут, например: A2',
        '2 — неделя начинается с понедельника, 1 — с воскресенья (если не указано, 1)',
      ],
    ],
    en: [
      'Tells which week of the year a date falls in; the week of 1 January is the first.',
      '1 September, the first day of school, is in week 36 of 2026.',
      ['the date whose week is found, e.g. A2', '2 — weeks begin on Monday, 1 — on Sunday (1 when left out)'],
    ],
  },
  WEIBULL: {
    c: 'stat',
    a: 'son,alfa,beta,kumulyativ',
    x: { t: [], f: '=WEIBULL(3;2;4;TRUE)', r: 0.4302 },
    uz: [
      'Buyum maʼlum vaqt ichida buzilishi ehtimolligini beradi; eski nomi, oʻrniga WEIBULL.DIST bor.',
      'Muzlatkich 3 yil ichida buzilishi ehtimolligi ≈ 0,4302, yaʼni 43%.',
      [
        'necha yil ishlagani, masalan: 3',
        'eskirish tezligi: 1 dan katta boʻlsa, yillar oʻtgan sari tez-tez buziladi, masalan: 2',
        'odatdagi xizmat muddati, masalan: 4',
        'TRUE — shu vaqtgacha buzilish ehtimolligi, FALSE — zichlik',
      ],
    ],
    ru: [
      'Даёт вероятность, что вещь сломается за определённое время; старое имя, вместо него есть WEIBULL.DIST.',
      'Вероятность, что холодильник сломается в первые 3 года, ≈ 0,4302, то есть 43 %.',
      [
        'сколько лет проработал, например: 3',
        'скорость старения: больше 1 — с годами ломается чаще, например: 2',
        'обычный срок службы, например: 4',
        'TRUE — вероятность поломки к этому времени, FALSE — плотность',
      ],
    ],
    en: [
      'Gives the probability that a thing breaks within a certain time; an older name, WEIBULL.DIST has taken its place.',
      'The chance that a fridge breaks within 3 years is ≈ 0.4302, or 43%.',
      [
        'how many years it has worked, e.g. 3',
        'how fast it ages: above 1 it breaks more often as years go by, e.g. 2',
        'the usual years of service, e.g. 4',
        'TRUE — the chance that it breaks by then, FALSE — the density',
      ],
    ],
  },
  'WEIBULL.DIST': {
    c: 'stat',
    a: 'son,alfa,beta,kumulyativ',
    x: { t: [], f: '=WEIBULL.DIST(3;2;4;FALSE)', r: 0.2137 },
    uz: [
      'Buyumlar xizmat muddatini tasvirlaydigan Veybull taqsimotining zichligi yoki ehtimolligini beradi.',
      'Uchinchi yil nuqtasida egri chiziq balandligi ≈ 0,2137. TRUE yozilsa, 3 yilgacha buzilish ehtimolligi chiqadi: ≈ 0,4302.',
      [
        'buyumning yoshi, masalan: 3',
        'egri chiziq shakli, masalan: 2',
        'muddat oʻlchovi, masalan: 4',
        'FALSE — shu yoshdagi balandlik, TRUE — shu yoshgacha ehtimollik',
      ],
    ],
    ru: [
      'Даёт плотность или вероятность распределения Вейбулла, которым описывают срок службы вещей.',
      'В точке третьего года высота кривой ≈ 0,2137. С TRUE выйдет вероятность поломки до 3 лет: ≈ 0,4302.',
      [
        'возраст вещи, например: 3',
        'форма кривой, например: 2',
        'масштаб срока, например: 4',
        'FALSE — высота в этом возрасте, TRUE — вероятность до этого возраста',
      ],
    ],
    en: [
      'Gives the density or probability of the Weibull distribution, which describes how long things last.',
      'At three years the curve is ≈ 0.2137 high. With TRUE you get the chance of a breakdown within 3 years: ≈ 0.4302.',
      [
        'the age of the thing, e.g. 3',
        'the shape of the curve, e.g. 2',
        'the scale of its life, e.g. 4',
        'FALSE — the height at this age, TRUE — the probability up to this age',
      ],
    ],
  },
  WORKDAY: {
    c: 'date',
    a: 'bosh_sana,kunlar,[bayram]',
    x: {
      t: [
        ['Buyurtma sanasi', 'Ish kunlari'],
        ['2026-04-09', 5],
      ],
      f: '=WORKDAY(A2;B2)',
      r: 46128,
    },
    uz: [
      'Sanadan necha ish kuni keyin qaysi kun boʻlishini topadi.',
      'Buyurtma 9-aprel, payshanba kuni berildi, 5 ish kunida tayyor. Juma, keyin dushanbadan payshanbagacha: 16-aprel (tartib soni 46128).',
      [
        'buyurtma berilgan kun, masalan: A2',
        'necha ish kuni kerak, masalan: B2 yoki 5 (manfiy son orqaga sanaydi)',
        'sanalmaydigan bayramlar (yozilmasa, faqat shanba va yakshanba tashlanadi)',
      ],
    ],
    ru: [
      'Находит дату через столько-то рабочих дней.',
      'Заказ сделан 9 апреля, в четверг, и будет готов за 5 рабочих дней. Пятница, потом с понедельника по четверг: 16 апреля (порядковое число 46128).',
      [
        'день заказа, например: A2',
        'сколько нужно рабочих дней, например: B2 или 5 (отрицательное число считает назад)',
        'праздники, которые не считаются (если не указаны, пропускаются только суббота и воскресенье)',
      ],
    ],
    en: [
      'Finds the date a number of working days later.',
      'An order was placed on Thursday, 9 April, and takes 5 working days. Friday, then Monday to Thursday: 16 April (serial number 46128).',
      [
        'the day of the order, e.g. A2',
        'how many working days it takes, e.g. B2 or 5 (a negative number counts back)',
        'holidays that don’t count (only Saturdays and Sundays are skipped without them)',
      ],
    ],
  },
  'WORKDAY.INTL': {
    c: 'date',
    a: 'bosh_sana,kunlar,[dam_olish],[bayram]',
    x: { t: [['Buyurtma sanasi'], ['2026-04-09']], f: '=WORKDAY.INTL(A2;5;11)', r: 46127 },
    uz: [
      'Ish kunlarini sanab, tayyor boʻladigan kunni topadi; dam olish kunlarini oʻzingiz aytasiz.',
      'Ustaxona faqat yakshanba kuni yopiq. 9-apreldan keyingi 5 ish kuni: juma, shanba, dushanba, seshanba, chorshanba. Tayyor boʻladigan kun 15-aprel.',
      [
        'sanash boshlanadigan kun, masalan: A2',
        'ustaxona necha kun ishlaydi, masalan: 5',
        'yopiq kunlar: 1 — shanba va yakshanba, 11 — faqat yakshanba (yozilmasa, 1)',
        'ustaxona ishlamaydigan bayramlar (yozilmasa, hisobga olinmaydi)',
      ],
    ],
    ru: [
      'Отсчитывает рабочие дни и находит день готовности; выходные вы задаёте сами.',
      'Мастерская закрыта только по воскресеньям. 5 рабочих дней после 9 апреля: пятница, суббота, понедельник, вторник, среда. Готово будет 15 апреля.',
      [
        'день, с которого считать, например: A2',
        'сколько дней мастерская работает, например: 5',
        'когда закрыто: 1 — суббота и воскресенье, 11 — только воскресенье (если не указано, 1)',
        'праздники, когда мастерская не работает (если не указаны, не учитываются)',
      ],
    ],
    en: [
      'Counts working days and finds the day when things are ready; you say which days are off.',
      'A workshop closes only on Sundays. The 5 working days after 9 April are Friday, Saturday, Monday, Tuesday and Wednesday. It is ready on 15 April.',
      [
        'the day to count from, e.g. A2',
        'how many days the workshop works, e.g. 5',
        'closed on: 1 — Saturday and Sunday, 11 — Sunday only (1 when left out)',
        'holidays when the workshop doesn’t work (none when left out)',
      ],
    ],
  },
  WRAPCOLS: {
    c: 'lookup',
    a: 'massiv,soni,[toldirish]',
    x: {
      t: [['Navbatchi'], ['Aziza'], ['Botir'], ['Dilnoza'], ['Jasur'], ['Malika'], ['Otabek']],
      f: '=WRAPCOLS(A2:A7;3)',
      r: [
        ['Aziza', 'Jasur'],
        ['Botir', 'Malika'],
        ['Dilnoza', 'Otabek'],
      ],
    },
    uz: [
      'Uzun roʻyxatni ustunlarga boʻlib teradi: bitta ustun toʻlgach, keyingisi boshlanadi.',
      'Olti navbatchi uchtadan: birinchi ustunda Aziza, Botir, Dilnoza, ikkinchisida Jasur, Malika, Otabek.',
      [
        'ustunlarga boʻlinadigan roʻyxat, masalan: A2:A7',
        'bitta ustunda nechta, masalan: 3',
        'oxirida yetmagan joylarga nima yoziladi (yozilmasa, #N/A)',
      ],
    ],
    ru: [
      'Раскладывает длинный список по столбцам: заполнив один, начинает следующий.',
      'Шесть дежурных по трое: в первом столбце Азиза, Ботир, Дилноза, во втором Жасур, Малика, Отабек.',
      [
        'список, который раскладывают по столбцам, например: A2:A7',
        'сколько в одном столбце, например: 3',
        'что писать на пустых местах в конце (если не указано, #N/A)',
      ],
    ],
    en: [
      'Lays out a long list in columns: when one is full, the next begins.',
      'Six people on duty in threes: Aziza, Botir and Dilnoza in the first column, Jasur, Malika and Otabek in the second.',
      [
        'the list to lay out in columns, e.g. A2:A7',
        'how many go into one column, e.g. 3',
        'what to write in the places left at the end (#N/A when left out)',
      ],
    ],
  },
  WRAPROWS: {
    c: 'lookup',
    a: 'massiv,soni,[toldirish]',
    x: {
      t: [['Navbatchi'], ['Aziza'], ['Botir'], ['Dilnoza'], ['Jasur'], ['Malika'], ['Otabek']],
      f: '=WRAPROWS(A2:A7;2)',
      r: [
        ['Aziza', 'Botir'],
        ['Dilnoza', 'Jasur'],
        ['Malika', 'Otabek'],
      ],
    },
    uz: [
      'Uzun roʻyxatni qatorlarga boʻlib teradi: bitta qator toʻlgach, keyingisi boshlanadi.',
      'Olti kishi juft-juft navbatga turadi: Aziza va Botir, Dilnoza va Jasur, Malika va Otabek.',
      [
        'juftlarga boʻlinadigan roʻyxat, masalan: A2:A7',
        'bitta qatorda nechta, masalan: 2',
        'oxirgi qator toʻlmasa, oʻrniga nima yoziladi (yozilmasa, #N/A)',
      ],
    ],
    ru: [
      'Раскладывает длинный список по строкам: заполнив одну, начинает следующую.',
      'Шесть человек дежурят парами: Азиза и Ботир, Дилноза и Жасур, Малика и Отабек.',
      [
        'список, который делят на пары, например: A2:A7',
        'сколько в одной строке, например: 2',
        'чем заполнить неполную последнюю строку (если не указано, #N/A)',
      ],
    ],
    en: [
      'Lays out a long list in rows: when one is full, the next begins.',
      'Six people are on duty in pairs: Aziza and Botir, Dilnoza and Jasur, Malika and Otabek.',
      [
        'the list to divide into pairs, e.g. A2:A7',
        'how many go into one row, e.g. 2',
        'what fills up the last row (#N/A when left out)',
      ],
    ],
  },
  XIRR: {
    c: 'fin',
    a: 'tolovlar,sanalar,[taxmin]',
    x: {
      t: [
        ['Sana', 'Summa'],
        ['2026-01-01', -10000000],
        ['2026-07-01', 4000000],
        ['2027-01-01', 4000000],
        ['2027-07-01', 5000000],
      ],
      f: '=XIRR(B2:B5;A2:A5)',
      r: 0.2955,
    },
    uz: [
      'Toʻlovlar har xil sanalarda boʻlganda sarmoyaning yillik daromadliligini topadi.',
      '1-yanvarda 10 mln soʻm qoʻyildi, keyin 4, 4 va 5 mln qaytdi. Bu yiliga ≈ 0,2955, yaʼni 29,55%.',
      [
        'summalar, qoʻyilgan pul manfiy, masalan: B2:B5',
        'har bir summaning sanasi, masalan: A2:A5',
        'taxminiy daromadlilik (yozilmasa, 0.1)',
      ],
    ],
    ru: [
      'Находит годовую доходность вложения, когда платежи приходятся на разные даты.',
      '1 января вложили 10 млн сумов, потом вернулось 4, 4 и 5 млн. Это ≈ 0,2955 в год, то есть 29,55 %.',
      [
        'суммы, вложенные деньги с минусом, например: B2:B5',
        'дата каждой суммы, например: A2:A5',
        'примерная доходность (если не указана, 0.1)',
      ],
    ],
    en: [
      'Finds the yearly return on an investment whose payments fall on different dates.',
      'On 1 January 10 million soʻm went in, and later 4, 4 and 5 million came back. That is ≈ 0.2955 a year, or 29.55%.',
      [
        'the amounts, money put in being negative, e.g. B2:B5',
        'the date of each amount, e.g. A2:A5',
        'a rough return (0.1 when left out)',
      ],
    ],
  },
  XLOOKUP: {
    c: 'lookup',
    a: 'izlanadi,izl_diap,nat_diap,[topilmasa],[moslik],[qidiruv]',
    x: {
      t: [
        ['Xodim', 'Boʻlim', 'Xona'],
        ['Aziza', 'Savdo', 12],
        ['Botir', 'Ombor', 3],
        ['Dilnoza', 'Kadrlar', 15],
        ['Jasur', 'Buxgalteriya', 21],
      ],
      f: '=XLOOKUP("Dilnoza";A2:A5;C2:C5;"topilmadi")',
      r: 15,
    },
    uz: [
      'Qiymatni bir ustundan qidirib, javobni boshqa ustundan oladi; VLOOKUP oʻrniga yangi va qulay usul.',
      'Dilnoza 15-xonada ishlaydi. Roʻyxatda yoʻq ism yozilsa, xato emas, «topilmadi» chiqadi.',
      [
        'kimning maʼlumoti kerak, masalan: "Dilnoza"',
        'ismlar ustuni, masalan: A2:A5',
        'javob olinadigan ustun, masalan: C2:C5',
        'topilmasa nima chiqsin, masalan: "topilmadi" (yozilmasa, #N/A)',
        '0 — aynan oʻzi, −1 — yoki yaqin kichigi, 1 — yoki yaqin kattasi, 2 — * va ? bilan (yozilmasa, 0)',
        '1 — boshidan, −1 — oxiridan qidiriladi (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Ищет значение в одном столбце и берёт ответ из другого; новая и удобная замена VLOOKUP.',
      'Дилноза работает в комнате 15. Для имени, которого нет в списке, выйдет не ошибка, а «topilmadi» (не найдено).',
      [
        'чьи данные нужны, например: "Dilnoza"',
        'столбец имён, например: A2:A5',
        'столбец, из которого берётся ответ, например: C2:C5',
        'что показать, если не найдено, например: "topilmadi" (если не указано, #N/A)',
        '0 — точное совпадение, −1 — или ближайшее меньшее, 1 — или ближайшее большее, 2 — со знаками * и ? (если не указано, 0)',
        '1 — искать с начала, −1 — с конца (если не указано, 1)',
      ],
    ],
    en: [
      'Looks for a value in one column and takes the answer from another; the new and easy way in place of VLOOKUP.',
      'Dilnoza works in room 15. For a name that isn’t listed you get “topilmadi” (not found) and no error.',
      [
        'whose data is wanted, e.g. "Dilnoza"',
        'the column of names, e.g. A2:A5',
        'the column to take the answer from, e.g. C2:C5',
        'what to show when nothing is found, e.g. "topilmadi" (#N/A when left out)',
        '0 — an exact match, −1 — or the next smaller, 1 — or the next larger, 2 — with * and ? (0 when left out)',
        '1 — search from the start, −1 — from the end (1 when left out)',
      ],
    ],
  },
  XMATCH: {
    c: 'lookup',
    a: 'izlanadi,izl_diap,[moslik],[qidiruv]',
    x: {
      t: [
        ['Xarid', 'Chegirma'],
        [100000, 2],
        [300000, 5],
        [500000, 7],
        [1000000, 10],
      ],
      f: '=XMATCH(650000;A2:A5;-1)',
      r: 3,
    },
    uz: [
      'Qiymatning roʻyxatdagi oʻrnini topadi; MATCH ning yangi koʻrinishi, odatda aynan oʻzini qidiradi.',
      '650 000 soʻmlik xarid roʻyxatda yoʻq, undan kichik eng yaqini 500 000, uchinchi oʻrinda. Yonida 7 turibdi: chegirma 7%.',
      [
        'xarid summasi kabi izlanadigan qiymat, masalan: 650000',
        'chegaralar yozilgan ustun, masalan: A2:A5',
        '0 — faqat oʻzi, −1 — oʻzi yoki undan kichigi, 1 — oʻzi yoki undan kattasi (yozilmasa, 0)',
        'qidiruv yoʻnalishi: 1 — yuqoridan, −1 — pastdan (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Находит место значения в списке; новый вид MATCH, обычно ищет точное совпадение.',
      'Покупки на 650 000 сумов в списке нет, ближайшее меньшее — 500 000 на третьем месте. Рядом стоит 7: скидка 7 %.',
      [
        'искомое значение, например сумма покупки: 650000',
        'столбец с порогами, например: A2:A5',
        '0 — только само значение, −1 — оно или меньшее, 1 — оно или большее (если не указано, 0)',
        'направление поиска: 1 — сверху, −1 — снизу (если не указано, 1)',
      ],
    ],
    en: [
      'Finds the place of a value in a list; the new form of MATCH, which looks for an exact match by default.',
      'A purchase of 650,000 soʻm isn’t in the list; the next smaller is 500,000 in third place. Beside it stands 7: a discount of 7%.',
      [
        'the value to look for, such as a purchase, e.g. 650000',
        'the column with the thresholds, e.g. A2:A5',
        '0 — only the value itself, −1 — it or a smaller one, 1 — it or a larger one (0 when left out)',
        'direction: 1 — from above, −1 — from below (1 when left out)',
      ],
    ],
  },
  XNPV: {
    c: 'fin',
    a: 'stavka,tolovlar,sanalar',
    x: {
      t: [
        ['Sana', 'Summa'],
        ['2026-01-01', -10000000],
        ['2026-07-01', 4000000],
        ['2027-01-01', 4000000],
        ['2027-07-01', 5000000],
      ],
      f: '=XNPV(0.2;B2:B5;A2:A5)',
      r: 794033.88,
    },
    uz: [
      'Har xil sanadagi toʻlovlar birgalikda bugun qancha foyda keltirishini hisoblaydi.',
      '10 mln soʻm qoʻyildi, 13 mln qaytadi, lekin kechroq. Pul qiymati yiliga 20% kamaysa, bugungi foyda 794 033,88 soʻm.',
      [
        'yillik chegirma stavkasi, masalan: 0.2',
        'kirim va chiqimlar, chiqim minus bilan, masalan: B2:B5',
        'pul oʻtkazilgan kunlar, masalan: A2:A5',
      ],
    ],
    ru: [
      'Считает, какую выгоду в сегодняшних деньгах дают платежи в разные даты.',
      'Вложили 10 млн сумов, вернётся 13 млн, но позже. Если деньги дешевеют на 20 % в год, сегодняшняя выгода 794 033,88.',
      [
        'годовая ставка дисконта, например: 0.2',
        'приход и расход, расход с минусом, например: B2:B5',
        'дни, когда переводили деньги, например: A2:A5',
      ],
    ],
    en: [
      'Computes what payments on different dates bring in today’s money.',
      '10 million soʻm went in and 13 million come back, but later. If money loses value at 20% a year, today’s gain is 794,033.88 soʻm.',
      [
        'the yearly discount rate, e.g. 0.2',
        'money in and out, the latter with a minus, e.g. B2:B5',
        'the days the money moved, e.g. A2:A5',
      ],
    ],
  },
  XOR: {
    c: 'logic',
    a: 'mantiq,mantiq...',
    x: { t: [], f: '=XOR(TRUE;FALSE)', r: true },
    uz: [
      'Rost shartlar soni toq boʻlsa, TRUE beradi; ikki shart uchun bu «yo biri, yo ikkinchisi» degani.',
      'Bittasi rost, bittasi yolgʻon: TRUE. Ikkalasi rost boʻlganda FALSE chiqardi.',
      ['rost yoki yolgʻon boʻlgan shart, masalan: TRUE (keyin boshqalari)'],
    ],
    ru: [
      'Даёт TRUE, если верных условий нечётное число; для двух условий это «или одно, или другое».',
      'Одно верно, другое нет: TRUE. Если бы верны были оба, вышло бы FALSE.',
      ['условие, верное или неверное, например: TRUE (дальше остальные)'],
    ],
    en: [
      'Gives TRUE if an odd number of conditions is true; with two conditions that means either one or the other.',
      'One is true and one false: TRUE. With both true it would be FALSE.',
      ['a condition, true or false, e.g. TRUE (others follow)'],
    ],
  },
  YEAR: {
    c: 'date',
    a: 'sana',
    x: { t: [['Sana'], ['2026-03-21']], f: '=YEAR(A2)', r: 2026 },
    uz: [
      'Sanadan yilni oladi.',
      '21.03.2026 sanasining yili 2026.',
      ['yili soʻralayotgan sana, masalan: A2'],
    ],
    ru: ['Берёт из даты год.', 'Год даты 21.03.2026 — 2026.', ['дата, год которой нужен, например: A2']],
    en: [
      'Takes the year from a date.',
      'The year of 21.03.2026 is 2026.',
      ['the date whose year is wanted, e.g. A2'],
    ],
  },
  YEARFRAC: {
    c: 'date',
    a: 'bosh_sana,oxir_sana,[turi]',
    x: {
      t: [
        ['Boshlanishi', 'Tugashi'],
        ['2026-01-01', '2026-07-01'],
      ],
      f: '=YEARFRAC(A2;B2)',
      r: 0.5,
    },
    uz: [
      'Ikki sana orasidagi vaqt yilning qancha qismi ekanini hisoblaydi.',
      '1-yanvardan 1-iyulgacha 6 oy × 30 = 180 kun. 180 ÷ 360 = 0,5: yarim yil.',
      [
        'oraliq boshlanadigan sana, masalan: A2',
        'oraliq tugaydigan sana, masalan: B2',
        'kun hisobi: 0 — oy 30, yil 360 kun, 1 — haqiqiy kunlar (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает, какую часть года занимает время между двумя датами.',
      'С 1 января по 1 июля 6 месяцев × 30 = 180 дней. 180 ÷ 360 = 0,5: полгода.',
      [
        'дата начала промежутка, например: A2',
        'дата конца промежутка, например: B2',
        'как считать дни: 0 — в месяце 30, в году 360, 1 — настоящие дни (если не указано, 0)',
      ],
    ],
    en: [
      'Computes what part of a year lies between two dates.',
      'From 1 January to 1 July there are 6 months × 30 = 180 days. 180 ÷ 360 = 0.5: half a year.',
      [
        'the date at which the stretch begins, e.g. A2',
        'the date at which it ends, e.g. B2',
        'how days count: 0 — 30 a month and 360 a year, 1 — real days (0 when left out)',
      ],
    ],
  },
  'Z.TEST': {
    c: 'stat',
    a: 'massiv,son,[sigma]',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=Z.TEST(A2:A7;70)', r: 0.259 },
    uz: [
      'Guruh oʻrtachasi kutilgan sondan tasodifan yuqori chiqishi ehtimolligini beradi.',
      'Olti natijaning oʻrtachasi 73, kutilgani 70 edi. Bunday farq tasodifan chiqishi ehtimolligi ≈ 0,259: hali xulosa qilib boʻlmaydi.',
      [
        'tekshirilayotgan guruh, masalan: A2:A7',
        'kutilgan oʻrtacha, masalan: 70',
        'maʼlum standart ogʻish (yozilmasa, maʼlumotning oʻzidan hisoblanadi)',
      ],
    ],
    ru: [
      'Даёт вероятность того, что среднее группы оказалось выше ожидаемого случайно.',
      'Среднее шести результатов 73, ждали 70. Вероятность такой разницы по случайности ≈ 0,259: делать выводы рано.',
      [
        'проверяемая группа, например: A2:A7',
        'ожидаемое среднее, например: 70',
        'известное стандартное отклонение (если не указано, вычисляется по данным)',
      ],
    ],
    en: [
      'Gives the probability that the average of a group is above the expected one by accident.',
      'The average of six results is 73, where 70 was expected. The chance of such a difference by accident is ≈ 0.259: too early to conclude anything.',
      [
        'the group to test, e.g. A2:A7',
        'the average expected, e.g. 70',
        'the known standard deviation (computed from the data when left out)',
      ],
    ],
  },
  ZTEST: {
    c: 'stat',
    a: 'massiv,son,[sigma]',
    x: { t: [['Ball'], [52], [70], [74], [78], [80], [84]], f: '=ZTEST(A2:A7;70;10)', r: 0.2312 },
    uz: [
      'Oʻrtachaning kutilgandan farqini tekshiradi; eski nomi, oʻrniga Z.TEST bor.',
      'Standart ogʻish 10 ekani oldindan maʼlum: 73 bilan 70 farqi tasodif boʻlishi ehtimolligi ≈ 0,2312.',
      [
        'yangi natijalar, masalan: A2:A7',
        'oʻtgan yilgi oʻrtacha, masalan: 70',
        'oldindan maʼlum standart ogʻish, masalan: 10 (yozilmasa, natijalardan hisoblanadi)',
      ],
    ],
    ru: [
      'Проверяет, отличается ли среднее от ожидаемого; старое имя, вместо него есть Z.TEST.',
      'Стандартное отклонение заранее известно, 10: вероятность, что разница между 73 и 70 случайна, ≈ 0,2312.',
      [
        'новые результаты, например: A2:A7',
        'прошлогоднее среднее, например: 70',
        'заранее известное стандартное отклонение, например: 10 (если не указано, вычисляется по результатам)',
      ],
    ],
    en: [
      'Checks whether an average differs from the expected one; an older name, Z.TEST has taken its place.',
      'The standard deviation is known to be 10: the chance that 73 differs from 70 by accident is ≈ 0.2312.',
      [
        'the new results, e.g. A2:A7',
        'last year’s average, e.g. 70',
        'the standard deviation known beforehand, e.g. 10 (computed from the results when left out)',
      ],
    ],
  },
}
