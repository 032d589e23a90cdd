/*
 * Drives whileReading on a fake clock against the page's real DOM, so its one-second ticks, dialog
 * and time limit pass without waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { whileReading } from './reading'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const forever = () => new Promise<never>(() => {})
const dialogs = () => document.querySelectorAll('.modal').length

test('a file that takes long can be left, and its work hears of it', async () => {
  let signal: AbortSignal | undefined
  const reading = whileReading('Hisobot', heard => {
    signal = heard
    return forever()
  })
  await vi.advanceTimersByTimeAsync(1000)
  expect(dialogs()).toBe(0)
  // The second tick reaches SHOWN, so the dialog with the cancel button exists only now.
  await vi.advanceTimersByTimeAsync(1000)
  document.querySelector<HTMLElement>('.mfoot button')?.click()
  await expect(reading).rejects.toMatchObject({ quiet: true })
  expect(signal?.aborted).toBe(true)
})

test('a file that never ends is given up by itself; a finished one takes its dialog along', async () => {
  // Attached before the clock moves, so the rejection at tick 120 already has a handler.
  const endless = expect(whileReading('Hisobot', forever)).rejects.toThrow('juda uzoq')
  await vi.advanceTimersByTimeAsync(120_000)
  await endless
  const short = whileReading('Hisobot', () => new Promise(resolve => setTimeout(resolve, 5000, 'matn')))
  await vi.advanceTimersByTimeAsync(4000)
  // Up since second 2; exactly one also means the endless reading's dialog is gone.
  expect(dialogs()).toBe(1)
  await vi.advanceTimersByTimeAsync(1000)
  expect(await short).toBe('matn')
  expect(dialogs()).toBe(0)
})
