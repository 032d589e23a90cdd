/*
 * Keeps the release notes of versions 1.0.8 to 1.0.14 as plain data, newest first, with no logic
 * of its own. An entry is read by position: version, day, list of notes. A note is read by
 * position too: Uzbek, Russian, English. The shared `Release` type holds that shape together, so
 * an entry without its day or a note without one of its languages doesn't compile. The import is
 * of a type alone and leaves nothing behind at run time, so this module depends on no other when
 * it is loaded.
 */
import type { Release } from './release'

/**
 * Nothing here sorts the list, so its written order is the order readers get, and a newer version
 * belongs on top. Sorting by the version as text would break it: '1.0.9' comes after '1.0.10' when
 * compared letter by letter. The day doesn't identify an entry either, since the top three share
 * one; the version does. The compiler counts the texts of a note but can't tell the languages
 * apart: swap the Russian and the English line and it still compiles, while readers get the wrong
 * language. `readonly` holds at compile time and doesn't freeze the array.
 */
export const from108: readonly Release[] = [
  [
    '1.0.14',
    '2026-10-08',
    [
      [
        'PDF oynasidagi tarjima xatolari tuzatildi.',
        'Исправлены ошибки перевода в окне PDF.',
        'Faulty translations on the PDF screen were mended.',
      ],
      [
        'PDFʼni oʻrtacha siqish skanerlangan sahifalarni ham kichraytiradi.',
        'Среднее сжатие PDF теперь уменьшает и сканы.',
        'Medium compression of PDFs now shrinks scans too.',
      ],
      [
        'PDF izohlari belgilarga ega boʻldi.',
        'У заметок в PDF появились значки.',
        'Notes in PDFs have icons.',
      ],
    ],
  ],
  [
    '1.0.13',
    '2026-10-08',
    [
      [
        'PDF koʻrish oynasi butunlay yangilandi.',
        'Полностью обновлён просмотр PDF.',
        'The PDF viewer is all new.',
      ],
      [
        'PDF: belgilash, forma toʻldirish va imzo qoʻyish.',
        'PDF: пометки, заполнение форм и подпись.',
        'PDF: annotations, forms and signatures.',
      ],
      [
        'PDF: sahifalarni tartiblash va boshqa formatga oʻgirish.',
        'PDF: работа со страницами и преобразование в другие форматы.',
        'PDF: pages can be rearranged, and files converted.',
      ],
      [
        'Parolli PDF ochiladi, imzolangan faylni oʻzgartirishdan oldin ogohlantiriladi.',
        'PDF с паролем открывается, перед изменением подписанного файла появляется предупреждение.',
        'Protected PDFs open, and you are warned before a signed file is changed.',
      ],
      [
        'Bosh sahifada PDF boʻlimi paydo boʻldi.',
        'На главной странице появился раздел PDF.',
        'The home screen has a section for PDFs.',
      ],
      [
        'Telefonda PDF ikki barmoq bilan kattalashtiriladi.',
        'На телефоне PDF увеличивается двумя пальцами.',
        'On phones a PDF is zoomed with two fingers.',
      ],
    ],
  ],
  [
    '1.0.12',
    '2026-10-08',
    [
      [
        'Kichik yangilanishlar: faqat oʻzgargan fayllar yuklanadi va bir necha soniyada oʻrnatiladi.',
        'Малые обновления: загружаются только изменённые файлы, установка занимает секунды.',
        'Small updates download only the changed files and are applied in seconds.',
      ],
      [
        'Yangilanish oynasi haqiqiy yuklash hajmini koʻrsatadi.',
        'Окно обновления показывает настоящий размер загрузки.',
        'The update window shows the real size of the download.',
      ],
      [
        'Yangi versiya ishga tushmasa, dastur avvalgisiga qaytadi.',
        'Если новая версия не запускается, программа возвращается к прежней.',
        'When a new version fails to start, the app returns to the one before.',
      ],
      [
        'Koʻchma versiya ham kichik yangilanishlarni oladi.',
        'Переносная версия тоже получает малые обновления.',
        'The portable version gets small updates too.',
      ],
      [
        'Telefonda barmoq harakatlari va «Orqaga» tugmasi toʻliq ishlaydi.',
        'На телефоне полностью работают жесты и кнопка «Назад».',
        'Touch gestures and the Back button work throughout on phones.',
      ],
    ],
  ],
  [
    '1.0.11',
    '2026-10-07',
    [
      [
        'Interfeys oʻzbek, rus va ingliz tillarida; til birinchi ishga tushirishda tanlanadi.',
        'Интерфейс на узбекском, русском и английском; язык выбирается при первом запуске.',
        'The interface speaks Uzbek, Russian and English, chosen at the first start.',
      ],
      [
        'Har bir oyna va andoza tanlangan tilda.',
        'Все окна и шаблоны на выбранном языке.',
        'Every window and template is in the chosen language.',
      ],
      [
        'Oʻzbek tili vositalari interfeys qaysi tilda boʻlishidan qatʼi nazar ishlaydi.',
        'Инструменты узбекского языка работают при любом языке интерфейса.',
        'The tools for Uzbek work whatever the language of the interface.',
      ],
    ],
  ],
  [
    '1.0.10',
    '2026-10-06',
    [
      [
        'Toʻgʻridan-toʻgʻri chop etishda sahifalar aynan ekrandagidek boʻlinadi.',
        'При прямой печати страницы делятся точно как на экране.',
        'Direct printing breaks pages exactly as on the screen.',
      ],
      [
        'Qogʻoz oʻlchami printerga nomi bilan uzatiladi.',
        'Размер бумаги передаётся принтеру по названию.',
        'The printer is told the paper size by its name.',
      ],
      [
        'Kitobcha chop etilganda ortiqcha aylantirish chiziqlari chiqmaydi.',
        'При печати брошюры больше не появляются полосы прокрутки.',
        'Booklets print without stray scrollbars.',
      ],
      [
        'Yangilanish oʻrnatilmay qolishi tuzatildi.',
        'Исправлен сбой при установке обновлений.',
        'Updates no longer fail to install.',
      ],
    ],
  ],
  [
    '1.0.9',
    '2026-10-03',
    [
      [
        'Koʻrinish soddalashdi: bitta «Saqlash» tugmasi.',
        'Вид стал проще: одна кнопка «Сохранить».',
        'A simpler look with one Save button.',
      ],
      [
        'Hujjat nomi yonida fayl turi va saqlangani koʻrinadi.',
        'Рядом с названием видны тип файла и отметка о сохранении.',
        'Beside the name stand the type of the file and whether it is saved.',
      ],
      [
        'Bosh sahifada toʻrtta katta tugma va soʻnggi fayllarni qidirish.',
        'На главной странице четыре большие кнопки и поиск по недавним файлам.',
        'The home screen has four large buttons, and recent files can be searched.',
      ],
      [
        'Chop etish tugmasi; barcha saqlash turlari «Fayl» menyusida.',
        'Кнопка печати; все форматы сохранения в меню «Файл».',
        'A Print button, and all formats for saving in the File menu.',
      ],
      [
        'PDFʼni Word hujjatiga oʻgirish panelga chiqarildi.',
        'Преобразование PDF в Word вынесено на панель.',
        'Turning a PDF into a Word document has a button of its own.',
      ],
      [
        'Tor oynada lenta avval belgilarga qisqaradi, keyin varaqlanadi.',
        'В узком окне лента сначала сжимается до значков, затем прокручивается.',
        'In a narrow window the ribbon shrinks to icons, then scrolls.',
      ],
      [
        'Holat qatoridagi til yorligʻi yozuvni lotin va kirill orasida oʻgiradi.',
        'Метка языка в строке состояния переключает текст между латиницей и кириллицей.',
        'The language label in the status bar converts between Latin and Cyrillic.',
      ],
    ],
  ],
  [
    '1.0.8',
    '2026-10-02',
    [
      [
        'Oʻzbekcha imlo tekshiruvi internetsiz, oʻz lugʻati bilan ishlaydi; qoʻshimcha lugʻatlarni yuklab olish mumkin.',
        'Проверка узбекской орфографии работает без интернета, со своим словарём; дополнительные словари можно скачать.',
        'Uzbek spelling is checked offline with its own dictionary, and more dictionaries can be downloaded.',
      ],
      [
        'Yozish paytida tutuq belgisi va oʻ, gʻ belgilari toʻgʻrilanadi.',
        'Апострофы и знаки oʻ, gʻ исправляются при наборе.',
        'Apostrophes and the signs of oʻ and gʻ are corrected while you type.',
      ],
      [
        'Interfeys matnlari rasmiy imlo qoidalariga keltirildi.',
        'Тексты интерфейса приведены к официальной орфографии.',
        'The texts of the interface follow official spelling.',
      ],
      [
        'Birinchi ishga tushirishda avtomatik yangilanish haqida soʻraladi.',
        'При первом запуске программа спрашивает об автоматических обновлениях.',
        'The first start asks about automatic updates.',
      ],
      [
        'PDF tezroq chop etiladi va kamroq xotira oladi.',
        'PDF печатается быстрее и занимает меньше памяти.',
        'PDFs print faster and take less memory.',
      ],
      ['Chop etishdagi xatolar tuzatildi.', 'Исправлены ошибки печати.', 'Faults in printing were mended.'],
      [
        'Qora fonli slaydlarda roʻyxat belgilari koʻrinadi.',
        'На тёмных слайдах видны маркеры списков.',
        'Bullets can be seen on dark slides.',
      ],
      [
        'Anonim foydalanish statistikasi; uni istalgan payt oʻchirish mumkin.',
        'Анонимная статистика использования; её можно отключить в любое время.',
        'Anonymous usage statistics, which can be switched off at any time.',
      ],
    ],
  ],
]
