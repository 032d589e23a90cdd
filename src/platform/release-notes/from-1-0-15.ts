/*
 * Holds releases 1.0.19 down to 1.0.15 as plain data, the stretch between the lists from1020 and
 * from108 in the joined history. The changelog module copies versions and dates as they are and
 * regroups the notes by language, keeping their order, so the first note here is also the first in
 * each language. Since the lists are joined without sorting, the order written here is the order
 * that readers of the changelog get.
 */
import type { Release } from './release'

/**
 * The ends must fit the neighbors: 1.0.19 follows 1.0.20, the last entry of from1020, and 1.0.15
 * must be followed by 1.0.14 at the head of from108. Counted from 1.0.26 at index 0, these five
 * take the indexes 7 to 11. An entry tells what held at its own release and isn't rewritten by
 * later ones: 1.0.16 says that the Android app downloads its updates, and 1.0.18 says that they
 * come through a browser link. Apostrophes in the texts are typographic letters, because a plain
 * one would end the quoted string.
 */
export const from1015: readonly Release[] = [
  [
    '1.0.19',
    '2026-10-22',
    [
      [
        'Telefon: PDF silliqroq varaqlanadi.',
        'Телефон: PDF листается плавнее.',
        'Phones: PDFs scroll more smoothly.',
      ],
      [
        'Telefon: hujjat, jadval va taqdimotda varaqlash silliqroq boʻldi.',
        'Телефон: прокрутка документов, таблиц и презентаций стала плавнее.',
        'Phones: documents, spreadsheets and presentations scroll more smoothly.',
      ],
    ],
  ],
  [
    '1.0.18',
    '2026-10-20',
    [
      [
        'Saytdan olingan Android ilovasi oʻrnatish ruxsatini soʻramaydi: yangilanish brauzerdagi havola orqali olinadi.',
        'Приложение Android с сайта не просит разрешения на установку: обновление скачивается по ссылке в браузере.',
        'The Android app from the site asks for no permission to install; updates come through a link in the browser.',
      ],
      [
        'Telefonda PDF: topilgan joylar roʻyxati, skanerlangan sahifani tanib olish taklifi va «Orqaga» tugmasi.',
        'PDF на телефоне: список найденного, предложение распознать скан и кнопка «Назад».',
        'PDFs on phones: a list of what was found, an offer to recognize scans, and the Back button.',
      ],
    ],
  ],
  [
    '1.0.17',
    '2026-10-16',
    [
      [
        'Koʻproq fayl turlari ochiladi: andozalar, makrosli fayllar va slayd-shou fayllari.',
        'Открывается больше типов файлов: шаблоны, файлы с макросами и файлы показа.',
        'More kinds of files open: templates, files with macros and slide shows.',
      ],
      [
        'Ikkilik Excel (.xlsb), OpenDocument va DBF fayllari ochiladi.',
        'Открываются двоичные файлы Excel (.xlsb), OpenDocument и DBF.',
        'Binary Excel files (.xlsb), OpenDocument and DBF files open.',
      ],
      [
        'Office 2003 XML va RTF fayllari ochiladi.',
        'Открываются файлы Office 2003 XML и RTF.',
        'Office 2003 XML and RTF files open.',
      ],
      [
        'Andoza yangi hujjat boʻlib ochiladi, asl fayl oʻzgarmaydi.',
        'Шаблон открывается как новый документ, сам файл не меняется.',
        'A template opens as a new document and stays as it is.',
      ],
      [
        'Makroslar faylda saqlanib qoladi, lekin hech qachon ishga tushmaydi.',
        'Макросы остаются в файле, но никогда не запускаются.',
        'Macros stay in their file and are never run.',
      ],
      [
        'Jadval: boshqa dasturlarda yaratilgan fayllar koʻrinishi aniqroq saqlanadi.',
        'Таблицы: вид файлов из других программ сохраняется точнее.',
        'Spreadsheets: files from other programs keep their look more closely.',
      ],
      [
        'CSV: fayl kodirovkasi oʻzi aniqlanadi.',
        'CSV: кодировка файла определяется сама.',
        'CSV: the encoding of a file is found by itself.',
      ],
      [
        'Fayl ochilmasa, sababi oddiy soʻzlar bilan aytiladi.',
        'Если файл не открылся, причина объясняется простыми словами.',
        'When a file can’t be opened, the reason is told in plain words.',
      ],
      [
        'PDF: qidiruv topilgan joylarni roʻyxatda koʻrsatadi.',
        'PDF: поиск показывает найденное списком.',
        'PDF: the search lists what it found.',
      ],
      ['PDF: muhr va sahifa raqamlari.', 'PDF: штампы и номера страниц.', 'PDF: stamps and page numbers.'],
      [
        'PDF: parol bilan himoyalash va maxfiy joylarni butunlay oʻchirish.',
        'PDF: защита паролем и полное удаление секретных мест.',
        'PDF: protection by password, and confidential parts removed for good.',
      ],
      [
        'PDF: forma maydonlarini yaratish va oʻzgartirish.',
        'PDF: создание и изменение полей форм.',
        'PDF: fields of forms can be made and changed.',
      ],
      [
        'PDF: skanerlangan sahifalardagi matnni tanib olish.',
        'PDF: распознавание текста на сканах.',
        'PDF: text on scans is recognized.',
      ],
      [
        'PDFʼdagi jadvallar Excel fayliga aylanadi.',
        'Таблицы из PDF превращаются в файл Excel.',
        'Tables of a PDF become a spreadsheet.',
      ],
      [
        'PDF: ikki nusxani solishtirish va mundarijani tahrirlash.',
        'PDF: сравнение двух версий и правка оглавления.',
        'PDF: two versions are compared, and the outline can be edited.',
      ],
      [
        'PDF: bitta amalni birdaniga koʻp faylda bajarish.',
        'PDF: одно действие сразу для многих файлов.',
        'PDF: one action for many files at once.',
      ],
      [
        'Ichki shriftlar: hujjat har qanday qurilmada bir xil joylashadi.',
        'Встроенные шрифты: документ выглядит одинаково на любом устройстве.',
        'Built-in fonts: documents are laid out alike on every device.',
      ],
      [
        'Chop etish: qogʻoz oʻlchami va chetdan qoladigan xavfsiz joy tanlanadi.',
        'Печать: выбираются размер бумаги и безопасный отступ от края.',
        'Printing: paper size and a safe edge can be chosen.',
      ],
    ],
  ],
  [
    '1.0.16',
    '2026-10-12',
    [
      [
        'Taqdimot: yangi shakllar va ularni bogʻlovchi chiziqlar.',
        'Презентации: новые фигуры и соединительные линии.',
        'Presentations: new shapes, and lines that connect them.',
      ],
      [
        'Taqdimot: obyektlarni guruhlash va tekislash.',
        'Презентации: группировка и выравнивание объектов.',
        'Presentations: objects can be grouped and aligned.',
      ],
      [
        'Taqdimot: slayd oʻtishlari va animatsiyalar.',
        'Презентации: переходы между слайдами и анимация.',
        'Presentations: transitions and animations.',
      ],
      [
        'Namoyish: maʼruzachi oynasi, qalam va boshqa vositalar.',
        'Показ: окно докладчика, перо и другие инструменты.',
        'Slide shows: a presenter’s window, a pen and other tools.',
      ],
      [
        'Taqdimot: slaydlarni saralash, boʻlimlar, logotip, raqam va sana.',
        'Презентации: сортировщик слайдов, разделы, логотип, номера и дата.',
        'Presentations: a slide sorter, sections, a logo, numbers and the date.',
      ],
      [
        '14 ta mavzu, oʻz mavzuingizni yaratish oynasi va yangi andozalar.',
        '14 тем, создание своей темы и новые шаблоны.',
        '14 themes, a designer for your own, and new templates.',
      ],
      [
        'Taqdimot: diagramma, jadval, rasm vositalari, audio va video.',
        'Презентации: диаграммы, таблицы, работа с рисунками, аудио и видео.',
        'Presentations: charts, tables, picture tools, sound and video.',
      ],
      [
        'Telefonda slayd buyruqlari, bosh sahifada PDF tugmasi.',
        'Команды для слайдов на телефоне и кнопка PDF на главной странице.',
        'Commands for slides on phones, and a PDF button on the home screen.',
      ],
      [
        'Saytdan olingan Android ilovasi yangilanishni oʻzi yuklab oladi.',
        'Приложение Android с сайта само загружает обновления.',
        'The Android app from the site downloads its updates by itself.',
      ],
    ],
  ],
  [
    '1.0.15',
    '2026-10-11',
    [
      [
        'Hujjat: izohlar va tuzatishlarni kuzatish.',
        'Документы: примечания и отслеживание исправлений.',
        'Documents: comments and tracked changes.',
      ],
      [
        'Hujjat: havola izohlari, mundarija, rasm va jadval nomlari, navigatsiya oynasi.',
        'Документы: сноски, оглавление, подписи к рисункам и таблицам, панель навигации.',
        'Documents: footnotes, contents, captions and a navigation pane.',
      ],
      [
        'Hujjat: kolontitullar, paragraf oynasi va koʻp darajali roʻyxatlar.',
        'Документы: колонтитулы, окно абзаца и многоуровневые списки.',
        'Documents: headers and footers, a paragraph dialog and multilevel lists.',
      ],
      [
        'Hujjat: jadval bilan ishlash vositalari.',
        'Документы: инструменты для таблиц.',
        'Documents: tools for tables.',
      ],
      [
        'Hujjat: roʻyxatdagi har bir kishiga alohida xat tayyorlash.',
        'Документы: письма для каждого человека из списка.',
        'Documents: a letter for everybody on a list.',
      ],
      [
        'Rasmiy hujjat andozalari: ariza, buyruq, shartnoma va boshqalar.',
        'Шаблоны официальных документов: заявления, приказы, договоры и другие.',
        'Templates of official papers: applications, orders, contracts and more.',
      ],
      [
        'Tezroq ishlash va qidirishda yangi imkoniyatlar.',
        'Более быстрая работа и новые возможности поиска.',
        'Faster work, and more ways to search.',
      ],
      [
        'Jadval: 425 ta funksiyali yangi formula mexanizmi.',
        'Таблицы: новый расчёт формул с 425 функциями.',
        'Spreadsheets: a new formula engine with 425 functions.',
      ],
      [
        'Jadval: jamlanma jadvallar, saralash, filtr, maxsus qoʻyish va himoya.',
        'Таблицы: сводные таблицы, сортировка, фильтры, специальная вставка и защита.',
        'Spreadsheets: pivot tables, sorting, filters, paste special and protection.',
      ],
      [
        'Jadval: shartli formatlash, kiritishni tekshirish, son formatlari, chop sozlamalari va diagrammalar.',
        'Таблицы: условное форматирование, проверка ввода, форматы чисел, настройки печати и диаграммы.',
        'Spreadsheets: conditional formatting, validation, number formats, print settings and charts.',
      ],
      [
        'Katta jadvallar tez ochiladi va toʻxtamasdan varaqlanadi.',
        'Большие таблицы быстро открываются и прокручиваются без задержек.',
        'Large sheets open fast and scroll without a halt.',
      ],
      [
        'Telefonda tahrirlash imkoniyatlari kengaydi.',
        'На телефоне стало больше возможностей для правки.',
        'More can be edited on phones.',
      ],
      [
        'Barmoq bilan bosiladigan tugmalar kattalashtirildi.',
        'Кнопки для пальцев стали крупнее.',
        'Buttons for fingers are larger.',
      ],
      ['macOS uchun versiya chiqdi.', 'Вышла версия для macOS.', 'There is a version for macOS.'],
    ],
  ],
]
