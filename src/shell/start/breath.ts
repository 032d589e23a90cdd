// Long work leaves the page its turns: it asks for a breath again and again, and gets one when the last is some time ago.

/** How long the page may stand still at a time, in ms. */
const STRETCH = 40

/** `await` the result whenever there is one. */
export function createBreath(stretch = STRETCH): () => Promise<void> | undefined {
  let next = performance.now() + stretch
  return () => {
    if (performance.now() < next) return undefined
    return new Promise(resolve =>
      setTimeout(() => {
        next = performance.now() + stretch
        resolve()
      }),
    )
  }
}
