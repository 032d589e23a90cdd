// DATE to DDB.
import type { Volume } from '../record'

/**
 * Keep the parts of an entry in step: `t` fills the sheet from A1, so its first data row is row 2
 * in `f`, and `r` is what `f` yields. It stays empty where `f` holds literals alone. The last list
 * in `uz`, `ru` and `en` follows the argument order of `a`, where brackets mark optional ones.
 * Changing a number means redoing `r` and the worked sentence in all three languages. In DAVERAGE
 * the '' cell leaves column C blank, keeping the criteria in D1:D2 apart from A1:B5. DB rounds its
 * rate, 1 − (1000000 ÷ 10000000)^(1/5), to 0.369, hence exactly 3690000.
 */
export const daToDd: Volume<'DA' | 'DB' | 'DC' | 'DD'> = {
  DATE: {
    c: 'date',
    a: 'yil,oy,kun',
    x: {
      t: [
        ['Yil', 'Oy', 'Kun'],
        [2026, 9, 1],
      ],
      f: '=DATE(A2;B2;C2)',
      r: 46266,
    },
    uz: [
      'Yil, oy va kundan sana yasaydi.',
      '2026, 9 va 1 uch katakda turibdi. Ulardan 01.09.2026 sanasi chiqadi; katak ichida u 46266 soni boʻlib saqlanadi.',
      [
        'toʻrt xonali yil, masalan: A2 yoki 2026',
        'oyning raqami, masalan: B2 yoki 9',
        'oyning nechanchi kuni, masalan: C2 yoki 1',
      ],
    ],
    ru: [
      'Составляет дату из года, месяца и дня.',
      'В трёх ячейках стоят 2026, 9 и 1. Из них получается дата 01.09.2026; внутри ячейки она хранится как число 46266.',
      [
        'год четырьмя цифрами, например: A2 или 2026',
        'номер месяца, например: B2 или 9',
        'который день месяца, например: C2 или 1',
      ],
    ],
    en: [
      'Makes a date from a year, a month and a day.',
      'Three cells hold 2026, 9 and 1. They give the date 01.09.2026; inside the cell it is kept as the number 46266.',
      [
        'the year in four digits, e.g. A2 or 2026',
        'the number of the month, e.g. B2 or 9',
        'which day of the month, e.g. C2 or 1',
      ],
    ],
  },
  DATEDIF: {
    c: 'date',
    a: 'bosh_sana,oxir_sana,birlik',
    x: {
      t: [
        ['Xodim', 'Ishga kirgan', 'Hisobot kuni'],
        ['Botir', '2019-05-12', '2026-03-01'],
      ],
      f: '=DATEDIF(B2;C2;"Y")',
      r: 6,
    },
    uz: [
      'Ikki sana orasida toʻliq necha yil, oy yoki kun oʻtganini sanaydi.',
      'Botir ishga 2019-yil 12-mayda kirgan. 2026-yil 1-martgacha toʻliq 6 yil oʻtdi, yettinchi yil hali toʻlmagan.',
      [
        'erta sana, masalan: B2',
        'undan keyingi sana, masalan: C2',
        'nima sanaladi: "Y" — yillar, "M" — oylar, "D" — kunlar',
      ],
    ],
    ru: [
      'Считает, сколько полных лет, месяцев или дней прошло между двумя датами.',
      'Ботир поступил на работу 12 мая 2019 года. К 1 марта 2026 года прошло 6 полных лет, седьмой год ещё не закончился.',
      [
        'более ранняя дата, например: B2',
        'более поздняя дата, например: C2',
        'что считать: "Y" — годы, "M" — месяцы, "D" — дни',
      ],
    ],
    en: [
      'Counts the full years, months or days between two dates.',
      'Botir started work on 12 May 2019. By 1 March 2026 he has worked 6 full years; the seventh isn’t over yet.',
      [
        'the earlier date, e.g. B2',
        'the later date, e.g. C2',
        'what to count: "Y" — years, "M" — months, "D" — days',
      ],
    ],
  },
  DATEVALUE: {
    c: 'date',
    a: 'matn',
    x: { t: [], f: '=DATEVALUE("2026-09-01")', r: 46266 },
    uz: [
      'Matn boʻlib yozilgan sanani haqiqiy sanaga aylantiradi.',
      'Boshqa dasturdan kelgan «2026-09-01» oddiy matn edi. Endi u sana: 2026-yil 1-sentabr, tartib soni 46266.',
      ['matn koʻrinishidagi sana, masalan: "2026-09-01" yoki "01.09.2026"'],
    ],
    ru: [
      'Превращает дату, записанную текстом, в настоящую дату.',
      '«2026-09-01» пришло из другой программы обычным текстом. Теперь это дата: 1 сентября 2026 года, порядковое число 46266.',
      ['дата в виде текста, например: "2026-09-01" или "01.09.2026"'],
    ],
    en: [
      'Turns a date written as text into a real date.',
      '“2026-09-01” came from another program as plain text. Now it is a date: 1 September 2026, serial number 46266.',
      ['a date written as text, e.g. "2026-09-01" or "01.09.2026"'],
    ],
  },
  DAVERAGE: {
    c: 'db',
    a: 'bazasi,maydon,mezon',
    x: {
      t: [
        ['Filial', 'Savdo', '', 'Filial'],
        ['Chorsu', 34, '', 'Chorsu'],
        ['Oloy', 28],
        ['Chorsu', 40],
        ['Oloy', 31],
      ],
      f: '=DAVERAGE(A1:B5;"Savdo";D1:D2)',
      r: 37,
    },
    uz: [
      'Jadvalning mezonga mos qatorlarida bitta ustunning oʻrtachasini topadi.',
      'Mezon — filial «Chorsu». Uning ikki qatorida savdo 34 va 40, oʻrtachasi (34 + 40) ÷ 2 = 37.',
      [
        'sarlavhasi bilan butun jadval, masalan: A1:B5',
        'oʻrtachasi kerak ustun, masalan: "Savdo"',
        'ustun nomi va uning ostidagi shart, masalan: D1:D2',
      ],
    ],
    ru: [
      'Находит среднее одного столбца по строкам таблицы, которые отвечают критерию.',
      'Критерий — филиал «Chorsu» (Чорсу). В двух его строках продажи 34 и 40, среднее (34 + 40) ÷ 2 = 37.',
      [
        'вся таблица с заголовками, например: A1:B5',
        'столбец, среднее которого нужно, например: "Savdo"',
        'название столбца и условие под ним, например: D1:D2',
      ],
    ],
    en: [
      'Finds the average of one column over the rows of a table that fit the criteria.',
      'The criterion is the branch “Chorsu”. Its two rows have sales of 34 and 40, and the average is (34 + 40) ÷ 2 = 37.',
      [
        'the whole table with its headers, e.g. A1:B5',
        'the column to average, e.g. "Savdo"',
        'a column’s name and the condition below it, e.g. D1:D2',
      ],
    ],
  },
  DAY: {
    c: 'date',
    a: 'sana',
    x: { t: [['Sana'], ['2026-03-21']], f: '=DAY(A2)', r: 21 },
    uz: [
      'Sanadan oyning nechanchi kuni ekanini oladi.',
      '21.03.2026 — Navroʻz, mart oyining 21-kuni. Natija 21.',
      ['kuni soʻralayotgan sana, masalan: A2'],
    ],
    ru: [
      'Берёт из даты день месяца.',
      '21.03.2026 — Навруз, 21-й день марта. Результат 21.',
      ['дата, день которой нужен, например: A2'],
    ],
    en: [
      'Takes the day of the month from a date.',
      '21.03.2026 is Navruz, the 21st day of March. The result is 21.',
      ['the date whose day is wanted, e.g. A2'],
    ],
  },
  DAYS: {
    c: 'date',
    a: 'oxir_sana,bosh_sana',
    x: {
      t: [
        ['Boshlanishi', 'Tugashi'],
        ['2026-06-01', '2026-08-31'],
      ],
      f: '=DAYS(B2;A2)',
      r: 91,
    },
    uz: [
      'Ikki sana orasida necha kun borligini hisoblaydi.',
      'Yozgi taʼtil 1-iyunda boshlanib, 31-avgustda tugaydi: orada 91 kun. Diqqat: avval tugash sanasi yoziladi.',
      ['tugash sanasi, masalan: B2', 'boshlanish sanasi, masalan: A2'],
    ],
    ru: [
      'Считает, сколько дней между двумя датами.',
      'Летние каникулы начинаются 1 июня и заканчиваются 31 августа: между датами 91 день. Обратите внимание: сначала пишется дата окончания.',
      ['дата окончания, например: B2', 'дата начала, например: A2'],
    ],
    en: [
      'Counts the days between two dates.',
      'The summer holidays begin on 1 June and end on 31 August: 91 days apart. Mind the order: the end date comes first.',
      ['the end date, e.g. B2', 'the start date, e.g. A2'],
    ],
  },
  DAYS360: {
    c: 'date',
    a: 'bosh_sana,oxir_sana,[usul]',
    x: {
      t: [
        ['Qarz berildi', 'Qaytariladi'],
        ['2026-01-15', '2026-07-15'],
      ],
      f: '=DAYS360(A2;B2)',
      r: 180,
    },
    uz: [
      'Har oyni 30, yilni 360 kun deb olib, ikki sana orasidagi kunlarni sanaydi; buxgalteriyada foiz hisoblashda kerak.',
      'Qarz 15-yanvarda berilib, 15-iyulda qaytariladi: 6 oy × 30 = 180 kun.',
      [
        'qarz berilgan kun, masalan: A2',
        'qarz qaytariladigan kun, masalan: B2',
        '31-kunlar qoidasi: FALSE — Amerika usuli, TRUE — Yevropa usuli (yozilmasa, FALSE)',
      ],
    ],
    ru: [
      'Считает дни между датами так, будто в каждом месяце 30 дней, а в году 360; нужна в бухгалтерии для процентов.',
      'Долг выдан 15 января, возврат 15 июля: 6 месяцев × 30 = 180 дней.',
      [
        'день выдачи долга, например: A2',
        'день возврата долга, например: B2',
        'как считать 31-е число: FALSE — американский способ, TRUE — европейский (если не указано, FALSE)',
      ],
    ],
    en: [
      'Counts the days between two dates as if every month had 30 days and the year 360; accountants use it for interest.',
      'A debt is given on 15 January and returned on 15 July: 6 months × 30 = 180 days.',
      [
        'the day the debt is given, e.g. A2',
        'the day it is returned, e.g. B2',
        'what to do with the 31st: FALSE — the American method, TRUE — the European one (FALSE when left out)',
      ],
    ],
  },
  DB: {
    c: 'fin',
    a: 'joriy,kelajak,davrlar,davr,[oylar]',
    x: { t: [], f: '=DB(10000000;1000000;5;1)', r: 3690000 },
    uz: [
      'Asosiy vositaning eskirishini yildan-yilga kamayib boruvchi usulda hisoblaydi.',
      'Uskuna 10 mln soʻm turadi, 5 yildan keyin 1 mln soʻmga baholanadi. Yillik meʼyor 36,9%: birinchi yil eskirishi 3 690 000 soʻm.',
      [
        'sotib olingan narx, masalan: 10000000',
        'muddat oxiridagi qoldiq narx, masalan: 1000000',
        'xizmat muddati yillarda, masalan: 5',
        'qaysi yil hisoblanadi, masalan: 1',
        'birinchi yilda necha oy ishlatilgani (yozilmasa, 12)',
      ],
    ],
    ru: [
      'Считает износ основного средства способом, при котором он уменьшается из года в год.',
      'Оборудование стоит 10 млн сумов, через 5 лет его оценят в 1 млн. Годовая норма 36,9 %: износ за первый год 3 690 000 сумов.',
      [
        'цена покупки, например: 10000000',
        'остаточная цена в конце срока, например: 1000000',
        'срок службы в годах, например: 5',
        'за какой год считать, например: 1',
        'сколько месяцев работало в первый год (если не указано, 12)',
      ],
    ],
    en: [
      'Computes depreciation by a method in which it falls from year to year.',
      'A machine costs 10 million soʻm and will be worth 1 million after 5 years. The yearly rate is 36.9%, so the first year’s depreciation is 3,690,000 soʻm.',
      [
        'the purchase price, e.g. 10000000',
        'the price left at the end, e.g. 1000000',
        'the years of service, e.g. 5',
        'which year to compute, e.g. 1',
        'how many months it worked in the first year (12 when left out)',
      ],
    ],
  },
  DBCS: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=DBCS("Buxoro")', r: 'Buxoro' },
    uz: [
      'Ayrim Osiyo tillarida tor harflarni keng harflarga almashtirish uchun kerak.',
      'Bu yerda lotin harflari oʻzgarmaydi: «Buxoro» oʻz holicha qoladi.',
      ['keng harflarga oʻtkaziladigan matn, masalan: "Buxoro"'],
    ],
    ru: [
      'Нужна некоторым азиатским языкам: заменяет узкие буквы широкими.',
      'Латинские буквы здесь не меняются: «Buxoro» (Бухара) остаётся как было.',
      ['текст, который переводится в широкие буквы, например: "Buxoro"'],
    ],
    en: [
      'Serves some Asian languages, where narrow letters are replaced with wide ones.',
      'Latin letters don’t change here: “Buxoro” (Bukhara) stays as it was.',
      ['the text to put into wide letters, e.g. "Buxoro"'],
    ],
  },
  DCOUNT: {
    c: 'db',
    a: 'bazasi,maydon,mezon',
    x: {
      t: [
        ['Filial', 'Savdo', '', 'Filial'],
        ['Chorsu', 34, '', 'Chorsu'],
        ['Oloy', 28],
        ['Chorsu', 40],
        ['Oloy', 31],
      ],
      f: '=DCOUNT(A1:B5;"Savdo";D1:D2)',
      r: 2,
    },
    uz: [
      'Mezonga mos qatorlarda nechta son borligini sanaydi.',
      '«Chorsu» filiali jadvalda ikki marta uchraydi, ikkalasida ham savdo soni yozilgan. Natija 2.',
      [
        'sanaladigan jadval, sarlavhalari bilan, masalan: A1:B5',
        'sonlari sanaladigan ustun, masalan: "Savdo"',
        'qaysi filial kerakligi yozilgan ikki katak, masalan: D1:D2',
      ],
    ],
    ru: [
      'Считает, сколько чисел в строках, отвечающих критерию.',
      'Филиал «Chorsu» (Чорсу) встречается в таблице дважды, и в обеих строках записана сумма продаж. Результат 2.',
      [
        'таблица с заголовками, в которой считают, например: A1:B5',
        'столбец, числа которого считаются, например: "Savdo"',
        'две ячейки, где указан нужный филиал, например: D1:D2',
      ],
    ],
    en: [
      'Counts the numbers in the rows that fit the criteria.',
      'The branch “Chorsu” occurs twice in the table, and both rows have a sales figure. The result is 2.',
      [
        'the table to count in, with its headers, e.g. A1:B5',
        'the column whose numbers are counted, e.g. "Savdo"',
        'the two cells that say which branch is wanted, e.g. D1:D2',
      ],
    ],
  },
  DCOUNTA: {
    c: 'db',
    a: 'bazasi,maydon,mezon',
    x: {
      t: [
        ['Navbat', 'Xodim', '', 'Navbat'],
        ['Kunduzgi', 'Aziza', '', 'Kunduzgi'],
        ['Tungi', 'Botir'],
        ['Kunduzgi', 'Dilnoza'],
        ['Tungi', 'Jasur'],
      ],
      f: '=DCOUNTA(A1:B5;2;D1:D2)',
      r: 2,
    },
    uz: [
      'Mezonga mos qatorlarda nechta toʻldirilgan katak borligini sanaydi.',
      'Kunduzgi navbatda kim ishlaydi? Ikkinchi ustunda ikki ism bor: Aziza va Dilnoza. Natija 2.',
      [
        'navbatlar jadvali, sarlavhalari bilan, masalan: A1:B5',
        'ustunning nomi yoki tartibi, masalan: 2',
        '«Navbat» soʻzi va ostidagi «Kunduzgi», masalan: D1:D2',
      ],
    ],
    ru: [
      'Считает заполненные ячейки в строках, отвечающих критерию.',
      'Кто работает в дневную смену? Во втором столбце два имени: Азиза и Дилноза. Результат 2.',
      [
        'таблица смен с заголовками, например: A1:B5',
        'название столбца или его номер, например: 2',
        'слово «Navbat» (смена) и под ним «Kunduzgi» (дневная), например: D1:D2',
      ],
    ],
    en: [
      'Counts the filled cells in the rows that fit the criteria.',
      'Who works the day shift? The second column has two names: Aziza and Dilnoza. The result is 2.',
      [
        'the table of shifts with its headers, e.g. A1:B5',
        'the name of a column or its number, e.g. 2',
        'the word “Navbat” (shift) with “Kunduzgi” (day) below it, e.g. D1:D2',
      ],
    ],
  },
  DDB: {
    c: 'fin',
    a: 'joriy,kelajak,davrlar,davr',
    x: { t: [], f: '=DDB(10000000;1000000;5;1)', r: 4000000 },
    uz: [
      'Eskirishni ikki baravar tezlashtirilgan usulda hisoblaydi: boshida koʻp, keyin kam.',
      'Uskuna 10 mln soʻm, muddati 5 yil. Meʼyor 2 ÷ 5 = 40%, birinchi yil eskirishi 4 000 000 soʻm.',
      [
        'uskunaning boshlangʻich narxi, masalan: 10000000',
        'xizmatdan keyin qoladigan narx, masalan: 1000000',
        'necha yil xizmat qiladi, masalan: 5',
        'nechanchi yil uchun, masalan: 1',
      ],
    ],
    ru: [
      'Считает износ ускоренным вдвое способом: сначала много, потом меньше.',
      'Оборудование стоит 10 млн сумов, срок 5 лет. Норма 2 ÷ 5 = 40 %, износ за первый год 4 000 000 сумов.',
      [
        'начальная цена оборудования, например: 10000000',
        'цена, которая останется после службы, например: 1000000',
        'сколько лет служит, например: 5',
        'за который по счёту год, например: 1',
      ],
    ],
    en: [
      'Computes depreciation at double speed: much at first, less later.',
      'A machine costs 10 million soʻm and serves for 5 years. The rate is 2 ÷ 5 = 40%, so the first year’s depreciation is 4,000,000 soʻm.',
      [
        'the machine’s first price, e.g. 10000000',
        'the price it keeps after its service, e.g. 1000000',
        'how many years it serves, e.g. 5',
        'for which year, e.g. 1',
      ],
    ],
  },
}
