// Work that nobody waits for yet.

/** Does a task when the page has time, at the latest after so many ms. Some browsers never say that they have. */
export function whenIdle(task: () => void, timeout: number): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(task, { timeout })
  else setTimeout(task, Math.min(timeout, 300))
}
