// QUARTILE to REPT.
import type { Volume } from '../record'

/**
 * Supplies trilingual help entries whose sample formula, stored result and prose must agree, so an
 * edit to one has to reach the others. The result is null for RAND, RANDARRAY and RANDBETWEEN,
 * since a random value has no fixed answer to state. Text functions keep string results even when
 * they look numeric, as with '4518' from REGEXEXTRACT. RANK.AVG and RANK.EQ share one table so
 * that the tie shows their difference: two scores of 88 behind 95 take places 2 and 3, giving 2.5
 * and 2. Formulas separate arguments with semicolons, while signatures use commas, and the notes
 * in each language keep the signature's order.
 */
export const qToRe: Volume<'Q' | 'RA' | 'RE'> = {
  QUARTILE: {
    c: 'stat',
    a: 'massiv,k',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=QUARTILE(A2:A6;3)', r: 78 },
    uz: [
      'Sonlarni toʻrtta teng qismga boʻladigan chegarani topadi; eski nomi, oʻrniga QUARTILE.INC bor.',
      'Besh natija: 55, 62, 70, 78, 90. Uchinchi chegara 78: eng yaxshi chorak shundan yuqorida.',
      [
        'imtihon natijalari yozilgan kataklar, masalan: A2:A6',
        'qaysi chegara: 0 — eng kichik son, 1, 2, 3 — choraklar, 4 — eng katta son',
      ],
    ],
    ru: [
      'Находит границу, которая делит числа на четыре равные части; старое имя, вместо него есть QUARTILE.INC.',
      'Пять результатов: 55, 62, 70, 78, 90. Третья граница — 78: лучшая четверть выше неё.',
      [
        'ячейки с результатами экзамена, например: A2:A6',
        'какая граница: 0 — наименьшее число, 1, 2, 3 — четверти, 4 — наибольшее',
      ],
    ],
    en: [
      'Finds the limit that divides numbers into four equal parts; an older name, QUARTILE.INC has taken its place.',
      'Five results: 55, 62, 70, 78, 90. The third limit is 78, and the best quarter lies above it.',
      [
        'the cells with the results of an exam, e.g. A2:A6',
        'which limit: 0 — the smallest number, 1, 2, 3 — the quarters, 4 — the largest',
      ],
    ],
  },
  'QUARTILE.EXC': {
    c: 'stat',
    a: 'massiv,k',
    x: {
      t: [['Yoʻl, daqiqa'], [12], [15], [18], [20], [24], [28], [35]],
      f: '=QUARTILE.EXC(A2:A8;1)',
      r: 15,
    },
    uz: [
      'Chorak chegarasini eng kichik va eng katta sonlarni hisobga qoʻshmay topadi.',
      'Yetti kunda yoʻlga 12 dan 35 daqiqagacha ketgan. Birinchi chorak oʻrni 0,25 × (7 + 1) = 2, ikkinchi qiymat 15 daqiqa.',
      ['yoʻlga ketgan daqiqalar, masalan: A2:A8', 'chorak raqami: 1, 2 yoki 3'],
    ],
    ru: [
      'Находит границу четверти, не принимая в расчёт самое маленькое и самое большое число.',
      'За семь дней дорога занимала от 12 до 35 минут. Место первой четверти 0,25 × (7 + 1) = 2, второе значение — 15 минут.',
      ['сколько минут занимала дорога, например: A2:A8', 'номер четверти: 1, 2 или 3'],
    ],
    en: [
      'Finds the limit of a quarter without allowing the smallest and largest numbers themselves.',
      'Over seven days the way took 12 to 35 minutes. The place of the first quarter is 0.25 × (7 + 1) = 2, and the second value is 15 minutes.',
      ['the minutes the way took, e.g. A2:A8', 'the number of the quarter: 1, 2 or 3'],
    ],
  },
  'QUARTILE.INC': {
    c: 'stat',
    a: 'massiv,k',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=QUARTILE.INC(A2:A6;1)', r: 62 },
    uz: [
      'Chorak chegarasini eng kichik va eng katta sonlar bilan birga hisoblab topadi.',
      'Besh natijaning birinchi choragi 62: toʻrtdan biri shundan yuqori emas.',
      [
        'chorakka boʻlinadigan natijalar, masalan: A2:A6',
        '0 dan 4 gacha boʻlgan chegara: 1 — birinchi chorak, 2 — mediana, 3 — uchinchi chorak',
      ],
    ],
    ru: [
      'Находит границу четверти, считая вместе с наименьшим и наибольшим числом.',
      'Первая четверть пяти результатов — 62: четвёртая часть не выше этого.',
      [
        'результаты, которые делят на четверти, например: A2:A6',
        'граница от 0 до 4: 1 — первая четверть, 2 — медиана, 3 — третья четверть',
      ],
    ],
    en: [
      'Finds the limit of a quarter, the smallest and largest numbers included.',
      'The first quarter of the five results ends at 62: one in four is no higher.',
      [
        'the results to divide into quarters, e.g. A2:A6',
        'a limit from 0 to 4: 1 — first quarter, 2 — median, 3 — third quarter',
      ],
    ],
  },
  QUOTIENT: {
    c: 'math',
    a: 'son,maxraj',
    x: { t: [], f: '=QUOTIENT(17;5)', r: 3 },
    uz: [
      'Boʻlishning butun qismini beradi, qoldiqni tashlaydi.',
      '17 ta kulcha 5 bolaga teng boʻlinadi: har biriga 3 tadan, 2 tasi ortib qoladi.',
      ['nima boʻlinadi, masalan: 17', 'nechta odamga, masalan: 5'],
    ],
    ru: [
      'Даёт целую часть деления, остаток отбрасывается.',
      '17 лепёшек делят поровну на 5 детей: каждому по 3, и 2 останутся.',
      ['что делят, например: 17', 'на сколько человек, например: 5'],
    ],
    en: [
      'Gives the whole part of a division and drops the remainder.',
      '17 small breads are shared equally by 5 children: 3 each, and 2 are left.',
      ['what is shared out, e.g. 17', 'among how many people, e.g. 5'],
    ],
  },
  RADIANS: {
    c: 'math',
    a: 'burchak',
    x: { t: [], f: '=RADIANS(180)', r: 3.14159 },
    uz: [
      'Gradusdagi burchakni radianga aylantiradi: SIN, COS kabi funksiyalar radian bilan ishlaydi.',
      'Yarim aylana 180°, yaʼni π radian ≈ 3,14159.',
      ['burchak gradusda, masalan: 180'],
    ],
    ru: [
      'Переводит угол из градусов в радианы: SIN, COS и подобные функции работают с радианами.',
      'Половина круга — 180°, то есть π радиан ≈ 3,14159.',
      ['угол в градусах, например: 180'],
    ],
    en: [
      'Turns an angle from degrees into radians, which SIN, COS and their like work with.',
      'Half a circle is 180°, that is π radians ≈ 3.14159.',
      ['the angle in degrees, e.g. 180'],
    ],
  },
  RAND: {
    c: 'math',
    a: '',
    x: { t: [], f: '=RAND()', r: null },
    uz: [
      '0 bilan 1 orasidagi tasodifiy sonni beradi; har hisobda oʻzgaradi.',
      'Masalan, 0,4271 chiqadi, keyingi safar boshqa son. Butun son kerak boʻlsa, RANDBETWEEN bor.',
      [],
    ],
    ru: [
      'Даёт случайное число от 0 до 1; при каждом пересчёте новое.',
      'Выйдет, например, 0,4271, а в следующий раз другое число. Если нужно целое, есть RANDBETWEEN.',
      [],
    ],
    en: [
      'Gives a random number between 0 and 1, a new one at each calculation.',
      'It may say 0.4271 now and another number next time. For whole numbers there is RANDBETWEEN.',
      [],
    ],
  },
  RANDARRAY: {
    c: 'math',
    a: '[qatorlar],[ustunlar],[quyi],[yuqori],[butun]',
    x: { t: [], f: '=RANDARRAY(3;2)', r: null },
    uz: [
      'Tasodifiy sonlardan jadval yasaydi; har hisobda sonlar yangilanadi.',
      '3 qator va 2 ustunli joy 0 bilan 1 orasidagi oltita son bilan toʻladi.',
      [
        'qatorlar soni, masalan: 3 (yozilmasa, 1)',
        'ustunlar soni, masalan: 2 (yozilmasa, 1)',
        'eng kichik tasodifiy son (yozilmasa, 0)',
        'eng katta tasodifiy son (yozilmasa, 1)',
        'TRUE — butun sonlar, FALSE — kasrlar ham (yozilmasa, FALSE)',
      ],
    ],
    ru: [
      'Заполняет таблицу случайными числами; при каждом пересчёте числа новые.',
      'Место в 3 строки и 2 столбца заполняется шестью числами от 0 до 1.',
      [
        'число строк, например: 3 (если не указано, 1)',
        'число столбцов, например: 2 (если не указано, 1)',
        'наименьшее случайное число (если не указано, 0)',
        'наибольшее случайное число (если не указано, 1)',
        'TRUE — целые числа, FALSE — и дробные (если не указано, FALSE)',
      ],
    ],
    en: [
      'Fills a table with random numbers, new ones at each calculation.',
      'A place of 3 rows and 2 columns is filled with six numbers between 0 and 1.',
      [
        'the number of rows, e.g. 3 (1 when left out)',
        'the number of columns, e.g. 2 (1 when left out)',
        'the smallest random number (0 when left out)',
        'the largest random number (1 when left out)',
        'TRUE — whole numbers, FALSE — fractions too (FALSE when left out)',
      ],
    ],
  },
  RANDBETWEEN: {
    c: 'math',
    a: 'quyi,yuqori',
    x: { t: [], f: '=RANDBETWEEN(1;6)', r: null },
    uz: [
      'Ikki son orasidan tasodifiy butun sonni tanlaydi; har hisobda qaytadan tanlanadi.',
      'Oʻyin soqqasini tashlagandek: 1 dan 6 gacha biror son, masalan, 4 chiqadi.',
      [
        'chiqishi mumkin boʻlgan eng kichik son, masalan: 1',
        'chiqishi mumkin boʻlgan eng katta son, masalan: 6',
      ],
    ],
    ru: [
      'Выбирает случайное целое число между двумя заданными; при каждом пересчёте заново.',
      'Как бросок кубика: выпадает число от 1 до 6, например 4.',
      [
        'наименьшее число, которое может выпасть, например: 1',
        'наибольшее число, которое может выпасть, например: 6',
      ],
    ],
    en: [
      'Picks a random whole number between two others, again at each calculation.',
      'It is like rolling a die: a number from 1 to 6 comes up, 4 for example.',
      ['the smallest number that may come up, e.g. 1', 'the largest number that may come up, e.g. 6'],
    ],
  },
  RANK: {
    c: 'stat',
    a: 'son,havola,[tartib]',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Aziza', 88],
        ['Botir', 94],
        ['Dilnoza', 79],
        ['Jasur', 91],
      ],
      f: '=RANK(B2;$B$2:$B$5)',
      r: 3,
    },
    uz: [
      'Son roʻyxatda nechanchi oʻrinda turganini topadi.',
      'Aziza 88 ball olgan. Botir 94 va Jasur 91 ball bilan oldinda, demak, Aziza 3-oʻrinda.',
      [
        'oʻrni izlanadigan son, masalan: B2',
        'hamma natijalar, masalan: $B$2:$B$5 ($ belgisi formula pastga koʻchirilganda roʻyxatni joyida ushlab turadi)',
        '0 — eng kattasi birinchi, 1 — eng kichigi birinchi (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Находит, на каком месте в списке стоит число.',
      'У Азизы 88 баллов. Впереди Ботир с 94 и Жасур с 91, значит, Азиза на 3-м месте.',
      [
        'число, место которого ищется, например: B2',
        'все результаты, например: $B$2:$B$5 (знак $ удерживает список на месте, когда формулу копируют вниз)',
        '0 — первым идёт наибольшее, 1 — наименьшее (если не указано, 0)',
      ],
    ],
    en: [
      'Finds the place of a number in a list.',
      'Aziza has 88 points. Botir with 94 and Jasur with 91 are ahead, so Aziza is in 3rd place.',
      [
        'the number whose place is wanted, e.g. B2',
        'all results, e.g. $B$2:$B$5 (the $ keeps the list in place when the formula is copied down)',
        '0 — the largest is first, 1 — the smallest is first (0 when left out)',
      ],
    ],
  },
  'RANK.AVG': {
    c: 'stat',
    a: 'son,havola,[tartib]',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Aziza', 88],
        ['Botir', 95],
        ['Dilnoza', 88],
        ['Jasur', 70],
      ],
      f: '=RANK.AVG(B2;B2:B5)',
      r: 2.5,
    },
    uz: [
      'Oʻrinni topadi; natijasi teng boʻlganlarga oʻrinlarining oʻrtachasi beriladi.',
      'Aziza va Dilnozada 88 balldan, ular 2- va 3-oʻrinni boʻlishadi: (2 + 3) ÷ 2 = 2,5.',
      [
        'kimning oʻrni kerak, masalan: B2',
        'hamma ishtirokchilar natijasi, masalan: B2:B5',
        'tartib: 0 — kattadan kichikka, 1 — kichikdan kattaga (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Находит место; равные результаты получают среднее своих мест.',
      'У Азизы и Дилнозы по 88 баллов, они делят 2-е и 3-е места: (2 + 3) ÷ 2 = 2,5.',
      [
        'чьё место нужно, например: B2',
        'результаты всех участников, например: B2:B5',
        'порядок: 0 — от большего к меньшему, 1 — от меньшего к большему (если не указан, 0)',
      ],
    ],
    en: [
      'Finds the place; equal results get the average of their places.',
      'Aziza and Dilnoza have 88 points each and share places 2 and 3: (2 + 3) ÷ 2 = 2.5.',
      [
        'whose place is wanted, e.g. B2',
        'the results of all who took part, e.g. B2:B5',
        'order: 0 — from largest to smallest, 1 — from smallest to largest (0 when left out)',
      ],
    ],
  },
  'RANK.EQ': {
    c: 'stat',
    a: 'son,havola,[tartib]',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Aziza', 88],
        ['Botir', 95],
        ['Dilnoza', 88],
        ['Jasur', 70],
      ],
      f: '=RANK.EQ(B2;B2:B5)',
      r: 2,
    },
    uz: [
      'Oʻrinni topadi; natijasi teng boʻlganlarning hammasiga eng yuqori oʻrin beriladi.',
      'Botir 95 ball bilan birinchi. Aziza va Dilnoza 88 balldan olgan, ikkalasi ham 2-oʻrinda, 3-oʻrin boʻsh qoladi.',
      [
        'qaysi natijaning oʻrni, masalan: B2',
        'musobaqa natijalari, masalan: B2:B5',
        'yutuq tartibi: 0 — koʻp ball yaxshi, 1 — kam vaqt yaxshi (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Находит место; все равные результаты получают самое высокое из своих мест.',
      'Первый — Ботир, 95 баллов. У Азизы и Дилнозы по 88, обе на 2-м месте, а 3-е остаётся пустым.',
      [
        'место какого результата нужно, например: B2',
        'результаты соревнования, например: B2:B5',
        'что считать победой: 0 — больше баллов, 1 — меньше времени (если не указано, 0)',
      ],
    ],
    en: [
      'Finds the place; equal results all get the highest of their places.',
      'Botir is first with 95 points. Aziza and Dilnoza have 88 each; both are in 2nd place, and the 3rd stays empty.',
      [
        'the result whose place is wanted, e.g. B2',
        'the results of a contest, e.g. B2:B5',
        'what wins: 0 — more points, 1 — less time (0 when left out)',
      ],
    ],
  },
  RATE: {
    c: 'fin',
    a: 'davrlar,tolov,joriy,[kelajak],[turi],[taxmin]',
    x: { t: [], f: '=RATE(24;-500000;10000000)', r: 0.0151 },
    uz: [
      'Toʻlovlardan kredit stavkasini topadi.',
      '10 mln soʻm 24 oyga olinib, har oy 500 000 soʻmdan qaytarilyapti. Stavka oyiga ≈ 0,0151, yaʼni 1,51%; yiliga taxminan 18%.',
      [
        'toʻlovlar soni, masalan: 24',
        'bir martalik toʻlov, chiqim manfiy, masalan: -500000',
        'qoʻlga olingan kredit, masalan: 10000000',
        'toʻlovlardan keyin qoladigan qarz (yozilmasa, 0)',
        'toʻlov qachon: 0 — davr oxirida, 1 — davr boshida (yozilmasa, 0)',
        'hisob boshlanadigan taxminiy stavka (yozilmasa, 0.1)',
      ],
    ],
    ru: [
      'Находит ставку кредита по платежам.',
      '10 млн сумов взяты на 24 месяца, каждый месяц возвращают 500 000. Ставка ≈ 0,0151, то есть 1,51 % в месяц; в год около 18 %.',
      [
        'число платежей, например: 24',
        'один платёж, расход с минусом, например: -500000',
        'кредит, полученный на руки, например: 10000000',
        'долг, который останется после платежей (если не указан, 0)',
        'когда платёж: 0 — в конце периода, 1 — в начале (если не указано, 0)',
        'примерная ставка, с которой начинается расчёт (если не указана, 0.1)',
      ],
    ],
    en: [
      'Finds the rate of a loan from its payments.',
      '10 million soʻm were taken for 24 months and are paid back at 500,000 a month. The rate is ≈ 0.0151, that is 1.51% a month, or about 18% a year.',
      [
        'the number of payments, e.g. 24',
        'a single payment, an expense with a minus, e.g. -500000',
        'the loan received, e.g. 10000000',
        'the debt left after the payments (0 when left out)',
        'when it is paid: 0 — end of the period, 1 — beginning (0 when left out)',
        'a rough rate to start the search from (0.1 when left out)',
      ],
    ],
  },
  REGEXEXTRACT: {
    c: 'text',
    a: 'matn,andoza,[qaytarish],[harf_farqi]',
    x: { t: [['Xabar'], ['Buyurtma 4518 tayyor']], f: '=REGEXEXTRACT(A2;"[0-9]+")', r: '4518' },
    uz: [
      'Matndan andozaga mos boʻlakni ajratib oladi.',
      '«Buyurtma 4518 tayyor» xabaridan ketma-ket raqamlar olinadi: «4518».',
      [
        'ichidan boʻlak qidiriladigan xabar, masalan: A2',
        'muntazam ifoda, masalan: "[0-9]+" — bir yoki bir nechta raqam',
        '0 — birinchi moslik, 1 — hammasi, 2 — qavs ichidagi qismlar (yozilmasa, 0)',
        '0 — katta-kichik harf farq qiladi, 1 — farq qilmaydi (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Достаёт из текста часть, которая подходит под шаблон.',
      'Из сообщения «Buyurtma 4518 tayyor» (заказ 4518 готов) берутся цифры, идущие подряд: «4518».',
      [
        'сообщение, в котором ищется часть, например: A2',
        'регулярное выражение, например: "[0-9]+" — одна или несколько цифр',
        '0 — первое совпадение, 1 — все, 2 — части в скобках (если не указано, 0)',
        '0 — прописные и строчные различаются, 1 — нет (если не указано, 0)',
      ],
    ],
    en: [
      'Takes the part out of a text that fits a pattern.',
      'From the message “Buyurtma 4518 tayyor” (order 4518 is ready) it takes the run of digits: “4518”.',
      [
        'the message in which the part is looked for, e.g. A2',
        'a regular expression, e.g. "[0-9]+" — one digit or more',
        '0 — the first match, 1 — all, 2 — the parts in brackets (0 when left out)',
        '0 — capitals and small letters differ, 1 — they don’t (0 when left out)',
      ],
    ],
  },
  REGEXREPLACE: {
    c: 'text',
    a: 'matn,andoza,almashtirish,[nechanchi],[harf_farqi]',
    x: { t: [], f: '=REGEXREPLACE("+998 90 123-45-67";"[^0-9]";"")', r: '998901234567' },
    uz: [
      'Matndagi andozaga mos joylarni boshqa matnga almashtiradi.',
      'Telefon raqamidan raqam boʻlmagan hamma narsa olib tashlanadi: «+998 90 123-45-67» oʻrniga «998901234567».',
      [
        'oʻzgartiriladigan matn, masalan: "+998 90 123-45-67"',
        'nima almashtiriladi, masalan: "[^0-9]" — raqamdan boshqa hamma belgi',
        'oʻrniga nima yoziladi, masalan: "" (hech narsa)',
        'nechanchi moslik almashtiriladi: 0 — hammasi, 1 — birinchisi (yozilmasa, 0)',
        'harf kattaligi: 0 — hisobga olinadi, 1 — olinmaydi (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Заменяет в тексте места, подходящие под шаблон, другим текстом.',
      'Из номера телефона убирается всё, кроме цифр: вместо «+998 90 123-45-67» остаётся «998901234567».',
      [
        'текст, который меняется, например: "+998 90 123-45-67"',
        'что заменять, например: "[^0-9]" — любой знак, кроме цифр',
        'что писать вместо этого, например: "" (ничего)',
        'какое совпадение заменять: 0 — все, 1 — первое (если не указано, 0)',
        'регистр букв: 0 — учитывается, 1 — нет (если не указано, 0)',
      ],
    ],
    en: [
      'Replaces the places of a text that fit a pattern with another text.',
      'Everything but the digits is taken out of a phone number: “+998 90 123-45-67” becomes “998901234567”.',
      [
        'the text to change, e.g. "+998 90 123-45-67"',
        'what to replace, e.g. "[^0-9]" — any character but a digit',
        'what to write instead, e.g. "" (nothing)',
        'which match to replace: 0 — all, 1 — the first (0 when left out)',
        'letter case: 0 — it counts, 1 — it doesn’t (0 when left out)',
      ],
    ],
  },
  REGEXTEST: {
    c: 'text',
    a: 'matn,andoza,[harf_farqi]',
    x: {
      t: [['Elektron pochta'], ['malika@pochta.uz']],
      f: '=REGEXTEST(A2;"^[^@ ]+@[^@ ]+[.][a-z]+$")',
      r: true,
    },
    uz: [
      'Matn andozaga mos kelishini tekshiradi.',
      'malika@pochta.uz manzilida «@» ham, nuqta ham bor, boʻsh joy yoʻq. Pochta manzili toʻgʻri tuzilgan: TRUE.',
      [
        'andozaga solinadigan matn, masalan: A2',
        'qanday boʻlishi kerak, masalan: "^[^@ ]+@[^@ ]+[.][a-z]+$" — nom, @, sayt va nuqtadan keyin harflar',
        '0 — harflar kattaligi muhim, 1 — muhim emas (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Проверяет, подходит ли текст под шаблон.',
      'В malika@pochta.uz есть и «@», и точка, а пробелов нет. Адрес почты составлен верно: TRUE.',
      [
        'текст, который сверяют с шаблоном, например: A2',
        'каким он должен быть, например: "^[^@ ]+@[^@ ]+[.][a-z]+$" — имя, @, сайт и буквы после точки',
        '0 — размер букв важен, 1 — неважен (если не указано, 0)',
      ],
    ],
    en: [
      'Checks whether a text fits a pattern.',
      'malika@pochta.uz has an “@” and a dot and no spaces. The mail address is well formed: TRUE.',
      [
        'the text to hold against the pattern, e.g. A2',
        'what it should look like, e.g. "^[^@ ]+@[^@ ]+[.][a-z]+$" — a name, @, a site and letters after the dot',
        '0 — letter case matters, 1 — it doesn’t matter (0 when left out)',
      ],
    ],
  },
  REPLACE: {
    c: 'text',
    a: 'matn,boshi,soni,yangi',
    x: { t: [], f: '=REPLACE("2025-yil";1;4;"2026")', r: '2026-yil' },
    uz: [
      'Matnning maʼlum joyidagi belgilarni boshqasiga almashtiradi.',
      '«2025-yil» yozuvida boshidan 4 ta belgi oʻrniga 2026 yoziladi: «2026-yil».',
      [
        'eski yozuv, masalan: "2025-yil"',
        'almashtirish boshlanadigan belgi, masalan: 1',
        'nechta belgi almashadi, masalan: 4',
        'oʻrniga qoʻyiladigan yozuv, masalan: "2026"',
      ],
    ],
    ru: [
      'Заменяет знаки на определённом месте текста другими.',
      'В записи «2025-yil» (2025 год) вместо первых 4 знаков пишется 2026: «2026-yil».',
      [
        'прежняя запись, например: "2025-yil"',
        'знак, с которого начинается замена, например: 1',
        'сколько знаков меняется, например: 4',
        'новая запись на этом месте, например: "2026"',
      ],
    ],
    en: [
      'Replaces the characters at a certain place of a text.',
      'In “2025-yil” (the year 2025) the first 4 characters give way to 2026: “2026-yil”.',
      [
        'the old wording, e.g. "2025-yil"',
        'the character at which to begin, e.g. 1',
        'how many characters change, e.g. 4',
        'the wording to put there, e.g. "2026"',
      ],
    ],
  },
  REPLACEB: {
    c: 'text',
    a: 'matn,boshi,soni,yangi',
    x: { t: [['Kod'], ['TSH-204-07']], f: '=REPLACEB(A2;1;3;"BUX")', r: 'BUX-204-07' },
    uz: [
      'REPLACE bilan bir xil ishlaydi: oddiy matnda baytlar emas, belgilar sanaladi.',
      'TSH-204-07 kodining dastlabki 3 harfi BUX ga almashadi: «BUX-204-07», yaʼni xona endi Buxoroda.',
      [
        'kodi oʻzgaradigan katak, masalan: A2',
        'oʻzgarish boshlanadigan oʻrin, masalan: 1',
        'eskisidan nechta belgi olib tashlanadi, masalan: 3',
        'yangi harflar, masalan: "BUX"',
      ],
    ],
    ru: [
      'Работает так же, как REPLACE: в обычном тексте считаются знаки, а не байты.',
      'Первые 3 буквы кода TSH-204-07 меняются на BUX: «BUX-204-07», то есть комната теперь в Бухаре.',
      [
        'ячейка, код которой меняется, например: A2',
        'место, с которого начинается изменение, например: 1',
        'сколько старых знаков убрать, например: 3',
        'новые буквы, например: "BUX"',
      ],
    ],
    en: [
      'Works just like REPLACE: in ordinary text it counts characters, not bytes.',
      'The first 3 letters of the code TSH-204-07 change to BUX: “BUX-204-07”, as the room is in Bukhara now.',
      [
        'the cell whose code changes, e.g. A2',
        'the place where the change begins, e.g. 1',
        'how many old characters go, e.g. 3',
        'the new letters, e.g. "BUX"',
      ],
    ],
  },
  REPT: {
    c: 'text',
    a: 'matn,soni',
    x: { t: [], f: '=REPT("★";4)', r: '★★★★' },
    uz: [
      'Belgi yoki matnni bir necha marta takrorlaydi; katak ichida oddiy diagramma chizish mumkin.',
      'Mehmonxonaga 4 yulduz berilgan: ★★★★.',
      ['takrorlanadigan belgi, masalan: "★"', 'necha marta, masalan: 4'],
    ],
    ru: [
      'Повторяет знак или текст несколько раз; так можно нарисовать простую диаграмму прямо в ячейке.',
      'У гостиницы 4 звезды: ★★★★.',
      ['знак, который повторяется, например: "★"', 'сколько раз, например: 4'],
    ],
    en: [
      'Repeats a character or text several times, which can draw a simple chart inside a cell.',
      'A hotel has 4 stars: ★★★★.',
      ['the character to repeat, e.g. "★"', 'how many times, e.g. 4'],
    ],
  },
}
