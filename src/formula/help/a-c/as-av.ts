// ASC to AVG.
import type { Volume } from '../record'

/**
 * Supplies help data whose examples are worked out by hand in three languages, so changing a cell
 * in `t` means updating `r` and the sums in the `uz`, `ru` and `en` texts together. Several tables
 * depend on one telling row: the text "kelmadi" makes AVERAGEA give 15 ÷ 3 = 5 instead of 7.5, and
 * Sardor's 0 is dropped by ">0", leaving (25 + 32) ÷ 2 = 28.5. Argument order matters too: ATAN2
 * takes x first, so (-1;1) gives 2.3562, while swapping them would give −0.7854. Uzbek and Russian
 * prose writes decimal commas, but formulas and `r` keep the point.
 */
export const asToAv: Volume<'AS' | 'AT' | 'AV'> = {
  ASC: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=ASC("Toshkent")', r: 'Toshkent' },
    uz: [
      'Keng yozilgan (Sharqiy Osiyo matnlarida uchraydigan) harflarni oddiy harflarga almashtiradi.',
      '«Toshkent» oddiy harflar bilan yozilgan, almashtiradigan narsa yoʻq, shuning uchun matn oʻzgarmaydi.',
      ['tekshiriladigan matn, masalan: "Toshkent"'],
    ],
    ru: [
      'Заменяет широкие буквы, какие бывают в восточноазиатских текстах, обычными.',
      '«Toshkent» уже написан обычными буквами, заменять нечего, и текст остаётся прежним.',
      ['текст для проверки, например: "Toshkent"'],
    ],
    en: [
      'Replaces wide letters, as found in East Asian texts, with ordinary ones.',
      '“Toshkent” is already in ordinary letters, so there is nothing to replace and the text stays the same.',
      ['the text to go through, e.g. "Toshkent"'],
    ],
  },
  ASIN: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ASIN(0.5)', r: 0.5236 },
    uz: [
      'Sinusi berilgan burchakni topadi, natija radianda chiqadi.',
      'Sinusi 0,5 boʻlgan burchak 0,5236 radian, yaʼni 30°.',
      ['burchakning sinusi, −1 dan 1 gacha, masalan: 0.5'],
    ],
    ru: [
      'Находит угол по его синусу, результат в радианах.',
      'Синус 0,5 у угла в 0,5236 радиана, то есть в 30°.',
      ['синус угла, от −1 до 1, например: 0.5'],
    ],
    en: [
      'Finds the angle that has the given sine, in radians.',
      'The angle whose sine is 0.5 measures 0.5236 radians, that is 30°.',
      ['the sine of the angle, from −1 to 1, e.g. 0.5'],
    ],
  },
  ASINH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ASINH(1)', r: 0.8814 },
    uz: [
      'Giperbolik sinusi berilgan sonni topadi.',
      'SINH(0,8814) taxminan 1 ga teng, demak, ASINH(1) ≈ 0,8814.',
      ['giperbolik sinus, istalgan son, masalan: 1'],
    ],
    ru: [
      'Находит число по его гиперболическому синусу.',
      'SINH(0,8814) примерно равен 1, значит, ASINH(1) ≈ 0,8814.',
      ['гиперболический синус, любое число, например: 1'],
    ],
    en: [
      'Finds the number that has the given hyperbolic sine.',
      'SINH(0.8814) is about 1, so ASINH(1) ≈ 0.8814.',
      ['a hyperbolic sine, any number, e.g. 1'],
    ],
  },
  ATAN: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ATAN(1)', r: 0.7854 },
    uz: [
      'Tangensi berilgan burchakni topadi, natija radianda chiqadi.',
      'Yoʻl har 1 metrda 1 metr koʻtarilsa, tangens 1 boʻladi. Qiyalik burchagi 0,7854 radian, yaʼni 45°.',
      ['burchakning tangensi, istalgan son, masalan: 1'],
    ],
    ru: [
      'Находит угол по его тангенсу, результат в радианах.',
      'Если дорога на каждый метр поднимается на метр, тангенс равен 1. Угол подъёма — 0,7854 радиана, то есть 45°.',
      ['тангенс угла, любое число, например: 1'],
    ],
    en: [
      'Finds the angle that has the given tangent, in radians.',
      'If a road rises one metre for every metre forward, the tangent is 1. The slope is 0.7854 radians, that is 45°.',
      ['the tangent of the angle, any number, e.g. 1'],
    ],
  },
  ATAN2: {
    c: 'math',
    a: 'x_son,y_son',
    x: { t: [], f: '=ATAN2(-1;1)', r: 2.3562 },
    uz: [
      'Boshlangʻich nuqtadan berilgan nuqtaga qaragan yoʻnalish burchagini radianda topadi.',
      'Nuqta 1 qadam chapda (−1) va 1 qadam yuqorida (1). Unga qaragan yoʻnalish 2,3562 radian, yaʼni 135°.',
      ['nuqtaning gorizontal oʻqdagi oʻrni, masalan: -1', 'nuqtaning vertikal oʻqdagi oʻrni, masalan: 1'],
    ],
    ru: [
      'Находит в радианах угол направления из начала координат на заданную точку.',
      'Точка стоит на шаг левее (−1) и на шаг выше (1). Направление на неё — 2,3562 радиана, то есть 135°.',
      ['место точки на горизонтальной оси, например: -1', 'место точки на вертикальной оси, например: 1'],
    ],
    en: [
      'Finds the angle, in radians, of the direction from the origin to a given point.',
      'The point lies one step to the left (−1) and one step up (1). The direction towards it is 2.3562 radians, that is 135°.',
      [
        'where the point lies on the horizontal axis, e.g. -1',
        'where the point lies on the vertical axis, e.g. 1',
      ],
    ],
  },
  ATANH: {
    c: 'math',
    a: 'son',
    x: { t: [], f: '=ATANH(0.5)', r: 0.5493 },
    uz: [
      'Giperbolik tangensi berilgan sonni topadi.',
      'TANH(0,5493) taxminan 0,5 ga teng, demak, ATANH(0,5) ≈ 0,5493.',
      ['giperbolik tangens, −1 bilan 1 orasida, masalan: 0.5'],
    ],
    ru: [
      'Находит число по его гиперболическому тангенсу.',
      'TANH(0,5493) примерно равен 0,5, значит, ATANH(0,5) ≈ 0,5493.',
      ['гиперболический тангенс между −1 и 1, например: 0.5'],
    ],
    en: [
      'Finds the number that has the given hyperbolic tangent.',
      'TANH(0.5493) is about 0.5, so ATANH(0.5) ≈ 0.5493.',
      ['a hyperbolic tangent between −1 and 1, e.g. 0.5'],
    ],
  },
  AVEDEV: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Kun', 'Sotilgan non'],
        ['Dushanba', 90],
        ['Seshanba', 110],
        ['Chorshanba', 100],
        ['Payshanba', 120],
      ],
      f: '=AVEDEV(B2:B5)',
      r: 10,
    },
    uz: [
      'Sonlar oʻz oʻrtachasidan oʻrta hisobda qancha uzoq turishini koʻrsatadi.',
      'Kuniga oʻrtacha 105 ta non sotilgan. Kunlar bundan 15, 5, 5 va 15 taga farq qiladi, farqlarning oʻrtachasi 10: novvoy har kuni taxminan 10 taga adashishi mumkin.',
      ['sonlar turgan diapazon, masalan: B2:B5 (yana qoʻshish mumkin)'],
    ],
    ru: [
      'Показывает, насколько числа в среднем отстоят от своего среднего.',
      'В день продавали в среднем 105 лепёшек. Дни отличаются от этого на 15, 5, 5 и 15, в среднем на 10: примерно на столько пекарь может ошибиться.',
      ['диапазон с числами, например: B2:B5 (можно добавить ещё)'],
    ],
    en: [
      'Shows how far numbers lie from their average, on average.',
      'On average 105 loaves were sold a day. The days differ from that by 15, 5, 5 and 15, which is 10 on average: that is how far off the baker may be.',
      ['the range with the numbers, e.g. B2:B5 (more can follow)'],
    ],
  },
  AVERAGE: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Oʻquvchi', 'Baho'],
        ['Aziza', 5],
        ['Botir', 4],
        ['Dilnoza', 5],
        ['Jasur', 3],
      ],
      f: '=AVERAGE(B2:B5)',
      r: 4.25,
    },
    uz: [
      'Sonlarning oʻrtacha arifmetigini topadi: yigʻindini ularning soniga boʻladi.',
      'Toʻrt oʻquvchining bahosi 5, 4, 5 va 3. Yigʻindisi 17, 17 ÷ 4 = 4,25 — guruhning oʻrtacha bahosi.',
      ['baholar, narxlar yoki boshqa sonlar, masalan: B2:B5 (yana diapazon qoʻshish mumkin)'],
    ],
    ru: [
      'Находит среднее арифметическое: делит сумму чисел на их количество.',
      'У четырёх учеников оценки 5, 4, 5 и 3. В сумме 17, а 17 ÷ 4 = 4,25 — средняя оценка группы.',
      ['оценки, цены или другие числа, например: B2:B5 (можно добавить диапазоны)'],
    ],
    en: [
      'Finds the arithmetic mean: the sum of the numbers divided by how many there are.',
      'Four pupils have the marks 5, 4, 5 and 3. They add up to 17, and 17 ÷ 4 = 4.25 is the average mark of the group.',
      ['marks, prices or other numbers, e.g. B2:B5 (more ranges can follow)'],
    ],
  },
  AVERAGEA: {
    c: 'stat',
    a: 'qiymat,qiymat...',
    x: {
      t: [
        ['Oʻquvchi', 'Ball'],
        ['Aziza', 9],
        ['Botir', 'kelmadi'],
        ['Jasur', 6],
      ],
      f: '=AVERAGEA(B2:B4)',
      r: 5,
    },
    uz: [
      'Barcha toʻldirilgan kataklarning oʻrtachasini topadi: matn 0, TRUE esa 1 deb olinadi.',
      'Aziza 9, Jasur 6 ball olgan, Botir «kelmadi» deb yozilgan va 0 hisoblanadi: (9 + 0 + 6) ÷ 3 = 5. AVERAGE Botirni tashlab ketardi va 7,5 chiqarardi.',
      ['sonlar, matnlar va mantiqiy qiymatlar, masalan: B2:B4'],
    ],
    ru: [
      'Находит среднее всех заполненных ячеек: текст считается нулём, а TRUE — единицей.',
      'У Азизы 9 баллов, у Жасура 6, у Ботира стоит «kelmadi» (не пришёл), это 0: (9 + 0 + 6) ÷ 3 = 5. AVERAGE пропустила бы Ботира и дала бы 7,5.',
      ['числа, тексты и логические значения, например: B2:B4'],
    ],
    en: [
      'Finds the average of all filled cells: a text counts as 0 and TRUE as 1.',
      'Aziza has 9 points and Jasur 6; Botir has “kelmadi” (absent), which counts as 0: (9 + 0 + 6) ÷ 3 = 5. AVERAGE would skip Botir and give 7.5.',
      ['numbers, texts and logical values, e.g. B2:B4'],
    ],
  },
  AVERAGEIF: {
    c: 'stat',
    a: 'diapazon,shart,[diapazon]',
    x: {
      t: [
        ['Oʻquvchi', 'Sinf', 'Ball'],
        ['Aziza', '9-A', 84],
        ['Botir', '9-B', 70],
        ['Dilnoza', '9-A', 92],
        ['Jasur', '9-B', 78],
      ],
      f: '=AVERAGEIF(B2:B5;"9-A";C2:C5)',
      r: 88,
    },
    uz: [
      'Faqat shartga mos qatorlarning oʻrtachasini topadi.',
      '9-A sinfdan ikki oʻquvchi bor: Aziza 84, Dilnoza 92 ball. (84 + 92) ÷ 2 = 88. 9-B sinf hisobga kirmaydi.',
      [
        'shart tekshiriladigan kataklar, masalan: B2:B5',
        'kimlar olinadi, masalan: "9-A" yoki ">80"',
        'oʻrtachasi topiladigan sonlar, masalan: C2:C5 (yozilmasa, birinchi diapazonning oʻzi)',
      ],
    ],
    ru: [
      'Находит среднее только тех строк, которые отвечают условию.',
      'Из 9-A двое: у Азизы 84 балла, у Дилнозы 92. (84 + 92) ÷ 2 = 88. Класс 9-B в расчёт не входит.',
      [
        'ячейки, где проверяется условие, например: B2:B5',
        'кого брать, например: "9-A" или ">80"',
        'числа, среднее которых нужно, например: C2:C5 (если не указаны, берётся первый диапазон)',
      ],
    ],
    en: [
      'Finds the average of only those rows that meet a condition.',
      'Two pupils are in 9-A: Aziza with 84 points and Dilnoza with 92. (84 + 92) ÷ 2 = 88. Class 9-B is left out.',
      [
        'the cells where the condition is checked, e.g. B2:B5',
        'which ones to take, e.g. "9-A" or ">80"',
        'the numbers to average, e.g. C2:C5 (the first range itself when left out)',
      ],
    ],
  },
  AVERAGEIFS: {
    c: 'stat',
    a: 'diapazon,shart_diap,shart,shart_diap,shart...',
    x: {
      t: [
        ['Kuryer', 'Kun', 'Daqiqa'],
        ['Sardor', 'Dushanba', 25],
        ['Otabek', 'Dushanba', 40],
        ['Sardor', 'Seshanba', 0],
        ['Sardor', 'Chorshanba', 32],
        ['Otabek', 'Chorshanba', 35],
      ],
      f: '=AVERAGEIFS(C2:C6;A2:A6;"Sardor";C2:C6;">0")',
      r: 28.5,
    },
    uz: [
      'Bir nechta shartga birdaniga mos qatorlarning oʻrtachasini topadi.',
      'Kuryer Sardor dushanba kuni 25, chorshanba kuni 32 daqiqada yetib borgan; seshanbada 0 turibdi, u kuni ishlamagan. Noldan kattalarini olsak, (25 + 32) ÷ 2 = 28,5 daqiqa.',
      [
        'oʻrtachasi topiladigan vaqtlar, masalan: C2:C6',
        'birinchi shartning ustuni, masalan: A2:A6',
        'birinchi shart: kim kerakligi, masalan: "Sardor"',
        'ikkinchi shartning ustuni, masalan: C2:C6 (keyin shartning oʻzi yoziladi: ">0")',
      ],
    ],
    ru: [
      'Находит среднее строк, которые отвечают сразу нескольким условиям.',
      'Курьер Сардор в понедельник доехал за 25 минут, в среду за 32; во вторник стоит 0 — он не работал. Берём только то, что больше нуля: (25 + 32) ÷ 2 = 28,5 минуты.',
      [
        'значения времени для среднего, например: C2:C6',
        'столбец первого условия, например: A2:A6',
        'первое условие: кто нужен, например: "Sardor"',
        'столбец второго условия, например: C2:C6 (затем пишется само условие: ">0")',
      ],
    ],
    en: [
      'Finds the average of the rows that meet several conditions at once.',
      'Sardor the courier took 25 minutes on Monday and 32 on Wednesday; Tuesday shows 0, his day off. Taking only what is above zero, (25 + 32) ÷ 2 = 28.5 minutes.',
      [
        'the times to average, e.g. C2:C6',
        'the column of the first condition, e.g. A2:A6',
        'the first condition: who is wanted, e.g. "Sardor"',
        'the column of the second condition, e.g. C2:C6 (the condition itself follows: ">0")',
      ],
    ],
  },
  AVG: {
    c: 'stat',
    a: 'son,son...',
    x: {
      t: [
        ['Oy', 'Elektr'],
        ['Yanvar', 210],
        ['Fevral', 180],
        ['Mart', 150],
      ],
      f: '=AVG(B2:B4)',
      r: 180,
    },
    uz: [
      'AVERAGE funksiyasining qisqa nomi: sonlarning oʻrtachasini topadi.',
      'Elektr sarfi yanvarda 210, fevralda 180, martda 150 kilovatt-soat boʻlgan. 540 ÷ 3 = 180: oyiga oʻrtacha shuncha.',
      ['oylik koʻrsatkichlar kabi sonlar, masalan: B2:B4'],
    ],
    ru: [
      'Короткое имя функции AVERAGE: находит среднее чисел.',
      'В январе ушло 210 киловатт-часов, в феврале 180, в марте 150. 540 ÷ 3 = 180: столько в среднем за месяц.',
      ['числа, например показания по месяцам: B2:B4'],
    ],
    en: [
      'A short name of AVERAGE: finds the average of numbers.',
      'The house used 210 kilowatt-hours in January, 180 in February and 150 in March. 540 ÷ 3 = 180 is the monthly average.',
      ['numbers such as monthly readings, e.g. B2:B4'],
    ],
  },
}
