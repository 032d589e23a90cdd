// Names of months and days in the interface language. Each table is one text, so that it is translated whole.
import { _t } from '../../shell/texts/translate'

const table = (key: string) => (): string[] => _t(key).split(',')

export const months = table('Yanvar,Fevral,Mart,Aprel,May,Iyun,Iyul,Avgust,Sentabr,Oktabr,Noyabr,Dekabr')
/** Behind the number of a day they are small in Uzbek, and some languages decline them. */
export const monthsOfDays = table(
  'yanvar,fevral,mart,aprel,may,iyun,iyul,avgust,sentabr,oktabr,noyabr,dekabr##day',
)
export const shortMonths = table('yan,fev,mar,apr,may,iyn,iyl,avg,sen,okt,noy,dek')
/** The word for "year" that codes end in. */
export const yearWord = (): string => table('y.##year')()[0] ?? ''
/** Sunday first. */
export const days = table('Yakshanba,Dushanba,Seshanba,Chorshanba,Payshanba,Juma,Shanba')
export const shortDays = table('Yak,Dush,Sesh,Chor,Pay,Jum,Shan')
