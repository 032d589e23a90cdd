// Puts something down where the user taps: a note, a text, a date, a tick, a picture.
import { _t } from '../../../shell/texts/translate'
import { type Mark, newId } from '../../screen/mark'
import { today } from '../../tools/today'
import { toPage } from '../../view/geometry'
import type { PageBox } from '../../view/view'
import { matrixFor, rounded, type SeenBox } from '../drawing/place'
import type { MarkEditor } from '../editor'
import type { Comments } from '../text/comments'
import type { TextFields } from '../text/text-field'
import { textPicture } from '../text/text-picture'

export interface Tap {
  page: PageBox
  /** In points of the page as it is seen. */
  x: number
  y: number
}

export function placeMark(
  editor: MarkEditor,
  { page, x, y }: Tap,
  fields: TextFields,
  comments: Comments,
): void {
  const { tool, looks, screen, placeable } = editor
  const shape = screen.view.shapeOf(page)
  const own = { id: newId(), page: page.n }
  const around = (width: number, height: number): SeenBox => ({
    x: x - width / 2,
    y: y - height / 2,
    width,
    height,
  })
  const put = (mark: Mark) => {
    editor.add(mark)
    editor.select(mark.id)
  }

  if (tool === 'note') {
    const pt = toPage(shape, x, y, 1).map(rounded) as [number, number]
    put({ ...own, type: tool, color: looks.colorOf(tool), pt })
    comments.open(own.id, true)
  } else if (tool === 'text') {
    fields.open({ page, x, y })
  } else if (tool === 'date') {
    const [color, { size }] = [looks.colorOf(tool), looks]
    const text = today()
    const { url, width, height } = textPicture(text, size, color)
    const m = matrixFor({ x, y: y - height / 2, width, height }, shape)
    put({ ...own, type: tool, color, size, text, url, m })
  } else if (tool === 'check' || tool === 'cross') {
    const side = Math.max(14, 1.6 * looks.size)
    put({ ...own, type: tool, color: looks.colorOf(tool), m: matrixFor(around(side, side), shape) })
  } else if (tool === 'place' && placeable) {
    const { type, url, width, height } = placeable
    const text = placeable.text ?? (type === 'sign' ? _t('Imzo') : '')
    editor.take('select')
    put({ ...own, type, url, text, m: matrixFor(around(width, height), shape) })
  }
}
