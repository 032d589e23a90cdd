// The print dialog of the desktop shell.
import type { Dictionary } from '../translate'

/**
 * Gives the Russian and English wordings, in that order, for choosing pages and paper, previewing
 * sides and following a print job. A part after ## belongs to the key and tells meanings apart:
 * Yoʻnalish##page is the orientation of paper, while plain Yoʻnalish in slidesMoves is a
 * direction. The page count carries its noun forms inside {n|...}: Russian needs three (1
 * страница, 2 страницы, 5 страниц), English two (1 page, 2 pages). The sample 1-3, 7 stands both
 * in the hint and in the request to enter pages, so a change of the accepted notation touches
 * both. The mark ʻ is a letter, which lets Qogʻoz stand unquoted.
 */
export const printing: Dictionary = {
  'Chop etish': ['Печать', 'Print'],
  'Chop etishga tayyorlab boʻlmadi: {err}': [
    'Не удалось подготовить к печати: {err}',
    "Couldn't prepare for printing: {err}",
  ],
  'Tayyorlab boʻlmadi: {err}': ['Не удалось подготовить: {err}', "Couldn't prepare: {err}"],
  'Tayyorlanmoqda...': ['Подготовка...', 'Preparing...'],
  'Sahifalar olinmadi': ['Страницы не получены', "Couldn't get the pages"],

  Printer: ['Принтер', 'Printer'],
  'Printer topilmadi': ['Принтер не найден', 'No printer found'],
  Nusxalar: ['Копии', 'Copies'],
  'Nima chop etiladi': ['Что печатать', 'What to print'],
  Sahifalar: ['Страницы', 'Pages'],
  'Hamma sahifalar': ['Все страницы', 'All pages'],
  'Shu sahifa': ['Эта страница', 'This page'],
  'Tanlangan sahifalar': ['Выбранные страницы', 'Selected pages'],
  'masalan: 1-3, 7': ['например: 1-3, 7', 'e.g. 1-3, 7'],
  'Sahifalarni yozing: masalan, 1-3, 7': [
    'Укажите страницы: например, 1-3, 7',
    'Enter the pages, e.g. 1-3, 7',
  ],
  'Bunday sahifalar yoʻq': ['Таких страниц нет', 'There are no such pages'],
  Qogʻoz: ['Бумага', 'Paper'],
  Hujjatdagidek: ['Как в документе', 'As in the document'],
  'Yoʻnalish##page': ['Ориентация', 'Orientation'],
  'Sahifaga qarab': ['По странице', 'To fit the page'],
  'Kitob (tik)': ['Книжная', 'Portrait'],
  'Albom (yotiq)': ['Альбомная', 'Landscape'],
  'Varaqning bir tomonida': ['На одной стороне листа', 'On one side of a sheet'],
  '{n} sahifa': ['{n} {n|страница|страницы|страниц}', '{n} {n|page|pages}'],
  Kitobcha: ['Брошюра', 'Booklet'],
  'Qogʻoz tomonlari': ['Стороны бумаги', 'Sides of the paper'],
  'Bir tomoniga': ['На одной стороне', 'One side'],
  'Ikki tomoniga, kitobdek ochiladi': ['На двух, листать как книгу', 'Both sides, flipped like a book'],
  'Ikki tomoniga, bloknotdek ochiladi': [
    'На двух, листать как блокнот',
    'Both sides, flipped like a notepad',
  ],
  'Ikki tomoniga, qogʻoz qoʻlda agʻdariladi': [
    'На двух, бумагу перевернуть вручную',
    'Both sides, paper flipped by hand',
  ],
  'Chetlari qirqilmasin': ['Не обрезать края', 'Keep the edges'],
  'Printer yeta olmaydigan chetlar boʻsh qoladi': [
    'Края, до которых принтер не достаёт, останутся пустыми',
    "Edges that printers can't reach stay empty",
  ],
  Rangli: ['Цветная', 'In color'],

  'Chop etiladigan bet': ['Печатаемая сторона', 'Side to print'],
  'Koʻrinishini chizib boʻlmadi': ['Не удалось показать страницы', "Couldn't show the preview"],
  'Oldingi bet': ['Предыдущая сторона', 'Previous side'],
  'Keyingi bet': ['Следующая сторона', 'Next side'],
  '{i}-bet, jami {n}': ['Сторона {i} из {n}', 'Side {i} of {n}'],

  'PDF sifatida saqlash': ['Сохранить как PDF', 'Save as PDF'],
  'PDF saqlandi': ['PDF сохранён', 'PDF saved'],
  'Printerga yuborilmoqda...': ['Отправка на принтер...', 'Sending to the printer...'],
  'Printerga yuborildi': ['Отправлено на принтер', 'Sent to the printer'],
  'Printer javob bermadi': ['Принтер не ответил', "The printer didn't respond"],
  'Qogʻozni agʻdaring': ['Переверните бумагу', 'Turn the paper over'],
  'Old tomonlar chop etilgach, varaqlarni uzun cheti boʻylab agʻdarib, boʻsh tomoni bilan printerga qayta joylang. Birinchi varaq ustida tursin.':
    [
      'Когда лицевые стороны напечатаны, переверните листы вдоль длинного края и вложите их в принтер чистой стороной. Первый лист должен лежать сверху.',
      'When the fronts are printed, turn the sheets over along their long edge and put them back with the empty side to be printed. The first sheet should lie on top.',
    ],
  'Oxirgi varaq ustida yotibdi': ['Сверху лежит последний лист', 'The last sheet lies on top'],
  'Chop etish vazifasi topilmadi': ['Задание печати не найдено', "The print job wasn't found"],
  'Davom etish': ['Продолжить', 'Continue'],
}
