// A picture of the user's, and whatever another program drew into the file.
import type { PictureMark } from '../../screen/mark'
import { asDrawn } from './families/framed'
import { picture } from './families/picture'
import type { MarkKind } from './kind'

export const image: MarkKind<PictureMark> = {
  ...picture('Image'),
  label: 'Rasm',
  found: {
    is: ({ subtype }) => subtype === 'Stamp',
    async read(found) {
      const drawn = await asDrawn(found)
      return drawn && { ...drawn, type: 'image' }
    },
  },
}
