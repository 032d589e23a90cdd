/*
 * Sends a large sheet through its stored form and back, then makes one entry to see how much has
 * to be stored again. Both snapshots share one set of sheet states.
 */
import { expect, test } from 'vitest'
import { setNote, setText } from '../cells'
import { bookOf, put } from '../testing'
import { createSheetStates, takeSnapshot } from '../undo/history'
import { openStored, type StoredWorkbook, storedWorkbook } from './stored-workbook'

test('a large sheet comes back whole, and after an entry one text is new', async () => {
  // More than the 20,000 cells from which a sheet's cells are stored in pieces beside it.
  const rows = Array.from({ length: 21_000 }, (_, r) => r + 1)
  const { workbook, sheet } = bookOf(Object.fromEntries(rows.map(r => [`A${r}`, `=B${r}*2`])), { A1: 'x' })
  const money = { nf: '0.00 "soʻm"' }
  put(sheet, {
    C5: { s: { b: true } },
    D900: { v: '7', s: money },
    D901: { v: '8', s: money },
    XFD1: { v: 'q' },
  })
  put(sheet, { B2: { v: 'ab', r: { of: 'ab', xml: '<r/>' } } })
  setNote(sheet, 700, 1, 'izoh')
  workbook.keep = { vba: 'AAAA' }

  const states = createSheetStates()
  const store = () => storedWorkbook(takeSnapshot(workbook, 0, states))
  const first = store()
  const texts = new Map([...first.texts].map(([name, text]) => [name, text()]))
  // As the database gives it back.
  const stored = JSON.parse(JSON.stringify(first.workbook)) as StoredWorkbook
  const opened = await openStored(stored, name => texts.get(name))
  expect(opened).toEqual(workbook)
  // `toBe` asks for the same object: equal looks are shared again after opening, which `toEqual`
  // would not show.
  expect(opened.sheets[0]?.cells.D900?.s).toBe(opened.sheets[0]?.cells.D901?.s)

  setText(sheet, 3, 0, '1')
  states.changed()
  // Untouched pieces keep their names, so one new name means one piece to write.
  expect([...store().texts.keys()].filter(name => !texts.has(name))).toHaveLength(1)
  await expect(openStored(stored, () => undefined)).rejects.toThrow(/missing/)
})
