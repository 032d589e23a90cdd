// Texts of the word processor's ribbon.
import type { Dictionary } from '../translate'

/**
 * Pairs the Uzbek texts of buttons, tooltips, menus and the shortcut list with their Russian and
 * English forms, in that order. A `\n` in a key breaks a label over lines, and both translations
 * must then have one too. That makes `Sharh\nqoʻshish` and `Sharh qoʻshish` two separate keys,
 * each with its own row. Endings such as `##tab` split one word by use: `Qoʻshish##tab` is
 * "Вставка", `Qoʻshish##btn` elsewhere is "Вставить". Keys need the proper signs of oʻ and gʻ, as
 * a plain apostrophe between two Latin letters fails the dictionary test; `{misol}` must stay in
 * both translations.
 */
export const docRibbon: Dictionary = {
  'Faylga saqlash (Ctrl+S)': ['Сохранить в файл (Ctrl+S)', 'Save to file (Ctrl+S)'],

  // Home
  Bufer: ['Буфер обмена', 'Clipboard'],
  'Qoʻyish (Ctrl+V)': ['Вставить (Ctrl+V)', 'Paste (Ctrl+V)'],
  'Kesish (Ctrl+X)': ['Вырезать (Ctrl+X)', 'Cut (Ctrl+X)'],
  'Nusxa olish (Ctrl+C)': ['Копировать (Ctrl+C)', 'Copy (Ctrl+C)'],
  'Formatni koʻchirish': ['Формат по образцу', 'Format painter'],
  'Oʻrtasidan chizish': ['Зачёркнутый', 'Strikethrough'],
  'Pastki indeks': ['Подстрочный знак', 'Subscript'],
  'Yuqori indeks': ['Надстрочный знак', 'Superscript'],
  'Matnni belgilash rangi': ['Цвет выделения текста', 'Text highlight color'],
  'Shrift rangi': ['Цвет текста', 'Font color'],
  'Registrni oʻzgartirish': ['Изменить регистр', 'Change case'],
  'Raqamlash turi: 1., a), I., koʻp darajali 1.1.': [
    'Вид нумерации: 1., a), I., многоуровневая 1.1.',
    'Numbering: 1., a), I., multilevel 1.1.',
  ],
  'Chekinishni kamaytirish': ['Уменьшить отступ', 'Decrease indent'],
  'Chekinishni oshirish': ['Увеличить отступ', 'Increase indent'],
  'Qatorlar oraligʻi': ['Межстрочный интервал', 'Line spacing'],
  'Paragraf foni': ['Заливка абзаца', 'Paragraph shading'],
  Uslublar: ['Стили', 'Styles'],
  'Barcha uslublar': ['Все стили', 'All styles'],
  'Oddiy##style': ['Обычный', 'Normal'],
  'Nom##style': ['Название', 'Title'],
  'Sarlavha 1': ['Заголовок 1', 'Heading 1'],
  'Sarlavha 2': ['Заголовок 2', 'Heading 2'],
  'Sarlavha 3': ['Заголовок 3', 'Heading 3'],
  'Sarlavha 4': ['Заголовок 4', 'Heading 4'],
  'Sarlavha 5': ['Заголовок 5', 'Heading 5'],
  'Sarlavha 6': ['Заголовок 6', 'Heading 6'],
  Iqtibos: ['Цитата', 'Quote'],
  Tahrirlash: ['Редактирование', 'Editing'],
  Topish: ['Найти', 'Find'],
  'Topish (Ctrl+F)': ['Найти (Ctrl+F)', 'Find (Ctrl+F)'],
  'Topish va almashtirish (Ctrl+H)': ['Найти и заменить (Ctrl+H)', 'Find and replace (Ctrl+H)'],
  Imlo: ['Орфография', 'Spelling'],
  'Imlo tekshiruvi (xato soʻzlar tagiga qizil chiziq)': [
    'Проверка орфографии (ошибки подчёркиваются красным)',
    'Spell check (mistakes get a red underline)',
  ],

  // Insert
  'Qoʻshish##tab': ['Вставка', 'Insert'],
  'Sahifa\nuzilishi': ['Разрыв\nстраницы', 'Page\nbreak'],
  'Sahifa uzilishi (Ctrl+Enter)': ['Разрыв страницы (Ctrl+Enter)', 'Page break (Ctrl+Enter)'],
  Jadvallar: ['Таблицы', 'Tables'],
  'Jadval##table': ['Таблица', 'Table'],
  Tasvirlar: ['Изображения', 'Pictures'],
  Rasm: ['Рисунок', 'Picture'],
  Havolalar: ['Ссылки', 'Links'],
  Havola: ['Ссылка', 'Link'],
  'Havola (Ctrl+K)': ['Ссылка (Ctrl+K)', 'Link (Ctrl+K)'],
  Tuzilma: ['Структура', 'Structure'],
  Mundarija: ['Оглавление', 'Contents'],
  'Sarlavhalardan avtomatik mundarija': [
    'Автоматическое оглавление из заголовков',
    'Automatic table of contents from headings',
  ],
  'Rasm/jadval\nnomi': ['Название\nобъекта', 'Caption\n(figure, table)'],
  'Rasm yoki jadval nomi — avtomatik raqam bilan (1-rasm, 2-jadval)': [
    'Название рисунка или таблицы с автоматическим номером (Рисунок 1, Таблица 2)',
    'Caption of a figure or table, numbered automatically (Figure 1, Table 2)',
  ],
  Izohlar: ['Сноски', 'Notes'],
  'Sahifa\nostiga izoh': ['Обычная\nсноска', 'Footnote\n(page)'],
  'Sahifa ostiga izoh (Ctrl+Alt+F)': ['Сноска внизу страницы (Ctrl+Alt+F)', 'Footnote (Ctrl+Alt+F)'],
  'Hujjat\noxiriga izoh': ['Концевая\nсноска', 'Endnote\n(document)'],
  'Hujjat oxiriga izoh (Ctrl+Alt+D)': ['Сноска в конце документа (Ctrl+Alt+D)', 'Endnote (Ctrl+Alt+D)'],
  Boshqa: ['Другое', 'Other'],
  Chiziq: ['Линия', 'Line'],
  Sana: ['Дата', 'Date'],
  Belgi: ['Символ', 'Symbol'],
  Xatlar: ['Рассылки', 'Mailings'],
  'Ommaviy\nxat': ['Слияние\nписем', 'Mail\nmerge'],
  'Bitta xatni Excel/CSV roʻyxatidagi har bir oluvchi uchun tayyorlash': [
    'Подготовить одно письмо для каждого получателя из списка Excel или CSV',
    'Make one letter for each recipient of an Excel or CSV list',
  ],
  Kolontitul: ['Колонтитулы', 'Header & footer'],
  'Sahifa\nraqamlari': ['Номера\nстраниц', 'Page\nnumbers'],
  'Sahifa raqami: pastda, yuqorida, «Sahifa 1 / 10»': [
    'Номер страницы: внизу, вверху, «Страница 1 / 10»',
    'Page number: bottom, top, “Page 1 / 10”',
  ],
  'Yuqori va pastki kolontitul: matn, sahifa raqami, sana; birinchi sahifa alohida': [
    'Верхний и нижний колонтитулы: текст, номер страницы, дата; первая страница отдельно',
    'Header and footer: text, page number, date; a different first page',
  ],

  // Layout
  Maket: ['Макет', 'Layout'],
  'Sahifa sozlamalari': ['Параметры страницы', 'Page setup'],
  Hoshiyalar: ['Поля', 'Margins'],
  'Yoʻnalish##page': ['Ориентация', 'Orientation'],
  Oʻlcham: ['Размер', 'Size'],
  'Paragraf oraligʻi (pt)': ['Интервалы абзаца (пт)', 'Paragraph spacing (pt)'],
  'Oldidan oraliq': ['Интервал перед', 'Space before'],
  'Keyin oraliq': ['Интервал после', 'Space after'],
  'Paragraf\nsozlamalari': ['Настройки\nабзаца', 'Paragraph\nsettings'],
  'Chekinishlar, oraliqlar, sahifalash': [
    'Отступы, интервалы, положение на странице',
    'Indents, spacing, pagination',
  ],

  // Alphabets
  'Lotin ↔ Кирилл': ['Латиница ↔ Кириллица', 'Latin ↔ Cyrillic'],
  Oʻgirish: ['Преобразование', 'Conversion'],
  'Lotin →\nКирилл': ['Латиница →\nкириллица', 'Latin →\nCyrillic'],
  'Lotin yozuvini kirillga oʻgirish': ['Преобразовать латиницу в кириллицу', 'Convert Latin to Cyrillic'],
  'Кирилл →\nLotin': ['Кириллица →\nлатиница', 'Cyrillic →\nLatin'],
  'Kirill yozuvini lotinga oʻgirish': ['Преобразовать кириллицу в латиницу', 'Convert Cyrillic to Latin'],
  'Oʻ, gʻ va tutuq belgisi': ['Oʻ, gʻ и апостроф', 'Oʻ, gʻ and the apostrophe'],
  'Oʻ, gʻ ni\ntoʻgʻrilash': ['Исправить\noʻ, gʻ', 'Fix\noʻ, gʻ'],
  "Butun hujjatda o', g' va tutuq belgisini rasmiy koʻrinishga keltirish: Oʻzbek, bogʻ, maʼno": [
    'Привести o’, g’ и апостроф во всём документе к официальному виду: Oʻzbek, bogʻ, maʼno',
    "Bring o', g' and the apostrophe to their official form in the whole document: Oʻzbek, bogʻ, maʼno",
  ],
  'Yozganda\navtomatik': ['Автоматически\nпри вводе', 'Automatic\nwhile typing'],
  'Yozayotganda soʻzlar oʻzi toʻgʻrilanadi: {misol}': [
    'Слова исправляются сами при вводе: {misol}',
    'Words are put right while you type: {misol}',
  ],
  'Qanday ishlaydi': ['Как это работает', 'How it works'],
  'Belgilangan matn, belgilanmasa butun hujjat oʻgiriladi. Internet bor boʻlsa onlayn xizmat, boʻlmasa ichki qoidalar ishlaydi; formatlash saqlanadi.':
    [
      'Преобразуется выделенный текст, а без выделения весь документ. С интернетом работает онлайн-служба, без него встроенные правила; форматирование сохраняется.',
      'Converts the selected text, or the whole document when nothing is selected. Uses the online service when there is internet, built-in rules when not; formatting stays.',
    ],
  'Yangi alifbo': ['Новый алфавит', 'New alphabet'],
  'Yangi\nalifboga': ['В новый\nалфавит', 'To new\nalphabet'],
  'Matnni yangi oʻzbek alifbosiga oʻgirish: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (internetsiz)': [
    'Преобразовать текст в новый узбекский алфавит: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (без интернета)',
    'Convert the text to the new Uzbek alphabet: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (works offline)',
  ],
  'Amaldagi\nlotinga': ['В текущую\nлатиницу', 'To current\nLatin'],
  'Yangi alifbodagi matnni amaldagi lotin alifbosiga qaytarish (internetsiz)': [
    'Вернуть текст из нового алфавита в действующую латиницу (без интернета)',
    'Bring text in the new alphabet back to the current Latin one (works offline)',
  ],
  'Belgilangan matn, belgilanmasa butun hujjat internetsiz oʻgiriladi. Havolalar, pochta manzillari va xorijiy soʻzlar oʻzgarmaydi.':
    [
      'Преобразуется выделенный текст, а без выделения весь документ, без интернета. Ссылки, почтовые адреса и иностранные слова не меняются.',
      'Converts the selected text, or the whole document when nothing is selected, offline. Links, mail addresses and foreign words stay.',
    ],

  // Review
  Tekshirish: ['Рецензирование', 'Review'],
  'Imlo\ntekshiruvi': ['Проверка\nорфографии', 'Spell\ncheck'],
  'Keyingi\nxato': ['Следующая\nошибка', 'Next\nmistake'],
  'Qayta\ntekshirish': ['Проверить\nзаново', 'Check\nagain'],
  Sozlamalar: ['Настройки', 'Settings'],
  'Soʻzlar\nsoni': ['Число\nслов', 'Word\ncount'],
  Sharhlar: ['Примечания', 'Comments'],
  'Sharh\nqoʻshish': ['Добавить\nпримечание', 'Add\ncomment'],
  'Belgilangan matnga sharh (Ctrl+Alt+M)': [
    'Примечание к выделенному тексту (Ctrl+Alt+M)',
    'Comment on the selected text (Ctrl+Alt+M)',
  ],
  'Barcha sharhlar oʻng tomonda': ['Все примечания справа', 'All comments on the right'],
  Tuzatishlar: ['Исправления', 'Changes'],
  'Tuzatishlarni\nkuzatish': ['Отслеживать\nисправления', 'Track\nchanges'],
  'Yozilgan va oʻchirilgan matn rang bilan belgilanadi; keyin qabul qilish yoki rad etish mumkin (Ctrl+Shift+E)':
    [
      'Введённый и удалённый текст отмечается цветом; потом его можно принять или отклонить (Ctrl+Shift+E)',
      'Typed and deleted text is marked in colour and can be accepted or rejected later (Ctrl+Shift+E)',
    ],
  'Oldingi tuzatish': ['Предыдущее исправление', 'Previous change'],
  'Keyingi tuzatish': ['Следующее исправление', 'Next change'],
  'Qabul\nqilish': ['Принять\nисправления', 'Accept\nchanges'],
  'Rad\netish': ['Отклонить\nисправления', 'Reject\nchanges'],

  // View
  Koʻrinish: ['Вид', 'View'],
  'Sahifa\nkengligi': ['По ширине\nстраницы', 'Page\nwidth'],
  Koʻrsatish: ['Показать', 'Show'],
  'Sahifa\nchegaralari': ['Границы\nстраниц', 'Page\nboundaries'],
  'Navigatsiya\npaneli': ['Панель\nнавигации', 'Navigation\npane'],
  'Sarlavhalar roʻyxati — bosilganda oʻsha joyga oʻtiladi': [
    'Список заголовков: нажатие ведёт к месту в тексте',
    'The list of headings: a press goes to the place in the text',
  ],

  // The menus of the page
  'Maxsus hoshiyalar': ['Настраиваемые поля', 'Custom margins'],
  'Maxsus hoshiyalar...': ['Настраиваемые поля...', 'Custom margins...'],
  'Yuqori (sm)': ['Верхнее (см)', 'Top (cm)'],
  'Pastki (sm)': ['Нижнее (см)', 'Bottom (cm)'],
  'Chap (sm)': ['Левое (см)', 'Left (cm)'],
  'Oʻng (sm)': ['Правое (см)', 'Right (cm)'],
  'Kitob (tik)': ['Книжная', 'Portrait'],
  'Albom (yotiq)': ['Альбомная', 'Landscape'],

  'Sahifa sozlamalari oʻzgarmadi: bekor qilish faqat matnga taʼsir qiladi': [
    'Параметры страницы не изменились: отмена действует только на текст',
    'The page settings stay as they are: undo works on the text only',
  ],

  // Page numbers
  Sahifa: ['Страница', 'Page'],
  'Pastda, markazda: 1': ['Внизу по центру: 1', 'Bottom center: 1'],
  'Pastda, oʻngda: 1': ['Внизу справа: 1', 'Bottom right: 1'],
  'Pastda: Sahifa 1 / 10': ['Внизу: Страница 1 / 10', 'Bottom: Page 1 / 10'],
  'Yuqorida, oʻngda: 1': ['Вверху справа: 1', 'Top right: 1'],
  'Kolontitulni tahrirlash...': ['Изменить колонтитулы...', 'Edit header and footer...'],
  'Sahifa raqamini olib tashlash': ['Убрать номера страниц', 'Remove page numbers'],

  // The list of shortcuts
  Qaytarish: ['Вернуть', 'Redo'],
  'Nusxa olish / kesish / qoʻyish': ['Копировать / вырезать / вставить', 'Copy / cut / paste'],
  'Topish va almashtirish': ['Найти и заменить', 'Find and replace'],
  'Hammasini belgilash': ['Выделить всё', 'Select all'],
  'Jadvalda keyingi / oldingi katak; roʻyxatda daraja': [
    'В таблице следующая / предыдущая ячейка; в списке уровень',
    'Next / previous cell in a table; level in a list',
  ],
  'Belgilar formati': ['Формат символов', 'Character format'],
  'Qalin / kursiv / tagiga chizilgan': ['Полужирный / курсив / подчёркнутый', 'Bold / italic / underline'],
  'Shriftni kattalashtirish / kichraytirish': ['Увеличить / уменьшить шрифт', 'Larger / smaller font'],
  'Pastki indeks (H₂O)': ['Подстрочный знак (H₂O)', 'Subscript (H₂O)'],
  'Yuqori indeks (m²)': ['Надстрочный знак (м²)', 'Superscript (m²)'],
  'Belgi formatini tozalash': ['Очистить формат символов', 'Clear character format'],
  'Harflar: kichik → KATTA → Har Soʻz': [
    'Буквы: строчные → ПРОПИСНЫЕ → Каждое Слово',
    'Letters: lowercase → UPPERCASE → Each Word',
  ],
  'Chapga / markazga / oʻngga / ikki tomonga tekislash': [
    'Выравнивание: влево / по центру / вправо / по ширине',
    'Align left / center / right / justify',
  ],
  'Qatorlar oraligʻi: 1 / 1,5 / 2': ['Межстрочный интервал: 1 / 1,5 / 2', 'Line spacing: 1 / 1.5 / 2'],
  'Sarlavha 1 / 2 / 3': ['Заголовок 1 / 2 / 3', 'Heading 1 / 2 / 3'],
  'Oddiy matn##paragraph': ['Обычный текст', 'Normal text'],
  'Chekinishni oshirish / kamaytirish': ['Увеличить / уменьшить отступ', 'Increase / decrease indent'],
  'Sahifa osti izohi': ['Сноска внизу страницы', 'Footnote'],
  'Hujjat oxiridagi izoh': ['Концевая сноска', 'Endnote'],
  'Sharh qoʻshish': ['Добавить примечание', 'Add comment'],
  'Tuzatishlarni kuzatish': ['Отслеживать исправления', 'Track changes'],
}
