/*
 * Reads an xlsx workbook of 500,000 cells in the browser while a worker takes the file apart. A
 * timer on the page measures how long its thread stands still, and a second clock splits the
 * reading into the part up to the worker's result and the rest.
 */
import { expect, test } from 'vitest'
import { readWorkbook } from '../../src/sheetformats/read-workbook'
import { extractAside } from '../../src/sheetformats/reading-worker'
import { writeWorkbook } from '../../src/sheetformats/write-workbook'
import { createEvaluation } from '../../src/workbook/evaluation/evaluation'
import { type CellRecord, newSheet, type Workbook } from '../../src/workbook/workbook'

const startWorker = () =>
  new Worker(new URL('../../src/pages/on-demand/xlsx-reader.ts', import.meta.url), { type: 'module' })

test('the page answers while 500,000 cells are read, and the rest of the opening is shorter', async () => {
  const cells: Record<string, CellRecord> = {}
  for (let r = 1; r <= 50_000; r++)
    for (const [c, column] of [...'ABCDEFGHIJ'].entries())
      cells[column + r] = {
        v: c ? String((r * c) % 997) : `Mahsulot ${r % 5000}`,
        ...(c > 7 && { s: { b: true } }),
      }
  const workbook: Workbook = { sheets: [{ ...newSheet('Savdo'), cells }], active: 0 }
  const { bytes } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))

  let [longest, last] = [0, performance.now()]
  // Each tick notes the gap since the one before. On a free page it stays near 4 ms, while work
  // that holds the thread for 200 ms delays the next tick and shows up as a gap of about that
  // length.
  const clock = setInterval(() => {
    longest = Math.max(longest, performance.now() - last)
    last = performance.now()
  }, 4)
  const begun = performance.now()
  let taken = 0
  const { workbook: read } = await readWorkbook(bytes, 'xlsx', async (request, take) => {
    const book = await extractAside(request, take, { start: startWorker })
    taken = performance.now() - begun
    return book
  })
  // What readWorkbook still does on the page once extractAside has delivered the book.
  const rest = performance.now() - begun - taken
  clearInterval(clock)
  console.log(`taken apart in ${taken | 0} ms, the rest ${rest | 0} ms, still for ${longest | 0} ms at most`)
  expect(Object.keys(read.sheets[0]?.cells ?? {})).toHaveLength(500_000)
  expect(rest).toBeLessThan(taken)
  expect(longest).toBeLessThan(taken / 5)
})
