// Printing: the sheets stand in the page only while something prints it.
import { PAPER_MM } from '../../../office/paper-sizes'
import { pageDims } from '../../../richtext/model/page-settings'
import { $, $$ } from '../../../shell/base/dom'
import type { Editor } from '../../editing/editor'
import { createFeet } from '../breaks/foot-notes'
import { paginate } from '../breaks/paginate'
import { drawClauseNumbers } from '../clause-numbers'
import { pageStyle, textHeight } from '../page-setup'
import { layoutTabs } from '../tab-stops'
import { build, finish, type MarginContent } from './print-sheets'

export function paperMm({ settings }: Pick<Editor, 'settings'>): [number, number] {
  const [width, height] = Object.hasOwn(PAPER_MM, settings.size) ? PAPER_MM[settings.size] : PAPER_MM.A4
  return settings.orient === 'landscape' ? [height, width] : [width, height]
}

export interface Printing {
  /** Builds the sheets. If that fails, the browser prints the page itself. */
  printPrepare(): void
  /** Removes them, unless something else still prints. */
  printDone(force?: boolean): void
  /** Keeps the sheets for as long as an operation of a shell takes. */
  withPrint<Result>(operation: () => Promise<Result>): Promise<Result>
}

/** `margins` gives header and footer of each sheet; `before` sees to what names pages in the text. */
export function startPrinting(editor: Editor, margins?: MarginContent, before?: () => void): Printing {
  const root = document.documentElement
  let held = 0
  /** Rules of the page styles on the screen, while sheets stand. */
  let saved: Map<Element, string> | null = null

  const remove = () => {
    $('#docPrint')?.remove()
    root.classList.remove('pr-on')
    for (const [style, rule] of saved ?? []) style.textContent = rule
    saved = null
  }

  const printPrepare = () => {
    $('#docPrint')?.remove()
    // The phone's flowing view has lines of its own: paper is measured without it.
    const reflow = root.classList.contains('m-reflow')
    root.classList.remove('m-reflow')
    try {
      editor.settle()
      before?.()
      const [mt, mr, mb, ml] = editor.settings.margins
      const [width, height] = paperMm(editor)
      const sheets = build(editor.root, paginate(editor.root, textHeight(editor), mt), {
        sheetW: `${width}mm`,
        sheetH: `${height}mm`,
        ml,
        mr,
        mt,
        mb,
        cw: pageDims(editor.settings)[0] - ml - mr,
        margins,
        hasFeet: createFeet(editor.root, textHeight(editor)) !== undefined,
      })
      document.body.prepend(sheets.root)
      for (const box of $$('.pr-hf', sheets.root)) drawClauseNumbers(box, editor.settings.tabStop)
      layoutTabs({ ...editor, zoom: 1 }, $$('.hf .tab', sheets.root))
      finish(sheets, { mt, mb, edges: editor.settings.edges })
      saved ??= new Map([pageStyle(), ...$$('#hfPrintStyle')].map(style => [style, style.textContent ?? '']))
      for (const style of saved.keys()) style.textContent = ''
      pageStyle().textContent = `@page { size: ${width}mm ${height}mm; margin: 0 }`
      root.classList.add('pr-on')
    } catch (error) {
      console.error('The sheets could not be built; the browser prints the page itself', error)
      remove()
    }
    root.classList.toggle('m-reflow', reflow)
  }

  const printDone = (force = false) => {
    if (force || held === 0) remove()
  }

  addEventListener('beforeprint', () => {
    if (held === 0) printPrepare()
  })
  addEventListener('afterprint', () => printDone())
  return {
    printPrepare,
    printDone,
    async withPrint(operation) {
      held++
      try {
        printPrepare()
        return await operation()
      } finally {
        held--
        printDone()
      }
    },
  }
}
