// Writes the record moments after a change. Typing on and on still writes every few seconds, a pause writes
// sooner. Writes never overlap: each begins when the one before it has settled, and takes along every change
// made until then, so there is never more than one waiting its turn. A write copies the whole document and holds
// the page up for that long: the more it does, the rarer writes become while typing goes on.

export interface RecordWriteConfig {
  /** Rest after the last change, and the longest wait while changes go on, in ms. */
  delay: number
  maxWait: number
  /** There is a record already; a new document that was never changed has none and needs none. */
  exists(): boolean
  /** Resolves false when this window may not write. */
  write(): Promise<boolean>
  /** Something changed that the user sees in the status. */
  onChange(): void
}

export interface RecordWrites {
  /** Something changed: write it soon. */
  schedule(): void
  /** Writes now; false when refused or failed. A failed write is tried again by itself. */
  now(): Promise<boolean>
  /** Settles with the last write that was asked for. */
  settled(): Promise<unknown>
  /** A change that no write has taken along. */
  readonly waiting: boolean
  /** A timer will write it. */
  readonly scheduled: boolean
  readonly running: boolean
  /** Why the last write failed, and how many have failed in a row. */
  readonly problem: unknown
  readonly failures: number
  /** At least one write of this page succeeded. */
  readonly succeeded: boolean
  /** Copying the document holds the page up for long enough to be noticed. */
  readonly heavy: boolean
}

const RETRY = 2000

/** A hold-up of this many ms goes unnoticed. */
const UNNOTICED = 50
/** The longest rest and wait that a slow device or a huge document may bring, in ms: as in light mode. */
const LONGEST = { delay: 1500, maxWait: 8000 }

export function createRecordWrites({
  delay,
  maxWait,
  exists,
  write,
  onChange,
}: RecordWriteConfig): RecordWrites {
  let timer: ReturnType<typeof setTimeout> | undefined
  let waiting = false
  let waitingSince = 0
  let running = 0
  let problem: unknown
  let failures = 0
  let succeeded = false
  /** How many times longer than usual to wait, by what the last write cost. */
  let slowness = 1
  let last: Promise<unknown> = Promise.resolve()
  let queued: Promise<boolean> | null = null

  const setTimer = (ms: number) => {
    clearTimeout(timer)
    timer = setTimeout(now, ms)
  }
  const stopTimer = () => {
    clearTimeout(timer)
    timer = undefined
  }

  function now(): Promise<boolean> {
    stopTimer()
    if (!waiting && !exists()) return Promise.resolve(true)
    if (!queued) {
      running++
      queued = last.then(writeOnce)
      last = queued
    }
    return queued
  }

  async function writeOnce(): Promise<boolean> {
    queued = null
    waiting = false
    const start = performance.now()
    // The page's next turn comes when the document has been copied.
    setTimeout(() => {
      slowness = Math.max(1, (performance.now() - start) / UNNOTICED)
    })
    try {
      if (!(await write())) return false
      problem = undefined
      failures = 0
      succeeded = true
      return true
    } catch (error) {
      console.error('The document could not be saved', error)
      problem = error
      failures++
      waiting = true
      waitingSince = performance.now()
      setTimer(RETRY)
      return false
    } finally {
      running--
      onChange()
    }
  }

  return {
    schedule() {
      if (!waiting) waitingSince = performance.now()
      waiting = true
      const rest = Math.max(delay, Math.min(delay * slowness, LONGEST.delay))
      const longest = Math.max(maxWait, Math.min(maxWait * slowness, LONGEST.maxWait))
      setTimer(Math.max(0, Math.min(rest, waitingSince + longest - performance.now())))
    },
    now,
    settled: () => last,
    get waiting() {
      return waiting
    },
    get scheduled() {
      return timer !== undefined
    },
    get running() {
      return running > 0
    },
    get problem() {
      return problem
    },
    get failures() {
      return failures
    },
    get succeeded() {
      return succeeded
    },
    get heavy() {
      return slowness > 1
    },
  }
}
