/*
 * Holds the newest releases, from 1.0.26 down to 1.0.20, as plain data. Its first entry opens the
 * joined changelog, and the test compares that entry with the version and build date in the app's
 * configuration. A new release therefore touches two places that must agree: the top of this list
 * and the configuration. The notes go through the same split by language as those of the older
 * lists, so each needs its texts in the order Uzbek, Russian, English.
 */
import type { Release } from './release'

/**
 * The next release goes on top as 1.0.27, dated 2026-11-16 or later, for dates may repeat but not
 * fall towards the top. Months and days need two digits: as text, '2026-11-9' would sort after
 * '2026-11-16'. The test builds its numbers as '1.0.' and a count, so a version such as 1.1.0
 * would need a change there too. A release with a single note, like 1.0.22, still wraps it in a
 * list of notes; without that outer list, each text would be taken for a note and its single
 * letters for the languages.
 */
export const from1020: readonly Release[] = [
  [
    '1.0.26',
    '2026-11-16',
    [
      [
        'Fayl orqali ishga tushirilganda hujjat darhol oʻz muharririda ochiladi, bosh sahifa oldin koʻrinmaydi.',
        'При запуске с файлом документ сразу открывается в своём редакторе, без показа главной страницы.',
        'A file that starts the app opens straight in its editor, without the home screen first.',
      ],
      [
        'Ishga tushishda tayyor oyna koʻrinadi: eski menyu bir lahzaga miltillab oʻtmaydi.',
        'При запуске появляется готовое окно: старое меню больше не мелькает.',
        'The app starts with its finished window; the old menu no longer flashes by.',
      ],
    ],
  ],
  [
    '1.0.25',
    '2026-11-16',
    [
      [
        '«Yangi alifbo» boʻlimi: matnni oʻgirish, harf tugmalari va darhol natija koʻrsatadigan sinov oynasi.',
        'Раздел «Новый алфавит»: преобразование текста, кнопки букв и окно, где результат виден сразу.',
        'A section for the new alphabet: conversion, buttons for its letters, and a window to try it out live.',
      ],
      [
        'Ulashish: sarlavhadagi tugma hujjatga havola yaratadi. Muddati 1, 7 yoki 30 kun, xohlasangiz parol bilan.',
        'Поделиться: кнопка в заголовке создаёт ссылку на документ на 1, 7 или 30 дней, при желании с паролем.',
        'Sharing: a button in the title bar makes a link to the document for 1, 7 or 30 days, with a password if you like.',
      ],
      [
        'Tugma belgilari qaytadan chizildi, maslahatlarda tezkor tugmalar koʻrsatiladi.',
        'Значки кнопок нарисованы заново, в подсказках видны сочетания клавиш.',
        'The icons were drawn anew, and tips show the shortcuts.',
      ],
      [
        'Kompyuterda dastur belgisi tiniqroq, Androidʼda mavzuga moslashadi.',
        'Значок программы на компьютере стал чётче, а на Android подстраивается под тему.',
        'The app icon is sharper on desktops and follows the theme on Android.',
      ],
    ],
  ],
  [
    '1.0.24',
    '2026-11-09',
    [
      [
        'Matnni yangi oʻzbek alifbosiga va undan qaytarib oʻgirish uchala muharrirda ishlaydi.',
        'Преобразование в новый узбекский алфавит и обратно работает во всех трёх редакторах.',
        'Text can be converted to the new Uzbek alphabet and back in all three editors.',
      ],
      [
        'Taqdimot: lotin va kirill yozuvlari orasida oʻgirish qoʻshildi.',
        'Презентации: добавлено преобразование между латиницей и кириллицей.',
        'Presentations: conversion between Latin and Cyrillic.',
      ],
      [
        'Imlo tekshiruvi yangi alifbodagi soʻzlarni ham taniydi.',
        'Проверка орфографии понимает слова и в новом алфавите.',
        'The spelling check also knows words in the new alphabet.',
      ],
      [
        'Veb versiya interfeys tilini brauzer sozlamasidan oladi.',
        'Веб-версия берёт язык интерфейса из настроек браузера.',
        'The web version takes its language from the browser.',
      ],
    ],
  ],
  [
    '1.0.23',
    '2026-11-08',
    [
      [
        'Telefon: fayl avval oʻqish uchun ochiladi, «Tahrirlash» va «Tayyor» tugmalari rejimni almashtiradi.',
        'Телефон: файл сначала открывается для чтения, режим меняют кнопки «Правка» и «Готово».',
        'Phones: files open for reading first; “Edit” and “Done” switch between the modes.',
      ],
      [
        'PDF va taqdimotda sahifalar surish yoki ekran chetiga bosish bilan varaqlanadi.',
        'В PDF и презентациях страницы листаются смахиванием или касанием края экрана.',
        'Pages of PDFs and presentations turn with a swipe or a tap on the edge.',
      ],
      [
        'Kuchsiz qurilmalarda dastur kamroq ish bajaradi va tezroq javob beradi.',
        'На слабых устройствах программа делает меньше работы и отвечает быстрее.',
        'The app does less work on weak devices and answers faster.',
      ],
      [
        'Jadval: formulalarga namunali izohlar va tezkor tugmalar roʻyxati qoʻshildi.',
        'Таблицы: добавлены пояснения к формулам с примерами и список сочетаний клавиш.',
        'Spreadsheets: help with examples for formulas, and a list of shortcuts.',
      ],
    ],
  ],
  [
    '1.0.22',
    '2026-11-07',
    [
      [
        'Boshqa ilovalardagi hujjatni ochishda Kelvara ham taklif qilinadi, ilova fayl turini qanday koʻrsatgan boʻlmasin.',
        'Kelvara предлагается для открытия документов из других приложений, какой бы тип файла те ни указали.',
        'Kelvara is offered for opening documents from other apps, whatever type they declare.',
      ],
    ],
  ],
  [
    '1.0.21',
    '2026-10-31',
    [
      [
        'Hujjatni havola orqali ulashish: 1, 7 yoki 30 kunga, xohlasangiz parol bilan.',
        'Документом можно поделиться по ссылке на 1, 7 или 30 дней, при желании с паролем.',
        'Documents can be shared by link for 1, 7 or 30 days, with a password if you like.',
      ],
      [
        'Chop etishda aynan koʻrsatilgan sahifalar chiqadi.',
        'Печатаются ровно указанные страницы.',
        'Printing takes exactly the pages you name.',
      ],
      [
        'PDF: bittalab koʻrish rejimida birinchi sahifa toʻgʻri koʻrinadi.',
        'PDF: в постраничном режиме правильно видна первая страница.',
        'PDF: the first page shows rightly when pages are viewed one by one.',
      ],
    ],
  ],
  [
    '1.0.20',
    '2026-10-28',
    [
      [
        'Telefonda sahifani istalgan joyidan surib varaqlash mumkin.',
        'На телефоне страницу можно прокручивать, коснувшись любого места.',
        'On phones a page scrolls from wherever you touch it.',
      ],
      [
        'Yangilanish oynasi ilova ochilganda va unga qaytilganda koʻrinadi.',
        'Окно обновления появляется при запуске и при возвращении в приложение.',
        'The update window appears at start and when you return to the app.',
      ],
      [
        'Xavfsizlik: boshqa fayllardan kelgan havola, rang va shrift nomlari tekshiriladi.',
        'Безопасность: ссылки, цвета и названия шрифтов из чужих файлов проверяются.',
        'Safety: links, colors and font names from other files are checked.',
      ],
      [
        'Saqlash ishonchliroq: uzilib qolgan yozuv avvalgi faylni buzmaydi.',
        'Сохранение надёжнее: прерванная запись не портит прежний файл.',
        'Saving is safer: a write that breaks off leaves the earlier file whole.',
      ],
      [
        'Himoyalangan PDF saqlangandan keyin ham parolini yoʻqotmaydi.',
        'Защищённый PDF сохраняет свой пароль и после сохранения.',
        'A protected PDF keeps its password when it is saved.',
      ],
      [
        'Taqdimot: saqlab boʻlmaydigan qismlar oʻchirilishidan oldin soʻraladi.',
        'Презентации: перед удалением частей, которые нельзя сохранить, программа спрашивает.',
        'Presentations: you are asked before parts that can’t be saved are dropped.',
      ],
      [
        'Zararli arxivlar va qayta-qayta ishdan chiqaradigan fayllardan himoya qoʻshildi.',
        'Добавлена защита от вредоносных архивов и от файлов, из-за которых программа падает снова и снова.',
        'Harmful archives, and files that would crash the app again and again, are stopped.',
      ],
      [
        'PDFʼni boʻlish va amalni qaytarishdagi xatolar tuzatildi.',
        'Исправлены ошибки при разделении PDF и повторе действий.',
        'Faults in splitting PDFs and in redoing steps were mended.',
      ],
      [
        'Har bir hujjat faqat bitta oynada tahrirlanadi.',
        'Каждый документ редактируется только в одном окне.',
        'Each document is edited in one window at a time.',
      ],
      [
        'Jadval fayllarini oʻqish qismi yangilandi.',
        'Обновлена часть, которая читает файлы таблиц.',
        'The part that reads spreadsheet files was updated.',
      ],
      [
        'Hujjat qogʻozda ham ekrandagi kabi sahifalarga boʻlinadi.',
        'На бумаге документ делится на страницы так же, как на экране.',
        'Documents break into pages on paper as they do on the screen.',
      ],
      [
        'Katta jadvallar orqa fonda oʻqiladi, oyna toʻxtab qolmaydi.',
        'Большие таблицы читаются в фоне, окно не замирает.',
        'Large spreadsheets are read in the background, and the window never stands still.',
      ],
      [
        'Jadval: formulalardagi xatolar tuzatildi.',
        'Таблицы: исправлены ошибки в формулах.',
        'Spreadsheets: faults in formulas were mended.',
      ],
    ],
  ],
]
