// Texts of the word processor's tables, pictures, clipboard and context menu.
import type { Dictionary } from '../translate'

/**
 * Supplies Russian and English wording for clipboard, picture and context menu texts, looked up by
 * their Uzbek text. In each pair the Russian comes first and the English second, so swapping them
 * would show the wrong language without a type error. Keys must match the Uzbek text exactly, down
 * to the three dots in "Havola..." and the letter ʻ, which is not a plain apostrophe.
 */
export const docTables: Dictionary = {
  // Clipboard
  Kesish: ['Вырезать', 'Cut'],
  'Nusxa olish': ['Копировать', 'Copy'],
  Qoʻyish: ['Вставить', 'Paste'],
  'Faqat matnni qoʻyish': ['Вставить только текст', 'Paste text only'],
  'Qoʻyish uchun Ctrl+V tugmasini bosing': ['Чтобы вставить, нажмите Ctrl+V', 'Press Ctrl+V to paste'],
  'Formatsiz qoʻyish uchun Ctrl+Shift+V tugmasini bosing': [
    'Чтобы вставить без форматирования, нажмите Ctrl+Shift+V',
    'Press Ctrl+Shift+V to paste without formatting',
  ],

  // Pictures
  'Rasm qoʻshish': ['Вставить рисунок', 'Insert picture'],
  'Galereyadan tanlash': ['Выбрать из галереи', 'Choose from gallery'],
  'Kamerada suratga olish': ['Сделать снимок', 'Take a photo'],

  // Context menu
  'Havola...': ['Ссылка...', 'Link...'],
  'Paragraf oraligʻi': ['Межстрочный интервал', 'Line spacing'],
  'Paragraf sozlamalari...': ['Настройки абзаца...', 'Paragraph settings...'],
}
