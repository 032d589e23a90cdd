// Texts of the word processor's page: its name, the status bar, the marks of pages.
import type { Dictionary } from '../../translate'

/**
 * Maps Uzbek texts of the document page, some ribbon commands and the margin presets to Russian
 * and English, in that order. In the selection count the noun follows n, the total, and not a:
 * with a 3 and n 21, Russian grammar gives "3 / 21 слово" and English "3 / 21 words". The
 * "##margins" ending belongs to the key alone and marks the sense of a short word such as "Keng";
 * the translations leave it out. Decimals take a comma in Uzbek and Russian, a point in English.
 */
export const doc: Dictionary = {
  'Hujjat matni': ['Текст документа', 'Document text'],
  'Hujjat nomi': ['Имя документа', 'Document name'],
  'Hujjat topilmadi': ['Документ не найден', 'Document not found'],
  '{n}-sahifa': ['Страница {n}', 'Page {n}'],
  '{cur}-sahifa, jami {n}': ['Страница {cur} из {n}', 'Page {cur} of {n}'],
  '{n} soʻz': ['{n} {n|слово|слова|слов}', '{n} {n|word|words}'],
  '{a} / {n} soʻz': ['{a} / {n} {n|слово|слова|слов}', '{a} / {n} {n|word|words}'],
  'Oʻzbek (lotin)': ['Узбекский (латиница)', 'Uzbek (Latin)'],
  'Sahifa uzilishi': ['Разрыв страницы', 'Page break'],
  'Sahifa ostidagi izohlar': ['Сноски', 'Footnotes'],
  'Hujjat oxiridagi izohlar': ['Концевые сноски', 'Endnotes'],
  'Bosh sahifa': ['Главная', 'Home'],
  Shrift: ['Шрифт', 'Font'],
  Paragraf: ['Абзац', 'Paragraph'],

  // Commands of the ribbon
  'Shrift oʻlchami': ['Размер шрифта', 'Font size'],
  'Qalin (Ctrl+B)': ['Полужирный (Ctrl+B)', 'Bold (Ctrl+B)'],
  'Belgili roʻyxat': ['Маркированный список', 'Bulleted list'],
  'Raqamli roʻyxat': ['Нумерованный список', 'Numbered list'],
  // Margins
  'Oddiy (2,54 sm)': ['Обычные (2,54 см)', 'Normal (2.54 cm)'],
  'Rasmiy hujjat (yuq. 2, past 2, chap 3, oʻng 1,5 sm)': [
    'Официальный документ (сверху 2, снизу 2, слева 3, справа 1,5 см)',
    'Official document (top 2, bottom 2, left 3, right 1.5 cm)',
  ],
  'Tor (1,27 sm)': ['Узкие (1,27 см)', 'Narrow (1.27 cm)'],
  'Oʻrtacha##margins': ['Средние', 'Moderate'],
  'Keng##margins': ['Широкие', 'Wide'],
}
