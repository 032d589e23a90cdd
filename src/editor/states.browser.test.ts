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
