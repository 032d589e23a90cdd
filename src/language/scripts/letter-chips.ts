// The small ribbon buttons that insert a letter of the new alphabet at the caret, a capital with Shift.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

const isField = (element: Element | null): element is HTMLInputElement | HTMLTextAreaElement =>
  element instanceof HTMLTextAreaElement ||
  (element instanceof HTMLInputElement &&
    ['text', 'search', 'email', 'url', 'tel', 'password'].includes(element.type))

/** Inserts as typing would; where the editing command is refused, a field takes the text directly. */
function insertAtCaret(letter: string): boolean {
  const focused = document.activeElement
  const field = isField(focused) && !focused.readOnly && !focused.disabled ? focused : undefined
  if (!field && !(focused instanceof HTMLElement && focused.isContentEditable)) return false
  if (!document.execCommand('insertText', false, letter) && field)
    field.setRangeText(letter, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end')
  return true
}

export function insertLetter(letter: string, capital: boolean): void {
  if (!insertAtCaret(capital ? letter : letter.toLowerCase()))
    toast(_t('Harf qoʻyish uchun avval matn ichiga bosing'))
}
