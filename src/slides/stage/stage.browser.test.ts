/*
 * Works on a real stage in the browser with pointer events, keys and editing commands, then looks
 * at the deck, the selection and what was drawn. The tests share one stage, so each begins with
 * `open`, which puts a new deck of two slides there and lets undo begin anew. Places given to
 * `press` are px of the slide, shown at half size. A made-up key event types nothing by itself, so
 * letters come through `execCommand`.
 */
import { beforeEach, expect, test } from 'vitest'
import type { TextElement } from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import { key, open, press, shape, stage } from '../testing'
import type { Changed } from './stage'

/**
 * Opening a deck tells nobody of a change, so this holds just what a test does after `open`.
 */
let heard: Changed[] = []
stage.on('change', change => heard.push(change))
beforeEach(() => {
  heard = []
})

/**
 * In stacking order, whichever is the primary one: a group of a and b reads 'ab' also when a was
 * pressed.
 */
const chosen = () => stage.selection.els.map(({ id }) => id).join('')

test('an element is dragged to a line of another one, and a connector follows', () => {
  const line = shape('l', 300, {
    shape: 'line',
    stroke: '#000000',
    from: { id: 'a', side: 'auto' },
    to: { id: 'b', side: 'auto' },
  })
  open(shape('a', 200), shape('b', 600), line)
  // 7 px short of the height of the other, which is 3.5 on the screen.
  press([
    [250, 250],
    [260, 250],
    [300, 257],
  ])
  // The pointer went 50 to the right and 7 down, but y snaps back to 200. The connector then runs
  // from the right edge of a, 250 + 100 = 350, to the left edge of b at 600: 250 wide.
  const [a, , connector] = stage.slide.els
  expect(a).toMatchObject({ x: 250, y: 200 })
  expect(connector).toMatchObject({ x: 350, w: 250 })
  expect(stage.view.layer.querySelector('.guide')).toBeNull()
  // The whole drag counts as one change, however many moves it had, so a single undo is enough.
  expect(heard).toEqual([{ slides: [stage.deck.slides[0]], list: false, typing: false }])
  stage.undo()
  expect(stage.slide.els[0]).toMatchObject({ x: 200 })
  expect(chosen()).toBe('')
})

test('a second finger takes hold of nothing, whatever lies under it', () => {
  open(shape('a', 200))
  const way: [number, number][] = [
    [250, 250],
    [350, 250],
  ]
  // A PointerEvent that doesn't say so isn't primary, which makes this touch the second finger.
  // The same way with `isPrimary` moves a by 100.
  press(way, { pointerType: 'touch', pointerId: 2 })
  expect([stage.slide.els[0]?.x, chosen()]).toEqual([200, ''])
  press(way, { pointerType: 'touch', isPrimary: true })
  expect([stage.slide.els[0]?.x, chosen()]).toEqual([300, 'a'])
})

test('clicks go further in: group, member, text', () => {
  open(shape('a', 200, { g: 'g' }), shape('b', 400, { g: 'g' }))
  // The same place is pressed three times, and the state is read after every press, as the next
  // one depends on it.
  const steps = [1, 2, 3].map(() => {
    press([[250, 250]])
    return [chosen(), stage.hooks.editing()]
  })
  expect(steps).toEqual([
    ['ab', null],
    ['a', null],
    ['a', 'a'],
  ])
  // Two steps back out: from the text to the member, and from there to the whole group.
  key('Escape')
  key('Escape')
  expect([chosen(), stage.hooks.editing()]).toEqual(['ab', null])
})

test('what is typed is in the deck at once, and one undo takes it back', () => {
  open(shape('a', 200))
  press([[250, 250]])
  // F2 selects all the text, so the first word typed takes the place of the 'a' that stood there.
  key('F2')
  document.execCommand('insertText', false, 'Salom')
  document.execCommand('insertParagraph')
  document.execCommand('insertText', false, 'dunyo')
  const text = () => parasText((stage.slide.els[0] as TextElement).paras)
  expect(text()).toBe('Salom\ndunyo')
  expect(heard.every(({ typing }) => typing)).toBe(true)
  stage.undo()
  expect(text()).toBe('a')
  // A letter typed now comes to the text; it doesn't take its place.
  document.execCommand('insertText', false, 'b')
  expect(text()).toBe('ab')
  // The first undo takes the 'b' back; the second finds nothing more to undo and must leave the
  // text as it was opened.
  stage.undo()
  stage.undo()
  expect(text()).toBe('a')
})

