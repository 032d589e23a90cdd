// While a cell is typed into, the spreadsheet's tools give way to what a phone's keyboard lacks: the signs of formulas,
// a switch between digits and letters, and keys that write and move on.

import { h } from '../../shell/base/dom'
import { published } from '../../shell/base/publish'
import { haptic } from '../../shell/input/haptics'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { keepFocus } from './buttons'

/** What the spreadsheet publishes of its open edit. */
interface SheetEntry {
  readonly numeric: boolean
  setNumeric(on: boolean): void
  insert(text: string): void
  cancel(): void
  commit(rows: number, columns: number): unknown
}

const SIGNS = ['=', '(', ')', ':', ';', '%', '$', '"', '&']

export function sheetEntry(): HTMLElement {
  const entry = () => published<SheetEntry>('KelvaraSheetEntry')
  const key = (
    title: string,
    face: { text?: string; html?: string },
    press: (edit: SheetEntry) => unknown,
    name = '',
  ) =>
    keepFocus(
      h('button', {
        type: 'button',
        class: `m-ek ${name}`.trim(),
        title,
        'aria-label': title,
        ...face,
        onclick() {
          const edit = entry()
          if (edit) {
            press(edit)
            haptic('tick')
          }
          showKeyboard()
        },
      }),
    )
  const keyboard = key(
    _t('Raqamli / harfli klaviatura'),
    { text: '123' },
    edit => edit.setNumeric(!edit.numeric),
    'kb',
  )
  function showKeyboard(): void {
    const text = entry()?.numeric ? 'ABC' : '123'
    if (keyboard.textContent !== text) keyboard.textContent = text
  }
  // An edit begins and ends with a class there.
  new MutationObserver(showKeyboard).observe(document.documentElement, { attributeFilter: ['class'] })
  return h(
    'div',
    { class: 'm-entry', role: 'toolbar', 'aria-label': _t('Yozish paneli') },
    keyboard,
    h(
      'div',
      { class: 'm-signs' },
      SIGNS.map(sign => key(sign, { text: sign }, edit => edit.insert(sign))),
    ),
    key(_t('Bekor qilish'), { html: icon('close') }, edit => edit.cancel()),
    key(_t('Yozish va pastga'), { html: icon('down') }, edit => edit.commit(1, 0)),
    key(_t('Yozish va oʻngga'), { html: icon('fwd') }, edit => edit.commit(0, 1)),
    key(_t('Tayyor##done'), { html: icon('check') }, edit => edit.commit(0, 0), 'ok'),
  )
}
