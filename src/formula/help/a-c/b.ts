// BASE to BITXOR.
import type { Volume } from '../record'

/**
 * Static help data for spreadsheet functions, keyed by the name as typed in a formula and holding
 * no logic of its own. An entry joins a category code, an argument list and one worked example
 * with the same explanation in Uzbek, Russian and English. Each language block runs in a fixed
 * order: what the function does, the example told in words, then notes on the arguments. The
 * example is the shared part, since its formula and result reappear as numbers in all three
 * languages, so a change to one means changing the others too.
 */
export const b: Volume<'B'> = {
  BASE: {
    c: 'math',
    a: 'son,asos,[xonalar]',
    x: { t: [], f: '=BASE(21;2;8)', r: '00010101' },
    uz: [
      'Butun sonni boshqa sanoq tizimida yozib beradi, natija matn boʻladi.',
      '21 = 16 + 4 + 1, ikkilik tizimda bu 10101. Kamida 8 ta raqam soʻralgani uchun oldiga uchta nol qoʻyiladi: 00010101.',
      [
        'yoziladigan butun son, manfiy emas, masalan: 21',
        'sanoq tizimining asosi, 2 dan 36 gacha, masalan: 2',
        'natijada kamida nechta raqam boʻlsin, masalan: 8 (yozilmasa, ortiqcha nollar qoʻyilmaydi)',
      ],
    ],
    ru: [
      'Записывает целое число в другой системе счисления, результат — текст.',
      '21 = 16 + 4 + 1, в двоичной системе это 10101. Запрошено не меньше 8 цифр, поэтому спереди добавляются три нуля: 00010101.',
      [
        'целое число, не отрицательное, например: 21',
        'основание системы счисления, от 2 до 36, например: 2',
        'сколько цифр должно быть не меньше, например: 8 (если не указано, лишние нули не добавляются)',
      ],
    ],
    en: [
      'Writes a whole number in another number system; the result is text.',
      '21 = 16 + 4 + 1, which is 10101 in binary. At least 8 digits are asked for, so three zeros go in front: 00010101.',
      [
        'the whole number to write, not negative, e.g. 21',
        'the base of the number system, from 2 to 36, e.g. 2',
        'the least number of digits, e.g. 8 (no extra zeros when left out)',
      ],
    ],
  },
  'BETA.DIST': {
    c: 'stat',
    a: 'son,alfa,beta,jamlangan,[quyi],[yuqori]',
    x: { t: [], f: '=BETA.DIST(0.6;2;3;TRUE)', r: 0.8208 },
    uz: [
      '0 bilan 1 orasidagi ulushlar uchun beta taqsimot ehtimolligini beradi.',
      'Aytaylik, doʻkonda bir kunda sotiladigan non ulushi 2 va 3 parametrli beta taqsimotga ega. Sotilgan ulush 0,6 dan oshmasligi ehtimolligi 0,8208, yaʼni taxminan 82%.',
      [
        'ulush, masalan: 0.6',
        'taqsimotning birinchi parametri, noldan katta, masalan: 2',
        'taqsimotning ikkinchi parametri, noldan katta, masalan: 3',
        'TRUE — ulush shu qiymatdan oshmasligi ehtimolligi, FALSE — shu nuqtadagi zichlik',
        'ulushlar boshlanadigan chegara (yozilmasa, 0)',
        'ulushlar tugaydigan chegara (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Даёт вероятность по бета-распределению, которым описывают доли от 0 до 1.',
      'Допустим, доля хлеба, проданного в магазине за день, имеет бета-распределение с параметрами 2 и 3. Вероятность, что продадут не больше 0,6, равна 0,8208, то есть около 82 %.',
      [
        'доля, например: 0.6',
        'первый параметр распределения, больше нуля, например: 2',
        'второй параметр распределения, больше нуля, например: 3',
        'TRUE — вероятность, что доля не больше этой, FALSE — плотность в этой точке',
        'граница, с которой начинаются доли (если не указана, 0)',
        'граница, на которой доли кончаются (если не указана, 1)',
      ],
    ],
    en: [
      'Gives the probability of the beta distribution, which describes shares between 0 and 1.',
      'Say the share of its bread that a shop sells in a day has a beta distribution with the parameters 2 and 3. The chance that no more than 0.6 is sold is 0.8208, about 82%.',
      [
        'the share, e.g. 0.6',
        'the first parameter of the distribution, above zero, e.g. 2',
        'the second parameter of the distribution, above zero, e.g. 3',
        'TRUE — the chance of at most this share, FALSE — the density at this point',
        'where the shares begin (0 when left out)',
        'where the shares end (1 when left out)',
      ],
    ],
  },
  'BETA.INV': {
    c: 'stat',
    a: 'ehtimol,alfa,beta,[quyi],[yuqori]',
    x: { t: [], f: '=BETA.INV(0.8208;2;3)', r: 0.6 },
    uz: [
      'BETA.DIST ishini teskarisiga bajaradi: ehtimollik boʻyicha ulushni topadi.',
      'Nonning qancha qismi sotilishini 0,8208 ehtimollik bilan bilmoqchimiz. Javob 0,6: shuncha ehtimollik bilan sotilgan ulush 0,6 dan oshmaydi.',
      [
        '0 bilan 1 orasidagi ehtimollik, masalan: 0.8208',
        'birinchi parametr, BETA.DIST funksiyasidagi kabi, masalan: 2',
        'ikkinchi parametr, BETA.DIST funksiyasidagi kabi, masalan: 3',
        'eng kichik ulush (yozilmasa, 0)',
        'eng katta ulush (yozilmasa, 1)',
      ],
    ],
    ru: [
      'Обратная к BETA.DIST: по вероятности находит долю.',
      'Хотим узнать с вероятностью 0,8208, какую часть хлеба продадут. Ответ 0,6: с такой вероятностью проданная доля не превысит 0,6.',
      [
        'вероятность между 0 и 1, например: 0.8208',
        'первый параметр, как в BETA.DIST, например: 2',
        'второй параметр, как в BETA.DIST, например: 3',
        'наименьшая доля (если не указана, 0)',
        'наибольшая доля (если не указана, 1)',
      ],
    ],
    en: [
      'The reverse of BETA.DIST: finds the share that belongs to a probability.',
      'We want to know, with a probability of 0.8208, how much of the bread will sell. The answer is 0.6: with that chance the share sold stays within 0.6.',
      [
        'a probability between 0 and 1, e.g. 0.8208',
        'the first parameter, as in BETA.DIST, e.g. 2',
        'the second parameter, as in BETA.DIST, e.g. 3',
        'the smallest share (0 when left out)',
        'the largest share (1 when left out)',
      ],
    ],
  },
  BETADIST: {
    c: 'stat',
    a: 'son,alfa,beta,[quyi],[yuqori]',
    x: { t: [], f: '=BETADIST(0.6;2;3)', r: 0.8208 },
    uz: [
      'Beta taqsimotning jamlanma ehtimolligi; eski nomi, yangi jadvallarda BETA.DIST funksiyasini TRUE bilan ishlating.',
      'Bu 2 va 3 parametrli taqsimotda qiymat 0,6 dan oshmasligi ehtimolligi: 0,8208.',
      [
        '0 dan 1 gacha boʻlgan qiymat, masalan: 0.6',
        'egri chiziqning chap tomonini belgilovchi parametr, masalan: 2',
        'egri chiziqning oʻng tomonini belgilovchi parametr, masalan: 3',
        'oraliqning boshi, odatda 0',
        'oraliqning oxiri, odatda 1',
      ],
    ],
    ru: [
      'Накопленная вероятность бета-распределения; старое имя, в новых таблицах берите BETA.DIST с TRUE.',
      'Это вероятность, что значение не превысит 0,6 при параметрах 2 и 3: 0,8208.',
      [
        'значение от 0 до 1, например: 0.6',
        'параметр, задающий левую сторону кривой, например: 2',
        'параметр, задающий правую сторону кривой, например: 3',
        'начало промежутка, обычно 0',
        'конец промежутка, обычно 1',
      ],
    ],
    en: [
      'The cumulative probability of the beta distribution; an older name, in new sheets use BETA.DIST with TRUE.',
      'It is the chance that a value stays within 0.6 when the parameters are 2 and 3: 0.8208.',
      [
        'a value from 0 to 1, e.g. 0.6',
        'the parameter that shapes the left side of the curve, e.g. 2',
        'the parameter that shapes the right side of the curve, e.g. 3',
        'the start of the interval, usually 0',
        'the end of the interval, usually 1',
      ],
    ],
  },
  BETAINV: {
    c: 'stat',
    a: 'ehtimol,alfa,beta,[quyi],[yuqori]',
    x: { t: [], f: '=BETAINV(0.8208;2;3)', r: 0.6 },
    uz: [
      'Ehtimollik boʻyicha beta taqsimot qiymatini topadi; eski nomi, oʻrniga BETA.INV bor.',
      'Parametrlari 2 va 3 boʻlgan taqsimotda 0,8208 ehtimollikka 0,6 qiymati toʻgʻri keladi.',
      [
        'qiymati izlanayotgan ehtimollik, masalan: 0.8208',
        'taqsimotning alfa parametri, masalan: 2',
        'taqsimotning beta parametri, masalan: 3',
        'natijaning quyi chegarasi, odatda 0',
        'natijaning yuqori chegarasi, odatda 1',
      ],
    ],
    ru: [
      'Находит значение бета-распределения по вероятности; старое имя, вместо него есть BETA.INV.',
      'В распределении с параметрами 2 и 3 вероятности 0,8208 соответствует значение 0,6.',
      [
        'вероятность, для которой ищется значение, например: 0.8208',
        'параметр альфа, например: 2',
        'параметр бета, например: 3',
        'нижняя граница результата, обычно 0',
        'верхняя граница результата, обычно 1',
      ],
    ],
    en: [
      'Finds the value of the beta distribution for a probability; an older name, BETA.INV has taken its place.',
      'In the distribution with the parameters 2 and 3 the value 0.6 belongs to the probability 0.8208.',
      [
        'the probability whose value is wanted, e.g. 0.8208',
        'the parameter alpha, e.g. 2',
        'the parameter beta, e.g. 3',
        'the lower limit of the result, usually 0',
        'the upper limit of the result, usually 1',
      ],
    ],
  },
  BIN2DEC: {
    c: 'eng',
    a: 'son',
    x: { t: [], f: '=BIN2DEC(1101)', r: 13 },
    uz: [
      'Ikkilik tizimdagi sonni oʻnlik songa aylantiradi.',
      '1101 — bu 8 + 4 + 0 + 1, yaʼni 13.',
      ['0 va 1 dan iborat son, koʻpi bilan 10 ta raqam, masalan: 1101'],
    ],
    ru: [
      'Переводит двоичное число в десятичное.',
      '1101 — это 8 + 4 + 0 + 1, то есть 13.',
      ['число из нулей и единиц, не длиннее 10 цифр, например: 1101'],
    ],
    en: [
      'Turns a binary number into a decimal one.',
      '1101 means 8 + 4 + 0 + 1, that is 13.',
      ['a number of zeros and ones, at most 10 digits, e.g. 1101'],
    ],
  },
  BIN2HEX: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=BIN2HEX(11111010)', r: 'FA' },
    uz: [
      'Ikkilik tizimdagi sonni oʻn oltilik tizimda yozadi, natija matn boʻladi.',
      '11111010 toʻrttadan boʻlinadi: 1111 — F, 1010 — A. Natija «FA».',
      [
        'ikkilik son, masalan: 11111010',
        'natijadagi belgilar soni, yetmasa oldiga nol qoʻyiladi (yozilmasa, keragicha)',
      ],
    ],
    ru: [
      'Записывает двоичное число в шестнадцатеричной системе, результат — текст.',
      '11111010 делится по четыре цифры: 1111 — это F, 1010 — A. Результат «FA».',
      [
        'двоичное число, например: 11111010',
        'длина результата, недостающее дополняется нулями (если не указана, сколько нужно)',
      ],
    ],
    en: [
      'Writes a binary number in hexadecimal; the result is text.',
      '11111010 is read in fours: 1111 is F and 1010 is A. The result is “FA”.',
      [
        'a binary number, e.g. 11111010',
        'the length of the result, filled up with zeros (as long as needed when left out)',
      ],
    ],
  },
  BIN2OCT: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=BIN2OCT(111101)', r: '75' },
    uz: [
      'Ikkilik tizimdagi sonni sakkizlik tizimda yozadi, natija matn boʻladi.',
      '111101 uchtadan boʻlinadi: 111 — 7, 101 — 5. Natija «75».',
      [
        'uchtadan guruhlanadigan ikkilik son, masalan: 111101',
        'natija nechta raqamli boʻlsin (yozilmasa, oldiga nol qoʻshilmaydi)',
      ],
    ],
    ru: [
      'Записывает двоичное число в восьмеричной системе, результат — текст.',
      '111101 делится по три цифры: 111 — это 7, 101 — 5. Результат «75».',
      [
        'двоичное число, которое читается тройками, например: 111101',
        'сколько цифр должно быть в результате (если не указано, нули спереди не добавляются)',
      ],
    ],
    en: [
      'Writes a binary number in octal; the result is text.',
      '111101 is read in threes: 111 is 7 and 101 is 5. The result is “75”.',
      [
        'a binary number, read in threes, e.g. 111101',
        'how many digits the result should have (no zeros in front when left out)',
      ],
    ],
  },
  'BINOM.DIST': {
    c: 'stat',
    a: 'muvaff_soni,sinovlar,ehtimol,jamlangan',
    x: { t: [], f: '=BINOM.DIST(3;5;0.5;FALSE)', r: 0.3125 },
    uz: [
      'Bir necha sinovda nechta muvaffaqiyat boʻlishi ehtimolligini hisoblaydi.',
      'Tanga 5 marta tashlanadi. Roppa-rosa 3 marta gerb tushishi ehtimolligi 0,3125, yaʼni taxminan 31%.',
      [
        'nechta muvaffaqiyat kutilyapti, masalan: 3',
        'jami sinovlar soni, masalan: 5',
        'bitta sinovda muvaffaqiyat ehtimoli, masalan: 0.5',
        'FALSE — aynan shuncha muvaffaqiyat, TRUE — koʻpi bilan shuncha',
      ],
    ],
    ru: [
      'Считает вероятность того, сколько успехов будет в нескольких испытаниях.',
      'Монету бросают 5 раз. Вероятность, что герб выпадет ровно 3 раза, равна 0,3125, то есть около 31 %.',
      [
        'сколько успехов ожидается, например: 3',
        'сколько всего испытаний, например: 5',
        'вероятность успеха в одном испытании, например: 0.5',
        'FALSE — ровно столько успехов, TRUE — не больше',
      ],
    ],
    en: [
      'Gives the probability of a number of successes in several trials.',
      'A coin is tossed 5 times. The chance of exactly 3 heads is 0.3125, about 31%.',
      [
        'how many successes are expected, e.g. 3',
        'how many trials there are, e.g. 5',
        'the probability of success in one trial, e.g. 0.5',
        'FALSE — exactly that many successes, TRUE — at most that many',
      ],
    ],
  },
  'BINOM.INV': {
    c: 'stat',
    a: 'sinovlar,ehtimol,alfa',
    x: { t: [], f: '=BINOM.INV(10;0.5;0.9)', r: 7 },
    uz: [
      'Koʻpi bilan nechta muvaffaqiyat boʻlishini berilgan ishonch bilan aytadi.',
      'Tanga 10 marta tashlanadi. Gerblar soni 0,9 ehtimollik bilan 7 tadan oshmaydi: 6 tada ehtimollik hali 0,83, 7 tada esa 0,95.',
      [
        'tanga necha marta tashlanadi, masalan: 10',
        'bir martada muvaffaqiyat ehtimoli, masalan: 0.5',
        'kerakli ishonch, 0 bilan 1 orasida, masalan: 0.9',
      ],
    ],
    ru: [
      'Говорит с заданной уверенностью, сколько успехов будет самое большее.',
      'Монету бросают 10 раз. С вероятностью 0,9 гербов будет не больше 7: для 6 вероятность пока 0,83, а для 7 уже 0,95.',
      [
        'сколько раз бросают монету, например: 10',
        'вероятность успеха за один раз, например: 0.5',
        'нужная уверенность между 0 и 1, например: 0.9',
      ],
    ],
    en: [
      'Tells, with a given confidence, how many successes there will be at most.',
      'A coin is tossed 10 times. With a probability of 0.9 there are no more than 7 heads: for 6 the probability is still 0.83, for 7 it is 0.95.',
      [
        'how many times the coin is tossed, e.g. 10',
        'the probability of success each time, e.g. 0.5',
        'the confidence needed, between 0 and 1, e.g. 0.9',
      ],
    ],
  },
  BINOMDIST: {
    c: 'stat',
    a: 'muvaff_soni,sinovlar,ehtimol,jamlangan',
    x: { t: [], f: '=BINOMDIST(2;4;0.5;TRUE)', r: 0.6875 },
    uz: [
      'Binomial taqsimot ehtimolligi; eski nomi, yangi jadvallarda BINOM.DIST yoziladi.',
      'Savdo agenti 4 ta mijozga qoʻngʻiroq qiladi, har biri 0,5 ehtimollik bilan rozi boʻladi. Koʻpi bilan 2 tasi rozi boʻlishi ehtimolligi 0,6875.',
      [
        'rozi boʻlgan mijozlar kabi muvaffaqiyatlar soni, masalan: 2',
        'urinishlar soni, masalan: 4',
        'har bir urinishning muvaffaqiyat ehtimoli, masalan: 0.5',
        'TRUE — shuncha va undan kam muvaffaqiyat, FALSE — roppa-rosa shuncha',
      ],
    ],
    ru: [
      'Вероятность по биномиальному распределению; старое имя, в новых таблицах пишите BINOM.DIST.',
      'Торговый агент звонит 4 клиентам, каждый соглашается с вероятностью 0,5. Вероятность, что согласятся не больше 2, равна 0,6875.',
      [
        'число успехов, например согласившихся клиентов: 2',
        'число попыток, например: 4',
        'вероятность успеха каждой попытки, например: 0.5',
        'TRUE — столько успехов или меньше, FALSE — ровно столько',
      ],
    ],
    en: [
      'The probability of the binomial distribution; an older name, in new sheets write BINOM.DIST.',
      'A sales agent calls 4 customers, and each agrees with a probability of 0.5. The chance that at most 2 agree is 0.6875.',
      [
        'the number of successes, such as customers who agree, e.g. 2',
        'the number of attempts, e.g. 4',
        'the probability that one attempt succeeds, e.g. 0.5',
        'TRUE — that many successes or fewer, FALSE — exactly that many',
      ],
    ],
  },
  BITAND: {
    c: 'eng',
    a: 'son,son',
    x: { t: [], f: '=BITAND(12;10)', r: 8 },
    uz: [
      'Ikki sonning ikkilik yozuvida ikkalasida ham 1 turgan xonalarni qoldiradi.',
      '12 — bu 1100, 10 — bu 1010. Ikkalasida ham 1 faqat birinchi xonada: 1000, yaʼni 8.',
      ['birinchi butun son, masalan: 12 (1100)', 'solishtiriladigan ikkinchi son, masalan: 10 (1010)'],
    ],
    ru: [
      'Оставляет те двоичные разряды, в которых у обоих чисел стоит 1.',
      '12 — это 1100, 10 — это 1010. Единица у обоих только в первом разряде: 1000, то есть 8.',
      ['первое целое число, например: 12 (1100)', 'второе число для сравнения, например: 10 (1010)'],
    ],
    en: [
      'Keeps the binary places in which both numbers have a 1.',
      '12 is 1100 and 10 is 1010. Both have a 1 only in the first place: 1000, that is 8.',
      ['the first whole number, e.g. 12 (1100)', 'the second number to compare, e.g. 10 (1010)'],
    ],
  },
  BITLSHIFT: {
    c: 'eng',
    a: 'son,siljish',
    x: { t: [], f: '=BITLSHIFT(5;3)', r: 40 },
    uz: [
      'Sonning ikkilik yozuvini chapga suradi; har bir qadam sonni ikki baravar oshiradi.',
      '5 sonining ikkilik yozuvi 101. Uch xona chapga surilsa, 101000 boʻladi, yaʼni 5 × 2 × 2 × 2 = 40.',
      ['suriladigan son, masalan: 5', 'chapga necha xona surilishi, masalan: 3'],
    ],
    ru: [
      'Сдвигает двоичную запись числа влево; каждый шаг удваивает число.',
      '5 в двоичной записи — 101. Сдвинем на три разряда влево: 101000, то есть 5 × 2 × 2 × 2 = 40.',
      ['число, запись которого сдвигается, например: 5', 'на сколько разрядов влево, например: 3'],
    ],
    en: [
      'Moves the binary digits of a number to the left; each step doubles the number.',
      '5 is 101 in binary. Moved three places to the left it becomes 101000, that is 5 × 2 × 2 × 2 = 40.',
      ['the number to move, e.g. 5', 'how many places to the left, e.g. 3'],
    ],
  },
  BITOR: {
    c: 'eng',
    a: 'son,son',
    x: { t: [], f: '=BITOR(12;10)', r: 14 },
    uz: [
      'Ikki sonning ikkilik yozuvida hech boʻlmasa bittasida 1 turgan xonalarni yigʻadi.',
      '12 — bu 1100, 10 — bu 1010. Birida boʻlmasa, ikkinchisida 1 bor xonalar: 1110, yaʼni 14.',
      ['bir son, masalan: 12', 'u bilan birlashtiriladigan son, masalan: 10'],
    ],
    ru: [
      'Собирает двоичные разряды, в которых 1 стоит хотя бы у одного из чисел.',
      '12 — это 1100, 10 — это 1010. Разряды, где есть хотя бы одна единица: 1110, то есть 14.',
      ['одно число, например: 12', 'число, с которым оно объединяется, например: 10'],
    ],
    en: [
      'Collects the binary places in which at least one of the numbers has a 1.',
      '12 is 1100 and 10 is 1010. The places with a 1 in either of them give 1110, that is 14.',
      ['one number, e.g. 12', 'the number to combine it with, e.g. 10'],
    ],
  },
  BITRSHIFT: {
    c: 'eng',
    a: 'son,siljish',
    x: { t: [], f: '=BITRSHIFT(40;3)', r: 5 },
    uz: [
      'Sonning ikkilik yozuvini oʻngga suradi; har bir qadam sonni ikkiga boʻladi.',
      '40 sonining ikkilik yozuvi 101000. Uch xona oʻngga surilsa, 101 qoladi, yaʼni 5.',
      ['boʻlib boriladigan son, masalan: 40', 'oʻngga necha xona surilishi, masalan: 3'],
    ],
    ru: [
      'Сдвигает двоичную запись числа вправо; каждый шаг делит число на два.',
      '40 в двоичной записи — 101000. Сдвинем на три разряда вправо: останется 101, то есть 5.',
      ['число, которое делится, например: 40', 'на сколько разрядов вправо, например: 3'],
    ],
    en: [
      'Moves the binary digits of a number to the right; each step halves the number.',
      '40 is 101000 in binary. Moved three places to the right, 101 is left, that is 5.',
      ['the number to halve, e.g. 40', 'how many places to the right, e.g. 3'],
    ],
  },
  BITXOR: {
    c: 'eng',
    a: 'son,son',
    x: { t: [], f: '=BITXOR(12;10)', r: 6 },
    uz: [
      'Ikki sonning ikkilik yozuvida raqamlari har xil boʻlgan xonalarni belgilaydi.',
      '12 — bu 1100, 10 — bu 1010. Ikkinchi va uchinchi xonalari farq qiladi: 0110, yaʼni 6.',
      ['farqi izlanayotgan birinchi son, masalan: 12', 'farqi izlanayotgan ikkinchi son, masalan: 10'],
    ],
    ru: [
      'Отмечает двоичные разряды, в которых цифры двух чисел различаются.',
      '12 — это 1100, 10 — это 1010. Различаются второй и третий разряды: 0110, то есть 6.',
      ['первое из сравниваемых чисел, например: 12', 'второе из сравниваемых чисел, например: 10'],
    ],
    en: [
      'Marks the binary places in which the digits of two numbers differ.',
      '12 is 1100 and 10 is 1010. The second and third places differ: 0110, that is 6.',
      ['the first of the numbers to tell apart, e.g. 12', 'the second of the numbers to tell apart, e.g. 10'],
    ],
  },
}
