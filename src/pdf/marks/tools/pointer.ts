// What a press on the pages means: the tool in the hand comes first, then the mark under the pointer.

import { isReading } from '../../../shell/input/phone-layout'
import { isTyping } from '../../screen/commands'
import { isTextMark, type Mark } from '../../screen/mark'
import { toSeen } from '../../view/geometry'
import type { PageBox } from '../../view/view'
import { ontoPage, withinPage } from '../drawing/on-pages'
import { boxOf, moved, resized } from '../drawing/place'
import type { MarkEditor } from '../editor'
import { isWritten } from '../kinds/kinds'
import type { FileMark } from '../list/file-marks'
import { startCatching } from '../taken/catch'
import { markOf as markOfFile } from '../taken/read-mark'
import type { Comments } from '../text/comments'
import type { TextFields } from '../text/text-field'
import { drawArea, isAreaTool } from './areas'
import { type Gesture, startGestures } from './gestures'
import { createPen } from './pen'
import { placeMark } from './place-mark'
import { toolOf } from './tools'

/** In pixels: a tap may tremble, a mark is moved on purpose. */
const TREMBLE = 8
const START = 3

/**
 * Each press is decided once, in the order of the checks below, and the gesture returned here gets
 * the rest of it; undefined means that the marks want nothing from this press. Marks on text are
 * found by the separate click and double click listeners, since a press on them has to stay free
 * for selecting.
 */
