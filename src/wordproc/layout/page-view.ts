// Pages on the screen: where they begin, their marks over the long sheet, and the page of a place. Finding the
// breaks may measure the whole document, so while someone types it happens only when a line was won or lost, and
// then after a rest.

import { pageDims } from '../../richtext/model/page-settings'
import { anchorEl, blockOf, inEditor } from '../../richtext/surface/primitives'
import { atOnce, createBreath } from '../../shell/base/breath'
import { $$, h, need } from '../../shell/base/dom'
import { perf } from '../../shell/start/performance-mode'
import { _t } from '../../shell/texts/translate'
import type { Editor } from '../editing/editor'
import { countedPage, type PagePlace } from './breaks/counted-pages'
import { createPageStarts } from './breaks/page-starts'
import { isShown } from './breaks/ruler'
import type { FarLayout } from './far-layout'
import { textHeight } from './page-setup'

/** Typing counts as going on for this long after a key, in ms. */
const TYPING = 1000
const IDLE = 250

export interface PageView {
  /** Finds the breaks now, for whoever needs page numbers that are right at this moment. */
  update(): void
}

export function startPageView(editor: Editor, far: FarLayout): PageView {
  const { root } = editor
  const marks = need('#pageMarks', editor.wrap)
  const pages = createPageStarts(root, editor.blocks)
  /** The sheet ends where the last page does. As a property of the page itself this would style the whole document anew. */
  const paper = h('style')
  document.head.append(paper)
  /** Ends the search that goes on. */
  let search: AbortController | undefined
  let asked = false
  let idle = 0
  let measured = ''
  let typedAt = Number.NEGATIVE_INFINITY

  const find = () => {
    clearTimeout(idle)
    search?.abort()
    search = undefined
    return pages.find(textHeight(editor), editor.settings.margins[0])
  }
  const show = (starts: readonly number[]) => {
    const { pageStarts: before, pageCounts: countsBefore } = editor
    editor.pageStarts = starts
    editor.pageCounts = pages.counts()
    const height = (starts.at(-1) ?? 0) + pageDims(editor.settings)[1]
    paper.textContent = `@media screen { .page-wrap > #${root.id} { min-height: ${height}px } }`
    measured = layoutSig(root)
    // Tabs and numbers of clauses find their widths a moment after a change.
    updateIfMoved()
    const isCountedAlike =
      starts.length === before.length && JSON.stringify(countsBefore) === JSON.stringify(editor.pageCounts)
    if (isCountedAlike && starts.every((start, page) => start === before[page])) return
    drawMarks(marks, editor)
    if (!isCountedAlike) setTimeout(editor.pagesChanged)
    editor.showStates()
  }
  /** Short documents are through at once; in long ones the page has its turns. */
  const update = async () => {
    const steps = find()
    const { signal } = (search = new AbortController())
    const breath = createBreath()
    for (const _ of far.steps()) {
      await breath()
      if (signal.aborted) return
    }
    measured = layoutSig(root)
    for (;;) {
      const { done, value } = steps.next()
      if (done) {
        search = undefined
        return show(value)
      }
      const pause = breath()
      if (!pause) continue
      await pause
      if (signal.aborted) return
      if (layoutSig(root) !== measured) return void update()
      pages.lookAgain()
    }
  }

  /** After typing has rested, and only if it moved something. */
  const updateIfMoved = () => {
    clearTimeout(idle)
    idle = window.setTimeout(
      () => {
        if (far.isWaiting() || layoutSig(root) !== measured) void update()
      },
      perf('pagesIdle', IDLE),
    )
  }
  const updateSoon = () => {
    // What was about to be found is to be found after this change.
    if (search) measured = ''
    search?.abort()
    search = undefined
    if (performance.now() - typedAt < TYPING) return updateIfMoved()
    if (asked) return
    asked = true
    requestAnimationFrame(() => {
      asked = false
      // What is seen is drawn before the rest is laid out.
      if (far.isWaiting()) setTimeout(update)
      else void update()
    })
  }

  editor.onInput('watch', ({ inputType }) => {
    if (/^(insertText|insertCompositionText|deleteContent)/.test(inputType)) typedAt = performance.now()
  })
  // A press beside the page leaves the caret in the text.
  editor.desk.addEventListener('mousedown', event => {
    if (event.target === editor.desk) event.preventDefault()
  })
  // A picture or a font that has arrived moves the text as an edit does.
  new ResizeObserver(updateIfMoved).observe(root)
  editor.on('change', updateSoon)
  editor.on('settings', () => {
    pages.forget()
    void update()
  })
  return {
    update() {
      far.atOnce()
      show(atOnce(find()))
    },
  }
}

/** A line and a number where each page after the first begins. Those that stand there move. */
function drawMarks(marks: HTMLElement, editor: Editor): void {
  const [, ...starts] = editor.pageStarts
  while (marks.childElementCount > starts.length) marks.lastElementChild?.remove()
  const fresh = starts.slice(marks.childElementCount).map(() => h('div', { class: 'pm' }))
  marks.append(...fresh)
  $$('.pm', marks).forEach((mark, index) => {
    const top = `${starts[index]}px`
    if (mark.style.top !== top) mark.style.top = top
    const label = _t('{n}-sahifa', { n: placeOfPage(editor, index + 2).page })
    if (mark.textContent !== label) mark.replaceChildren(h('span', null, label))
  })
}

/** What changes when typing moves anything: the end of the document and the number of its blocks. */
function layoutSig(root: HTMLElement): string {
  let last = root.lastElementChild
  while (last && !isShown(last)) last = last.previousElementSibling
  const end = last instanceof HTMLElement ? last.offsetTop + last.offsetHeight : 0
  return `${end}|${root.childElementCount}`
}

/** A page among those that are counted together: all of the document, or those of one letter. */
export const placeOfPage = ({ pageCounts, pageStarts }: Editor, page: number): PagePlace =>
  countedPage(pageCounts, pageStarts.length, page)

/** The page on which an element begins, from 1. */
export function pageOfEl(editor: Editor, element: Element): number {
  const top = (element.getBoundingClientRect().top - editor.root.getBoundingClientRect().top) / editor.zoom
  return Math.max(1, editor.pageStarts.findLastIndex(start => start <= top + 1) + 1)
}

/** The page of the caret. */
export function currentPage(editor: Editor): number {
  const element = anchorEl(editor)
  if (!element || !inEditor(editor, getSelection()?.anchorNode ?? null)) return 1
  return pageOfEl(editor, blockOf(editor, element) ?? element)
}
