// Pictures in the text, no wider than the paper has room for.

import { choosePicture, dataUrl, type PickOptions, redrawn, withPicture } from '../../editor/picture-files'
import { insertContent } from '../../richtext/input/insert-content'
import { pageDims } from '../../richtext/model/page-settings'
import { shapeIn } from '../../richtext/model/picture-shape'
import { select } from '../../richtext/selection/select'
import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { holdFocus } from '../../shell/ui/focus'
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

/**
 * Gives what puts picture files where the caret is now, one behind the other, no wider than the text. What isn't one, or no
 * browser could draw, is refused. Reading them takes a while, in which the user may type on: his caret stays where it is.
 */
export function picturesHere(editor: Editor): (file: File) => Promise<void> {
  let place = editor.lastRange?.cloneRange()
  const isBehindSpace = place && /\s/.test(besides(place)[0])
  return async file => {
    const html = await withPicture(file, picture => pictureHtml(editor, file, picture))
    if (!html) return toast(_t('Rasmni oʻqib boʻlmadi'))
    const now = editor.lastRange?.cloneRange()
    const meant = place && editor.root.contains(place.startContainer) ? place : now
    // Who types on behind a space lets the browser write that anew, and the place falls before it.
    if (meant && isBehindSpace && /^\S\s/.test(besides(meant).join('')))
      meant.setStart(meant.startContainer, meant.startOffset + 1)
    const goBack = meant && now && !isSame(meant, now) ? holdFocus() : undefined
    if (goBack && meant) select(editor, meant)
    insertContent(editor, html)
    void showPicture(editor)
    place = editor.lastRange?.cloneRange()
    if (goBack && now) select(editor, now)
    goBack?.()
  }
}

async function pictureHtml(editor: Editor, file: File, picture: HTMLImageElement): Promise<string> {
  const large = picture.naturalWidth > MAX_WIDTH && !file.type.includes('svg')
  const type = file.type === 'image/png' ? file.type : 'image/jpeg'
  const src = large ? redrawn(picture, MAX_WIDTH, type) : await dataUrl(file)
  const width = Math.round(Math.min(picture.naturalWidth, widestOf(editor, picture)))
  return h('img', { src, style: { width: `${width}px` } }).outerHTML
}

/** The letters before and behind the beginning of a range. */
function besides({ startContainer: node, startOffset: at }: Range): [before: string, behind: string] {
  return node instanceof Text ? [node.data.charAt(at - 1), node.data.charAt(at)] : ['', '']
}

const isSame = (one: Range, other: Range): boolean =>
  one.compareBoundaryPoints(Range.START_TO_START, other) === 0 &&
  one.compareBoundaryPoints(Range.END_TO_END, other) === 0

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
  choosePicture($('[data-cmd="image"]'), picturesHere(editor), {
    ...(options && { camera: false, ...options }),
    multiple: true,
  })
