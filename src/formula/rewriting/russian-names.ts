// Functions under the names that people know from Russian programs. They may be typed; sheets and files keep the English ones.

const NAMES = `
АГРЕГАТ AGGREGATE
АДРЕС ADDRESS
АПЛ SLN
БС FV
ВПР VLOOKUP
ВРЕМЗНАЧ TIMEVALUE
ВРЕМЯ TIME
ВСД IRR
ВЫБОР CHOOSE
ГОД YEAR
ГПР HLOOKUP
ДАТА DATE
ДАТАЗНАЧ DATEVALUE
ДАТАМЕС EDATE
ДВССЫЛ INDIRECT
ДЕНЬ DAY
ДЕНЬНЕД WEEKDAY
ДЛСТР LEN
ДНИ DAYS
ДОЛЯГОДА YEARFRAC
ЕНД ISNA
ЕОШ ISERR
ЕОШИБКА ISERROR
ЕПУСТО ISBLANK
ЕСЛИ IF
ЕСЛИОШИБКА IFERROR
ЕСНД IFNA
ЕТЕКСТ ISTEXT
ЕЧИСЛО ISNUMBER
ЗАМЕНИТЬ REPLACE
ЗНАЧЕН VALUE
И AND
ИЛИ OR
ИНДЕКС INDEX
ИСТИНА TRUE
КОДСИМВ CODE
КОНМЕСЯЦА EOMONTH
КОРЕНЬ SQRT
КПЕР NPER
ЛЕВСИМВ LEFT
ЛОЖЬ FALSE
МАКС MAX
МАКСЕСЛИ MAXIFS
МЕДИАНА MEDIAN
МЕСЯЦ MONTH
МИН MIN
МИНЕСЛИ MINIFS
МИНУТЫ MINUTE
МОДА MODE
НАЙТИ FIND
НАИБОЛЬШИЙ LARGE
НАИМЕНЬШИЙ SMALL
НЕ NOT
НОМНЕДЕЛИ WEEKNUM
ОБЪЕДИНИТЬ TEXTJOIN
ОКРВВЕРХ CEILING
ОКРВНИЗ FLOOR
ОКРУГЛ ROUND
ОКРУГЛВВЕРХ ROUNDUP
ОКРУГЛВНИЗ ROUNDDOWN
ОСПЛТ PPMT
ОСТАТ MOD
ОТБР TRUNC
ПЕРЕКЛЮЧ SWITCH
ПЕЧСИМВ CLEAN
ПЛТ PMT
ПОВТОР REPT
ПОДСТАВИТЬ SUBSTITUTE
ПОИСК SEARCH
ПОИСКПОЗ MATCH
ПОСЛЕД SEQUENCE
ПРАВСИМВ RIGHT
ПРОИЗВЕД PRODUCT
ПРОМЕЖУТОЧНЫЕ.ИТОГИ SUBTOTAL
ПРОПИСН UPPER
ПРОПНАЧ PROPER
ПРОСМОТР LOOKUP
ПРОСМОТРX XLOOKUP
ПРПЛТ IPMT
ПС PV
ПСТР MID
РАБДЕНЬ WORKDAY
РАЗНДАТ DATEDIF
РАНГ RANK
СЕГОДНЯ TODAY
СЕКУНДЫ SECOND
СЖПРОБЕЛЫ TRIM
СИМВОЛ CHAR
СЛУЧМЕЖДУ RANDBETWEEN
СЛЧИС RAND
СМЕЩ OFFSET
СОВПАД EXACT
СОРТ SORT
СРЗНАЧ AVERAGE
СРЗНАЧЕСЛИ AVERAGEIF
СРЗНАЧЕСЛИМН AVERAGEIFS
СТАВКА RATE
СТАНДОТКЛОН STDEV
СТЕПЕНЬ POWER
СТОЛБЕЦ COLUMN
СТРОКА ROW
СТРОЧН LOWER
СУММ SUM
СУММЕСЛИ SUMIF
СУММЕСЛИМН SUMIFS
СУММПРОИЗВ SUMPRODUCT
СЦЕП CONCAT
СЦЕПИТЬ CONCATENATE
СЧЕТ COUNT
СЧЕТЕСЛИ COUNTIF
СЧЕТЕСЛИМН COUNTIFS
СЧЕТЗ COUNTA
СЧИТАТЬПУСТОТЫ COUNTBLANK
ТДАТА NOW
ТЕКСТ TEXT
ТРАНСП TRANSPOSE
УНИК UNIQUE
УСЛОВИЯ IFS
ФИЛЬТР FILTER
ЦЕЛОЕ INT
ЧАС HOUR
ЧИСЛСТОЛБ COLUMNS
ЧИСТРАБДНИ NETWORKDAYS
ЧПС NPV
ЧСТРОК ROWS`

const english = new Map(
  NAMES.trim()
    .split('\n')
    .map(line => {
      const [russian = '', name = ''] = line.split(' ')
      return [russian, name]
    }),
)

/** "Ё" is written as "Е" as often as not, and the Latin X of one name with the Cyrillic letter. */
const plain = (name: string): string => name.toUpperCase().replaceAll('Ё', 'Е').replace(/Х$/, 'X')

/** Functions whose Russian names begin with some letters. */
export const namedInRussian = (start: string): string[] =>
  /^[а-яё]/i.test(start)
    ? [...english].flatMap(([russian, name]) => (russian.startsWith(plain(start)) ? name : []))
    : []

/** Texts and names of sheets stay; a word is a function before a bracket, and two are values. */
const WORDS = /"[^"]*"|'[^']*'|[А-ЯЁ][А-ЯЁ.]*X?(?=\s*\()|(?<![\p{L}\d_.])(?:ИСТИНА|ЛОЖЬ)(?![\p{L}\d_.!])/giu

/** A typed formula with the English names of its functions. */
export const withEnglishNames = (formula: string): string =>
  /[а-яё]/i.test(formula) ? formula.replace(WORDS, word => english.get(plain(word)) ?? word) : formula
