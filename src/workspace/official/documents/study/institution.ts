// Where a student's work was written: above the title, and at the foot of the page.
import { centred, title } from '../../kit/blocks'

export const institution = [
  title('OʻZBEKISTON RESPUBLIKASI', '{18} VAZIRLIGI'),
  centred('**{18} UNIVERSITETI (INSTITUTI)**\n[[oliy taʼlim muassasasining toʻliq nomi]]'),
  centred('{18} fakulteti'),
  centred('{18} kafedrasi'),
]

export const placeAndYear = centred('{10} — 20{2}')
