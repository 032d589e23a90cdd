// The comments beside the page, in the order of their text: written, answered, settled and deleted here.

import { $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { Editor } from '../editing/editor'
import { createSidePane } from '../layout/side-pane'
import {
  addAnswer,
  anchorsOf,
  answersOf,
  answersTo,
  entriesOf,
  entryOf,
  removeComment,
  storeOf,
} from './comments'
import { ensureAuthor, fmtWhen } from './reviewer'

/** The name of the highlight over the text of the chosen comment. */
const CHOSEN = 'cmt-on'
/** Beyond this height in px a text box scrolls. */
const TALLEST = 220

export interface CommentPane {
  isOpen(): boolean
  toggle(open?: boolean): void
  /** Draws the list; the text box of the given comment or answer takes the focus. */
  render(edited?: string): void
  /** Somebody is writing in it. */
  isBusy(): boolean
  /** Marks the card of a comment alone and brings it into sight. */
  markCard(id: string): void
}

export function createCommentPane(editor: Editor): CommentPane {
  const list = h('div', { id: 'cmtList', class: 'cmt-list' })
  const pane = createSidePane('cmt', _t('Sharhlar'), list, () => toggle(false))
  editor.desk.closest('.work')?.append(pane)
  /** Taking a focused box out of the page ends its editing, which must not draw the list again. */
  let drawing = false
  /** What the list shows: while text is typed it mostly stays the same. */
  let drawn = ''

  const isOpen = () => !pane.hidden
  const cardOf = (id: string) => $$('.cmt-card', list).find(({ dataset }) => dataset.cid === id)

  const isEditable = () => editor.root.isContentEditable

  function edit(change: () => string | undefined): void {
    if (!isEditable()) return
    editor.checkpoint()
    const edited = change()
    editor.changed()
    render(edited)
  }

  function mark(id: string): HTMLElement | undefined {
    const card = cardOf(id)
    for (const other of $$('.cmt-card.on', list)) other.classList.toggle('on', other === card)
    card?.classList.add('on')
    return card
  }

  function choose(id: string): void {
    const anchors = anchorsOf(editor).get(id)
    const [first, last] = [anchors?.[0], anchors?.at(-1)]
    if (first && last) {
      const range = document.createRange()
      range.setStartBefore(first)
      range.setEndAfter(last)
      if (globalThis.Highlight) CSS.highlights.set(CHOSEN, new Highlight(range))
      first.scrollIntoView({ block: 'center' })
    }
    mark(id)
  }

  function textBox(entry: HTMLElement): HTMLTextAreaElement {
    const { cid = '', p: comment } = entry.dataset
    const label = comment ? _t('Javob...') : _t('Sharh matni...')
    const box = h('textarea', { class: 'cmt-text', rows: 1, placeholder: label, 'aria-label': label })
    box.value = entry.textContent ?? ''
    box.addEventListener('focus', () => {
      // Another window may have taken the document over meanwhile.
      box.readOnly = !isEditable()
      if (!box.readOnly) editor.checkpoint()
    })
    box.addEventListener('input', () => {
      const written = entryOf(editor, cid)
      if (written) written.textContent = box.value
      growToText([box])
      editor.changed()
    })
    box.addEventListener('blur', () => {
      const isKept = box.value.trim() || (!comment && answersTo(editor, cid).length > 0)
      // Whoever looks into another window comes back to the box.
      if (drawing || isKept || !entryOf(editor, cid) || document.activeElement === box) return
      edit(() => void removeComment(editor, cid))
    })
    return box
  }

  function entryBox(entry: HTMLElement): HTMLElement {
    const { a: author, d: time, p: comment } = entry.dataset
    return h(
      'div',
      { class: comment ? 'cmt-entry reply' : 'cmt-entry' },
      h('div', { class: 'cmt-meta' }, h('b', null, author || _t('Nomaʼlum')), h('span', null, fmtWhen(time))),
      textBox(entry),
    )
  }

  function actions(id: string, isDone: boolean): HTMLElement {
    const button = (label: string, action: () => unknown) =>
      h(
        'button',
        {
          type: 'button',
          class: 'cmt-btn',
          onclick(event: MouseEvent) {
            event.stopPropagation()
            // A comment that was left empty has gone with the focus.
            if (entryOf(editor, id)) void action()
          },
        },
        label,
      )
    return h(
      'div',
      { class: 'cmt-acts' },
      button(_t('Javob berish'), async () => {
        const author = await ensureAuthor(editor)
        edit(() => addAnswer(editor, id, author))
      }),
      button(isDone ? _t('Qayta ochish') : _t('Hal qilindi'), () =>
        edit(() => {
          const entry = entryOf(editor, id)
          if (isDone) entry?.removeAttribute('data-done')
          else entry?.setAttribute('data-done', '1')
          return undefined
        }),
      ),
      button(_t('Oʻchirish'), () => edit(() => void removeComment(editor, id))),
    )
  }

  function card(entry: HTMLElement, answers: readonly HTMLElement[], isOrphan: boolean): HTMLElement {
    const { cid = '', done } = entry.dataset
    const isDone = done === '1'
    return h(
      'div',
      {
        class: ['cmt-card', isDone && 'done', isOrphan && 'orphan'].filter(Boolean).join(' '),
        'data-cid': cid,
        title: isOrphan ? _t('Bu sharhning matni oʻchirilgan') : undefined,
        onclick: () => choose(cid),
      },
      [entry, ...answers].map(entryBox),
      isEditable() && actions(cid, isDone),
    )
  }

  function render(edited?: string): void {
    if (!isOpen()) return
    // In the order of the text, and those on one text by their time. Comments whose text is gone come last.
    const anchors = anchorsOf(editor)
    const order = new Map([...anchors.keys()].map((id, index) => [id, index]))
    const state = `${[...order.keys()]} ${isEditable()} ${storeOf(editor)?.innerHTML}`
    if (state === drawn && !edited) return
    drawn = state
    const chosen = $$('.cmt-card.on', list)[0]?.dataset.cid
    const place = ({ dataset }: HTMLElement) => {
      let anchor = anchors.get(dataset.cid ?? '')?.[0]
      for (
        let around = anchor;
        around;
        around = around.parentElement?.closest<HTMLElement>('.cmt') ?? undefined
      )
        anchor = around
      return order.get(anchor?.dataset.cid ?? '') ?? order.size
    }
    const answers = answersOf(editor)
    const comments = entriesOf(editor)
      .filter(({ dataset }) => !dataset.p)
      .map(entry => ({ entry, id: entry.dataset.cid ?? '', time: entry.dataset.d ?? '', at: place(entry) }))
      .sort((a, b) => a.at - b.at || a.time.localeCompare(b.time))
    drawing = true
    list.replaceChildren(
      ...(comments.length > 0
        ? comments.map(({ entry, id, at }) => card(entry, answers.get(id) ?? [], at === order.size))
        : [h('p', { class: 'np-empty' }, _t(NONE))]),
    )
    drawing = false
    growToText($$<HTMLTextAreaElement>('.cmt-text', list))
    if (chosen) mark(chosen)
    if (!edited) return
    const comment = entryOf(editor, edited)?.dataset.p ?? edited
    const written = [comment, ...(answers.get(comment) ?? []).map(({ dataset }) => dataset.cid)]
    const target = mark(comment)
    target?.querySelectorAll<HTMLElement>('.cmt-text')[written.indexOf(edited)]?.focus()
  }

  function toggle(open = !isOpen()): void {
    pane.hidden = !open
    document.body.classList.toggle('cmt-open', open)
    if (open) render()
    else globalThis.Highlight && CSS.highlights.delete(CHOSEN)
    editor.showStates()
  }

  return {
    isOpen,
    toggle,
    render,
    isBusy: () => pane.contains(document.activeElement),
    markCard: id => mark(id)?.scrollIntoView({ block: 'nearest' }),
  }
}

const NONE = 'Sharh yoʻq. Matnni belgilab, «Sharh qoʻshish» tugmasini bosing (Ctrl+Alt+M).'

/** All are measured before any is changed: each turn between the two would lay the list out anew. */
function growToText(boxes: readonly HTMLTextAreaElement[]): void {
  for (const { style } of boxes) style.height = 'auto'
  const heights = boxes.map(({ scrollHeight }) => scrollHeight + 2)
  boxes.forEach(({ style }, index) => {
    style.height = `${Math.min(TALLEST, heights[index] ?? 0)}px`
  })
}
