// Short vibrations that confirm what a finger did, and the full screen of a phone during a show.
import { phonePlugin } from '../base/phone-shell'

export type Haptic = 'tick' | 'press' | 'confirm'

interface UiPlugin {
  haptic(options: { type: Haptic }): Promise<unknown>
  immersive(options: { on: boolean }): Promise<unknown>
}

/** Two closer than this feel like one long buzz. */
const SPACING_MS = 40
let last = 0

export function haptic(kind: Haptic = 'tick'): void {
  const now = Date.now()
  // The clock may have been set back since.
  if (Math.abs(now - last) < SPACING_MS) return
  last = now
  const plugin = phonePlugin<UiPlugin>('KelvaraUi')
  if (plugin?.haptic) ignoreFailure(plugin.haptic({ type: kind }))
  // Browsers complain about a page that vibrates before it was ever touched.
  else if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(kind === 'press' ? 18 : 8)
}

/** Hides the system bars of a phone and keeps its screen on. */
export function immersive(on: boolean): void {
  ignoreFailure(phonePlugin<UiPlugin>('KelvaraUi')?.immersive?.({ on: Boolean(on) }))
}

/** A device that cannot is no reason to bother anyone. */
function ignoreFailure(answer: Promise<unknown> | undefined): void {
  answer?.catch(() => {})
}
