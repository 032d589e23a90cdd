// Texts of the frame around every work area: title bar, ribbon, File menu, recent files, and the About box.
import type { Dictionary } from '../translate'

/**
 * Pairs each Uzbek interface text, used as the key, with its Russian and then its English wording.
 * A ## suffix marks the sense of a short key: 'Hujjat##type' is the word as a file type, 'Bekor
 * qilish##undo' the undo command. Placeholders like {name}, {ext} and {apps} must keep their
 * spelling in key and translations, though their order in the sentence may differ. Privacy values
 * that begin in lower case read as continuations of a heading such as 'Imlo tekshiruvi'. The
 * {name} description and the compatibility line each have two variants, with and without
 * presentations, so a wording change usually concerns both.
 */
export const frame: Dictionary = {
  // Commands of all editors
  Qalin: ['Полужирный', 'Bold'],
  Kursiv: ['Курсив', 'Italic'],
  'Tagiga chizish': ['Подчёркнутый', 'Underline'],
  'Pastki indeks': ['Подстрочный знак', 'Subscript'],
  Havola: ['Ссылка', 'Link'],
  Kesish: ['Вырезать', 'Cut'],
  'Nusxa olish': ['Копировать', 'Copy'],
  Qoʻyish: ['Вставить', 'Paste'],
  Qaytarish: ['Вернуть', 'Redo'],
  'Bekor qilish##undo': ['Отменить', 'Undo'],
  'Oʻrtasidan chizish': ['Зачёркнутый', 'Strikethrough'],
  'Yuqori indeks': ['Надстрочный знак', 'Superscript'],
  'Shrift rangi': ['Цвет текста', 'Font color'],
  'Formatlashni tozalash': ['Очистить форматирование', 'Clear formatting'],
  'Formatni koʻchirish': ['Формат по образцу', 'Format painter'],
  'Shriftni kattalashtirish': ['Увеличить шрифт', 'Increase font size'],
  'Shriftni kichraytirish': ['Уменьшить шрифт', 'Decrease font size'],

  // Title bar, ribbon, status bar
  'Bosh sahifa': ['Главная', 'Home'],
  Kichraytirish: ['Уменьшить', 'Zoom out'],
  Kattalashtirish: ['Увеличить', 'Zoom in'],
  Masshtab: ['Масштаб', 'Zoom'],
  'Saqlash (Ctrl+S) — {name} (.{ext}): {apps}.': [
    'Сохранить (Ctrl+S) — {name} (.{ext}): {apps}.',
    'Save (Ctrl+S) — {name} (.{ext}): {apps}.',
  ],
  'PDF va boshqa formatlar — «Fayl» menyusida.': [
    'PDF и другие форматы — в меню «Файл».',
    'PDF and other formats are in the File menu.',
  ],
  'Lentani chapga surish': ['Прокрутить ленту влево', 'Scroll the ribbon left'],
  'Lentani oʻngga surish': ['Прокрутить ленту вправо', 'Scroll the ribbon right'],
  'Boshqa rang': ['Другой цвет', 'More colors'],

  // Commands of every editor
  'Faylga saqlash': ['Сохранить в файл', 'Save to the file'],
  'Boshqa nom bilan saqlash': ['Сохранить как', 'Save as'],
  'Asl oʻlcham': ['Исходный размер', 'Actual size'],
  '100%': ['100%', '100%'],
  'Sinab koʻrish': ['Попробовать', 'Try it out'],

  // Script menu
  'Lotin ↔ Кирилл oʻgirish': ['Преобразование латиница ↔ кириллица', 'Latin ↔ Cyrillic conversion'],
  'Yozuvni oʻgirish': ['Преобразовать письмо', 'Convert script'],
  'Lotin → Кирилл': ['Латиница → кириллица', 'Latin → Cyrillic'],
  'Кирилл → Lotin': ['Кириллица → латиница', 'Cyrillic → Latin'],
  'Lotin → Yangi alifbo': ['Латиница → новый алфавит', 'Latin → new alphabet'],
  'Yangi alifbo → Lotin': ['Новый алфавит → латиница', 'New alphabet → Latin'],
  'Oʻ, gʻ va tutuq belgisini toʻgʻrilash': ['Исправить oʻ, gʻ и апостроф', 'Fix oʻ, gʻ and apostrophes'],

  // File menu and recent files
  'Fayl menyusi': ['Меню «Файл»', 'File menu'],
  Orqaga: ['Назад', 'Back'],
  Holati: ['Состояние', 'Status'],
  'Hali oʻzgartirilmagan': ['Ещё не изменялся', 'Not changed yet'],
  'Saqlash formati': ['Формат сохранения', 'Save format'],
  'Avto-saqlash': ['Автосохранение', 'Autosave'],
  'Har bir oʻzgarish shu kompyuterda oʻzi saqlanadi, eski holatlar — «Versiyalar tarixi»da': [
    'Каждое изменение сохраняется на этом компьютере само, прежние состояния — в «Истории версий»',
    'Every change is saved automatically on this computer; earlier states are in Version history',
  ],
  'Soʻnggi fayllar': ['Недавние файлы', 'Recent files'],
  'Hozircha fayllar yoʻq.': ['Пока нет файлов.', 'No files yet.'],
  'fayl buzilgan': ['файл повреждён', 'damaged file'],
  'faylga yozilmagan': ['не записано в файл', 'not in the file yet'],
  'Roʻyxatdan oʻchirish': ['Убрать из списка', 'Remove from list'],
  'Bugun, {time}': ['Сегодня, {time}', 'Today, {time}'],
  'Hujjat##type': ['Документ', 'Document'],
  'Jadval##type': ['Таблица', 'Spreadsheet'],
  'Taqdimot##type': ['Презентация', 'Presentation'],

  // A file that did not open
  'Faylni ochib boʻlmadi': ['Не удалось открыть файл', "Couldn't open the file"],
  'Bu fayl parol bilan himoyalangan. Kelvara parolli fayllarni hozircha ocha olmaydi.': [
    'Этот файл защищён паролем. Kelvara пока не открывает файлы с паролем.',
    "This file is password-protected. Kelvara can't open password-protected files yet.",
  ],
  'Faylni yaratgan dasturda (masalan, Word yoki Excel) parolni olib tashlab, qaytadan saqlang.': [
    'Откройте файл в программе, где он создан (например, Word или Excel), снимите пароль и сохраните ещё раз.',
    'Open the file in the app that created it (for example, Word or Excel), remove the password and save it again.',
  ],
  'Fayl ichidagi maʼlumotni oʻqib boʻlmadi. Fayl buzilgan yoki toʻliq yuklab olinmagan boʻlishi mumkin.': [
    'Не удалось прочитать содержимое файла. Возможно, файл повреждён или загружен не полностью.',
    "The file's contents couldn't be read. The file may be damaged or not fully downloaded.",
  ],
  'Faylni qaytadan yuklab oling yoki yuborgan odamdan uni qayta yuborishini soʻrang. Boshqa dasturda ochilsa, undan .docx, .xlsx yoki .pptx qilib saqlab koʻring.':
    [
      'Загрузите файл заново или попросите отправителя прислать его ещё раз. Если он открывается в другой программе, попробуйте сохранить его оттуда как .docx, .xlsx или .pptx.',
      'Download the file again or ask the sender to send it once more. If it opens in another program, try saving it from there as .docx, .xlsx or .pptx.',
    ],
  'Tafsilot: {msg}': ['Подробности: {msg}', 'Details: {msg}'],

  // About: frame and general
  'Dastur haqida': ['О программе', 'About'],
  Umumiy: ['Общие', 'General'],
  'Nima yangi': ['Что нового', "What's new"],
  Maxfiylik: ['Конфиденциальность', 'Privacy'],
  Huquqiy: ['Правовая информация', 'Legal'],
  'Versiya {v}': ['Версия {v}', 'Version {v}'],
  'Chiqarilgan: {date}': ['Выпущена: {date}', 'Released: {date}'],
  'Kelvara nima?': ['Что такое Kelvara?', 'What is Kelvara?'],
  '{name} — oʻzbek tilidagi ofis dasturlari toʻplami: hujjatlar, jadvallar va taqdimotlar. Kompyuterda internetsiz ishlaydi, Word, Excel va PowerPoint fayllarini ochadi va saqlaydi, PDF fayllarni koʻrsatadi va tahrirlanadigan hujjatga aylantiradi. Oʻzbekcha imlo tekshiruvi va lotin ↔ kirill oʻgirish ham bor.':
    [
      '{name} — офисный пакет на узбекском языке: документы, таблицы и презентации. Он работает на компьютере без интернета, открывает и сохраняет файлы Word, Excel и PowerPoint, показывает PDF и превращает их в редактируемые документы. Есть проверка узбекской орфографии и преобразование латиница ↔ кириллица.',
      '{name} is an office suite in Uzbek: documents, spreadsheets and presentations. It works on your computer without the internet, opens and saves Word, Excel and PowerPoint files, shows PDFs and turns them into editable documents. Uzbek spell checking and Latin ↔ Cyrillic conversion are built in.',
    ],
  'Matn muharriri · .docx': ['Текстовый редактор · .docx', 'Word processor · .docx'],
  'Elektron jadval · .xlsx': ['Электронные таблицы · .xlsx', 'Spreadsheets · .xlsx'],
  'Taqdimotlar · .pptx': ['Презентации · .pptx', 'Presentations · .pptx'],
  'Oʻqish, izoh, imzo · .pdf': ['Чтение, пометки, подпись · .pdf', 'Read, comment, sign · .pdf'],
  'Rasmiy Telegram kanalimiz va saytimiz': [
    'Наш официальный канал в Telegram и сайт',
    'Our official Telegram channel and website',
  ],
  'Yangiliklar, qoʻllanmalar va yangilanishlar shu yerda eʼlon qilinadi. Savol, taklif va xatolar haqidagi xabarlaringizni kutamiz.':
    [
      'Здесь выходят новости, руководства и обновления. Ждём ваших вопросов, предложений и сообщений об ошибках.',
      'News, guides and updates are announced here. Questions, suggestions and bug reports are welcome.',
    ],
  'Telegram kanalimiz': ['Наш канал в Telegram', 'Our Telegram channel'],
  'Rasmiy sayt: {host}': ['Официальный сайт: {host}', 'Official website: {host}'],

  // About: features
  Imkoniyatlar: ['Возможности', 'Features'],
  'Word (.docx), Excel (.xlsx) va PowerPoint (.pptx) fayllari bilan mos': [
    'Совместим с файлами Word (.docx), Excel (.xlsx) и PowerPoint (.pptx)',
    'Compatible with Word (.docx), Excel (.xlsx) and PowerPoint (.pptx) files',
  ],
  'Eski .doc, .xls va .ppt fayllarini ham ochadi': [
    'Открывает и старые файлы .doc, .xls и .ppt',
    'Also opens older .doc, .xls and .ppt files',
  ],
  'PDF: oʻqish, matndan qidirish, mundarija, tungi rejim': [
    'PDF: чтение, поиск по тексту, оглавление, ночной режим',
    'PDF: reading, text search, table of contents, night mode',
  ],
  'PDFʼga izoh, marker, yopishqoq izoh va qoʻlda chizish': [
    'Пометки, маркер, заметки и рисование от руки в PDF',
    'Comments, highlights, sticky notes and freehand drawing in PDFs',
  ],
  'PDF formalarini toʻldirish va imzo qoʻyish (chizish, yozish yoki rasmdan)': [
    'Заполнение форм PDF и подпись (от руки, текстом или с рисунка)',
    'Fill in PDF forms and sign (draw, type or from a picture)',
  ],
  'PDF sahifalari: tartiblash, burish, oʻchirish, birlashtirish, boʻlish, siqish': [
    'Страницы PDF: порядок, поворот, удаление, объединение, разделение, сжатие',
    'PDF pages: reorder, rotate, delete, merge, split, compress',
  ],
  'PDF ↔ rasm (JPG, PNG) va PDFʼni tahrirlanadigan Word hujjatiga aylantirish': [
    'PDF ↔ рисунки (JPG, PNG) и превращение PDF в редактируемый документ Word',
    'PDF ↔ pictures (JPG, PNG) and converting PDFs to editable Word documents',
  ],
  'Toʻliq internetsiz ishlash': ['Полная работа без интернета', 'Works fully offline'],
  'Internetsiz imlo tekshiruvi (oʻzbekcha lugʻat)': [
    'Проверка орфографии без интернета (узбекский словарь)',
    'Offline spell check (Uzbek dictionary)',
  ],
  'Lotin ↔ kirill oʻgirish': ['Преобразование латиница ↔ кириллица', 'Latin ↔ Cyrillic conversion'],
  'Google Driveʼga avtomatik saqlash': [
    'Автоматическое сохранение на Google Диск',
    'Automatic saving to Google Drive',
  ],
  'Versiyalar va avtomatik tiklash': [
    'История версий и автоматическое восстановление',
    'Version history and auto-recovery',
  ],
  'Tayyor shablonlar': ['Готовые шаблоны', 'Ready-made templates'],
  'PDF formatida saqlash': ['Сохранение в PDF', 'Save as PDF'],
  'Oson chop etish: kitobcha, orqa-oldi, varaqqa 2 yoki 4 sahifa': [
    'Удобная печать: брошюра, двусторонняя, 2 или 4 страницы на листе',
    'Easy printing: booklet, double-sided, 2 or 4 pages per sheet',
  ],
  'Interfeys: oʻzbekcha, ruscha, inglizcha': [
    'Интерфейс на узбекском, русском и английском',
    'Interface in Uzbek, Russian and English',
  ],

  // About: maker and system
  'Ishlab chiquvchi va aloqa': ['Разработчик и контакты', 'Developer and contacts'],
  'Ishlab chiquvchi': ['Разработчик', 'Developer'],
  STIR: ['ИНН', 'TIN'],
  Rahbar: ['Руководитель', 'Director'],
  Manzil: ['Адрес', 'Address'],
  Telefon: ['Телефон', 'Phone'],
  'Dastur haqida maʼlumot': ['Сведения о программе', 'App information'],
  Versiya: ['Версия', 'Version'],
  'Chiqarilgan sana': ['Дата выпуска', 'Release date'],
  Tizim: ['Система', 'System'],
  Turi: ['Тип', 'Type'],
  'Koʻchma (portable) versiya': ['Переносная (portable) версия', 'Portable version'],
  'Ishlab chiqish rejimi': ['Режим разработки', 'Development mode'],
  'Yangilanishlarni tekshirish': ['Проверить обновления', 'Check for updates'],
  'Internet boʻlganda dastur yangi versiyani oʻzi ham tekshiradi.': [
    'При наличии интернета программа и сама проверяет новые версии.',
    "When you're online, the app also checks for new versions on its own.",
  ],
  'Dasturning bu qismini yuklab boʻlmadi': [
    'Не удалось загрузить эту часть программы',
    "This part of the program couldn't be loaded",
  ],
  'Yangilanish modulini yuklab boʻlmadi': [
    'Не удалось загрузить модуль обновлений',
    "Couldn't load the update module",
  ],

  // About: what is new
  'Yuklanmoqda...': ['Загрузка...', 'Loading...'],
  'Yangi versiya: {v}': ['Новая версия: {v}', 'New version: {v}'],
  'Batafsil va yangilash': ['Подробнее и обновить', 'Details and update'],
  'Oʻzgarishlar tarixi topilmadi.': ['История изменений не найдена.', 'Change history not found.'],
  'Versiya {v} (oʻrnatilgan)': ['Версия {v} (установлена)', 'Version {v} (installed)'],
  'Keyingi yangiliklar:': ['Следите за новостями:', 'Stay up to date:'],

  // About: privacy
  'Hujjatlaringiz kompyuteringizda qoladi': [
    'Ваши документы остаются на вашем компьютере',
    'Your documents stay on your computer',
  ],
  'Dastur hujjatlaringizni ishlab chiquvchining serverlariga yubormaydi, reklama koʻrsatmaydi va sizni kuzatmaydi. Oʻrnatilgan dastur faqat anonim foydalanish statistikasini (dastur nechta qurilmada ishlayotganini) yuboradi, uni oʻchirib qoʻyish mumkin.':
    [
      'Программа не отправляет ваши документы на серверы разработчика, не показывает рекламу и не следит за вами. Установленная программа отправляет только анонимную статистику (на скольких устройствах она работает), и её можно отключить.',
      "The app never sends your documents to the developer's servers, shows no ads and does not track you. The installed app only sends anonymous usage statistics (how many devices run it), and you can switch them off.",
    ],
  'Internetga faqat quyidagi hollarda ulanadi': [
    'К интернету программа подключается только в этих случаях',
    'The app connects to the internet only in these cases',
  ],
  'Imlo tekshiruvi': ['Проверка орфографии', 'Spell check'],
  'ichki lugʻat bilan internetsiz ishlaydi, matningiz hech qachon yuborilmaydi; internet boʻlganda faqat lugʻat toʻplamlari yuklab olinadi.':
    [
      'работает без интернета со встроенным словарём, ваш текст никогда не отправляется; при наличии интернета загружаются только пакеты словаря.',
      'works offline with the built-in dictionary, your text is never sent; when online, only dictionary packs are downloaded.',
    ],
  'Onlayn matn xizmati': ['Онлайн-служба обработки текста', 'Online text service'],
  'ixtiyoriy. Imlo sozlamalarida yoqilgan va internet bor boʻlsa, xizmatga faqat lugʻat xato deb belgilagan soʻzlar (qoʻshimcha takliflar uchun) va lotin ↔ kirill oʻgirishda oʻgirilayotgan matn yuboriladi. Internetsiz hech narsa yuborilmaydi.':
    [
      'необязательна. Если она включена в настройках орфографии и есть интернет, службе отправляются только слова, которые словарь счёл ошибочными (для дополнительных вариантов), и текст, который преобразуется между латиницей и кириллицей. Без интернета ничего не отправляется.',
      'optional. When it is switched on in the spelling settings and you are online, it receives only the words that the dictionary marked as misspelled (for extra suggestions) and, for Latin ↔ Cyrillic conversion, the text being converted. Offline, nothing is sent.',
    ],
  'faqat Google hisobingizga kirganingizdan keyin. Dastur «drive.file» ruxsatidan foydalanadi: faqat oʻzi yaratgan fayllarni koʻradi va oʻzgartiradi. Istalgan payt hisobdan chiqish mumkin.':
    [
      'только после входа в ваш аккаунт Google. Программа использует разрешение «drive.file»: она видит и меняет только те файлы, которые создала сама. Выйти из аккаунта можно в любой момент.',
      'only after you sign in with your Google account. The app uses the “drive.file” permission: it sees and changes only the files it created itself. You can sign out at any time.',
    ],
  Yangilanishlar: ['Обновления', 'Updates'],
  'internet boʻlganda dastur yangi versiya bor-yoʻqligini soʻraydi; hujjatlar va shaxsiy maʼlumotlar yuborilmaydi. Yangi versiya faqat sizning roziligingiz bilan yuklab olinadi va oʻrnatiladi.':
    [
      'при наличии интернета программа спрашивает, есть ли новая версия; документы и личные данные не отправляются. Новая версия загружается и устанавливается только с вашего согласия.',
      'when online, the app asks whether there is a new version; no documents or personal data are sent. A new version is downloaded and installed only with your consent.',
    ],
  'Anonim statistika': ['Анонимная статистика', 'Anonymous statistics'],
  'oʻrnatilgan dastur kuniga koʻpi bilan bir marta kichik xabar yuboradi: dastur oʻzi tanlagan tasodifiy raqam (qurilmadan olinmagan), dastur va tizim versiyasi, til va oʻrnatish turi. Ism, e-pochta, hujjatlar, fayl nomlari va hisob maʼlumotlari yuborilmaydi, IP manzil saqlanmaydi. Maqsad — dastur nechta qurilmada ishlayotganini va yangilanishlar qanchalik tarqalganini bilish.':
    [
      'установленная программа не чаще раза в день отправляет короткое сообщение: случайное число, которое она выбрала сама (не взятое с устройства), версии программы и системы, язык и тип установки. Имя, почта, документы, имена файлов и данные аккаунтов не отправляются, IP-адрес не хранится. Цель — знать, на скольких устройствах работает программа и как расходятся обновления.',
      'at most once a day the installed app sends a small message: a random number it made itself (not taken from the device), the app and system versions, the language and the installation type. No name, email, documents, file names or account data are sent, and no IP address is kept. The purpose is to know how many devices run the app and how widely updates are installed.',
    ],
  Havolalar: ['Ссылки', 'Links'],
  'sayt va boshqa havolalar tizim brauzerida ochiladi.': [
    'сайт и другие ссылки открываются в системном браузере.',
    'the website and other links open in the system browser.',
  ],
  'Anonim foydalanish statistikasini yuborish': [
    'Отправлять анонимную статистику использования',
    'Send anonymous usage statistics',
  ],
  'Anonim statistika yoqildi': ['Анонимная статистика включена', 'Anonymous statistics turned on'],
  'Anonim statistika oʻchirildi — boshqa yuborilmaydi': [
    'Анонимная статистика отключена — больше не отправляется',
    'Anonymous statistics turned off — nothing more will be sent',
  ],
  'Toʻliq matn:': ['Полный текст:', 'Full text:'],
  'Maxfiylik siyosati': ['Политика конфиденциальности', 'Privacy policy'],

  // About: legal
  'Dasturni ishlab chiqqan va tarqatuvchi: {name}.': [
    'Разработчик и распространитель программы: {name}.',
    'Developed and distributed by {name}.',
  ],
  'Foydalanish shartlari:': ['Условия использования:', 'Terms of use:'],
  Shartlar: ['Условия', 'Terms'],
  'Uchinchi tomon komponentlari': ['Сторонние компоненты', 'Third-party components'],
  'Litsenziyalar roʻyxati topilmadi.': ['Список лицензий не найден.', 'The list of licenses was not found.'],
  'Shrift.': ['Шрифт.', 'Font.'],
  'Excel fayllarini oʻqish.': ['Чтение файлов Excel.', 'Reads Excel files.'],
  'ZIP arxivlarni ochish va yozish.': ['Чтение и запись архивов ZIP.', 'Reads and writes ZIP archives.'],
  'PDF fayllarni koʻrsatish va Wordʼga aylantirish.': [
    'Показ файлов PDF и превращение их в Word.',
    'Shows PDF files and converts them to Word.',
  ],
  'PDFʼga izoh va imzo yozish, sahifalar bilan ishlash.': [
    'Пометки и подписи в PDF, работа со страницами.',
    'Writes comments and signatures into PDFs and edits pages.',
  ],
  'Savdo belgilari': ['Товарные знаки', 'Trademarks'],
  'Microsoft, Word, Excel va PowerPoint — Microsoft Corporation kompaniyasining savdo belgilari. Dastur bu kompaniya bilan bogʻliq emas, u tomonidan maʼqullanmagan va homiylik qilinmagan. Fayl formatlari bilan moslik faqat foydalanuvchilarga qulaylik uchun.':
    [
      'Microsoft, Word, Excel и PowerPoint — товарные знаки корпорации Microsoft. Программа не связана с этой компанией, не одобрена и не спонсируется ею. Совместимость с форматами файлов — только для удобства пользователей.',
      'Microsoft, Word, Excel and PowerPoint are trademarks of Microsoft Corporation. The app is not affiliated with, endorsed or sponsored by it. Compatibility with its file formats is offered only for the convenience of users.',
    ],
  '{name} — oʻzbek tilidagi ofis dasturlari toʻplami: hujjatlar va jadvallar. Kompyuterda internetsiz ishlaydi, Word va Excel fayllarini ochadi va saqlaydi. Oʻzbekcha imlo tekshiruvi va lotin ↔ kirill oʻgirish ham bor.':
    [
      '{name} — офисный пакет на узбекском языке: документы и таблицы. Он работает на компьютере без интернета, открывает и сохраняет файлы Word и Excel. Есть проверка узбекской орфографии и преобразование латиница ↔ кириллица.',
      '{name} is an office suite in Uzbek: documents and spreadsheets. It works on your computer without the internet, and opens and saves Word and Excel files. It also checks Uzbek spelling and converts Latin ↔ Cyrillic.',
    ],
  'Word (.docx) va Excel (.xlsx) fayllari bilan mos': [
    'Совместим с файлами Word (.docx) и Excel (.xlsx)',
    'Works with Word (.docx) and Excel (.xlsx) files',
  ],
}
