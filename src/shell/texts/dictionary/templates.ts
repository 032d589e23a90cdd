// The built-in templates: their names, which the home screen shows too, and the words in their workbooks.
import type { Dictionary } from '../translate'

/**
 * Splits the template texts in two: the names of the templates, and the words that fill the budget
 * and invoice workbooks. Case and punctuation make different keys, so Hisob-faktura, HISOB-FAKTURA
 * and Faktura stand apart though all mean an invoice. Likewise Jami is "Total" in the budget,
 * while "Jami:" with its colon is "Subtotal:" in the invoice. The tag in Boshqa##budget ties that
 * word to the budget and is absent from its translations. The 12% tax rate is written into the key
 * and both translations, not filled in, so a new rate has to be changed in all three.
 */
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

/** Only the templates' own script needs these. */
export const templateWords: Dictionary = {
  // Monthly budget
  Byudjet: ['Бюджет', 'Budget'],
  Toifa: ['Категория', 'Category'],
  Reja: ['План', 'Planned'],
  Haqiqiy: ['Факт', 'Actual'],
  Farq: ['Разница', 'Difference'],
  Jami: ['Итого', 'Total'],
  Daromadlar: ['Доходы', 'Income'],
  'Ish haqi': ['Зарплата', 'Salary'],
  Qoʻshimcha: ['Дополнительно', 'Other income'],
  Xarajatlar: ['Расходы', 'Expenses'],
  Ijara: ['Аренда', 'Rent'],
  'Oziq-ovqat': ['Продукты', 'Groceries'],
  Kommunal: ['Коммунальные услуги', 'Utilities'],
  Transport: ['Транспорт', 'Transportation'],
  'Boshqa##budget': ['Прочее', 'Other'],
  'Qoldiq (daromad − xarajat):': ['Остаток (доходы − расходы):', 'Balance (income − expenses):'],

  // Invoice
  Faktura: ['Счёт-фактура', 'Invoice'],
  'HISOB-FAKTURA': ['СЧЁТ-ФАКТУРА', 'INVOICE'],
  'Sotuvchi:': ['Продавец:', 'Seller:'],
  '«__________» MCHJ': ['ООО «__________»', '__________ LLC'],
  'Xaridor:': ['Покупатель:', 'Buyer:'],
  'Mahsulot / xizmat': ['Товар / услуга', 'Product / service'],
  Miqdor: ['Кол-во', 'Qty'],
  Narx: ['Цена', 'Price'],
  Summa: ['Сумма', 'Amount'],
  'Mahsulot nomi': ['Название товара', 'Product name'],
  'Jami:': ['Итого:', 'Subtotal:'],
  'QQS 12%:': ['НДС 12%:', 'VAT 12%:'],
  'Toʻlovga:': ['К оплате:', 'Total due:'],
  'Imzo: ______________': ['Подпись: ______________', 'Signature: ______________'],
}
