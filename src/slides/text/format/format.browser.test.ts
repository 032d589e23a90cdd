/*
 * Runs the formatting commands in a real browser and compares the deck that results with plain
 * objects. The tests share one stage and one set of commands, so each begins by opening a slide of
 * its own. A test selects elements, or opens a text with F2 and sets the browser's selection, then
 * runs commands by name and reads the elements back from the slide. The same commands are thus
 * seen on typed text, on whole elements and on cells of a table.
 */
import { expect, test } from 'vitest'
import type { ShapeElement, TableElement } from '../../../deck/elements'
import type { TextParagraph } from '../../../deck/text/types'
import { press } from '../../../richtext/testing'
import { startMarkedCells } from '../../elements/tables/marked-cells'
import { commands, run } from '../../stage/commands'
import { key, open, shape, stage, typing } from '../../testing'
import { boxCommands } from './box-commands'
import { sizeCommands } from './font-lists'
import { letterCommands } from './letter-commands'
import { listCommands } from './list-commands'
import { paragraphCommands } from './paragraph-commands'
import { createFormatting } from './targets'

/**
 * All the command tables get the same object, so they agree on which text is open and which cells
 * are marked.
 */
const format = createFormatting(typing, startMarkedCells(stage))
commands.add(letterCommands(format), sizeCommands(format), paragraphCommands(format))
commands.add(listCommands(format), boxCommands(format))

const paras = (at = 0) => (stage.slide.els[at] as ShapeElement).paras
const words = (...texts: string[]): TextParagraph[] => texts.map(t => ({ runs: [{ t }] }))

/** Runs a command, or a row of the menu that it opens. */
function use(name: string) {
  // "bulletMenu > ✓" gives the command bulletMenu and the row ✓; a plain "bold" leaves the row
  // undefined and nothing is clicked. The first button whose text starts with the row is taken, so
  // "a)" finds "a)  b)  c)".
  const [command = '', row] = name.split(' > ')
  run(stage, command)
  if (row)
    [...document.querySelectorAll<HTMLElement>('.menu button')]
      .find(each => each.textContent.startsWith(row))
      ?.click()
}

// The second column is what changes in the first paragraph when only "ikki" is selected, the third
// what both paragraphs get when the whole box is. For growFont the third has no size, because a
// single size for all the text is kept in the element's fs and not in its runs.
test.each<[name: string, part: Partial<TextParagraph>, whole: Partial<TextParagraph>]>([
  ['bold', { runs: [{ t: 'bir ' }, { t: 'ikki', b: true }] }, { runs: [{ t: 'bir ikki', b: true }] }],
  [
    'superscript',
    { runs: [{ t: 'bir ' }, { t: 'ikki', va: 'sup' }] },
    { runs: [{ t: 'bir ikki', va: 'sup' }] },
  ],
  ['growFont', { runs: [{ t: 'bir ' }, { t: 'ikki', sz: 20 }] }, { runs: [{ t: 'bir ikki' }] }],
  ['alignL', { align: 'l' }, { align: 'l' }],
  ['bullets', { list: 'bullet' }, { list: 'bullet' }],
  ['levelUp', { lvl: 1 }, { lvl: 1 }],
  ['bulletMenu > ✓', { list: 'bullet', bu: '✓' }, { list: 'bullet', bu: '✓' }],
  ['numberMenu > a)', { list: 'number', num: 'alphaLcParenR' }, { list: 'number', num: 'alphaLcParenR' }],
  ['spacingMenu > 1,5', { ls: 1.5 }, { ls: 1.5 }],
])('%s acts on the selected text, else on the whole, and one undo takes it back', (name, part, whole) => {
  open(shape('a', 200, { paras: words('bir ikki', 'uch') }))
  const [first] = stage.slide.els
  stage.selection.select(first)
  key('F2')
  const text = document.querySelector('#stage p')?.firstChild
  // Offsets 4 to 8 of "bir ikki" cover "ikki".
  if (text) getSelection()?.setBaseAndExtent(text, 4, text, 8)
  use(name)
  expect(getSelection()?.toString()).toBe('ikki')
  expect(paras()).toEqual([{ runs: [{ t: 'bir ikki' }], ...part }, { runs: [{ t: 'uch' }] }])
  // One undo is enough because what was typed before a command is closed as a step of its own
  // before the change is made.
  stage.undo()
  expect(paras()).toEqual(words('bir ikki', 'uch'))

  // With the text closed the same command takes the other path and changes the selected element as
  // a whole.
  stage.hooks.endText()
  use(name)
  expect(paras()?.[0]).toEqual({ runs: [{ t: 'bir ikki' }], ...whole })
  expect(paras()?.[1]).toMatchObject({ ...whole, runs: [{ ...whole.runs?.[0], t: 'uch' }] })
})

