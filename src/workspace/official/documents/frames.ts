// Parts that many Uzbek papers share, worded once.
import { centred, plain, right, row } from '../kit/blocks'

/** An organisation's head as the addressee; the sender's lines follow. */
export const toDirector = ['«{18}» {10}', 'direktori {18} ga'] as const

/** The same for the head of a school. */
export const toSchool = [
  '{10} tumanidagi {4}-sonli umumiy',
  'oʻrta taʼlim maktabi direktori {18} ga',
] as const

/** An employee who writes to the head of the organisation. */
export const fromEmployee = ['{18} boʻlimining', '{18} lavozimidagi xodimi', '{34} dan'] as const

export const phone = 'Tel.: {tel}'
export const fullName = '[[familiyasi, ismi, otasining ismi]]'
export const strikeOut = '[[keraksizini oʻchiring]]'

/** The place on the left, the date on the right. */
export const placeAndDate = row('{10} sh.', '', '{sana} y.')

/** The date on the left, the writer's signature on the right: the end of an application. */
export const writtenBy = row('{sana} y.', '', '{14}\n[[imzo, F.I.Sh.]]')

/** Who signs, the signature, and the name. */
export const signed = (who: string, name = '{18}\n[[F.I.Sh.]]'): string => row(who, '{14}\n[[imzo]]', name)

/** The same for those who answer for the organisation. */
export const signedBy = (position: string): string => signed(`**${position}**`, '**{18}**\n[[F.I.Sh.]]')

/** The head approves the paper before it holds. */
export const approvedByHead = right('**TASDIQLAYMAN**', '«{18}» {10}', 'rahbari {14} {18}', '{sana} y.')

const apart = ' ~'.repeat(17)

/** A signature and a name on one line, with their notes below. */
export const signatureAndName = (signature: string): string => `${signature}\n[(imzo)${apart} (F.I.Sh.)]`

/** The employee confirms having read the paper. */
export const acquainted = (statement: string): string[] => [
  plain(statement),
  plain(signatureAndName('{14} ~ {14} ~ {sana} y.')),
]

/** An organisation that issues a paper to one person. */
export const issuer = centred('**«{18}» MCHJ**\n[Manzil: {18} ~ Tel.: {tel}]')

export const seal = plain('M.Oʻ.')
