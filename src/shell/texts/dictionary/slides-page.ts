// Texts of the presentation page: its ribbon, the panel of slides, notes and versions.
import type { Dictionary } from '../translate'

/**
 * Maps the Uzbek texts of the presentation page to pairs of Russian and English, in that order, so
 * swapping a pair shows the wrong language. The Uzbek text itself is the key, so rewording it on
 * one side alone breaks the match. In '{n} ta slayd' the part {n|слайд|слайда|слайдов} lists the
 * three Russian plural forms, while English needs two. A key with \n is an entry of its own beside
 * the one-line key. The name slidesPage is also exported by slides/page.ts with some other
 * wordings (Tasvirlar is 'Изображения' here, 'Рисунки' there), so the import path decides which
 * texts are used.
 */
export const slidesPage: Dictionary = {
  // Documents
  'Taqdimot nomi': ['Название презентации', 'Presentation name'],
  'Taqdimot topilmadi': ['Презентация не найдена', 'Presentation not found'],
  'Yangi taqdimot': ['Новая презентация', 'New presentation'],
  'Fayl oʻqilmoqda...': ['Чтение файла...', 'Reading the file...'],
  '{n} ta slayd': ['{n} {n|слайд|слайда|слайдов}', '{n} {n|slide|slides}'],
  'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.':
    [
      'В этом файле есть макросы (программный код). Kelvara их не запускает, но и не удаляет при сохранении.',
      "This file has macros (program code). Kelvara doesn't run them, and keeps them when it saves.",
    ],
  Fayl: ['Файл', 'File'],
  Ochish: ['Открыть', 'Open'],
  Saqlash: ['Сохранить', 'Save'],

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
  Tasvirlar: ['Изображения', 'Pictures'],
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
  'Tanlangan slaydlar nusxasi': ['Копия выбранных слайдов', 'Duplicate selected slides'],
  'Tanlangan slaydlarni oʻchirish ({n})': ['Удалить выбранные слайды ({n})', 'Delete selected slides ({n})'],
  'Yuqoriga surish': ['Переместить выше', 'Move up'],
  'Pastga surish': ['Переместить ниже', 'Move down'],
  'Slaydni yashirish': ['Скрыть слайд', 'Hide slide'],
  'Slaydni\nyashirish': ['Скрыть\nслайд', 'Hide\nslide'],
  '{n}-slayd': ['Слайд {n}', 'Slide {n}'],

  // Notes
  Eslatmalar: ['Заметки', 'Notes'],
  'Maʼruzachi eslatmalarini shu yerga yozing': ['Введите заметки докладчика', 'Type speaker notes here'],

  // Keys
  Elementlar: ['Элементы', 'Elements'],
  Tahrirlash: ['Редактирование', 'Editing'],
  Boshqa: ['Другое', 'Other'],
  'Oldingi / keyingi slayd': ['Предыдущий / следующий слайд', 'Previous / next slide'],
  'Nusxa (slayd yoki element)': ['Копия (слайд или элемент)', 'Duplicate (slide or element)'],
  'Tanlangan slaydni oʻchirish (roʻyxatda)': [
    'Удалить выбранный слайд (в списке)',
    'Delete the selected slide (in the list)',
  ],
  'Keyingi / oldingi elementni tanlash': [
    'Выбрать следующий / предыдущий элемент',
    'Select the next / previous element',
  ],
  'Matnni tahrirlash': ['Редактировать текст', 'Edit the text'],
  'Tahrirdan chiqish / tanlovni bekor qilish': [
    'Выйти из правки / снять выделение',
    'Stop editing / clear the selection',
  ],
  'Surish (Shift bilan — 10 baravar)': ['Сдвиг (с Shift — в 10 раз)', 'Move (with Shift: 10 times farther)'],
}
