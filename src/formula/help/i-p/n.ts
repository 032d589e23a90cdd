// N to NUMBERVALUE.
import type { Volume } from '../record'

/**
 * Provides the help entries from N to NUMBERVALUE in three languages, combining a signature, a
 * worked example and explanations that trace its numbers. Date, logical and cash-flow examples
 * mostly read cells from a small table, while the probability examples pass literals and have an
 * empty table. Older function names have entries of their own that point the reader to the newer
 * name, with example inputs that are often different. Results may be numbers, a logical value, an
 * error text or null, and long decimals are stored rounded, so they are not exact outputs.
 */
export const n: Volume<'N'> = {
  N: {
    c: 'info',
    a: 'qiymat',
    x: { t: [['Toʻlandi'], ['TRUE'], ['naqd']], f: '=N(A2)', r: 1 },
    uz: [
      'Qiymatni songa aylantiradi: TRUE 1, FALSE va matn 0 boʻladi.',
      '«Toʻlandi» ustunida TRUE turibdi, natija 1. «naqd» soʻzi uchun 0 chiqardi.',
      ['songa aylantiriladigan qiymat, masalan: A2'],
    ],
    ru: [
      'Превращает значение в число: TRUE становится 1, FALSE и текст — 0.',
      'В столбце «Toʻlandi» (оплачено) стоит TRUE, результат 1. Для слова «naqd» (наличные) вышел бы 0.',
      ['значение, которое станет числом, например: A2'],
    ],
    en: [
      'Turns a value into a number: TRUE becomes 1, FALSE and texts become 0.',
      'The column “Toʻlandi” (paid) says TRUE, so the result is 1. For the word “naqd” (cash) it would be 0.',
      ['the value to turn into a number, e.g. A2'],
    ],
  },
  NA: {
    c: 'info',
    a: '',
    x: { t: [], f: '=NA()', r: '#N/A' },
    uz: [
      'Ataylab «maʼlumot yoʻq» (#N/A) xatosini qoʻyadi.',
      'Katakda #N/A chiqadi. Diagramma bunday nuqtani tashlab oʻtadi, 0 deb chizmaydi.',
      [],
    ],
    ru: [
      'Намеренно ставит ошибку «нет данных» (#N/A).',
      'В ячейке видно #N/A. Диаграмма пропускает такую точку, а не рисует её как 0.',
      [],
    ],
    en: [
      'Puts the error “not available” (#N/A) on purpose.',
      'The cell shows #N/A. A chart skips such a point instead of drawing it as 0.',
      [],
    ],
  },
  'NEGBINOM.DIST': {
    c: 'stat',
    a: 'muvaffaqiyatsiz,muvaffaqiyat,ehtimol,kumulyativ',
    x: { t: [], f: '=NEGBINOM.DIST(3;2;0.5;FALSE)', r: 0.125 },
    uz: [
      'Kerakli muvaffaqiyatga yetguncha nechta omadsizlik boʻlishi ehtimolligini hisoblaydi.',
      'Sotuvchiga 2 ta xarid kerak, har bir mijoz 0,5 ehtimollik bilan oladi. Ungacha roppa-rosa 3 kishi rad etishi ehtimolligi 0,125.',
      [
        'omadsizliklar soni, masalan: 3',
        'kerakli muvaffaqiyatlar soni, masalan: 2',
        'bitta mijoz olishi ehtimoli, masalan: 0.5',
        'FALSE — roppa-rosa shuncha omadsizlik, TRUE — koʻpi bilan shuncha',
      ],
    ],
    ru: [
      'Считает вероятность, сколько неудач будет до нужного числа успехов.',
      'Продавцу нужны 2 покупки, каждый клиент покупает с вероятностью 0,5. Вероятность, что до этого откажутся ровно 3 человека, равна 0,125.',
      [
        'число неудач, например: 3',
        'нужное число успехов, например: 2',
        'вероятность, что клиент купит, например: 0.5',
        'FALSE — ровно столько неудач, TRUE — не больше',
      ],
    ],
    en: [
      'Gives the probability of a number of failures before the successes you need.',
      'A seller needs 2 sales, and each customer buys with a probability of 0.5. The chance that exactly 3 people refuse before that is 0.125.',
      [
        'the number of failures, e.g. 3',
        'the number of successes needed, e.g. 2',
        'the probability that a customer buys, e.g. 0.5',
        'FALSE — exactly that many failures, TRUE — at most that many',
      ],
    ],
  },
  NEGBINOMDIST: {
    c: 'stat',
    a: 'muvaffaqiyatsiz,muvaffaqiyat,ehtimol',
    x: { t: [], f: '=NEGBINOMDIST(3;2;0.5)', r: 0.125 },
    uz: [
      'Manfiy binomial taqsimot ehtimolligi; eski nomi, oʻrniga NEGBINOM.DIST bor.',
      'Tanga 2 marta gerb tushguncha tashlanadi. Ungacha 3 marta raqam tushishi ehtimolligi 0,125.',
      [
        'necha marta raqam tushadi, masalan: 3',
        'necha marta gerb kerak, masalan: 2',
        'gerb tushishi ehtimoli, masalan: 0.5',
      ],
    ],
    ru: [
      'Вероятность по отрицательному биномиальному распределению; старое имя, вместо него есть NEGBINOM.DIST.',
      'Монету бросают, пока герб не выпадет 2 раза. Вероятность, что до этого 3 раза выпадет цифра, равна 0,125.',
      [
        'сколько раз выпадет цифра, например: 3',
        'сколько гербов нужно, например: 2',
        'вероятность герба, например: 0.5',
      ],
    ],
    en: [
      'The probability of the negative binomial distribution; an older name, NEGBINOM.DIST has taken its place.',
      'A coin is tossed until heads has come up 2 times. The chance of 3 tails before that is 0.125.',
      [
        'how many tails come up, e.g. 3',
        'how many heads are needed, e.g. 2',
        'the probability of heads, e.g. 0.5',
      ],
    ],
  },
  NETWORKDAYS: {
    c: 'date',
    a: 'bosh_sana,oxir_sana,[bayram]',
    x: {
      t: [
        ['Boshlanishi', 'Tugashi', 'Bayram'],
        ['2026-08-31', '2026-09-11', '2026-09-01'],
      ],
      f: '=NETWORKDAYS(A2;B2;C2)',
      r: 9,
    },
    uz: [
      'Ikki sana orasidagi ish kunlarini sanaydi: shanba, yakshanba va bayramlar chiqarib tashlanadi.',
      '31-avgustdan 11-sentabrgacha 10 ta ish kuni bor. 1-sentabr — Mustaqillik kuni, demak, 9 kun ishlanadi.',
      [
        'birinchi kun, masalan: A2',
        'oxirgi kun, masalan: B2',
        'bayram kunlari, masalan: C2 (yozilmasa, faqat dam olish kunlari tashlanadi)',
      ],
    ],
    ru: [
      'Считает рабочие дни между двумя датами: без суббот, воскресений и праздников.',
      'С 31 августа по 11 сентября 10 будних дней. 1 сентября — День независимости, значит, рабочих дней 9.',
      [
        'первый день, например: A2',
        'последний день, например: B2',
        'праздничные дни, например: C2 (если не указаны, не считаются только выходные)',
      ],
    ],
    en: [
      'Counts the working days between two dates, without Saturdays, Sundays and holidays.',
      'There are 10 weekdays from 31 August to 11 September. 1 September is Independence Day, which leaves 9 working days.',
      [
        'the first day, e.g. A2',
        'the last day, e.g. B2',
        'the holidays, e.g. C2 (only weekends are left out without them)',
      ],
    ],
  },
  'NETWORKDAYS.INTL': {
    c: 'date',
    a: 'bosh_sana,oxir_sana,[dam_olish],[bayram]',
    x: {
      t: [
        ['Boshlanishi', 'Tugashi', 'Bayram'],
        ['2026-03-16', '2026-03-28', '2026-03-21'],
      ],
      f: '=NETWORKDAYS.INTL(A2;B2;11;C2)',
      r: 11,
    },
    uz: [
      'Ish kunlarini sanaydi, bunda haftaning qaysi kunlari dam olish ekanini oʻzingiz aytasiz.',
      'Doʻkon faqat yakshanba kuni yopiq. 16-martdan 28-martgacha 12 ish kuni bor, shanbaga toʻgʻri kelgan Navroʻzni chiqarsak, 11 kun.',
      [
        'ish boshlanadigan sana, masalan: A2',
        'ish tugaydigan sana, masalan: B2',
        'dam olish kunlari: 1 — shanba va yakshanba, 11 — faqat yakshanba (yozilmasa, 1)',
        'ish kuniga toʻgʻri kelgan bayramlar, masalan: C2',
      ],
    ],
    ru: [
      'Считает рабочие дни, причём выходные дни недели вы задаёте сами.',
      'Магазин закрыт только по воскресеньям. С 16 по 28 марта 12 рабочих дней, минус Навруз, который выпал на субботу: 11.',
      [
        'дата начала работы, например: A2',
        'дата окончания работы, например: B2',
        'выходные: 1 — суббота и воскресенье, 11 — только воскресенье (если не указано, 1)',
        'праздники, выпавшие на рабочие дни, например: C2',
      ],
    ],
    en: [
      'Counts working days, and you say which days of the week are off.',
      'A shop closes only on Sundays. From 16 to 28 March it has 12 working days; without Navruz, which falls on a Saturday, there are 11.',
      [
        'the date the work begins, e.g. A2',
        'the date the work ends, e.g. B2',
        'days off: 1 — Saturday and Sunday, 11 — Sunday only (1 when left out)',
        'holidays that fall on working days, e.g. C2',
      ],
    ],
  },
  NOMINAL: {
    c: 'fin',
    a: 'samarali_stavka,yil_davrlar',
    x: { t: [], f: '=NOMINAL(0.21;2)', r: 0.2 },
    uz: [
      'Haqiqiy yillik foizdan nominal stavkani topadi; EFFECT ishini teskarisiga bajaradi.',
      'Omonat yil oxirida 21% berdi, foiz yiliga 2 marta qoʻshilgan. Har safar 10%, demak, nominal stavka 20%.',
      [
        'yil oxirida chiqqan haqiqiy foiz, masalan: 0.21',
        'foiz bir yilda necha marta qoʻshilgan, masalan: 2',
      ],
    ],
    ru: [
      'Находит номинальную ставку по настоящему годовому проценту; обратная к EFFECT.',
      'Вклад за год принёс 21 %, проценты начисляли 2 раза. Каждый раз 10 %, значит, номинальная ставка 20 %.',
      ['настоящий процент за год, например: 0.21', 'сколько раз за год начисляли проценты, например: 2'],
    ],
    en: [
      'Finds the nominal rate behind the real yearly one; the reverse of EFFECT.',
      'Savings brought 21% in a year, with interest added 2 times. That is 10% each time, so the nominal rate is 20%.',
      ['the real rate the year brought, e.g. 0.21', 'how many times interest was added in the year, e.g. 2'],
    ],
  },
  'NORM.DIST': {
    c: 'stat',
    a: 'son,ortacha,std_og,kumulyativ',
    x: { t: [], f: '=NORM.DIST(178;170;8;TRUE)', r: 0.8413 },
    uz: [
      'Normal taqsimotda qiymat berilgan sondan oshmasligi ehtimolligini beradi.',
      'Erkaklarning oʻrtacha boʻyi 170 sm, standart ogʻishi 8 sm. Boʻyi 178 sm dan oshmaydiganlar ≈ 0,8413, yaʼni 84%.',
      [
        'boʻy yoki vazn kabi qiymat, masalan: 178',
        'hamma uchun oʻrtacha qiymat, masalan: 170',
        'odatdagi farq, yaʼni standart ogʻish, masalan: 8',
        'TRUE — undan pastdagilar ulushi, FALSE — egri chiziqning balandligi',
      ],
    ],
    ru: [
      'Даёт вероятность, что нормальная величина не превысит заданного числа.',
      'Средний рост мужчин 170 см, стандартное отклонение 8 см. Ростом не выше 178 см ≈ 0,8413, то есть 84 %.',
      [
        'значение, например рост или вес: 178',
        'среднее для всех, например: 170',
        'обычная разница, то есть стандартное отклонение, например: 8',
        'TRUE — доля тех, кто ниже, FALSE — высота кривой',
      ],
    ],
    en: [
      'Gives the probability that a normal value stays within a number.',
      'Men are 170 cm tall on average, with a standard deviation of 8 cm. Those of at most 178 cm are ≈ 0.8413, or 84%.',
      [
        'a value such as a height or weight, e.g. 178',
        'the average of all, e.g. 170',
        'the usual difference, that is the standard deviation, e.g. 8',
        'TRUE — the share of those below, FALSE — the height of the curve',
      ],
    ],
  },
  'NORM.INV': {
    c: 'stat',
    a: 'ehtimol,ortacha,std_og',
    x: { t: [], f: '=NORM.INV(0.9;170;8)', r: 180.2524 },
    uz: [
      'NORM.DIST funksiyasining teskarisi: ulush boʻyicha qiymatni topadi.',
      'Eshik 90% erkak egilmay oʻtadigan boʻlsin. Oʻrtacha boʻy 170 sm, ogʻishi 8 sm: eshik ≈ 180,25 sm boʻlishi kerak.',
      [
        'qancha odamga yetishi kerak, masalan: 0.9',
        'oʻrtacha boʻy, masalan: 170',
        'boʻylarning standart ogʻishi, masalan: 8',
      ],
    ],
    ru: [
      'Обратная к NORM.DIST: находит значение по доле.',
      'Дверь должна быть такой, чтобы 90 % мужчин не наклонялись. Средний рост 170 см, отклонение 8 см: нужна высота ≈ 180,25 см.',
      [
        'скольким людям должно хватить, например: 0.9',
        'средний рост, например: 170',
        'стандартное отклонение роста, например: 8',
      ],
    ],
    en: [
      'The reverse of NORM.DIST: finds the value for a share.',
      '90% of the men should walk through a door without bending. With an average height of 170 cm and a deviation of 8 cm the door needs ≈ 180.25 cm.',
      [
        'how many people it should suit, e.g. 0.9',
        'the average height, e.g. 170',
        'the standard deviation of the heights, e.g. 8',
      ],
    ],
  },
  'NORM.S.DIST': {
    c: 'stat',
    a: 'son,kumulyativ',
    x: { t: [], f: '=NORM.S.DIST(1;TRUE)', r: 0.8413 },
    uz: [
      'Standart normal taqsimot (oʻrtachasi 0, ogʻishi 1) ehtimolligini beradi.',
      '178 sm boʻy oʻrtachadan bitta standart ogʻish baland, z = 1. Undan baland boʻlmaganlar ≈ 0,8413.',
      [
        'z qiymati: oʻrtachadan necha standart ogʻish, masalan: 1',
        'TRUE — z gacha boʻlgan ehtimollik, FALSE — z nuqtadagi zichlik',
      ],
    ],
    ru: [
      'Даёт вероятность по стандартному нормальному распределению (среднее 0, отклонение 1).',
      'Рост 178 см выше среднего на одно стандартное отклонение, z = 1. Не выше этого ≈ 0,8413.',
      [
        'значение z: сколько стандартных отклонений от среднего, например: 1',
        'TRUE — вероятность до z, FALSE — плотность в точке z',
      ],
    ],
    en: [
      'Gives the probability of the standard normal distribution (average 0, deviation 1).',
      'A height of 178 cm is one standard deviation above the average, z = 1. Those no taller are ≈ 0.8413.',
      [
        'the z-value: how many standard deviations from the average, e.g. 1',
        'TRUE — the probability up to z, FALSE — the density at z',
      ],
    ],
  },
  'NORM.S.INV': {
    c: 'stat',
    a: 'ehtimol',
    x: { t: [], f: '=NORM.S.INV(0.975)', r: 1.96 },
    uz: [
      'Ehtimollik boʻyicha z qiymatini topadi.',
      '0,975 uchun z ≈ 1,96. Shu son 95% ishonch oraligʻining chegarasi: har ikki tomonda 2,5% dan qoladi.',
      ['z dan pastdagilar ulushi, masalan: 0.975'],
    ],
    ru: [
      'Находит значение z по вероятности.',
      'Для 0,975 z ≈ 1,96. Это граница доверительного интервала в 95 %: с каждой стороны остаётся по 2,5 %.',
      ['доля тех, кто ниже z, например: 0.975'],
    ],
    en: [
      'Finds the z-value for a probability.',
      'For 0.975 z is ≈ 1.96. That is the limit of 95% confidence: 2.5% are left on either side.',
      ['the share of those below z, e.g. 0.975'],
    ],
  },
  NORMDIST: {
    c: 'stat',
    a: 'son,ortacha,std_og,kumulyativ',
    x: { t: [], f: '=NORMDIST(162;170;8;TRUE)', r: 0.1587 },
    uz: [
      'Normal taqsimot ehtimolligi; eski nomi, oʻrniga NORM.DIST bor.',
      'Oʻrtacha 170 sm, ogʻish 8 sm. Boʻyi 162 sm dan oshmaydigan erkaklar ≈ 0,1587, yaʼni 16%.',
      [
        'solishtirilayotgan boʻy, masalan: 162',
        'erkaklarning oʻrtacha boʻyi, masalan: 170',
        'boʻydagi odatdagi farq, masalan: 8',
        'TRUE — undan baland boʻlmaganlar ulushi, FALSE — zichlik',
      ],
    ],
    ru: [
      'Вероятность по нормальному распределению; старое имя, вместо него есть NORM.DIST.',
      'Среднее 170 см, отклонение 8 см. Мужчин ростом не выше 162 см ≈ 0,1587, то есть 16 %.',
      [
        'рост, с которым сравнивают, например: 162',
        'средний рост мужчин, например: 170',
        'обычная разница в росте, например: 8',
        'TRUE — доля тех, кто не выше, FALSE — плотность',
      ],
    ],
    en: [
      'The probability of the normal distribution; an older name, NORM.DIST has taken its place.',
      'The average is 170 cm and the deviation 8 cm. Men of at most 162 cm are ≈ 0.1587, or 16%.',
      [
        'the height to compare with, e.g. 162',
        'the average height of men, e.g. 170',
        'the usual difference in height, e.g. 8',
        'TRUE — the share of those no taller, FALSE — the density',
      ],
    ],
  },
  NORMINV: {
    c: 'stat',
    a: 'ehtimol,ortacha,std_og',
    x: { t: [], f: '=NORMINV(0.25;170;8)', r: 164.6041 },
    uz: [
      'Ulush boʻyicha normal taqsimot qiymatini topadi; eski nomi, oʻrniga NORM.INV bor.',
      'Eng past boʻyli 25% erkak ≈ 164,6 sm dan baland emas.',
      ['pastki ulush, masalan: 0.25', 'boʻylar oʻrtachasi, masalan: 170', 'boʻylar ogʻishi, masalan: 8'],
    ],
    ru: [
      'Находит значение нормального распределения по доле; старое имя, вместо него есть NORM.INV.',
      '25 % самых невысоких мужчин не выше ≈ 164,6 см.',
      ['нижняя доля, например: 0.25', 'среднее роста, например: 170', 'отклонение роста, например: 8'],
    ],
    en: [
      'Finds the value of the normal distribution for a share; an older name, NORM.INV has taken its place.',
      'The shortest 25% of the men are no taller than ≈ 164.6 cm.',
      [
        'the lower share, e.g. 0.25',
        'the average of the heights, e.g. 170',
        'the deviation of the heights, e.g. 8',
      ],
    ],
  },
  NORMSDIST: {
    c: 'stat',
    a: 'son',
    x: { t: [], f: '=NORMSDIST(0.5)', r: 0.6915 },
    uz: [
      'z gacha boʻlgan ehtimollikni beradi; eski nomi, oʻrniga NORM.S.DIST bor.',
      'Oʻrtachadan yarim standart ogʻish yuqori, z = 0,5: undan pastdagilar ≈ 0,6915, yaʼni 69%.',
      ['jadvaldan qidiriladigan z qiymati, masalan: 0.5'],
    ],
    ru: [
      'Даёт вероятность до z; старое имя, вместо него есть NORM.S.DIST.',
      'На половину стандартного отклонения выше среднего, z = 0,5: ниже этого ≈ 0,6915, то есть 69 %.',
      ['значение z, которое искали бы в таблице, например: 0.5'],
    ],
    en: [
      'Gives the probability up to z; an older name, NORM.S.DIST has taken its place.',
      'Half a standard deviation above the average, z = 0.5: those below are ≈ 0.6915, or 69%.',
      ['the z-value you would look up in a table, e.g. 0.5'],
    ],
  },
  NORMSINV: {
    c: 'stat',
    a: 'ehtimol',
    x: { t: [], f: '=NORMSINV(0.9)', r: 1.2816 },
    uz: [
      'Ehtimollik boʻyicha z qiymatini topadi; eski nomi, oʻrniga NORM.S.INV bor.',
      'Odamlarning 90 foizi z ≈ 1,2816 dan pastda turadi.',
      ['z topiladigan ehtimollik, masalan: 0.9'],
    ],
    ru: [
      'Находит значение z по вероятности; старое имя, вместо него есть NORM.S.INV.',
      '90 % людей находятся ниже z ≈ 1,2816.',
      ['вероятность, для которой ищется z, например: 0.9'],
    ],
    en: [
      'Finds the z-value for a probability; an older name, NORM.S.INV has taken its place.',
      '90% of the people are below z ≈ 1.2816.',
      ['the probability whose z is wanted, e.g. 0.9'],
    ],
  },
  NOT: {
    c: 'logic',
    a: 'mantiq',
    x: {
      t: [
        ['Buyurtma', 'Toʻlangan'],
        ['115-son', 'FALSE'],
      ],
      f: '=NOT(B2)',
      r: true,
    },
    uz: [
      'Mantiqiy qiymatni teskarisiga aylantiradi: TRUE FALSE boʻladi, FALSE esa TRUE.',
      '115-buyurtma toʻlanmagan (FALSE). NOT buni TRUE ga aylantiradi: demak, eslatma yuborish kerak.',
      ['teskarisi kerak boʻlgan shart, masalan: B2'],
    ],
    ru: [
      'Меняет логическое значение на обратное: TRUE становится FALSE, а FALSE — TRUE.',
      'Заказ 115 не оплачен (FALSE). NOT превращает это в TRUE: значит, надо послать напоминание.',
      ['условие, которое надо обратить, например: B2'],
    ],
    en: [
      'Turns a logical value into its opposite: TRUE into FALSE and FALSE into TRUE.',
      'Order 115 isn’t paid (FALSE). NOT makes that TRUE, which means: send a reminder.',
      ['the condition to turn round, e.g. B2'],
    ],
  },
  NOW: {
    c: 'date',
    a: '',
    x: { t: [], f: '=NOW()', r: null },
    uz: [
      'Hozirgi sana va vaqtni beradi; jadval har qayta hisoblanganda yangilanadi.',
      'Soat oʻn yarimda ochilgan jadvalda, masalan, 21.03.2026 10:30 turadi, keyingi hisobda esa yangi vaqt.',
      [],
    ],
    ru: [
      'Даёт текущие дату и время; обновляется при каждом пересчёте таблицы.',
      'В таблице, открытой в половине одиннадцатого, стоит, например, 21.03.2026 10:30, а при следующем пересчёте — новое время.',
      [],
    ],
    en: [
      'Gives the current date and time, renewed whenever the sheet recalculates.',
      'In a sheet opened at half past ten it says 21.03.2026 10:30, for instance, and the new time after the next calculation.',
      [],
    ],
  },
  NPER: {
    c: 'fin',
    a: 'stavka,tolov,joriy,[kelajak],[turi]',
    x: { t: [], f: '=NPER(0.02;-500000;5000000)', r: 11.2684 },
    uz: [
      'Kreditni berilgan toʻlov bilan necha davrda uzish mumkinligini hisoblaydi.',
      '5 mln soʻm qarz, oyiga 2%, har oy 500 000 soʻm toʻlanadi. Natija ≈ 11,27: 11 ta toʻliq va bitta kichik toʻlov, yaʼni 12 oy.',
      [
        'bir oylik stavka, masalan: 0.02',
        'har oylik toʻlov, minus bilan, masalan: -500000',
        'hozirgi qarz, masalan: 5000000',
        'oxirida qolishi mumkin boʻlgan qarz (yozilmasa, 0)',
        'toʻlov kuni: 0 — oy oxirida, 1 — oy boshida (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Считает, за сколько периодов можно погасить кредит заданными платежами.',
      'Долг 5 млн сумов, 2 % в месяц, каждый месяц платят 500 000. Результат ≈ 11,27: 11 полных платежей и один маленький, то есть 12 месяцев.',
      [
        'ставка за один месяц, например: 0.02',
        'ежемесячный платёж с минусом, например: -500000',
        'нынешний долг, например: 5000000',
        'долг, который может остаться в конце (если не указан, 0)',
        'день платежа: 0 — в конце месяца, 1 — в начале (если не указано, 0)',
      ],
    ],
    en: [
      'Computes how many periods it takes to pay off a loan with a given payment.',
      'The debt is 5 million soʻm at 2% a month, and 500,000 are paid every month. The result is ≈ 11.27: 11 full payments and a small one, so 12 months.',
      [
        'the rate of one month, e.g. 0.02',
        'the monthly payment with a minus, e.g. -500000',
        'the debt today, e.g. 5000000',
        'the debt that may be left at the end (0 when left out)',
        'the day of payment: 0 — end of the month, 1 — beginning (0 when left out)',
      ],
    ],
  },
  NPV: {
    c: 'fin',
    a: 'stavka,qiymat,qiymat...',
    x: {
      t: [
        ['Yil', 'Daromad'],
        [1, 4000000],
        [2, 5000000],
        [3, 6000000],
      ],
      f: '=NPV(0.2;B2:B4)',
      r: 10277777.78,
    },
    uz: [
      'Kelajakdagi daromadlar bugungi pul bilan qancha turishini hisoblaydi.',
      'Uch yilda 4, 5 va 6 mln soʻm tushadi, pul qiymati yiliga 20% kamayadi. Bugungi pul bilan bu 15 mln emas, taxminan 10 277 778 soʻm.',
      ['bir yillik chegirma stavkasi, masalan: 0.2', 'har davr oxirida tushadigan daromad, masalan: B2:B4'],
    ],
    ru: [
      'Считает, сколько будущие доходы стоят в сегодняшних деньгах.',
      'За три года придут 4, 5 и 6 млн сумов, деньги дешевеют на 20 % в год. В сегодняшних деньгах это не 15 млн, а примерно 10 277 778 сумов.',
      [
        'ставка дисконта за год, например: 0.2',
        'доход, который приходит в конце каждого периода, например: B2:B4',
      ],
    ],
    en: [
      'Computes what future income is worth in today’s money.',
      '4, 5 and 6 million soʻm come in over three years, and money loses value at 20% a year. In today’s money that is not 15 million but about 10,277,778 soʻm.',
      ['the discount rate of one year, e.g. 0.2', 'the income at the end of each period, e.g. B2:B4'],
    ],
  },
  NUMBERVALUE: {
    c: 'text',
    a: 'matn,[ajratgich],[ajratgich]',
    x: { t: [], f: '=NUMBERVALUE("2 500,75";",";" ")', r: 2500.75 },
    uz: [
      'Matndagi sonni oʻqiydi; qaysi belgi kasrni, qaysi biri xonalarni ajratishini oʻzingiz aytasiz.',
      '«2 500,75» yozuvida vergul kasrni, boʻsh joy minglarni ajratadi: 2 500,75 soni chiqadi.',
      [
        'matn boʻlib yozilgan son, masalan: "2 500,75"',
        'kasrni ajratadigan belgi, masalan: "," (yozilmasa, vergul)',
        'xonalarni ajratadigan belgi, masalan: " " (yozilmasa, boʻsh joy)',
      ],
    ],
    ru: [
      'Читает число из текста; вы сами говорите, какой знак отделяет дробь, а какой разряды.',
      'В записи «2 500,75» запятая отделяет дробь, пробел — тысячи: получается число 2 500,75.',
      [
        'число, записанное текстом, например: "2 500,75"',
        'знак перед дробью, например: "," (если не указан, запятая)',
        'знак между разрядами, например: " " (если не указан, пробел)',
      ],
    ],
    en: [
      'Reads a number from text; you say which sign begins the fraction and which one separates the thousands.',
      'In “2 500,75” the comma begins the fraction and the space separates the thousands: the number is 2,500.75.',
      [
        'a number written as text, e.g. "2 500,75"',
        'the sign that begins the fraction, e.g. "," (a comma when left out)',
        'the sign between the thousands, e.g. " " (a space when left out)',
      ],
    ],
  },
}
