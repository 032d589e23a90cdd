import { expect, test } from 'vitest'
import { addr } from '../../src/formula/addresses'
import { evaluate } from '../../src/formula/evaluation/evaluate'
import type { EvalContext } from '../../src/formula/functions/entry'
import { parse } from '../../src/formula/syntax/parse'
import type { FormulaAst } from '../../src/formula/syntax/tree'
import type { Scalar } from '../../src/formula/values'
import { ratio } from '../measure'

/** A sheet of plain values, as cheap to read as a sheet can be. */
function sheet(rows: number, cols: number, value: (r: number, c: number) => Scalar): EvalContext {
  const cells = Array.from({ length: rows }, (_, r) => Array.from({ length: cols }, (_, c) => value(r, c)))
  const memo = new Map<string, unknown>()
  return {
    sheet: 'Varaq1',
    row: 0,
    col: cols,
    cell: (_, r, c) => cells[r]?.[c] ?? null,
    bounds: () => ({ rows, cols }),
    name: () => null,
    spill: () => null,
    memo: () => memo,
  }
}

/**
 * Ten runs on a tenth of the data, so that both sides compute as many rows and pay for the memory that takes: a
 * single short run would nearly always end before its garbage is collected. A ratio of 1.5 is 15 for one run.
 */
const tenTimes = (task: () => unknown) => () => {
  for (let i = 0; i < 10; i++) task()
}

const names = ['Aziza', 'Oʻktam', 'Bobur', 'Gʻulom', 'Shahnoza', 'Chori', 'Nodira', 'Zafar']
const mixed = (r: number, c: number): Scalar =>
  c === 0 ? r : c === 1 ? `${names[(r * 7) % 8]} ${(r * 7919) % 100003}` : ((r * 31 + c) % 1000) / 8

test('sorting a hundred thousand rows costs at most 15 times ten thousand', async () => {
  for (const column of [2, 3]) {
    const sorted = parse(`SORT(A:C,${column})`)
    const sort = (rows: number) => {
      // Without a memo the columns are read anew each time, as after every change.
      const on = { ...sheet(rows, 3, mixed), memo: undefined }
      return () => evaluate(sorted, on)
    }
    expect(await ratio(tenTimes(sort(10_000)), sort(100_000))).toBeLessThan(1.5)
  }
})

test.each([
  'VLOOKUP(KEY,A:C,3,FALSE)',
  'VLOOKUP(KEY,A:C,3)',
  'XLOOKUP(KEY,A:A,B:B)',
  'COUNTIF(A:A,KEY)',
  'SUMIFS(C:C,A:A,KEY,C:C,">1")',
  'RANK(KEY,A:A)',
])(
  'ten thousand times %s in ten thousand rows costs at most 15 times a thousand in a thousand',
  async formula => {
    const all = (rows: number) => {
      const on = sheet(rows, 3, mixed)
      const trees = Array.from({ length: rows }, (_, i) => parse(formula.replace('KEY', String(i))))
      return () => {
        // As after a change: nothing is known of the table yet.
        const memo = new Map<string, unknown>()
        const context = { ...on, memo: () => memo }
        for (const tree of trees) evaluate(tree, context)
      }
    }
    expect(await ratio(tenTimes(all(1000)), all(10_000))).toBeLessThan(1.5)
  },
)

test('the whole sheet costs what is stored in it', async () => {
  const on = { ...sheet(50_000, 10, mixed), memo: undefined }
  const [used, whole] = [parse('SUM(A1:J50000)'), parse('SUM(A1:XFD1048576)')]
  expect(
    await ratio(
      () => evaluate(used, on),
      () => evaluate(whole, on),
    ),
  ).toBeLessThan(2)
})

test('parsing is linear', async () => {
  const text = (terms: number) => Array(terms).fill('(SUM($A1:B2,"x")*-Narx)').join('+')
  const [short, long] = [text(500), text(5000)]
  expect(
    await ratio(
      tenTimes(() => parse(short)),
      () => parse(long),
    ),
  ).toBeLessThan(1.5)
})

test('a sheet of a hundred thousand mixed formulas', async () => {
  const kinds = [
    (r: number) => `A${r}*2+C${r}/4-1`,
    (r: number) => `IF(C${r}>50,"koʻp","kam")`,
    (r: number) => `SUM(A${r}:C${r})`,
    (r: number) => `ROUND(C${r}*1.12,2)`,
    (r: number) => `LEFT(B${r},5)&"-"&A${r}`,
    (r: number) => `IFERROR(VLOOKUP(A${r},$A$1:$C$1000,3,FALSE),0)`,
    (r: number) => `AND(A${r}>10,C${r}<100)`,
    (r: number) => `MAX(A${r},C${r})-MIN(A${r},C${r})`,
  ]
  const on = sheet(100_000, 3, mixed)
  const texts = Array.from({ length: 100_000 }, (_, i) => kinds[i % kinds.length]?.(i + 1) ?? '')
  let trees: FormulaAst[] = []
  const read = () => (trees = texts.map(text => parse(text)))
  const compute = () => trees.map((tree, row) => evaluate(tree, { ...on, row }))
  read()
  expect(trees).toHaveLength(100_000)
  expect(addr(99_999, 3)).toBe('D100000')
  // Reading them costs no more than a few computations of all of them.
  expect(await ratio(compute, read)).toBeLessThan(10)
})
