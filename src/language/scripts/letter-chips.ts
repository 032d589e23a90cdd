// The small ribbon buttons that insert a letter of the new alphabet at the caret, a capital with Shift.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

/** Old spelling and new letter. */
export const PAIRS = [
  ['Oʻ', 'Ö'],
  ['Gʻ', 'Ğ'],
  ['Sh', 'Ş'],
  ['Ch', 'Ç'],
] as const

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

function insertLetter(letter: string, capital: boolean): void {
  if (!insertAtCaret(capital ? letter : letter.toLowerCase()))
    toast(_t('Harf qoʻyish uchun avval matn ichiga bosing'))
}

const chipOf = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>('.abc-chip') : null

/** Serves the letter chips of the ribbon, wherever they stand. */
export function startNewAlphabet(): void {
  const onPress = (event: Event) => {
    // The editor keeps its focus, selection and caret.
    if (chipOf(event.target)) event.preventDefault()
  }
  document.addEventListener('pointerdown', onPress, true)
  document.addEventListener('mousedown', onPress, true)
  document.addEventListener('click', event => {
    const letter = chipOf(event.target)?.dataset['abc']
    if (letter) insertLetter(letter, event.shiftKey)
  })
}
