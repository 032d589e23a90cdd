// The menu of a misspelt word: corrections, the best one first, then ways to leave the word as it is.
import { suggestions } from '../../language/spelling/document-check'
import { matchCase } from '../../language/spelling/document-words'
import { addToDict, ignore } from '../../language/spelling/personal-words'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { type MenuItem, menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import { replaceText } from '../input/put-text'
import { copy, cut, paste } from '../paste/clipboard-commands'
import { caretAt } from '../selection/select'
import { textRuns } from '../selection/text-runs'
import type { TextSurface } from '../surface/text-surface'
import type { Mark } from './marks'

interface Place {
  /** Where the menu begins; at the beginning of the word when absent. */
  x?: number
  /** With cut, copy and paste, as a right click offers them. */
  withClipboard: boolean
  /** Hears that a word was corrected, ignored or learnt. */
  changed: () => unknown
}

export function correctionMenu(
  surface: TextSurface,
  mark: Mark,
  { x, withClipboard, changed }: Place,
): HTMLElement {
  const { word } = mark
  const offers = mark.isSettled ? mark.suggestions : suggestions(word, mark.suggestions)
  const corrections = offers.map((suggestion): MenuItem => {
    const label = matchCase(word, suggestion)
    const action = () => {
      correct(surface, mark, label)
      changed()
    }
    return { label, style: 'font-weight:600', action }
  })
  const clipboard: MenuItem[] = [
    { label: _t('Kesish'), icon: 'cut', action: () => cut(surface) },
    { label: _t('Nusxa olish'), icon: 'copy', action: () => copy(surface) },
    { label: _t('Qoʻyish'), icon: 'paste', action: () => void paste(surface) },
  ]
  const learn = () => {
    addToDict(word)
    changed()
    toast(_t('«{soz}» lugʻatga qoʻshildi', { soz: word }))
  }
  const skip = () => {
    ignore(word)
    changed()
  }
  return menu(
    null,
    [
      // There the menu may lie over the word itself.
      ...(isPhone() ? [{ header: word }] : []),
      ...(corrections.length > 0 ? corrections : [{ header: _t('Variant topilmadi') }]),
      '-',
      { label: _t('Oʻtkazib yuborish'), action: skip },
      { label: _t('Lugʻatga qoʻshish'), icon: 'plus', action: learn },
      ...(withClipboard ? (['-', ...clipboard] as const) : []),
    ],
    { ...(x !== undefined && { x }), beside: mark.range.getBoundingClientRect() },
  )
}

function correct(surface: TextSurface, { range }: Mark, text: string): void {
  if (!range.startContainer.isConnected || range.collapsed) return
  surface.checkpoint()
  const place = replaceText(surface, textRuns(range.commonAncestorContainer, range).flat(), text)
  surface.lastRange = caretAt(...place)
  surface.restoreSel()
  surface.changed()
}
