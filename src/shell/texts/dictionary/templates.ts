// The built-in templates: their names, which the home screen shows too, and the words in their workbooks.
import type { Dictionary } from '../translate'

export const templateNames: Dictionary = {
  Ariza: ['Заявление', 'Application'],
  'Rasmiy xat': ['Официальное письмо', 'Official letter'],
  Buyruq: ['Приказ', 'Order'],
  Bildirishnoma: ['Докладная записка', 'Memorandum'],
  Ishonchnoma: ['Доверенность', 'Power of attorney'],
  'Tushuntirish xati': ['Объяснительная записка', 'Explanatory note'],
  Maʼlumotnoma: ['Справка', 'Certificate'],
  'Bitiruv ishi himoyasi': ['Защита выпускной работы', 'Thesis defense'],
  'Biznes reja': ['Бизнес-план', 'Business plan'],
  'Loyiha taqdimoti': ['Презентация проекта', 'Project presentation'],
  Hisobot: ['Отчёт', 'Report'],
  'Dars mashgʻuloti': ['Урок', 'Lesson'],
  'Oylik byudjet': ['Месячный бюджет', 'Monthly budget'],
  'Hisob-faktura': ['Счёт-фактура', 'Invoice'],
}
