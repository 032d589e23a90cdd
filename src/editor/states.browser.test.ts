/*
 * Runs showStates on real buttons in the page and reads back which of them are disabled. Both
 * tests keep one set of buttons and change only the context between the calls, so a state that
 * isn't undone shows up.
 */
import { expect, test } from 'vitest'
import { h } from '../shell/base/dom'
import { createCommands } from './commands'
import { showStates } from './states'

test('buttons of a command are grey for as long as it has nothing to do', () => {
  const commands = createCommands<{ steps: number }>()
  commands.add({
    undo: { label: 'Bekor qilish', ready: ({ steps }) => steps > 0, run: () => {} },
    save: { label: 'Saqlash', run: () => {} },
  })
  // `undo` stands twice: a command may have several controls, and each must follow.
  const buttons = ['undo', 'save', 'undo'].map(cmd => h('button', { 'data-cmd': cmd }))
  document.body.append(...buttons)
  const grey = (steps: number) => {
    showStates(commands, { steps })
    return buttons.map(({ disabled }) => disabled)
  }
  expect([grey(0), grey(1), grey(0)]).toEqual([
    [true, false, true],
    [false, false, false],
    [true, false, true],
  ])
})

test('without a document only what needs none can be pressed, and menus offer nothing else', () => {
  const commands = createCommands<{ file?: string }>({ hasDocument: ({ file }) => file !== undefined })
  commands.add({
    save: { label: 'Saqlash', run: () => {} },
    about: { label: 'Dastur haqida', withoutDocument: true, run: () => {} },
  })
  const buttons = ['save', 'about'].map(cmd => h('button', { 'data-cmd': cmd }))
  document.body.replaceChildren(...buttons)
  const open = (context: { file?: string }) => {
    showStates(commands, context)
    return [
      buttons.map(({ disabled }) => !disabled),
      commands.menuItems(context, ['save', '-', 'about']).length,
    ]
  }
  // Without a file the separator goes along with `save`, which leaves 1 entry; with a file all 3
  // stay.
  expect([open({}), open({ file: 'a.pdf' })]).toEqual([
    [[false, true], 1],
    [[true, true], 3],
  ])
})
