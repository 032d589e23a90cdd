// What every page needs for fingers, and what it publishes of it.

import { coarsePointer, isTouch } from '../base/pointer-kind'
import { onBack } from './back'
import { haptic, immersive } from './haptics'
import { longPress } from './long-press'
import { pinchZoom } from './pinch'
import { showZoom } from './zoom-pill'

/** Keeps the root element marked while the primary pointer is a finger. */
export function startTouch(): void {
  const query = coarsePointer()
  const mark = () => document.documentElement.classList.toggle('t-coarse', query.matches)
  mark()
  query.addEventListener('change', mark)
}

export const KelvaraTouch = { haptic, immersive, pinchZoom, longPress, onBack, showZoom, isTouch }
