// Texts of the word processor's ribbon.
import type { Dictionary } from '../../translate'

/**
 * Supplies Russian and English for the ribbon, its page menus and the shortcut list, keyed by
 * Uzbek text. A label broken over two lines has its own key with \n, apart from the one-line text,
 * so a rewording may need both entries; the pair can also differ, as "Insert\nfootnote" and
 * "Footnote" do. Endings after ## split one word by sense: "Qoʻshish##tab" is the noun "Вставка",
 * while the "##btn" key among the reference texts is the verb "Вставить". The key showing o', g'
 * uses plain apostrophes on purpose, as the spelling to be corrected, so don't normalize it to ʻ.
 */
export const docRibbon: Dictionary = {
  // Home
  Bufer: ['Буфер обмена', 'Clipboard'],
  'Matnni belgilash rangi': ['Цвет выделения текста', 'Text highlight color'],
  'Registrni oʻzgartirish': ['Изменить регистр', 'Change case'],
  'Raqamlash turi: 1., a), I., koʻp darajali 1.1.': [
    'Вид нумерации: 1., a), I., многоуровневая 1.1.',
    'Numbering: 1., a), I., multilevel 1.1.',
  ],
  'Chekinishni kamaytirish': ['Уменьшить отступ', 'Decrease indent'],
  'Chekinishni oshirish': ['Увеличить отступ', 'Increase indent'],
  'Qatorlar oraligʻi': ['Межстрочный интервал', 'Line spacing'],
  'Qatorlar oraligʻi: 1': ['Межстрочный интервал: 1', 'Line spacing: 1'],
  'Qatorlar oraligʻi: 1,5': ['Межстрочный интервал: 1,5', 'Line spacing: 1.5'],
  'Qatorlar oraligʻi: 2': ['Межстрочный интервал: 2', 'Line spacing: 2'],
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
  Imlo: ['Орфография', 'Spelling'],
  'Imlo tekshiruvi (xato soʻzlar tagiga qizil chiziq)': [
    'Проверка орфографии (ошибки подчёркиваются красным)',
    'Spell check (mistakes get a red underline)',
  ],

  // Insert
  'Qoʻshish##tab': ['Вставка', 'Insert'],
  'Sahifa\nuzilishi': ['Разрыв\nстраницы', 'Page\nbreak'],
  Jadvallar: ['Таблицы', 'Tables'],
  'Jadval##table': ['Таблица', 'Table'],
  Tasvirlar: ['Рисунки', 'Pictures'],
  Rasm: ['Рисунок', 'Picture'],
  Havolalar: ['Ссылки', 'Links'],
  Tuzilma: ['Структура', 'Structure'],
  Mundarija: ['Оглавление', 'Contents'],
  'Sarlavhalardan avtomatik mundarija': [
    'Автоматическое оглавление из заголовков',
    'Automatic table of contents from headings',
  ],
  'Rasm/jadval\nnomi': ['Название\nобъекта', 'Insert\ncaption'],
  'Rasm yoki jadval nomi — avtomatik raqam bilan (1-rasm, 2-jadval)': [
    'Название рисунка или таблицы с автоматическим номером (Рисунок 1, Таблица 2)',
    'Caption of a figure or table, numbered automatically (Figure 1, Table 2)',
  ],
  Izohlar: ['Сноски', 'Notes'],
  'Sahifa\nostiga izoh': ['Обычная\nсноска', 'Insert\nfootnote'],
  'Sahifa ostiga izoh': ['Сноска внизу страницы', 'Footnote'],
  'Hujjat\noxiriga izoh': ['Концевая\nсноска', 'Insert\nendnote'],
  'Hujjat oxiriga izoh': ['Сноска в конце документа', 'Endnote'],
  Boshqa: ['Другое', 'Other'],
  Chiziq: ['Линия', 'Line'],
  Sana: ['Дата', 'Date'],
  Belgi: ['Символ', 'Symbol'],
  Xatlar: ['Рассылки', 'Mailings'],
  'Ommaviy\nxat': ['Слияние\nписем', 'Mail\nmerge'],
  'Bitta xatni Excel/CSV roʻyxatidagi har bir oluvchi uchun tayyorlash': [
    'Подготовить одно письмо для каждого получателя из списка Excel или CSV',
    'Create a letter for each recipient on an Excel or CSV list',
  ],
  Kolontitul: ['Колонтитулы', 'Header & footer'],
  'Sahifa raqamlari': ['Номера страниц', 'Page numbers'],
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
  'Paragrafdan oldin': ['Интервал перед', 'Space before'],
  'Paragrafdan keyin': ['Интервал после', 'Space after'],
  'Paragraf\nsozlamalari': ['Настройки\nабзаца', 'Paragraph\nsettings'],
  'Chekinishlar, oraliqlar, sahifalash': [
    'Отступы, интервалы, положение на странице',
    'Indents, spacing, pagination',
  ],

  // Alphabets
  'Oʻ, gʻ va tutuq belgisi': ['Oʻ, gʻ и апостроф', 'Oʻ, gʻ and the apostrophe'],
  'Oʻ, gʻ ni\ntoʻgʻrilash': ['Исправить\noʻ, gʻ', 'Fix\noʻ, gʻ'],
  "Butun hujjatda o', g' va tutuq belgisini rasmiy koʻrinishga keltirish: Oʻzbek, bogʻ, maʼno": [
    "Привести o', g' и апостроф во всём документе к официальному виду: Oʻzbek, bogʻ, maʼno",
    "Bring o', g' and the apostrophe to their official form in the whole document: Oʻzbek, bogʻ, maʼno",
  ],
  'Oʻ, gʻ yozganda oʻzi toʻgʻrilansin': ['Исправлять oʻ и gʻ при вводе', 'Correct oʻ and gʻ while typing'],
  'Yozayotganda soʻzlar oʻzi toʻgʻrilanadi: oʻ, gʻ va tutuq belgisi rasmiy koʻrinishda yoziladi': [
    'Слова исправляются сами при вводе: oʻ, gʻ и апостроф пишутся по правилам',
    'Words are corrected as you type: oʻ, gʻ and the apostrophe take their official form',
  ],
  'Yozganda\navtomatik': ['Автоматически\nпри вводе', 'Automatic\nwhile typing'],
  'Belgilangan matn, belgilanmasa butun hujjat oʻgiriladi. Internet bor boʻlsa onlayn xizmat, boʻlmasa ichki qoidalar ishlaydi; formatlash saqlanadi.':
    [
      'Преобразуется выделенный текст, а без выделения весь документ. С интернетом работает онлайн-служба, без него встроенные правила; форматирование сохраняется.',
      'Converts the selected text, or the whole document when nothing is selected. Uses the online service when there is internet, built-in rules when not; formatting stays.',
    ],
  'Belgilangan matn, belgilanmasa butun hujjat internetsiz oʻgiriladi. Havolalar, pochta manzillari va xorijiy soʻzlar oʻzgarmaydi.':
    [
      'Преобразуется выделенный текст, а без выделения весь документ, без интернета. Ссылки, почтовые адреса и иностранные слова не меняются.',
      'Converts the selected text, or the whole document when nothing is selected, offline. Links, email addresses and foreign words stay.',
    ],

  // Review
  Tekshirish: ['Рецензирование', 'Review'],
  'Imlo\ntekshiruvi': ['Проверка\nорфографии', 'Spell\ncheck'],
  'Keyingi xato': ['Следующая ошибка', 'Next mistake'],
  'Keyingi\nxato': ['Следующая\nошибка', 'Next\nmistake'],
  'Qayta tekshirish': ['Проверить заново', 'Check again'],
  'Qayta\ntekshirish': ['Проверить\nзаново', 'Check\nagain'],
  Sozlamalar: ['Настройки', 'Settings'],
  'Soʻzlar\nsoni': ['Число\nслов', 'Word\ncount'],
  Sharhlar: ['Примечания', 'Comments'],
  'Sharh\nqoʻshish': ['Добавить\nпримечание', 'Add\ncomment'],
  'Belgilangan matnga sharh': ['Примечание к выделенному тексту', 'Comment on the selected text'],
  'Barcha sharhlar oʻng tomonda': ['Все примечания справа', 'All comments on the right'],
  Tuzatishlar: ['Исправления', 'Changes'],
  'Tuzatishlarni\nkuzatish': ['Отслеживать\nисправления', 'Track\nchanges'],
  'Yozilgan va oʻchirilgan matn rang bilan belgilanadi; keyin qabul qilish yoki rad etish mumkin': [
    'Введённый и удалённый текст отмечается цветом; потом его можно принять или отклонить',
    'Inserted and deleted text is marked in color; you can accept or reject it later',
  ],
  'Oldingi tuzatish': ['Предыдущее исправление', 'Previous change'],
  'Keyingi tuzatish': ['Следующее исправление', 'Next change'],
  'Qabul\nqilish': ['Принять\nисправления', 'Accept\nchanges'],
  'Rad\netish': ['Отклонить\nисправления', 'Reject\nchanges'],

  // View
  Koʻrinish: ['Вид', 'View'],
  'Sahifa kengligi': ['По ширине страницы', 'Page width'],
  'Sahifa\nkengligi': ['По ширине\nстраницы', 'Page\nwidth'],
  Koʻrsatish: ['Показать', 'Show'],
  'Sahifa chegaralari': ['Границы страниц', 'Page boundaries'],
  'Sahifa\nchegaralari': ['Границы\nстраниц', 'Page\nboundaries'],
  'Navigatsiya\npaneli': ['Панель\nнавигации', 'Navigation\npane'],
  'Sarlavhalar roʻyxati — bosilganda oʻsha joyga oʻtiladi': [
    'Список заголовков: щёлкните, чтобы перейти к нужному месту',
    'List of headings: click one to go to it',
  ],

  // The menus of the page
  'Bu hoshiyalar orasida qogʻozda matnga joy qolmaydi': [
    'Между такими полями на бумаге не остаётся места для текста',
    'These margins leave no room for text on the paper',
  ],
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
    'The page setup is unchanged: undo affects only the text',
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
  'Topish va almashtirish': ['Найти и заменить', 'Find and replace'],
  'Hammasini belgilash': ['Выделить всё', 'Select all'],
  'Jadvalda keyingi / oldingi katak; roʻyxatda daraja': [
    'В таблице следующая / предыдущая ячейка; в списке уровень',
    'Next / previous cell in a table; level in a list',
  ],
  'Belgilar formati': ['Формат символов', 'Character format'],
  'Harflar: kichik → KATTA → Har Soʻz': [
    'Буквы: строчные → ПРОПИСНЫЕ → Каждое Слово',
    'Letters: lowercase → UPPERCASE → Each Word',
  ],
  'Oddiy matn##paragraph': ['Обычный текст', 'Normal text'],
  'Sahifa osti izohi': ['Сноска внизу страницы', 'Footnote'],
  'Hujjat oxiridagi izoh': ['Концевая сноска', 'Endnote'],
  'Sharh qoʻshish': ['Добавить примечание', 'Add comment'],
  'Tuzatishlarni kuzatish': ['Отслеживать исправления', 'Track changes'],
}
