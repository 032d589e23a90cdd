// The panel beside the sheet that explains formulas. It shows one page at a time: the list of functions, a function,
// or the errors.
import { helpRecord, loadHelp } from '../../../formula/help/help'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { icon } from '../../../shell/ui/icons'
import type { SheetScreen } from '../../screen/screen'
import { insertFnText } from '../insert-function'
import { errorsPage } from './errors-page'
import { insertExample } from './example-sheet'
import { functionPage } from './function-page'
import { listPage, type Search } from './list-page'

export interface FormulaGuide {
  /** An error such as "#REF!", the name of a function, or nothing for the list. */
  open(target?: string): Promise<void>
  close(): void
}

/**
 * Holds what outlasts a single page: the search, the body that all pages are swapped into, and the
 * panel. Pages are built afresh each time they are shown.
 */
export function createGuide(screen: SheetScreen): FormulaGuide {
  /** The list comes back as it was left. */
  const search: Search = { text: '', kind: 'popular', scroll: 0 }
  const body = h('div', { class: 'guide-body' })
  // Null until the guide is first opened. After that the element stays in the document, and
  // opening and closing only switch its class.
  let panel: HTMLElement | null = null

  function build(): HTMLElement {
    const title = _t('Formulalar yoʻriqnomasi')
    const element = h(
      'aside',
      { class: 'guide no-print', role: 'dialog', 'aria-label': title },
      h(
        'div',
        { class: 'guide-head' },
        h('b', null, title),
        h('button', {
          type: 'button',
          class: 'btn',
          title: `${_t('Yopish')} (Esc)`,
          'aria-label': _t('Yopish'),
          html: icon('close'),
          onclick: self.close,
        }),
      ),
      body,
    )
    // Escape pressed inside the panel closes the guide and goes no further, so handlers of the key
    // higher up in the bubbling phase don't act on it too.
    element.addEventListener('keydown', event => {
      if (event.key !== 'Escape') return
      event.stopPropagation()
      self.close()
    })
    document.body.append(element)
    return element
  }

  function show(page: HTMLElement): void {
    body.replaceChildren(page)
    body.scrollTop = 0
  }

  // `show` sets the scroll to 0, so the remembered position must be put back after it, and the
  // field is focused without scrolling so as not to lose it again.
  function showList(): void {
    const page = listPage(search, {
      open: name => {
        // Must be read before the function's page replaces the list.
        search.scroll = body.scrollTop
        showFunction(name)
      },
      errors: () => showErrors(''),
    })
    show(page.element)
    body.scrollTop = search.scroll
    page.field.focus({ preventScroll: true })
  }

  function showFunction(name: string): void {
    const page = functionPage(name, {
      back: showList,
      example: () => insertExample(screen, name),
      // The guide closes first because closing moves the focus to the sheet; the insertion comes
      // after that.
      insert: () => {
        self.close()
        insertFnText(screen, name)
      },
    })
    show(page)
    page.querySelector<HTMLElement>('.primary')?.focus({ preventScroll: true })
  }

  // Going back from here resets the kind `err` to `popular`, so the list doesn't return with the
  // errors still chosen.
  function showErrors(focused: string): void {
    const back = () => {
      if (search.kind === 'err') search.kind = 'popular'
      showList()
    }
    const page = errorsPage(focused, back)
    show(page)
    // With an empty `focused` no section has the class, and the page stays at its top.
    page.querySelector('.on')?.scrollIntoView()
    page.querySelector('button')?.focus({ preventScroll: true })
  }

  const self: FormulaGuide = {
    // The panel opens before the help is awaited, so a slow load shows a waiting text instead of
    // nothing. If the load fails, the panel stays open with a message, and the next opening asks
    // for the help again.
    async open(target = '') {
      panel ??= build()
      panel.classList.add('open')
      document.documentElement.classList.add('fg-open')
      if (!helpRecord('SUM')) show(h('p', { class: 'muted' }, _t('Yuklanmoqda...')))
      if (!(await loadHelp())) return show(h('p', { class: 'muted' }, _t('Yoʻriqnomani yuklab boʻlmadi')))
      // Errors are told by their "#" before the name is looked up as a function; a target with no
      // record ends at the list.
      if (target.startsWith('#')) showErrors(target)
      else if (helpRecord(target)) showFunction(target)
      else showList()
    },
    // Works before the first opening too: there is no panel to change then, and the focus still
    // goes to the sheet.
    close() {
      panel?.classList.remove('open')
      document.documentElement.classList.remove('fg-open')
      screen.focus()
    },
  }
  return self
}
