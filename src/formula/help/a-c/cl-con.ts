// CLEAN to CONVERT.
import type { Volume } from '../record'

/**
 * Holds help entries as plain data, keyed by spreadsheet function name; every key begins with a
 * prefix from the type argument. Each entry pairs a category and argument names with one worked
 * example (table rows, formula, expected result) and the same three-part text in Uzbek, Russian
 * and English: summary, example in words, argument hints. The example's numbers recur in all three
 * texts, so changing a formula means changing its result and each text. Table rows start at A1
 * with the headings, so CONCAT reads A2 and B2. Results may be rounded: 1.96 × 2.5 ÷ √50 ≈ 0.693
 * for CONFIDENCE.NORM, a figure CONFIDENCE.T quotes too.
 */
export const clToCon: Volume<'CL' | 'COD' | 'COL' | 'COM' | 'CON'> = {
  CLEAN: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=CLEAN("Navoiy"&CHAR(10)&" shahri")', r: 'Navoiy shahri' },
    uz: [
      'Matndan koʻrinmaydigan belgilarni, jumladan, yangi qatorga oʻtish belgisini olib tashlaydi.',
      'Boshqa dasturdan koʻchirilgan «Navoiy shahri» ikki qatorga boʻlinib qolgan edi. CLEAN uni yana bitta qatorga yigʻadi.',
      ['tozalanadigan matn yoki katak, masalan: "Navoiy"&CHAR(10)&" shahri"'],
    ],
    ru: [
      'Убирает из текста невидимые знаки, в том числе переносы строк.',
      '«Navoiy shahri» (город Навои), скопированный из другой программы, разорвался на две строки. CLEAN снова собирает его в одну.',
      ['текст или ячейка для очистки, например: "Navoiy"&CHAR(10)&" shahri"'],
    ],
    en: [
      'Removes invisible characters from a text, line breaks among them.',
      '“Navoiy shahri” (the city of Navoiy), copied from another program, was broken into two lines. CLEAN puts it back on one.',
      ['the text or cell to clean, e.g. "Navoiy"&CHAR(10)&" shahri"'],
    ],
  },
  CODE: {
    c: 'text',
    a: 'matn',
    x: { t: [], f: '=CODE("A")', r: 65 },
    uz: [
      'Matnning birinchi belgisi kodini aytadi.',
      'Katta «A» harfining kodi 65. CHAR(65) esa shu harfni qaytarib beradi.',
      ['matn, masalan: "A" (uzun matnning faqat birinchi belgisi olinadi)'],
    ],
    ru: [
      'Сообщает код первого знака текста.',
      'У прописной латинской «A» код 65. А CHAR(65) возвращает саму букву.',
      ['текст, например: "A" (у длинного текста берётся только первый знак)'],
    ],
    en: [
      'Tells the code of the first character of a text.',
      'The capital “A” has the code 65. CHAR(65) gives the letter back.',
      ['a text, e.g. "A" (only the first character of a longer text counts)'],
    ],
  },
  COLUMN: {
    c: 'lookup',
    a: '[havola]',
    x: { t: [], f: '=COLUMN(C5)', r: 3 },
    uz: [
      'Katak turgan ustunning tartib raqamini beradi.',
      'C5 katagi C ustunida, u A va B dan keyin uchinchi: natija 3.',
      ['ustuni soʻralgan katak, masalan: C5 (yozilmasa, formula turgan katak)'],
    ],
    ru: [
      'Даёт порядковый номер столбца, в котором стоит ячейка.',
      'Ячейка C5 стоит в столбце C, он третий после A и B: результат 3.',
      ['ячейка, столбец которой нужен, например: C5 (если не указана, ячейка с формулой)'],
    ],
    en: [
      'Gives the number of the column that a cell stands in.',
      'Cell C5 is in column C, the third after A and B: the result is 3.',
      ['the cell whose column is wanted, e.g. C5 (the cell with the formula when left out)'],
    ],
  },
  COLUMNS: {
    c: 'lookup',
    a: 'massiv',
    x: { t: [], f: '=COLUMNS(B2:E2)', r: 4 },
    uz: [
      'Diapazonda nechta ustun borligini sanaydi.',
      'B2:E2 ichida B, C, D va E ustunlari bor: 4 ta.',
      ['ustunlari sanaladigan diapazon, masalan: B2:E2'],
    ],
    ru: [
      'Считает, сколько столбцов в диапазоне.',
      'В B2:E2 входят столбцы B, C, D и E: всего 4.',
      ['диапазон, столбцы которого считаются, например: B2:E2'],
    ],
    en: [
      'Counts the columns of a range.',
      'B2:E2 covers the columns B, C, D and E: 4 of them.',
      ['the range whose columns are counted, e.g. B2:E2'],
    ],
  },
  COMBIN: {
    c: 'math',
    a: 'soni,k',
    x: { t: [], f: '=COMBIN(5;2)', r: 10 },
    uz: [
      'Guruhdan bir nechtasini necha xil tanlash mumkinligini hisoblaydi, tartibi ahamiyatsiz.',
      '5 oʻquvchidan 2 navbatchi tanlanadi. Aziza bilan Botir va Botir bilan Aziza bitta juftlik, hammasi boʻlib 10 xil juftlik bor.',
      ['nechtadan tanlanadi, masalan: 5', 'nechtasi tanlanadi, masalan: 2'],
    ],
    ru: [
      'Считает, сколькими способами можно выбрать несколько из группы, если порядок не важен.',
      'Из 5 учеников выбирают 2 дежурных. Азиза с Ботиром и Ботир с Азизой — одна пара, всего пар 10.',
      ['из скольких выбирают, например: 5', 'скольких выбирают, например: 2'],
    ],
    en: [
      'Counts the ways to choose some of a group when the order doesn’t matter.',
      '2 of 5 pupils are chosen for duty. Aziza with Botir and Botir with Aziza are the same pair; there are 10 pairs in all.',
      ['how many there are to choose from, e.g. 5', 'how many are chosen, e.g. 2'],
    ],
  },
  COMBINA: {
    c: 'math',
    a: 'soni,k',
    x: { t: [], f: '=COMBINA(3;2)', r: 6 },
    uz: [
      'Bir xilini takror olish ham mumkin boʻlganda necha xil tanlov borligini hisoblaydi.',
      '3 xil muzqaymoqdan 2 ta sharcha olinadi: vanilli (V), shokoladli (S), mevali (M). VV, VS, VM, SS, SM, MM — 6 xil.',
      ['nechta xili bor, masalan: 3', 'nechta olinadi, masalan: 2'],
    ],
    ru: [
      'Считает варианты выбора, когда одно и то же можно взять повторно.',
      'Из 3 сортов мороженого берут 2 шарика: ванильное (В), шоколадное (Ш), фруктовое (Ф). ВВ, ВШ, ВФ, ШШ, ШФ, ФФ — 6 вариантов.',
      ['сколько есть сортов, например: 3', 'сколько берут, например: 2'],
    ],
    en: [
      'Counts the choices when the same kind may be taken again.',
      'You take 2 scoops from 3 kinds of ice cream: vanilla (V), chocolate (C), fruit (F). VV, VC, VF, CC, CF, FF make 6 choices.',
      ['how many kinds there are, e.g. 3', 'how many are taken, e.g. 2'],
    ],
  },
  CONCAT: {
    c: 'text',
    a: 'matn,matn...',
    x: {
      t: [
        ['Ism', 'Familiya'],
        ['Aziza', 'Karimova'],
      ],
      f: '=CONCAT(A2;" ";B2)',
      r: 'Aziza Karimova',
    },
    uz: [
      'Bir nechta matn yoki katakni bitta matnga ulaydi.',
      'Ism bir katakda, familiya boshqasida. Ularning orasiga boʻsh joy qoʻyib ulasak, «Aziza Karimova» chiqadi.',
      ['ulanadigan matn, katak yoki diapazon, masalan: A2 (keyin boshqalari)'],
    ],
    ru: [
      'Соединяет несколько текстов или ячеек в один текст.',
      'Имя стоит в одной ячейке, фамилия в другой. Соединяем их через пробел: «Aziza Karimova».',
      ['текст, ячейка или диапазон для соединения, например: A2 (дальше остальные)'],
    ],
    en: [
      'Joins several texts or cells into one text.',
      'The first name is in one cell and the surname in another. Joined with a space between them they give “Aziza Karimova”.',
      ['a text, cell or range to join, e.g. A2 (others follow)'],
    ],
  },
  CONCATENATE: {
    c: 'text',
    a: 'matn,matn...',
    x: {
      t: [
        ['Koʻcha', 'Uy'],
        ['Navoiy koʻchasi', '15-uy'],
      ],
      f: '=CONCATENATE(A2;" ";B2)',
      r: 'Navoiy koʻchasi 15-uy',
    },
    uz: [
      'Matnlarni bitta qilib ulaydi; eski nomi, yangi jadvallarda CONCAT qulayroq.',
      'Koʻcha va uy raqami ikki katakda turibdi, ulasak, manzil tayyor: «Navoiy koʻchasi 15-uy».',
      ['manzilning bir boʻlagi kabi matn, masalan: A2 (diapazonni butunicha bermang)'],
    ],
    ru: [
      'Соединяет тексты в один; старое имя, в новых таблицах удобнее CONCAT.',
      'Улица и номер дома стоят в двух ячейках, вместе получается адрес: «Navoiy koʻchasi 15-uy» (улица Навои, дом 15).',
      ['текст, например часть адреса: A2 (не давайте сразу целый диапазон)'],
    ],
    en: [
      'Joins texts into one; an older name, CONCAT is handier in new sheets.',
      'The street and the house number stand in two cells; joined they make the address “Navoiy koʻchasi 15-uy” (15 Navoiy Street).',
      ['a text such as a part of an address, e.g. A2 (not a whole range at once)'],
    ],
  },
  CONFIDENCE: {
    c: 'stat',
    a: 'alfa,std_ogish,hajm',
    x: { t: [], f: '=CONFIDENCE(0.05;2.5;50)', r: 0.693 },
    uz: [
      'Oʻrtacha qiymat atrofidagi ishonch oraligʻining yarmini beradi; eski nomi, oʻrniga CONFIDENCE.NORM bor.',
      '50 ta xarid oʻlchandi, ogʻishi 2,5. Oʻrtacha 95% ishonch bilan topilgan sondan koʻpi bilan 0,693 ga farq qiladi.',
      [
        'xato ehtimolligi, masalan: 0.05 (95% ishonch)',
        'bosh toʻplamning standart ogʻishi, masalan: 2.5',
        'oʻlchangan xaridlar kabi kuzatuvlar soni, masalan: 50',
      ],
    ],
    ru: [
      'Даёт половину доверительного интервала вокруг среднего; старое имя, вместо него есть CONFIDENCE.NORM.',
      'Измерили 50 покупок, отклонение 2,5. С уверенностью 95 % среднее отличается от найденного самое большее на 0,693.',
      [
        'вероятность ошибки, например: 0.05 (уверенность 95 %)',
        'стандартное отклонение совокупности, например: 2.5',
        'число наблюдений, например измеренных покупок: 50',
      ],
    ],
    en: [
      'Gives half of the confidence interval around an average; an older name, CONFIDENCE.NORM has taken its place.',
      '50 purchases were measured, with a deviation of 2.5. With 95% confidence the average is at most 0.693 away from the one found.',
      [
        'the error probability, e.g. 0.05 (95% confidence)',
        'the standard deviation of the population, e.g. 2.5',
        'the number of observations, such as purchases measured, e.g. 50',
      ],
    ],
  },
  'CONFIDENCE.NORM': {
    c: 'stat',
    a: 'alfa,std_ogish,hajm',
    x: { t: [], f: '=CONFIDENCE.NORM(0.05;2.5;50)', r: 0.693 },
    uz: [
      'Topilgan oʻrtacha haqiqiy oʻrtachadan koʻpi bilan qancha farq qilishini aytadi.',
      '50 ta non tortib koʻrildi, vaznning standart ogʻishi 2,5 gramm. Haqiqiy oʻrtacha vazn 95% ishonch bilan topilganidan ±0,693 gramm ichida.',
      [
        'xatoga qoldirilgan ehtimollik, masalan: 0.05, bunda ishonch 95%',
        'vazn yoki narxning maʼlum standart ogʻishi, masalan: 2.5',
        'nechta non tortilgani, masalan: 50',
      ],
    ],
    ru: [
      'Говорит, насколько найденное среднее самое большее отличается от настоящего.',
      'Взвесили 50 лепёшек, стандартное отклонение веса 2,5 грамма. С уверенностью 95 % настоящий средний вес лежит в пределах ±0,693 грамма от найденного.',
      [
        'вероятность, оставленная на ошибку, например: 0.05, тогда уверенность 95 %',
        'известное стандартное отклонение веса или цены, например: 2.5',
        'сколько лепёшек взвесили, например: 50',
      ],
    ],
    en: [
      'Tells how far an average you found can be from the true one.',
      '50 loaves were weighed; the standard deviation of the weight is 2.5 grams. With 95% confidence the true average lies within ±0.693 grams of the one found.',
      [
        'the probability left for an error, e.g. 0.05 for 95% confidence',
        'the known standard deviation of a weight or price, e.g. 2.5',
        'how many loaves were weighed, e.g. 50',
      ],
    ],
  },
  'CONFIDENCE.T': {
    c: 'stat',
    a: 'alfa,std_ogish,hajm',
    x: { t: [], f: '=CONFIDENCE.T(0.05;2.5;50)', r: 0.7105 },
    uz: [
      'Standart ogʻish tanlanmaning oʻzidan olinganda ishonch oraligʻining yarmini beradi.',
      '50 ta non, ogʻishi 2,5 gramm, ishonch 95%: ±0,7105 gramm. Ogʻish aniq maʼlum emas, shuning uchun oraliq CONFIDENCE.NORM bergan 0,693 dan kengroq.',
      [
        'xato ehtimolligi: 0.05 — 95%, 0.01 — 99% ishonch',
        'tanlanmadan topilgan standart ogʻish, masalan: 2.5',
        'tanlanmadagi oʻlchovlar soni, masalan: 50',
      ],
    ],
    ru: [
      'Даёт половину доверительного интервала, когда отклонение взято из самой выборки.',
      '50 лепёшек, отклонение 2,5 грамма, уверенность 95 %: ±0,7105 грамма. Отклонение известно неточно, поэтому интервал шире, чем 0,693 у CONFIDENCE.NORM.',
      [
        'вероятность ошибки: 0.05 — уверенность 95 %, 0.01 — 99 %',
        'стандартное отклонение, найденное по выборке, например: 2.5',
        'число измерений в выборке, например: 50',
      ],
    ],
    en: [
      'Gives half of the confidence interval when the deviation comes from the sample itself.',
      '50 loaves, a deviation of 2.5 grams, 95% confidence: ±0.7105 grams. The deviation isn’t known exactly, so the interval is wider than the 0.693 of CONFIDENCE.NORM.',
      [
        'the error probability: 0.05 for 95% and 0.01 for 99% confidence',
        'the standard deviation found from the sample, e.g. 2.5',
        'the number of measurements in the sample, e.g. 50',
      ],
    ],
  },
  CONVERT: {
    c: 'eng',
    a: 'son,birlikdan,birlikka',
    x: { t: [], f: '=CONVERT(36.6;"C";"F")', r: 97.88 },
    uz: [
      'Oʻlchovni bir birlikdan boshqasiga oʻtkazadi.',
      'Tana harorati 36,6 °C. Farengeytda bu 97,88 °F.',
      [
        'oʻtkaziladigan miqdor, masalan: 36.6',
        'hozirgi birlik, masalan: "C" (yana: "m", "km", "kg", "lbm", "l")',
        'kerakli birlik, masalan: "F" (birinchisi bilan bir turdagi)',
      ],
    ],
    ru: [
      'Переводит величину из одной единицы измерения в другую.',
      'Температура тела 36,6 °C. По Фаренгейту это 97,88 °F.',
      [
        'переводимая величина, например: 36.6',
        'нынешняя единица, например: "C" (ещё: "m", "km", "kg", "lbm", "l")',
        'нужная единица, например: "F" (того же рода, что и первая)',
      ],
    ],
    en: [
      'Turns a measurement from one unit into another.',
      'Body temperature is 36.6 °C. In Fahrenheit that is 97.88 °F.',
      [
        'the amount to convert, e.g. 36.6',
        'the unit it has now, e.g. "C" (also "m", "km", "kg", "lbm", "l")',
        'the unit wanted, e.g. "F" (of the same kind as the first)',
      ],
    ],
  },
}
