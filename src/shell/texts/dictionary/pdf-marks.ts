// Texts about marks on the pages of a PDF, and about signing.
import type { Dictionary } from '../translate'

/**
 * Supplies Russian and English wording, in that order, for Uzbek texts about marking up PDF pages
 * and placing signatures. Endings such as ##mark, ##tool and ##imzo belong to the key alone and
 * keep one Uzbek word apart by context. Highlighting, underlining and striking out each have two
 * hints, one for a long press and one for the mouse, so a rewording has to cover both. Some hints
 * quote a button: the drawing hint names «Tayyor», so its "Готово" and "Done" must match the
 * Tayyor##tool entry. "Izoh" is rendered by sense, as a note where text is written and as a mark
 * where anything placed on the page is meant.
 */
export const pdfMarks: Dictionary = {
  // Tools
  Tanlash: ['Выбор', 'Select'],
  'Matnni belgilash va izohni tanlash (Esc)': [
    'Выделять текст и выбирать пометки (Esc)',
    'Select text and marks (Esc)',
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
  'Matn ustidan chizish': ['Зачеркнуть текст', 'Strike text out'],
  'Izoh yozish##mark': ['Написать заметку', 'Write a note'],
  'Sahifaga yopishqoq izoh qoʻyish': ['Прикрепить заметку к странице', 'Put a sticky note on the page'],
  Qalam: ['Карандаш', 'Pen'],
  'Qoʻlda chizish': ['Рисовать от руки', 'Draw by hand'],
  'Matn yozish': ['Написать текст', 'Write text'],
  'Sahifaga matn yozish': ['Написать текст на странице', 'Write text on the page'],
  'Belgi ✓': ['Знак ✓', 'Tick ✓'],
  'Belgi ✗': ['Знак ✗', 'Cross ✗'],
  'Belgi qoʻyish ✓': ['Поставить знак ✓', 'Put a tick ✓'],
  'Belgi qoʻyish ✗': ['Поставить знак ✗', 'Put a cross ✗'],
  Sana: ['Дата', 'Date'],
  'Bugungi sanani qoʻyish': ['Поставить сегодняшнюю дату', "Put today's date"],
  'Oq boʻyoq': ['Белая краска', 'White-out'],
  'Eski yozuvni oq rang bilan yopish (ustidan yangisini yozish mumkin)': [
    'Закрыть старую запись белым (поверх можно написать новую)',
    'Cover old text with white (you can write over it)',
  ],
  Rasm: ['Рисунок', 'Picture'],
  'Rasm (muhr, logotip)': ['Рисунок (печать, логотип)', 'Picture (stamp, logo)'],
  'Sahifaga rasm (muhr, logotip) qoʻyish': [
    'Поставить на страницу рисунок (печать, логотип)',
    'Put a picture (stamp, logo) on the page',
  ],
  Muhr: ['Печать', 'Stamp'],
  'Oʻchiriladigan joy': ['Удаляемое место', 'Place to be removed'],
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
  'Izoh qoʻyiladigan joyga bosing': ['Нажмите, где поставить заметку', 'Tap where the note goes'],
  'Sahifada chizing. Tugatgach — «Tayyor»': [
    'Рисуйте на странице. Закончив — «Готово»',
    'Draw on the page, then press “Done”',
  ],
  'Matn yoziladigan joyga bosing': ['Нажмите, где написать текст', 'Tap where the text goes'],
  'Belgi qoʻyiladigan joyga bosing': ['Нажмите, где поставить знак', 'Tap where the sign goes'],
  'Sana qoʻyiladigan joyga bosing': ['Нажмите, где поставить дату', 'Tap where the date goes'],
  'Qoʻyiladigan joyga bosing': ['Нажмите нужное место на странице', 'Tap the place on the page'],
  'Yopiladigan joyni sichqoncha yoki barmoq bilan belgilang': [
    'Обведите мышью или пальцем место, которое надо закрыть',
    'Drag over the place to cover',
  ],
  'Butunlay oʻchiriladigan joyni belgilang — keyin «Belgilanganlarni oʻchirish»': [
    'Отметьте место для полного удаления, затем — «Удалить отмеченное»',
    'Mark the place to remove for good, then press “Remove marked places”',
  ],

  // The selected mark
  Rang: ['Цвет', 'Color'],
  'Rang: {what}': ['Цвет: {what}', 'Color: {what}'],
  'Qalinlik va oʻlcham': ['Толщина и размер', 'Width and size'],
  'Chiziq qalinligi va matn oʻlchami': ['Толщина линии и размер текста', 'Width of lines and size of text'],
  'Qalam qalinligi': ['Толщина карандаша', 'Width of the pen'],
  'Matn oʻlchami': ['Размер текста', 'Size of text'],
  Oʻchirish: ['Удалить', 'Delete'],
  'Oʻchirish (Delete)': ['Удалить (Delete)', 'Delete (Delete)'],
  'Tanlangan izohni oʻchirish': ['Удалить выбранную пометку', 'Delete the selected mark'],
  'Avval izohni tanlang': ['Сначала выберите пометку', 'Select a mark first'],
  'Asbobni yopish': ['Убрать инструмент', 'Put the tool away'],
  'Matnni tahrirlash': ['Редактировать текст', 'Edit the text'],
  'Belgilangan izoh': ['Выбранная пометка', 'Selected mark'],
  'Izoh yozing...': ['Напишите заметку...', 'Write a note...'],
  'Izoh matni': ['Текст примечания', 'Text of the note'],

  // The list, and what is in the file
  'Izohlar roʻyxati': ['Список пометок', 'List of marks'],
  'Yangi (saqlanmagan) izohlar': ['Новые (несохранённые) пометки', 'New (unsaved) marks'],
  'Fayldagi izohlar': ['Пометки в файле', 'Marks in the file'],
  'Faylda boshqa izoh yoʻq.': ['Других пометок в файле нет.', 'The file has no other marks.'],
  'Hali izoh yoʻq. «Izoh» boʻlimidagi asboblar bilan matnni belgilang, izoh yozing yoki chizing.': [
    'Пометок пока нет. Инструментами вкладки «Примечания» выделяйте текст, пишите заметки и рисуйте.',
    'No marks yet. Use the tools of the “Notes” tab to highlight text, write notes and draw.',
  ],
  'Fayldagi izoh: {what}': ['Пометка в файле: {what}', 'Mark in the file: {what}'],
  'Bu izohni oʻchirish': ['Удалить эту пометку', 'Delete this mark'],
  'Izohni oʻchirish##mark': ['Удаление пометки', 'Deleting a mark'],
  'Izoh oʻchirildi': ['Пометка удалена', 'Mark deleted'],
  'Izohni topib boʻlmadi': ['Пометка не найдена', "The mark wasn't found"],
  'Izohni oʻchirib boʻlmadi: {err}': ['Не удалось удалить пометку: {err}', "Couldn't delete the mark: {err}"],

  // Saving
  'Izohlarni yozib boʻlmadi': ['Не удалось записать пометки', "The marks couldn't be written"],
  'Bu PDF tuzilishi nostandart. Izohlar sahifalar rasm koʻrinishiga oʻtkazilgan nusxaga yoziladi (matnni qidirib boʻlmaydi). Davom etilsinmi?':
    [
      'Этот PDF устроен нестандартно. Пометки будут записаны в копию, где страницы — картинки (поиск по тексту невозможен). Продолжить?',
      "This PDF has an unusual structure. The marks go into a copy whose pages are pictures (its text can't be searched). Continue?",
    ],

  // Signing
  'Imzo qoʻyish': ['Подписать', 'Sign'],
  'Imzo chizish, yozish yoki rasmdan qoʻyish': [
    'Нарисовать подпись, напечатать или взять с фото',
    'Draw a signature, type it or take it from a photo',
  ],
  'Saqlangan imzolar — bosib qoʻying:': ['Сохранённые подписи — нажмите:', 'Saved signatures — press one:'],
  'Shu imzoni qoʻyish': ['Поставить эту подпись', 'Use this signature'],
  'Chizish##imzo': ['Нарисовать', 'Draw'],
  Yozish: ['Напечатать', 'Type'],
  Rasmdan: ['С фото', 'From a photo'],
  'Rang:': ['Цвет:', 'Color:'],
  Tozalash: ['Очистить', 'Clear'],
  'Imzo chizish uchun joy': ['Место для подписи', 'Place to draw the signature'],
  'Ism familiyangizni yozing': ['Напишите имя и фамилию', 'Type your name'],
  'Imzo matni': ['Текст подписи', 'Text of the signature'],
  'Yozuv uslubi': ['Почерк', 'Handwriting'],
  'Qoʻlyozma 1': ['Почерк 1', 'Handwriting 1'],
  'Qoʻlyozma 2': ['Почерк 2', 'Handwriting 2'],
  Klassik: ['Классический', 'Classic'],
  'Rasm tanlash...': ['Выбрать фото...', 'Choose a picture...'],
  'Oq fonni olib tashlash': ['Убрать белый фон', 'Remove the white background'],
  'Rasm tanlanmagan': ['Фото не выбрано', 'No picture chosen'],
  'Rasmni oʻqib boʻlmadi': ['Не удалось прочитать рисунок', "The picture couldn't be read"],
  'Imzoni shu qurilmada eslab qolish': ['Запомнить подпись на этом устройстве', 'Remember on this device'],
  'Imzo faqat shu qurilmada saqlanadi va hech qayerga yuborilmaydi.': [
    'Подпись хранится только на этом устройстве и никуда не отправляется.',
    'The signature stays on this device and is never sent anywhere.',
  ],
  'Joylashtirish##imzo': ['Поставить', 'Place'],
  'Avval imzo chizing': ['Сначала нарисуйте подпись', 'Draw a signature first'],
  'Imzo boʻsh': ['Подпись пуста', 'The signature is empty'],
}
