// Texts of the slide show and of its second screen.
import type { Dictionary } from '../../translate'

/**
 * Holds the Russian and English wording for starting a show, running it and reading the speaker's
 * screen, keyed by the Uzbek text. Some keys contain a line break, and their translations break in
 * two as well; the same words with a space would be another key. Uzbek spelling here uses two
 * different marks, ʼ as in Maʼruzachi and ʻ as in boʻlsa, and neither is the plain apostrophe, so
 * a key typed with the wrong one doesn't match. Final full stops count as part of a key too. With
 * a = 2 and b = 5 the animation counter reads "animation 2/5".
 */
export const slidesShow: Dictionary = {
  // Starting a show
  'Boshidan namoyish': ['Показ с начала', 'Start from the beginning'],
  Boshidan: ['С начала', 'From start'],
  'Joriy slayddan namoyish': ['Показ с текущего слайда', 'Start from this slide'],
  'Joriy\nslayddan': ['С текущего\nслайда', 'From this\nslide'],
  'Maʼruzachi rejimi (eslatmalar, taymer)': [
    'Режим докладчика (заметки, таймер)',
    'Presenter view (notes, timer)',
  ],
  'Maʼruzachi\nrejimi': ['Режим\nдокладчика', 'Presenter\nview'],
  'Namoyish fayli ochildi. Tahrirlash uchun Esc tugmasini bosing.': [
    'Открыт файл показа. Чтобы изменить его, нажмите Esc.',
    'This is a slide show file. Press Esc to edit it.',
  ],
  'Tomoshabinlar uchun namoyish ikkinchi ekranda': [
    'Показ для зрителей — на втором экране',
    'The audience sees the show on the second screen',
  ],
  'Ikkinchi ekran topilmadi. Proyektor shu ekranni takrorlayotgan boʻlsa, eslatmalarni hamma koʻradi: namoyishni F5 bilan boshlang.':
    [
      'Второй экран не найден. Если проектор повторяет этот экран, заметки видят все: начните показ клавишей F5.',
      'No second screen was found. If the projector repeats this screen, everybody sees the notes: start the show with F5.',
    ],
  'Brauzer tomoshabinlar oynasini ochmadi. Unga ruxsat berib, qayta boshlang.': [
    'Браузер не открыл окно для зрителей. Разрешите его и начните снова.',
    "The browser didn't open the audience window. Allow it, then start again.",
  ],
  'Oynani ikkinchi ekranga suring va toʻliq ekran uchun bosing': [
    'Перетащите окно на второй экран и нажмите, чтобы развернуть его',
    'Move this window to the second screen, then click for full screen',
  ],

  // During the show
  Oldingi: ['Назад', 'Back'],
  Keyingi: ['Далее', 'Next'],
  Qalam: ['Карандаш', 'Pen'],
  'Qalam rangi': ['Цвет карандаша', 'Pen color'],
  'Lazer koʻrsatkich': ['Лазерная указка', 'Laser pointer'],
  'Chizilganlarni oʻchirish': ['Стереть рисунки', 'Erase the ink'],
  'Barcha slaydlar': ['Все слайды', 'All slides'],
  'Qora ekran': ['Чёрный экран', 'Black screen'],
  'Namoyishni tugatish': ['Завершить показ', 'End the show'],
  'Namoyish asboblari': ['Инструменты показа', 'Show tools'],
  'Namoyish tugadi. Chiqish uchun bosing.': [
    'Показ завершён. Нажмите, чтобы выйти.',
    'End of the show. Click to exit.',
  ],

  // The speaker's screen
  Pauza: ['Пауза', 'Pause'],
  Qaytadan: ['Сначала', 'Restart'],
  'animatsiya {a}/{b}': ['анимация {a}/{b}', 'animation {a}/{b}'],
  'Bu slayd uchun eslatma yoʻq.': ['К этому слайду нет заметок.', 'This slide has no notes.'],
  'Namoyish oxiri': ['Конец показа', 'End of the show'],
  'Kichikroq harflar': ['Уменьшить текст', 'Smaller text'],
  'Kattaroq harflar': ['Увеличить текст', 'Larger text'],
}
