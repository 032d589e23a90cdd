// ABS to ARRAYTOTEXT.
import type { Volume } from '../record'

/**
 * Holds help entries as plain data keyed by function name, each joining a category `c`, an
 * argument signature `a`, an example `x` and the same explanation in `uz`, `ru` and `en`. The rows
 * of `t` fill a sheet from A1, usually with headings first, so in ABS A2 is 120 and B2 is 105, and
 * `f` gives |105 − 120| = 15, the value in `r`. Formulas separate arguments with ";" although `a`
 * uses commas, with brackets for optional ones and "..." for repeats. Each language lists a
 * summary, the example in words, then argument notes in signature order. Irrational results are
 * rounded to four decimals.
 */
export const abToAr: Volume<'AB' | 'AC' | 'AD' | 'AG' | 'AN' | 'AR'> = {
  ABS: {
    c: 'math',
    a: 'son',
    x: {
      t: [
        ['Reja', 'Amalda'],
        [120, 105],
      ],
      f: '=ABS(B2-A2)',
      r: 15,
    },
    uz: [
      'Sonning modulini beradi: ishorasi tashlanadi, kattaligi qoladi.',
      'Rejada 120 ta koʻylak edi, amalda 105 ta tikildi. 105 − 120 = −15, ABS esa farqning oʻzini koʻrsatadi: 15.',
      ['son yoki ayirma, masalan: B2-A2'],
    ],
    ru: [
      'Даёт модуль числа: знак отбрасывается, величина остаётся.',
      'По плану надо было сшить 120 рубашек, сшили 105. 105 − 120 = −15, а ABS показывает саму разницу: 15.',
      ['число или разность, например: B2-A2'],
    ],
    en: [
      'Gives the absolute value of a number: its size without the sign.',
      'The plan was 120 shirts, and 105 were sewn. 105 − 120 = −15, and ABS shows the difference itself: 15.',
      ['a number or a difference, e.g. B2-A2'],
    ],
  },
  ACOS: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ACOS(0.5)', r: 1.0472 },
    uz: [
      'Kosinusi berilgan burchakni topadi, natija radianda chiqadi.',
      'Kosinusi 0,5 boʻlgan burchak 1,0472 radian, yaʼni 60°.',
      ['burchakning kosinusi, −1 dan 1 gacha, masalan: 0.5'],
    ],
    ru: [
      'Находит угол по его косинусу, результат в радианах.',
      'Косинус 0,5 у угла в 1,0472 радиана, то есть в 60°.',
      ['косинус угла, от −1 до 1, например: 0.5'],
    ],
    en: [
      'Finds the angle that has the given cosine, in radians.',
      'The angle whose cosine is 0.5 measures 1.0472 radians, that is 60°.',
      ['the cosine of the angle, from −1 to 1, e.g. 0.5'],
    ],
  },
  ACOSH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ACOSH(2)', r: 1.317 },
    uz: [
      'Giperbolik kosinusi berilgan sonni topadi.',
      'COSH(1,317) taxminan 2 ga teng, shuning uchun ACOSH(2) ≈ 1,317.',
      ['giperbolik kosinus, 1 yoki undan katta, masalan: 2'],
    ],
    ru: [
      'Находит число по его гиперболическому косинусу.',
      'COSH(1,317) примерно равен 2, поэтому ACOSH(2) ≈ 1,317.',
      ['гиперболический косинус, 1 или больше, например: 2'],
    ],
    en: [
      'Finds the number that has the given hyperbolic cosine.',
      'COSH(1.317) is about 2, so ACOSH(2) ≈ 1.317.',
      ['a hyperbolic cosine of 1 or more, e.g. 2'],
    ],
  },
  ACOT: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ACOT(1)', r: 0.7854 },
    uz: [
      'Kotangensi berilgan burchakni topadi, natija radianda chiqadi.',
      'Kotangensi 1 boʻlgan burchak 0,7854 radian, yaʼni 45°.',
      ['burchakning kotangensi, istalgan son, masalan: 1'],
    ],
    ru: [
      'Находит угол по его котангенсу, результат в радианах.',
      'Котангенс 1 у угла в 0,7854 радиана, то есть в 45°.',
      ['котангенс угла, любое число, например: 1'],
    ],
    en: [
      'Finds the angle that has the given cotangent, in radians.',
      'The angle whose cotangent is 1 measures 0.7854 radians, that is 45°.',
      ['the cotangent of the angle, any number, e.g. 1'],
    ],
  },
  ACOTH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ACOTH(2)', r: 0.5493 },
    uz: [
      'Giperbolik kotangensi berilgan sonni topadi.',
      'COTH(0,5493) taxminan 2 ga teng, demak, ACOTH(2) ≈ 0,5493.',
      ['giperbolik kotangens, 1 dan katta yoki −1 dan kichik, masalan: 2'],
    ],
    ru: [
      'Находит число по его гиперболическому котангенсу.',
      'COTH(0,5493) примерно равен 2, значит, ACOTH(2) ≈ 0,5493.',
      ['гиперболический котангенс, больше 1 или меньше −1, например: 2'],
    ],
    en: [
      'Finds the number that has the given hyperbolic cotangent.',
      'COTH(0.5493) is about 2, so ACOTH(2) ≈ 0.5493.',
      ['a hyperbolic cotangent above 1 or below −1, e.g. 2'],
    ],
  },
  ADDRESS: {
    c: 'lookup',
    a: 'qator_n,ustun_n,[turi],[a1_uslub],[varaq_nomi]',
    x: { t: [], f: '=ADDRESS(3;2)', r: '$B$3' },
    uz: [
      'Qator va ustun raqamidan katak manzilini matn qilib yozadi.',
      '3-qator, 2-ustun: ikkinchi ustun B harfi bilan belgilanadi, shuning uchun manzil $B$3 boʻladi.',
      [
        'katakning qatori, masalan: 3',
        'ustun nechanchi ekani, masalan: 2 (B ustuni)',
        'manzil turi: 1 — $B$3, 2 — B$3, 3 — $B3, 4 — B3 (yozilmasa, 1)',
        'TRUE — B3 koʻrinishida, FALSE — R3C2 koʻrinishida (yozilmasa, TRUE)',
        'manzil oldiga qoʻyiladigan varaq nomi, masalan: "Savdo"',
      ],
    ],
    ru: [
      'Составляет адрес ячейки в виде текста по номерам строки и столбца.',
      'Строка 3, столбец 2: второй столбец обозначен буквой B, поэтому адрес будет $B$3.',
      [
        'строка ячейки, например: 3',
        'который по счёту столбец, например: 2 (столбец B)',
        'вид адреса: 1 — $B$3, 2 — B$3, 3 — $B3, 4 — B3 (если не указан, 1)',
        'TRUE — запись вида B3, FALSE — вида R3C2 (если не указано, TRUE)',
        'имя листа перед адресом, например: "Savdo"',
      ],
    ],
    en: [
      'Writes the address of a cell as text from its row and column numbers.',
      'Row 3, column 2: the second column has the letter B, so the address is $B$3.',
      [
        'the row of the cell, e.g. 3',
        'which column it is, e.g. 2 (column B)',
        'kind of address: 1 — $B$3, 2 — B$3, 3 — $B3, 4 — B3 (1 when left out)',
        'TRUE — written like B3, FALSE — written like R3C2 (TRUE when left out)',
        'a sheet name to put before the address, e.g. "Savdo"',
      ],
    ],
  },
  AGGREGATE: {
    c: 'math',
    a: 'funk_n,turi,massiv,[k]',
    x: {
      t: [
        ['Doʻkon', 'Savdo'],
        ['Chorsu', 34],
        ['Oloy', 28],
        ['Farhod', 19],
        ['Yunusobod', 25],
      ],
      f: '=AGGREGATE(9;6;B2:B5)',
      r: 106,
    },
    uz: [
      'Tanlangan hisobni bajaradi va yashirin qatorlar yoki xatolarni hisobga olmasligi mumkin.',
      'Toʻrtta doʻkonning savdosi qoʻshiladi: 34 + 28 + 19 + 25 = 106. Ikkinchi argument 6 boʻlgani uchun, kataklardan birida xato chiqib qolsa ham, qolganlari hisoblanaveradi.',
      [
        'hisob turi: 1 — oʻrtacha, 4 — eng katta, 5 — eng kichik, 9 — yigʻindi, 14 — k-oʻrindagi eng katta (jami 19 xil)',
        'nima tashlab ketiladi: 5 — yashirin qatorlar, 6 — xatolar, 7 — ikkalasi, 4 — hech narsa',
        'hisoblanadigan kataklar, masalan: B2:B5',
        '14 dan 19 gacha boʻlgan hisoblar uchun: nechanchi oʻrin yoki qaysi ulush',
      ],
    ],
    ru: [
      'Выполняет выбранный расчёт и при этом может не учитывать скрытые строки или ошибки.',
      'Складывается выручка четырёх магазинов: 34 + 28 + 19 + 25 = 106. Второй аргумент равен 6, поэтому расчёт не собьётся, даже если в одной из ячеек появится ошибка.',
      [
        'вид расчёта: 1 — среднее, 4 — наибольшее, 5 — наименьшее, 9 — сумма, 14 — k-е наибольшее (всего 19 видов)',
        'что не учитывать: 5 — скрытые строки, 6 — ошибки, 7 — и то и другое, 4 — учитывать всё',
        'ячейки для расчёта, например: B2:B5',
        'для расчётов с 14 по 19: которое по счёту место или какая доля',
      ],
    ],
    en: [
      'Does the calculation you choose and can leave out hidden rows or errors.',
      'The sales of four shops are added: 34 + 28 + 19 + 25 = 106. As the second argument is 6, an error in one of the cells would not spoil the result.',
      [
        'the calculation: 1 — average, 4 — largest, 5 — smallest, 9 — sum, 14 — k-th largest (19 kinds in all)',
        'what to leave out: 5 — hidden rows, 6 — errors, 7 — both, 4 — nothing',
        'the cells to calculate, e.g. B2:B5',
        'for calculations 14 to 19: which place or which share',
      ],
    ],
  },
  AND: {
    c: 'logic',
    a: 'mantiq,mantiq...',
    x: {
      t: [
        ['Oʻquvchi', 'Ball', 'Davomat'],
        ['Dilnoza', 82, 0.95],
      ],
      f: '=AND(B2>=60;C2>=0.8)',
      r: true,
    },
    uz: [
      'Barcha shartlar bajarilsa TRUE, bittasi bajarilmasa ham FALSE beradi.',
      'Dilnoza 82 ball olgan, bu 60 dan kam emas; davomati 0,95, bu 0,8 dan kam emas. Ikkala shart ham rost, shuning uchun natija TRUE: sertifikat beriladi.',
      ['shart, masalan: B2>=60 (yana shartlar qoʻshish mumkin)'],
    ],
    ru: [
      'Даёт TRUE, если выполнены все условия, и FALSE, если не выполнено хотя бы одно.',
      'У Дилнозы 82 балла, это не меньше 60, и посещаемость 0,95, это не меньше 0,8. Оба условия верны, результат TRUE: сертификат выдают.',
      ['условие, например: B2>=60 (можно добавить ещё)'],
    ],
    en: [
      'Gives TRUE if all conditions are met and FALSE if even one is not.',
      'Dilnoza has 82 points, which is at least 60, and an attendance of 0.95, which is at least 0.8. Both conditions are true, so the result is TRUE: she gets the certificate.',
      ['a condition, e.g. B2>=60 (more can follow)'],
    ],
  },
  ARABIC: {
    c: 'math',
    a: 'matn',
    x: { t: [], f: '=ARABIC("XXI")', r: 21 },
    uz: [
      'Rim raqamlari bilan yozilgan sonni oddiy songa aylantiradi.',
      'XXI asr: X = 10, yana X = 10 va I = 1, hammasi boʻlib 21.',
      ['Rim raqamlari, masalan: "XXI"'],
    ],
    ru: [
      'Превращает число, записанное римскими цифрами, в обычное.',
      'XXI век: X = 10, ещё X = 10 и I = 1, всего 21.',
      ['римские цифры, например: "XXI"'],
    ],
    en: [
      'Turns a number written in Roman numerals into an ordinary one.',
      'The XXI century: X = 10, another X = 10 and I = 1, which makes 21.',
      ['Roman numerals, e.g. "XXI"'],
    ],
  },
  AREAS: {
    c: 'lookup',
    a: 'havola',
    x: { t: [], f: '=AREAS(A1:B3)', r: 1 },
    uz: [
      'Havolada nechta alohida soha borligini aytadi.',
      'A1:B3 bitta yaxlit soha, shuning uchun natija 1, undagi kataklar soni emas.',
      ['katak yoki diapazon, masalan: A1:B3'],
    ],
    ru: [
      'Сообщает, сколько отдельных областей в ссылке.',
      'A1:B3 — одна сплошная область, поэтому результат 1, а не число её ячеек.',
      ['ячейка или диапазон, например: A1:B3'],
    ],
    en: [
      'Tells how many separate areas a reference has.',
      'A1:B3 is one whole area, so the result is 1, not the number of its cells.',
      ['a cell or a range, e.g. A1:B3'],
    ],
  },
  ARRAYTOTEXT: {
    c: 'text',
    a: 'massiv,[format]',
    x: {
      t: [['Meva'], ['Gilos'], ['Oʻrik'], ['Shaftoli']],
      f: '=ARRAYTOTEXT(A2:A4)',
      r: 'Gilos, Oʻrik, Shaftoli',
    },
    uz: [
      'Diapazondagi barcha qiymatlarni bitta matnga yigʻadi.',
      'Uchta meva nomi vergul bilan bitta katakka yoziladi: «Gilos, Oʻrik, Shaftoli».',
      [
        'qiymatlari yigʻiladigan diapazon, masalan: A2:A4',
        '0 — oddiy roʻyxat, 1 — formulaga yozsa boʻladigan massiv (yozilmasa, 0)',
      ],
    ],
    ru: [
      'Собирает все значения диапазона в один текст.',
      'Названия трёх фруктов записываются через запятую в одну ячейку: «Gilos, Oʻrik, Shaftoli» (черешня, абрикос, персик).',
      [
        'диапазон, значения которого собираются, например: A2:A4',
        '0 — простой список, 1 — массив, который можно вставить в формулу (если не указано, 0)',
      ],
    ],
    en: [
      'Gathers all values of a range into one text.',
      'The names of three fruits are written into one cell with commas: “Gilos, Oʻrik, Shaftoli” (cherry, apricot, peach).',
      [
        'the range whose values are gathered, e.g. A2:A4',
        '0 — a plain list, 1 — an array that can go into a formula (0 when left out)',
      ],
    ],
  },
}
