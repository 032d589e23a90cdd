// Texts of the Uzbek tools: spelling, the text service, conversion between alphabets.
import type { Dictionary } from '../translate'

/**
 * Maps Uzbek interface text to a pair of translations, Russian first and English second, so
 * swapping the two would show the wrong language. The Uzbek wording is itself the key: editing it,
 * even a letter such as ʻ or a line break, makes a different entry, which is why "Yangi alifboga"
 * and "Yangi\nalifboga" stand side by side. Names in braces, such as {err} or {packs}, recur
 * unchanged in both translations because they mark where values go. A form like
 * {n|слово|слова|слов} lists plural endings chosen by n: Russian needs three (1 слово, 2 слова, 5
 * слов), English two (1 word, 5 words).
 */
export const language: Dictionary = {
  // Dictionaries
  'Lugʻat fayli buzilgan': ['Файл словаря повреждён', 'The dictionary file is corrupted'],
  'Lugʻat fayli topilmadi': ['Файл словаря не найден', 'Dictionary file not found'],
  'Brauzer siqilgan faylni ocha olmaydi': [
    'Браузер не может распаковать файл',
    "The browser can't unpack the compressed file",
  ],
  'Notoʻgʻri fayl nomi': ['Недопустимое имя файла', 'Invalid file name'],
  'SHA-512 mos kelmadi: {name}': [
    'Контрольная сумма SHA-512 не совпала: {name}',
    'SHA-512 checksum mismatch: {name}',
  ],
  'Internet aloqasi yoʻq': ['Нет подключения к интернету', 'No internet connection'],
  'Imlo lugʻati yuklanmadi': ['Словарь орфографии не загружен', "The spelling dictionary couldn't be loaded"],

  // The text service
  'Matn xizmatining kaliti kiritilmagan': [
    'Не указан ключ текстовой службы',
    'No key for the text service has been entered',
  ],

  // Settings of the spell checker
  'Imlo tekshiruvi sozlamalari': ['Настройки проверки орфографии', 'Spelling settings'],
  'Imlo internetsiz tekshiriladi: oʻzbekcha lugʻat va qoʻshimchalar tahlili dasturning ichida. Matningiz tekshirish uchun hech qayerga yuborilmaydi.':
    [
      'Орфография проверяется без интернета: узбекский словарь и разбор окончаний встроены в программу. Для проверки ваш текст никуда не отправляется.',
      'Spelling is checked offline: an Uzbek dictionary and an analysis of endings are built in. Your text is not sent anywhere to be checked.',
    ],
  'Internet boʻlganda qoʻshimcha lugʻat paketlari ishlab chiquvchining saytidan oʻzi yuklanadi.': [
    'При наличии интернета дополнительные словари загружаются с сайта разработчика автоматически.',
    "When there is internet, further dictionary packs are downloaded from the developer's site automatically.",
  ],
  'Lugʻat yuklanmadi: {err}': ['Словарь не загружен: {err}', "The dictionary couldn't be loaded: {err}"],
  'Lugʻat yuklanmoqda...': ['Словарь загружается...', 'Loading the dictionary...'],
  'Lugʻat: {n} ta oʻzak va soʻz.': ['Словарь: основ и слов — {n}.', 'Dictionary: {n} stems and words.'],
  'Lugʻat: {n} ta oʻzak va soʻz; paketlar: {packs}.': [
    'Словарь: основ и слов — {n}; пакеты: {packs}.',
    'Dictionary: {n} stems and words; packs: {packs}.',
  ],
  'Lugʻatni yangilash': ['Обновить словарь', 'Update the dictionary'],
  'Tekshirilmoqda...': ['Проверка...', 'Checking...'],
  'Yangilab boʻlmadi: {err}': ['Не удалось обновить: {err}', "Couldn't update: {err}"],
  'Oʻrnatildi: {list}': ['Установлено: {list}', 'Installed: {list}'],
  'Lugʻat eng soʻnggi holatda ✓': ['Установлен последний словарь ✓', 'The dictionary is up to date ✓'],
  'Onlayn matn xizmatidan ham variantlar olinsin (ixtiyoriy)': [
    'Получать варианты и от онлайн-службы (необязательно)',
    'Also take suggestions from the online text service (optional)',
  ],
  'Belgilansa, xizmatga lugʻat xato deb topgan soʻzlar yuboriladi, matnni boshqa alifboga oʻgirganingizda esa toʻliq matn. Belgilanmasa va oʻz kalitingizni kiritmasangiz, hech narsa yuborilmaydi.':
    [
      'Если отмечено, службе отправляются слова, в которых словарь нашёл ошибку, а при переводе текста на другой алфавит — текст целиком. Без отметки и без собственного ключа не отправляется ничего.',
      'When ticked, words that the dictionary found wrong are sent to the service, and whole texts when you convert them to another alphabet. Without the tick and without a key of your own nothing is sent.',
    ],
  'Matn xizmati kaliti (API token)': ['Ключ текстовой службы (API-токен)', 'Text service key (API token)'],
  'Ixtiyoriy — dasturda ichki kalit bor': [
    'Необязательно — в программе есть встроенный ключ',
    'Optional — the app has a built-in key',
  ],
  'Kalitni koʻrsatish': ['Показать ключ', 'Show the key'],
  'Ulanishni tekshirish': ['Проверить соединение', 'Test the connection'],
  'Ulandi ✓ ({n} ta xato topildi)': [
    'Соединение есть ✓ (найдено ошибок: {n})',
    'Connected ✓ ({n} {n|mistake|mistakes} found)',
  ],
  'Xato: {err}': ['Ошибка: {err}', 'Error: {err}'],
  'Kalit faqat shu kompyuterda saqlanadi. Shaxsiy lugʻatda: {n} ta soʻz.': [
    'Ключ хранится только на этом компьютере. В личном словаре: {n} {n|слово|слова|слов}.',
    'The key is kept on this computer only. Your personal dictionary has {n} {n|word|words}.',
  ],
  Saqlash: ['Сохранить', 'Save'],
  Saqlandi: ['Сохранено', 'Saved'],
  'Lugʻatni tozalash': ['Очистить словарь', 'Clear the dictionary'],
  'Shaxsiy lugʻat tozalandi': ['Личный словарь очищен', 'Your personal dictionary was cleared'],

  // The new alphabet
  'Yangi alifbo': ['Новый алфавит', 'New alphabet'],
  'Yangi harflar': ['Новые буквы', 'New letters'],
  'Koʻrib chiqish': ['Просмотр', 'Preview'],
  'Sinab\nkoʻrish': ['Попробовать\nна тексте', 'Try it\nout'],
  'Matnni yozib yoki qoʻyib, yangi alifbodagi koʻrinishini darhol koʻring': [
    'Введите или вставьте текст и сразу увидите его в новом алфавите',
    'Type or paste text and see it in the new alphabet at once',
  ],
  '{harf} harfini qoʻyish (Shift bilan — bosh harf)': [
    'Вставить букву {harf} (с Shift — прописную)',
    'Insert the letter {harf} (with Shift, a capital)',
  ],
  'Harf qoʻyish uchun avval matn ichiga bosing': [
    'Чтобы вставить букву, сначала щёлкните в тексте',
    'To insert a letter, click into the text first',
  ],
  Yoʻnalish: ['Направление', 'Direction'],
  'Yangi alifboga': ['В новый алфавит', 'To the new alphabet'],
  'Amaldagi lotinga': ['В действующую латиницу', 'To the current Latin'],
  'Yangi alifboda': ['В новом алфавите', 'In the new alphabet'],
  'Amaldagi lotinda': ['В действующей латинице', 'In the current Latin'],
  Matn: ['Текст', 'Text'],
  Natija: ['Результат', 'Result'],
  'Natijani nusxalash': ['Скопировать результат', 'Copy the result'],
  'Natija nusxalandi': ['Результат скопирован', 'The result was copied'],
  'Nusxalab boʻlmadi': ['Не удалось скопировать', "Couldn't copy"],
  'Matn yozing yoki qoʻying': ['Введите или вставьте текст', 'Type or paste text'],
  'Hujjatda matn belgilangan boʻlsa, faqat oʻsha qism oʻgiriladi. Havola, pochta manzili va chet soʻzlar (Windows, Excel) oʻzgarmaydi.':
    [
      'Если в документе выделен текст, преобразуется только он. Ссылки, почтовые адреса и иностранные слова (Windows, Excel) не меняются.',
      'If text is selected in the document, only that part is converted. Links, email addresses and foreign words (Windows, Excel) stay as they are.',
    ],
  'Hujjatga qoʻllash': ['Применить к документу', 'Apply to the document'],
  'Jadvalga qoʻllash': ['Применить к таблице', 'Apply to the spreadsheet'],
  'Taqdimotga qoʻllash': ['Применить к презентации', 'Apply to the presentation'],

  // Conversion, in every editor
  'Lotin ↔ Кирилл': ['Латиница ↔ кириллица', 'Latin ↔ Cyrillic'],
  Oʻgirish: ['Преобразование', 'Conversion'],
  'Lotin →\nКирилл': ['Латиница →\nкириллица', 'Latin →\nCyrillic'],
  'Lotin yozuvini kirillga oʻgirish': ['Преобразовать латиницу в кириллицу', 'Convert Latin to Cyrillic'],
  'Кирилл →\nLotin': ['Кириллица →\nлатиница', 'Cyrillic →\nLatin'],
  'Kirill yozuvini lotinga oʻgirish': ['Преобразовать кириллицу в латиницу', 'Convert Cyrillic to Latin'],
  'Yangi\nalifboga': ['В новый\nалфавит', 'To new\nalphabet'],
  'Matnni yangi oʻzbek alifbosiga oʻgirish: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (internetsiz)': [
    'Преобразовать текст в новый узбекский алфавит: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (без интернета)',
    'Convert the text to the new Uzbek alphabet: oʻ → ö, gʻ → ğ, sh → ş, ch → ç (works offline)',
  ],
  'Amaldagi\nlotinga': ['В действующую\nлатиницу', 'To current\nLatin'],
  'Yangi alifbodagi matnni amaldagi lotin alifbosiga qaytarish (internetsiz)': [
    'Вернуть текст из нового алфавита в действующую латиницу (без интернета)',
    'Bring text in the new alphabet back to the current Latin one (works offline)',
  ],
  'Qanday ishlaydi': ['Как это работает', 'How it works'],
  'Boshqa tildagi matn': ['Текст на другом языке', 'Text in another language'],
  'Belgilangan matn oʻzbekcha emasga oʻxshaydi. Baribir harflari almashtirilsinmi?': [
    'Выделенный текст, похоже, не на узбекском. Всё равно заменить буквы?',
    "The selected text doesn't seem to be Uzbek. Change its letters all the same?",
  ],
  Almashtirilsin: ['Заменить', 'Change'],
  'Boshqa tildagi matn oʻzgarmadi': [
    'Текст на других языках не изменён',
    'Text in other languages stayed as it is',
  ],
  'Oʻgiriladigan matn topilmadi': ['Нет текста для преобразования', 'There is no text to convert'],
  'Oʻgirilmoqda...': ['Перевод на другой алфавит...', 'Converting...'],
  'onlayn xizmat': ['онлайн-служба', 'online service'],
  internetsiz: ['без интернета', 'offline'],
}
