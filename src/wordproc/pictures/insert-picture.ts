// Pictures in the text, no wider than the paper has room for.

import { choosePicture, dataUrl, type PickOptions, redrawn, withPicture } from '../../editor/picture-files'
import { insertContent } from '../../richtext/input/insert-content'
import { pageDims } from '../../richtext/model/page-settings'
import { shapeIn } from '../../richtext/model/picture-shape'
import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { textHeight } from '../layout/page-setup'

/** Twice the width of a text column, in pixels of the picture. */
export const MAX_WIDTH = 1600

/** Room between the margins, in px. */
export function textWidth({ settings }: Pick<Editor, 'settings'>): number {
  const [, right, , left] = settings.margins
  return pageDims(settings)[0] - left - right
}

/** The widest that a picture can stand in the text, with all its height on one page. */
export function widestOf(editor: Editor, { naturalWidth, naturalHeight, style }: HTMLImageElement): number {
  const shape = Number(shapeIn(style)) || naturalWidth / naturalHeight
  return Math.min(textWidth(editor), shape > 0 ? textHeight(editor) * shape : Number.POSITIVE_INFINITY)
}

/** Puts a picture file at the selection, no wider than the text. What isn't one, or no browser could draw, is refused. */
export async function insertPicture(editor: Editor, file: File): Promise<void> {
  const inserted = await withPicture(file, async picture => {
    const large = picture.naturalWidth > MAX_WIDTH && !file.type.includes('svg')
    const type = file.type === 'image/png' ? file.type : 'image/jpeg'
    const src = large ? redrawn(picture, MAX_WIDTH, type) : await dataUrl(file)
    const width = Math.round(Math.min(picture.naturalWidth, widestOf(editor, picture)))
    insertContent(editor, h('img', { src, style: { width: `${width}px` } }).outerHTML)
    void showPicture(editor)
    return true
  })
  if (!inserted) toast(_t('Rasmni oʻqib boʻlmadi'))
}

/** The picture before the caret has no height before it is decoded. */
async function showPicture({ lastRange }: Editor): Promise<void> {
  const image = lastRange?.startContainer.childNodes[lastRange.startOffset - 1]
  if (!(image instanceof HTMLImageElement)) return
  await image.decode().catch(() => undefined)
  image.scrollIntoView({ block: 'nearest' })
}

export const pictureCommands: CommandTable = {
  image: { label: 'Rasm', icon: 'image', run: editor => pickPicture(editor) },
}

/** Lets the user choose a picture for the text; who gives options has asked already whether to take a photo. */
export const pickPicture = (editor: Editor, options?: PickOptions): void =>
  choosePicture($('[data-cmd="image"]'), file => insertPicture(editor, file), {
    ...(options && { camera: false, ...options }),
    multiple: true,
  })
