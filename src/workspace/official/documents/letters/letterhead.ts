// What letters from one organisation to another have above and below their text.
import { centred, plain, right, row, title } from '../../kit/blocks'

/** The sender with all details, then the number and the date. */
export const letterhead = [
  title('«{18}» MCHJ'),
  centred('[Manzil: {18}, tel.: {tel}, e-pochta: {18}\nSTIR: {10} ~ h/r: {20} ~ bank: {18} ~ MFO: {5}]'),
  row('№ {6}', '', '{sana} y.'),
]

/** The other organisation's head, a line for each text more. */
export const toHead = (head: 'direktori' | 'rahbari', ...more: string[]): string =>
  right('«{18}» {10}', `${head} {18} ga`, ...more)

export const subject = (matter: string): string => plain(`**${matter}**`)
export const salutation = centred('Hurmatli {18}!')
export const inReply = '{4}-sonli xatingizga ({sana} y.) javoban'
export const withRespect = plain('Hurmat bilan,')

/** Who wrote the letter and can be asked about it. */
export const preparedBy = plain('[Ijrochi: {18}\nTel.: {tel}]')
