// Pictures on slides: read from a file, stored in the deck's media, shown in the middle.

import { freeRoom, newImage } from '../../../deck/elements/new-elements'
import { newMediaId } from '../../../deck/ids'
import { dims } from '../../../deck/size'
import { choosePicture, dataUrl, redrawn, withPicture } from '../../../editor/picture-files'
import { $ } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { addsLater } from '../add-elements'

/** More than any screen shows of a slide. */
const LONGEST = 1920
/** What every program opens as it is. */
const KEPT = /^data:image\/(?:png|jpeg|gif)[;,]/
export const ACCEPT = 'image/png,image/jpeg,image/gif,image/bmp,image/webp'

export interface ReadPicture {
  url: string
  w: number
  h: number
}

/** Undefined when the file doesn't decode as a picture. A small one keeps its bytes, and an animated one moves on. */
export const readImage = (file: File): Promise<ReadPicture | undefined> =>
  withPicture(file, async picture => {
    const { naturalWidth, naturalHeight } = picture
    const url = await dataUrl(file)
    const scale = Math.min(1, LONGEST / Math.max(naturalWidth, naturalHeight))
    if (scale === 1 && KEPT.test(url)) return { url, w: naturalWidth, h: naturalHeight }
    const [w, h] = [naturalWidth, naturalHeight].map(side => Math.max(1, Math.round(side * scale))) as [
      number,
      number,
    ]
    return { url: redrawn(picture, w, url.startsWith('data:image/jpeg') ? 'image/jpeg' : 'image/png'), w, h }
  })

/** What a picture needs at least below something else, in px. */
const LEAST_ROOM = 120
const GAP = 16

/** In the slide's free room or its middle, or below `top` where there is room. Gives where it ends then. */
export async function insertImageFile(
  stage: Stage,
  file: File,
  top?: number,
  add = addsLater(stage),
): Promise<number | undefined> {
  const { slide } = stage
  const picture = await readImage(file)
  if (!picture) {
    toast(_t('Rasmni oʻqib boʻlmadi'), 3500)
    return top
  }
  const media = newMediaId()
  stage.deck.media[media] = picture.url
  const image = newImage(stage.deck, media, picture, top === undefined ? freeRoom(slide) : undefined)
  const room = top === undefined ? 0 : dims(stage.deck)[1] - top - 2 * GAP
  if (top !== undefined && room >= LEAST_ROOM) {
    const scale = Math.min(1, room / image.h)
    const w = Math.round(image.w * scale)
    Object.assign(image, {
      x: image.x + Math.round((image.w - w) / 2),
      y: top + GAP,
      w,
      h: Math.round(image.h * scale),
    })
  }
  add([image])
  return top === undefined ? undefined : image.y + image.h
}

export const pictureCommands: CommandTable = {
  image: {
    label: 'Rasm',
    icon: 'image',
    run: stage =>
      choosePicture($('[data-cmd="image"]'), file => void insertImageFile(stage, file), { accept: ACCEPT }),
  },
}
