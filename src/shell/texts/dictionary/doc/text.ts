// Texts of the word processor's work on text: letters, paragraphs, lists, links, search, spelling, alphabets.
import type { Dictionary } from '../../translate'

/**
 * Gives the Russian and English wording for commands, dialog fields and messages about text: case,
 * links, counting, search, lists, paragraphs, spelling and alphabets. The Uzbek wording is the
 * lookup key, and each value is a Russian, English pair in that order. Some translations are small
 * templates: a name in braces takes a value, and a form such as {n|mistake|mistakes} offers words
 * that depend on the number. Uzbek keeps the noun unchanged after a number, so the keys hold a
 * plain {n} even where a translation needs several forms.
 */
export const docText: Dictionary = {
  // Letter case
  'Avval matnni belgilang': ['Сначала выделите текст', 'Select some text first'],
  'Gap boshi katta harf bilan.': ['Как в предложениях.', 'Sentence case.'],
  'kichik harflar': ['строчные буквы', 'lowercase'],
  'KATTA HARFLAR': ['ПРОПИСНЫЕ БУКВЫ', 'UPPERCASE'],
  'Har Soʻz Katta Harf Bilan': ['Каждое Слово С Прописной', 'Capitalize Each Word'],

  // Colours and the format painter
  'Avtomatik (qora)': ['Автоматически (чёрный)', 'Automatic (black)'],
  Rangsiz: ['Без цвета', 'No color'],
  'Formatni qoʻllash uchun matnni belgilang': [
    'Выделите текст, к которому применить формат',
    'Select text to apply the formatting',
  ],

  // Pictures pasted and dropped
  'Matndagi rasmlar nusxa bilan kelmadi. Ularni bittadan nusxalang.': [
    'Рисунки из текста не скопировались. Скопируйте их по одному.',
    "The pictures in the text weren't copied. Copy them one by one.",
  ],
  'Bu yerga faqat rasm tashlash mumkin. Hujjatni «Fayl → Ochish» bilan oching.': [
    'Сюда можно перетащить только рисунки. Документ откройте через «Файл → Открыть».',
    'Only pictures can be dropped here. Open a document with “File → Open”.',
  ],

  // Links
  'Havola qoʻshish': ['Вставить ссылку', 'Insert link'],
  'Manzil (URL)': ['Адрес (URL)', 'Address (URL)'],
  'Havolani ochish': ['Открыть ссылку', 'Open link'],
  'Havolani tahrirlash': ['Изменить ссылку', 'Edit link'],
  'Havolani olib tashlash': ['Удалить ссылку', 'Remove link'],
  'Bu havolani ochib boʻlmaydi': ['Эту ссылку нельзя открыть', "This link can't be opened"],

  // Word count
  'Soʻzlar soni': ['Число слов', 'Word count'],
  Belgilangan: ['Выделенное', 'Selection'],
  'Butun hujjat': ['Весь документ', 'Whole document'],
  Sahifalar: ['Страницы', 'Pages'],
  Soʻzlar: ['Слова', 'Words'],
  'Belgilar (boʻsh joysiz)': ['Знаки (без пробелов)', 'Characters (no spaces)'],
  'Belgilar (boʻsh joy bilan)': ['Знаки (с пробелами)', 'Characters (with spaces)'],
  Paragraflar: ['Абзацы', 'Paragraphs'],

  // Find and replace
  'Katta-kichik harfni farqlash': ['Учитывать регистр', 'Match case'],
  'Faqat butun soʻz': ['Только слово целиком', 'Whole words only'],
  'Maxsus andoza': ['Регулярное выражение', 'Regular expression'],
  'Masalan: [0-9]+ — istalgan son. Almashtirishda $1, $2 — qavs ichidagi qismlar': [
    'Например: [0-9]+ — любое число. При замене $1, $2 — части в скобках',
    'For example, [0-9]+ is any number. When replacing, $1 and $2 are the parts in brackets',
  ],
  Topilmadi: ['Не найдено', 'Not found'],
  'Andozada xato': ['Ошибка в выражении', 'Error in the expression'],
  '{n} ta almashtirildi': ['Замен: {n}', '{n} replaced'],

  // Lists
  'Koʻp darajali: 1.  1.1.  1.1.1.': ['Многоуровневый: 1.  1.1.  1.1.1.', 'Multilevel: 1.  1.1.  1.1.1.'],
  'Raqamni oʻzgartirish...': ['Изменить номер...', 'Set numbering value...'],
  'Raqamni oʻzgartirish': ['Изменить номер', 'Set numbering value'],
  'Roʻyxat qaysi raqamdan boshlansin': ['Начать список с номера', 'Start the list at'],
  'Kursor raqamli roʻyxatda emas': [
    'Курсор не в нумерованном списке',
    'The cursor is not in a numbered list',
  ],

  // Paragraphs
  'Paragraf sozlamalari': ['Настройки абзаца', 'Paragraph settings'],
  'Paragraf sozlamalari...': ['Настройки абзаца...', 'Paragraph settings...'],
  Umumiy: ['Общие', 'General'],
  Tekislash: ['Выравнивание', 'Alignment'],
  Chapga: ['По левому краю', 'Align left'],
  Markazga: ['По центру', 'Center'],
  Oʻngga: ['По правому краю', 'Align right'],
  'Ikki tomonga': ['По ширине', 'Justify'],
  'Chekinish (sm)': ['Отступы (см)', 'Indentation (cm)'],
  Chapdan: ['Слева', 'Left'],
  Oʻngdan: ['Справа', 'Right'],
  'Birinchi qator': ['Первая строка', 'First line'],
  'Yoʻq##indent': ['Нет', 'None'],
  Osilgan: ['Выступ', 'Hanging'],
  'Roʻyxat bandida chekinish roʻyxat darajasi bilan belgilanadi': [
    'В списке отступ задаётся уровнем списка',
    'In a list item, indentation is set by the list level',
  ],
  Oraliq: ['Интервалы', 'Spacing'],
  'Paragrafdan oldin (pt)': ['Перед (пт)', 'Before (pt)'],
  'Paragrafdan keyin (pt)': ['После (пт)', 'After (pt)'],
  'Qatorlar oraligʻi (marta)': ['Межстрочный (множитель)', 'Line spacing (multiple)'],
  Sahifalash: ['Положение на странице', 'Pagination'],
  'Keyingi paragraf bilan bir sahifada': ['Не отрывать от следующего', 'Keep with next'],
  'Paragraf qatorlarini sahifalarga boʻlmaslik': ['Не разрывать абзац', 'Keep lines together'],
  'Yangi sahifadan boshlansin': ['С новой страницы', 'Page break before'],

  // Spelling
  'Keyingi xatoga oʻtish': ['К следующей ошибке', 'Go to the next mistake'],
  'Imlo oʻchiq': ['Орфография выключена', 'Spelling is off'],
  'Imlo tekshirilmoqda...': ['Проверка орфографии...', 'Checking spelling...'],
  'Imlo: internet ulanganda tekshiriladi': [
    'Орфография: проверка при подключении к интернету',
    'Spelling: will be checked when online',
  ],
  'Imlo: xizmat kaliti yaroqsiz': [
    'Орфография: ключ службы недействителен',
    'Spelling: the service key is not valid',
  ],
  'Imlo: {n} ta xato': ['Орфография: {n} {n|ошибка|ошибки|ошибок}', 'Spelling: {n} {n|mistake|mistakes}'],
  'Imlo: xato yoʻq': ['Орфография: ошибок нет', 'Spelling: no mistakes'],
  'Imlo: faqat oʻzbekcha matn tekshiriladi': [
    'Орфография: проверяется только узбекский текст',
    'Spelling: only Uzbek text is checked',
  ],
  'Variant topilmadi': ['Вариантов нет', 'No suggestions'],
  'Oʻtkazib yuborish': ['Пропустить', 'Ignore'],
  'Lugʻatga qoʻshish': ['Добавить в словарь', 'Add to dictionary'],
  '«{soz}» lugʻatga qoʻshildi': ['Слово «{soz}» добавлено в словарь', '“{soz}” was added to the dictionary'],
  'Imlo xatolari topilmadi': ['Орфографических ошибок не найдено', 'No spelling mistakes found'],
  'Imlo tekshiruvi oʻchirilgan': ['Проверка орфографии выключена', 'Spell check is off'],
  'Imlo tekshiruvi yoqildi': ['Проверка орфографии включена', 'Spell check is on'],
  'Imlo tekshiruvi oʻchirildi': ['Проверка орфографии отключена', 'Spell check was turned off'],
  'Bu brauzer xatolarni belgilashni qoʻllab-quvvatlamaydi': [
    'Этот браузер не умеет отмечать ошибки',
    "This browser can't mark mistakes",
  ],

  // Alphabets
  'Rus tili': ['Русский', 'Russian'],
  'Ўзбек (кирилл)': ['Узбекский (кириллица)', 'Uzbek (Cyrillic)'],
  'Oʻzbek (yangi alifbo)': ['Узбекский (новый алфавит)', 'Uzbek (new alphabet)'],
  'Belgilangan matn yangi alifboga oʻgirildi': [
    'Выделенный текст переведён на новый алфавит',
    'The selected text was converted to the new alphabet',
  ],
  'Hujjat yangi alifboga oʻgirildi': [
    'Документ переведён на новый алфавит',
    'The document was converted to the new alphabet',
  ],
  'Belgilangan matn amaldagi lotin alifbosiga oʻgirildi': [
    'Выделенный текст переведён на действующую латиницу',
    'The selected text was converted to the current Latin alphabet',
  ],
  'Hujjat amaldagi lotin alifbosiga oʻgirildi': [
    'Документ переведён на действующую латиницу',
    'The document was converted to the current Latin alphabet',
  ],
  'Belgilangan matn kirillga oʻgirildi': [
    'Выделенный текст переведён на кириллицу',
    'The selected text was converted to Cyrillic',
  ],
  'Hujjat kirillga oʻgirildi': ['Документ переведён на кириллицу', 'The document was converted to Cyrillic'],
  'Belgilangan matn lotinga oʻgirildi': [
    'Выделенный текст переведён на латиницу',
    'The selected text was converted to Latin',
  ],
  'Hujjat lotinga oʻgirildi': ['Документ переведён на латиницу', 'The document was converted to Latin'],
  '{n} ta paragraf oʻzgartirilgani uchun oʻgirilmadi': [
    'Не переведено абзацев, изменённых за это время: {n}',
    '{n} {n|paragraph|paragraphs} changed meanwhile and stayed as {n|it is|they are}',
  ],

  // Apostrophes
  '{n} ta soʻz toʻgʻrilandi: oʻ, gʻ va tutuq belgisi rasmiy koʻrinishda': [
    '{n|Исправлено|Исправлены|Исправлено} {n} {n|слово|слова|слов}: oʻ, gʻ и апостроф — в официальном виде',
    '{n} {n|word|words} corrected: oʻ, gʻ and the apostrophe in their official form',
  ],
  'Hammasi toʻgʻri — tuzatiladigan soʻz topilmadi': [
    'Всё верно: исправлять нечего',
    'All correct: there is nothing to fix',
  ],
  'Yozganda oʻ, gʻ avtomatik toʻgʻrilanadi': [
    'При вводе oʻ и gʻ исправляются автоматически',
    'oʻ and gʻ are corrected as you type',
  ],
  'Avtomatik toʻgʻrilash oʻchirildi': ['Автоисправление отключено', 'Automatic correction is off'],
}
