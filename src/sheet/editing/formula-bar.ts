// The row above the grid: the name box, and the text of the active cell.
import { parseAddr } from '../../formula/addresses'
import { h, need } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { areaName } from '../grid/selection'
import type { SheetScreen } from '../screen/screen'

export function formulaBar(): HTMLElement {
  return h(
    'div',
    { class: 'formula-bar no-print', id: 'formulaBar' },
    h('input', {
      id: 'nameBox',
      class: 'name-box',
      autocomplete: 'off',
      spellcheck: 'false',
      'aria-label': _t('Katak manzili yoki nomi'),
      title: _t('Katak manzili yoki nomi'),
    }),
    h(
      'div',
      { class: 'fx-room' },
      h('textarea', {
        id: 'fxInput',
        class: 'fx-input',
        rows: 1,
        autocomplete: 'off',
        autocapitalize: 'off',
        spellcheck: 'false',
        'aria-label': _t('Katak matni yoki formulasi'),
      }),
    ),
  )
}

const ADDRESS = /^(?:(.+)!)?([A-Z]{1,3}\d+)(?::([A-Z]{1,3}\d+))?$/i

/** Reads an address such as b3, $B$3:$C$9 or 'My Sheet'!A1 and goes there; null when it is none. */
function goToAddress(screen: SheetScreen, text: string): boolean | null {
  const [, sheet, first, last] = ADDRESS.exec(text.trim().replaceAll('$', '')) ?? []
  const from = first && parseAddr(first)
  if (!from) return null
  if (sheet !== undefined) {
    const index = screen.evaluation.sheetIndex(sheet.replace(/^'(.*)'$/, '$1').replaceAll("''", "'"))
    if (index < 0) {
      toast(_t('Notoʻgʻri manzil'))
      return false
    }
    if (index !== screen.current && !screen.showSheet(index)) return false
  }
  const to = (last && parseAddr(last)) || from
  screen.goTo(from)
  if (to !== from) screen.select(from, to)
  screen.focus()
  return true
}

/** Enter in the name box. Who knows names is asked for what is no address. */
export function startNameBox(screen: SheetScreen, goToName: (name: string) => void): void {
  const box = need<HTMLInputElement>('#nameBox')
  box.addEventListener('focus', () => box.select())
  // What was typed and not taken gives way to the address.
  box.addEventListener('blur', () => {
    box.value = areaName(screen.sheet.merges, screen.selection)
  })
  box.addEventListener('keydown', event => {
    if (event.isComposing) return
    const { edit } = screen
    if (event.key === 'Escape') {
      if (edit.open) edit.field.focus()
      else screen.focus()
    } else if (event.key === 'Enter') {
      const text = box.value.trim()
      // Whoever goes elsewhere has ended the cell that he was writing.
      if (edit.commit() && goToAddress(screen, text) === null) goToName(text)
    } else return
    event.preventDefault()
  })
}
