// What the speaker's window and the second screen tell each other. Places are fractions of the slide, so that they fit
// screens of any size.
import type { Stroke } from '../screen/ink'

export type Message =
  /** Where the speaker is, after every step. */
  | { t: 'sync'; i: number; step: number; ended: boolean }
  | { t: 'black' | 'white'; on: boolean }
  | { t: 'laser'; p: readonly [x: number, y: number] | null }
  | { t: 'ink'; i: number; s: Stroke }
  | { t: 'clear'; i: number }
  /** A film or a sound plays, or stands still, at so many seconds. */
  | { t: 'film'; el: string; at: number; on: boolean }
  | { t: 'end' }
  /** The second screen is there. */
  | { t: 'ready' }
  /** What was pressed on it. */
  | { t: 'key'; a: string }
  /** Its window is gone. */
  | { t: 'closed' }
