// A signature, drawn, typed or from a picture: the dialog gives its picture.
import type { PictureMark } from '../../screen/mark'
import { picture } from './families/picture'
import type { MarkKind } from './kind'

export const sign: MarkKind<PictureMark> = { ...picture('Signature'), label: 'Imzo' }
