// Texts of the PDF tools that work on pages, fields and the outline.
import type { Dictionary } from '../translate'

/**
 * Maps Uzbek interface texts to a pair of translations, Russian first and English second, so
 * swapping the two would show the wrong language. The Uzbek text is itself the key, and a tag
 * after `##` lets one wording hold two meanings: `Ajratib olish` gives the noun «Извлечение»,
 * while `Ajratib olish##pages` gives the verb «Извлечь». Without the tag the second entry would be
 * a duplicate key. Names in braces recur unchanged in both translations, so with i = 2 and n = 5
 * the selection count reads "Pages chosen: 2 of 5". A key with `\n` is separate from the same
 * words with a space, and its translations carry the line break too.
 */
export const pdfPages: Dictionary = {
  // Tabs
  Tartib: ['Порядок', 'Order'],
  'Joriy sahifa': ['Текущая страница', 'Current page'],
  Qismlar: ['Части', 'Parts'],

  Qoʻshish: ['Добавить', 'Insert'],

  // Single pages
  'Joriy sahifani chapga burish': ['Повернуть текущую страницу влево', 'Turn the current page left'],
  'Joriy sahifani oʻngga burish': ['Повернуть текущую страницу вправо', 'Turn the current page right'],
  'Joriy sahifani oʻchirish': ['Удалить текущую страницу', 'Delete the current page'],
  'Chapga##turn': ['Влево', 'Left'],
  'Oʻngga##turn': ['Вправо', 'Right'],
  'PDF qoʻshish (birlashtirish)': ['Добавить PDF (объединить)', 'Add PDF (merge)'],
  'PDF qoʻshish': ['Добавить PDF', 'Add PDF'],
  'Boʻsh sahifa': ['Пустая страница', 'Blank page'],
  'Joriy sahifadan keyin boʻsh sahifa qoʻshish': [
    'Добавить пустую страницу после текущей',
    'Add a blank page after the current one',
  ],
  'Sahifani burish': ['Поворот страницы', 'Turning a page'],
  'Sahifani oʻchirish': ['Удаление страницы', 'Deleting a page'],
  'Yagona sahifani oʻchirib boʻlmaydi': [
    'Единственную страницу нельзя удалить',
    "The only page can't be deleted",
  ],
  '{n}-sahifa oʻchirildi. Qaytarish: Ctrl+Z': [
    'Страница {n} удалена. Вернуть: Ctrl+Z',
    'Page {n} was deleted. Take it back with Ctrl+Z',
  ],
  Birlashtirilmoqda: ['Объединение', 'Merging'],
  '{i}-rasm, jami {n}': ['Рисунок {i} из {n}', 'Picture {i} of {n}'],

  // The organiser
  'Sahifalarni boshqarish': ['Управление страницами', 'Organise pages'],
  'Sahifalarni\nboshqarish': ['Управление\nстраницами', 'Organise\npages'],
  'Tartibni oʻzgartirish uchun sahifani suring': [
    'Перетащите страницу, чтобы изменить порядок',
    'Drag a page to change the order',
  ],
  'Jami {n} ta sahifa': ['Всего страниц: {n}', 'Pages: {n}'],
  '{i} ta sahifa tanlangan, jami {n}': ['Выбрано страниц: {i} из {n}', 'Pages chosen: {i} of {n}'],
  'Kamida bitta sahifa qolishi kerak': [
    'Должна остаться хотя бы одна страница',
    'At least one page has to stay',
  ],

  // Parts
  'Sahifalarni ajratib olish': ['Извлечь страницы', 'Extract pages'],
  'Ajratib olish': ['Извлечение', 'Extract'],
  'Ajratib olish##pages': ['Извлечь', 'Extract'],
  'Sahifalar (masalan: 1-3, 7)': ['Страницы (например: 1-3, 7)', 'Pages (such as 1-3, 7)'],
  'Sahifalar notoʻgʻri kiritildi': ['Страницы указаны неверно', "The pages aren't written correctly"],
  'PDFʼni boʻlish': ['Разделить PDF', 'Split PDF'],
  'Bitta sahifali PDFʼni boʻlib boʻlmaydi': [
    'PDF из одной страницы нельзя разделить',
    "A PDF of one page can't be split",
  ],
  'Boʻlish usuli': ['Способ', 'How to split'],
  'Har necha sahifadan': ['Через каждые несколько страниц', 'Every few pages'],
  'Koʻrsatilgan sahifalar boʻyicha': ['По указанным страницам', 'At the pages given'],
  'Har bir qismdagi sahifalar soni': ['Страниц в каждой части', 'Pages in each part'],
  'Qismlar, nuqtali vergul bilan (masalan: 1-3; 4-10)': [
    'Части через точку с запятой (например: 1-3; 4-10)',
    'Parts, separated by semicolons (such as 1-3; 4-10)',
  ],
  Boʻlish: ['Разделить', 'Split'],
  '{i}-qism, jami {n}': ['Часть {i} из {n}', 'Part {i} of {n}'],
  '{n} ta qism saqlandi': ['Сохранено частей: {n}', 'Parts saved: {n}'],
}
