// Parts that many Uzbek papers share, worded once.
import { row } from '../kit/blocks'

/** An organisation's head as the addressee; the sender's lines follow. */
export const toDirector = ['«{18}» {10}', 'direktori {18} ga'] as const

export const fullName = '[[familiyasi, ismi, otasining ismi]]'

/** The date on the left, the writer's signature on the right: the end of an application. */
export const writtenBy = row('{sana} y.', '', '{14}\n[[imzo, F.I.Sh.]]')

/** Who signs, the signature, and a blank for the name. */
export const signedBy = (who: string, name = '{18}'): string => row(who, '{14}\n[[imzo]]', name)
