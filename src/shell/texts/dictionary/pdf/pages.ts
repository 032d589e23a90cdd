// Texts of the PDF tools that work on pages, fields and the outline.
import type { Dictionary } from '../../translate'

/**
 * Gives the Russian and English wording, in that order, for page editing, splitting, export,
 * compression, form fields and bookmarks, looked up by the Uzbek text. Placeholders go by name,
 * not position: with a = 10 MB and b = 4 MB the compression question reads "The size is 4 MB
 * instead of 10 MB", though Uzbek names {a} first. {n} is usually a number, but in the message
 * about an added field it stands in quotes as the field's name. The empty outline message quotes
 * “Here” and “From headings”, so it must change together with `Joriy joyga` and `Sarlavhalardan`.
 * `Sana` also appears in `pdfMarks` with the same pair; keep both equal.
 */
export const pdfPages: Dictionary = {
  // Tabs
  Tartib: ['Порядок', 'Order'],
  'Joriy sahifa': ['Текущая страница', 'Current page'],
  Qismlar: ['Части', 'Parts'],

  Qoʻshish: ['Добавить', 'Insert'],

  // Single pages
  'Joriy sahifani chapga burish': ['Повернуть текущую страницу влево', 'Rotate the current page left'],
  'Joriy sahifani oʻngga burish': ['Повернуть текущую страницу вправо', 'Rotate the current page right'],
  'Joriy sahifani oʻchirish': ['Удалить текущую страницу', 'Delete the current page'],
  'Chapga##turn': ['Влево', 'Left'],
  'Oʻngga##turn': ['Вправо', 'Right'],
  'PDF qoʻshish (birlashtirish)': ['Добавить PDF (объединить)', 'Add PDF (merge)'],
  'PDF qoʻshish': ['Добавить PDF', 'Add PDF'],
  'Baribir qoʻshish': ['Всё равно добавить', 'Add anyway'],
  '«{name}» faylidan bu hujjatga oʻtmaydi:': [
    'Из файла «{name}» в этот документ не перейдут:',
    'These don’t come along from “{name}”:',
  ],
  'elektron raqamli imzo (ERI): koʻrinishi qoladi, kuchi yoʻqoladi': [
    'электронная цифровая подпись (ЭЦП): её вид останется, но сила будет утрачена',
    'the digital signature: it stays visible but is no longer valid',
  ],
  'maydonlardagi avtomatik hisoblash: hozirgi qiymatlar qoladi': [
    'автоматический расчёт в полях: останутся нынешние значения',
    'automatic calculation in fields: their present values stay',
  ],
  'skriptlar (JavaScript)': ['скрипты (JavaScript)', 'scripts (JavaScript)'],
  'XFA forma maydonlari': ['поля формы XFA', 'the fields of the XFA form'],
  'sahifalardagi matn, havolalar va maydonlar: sahifalar rasm boʻlib qoʻshiladi': [
    'текст, ссылки и поля страниц: страницы добавятся как картинки',
    'the text, links and fields of the pages: they are added as pictures',
  ],
  'Boʻsh sahifa': ['Пустая страница', 'Blank page'],
  'Joriy sahifadan keyin boʻsh sahifa qoʻshish': [
    'Добавить пустую страницу после текущей',
    'Add a blank page after the current one',
  ],
  'Sahifani burish': ['Поворот страницы', 'Rotate page'],
  'Sahifani oʻchirish': ['Удаление страницы', 'Delete page'],
  'Yagona sahifani oʻchirib boʻlmaydi': [
    'Единственную страницу нельзя удалить',
    "The only page can't be deleted",
  ],
  '{n}-sahifa oʻchirildi. Qaytarish: Sahifalar → Bekor qilish': [
    'Страница {n} удалена. Вернуть: Страницы → Отменить',
    'Page {n} deleted. To restore it: Pages → Undo',
  ],
  '{n}-sahifa oʻchirildi. Qaytarish: Ctrl+Z': [
    'Страница {n} удалена. Отменить: Ctrl+Z',
    'Page {n} deleted. Undo: Ctrl+Z',
  ],
  Birlashtirilmoqda: ['Объединение', 'Merging'],
  '{i}-rasm, jami {n}': ['Рисунок {i} из {n}', 'Picture {i} of {n}'],

  // The organiser
  'Sahifalarni boshqarish': ['Управление страницами', 'Organize pages'],
  'Sahifalarni\nboshqarish': ['Управление\nстраницами', 'Organize\npages'],
  'Tartibni oʻzgartirish uchun sahifani suring': [
    'Перетащите страницу, чтобы изменить порядок',
    'Drag a page to change the order',
  ],
  'Jami {n} ta sahifa': ['Всего страниц: {n}', 'Pages: {n}'],
  '{i} ta sahifa tanlangan, jami {n}': ['Выбрано страниц: {i} из {n}', 'Pages selected: {i} of {n}'],
  'Kamida bitta sahifa qolishi kerak': [
    'Должна остаться хотя бы одна страница',
    'At least one page must remain',
  ],

  // Parts
  'Sahifalarni ajratib olish': ['Извлечь страницы', 'Extract pages'],
  'Ajratib olish##pages': ['Извлечь', 'Extract'],
  'Sahifalar (masalan: 1-3, 7)': ['Страницы (например: 1-3, 7)', 'Pages (e.g. 1-3, 7)'],
  'Sahifalar notoʻgʻri kiritildi': ['Страницы указаны неверно', 'Invalid page numbers'],
  'PDFʼni boʻlish': ['Разделить PDF', 'Split PDF'],
  'Bitta sahifali PDFʼni boʻlib boʻlmaydi': [
    'PDF из одной страницы нельзя разделить',
    "A one-page PDF can't be split",
  ],
  'Boʻlish usuli': ['Способ', 'How to split'],
  'Har necha sahifadan': ['Через каждые несколько страниц', 'Every few pages'],
  'Koʻrsatilgan sahifalar boʻyicha': ['По указанным страницам', 'By page ranges'],
  'Har bir qismdagi sahifalar soni': ['Страниц в каждой части', 'Pages in each part'],
  'Qismlar, nuqtali vergul bilan (masalan: 1-3; 4-10)': [
    'Части через точку с запятой (например: 1-3; 4-10)',
    'Parts, separated by semicolons (e.g. 1-3; 4-10)',
  ],
  Boʻlish: ['Разделить', 'Split'],
  '{i}-qism, jami {n}': ['Часть {i} из {n}', 'Part {i} of {n}'],
  '{n} ta qism saqlandi': ['Сохранено частей: {n}', 'Parts saved: {n}'],

  // The document in another shape
  'Rasmga (JPG, PNG)': ['В рисунки (JPG, PNG)', 'To pictures (JPG, PNG)'],
  Rasmga: ['В рисунки', 'To pictures'],
  'Siqish (hajmini kichraytirish)': ['Сжать (уменьшить размер)', 'Compress (reduce size)'],
  Siqish: ['Сжать', 'Compress'],
  'PDF hajmini kichraytirish': ['Уменьшение размера PDF', 'Reduce PDF size'],
  'Rasmlar sifati': ['Качество рисунков', 'Picture quality'],
  'Yuqori — chop etish uchun': ['Высокое — для печати', 'High, for printing'],
  'Oʻrtacha — ekran va pochta uchun': ['Среднее — для экрана и почты', 'Medium, for screen and mail'],
  'Past — eng kichik hajm': ['Низкое — наименьший размер', 'Low, the smallest file'],
  'Bu PDF allaqachon ixcham, kichraytirib boʻlmadi': [
    'Этот PDF уже компактный, уменьшить не удалось',
    "This PDF is already compact and couldn't be made smaller",
  ],
  'Hajmi {a} oʻrniga {b} boʻldi. Kichraytirilgan nusxa ochilsinmi?': [
    'Размер стал {b} вместо {a}. Открыть уменьшенную копию?',
    'The size is {b} instead of {a}. Open the smaller copy?',
  ],
  'Nusxani ochish': ['Открыть копию', 'Open the copy'],
  '{name} (siqilgan)': ['{name} (сжатый)', '{name} (compressed)'],
  'Sahifalarni rasmga aylantirish': ['Страницы в рисунки', 'Pages to pictures'],
  Format: ['Формат', 'Format'],
  Aniqlik: ['Разрешение', 'Resolution'],
  'Oddiy (100 dpi)': ['Обычная (100 dpi)', 'Normal (100 dpi)'],
  'Yaxshi (150 dpi)': ['Хорошая (150 dpi)', 'Good (150 dpi)'],
  'Chop etish uchun (300 dpi)': ['Для печати (300 dpi)', 'For printing (300 dpi)'],
  '{n}-sahifa rasm uchun juda katta': [
    'Страница {n} слишком велика для рисунка',
    'Page {n} is too large for a picture',
  ],
  '{n} ta rasm saqlandi': ['Сохранено рисунков: {n}', 'Pictures saved: {n}'],

  // Fields that others fill in
  'Maydon qoʻshish': ['Добавить поле', 'Add a field'],
  'Toʻldiriladigan maydon qoʻshish: matn, belgilash katagi, sana': [
    'Добавить поле для заполнения: текст, флажок, дата',
    'Add a form field: text, check box, date',
  ],
  'Matn maydoni': ['Текстовое поле', 'Text box'],
  'Koʻp qatorli matn': ['Многострочный текст', 'Multi-line text'],
  'Belgilash katagi': ['Флажок', 'Check box'],
  Maydon: ['Поле', 'Field'],
  'Izoh##maydon': ['Примечание', 'Comment'],
  'Belgi##maydon': ['Отметка', 'Mark'],
  Sana: ['Дата', 'Date'],
  'Maydonlar roʻyxati': ['Список полей', 'List of fields'],
  'Maydon joyini sichqoncha yoki barmoq bilan belgilang': [
    'Отметьте место поля мышью или пальцем',
    'Drag to mark where the field should go',
  ],
  'Maydon nomi (CSV ustuni shu nom bilan chiqadi)': [
    'Имя поля (так же будет назван столбец CSV)',
    'Field name (also used as the CSV column name)',
  ],
  'Yordamchi matn (ixtiyoriy)': ['Подсказка (необязательно)', 'Help text (optional)'],
  'Masalan: Familiya, ism, sharif': ['Например: фамилия, имя, отчество', 'E.g. Full name'],
  'Toʻldirish majburiy': ['Обязательно для заполнения', 'Required'],
  '«{n}» maydoni qoʻshildi. Faylga yozish uchun «Saqlash»': [
    'Поле «{n}» добавлено. Чтобы записать в файл, нажмите «Сохранить»',
    'The field “{n}” was added. Press “Save” to write it to the file',
  ],
  'Bu PDFʼda toʻldiriladigan maydonlar yoʻq': [
    'В этом PDF нет полей для заполнения',
    'This PDF has no fields to fill in',
  ],
  'Maydon nomi': ['Имя поля', 'Field name'],
  'Yangi nom': ['Новое имя', 'New name'],
  'Nomini oʻzgartirish': ['Переименовать', 'Rename'],
  Variant: ['Вариант', 'Option'],
  Roʻyxat: ['Список', 'List'],
  'Oʻchiriladiganlarini belgilang.': ['Отметьте, что удалить.', 'Tick the ones to remove.'],
  'Belgilanganlarni oʻchirish##maydon': ['Удалить отмеченные', 'Remove ticked fields'],
  'Maydonlarni oʻchirish': ['Удаление полей', 'Remove fields'],
  'Nomi oʻzgartirildi. Faylga yozish uchun «Saqlash»': [
    'Имя изменено. Чтобы записать в файл, нажмите «Сохранить»',
    'The name was changed. Press “Save” to write it to the file',
  ],
  '{n} ta maydon oʻchirildi. Faylga yozish uchun «Saqlash»': [
    'Удалено полей: {n}. Чтобы записать в файл, нажмите «Сохранить»',
    'Fields removed: {n}. Press “Save” to write it to the file',
  ],

  // The outline
  'Mundarija (xatchoʻplar): qoʻshish, nomini oʻzgartirish, tartiblash, sarlavhalardan yaratish': [
    'Оглавление (закладки): добавить, переименовать, упорядочить, создать из заголовков',
    'Contents (bookmarks): add, rename, reorder, create from headings',
  ],
  'Mundarijani tahrirlash': ['Изменить оглавление', 'Edit contents'],
  'Mundarijani saqlash': ['Сохранение оглавления', 'Saving the contents'],
  'Mundarija saqlandi. Faylga yozish uchun «Saqlash»': [
    'Оглавление сохранено. Чтобы записать в файл, нажмите «Сохранить»',
    'Contents saved. Press “Save” to write them to the file',
  ],
  'Mundarija boʻsh. «Joriy joyga» bilan xatchoʻp qoʻshing yoki «Sarlavhalardan» avtomatik yarating.': [
    'Оглавление пустое. Добавьте закладку кнопкой «Сюда» или создайте его кнопкой «Из заголовков».',
    'The contents are empty. Add a bookmark with “Here”, or create them with “From headings”.',
  ],
  'Joriy joyga': ['Сюда', 'Here'],
  'Joriy sahifaga xatchoʻp qoʻshish': [
    'Добавить закладку на текущую страницу',
    'Add a bookmark to the current page',
  ],
  Sarlavhalardan: ['Из заголовков', 'From headings'],
  'Katta shriftli sarlavhalardan mundarija yaratish': [
    'Создать оглавление из заголовков крупным шрифтом',
    'Create contents from headings in large type',
  ],
  Yuqoriga: ['Выше', 'Up'],
  Pastga: ['Ниже', 'Down'],
  Tashqariga: ['На уровень выше', 'Up a level'],
  Ichkariga: ['На уровень ниже', 'Down a level'],
  Xatchoʻp: ['Закладка', 'Bookmark'],
  'Xatchoʻp nomi': ['Название закладки', 'Bookmark name'],
  'Xatchoʻp qoʻshish': ['Добавить закладку', 'Add a bookmark'],
  Nomi: ['Название', 'Name'],
  'Hozirgi mundarija oʻrniga sarlavhalardan yangisi yaratiladi. Davom etilsinmi?': [
    'Вместо нынешнего оглавления будет создано новое из заголовков. Продолжить?',
    'The current contents will be replaced with new ones created from the headings. Continue?',
  ],
  Yaratish: ['Создать', 'Create'],
  'Sarlavhalar qidirilmoqda': ['Поиск заголовков', 'Looking for headings'],
  'Sarlavha topilmadi — xatchoʻplarni qoʻlda qoʻshing': [
    'Заголовки не найдены — добавьте закладки вручную',
    'No headings found — add bookmarks manually',
  ],
}
