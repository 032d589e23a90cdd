// How strong the device is: what it reports about itself and a short test of its processor, summed up as
// one of the three performance modes.
import { native } from './native'
import { readRecord, writeSetting } from './settings-store'

export const MODES = ['yengil', 'oddiy', 'kuchli'] as const
export type PerformanceMode = (typeof MODES)[number]

/** What is known of the device; a value that it does not report stays out. */
export interface Hardware {
  /** Memory in GB. */
  mem?: number
  /** Logical processors. */
  cores?: number
  arch32?: boolean
  /** The shell distrusts the graphics processor. */
  gpuBad?: boolean
  phone?: boolean
  /** Result of the processor test in ms. */
  bench?: number
}

const BENCH_KEY = 'kelvara.perf.bench'
const WEEK = 7 * 24 * 60 * 60 * 1000

/** One weak point rules out the high mode, two make the light one. */
export function classify({ mem, cores, arch32, gpuBad, phone, bench }: Hardware): PerformanceMode {
  let weak = 0
  let strong = 0
  if (mem && mem > 0) {
    if (mem <= (phone ? 3 : 4)) weak += 2
    else if (mem >= (phone ? 8 : 12)) strong++
  }
  if (cores && cores > 0) {
    if (cores <= 2) weak += 2
    else if (cores >= 8) strong++
  }
  if (bench && bench > 0) {
    if (bench >= 15) weak += 2
    else if (bench >= 9) weak++
    else if (bench <= 2.5) strong++
  }
  if (arch32) weak += 2
  if (gpuBad) weak++
  if (weak >= 2) return 'yengil'
  return strong >= 2 && weak === 0 ? 'kuchli' : 'oddiy'
}

export function describeDevice(): Hardware {
  const reported = native()?.perf?.hw
  const { deviceMemory, hardwareConcurrency, userAgent } = navigator as Navigator & { deviceMemory?: number }
  return {
    mem: reported?.mem ?? deviceMemory,
    cores: reported?.cores ?? hardwareConcurrency,
    arch32: reported?.arch32 === true,
    gpuBad: reported?.gpuBad === true,
    phone: /android|iphone|ipad/i.test(userAgent),
  }
}

/** The result of the processor test, taken again once a week. */
export function processorTime(): number {
  const { ms, at } = readRecord(BENCH_KEY)
  const now = Date.now()
  if (typeof ms === 'number' && ms > 0 && typeof at === 'number' && now - at < WEEK) return ms
  const measured = bench()
  writeSetting(BENCH_KEY, JSON.stringify({ ms: measured, at: now }))
  return measured
}

/** Times arithmetic and the sorting of texts: the best of three runs in ms. */
export function bench(): number {
  let best = Number.POSITIVE_INFINITY
  let x = 0
  for (let run = 0; run < 3; run++) {
    const start = performance.now()
    const words: string[] = []
    for (let step = 0; step < 60_000; step++) {
      x = (Math.imul(x, 31) + step) | 0
      if (step % 8 === 0) words.push(`k${x & 1023}`)
    }
    words.sort()
    best = Math.min(best, performance.now() - start)
  }
  // The last x takes part, so that no engine may skip the work.
  return Math.round(best * 10) / 10 + x * 0
}
