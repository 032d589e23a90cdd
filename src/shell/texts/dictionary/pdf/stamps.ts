// Texts about office stamps, page numbers and watermarks.
import type { Dictionary } from '../../translate'

/**
 * Holds Uzbek keys with their Russian and English counterparts, both for labels on the controls
 * and for words that end up on the page, such as the stamp wordings. The marks {n}, {N} and {sana}
 * differ from ordinary gaps, because the hint shows them to the user as something to type: page,
 * total and today's date. They therefore stay the same in each language, even the Uzbek word sana,
 * and letter case matters, since {n} and {N} mean different things. For page 3 of 12 the pattern
 * "Page {n} / {N}" reads "Page 3 / 12". The tail ##raqam gives Shakli a key of its own here.
 */
export const pdfStamps: Dictionary = {
  // Stamps
  '«TASDIQLANDI», «ASLIGA TOʻGʻRI» va boshqa muhrlar, sana bilan': [
    '«УТВЕРЖДЕНО», «КОПИЯ ВЕРНА» и другие штампы с датой',
    '“APPROVED”, “TRUE COPY” and other stamps, with the date',
  ],
  'Muhr qoʻyish': ['Поставить штамп', 'Add a stamp'],
  TASDIQLANDI: ['УТВЕРЖДЕНО', 'APPROVED'],
  'ASLIGA TOʻGʻRI': ['КОПИЯ ВЕРНА', 'TRUE COPY'],
  'QABUL QILINDI': ['ПРИНЯТО', 'RECEIVED'],
  'KOʻRIB CHIQILDI': ['РАССМОТРЕНО', 'REVIEWED'],
  'RAD ETILDI': ['ОТКЛОНЕНО', 'REJECTED'],
  SHOSHILINCH: ['СРОЧНО', 'URGENT'],
  MAXFIY: ['КОНФИДЕНЦИАЛЬНО', 'CONFIDENTIAL'],
  NUSXA: ['КОПИЯ', 'COPY'],
  'Bugungi sanani qoʻshish': ['Добавить сегодняшнюю дату', "Add today's date"],
  'Masalan: Direktor A. Karimov': ['Например: Директор А. Каримов', 'Example: Director A. Karimov'],
  'Qoʻshimcha qator': ['Дополнительная строка', 'Extra line'],
  'Oʻz yozuvingiz': ['Свой текст', 'Custom text'],
  'Oʻz yozuvingiz (ixtiyoriy)': ['Свой текст (необязательно)', 'Custom text (optional)'],
  'Koʻrib chiqish': ['Просмотр', 'Preview'],

  // Page numbers
  Raqamlash: ['Нумерация', 'Numbering'],
  'Sahifa raqami, kolontitul va Bates raqamlash': [
    'Номера страниц, колонтитулы и нумерация документов (Бейтса)',
    'Page numbers, headers and Bates numbers',
  ],
  'Sahifa raqami va kolontitul': ['Номера страниц и колонтитулы', 'Page numbers and headers'],
  'Sahifa raqami': ['Номер страницы', 'Page number'],
  'Bates raqamlash (hujjat raqami)': [
    'Нумерация Бейтса (номер документа)',
    'Bates numbers (document number)',
  ],
  'Oʻz matni (kolontitul)': ['Свой текст (колонтитул)', 'Custom text (header or footer)'],
  'Sahifa {n} / {N}': ['Страница {n} / {N}', 'Page {n} / {N}'],
  HUJJAT: ['ДОКУМЕНТ', 'DOCUMENT'],
  'Old qoʻshimcha': ['Префикс', 'Prefix'],
  'Raqam uzunligi': ['Длина номера', 'Number of digits'],
  'Masalan: Shartnoma № 15 — {sana} — {n}-sahifa': [
    'Например: Договор № 15 — {sana} — страница {n}',
    'Example: Contract No. 15 — {sana} — page {n}',
  ],
  'Matn ({n} — sahifa, {N} — jami, {sana} — bugungi sana)': [
    'Текст ({n} — страница, {N} — всего, {sana} — сегодняшняя дата)',
    "Text ({n}: page, {N}: total, {sana}: today's date)",
  ],
  'Shakli##raqam': ['Вид', 'Format'],
  Joyi: ['Место', 'Position'],
  'Pastda, oʻrtada': ['Внизу по центру', 'Bottom center'],
  'Pastda, oʻngda': ['Внизу справа', 'Bottom right'],
  'Pastda, chapda': ['Внизу слева', 'Bottom left'],
  'Tepada, oʻrtada': ['Вверху по центру', 'Top center'],
  'Tepada, oʻngda': ['Вверху справа', 'Top right'],
  'Tepada, chapda': ['Вверху слева', 'Top left'],
  'Shrift oʻlchami': ['Размер шрифта', 'Font size'],
  'Boshlangʻich raqam': ['Начать с номера', 'First number'],
  'Tayyor. Faylga yozish uchun «Saqlash»': [
    'Готово. Чтобы записать изменения в файл, нажмите «Сохранить»',
    'Done. Press “Save” to write this to the file',
  ],

  // Watermarks
  'Suv belgisi': ['Водяной знак', 'Watermark'],
  'Har sahifaga «NUSXA» kabi suv belgisi': [
    'Водяной знак вроде «КОПИЯ» на каждой странице',
    'A watermark such as “COPY” on each page',
  ],
  Rangi: ['Цвет', 'Color'],
  Kulrang: ['Серый', 'Gray'],
  Burchagi: ['Наклон', 'Angle'],
  'Qiya (45°)': ['Наискось (45°)', 'Slanted (45°)'],
  Gorizontal: ['Горизонтально', 'Horizontal'],
  Shaffoflik: ['Прозрачность', 'Transparency'],
  Qizil: ['Красный', 'Red'],
  Koʻk: ['Синий', 'Blue'],
  Qoʻllash: ['Применить', 'Apply'],
}
