// Typing in an element where it stands. The drawn text itself becomes editable; after each change it is read back into
// the deck, so everybody else may look there at any time.

import {
  hasParagraphs,
  type ShapeElement,
  type SlideElement,
  type TableElement,
  type TextElement,
} from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import { roleStyle } from '../../deck/text/role-style'
import { themeOf } from '../../deck/themes/theme-of'
import { finishWord } from '../../language/apostrophes/while-typing'
import { createSurface } from '../../richtext/create-surface'
import type { TextSurface } from '../../richtext/surface/text-surface'
import { createEvents } from '../../shell/base/events'
import { fitTexts } from '../drawing/fit-texts'
import { kindName } from '../drawing/names'
import { htmlToParas } from '../drawing/text/html-to-paras'
import { applyMarkers } from '../drawing/text/list-markers'
import { drawFrame } from '../stage/selection-frame'
import type { Holder, Point, Stage } from '../stage/stage'
import { caretAt, caretIn, rememberCaret, selectParagraphs } from './caret'
import { startCellKeys } from './cell-keys'
import { growBox, growBoxes } from './grow-box'
import { startListKeys } from './list-keys'
import { startTabKey } from './tab-key'

/** The text that is being edited. */
export interface OpenText {
  readonly el: TextElement | ShapeElement
  readonly surface: TextSurface
}

export interface TextEditing {
  readonly open: OpenText | undefined
  /** Editing began or ended. */
  on(event: 'open' | 'close', listener: () => void): () => void
}

interface Session {
  el: SlideElement
  /** Writes what stands on the screen into the deck. */
  read(): void
  /** Gives the keyboard back to the text, where the caret was. */
  focus(): void
  close(): void
  text?: OpenText
  /** Something was changed. */
  typed?: boolean
}

export function startTextEditing(stage: Stage): TextEditing {
  const { on, emit } = createEvents<{ open: undefined; close: undefined }>()
  let session: Session | undefined
  /** Where one typed until something other than Escape ended it, such as another theme or printing. */
  let interrupted: { id: string; putCaretBack: () => void } | undefined
  const forget = () => {
    if (stage.selection.primary?.id !== interrupted?.id) interrupted = undefined
  }
  stage.on('select', forget)
  stage.on('slide', forget)

  /** A text box in which nothing is written. It stays for as long as it is selected. */
  let blank: { slide: Holder; el: SlideElement } | undefined
  function dropBlank(): void {
    if (!blank || session || stage.selection.els.includes(blank.el)) return
    const { slide, el } = blank
    blank = undefined
    if (!isNothing(el) || !slide.els.includes(el)) return
    slide.els = slide.els.filter(each => each !== el)
    // What chose something else is still under way.
    queueMicrotask(() => stage.changed('slides'))
  }

  function typed(): void {
    if (!session) return
    const { el } = session
    session.read()
    const node = stage.view.nodeOf(el.id)
    if (node) fitTexts(node)
    if (growBox(stage, el)) drawFrame(stage)
    session.typed = true
    stage.changed([], { typing: true })
  }

  Object.assign(stage.hooks, {
    editing: () => session?.el.id ?? null,
    editText(el, at) {
      if (session?.el === el || stage.hooks.readOnly()) return
      stage.hooks.endText()
      const node = stage.view.nodeOf(el.id)
      if (!node) return
      if (el.type === 'table') session = openTable(node, el, typeof at === 'object' ? at : undefined, typed)
      else if (hasParagraphs(el)) session = openParagraphs(stage, node, el, at, typed)
      else return
      stage.selection.select(el, 'only')
      emit('open')
    },
    typeOn(el) {
      const before = interrupted?.id === el.id ? interrupted : undefined
      stage.hooks.editText(el, 'end')
      before?.putCaretBack()
    },
    focusText() {
      session?.focus()
      return session !== undefined
    },
    fitBoxes: els => growBoxes(stage, els),
    keepCaret() {
      const lines = () => [
        ...((session && stage.view.nodeOf(session.el.id)?.querySelectorAll<HTMLElement>('p,td')) ?? []),
      ]
      const put = rememberCaret(lines())
      return () => put(lines())
    },
    endText() {
      if (!session) return
      const { el, close, typed: wasTyped } = session
      if (wasTyped) {
        finishWord()
        session.read()
      }
      interrupted = { id: el.id, putCaretBack: stage.hooks.keepCaret() }
      close()
      session = undefined
      emit('close')
      if (!stage.slide.els.includes(el)) return
      if (isNothing(el)) blank = { slide: stage.slide, el }
      if (wasTyped) stage.changed([el])
      else stage.view.redraw([el])
      drawFrame(stage)
      dropBlank()
    },
  } satisfies Partial<Stage['hooks']>)

  // A letter comes to the cell that was clicked, though the first click only selects its table.
  stage.view.area.addEventListener('click', ({ target }) => {
    const table = stage.selection.primary
    const cell = target instanceof Element ? target.closest('td') : null
    if (session || table?.type !== 'table' || !cell) return
    const { r, c } = cell.dataset
    const putCaretBack = () => {
      const again = stage.view
        .nodeOf(table.id)
        ?.querySelector<HTMLElement>(`td[data-r="${r}"][data-c="${c}"]`)
      again?.focus({ preventScroll: true })
      if (again) caretIn(again, 'end')
    }
    interrupted = { id: table.id, putCaretBack }
  })
  stage.on('select', () => dropBlank())
  startCellKeys(stage)
  startTabKey(stage)
  stage.onKey('Escape', () => {
    if (!session) return false
    stage.hooks.endText()
    interrupted = undefined
    return stage.focus()
  })
  // Who clicked on a text means that text, and not yet all that lies on the slide.
  stage.onKey('Ctrl+A', () => {
    const [el, ...others] = stage.selection.els
    if (session || !el || others.length > 0 || !hasParagraphs(el) || !parasText(el.paras ?? []).trim())
      return false
    stage.hooks.editText(el, 'all')
    return session !== undefined
  })
  return {
    get open() {
      return session?.text
    },
    on,
  }
}

