// Themes and the format of slides.
import type { Dictionary } from '../../translate'

/**
 * Gives the Russian and English wording for choosing a theme, building one's own and setting the
 * slide size. Keys that differ only in their ending are separate entries: 'Mavzu konstruktori',
 * the same with '...', and the one broken by \n each need their own pair, so a change of wording
 * has to be made in all three. Some keys, such as Matn and 'Fon rangi', also stand in
 * slides/page.ts, and Sarlavha in slides/media.ts, with the same translations; keep these equal,
 * or the text would depend on which dictionary is consulted. The ratios 16:9 and 4:3 are part of
 * the keys too.
 */
export const slidesDesign: Dictionary = {
  // Themes
  Mavzular: ['Темы', 'Themes'],
  'Barcha mavzular': ['Все темы', 'All themes'],
  'Mavzu konstruktori': ['Конструктор тем', 'Theme designer'],
  'Mavzu konstruktori...': ['Конструктор тем...', 'Theme designer...'],
  'Mavzu\nkonstruktori': ['Конструктор\nтем', 'Theme\ndesigner'],
  'Oʻz ranglaringiz va shriftlaringiz bilan mavzu': [
    'Тема с вашими цветами и шрифтами',
    'A theme with your own colors and fonts',
  ],
  'Mening mavzum': ['Моя тема', 'My theme'],
  'Mavzu nomi': ['Название темы', 'Theme name'],
  Fon: ['Фон', 'Background'],
  'Fon rangi': ['Цвет фона', 'Background color'],
  Gradient: ['Градиент', 'Gradient'],
  'Ikkinchi rang': ['Второй цвет', 'Second color'],
  Ranglar: ['Цвета', 'Colors'],
  Sarlavha: ['Заголовок', 'Title'],
  Matn: ['Текст', 'Text'],
  'Yordamchi matn': ['Вспомогательный текст', 'Secondary text'],
  'Asosiy urgʻu rangi': ['Основной акцент', 'Main accent'],
  'Ikkinchi urgʻu rangi': ['Второй акцент', 'Second accent'],
  'Urgʻu ustidagi matn': ['Текст на акценте', 'Text on the accent'],
  Shriftlar: ['Шрифты', 'Fonts'],
  'Bezaklar (asosiy mavzudan)': ['Украшения (из исходной темы)', 'Decorations (from the original theme)'],
  'Sarlavha namunasi': ['Образец заголовка', 'Sample title'],
  'Matn namunasi': ['Образец текста', 'Sample text'],
  'Ikkinchi band': ['Второй пункт', 'Second point'],
  'Oʻz mavzuingiz faylda saqlanadi; boshqa taqdimot dasturlari ham shu ranglar va shriftlar bilan ochadi.': [
    'Ваша тема сохраняется в файле; другие программы презентаций откроют его с этими цветами и шрифтами.',
    'Your theme is saved in the file; other presentation programs open it with these colors and fonts too.',
  ],
  Qoʻllash: ['Применить', 'Apply'],

  // Format
  'Slayd oʻlchami': ['Размер слайдов', 'Slide size'],
  'Slayd\noʻlchami': ['Размер\nслайдов', 'Slide\nsize'],
  'Keng ekran (16:9)': ['Широкоэкранный (16:9)', 'Widescreen (16:9)'],
  'Standart (4:3)': ['Стандартный (4:3)', 'Standard (4:3)'],
}
