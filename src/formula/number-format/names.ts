// Names of months and days in the interface language. Each table is one text, so that it is translated whole.
import { _t } from '../../shell/texts/translate'

const table = (key: string) => (): string[] => _t(key).split(',')

export const months = table('Yanvar,Fevral,Mart,Aprel,May,Iyun,Iyul,Avgust,Sentabr,Oktabr,Noyabr,Dekabr')
export const shortMonths = table('yan,fev,mar,apr,may,iyn,iyl,avg,sen,okt,noy,dek')
/** Sunday first. */
export const days = table('Yakshanba,Dushanba,Seshanba,Chorshanba,Payshanba,Juma,Shanba')
export const shortDays = table('Yak,Dush,Sesh,Chor,Pay,Jum,Shan')
