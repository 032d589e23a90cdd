// Help while a formula is typed: completion, the dialog of functions and the guide.
import type { Dictionary } from '../../translate'

/**
 * Supplies the Russian and English wordings for turning text into numbers, picking a function and
 * reading its explanation and example. Suffixes split words that Uzbek shares: Namuna##help is an
 * example here, while plain Namuna in sheetformats is a sample. In the message on converted cells
 * the plural choice spans the verb as well, because it changes with the count: 3 gives "3 cells
 * are numbers now" in English and "3 ячейки превращены в числа" in Russian. The count of functions
 * avoids this by putting the number last, as in "Functions: 12". {name} carries the sheet's name
 * into both the title and the notice of an inserted example.
 */
export const sheetAssist: Dictionary = {
  'Matn, son emas': ['Текст, а не число', 'Text, not a number'],
  'songa aylantirish': ['превратить в число', 'make it a number'],
  'Bu katakda son matn boʻlib yozilgan: yigʻindilarga kirmaydi.': [
    'В этой ячейке число записано текстом: суммы его не учитывают.',
    'The number in this cell is a text: no sum counts it.',
  ],
  'Shu tugmani bosing: belgilangan kataklar, bittasi tanlansa butun ustun songa aylanadi.': [
    'Нажмите эту кнопку: числами станут выделенные ячейки, а если выделена одна — весь столбец.',
    'Press this button: the selected cells become numbers, or the whole column of a single one.',
  ],
  '{n} ta katak songa aylantirildi': [
    '{n} {n|ячейка превращена в число|ячейки превращены в числа|ячеек превращено в числа}',
    '{n} {n|cell is|cells are} numbers now',
  ],
  Takliflar: ['Варианты', 'Suggestions'],
  'nomlangan diapazon': ['именованный диапазон', 'named range'],
  'Masalan:': ['Например:', 'Example:'],
  'Tab — tanlash, ↑ ↓ — boshqasi, Esc — yopish': [
    'Tab — выбрать, ↑ ↓ — другая, Esc — закрыть',
    'Tab to choose, ↑ ↓ for another, Esc to close',
  ],
  'Funksiya qoʻshish...': ['Вставить функцию...', 'Insert function...'],
  'Qoʻshish##btn': ['Вставить', 'Insert'],
  Funksiya: ['Функция', 'Function'],
  Funksiyalar: ['Функции', 'Functions'],
  'Funksiyalar kutubxonasi': ['Библиотека функций', 'Function library'],
  'Sana##functions': ['Дата', 'Date'],
  'Qidirish##functions': ['Поиск', 'Lookup'],
  'Funksiya nomi yoki tavsifi...': ['Название или описание функции...', 'Name or description...'],
  Turkum: ['Категория', 'Category'],
  'Batafsil: namuna va izoh': ['Подробнее: пример и пояснение', 'More: example and explanation'],
  'Hech narsa topilmadi': ['Ничего не найдено', 'Nothing found'],
  'Formulalar yoʻriqnomasi': ['Справочник по формулам', 'Formula guide'],
  Yoʻriqnoma: ['Справочник', 'Guide'],
  'Har bir funksiya: oddiy izoh, namuna va natija': [
    'Каждая функция: простое объяснение, пример и результат',
    'Every function: a plain explanation, an example and its result',
  ],
  'Yuklanmoqda...': ['Загрузка...', 'Loading...'],
  'Yoʻriqnomani yuklab boʻlmadi': ['Не удалось загрузить справочник', "The guide couldn't be loaded"],
  'Qidirish: nomi yoki nima qilishi (masalan, yigʻindi)': [
    'Поиск: название или действие (например, сумма)',
    'Search: a name or what it does (such as sum)',
  ],
  'Funksiyani qidirish': ['Поиск функции', 'Search for a function'],
  '{n} ta funksiya': ['Функций: {n}', 'Functions: {n}'],
  'Barcha funksiyalar': ['Все функции', 'All functions'],
  'Argumentsiz: qavslar boʻsh qoladi.': [
    'Без аргументов: скобки остаются пустыми.',
    'No arguments: the brackets stay empty.',
  ],
  ixtiyoriy: ['необязательно', 'optional'],
  'Namuna##help': ['Пример', 'Example'],
  'Inson tilida': ['Простыми словами', 'In plain words'],
  'Namunani jadvalga qoʻyish': ['Вставить пример в таблицу', 'Insert the example into a sheet'],
  'Formulaga qoʻshish': ['Добавить в формулу', 'Add to the formula'],
  'Nima qilish kerak:': ['Что делать:', 'What to do:'],
  'Namuna – {name}': ['Пример – {name}', 'Example – {name}'],
  'Formula:': ['Формула:', 'Formula:'],
  Natija: ['Результат', 'Result'],
  'Namuna yangi «{name}» varagʻiga qoʻyildi. Sonlarni oʻzgartirib, natijani kuzating.': [
    'Пример помещён на новый лист «{name}». Меняйте числа и следите за результатом.',
    'The example is on the new sheet “{name}”. Change its numbers and watch the result.',
  ],
}
