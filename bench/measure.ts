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
 * take turns: a busy moment of the machine slows both. Each turn has several runs, since the first may have to prepare.
 * The small task runs so often that it takes about as long as the large one: on a busy machine short tasks are lucky. What is
 * done within a few ticks of a browser's clock runs several times at once.
 */
export async function ratio(small: () => unknown, large: () => unknown, runs = 5): Promise<number> {
  const [first, second] = [await fastest(small, 2), await fastest(large, 2)]
  const times = Math.min(5, Math.max(1, Math.round(second / Math.max(first, 0.01))))
  const atOnce = Math.min(50, Math.max(1, Math.ceil(5 / Math.max(second, 0.01))))
  const repeated = (task: () => unknown, count: number) => async () => {
    for (let time = 0; time < count; time++) await task()
  }
  let [a, b] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (let turn = 0; turn < 2; turn++) {
    const own = Math.max(2, Math.ceil(runs / 2))
    a = Math.min(a, (await fastest(repeated(small, atOnce * times), own)) / (atOnce * times))
    b = Math.min(b, (await fastest(repeated(large, atOnce), own)) / atOnce)
  }
  const result = b / Math.max(a, 0.01)
  console.log(`${a.toFixed(2)} ms -> ${b.toFixed(2)} ms: ${result.toFixed(2)} times`)
  return result
}

/** How long anything else has to wait at most while the work goes on. */
export async function longestWait(work: () => Promise<unknown>): Promise<number> {
  let longest = 0
  let last = performance.now()
  const timer = setInterval(() => {
    longest = Math.max(longest, performance.now() - last)
    last = performance.now()
  }, 0)
  await work()
  clearInterval(timer)
  return longest
}

/**
 * How many times longer anything has to wait while this work goes on than with work in slices of so many milliseconds. The
 * least of several runs: other work on the machine makes pauses, too.
 */
export async function pauseRatio(work: () => Promise<unknown>, slice: number): Promise<number> {
  const slices = async () => {
    for (let turn = 0; turn < 10; turn++) {
      const end = performance.now() + slice
      while (performance.now() < end);
      await new Promise(resolve => setTimeout(resolve, 0))
    }
  }
  let [own, sliced] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (let run = 0; run < 5; run++) {
    own = Math.min(own, await longestWait(work))
    sliced = Math.min(sliced, await longestWait(slices))
  }
  console.log(`longest pause ${own.toFixed(0)} ms, with slices of ${slice} ms ${sliced.toFixed(0)} ms`)
  return own / sliced
}

/** The share of the work after which its beginning could be shown; `work` gets the function that shows it. */
export async function shareBeforeShown(
  work: (show: () => Promise<void>) => Promise<unknown>,
): Promise<number> {
  let best = 1
  for (let run = 0; run < 5; run++) {
    const start = performance.now()
    let shown = Number.POSITIVE_INFINITY
    await work(async () => {
      shown = performance.now() - start
    })
    best = Math.min(best, shown / (performance.now() - start))
  }
  console.log(`shown after ${(best * 100).toFixed(0)} % of the reading`)
  return best
}
