/*
 * Drives the marks in a browser, from pointer, keys and commands down to the bytes of the saved
 * file. Each test gets a fresh screen from `open`, acts through the helpers it returns, and reads
 * the outcome from the unsaved marks, the elements of the page or the written PDF. Whatever
 * appears only after a wait is polled. Steps back are checked by comparing whole marks, so a step
 * that restores only a part fails.
 */
import { PDFArray, PDFDict, PDFDocument, PDFName, StandardFonts } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { $, $$, h } from '../../shell/base/dom'
import { redo, undo } from '../file/change-file'
import { hiddenIn, type OpenFile } from '../file/opening/open-file'
import { startSidePanel } from '../find/side-panel'
import { startSelectionBar } from '../input/selection-bar'
import { commands } from '../screen/commands'
import type { InkMark, Mark, PictureMark } from '../screen/mark'
import { isDirty, type PdfScreen } from '../screen/screen'
import { emptyPages, openScreen } from '../testing'
import { ontoPage } from './drawing/on-pages'
import { boxOf } from './drawing/place'
import { startMarks } from './start-marks'
import { writeMarks } from './writing/write-marks'
import './marks.css'

/**
 * A picture held in its own address, so that nothing has to be fetched.
 */
const DOT =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

/**
 * Puts together a screen with its side panel, selection bar and marks. It waits for the layer of
 * the marks, since events sent earlier would find nothing to act on.
 */
async function open(bytes: Uint8Array) {
  const screen = await openScreen(bytes)
  const stage = screen.area.parentElement as HTMLElement
  const side = startSidePanel(h('div'))
  const marks = startMarks(screen, {
    stage,
    side,
    selection: startSelectionBar(screen),
    afterChoice: () => undefined,
  })
  // Goes straight to the command of the marks. A name that doesn't exist does nothing, so a
  // misspelt one shows only in later expectations.
  const run = (name: string) => marks.commands[name]?.run?.(screen, {})
  await expect.poll(() => $('.marks', screen.area)).toBeTruthy()
  /** Points of the window at parts of the first page. */
  const at = (u: number, v: number): [number, number] => {
    // Measured at each call, because the page may have moved or changed its size since the last
    // one.
    const { left, top, width, height } = ($('.pdf-page') as HTMLElement).getBoundingClientRect()
    return [left + u * width, top + v * height]
  }
  // Sends the event to the topmost element at the point, as a real pointer would. Outside the
  // window there is none, and the area gets it.
  const press = (type: string, [clientX, clientY]: [number, number], target?: Element | null) => {
    const event = { clientX, clientY, button: 0, pointerId: 1, isPrimary: true, bubbles: true }
    ;(target ?? document.elementFromPoint(clientX, clientY) ?? screen.area).dispatchEvent(
      new PointerEvent(type, event),
    )
  }
  // With a single point this is a tap: down, a move on the spot, up. With more, the first move
  // also repeats the starting point, so a tool must bear a move that goes nowhere.
  const drag = (...points: [number, number][]) => {
    const [first, last] = [points[0], points.at(-1)]
    if (!first || !last) return
    press('pointerdown', first)
    for (const point of points) press('pointermove', point)
    press('pointerup', last)
  }
  return { screen, side, run, at, drag }
}

const marksOf = ({ unsaved }: PdfScreen) => unsaved.marks

test('without a pointer a mark is put onto the page in view, moved and sized', async () => {
  const { screen, run } = await open(await emptyPages(1))
  const key = (name: string, shiftKey = false) =>
    screen.area.dispatchEvent(
      new KeyboardEvent('keydown', { key: name, shiftKey, bubbles: true, cancelable: true }),
    )
  run('checkMark')
  // With the tool chosen, Enter stands for the tap that puts the mark down.
  key('Enter')
  run('selectTool')
  const box = () => {
    const [mark] = marksOf(screen)
    const [page] = screen.view.pages
    return mark && page ? boxOf(mark, screen.view.shapeOf(page)) : expect.fail()
  }
  screen.area.focus()
  const before = box()
  const [mark] = marksOf(screen)
  expect(mark?.page).toBe(1)
  key('ArrowRight')
  // One press of an arrow moves by 6; with Shift it changes the size instead.
  expect(box().x - before.x).toBeCloseTo(6, 0)
  key('ArrowRight', true)
  expect(box().width).toBeGreaterThan(before.width)
  // At the edge of the page it stays, and there is nothing to take back.
  for (let presses = 0; presses < 200; presses++) key('ArrowLeft')
  const { steps } = screen.unsaved
  // The mark already lies at the edge after 200 presses, so this one changes nothing and may not
  // add a step.
  key('ArrowLeft')
  expect(screen.unsaved.steps).toBe(steps)
})