/** A text box in which nothing was typed, and that nobody can see. */
const isNothing = (el: SlideElement): boolean =>
  el.type === 'text' &&
  !(el.role || el.fill || el.grad || el.imgFill || el.stroke) &&
  !parasText(el.paras).trim()

function openParagraphs(
  stage: Stage,
  node: HTMLElement,
  el: TextElement | ShapeElement,
  at: Point | 'all' | 'end' | undefined,
  typed: () => void,
): Session | undefined {
  const region = node.querySelector<HTMLElement>('.txt')
  if (!region) return undefined
  const wasEmpty = region.matches('.ph-empty')
  region.classList.remove('ph-empty')
  node.classList.remove('ph-box')
  region.contentEditable = 'true'
  Object.assign(region, { role: 'textbox', ariaMultiLine: 'true', ariaLabel: kindName(el) })
  // A number is a piece of the text: it can go, but nobody writes into it.
  for (const field of region.querySelectorAll<HTMLElement>('.fld')) field.contentEditable = 'false'
  const surface = createSurface({ root: region, desk: stage.view.area })
  surface.on('change', () => {
    applyMarkers(region)
    typed()
  })
  surface.on('states', () => stage.showStates())
  startListKeys(surface, () => ({ ...el, size: roleStyle(el, themeOf(stage.deck)).size }))
  region.focus({ preventScroll: true })
  const [first] = region.children
  if (at === 'all') selectParagraphs(region)
  else if (wasEmpty) caretIn(first ?? region, 'start')
  else if (at === 'end') caretIn(region.lastElementChild ?? region, 'end')
  else if (!at || !caretAt(at, region)) caretIn(first ?? region, 'end')
  return {
    el,
    text: { el, surface },
    read() {
      el.paras = htmlToParas(region, roleStyle(el, themeOf(stage.deck)))
    },
    focus: surface.restoreSel,
    close() {
      surface.close()
      region.contentEditable = 'inherit'
      Object.assign(region, { role: null, ariaMultiLine: null, ariaLabel: null })
    },
  }
}

function openTable(node: HTMLElement, el: TableElement, at: Point | undefined, typed: () => void): Session {
  const cells = [...node.querySelectorAll('td')]
  const end = new AbortController()
  for (const cell of cells) cell.contentEditable = 'true'
  node.addEventListener('input', typed, { signal: end.signal })
  // Cells hold plain text.
  node.addEventListener(
    'beforeinput',
    event => event.inputType.startsWith('format') && event.preventDefault(),
    {
      signal: end.signal,
    },
  )
  let last = cells[0]
  node.addEventListener(
    'focusin',
    ({ target }) => {
      last = cells.find(cell => cell === target) ?? last
    },
    { signal: end.signal },
  )
  const pressed = at && document.elementFromPoint(at.x, at.y)?.closest('td')
  const cell = pressed && cells.includes(pressed) ? pressed : cells[0]
  cell?.focus({ preventScroll: true })
  if (cell && !(at && caretAt(at, cell))) caretIn(cell, 'end')
  return {
    el,
    read() {
      for (const cell of cells) {
        const row = el.rows[Number(cell.dataset.r)]
        if (row) row[Number(cell.dataset.c)] = parasText(htmlToParas(cell, null))
      }
    },
    focus() {
      last?.focus({ preventScroll: true })
      if (last) caretIn(last, 'end')
    },
    close() {
      end.abort()
      for (const each of cells) each.contentEditable = 'inherit'
    },
  }
}
