// Texts of the presentation page: its ribbon, the panel of slides, notes and versions.
import type { Dictionary } from '../../translate'

/**
 * Covers the presentation page in Russian and English: opening and saving, notices of what a file
 * loses or keeps, ribbon, slides, notes, sections, sorter, master and footer. Many counted notices
 * put the number after a colon, as in 'Comments in the file: {n}', so the wording fits 1 as well
 * as 5 without plural forms; where a noun follows the number, {n|table|tables} picks it. The short
 * entries from 'SmartArt chizmalari' to 'Boshqa elementlar' begin in lower case in Russian, which
 * suits items of a list rather than sentences. Repeating a key inside this literal is a type
 * error, so search before adding one.
 */
export const slidesPage: Dictionary = {
  // Documents
  'Taqdimot nomi': ['Название презентации', 'Presentation name'],
  'Taqdimot topilmadi': ['Презентация не найдена', 'Presentation not found'],
  'Yangi taqdimot': ['Новая презентация', 'New presentation'],
  '{n} ta slayd': ['{n} {n|слайд|слайда|слайдов}', '{n} {n|slide|slides}'],
  'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.':
    [
      'В этом файле есть макросы (программный код). Kelvara их не запускает, но и не удаляет при сохранении.',
      "This file has macros (program code). Kelvara doesn't run them, and keeps them when it saves.",
    ],
  Fayl: ['Файл', 'File'],
  Ochish: ['Открыть', 'Open'],
  Saqlash: ['Сохранить', 'Save'],

  'PowerPoint taqdimoti sifatida (.pptx)': [
    'Как презентацию PowerPoint (.pptx)',
    'As PowerPoint presentation (.pptx)',
  ],
  'Makrosli taqdimot sifatida (.pptm)': [
    'Как презентацию с макросами (.pptm)',
    'As presentation with macros (.pptm)',
  ],
  'PowerPoint andozasi sifatida (.potx)': ['Как шаблон PowerPoint (.potx)', 'As PowerPoint template (.potx)'],
  'Namoyish fayli sifatida (.ppsx)': ['Как файл показа (.ppsx)', 'As slide show (.ppsx)'],
  'Andoza ochildi — undan yangi taqdimot yaratildi. Saqlaganda yangi .pptx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.':
    [
      'Шаблон открыт как новая презентация. При сохранении появится новый файл .pptx, сам шаблон не изменится.',
      'The template is open as a new presentation. Saving makes a new .pptx file; the template itself stays as it is.',
    ],
  'Ichiga joylangan {n} ta obyekt oʻqilmadi va taqdimotda yoʻq. Ular asl faylda qoladi.': [
    'Вложенных объектов, которые не удалось прочитать: {n}. В презентации их нет, в исходном файле они остаются.',
    'Embedded objects that could not be read: {n}. They are not in the presentation and stay in the original file.',
  ],
  'Fayldagi {n} ta slaydning oʻtish effekti yoki animatsiyasi taqdimotda yoʻq. Ular asl faylda qoladi.': [
    'Слайдов с эффектами перехода или анимацией: {n}. В презентации этих эффектов нет, в исходном файле они остаются.',
    'Slides with transitions or animations: {n}. These effects are not in the presentation and stay in the original file.',
  ],
  'Fayldagi {n} ta ovoz yoki video taqdimotda yoʻq. Ular asl faylda qoladi.': [
    'Звуков или видео в файле: {n}. В презентации их нет, в исходном файле они остаются.',
    'Sounds or videos in the file: {n}. They are not in the presentation and stay in the original file.',
  ],
  'Fayldagi {n} ta sharh taqdimotda yoʻq. Ular asl faylda qoladi.': [
    'Примечаний в файле: {n}. В презентации их нет, в исходном файле они остаются.',
    'Comments in the file: {n}. They are not in the presentation and stay in the original file.',
  ],
  'Eski .ppt fayl ochildi. Saqlaganda .pptx formatida saqlanadi.': [
    'Открыт старый файл .ppt. При сохранении он станет файлом .pptx.',
    'An old .ppt file has been opened. It will be saved as .pptx.',
  ],
  'Fayl ochildi. Saqlaganda .pptx formatida saqlanadi (boshqa taqdimot dasturlarida ham ochiladi).': [
    'Файл открыт. Он сохраняется в формате .pptx (открывается и в других программах для презентаций).',
    'The file is open. It will be saved as .pptx, which other presentation programs can open too.',
  ],
  'Taqdimot ochildi. Murakkab effektlar va animatsiyalar soddalashtirilishi mumkin.': [
    'Презентация открыта. Сложные эффекты и анимация могут быть упрощены.',
    'The presentation is open. Complex effects and animations may be simplified.',
  ],
  'Asl fayl mavzusining maketlari': ['Макеты темы исходного файла', 'Layouts of the original file’s theme'],
  'Murakkab animatsiyali slaydlar: {n} (soddalashtiriladi)': [
    'Слайды со сложной анимацией: {n} (будет упрощена)',
    'Slides with complex animations: {n} (will be simplified)',
  ],
  'Oʻzgartirilgan jadvallardagi aralash bezakli kataklar: {n} ta jadval': [
    'Ячейки со смешанным оформлением в изменённых таблицах: таблиц — {n}',
    'Cells with mixed formatting in changed tables: {n} {n|table|tables}',
  ],
  'Oʻzgartirilgan diagrammalarning asl bezagi: {n}': [
    'Исходное оформление изменённых диаграмм: {n}',
    'Original formatting of changed charts: {n}',
  ],
  'Soyalar va boshqa effektlar': ['Тени и другие эффекты', 'Shadows and other effects'],
  'SmartArt chizmalari: {n} (oddiy shakllar boʻlib qoladi)': [
    'схемы SmartArt: {n} (станут обычными фигурами)',
    'SmartArt diagrams: {n} (they become plain shapes)',
  ],
  'Ichiga joylangan obyektlar (jadval, formula va h.k.): {n}': [
    'вложенные объекты (таблицы, формулы и т. п.): {n}',
    'embedded objects (tables, formulas and the like): {n}',
  ],
  'Qoʻlda chizilgan yozuvlar: {n}': ['рукописные заметки: {n}', 'handwriting: {n}'],
  'Sharhlar: {n}': ['примечания: {n}', 'comments: {n}'],
  'Raqamli imzo': ['цифровая подпись', 'the digital signature'],
  'Boshqa elementlar: {n}': ['другие объекты: {n}', 'other objects: {n}'],

  // Tabs and groups
  'Qoʻshish##tab': ['Вставка', 'Insert'],
  Dizayn: ['Дизайн', 'Design'],
  Format: ['Формат', 'Format'],
  'Slayd namoyishi': ['Показ слайдов', 'Slide show'],
  Koʻrinish: ['Вид', 'View'],
  'Yangi alifbo': ['Новый алфавит', 'New alphabet'],
  Bufer: ['Буфер обмена', 'Clipboard'],
  Slaydlar: ['Слайды', 'Slides'],
  Shrift: ['Шрифт', 'Font'],
  Paragraf: ['Абзац', 'Paragraph'],
  Chizish: ['Рисование', 'Drawing'],
  Jadvallar: ['Таблицы', 'Tables'],
  Tasvirlar: ['Рисунки', 'Pictures'],
  Media: ['Медиа', 'Media'],
  Matn: ['Текст', 'Text'],
  'Oʻz mavzuingiz': ['Своя тема', 'Your own theme'],
  Sozlash: ['Настройка', 'Setup'],
  'Shakl uslubi': ['Стиль фигуры', 'Shape style'],
  'Jadval##table': ['Таблица', 'Table'],
  Joylashtirish: ['Расположение', 'Arrangement'],
  Namoyish: ['Показ', 'Slide show'],
  'Namoyishni boshlash': ['Начать показ', 'Start the show'],
  Koʻrsatish: ['Показать', 'Show'],
  Oʻgirish: ['Преобразование', 'Conversion'],

  Kenglik: ['Ширина', 'Width'],
  Balandlik: ['Высота', 'Height'],
  Burchak: ['Угол', 'Angle'],
  'Oʻlcham (px)': ['Размер (px)', 'Size (px)'],

  // Slides
  'Yangi slayd': ['Новый слайд', 'New slide'],
  'Yangi\nslayd': ['Новый\nслайд', 'New\nslide'],
  'Slayd maketi': ['Макет слайда', 'Slide layout'],
  Maket: ['Макет', 'Layout'],
  'Joriy slayd maketi': ['Макет этого слайда', 'Layout of this slide'],
  'Slayd nusxasi': ['Копия слайда', 'Duplicate slide'],
  Nusxa: ['Копия', 'Duplicate'],
  'Slaydni oʻchirish': ['Удалить слайд', 'Delete slide'],
  Oʻchirish: ['Удалить', 'Delete'],
  'Slayd nusxasini yaratish': ['Создать копию слайда', 'Duplicate slide'],
  'Tanlangan slaydlar nusxasi': ['Копия выбранных слайдов', 'Duplicate selected slides'],
  'Tanlangan slaydlarni oʻchirish ({n})': ['Удалить выбранные слайды ({n})', 'Delete selected slides ({n})'],
  'Yuqoriga surish': ['Переместить выше', 'Move up'],
  'Pastga surish': ['Переместить ниже', 'Move down'],
  'Slaydni yashirish': ['Скрыть слайд', 'Hide slide'],
  'Slaydni\nyashirish': ['Скрыть\nслайд', 'Hide\nslide'],
  '{n}-slayd': ['Слайд {n}', 'Slide {n}'],

  'Fon rangi': ['Цвет фона', 'Background color'],
  'Fon\nrangi': ['Цвет\nфона', 'Background\ncolor'],
  'Mavzu foni': ['Фон темы', 'Theme background'],
  'Matn maydoni': ['Текстовое поле', 'Text box'],
  'Matn\nmaydoni': ['Текстовое\nполе', 'Text\nbox'],

  // Notes
  Eslatmalar: ['Заметки', 'Notes'],
  'Maʼruzachi eslatmalarini shu yerga yozing': ['Введите заметки докладчика', 'Type speaker notes here'],

  // Keys
  Elementlar: ['Объекты', 'Objects'],
  Tahrirlash: ['Редактирование', 'Editing'],
  Boshqa: ['Другое', 'Other'],
  'Keyingi slayd yoki animatsiya': ['Следующий слайд или анимация', 'Next slide or animation'],
  'Oldingi / keyingi slayd': ['Предыдущий / следующий слайд', 'Previous / next slide'],
  'Nusxa (slayd yoki element)': ['Копия (слайд или объект)', 'Duplicate (slide or object)'],
  'Tanlangan slaydni oʻchirish (roʻyxatda)': [
    'Удалить выбранный слайд (в списке)',
    'Delete the selected slide (in the list)',
  ],
  'Keyingi / oldingi elementni tanlash': [
    'Выделить следующий / предыдущий объект',
    'Select the next / previous object',
  ],
  'Matnni tahrirlash': ['Редактировать текст', 'Edit the text'],
  'Tahrirdan chiqish / belgilashni bekor qilish': [
    'Выйти из правки / снять выделение',
    'Stop editing / clear the selection',
  ],
  'Surish (Shift bilan — 10 baravar)': ['Сдвиг (с Shift — в 10 раз)', 'Move (with Shift, 10 times farther)'],

  // Clipboard
  'Qoʻyish uchun Ctrl+V tugmasini bosing': ['Чтобы вставить, нажмите Ctrl+V', 'Press Ctrl+V to paste'],
  'Faqat matnni qoʻyish': ['Вставить только текст', 'Paste text only'],
  'Formatsiz qoʻyish uchun Ctrl+Shift+V tugmasini bosing': [
    'Чтобы вставить без форматирования, нажмите Ctrl+Shift+V',
    'Press Ctrl+Shift+V to paste without formatting',
  ],
  'Slayddan nusxa olish': ['Копировать слайд', 'Copy slide'],
  'Slayd nusxalandi': ['Слайд скопирован', 'Slide copied'],
  'Slaydni koʻrsatish': ['Показать слайд', 'Show slide'],

  // Sections
  Boʻlim: ['Раздел', 'Section'],
  'Yangi boʻlim': ['Новый раздел', 'New section'],
  'Nomsiz boʻlim': ['Раздел без названия', 'Untitled section'],
  'Boʻlim nomi': ['Название раздела', 'Section name'],
  'Boʻlim nomi (shu slayddan boshlanadi)': [
    'Название раздела (начнётся с этого слайда)',
    'Section name (starts at this slide)',
  ],
  'Boʻlim\nqoʻshish': ['Добавить\nраздел', 'Add\nsection'],
  'Shu slayddan yangi boʻlim...': ['Новый раздел с этого слайда...', 'New section from this slide...'],
  'Boʻlim nomini oʻzgartirish...': ['Переименовать раздел...', 'Rename section...'],
  'Boʻlimni olib tashlash': ['Убрать раздел', 'Remove section'],
  'Boʻlim slaydlarini tanlash': ['Выбрать слайды раздела', 'Select the slides of the section'],
  'Boʻlim: bosib nomini oʻzgartirish yoki olib tashlash': [
    'Раздел: нажмите, чтобы переименовать или убрать',
    'Section: click to rename or remove it',
  ],

  // The sorter
  'Slaydlar saralagichi': ['Сортировщик слайдов', 'Slide sorter'],
  'Slaydlar\nsaralagichi': ['Сортировщик\nслайдов', 'Slide\nsorter'],
  'Hamma slaydlar katta jadvalda: tartiblash, boʻlimlar': [
    'Все слайды в большой таблице: порядок, разделы',
    'All slides in a grid: order and sections',
  ],
  yashirin: ['скрыт', 'hidden'],
  'Oʻtish effekti yoki animatsiya bor': ['Есть переход или анимация', 'Has a transition or animations'],

  // The master and the footer
  'Hamma slaydda chiqadigan logotip, yozuv, chiziq': [
    'Логотип, надпись, линия на всех слайдах',
    'A logo, text or line on every slide',
  ],
  'Namuna: bu yerga qoʻyilgan elementlar (logotip, yozuv, chiziq) barcha slaydlarda chiqadi': [
    'Образец: объекты отсюда (логотип, надпись, линия) появятся на всех слайдах',
    'Master: what you place here (a logo, text, a line) appears on every slide',
  ],
  'Namuna (hamma slaydlar uchun)': ['Образец (для всех слайдов)', 'Master (for all slides)'],
  'Namunani yopish': ['Закрыть образец', 'Close the master'],
  Namunasiz: ['Без образца', 'No master'],
  'Shu slaydda namuna elementlari koʻrsatilmasin': [
    'Не показывать объекты образца на этом слайде',
    'Hide the master objects on this slide',
  ],
  Kolontitul: ['Колонтитулы', 'Header & footer'],
  'Slayd raqami, sana va pastki yozuv — hamma slaydlarda': [
    'Номер слайда, дата и надпись внизу — на всех слайдах',
    'Slide number, date and footer text on every slide',
  ],
  'Kolontitul (slayd pastidagi yozuvlar)': [
    'Колонтитулы (надписи внизу слайда)',
    'Footer (text at the bottom of slides)',
  ],
  'Slayd raqami': ['Номер слайда', 'Slide number'],
  Sana: ['Дата', 'Date'],
  'Bugungi sana (saqlash kunidagi)': ['Сегодняшняя дата (на день сохранения)', "Today's date (when saved)"],
  'Qatʼiy matn': ['Постоянный текст', 'Fixed text'],
  'Pastki yozuv': ['Надпись внизу', 'Footer text'],
  'Masalan: tashkilot nomi yoki maʼruza mavzusi': [
    'Например: название организации или тема доклада',
    'For example, your organization or the topic',
  ],
  'Sarlavha slaydida koʻrsatilmasin': ['Не показывать на титульном слайде', "Don't show on the title slide"],
  'Olib tashlash': ['Убрать', 'Remove'],
  'Hammasiga qoʻllash': ['Применить ко всем', 'Apply to all'],
}
