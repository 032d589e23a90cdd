// Texts of the formula engine: what is wrong with a formula, and the names that date formats show.
import type { Dictionary } from '../translate'

/**
 * Maps each Uzbek source text to a pair in fixed order, Russian first and English second; the
 * Uzbek wording itself is the key, so changing a letter of it makes a different entry.
 * Placeholders such as {ch} and {v} recur unchanged in both translations. Month and weekday names
 * are packed into one comma-separated string, so position carries the meaning: index 2 of the
 * month lists is March in all three languages, and the weekdays start with Sunday at index 0. The
 * ##day list exists because Russian needs the genitive beside a day number (марта), while the
 * standalone list keeps the nominative (Март).
 */
export const formulas: Dictionary = {
  'Qoʻshtirnoq yopilmagan': ['Кавычка не закрыта', 'A quotation mark is not closed'],
  'Nomaʼlum belgi: {ch}': ['Неизвестный знак: {ch}', 'Unknown character: {ch}'],
  '«{v}» kutilgan edi': ['Ожидается «{v}»', '“{v}” is missing'],
  'Formula toʻliq emas': ['Формула не закончена', 'The formula is incomplete'],
  'Massivda faqat oʻzgarmas qiymatlar boʻladi': [
    'В массиве могут быть только постоянные значения',
    'An array can hold only constants',
  ],
  'Massiv qatorlari uzunligi bir xil emas': [
    'Строки массива имеют разную длину',
    'The rows of the array differ in length',
  ],
  'Kutilmagan belgi: {ch}': ['Неожиданный знак: {ch}', 'Unexpected character: {ch}'],
  'Ortiqcha belgi: {ch}': ['Лишний знак: {ch}', 'Extra character: {ch}'],

  'yanvar,fevral,mart,aprel,may,iyun,iyul,avgust,sentabr,oktabr,noyabr,dekabr##day': [
    'января,февраля,марта,апреля,мая,июня,июля,августа,сентября,октября,ноября,декабря',
    'January,February,March,April,May,June,July,August,September,October,November,December',
  ],
  'y.##year': ['г.', 'y.'],
  'Yanvar,Fevral,Mart,Aprel,May,Iyun,Iyul,Avgust,Sentabr,Oktabr,Noyabr,Dekabr': [
    'Январь,Февраль,Март,Апрель,Май,Июнь,Июль,Август,Сентябрь,Октябрь,Ноябрь,Декабрь',
    'January,February,March,April,May,June,July,August,September,October,November,December',
  ],
  'yan,fev,mar,apr,may,iyn,iyl,avg,sen,okt,noy,dek': [
    'янв,фев,мар,апр,май,июн,июл,авг,сен,окт,ноя,дек',
    'Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec',
  ],
  'Yakshanba,Dushanba,Seshanba,Chorshanba,Payshanba,Juma,Shanba': [
    'Воскресенье,Понедельник,Вторник,Среда,Четверг,Пятница,Суббота',
    'Sunday,Monday,Tuesday,Wednesday,Thursday,Friday,Saturday',
  ],
  'Yak,Dush,Sesh,Chor,Pay,Jum,Shan': ['Вс,Пн,Вт,Ср,Чт,Пт,Сб', 'Sun,Mon,Tue,Wed,Thu,Fri,Sat'],
}
