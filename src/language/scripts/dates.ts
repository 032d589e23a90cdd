// Latin writes years and days as ordinals, with a hyphen, Cyrillic without: "2026-yil 12-mart", «2026 йил 12 март».
// A number of years is no date in either: 5 yil, 2000 yil oldin. A date that no line may divide stays so.

/** Also where the last figures are still to be filled in. */
const year = '(?:1[5-9]|20)(?:\\d\\d|__)'
const latinEnding = '(?:da(?:gi|n)?|ga(?:cha)?|gi|ni(?:ng)?)?'
const cyrillicEnding = '(?:да(?:ги|н)?|га(?:ча)?|ги|ни(?:нг)?)?'
const latinMonth = '(?:yanvar|fevral|mart|aprel|may|iyun|iyul|avgust|sentabr|oktabr|noyabr|dekabr)'
const cyrillicMonth = '(?:(?:янва|сентяб|октяб|нояб|декаб)рь?|февраль?|март|апрель?|май|ию[нл]ь?|август)'
const since = 'oldin|avval|ilgari|davomida|ichida|mobaynida|олдин|аввал|илгари|давомида|ичида|мобайнида'

const yearWord = (word: string) => `(?=${word}(?!lik|лик)(?!\\p{L}*\\s(?:${since})))`

const latinYear = new RegExp(`(?<![\\d_])(${year}|_{4})([-\\u2011])${yearWord('yil')}`, 'giu')
/** Only together with its year: a feast is «8-март» in both. */
const latinDay = new RegExp(
  `(?<=(?:${year}|_{4})[- \\u00A0\\u2011]yil\\p{L}*[ \\u00A0])(\\d{1,2})([-\\u2011])(?=${latinMonth}${latinEnding}(?!\\p{L}))`,
  'giu',
)
const cyrillicDate = new RegExp(
  `(?<![\\d_])(${year}(?=.${yearWord('йил')})|\\d{1,2}(?=.${cyrillicMonth}${cyrillicEnding}(?!\\p{L})))([ \\u00A0])`,
  'giu',
)

const spaced = (_: string, number: string, hyphen: string): string =>
  number + (hyphen === '-' ? ' ' : '\u00A0')
const hyphened = (_: string, number: string, space: string): string =>
  number + (space === ' ' ? '-' : '\u2011')

/** Latin text with its dates as Cyrillic has them. */
export const datesForCyrillic = (text: string): string =>
  text.replace(latinYear, spaced).replace(latinDay, spaced)

/** Cyrillic text with its dates as Latin has them. */
export const datesForLatin = (text: string): string => text.replace(cyrillicDate, hyphened)