test('a drag is one step back, however many places it went through', async () => {
  const { screen, run, at, drag } = await open(await emptyPages(1))
  run('checkMark')
  drag(at(0.2, 0.2))
  run('selectTool')
  const [placed] = marksOf(screen)
  drag(at(0.2, 0.2), at(0.3, 0.3), at(0.4, 0.5), at(0.5, 0.6))
  const [moved] = marksOf(screen)
  expect(moved).not.toEqual(placed)
  // One step leads from the end of the drag to where the mark was placed, past all points between.
  await undo(screen)
  expect(marksOf(screen)).toEqual([placed])
  await redo(screen)
  expect(marksOf(screen)).toEqual([moved])
  await undo(screen)
  // The second step back takes away the placing itself.
  await undo(screen)
  expect(marksOf(screen)).toEqual([])
})

test('lines of the pen make one drawing until the tool is put away, a tap makes a dot', async () => {
  const { screen, run, at, drag } = await open(await emptyPages(1))
  run('ink')
  drag(at(0.1, 0.1), at(0.2, 0.2), at(0.3, 0.1))
  drag(at(0.5, 0.5))
  // The first call puts the pen away and the next takes it up again, so the following line begins
  // a new drawing.
  run('ink')
  run('ink')
  drag(at(0.1, 0.6), at(0.3, 0.6))
  const drawings = marksOf(screen) as InkMark[]
  // Two numbers make a point: the first drawing has a line of 3 points and a dot of 1, the second
  // a line of 2.
  expect(drawings.map(({ paths }) => paths.map(path => path.length / 2))).toEqual([[3, 1], [2]])
  await undo(screen)
  await undo(screen)
  // The first step back removes the second drawing, the next only the dot, which leaves one line.
  expect((marksOf(screen) as InkMark[]).map(({ paths }) => paths.length)).toEqual([1])
})

test('text that is selected over lines and pages gets a mark on each page, in one step', async () => {
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.TimesRoman)
  for (const lines of [['bir', 'ikki'], ['uch']]) {
    const page = document.addPage([300, 200])
    for (const [i, line] of lines.entries()) page.drawText(line, { x: 20, y: 150 - 30 * i, font, size: 14 })
  }
  const { screen, run } = await open(await document.save())
  await expect.poll(() => $$('.textLayer span').length).toBe(3)
  const [first, , last] = $$('.textLayer span')
  // From the second letter of "bir" to the end of "uc" in "uch": two lines on the first page and
  // one on the second, hence two quads and one.
  getSelection()?.setBaseAndExtent(first?.firstChild as Node, 1, last?.firstChild as Node, 2)
  run('underline')
  expect(marksOf(screen)).toMatchObject([
    { page: 1, type: 'underline', quads: [expect.any(Array), expect.any(Array)] },
    { page: 2, quads: [expect.any(Array)] },
  ])
  await undo(screen)
  expect(marksOf(screen)).toEqual([])
})

test('what is being written when a command comes is part of what it does', async () => {
  const { screen, run, at, drag } = await open(await emptyPages(1))
  // Gives back the texts as they are at the moment the command runs.
  commands.add({ whatIsThere: { label: '', run: () => marksOf(screen).map(({ text }) => text) } })
  run('textMark')
  drag(at(0.3, 0.3))
  ;($('.mark-field') as HTMLTextAreaElement).value = 'Toʻlandi'
  // The value was set without any event, so the text can be there only if running a command takes
  // it out of the open field first.
  expect(commands.run(screen, 'whatIsThere')).toEqual(['Toʻlandi'])
  run('note')
  drag(at(0.6, 0.6))
  ;($('.mark-comment textarea') as HTMLTextAreaElement).value = 'Qachon?'
  expect(commands.run(screen, 'whatIsThere')).toEqual(['Toʻlandi', 'Qachon?'])
})

test('the list shows the words of a file as words, and a mark is taken out of the file and brought back', async () => {
  // Read as markup, this would become a picture without any text, and the list would not show
  // these words.
  const text = '<img src=x onerror="throw 1">'
  const mark: Mark = { id: 'kv-1', page: 1, type: 'note', color: '#fde047', pt: [100, 300], text }
  const { screen, side, at } = await open(await writeMarks(await emptyPages(1), [mark]))
  const listed = () => $$('.note-row span', side.shown('notes')).map(({ textContent }) => textContent)
  side.open('notes')
  await expect.poll(listed).toEqual([text])
  // The point [100, 300] on a page of 300 by 400. Its y counts from below, so seen from above it
  // is 100 / 400 = 0.25.
  const [clientX, clientY] = at(1 / 3, 0.25)
  // A plain `MouseEvent` has no `pointerType`, so the listener doesn't take it for a press that
  // has already selected the mark.
  screen.area.dispatchEvent(new MouseEvent('click', { clientX, clientY }))
  await expect.poll(() => $('.mark-bar [aria-label="Bu izohni oʻchirish"]')).toBeTruthy()
  $('.mark-bar [aria-label="Bu izohni oʻchirish"]')?.click()
  await expect.poll(listed).toEqual([])
  await undo(screen)
  await expect.poll(listed).toEqual([text])
})