export function startPointer(editor: MarkEditor, fields: TextFields, comments: Comments): void {
  const { screen } = editor
  const { area, view } = screen
  const pen = createPen(editor)
  const caught = startCatching(screen)

  /** By the point: while the pointer is held, its events come from the area. */
  const markOf = ({ clientX, clientY }: MouseEvent): Mark | undefined => {
    const seen = document.elementFromPoint(clientX, clientY)
    const id = seen?.closest('[data-mark]')?.getAttribute('data-mark')
    return id ? screen.unsaved.marks.find(mark => mark.id === id) : undefined
  }
  // The frame around the selected mark counts as the mark itself, so it can be grabbed where the
  // mark has no element of its own under the pointer.
  const selectedUnder = ({ clientX, clientY }: MouseEvent): Mark | undefined =>
    document.elementFromPoint(clientX, clientY)?.closest('.mark-frame.catching') ? editor.selected : undefined
  const pageOf = ({ page }: Mark): PageBox | undefined => view.pages[page - 1]

  startGestures(screen, event => {
    const { tool, selected } = editor
    const { target } = event
    if (!(target instanceof Element) || target.closest('.mark-field')) return undefined
    // Whatever was being written ends before the press does anything else. A press inside the
    // field has returned above, so it does not end its own writing.
    fields.finish()
    comments.finish()
    const held = toolOf(tool)
    const hand = held?.hand
    const page = view.pageAt({ x: event.clientX, y: event.clientY })
    if (hand === 'pen') return page && pen(event, page)
    if (isAreaTool(held)) return page && drawArea(editor, held, event, page)
    // Handles come before marks: one that lies over another mark still sizes the selected one.
    if (selected && target.closest('.mark-handle')) return pull(selected, event, resized)
    // With a tool that has a hand, marks under the pointer are passed over, so that something new
    // can be put on top of them.
    const mark = hand ? undefined : (markOf(event) ?? selectedUnder(event))
    // While reading, a note opens on release and nothing else can be selected or moved.
    if (isReading()) return mark?.type === 'note' ? { end: () => comments.open(mark.id) } : undefined
    if (mark) {
      // A finger that moves over a mark scrolls; once it is selected, it is moved.
      const isHeld = event.pointerType !== 'touch' || mark.id === selected?.id
      // A mouse or a pen selects on the press, a finger only on release, because until then it may
      // turn out to be scrolling.
      if (event.pointerType !== 'touch') editor.select(mark.id)
      return isHeld ? pull(mark, event, moved) : { end: () => editor.select(mark.id) }
    }
    editor.select()
    if (hand === 'place') return tap(event)
    // Annotations of the file are looked for last, only with no hand tool and not for a finger.
    const ofFile = hand || event.pointerType === 'touch' ? undefined : caught(event)
    return ofFile && pullOut(ofFile, event)
  })

  const isFar = (a: MouseEvent, b: MouseEvent, most: number) =>
    Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY) >= most

  /** Shows the mark as it follows the pointer; released, it is one step. */
  function pull(mark: Mark, start: PointerEvent, change: typeof moved): Gesture | undefined {
    const page = pageOf(mark)
    if (!page) return undefined
    const shape = view.shapeOf(page)
    // As long as this is the very same object, the mark has not moved. After the first 3 pixels it
    // follows all the way, also back to where it began.
    let now = mark
    return {
      move(event) {
        if (now === mark && !isFar(event, start, START)) return
        // Counted from the start of the press and applied to the mark as it was, so that rounding
        // does not add up from event to event. At a scale of 1.5, 30 pixels are 20 units of the
        // page as seen.
        const [dx, dy] = [event.clientX - start.clientX, event.clientY - start.clientY]
        now = change(mark, shape, dx / view.scale, dy / view.scale)
        if (change === moved) now = landed(now, page, event)
        editor.preview(now)
      },
      end() {
        if (now !== mark) {
          // The preview is taken back first, so that the change goes from the mark as it was to
          // its last place.
          editor.putBack(mark)
          editor.replace(now)
        } else if (mark.type === 'note' && change === moved) comments.open(mark.id)
      },
      left() {
        if (now !== mark) editor.putBack(mark)
      },
    }
  }

  /** On the page below the pointer. A mark of the file stays on its own, from which it will be taken out. */
  function landed(mark: Mark, own: PageBox, event: PointerEvent): Mark {
    const below = view.pageAt({ x: event.clientX, y: event.clientY })
    const shape = view.shapeOf(own)
    // Between pages or beside them there is nothing to land on, so the mark is held within its own
    // page.
    if (!below || below === own || mark.of) return withinPage(mark, shape)
    const { x, y } = boxOf(mark, shape)
    const [from, to] = [own.element.getBoundingClientRect(), below.element.getBoundingClientRect()]
    // The same spot in the window, counted from the other page. With page tops at 100 and 900 and
    // a scale of 2, a y of 420 becomes 420 - 400 = 20.
    const place = { x: x + (from.left - to.left) / view.scale, y: y + (from.top - to.top) / view.scale }
    return ontoPage(mark, shape, view.shapeOf(below), below.n, place)
  }

  let lastRead: { found: FileMark; mark: Promise<Mark | undefined> } | undefined
  /** Two quick clicks come while it is still being read. */
  async function markInFile(found: FileMark | undefined): Promise<Mark | undefined> {
    const { file } = screen
    if (!file || !found) return undefined
    // Compared by identity: a second click on the same find waits for the reading under way
    // instead of starting another.
    if (lastRead?.found !== found) lastRead = { found, mark: markOfFile(file, found.page, found.annotation) }
    const mark = await lastRead.mark
    // Another file may have been opened during the reading; a mark of the old one must not be
    // selected in it.
    if (!mark || screen.file !== file) return undefined
    editor.selectInFile(mark)
    return editor.selected
  }

  /** The mark comes out of the file while the pointer is on its way already. */
  function pullOut(found: FileMark, start: PointerEvent): Gesture {
    let running: Gesture | undefined
    let released: PointerEvent | undefined
    let isLeft = false
    markInFile(found).then(
      mark => {
        // The gesture may have been broken off while the mark was read; then nothing comes out of
        // the file.
        if (!mark || isLeft) return
        // Moves before this moment are dropped, but nothing is lost: the next one is measured from
        // the start of the press.
        running = pull(mark, start, moved)
        // Released before the reading was done, the gesture ends now. Without a move in between
        // the mark stays where it is, and a note opens.
        if (released) running?.end?.(released)
      },
      error => console.warn('A mark stays in the file', error),
    )
    return {
      move: event => running?.move?.(event),
      end(event) {
        released = event
        running?.end?.(event)
      },
      left() {
        isLeft = true
        running?.left?.()
      },
    }
  }

  function tap(start: PointerEvent): Gesture {
    return {
      end(event) {
        const point = { x: event.clientX, y: event.clientY }
        const page = view.pageAt(point)
        // The page is the one below the release, and a pointer that went 8 pixels or more was no
        // tap.
        if (!page || isFar(event, start, TREMBLE)) return
        const { left, top } = page.element.getBoundingClientRect()
        const spot = { page, x: (point.x - left) / view.scale, y: (point.y - top) / view.scale }
        placeMark(editor, spot, fields, comments)
      },
    }
  }

  // Text under its marks stays free for selecting: they are found where somebody just clicks.
  area.addEventListener('click', event => {
    // A selection that is not empty means that the click ended a drag over text, which is not
    // meant for the mark below.
    if (isReading() || editor.tool !== 'select' || isTyping(event) || getSelection()?.isCollapsed === false)
      return
    if (markOf(event)) return
    const mark = textMarkAt(event)
    if (mark) editor.select(mark.id)
  })

  area.addEventListener('dblclick', async event => {
    if (toolOf(editor.tool)?.hand || isReading()) return
    // From the cheapest to the dearest: the file is read only when nothing on the screen was hit.
    const mark =
      markOf(event) ?? selectedUnder(event) ?? textMarkAt(event) ?? (await markInFile(caught(event)))
    if (!mark) return
    // The browser selects a word on a double click; that would stay behind the field or the
    // comment.
    getSelection()?.removeAllRanges()
    if (isWritten(mark)) fields.edit(mark)
    else comments.open(mark.id)
  })

  function textMarkAt({ clientX, clientY }: MouseEvent): Mark | undefined {
    const point = view.pointAt({ x: clientX, y: clientY })
    if (!point) return undefined
    const shape = view.shapeOf(point.page)
    const [x, y] = toSeen(shape, point.x, point.y, 1)
    // Of marks that overlap, the one added last is found.
    return screen.unsaved.marks.findLast(
      mark =>
        mark.page === point.page.n &&
        isTextMark(mark) &&
        mark.quads.some(quad => {
          // Each quad is tried by itself. One box around all of them would also catch clicks
          // beside a short line.
          const box = boxOf({ ...mark, quads: [quad] }, shape)
          return x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height
        }),
    )
  }
}
