// Long work leaves the page its turns: it asks for a breath again and again, and gets one when the last is some time ago.

/** How long the page may stand still at a time, in ms. */
const STRETCH = 40

const isWorker = 'WorkerGlobalScope' in globalThis

/** `await` the result whenever there is one. Fails when the signal says that nobody waits for the work any more. */
export function createBreath(signal?: AbortSignal): () => Promise<void> | undefined {
  let next = performance.now() + STRETCH
  return () => {
    signal?.throwIfAborted()
    // A worker holds nobody up, nor does a page in the background, where a timer may take a second.
    if (performance.now() < next || isWorker || globalThis.document?.hidden) return undefined
    return new Promise((resolve, reject) =>
      setTimeout(() => {
        next = performance.now() + STRETCH
        if (signal?.aborted) reject(signal.reason)
        else resolve()
      }),
    )
  }
}

export type Breath = ReturnType<typeof createBreath>

/** Work written as steps, a `yield` between them, done in one go. */
export function atOnce<Result>(steps: Generator<void, Result>): Result {
  for (;;) {
    const { done, value } = steps.next()
    if (done) return value
  }
}

/** The same work with turns for the page. */
export async function inTurns<Result>(steps: Generator<void, Result>, breath: Breath): Promise<Result> {
  for (;;) {
    const { done, value } = steps.next()
    if (done) return value
    const wait = breath()
    if (wait) await wait
  }
}

/** When the page has nothing else to do; after `patience` ms in any case. */
export function whenIdle(work: () => void, patience = 5000): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(work, { timeout: patience })
  else setTimeout(work, 100)
}

interface Scheduler {
  postTask(task: () => void, options: { priority: 'user-blocking' }): Promise<void>
}

/**
 * The next turn of the page, for work that somebody waits for: input comes first, and nothing half-built is drawn in
 * between where the browser knows of such work.
 */
export function nextTurn(): Promise<void> {
  const { scheduler } = globalThis as { scheduler?: Scheduler }
  if (!scheduler?.postTask) return new Promise(resolve => setTimeout(resolve))
  return scheduler.postTask(() => {}, { priority: 'user-blocking' })
}