test('lines typed without a rest are taken back one by one', () => {
  open(shape('a', 200))
  press([[250, 250]])
  key('F2')
  document.execCommand('insertText', false, 'bir')
  // The key is what parts the steps: the test before this one inserts a paragraph without it, and
  // there one undo takes back both lines. The command then does what the browser would do for a
  // real key.
  key('Enter')
  document.execCommand('insertParagraph')
  document.execCommand('insertText', false, 'ikki')
  stage.undo()
  expect(parasText((stage.slide.els[0] as TextElement).paras)).toBe('bir')
})

test('looking into a text without typing changes nothing', () => {
  open(shape('a', 200))
  press([[250, 250]])
  key('Enter')
  key('Escape')
  expect([stage.hooks.editing(), heard]).toEqual([null, []])
})

test('handles change the size, and a locked element has none', () => {
  open(shape('a', 200), shape('b', 600, { lock: true }))
  press([[250, 250]])
  // The lower right corner of a lies at 300, 300. Pulling it by 60 and 20 makes 100 by 100 into
  // 160 by 120, while x and y stay.
  press([
    [300, 300],
    [360, 320],
  ])
  expect(stage.slide.els[0]).toMatchObject({ x: 200, y: 200, w: 160, h: 120 })
  press([
    [650, 250],
    [700, 250],
  ])
  expect(stage.slide.els[1]).toMatchObject({ x: 600 })
  expect(stage.view.layer.querySelectorAll('.handle')).toHaveLength(0)
})

test('arrow keys move what is selected, else they turn the slides', () => {
  open(shape('a', 200))
  press([[250, 250]])
  // With Shift a step is 10 px, without it 1: x becomes 210 and y 201.
  key('ArrowRight', { shiftKey: true })
  key('ArrowDown')
  expect(stage.slide.els[0]).toMatchObject({ x: 210, y: 201 })
  key('Escape')
  key('ArrowDown')
  expect(stage.cur).toBe(1)
  // The deck has two slides, so position 1 is the last and another key press stays there.
  key('ArrowDown')
  expect(stage.cur).toBe(1)
})

test('an empty place is typed in at the first click, and shows its hint again when nothing came', () => {
  open()
  stage.goTo(1)
  press([[300, 90]])
  expect(stage.hooks.editing()).toBe(stage.slide.els[0]?.id)
  // The layout has two empty places. The one being typed in drops its hint, and gets it back when
  // a press elsewhere ends the typing with nothing in it.
  expect(stage.view.box.querySelectorAll('.ph-empty')).toHaveLength(1)
  press([[700, 700]])
  expect(stage.view.box.querySelectorAll('.ph-empty')).toHaveLength(2)
})

test('a hint goes away under what lies over it, and comes back', () => {
  open()
  stage.goTo(1)
  const hints = () => stage.view.box.querySelectorAll('.ph-box:not(.covered)').length
  const cover = shape('a', 100, { y: 300 })
  stage.slide.els.push(cover)
  stage.changed([cover])
  expect(hints()).toBe(2)
  // The element is changed first and `changed` called after it, since that call draws and records
  // what it finds. At y 100 the cover hides both hints; undo puts it back to 300, where it hides
  // neither.
  cover.y = 100
  stage.changed([cover])
  expect(hints()).toBe(0)
  stage.undo()
  expect(hints()).toBe(2)
})

