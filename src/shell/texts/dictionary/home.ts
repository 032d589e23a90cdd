// Texts of the home screen. The names of its templates stand in templates.ts.
import type { Dictionary } from '../translate'

/**
 * Supplies the Russian and English wording, in that order, for Uzbek keys. Counted texts hold
 * plural choices after the number's name: Russian lists three forms and English two, so n = 3
 * reads "Показать ещё 3 файла" and "Show 3 more files", while the Uzbek key needs only {n} because
 * its noun does not change after a number. '{names} va {last}' closes a list, so "Word, Excel" and
 * "PDF" give "Word, Excel and PDF". The three removal questions differ only in what survives on
 * disk: nothing, a file lacking the latest changes, or the untouched original. 'Soʻnggi fayllar'
 * also stands in frame.ts with the same pair, so keep them equal.
 */
export const home: Dictionary = {
  // The start block
  'Nima qilamiz?': ['Что будем делать?', 'What would you like to do?'],
  'Yangi fayl yarating yoki kompyuterdagi faylni oching — {kinds}.': [
    'Создайте новый файл или откройте файл с компьютера — {kinds}.',
    'Create a new file or open one from your computer — {kinds}.',
  ],
  '{names} va {last}': ['{names} и {last}', '{names} and {last}'],
  'Xat, ariza, shartnoma, referat': [
    'Письма, заявления, договоры, рефераты',
    'Letters, applications, contracts, essays',
  ],
  '+ Yangi hujjat': ['+ Новый документ', '+ New document'],
  'Roʻyxat, hisob-kitob, byudjet, formulalar': [
    'Списки, расчёты, бюджеты, формулы',
    'Lists, calculations, budgets, formulas',
  ],
  '+ Yangi jadval': ['+ Новая таблица', '+ New spreadsheet'],
  'Dars, hisobot, loyiha slaydlari': [
    'Слайды для уроков, отчётов и проектов',
    'Slides for lessons, reports and projects',
  ],
  '+ Yangi taqdimot': ['+ Новая презентация', '+ New presentation'],
  'Oʻqish, izoh, imzo, forma toʻldirish': [
    'Чтение, пометки, подпись, заполнение форм',
    'Read, comment, sign, fill in forms',
  ],
  'PDF ochish': ['Открыть PDF', 'Open PDF'],
  Imzolash: ['Подписать', 'Sign'],
  Birlashtirish: ['Объединить', 'Merge'],
  'PDF qoʻshish (birlashtirish)': ['Добавить PDF (объединить)', 'Add PDF (merge)'],
  Wordʼga: ['В Word', 'To Word'],
  'PDF matnini tahrirlanadigan Word hujjatiga (.docx) oʻtkazish': [
    'Преобразовать текст PDF в редактируемый документ Word (.docx)',
    'Convert the PDF text into an editable Word document (.docx)',
  ],
  'Rasm → PDF': ['Рисунки → PDF', 'Pictures → PDF'],
  'Rasmlardan PDF': ['PDF из рисунков', 'PDF from pictures'],
  'Birlashtirilgan PDF': ['Объединённый PDF', 'Merged PDF'],
  'Faylni ochish': ['Открыть файл', 'Open a file'],
  '{types}, eski {old} — yoki faylni shu oynaga sudrab tashlang': [
    '{types}, старые {old} — или перетащите файл в это окно',
    '{types}, older {old} — or drag a file into this window',
  ],
  'Kompyuterdan tanlash': ['Выбрать на компьютере', 'Browse this computer'],
  'Faylni shu yerga tashlang': ['Отпустите файл здесь', 'Drop the file here'],
  'Bepul, reklamasiz': ['Бесплатно, без рекламы', 'Free, no ads'],
  'Roʻyxatdan oʻtish shart emas': ['Регистрация не нужна', 'No sign-up required'],
  'Internetsiz ishlaydi': ['Работает без интернета', 'Works offline'],
  'Har oʻzgarish oʻzi saqlanadi': ['Каждое изменение сохраняется само', 'Every change saves automatically'],
  'Lotin ↔ Кирилл va imlo': ['Латиница ↔ кириллица и орфография', 'Latin ↔ Cyrillic and spell check'],

  // Recent files
  'Soʻnggi fayllar': ['Недавние файлы', 'Recent files'],
  'Nomi boʻyicha qidirish...': ['Поиск по имени...', 'Search by name...'],
  'Soʻnggi fayllardan qidirish': ['Поиск в недавних файлах', 'Search recent files'],
  'Hozircha fayllar yoʻq. Yuqoridan yangi fayl yarating yoki mavjud faylni oching.': [
    'Файлов пока нет. Создайте новый файл или откройте существующий выше.',
    'No files yet. Create a new file or open an existing one above.',
  ],
  'Bu nomli fayl topilmadi.': ['Файл с таким именем не найден.', 'No file with that name.'],
  'Yana {n} ta faylni koʻrsatish': ['Показать ещё {n} {n|файл|файла|файлов}', 'Show {n} more {n|file|files}'],
  Oʻchirish: ['Удалить', 'Delete'],
  '«{name}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Bu yagona nusxa: u hech qaysi faylga yozilmagan)':
    [
      'Удалить «{name}» из списка и из памяти приложения? (Это единственная копия: она не записана ни в один файл)',
      "Remove “{name}” from the list and from the app's storage? (This is the only copy: it is in no file)",
    ],
  '«{name}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Diskdagi faylda oxirgi oʻzgarishlar yoʻq)': [
    'Удалить «{name}» из списка и из памяти приложения? (В файле на диске нет последних изменений)',
    "Remove “{name}” from the list and from the app's storage? (The file on disk lacks the latest changes)",
  ],
  '«{name}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Diskdagi asl faylga tegilmaydi)': [
    'Удалить «{name}» из списка и из памяти приложения? (Исходный файл на диске не изменится)',
    "Remove “{name}” from the list and from the app's storage? (The original file on disk stays untouched)",
  ],

  // The cloud drive
  'Google Driveʼdagi fayllarim': ['Мои файлы на Google Диске', 'My files on Google Drive'],
  Yangilash: ['Обновить', 'Refresh'],
  'Driveʼda hali Kelvara fayllari yoʻq. Hujjat yarating — u avtomatik ravishda Driveʼga saqlanadi.': [
    'На Диске пока нет файлов Kelvara. Создайте документ — он сохранится на Диск автоматически.',
    'There are no Kelvara files in your Drive yet. Create a document and it will be saved to Drive automatically.',
  ],
  'Internet yoʻq — Drive fayllari ulanganda koʻrinadi.': [
    'Нет интернета — файлы с Диска появятся после подключения.',
    "No internet — your Drive files will appear once you're online.",
  ],
  'Drive fayllarini olib boʻlmadi: {msg}': [
    'Не удалось получить файлы с Диска: {msg}',
    "Couldn't load Drive files: {msg}",
  ],
  'Driveʼdan yuklanmoqda...': ['Загрузка с Диска...', 'Downloading from Drive...'],
  'Yuklab boʻlmadi: {msg}': ['Не удалось загрузить: {msg}', "Couldn't download: {msg}"],
  '{n} ta hujjat Google Driveʼga yuborildi': [
    '{n} {n|документ отправлен|документа отправлено|документов отправлено} на Google Диск',
    '{n} {n|document|documents} sent to Google Drive',
  ],

  // Templates and official samples
  Shablonlar: ['Шаблоны', 'Templates'],
  'Hujjat shabloni': ['Шаблон документа', 'Document template'],
  'Taqdimot shabloni': ['Шаблон презентации', 'Presentation template'],
  'Jadval shabloni': ['Шаблон таблицы', 'Spreadsheet template'],
  'Rasmiy hujjat namunalari': ['Образцы официальных документов', 'Official document samples'],
  'Namunani qidirish...': ['Поиск образца...', 'Search samples...'],
  'Rasmiy hujjat namunalaridan qidirish': ['Поиск в образцах документов', 'Search document samples'],
  'Namunalar tili': ['Язык образцов', 'Sample language'],
  Hammasi: ['Все', 'All'],
  'Hech narsa topilmadi. Boshqa soʻz bilan qidirib koʻring.': [
    'Ничего не найдено. Попробуйте другое слово.',
    'Nothing found. Try a different word.',
  ],
  'Yana {n} ta namunani koʻrsatish': [
    'Показать ещё {n} {n|образец|образца|образцов}',
    'Show {n} more {n|sample|samples}',
  ],
}