test('a mark that can’t be drawn leaves the others in place', async () => {
  const { screen } = await open(await emptyPages(1))
  const good: PictureMark = { id: 'kv-1', page: 1, type: 'sign', url: DOT, m: [50, 0, 0, 20, 20, 20] }
  // The ink has no paths, so drawing it fails; the good mark comes after it to show that the rest
  // is still drawn.
  screen.unsaved.marks = [{ id: 'kv-2', page: 1, type: 'ink' } as unknown as Mark, good]
  // The marks were set directly, so the screen has to be told of it.
  screen.emit('marks')
  expect($$('.marks > .mark')).toHaveLength(1)
})

/** As high as a line of letters of the size 12. */
const M = [60, 0, 0, 18.24, 20, 200] as const
test.each([
  { type: 'sign', url: DOT, m: M },
  { type: 'text', text: 'Toʻlandi', color: '#1d4ed8', size: 12, url: DOT, m: M },
  { type: 'ink', color: '#1d4ed8', width: 2, paths: [[20, 200, 50, 210, 80, 220]] },
  { type: 'note', text: 'Qachon?', color: '#fde047', pt: [50, 210] },
  { type: 'white', color: '#ffffff', rect: [20, 200, 80, 220] },
] as const)(
  'a saved $type is selected, moved and saved in its old place; a step back leaves it as it was',
  async look => {
    // Written into the file first, so that the test begins with a saved mark and not with a new
    // one.
    const first = await writeMarks(await emptyPages(1), [{ id: 'kv-1', page: 1, ...look } as Mark])
    const { screen, at, drag } = await open(first)
    // The point [50, 210] of the page, which lies inside each of the marks above: 400 - 210 = 190
    // from the upper edge.
    const place = at(50 / 300, 190 / 400)
    screen.area.dispatchEvent(new MouseEvent('click', { clientX: place[0], clientY: place[1] }))
    await expect.poll(() => $('.mark-frame')).toBeTruthy()
    // Selecting alone is no change yet.
    expect(isDirty(screen)).toBe(false)
    // Ends at 80 from the left and 290 from above, which is 30 to the right and 100 down. The stop
    // between must not count.
    drag(place, at(0.3, 0.6), at(80 / 300, 290 / 400))
    expect(marksOf(screen)).toMatchObject([look.type === 'text' ? { type: 'text', size: 12 } : { page: 1 }])
    const rects = async (bytes: Uint8Array) => {
      const page = (await PDFDocument.load(bytes)).getPage(0).node
      const marks = page.Annots()
      return Array.from({ length: marks?.size() ?? 0 }, (_, i) => {
        const rect = marks?.lookup(i, PDFDict).lookup(PDFName.of('Rect'), PDFArray).asRectangle()
        return rect && [rect.x, rect.y, rect.width, rect.height].map(Math.round)
      })
    }
    const [[x = 0, y = 0, ...size] = []] = await rects(first)
    // Exactly one box is expected, so the moved mark has taken the place of the old one instead of
    // joining it. Down is minus in the file, hence y - 100.
    expect(await rects(await writeMarks(first, marksOf(screen)))).toEqual([[x + 30, y - 100, ...size]])
    await undo(screen)
    // Nothing is unsaved or hidden any more, so the mark of the file shows again.
    expect([marksOf(screen), hiddenIn(screen.file as OpenFile).size]).toEqual([[], 0])
  },
)

test('a mark dragged over the edge of its page stays on the paper, or goes on to the page below the pointer', async () => {
  const { screen, run, at, drag } = await open(await emptyPages(2))
  run('checkMark')
  drag(at(0.2, 0.2))
  run('selectTool')
  // The last point lies half a page to the left of the paper, where no page is.
  drag(at(0.2, 0.2), at(0.1, 0.2), at(-0.5, 0.2))
  const page = { box: [0, 0, 612, 792], turn: 0, unit: 1 } as const
  const [mark] = marksOf(screen)
  if (!mark) throw new Error('The mark is gone')
  expect(boxOf(mark, page)).toMatchObject({ x: 0 })
  // Asks for a place 40 above a turned page: x stays at 300, while y is brought back to 0.
  const next = ontoPage(mark, page, { ...page, turn: 90 }, 2, { x: 300, y: -40 })
  expect([next.page, boxOf(next, { ...page, turn: 90 })]).toMatchObject([2, { x: 300, y: 0 }])
})
