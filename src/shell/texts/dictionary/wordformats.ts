// Messages of the readers and writers of word documents.
import type { Dictionary } from '../translate'

/**
 * Supplies the words for reporting trouble with word documents, mainly the names of things that
 * may not survive. The lowercase entries are noun phrases made to stand in the middle of a
 * sentence, which is why English ones carry an article where needed, as in "the paper size", and
 * Russian ones are in the nominative; a new entry should follow the same form. Capitalized
 * Diagramma is a label of its own, apart from the lowercase plural diagrammalar. Losing the place
 * of text boxes and losing text frames are different entries, although the English for both
 * mentions text boxes.
 */
export const wordformats: Dictionary = {
  'Word faylining asosiy qismi topilmadi': [
    'Не найдена основная часть файла Word',
    "The main part of the Word file wasn't found",
  ],
  Diagramma: ['Диаграмма', 'Chart'],
  Sxema: ['Схема', 'Diagram'],
  // What a file would lose, listed in a sentence
  diagrammalar: ['диаграммы', 'charts'],
  'chizilgan shakllar': ['нарисованные фигуры', 'drawn shapes'],
  'matn qutilarining joyi': ['место надписей', 'the place of text boxes'],
  'yashirin matn': ['скрытый текст', 'hidden text'],
  'toʻldiriladigan joylar': ['поля для заполнения', 'fields to fill in'],
  'boʻlimlarning sahifa sozlamalari': ['параметры страниц разделов', 'page settings of sections'],
  formulalar: ['формулы', 'equations'],
  'matn ramkalari': ['рамки с текстом', 'text boxes'],
  'ayrim bezaklar': ['часть оформления', 'some formatting'],
  'sahifa foni': ['фон страницы', 'the page background'],
  'matn ustunlari': ['колонки текста', 'text columns'],
  'oʻzi yangilanadigan maydonlar': ['обновляемые поля', 'fields that update themselves'],
  'qogʻoz oʻlchami': ['размер бумаги', 'the paper size'],
  'koʻrinishga kiritilgan tuzatishlar': ['исправления оформления', 'tracked formatting changes'],
  'ustun va kataklarga kiritilgan tuzatishlar': [
    'исправления в столбцах и ячейках',
    'tracked changes to columns and cells',
  ],
  'boshqa formatdagi qoʻshimcha matnlar': [
    'вставленные тексты других форматов',
    'inserted texts of other formats',
  ],
  kolontitullar: ['колонтитулы', 'headers and footers'],
  'sahifa ostidagi izohlar': ['сноски', 'footnotes'],
  'hujjat oxiridagi izohlar': ['концевые сноски', 'endnotes'],
  sharhlar: ['примечания', 'comments'],
  'joylashtirilgan obyektlar': ['вставленные объекты', 'embedded objects'],
  'raqamli imzo': ['цифровая подпись', 'the digital signature'],
  'dastur tanimaydigan qismlar': ['части, неизвестные программе', "parts that the program doesn't know"],
  'EMF va WMF rasmlari': ['рисунки EMF и WMF', 'EMF and WMF pictures'],
}
