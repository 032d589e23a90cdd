/*
 * Drives the thumbnails, the sorter and the notes together in a real browser, by sending mouse,
 * drag and key events and reading back the deck and the page. All are started once on a shared
 * stage and share one set of picked slides, so state can outlast a test. Before each test a new
 * deck of six slides is opened and the pick is emptied. Slide ids are single characters, which
 * lets a test state the expected order as a word.
 */
import './panel.css'
import { beforeEach, expect, test, vi } from 'vitest'
import { makeSlide, newDeck } from '../../deck/new-slide'
import { parasText } from '../../deck/text/paragraphs'
import { commands, run } from '../stage/commands'
import { key, stage } from '../testing'
import { sectionCommands } from './commands/sections'
import { slideCommands } from './commands/slide-commands'
import { startNotes } from './notes'
import { pickSlides } from './picked-slides'
import { startSorter } from './sorter'
import { startThumbnails } from './thumbnails'

const desk = document.createElement('main')
// The sizes are fixed because pictures are drawn only when they are near the view, and drops
// depend on where an entry lies.
desk.style.cssText = 'display:flex;height:600px;width:1000px'
const panel = document.createElement('nav')
panel.style.cssText = 'height:600px;width:208px;display:flex;flex-direction:column'
desk.append(panel)
document.body.append(desk)

const picked = pickSlides(stage)
commands.add(slideCommands(picked), sectionCommands, startSorter(stage, picked, desk))
startThumbnails(stage, picked, panel)
startNotes(stage, desk)

const thumbs = () => [...panel.querySelectorAll<HTMLElement>('.thumb')]
const order = () => stage.deck.slides.map(({ id }) => id).join('')
const mouse = (type: string, at: number, more: MouseEventInit = {}) =>
  thumbs()[at]?.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, ...more }))
/**
 * Both events are needed: pressing picks or goes to the slide, and a plain click then narrows the
 * pick to it.
 */
const click = (at: number, more?: MouseEventInit) => {
  mouse('mousedown', at, more)
  mouse('click', at, more)
}
const marked = (name: string) => thumbs().flatMap((thumb, at) => (thumb.matches(`.${name}`) ? [at] : []))

function openDeck(ids: string) {
  const deck = newDeck()
  // The letter serves twice, as the text given to the slide and as its id, which replaces the one
  // from makeSlide.
  deck.slides = [...ids].map(id => ({ ...makeSlide(deck, 'content', [id]), id }))
  stage.open(deck)
}
beforeEach(() => {
  openDeck('ABCDEF')
  // Picks are kept by id, and the ids A to F return in each new deck, so an old pick would
  // otherwise still hold.
  picked.set([])
})

test('in a deck of 200 slides a typed letter draws one thumbnail anew', async () => {
  // 200 consecutive code points give 200 different ids of one character each.
  openDeck(Array.from({ length: 200 }, (_, n) => String.fromCodePoint(0x4e00 + n)).join(''))
  await vi.waitFor(() => expect(thumbs()[1]?.querySelector('.slide')).toBeTruthy())
  const drawn: Node[] = []
  const watcher = new MutationObserver(list => drawn.push(...list.map(({ target }) => target)))
  // A drawing replaces the children of its box in one step, so one record stands for one drawing.
  for (const picture of panel.querySelectorAll('.slide-picture'))
    watcher.observe(picture, { childList: true })
  const [title] = stage.slide.els
  if (title) stage.hooks.editText(title)
  document.execCommand('insertText', false, 'a')
  await vi.waitFor(() => expect(drawn).toHaveLength(1))
  expect(thumbs()[0]?.contains(drawn[0] ?? null)).toBe(true)
  expect(thumbs()[0]?.textContent).toContain('a')
  watcher.disconnect()
})

test('slides are picked one by one and as a row, and commands act on them', () => {
  click(1)
  // With Ctrl the slide joins the pick but doesn't become current, so 1 stays the active one.
  click(3, { ctrlKey: true })
  expect([marked('active'), marked('picked')]).toEqual([[1], [1, 3]])
  run(stage, 'delSlide')
  expect(order()).toBe('ACEF')
  click(0)
  click(2, { shiftKey: true })
  // A, C and E stand at 0 to 2, so the target is gap 4, the end of the list, and F comes to the
  // front.
  run(stage, 'slideDown')
  expect([order(), marked('picked')]).toEqual(['FACE', [1, 2, 3]])
  stage.undo()
  stage.undo()
  expect(order()).toBe('ABCDEF')
})

test('who goes on from picked slides deletes none of them', () => {
  click(0)
  click(2, { shiftKey: true })
  panel.querySelector<HTMLElement>('#thumbs')?.focus()
  // The arrow leads to B, which isn't among several picked slides that remain: the move reduces
  // the pick to the current slide.
  key('ArrowDown')
  key('Delete')
  expect(order()).toBe('ACDEF')
  click(2, { shiftKey: true })
  // Position 4 is F, outside the picked row, so only F is deleted.
  stage.goTo(4)
  key('Delete')
  expect(order()).toBe('ACDE')
})

