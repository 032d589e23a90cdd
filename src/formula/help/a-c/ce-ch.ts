// CEILING to CHOOSEROWS.
import type { Volume } from '../record'

/**
 * Trilingual help data for rounding, cell information, character, chi-squared and selection
 * functions, looked up by function name. Simple examples put their inputs straight into the
 * formula, while CHISQ.TEST, CHITEST, CHOOSECOLS and CHOOSEROWS bring a small table that the
 * formula reads by cell address. The result is a single value or, for the last two, a block of
 * rows. The table, formula, result and the texts in three languages describe one case, so they
 * have to be changed as a set.
 */
export const ceToCh: Volume<'CE' | 'CH'> = {
  CEILING: {
    c: 'math',
    a: 'son,karrali',
    x: { t: [], f: '=CEILING(47300;1000)', r: 48000 },
    uz: [
      'Sonni berilgan qadamga karrali qilib yuqoriga yaxlitlaydi.',
      'Bozorlik 47 300 soʻm boʻldi. 1 000 soʻmgacha yuqoriga yaxlitlasak, 48 000 soʻm.',
      ['yaxlitlanadigan summa, masalan: 47300', 'qadam, masalan: 1000'],
    ],
    ru: [
      'Округляет число вверх до кратного заданному шагу.',
      'Покупки вышли на 47 300 сумов. Округляем вверх до 1 000: получается 48 000 сумов.',
      ['сумма, которую надо округлить, например: 47300', 'шаг, например: 1000'],
    ],
    en: [
      'Rounds a number up to a multiple of the given step.',
      'The shopping came to 47,300 soʻm. Rounded up to the next 1,000, it is 48,000 soʻm.',
      ['the amount to round, e.g. 47300', 'the step, e.g. 1000'],
    ],
  },
  'CEILING.MATH': {
    c: 'math',
    a: 'son,[karrali],[rejim]',
    x: { t: [], f: '=CEILING.MATH(23;5)', r: 25 },
    uz: [
      'Sonni yuqoriga, qadamga karrali songacha yaxlitlaydi; manfiy sonlar uchun yoʻnalishni tanlasa boʻladi.',
      '23 ta oʻquvchi 5 kishilik guruhlarga boʻlinadi. Hammaga joy yetishi uchun 25 oʻrin kerak.',
      [
        'nechta oʻrin kerakligi, masalan: 23',
        'guruh kattaligi, masalan: 5 (yozilmasa, 1)',
        'manfiy sonlar uchun: 0 — nolga qarab, 1 — noldan uzoqqa (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Округляет число вверх до кратного шагу; для отрицательных чисел можно выбрать направление.',
      '23 ученика делятся на группы по 5. Чтобы места хватило всем, нужно 25 мест.',
      [
        'сколько мест требуется, например: 23',
        'размер группы, например: 5 (если не указан, 1)',
        'для отрицательных чисел: 0 — к нулю, 1 — от нуля (если не указано, 0)',
      ],
    ],
    en: [
      'Rounds a number up to a multiple of the step; for negative numbers you can choose the direction.',
      '23 pupils are split into groups of 5. For everybody to have a place, 25 places are needed.',
      [
        'how many places are needed, e.g. 23',
        'the size of a group, e.g. 5 (1 when left out)',
        'for negative numbers: 0 — towards zero, 1 — away from zero (0 when left out)',
      ],
    ],
  },
  'CEILING.PRECISE': {
    c: 'math',
    a: 'son,[karrali]',
    x: { t: [], f: '=CEILING.PRECISE(13;4)', r: 16 },
    uz: [
      'Sonni qadamga karrali songacha doim yuqoriga yaxlitlaydi, qadamning ishorasi ahamiyatsiz.',
      'Somsa 4 tadan qutilanadi. 13 ta somsa soʻraldi, eng yaqin toʻla qutilar 16 ta boʻladi.',
      ['soʻralgan miqdor, masalan: 13', 'bitta qutidagi miqdor, masalan: 4 (yozilmasa, 1)'],
    ],
    ru: [
      'Всегда округляет вверх до кратного шагу, знак шага не важен.',
      'Самсу кладут в коробки по 4 штуки. Просили 13, ближайшие полные коробки — это 16 штук.',
      ['сколько просили, например: 13', 'сколько в одной коробке, например: 4 (если не указано, 1)'],
    ],
    en: [
      'Always rounds up to a multiple of the step, whatever the sign of the step.',
      'Somsa pastries are packed in boxes of 4. Somebody wants 13, and the nearest full boxes hold 16.',
      ['how many are wanted, e.g. 13', 'how many go into a box, e.g. 4 (1 when left out)'],
    ],
  },
  CELL: {
    c: 'info',
    a: 'turi,[havola]',
    x: { t: [], f: '=CELL("address";B3)', r: '$B$3' },
    uz: [
      'Katak haqida soʻralgan maʼlumotni beradi: manzili, qatori, ustuni yoki ichidagisi.',
      'B3 katagining manzili soʻraldi, javob $B$3. "row" deb soʻralsa, 3 chiqardi.',
      [
        'nima soʻralyapti: "address" — manzil, "row" — qator, "col" — ustun raqami, "contents" — qiymat, "type" — turi',
        'qaysi katak, masalan: B3 (yozilmasa, formulaning oʻz katagi)',
      ],
    ],
    ru: [
      'Сообщает о ячейке то, что спросили: адрес, строку, столбец или содержимое.',
      'Спросили адрес ячейки B3, ответ $B$3. На вопрос "row" ответ был бы 3.',
      [
        'что спрашивают: "address" — адрес, "row" — строка, "col" — номер столбца, "contents" — значение, "type" — тип',
        'какая ячейка, например: B3 (если не указана, ячейка самой формулы)',
      ],
    ],
    en: [
      'Tells what you ask about a cell: its address, row, column or contents.',
      'The question is the address of cell B3, and the answer is $B$3. For "row" it would be 3.',
      [
        'what is asked: "address", "row", "col" — the column number, "contents" — the value, "type" — its kind',
        'which cell, e.g. B3 (the formula’s own cell when left out)',
      ],
    ],
  },
  CHAR: {
    c: 'text',
    a: 'kod',
    x: { t: [], f: '=CHAR(65)', r: 'A' },
    uz: [
      'Kodi boʻyicha belgini beradi.',
      '65 raqami ostida katta «A» harfi turadi. 10 esa matn ichida yangi qatorga oʻtkazadi.',
      ['belgining kodi, 1 dan 255 gacha, masalan: 65'],
    ],
    ru: [
      'Даёт знак по его коду.',
      'Под номером 65 стоит прописная латинская буква «A». А код 10 переносит текст на новую строку.',
      ['код знака от 1 до 255, например: 65'],
    ],
    en: [
      'Gives the character that has a code.',
      'Number 65 stands for the capital “A”. Code 10 starts a new line inside a text.',
      ['the character’s code, from 1 to 255, e.g. 65'],
    ],
  },
  CHIDIST: {
    c: 'stat',
    a: 'son,erkinlik',
    x: { t: [], f: '=CHIDIST(7.8;3)', r: 0.0503 },
    uz: [
      'Xi-kvadrat taqsimotining oʻng dumi ehtimolligi; eski nomi, oʻrniga CHISQ.DIST.RT bor.',
      'Erkinlik darajasi 3 boʻlganda tasodifan 7,8 dan katta qiymat chiqishi ehtimolligi 0,0503, yaʼni 5% atrofida.',
      [
        'hisoblangan xi-kvadrat qiymati, masalan: 7.8',
        'guruhlar soniga bogʻliq erkinlik darajasi, masalan: 3',
      ],
    ],
    ru: [
      'Вероятность правого хвоста распределения хи-квадрат; старое имя, вместо него есть CHISQ.DIST.RT.',
      'При 3 степенях свободы вероятность случайно получить больше 7,8 равна 0,0503, то есть около 5 %.',
      [
        'вычисленное значение хи-квадрат, например: 7.8',
        'число степеней свободы, которое зависит от числа групп, например: 3',
      ],
    ],
    en: [
      'The probability of the right tail of the chi-squared distribution; an older name, CHISQ.DIST.RT has taken its place.',
      'With 3 degrees of freedom the chance of getting more than 7.8 by accident is 0.0503, about 5%.',
      [
        'the chi-squared value that was computed, e.g. 7.8',
        'the degrees of freedom, which depend on the number of groups, e.g. 3',
      ],
    ],
  },
  CHIINV: {
    c: 'stat',
    a: 'ehtimol,erkinlik',
    x: { t: [], f: '=CHIINV(0.05;2)', r: 5.9915 },
    uz: [
      'Oʻng dum ehtimolligi boʻyicha xi-kvadrat chegarasini topadi; eski nomi, oʻrniga CHISQ.INV.RT bor.',
      'Xato ehtimolligi 0,05 va erkinlik darajasi 2 boʻlsa, chegara 5,9915: bundan kattasi tasodif deb olinmaydi.',
      [
        'yoʻl qoʻyiladigan xato ehtimolligi, masalan: 0.05',
        'jadval oʻrniga kerak boʻladigan erkinlik darajasi, masalan: 2',
      ],
    ],
    ru: [
      'Находит границу хи-квадрат по вероятности правого хвоста; старое имя, вместо него есть CHISQ.INV.RT.',
      'При вероятности ошибки 0,05 и 2 степенях свободы граница равна 5,9915: всё, что больше, случайностью не считают.',
      [
        'допустимая вероятность ошибки, например: 0.05',
        'степени свободы, как в печатной таблице, например: 2',
      ],
    ],
    en: [
      'Finds the chi-squared limit for the probability of the right tail; an older name, CHISQ.INV.RT has taken its place.',
      'With an error probability of 0.05 and 2 degrees of freedom the limit is 5.9915: anything above it is not put down to chance.',
      [
        'the error probability you accept, e.g. 0.05',
        'the degrees of freedom, as in a printed table, e.g. 2',
      ],
    ],
  },
  'CHISQ.DIST': {
    c: 'stat',
    a: 'son,erkinlik,jamlangan',
    x: { t: [], f: '=CHISQ.DIST(3;2;TRUE)', r: 0.7769 },
    uz: [
      'Xi-kvadrat taqsimotida qiymat berilgan sondan oshmasligi ehtimolligini beradi.',
      'Erkinlik darajasi 2 boʻlsa, qiymat 3 dan oshmasligi ehtimolligi 0,7769, yaʼni taxminan 78%.',
      [
        'tekshirilayotgan qiymat, manfiy emas, masalan: 3',
        'taqsimotning erkinlik darajasi, masalan: 2',
        'TRUE — 0 dan shu qiymatgacha ehtimollik, FALSE — egri chiziqning shu yerdagi balandligi',
      ],
    ],
    ru: [
      'Даёт вероятность, что величина с распределением хи-квадрат не превысит заданного числа.',
      'При 2 степенях свободы вероятность не выйти за 3 равна 0,7769, то есть около 78 %.',
      [
        'проверяемое значение, не отрицательное, например: 3',
        'степени свободы распределения, например: 2',
        'TRUE — вероятность от 0 до этого значения, FALSE — высота кривой в этом месте',
      ],
    ],
    en: [
      'Gives the probability that a value of the chi-squared distribution stays within a number.',
      'With 2 degrees of freedom the chance of staying within 3 is 0.7769, about 78%.',
      [
        'the value to check, not negative, e.g. 3',
        'the degrees of freedom of the distribution, e.g. 2',
        'TRUE — the probability from 0 up to this value, FALSE — the height of the curve there',
      ],
    ],
  },
  'CHISQ.DIST.RT': {
    c: 'stat',
    a: 'son,erkinlik',
    x: { t: [], f: '=CHISQ.DIST.RT(7.8;3)', r: 0.0503 },
    uz: [
      'Xi-kvadrat qiymati berilgan sondan katta chiqishi ehtimolligini beradi.',
      'Soʻrovnoma javoblari 7,8 farq berdi, erkinlik darajasi 3. Bunday katta farq tasodifan chiqishi ehtimolligi 0,0503, taxminan 5%.',
      [
        'javoblar orasidagi farqning xi-kvadrati, masalan: 7.8',
        'javob variantlaridan bitta kam son, masalan: 3',
      ],
    ],
    ru: [
      'Даёт вероятность, что хи-квадрат окажется больше заданного числа.',
      'Ответы на опрос дали расхождение 7,8 при 3 степенях свободы. Вероятность такого расхождения по случайности — 0,0503, около 5 %.',
      [
        'хи-квадрат расхождения между ответами, например: 7.8',
        'число вариантов ответа без одного, например: 3',
      ],
    ],
    en: [
      'Gives the probability that chi-squared comes out larger than a number.',
      'The answers to a survey differ by 7.8 with 3 degrees of freedom. The chance of such a large difference by accident is 0.0503, about 5%.',
      [
        'the chi-squared difference between the answers, e.g. 7.8',
        'the number of possible answers less one, e.g. 3',
      ],
    ],
  },
  'CHISQ.INV': {
    c: 'stat',
    a: 'ehtimol,erkinlik',
    x: { t: [], f: '=CHISQ.INV(0.95;2)', r: 5.9915 },
    uz: [
      'CHISQ.DIST funksiyasining teskarisi: ehtimollik boʻyicha xi-kvadrat qiymatini topadi.',
      'Erkinlik darajasi 2 boʻlganda qiymatlarning 95 foizi 5,9915 dan oshmaydi.',
      ['chap tomondagi ehtimollik, masalan: 0.95', 'oʻsha taqsimotning erkinlik darajasi, masalan: 2'],
    ],
    ru: [
      'Обратная к CHISQ.DIST: находит значение хи-квадрат по вероятности.',
      'При 2 степенях свободы 95 % значений не превышают 5,9915.',
      ['вероятность слева от значения, например: 0.95', 'степени свободы того же распределения, например: 2'],
    ],
    en: [
      'The reverse of CHISQ.DIST: finds the chi-squared value for a probability.',
      'With 2 degrees of freedom 95% of the values stay within 5.9915.',
      [
        'the probability to the left of the value, e.g. 0.95',
        'the degrees of freedom of that distribution, e.g. 2',
      ],
    ],
  },
  'CHISQ.INV.RT': {
    c: 'stat',
    a: 'ehtimol,erkinlik',
    x: { t: [], f: '=CHISQ.INV.RT(0.05;2)', r: 5.9915 },
    uz: [
      'Oʻng tomonda berilgan ehtimollik qoladigan xi-kvadrat qiymatini topadi.',
      'Qiymatlarning atigi 5 foizi 5,9915 dan katta boʻladi: 0,05 ehtimollik va 2 erkinlik darajasi uchun chegara shu.',
      [
        'oʻng tomonda qoladigan ehtimollik, masalan: 0.05',
        'chegara qaysi erkinlik darajasi uchun, masalan: 2',
      ],
    ],
    ru: [
      'Находит значение хи-квадрат, справа от которого остаётся заданная вероятность.',
      'Лишь 5 % значений больше 5,9915: это граница для вероятности 0,05 и 2 степеней свободы.',
      [
        'вероятность, которая остаётся справа, например: 0.05',
        'для скольких степеней свободы нужна граница, например: 2',
      ],
    ],
    en: [
      'Finds the chi-squared value that leaves a given probability to its right.',
      'Only 5% of the values are above 5.9915: that is the limit for a probability of 0.05 and 2 degrees of freedom.',
      [
        'the probability left on the right, e.g. 0.05',
        'the degrees of freedom that the limit is for, e.g. 2',
      ],
    ],
  },
  'CHISQ.TEST': {
    c: 'stat',
    a: 'kuzatilgan,kutilgan',
    x: {
      t: [
        ['Amalda', 'Kutilgan'],
        [58, 50],
        [42, 50],
      ],
      f: '=CHISQ.TEST(A2:A3;B2:B3)',
      r: 0.1096,
    },
    uz: [
      'Amaldagi sonlar kutilganidan tasodifan farq qilishi ehtimolligini beradi.',
      'Tanga 100 marta tashlandi: 58 marta gerb, 42 marta raqam tushdi, 50 tadan kutilgan edi. Ehtimollik 0,1096: bunday farq tez-tez uchraydi, tangani soxta deb boʻlmaydi.',
      ['amalda nechta chiqqani, masalan: A2:A3', 'nechta chiqishi kerak edi, masalan: B2:B3'],
    ],
    ru: [
      'Даёт вероятность того, что фактические числа отличаются от ожидаемых случайно.',
      'Монету бросили 100 раз: 58 раз выпал герб, 42 раза цифра, а ждали по 50. Вероятность 0,1096: такое бывает часто, назвать монету фальшивой нельзя.',
      ['сколько вышло на деле, например: A2:A3', 'сколько должно было выйти, например: B2:B3'],
    ],
    en: [
      'Gives the probability that actual counts differ from the expected ones by accident.',
      'A coin was tossed 100 times: 58 heads and 42 tails, where 50 each were expected. The probability is 0.1096: that happens often, so nobody can call the coin false.',
      ['the counts that came out, e.g. A2:A3', 'the counts that should have come out, e.g. B2:B3'],
    ],
  },
  CHITEST: {
    c: 'stat',
    a: 'kuzatilgan,kutilgan',
    x: {
      t: [
        ['Amalda', 'Kutilgan'],
        [65, 50],
        [35, 50],
      ],
      f: '=CHITEST(A2:A3;B2:B3)',
      r: 0.0027,
    },
    uz: [
      'Kuzatuv kutilganiga mosligini tekshiradi; eski nomi, oʻrniga CHISQ.TEST bor.',
      '100 marta tashlashda 65 marta gerb va 35 marta raqam tushdi. Ehtimollik 0,0027: bu tasodifga oʻxshamaydi, tanganing bir tomoni ogʻirroq.',
      ['kuzatuvda sanalgan sonlar, masalan: A2:A3', 'adolatli tangadan kutilgan sonlar, masalan: B2:B3'],
    ],
    ru: [
      'Проверяет, согласуются ли наблюдения с ожиданием; старое имя, вместо него есть CHISQ.TEST.',
      'На 100 бросков выпало 65 гербов и 35 цифр. Вероятность 0,0027: на случайность не похоже, одна сторона монеты тяжелее.',
      [
        'числа, подсчитанные при наблюдении, например: A2:A3',
        'числа, каких ждут от честной монеты, например: B2:B3',
      ],
    ],
    en: [
      'Checks whether observations agree with what was expected; an older name, CHISQ.TEST has taken its place.',
      '100 tosses gave 65 heads and 35 tails. The probability is 0.0027: hardly an accident, one side of the coin is heavier.',
      ['the counts that were observed, e.g. A2:A3', 'the counts that a fair coin would give, e.g. B2:B3'],
    ],
  },
  CHOOSE: {
    c: 'lookup',
    a: 'indeks,qiymat,qiymat...',
    x: { t: [], f: '=CHOOSE(2;"kichik";"oʻrta";"katta")', r: 'oʻrta' },
    uz: [
      'Roʻyxatdan tartib raqami boʻyicha bittasini tanlab beradi.',
      'Buyurtmada 2-raqamli oʻlcham yozilgan: 1 — kichik, 2 — oʻrta, 3 — katta. Natija «oʻrta».',
      [
        'nechanchisi kerakligi, masalan: 2',
        'tanlanadigan qiymatlar tartib bilan, masalan: "kichik" (keyin qolganlari yoziladi)',
      ],
    ],
    ru: [
      'Выбирает из списка одно значение по его номеру.',
      'В заказе указан размер под номером 2: 1 — «kichik» (маленький), 2 — «oʻrta» (средний), 3 — «katta» (большой). Результат «oʻrta».',
      [
        'который по счёту нужен, например: 2',
        'значения по порядку, например: "kichik" (дальше пишутся остальные)',
      ],
    ],
    en: [
      'Picks one value from a list by its number.',
      'An order asks for size number 2: 1 is “kichik” (small), 2 “oʻrta” (medium), 3 “katta” (large). The result is “oʻrta”.',
      ['which one is wanted, e.g. 2', 'the values in order, e.g. "kichik" (the others follow)'],
    ],
  },
  CHOOSECOLS: {
    c: 'lookup',
    a: 'massiv,ustun_n,ustun_n...',
    x: {
      t: [
        ['Xodim', 'Boʻlim', 'Maosh'],
        ['Aziza', 'Savdo', 5200000],
        ['Botir', 'Ombor', 4600000],
      ],
      f: '=CHOOSECOLS(A1:C3;1;3)',
      r: [
        ['Xodim', 'Maosh'],
        ['Aziza', 5200000],
        ['Botir', 4600000],
      ],
    },
    uz: [
      'Jadvaldan faqat kerakli ustunlarni, soʻralgan tartibda ajratib beradi.',
      'Uch ustunli jadvaldan 1- va 3-ustun olinadi: xodimning ismi va maoshi. Boʻlim ustuni tushib qoladi.',
      [
        'ustunlari tanlanadigan jadval, masalan: A1:C3',
        'ustun tartibi, masalan: 1 (keyin boshqalari; −1 — oxirgi ustun)',
      ],
    ],
    ru: [
      'Берёт из таблицы только нужные столбцы, в указанном порядке.',
      'Из таблицы в три столбца берутся 1-й и 3-й: имя работника и его оклад. Столбец с отделом остаётся в стороне.',
      [
        'таблица, из которой берутся столбцы, например: A1:C3',
        'номер столбца, например: 1 (потом остальные; −1 — последний столбец)',
      ],
    ],
    en: [
      'Takes only the columns you want from a table, in the order you give.',
      'Columns 1 and 3 are taken from a table of three: the name and the salary of each employee. The department is left out.',
      [
        'the table to take columns from, e.g. A1:C3',
        'the number of a column, e.g. 1 (others follow; −1 is the last column)',
      ],
    ],
  },
  CHOOSEROWS: {
    c: 'lookup',
    a: 'massiv,qator_n,qator_n...',
    x: {
      t: [
        ['Oy', 'Tushum'],
        ['Yanvar', 84],
        ['Fevral', 79],
        ['Mart', 96],
      ],
      f: '=CHOOSEROWS(A1:B4;1;4)',
      r: [
        ['Oy', 'Tushum'],
        ['Mart', 96],
      ],
    },
    uz: [
      'Jadvaldan faqat kerakli qatorlarni ajratib beradi.',
      '1-qator — sarlavha, 4-qator — mart oyi. Natijada martning tushumi sarlavhasi bilan chiqadi: 96.',
      [
        'qatorlari tanlanadigan jadval, masalan: A1:B4',
        'qator tartibi, masalan: 1 (keyin boshqalari; −1 — oxirgi qator)',
      ],
    ],
    ru: [
      'Берёт из таблицы только нужные строки.',
      'Строка 1 — заголовок, строка 4 — март. В результате видна выручка марта вместе с заголовком: 96.',
      [
        'таблица, из которой берутся строки, например: A1:B4',
        'номер строки, например: 1 (потом остальные; −1 — последняя строка)',
      ],
    ],
    en: [
      'Takes only the rows you want from a table.',
      'Row 1 is the header and row 4 is March. The result shows the takings of March with its header: 96.',
      [
        'the table to take rows from, e.g. A1:B4',
        'the number of a row, e.g. 1 (others follow; −1 is the last row)',
      ],
    ],
  },
}
