// What people fill their sheets with, side by side with HyperFormula. It has to be slower at everything: at opening, and at
// entries at the start of a column, near its end and beside it. (RANK is missing, as it doesn't know that.)
import { expect, test } from 'vitest'
import { area } from '../../src/workbook/testing'
import { fastest } from '../measure'
import { type Engine, hyperFormula, own, type Rows } from './engines'

interface Case {
  rows: Rows
  /** The cells that hold formulas, or what they spill. */
  read: string
  /** The cells that are typed into. */
  entries: readonly string[]
}

type Column = (row: number) => string | number

const sheet = (rows: number, ...columns: Column[]): Rows =>
  Array.from({ length: rows }, (_, i) => columns.map(text => String(text(i + 1))))

const key: Column = row => row
const amount: Column = row => (row * 7919) % 10_007
const name: Column = row => `Mijoz ${(row * 31) % 97}`

/** A table of keys, names and amounts with a formula in each row. */
const table = (rows: number, formula: Column, entry: string): Case => ({
  rows: sheet(rows, key, name, amount, formula),
  read: `D1:D${rows}`,
  entries: [entry, 'F5'],
})

const mixed: readonly Column[] = [
  r => `=A${r}*2+C${r}/4-1`,
  r => `=IF(C${r}>50,"koʻp","kam")`,
  r => `=SUM(A${r}:C${r})`,
  r => `=ROUND(C${r}*1.12,2)`,
  r => `=LEFT(B${r},5)&"-"&A${r}`,
  r => `=IFERROR(VLOOKUP(A${r},$A$1:$C$500,3,FALSE()),0)`,
  r => `=AND(A${r}>10,C${r}<100)`,
  r => `=MAX(A${r},C${r})-MIN(A${r},C${r})`,
]

const cases: Readonly<Record<string, Case>> = {
  'a chain': {
    rows: sheet(30_000, r => (r === 1 ? 1 : `=A${r - 1}+1`)),
    read: 'A1:A30000',
    entries: ['A1', 'A29990', 'C5'],
  },
  'running totals': {
    rows: sheet(30_000, amount, r => `=SUM($A$1:A${r})`),
    read: 'B1:B30000',
    entries: ['A1', 'A29990', 'D5'],
  },
  'a cash book': {
    rows: sheet(30_000, amount, amount, r => (r === 1 ? '=A1-B1' : `=C${r - 1}+A${r}-B${r}`)),
    read: 'C1:C30000',
    entries: ['A1', 'B29990', 'E5'],
  },
  'exact lookups': table(1000, r => `=VLOOKUP(${r},$A$1:$C$1000,3,FALSE())`, 'C5'),
  'lookups in order': table(1000, r => `=VLOOKUP(${r},$A$1:$C$1000,3)`, 'C5'),
  'lookups of a column': table(1000, r => `=XLOOKUP(${r},$A$1:$A$1000,$C$1:$C$1000,0)`, 'C5'),
  'counts of names': table(1000, r => `=COUNTIF($B$1:$B$1000,B${r})`, 'B5'),
  'sums by conditions': table(1000, r => `=SUMIFS($C$1:$C$1000,$B$1:$B$1000,B${r},$C$1:$C$1000,">1")`, 'C5'),
  'a sorted table': {
    rows: [['', '', '', '=SORT(A2:C3001,3)'], ...sheet(3000, key, name, amount)],
    read: 'D1:F3000',
    entries: ['C5', 'H5'],
  },
  'a total of everything': {
    rows: [['', '', '', '=SUM(A2:C30001)'], ...sheet(30_000, key, amount, amount)],
    read: 'D1',
    entries: ['A5', 'F5'],
  },
  'mixed formulas': table(20_000, r => mixed[r % mixed.length]?.(r) ?? '', 'A5'),
}

/** Entries that change little take less than the clock can tell. */
const MANY = 10
const TICK = 0.2

test.each(Object.entries(cases))('%s', async (_, { rows, read, entries }) => {
  const cells = area(read)
  const engines = [own, hyperFormula]
  const compare = async (what: string, tasks: readonly (() => unknown)[], runs: number): Promise<void> => {
    const [ours = 0, theirs = 0] = [
      await fastest(tasks[0] ?? fail, runs),
      await fastest(tasks[1] ?? fail, runs),
    ]
    console.log(
      `${what}: ${ours.toFixed(1)} ms, ${theirs.toFixed(1)} ms, ${(theirs / Math.max(ours, 0.1)).toFixed(1)} times`,
    )
    expect.soft(ours, what).toBeLessThan(theirs + TICK)
  }
  const open = (build: (rows: Rows) => Engine) => () => {
    const engine = build(rows)
    engine.sum(cells)
    engine.close()
  }
  await compare('opening', engines.map(open), 3)

  const opened = engines.map(build => build(rows))
  for (const entry of entries) {
    const results = opened.map(engine => {
      engine.enter(entry, '7')
      return engine.sum(cells)
    })
    expect(results[0]).toBeCloseTo(results[1] ?? 0, 3)
    const type = (engine: Engine) => () => {
      for (let i = 0; i < MANY; i++) {
        engine.enter(entry, String(i))
        engine.sum(cells)
      }
    }
    await compare(`${MANY} entries in ${entry}`, opened.map(type), 5)
  }
  for (const engine of opened) engine.close()
})

const fail = () => {
  throw new Error('There is no such engine')
}
