// Texts about what protects a PDF: passwords, blacked-out places, hidden data, fields that become part of the page.
import type { Dictionary } from '../../translate'

/**
 * Pairs Uzbek keys with Russian and English wording, in that order, for warnings, questions and
 * results around protecting a document. A line break inside a key counts as part of it, so a label
 * broken over two lines and the same label on one line are separate entries, and a change of
 * wording has to be made in both. Messages also quote button labels: the note about {n} marked
 * areas repeats “Redact marked areas”, so renaming that button means editing the note too. Counts
 * stand in brackets after the noun, as in "marked areas (3)", which spares these sentences plural
 * forms; {p} takes the page numbers.
 */
export const pdfProtect: Dictionary = {
  'Belgilangan joylar oʻchmadi, fayl oʻzgarmadi. Sahifalar: {p}': [
    'Отмеченные места не удалены, файл не изменён. Страницы: {p}',
    'The marked places were not removed, the file is unchanged. Pages: {p}',
  ],
  'Bajarib boʻlmadi: {err}': ['Не удалось выполнить: {err}', "That didn't work: {err}"],

  // Passwords
  'Parol va ruxsatlar': ['Пароль и разрешения', 'Password and permissions'],
  'Parol qoʻyish': ['Установить пароль', 'Set a password'],
  'Ochish uchun parol va ruxsatlar (chop etish, nusxalash, oʻzgartirish)': [
    'Пароль для открытия и разрешения (печать, копирование, изменение)',
    'Password to open and permissions (printing, copying, editing)',
  ],
  'Parolni olib tashlash': ['Снять пароль', 'Remove the password'],
  'Parolni olib\ntashlash': ['Снять\nпароль', 'Remove\npassword'],
  'Parolni olib tashlash (fayl muallifi ruxsat bergan boʻlsa)': [
    'Снять пароль (если автор файла это разрешил)',
    'Remove the password (if the author of the file allows it)',
  ],
  'Ochish paroli': ['Пароль для открытия', 'Password to open'],
  'Parolni takrorlang': ['Повторите пароль', 'Repeat the password'],
  'Ruxsatlarni oʻzgartirish paroli (ixtiyoriy)': [
    'Пароль для изменения разрешений (необязательно)',
    'Password to change permissions (optional)',
  ],
  'Parolni koʻrsatish': ['Показать пароль', 'Show the password'],
  'Parolni bilganlar uchun ruxsatlar': [
    'Разрешения для тех, кто знает пароль',
    'Permissions for those who know the password',
  ],
  'Matndan nusxa olish': ['Копирование текста', 'Copying text'],
  Oʻzgartirish: ['Изменение', 'Changing'],
  'Izoh va forma toʻldirish': ['Пометки и заполнение форм', 'Commenting and filling in forms'],
  'Sahifalarni tartiblash': ['Перестановка страниц', 'Arranging pages'],
  'AES-256 shifrlash. Parolni unutsangiz, faylni ochib boʻlmaydi — uni xavfsiz joyda saqlang.': [
    'Шифрование AES-256. Если забудете пароль, файл не открыть: храните его в надёжном месте.',
    "AES-256 encryption. Without the password the file can't be opened, so keep it in a safe place.",
  ],
  'Parol kiritilmadi': ['Пароль не введён', 'No password was entered'],
  'Parollar bir xil emas': ['Пароли не совпадают', "The passwords don't match"],
  'Parol qoʻyildi. Faylga yozish uchun «Saqlash»': [
    'Пароль установлен. Чтобы записать его в файл, нажмите «Сохранить»',
    'Password set. Press “Save” to write it to the file',
  ],
  'Bu PDF parol bilan himoyalanmagan': [
    'Этот PDF не защищён паролем',
    "This PDF isn't protected with a password",
  ],
  'Fayl parolsiz saqlanadi — uni istalgan kishi ocha oladi. Davom etilsinmi?': [
    'Файл будет сохранён без пароля, и открыть его сможет любой. Продолжить?',
    'The file will be saved without a password, and anyone can open it. Continue?',
  ],
  'Bu PDF himoyalangan. Chop etish oynasida «PDF sifatida saqlash» tanlansa, nusxa parolsiz boʻladi — uni istalgan kishi ocha oladi. Davom etilsinmi?':
    [
      'Этот PDF защищён. Если в окне печати выбрать «Сохранить как PDF», копия будет без пароля, и открыть её сможет любой. Продолжить?',
      'This PDF is protected. If you choose “Save as PDF” in the print dialog, the copy will have no password, and anyone can open it. Continue?',
    ],
  'Olib tashlash': ['Убрать', 'Remove'],
  'Parol olib tashlandi. Faylga yozish uchun «Saqlash»': [
    'Пароль снят. Чтобы записать изменения в файл, нажмите «Сохранить»',
    'Password removed. Press “Save” to write this to the file',
  ],

  // Blacked-out places
  'Oʻchiriladigan\njoy': ['Область\nудаления', 'Mark for\nredaction'],
  'Oʻchirilishi kerak boʻlgan matn yoki rasmni belgilash': [
    'Отметить текст или рисунок, который нужно удалить',
    'Mark text or a picture to remove',
  ],
  'Belgilanganlarni oʻchirish': ['Удалить отмеченное', 'Redact marked areas'],
  'Belgilanganlarni\noʻchirish': ['Удалить\nотмеченное', 'Redact\nmarked areas'],
  'Belgilangan joylardagi matn va rasmlarni butunlay oʻchirish': [
    'Полностью удалить текст и рисунки в отмеченных местах',
    'Permanently remove text and pictures in the marked areas',
  ],
  'Avval «Oʻchiriladigan joy» bilan belgilang': [
    'Сначала отметьте место кнопкой «Область удаления»',
    'First mark an area with “Mark for redaction”',
  ],
  '{n} ta belgilangan joydagi matn va rasmlar butunlay oʻchiriladi va qora boʻyaladi. Bu sahifalar ({p}) rasm koʻrinishiga oʻtadi — ulardagi matnni belgilab yoki qidirib boʻlmaydi. Davom etilsinmi?':
    [
      'Текст и рисунки в отмеченных местах ({n}) будут удалены навсегда и закрашены чёрным. Эти страницы ({p}) станут рисунками: их текст нельзя будет выделить или найти. Продолжить?',
      'Text and pictures in the marked areas ({n}) will be permanently removed and painted black. These pages ({p}) become pictures: their text can no longer be selected or searched. Continue?',
    ],
  'Belgilangan joylar butunlay oʻchirildi. Faylga yozish uchun «Saqlash»': [
    'Отмеченное удалено навсегда. Чтобы записать изменения в файл, нажмите «Сохранить»',
    'The marked areas were permanently removed. Press “Save” to write this to the file',
  ],
  'Oʻchirilgan soʻzlar faylning boshqa joylarida ham bor:': [
    'Удалённые слова есть и в других местах файла:',
    'The redacted words also stand elsewhere in the file:',
  ],
  'Sahifalar va maydonlarda koʻrinib turgani joyida qoladi. Kerak boʻlsa, ularni ham belgilab oʻchiring.': [
    'То, что видно на страницах и в полях, останется. Если нужно, отметьте и удалите и его.',
    'What can be seen on pages and in fields stays. If needed, mark and redact it as well.',
  ],
  'Bu ilova fayllarning ichini tekshirib boʻlmadi: {names}': [
    'Содержимое этих вложений проверить не удалось: {names}',
    "The contents of these attached files can't be checked: {names}",
  ],
  'Ulardan ham olib tashlash': ['Удалить и оттуда', 'Remove them there too'],
  'Hujjat maʼlumotlari': ['Сведения о документе', 'Document details'],
  'Koʻrinmaydigan boshqa maʼlumotlar': ['Другие скрытые данные', 'Other hidden data'],
  'Havolalar boradigan joylar nomi': ['Названия мест, куда ведут ссылки', 'Names of link destinations'],
  'Ilova qilingan fayl: {name}': ['Вложенный файл: {name}', 'Attached file: {name}'],
  '«{name}» maydoni': ['Поле «{name}»', 'Field “{name}”'],
  '{n}-sahifadagi izoh va havolalar': ['Заметки и ссылки на странице {n}', 'Comments and links on page {n}'],
  'Sahifalar nomi': ['Названия страниц', 'Page labels'],
  'fayl nomi': ['имя файла', 'file name'],
  'sahifalar: {p}': ['страницы: {p}', 'pages: {p}'],

  // Hidden data
  'Ulashishdan oldin tekshirish': ['Проверить перед отправкой', 'Check before sharing'],
  'Ulashishdan oldin\ntekshirish': ['Проверить перед\nотправкой', 'Check before\nsharing'],
  'Yashirin maʼlumotlarni (muallif, izohlar, ilova fayllar, skriptlar) topish va olib tashlash': [
    'Найти и удалить скрытые данные (автор, пометки, вложения, скрипты)',
    'Find and remove hidden data (author, comments, attachments, scripts)',
  ],
  'Fayl ichida koʻzga koʻrinmaydigan maʼlumotlar boʻlishi mumkin. Yuborishdan oldin keraksizlarini olib tashlang:':
    [
      'В файле могут быть данные, которых не видно. Удалите лишнее перед отправкой:',
      "The file may contain hidden data. Remove what isn't needed before you send it:",
    ],
  'Muallif va hujjat maʼlumotlari': ['Автор и сведения о документе', 'Author and document details'],
  'izohlar muallifi': ['автор заметок', 'author of comments'],
  'Izohlar##hidden': ['Заметки', 'Comments'],
  'Yopishqoq izohlar va belgilarga yozilgan soʻzlar. Imzo, matn va chizmalar qoladi': [
    'Заметки и слова к пометкам. Подпись, текст и рисунки останутся',
    'Notes and words attached to marks. Signatures, text and drawings stay',
  ],
  'Bu PDF elektron raqamli imzo (ERI) bilan imzolangan. Biror narsa olib tashlansa, imzo yaroqsiz boʻladi: bunday faylni odatda oʻzgartirmasdan yuboriladi.':
    [
      'Этот PDF подписан электронной подписью (ЭЦП). Если что-то удалить, подпись станет недействительной: такие файлы обычно отправляют без изменений.',
      'This PDF carries a digital signature. Removing anything makes it invalid: such files are usually sent unchanged.',
    ],
  'Diqqat: boʻyoq ostidagi yozuv faylda qolgan, uni nusxalab olish mumkin (sahifalar: {p}). Butunlay oʻchirish uchun: Himoya → «Oʻchiriladigan joy».':
    [
      'Внимание: текст под закраской остался в файле, его можно скопировать (страницы: {p}). Чтобы удалить его совсем: Защита → «Область удаления».',
      'Note: text under painted boxes is still in the file and can be copied (pages: {p}). To remove it for good: Protection → “Redaction area”.',
    ],
  'Ostidagi yozuv faqat koʻzdan yopildi: u faylda qoladi va nusxalab olinadi. Butunlay oʻchirish uchun: Himoya → «Oʻchiriladigan joy».':
    [
      'Текст под закраской не виден, но остаётся в файле, и его можно скопировать. Чтобы удалить его совсем: Защита → «Область удаления».',
      'The text underneath is only hidden from view: it stays in the file and can be copied. To remove it for good: Protection → “Redaction area”.',
    ],
  'Ilova qilingan fayllar': ['Вложенные файлы', 'Attached files'],
  'PDF ichiga joylangan boshqa fayllar': ['Другие файлы внутри PDF', 'Other files inside the PDF'],
  'Skriptlar (JavaScript)': ['Скрипты (JavaScript)', 'Scripts (JavaScript)'],
  'Fayl ochilganda bajariladigan buyruqlar': [
    'Команды, которые выполняются при открытии файла',
    'Commands that run when the file is opened',
  ],
  'Yashirin qatlamlar': ['Скрытые слои', 'Hidden layers'],
  'Koʻrinmaydigan qilib qoʻyilgan qatlamlar sozlamasi': [
    'Настройка слоёв, которые не показываются',
    "Settings of layers that aren't shown",
  ],
  'Forma maydonlari': ['Поля формы', 'Form fields'],
  'Maydonlar oddiy matnga aylanadi (yassilanadi)': [
    'Поля станут обычным текстом страницы',
    'Fields become regular text on the page',
  ],
  'Diqqat: {n} ta «oʻchiriladigan joy» hali qoʻllanmagan — avval «Belgilanganlarni oʻchirish» ni bosing.': [
    'Внимание: отмеченные места ({n}) ещё не удалены. Сначала нажмите «Удалить отмеченное».',
    "Note: marked areas ({n}) haven't been redacted yet. First press “Redact marked areas”.",
  ],
  'Tozalandi. Faylga yozish uchun «Saqlash»': [
    'Очищено. Чтобы записать изменения в файл, нажмите «Сохранить»',
    'Cleaned. Press “Save” to write this to the file',
  ],

  // Forms
  Forma: ['Форма', 'Form'],
  'CSV ga olish': ['Выгрузить в CSV', 'Export to CSV'],
  'Forma maydonlari qiymatlarini CSV jadval qilib saqlash': [
    'Сохранить значения полей формы таблицей CSV',
    'Save the values of the form fields as a CSV table',
  ],
  Yassilash: ['Сделать частью страницы', 'Flatten'],
  'Maydonlar va izohlarni sahifaning oddiy qismiga aylantirish (keyin oʻzgarmaydi)': [
    'Сделать поля и пометки обычной частью страницы (потом их не изменить)',
    "Turn fields and comments into regular page content (they can't be changed afterwards)",
  ],
  'Forma maydonlari va izohlar sahifaning oddiy qismiga aylanadi: ular koʻrinib turadi, lekin endi oʻzgartirib boʻlmaydi. Davom etilsinmi?':
    [
      'Поля формы и пометки станут обычной частью страницы: их будет видно, но изменить уже нельзя. Продолжить?',
      "Form fields and comments become regular page content: they stay visible but can't be changed any more. Continue?",
    ],
  'Yassilandi. Faylga yozish uchun «Saqlash»': [
    'Готово. Чтобы записать изменения в файл, нажмите «Сохранить»',
    'Flattened. Press “Save” to write this to the file',
  ],
  'Bu PDFʼda toʻldiriladigan maydonlar yoʻq': [
    'В этом PDF нет полей для заполнения',
    'This PDF has no fields to fill in',
  ],
  Maydon: ['Поле', 'Field'],
  Qiymat: ['Значение', 'Value'],
  'XFA forma': ['Форма XFA', 'XFA form'],
  'Bu PDF XFA formatidagi forma. Kelvara uni oddiy sahifa sifatida koʻrsatadi, maydonlarni toʻldirib boʻlmasligi mumkin. Toʻldirish kerak boʻlsa, formani yuborgan tashkilotdan oddiy PDF (AcroForm) yoki Word variantini soʻrang.':
    [
      'Этот PDF — форма в формате XFA. Kelvara показывает её как обычную страницу, заполнить поля может не получиться. Если форму нужно заполнить, попросите у организации, которая её прислала, обычный PDF (AcroForm) или вариант Word.',
      'This PDF is a form in the XFA format. Kelvara shows it as a plain page, and its fields may not take text. If it has to be filled in, ask the organization that sent it for an ordinary PDF (AcroForm) or a Word version.',
    ],
}
