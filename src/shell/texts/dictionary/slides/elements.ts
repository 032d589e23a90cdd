// Commands on the elements of slides.
import type { Dictionary } from '../../translate'

/**
 * Holds the Russian and English texts for arranging, grouping, rotating, locking, connecting and
 * styling objects on a slide, and for editing tables. The ending ##obj keeps apart Uzbek words
 * that need another translation elsewhere: 'Yuqoriga##obj' is 'Top' as an alignment, while plain
 * Yuqoriga in slides/moves.ts is 'Up' in a list. Dropping the ending would make the two share one
 * key. Hints state their minimum in words, two objects to group and three to distribute, so they
 * must change together with the checks they describe. Keys like Toʻldirish can stand unquoted
 * because ʻ counts as a letter in Unicode; an ASCII apostrophe there would be a syntax error.
 */
export const slidesElements: Dictionary = {
  // Clipboard
  'Nusxasini yaratish': ['Дублировать', 'Duplicate'],
  Nusxalandi: ['Скопировано', 'Copied'],
  'Oʻchirish##obj': ['Удалить', 'Delete'],
  Rasm: ['Рисунок', 'Picture'],
  'Rasmni oʻqib boʻlmadi': ['Не удалось прочитать рисунок', "Couldn't read the picture"],

  // Order
  Tartib: ['Порядок', 'Order'],
  'Tartib: oldinga / orqaga': ['Порядок: вперёд / назад', 'Order: forward / backward'],
  'Eng oldinga': ['На передний план', 'Bring to front'],
  'Bir qadam oldinga': ['Переместить вперёд', 'Bring forward'],
  'Bir qadam orqaga': ['Переместить назад', 'Send backward'],
  'Eng orqaga': ['На задний план', 'Send to back'],

  // Alignment
  'Tekislash##obj': ['Выровнять', 'Align'],
  'Tekislash va teng taqsimlash': ['Выравнивание и распределение', 'Align and distribute'],
  'Tanlanganlarni oʻzaro': ['Относительно друг друга', 'Relative to each other'],
  'Slaydga nisbatan': ['Относительно слайда', 'Relative to the slide'],
  'Chapga##obj': ['По левому краю', 'Left'],
  'Markazga##obj': ['По центру', 'Center'],
  'Oʻngga##obj': ['По правому краю', 'Right'],
  'Yuqoriga##obj': ['По верхнему краю', 'Top'],
  'Oʻrtaga##obj': ['По середине', 'Middle'],
  'Pastga##obj': ['По нижнему краю', 'Bottom'],
  'Slayd markaziga (gorizontal)': ['В центр слайда по горизонтали', 'Center on slide horizontally'],
  'Slayd markaziga (vertikal)': ['В центр слайда по вертикали', 'Center on slide vertically'],
  'Gorizontal teng taqsimlash': ['Распределить по горизонтали', 'Distribute horizontally'],
  'Vertikal teng taqsimlash': ['Распределить по вертикали', 'Distribute vertically'],
  'Bir xil kenglik': ['Одинаковая ширина', 'Same width'],
  'Bir xil balandlik': ['Одинаковая высота', 'Same height'],
  'Jadval va diagrammalar burilmaydi': [
    'Таблицы и диаграммы не поворачиваются',
    'Tables and charts can’t be turned',
  ],
  'Teng taqsimlash uchun kamida uchta elementni tanlang': [
    'Чтобы распределить, выделите хотя бы три объекта',
    'Select at least three objects to distribute',
  ],

  // Groups, angle, lock
  Guruh: ['Группа', 'Group'],
  Guruhlash: ['Сгруппировать', 'Group'],
  'Guruhdan chiqarish': ['Разгруппировать', 'Ungroup'],
  'Guruhlash uchun kamida ikkita elementni tanlang': [
    'Чтобы сгруппировать, выделите хотя бы два объекта',
    'Select at least two objects to group',
  ],
  'Hammasini belgilash': ['Выделить всё', 'Select all'],
  'Burish##obj': ['Повернуть', 'Rotate'],
  'Burish va aks ettirish': ['Поворот и отражение', 'Rotate and flip'],
  'Oʻngga 90°': ['Вправо на 90°', 'Right 90°'],
  'Chapga 90°': ['Влево на 90°', 'Left 90°'],
  'Oʻngga 15° burish': ['Повернуть вправо на 15°', 'Rotate right 15°'],
  'Chapga 15° burish': ['Повернуть влево на 15°', 'Rotate left 15°'],
  'Burishni bekor qilish': ['Отменить поворот', 'Reset rotation'],
  'Gorizontal aks ettirish': ['Отразить по горизонтали', 'Flip horizontally'],
  'Vertikal aks ettirish': ['Отразить по вертикали', 'Flip vertically'],
  Qulflash: ['Закрепить', 'Lock'],
  'Qulflash: surib ham, oʻlchamini oʻzgartirib ham boʻlmaydi': [
    'Закрепить: нельзя ни сдвинуть, ни изменить размер',
    "Lock: it can't be moved or resized",
  ],
  'Qulflandi: surib ham, oʻlchamini oʻzgartirib ham boʻlmaydi': [
    'Закреплено: нельзя ни сдвинуть, ни изменить размер',
    "Locked: it can't be moved or resized",
  ],
  'Qulf ochildi': ['Закрепление снято', 'Unlocked'],

  // Connectors
  'Ikki shaklni ulash (toʻgʻri)': ['Соединить две фигуры прямой', 'Connect two shapes (straight)'],
  'Ikki shaklni ulash (burchakli)': ['Соединить две фигуры уступом', 'Connect two shapes (elbow)'],
  'Avval ulanadigan ikkita shaklni tanlang (Shift bilan bosib)': [
    'Сначала выделите две фигуры (щёлкая с Shift)',
    'Select the two shapes first (click with Shift)',
  ],

  // Looks of shapes
  Shakllar: ['Фигуры', 'Shapes'],
  'Ikki shaklni ulash (toʻgʻri) — avval ikki shaklni tanlang': [
    'Соединить две фигуры прямой — сначала выделите их',
    'Connect two shapes (straight) — select them first',
  ],
  'Ikki shaklni ulash (burchakli) — avval ikki shaklni tanlang': [
    'Соединить две фигуры уступом — сначала выделите их',
    'Connect two shapes (elbow) — select them first',
  ],
  'Avval shakl yoki elementni tanlang': [
    'Сначала выделите фигуру или объект',
    'Select a shape or an object first',
  ],
  'Jadval uchun mavzu ranglari ishlatiladi': ['Таблица использует цвета темы', 'Tables use the theme colors'],
  Toʻldirish: ['Заливка', 'Fill'],
  Toʻldirishsiz: ['Без заливки', 'No fill'],
  Kontur: ['Контур', 'Outline'],
  Kontursiz: ['Без контура', 'No outline'],
  Qalinlik: ['Толщина', 'Width'],
  'Chiziq turi': ['Тип линии', 'Line style'],
  'Toʻgʻri chiziq': ['Сплошная', 'Solid'],
  Shtrix: ['Штрих', 'Dashes'],
  Nuqtali: ['Точки', 'Dots'],
  'Shtrix-nuqta': ['Штрих-пунктир', 'Dashes and dots'],
  'Uzun shtrix': ['Длинный штрих', 'Long dashes'],
  Uchlari: ['Концы', 'Ends'],
  'Chiziq uchlari (strelkalar)': ['Концы линии (стрелки)', 'Line ends (arrows)'],
  Uchlarisiz: ['Без стрелок', 'No arrowheads'],
  'Oxirida strelka': ['Стрелка в конце', 'Arrow at the end'],
  'Boshida strelka': ['Стрелка в начале', 'Arrow at the start'],
  'Ikki uchida strelka': ['Стрелки на обоих концах', 'Arrows at both ends'],
  'Oxirida doira': ['Круг в конце', 'Circle at the end'],
  'Oxirida romb': ['Ромб в конце', 'Diamond at the end'],
  'Oxirida ochiq strelka': ['Открытая стрелка в конце', 'Open arrow at the end'],
  Shaffoflik: ['Прозрачность', 'Transparency'],

  // Tables
  'Qator qoʻshish': ['Добавить строку', 'Add row'],
  'Qatorni oʻchirish': ['Удалить строку', 'Delete row'],
  'Ustun qoʻshish': ['Добавить столбец', 'Add column'],
  'Ustunni oʻchirish': ['Удалить столбец', 'Delete column'],
  Birlashtirish: ['Объединить', 'Merge'],
  'Belgilangan kataklarni birlashtirish': ['Объединить выделенные ячейки', 'Merge the selected cells'],
  Ajratish: ['Разделить', 'Split'],
  'Birlashtirilgan katakni ajratish': ['Разделить объединённую ячейку', 'Split a merged cell'],
  'Katak rangi': ['Цвет ячейки', 'Cell color'],
  'Katak\nrangi': ['Цвет\nячейки', 'Cell\ncolor'],
  'Mavzu rangi': ['Цвет темы', 'Theme color'],
  'Avval jadvalni tanlang': ['Сначала выделите таблицу', 'Select a table first'],
  'Birlashtirish uchun kataklarni sichqoncha bilan surib belgilang': [
    'Чтобы объединить ячейки, выделите их, протянув мышью',
    'To merge cells, select them by dragging the mouse',
  ],
  'Bu katak birlashtirilmagan': ['Эта ячейка не объединена', 'This cell is not merged'],
}
