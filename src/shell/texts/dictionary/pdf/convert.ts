// Texts of the tools that turn PDF files into other documents, read scans and compare.
import type { Dictionary } from '../../translate'

/**
 * Holds the wording for conversion to Word and Excel, text recognition, comparison and batch work,
 * as Uzbek keys with a Russian and English pair. Keys match character by character, so the letters
 * ʻ and ʼ must not become a plain apostrophe, and rewording a key means changing its callers too.
 * Counts mostly stand after a colon, as in "Tables restored: 3.", which spares both languages a
 * plural form. Some entries are halves of one message: the advice ending "When it is ready:" is
 * left open for the quoted “Save → Word (.docx)”. The notice about removed headers has two
 * variants, depending on whether page numbering was turned on.
 */
export const pdfConvert: Dictionary = {
  // The tab of these tools
  'Boshqa formatga': ['В другой формат', 'To another format'],
  Skaner: ['Скан', 'Scan'],
  Fayllar: ['Файлы', 'Files'],

  // To Word
  'Wordʼga aylantirish': ['Преобразовать в Word', 'Convert to Word'],
  Wordʼga: ['В Word', 'To Word'],
  'Wordʼga aylantirilmoqda': ['Преобразование в Word', 'Converting to Word'],
  'Hujjatni ochish': ['Открыть документ', 'Open document'],
  'Hujjat «Soʻnggi fayllar» roʻyxatiga qoʻshildi': [
    'Документ добавлен в список «Недавние файлы»',
    'The document was added to the list of recent files',
  ],
  'Aylantirib boʻlmadi': ['Не удалось преобразовать', "Couldn't convert"],
  'PDFʼdan matn olib boʻlmadi: {err}': [
    'Не удалось получить текст из PDF: {err}',
    "Couldn't extract text from the PDF: {err}",
  ],
  '{n} ta sahifa tahrirlanadigan hujjatga oʻtkazildi.': [
    'Страниц перенесено в редактируемый документ: {n}.',
    'Pages converted to an editable document: {n}.',
  ],
  '{n} ta sahifada tanib olinadigan matn yoʻq (skaner yoki rasm) — ular rasm sifatida qoʻshildi, matnini tahrirlab boʻlmaydi.':
    [
      'Страниц без распознаваемого текста (скан или рисунок): {n} — они добавлены как рисунки, их текст нельзя править.',
      "Pages without readable text (scans or pictures): {n}. They were added as pictures, and their text can't be edited.",
    ],
  '{n} ta jadval tiklandi.': ['Таблиц восстановлено: {n}.', 'Tables restored: {n}.'],
  '{n} ta rasm asl oʻlchamida olindi.': [
    'Рисунков перенесено в исходном размере: {n}.',
    'Pictures extracted in original size: {n}.',
  ],
  'Har sahifada takrorlangan kolontitul va sahifa raqamlari matndan olib tashlandi (sahifa raqamlash yoqildi).':
    [
      'Повторяющиеся колонтитулы и номера страниц убраны из текста (нумерация страниц включена).',
      'Repeated headers, footers and page numbers were taken out of the text (page numbering is on).',
    ],
  'Har sahifada takrorlangan kolontitul va sahifa raqamlari matndan olib tashlandi.': [
    'Повторяющиеся колонтитулы и номера страниц убраны из текста.',
    'Repeated headers, footers and page numbers were taken out of the text.',
  ],
  'Murakkab bezaklar (ustunlar, chizmalar) soddalashtirilishi mumkin — hujjatni koʻzdan kechiring. Tayyor boʻlgach':
    [
      'Сложное оформление (колонки, чертежи) может упроститься — просмотрите документ. Когда всё готово:',
      'Complex layouts (columns, drawings) may be simplified, so please review the document. When it is ready:',
    ],
  '«Saqlash → Word (.docx)»': ['«Сохранить → Word (.docx)»', '“Save → Word (.docx)”'],

  // To Excel
  'Excelʼga (jadvallar)': ['В Excel (таблицы)', 'To Excel (tables)'],
  Excelʼga: ['В Excel', 'To Excel'],
  'Jadvallar qidirilmoqda': ['Поиск таблиц', 'Looking for tables'],
  'Bu sahifalarda jadval topilmadi. Skaner qilingan hujjatda avval matnni tanib oling.': [
    'На этих страницах таблиц не найдено. В сканированном документе сначала распознайте текст.',
    'No tables were found on these pages. In a scanned document, recognize the text first.',
  ],
  '{n}-jadval': ['Таблица {n}', 'Table {n}'],
  Jadvallar: ['Таблицы', 'Tables'],
  'Har bir jadval alohida varaqda': ['Каждая таблица на своём листе', 'Each table on its own sheet'],
  'Hammasi bitta varaqda': ['Все на одном листе', 'All on one sheet'],
  'Sahifalar (masalan: 1-3, 7)': ['Страницы (например: 1-3, 7)', 'Pages (e.g. 1-3, 7)'],
  Varaqlar: ['Листы', 'Sheets'],
  'Sahifalar notoʻgʻri yozilgan': ['Страницы указаны неверно', 'Invalid page numbers'],

  // Recognizing text
  'Matnni tanib olish (OCR)': ['Распознать текст (OCR)', 'Recognize text (OCR)'],
  'Matnni tanib\nolish': ['Распознать\nтекст', 'Recognize\ntext'],
  'Matnni tanib olish': ['Распознать текст', 'Recognize text'],
  'Skaner qilingan sahifalardagi matnni tanib olish: keyin uni qidirish va nusxalash mumkin': [
    'Распознать текст на сканах: потом его можно искать и копировать',
    'Recognize text on scanned pages so that it can be searched and copied',
  ],
  'Matn tanib olinmoqda': ['Распознавание текста', 'Recognizing text'],
  'Tanlangan sahifalarda tanib olinadigan yangi matn topilmadi.': [
    'На выбранных страницах нового текста для распознавания не найдено.',
    'No new text to recognize was found on these pages.',
  ],
  '{n} ta soʻz tanib olindi. Endi matnni qidirish va nusxalash mumkin. Faylga yozish uchun «Saqlash»': [
    'Распознано слов: {n}. Теперь текст можно искать и копировать. Чтобы записать в файл — «Сохранить»',
    'Words recognized: {n}. The text can now be searched and copied. “Save” writes it to the file',
  ],
  'Matnni tanib boʻlmadi: {err}': [
    'Не удалось распознать текст: {err}',
    "Couldn't recognize the text: {err}",
  ],
  'Oʻzbekcha, lotin yozuvi': ['Узбекский, латиница', 'Uzbek, Latin script'],
  'Oʻzbekcha, kirill yozuvi': ['Узбекский, кириллица', 'Uzbek, Cyrillic script'],
  'Oʻzbekcha, lotin va kirill yozuvi': [
    'Узбекский, латиница и кириллица',
    'Uzbek, Latin and Cyrillic scripts',
  ],
  Inglizcha: ['Английский', 'English'],
  'Oʻzbekcha (lotin) va inglizcha': ['Узбекский (латиница) и английский', 'Uzbek (Latin) and English'],
  'Hujjat tili': ['Язык документа', 'Document language'],
  'Matni bor sahifalar oʻzgarmaydi. Bir sahifa bir necha soniya oladi.': [
    'Страницы с текстом не изменятся. Одна страница занимает несколько секунд.',
    'Pages that have text stay as they are. A page takes a few seconds.',
  ],
  'Tanib olish': ['Распознать', 'Recognize'],
  'Bu hujjat skanerga oʻxshaydi: matnini qidirib boʻlmaydi.': [
    'Похоже, это скан: его текст нельзя искать.',
    "This looks like a scan: its text can't be searched.",
  ],

  // Comparing
  'Ikki PDFʼni solishtirish': ['Сравнить два PDF', 'Compare two PDFs'],
  Solishtirish: ['Сравнение', 'Comparison'],
  'Hujjatning oldingi nusxasi bilan soʻzma-soʻz solishtirish': [
    'Сравнить слово за словом с прежней версией документа',
    'Compare word by word with an earlier version of the document',
  ],
  '{n} ta oʻzgarish': ['Изменений: {n}', 'Changes: {n}'],
  'Matnda oʻzgarish yoʻq': ['В тексте нет изменений', 'The text has no changes'],
  '«{name}» bilan solishtirildi': ['Сравнение с «{name}»', 'Compared with “{name}”'],
  'Solishtirish yopildi. Uni «Aylantirish» boʻlimidan qayta boshlang.': [
    'Сравнение закрыто. Начните его снова на вкладке «Преобразование».',
    'The comparison was closed. You can start it again from the “Convert” tab.',
  ],
  'Solishtirib boʻlmadi: {err}': ['Не удалось сравнить: {err}', "Couldn't compare: {err}"],
  'Hujjatlardan birida matn yoʻq. Skaner boʻlsa, avval matnni tanib oling.': [
    'В одном из документов нет текста. Если это скан, сначала распознайте текст.',
    'One of the documents has no text. If it is a scan, recognize its text first.',
  ],

  // Many files at once
  'Koʻp fayl bilan ishlash': ['Работа с несколькими файлами', 'Work on many files'],
  'Koʻp fayl': ['Много файлов', 'Many files'],
  'Bir amalni koʻp PDF faylga birdan qoʻllash': [
    'Применить одно действие сразу ко многим файлам PDF',
    'Do one thing to many PDF files at once',
  ],
  Amal: ['Действие', 'Action'],
  'Hajmini kichraytirish': ['Уменьшить размер', 'Make smaller'],
  'Sahifalarni raqamlash': ['Пронумеровать страницы', 'Number the pages'],
  'Suv belgisi qoʻyish': ['Поставить водяной знак', 'Add a watermark'],
  'Suv belgisi matni': ['Текст водяного знака', 'Text of the watermark'],
  'Yashirin maʼlumotlardan tozalash': ['Очистить от скрытых данных', 'Remove hidden data'],
  'Skanerlardagi matnni tanib olish': ['Распознать текст сканов', 'Recognize the text of scans'],
  'parol kiritilmadi': ['пароль не введён', 'no password was given'],
  'Asl fayllar oʻzgarmaydi: natijalar alohida, bir nechta boʻlsa bitta ZIP faylda saqlanadi.': [
    'Исходные файлы не изменятся: результаты сохраняются отдельно, несколько файлов — в одном ZIP.',
    'The files themselves stay as they are: the results are saved apart, several of them in one ZIP file.',
  ],
  'Fayllarni tanlash': ['Выбрать файлы', 'Choose files'],
  'Avval matnni yozing': ['Сначала введите текст', 'Write the text first'],
  'Baʼzi fayllar qoldirildi': ['Некоторые файлы пропущены', 'Some files were left out'],
  '{n} ta fayl tayyor': ['Готово файлов: {n}', 'Files ready: {n}'],
  'Diqqat: boʻyoq bilan yopilgan yozuv yangi hujjatda yana koʻrinadi (sahifalar: {p}).': [
    'Внимание: закрашенный текст в новом документе снова виден (страницы: {p}).',
    'Attention: text under a white cover can be seen again in the new document (pages: {p}).',
  ],
}
