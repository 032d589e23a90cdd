// Texts that every page can show: the common buttons, the names of the editors, language and performance
// mode, the shortcut list, and the notices of the shell.
import type { Dictionary } from '../translate'

/**
 * Collects the wordings that are not tied to one editor, with Russian before English in each pair.
 * Colour names are built in two steps: a name goes into a shade pattern, so blue put into
 * '{color}, och' reads "blue, light", and the name has to be in the same language as the pattern.
 * The suffixes ##perf and ##found keep short words apart from the same words with other meanings.
 * Some find bar keys, such as 'Topish...' and Hammasini, stand in sheetData too with equal pairs,
 * so a new wording belongs in both places. The same holds for 'Hech narsa topilmadi' in
 * sheetAssist.
 */
export const shared: Dictionary = {
  // Buttons
  'Bekor qilish': ['Отмена', 'Cancel'],
  Ha: ['Да', 'Yes'],
  Yopish: ['Закрыть', 'Close'],
  'Qayta urinish': ['Повторить', 'Try again'],

  'Buferni oʻqib boʻlmadi. Ekran klaviaturasi orqali qoʻying.': [
    'Нет доступа к буферу обмена. Вставьте с экранной клавиатуры.',
    "The clipboard can't be read. Paste from the on-screen keyboard.",
  ],
  'Javob yoʻq': ['Нет ответа', 'No response'],
  'Chop etib boʻlmadi: {err}': ['Не удалось напечатать: {err}', "Couldn't print: {err}"],

  // Colours
  qora: ['чёрный', 'black'],
  oq: ['белый', 'white'],
  kulrang: ['серый', 'grey'],
  qizil: ['красный', 'red'],
  'toʻq sariq': ['оранжевый', 'orange'],
  sariq: ['жёлтый', 'yellow'],
  yashil: ['зелёный', 'green'],
  havorang: ['голубой', 'light blue'],
  koʻk: ['синий', 'blue'],
  binafsha: ['фиолетовый', 'violet'],
  pushti: ['розовый', 'pink'],
  '{color}, juda toʻq': ['{color}, очень тёмный', '{color}, very dark'],
  '{color}, toʻq': ['{color}, тёмный', '{color}, dark'],
  '{color}, och': ['{color}, светлый', '{color}, light'],
  '{color}, juda och': ['{color}, очень светлый', '{color}, very light'],

  // Before sorting
  Saralash: ['Сортировка', 'Sort'],
  'Birinchi qator ustunlarning nomlarimi: «{names}»?': [
    'Первая строка — названия столбцов: «{names}»?',
    'Is the first row the names of the columns: “{names}”?',
  ],
  'Yozuvlarni jami yoki boʻlim qatorlari ajratib turadi. Ular joyida qoladi, har bir qism oʻz ichida saralanadi:':
    [
      'Записи разделены строками итогов или разделов. Они останутся на месте, каждая часть сортируется отдельно:',
      'Totals or names of groups part the records. They stay in place, and each part is sorted by itself:',
    ],
  'Har bir qismni saralash': ['Сортировать каждую часть', 'Sort each part'],
  'Yoʻq, u ham saralansin': ['Нет, сортировать и её', 'No, sort it too'],
  'Ha, joyida qolsin': ['Да, оставить на месте', 'Yes, keep it in place'],

  // The find bar
  'Topish...': ['Найти...', 'Find...'],
  'Almashtirish...': ['Заменить на...', 'Replace with...'],
  Oldingisi: ['Предыдущее', 'Previous'],
  Keyingisi: ['Следующее', 'Next'],
  Almashtirish: ['Заменить', 'Replace'],
  Hammasini: ['Заменить все', 'Replace all'],
  '{n} ta##found': ['Найдено: {n}', '{n} found'],

  // The editors' names
  'Kelvara Hujjat': ['Kelvara Документы', 'Kelvara Docs'],
  'Kelvara Jadval': ['Kelvara Таблицы', 'Kelvara Sheets'],
  'Kelvara Taqdimot': ['Kelvara Презентации', 'Kelvara Slides'],

  // Language
  'Interfeys tili': ['Язык интерфейса', 'Interface language'],
  'Interfeys tili:': ['Язык интерфейса:', 'Interface language:'],

  // Performance mode
  'Unumdorlik rejimi': ['Режим производительности', 'Performance mode'],
  'Avtomatik ({mode})': ['Автоматически ({mode})', 'Automatic ({mode})'],
  'Yengil##perf': ['Лёгкий', 'Light'],
  'Oddiy##perf': ['Обычный', 'Normal'],
  'Kuchli##perf': ['Мощный', 'High'],
  '«Yengil» — eski va kuchsiz kompyuterlar uchun: animatsiya va soyalarsiz, fon ishlari kamroq. Hozir: {mode}.':
    [
      '«Лёгкий» — для старых и слабых компьютеров: без анимации и теней, меньше фоновой работы. Сейчас: {mode}.',
      '“Light” is for old and low-end computers: no animations or shadows, less background work. Now: {mode}.',
    ],
  'Unumdorlik rejimi oʻzgardi. Toʻliq kuchga kirishi uchun dasturni qayta oching.': [
    'Режим производительности изменён. Чтобы он заработал полностью, откройте программу заново.',
    'Performance mode changed. Restart the app for it to take full effect.',
  ],

  // Shortcuts
  'Qisqa tugmalar': ['Сочетания клавиш', 'Keyboard shortcuts'],
  'Qidirish: masalan, saqlash yoki Ctrl+D': [
    'Поиск: например, сохранить или Ctrl+D',
    'Search: e.g. save or Ctrl+D',
  ],
  'Tugmalarni qidirish': ['Поиск сочетаний клавиш', 'Search shortcuts'],
  'Hech narsa topilmadi': ['Ничего не найдено', 'Nothing found'],
  'Bu oyna: F1 yoki Ctrl+/': ['Это окно: F1 или Ctrl+/', 'This window: F1 or Ctrl+/'],

  // Files that cannot be opened safely
  'Fayl oxirgi marta ochilmagan edi': ['В прошлый раз файл не открылся', "This file didn't open last time"],
  'Bu faylni oxirgi marta ochishda dastur toʻsatdan yopildi: fayl juda katta yoki buzilgan boʻlishi mumkin. Yana urinib koʻrasizmi?':
    [
      'В прошлый раз при открытии этого файла программа неожиданно закрылась: возможно, файл слишком большой или повреждён. Попробовать ещё раз?',
      'The app closed unexpectedly the last time it opened this file. The file may be too large or damaged. Try again?',
    ],
  'Fayl ochilganda juda katta hajmga yoyiladi (zip-bomba boʻlishi mumkin). Xavfsizlik uchun u ochilmadi.': [
    'При распаковке этот файл занимает чрезвычайно много места (возможно, это zip-бомба). В целях безопасности он не был открыт.',
    "This file expands to an extremely large size when unpacked (it may be a zip bomb). It wasn't opened, for safety.",
  ],
}
