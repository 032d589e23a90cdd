// The ways to paper and to PDF. The pages stand in the page only while something prints it; whoever prints without a
// command gets the sheet that is shown.
import { savePdf } from '../../editor/save-pdf'
import { MM_PER_INCH } from '../../ooxml/paper-sizes'
import { native, nativePagePdf } from '../../shell/start/native'
import { publish } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import { type Paper, PX_PER_INCH } from '../model/print/paper'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { showPageBreaks } from './page-breaks'
import { pageSetupDialog } from './page-setup-dialog'
import { paperPages, planSheet } from './paper-pages'

type Scope = 'sheet' | 'book'

export function startPrinting(screen: SheetScreen, docName: () => string): CommandTable {
  const view = h('div', { id: 'printArea', 'aria-hidden': 'true' })
  const rules = h('style', { id: 'sheetPageStyle' })
  const breaks = showPageBreaks(screen)
  let wanted: Scope = 'sheet'

  const visible = (): number[] =>
    screen.workbook.sheets.flatMap((sheet, si) => (!sheet.hidden && planSheet(screen, si) ? si : []))

  /** Builds the pages and gives the paper of the first one; undefined when there is nothing to print. */
  function build(scope: Scope): Paper | undefined {
    const all = (scope === 'book' ? visible() : [screen.current]).flatMap(si => {
      const printed = planSheet(screen, si)
      return printed ? { si, printed } : []
    })
    const pages = all.reduce((sum, { printed }) => sum + printed.plan.pages.length, 0)
    const facts = { pages, file: docName(), now: new Date() }
    const papers: Paper[] = []
    let page = 1
    view.replaceChildren(
      ...all.flatMap(({ si, printed }) => {
        const { paper } = printed.plan
        let kind = papers.findIndex(one => one.w === paper.w && one.h === paper.h)
        if (kind < 0) kind = papers.push(paper) - 1
        const elements = paperPages(screen, si, printed, { ...facts, page })
        page += elements.length
        for (const element of elements) element.classList.add(`paper-${kind}`)
        return elements
      }),
    )
    rules.textContent = pageRules(papers)
    document.body.append(rules, view)
    breaks.show()
    return papers[0]
  }

  const clear = () => {
    view.remove()
    view.replaceChildren()
    rules.remove()
  }

  /** Prints in the dialog of the browser, or of the phone's system. */
  function print(scope: Scope): void {
    wanted = scope
    if (build(scope)) window.print()
    else {
      clear()
      toast(_t('Varaq boʻsh — chop etiladigan narsa yoʻq'))
    }
  }
  addEventListener('beforeprint', () => {
    if (!view.isConnected) build(wanted)
  })
  addEventListener('afterprint', () => {
    clear()
    wanted = 'sheet'
  })

  /** The pages stand for as long as a shell works on them. */
  async function withPages<Result>(
    scope: Scope,
    work: (paper: Paper) => Promise<Result>,
  ): Promise<Result | undefined> {
    const paper = build(scope)
    try {
      return paper && (await work(paper))
    } finally {
      clear()
    }
  }

  const exportPdf = (scope: Scope) =>
    savePdf(
      save =>
        withPages(scope, ({ name, land, w, h: high }) => {
          const [widthMicrons, heightMicrons] = [w, high].map(px => (px / PX_PER_INCH) * MM_PER_INCH * 1000)
          return save({
            name: `${docName()}.pdf`,
            landscape: land,
            pageSize: name,
            widthMicrons,
            heightMicrons,
          })
        }),
      () => print(scope),
    )

  publish({
    KelvaraSharePdf: async () => {
      const [share, pagePdf] = [native()?.share, nativePagePdf()]
      const pdf =
        share &&
        pagePdf &&
        (await withPages('sheet', async ({ land, w, h: high }) => {
          const [wMils = 0, hMils = 0] = [w, high].map(px => Math.round((px / PX_PER_INCH) * 1000))
          return pagePdf(docName(), land, { wMils, hMils })
        }))
      if (share && pdf) await share(`${docName()}.pdf`, pdf)
      else await exportPdf('sheet')
    },
  })

  /** Asks which sheets are meant where there are several. */
  function choose(title: string, run: (scope: Scope) => unknown): void {
    if (!screen.edit.commit()) return
    const n = visible().length
    if (n < 2) {
      run('sheet')
      return
    }
    menu(
      null,
      [
        { header: title },
        { label: _t('Faqat shu varaq'), action: () => void run('sheet') },
        { label: _t('Hamma varaqlar ({n})', { n }), action: () => void run('book') },
      ],
      { x: innerWidth / 2 - 120, y: 120, focus: true },
    )
  }

  return {
    print: {
      label: 'Chop etish',
      icon: 'print',
      keys: 'Ctrl+P',
      alsoKeys: ['Ctrl+Shift+P'],
      keysIn: 'page',
      inReadOnly: true,
      run: () => choose(_t('Chop etish'), print),
    },
    exportPdf: {
      label: 'PDF sifatida',
      icon: 'pdf',
      inReadOnly: true,
      run: () => choose(_t('PDF sifatida'), exportPdf),
    },
    pageSetup: {
      label: 'Sahifa sozlamalari',
      short: 'Sahifa\nsozlamalari',
      icon: 'margins',
      async run() {
        const next = await pageSetupDialog(screen)
        if (!next) return
        breaks.show()
        if (next === 'print') print('sheet')
      },
    },
  }
}

/** The first paper holds for all pages that name no other. */
const pageRules = (papers: readonly Paper[]): string =>
  papers
    .map(({ w, h: high }, kind) => {
      const [width, height] = [w, high].map(
        px => `${Math.round((px / PX_PER_INCH) * MM_PER_INCH * 10) / 10}mm`,
      )
      const size = `{ size: ${width} ${height}; margin: 0 }`
      return kind === 0
        ? `@page ${size}`
        : `@page paper-${kind} ${size} .paper-${kind} { page: paper-${kind} }`
    })
    .join('\n')
