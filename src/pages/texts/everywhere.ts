// What every page of the suite can say.
import { files } from '../../shell/texts/dictionary/files'
import { frame } from '../../shell/texts/dictionary/frame'
import { outside } from '../../shell/texts/dictionary/outside'
import { phone } from '../../shell/texts/dictionary/phone'
import { platform } from '../../shell/texts/dictionary/platform'
import { safety } from '../../shell/texts/dictionary/safety'
import { shared } from '../../shell/texts/dictionary/shared'

/**
 * One array of common dictionaries, which the text scripts of the pages spread in front of their
 * own sets; a dictionary added here reaches all of them.
 */
export const everywhere = [shared, safety, frame, phone, platform, outside, files]