test('undo leaves the caret where one types', () => {
  open(shape('a', 200, { paras: ['bir', 'ikki', 'uch'].map(t => ({ runs: [{ t }] })) }))
  press([[250, 250]])
  key('F2')
  // Asked for anew at every use, because drawing the text again may replace its nodes.
  const second = () => document.querySelectorAll('#stage p')[1]?.firstChild as Text
  getSelection()?.collapse(second(), 2)
  document.execCommand('insertText', false, 'XY')
  stage.undo()
  document.execCommand('insertText', false, '-')
  // The caret is remembered by the letters before it: four in 'ikXY'. After undo four letters lead
  // to the end of 'ikki', so the dash lands there and not after 'ik'.
  expect(parasText((stage.slide.els[0] as TextElement).paras)).toBe('bir\nikki-\nuch')
  stage.redo()
  expect(getSelection()?.focusNode).toBe(second())
})

test('a letter goes on behind a selected text, or where a command broke off the typing; undo takes it back', () => {
  open(shape('a', 200, { paras: [{ runs: [{ t: 'bir' }] }] }))
  const text = () => parasText((stage.slide.els[0] as TextElement).paras)
  const type = (letter: string) => {
    key(letter)
    document.execCommand('insertText', false, letter)
  }
  press([[250, 250]])
  type('a')
  expect(text()).toBe('bira')
  // Puts the caret between 'bir' and 'a'. Ending the text and changing the deck is what a command
  // does, so 'b' goes on at that place.
  getSelection()?.modify('move', 'backward', 'character')
  stage.hooks.endText()
  stage.changed('deck')
  type('b')
  expect(text()).toBe('birba')
  // Escape, unlike a command, gives up the place: 'c' comes behind the whole text.
  key('Escape')
  type('c')
  expect(text()).toBe('birbac')
  key('Escape')
  for (let step = 0; step < 3; step++) stage.undo()
  expect(text()).toBe('bir')
})

test('who comes back from a field goes on typing at the same place', () => {
  open(shape('a', 200, { paras: [{ runs: [{ t: 'bir' }] }] }))
  press([[250, 250]])
  key('F2')
  // Without this all the text would still be selected after F2, and the mark would replace it.
  getSelection()?.collapseToEnd()
  document.execCommand('insertText', false, '!')
  const field = document.createElement('input')
  document.body.append(field)
  field.focus()
  stage.focus()
  document.execCommand('insertText', false, '?')
  field.focus()
  // Removing the focused field leaves the focus on the page's body, so the key arrives outside the
  // text and the stage has to lead it back.
  field.remove()
  key('x')
  document.execCommand('insertText', false, 'x')
  expect(parasText((stage.slide.els[0] as TextElement).paras)).toBe('bir!?x')
})

test('what a file’s layout draws is passed over, and a backdrop can’t be taken hold of', () => {
  open(
    shape('ground', 0, { deco: true, y: 0, w: 1280, h: 720 }),
    shape('logo', 50, { deco: true }),
    shape('a', 200),
  )
  // Nothing but the backdrop lies here, and pressing it selects nothing.
  press([[900, 600]])
  expect(stage.selection.els).toEqual([])
  stage.selection.all()
  expect(stage.selection.els.map(({ id }) => id)).toEqual(['a'])
  stage.selection.select(null)
  key('Tab')
  key('Tab')
  expect(stage.selection.primary?.id).toBe('a')
  // The logo is drawn by the layout too, and `all` and Tab pass over it, but a press on it does
  // select it.
  press([[60, 250]])
  expect(stage.selection.primary?.id).toBe('logo')
})

test('a button beside the slide keeps its keys; those with Ctrl still mean the slide', () => {
  open(shape('a', 200))
  const button = document.createElement('button')
  document.body.append(button)
  const saved: string[] = []
  const off = stage.onKey(['Ctrl+M', 'Delete'], event => saved.push(event.key))
  press([[250, 250]])
  button.focus()
  // `key` answers true when nobody prevented the event, so six times true means that the stage
  // left these keys to the button.
  const free = ['Tab', 'Enter', ' ', 'ArrowRight', 'Delete', 'x'].map(name => key(name))
  key('m', { ctrlKey: true })
  expect([free, saved, stage.hooks.editing()]).toEqual([free.map(() => true), ['m'], null])
  expect(stage.slide.els[0]).toMatchObject({ x: 200 })
  // The stage outlives the test, so the listener has to be taken off again.
  off()
  button.remove()
})
