/*
 * Sets limits on writing a workbook as xlsx, on reading it back, and on reading it as CSV. ledger
 * builds the sheets, and each write gets an evaluation beside the workbook, from which the results
 * of formulas can come. The tests compare saving with computing, the longest wait with the whole
 * time, and 50,000 rows with 5000.
 */
import { expect, test } from 'vitest'
import { extractOoxml } from '../../src/sheetformats/extraction/ooxml/extract-ooxml'
import { readCsv } from '../../src/sheetformats/text/csv'
import { writeCsv } from '../../src/sheetformats/text/write-csv'
import { writeWorkbook } from '../../src/sheetformats/write-workbook'
import { createEvaluation } from '../../src/workbook/evaluation/evaluation'
import { type CellRecord, newSheet, type Workbook } from '../../src/workbook/workbook'
import { fastest, longestWait, ratio } from '../measure'

/** Ten columns of names, numbers, dates and, in the last, formulas or what they give. */
function ledger(rows: number, formulas = true): Workbook {
  const cells: Record<string, CellRecord> = {}
  for (let r = 1; r <= rows; r++) {
    // Names repeat after 5000 rows, so a ledger of 50,000 rows holds each of them ten times.
    cells[`A${r}`] = { v: `Mahsulot ${r % 5000}` }
    // i counts from 0, so B holds r * 2 and H holds r * 8, each modulo 997: B500 is 1000 % 997 =
    // 3.
    for (const [i, column] of [...'BCDEFGH'].entries())
      cells[`${column}${r}`] = { v: String((r * (i + 2)) % 997) }
    cells[`I${r}`] = { v: String(45_000 + (r % 1000)), s: { fmt: 'date' } }
    cells[`J${r}`] = { v: formulas ? `=SUM(B${r}:H${r})*1.12` : String(r * 1.12) }
  }
  return { sheets: [{ ...newSheet('Savdo'), cells }], active: 0, names: [] }
}

const evaluationOf = (workbook: Workbook) => createEvaluation({ workbook: () => workbook })

test('saving costs at most twice a full recalculation and a plain write', async () => {
  const rows = 50_000
  const [live, plain] = [ledger(rows), ledger(rows, false)]
  const [evaluation, none] = [evaluationOf(live), evaluationOf(plain)]
  const recalculate = () => {
    evaluation.invalidate()
    // Index 9 is column J, the only one with formulas, so reading it computes all there is to
    // compute.
    for (let r = 0; r < rows; r++) evaluation.value(0, r, 9)
  }
  const times = {
    recalculation: await fastest(recalculate, 3),
    plain: await fastest(() => writeWorkbook(plain, none), 3),
    saving: await fastest(() => writeWorkbook(live, evaluation), 3),
  }
  console.log(times)
  expect(times.saving).toBeLessThan(2 * (times.recalculation + times.plain))
})

test('the page waits for a fifth of the time at most while a large workbook is written', async () => {
  const large = ledger(50_000)
  // A new evaluation for each save, so that none finds values computed by an earlier one.
  const save = () => writeWorkbook(large, evaluationOf(large))
  const whole = await fastest(save, 2)
  const waits = [await longestWait(save), await longestWait(save), await longestWait(save)]
  console.log(`${whole | 0} ms, the page stands still for ${Math.min(...waits) | 0} ms`)
  // The shortest of three waits counts: a pause that comes from elsewhere on the machine will
  // hardly fall into all of them.
  expect(Math.min(...waits)).toBeLessThan(whole / 5)
})

test('ten times the rows are written and read in at most fifteen times the time', async () => {
  const [small, large] = [ledger(5000), ledger(50_000)]
  const save = (workbook: Workbook) => writeWorkbook(workbook, evaluationOf(workbook))
  expect(
    await ratio(
      () => save(small),
      () => save(large),
      3,
    ),
  ).toBeLessThan(15)

  // These saves are outside the timing and only provide the bytes to read.
  const [less, more] = [(await save(small)).bytes, (await save(large)).bytes]
  const read = (bytes: Uint8Array) => extractOoxml({ bytes, kind: 'xlsx' }, () => {})
  expect(
    await ratio(
      () => read(less),
      () => read(more),
      3,
    ),
  ).toBeLessThan(15)

  // For CSV only the reading is timed; both texts are made beforehand.
  const inText = (workbook: Workbook) => writeCsv(workbook, 0, evaluationOf(workbook))
  const [short, long] = [await inText(small), await inText(large)]
  expect(
    await ratio(
      () => readCsv(short),
      () => readCsv(long),
      3,
    ),
  ).toBeLessThan(15)
})
