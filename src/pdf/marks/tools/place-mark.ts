// Puts something down where the user taps: a note, a text, a date, a tick, a picture.
import { _t } from '../../../shell/texts/translate'
import { type Mark, newId } from '../../screen/mark'
import { matrixFor } from '../drawing/shapes'
import type { MarkEditor } from '../editor'
import type { Comments } from '../text/comments'
import type { Tap, TextFields } from '../text/text-field'
import { toolOf } from './tools'

/**
 * A waiting `placeable` goes before the tool in the hand. Without one, a kind that can make its
 * mark from a point does so, and the others open a field where the words are written first.
 */
export function placeMark(
  editor: MarkEditor,
  { page, x, y }: Tap,
  fields: TextFields,
  comments: Comments,
): void {
  const { tool, looks, screen, placeable } = editor
  const shape = screen.view.shapeOf(page)
  const own = { id: newId(), page: page.n }
  const put = (mark: Mark) => {
    editor.add(mark)
    editor.select(mark.id)
  }
  if (placeable) {
    const { type, url, width, height } = placeable
    const text = placeable.text ?? (type === 'sign' ? _t('Imzo') : '')
    // The tap is the middle: a picture of 100 by 40 put at (200, 300) gets a box that begins at
    // (150, 280).
    const m = matrixFor({ x: x - width / 2, y: y - height / 2, width, height }, shape)
    // With the pointer in the hand again, the next tap does not place anything.
    editor.take('select')
    put({ ...own, type, url, text, m })
    return
  }
  const { made, asksWords } = toolOf(tool) ?? {}
  if (made) put(made(own, { page: shape, x, y }, looks))
  else fields.open({ page, x, y })
  if (asksWords) comments.open(own.id, true)
}
