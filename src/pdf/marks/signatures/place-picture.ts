// A stamp, a logo or any other picture of the user's, on its way to a page.
import { choosePicture } from '../../../editor/picture-files'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import type { MarkEditor } from '../editor'
import { loadPicture, PICTURE_TYPES } from './pictures'

/** Pictures are seen at 96 pixels for each inch, and no wider than this, in points. */
const POINTS = 72 / 96
const WIDEST = 220

export function placePicture(editor: MarkEditor): void {
  if (!editor.mayMark()) return
  choosePicture(
    null,
    async file => {
      const picture = await loadPicture(file, false)
      if (!picture) return toast(_t('Rasmni oʻqib boʻlmadi'), 3000)
      const width = Math.min(WIDEST, POINTS * picture.width)
      editor.place({
        type: 'image',
        url: picture.url,
        width,
        height: (width * picture.height) / picture.width,
      })
    },
    { accept: PICTURE_TYPES },
  )
}
