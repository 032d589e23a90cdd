// What people call the usual functions when they look for one: nouns and what they want to do, in three languages. The most
// used stand first, as among the finds.
import { finder } from '../../language/search'
import type { FunctionName } from '../functions/registry'
import { bestFirst } from './categories'

/**
 * The order of the entries is the order of the finds by everyday words, so a new entry belongs
 * after the more used functions that share its words. "сложить" stands under SUM, SUMIF and
 * SUMIFS, and SUM is offered first only because its entry comes first. Words may recur in as many
 * entries as fit. The key type refuses a name that the registry doesn't have, while a function
 * without an entry still compiles and can be found by its name or its description.
 */
const WORDS: { readonly [Name in FunctionName]?: string } = {
  SUM: 'yigʻindi jami qoʻshish jamlash hisoblash сумма итог сложить суммировать прибавить sum total add up',
  IF: 'agar shart tekshirish если условие проверить if condition check',
  VLOOKUP: 'qidirish izlash topish jadvaldan olish найти поиск искать ВПР подставить look up find search',
  COUNT: 'sanash soni miqdor nechta количество число посчитать считать сколько count how many',
  AVERAGE: 'oʻrtacha oʻrtachasini topish среднее усреднить average mean',
  ROUND: 'yaxlitlash butunlash округлить округление round',
  MAX: 'eng katta maksimum maksimal максимум наибольшее самое большое maximum largest highest',
  MIN: 'eng kichik minimum minimal минимум наименьшее самое маленькое minimum smallest lowest',
  CONCAT: 'birlashtirish qoʻshib yozish ulash склеить соединить объединить сцепить join combine texts',
  COUNTIF: 'shart boʻyicha sanash nechta количество по условию посчитать если count if',
  SUMIF: 'shart boʻyicha yigʻindi qoʻshish сумма по условию сложить если sum if',
  XLOOKUP: 'qidirish izlash topish найти поиск искать look up find',
  MATCH: 'topish oʻrnini topish qidirish nechanchi найти позицию поиск номер find position',
  INDEX: 'qator va ustun boʻyicha olish взять из таблицы строка столбец take from a table',
  IFERROR: 'xato boʻlsa xatoni yashirish agar если ошибка скрыть ошибку if error hide errors',
  SUMIFS:
    'bir nechta shart boʻyicha yigʻindi qoʻshish сумма по нескольким условиям сложить sum by several conditions',
  COUNTIFS:
    'bir nechta shart boʻyicha sanash количество по нескольким условиям посчитать count by several conditions',
  COUNTA: 'toʻldirilgan kataklarni sanash количество заполненных посчитать непустые count filled cells',
  TODAY: 'bugun bugungi sana сегодня текущая дата today',
  NOW: 'hozir hozirgi vaqt сейчас текущее время now current time',
  DATE: 'sana yasash tuzish дата составить собрать make a date',
  YEAR: 'yil год year',
  MONTH: 'oy месяц month',
  DAY: 'kun число день day',
  DATEDIF: 'yosh staj sanalar orasi farqi возраст стаж разница дат сколько лет age difference between dates',
  DAYS: 'kunlar orasi farqi сколько дней между датами days between',
  EDATE: 'oy qoʻshish muddat прибавить месяцы срок add months',
  EOMONTH: 'oy oxiri конец месяца end of the month',
  WEEKDAY: 'hafta kuni день недели day of the week',
  NETWORKDAYS: 'ish kunlari рабочие дни посчитать working days',
  WORKDAY: 'ish kuni qoʻshish рабочий день прибавить working day',
  TEXT: 'formatlash matnga aylantirish формат превратить в текст format as text',
  VALUE: 'songa aylantirish превратить в число turn into a number',
  LEFT: 'boshidagi belgilar chapdan kesish слева первые буквы отрезать first characters',
  RIGHT: 'oxiridagi belgilar oʻngdan kesish справа последние буквы отрезать last characters',
  MID: 'oʻrtasidan kesib olish из середины вырезать from the middle',
  LEN: 'uzunlik nechta belgi harf sanash длина количество букв length',
  TRIM: 'ortiqcha boʻsh joylarni olib tashlash tozalash убрать лишние пробелы remove spaces',
  SUBSTITUTE: 'almashtirish oʻzgartirish заменить замена текст replace',
  REPLACE: 'almashtirish заменить замена replace',
  UPPER: 'katta harf bosh harflar большие заглавные буквы capital letters',
  LOWER: 'kichik harf маленькие строчные буквы small letters',
  PROPER: 'har soʻz bosh harf каждое слово с большой буквы capitalise words',
  TEXTJOIN: 'birlashtirish ajratgich bilan ulash склеить соединить через запятую join with commas',
  TEXTSPLIT: 'ajratish boʻlish matnni разделить разбить текст split',
  FIND: 'topish matn ichidan qidirish найти в тексте поиск find in a text',
  SEARCH: 'topish matn ichidan qidirish найти в тексте поиск find in a text',
  AND: 'va hammasi rost barcha shartlar и все условия all conditions',
  OR: 'yoki birorta shart или хотя бы одно условие any condition',
  NOT: 'emas teskarisi inkor не наоборот отрицание opposite',
  IFS: 'agar bir nechta shart если несколько условий several conditions',
  ROUNDUP: 'yuqoriga yaxlitlash округлить вверх в большую сторону round up',
  ROUNDDOWN: 'pastga yaxlitlash округлить вниз в меньшую сторону round down',
  INT: 'butun qismi целая часть отбросить дробь whole part',
  ABS: 'modul ishorasiz модуль без знака минуса absolute value',
  MOD: 'qoldiq boʻlish остаток от деления remainder',
  SQRT: 'ildiz kvadrat корень квадратный square root',
  POWER: 'daraja darajaga koʻtarish степень возвести power',
  PRODUCT: 'koʻpaytirish koʻpaytma умножить произведение перемножить multiply',
  SUMPRODUCT: 'koʻpaytmalar yigʻindisi сумма произведений умножить и сложить multiply and add',
  SUBTOTAL: 'oraliq jami filtr yigʻindi промежуточный итог сумма видимых visible rows subtotal',
  RANK: 'oʻrin reyting место рейтинг rank',
  LARGE: 'eng katta ikkinchi katta наибольшее второе по величине second largest',
  SMALL: 'eng kichik ikkinchi kichik наименьшее второе снизу second smallest',
  MEDIAN: 'mediana oʻrtadagi медиана середина middle value',
  AVERAGEIF: 'shart boʻyicha oʻrtacha среднее по условию average if',
  UNIQUE: 'takrorlarsiz noyob yagona уникальные без повторов without duplicates',
  SORT: 'saralash tartiblash сортировать упорядочить сортировка sort',
  FILTER: 'saralab olish filtrlash tanlash отобрать фильтр выбрать pick rows',
  TRANSPOSE: 'qatorni ustunga aylantirish повернуть таблицу строки в столбцы turn rows into columns',
  PMT: 'kredit toʻlovi oylik toʻlov кредит платёж ипотека loan payment',
  RANDBETWEEN: 'tasodifiy son случайное число random number',
  CHOOSE: 'tanlash выбрать choose',
  COUNTBLANK: 'boʻsh kataklarni sanash пустые посчитать empty cells',
}

