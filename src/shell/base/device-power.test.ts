/*
 * Runs classify over made-up devices, each row with the mode that its weak and strong points must
 * add up to.
 */
import { expect, test } from 'vitest'
import { classify } from './device-power'

// With 16 GB and 8 cores, a bench of 10 adds one weak point, enough to lose "kuchli".
test.each([
  [{ phone: true, mem: 3 }, 'yengil'],
  [{ mem: 4 }, 'yengil'],
  [{ mem: 6, cores: 4, bench: 5 }, 'oddiy'],
  [{ mem: 16, cores: 8, bench: 2 }, 'kuchli'],
  [{ mem: 16, cores: 8, bench: 10 }, 'oddiy'],
  [{ phone: true, mem: 8, cores: 8 }, 'kuchli'],
  [{ mem: 8, cores: 8 }, 'oddiy'],
  [{ mem: 16, cores: 8, bench: 2, arch32: true }, 'yengil'],
  [{ gpuBad: true }, 'oddiy'],
  [{ gpuBad: true, bench: 9 }, 'yengil'],
  [{ bench: 16 }, 'yengil'],
  [{ mem: 0, cores: -1, bench: 2 }, 'oddiy'],
] as const)('%j is %s', (hardware, mode) => {
  expect(classify(hardware)).toBe(mode)
})
