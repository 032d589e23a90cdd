/*
 * Runs the commands that put links, slide numbers, text boxes and media on a slide, and checks the
 * runs and elements they leave in the deck. Text is opened for typing with a press and F2, or by
 * adding a text box. Commands that wait for a dialog or for other work return a promise, so the
 * tests start them, act in between and await them afterwards. All tests share one stage, and
 * open() gives each its own slides.
 */
import { expect, test } from 'vitest'
import type { ShapeElement } from '../../deck/elements'
import { commands, run } from '../stage/commands'
import { key, open, press, shape, stage, typing } from '../testing'
import { deckConversion } from '../text/convert-deck'
import { textboxCommands } from './add-elements'
import { linkCommands, wholeAddress } from './links/link-command'
import { insertMedia } from './media/media-commands'
import { slideNumberCommands } from './slide-number'

let answer = () => {}
/**
 * The snapshot stays pending until a test calls answer, which each call of snapshot replaces with
 * its own resolver.
 */
const keeping = { status() {}, snapshot: () => new Promise<void>(resolve => (answer = resolve)) }
commands.add(linkCommands(typing), slideNumberCommands(typing), deckConversion(keeping), textboxCommands)

const runs = () => (stage.slide.els[0] as ShapeElement).paras?.[0]?.runs
const texts = () => runs()?.map(({ t }) => t)

async function link(address: string, button = '.primary') {
  // Awaiting this at once would hang, since the command ends only when a button of its dialog is
  // pressed.
  const closed = run(stage, 'link')
  const field = document.querySelector<HTMLInputElement>('.modal input')
  if (field) field.value = address
  document.querySelector<HTMLElement>(`.modal ${button}`)?.click()
  await closed
}

test.each([
  ['lex.uz', 'https://lex.uz'],
  ['info@lex.uz', 'mailto:info@lex.uz'],
  ['lex.uz/@a', 'https://lex.uz/@a'],
  ['MAILTO:a@b.uz', 'MAILTO:a@b.uz'],
])('%s leads to %s', (typed, address) => {
  expect(wholeAddress(typed)).toBe(address)
})

test('words become a link, the link changes at its caret, and goes again', async () => {
  open(shape('a', 200, { paras: [{ runs: [{ t: 'bir ' }, { t: 'ik', b: true }, { t: 'ki' }] }] }))
  press([[250, 250]])
  key('F2')
  // The first number picks a text node, the second counts characters in the last node. Of "bir ",
  // "ik" and "ki", the call with 1 and 2 selects "ikki".
  const select = (from: number, to: number) => {
    const text = document.createTreeWalker(
      document.querySelector('#stage p') as Element,
      NodeFilter.SHOW_TEXT,
    )
    const nodes: Text[] = []
    while (text.nextNode()) nodes.push(text.currentNode as Text)
    const last = nodes.at(-1) as Text
    getSelection()?.setBaseAndExtent(nodes[from] as Text, 0, last, to)
    // The browser tells of a changed selection only later, so the event is sent by hand to be in
    // time for the next command.
    document.dispatchEvent(new Event('selectionchange'))
  }
  select(1, 2)
  await link('lex.uz')
  // One link covers both words, but bold splits them into two runs, and each run carries the
  // address.
  expect(runs()).toEqual([
    { t: 'bir ' },
    { t: 'ik', b: true, link: 'https://lex.uz' },
    { t: 'ki', link: 'https://lex.uz' },
  ])
  getSelection()?.collapseToEnd()
  document.dispatchEvent(new Event('selectionchange'))
  // With a bare caret the address of the link there is replaced and its words stay.
  await link('lex.uz/docs')
  expect(runs()?.map(each => each.link)).toEqual([undefined, 'https://lex.uz/docs', 'https://lex.uz/docs'])
  await link('', '.danger')
  expect(runs()).toEqual([{ t: 'bir ' }, { t: 'ik', b: true }, { t: 'ki' }])
})

test('a link to a slide that no words were chosen for says which one it is', async () => {
  open(shape('a', 200))
  press([[250, 250]])
  key('F2')
  getSelection()?.collapseToEnd()
  await link('#2')
  // The number typed counts from 1, so "#2" is the slide at index 1. What is stored is the id of
  // the slide, not its number.
  expect(runs()?.[1]).toEqual({ t: '2-slayd', link: `#${stage.deck.slides[1]?.id}` })
})

