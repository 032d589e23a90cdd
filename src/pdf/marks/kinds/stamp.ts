// A stamp with words of the user's, made in its dialog.
import type { PictureMark } from '../../screen/mark'
import { picture } from './families/picture'
import type { MarkKind } from './kind'

export const stamp: MarkKind<PictureMark> = { ...picture('Kelvara'), label: 'Muhr' }
