// OCT2BIN to PERMUTATIONA.
import type { Volume } from '../record'

/**
 * Holds worked help for spreadsheet functions, keyed by function name, with the same three-part
 * text in Uzbek, Russian and English: purpose, worked example, argument hints. Hints match the
 * names in `a` by position, so OFFSET's five names need five hints per language, while OR's
 * repeating `mantiq...` shares one. Rows in `t` count from A1, header included: `=OFFSET(A1;2;1)`
 * goes two rows down and one column right to 41. The prose repeats the example's numbers, so
 * changing `t` or `f` means updating `r` and all three languages. Text results stay strings, since
 * '0011' as a number would lose its zeros; PDURATION's 3.8018 is rounded.
 */
export const oToPe: Volume<'O' | 'PD' | 'PE'> = {
  OCT2BIN: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=OCT2BIN(17)', r: '1111' },
    uz: [
      'Sakkizlik sonni ikkilik tizimda yozadi, natija matn boʻladi.',
      '17 sakkizlik tizimda 8 + 7 = 15 degani, 15 esa ikkilik tizimda «1111».',
      [
        'raqamlari 0 dan 7 gacha boʻlgan son, masalan: 17',
        'ikkilik natijaning uzunligi, masalan, 6 boʻlsa, «001111»',
      ],
    ],
    ru: [
      'Записывает восьмеричное число в двоичной системе, результат — текст.',
      '17 в восьмеричной системе — это 8 + 7 = 15, а 15 в двоичной — «1111».',
      [
        'число из цифр от 0 до 7, например: 17',
        'длина двоичного результата, например, при 6 получится «001111»',
      ],
    ],
    en: [
      'Writes an octal number in binary; the result is text.',
      '17 in octal means 8 + 7 = 15, and 15 in binary is “1111”.',
      ['a number of the digits 0 to 7, e.g. 17', 'the length of the binary result: with 6 it is “001111”'],
    ],
  },
  OCT2DEC: {
    c: 'eng',
    a: 'son',
    x: { t: [], f: '=OCT2DEC(17)', r: 15 },
    uz: [
      'Sakkizlik sonni oddiy songa aylantiradi.',
      '17 — bu 1 × 8 + 7 = 15.',
      ['oddiy songa aylanadigan sakkizlik son, masalan: 17'],
    ],
    ru: [
      'Переводит восьмеричное число в обычное.',
      '17 — это 1 × 8 + 7 = 15.',
      ['восьмеричное число, которое станет обычным, например: 17'],
    ],
    en: [
      'Turns an octal number into an ordinary one.',
      '17 means 1 × 8 + 7 = 15.',
      ['the octal number to turn into an ordinary one, e.g. 17'],
    ],
  },
  OCT2HEX: {
    c: 'eng',
    a: 'son,[xonalar]',
    x: { t: [], f: '=OCT2HEX(21;4)', r: '0011' },
    uz: [
      'Sakkizlik sonni oʻn oltilik tizimda yozadi, natija matn boʻladi.',
      '21 — bu 2 × 8 + 1 = 17, oʻn oltilik tizimda 11. Toʻrtta belgi soʻralgani uchun «0011».',
      [
        'oʻn oltilikka oʻtkaziladigan sakkizlik son, masalan: 21',
        'oʻn oltilik natijaning uzunligi, masalan: 4 (yozilmasa, eng qisqasi)',
      ],
    ],
    ru: [
      'Записывает восьмеричное число в шестнадцатеричной системе, результат — текст.',
      '21 — это 2 × 8 + 1 = 17, в шестнадцатеричной системе 11. Запрошено четыре знака, поэтому «0011».',
      [
        'восьмеричное число, которое станет шестнадцатеричным, например: 21',
        'длина шестнадцатеричного результата, например: 4 (если не указана, самая короткая)',
      ],
    ],
    en: [
      'Writes an octal number in hexadecimal; the result is text.',
      '21 means 2 × 8 + 1 = 17, which is 11 in hexadecimal. Four characters are asked for, so it is “0011”.',
      [
        'the octal number to write in hexadecimal, e.g. 21',
        'the length of the hexadecimal result, e.g. 4 (the shortest when left out)',
      ],
    ],
  },
  ODD: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ODD(8)', r: 9 },
    uz: [
      'Sonni noldan uzoqroqdagi eng yaqin toq butun songa yaxlitlaydi.',
      'Guldastaga toq sonda gul qoʻyiladi. 8 ta atirgul bor, yana bittasi qoʻshilsa, 9 ta boʻladi.',
      ['toq songa yaxlitlanadigan son, masalan: 8'],
    ],
    ru: [
      'Округляет число до ближайшего нечётного целого в сторону от нуля.',
      'В букете должно быть нечётное число цветов. Есть 8 роз, с ещё одной будет 9.',
      ['число, которое округляется до нечётного, например: 8'],
    ],
    en: [
      'Rounds a number to the next odd whole number, away from zero.',
      'A bouquet should have an odd number of flowers. There are 8 roses; one more makes 9.',
      ['the number to round to an odd one, e.g. 8'],
    ],
  },
  OFFSET: {
    c: 'lookup',
    a: 'havola,qatorlar,ustunlar,[qatorlar],[ustunlar]',
    x: {
      t: [
        ['Kun', 'Savdo'],
        ['Dushanba', 34],
        ['Seshanba', 41],
        ['Chorshanba', 38],
      ],
      f: '=OFFSET(A1;2;1)',
      r: 41,
    },
    uz: [
      'Boshlangʻich katakdan berilgan qadamlar bilan siljib, oʻsha joydagi qiymatni yoki diapazonni beradi.',
      'A1 dan 2 qator pastga va 1 ustun oʻngga yuriladi: u yerda seshanba kunidagi savdo, 41 turibdi.',
      [
        'qayerdan boshlanadi, masalan: A1',
        'necha qator pastga, masalan: 2 (manfiy son yuqoriga)',
        'necha ustun oʻngga, masalan: 1 (manfiy son chapga)',
        'natijaning balandligi qatorlarda (yozilmasa, boshlangʻich diapazonniki)',
        'natijaning eni ustunlarda (yozilmasa, boshlangʻich diapazonniki)',
      ],
    ],
    ru: [
      'Сдвигается от начальной ячейки на заданное число шагов и берёт значение или диапазон оттуда.',
      'От A1 идём на 2 строки вниз и 1 столбец вправо: там продажи за вторник, 41.',
      [
        'откуда начинать, например: A1',
        'на сколько строк вниз, например: 2 (отрицательное число — вверх)',
        'на сколько столбцов вправо, например: 1 (отрицательное число — влево)',
        'высота результата в строках (если не указана, как у начального диапазона)',
        'ширина результата в столбцах (если не указана, как у начального диапазона)',
      ],
    ],
    en: [
      'Moves from a starting cell by a number of steps and takes the value or range found there.',
      'From A1 it goes 2 rows down and 1 column to the right: there are Tuesday’s sales, 41.',
      [
        'where to start, e.g. A1',
        'how many rows down, e.g. 2 (a negative number goes up)',
        'how many columns to the right, e.g. 1 (a negative number goes left)',
        'the height of the result in rows (that of the starting range when left out)',
        'the width of the result in columns (that of the starting range when left out)',
      ],
    ],
  },
  OR: {
    c: 'logic',
    a: 'mantiq,mantiq...',
    x: {
      t: [
        ['Xaridor', 'Xarid', 'Karta'],
        ['Nodira', 350000, 'bor'],
      ],
      f: '=OR(B2>=500000;C2="bor")',
      r: true,
    },
    uz: [
      'Shartlardan hech boʻlmasa bittasi bajarilsa, TRUE beradi.',
      'Chegirma 500 000 soʻmlik xaridga yoki kartasi borga beriladi. Nodira 350 000 soʻmlik xarid qildi, lekin kartasi bor: TRUE.',
      ['shartlardan biri, masalan: B2>=500000 (qolganlari keyin yoziladi)'],
    ],
    ru: [
      'Даёт TRUE, если выполнено хотя бы одно из условий.',
      'Скидку дают за покупку от 500 000 сумов или по карте. Нодира купила на 350 000, но карта у неё есть: TRUE.',
      ['одно из условий, например: B2>=500000 (остальные пишутся дальше)'],
    ],
    en: [
      'Gives TRUE if at least one of the conditions is met.',
      'There is a discount for a purchase of 500,000 soʻm or for card holders. Nodira bought for 350,000, but she has a card: TRUE.',
      ['one of the conditions, e.g. B2>=500000 (the others follow)'],
    ],
  },
  PDURATION: {
    c: 'fin',
    a: 'stavka,joriy,kelajak',
    x: { t: [], f: '=PDURATION(0.2;10000000;20000000)', r: 3.8018 },
    uz: [
      'Pul kerakli summaga yetguncha necha davr oʻtishini hisoblaydi.',
      '10 mln soʻm yillik 20% bilan qachon 20 mln boʻladi? ≈ 3,8 yilda.',
      [
        'bir davrda qancha foiz qoʻshiladi, masalan: 0.2',
        'hozir bor pul, masalan: 10000000',
        'yigʻilishi kerak boʻlgan pul, masalan: 20000000',
      ],
    ],
    ru: [
      'Считает, сколько периодов пройдёт, пока деньги дорастут до нужной суммы.',
      'Когда 10 млн сумов под 20 % годовых превратятся в 20 млн? Через ≈ 3,8 года.',
      [
        'сколько процентов прибавляется за период, например: 0.2',
        'сколько денег есть сейчас, например: 10000000',
        'сколько должно стать, например: 20000000',
      ],
    ],
    en: [
      'Computes how many periods pass until money has grown to the amount you want.',
      'When do 10 million soʻm at 20% a year become 20 million? After ≈ 3.8 years.',
      [
        'how much interest one period adds, e.g. 0.2',
        'the money you have now, e.g. 10000000',
        'the money there should be, e.g. 20000000',
      ],
    ],
  },
  PEARSON: {
    c: 'stat',
    a: 'massiv,massiv',
    x: {
      t: [
        ['Yogʻin', 'Hosil'],
        [200, 18],
        [250, 21],
        [300, 23],
        [350, 28],
      ],
      f: '=PEARSON(A2:A5;B2:B5)',
      r: 0.9829,
    },
    uz: [
      'Pirson korrelyatsiya koeffitsiyentini topadi; CORREL bilan bir xil.',
      'Yogʻin koʻp yillarda hosil ham koʻp: 200 mm — 18 sentner, 350 mm — 28 sentner. Koeffitsiyent 0,9829, bogʻlanish juda kuchli.',
      ['yillar boʻyicha yogʻin, masalan: A2:A5', 'oʻsha yillardagi hosil, masalan: B2:B5'],
    ],
    ru: [
      'Находит коэффициент корреляции Пирсона; то же, что CORREL.',
      'Чем больше осадков, тем выше урожай: 200 мм — 18 центнеров, 350 мм — 28 центнеров. Коэффициент 0,9829, связь очень сильная.',
      ['осадки по годам, например: A2:A5', 'урожай тех же лет, например: B2:B5'],
    ],
    en: [
      'Finds Pearson’s correlation coefficient; the same as CORREL.',
      'Wet years bring more: 200 mm of rain went with 18 centners, 350 mm with 28. The coefficient is 0.9829, a very strong relation.',
      ['the rain of each year, e.g. A2:A5', 'the harvest of the same years, e.g. B2:B5'],
    ],
  },
  PERCENTILE: {
    c: 'stat',
    a: 'massiv,k',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=PERCENTILE(A2:A6;0.25)', r: 62 },
    uz: [
      'Sonlarning berilgan ulushi undan oshmaydigan qiymatni topadi; eski nomi, oʻrniga PERCENTILE.INC bor.',
      'Natijalar: 55, 62, 70, 78, 90. Choraklik chegara (0,25) — 62.',
      ['tartiblanadigan natijalar, masalan: A2:A6', '0 dan 1 gacha boʻlgan ulush, masalan: 0.25'],
    ],
    ru: [
      'Находит значение, которого не превышает заданная доля чисел; старое имя, вместо него есть PERCENTILE.INC.',
      'Баллы: 55, 62, 70, 78, 90. Граница четверти (0,25) — 62.',
      ['баллы, которые выстраиваются по порядку, например: A2:A6', 'доля от 0 до 1, например: 0.25'],
    ],
    en: [
      'Finds the value that a given share of the numbers doesn’t exceed; an older name, PERCENTILE.INC has taken its place.',
      'The points are 55, 62, 70, 78 and 90. The limit of the first quarter (0.25) is 62.',
      ['the points to put in order, e.g. A2:A6', 'a share from 0 to 1, e.g. 0.25'],
    ],
  },
  'PERCENTILE.EXC': {
    c: 'stat',
    a: 'massiv,k',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=PERCENTILE.EXC(A2:A6;0.25)', r: 58.5 },
    uz: [
      'Foizli oʻrindagi qiymatni 0 va 1 ulushlarini hisobga qoʻshmay topadi.',
      'Oʻrin: 0,25 × (5 + 1) = 1,5. Birinchi va ikkinchi ballning oʻrtasi: (55 + 62) ÷ 2 = 58,5.',
      ['guruh natijalari, masalan: A2:A6', '0 bilan 1 orasidagi ulush, oʻzlari kirmaydi, masalan: 0.25'],
    ],
    ru: [
      'Находит процентиль, не допуская самих долей 0 и 1.',
      'Место: 0,25 × (5 + 1) = 1,5. Середина между первым и вторым баллом: (55 + 62) ÷ 2 = 58,5.',
      ['баллы группы, например: A2:A6', 'доля между 0 и 1, сами они не годятся, например: 0.25'],
    ],
    en: [
      'Finds a percentile without allowing the shares 0 and 1 themselves.',
      'The place is 0.25 × (5 + 1) = 1.5. Halfway between the first and second value: (55 + 62) ÷ 2 = 58.5.',
      ['the points of the group, e.g. A2:A6', 'a share between 0 and 1, not these themselves, e.g. 0.25'],
    ],
  },
  'PERCENTILE.INC': {
    c: 'stat',
    a: 'massiv,k',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=PERCENTILE.INC(A2:A6;0.9)', r: 85.2 },
    uz: [
      'Sonlarning berilgan ulushi undan oshmaydigan qiymatni topadi, 0 va 1 ulushlari ham mumkin.',
      '90 foizli chegara kerak. Oʻrin 0,9 × 4 = 3,6: toʻrtinchi natijadan (78) beshinchisigacha (90) yoʻlning 0,6 qismi, 78 + 7,2 = 85,2.',
      ['imtihon natijalari, masalan: A2:A6', 'qaysi ulush, masalan: 0.9'],
    ],
    ru: [
      'Находит значение, которого не превышает заданная доля чисел; доли 0 и 1 тоже допустимы.',
      'Нужна граница 90 %. Место 0,9 × 4 = 3,6: это 0,6 пути от четвёртого балла (78) до пятого (90), 78 + 7,2 = 85,2.',
      ['баллы экзамена, например: A2:A6', 'какая доля, например: 0.9'],
    ],
    en: [
      'Finds the value that a given share of the numbers doesn’t exceed; the shares 0 and 1 are allowed too.',
      'We want the limit of 90%. The place is 0.9 × 4 = 3.6: that is 0.6 of the way from the fourth value (78) to the fifth (90), 78 + 7.2 = 85.2.',
      ['the points of an exam, e.g. A2:A6', 'which share, e.g. 0.9'],
    ],
  },
  PERCENTRANK: {
    c: 'stat',
    a: 'massiv,son,[xonalar]',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=PERCENTRANK(A2:A6;70)', r: 0.5 },
    uz: [
      'Qiymat boshqalar orasida qaysi ulushda turganini topadi; eski nomi, oʻrniga PERCENTRANK.INC bor.',
      'Beshta ball ichida 70 roppa-rosa oʻrtada: 2 ta past, 2 ta baland. 2 ÷ 4 = 0,5.',
      [
        'hamma natijalar, masalan: A2:A6',
        'oʻrni soʻralgan ball, masalan: 70',
        'natijada verguldan keyin nechta raqam (yozilmasa, 3)',
      ],
    ],
    ru: [
      'Находит, на какой доле среди остальных стоит значение; старое имя, вместо него есть PERCENTRANK.INC.',
      'Среди пяти баллов 70 стоит ровно посередине: 2 ниже и 2 выше. 2 ÷ 4 = 0,5.',
      [
        'все баллы, например: A2:A6',
        'балл, место которого нужно, например: 70',
        'сколько цифр после запятой в результате (если не указано, 3)',
      ],
    ],
    en: [
      'Finds at which share a value stands among the others; an older name, PERCENTRANK.INC has taken its place.',
      'Among five results 70 stands right in the middle: 2 are lower and 2 higher. 2 ÷ 4 = 0.5.',
      [
        'all the points, e.g. A2:A6',
        'the points whose place is wanted, e.g. 70',
        'the digits after the point in the result (3 when left out)',
      ],
    ],
  },
  'PERCENTRANK.EXC': {
    c: 'stat',
    a: 'massiv,son,[xonalar]',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=PERCENTRANK.EXC(A2:A6;62)', r: 0.333 },
    uz: [
      'Qiymatning foizli oʻrnini topadi, bunda eng chetdagilar ham 0 yoki 1 boʻlib qolmaydi.',
      '62 ball pastdan ikkinchi. 2 ÷ (5 + 1) = 0,333.',
      [
        'kichikdan kattaga qaraladigan natijalar, masalan: A2:A6',
        'solishtiriladigan ball, masalan: 62',
        'kasr raqamlari soni (yozilmasa, 3 ta)',
      ],
    ],
    ru: [
      'Находит процентное место значения, причём даже крайние не получают 0 или 1.',
      '62 балла — второй результат снизу. 2 ÷ (5 + 1) = 0,333.',
      [
        'баллы, которые смотрят от меньшего к большему, например: A2:A6',
        'балл для сравнения, например: 62',
        'число цифр дробной части (если не указано, 3 цифры)',
      ],
    ],
    en: [
      'Finds the percentage place of a value; not even the outermost ones get 0 or 1.',
      '62 points are the second result from below. 2 ÷ (5 + 1) = 0.333.',
      [
        'the points, taken from the smallest up, e.g. A2:A6',
        'the points to compare, e.g. 62',
        'the digits of the fraction (3 digits when left out)',
      ],
    ],
  },
  'PERCENTRANK.INC': {
    c: 'stat',
    a: 'massiv,son,[xonalar]',
    x: { t: [['Ball'], [55], [62], [70], [78], [90]], f: '=PERCENTRANK.INC(A2:A6;78)', r: 0.75 },
    uz: [
      'Qiymat boshqalarning qancha ulushidan yuqori ekanini topadi: eng pasti 0, eng balandi 1.',
      '78 balldan past 3 ta natija bor. 3 ÷ (5 − 1) = 0,75.',
      [
        'sinf natijalari, masalan: A2:A6',
        'kimning natijasi qaralyapti, masalan: 78',
        'javob nechta kasr raqami bilan chiqsin (yozilmasa, 3)',
      ],
    ],
    ru: [
      'Находит, выше какой доли остальных стоит значение: у самого низкого 0, у самого высокого 1.',
      'Ниже 78 баллов 3 результата. 3 ÷ (5 − 1) = 0,75.',
      [
        'баллы класса, например: A2:A6',
        'чей балл рассматривается, например: 78',
        'со сколькими цифрами дроби дать ответ (если не указано, 3)',
      ],
    ],
    en: [
      'Finds above what share of the others a value stands: 0 for the lowest, 1 for the highest.',
      '3 results are below 78 points. 3 ÷ (5 − 1) = 0.75.',
      [
        'the points of a class, e.g. A2:A6',
        'whose points are looked at, e.g. 78',
        'how many digits the fraction gets (3 when left out)',
      ],
    ],
  },
  PERMUT: {
    c: 'stat',
    a: 'son,tanlangan',
    x: { t: [], f: '=PERMUT(8;3)', r: 336 },
    uz: [
      'Guruhdan bir nechtasini necha xil tartibda tanlash mumkinligini hisoblaydi; bir narsa ikki marta olinmaydi.',
      '8 yuguruvchi 3 ta medal uchun bellashadi. Oltinga 8, kumushga 7, bronzaga 6 nomzod: 8 × 7 × 6 = 336 xil.',
      ['jami ishtirokchilar, masalan: 8', 'nechta oʻrin taqsimlanadi, masalan: 3'],
    ],
    ru: [
      'Считает, в скольких порядках можно выбрать несколько из группы; дважды одно и то же не берут.',
      '8 бегунов борются за 3 медали. На золото 8 претендентов, на серебро 7, на бронзу 6: 8 × 7 × 6 = 336 вариантов.',
      ['сколько всего участников, например: 8', 'сколько мест распределяется, например: 3'],
    ],
    en: [
      'Counts the orders in which some of a group can be chosen; nothing is taken twice.',
      '8 runners compete for 3 medals. There are 8 candidates for gold, 7 for silver and 6 for bronze: 8 × 7 × 6 = 336 ways.',
      ['how many take part, e.g. 8', 'how many places there are, e.g. 3'],
    ],
  },
  PERMUTATIONA: {
    c: 'stat',
    a: 'son,tanlangan',
    x: { t: [], f: '=PERMUTATIONA(10;4)', r: 10000 },
    uz: [
      'Bir narsani qayta olish mumkin boʻlganda necha xil tartib borligini hisoblaydi.',
      'PIN kod 4 ta raqamdan iborat, har biri 10 xil: 10 × 10 × 10 × 10 = 10 000 xil kod.',
      ['bitta oʻringa nechta variant bor, masalan: 10', 'nechta oʻrin toʻldiriladi, masalan: 4'],
    ],
    ru: [
      'Считает порядки, когда одно и то же можно взять повторно.',
      'PIN-код состоит из 4 цифр, для каждой 10 вариантов: 10 × 10 × 10 × 10 = 10 000 кодов.',
      ['сколько вариантов для одного места, например: 10', 'сколько мест заполняется, например: 4'],
    ],
    en: [
      'Counts the orders when the same thing may be taken again.',
      'A PIN has 4 digits, with 10 choices for each: 10 × 10 × 10 × 10 = 10,000 codes.',
      ['how many choices one place has, e.g. 10', 'how many places are filled, e.g. 4'],
    ],
  },
}
