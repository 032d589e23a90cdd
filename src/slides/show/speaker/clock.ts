// How long the speaker has been speaking. Pauses don't count.

export interface Clock {
  readonly paused: boolean
  /** In whole seconds. */
  elapsed(): number
  toggle(): void
  /** Begins anew; a clock that stands still stays so. */
  restart(): void
}

export function createClock(now: () => number = Date.now): Clock {
  let start = now()
  let rested = 0
  let pause = 0
  return {
    get paused() {
      return pause > 0
    },
    elapsed: () => Math.max(0, Math.floor(((pause || now()) - start - rested) / 1000)),
    toggle() {
      if (pause) rested += now() - pause
      pause = pause ? 0 : now()
    },
    restart() {
      start = now()
      rested = 0
      if (pause) pause = start
    },
  }
}

/** As "00:12:47". Hours go on past 24. */
export const clockText = (seconds: number): string =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
    .map(part => String(part).padStart(2, '0'))
    .join(':')
