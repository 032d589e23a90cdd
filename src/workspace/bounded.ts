// Waiting with a cap: closing must never hang on a disk, a file or a network that doesn't answer.

export const pause = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms))

/** True when the work finished in time; false when it failed or the time ran out. Never fails itself. */
export async function within(ms: number, work: () => unknown): Promise<boolean> {
  const done = (async () => {
    try {
      await work()
      return true
    } catch (error) {
      console.error('A step of closing failed', error)
      return false
    }
  })()
  return Promise.race([done, pause(ms).then(() => false)])
}

/** The answer when it comes in time, else the error that `late` makes. */
export async function answerWithin<T>(ms: number, answer: Promise<T>, late: () => Error): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(late()), ms)
  })
  try {
    return await Promise.race([answer, timeout])
  } finally {
    clearTimeout(timer)
  }
}
