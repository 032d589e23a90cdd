// Texts of the PDF screen.
import type { Dictionary } from '../../translate'

/**
 * Maps each Uzbek source text to a pair of strings, Russian first and English second, so the order
 * inside a pair carries meaning. The Uzbek text is itself the key: changing one letter, apostrophe
 * or dot makes a different key. A tail such as ##btn or ##bar keeps apart uses of one word, so
 * Aylantirish has three entries with different Russian wording. Names in braces must match the key
 * exactly. A form list follows its number, as in {n|файл|файла|файлов} with three Russian forms
 * against two in English. Russian sets {why} after a colon, so the inserted word needs no case
 * ending.
 */
export const pdf: Dictionary = {
  '{n} ta sahifa matni nusxalandi': ['Скопирован текст страниц: {n}', 'Text of {n} {n|page|pages} copied'],
  // Opening
  'PDF fayl nomi': ['Имя файла PDF', 'PDF file name'],
  'PDF hujjat': ['Документ PDF', 'PDF document'],
  'PDF ochilmoqda...': ['PDF открывается...', 'Opening PDF...'],
  'PDF topilmadi. Bosh sahifadan qayta oching.': [
    'PDF не найден. Откройте его снова с главной страницы.',
    'PDF not found. Open it again from the home page.',
  ],
  'PDF maʼlumoti topilmadi.': ['Содержимое PDF не найдено.', "The PDF's content was not found."],
  'PDF faylni ochib boʻlmadi: fayl buzilgan yoki PDF emas.': [
    'Не удалось открыть PDF: файл повреждён или это не PDF.',
    "Couldn't open the PDF: the file is damaged or isn't a PDF.",
  ],
  'PDF fayl buzilgan: ayrim qismlari oʻqilmadi. Sahifalarda matn, rasm yoki maydon yetishmasligi mumkin.': [
    'Файл PDF повреждён: некоторые его части не прочитаны. На страницах может не хватать текста, рисунков или полей.',
    'The PDF file is damaged: some of its parts could not be read. Text, pictures or fields may be missing on its pages.',
  ],
  'Bu PDF maxsus himoya usulidan foydalanadi': [
    'Этот PDF защищён особым способом',
    'This PDF uses a special kind of protection',
  ],
  'PDF parol bilan himoyalangan — ochilmadi.': [
    'PDF защищён паролем — он не открыт.',
    "The PDF is password-protected and wasn't opened.",
  ],
  'Parolni kiritish': ['Ввести пароль', 'Enter password'],
  'Parol bilan himoyalangan PDF': ['PDF защищён паролем', 'Password-protected PDF'],
  'Bu PDF parol bilan himoyalangan. Parolni kiriting:': [
    'Этот PDF защищён паролем. Введите пароль:',
    'This PDF is password-protected. Enter the password:',
  ],
  'Parol notoʻgʻri': ['Неверный пароль', 'Wrong password'],
  'Parol notoʻgʻri. Qaytadan kiriting:': [
    'Неверный пароль. Введите ещё раз:',
    'Wrong password. Enter it again:',
  ],
  '«{name}» paroli:': ['Пароль файла «{name}»:', 'Password of “{name}”:'],
  'Bu parol qoʻshilgan sahifalarga oʻtmaydi: ular yangi hujjat bilan birga saqlanadi.': [
    'Этот пароль не перейдёт на добавленные страницы: они сохранятся вместе с новым документом.',
    "This password doesn't carry over to the added pages: they are saved with the new document.",
  ],
  Parol: ['Пароль', 'Password'],
  Ochish: ['Открыть', 'Open'],
  'Oldingi safar saqlanmagan oʻzgarishlar tiklandi': [
    'Восстановлены изменения, не сохранённые в прошлый раз',
    'Changes left unsaved last time were restored',
  ],
  'Xato: {err}': ['Ошибка: {err}', 'Error: {err}'],
  'PDF fayl buzilgan yoki PDF emas': ['файл повреждён или это не PDF', "the file is damaged or isn't a PDF"],

  // Reading
  Koʻrish: ['Просмотр', 'View'],
  Koʻrinish: ['Вид', 'View'],
  'Koʻrish va harakat': ['Просмотр и переходы', 'View and navigation'],
  'Birinchi / oxirgi sahifa': ['Первая / последняя страница', 'First / last page'],
  'Oldingi / keyingi sahifa': ['Предыдущая / следующая страница', 'Previous / next page'],
  Panel: ['Панель', 'Panel'],
  'Sahifalar va mundarija paneli': ['Панель страниц и оглавления', 'Pages and contents panel'],
  Sahifa: ['Страница', 'Page'],
  Sahifalar: ['Страницы', 'Pages'],
  '{n}-sahifa': ['Страница {n}', 'Page {n}'],
  '{i}-sahifa, jami {n}': ['Страница {i} из {n}', 'Page {i} of {n}'],
  'Birinchi sahifa': ['Первая страница', 'First page'],
  'Oldingi sahifa': ['Предыдущая страница', 'Previous page'],
  'Keyingi sahifa': ['Следующая страница', 'Next page'],
  'Oxirgi sahifa': ['Последняя страница', 'Last page'],
  'Bu sahifani oʻqib boʻlmadi': ['Не удалось прочитать эту страницу', "This page couldn't be read"],
  Avtomatik: ['Автоматически', 'Automatic'],
  'Sahifa kengligida': ['По ширине страницы', 'Fit width'],
  'Kenglik##fit': ['По ширине', 'Width'],
  'Butun sahifa': ['Страница целиком', 'Whole page'],
  'Butun sahifa koʻrinsin': ['Показать страницу целиком', 'Show the whole page'],
  Burish: ['Повернуть', 'Rotate'],
  'Koʻrinishni burish (faylga taʼsir qilmaydi)': [
    'Повернуть вид (файл не меняется)',
    'Rotate the view (the file stays as it is)',
  ],
  'Koʻrinish burildi. Fayl oʻzgarmadi': [
    'Вид повёрнут. Файл не изменён',
    'View rotated. The file is unchanged',
  ],
  Bittalab: ['По одной', 'One by one'],
  'Uzluksiz yoki bittalab varaqlash': [
    'Листать непрерывно или по одной',
    'Scroll continuously or page by page',
  ],
  'Tungi rejim': ['Ночной режим', 'Night mode'],
  'Tungi oʻqish rejimi': ['Режим ночного чтения', 'Reading at night'],
  Matn: ['Текст', 'Text'],
  'Matnni nusxalash': ['Копировать текст', 'Copy text'],
  'Joriy sahifa matnini nusxalash': ['Копировать текст этой страницы', 'Copy the text of this page'],
  'Bu sahifada matn yoʻq (skaner yoki rasm boʻlishi mumkin)': [
    'На этой странице нет текста (возможно, это скан или рисунок)',
    'This page has no text (it may be a scan or a picture)',
  ],
  '{n}-sahifa matni nusxalandi': ['Текст страницы {n} скопирован', 'Text of page {n} copied'],
  'Nusxalab boʻlmadi': ['Не удалось скопировать', "Couldn't copy"],
  'Havolani ochish': ['Открыть ссылку', 'Open link'],
  'Brauzerda ochilsinmi?\n{url}': ['Открыть в браузере?\n{url}', 'Open in the browser?\n{url}'],
  'Bu havola turi qoʻllab-quvvatlanmaydi': [
    'Ссылки этого вида не поддерживаются',
    "This kind of link isn't supported",
  ],

  'Sahifaga oʻtish...': ['Перейти к странице...', 'Go to page...'],
  'Sahifaga oʻtish': ['Перейти к странице', 'Go to page'],
  'Sahifa raqami (1–{n})': ['Номер страницы (1–{n})', 'Page number (1–{n})'],
  'Belgilangan matn': ['Выделенный текст', 'Selected text'],
  'Nusxa olindi': ['Скопировано', 'Copied'],

  // The phone's bar
  Izoh: ['Пометки', 'Comments'],
  Imzo: ['Подпись', 'Sign'],
  'Toʻldirish va imzo': ['Заполнение и подпись', 'Fill and sign'],
  Aylantirish: ['Преобразование', 'Convert'],
  'Aylantirish##btn': ['Преобразовать', 'Convert'],
  'Aylantirish##bar': ['Экспорт', 'Convert'],
  Asboblar: ['Инструменты', 'Tools'],

  // Files dropped on the page
  'PDF yoki rasmni shu yerga tashlang': ['Перетащите PDF или рисунок сюда', 'Drop a PDF or picture here'],
  'Faqat PDF yoki rasm (JPG, PNG) qoʻshish mumkin': [
    'Можно добавить только PDF или рисунок (JPG, PNG)',
    'Only PDF files and pictures (JPG, PNG) can be added',
  ],
  '{n} ta PDF': ['{n} {n|файл|файла|файлов} PDF', '{n} {n|PDF file|PDF files}'],
  '{n} ta rasm': ['{n} {n|рисунок|рисунка|рисунков}', '{n} {n|picture|pictures}'],
  'Bu faylni nima qilamiz?': ['Что сделать с этим файлом?', 'What would you like to do with this file?'],
  'Alohida ochish': ['Открыть отдельно', 'Open separately'],
  'Shu PDFʼga qoʻshish': ['Добавить в этот PDF', 'Add to this PDF'],
  'Sahifa qoʻshish': ['Добавление страниц', 'Adding pages'],

  // Forms
  Maydonlar: ['Поля', 'Fields'],
  'Toʻldiriladigan maydonlarni koʻrsatish': ['Показать заполняемые поля', 'Show fillable fields'],
  'Bu PDFʼda toʻldiriladigan maydonlar bor ({n} ta). Maydonga bosib yozing, soʻng saqlang.': [
    'В этом PDF есть заполняемые поля ({n}). Нажмите на поле, впишите текст и сохраните.',
    'This PDF has fillable fields ({n}). Click a field, type, then save.',
  ],

  // Search and the side panel
  'Matndan qidirish': ['Найти в тексте', 'Find in text'],
  'Matndan qidirish...': ['Найти в тексте...', 'Find in text...'],
  'Qidirish##pdf': ['Найти', 'Find'],
  'Oldingi natija': ['Предыдущий результат', 'Previous result'],
  'Keyingi natija': ['Следующий результат', 'Next result'],
  'Oldingisi (Shift+Enter)': ['Предыдущий (Shift+Enter)', 'Previous (Shift+Enter)'],
  'Keyingisi (Enter)': ['Следующий (Enter)', 'Next (Enter)'],
  'Barcha natijalar roʻyxati (Ctrl+Shift+F)': [
    'Список всех результатов (Ctrl+Shift+F)',
    'List of all results (Ctrl+Shift+F)',
  ],
  'Yopish (Esc)': ['Закрыть (Esc)', 'Close (Esc)'],
  'Qidiruv natijalari': ['Результаты поиска', 'Search results'],
  'Qidiruv natijalari roʻyxati': ['Список результатов поиска', 'List of search results'],
  'Matndan qidiring (Ctrl+F) — barcha topilganlar shu yerda sahifalar boʻyicha chiqadi.': [
    'Найдите что-нибудь в тексте (Ctrl+F) — все результаты появятся здесь по страницам.',
    'Find something in the text (Ctrl+F): all results appear here, page by page.',
  ],
  'Qidirilmoqda...': ['Поиск...', 'Searching...'],
  Topilmadi: ['Не найдено', 'Not found'],
  '{n} ta natija': ['{n} {n|результат|результата|результатов}', '{n} {n|result|results}'],
  'Birinchi {n} ta koʻrsatildi': ['Показаны первые {n}', 'The first {n} are shown'],
  Mundarija: ['Оглавление', 'Contents'],
  'Ochish yoki yopish': ['Развернуть или свернуть', 'Expand or collapse'],
  'Bu PDFʼda mundarija (boʻlimlar roʻyxati) yoʻq. Sahifalarni chap paneldagi eskizlar orqali koʻring.': [
    'В этом PDF нет оглавления (списка разделов). Просматривайте страницы по эскизам на левой панели.',
    'This PDF has no contents list. Use the page thumbnails in the left panel.',
  ],

  // Saving, sharing, printing
  Saqlash: ['Сохранить', 'Save'],
  'Boshqa nom bilan saqlash...': ['Сохранить как...', 'Save as...'],
  Saqlanmagan: ['Не сохранено', 'Not saved'],
  'Oʻzgarishlar hali faylga saqlanmagan (Ctrl+S)': [
    'Изменения ещё не сохранены в файл (Ctrl+S)',
    "Changes haven't been saved to the file yet (Ctrl+S)",
  ],
  'Saqlandi: {name}': ['Сохранено: {name}', 'Saved: {name}'],
  'PDF saqlandi': ['PDF сохранён', 'PDF saved'],
  'Saqlab boʻlmadi: {err}': ['Не удалось сохранить: {err}', "Couldn't save: {err}"],
  'Imzolangan PDF': ['Подписанный PDF', 'Signed PDF'],
  'Bu PDF elektron raqamli imzo (ERI) bilan imzolangan. Izoh yoki sahifa oʻzgarishlari bilan saqlansa, bu imzo yaroqsiz boʻlib qoladi. Asl faylni saqlab qolish uchun «Boshqa nom bilan saqlash»dan foydalaning. Davom etilsinmi?':
    [
      'Этот PDF подписан электронной цифровой подписью (ЭЦП). Если сохранить его с пометками или изменёнными страницами, подпись станет недействительной. Чтобы оставить исходный файл, выберите «Сохранить как». Продолжить?',
      'This PDF is digitally signed. Saving it with comments or changed pages makes the signature invalid. To keep the original file, use “Save as”. Continue?',
    ],
  'Yuborish (Telegram, pochta...)': ['Отправить (Telegram, почта...)', 'Share (Telegram, mail...)'],
  Yuborish: ['Отправка', 'Sharing'],
  'Yuborib boʻlmadi': ['Не удалось отправить', "Couldn't share"],
  'Chop etish': ['Печать', 'Print'],
  'Chop etishga tayyorlanmoqda': ['Подготовка к печати', 'Preparing to print'],
  'Chop etishga tayyorlanmoqda...': ['Подготовка к печати...', 'Preparing to print...'],
  'Himoyalangan PDF': ['Защищённый PDF', 'Protected PDF'],
  'Bu PDF parol bilan himoyalangan. Oʻzgarishlar bilan saqlanadigan nusxa parolsiz boʻladi. Davom etilsinmi?':
    [
      'Этот PDF защищён паролем. Копия, в которой сохранятся изменения, будет без пароля. Продолжить?',
      'This PDF is protected with a password. The copy that keeps your changes will have none. Continue?',
    ],
  'Bu PDF shifrlangan. {why} uchun sahifalar rasm koʻrinishiga oʻtkazilgan nusxa yaratiladi (matnni qidirib boʻlmaydi). Davom etilsinmi?':
    [
      'Этот PDF зашифрован. Будет создана копия, где страницы стали рисунками (искать текст в ней нельзя). Действие: {why}. Продолжить?',
      "This PDF is encrypted. A copy will be made whose pages are pictures (its text can't be searched). Action: {why}. Continue?",
    ],
  'Davom etish': ['Продолжить', 'Continue'],
  'Oʻzgartirish taqiqlangan': ['Изменения запрещены', 'Changes are not allowed'],
  'Bu PDF muallifi uni oʻzgartirishni (izoh, sahifa amallari) taqiqlagan. Faylni faqat koʻrish va chop etish mumkin.':
    [
      'Автор этого PDF запретил его менять (пометки, действия со страницами). Файл можно только просматривать и печатать.',
      'The author of this PDF does not allow changes (comments, page actions). The file can only be viewed and printed.',
    ],

  // Steps back and ways out
  'Bekor qilinadigan amal yoʻq': ['Отменять нечего', 'Nothing to undo'],
  'Oxirgi amal bekor qilindi': ['Последнее действие отменено', 'The last action was undone'],
  'Oʻzgarishlarni bekor qilish': ['Отменить изменения', 'Discard changes'],
  'Saqlanmagan barcha oʻzgarishlar (izohlar, sahifa amallari, maydonlar) oʻchiriladi. Davom etilsinmi?': [
    'Все несохранённые изменения (пометки, действия со страницами, поля) будут удалены. Продолжить?',
    'All unsaved changes (comments, page actions, fields) will be discarded. Continue?',
  ],
  Qoldirish: ['Оставить', 'Keep'],
  'Oʻchirish##discard': ['Отменить изменения', 'Discard'],
  'Saqlanmagan oʻzgarishlar': ['Несохранённые изменения', 'Unsaved changes'],
  'PDFʼdagi oʻzgarishlar hali faylga saqlanmagan. Ular ilova xotirasida qoladi va keyingi safar tiklanadi.': [
    'Изменения в PDF ещё не сохранены в файл. Они останутся в памяти приложения и восстановятся в следующий раз.',
    "The changes to this PDF haven't been saved to the file yet. The app keeps them and will restore them next time.",
  ],
  'Saqlamasdan chiqish': ['Выйти без сохранения', 'Leave without saving'],

  Boshqa: ['Другое', 'Other'],

  // About the file
  Yana: ['Ещё', 'More'],
  'PDF haqida': ['О файле PDF', 'About this PDF'],
  Fayl: ['Файл', 'File'],
  Hajmi: ['Размер', 'Size'],
  'Sahifa oʻlchami': ['Размер страницы', 'Page size'],
  Sarlavha: ['Заголовок', 'Title'],
  Muallif: ['Автор', 'Author'],
  'Mavzu##pdf': ['Тема', 'Subject'],
  'Yaratgan dastur': ['Программа', 'Made with'],
  Himoya: ['Защита', 'Protection'],
  Shifrlangan: ['Зашифрован', 'Encrypted'],
  Yoʻq: ['Нет', 'None'],
  'Himoyalangan (shifrlangan) PDF': ['Защищённый (зашифрованный) PDF', 'Protected (encrypted) PDF'],

  'Bu PDF tuzilishi nostandart, uni oʻzgartirib boʻlmaydi': [
    'Этот PDF устроен нестандартно, изменить его нельзя',
    "This PDF is built in an unusual way and can't be changed",
  ],

  // Pictures as pages
  'Rasmlardan PDF': ['PDF из рисунков', 'PDF from pictures'],
  'Sahifalar qanday boʻlsin?': ['Какого размера сделать страницы?', 'What size should the pages be?'],
  'Rasm oʻlchamida': ['По размеру рисунка', 'Same as the picture'],
  'A4 sahifada': ['На листах A4', 'A4'],
}
