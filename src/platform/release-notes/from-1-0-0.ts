/*
 * Holds the oldest stretch of the release history, 1.0.7 down to 1.0.0, as plain data. Each
 * release is a version, a date and a list of notes, and each note holds the same sentence in
 * Uzbek, Russian and English. The changelog module spreads this list after the three newer ones
 * and splits the notes into one column per language. Nothing here is looked up by name: position
 * alone decides the language of a text and the place of a release.
 */
import type { Release } from './release'

/**
 * This list ends the whole history, so 1.0.0 has to stay its last entry: the test expects number 0
 * at the last index. Taking out an old release would shorten the history and make the expected
 * number of every newer one too small. In a note, index 0 becomes notes, 1 becomes notes_ru and 2
 * becomes notes_en. Swapped texts would still be valid strings and show under the wrong language,
 * while a missing third text becomes an empty string in changelog. Several releases may share a
 * day, as 1.0.4, 1.0.5 and 1.0.6 do.
 */
export const from100: readonly Release[] = [
  [
    '1.0.7',
    '2026-09-30',
    [
      [
        'Yangi chop etish oynasi: kitobcha, ikki tomonlama chop, bir varaqda bir necha sahifa, oldindan koʻrish va PDF.',
        'Новое окно печати: брошюра, двусторонняя печать, несколько страниц на листе, просмотр и PDF.',
        'A new print window: booklets, both sides, several pages a sheet, a preview and PDF.',
      ],
      [
        'Eski .doc, .xls va .ppt fayllari ochiladi.',
        'Открываются старые файлы .doc, .xls и .ppt.',
        'Old .doc, .xls and .ppt files open.',
      ],
      [
        'PDF Word hujjatiga aniqroq oʻgiriladi.',
        'PDF точнее преобразуется в документ Word.',
        'PDFs become better Word documents.',
      ],
      [
        'PDF va qogʻozga ortiqcha belgilar chiqmaydi.',
        'В PDF и на бумагу не попадает ничего лишнего.',
        'PDFs and printouts show the document and nothing else.',
      ],
      [
        'Yangilanish orqa fonda yuklanadi, uzilsa davom etadi va dastur yopilganda oʻrnatiladi.',
        'Обновление загружается в фоне, продолжается после обрыва и ставится при закрытии программы.',
        'Updates download in the background, go on after a break, and install when the app closes.',
      ],
      ['Telefonda chop etish ishlaydi.', 'На телефоне работает печать.', 'Phones can print.'],
      [
        '«Dastur haqida» oynasida aloqa maʼlumotlari.',
        'Контакты в окне «О программе».',
        'Ways to reach us stand in the About box.',
      ],
    ],
  ],
  [
    '1.0.6',
    '2026-09-29',
    [
      ['Bosh sahifa yangilandi.', 'Обновлена главная страница.', 'The home screen has a fresh look.'],
      [
        'Foydalanilgan tashqi qismlar roʻyxati toʻldirildi.',
        'Дополнен список сторонних компонентов.',
        'The list of outside components is complete.',
      ],
    ],
  ],
  [
    '1.0.5',
    '2026-09-29',
    [
      [
        'Word: jadvallar asl koʻrinishida ochiladi.',
        'Word: таблицы открываются в исходном виде.',
        'Word: tables open as they were.',
      ],
      ['Word: uslublar saqlanib qoladi.', 'Word: стили сохраняются.', 'Word: styles are kept.'],
      [
        'Word: tabulyatsiya va joylashuv aniqroq.',
        'Word: точнее табуляция и расположение.',
        'Word: tab stops and layout are closer to the file.',
      ],
      [
        'Excel: mavzu va palitra ranglari toʻgʻri chiqadi.',
        'Excel: правильно показываются цвета темы и палитры.',
        'Excel: colors of themes and palettes are right.',
      ],
      [
        'Taqdimot: boshqa dasturlardagi shakllar koʻrinadi.',
        'Презентации: видны фигуры из других программ.',
        'Presentations: shapes from other apps are shown.',
      ],
      [
        'Taqdimot: namuna slaydidagi bezaklar ochiladi.',
        'Презентации: показывается оформление образца слайдов.',
        'Presentations: decorations of the master are shown.',
      ],
      [
        'Bularning hammasi saqlaganda ham yoʻqolmaydi.',
        'Всё это не теряется и при сохранении.',
        'All of it stays when you save.',
      ],
    ],
  ],
  ['1.0.4', '2026-09-29', [['Yangi logotip.', 'Новый логотип.', 'A new logo.']]],
  [
    '1.0.3',
    '2026-09-28',
    [
      [
        'PDFʼdan Wordʼga: jadvallar qaytadan tuziladi.',
        'Из PDF в Word: таблицы восстанавливаются.',
        'PDF to Word: tables are rebuilt.',
      ],
      [
        'PDFʼdan Wordʼga: ustunlar va oraliqlar saqlanadi.',
        'Из PDF в Word: сохраняются колонки и отступы.',
        'PDF to Word: columns and spacing are kept.',
      ],
      [
        'Oʻgirishdan keyin nechta jadval tiklangani aytiladi.',
        'После преобразования сообщается, сколько таблиц восстановлено.',
        'After converting you are told how many tables were rebuilt.',
      ],
    ],
  ],
  [
    '1.0.2',
    '2026-09-26',
    [
      ['PDF fayllarni koʻrish.', 'Просмотр файлов PDF.', 'PDF files can be viewed.'],
      ['PDFʼni hujjatga oʻgirish.', 'Преобразование PDF в документ.', 'PDFs can be turned into documents.'],
      [
        'Telefondagi boshqa ilovalardan kelgan fayllar ochiladi.',
        'Открываются файлы из других приложений телефона.',
        'Files from other apps on the phone open.',
      ],
      [
        'Fayl turi nomiga emas, ichidagiga qarab aniqlanadi.',
        'Тип файла определяется по содержимому, а не по имени.',
        'The type of a file is told by its content, not its name.',
      ],
      [
        'Taqdimotdagi matn xatolari tuzatildi.',
        'Исправлены ошибки с текстом в презентациях.',
        'Faults with texts in presentations were mended.',
      ],
      [
        'Ochib boʻlmaydigan fayl haqida tushunarli xabar chiqadi.',
        'О файлах, которые нельзя открыть, говорится понятно.',
        'A clear message tells of files that can’t be used.',
      ],
      [
        'Yangi versiya oynasi bir marta chiqadi, keyin faqat belgi qoladi.',
        'Окно новой версии появляется один раз, потом остаётся только значок.',
        'The new-version window shows once and leaves a badge.',
      ],
      ['Yangi dastur belgisi.', 'Новый значок программы.', 'A new app icon.'],
      [
        'Hujjatda sahifalar soni koʻrinadi.',
        'В документе видно число страниц.',
        'Documents show how many pages they have.',
      ],
    ],
  ],
  [
    '1.0.1',
    '2026-09-26',
    [
      [
        'Telefon uchun pastki panelli koʻrinish.',
        'Вид для телефона с нижними панелями.',
        'An interface for phones with bars at the bottom.',
      ],
      ['Telefon uchun bosh sahifa.', 'Главная страница для телефона.', 'A home screen for phones.'],
      [
        'Birinchi marta ochilganda tanishtiruv.',
        'Знакомство при первом запуске.',
        'An introduction at the first start.',
      ],
      [
        'Birinchi marta ishlatiladigan joylarda maslahatlar.',
        'Подсказки там, где вы впервые.',
        'Tips where you are for the first time.',
      ],
      [
        'Telefonda hujjatni boshqa ilovaga yuborish.',
        'Отправка документа в другое приложение.',
        'Documents can be sent to other apps.',
      ],
      [
        'Jadval va taqdimot barmoq bilan qulay boshqariladi.',
        'Таблицами и презентациями удобно управлять пальцами.',
        'Spreadsheets and presentations are easy to handle with fingers.',
      ],
      [
        'Kompyuterdagi bosh sahifa matnlari aniqlashtirildi.',
        'Уточнены тексты главной страницы на компьютере.',
        'The texts of the desktop’s home screen are clearer.',
      ],
    ],
  ],
  [
    '1.0.0',
    '2026-09-26',
    [
      [
        'Birinchi versiya: hujjat, jadval va taqdimot muharrirlari.',
        'Первая версия: редакторы документов, таблиц и презентаций.',
        'The first release: editors for documents, spreadsheets and presentations.',
      ],
      [
        'Word, Excel va PowerPoint fayllari ochiladi va saqlanadi.',
        'Файлы Word, Excel и PowerPoint открываются и сохраняются.',
        'Word, Excel and PowerPoint files open and are saved.',
      ],
      ['Taqdimot uchun tayyor mavzular.', 'Готовые темы для презентаций.', 'Ready themes for presentations.'],
      ['Google hisobi bilan kirish.', 'Вход с учётной записью Google.', 'Sign in with a Google account.'],
      ['Internetsiz toʻliq ishlaydi.', 'Полностью работает без интернета.', 'Everything works offline.'],
      [
        'Imloni onlayn tekshirish va yozuvni oʻgirish.',
        'Онлайн-проверка орфографии и смена письменности.',
        'Spelling and scripts with the help of an online service.',
      ],
      [
        'Hujjatlar bulutga oʻzi saqlanadi.',
        'Документы сами сохраняются в облако.',
        'Documents are saved to the cloud by themselves.',
      ],
      [
        'Har bir oʻzgarish oʻzi saqlanadi, versiyalar tarixi va tiklash bilan.',
        'Каждое изменение сохраняется само, с историей версий и восстановлением.',
        'Every change is saved by itself, with versions and recovery.',
      ],
      ['Tayyor andozalar.', 'Готовые шаблоны.', 'Ready templates.'],
      ['PDFʼga chiqarish va chop etish.', 'Экспорт в PDF и печать.', 'Export to PDF, and printing.'],
      ['Jadvalda formulalar.', 'Формулы в таблицах.', 'Formulas in spreadsheets.'],
      [
        'Yangi versiyalar haqida xabar beriladi.',
        'Уведомления о новых версиях.',
        'You hear of new versions.',
      ],
    ],
  ],
]
