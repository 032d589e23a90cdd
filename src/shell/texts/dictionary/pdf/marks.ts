// Texts about marks on the pages of a PDF, and about signing.
import type { Dictionary } from '../../translate'

/**
 * Supplies labels, tool hints and messages for marking up a PDF and placing a signature, keyed by
 * the Uzbek text with Russian before English. Hints for highlighting, underlining and striking out
 * come in pairs, one for a long press and one for the mouse, so a change to one usually concerns
 * its twin. Some hints quote a button: the drawing hint says “Done”, which must stay equal to the
 * translation under `Tayyor##tool`, or users would look for a label that isn't there. `Rang`,
 * `Rang:` and `Rang: {what}` are three separate keys, and the colon or placeholder has to be kept
 * in the translations.
 */
export const pdfMarks: Dictionary = {
  '{n}-sahifadagi izohni yozib boʻlmadi': [
    'Не удалось записать пометку на странице {n}',
    "The note on page {n} couldn't be written",
  ],
  // Tools
  Tanlash: ['Выбор', 'Select'],
  'Matnni belgilash va izohni tanlash (Esc)': [
    'Выделять текст и выбирать пометки (Esc)',
    'Select text and comments (Esc)',
  ],
  Marker: ['Маркер', 'Highlight'],
  'Marker (belgilash)': ['Маркер (выделение)', 'Highlighter'],
  'Matnni rang bilan belgilash': ['Выделить текст цветом', 'Highlight text'],
  Tagiga: ['Подчеркнуть', 'Underline'],
  'Tagiga chizish##mark': ['Подчеркнуть', 'Underline'],
  'Tagiga chizilgan': ['Подчёркнуто', 'Underline'],
  'Matn tagiga chizish': ['Подчеркнуть текст', 'Underline text'],
  Ustidan: ['Зачеркнуть', 'Strike out'],
  'Ustidan chizish##mark': ['Зачеркнуть', 'Strike out'],
  'Ustidan chizilgan': ['Зачёркнуто', 'Strikethrough'],
  'Matn ustidan chizish': ['Зачеркнуть текст', 'Strike through text'],
  'Izoh##note': ['Заметка', 'Note'],
  'Izoh yozish##mark': ['Написать заметку', 'Write a note'],
  'Sahifaga yopishqoq izoh qoʻyish': ['Прикрепить заметку к странице', 'Add a sticky note to the page'],
  Qalam: ['Карандаш', 'Pen'],
  'Qoʻlda chizish': ['Рисовать от руки', 'Draw freehand'],
  'Matn yozish': ['Написать текст', 'Add text'],
  'Sahifaga matn yozish': ['Написать текст на странице', 'Add text to the page'],
  'Belgi ✓': ['Знак ✓', 'Tick ✓'],
  'Belgi ✗': ['Знак ✗', 'Cross ✗'],
  'Belgi qoʻyish ✓': ['Поставить знак ✓', 'Add a tick ✓'],
  'Belgi qoʻyish ✗': ['Поставить знак ✗', 'Add a cross ✗'],
  Sana: ['Дата', 'Date'],
  'Bugungi sanani qoʻyish': ['Поставить сегодняшнюю дату', "Add today's date"],
  'Oq boʻyoq': ['Белая заливка', 'White-out'],
  'Eski yozuvni oq rang bilan yopish (ustidan yangisini yozish mumkin)': [
    'Закрыть старую запись белым (поверх можно написать новую)',
    'Cover old text with white (you can write over it)',
  ],
  Rasm: ['Рисунок', 'Picture'],
  'Rasm (muhr, logotip)': ['Рисунок (печать, логотип)', 'Picture (stamp, logo)'],
  'Sahifaga rasm (muhr, logotip) qoʻyish': [
    'Поставить на страницу рисунок (печать, логотип)',
    'Add a picture (stamp, logo) to the page',
  ],
  Muhr: ['Печать', 'Stamp'],
  'Oʻchiriladigan joy': ['Область удаления', 'Redaction area'],
  'Toʻldirish##form': ['Заполнение', 'Fill in'],
  Amallar: ['Действия', 'Actions'],

  // What a tool tells
  'Tayyor##tool': ['Готово', 'Done'],
  'Matnni barmoq bilan uzoq bosib belgilang — rang bilan ajratiladi': [
    'Выделите текст долгим нажатием — он окрасится',
    'Select text with a long press to highlight it',
  ],
  'Matnni sichqoncha bilan belgilang — rang bilan ajratiladi': [
    'Выделите текст мышью — он окрасится',
    'Select text with the mouse to highlight it',
  ],
  'Matnni barmoq bilan uzoq bosib belgilang — tagiga chiziladi': [
    'Выделите текст долгим нажатием — он подчеркнётся',
    'Select text with a long press to underline it',
  ],
  'Matnni sichqoncha bilan belgilang — tagiga chiziladi': [
    'Выделите текст мышью — он подчеркнётся',
    'Select text with the mouse to underline it',
  ],
  'Matnni barmoq bilan uzoq bosib belgilang — ustidan chiziladi': [
    'Выделите текст долгим нажатием — он зачеркнётся',
    'Select text with a long press to strike it out',
  ],
  'Matnni sichqoncha bilan belgilang — ustidan chiziladi': [
    'Выделите текст мышью — он зачеркнётся',
    'Select text with the mouse to strike it out',
  ],
  'Izoh qoʻyiladigan joyga bosing': ['Нажмите, где поставить заметку', 'Tap where the note should go'],
  'Sahifada chizing. Tugatgach — «Tayyor»': [
    'Рисуйте на странице. Закончив — «Готово»',
    'Draw on the page, then press “Done”',
  ],
  'Matn yoziladigan joyga bosing': ['Нажмите, где написать текст', 'Tap where the text should go'],
  'Belgi qoʻyiladigan joyga bosing': ['Нажмите, где поставить знак', 'Tap where the mark should go'],
  'Sana qoʻyiladigan joyga bosing': ['Нажмите, где поставить дату', 'Tap where the date should go'],
  'Qoʻyiladigan joyga bosing': ['Нажмите нужное место на странице', 'Tap the place on the page'],
  'Yopiladigan joyni sichqoncha yoki barmoq bilan belgilang': [
    'Обведите мышью или пальцем место, которое надо закрыть',
    'Drag over the place to cover',
  ],
  'Butunlay oʻchiriladigan joyni belgilang — keyin «Belgilanganlarni oʻchirish»': [
    'Отметьте место для полного удаления, затем — «Удалить отмеченное»',
    'Mark the area to remove, then press “Redact marked areas”',
  ],

  // The selected mark
  Rang: ['Цвет', 'Color'],
  'Rang: {what}': ['Цвет: {what}', 'Color: {what}'],
  'Qalinlik va oʻlcham': ['Толщина и размер', 'Width and size'],
  'Chiziq qalinligi va matn oʻlchami': ['Толщина линии и размер текста', 'Line width and text size'],
  'Qalam qalinligi': ['Толщина карандаша', 'Pen width'],
  'Matn oʻlchami': ['Размер текста', 'Text size'],
  Oʻchirish: ['Удалить', 'Delete'],
  'Oʻchirish (Delete)': ['Удалить (Delete)', 'Delete (Delete)'],
  'Tanlangan izohni oʻchirish': ['Удалить выбранную пометку', 'Delete the selected comment'],
  'Avval izohni tanlang': ['Сначала выберите пометку', 'Select a comment first'],
  'Asbobni yopish': ['Убрать инструмент', 'Close the tool'],
  'Matnni tahrirlash': ['Редактировать текст', 'Edit the text'],
  'Belgilangan izoh': ['Выбранная пометка', 'Selected comment'],
  'Izoh yozing...': ['Напишите заметку...', 'Write a note...'],
  'Izoh matni': ['Текст заметки', 'Note text'],

  // The list, and what is in the file
  'Izohlar roʻyxati': ['Список пометок', 'List of comments'],
  'Yangi (saqlanmagan) izohlar': ['Новые (несохранённые) пометки', 'New (unsaved) comments'],
  'Fayldagi izohlar': ['Пометки в файле', 'Comments in the file'],
  'Faylda boshqa izoh yoʻq.': ['Других пометок в файле нет.', 'The file has no other comments.'],
  'Hali izoh yoʻq. «Izoh» boʻlimidagi asboblar bilan matnni belgilang, izoh yozing yoki chizing.': [
    'Пометок пока нет. Инструментами вкладки «Пометки» выделяйте текст, пишите заметки и рисуйте.',
    'No comments yet. Use the tools on the “Comments” tab to highlight text, write notes and draw.',
  ],
  'Fayldagi izoh: {what}': ['Пометка в файле: {what}', 'Comment in the file: {what}'],
  'Bu izohni oʻchirish': ['Удалить эту пометку', 'Delete this comment'],
  'Izohni oʻchirish##mark': ['Удаление пометки', 'Delete comment'],
  'Izoh oʻchirildi': ['Пометка удалена', 'Comment deleted'],
  'Izohni topib boʻlmadi': ['Пометка не найдена', 'The comment was not found'],
  'Izohni oʻchirib boʻlmadi: {err}': [
    'Не удалось удалить пометку: {err}',
    "Couldn't delete the comment: {err}",
  ],

  // Saving
  'Izohlarni yozib boʻlmadi': ['Не удалось сохранить пометки', "Couldn't save the comments"],
  'Bu PDF tuzilishi nostandart. Izohlar sahifalar rasm koʻrinishiga oʻtkazilgan nusxaga yoziladi (matnni qidirib boʻlmaydi). Davom etilsinmi?':
    [
      'Этот PDF устроен нестандартно. Пометки будут записаны в копию, где страницы — рисунки (поиск по тексту невозможен). Продолжить?',
      "This PDF has an unusual structure. The comments go into a copy whose pages are pictures (its text can't be searched). Continue?",
    ],

  // Signing
  'Imzo qoʻyish': ['Подписать', 'Sign'],
  'Imzo chizish, yozish yoki rasmdan qoʻyish': [
    'Нарисовать подпись, напечатать или взять с рисунка',
    'Draw a signature, type it or take it from a picture',
  ],
  'Saqlangan imzolar — bosib qoʻying:': [
    'Сохранённые подписи — нажмите:',
    'Saved signatures — click one to use it:',
  ],
  'Shu imzoni qoʻyish': ['Поставить эту подпись', 'Use this signature'],
  'Chizish##imzo': ['Нарисовать', 'Draw'],
  Yozish: ['Напечатать', 'Type'],
  Rasmdan: ['С рисунка', 'From a picture'],
  'Rang:': ['Цвет:', 'Color:'],
  Tozalash: ['Очистить', 'Clear'],
  'Imzo chizish uchun joy': ['Место для подписи', 'Place to draw the signature'],
  'Ism familiyangizni yozing': ['Напишите имя и фамилию', 'Type your name'],
  'Imzo matni': ['Текст подписи', 'Text of the signature'],
  'Yozuv uslubi': ['Почерк', 'Handwriting'],
  'Qoʻlyozma 1': ['Почерк 1', 'Handwriting 1'],
  'Qoʻlyozma 2': ['Почерк 2', 'Handwriting 2'],
  Klassik: ['Классический', 'Classic'],
  'Rasm tanlash...': ['Выбрать рисунок...', 'Choose a picture...'],
  'Oq fonni olib tashlash': ['Убрать белый фон', 'Remove the white background'],
  'Rasm tanlanmagan': ['Рисунок не выбран', 'No picture chosen'],
  'Rasmni oʻqib boʻlmadi': ['Не удалось прочитать рисунок', "Couldn't read the picture"],
  'Imzoni shu qurilmada eslab qolish': ['Запомнить подпись на этом устройстве', 'Remember on this device'],
  'Imzo faqat shu qurilmada saqlanadi va hech qayerga yuborilmaydi.': [
    'Подпись хранится только на этом устройстве и никуда не отправляется.',
    'The signature stays on this device and is never sent anywhere.',
  ],
  'Joylashtirish##imzo': ['Поставить', 'Place'],
  'Avval imzo chizing': ['Сначала нарисуйте подпись', 'Draw a signature first'],
  'Imzo boʻsh': ['Подпись пуста', 'The signature is empty'],
}
