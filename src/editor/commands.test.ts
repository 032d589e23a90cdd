// What is drawn from the records of commands, and when they run.
import { expect, test, vi } from 'vitest'
import type { Command, CommandTable } from '../shell/frame/command'
import { createCommands } from './commands'
import { big, labelled, panelsOf, type TabGroup } from './ribbon'
import { keyList } from './shortcuts'

// Nobody reads on a phone.
vi.stubGlobal('document', { documentElement: { classList: { contains: () => false } } })

/**
 * `endEdit` gives false only for 'wrong', so 'nothing' and 'fine' both let a command through.
 */
type Desk = { readOnly: boolean; typing: 'nothing' | 'fine' | 'wrong' }

const run = vi.fn()
/**
 * The records differ in what the rules ask for: `find` may run in a read-only document, `undo`
 * during an edit, `bold` in neither case. Only `breakMenu` has a `short` text and a menu.
 */
const table: CommandTable<Desk> = {
  bold: { label: 'Qalin', letter: { text: 'B', style: '' }, keys: 'Ctrl+B', run },
  find: { label: 'Topish', icon: 'search', keys: ['Ctrl+F', 'Alt+ArrowDown'], inReadOnly: true, run },
  undo: { label: 'Bekor qilish', icon: 'undo', duringEdit: true, run },
  breakMenu: { label: 'Sahifa uzilishi', short: 'Sahifa\nuzilishi', icon: 'pagebreak', menu: () => [] },
}

/**
 * Builds a new table on each call, since `add` throws on a name that is already there.
 */
function commandsOf(): ReturnType<typeof createCommands<Desk>> {
  const commands = createCommands<Desk>({
    readOnly: desk => desk.readOnly,
    endEdit: desk => desk.typing !== 'wrong',
  })
  commands.add(table)
  return commands
}

// 'find' with wrong typing passes the read-only rule but stops at `endEdit`, which 'undo' skips.
// The name 'nothing' isn't in the table, so no rule is asked.
test.each([
  ['bold', { readOnly: false, typing: 'fine' }, true],
  ['bold', { readOnly: true, typing: 'nothing' }, false],
  ['find', { readOnly: true, typing: 'nothing' }, true],
  ['find', { readOnly: false, typing: 'wrong' }, false],
  ['undo', { readOnly: false, typing: 'wrong' }, true],
  ['nothing', { readOnly: false, typing: 'nothing' }, false],
] as const)('%s in %o runs: %s', (name, desk, runs) => {
  // The records share one mock, so calls from the row before would be counted too.
  run.mockClear()
  commandsOf().run(desk, name)
  expect(run).toHaveBeenCalledTimes(runs ? 1 : 0)
})

test('the ribbon draws commands, leaves out what a device can’t do with its groups, and no other', () => {
  const group = (...blocks: TabGroup['blocks']) => ({ label: 'Guruh', blocks })
  // The table has no `shareLink`; `ifThere` lets a block go missing without an error.
  const share = { cmd: 'shareLink', ifThere: true } as const
  const [home] = panelsOf(commandsOf(), [
    {
      tab: 'home',
      label: 'Bosh',
      // The first group keeps three of its four blocks. The second has only missing ones, also
      // inside its column, so it goes as a whole.
      groups: () => [
        group('bold', labelled('find'), big('breakMenu'), share),
        group(share, { column: [share] }),
      ],
    },
  ])
  const groups = home?.groups() ?? []
  expect(groups).toHaveLength(1)
  expect(groups[0]?.blocks).toMatchObject([
    { cmd: 'bold', label: undefined, title: 'Qalin (Ctrl+B)' },
    { cmd: 'find', label: 'Topish', title: 'Topish (Ctrl+F)' },
    { cmd: 'breakMenu', label: 'Sahifa\nuzilishi', title: 'Sahifa uzilishi', menu: true, big: true },
  ])
  // Without `ifThere` a missing command is an error, thrown when `groups` is called and not by
  // `panelsOf`.
  const [lost] = panelsOf(commandsOf(), [{ tab: 'home', label: 'Bosh', groups: () => [group('footnote')] }])
  expect(() => lost?.groups()).toThrow('footnote')
})

test('a menu of commands has no rows for missing ones, and lines only between rows', () => {
  // Without the unknown names this leaves line, bold, line, line, find, line. The first filter
  // drops the third and the last line's doubles, the second the one at the top.
  const rows = commandsOf().menuItems({ readOnly: false, typing: 'nothing' }, [
    'footnote',
    '-',
    'bold',
    '-',
    'footnote',
    '-',
    { cmd: 'find', label: 'Topish...' },
    '-',
    'toc',
  ])
  expect(rows).toMatchObject([{ label: 'Qalin', kbd: 'Ctrl+B' }, '-', { label: 'Topish...' }])
})

test('the list of keys names every command that has some, also one that no section knows', () => {
  // `find` stands in no section and comes under 'Boshqa' with both its keys. 'Izoh' has no row
  // left and vanishes; `undo` and `breakMenu` have no keys.
  const list = keyList(commandsOf(), [
    { title: 'Matn', rows: ['bold', 'footnote', ['Tab', 'Keyingi katak']] },
    { title: 'Izoh', rows: ['footnote'] },
  ])
  expect(list).toEqual([
    {
      title: 'Matn',
      rows: [
        ['Ctrl+B', 'Qalin'],
        ['Tab', 'Keyingi katak'],
      ],
    },
    { title: 'Boshqa', rows: [['Ctrl+F / Alt+↓', 'Topish']] },
  ])
})

test('a name has one owner', () => {
  // The label plays no part: the key `bold` is what clashes.
  const second: Command<Desk> = { label: 'Qalin', run }
  expect(() => commandsOf().add({ bold: second })).toThrow('bold')
})
