// Writes the record moments after a change. Typing on and on still writes every few seconds, a pause writes
// sooner. Writes never overlap: each begins when the one before it has settled, and takes along every change
// made until then, so there is never more than one waiting its turn.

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
  readonly failed: boolean
  /** At least one write of this page succeeded. */
  readonly succeeded: boolean
}

const RETRY = 2000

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
  let failed = false
  let succeeded = false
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
    try {
      if (!(await write())) return false
      failed = false
      succeeded = true
      return true
    } catch (error) {
      console.error('The document could not be saved', error)
      failed = true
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
      setTimer(Math.max(0, Math.min(delay, waitingSince + maxWait - performance.now())))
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
    get failed() {
      return failed
    },
    get succeeded() {
      return succeeded
    },
  }
}
