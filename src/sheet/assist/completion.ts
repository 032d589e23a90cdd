// The two boxes at a formula that is being typed: names that complete the word, or what the argument at the caret
// wants. Each change of the text or the caret decides anew which of them shows.
import { fnDesc, helpRecord, loadHelp } from '../../formula/help/help'
import { h } from '../../shell/base/dom'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import type { SheetScreen } from '../screen/screen'
import { hintFor } from './argument-hint'
import { placeAtCaret } from './caret-place'
import { exampleLine, signatureLine } from './signature-line'
import { type Suggestion, suggestionsFor } from './suggestions'
import { enclosingFn, endsInText, wordBefore } from './typed-formula'

interface OpenList {
  items: readonly Suggestion[]
  /** The highlighted row. */
  index: number
  /** The typed word in the field's text. */
  start: number
  end: number
}

const CARET_KEYS = new Set(['ArrowLeft', 'ArrowRight', 'Home', 'End'])

/** The answer refreshes the boxes, for whoever changed the text by other means than typing. */
export function startCompletion(screen: SheetScreen): () => void {
  const { edit } = screen
  const rows = h('div', { role: 'listbox', id: 'fnList', 'aria-label': _t('Takliflar') })
  const foot = h('div', { class: 'assist-foot' })
  const list = h('div', { class: 'assist-box assist-list no-print', hidden: true }, rows, foot)
  const hint = h('div', { class: 'assist-box assist-hint no-print', role: 'note', hidden: true })
  document.body.append(list, hint)
  let open: OpenList | null = null

  function hideList(): void {
    open = null
    list.hidden = true
    edit.field.removeAttribute('aria-activedescendant')
  }

  function highlight(index: number): void {
    if (!open) return
    open.index = (index + open.items.length) % open.items.length
    ;[...rows.children].forEach((row, at) => {
      const chosen = at === open?.index
      row.classList.toggle('on', chosen)
      row.setAttribute('aria-selected', String(chosen))
      if (chosen) row.scrollIntoView({ block: 'nearest' })
    })
    edit.field.setAttribute('aria-activedescendant', `fnList${open.index}`)
    const item = open.items[open.index]
    foot.hidden = !item || item.defined
    if (item && !item.defined)
      foot.replaceChildren(
        signatureLine(item.name),
        exampleLine(item.name),
        h('div', { class: 'assist-keys' }, _t('Tab — tanlash, ↑ ↓ — boshqasi, Esc — yopish')),
      )
  }

  function showList(items: readonly Suggestion[], word: string, caret: number): void {
    open = { items, index: 0, start: caret - word.length, end: caret }
    rows.replaceChildren(
      ...items.map(({ name, defined }, at) =>
        h(
          'div',
          {
            class: 'assist-row',
            role: 'option',
            id: `fnList${at}`,
            onmousedown: (event: MouseEvent) => {
              event.preventDefault()
              highlight(at)
              accept()
            },
          },
          h('b', null, name),
          h('span', null, defined ? _t('nomlangan diapazon') : (fnDesc(name).split(/[.:]/)[0] ?? '')),
        ),
      ),
    )
    list.hidden = false
    highlight(0)
    placeAtCaret(list, edit.field, lowest())
  }

  /** On a phone the bars along the lower edge are pressed while a formula is typed. */
  const lowest = () => (isPhone() ? screen.grid.box.getBoundingClientRect().bottom : innerHeight)

  function showHint(before: string): void {
    const call = enclosingFn(before.slice(1))
    const content = call && hintFor(call)
    hint.hidden = !content
    if (!content) return
    hint.replaceChildren(...content)
    hint.classList.remove('brief')
    placeAtCaret(hint, edit.field, lowest())
    // Over the field it would cover the cells that one points at next.
    const isAbove = hint.getBoundingClientRect().top < edit.field.getBoundingClientRect().top
    if (!isPhone() || !isAbove) return
    hint.classList.add('brief')
    placeAtCaret(hint, edit.field, lowest())
  }

  function refresh(): void {
    const { field, text } = edit
    const caret = field.selectionStart ?? text.length
    const before = text.slice(0, caret)
    const typed = edit.open !== null && text.startsWith('=') && caret === field.selectionEnd
    if (!typed || caret === 0) {
      close()
      return
    }
    needHelp()
    const word = endsInText(before) ? '' : wordBefore(before)
    const names = (screen.workbook.names ?? []).map(({ name }) => name)
    const items = suggestionsFor(word, names, text.charAt(caret))
    if (items.length > 0) {
      hint.hidden = true
      showList(items, word, caret)
    } else {
      hideList()
      showHint(before)
    }
  }

  function close(): void {
    hideList()
    hint.hidden = true
  }

  let loading = false
  /** The words come with the first formula; the boxes are filled again when they are there. */
  function needHelp(): void {
    if (loading || helpRecord('SUM')) return
    loading = true
    void loadHelp().then(help => {
      loading = false
      if (help && edit.open && document.activeElement === edit.field) refresh()
    })
  }

  function accept(): void {
    const item = open?.items[open.index]
    if (!open || !item) return
    const { start, end } = open
    const { text } = edit
    const hasBracket = text.charAt(end) === '('
    const inserted = item.defined || hasBracket ? item.name : `${item.name}(`
    const caret = start + inserted.length + (hasBracket && !item.defined ? 1 : 0)
    hideList()
    edit.setText(text.slice(0, start) + inserted + text.slice(end), caret)
  }

  /** Nothing is left to complete: the next Enter or Tab is for the cell. */
  function isWhole(): boolean {
    const typed = open && edit.text.slice(open.start, open.end).toUpperCase()
    const item = open?.items[open.index]
    if (open?.index !== 0 || !typed || !item) return false
    return item.defined ? item.name.toUpperCase() === typed : typed === 'TRUE' || typed === 'FALSE'
  }

  const inField = (target: EventTarget | null) => edit.open !== null && target === edit.field

  screen.on('typing', refresh)
  screen.on('edit', () => !edit.open && close())
  document.addEventListener('click', event => inField(event.target) && refresh())
  document.addEventListener('keyup', event => {
    if (CARET_KEYS.has(event.key) && inField(event.target)) refresh()
  })
  document.addEventListener('focusout', event => {
    if (inField(event.target)) setTimeout(() => document.activeElement !== edit.field && close(), 120)
  })
  // Before the edit's own keys: here Tab and Enter complete a name, they don't leave the cell.
  document.addEventListener(
    'keydown',
    event => {
      if (!open || event.isComposing || !inField(event.target)) return
      const { key, altKey, ctrlKey, metaKey } = event
      if ((key === 'Enter' || key === 'Tab') && isWhole()) return
      if (key === 'ArrowDown') highlight(open.index + 1)
      else if (key === 'ArrowUp') highlight(open.index - 1)
      else if (key === 'Tab' || (key === 'Enter' && !altKey && !ctrlKey && !metaKey)) accept()
      else if (key === 'Escape') hideList()
      else return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
  return refresh
}
