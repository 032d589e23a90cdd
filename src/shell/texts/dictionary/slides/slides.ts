// Texts of the presentation editor: layouts, themes and what stands on the stage.
import type { Dictionary } from '../../translate'

/**
 * Gives the presentation editor its Russian and English names for layouts, placeholders, stage
 * controls and themes. Some keys carry a tag after ##, such as layout, master or theme, which sets
 * a short word apart from the same word used in another sense; the translations never contain the
 * tag. Named placeholders let each language choose its own word order: with n = 3 and total = 10,
 * the Uzbek "3-slayd, jami 10" becomes "Slide 3 of 10". Fitting to the window has two keys, one
 * with a space and one with a line break, and both need changing together.
 */
export const slides: Dictionary = {
  // Layouts
  'Sarlavha slaydi': ['Титульный слайд', 'Title slide'],
  'Sarlavha va matn': ['Заголовок и текст', 'Title and text'],
  'Ikki ustun': ['Две колонки', 'Two columns'],
  'Faqat sarlavha': ['Только заголовок', 'Title only'],
  'Boʻsh##layout': ['Пустой', 'Blank'],
  'Boʻlim sarlavhasi': ['Заголовок раздела', 'Section title'],

  // Empty places
  'Sarlavha qoʻshish uchun bosing': ['Нажмите, чтобы добавить заголовок', 'Click to add a title'],
  'Kichik sarlavha qoʻshish uchun bosing': [
    'Нажмите, чтобы добавить подзаголовок',
    'Click to add a subtitle',
  ],
  'Matn qoʻshish uchun bosing': ['Нажмите, чтобы добавить текст', 'Click to add text'],
  'Kichik sarlavha': ['Подзаголовок', 'Subtitle'],

  // The stage
  'Burish (Shift — 15° qadam)': ['Повернуть (Shift — по 15°)', 'Rotate (Shift: steps of 15°)'],
  'Tahrirni tugatish': ['Закончить правку', 'Finish editing'],
  Moslash: ['По размеру', 'Fit'],
  'Oynaga moslash': ['По размеру окна', 'Fit to the window'],
  'Oynaga\nmoslash': ['По размеру\nокна', 'Fit to the\nwindow'],

  '{n}-slayd, jami {total}': ['Слайд {n} из {total}', 'Slide {n} of {total}'],
  'Namuna##master': ['Образец', 'Master'],
  'Mavzu: {name}': ['Тема: {name}', 'Theme: {name}'],

  // Themes
  'Toza##theme': ['Чистая', 'Clean'],
  'Tun##theme': ['Ночь', 'Night'],
  'Sahro##theme': ['Пустыня', 'Desert'],
  'Oʻrmon##theme': ['Лес', 'Forest'],
  'Osmon##theme': ['Небо', 'Sky'],
  'Anor##theme': ['Гранат', 'Pomegranate'],
  'Ilm##theme': ['Наука', 'Science'],
  'Moviy##theme': ['Синяя', 'Blue'],
  'Tosh##theme': ['Камень', 'Stone'],
  'Bahor##theme': ['Весна', 'Spring'],
  'Gilos##theme': ['Черешня', 'Cherry'],
  'Rasmiy##theme': ['Официальная', 'Official'],
  'Zamin##theme': ['Земля', 'Earth'],
  'Oddiy##theme': ['Простая', 'Plain'],
}
