/*
 * Runs the record writer on a fake clock, with a counter standing for the document. Each change
 * raises the counter and schedules a write; each write logs when it began and the count it saw.
 * The tests read from that log how writes are spaced and whether the last one took every change
 * along.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createRecordWrites } from './record-writes'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Writes take `takes` ms and note what the document held when they began. */
function editor({ takes = 0, fails = (): boolean => false } = {}) {
  let text = 0
  const written: [at: number, text: number][] = []
  const start = performance.now()
  const records = createRecordWrites({
    delay: 350,
    maxWait: 2000,
    exists: () => true,
    async write() {
      written.push([performance.now() - start, text])
      if (takes) await new Promise(resolve => setTimeout(resolve, takes))
      if (fails()) throw new Error('Disk full')
      return true
    },
    onChange: () => {},
  })
  const type = () => {
    text++
    records.schedule()
  }
  return { records, written, type }
}

async function typeFor(ms: number, type: () => void): Promise<void> {
  for (let at = 0; at < ms; at += 100) {
    type()
    await vi.advanceTimersByTimeAsync(100)
  }
}

test('a pause writes soon, steady typing every two seconds', async () => {
  const { written, type } = editor()
  type()
  await vi.advanceTimersByTimeAsync(1000)
  expect(written).toEqual([[350, 1]])
  await typeFor(6000, type)
  await vi.advanceTimersByTimeAsync(1000)
  // Typing resumes at 1000 and keeps pushing the 350 ms rest on, so `maxWait` decides: 1000 + 2000
  // = 3000, then 5000 and 7000.
  expect(written.slice(1).map(([at]) => Math.round(at / 1000))).toEqual([3, 5, 7])
})

test('changes during a slow write are all in the next one, and writes do not pile up', async () => {
  const { records, written, type } = editor({ takes: 5000 })
  await typeFor(12_000, type)
  await vi.runAllTimersAsync()
  // Writes begin at about 2000, 7000 and 12,000: the later two wait for the one before.
  expect(written.length).toBeLessThanOrEqual(4)
  expect(written.at(-1)?.[1]).toBe(120)
  expect(records.waiting || records.running).toBe(false)
})

test('a failed write is tried again until one succeeds', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  let full = true
  const { records, written, type } = editor({ fails: () => full })
  type()
  await vi.advanceTimersByTimeAsync(2400)
  // The writes at 350 and 2350 failed; each failure marks the change as waiting again and sets a
  // 2000 ms timer.
  expect(records).toMatchObject({ failures: 2, waiting: true })
  full = false
  await vi.advanceTimersByTimeAsync(2000)
  expect(records).toMatchObject({ failures: 0, waiting: false })
  expect(written.map(([at]) => at)).toEqual([350, 2350, 4350])
})