test('a slide stays under the pointer that presses it, also when that ends the typing', () => {
  const [title] = stage.slide.els
  if (title) stage.hooks.editText(title)
  document.execCommand('insertText', false, 'a')
  // Kept to compare by identity: the press ends the typing, and an entry built anew at that moment
  // would no longer be the one pressed.
  const pressed = thumbs()[2]
  mouse('mousedown', 2)
  expect([stage.hooks.editing(), stage.cur, thumbs()[2]]).toEqual([null, 2, pressed])
})

test.each([
  ['the dragged slide', [], 4, 0, 'EABCDF'],
  ['all that are picked with it', [1, 2], 2, 5, 'ADEFBC'],
  ['no others', [1, 2], 4, 0, 'EABCDF'],
])('dragging moves %s', (_title, picks, from, onto, expected) => {
  // In the second case the pressed slide is one of the picked, so both move. In the third it
  // isn't, and the press picks it alone.
  picked.set(picks)
  mouse('mousedown', from)
  // One object serves the whole drag; the list refuses a dragstart that carries none.
  const dataTransfer = new DataTransfer()
  const drag = (type: string, at: number, clientY = 0) =>
    thumbs()[at]?.dispatchEvent(
      new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer, clientY }),
    )
  drag('dragstart', from)
  // On the last one the lower half is meant.
  drag('drop', onto, onto ? 10_000 : -10_000)
  // Clears the dragged position, which the list would otherwise keep into the next test.
  drag('dragend', from)
  expect(order()).toBe(expected)
})

test('keys in the list of slides mean slides, also on a Cyrillic keyboard', () => {
  panel.querySelector<HTMLElement>('#thumbs')?.focus()
  // With elements selected, the arrow and Delete could mean them instead of slides.
  stage.selection.all()
  key('ArrowDown')
  // The letter is Cyrillic but the code names the D key. B at 1 is duplicated and its copy at 2
  // becomes current, so the two deletions below take the copy and then C.
  key('в', { code: 'KeyD', ctrlKey: true })
  expect([stage.deck.slides.length, stage.cur]).toEqual([7, 2])
  key('Delete')
  key('Backspace')
  expect(order()).toBe('ABDEF')
})

test('the sorter walks by rows, and leads back to the slide', () => {
  run(stage, 'sorter')
  const sorter = desk.querySelector<HTMLElement>('#sorter')
  if (!sorter) throw new Error('There is no sorter')
  // The width decides how many slides fit in a row. Here the arrows lead from 0 down to 2 and
  // right to 3.
  sorter.style.cssText = 'flex:none;width:500px'
  key('ArrowDown')
  key('ArrowRight')
  expect(stage.cur).toBe(3)
  key('a', { ctrlKey: true })
  expect(picked.positions).toHaveLength(6)
  key('Enter')
  expect([sorter.hidden, stage.cur, picked.several]).toEqual([true, 3, false])
})

test('what comes onto a slide while all are sorted is shown there, and what was selected before is safe from keys', () => {
  stage.selection.all()
  run(stage, 'sorter')
  expect(stage.selection.els).toEqual([])
  // Selecting something on the slide closes the sorter, so that the selection can be seen.
  stage.selection.all()
  expect(desk.querySelector<HTMLElement>('#sorter')?.hidden).toBe(true)
})

test('a new slide takes the caret out of the notes, which keep the keys of their text', () => {
  const taken: string[] = []
  const offs = ['Ctrl+A', 'Ctrl+D', 'Ctrl+M'].map(keys =>
    stage.onKey(keys, () => {
      taken.push(keys)
      run(stage, 'newSlide')
    }),
  )
  document.getElementById('notes')?.focus()
  // Ctrl+A and Ctrl+D stay with the text field, and only Ctrl+M reaches its handler.
  for (const name of 'adm') key(name, { ctrlKey: true })
  expect([taken, stage.cur, document.activeElement]).toEqual([['Ctrl+M'], 1, stage.view.area])
  // The stage is shared, so handlers left behind would answer keys in later tests.
  for (const off of offs) off()
})

test.each(['slide', 'list'])(
  'what is typed at once after a new slide is its title, with the %s in hand',
  where => {
    const list = panel.querySelector<HTMLElement>('#thumbs')
    if (where === 'list') list?.focus()
    else stage.focus()
    run(stage, 'newSlide')
    // In some files the title lies above the other texts.
    stage.slide.els.reverse()
    // The sent key event inserts no text by itself. It opens the empty title for editing, and the
    // next line types the letter.
    key('B')
    document.execCommand('insertText', false, 'B')
    const written = () => stage.slide.els.map(el => 'paras' in el && parasText(el.paras ?? []))
    expect(written()).toEqual(['', 'B'])
    // A picture in hand can't take it.
    stage.hooks.endText()
    const picture = { id: 'p', type: 'image', media: 'm', x: 0, y: 0, w: 9, h: 9 } as const
    stage.slide.els.push({ ...picture })
    stage.changed([])
    stage.selection.select(stage.slide.els[2])
    key('D')
    document.execCommand('insertText', false, 'D')
    // The picture has no paragraphs and gives false; the letter went to the text place that was
    // still empty.
    expect(written()).toEqual(['D', 'B', false])
    // A slide without an empty place takes nothing.
    stage.hooks.endText()
    stage.selection.select(null)
    // Only the place already filled with D is left.
    stage.slide.els.length = 1
    key('C')
    expect(stage.hooks.editing()).toBeNull()
  },
)
