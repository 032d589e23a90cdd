// Benchmarks here compare: a task against the same task on more data, or against another task in the
// same run. A bare time says nothing on another machine, a ratio does.

/** The fastest of several runs in milliseconds: the one least disturbed by the rest of the machine. */
export async function fastest(task: () => unknown, runs = 5): Promise<number> {
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < runs; run++) {
    const start = performance.now()
    await task()
    best = Math.min(best, performance.now() - start)
  }
  return best
}

/**
 * How many times longer `large` takes than `small`. Both run once before, so that neither pays for warming up, and then
 * take turns: a busy moment of the machine slows both.
 */
export async function ratio(small: () => unknown, large: () => unknown, runs = 5): Promise<number> {
  await small()
  await large()
  let [a, b] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (let run = 0; run < runs; run++) {
    a = Math.min(a, await fastest(small, 1))
    b = Math.min(b, await fastest(large, 1))
  }
  const result = b / Math.max(a, 0.01)
  console.log(`${a.toFixed(2)} ms -> ${b.toFixed(2)} ms: ${result.toFixed(2)} times`)
  return result
}
