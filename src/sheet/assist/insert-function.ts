// Puts a function with its open bracket into the formula that is being typed, or begins one with it.
import type { SheetScreen } from '../screen/screen'

export function insertFnText(screen: SheetScreen, name: string): void {
  const { edit } = screen
  if (!edit.open) {
    edit.start(`=${name}(`)
    return
  }
  const { field, text } = edit
  const start = field.selectionStart ?? text.length
  const end = field.selectionEnd ?? start
  const before = text === '' ? '=' : text.slice(0, start)
  const inserted = `${before}${name}(`
  field.focus()
  edit.setText(inserted + text.slice(end), inserted.length)
}
