// Latin writes years and days as ordinals, with a hyphen, Cyrillic without: "2026-yil 12-mart", «2026 йил 12 март».
// A number of years is no date in either: 5 yil, 2000 yil oldin.

/** Also where the last figures are still to be filled in. */
const year = '(?:1[5-9]|20)(?:\\d\\d|__)'
const latinEnding = '(?:da(?:gi|n)?|ga(?:cha)?|gi|ni(?:ng)?)?'
const cyrillicEnding = '(?:да(?:ги|н)?|га(?:ча)?|ги|ни(?:нг)?)?'
const latinMonth = '(?:yanvar|fevral|mart|aprel|may|iyun|iyul|avgust|sentabr|oktabr|noyabr|dekabr)'
const cyrillicMonth = '(?:(?:янва|сентяб|октяб|нояб|декаб)рь?|февраль?|март|апрель?|май|ию[нл]ь?|август)'
const since = 'oldin|avval|ilgari|davomida|ichida|mobaynida|олдин|аввал|илгари|давомида|ичида|мобайнида'

const yearWord = (word: string) => `(?=${word}(?!lik|лик)(?!\\p{L}*\\s(?:${since})))`

const latinYear = new RegExp(`(?<![\\d_])(${year}|_{4})-${yearWord('yil')}`, 'giu')
/** Only together with its year: a feast is «8-март» in both. */
const latinDay = new RegExp(
  `(?<=(?:${year}|_{4})[- ]yil\\p{L}* )(\\d{1,2})-(?=${latinMonth}${latinEnding}(?!\\p{L}))`,
  'giu',
)
const cyrillicDate = new RegExp(
  `(?<![\\d_])(?:(${year})[ \\u00A0]${yearWord('йил')}|(\\d{1,2})[ \\u00A0](?=${cyrillicMonth}${cyrillicEnding}(?!\\p{L})))`,
  'giu',
)

/** Latin text with its dates as Cyrillic has them. */
export const datesForCyrillic = (text: string): string =>
  text.replace(latinYear, '$1 ').replace(latinDay, '$1 ')

/** Cyrillic text with its dates as Latin has them. */
export const datesForLatin = (text: string): string => text.replace(cyrillicDate, '$1$2-')