test('bold is off only when all texts are bold, and tables keep their own looks', () => {
  const table: TableElement = { id: 't', type: 'table', x: 0, y: 0, w: 90, h: 90, rows: [['1']] }
  open(shape('a', 200, { paras: [{ runs: [{ t: 'a', b: true }] }] }), shape('b', 400), table)
  stage.selection.all()
  run(stage, 'bold')
  // One text was not bold, so the first run makes both bold; only the second, which finds all of
  // them bold, takes it off.
  expect([paras(0), paras(1)].flat().map(each => each?.runs[0]?.b)).toEqual([true, true])
  run(stage, 'bold')
  expect([paras(0), paras(1)].flat().map(each => each?.runs[0]?.b)).toEqual([undefined, undefined])
  run(stage, 'growFont')
  // The table had no fs before, so its 18 was written by the command: unlike bold, growing reaches
  // tables too.
  expect(stage.slide.els.map(el => 'fs' in el && el.fs)).toEqual([20, 20, 18])
})

test('in a table letters are bold and aligned by cells, and one types on', () => {
  open({ id: 't', type: 'table', x: 0, y: 0, w: 200, h: 100, rows: [['a', 'b']] })
  stage.selection.all()
  key('F2')
  key('Tab')
  for (const command of ['bold', 'alignC', 'growFont']) run(stage, command)
  // Growing the font changes the whole table, which ends the editing and opens it again. The cell
  // must still be selected afterwards.
  expect(getSelection()?.toString()).toBe('b')
  // Without this the "!" would replace the selected "b" and not follow it.
  getSelection()?.collapseToEnd()
  document.execCommand('insertText', false, '!')
  // Bold and alignment are kept for the one cell, under its row and column counted from 0, while
  // the size belongs to the whole table.
  expect(stage.slide.els[0]).toMatchObject({ rows: [['a', 'b!']], cs: { '0,1': { b: 1, al: 'c' } }, fs: 18 })
})

test('letters of several sizes all grow, and a number field outlives the clearing of looks', () => {
  open(
    shape('a', 200, {
      paras: [{ runs: [{ t: 'katta', sz: 40 }, { t: 'kichik' }, { t: '#', fld: 'num', b: true }] }],
    }),
  )
  stage.selection.select(stage.slide.els[0])
  run(stage, 'growFont')
  // With more than one size present each run that has its own takes a step: 40 is followed by 44
  // in the list.
  expect(paras()?.[0]?.runs[0]).toEqual({ t: 'katta', sz: 44 })
  key('F2')
  getSelection()?.selectAllChildren(document.querySelector('#stage .txt') as Element)
  run(stage, 'removeFormat')
  // Without looks the first two runs have nothing left to tell them apart and become one. The
  // field stays a run of its own.
  expect(paras()?.[0]?.runs).toEqual([{ t: 'kattakichik' }, { t: '#', fld: 'num' }])
})

test('a list ends with Enter in an empty item, or Backspace before one, level by level', () => {
  open(shape('a', 200, { paras: [{ runs: [{ t: 'bir' }], list: 'bullet', lvl: 1 }] }))
  stage.selection.select(stage.slide.els[0])
  key('F2')
  getSelection()?.collapseToEnd()
  // Gives the level inside a list, 0 included, and undefined outside of one.
  const levels = () => paras()?.map(({ list, lvl = 0 }) => list && lvl)
  const does = (inputType: string) => typing.open && press(typing.open.surface, inputType)
  // The first Enter splits "bir" and makes an empty item at level 1, the second lifts that item to
  // 0, and the third ends its list.
  const seen = [1, 2, 3].map(() => {
    does('insertParagraph')
    return levels()
  })
  expect(seen).toEqual([
    [1, 1],
    [1, 0],
    [1, undefined],
  ])
  document.execCommand('insertText', false, 'x')
  getSelection()?.collapse(document.querySelector('#stage p')?.firstChild ?? null, 0)
  does('deleteContentBackward')
  // Backspace at the start of the first item only lifts it from 1 to 0. The count of 2 shows that
  // no paragraphs were joined.
  expect([levels(), paras()?.length]).toEqual([[0, undefined], 2])
})

test('a box follows its text when it shall', () => {
  // Tied to the bottom of one box and the top of the other, so it has to move when the first
  // becomes higher.
  const line = shape('l', 0, { shape: 'line', from: { id: 'a', side: 'b' }, to: { id: 'b', side: 't' } })
  open(
    shape('a', 200, { paras: words('1', '2', '3', '4', '5', '6', '7') }),
    shape('b', 200, { y: 600 }),
    line,
  )
  stage.selection.select(stage.slide.els[0])
  use('autofitMenu > Qutini')
  expect(stage.slide.els[0]?.h).toBeGreaterThan(190)
  expect(stage.slide.els[0]).toMatchObject({ autofit: 'grow' })
  // A line that hangs on it comes along.
  expect(stage.slide.els[2]?.y).toBe(200 + (stage.slide.els[0]?.h ?? 0))
})
