// What is said where the clipboard may not be read.
import { isTouch } from '../../shell/base/pointer-kind'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

/** A keyboard still brings it along: the given keys, or the one on the screen. */
export const tellPasteKeys = (keys: string): void =>
  toast(isTouch() ? _t('Buferni oʻqib boʻlmadi. Ekran klaviaturasi orqali qoʻying.') : keys, 3500)
