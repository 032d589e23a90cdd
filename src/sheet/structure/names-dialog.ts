// The dialog of defined names. It works on a list of its own: the workbook changes at once, on "OK".
import { fromTypedText, toTyped } from '../../formula/rewriting/typed-form'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import {
  type EditedName,
  faultIn,
  type NameFault,
  refOfArea,
  replaceNames,
} from '../../workbook/references/names'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

/**
 * Lets the user edit the defined names on a copy and puts them into the workbook together. The
 * dialog is shown in a loop: on "OK" the rows are checked, and a fault brings a toast and the same
 * dialog again with the same rows. Only rows without a fault reach replaceNames, inside one
 * change; dismissing the dialog drops the copy. The functions inside editNames share that array of
 * rows: the fields write into it as the user types, while adding and removing also draw the list
 * anew.
 */
export async function manageNames(screen: SheetScreen): Promise<void> {
  const { workbook } = screen
  // Each row is a copy that keeps its original under `was`, so typing alters no name of the
  // workbook, and a renamed row still knows where it came from.
  const rows: EditedName[] = (workbook.names ?? []).map(was => ({ ...was, was }))
  // What was typed stays until it is right or given up.
  while (await editNames(screen, rows)) {
    const fault = faultIn(rows)
    if (!fault) {
      changeWorkbook(screen, () => replaceNames(workbook, rows), { names: true })
      break
    }
    toast(textOf(fault), 4000)
  }
  screen.focus()
}

/**
 * A fault in a formula carries its own message; of the others, 'taken' has a text without the
 * name, and the rest count as a bad name.
 */
function textOf(fault: NameFault): string {
  if (fault.fault === 'formula')
    return _t('«{n}» uchun formulada xato: {msg}', { n: fault.name, msg: fault.message })
  return fault.fault === 'taken' ? _t('Bu nom band') : _t('Notoʻgʻri nom: «{n}»', { n: fault.name })
}

/** Shows the list and lets it be changed; true on "OK". */
async function editNames(screen: SheetScreen, rows: EditedName[]): Promise<boolean> {
  const list = h('div', { class: 'name-list' })

  // Builds the whole list from the rows. Typing doesn't call it, since new fields would take the
  // focus from the one in use.
  function show(): void {
    const titles = [_t('Nom'), _t('Diapazon yoki formula'), _t('Doirasi')]
    if (rows.length > 0)
      list.replaceChildren(
        h(
          'div',
          { class: 'name-row name-titles' },
          [...titles, ''].map(title => h('span', null, title)),
        ),
        ...rows.map(row => nameRow(row)),
      )
    else
      list.replaceChildren(
        h(
          'p',
          null,
          _t(
            'Nomlar yoʻq. Diapazonni belgilab, chapdagi manzil maydoniga nom yozing yoki «Yangi nom» tugmasini bosing.',
          ),
        ),
      )
  }

  function nameRow(row: EditedName): HTMLElement {
    const field = (label: string, value: string, take: (text: string) => void) => {
      const input = h('input', { class: 'inp', value, spellcheck: 'false', 'aria-label': label })
      // Every keystroke is stored, so the row is up to date whenever "OK" is pressed.
      input.addEventListener('input', () => take(input.value.trim()))
      return input
    }
    const scope = h(
      'select',
      { class: 'sel', 'aria-label': _t('Doirasi') },
      h('option', { value: '' }, _t('Butun kitob')),
      screen.workbook.sheets.map(({ name }) => h('option', null, name)),
    )
    scope.value = row.sheet ?? ''
    scope.addEventListener('change', () => {
      // The first option stands for the whole workbook and is kept as a missing `sheet`, not as an
      // empty name.
      if (scope.value) row.sheet = scope.value
      else delete row.sheet
    })
    const remove = () => {
      // The place is looked up at the press: rows removed earlier may have moved this one.
      rows.splice(rows.indexOf(row), 1)
      show()
    }
    return h(
      'div',
      { class: 'name-row' },
      field(_t('Nom'), row.name, text => {
        row.name = text
      }),
      field(_t('Diapazon yoki formula'), `=${toTyped(row.ref)}`, text => {
        // The field shows a leading "=", the row keeps the formula without it. "=A1" and "A1"
        // therefore give the same reference.
        row.ref = fromTypedText(text.replace(/^=/, ''))
      }),
      scope,
      h(
        'button',
        {
          type: 'button',
          class: 'btn',
          title: _t('Oʻchirish'),
          'aria-label': _t('Oʻchirish'),
          onclick: remove,
        },
        '✕',
      ),
    )
  }

  function add(): void {
    const { sheet, selection, evaluation, current } = screen
    const taken = new Set(rows.map(({ name }) => name.toLowerCase()))
    let n = 1
    // Takes the first free number, without regard to case: with "nom1" and "Nom2" in the list, n
    // ends at 3.
    while (taken.has(_t('Nom{n}', { n }).toLowerCase())) n++
    rows.push({ name: _t('Nom{n}', { n }), ref: refOfArea(sheet, selection, evaluation.extent(current)) })
    show()
    // The new row was pushed last, so the last element is its line, and the first input there is
    // the name, ready to be typed over.
    const input = list.lastElementChild?.querySelector('input')
    input?.focus()
    input?.select()
  }

  show()
  const body = h(
    'div',
    { class: 'names-dialog' },
    list,
    h('button', { type: 'button', class: 'pbtn', onclick: add }, _t('+ Yangi nom')),
  )
  // Closing the dialog in another way than by "OK" counts as giving up, whatever modal returns for
  // it.
  return (
    (await modal(_t('Nomlangan diapazonlar'), body, [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ])) === true
  )
}
