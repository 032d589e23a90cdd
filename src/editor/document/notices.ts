// What the user should know of a file that was just opened, one notice after the other.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

/** How long a notice stands, and after how long the next one takes its place, in ms. */
const STANDS = 6000
const NEXT = 6200

export function showNotices(texts: readonly string[]): void {
  for (const [i, text] of texts.entries())
    if (i === 0) toast(text, STANDS)
    else setTimeout(toast, i * NEXT, text, STANDS)
}

export const macrosKept = (): string =>
  _t(
    'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.',
  )
