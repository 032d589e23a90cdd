// How often the cloud drive is asked for an upload: after a pause, and about once a minute during steady work.
import type { DriveSync } from './types'

const AFTER_WRITE = 15_000
const MAX_WAIT = 60_000

/** Returns what to call after each record write that left something to upload. */
export function createDrivePace(drive: DriveSync): () => void {
  let waitingSince: number | null = null
  return () => {
    waitingSince ??= Date.now()
    if (Date.now() - waitingSince <= MAX_WAIT) return drive.schedule(AFTER_WRITE)
    waitingSince = null
    drive.schedule(0)
  }
}
