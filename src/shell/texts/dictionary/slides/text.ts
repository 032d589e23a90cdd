// How text on slides looks.
import type { Dictionary } from '../../translate'

/**
 * Translates the controls for fonts, lists and the fitting of text in its box, from Uzbek to
 * Russian and English. Near twins are separate entries: the first number of a list has one key
 * with three dots and one without, and each list level command has one with its shortcut and one
 * without. The shortcuts are plain text, so changing Tab or Shift+Tab means editing the key and
 * both translations. Roʻyxatsiz and Sigʻdirmaslik can stand unquoted because ʻ counts as a letter
 * in JavaScript names, which a plain apostrophe doesn't.
 */
export const slidesText: Dictionary = {
  // Letters
  'Shrift oʻlchami': ['Размер шрифта', 'Font size'],
  'Avtomatik (mavzu rangi)': ['Автоматически (цвет темы)', 'Automatic (theme color)'],
  Belgilashsiz: ['Без выделения', 'No highlight'],

  // Lists
  'Belgili roʻyxat': ['Маркированный список', 'Bulleted list'],
  'Raqamli roʻyxat': ['Нумерованный список', 'Numbered list'],
  'Roʻyxat belgisi': ['Маркер списка', 'Bullet character'],
  Roʻyxatsiz: ['Без списка', 'No list'],
  Belgi: ['Символ', 'Symbol'],
  'Raqamlash turi': ['Вид нумерации', 'Numbering style'],
  'Boshlanish raqami': ['Начальный номер', 'First number'],
  'Boshlanish raqami...': ['Начальный номер...', 'First number...'],
  'Roʻyxat qaysi raqamdan boshlansin?': [
    'С какого номера начать список?',
    'Which number should the list start at?',
  ],
  'Darajani oshirish': ['Повысить уровень', 'Increase list level'],
  'Darajani oshirish (Tab)': ['Повысить уровень (Tab)', 'Increase list level (Tab)'],
  'Darajani kamaytirish': ['Понизить уровень', 'Decrease list level'],
  'Darajani kamaytirish (Shift+Tab)': ['Понизить уровень (Shift+Tab)', 'Decrease list level (Shift+Tab)'],

  // The text in its box
  'Matnni vertikal tekislash': ['Выровнять текст по вертикали', 'Align text vertically'],
  'Matnni sigʻdirish': ['Подбор размера', 'Fit text'],
  'Matn sigʻmasa — shriftni kichraytirish': [
    'Если текст не помещается — уменьшить шрифт',
    'Shrink text that overflows',
  ],
  'Qutini matnga moslash': ['Подогнать рамку под текст', 'Fit the box to the text'],
  Sigʻdirmaslik: ['Не подбирать', "Don't fit"],
}