test('the number of the slide comes into the text, or into a box of its own', () => {
  open(shape('a', 200))
  press([[250, 250]])
  key('F2')
  getSelection()?.collapseToEnd()
  run(stage, 'slideNum')
  expect(runs()).toEqual([{ t: 'a' }, { t: '#', fld: 'num' }])
  stage.hooks.endText()
  stage.selection.select(null)
  run(stage, 'slideNum')
  run(stage, 'slideNum')
  // The second box is set off by 20 both ways, so it does not hide the first.
  expect(stage.slide.els.slice(1).map(({ x, y }) => [x, y])).toEqual([
    [1130, 664],
    [1150, 684],
  ])
})

test('an alphabet is changed everywhere but where people went on writing', async () => {
  open(shape('a', 200, { paras: [{ runs: [{ t: 'Salom' }, { t: ' dunyo' }] }] }))
  stage.deck.slides.forEach(slide => {
    slide.notes = 'Eslatma'
  })
  // Not awaited yet: the edits below are made before the promise of the command settles.
  const done = run(stage, 'toCyr')
  const [first] = runs() ?? []
  if (first) first.t = 'Yangi'
  if (stage.deck.slides[1]) stage.deck.slides[1].notes += ' yana'
  stage.changed('slide')
  await done
  answer()
  expect(texts()).toEqual(['Yangi', ' дунё'])
  expect(stage.deck.slides[1]?.notes).toBe('Эслатма yana')
  expect(document.querySelector('.toast')?.textContent).toMatch(/^1 ta paragraf/)
  stage.undo()
  // Undo takes back the conversion alone. The word written meanwhile stays.
  expect(texts()).toEqual(['Yangi', ' dunyo'])
})

test('what is no film, or too large, is refused and leaves nothing behind', async () => {
  open()
  const large = new File([], 'film.mp4', { type: 'video/mp4' })
  // An own property hides the getter of File, so the test needs no 250 MB in memory.
  Object.defineProperty(large, 'size', { value: 250 * 1_048_576 })
  const notices: (string | undefined)[] = []
  for (const file of [new File(['x'], 'matn.txt', { type: 'text/plain' }), large]) {
    await insertMedia(stage, file, keeping)
    notices.push(document.querySelector('.toast')?.textContent?.slice(0, 15))
  }
  expect(notices).toEqual(['Bu turdagi fayl', 'Fayl juda katta'])
  // Both files are turned away before anything is stored, so neither an element nor media data is
  // left.
  expect([stage.slide.els, stage.deck.media]).toEqual([[], {}])
  // This File has no type, so the kind has to come from the ending of its name. A sound 96 wide is
  // centred at (1280 - 96) / 2 = 592.
  await insertMedia(stage, new File(['x'], 'ovoz.m4a'), keeping)
  expect(stage.slide.els[0]).toMatchObject({ kind: 'audio', mime: 'audio/mp4', x: 592, w: 96 })
})

test('a new text box takes the first letters as they are, and is gone when nothing was typed', () => {
  open(shape('a', 200))
  run(stage, 'textbox')
  expect(typing.open?.surface.root.textContent).toBe('')
  // A press on free ground ends the typing, and a box still empty at that moment goes away.
  press([[20, 20]])
  expect(stage.slide.els.map(({ id }) => id)).toEqual(['a'])
  run(stage, 'textbox')
  // Goes through the browser's own editing, as typed letters do, where setting the text directly
  // would fire no input event.
  document.execCommand('insertText', false, 'Salom')
  press([[20, 20]])
  expect(stage.slide.els).toMatchObject([{ id: 'a' }, { paras: [{ runs: [{ t: 'Salom' }] }] }])
})

test('Ctrl+A after a click on a text means the text, on the ground all elements', () => {
  open(shape('a', 200), shape('b', 400))
  press([[250, 250]])
  key('a', { ctrlKey: true })
  // The first "a" is the id of the element being edited, the second its whole text.
  expect([stage.hooks.editing(), getSelection()?.toString()]).toEqual(['a', 'a'])
  key('Escape')
  stage.selection.select(null)
  key('a', { ctrlKey: true })
  expect(stage.hooks.editing()).toBeNull()
})
