// TIME to TYPE.
import type { Volume } from '../record'

/**
 * Supplies the help for spreadsheet functions from TIME to TYPE as constant data, looked up by
 * function name. Each entry ties a category and an argument signature to an example, then explains
 * that example in Uzbek, Russian and English. Values run from the example's table through its
 * formula to its stored result, and the sentences repeat them, often with the arithmetic written
 * out. The entries call nothing and share no state, but several describe older names or sister
 * functions and are worded to agree with those.
 */
export const tiToTy: Volume<'TI' | 'TO' | 'TR' | 'TT' | 'TY'> = {
  TIME: {
    c: 'date',
    a: 'soat,daqiqa,soniya',
    x: { t: [], f: '=TIME(8;30;0)', r: 0.3542 },
    uz: [
      'Soat, daqiqa va soniyadan vaqt yasaydi.',
      'Dars 8:30 da boshlanadi. Katak ichida vaqt kunning qismi boʻlib saqlanadi: 8,5 ÷ 24 ≈ 0,3542.',
      [
        'soat, 0 dan 23 gacha, masalan: 8',
        'daqiqa, 0 dan 59 gacha, masalan: 30',
        'soniya, 0 dan 59 gacha, masalan: 0',
      ],
    ],
    ru: [
      'Составляет время из часов, минут и секунд.',
      'Урок начинается в 8:30. Внутри ячейки время хранится как часть суток: 8,5 ÷ 24 ≈ 0,3542.',
      ['часы от 0 до 23, например: 8', 'минуты от 0 до 59, например: 30', 'секунды от 0 до 59, например: 0'],
    ],
    en: [
      'Makes a time from hours, minutes and seconds.',
      'The lesson begins at 8:30. Inside the cell a time is kept as a part of the day: 8.5 ÷ 24 ≈ 0.3542.',
      ['the hours, 0 to 23, e.g. 8', 'the minutes, 0 to 59, e.g. 30', 'the seconds, 0 to 59, e.g. 0'],
    ],
  },
  TIMEVALUE: {
    c: 'date',
    a: 'matn',
    x: { t: [], f: '=TIMEVALUE("18:00")', r: 0.75 },
    uz: [
      'Matn boʻlib yozilgan vaqtni haqiqiy vaqtga aylantiradi.',
      '«18:00» endi hisobga yaraydi: kunning toʻrtdan uch qismi, yaʼni 0,75.',
      ['matn koʻrinishidagi vaqt, masalan: "18:00"'],
    ],
    ru: [
      'Превращает время, записанное текстом, в настоящее время.',
      'С «18:00» теперь можно считать: это три четверти суток, то есть 0,75.',
      ['время в виде текста, например: "18:00"'],
    ],
    en: [
      'Turns a time written as text into a real time.',
      '“18:00” can be calculated with now: it is three quarters of a day, that is 0.75.',
      ['a time written as text, e.g. "18:00"'],
    ],
  },
  TINV: {
    c: 'stat',
    a: 'ehtimol,erkinlik',
    x: { t: [], f: '=TINV(0.05;10)', r: 2.2281 },
    uz: [
      'Ikki tomonlama t chegarasini topadi; eski nomi, oʻrniga T.INV.2T bor.',
      '0,05 ehtimollik va 10 erkinlik darajasi uchun jadvalda ham shu son turadi: ≈ 2,2281.',
      [
        'ikki dumning umumiy ehtimolligi, masalan: 0.05',
        't jadvalidagi qator, yaʼni erkinlik darajasi, masalan: 10',
      ],
    ],
    ru: [
      'Находит двустороннюю границу t; старое имя, вместо него есть T.INV.2T.',
      'Для вероятности 0,05 и 10 степеней свободы то же число стоит и в таблицах: ≈ 2,2281.',
      [
        'общая вероятность двух хвостов, например: 0.05',
        'строка таблицы t, то есть степени свободы, например: 10',
      ],
    ],
    en: [
      'Finds the two-sided limit of t; an older name, T.INV.2T has taken its place.',
      'Printed tables have the same number for a probability of 0.05 and 10 degrees of freedom: ≈ 2.2281.',
      [
        'the probability of both tails together, e.g. 0.05',
        'the row of a t table, that is the degrees of freedom, e.g. 10',
      ],
    ],
  },
  TOCOL: {
    c: 'lookup',
    a: 'massiv,[etiborsiz],[ustun_boyicha]',
    x: {
      t: [
        ['Kunduzgi', 'Tungi'],
        ['Aziza', 'Botir'],
        ['Dilnoza', 'Jasur'],
      ],
      f: '=TOCOL(A2:B3)',
      r: [['Aziza'], ['Botir'], ['Dilnoza'], ['Jasur']],
    },
    uz: [
      'Jadvaldagi hamma qiymatni bitta ustunga teradi.',
      'Kunduzgi va tungi navbatchilar bitta roʻyxat boʻladi: Aziza, Botir, Dilnoza, Jasur.',
      [
        'ustunga teriladigan jadval, masalan: A2:B3',
        '0 — hammasi olinadi, 1 — boʻsh kataklarsiz, 2 — xatolarsiz, 3 — ikkalasisiz (yozilmasa, 0)',
        'TRUE — ustunma-ustun oʻqiladi (yozilmasa, qatorma-qator)',
      ],
    ],
    ru: [
      'Выстраивает все значения таблицы в один столбец.',
      'Дневные и ночные дежурные становятся одним списком: Азиза, Ботир, Дилноза, Жасур.',
      [
        'таблица, которая станет столбцом, например: A2:B3',
        '0 — взять всё, 1 — без пустых ячеек, 2 — без ошибок, 3 — без тех и других (если не указано, 0)',
        'TRUE — читать по столбцам (если не указано, по строкам)',
      ],
    ],
    en: [
      'Puts all values of a table into one column.',
      'Those on day and night duty become one list: Aziza, Botir, Dilnoza, Jasur.',
      [
        'the table to turn into a column, e.g. A2:B3',
        '0 — take everything, 1 — no empty cells, 2 — no errors, 3 — neither (0 when left out)',
        'TRUE — read column by column (row by row when left out)',
      ],
    ],
  },
  TODAY: {
    c: 'date',
    a: '',
    x: { t: [], f: '=TODAY()', r: null },
    uz: [
      'Bugungi sanani beradi; har qayta hisoblanganda yangilanadi.',
      'Bugun 21.03.2026 boʻlsa, shu sana chiqadi. Hisobot muddatigacha necha kun qolganini =A1-TODAY() aytadi.',
      [],
    ],
    ru: [
      'Даёт сегодняшнюю дату; обновляется при каждом пересчёте.',
      'Если сегодня 21.03.2026, выйдет эта дата. Сколько дней осталось до срока отчёта, скажет =A1-TODAY().',
      [],
    ],
    en: [
      'Gives today’s date, renewed at each calculation.',
      'If today is 21.03.2026, that date appears. =A1-TODAY() tells how many days are left until a report is due.',
      [],
    ],
  },
  TOROW: {
    c: 'lookup',
    a: 'massiv,[etiborsiz],[ustun_boyicha]',
    x: {
      t: [
        ['Kunduzgi', 'Tungi'],
        ['Aziza', 'Botir'],
        ['Dilnoza', 'Jasur'],
      ],
      f: '=TOROW(A2:B3)',
      r: [['Aziza', 'Botir', 'Dilnoza', 'Jasur']],
    },
    uz: [
      'Jadvaldagi hamma qiymatni bitta qatorga teradi.',
      'Toʻrt navbatchi yonma-yon yoziladi: Aziza, Botir, Dilnoza, Jasur.',
      [
        'qatorga teriladigan jadval, masalan: A2:B3',
        'nima tashlanadi: 0 — hech narsa, 1 — boʻsh kataklar, 2 — xatolar, 3 — ikkalasi (yozilmasa, 0)',
        'TRUE — avval birinchi ustun olinadi (yozilmasa, avval birinchi qator)',
      ],
    ],
    ru: [
      'Выстраивает все значения таблицы в одну строку.',
      'Четверо дежурных записаны рядом: Азиза, Ботир, Дилноза, Жасур.',
      [
        'таблица, которая станет строкой, например: A2:B3',
        'что пропустить: 0 — ничего, 1 — пустые ячейки, 2 — ошибки, 3 — и то и другое (если не указано, 0)',
        'TRUE — сначала берётся первый столбец (если не указано, первая строка)',
      ],
    ],
    en: [
      'Puts all values of a table into one row.',
      'The four people on duty are written side by side: Aziza, Botir, Dilnoza, Jasur.',
      [
        'the table to turn into a row, e.g. A2:B3',
        'what to skip: 0 — nothing, 1 — empty cells, 2 — errors, 3 — both (0 when left out)',
        'TRUE — the first column comes first (the first row when left out)',
      ],
    ],
  },
  TRANSPOSE: {
    c: 'lookup',
    a: 'massiv',
    x: {
      t: [
        ['Olma', 'Nok', 'Uzum'],
        [12000, 15000, 18000],
      ],
      f: '=TRANSPOSE(A1:C2)',
      r: [
        ['Olma', 12000],
        ['Nok', 15000],
        ['Uzum', 18000],
      ],
    },
    uz: [
      'Jadvalni agʻdaradi: qatorlar ustunga, ustunlar qatorga aylanadi.',
      'Mevalar yuqorida yonma-yon turgan edi. Endi ular pastga qarab terildi: Olma 12 000, Nok 15 000, Uzum 18 000.',
      ['agʻdariladigan jadval, masalan: A1:C2'],
    ],
    ru: [
      'Переворачивает таблицу: строки становятся столбцами, а столбцы строками.',
      'Фрукты стояли сверху в ряд. Теперь они идут вниз: Olma (яблоки) 12 000, Nok (груши) 15 000, Uzum (виноград) 18 000.',
      ['таблица, которую переворачивают, например: A1:C2'],
    ],
    en: [
      'Turns a table over: rows become columns and columns become rows.',
      'The fruits stood in a row at the top. Now they run down: Olma (apples) 12,000, Nok (pears) 15,000, Uzum (grapes) 18,000.',
      ['the table to turn over, e.g. A1:C2'],
    ],
  },
  TREND: {
    c: 'stat',
    a: 'qiymatlar_y,[qiymatlar_x],[yangi_x]',
    x: {
      t: [
        ['Soat', 'Ball'],
        [1, 52],
        [2, 58],
        [3, 67],
        [4, 71],
        [5, 82],
      ],
      f: '=TREND(B2:B6;A2:A6;6)',
      r: 87.9,
    },
    uz: [
      'Toʻgʻri chiziqni davom ettirib, yangi qiymatlarni bashorat qiladi.',
      '1 soat oʻqigan 52, 5 soat oʻqigan 82 ball olgan. Shu chiziqda 6 soatga 87,9 ball toʻgʻri keladi.',
      [
        'maʼlum natijalar, masalan: B2:B6',
        'maʼlum soatlar, masalan: A2:A6 (yozilmasa, 1, 2, 3…)',
        'natijasi nomaʼlum soat, masalan: 6 (yozilmasa, maʼlum soatlarning oʻzi)',
      ],
    ],
    ru: [
      'Продолжает прямую линию и предсказывает новые значения.',
      'После 1 часа занятий вышло 52 балла, после 5 часов 82. На этой прямой 6 часам отвечает 87,9 балла.',
      [
        'известные результаты, например: B2:B6',
        'известные часы, например: A2:A6 (если не указаны, 1, 2, 3…)',
        'часы с неизвестным результатом, например: 6 (если не указаны, сами известные часы)',
      ],
    ],
    en: [
      'Carries on a straight line and predicts new values.',
      '1 hour of study brought 52 points and 5 hours 82. On that line 6 hours stand for 87.9 points.',
      [
        'the known results, e.g. B2:B6',
        'the known hours, e.g. A2:A6 (1, 2, 3… when left out)',
        'the hours whose result isn’t known, e.g. 6 (the known hours when left out)',
      ],
    ],
  },
  TRIM: {
    c: 'text',
    a: 'matn',
    x: { t: [['Ism'], ['  Aziza   Karimova ']], f: '=TRIM(A2)', r: 'Aziza Karimova' },
    uz: [
      'Matndagi ortiqcha boʻsh joylarni olib tashlaydi, soʻzlar orasida bittadan qoladi.',
      'Ismning boshida 2 ta, soʻzlar orasida 3 ta, oxirida 1 ta boʻsh joy bor edi. Endi toza: «Aziza Karimova».',
      ['ortiqcha boʻsh joylari bor matn, masalan: A2'],
    ],
    ru: [
      'Убирает из текста лишние пробелы, между словами остаётся по одному.',
      'В начале имени стояло 2 пробела, между словами 3, в конце 1. Теперь чисто: «Aziza Karimova» (Азиза Каримова).',
      ['текст с лишними пробелами, например: A2'],
    ],
    en: [
      'Removes extra spaces from a text and leaves one between words.',
      'There were 2 spaces before the name, 3 between its words and 1 at the end. Now it is clean: “Aziza Karimova”.',
      ['a text with extra spaces, e.g. A2'],
    ],
  },
  TRIMMEAN: {
    c: 'stat',
    a: 'massiv,foiz',
    x: { t: [['Hakam bahosi'], [5], [8], [9], [7], [10]], f: '=TRIMMEAN(A2:A6;0.4)', r: 8 },
    uz: [
      'Eng chetdagi sonlarni tashlab, qolganining oʻrtachasini topadi.',
      'Hakamlar 5, 8, 9, 7 va 10 qoʻydi. Beshtaning 0,4 qismi 2 ta: eng past 5 va eng baland 10 tashlanadi. (7 + 8 + 9) ÷ 3 = 8.',
      [
        'hakamlar baholari, masalan: A2:A6',
        'jami qancha qismi tashlanadi, masalan: 0.4 (yarmi pastdan, yarmi yuqoridan)',
      ],
    ],
    ru: [
      'Отбрасывает крайние числа и находит среднее остальных.',
      'Судьи поставили 5, 8, 9, 7 и 10. Доля 0,4 от пяти — это 2: отбрасываются низшая оценка 5 и высшая 10. (7 + 8 + 9) ÷ 3 = 8.',
      [
        'оценки судей, например: A2:A6',
        'какую долю отбросить всего, например: 0.4 (половину снизу, половину сверху)',
      ],
    ],
    en: [
      'Drops the outermost numbers and averages the rest.',
      'The judges gave 5, 8, 9, 7 and 10. A share of 0.4 of five is 2: the lowest, 5, and the highest, 10, are dropped. (7 + 8 + 9) ÷ 3 = 8.',
      [
        'the marks of the judges, e.g. A2:A6',
        'what share to drop in all, e.g. 0.4 (half from below, half from above)',
      ],
    ],
  },
  TRUE: {
    c: 'logic',
    a: '',
    x: { t: [], f: '=TRUE()', r: true },
    uz: [
      'TRUE (rost) mantiqiy qiymatini beradi; odatda qavssiz TRUE deb yozish yetarli.',
      'Natija TRUE. IFS ning oxirgi sharti TRUE boʻlsa, qolgan hamma holat shu yerga tushadi.',
      [],
    ],
    ru: [
      'Даёт логическое значение TRUE (истина); обычно достаточно написать TRUE без скобок.',
      'Результат TRUE. Если последнее условие в IFS — TRUE, туда попадают все остальные случаи.',
      [],
    ],
    en: [
      'Gives the logical value TRUE; usually the plain word without brackets is enough.',
      'The result is TRUE. As the last condition of IFS it catches all other cases.',
      [],
    ],
  },
  TRUNC: {
    c: 'math',
    a: 'son,[xonalar]',
    x: { t: [], f: '=TRUNC(8.9)', r: 8 },
    uz: [
      'Sonning kasr qismini tashlaydi, yaxlitlamaydi.',
      'Bola 8,9 yoshda, lekin hali 8 yosh deymiz. ROUND esa 9 ni berardi.',
      ['kasri olib tashlanadigan son, masalan: 8.9', 'qoldiriladigan kasr raqamlari soni (yozilmasa, 0)'],
    ],
    ru: [
      'Отбрасывает дробную часть числа, не округляя.',
      'Ребёнку 8,9 года, но мы говорим, что ему 8. ROUND дала бы 9.',
      ['число, у которого убирают дробь, например: 8.9', 'сколько цифр дроби сохранить (если не указано, 0)'],
    ],
    en: [
      'Cuts off the fraction of a number without rounding.',
      'A child of 8.9 years is still called 8. ROUND would give 9.',
      [
        'the number whose fraction is cut off, e.g. 8.9',
        'how many digits of the fraction to keep (0 when left out)',
      ],
    ],
  },
  TTEST: {
    c: 'stat',
    a: 'massiv,massiv,dumlar,turi',
    x: {
      t: [
        ['Oldin', 'Keyin'],
        [61, 68],
        [70, 74],
        [58, 66],
        [75, 77],
        [66, 75],
      ],
      f: '=TTEST(A2:A6;B2:B6;2;1)',
      r: 0.01,
    },
    uz: [
      'Ikki guruh oʻrtachalari farqini tekshiradi; eski nomi, oʻrniga T.TEST bor.',
      'Natijalar kursdan oldin oʻrtacha 66, keyin 72 ball. Tasodif ehtimolligi ≈ 0,01, demak, farq haqiqiy.',
      [
        'birinchi sinovdagi natijalar, masalan: A2:A6',
        'ikkinchi sinovdagi natijalar, masalan: B2:B6',
        'taqsimotning nechta dumi olinadi: 1 yoki 2',
        'sinov turi: 1 — juftli, 2 — dispersiyalari teng, 3 — dispersiyalari har xil',
      ],
    ],
    ru: [
      'Проверяет различие средних двух групп; старое имя, вместо него есть T.TEST.',
      'До курсов в среднем 66 баллов, после — 72. Вероятность случайности ≈ 0,01, значит, различие настоящее.',
      [
        'результаты первой проверки, например: A2:A6',
        'результаты второй проверки, например: B2:B6',
        'сколько хвостов распределения брать: 1 или 2',
        'вид проверки: 1 — парная, 2 — дисперсии равны, 3 — дисперсии разные',
      ],
    ],
    en: [
      'Checks the difference between the averages of two groups; an older name, T.TEST has taken its place.',
      'Before the course the average was 66 points, after it 72. The chance of an accident is ≈ 0.01, so the difference is real.',
      [
        'the results of the first test, e.g. A2:A6',
        'the results of the second test, e.g. B2:B6',
        'how many tails of the distribution to take: 1 or 2',
        'kind of test: 1 — paired, 2 — equal variances, 3 — different variances',
      ],
    ],
  },
  TYPE: {
    c: 'info',
    a: 'qiymat',
    x: { t: [['Shahar'], ['Urganch']], f: '=TYPE(A2)', r: 2 },
    uz: [
      'Qiymat turini raqam bilan aytadi: 1 — son, 2 — matn, 4 — mantiqiy qiymat, 16 — xato, 64 — diapazon yoki massiv.',
      '«Urganch» — matn, shuning uchun natija 2.',
      ['turi soʻralgan qiymat, masalan: A2'],
    ],
    ru: [
      'Называет вид значения числом: 1 — число, 2 — текст, 4 — логическое значение, 16 — ошибка, 64 — диапазон или массив.',
      '«Urganch» (Ургенч) — текст, поэтому результат 2.',
      ['значение, вид которого нужен, например: A2'],
    ],
    en: [
      'Names the kind of a value by a number: 1 — number, 2 — text, 4 — logical value, 16 — error, 64 — range or array.',
      '“Urganch” is text, so the result is 2.',
      ['the value whose kind is wanted, e.g. A2'],
    ],
  },
}
