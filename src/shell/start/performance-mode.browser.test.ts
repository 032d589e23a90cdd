import { afterEach, expect, test, vi } from 'vitest'
import { publish } from '../base/publish'
import { KelvaraPerf, perf, performanceControl, startPerformanceMode } from './performance-mode'

afterEach(() => {
  localStorage.clear()
  // Without this, a forced mode or a throwing `set` of one test would still be there for the next,
  // because the published object outlives the test.
  publish({ mavrenNative: undefined })
  vi.restoreAllMocks()
})

const strong = { mem: 16, cores: 8 }
/**
 * Stores a processor time of `ms` as if taken `days` ago: with 6 days, `at` lies 518,400,000 ms
 * before now.
 */
const cache = (ms: number, days: number) =>
  localStorage.setItem('kelvara.perf.bench', JSON.stringify({ ms, at: Date.now() - days * 86_400_000 }))

test.each([
  ['the user’s choice wins', 'kuchli', 'yengil', 'kuchli'],
  ['an unknown choice counts as automatic', 'fast', undefined, 'oddiy'],
  ['the shell may force a mode', null, 'yengil', 'yengil'],
  ['an unknown forced mode is none', null, 'turbo', 'oddiy'],
])('%s', (_, choice, forced, mode) => {
  // Six days is below the seven at which the test further down expects a new measurement, so the
  // automatic rows rest on the fixed 10 ms and not on the speed of the machine that runs them.
  cache(10, 6)
  // A null choice leaves the key unset, which reads back as `auto` and lets the forced mode or the
  // device decide.
  if (choice) localStorage.setItem('kelvara.perf', choice)
  publish({ mavrenNative: { perf: { hw: strong, forced } } })
  startPerformanceMode()
  expect(KelvaraPerf.mode).toBe(mode)
  expect(document.documentElement.className).toBe(`perf-${mode}`)
  // `autosaveDelay` is 1500, 350 and 350 for the three modes, so only `yengil` differs from the
  // fallback given here.
  expect(perf('autosaveDelay', 350)).toBe(mode === 'yengil' ? 1500 : 350)
  // `get` looks for an own key of the table first, so an unknown name gives undefined instead of
  // an error from indexing a missing row.
  expect(KelvaraPerf.get('nothing')).toBeUndefined()
})

test('a processor test of last week is taken again and kept', () => {
  // `at` is set exactly seven days back, so the entry is at least that old when it is read; this
  // pins the limit itself, next to the six days used above.
  cache(99, 7)
  startPerformanceMode()
  const { ms, at } = JSON.parse(localStorage.getItem('kelvara.perf.bench') ?? '{}')
  expect(ms).not.toBe(99)
  expect(Date.now() - at).toBeLessThan(5000)
})

test('a closed settings store means the defaults', () => {
  // The methods of `localStorage` live on the prototype of `Storage`, so the spy goes there.
  // `clear` stays real, which lets the cleanup run before the mocks are restored.
  vi.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
    throw new Error('closed')
  })
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('closed')
  })
  // The start must get through although neither the choice nor the processor time can be read or
  // kept; an error that escaped here would fail the test.
  startPerformanceMode()
  expect(KelvaraPerf.choice()).toBe('auto')
})

test('a choice in the About box counts from the next page on, and the shell hears of it', () => {
  localStorage.setItem('kelvara.perf', 'oddiy')
  // A `set` that throws shows that the error of the shell stays inside `choosePerformance`, which
  // has already written the choice by then.
  const set = vi.fn(() => {
    throw new Error('old shell')
  })
  publish({ mavrenNative: { perf: { set } } })
  startPerformanceMode()
  const list = performanceControl().querySelector('select') as HTMLSelectElement
  // The first entry is the selected value, taken from the store; the rest are the options in
  // order, `auto` before the modes.
  expect([list.value, ...Array.from(list.options, option => option.value)]).toEqual([
    'oddiy',
    'auto',
    'yengil',
    'oddiy',
    'kuchli',
  ])
  list.value = 'yengil'
  // Setting `value` from a script fires no event, so the change has to be sent by hand for the
  // listener to run.
  list.dispatchEvent(new Event('change'))
  // The two differ on purpose: `mode` was fixed at the start, while `choice` reads the store anew
  // at each call.
  expect([KelvaraPerf.mode, KelvaraPerf.choice()]).toEqual(['oddiy', 'yengil'])
  expect(set).toHaveBeenCalledWith('yengil')
  // An unknown name returns before the write, so the earlier choice stays in the store.
  KelvaraPerf.set('fast')
  expect(KelvaraPerf.choice()).toBe('yengil')
})
