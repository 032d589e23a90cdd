// The words that go with a mark, written in a small panel beside it.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import type { Mark } from '../../screen/mark'
import type { MarkEditor } from '../editor'
import { windowBox } from './window-box'

export interface Comments {
  /** A fresh note that gets no words goes again. */
  open(id: string, isFresh?: boolean): void
  /** Takes over what is being written. */
  finish(): void
  /** The mark with the words that are being written. */
  draft(): Mark | undefined
  /** True when a panel was open. */
  close(): boolean
}

const GAP = 10
const EDGE = 8

export function createComments(editor: MarkEditor): Comments {
  const { screen } = editor
  // Set while a panel is open and undefined otherwise. As there is one slot, there is one panel at
  // a time, and the returned methods reach it through here.
  let running: { save(): void; close(): void; mark(): Mark | undefined } | undefined

  function open(id: string, isFresh = false): void {
    // Saving comes before the lookup: if the same mark is opened again, the new field then starts
    // with the words just saved.
    running?.save()
    const mark = editor.find(id)
    const box = mark && windowBox(screen, mark)
    if (!mark || !box) return
    const field = h('textarea', {
      class: 'inp',
      rows: 4,
      placeholder: _t('Izoh yozing...'),
      'aria-label': _t('Izoh matni'),
    })
    field.value = mark.text ?? ''

    // Clearing the slot first makes a second call do nothing. The focus is checked before the
    // panel is removed, since removal loses it, and goes to the pages only if the panel had it.
    // Nothing typed is kept here; that is up to the caller.
    function close(): void {
      if (!running) return
      running = undefined
      const hadFocus = panel.contains(document.activeElement)
      panel.remove()
      if (hadFocus) screen.area.focus({ preventScroll: true })
      screen.emit('chosen')
    }
    // The field can still be read after its panel is gone. The mark is looked up again because it
    // may have changed or been removed meanwhile, and only its text is replaced. Unchanged words
    // write nothing; a missing text counts as empty.
    function save(): void {
      close()
      const now = editor.find(id)
      const text = field.value.trim()
      if (!now) return
      if (!text && isFresh) editor.remove(id)
      else if (text !== (now.text ?? '')) editor.replace({ ...now, text })
    }
    function cancel(): void {
      close()
      if (isFresh && !field.value.trim()) editor.remove(id)
    }
    const button = (label: string, run: () => void, kind = '') =>
      h('button', { type: 'button', class: `pbtn ${kind}`, onclick: run }, label)
    const removeMark = () => {
      close()
      editor.remove(id)
    }
    const panel = h(
      'div',
      { class: 'mark-comment no-print', role: 'dialog', 'aria-label': _t('Izoh matni') },
      field,
      h(
        'div',
        { class: 'mark-comment-foot' },
        button(_t('Oʻchirish'), removeMark, 'danger'),
        button(_t('Bekor qilish'), cancel),
        button(_t('Saqlash'), save, 'primary'),
      ),
    )
    panel.addEventListener('keydown', event => {
      // While an input method composes a character, Enter and Escape belong to it.
      if (event.isComposing) return
      if (event.key === 'Escape') close()
      else if (event.key === 'Enter' && (event.ctrlKey || event.metaKey)) save()
      else return
      // Reached only by the keys handled above, so that listeners further out don't act on them
      // too; other keys go on to the field.
      event.preventDefault()
      event.stopPropagation()
    })
    field.addEventListener('input', () => screen.emit('work'))
    running = {
      save,
      close,
      // A copy with the words typed so far; the editor's own mark stays as it is until saving.
      mark() {
        const now = editor.find(id)
        return now && { ...now, text: field.value.trim() }
      },
    }
    // The panel has to be in the document before it is measured, or its size would be zero.
    document.body.append(panel)
    const { width, height } = panel.getBoundingClientRect()
    const beside = box.right + GAP
    // Right of the mark if it fits, else left of it. In a window 1000 wide, with a mark from 700
    // to 900 and a panel of 240, 910 + 240 + 8 is too much, so x is 700 - 10 - 240 = 450.
    const x = beside + width + EDGE > innerWidth ? Math.max(EDGE, box.left - GAP - width) : beside
    panel.style.left = `${x}px`
    // The outer limit wins: a panel taller than the window still shows its top.
    panel.style.top = `${Math.max(EDGE, Math.min(box.top, innerHeight - height - EDGE))}px`
    screen.emit('chosen')
    field.focus({ preventScroll: true })
  }

  return {
    open,
    finish: () => running?.save(),
    draft: () => running?.mark(),
    close() {
      // Read before closing, which empties the slot.
      const wasOpen = Boolean(running)
      running?.close()
      return wasOpen
    },
  }
}
