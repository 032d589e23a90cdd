// Workbook files: what can't be read or kept, and the dialog that opens delimited texts.
import type { Dictionary } from '../translate'

/**
 * Names the parts of a workbook that may be reported, and labels the choices for reading delimited
 * text. The names of parts are lower-case phrases without a full stop because they are put into
 * lists, and a new one should have the same shape to fit beside the others. Numbers follow each
 * language's habit: the text limit is 32 767 with a space in Uzbek and Russian, but 32,767 in
 * English. The sample 1234.50 keeps its point in both translations, since it shows the decimal
 * mark being chosen; a localized comma would contradict its label.
 */
export const sheetformats: Dictionary = {
  'Bu DBF fayl emas yoki buzilgan': [
    'Это не файл DBF, или он повреждён',
    "This isn't a DBF file, or it is damaged",
  ],

  // What a file holds besides cells; the names stand in lists
  'izohlardagi suhbatlar': ['обсуждения в примечаниях', 'conversations in notes'],
  'guruhlangan qatorlar va ustunlar': ['группировка строк и столбцов', 'grouped rows and columns'],
  'kataklardagi kichik diagrammalar': ['спарклайны', 'sparklines'],
  'diagramma varaqlari': ['листы диаграмм', 'chart sheets'],
  'shartli formatlash': ['условное форматирование', 'conditional formatting'],
  'maʼlumotlarni tekshirish qoidalari': ['правила проверки данных', 'data validation rules'],
  'filtr shartlari': ['условия фильтра', 'filter conditions'],
  havolalar: ['гиперссылки', 'links'],
  '1904-yildan boshlangan kunlar hisobi': ['счёт дней с 1904 года', 'days counted from 1904'],
  'chop etish sozlamalari': ['настройки печати', 'print settings'],
  'diagrammalar, rasmlar va shakllar': ['диаграммы, рисунки и фигуры', 'charts, pictures and shapes'],
  'jadval uslublari': ['стили таблиц', 'table styles'],
  'yigʻma jadvallar': ['сводные таблицы', 'pivot tables'],
  'boshqa fayllarga bogʻlanishlar': ['связи с другими файлами', 'references to other files'],
  'hisoblash sozlamalari': ['параметры вычислений', 'calculation settings'],
  'oʻzgargan maʼlumotlar jadvallarining formulalari (qiymatlari qoladi)': [
    'формулы изменённых таблиц данных (значения остаются)',
    'the formulas of changed data tables (their values stay)',
  ],
  'raqamli imzo': ['цифровая подпись', 'the digital signature'],
  'dastur tanimaydigan qismlar': ['части, неизвестные программе', "parts that the program doesn't know"],
  makroslar: ['макросы', 'macros'],
  '32 767 belgidan uzun matnlarning oxiri': [
    'окончания текстов длиннее 32 767 знаков',
    'the ends of texts longer than 32,767 characters',
  ],

  // Opening a delimited text
  'CSV faylni ochish': ['Открытие файла CSV', 'Open a CSV file'],
  Kodlash: ['Кодировка', 'Encoding'],
  Ajratgich: ['Разделитель', 'Delimiter'],
  'Kasr belgisi': ['Десятичный знак', 'Decimal mark'],
  Namuna: ['Образец', 'Sample'],
  Avtomatik: ['Автоматически', 'Automatic'],
  'Windows-1251 (kirill)': ['Windows-1251 (кириллица)', 'Windows-1251 (Cyrillic)'],
  'Windows-1252 (lotin)': ['Windows-1252 (латиница)', 'Windows-1252 (Latin)'],
  'Nuqta-vergul ( ; )': ['Точка с запятой ( ; )', 'Semicolon ( ; )'],
  'Vergul ( , )': ['Запятая ( , )', 'Comma ( , )'],
  'Boʻsh joy': ['Пробел', 'Space'],
  'Nuqta: 1234.50': ['Точка: 1234.50', 'Point: 1234.50'],
  'Hammasini matn sifatida (boshidagi nollar saqlanadi)': [
    'Всё как текст (нули в начале сохраняются)',
    'Everything as text (leading zeros are kept)',
  ],
}