/**
 * Listed once when the module loads. `Object.entries` keeps the order in which these keys are
 * written, and `findFunctions` relies on that for its ranking.
 */
const called = Object.entries(WORDS)

/** The functions that a query means: by the beginning of their name, by what people call them, by what is said of them. */
export function findFunctions(
  query: string,
  names: readonly string[],
  textOf: (name: string) => string,
): string[] {
  // A space before the query would give an empty first piece, which `filter(Boolean)` drops: " Sum
  // if" gives "sum". A query that is empty or all spaces leaves `first` as "", with which every
  // name begins, so `holds` alone then decides what `byName` keeps.
  const [first = ''] = query.toLowerCase().split(/\s+/).filter(Boolean)
  // Made once from the whole query, then put to three kinds of text below: name with description,
  // everyday words, and name with description again.
  const holds = finder(query)
  // The table is fixed, but the caller chooses `names`; the set lets each entry of the table be
  // checked against that choice without a walk through the list.
  const all = new Set(names)
  // Two conditions: the name begins with the first word, in any case of letters, and the whole
  // query holds for name and description together. So "sum" lets SUM, SUMIF and SUMPRODUCT through
  // the first condition, and further words in the query can still rule some of them out.
  const byName = names.filter(
    name => name.toLowerCase().startsWith(first) && holds(`${name} ${textOf(name)}`),
  )
  // Goes through the table instead of `names`, so the finds come in the table's order and aren't
  // sorted again. An empty array adds nothing to the result of `flatMap`, which makes this a
  // filter and a mapping in one. Entries that the caller didn't list are left out even if their
  // words match.
  const byWords = called.flatMap(([name, words]) => (all.has(name) && holds(words) ? name : []))
  // The same test as for `byName` but without the condition on the beginning, so whatever is in
  // `byName` is here as well. What this adds are functions whose match lies elsewhere in the name
  // or in the description.
  const byText = names.filter(name => holds(`${name} ${textOf(name)}`))
  // A set keeps the first place of a repeated name, so the order of the three lists is the
  // ranking: a function found by name and by description stays among the names. "sumif" begins the
  // names SUMIF and SUMIFS, which therefore come before anything found by words. For "сумма" no
  // name begins so, and the table's order puts SUM ahead of SUMIF.
  return [...new Set([...bestFirst(byName, first), ...byWords, ...bestFirst(byText, first)])]
}
