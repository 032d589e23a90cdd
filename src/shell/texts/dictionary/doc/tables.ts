// Texts of the word processor's tables, pictures, clipboard and context menu.
import type { Dictionary } from '../../translate'

/**
 * Maps each Uzbek interface text for tables, pictures, pasting and the context menu to its Russian
 * and English forms. The Uzbek text itself is the key, and the value is a pair whose order carries
 * the meaning: Russian first, English second. Swapping the two would still type-check as strings
 * but show the wrong language. Placeholders such as {n}, {c} and {r} stand under the same names in
 * the key and in both translations, so a size of 3 columns and 2 rows gives "3 × 2 table". The
 * object holds data only, and its one import is a type, which leaves nothing to load at run time.
 */
export const docTables: Dictionary = {
  // Clipboard
  'Faqat matnni qoʻyish': ['Вставить только текст', 'Paste text only'],
  'Qoʻyish uchun Ctrl+V tugmasini bosing': ['Чтобы вставить, нажмите Ctrl+V', 'Press Ctrl+V to paste'],
  'Formatsiz qoʻyish uchun Ctrl+Shift+V tugmasini bosing': [
    'Чтобы вставить без форматирования, нажмите Ctrl+Shift+V',
    'Press Ctrl+Shift+V to paste without formatting',
  ],

  // Pictures
  'Sudrab oʻlchamini oʻzgartiring': ['Потяните, чтобы изменить размер', 'Drag to resize'],
  'Eni: {n}': ['Ширина: {n}', 'Width: {n}'],
  'Matn qatorida': ['В строке текста', 'In line with text'],
  'Chapda, matn atrofidan oqadi': ['Слева, текст обтекает', 'Left, text wraps around'],
  'Oʻngda, matn atrofidan oqadi': ['Справа, текст обтекает', 'Right, text wraps around'],
  Chapga: ['По левому краю', 'Align left'],
  Markazga: ['По центру', 'Center'],
  Oʻngga: ['По правому краю', 'Align right'],
  Oʻchirish: ['Удалить', 'Delete'],

  // Tables
  'Jadval qoʻshish': ['Вставить таблицу', 'Insert table'],
  'Jadval qoʻshish...': ['Вставить таблицу...', 'Insert table...'],
  '{c} × {r} jadval': ['Таблица {c} × {r}', '{c} × {r} table'],
  'Ustunlar soni': ['Число столбцов', 'Number of columns'],
  'Qatorlar soni': ['Число строк', 'Number of rows'],
  'Chegarasiz jadval': ['Таблица без границ', 'Table without borders'],
  Qoʻshish: ['Добавить', 'Insert'],
  'Yuqoriga qator qoʻshish': ['Добавить строку выше', 'Insert row above'],
  'Pastga qator qoʻshish': ['Добавить строку ниже', 'Insert row below'],
  'Chapga ustun qoʻshish': ['Добавить столбец слева', 'Insert column left'],
  'Oʻngga ustun qoʻshish': ['Добавить столбец справа', 'Insert column right'],
  'Qatorni oʻchirish': ['Удалить строку', 'Delete row'],
  'Ustunni oʻchirish': ['Удалить столбец', 'Delete column'],
  'Jadvalni oʻchirish': ['Удалить таблицу', 'Delete table'],
  'Katak foni...': ['Заливка ячейки...', 'Cell shading...'],
  Rangsiz: ['Без цвета', 'No color'],
  'Chegaralarni yoqish/oʻchirish': ['Включить/выключить границы', 'Toggle borders'],
  'Sarlavha qatori har sahifada takrorlansin': [
    'Повторять строку заголовка на каждой странице',
    'Repeat header row on each page',
  ],
  'Kataklarni birlashtirish': ['Объединить ячейки', 'Merge cells'],
  'Katakni ajratish': ['Разделить ячейку', 'Split cell'],
  'Ustunlarni tenglashtirish': ['Выровнять ширину столбцов', 'Distribute columns evenly'],
  'Birlashtirish uchun bir nechta katakni belgilang (sichqoncha bilan sudrab)': [
    'Чтобы объединить, выделите несколько ячеек (протянув мышью)',
    'Select several cells to merge (drag with the mouse)',
  ],
  'Bu kataklarni birlashtirib boʻlmaydi': ['Эти ячейки нельзя объединить', "These cells can't be merged"],
  'Bu katak birlashtirilmagan': ['Эта ячейка не объединена', 'This cell is not merged'],
  'Saralash: A → Z (shu ustun boʻyicha)': [
    'Сортировка: А → Я (по этому столбцу)',
    'Sort: A → Z (by this column)',
  ],
  'Saralash: Z → A': ['Сортировка: Я → А', 'Sort: Z → A'],
  'Vertikal birlashgan kataklari bor jadvalni saralab boʻlmaydi': [
    'Таблицу с вертикально объединёнными ячейками нельзя отсортировать',
    "A table with vertically merged cells can't be sorted",
  ],
  'Yigʻindi: yuqoridagi sonlar': ['Сумма: числа выше', 'Sum: numbers above'],
  'Yigʻindi: chapdagi sonlar': ['Сумма: числа слева', 'Sum: numbers to the left'],

  // Context menu
  'Paragraf sozlamalari...': ['Настройки абзаца...', 'Paragraph settings...'],
}
