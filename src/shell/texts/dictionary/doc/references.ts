// Notes, contents, captions, the navigation pane, headers and letters to many people.
import type { Dictionary } from '../../translate'

/**
 * Holds the Russian and English texts for notes, contents, captions, mail merge, headers and the
 * navigation pane, keyed by Uzbek. A sentence may choose by n several times so that its words
 * agree: for hidden records, 1 gives "Не взята 1 запись, скрытая в списке." and 3 gives "Не взяты
 * 3 записи, скрытые в списке."; English switches both "record" and "was". Placeholders such as
 * {fayl}, {nomlar} and {xato} keep their Uzbek names in every language, since they are names to
 * fill in, not words to translate. Endings like "##caption" and "##btn" separate senses of one
 * Uzbek word, here "Figure" rather than "Picture" for "Rasm".
 */
export const docReferences: Dictionary = {
  'Izoh ichiga izoh qoʻshib boʻlmaydi': [
    'Внутрь сноски нельзя вставить сноску',
    "A note can't be inserted inside a note",
  ],
  'Izoh ichida sahifani uzib boʻlmaydi': [
    'Внутри сноски нельзя вставить разрыв страницы',
    "A page break can't be inserted inside a note",
  ],
  'Izoh matniga oʻtish': ['Перейти к тексту сноски', 'Go to note text'],
  'Matndagi izoh belgisiga qaytish': [
    'Вернуться к знаку сноски в тексте',
    'Go back to the note mark in the text',
  ],
  'Izohni oʻchirish##note': ['Удалить сноску', 'Delete note'],

  'Mundarija: {n} daraja': [
    'Оглавление: {n} {n|уровень|уровня|уровней}',
    'Table of contents: {n} {n|level|levels}',
  ],
  'Mundarijani yangilash': ['Обновить оглавление', 'Update table of contents'],
  'Mundarijani oʻchirish': ['Удалить оглавление', 'Remove table of contents'],
  'Mundarija yangilandi': ['Оглавление обновлено', 'Table of contents updated'],
  'Hujjatda sarlavha topilmadi': ['В документе нет заголовков', 'No headings found in the document'],
  'Sarlavhalar yoʻq — matnga «Sarlavha 1–3» uslubini bering va mundarijani yangilang': [
    'Заголовков нет: задайте тексту стили «Заголовок 1–3» и обновите оглавление',
    'No headings — apply the “Heading 1–3” styles to text and update the table of contents',
  ],

  'Rasm yoki jadval nomi': ['Подпись к рисунку или таблице', 'Figure or table caption'],
  Turi: ['Тип', 'Type'],
  'Rasm##caption': ['Рисунок', 'Figure'],
  'Jadval##caption': ['Таблица', 'Table'],
  'Formula##caption': ['Формула', 'Equation'],
  Joylashuvi: ['Положение', 'Position'],
  'Obyekt ostida': ['Под объектом', 'Below the object'],
  'Obyekt ustida': ['Над объектом', 'Above the object'],
  Nomi: ['Название', 'Name'],
  'Nomi (masalan: Tizim sxemasi)': [
    'Название (например: Схема системы)',
    'Caption text (e.g. System diagram)',
  ],
  'Raqam avtomatik qoʻyiladi va hujjatdagi tartib oʻzgarsa yangilanadi': [
    'Номер ставится автоматически и обновляется при изменении порядка',
    'The number is added automatically and updates when the order changes',
  ],
  'Qoʻshish##btn': ['Вставить', 'Insert'],

  'Ustun nomlari qaysi qatorda?': ['В какой строке названия столбцов?', 'Which row names the columns?'],
  'Roʻyxat qaysi varaqda?': ['На каком листе список?', 'Which sheet has the list?'],
  'Ommaviy xat': ['Слияние писем', 'Mail merge'],
  'Excel yoki CSV roʻyxatidagi har bir kishiga alohida xat': [
    'Отдельное письмо каждому человеку из списка Excel или CSV',
    'A separate letter for each person on an Excel or CSV list',
  ],
  'Bir xil xatni koʻp kishiga tayyorlash: Excel yoki CSV faylda har qator — bitta oluvchi, birinchi qator — ustun nomlari (masalan: Ism, Manzil, Summa).':
    [
      'Одно письмо для многих: в файле Excel или CSV каждая строка — один получатель, первая строка — названия столбцов (например: Имя, Адрес, Сумма).',
      'One letter for many recipients: in the Excel or CSV file each row is one recipient, the first row holds column names (e.g. Name, Address, Amount).',
    ],
  'Maʼlumot faylini tanlash (Excel, CSV)...': [
    'Выбрать файл данных (Excel, CSV)...',
    'Choose data file (Excel, CSV)...',
  ],
  'Boshqa fayl tanlash...': ['Выбрать другой файл...', 'Choose another file...'],
  'Roʻyxatda yashirilgan {n} ta yozuv olinmadi.': [
    '{n|Не взята|Не взяты|Не взяты} {n} {n|запись|записи|записей}, {n|скрытая|скрытые|скрытые} в списке.',
    '{n} {n|record|records} hidden in the list {n|was|were} left out.',
  ],
  '{fayl}: {n} ta yozuv': ['{fayl}: {n} {n|запись|записи|записей}', '{fayl}: {n} {n|record|records}'],
  'Maydon qoʻshish (kursor turgan joyga)': [
    'Вставить поле (в место курсора)',
    'Insert field (at the cursor)',
  ],
  'Koʻrib chiqish': ['Просмотр', 'Preview'],
  'Oldingi yozuv': ['Предыдущая запись', 'Previous record'],
  'Keyingi yozuv': ['Следующая запись', 'Next record'],
  '{i} / {n} yozuv': ['Запись {i} из {n}', 'Record {i} of {n}'],
  'Roʻyxatda bunday ustun yoʻq, joyi boʻsh qoladi: {nomlar}': [
    'В списке нет такого столбца, место останется пустым: {nomlar}',
    'The list has no such column, the place stays empty: {nomlar}',
  ],
  'Bular oddiy matn, toʻldirilmaydi: {nomlar}. Oʻrniga yuqoridagi tugma bilan maydon qoʻying.': [
    'Это обычный текст, он не заполнится: {nomlar}. Вставьте вместо него поле кнопкой выше.',
    'This is plain text and won’t be filled in: {nomlar}. Put a field in its place with a button above.',
  ],
  'Hujjatda hali maydon yoʻq — yuqoridagi tugmalar bilan qoʻshing.': [
    'В документе ещё нет полей: добавьте их кнопками выше.',
    'The document has no fields yet — insert them with the buttons above.',
  ],
  'Birlashtirib, yangi hujjat yaratish': ['Объединить в новый документ', 'Merge into a new document'],
  '{n} nusxa': ['{n} {n|копия|копии|копий}', '{n} {n|copy|copies}'],
  '{n} ta xat tayyor — yangi hujjatda ochildi': [
    'Готово: {n} {n|письмо|письма|писем}, открыто в новом документе',
    '{n} {n|letter|letters} ready — opened in a new document',
  ],
  'Faylda kamida sarlavha qatori va bitta yozuv boʻlishi kerak': [
    'В файле должны быть строка заголовков и хотя бы одна запись',
    'The file must have a header row and at least one record',
  ],
  'Faylni oʻqib boʻlmadi: {xato}': ['Не удалось прочитать файл: {xato}', "Couldn't read the file: {xato}"],
  'Ustun {n}': ['Столбец {n}', 'Column {n}'],

  'Yuqori kolontitul': ['Верхний колонтитул', 'Header'],
  'Pastki kolontitul': ['Нижний колонтитул', 'Footer'],
  'Birinchi sahifa — yuqori': ['Первая страница: верхний', 'First page: header'],
  'Birinchi sahifa — pastki': ['Первая страница: нижний', 'First page: footer'],
  'Birinchi sahifada boshqacha (masalan, muqovada kolontitul yoʻq)': [
    'Особый для первой страницы (например, на обложке колонтитула нет)',
    'Different first page (for example, none on the cover)',
  ],
  'Asl kolontitulda rasm yoki jadval bor. Bu yerda faqat matni koʻrinadi; OK bosilsa, kolontitul shu matn bilan almashtiriladi. Asl holicha qoldirish uchun «Bekor qilish»ni bosing.':
    [
      'В исходном колонтитуле есть рисунок или таблица. Здесь виден только его текст; по нажатию OK колонтитул заменится этим текстом. Чтобы оставить его как есть, нажмите «Отмена».',
      'The original header holds a picture or a table. Only its text is shown here; OK replaces the header with this text. Press “Cancel” to keep it as it is.',
    ],
  'Asl kolontitulda rasm yoki jadval bor. Sahifa raqami qoʻyilsa, undan faqat matni qoladi. Davom etilsinmi?':
    [
      'В исходном колонтитуле есть рисунок или таблица. Если поставить номер страницы, от него останется только текст. Продолжить?',
      'The original header holds a picture or a table. If you add a page number, only its text remains. Continue?',
    ],
  'Sahifa raqami': ['Номер страницы', 'Page number'],
  'Jami sahifalar': ['Всего страниц', 'Number of pages'],
  'Hujjat nomi': ['Имя документа', 'Document name'],
  'Olib tashlash': ['Убрать', 'Remove'],
  'Davom etish': ['Продолжить', 'Continue'],
  'Qalin (Ctrl+B)': ['Полужирный (Ctrl+B)', 'Bold (Ctrl+B)'],
  'Kursiv (Ctrl+I)': ['Курсив (Ctrl+I)', 'Italic (Ctrl+I)'],
  'Chapga (Ctrl+L)': ['По левому краю (Ctrl+L)', 'Left (Ctrl+L)'],
  'Markazga (Ctrl+E)': ['По центру (Ctrl+E)', 'Center (Ctrl+E)'],
  'Oʻngga (Ctrl+R)': ['По правому краю (Ctrl+R)', 'Right (Ctrl+R)'],

  Navigatsiya: ['Навигация', 'Navigation'],
  'Navigatsiya paneli': ['Панель навигации', 'Navigation pane'],
  'Sarlavhalar yoʻq. Matnga «Sarlavha 1–6» uslubini bering — bu yerda hujjat tuzilmasi koʻrinadi.': [
    'Заголовков нет. Задайте тексту стили «Заголовок 1–6»: здесь появится структура документа.',
    'No headings. Apply the “Heading 1–6” styles — the document outline will appear here.',
  ],
}
