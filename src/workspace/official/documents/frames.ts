// Parts that many Uzbek papers share, worded once.
import { plain, row } from '../kit/blocks'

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

export const seal = plain('M.Oʻ.')
