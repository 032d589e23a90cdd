// The spell check of the text that is being typed.
import { startSpelling } from '../../richtext/language/spelling'
import type { TextEditing } from './edit-text'

export function startSlideSpelling(typing: TextEditing): void {
  // The status bar of a deck has no field for it.
  typing.on('open', () => typing.open && startSpelling(typing.open.surface, () => {}))
}
