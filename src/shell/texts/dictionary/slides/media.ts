// Dialogs of what lies on slides: charts, pictures, films, links; and texts in another alphabet.
import type { Dictionary } from '../../translate'

/**
 * Supplies the Russian and English wording for chart data, picture cropping and effects, video and
 * sound, links, and conversion between alphabets. Placeholders must keep their names in the key
 * and both translations: {msg} carries the reason a file couldn't be read, and {n} the number in
 * '{n}-qator', giving 'Series 2' for 2. The 200 MB limit and the list of file types are plain
 * words inside keys, so editing them here changes no limit and also changes the key. The minus in
 * '− Toifa' and '− Qator' is the typographic sign, not a hyphen, and a key typed with a hyphen
 * would not match.
 */
export const slidesMedia: Dictionary = {
  // Charts
  Diagramma: ['Диаграмма', 'Chart'],
  'Diagramma maʼlumotlari': ['Данные диаграммы', 'Chart data'],
  'Diagramma qoʻshish': ['Вставить диаграмму', 'Insert chart'],
  Turi: ['Тип', 'Type'],
  Ustunli: ['Гистограмма', 'Columns'],
  'Yotiq ustunli': ['Линейчатая', 'Bars'],
  Chiziqli: ['График', 'Lines'],
  Maydonli: ['С областями', 'Areas'],
  'Nuqtali (X–Y)': ['Точечная (X–Y)', 'Scatter (X–Y)'],
  Doiraviy: ['Круговая', 'Pie'],
  Halqa: ['Кольцевая', 'Doughnut'],
  Yoʻq: ['Нет', 'None'],
  'Ustma-ust': ['С накоплением', 'Stacked'],
  'Ustma-ust, 100%': ['С накоплением, 100%', 'Stacked, 100%'],
  Sarlavha: ['Заголовок', 'Title'],
  'Diagramma sarlavhasi': ['Заголовок диаграммы', 'Chart title'],
  'Shartli belgilar': ['Легенда', 'Legend'],
  Pastda: ['Снизу', 'At the bottom'],
  Oʻngda: ['Справа', 'On the right'],
  Yuqorida: ['Сверху', 'At the top'],
  Chapda: ['Слева', 'On the left'],
  'Qiymatlarni koʻrsatish': ['Показывать значения', 'Show values'],
  'Maʼlumotlar: birinchi ustun — toifalar, birinchi qator — maʼlumotlar qatorlari nomi. Jadval dasturidan nusxalab qoʻyish mumkin.':
    [
      'Данные: первый столбец — категории, первая строка — названия рядов. Можно вставить скопированное из программы таблиц.',
      'Data: the first column holds the categories, the first row the names of the series. You can paste from a spreadsheet.',
    ],
  Katak: ['Ячейка', 'Cell'],
  '+ Toifa': ['+ Категория', '+ Category'],
  '− Toifa': ['− Категория', '− Category'],
  '+ Qator': ['+ Ряд', '+ Series'],
  '− Qator': ['− Ряд', '− Series'],
  '{n}-qator': ['Ряд {n}', 'Series {n}'],

  // Pictures
  'Avval rasmni tanlang': ['Сначала выделите рисунок', 'Select a picture first'],
  'Kesish va effektlar': ['Обрезка и эффекты', 'Crop and effects'],
  'Kesish va\neffektlar': ['Обрезка\nи эффекты', 'Crop and\neffects'],
  'Rasm: kesish va effektlar': ['Рисунок: обрезка и эффекты', 'Picture: crop and effects'],
  'Kesish (har tomondan)': ['Обрезка (с каждой стороны)', 'Crop (from each side)'],
  Chapdan: ['Слева', 'Left'],
  Yuqoridan: ['Сверху', 'Top'],
  Oʻngdan: ['Справа', 'Right'],
  Pastdan: ['Снизу', 'Bottom'],
  Shakl: ['Фигура', 'Shape'],
  'Yumaloq burchakli': ['Со скруглёнными углами', 'Rounded corners'],
  'Ellips (doira)': ['Эллипс (круг)', 'Ellipse (circle)'],
  Yulduz: ['Звезда', 'Star'],
  Effektlar: ['Эффекты', 'Effects'],
  Yorqinlik: ['Яркость', 'Brightness'],
  Kontrast: ['Контраст', 'Contrast'],
  'Oq-qora': ['Чёрно-белый', 'Black and white'],
  'Asl holi': ['Исходный вид', 'Reset'],
  'Rasmni almashtirish...': ['Заменить рисунок...', 'Replace the picture...'],

  // Films and sounds
  'Video yoki ovoz': ['Видео или звук', 'Video or sound'],
  'Video\nyoki ovoz': ['Видео\nили звук', 'Video\nor sound'],
  Video: ['Видео', 'Video'],
  Ovoz: ['Звук', 'Sound'],
  'Fayl juda katta (200 MB dan oshmasin)': [
    'Файл слишком большой (не более 200 МБ)',
    'The file is too large (200 MB at most)',
  ],
  'Katta fayl: taqdimotni saqlash va ochish biroz sekinlashadi': [
    'Большой файл: презентация будет сохраняться и открываться медленнее',
    'A large file: the presentation will save and open more slowly',
  ],
  'Bu turdagi faylni qoʻshib boʻlmaydi. MP4, WebM video yoki MP3, WAV, M4A ovoz tanlang.': [
    'Файл этого типа нельзя вставить. Выберите видео MP4, WebM или звук MP3, WAV, M4A.',
    "Files of this type can't be inserted. Choose an MP4 or WebM video, or an MP3, WAV or M4A sound.",
  ],
  'Faylni oʻqib boʻlmadi: {msg}': ['Не удалось прочитать файл: {msg}', "The file couldn't be read: {msg}"],

  // Links and fields
  'Avval matnni yoki elementni tanlang': [
    'Сначала выделите текст или объект',
    'Select text or an object first',
  ],
  'Belgilangan matn havolaga aylanadi.': [
    'Выделенный текст станет ссылкой.',
    'The selected text becomes a link.',
  ],
  'Namoyishda element bosilganda havola ochiladi.': [
    'Ссылка откроется при щелчке по объекту во время показа.',
    'The link opens when the object is clicked during the slide show.',
  ],
  'Manzil (veb-sahifa yoki e-pochta)': ['Адрес (веб-страница или эл. почта)', 'Address (web page or email)'],
  'Havola qoʻyildi: namoyishda element bosilganda ochiladi': [
    'Ссылка добавлена: она откроется при щелчке во время показа',
    'Link added: it opens when the object is clicked during the slide show',
  ],
  'Havola olib tashlandi': ['Ссылка удалена', 'Link removed'],
  'Slayd raqami maydoni': ['Поле номера слайда', 'Slide number field'],

  // Alphabets
  'Taqdimot kirillga oʻgirildi': [
    'Презентация переведена на кириллицу',
    'The presentation was converted to Cyrillic',
  ],
  'Taqdimot lotinga oʻgirildi': [
    'Презентация переведена на латиницу',
    'The presentation was converted to Latin',
  ],
  'Taqdimot yangi alifboga oʻgirildi': [
    'Презентация переведена на новый алфавит',
    'The presentation was converted to the new alphabet',
  ],
  'Taqdimot amaldagi lotin alifbosiga oʻgirildi': [
    'Презентация переведена на действующую латиницу',
    'The presentation was converted to the current Latin alphabet',
  ],
  'Oʻzbek (lotin)': ['Узбекский (латиница)', 'Uzbek (Latin)'],

  // How it works
  'Butun taqdimot oʻgiriladi: matn, jadval va eslatmalar. Internet kerak emas. Havola, pochta manzili va chet soʻzlar (Windows, Excel) oʻzgarmaydi.':
    [
      'Переводится вся презентация: текст, таблицы и заметки. Интернет не нужен. Ссылки, адреса почты и иностранные слова (Windows, Excel) не меняются.',
      'The whole presentation is converted: text, tables and notes. No internet needed. Links, email addresses and foreign words (Windows, Excel) stay as they are.',
    ],
}
