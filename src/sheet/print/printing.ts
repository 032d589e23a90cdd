// The ways to paper and to PDF. The pages stand in the page only while something prints it; whoever prints without a
// command gets the sheet that is shown.

import { savePdf } from '../../editor/save-pdf'
import { MM_PER_INCH } from '../../office/paper-sizes'
import { PrintCenter } from '../../print/center/late-center'
import { joinPdfs } from '../../print/join-pdf'
import { $$, h } from '../../shell/base/dom'
import { type NativePrint, native, nativePagePdf } from '../../shell/base/native'
import { publish } from '../../shell/base/publish'
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import { type Paper, PX_PER_INCH } from '../../workbook/print/paper'
import { firstPageOf, type PrintedSheet, partsToPrint } from '../../workbook/print/printed-part'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { showPageBreaks } from './page-breaks'
import { pageRules } from './page-rules'
import { paperPages, planSheet } from './paper-pages'

/**
 * Plans the sheets to print, builds their pages into one element beside a style of page rules, and
 * hands them to window.print, the print center, a PDF writer or a share function. jobOf settles
 * which sheets are meant and how their pages are numbered, build lays the pages out, and clear
 * takes them away again. The elements view and rules are shared by these routes, so just one job
 * can stand at a time. Work that a shell does asynchronously goes through withPages, which holds
 * the pages until it ends.
 */
type Scope = 'sheet' | 'book'

interface Job {
  /**
   * A sheet whose print area has several parts gives several entries with the same si, and page is
   * the number on the first page of each entry.
   */
  sheets: { si: number; printed: PrintedSheet; page: number }[]
  pages: number
}

const isSame = (a: Paper, b: Paper): boolean => a.w === b.w && a.h === b.h

export function startPrinting(screen: SheetScreen, docName: () => string): CommandTable {
  const view = h('div', { id: 'printArea', 'aria-hidden': 'true' })
  const rules = h('style', { id: 'sheetPageStyle' })
  const breaks = showPageBreaks(screen)
  let wanted: Scope = 'sheet'

  /** A print area of several parts is printed whole, one after the other. */
  const planParts = (si: number): PrintedSheet[] => {
    const sheet = screen.workbook.sheets[si]
    // Parts without a plan drop out here, and an index without a sheet gives an empty list. A job
    // can therefore come out empty, which build answers with undefined.
    return sheet ? partsToPrint(sheet).flatMap(part => planSheet(screen, si, part) ?? []) : []
  }

  const visible = (): number[] =>
    screen.workbook.sheets.flatMap((sheet, si) => (!sheet.hidden && planSheet(screen, si) ? si : []))

  /** What is printed, and the number of the page on which each sheet begins. */
  function jobOf(scope: Scope): Job {
    const job: Job = { sheets: [], pages: 0 }
    let page = 1
    for (const si of scope === 'book' ? visible() : [screen.current]) {
      const sheet = screen.workbook.sheets[si]
      // A sheet with its own first number restarts the numbering, otherwise it runs on. After
      // three pages numbered from 1 the next sheet begins at 4, or at 10 if it asks for 10;
      // job.pages just adds up the pages either way.
      page = (sheet && firstPageOf(sheet)) ?? page
      for (const printed of planParts(si)) {
        job.sheets.push({ si, printed, page })
        job.pages += printed.plan.pages.length
        page += printed.plan.pages.length
      }
    }
    return job
  }

  /** Puts the pages into the page and gives the paper of the first one; undefined when there is nothing to print. */
  function build({ sheets, pages }: Job): Paper | undefined {
    const facts = { pages, file: docName(), now: new Date() }
    const papers: Paper[] = []
    view.replaceChildren(
      ...sheets.flatMap(({ si, printed, page }) => {
        const { paper } = printed.plan
        let kind = papers.findIndex(one => isSame(one, paper))
        // The new length less one is the index of the paper just added. Sheets on A4, A3 and A4
        // get the kinds 0, 1 and 0, and these indexes follow the order of the list that pageRules
        // receives.
        if (kind < 0) kind = papers.push(paper) - 1
        const elements = paperPages(screen, si, printed, { ...facts, page })
        for (const element of elements) element.classList.add(`paper-${kind}`)
        return elements
      }),
    )
    rules.textContent = pageRules(papers)
    // What a program has readied before gives way.
    for (const old of $$('#printArea, #sheetPageStyle')) old.remove()
    // If view was already in the page, the loop above took it out too, so both elements are put in
    // again here.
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
    // The pages stand before the dialog opens, so the beforeprint listener finds view connected
    // and does not build them again.
    if (build(jobOf(scope))) window.print()
    else {
      clear()
      toast(_t('Varaq boʻsh — chop etiladigan narsa yoʻq'))
    }
  }

  /** Asks in the dialog of the desktop shell which sheets are meant, where there are several. */
  async function printByShell(shell: NativePrint): Promise<void> {
    // This asks about the current sheet, while n counts the visible sheets that have something to
    // print. With three of those and a filled current sheet both scopes are offered; if the
    // current one is blank, just the whole book is.
    const hasCells = Boolean(planSheet(screen, screen.current))
    const n = visible().length
    if (n === 0) {
      toast(_t('Varaq boʻsh — chop etiladigan narsa yoʻq'))
      return
    }
    const here = { k: 'sheet', t: _t('Faqat shu varaq') }
    const all = { k: 'book', t: _t('Hamma varaqlar ({n})', { n }) }
    await PrintCenter.open({
      kind: 'sheet',
      name: docName(),
      scopes: hasCells ? (n > 1 ? [here, all] : []) : [all],
      getPdf: scope => pdfOf(jobOf(scope === 'book' ? 'book' : 'sheet'), shell),
      direct:
        hasCells && shell.direct
          ? options => withPages(jobOf('sheet'), async () => shell.direct?.(options))
          : undefined,
      fallback: () => print(hasCells ? 'sheet' : 'book'),
    })
  }

  function printCurrent(): void {
    const shell = native()?.print
    if (shell) void printByShell(shell)
    else print('sheet')
  }

  addEventListener('beforeprint', () => {
    // Printing started from the browser's own menu arrives here with no pages built. Pages that a
    // command has put up stay as they are.
    if (!view.isConnected) build(jobOf(wanted))
  })
  addEventListener('afterprint', () => {
    clear()
    wanted = 'sheet'
  })

  /** The pages stand for as long as a shell works on them. */
  async function withPages<Result>(
    job: Job,
    work: (paper: Paper) => Promise<Result>,
  ): Promise<Result | undefined> {
    const paper = build(job)
    try {
      // The await must stay inside the try: with a bare promise, clear would run while the work
      // still needs the pages. Without a paper the work is not started.
      return paper && (await work(paper))
    } finally {
      clear()
    }
  }

  /** A shell prints a whole job on one kind of paper: the sheets are printed apart, each on its own, and joined. */
  async function pdfOf({ sheets, pages }: Job, { pagePdf }: NativePrint): Promise<Uint8Array | undefined> {
    const files: Uint8Array[] = []
    for (const sheet of sheets) {
      const work = async ({ land }: Paper) => pagePdf?.({ landscape: land })
      // The job of one entry keeps the page total of the whole job and its own starting number, so
      // the numbering still fits once the files are joined.
      const file = await withPages({ sheets: [sheet], pages }, work)
      // One missing file gives up the whole document, so a PDF with gaps is not returned.
      if (!file) return undefined
      files.push(new Uint8Array(file))
    }
    return files.length > 1 ? joinPdfs(files) : files[0]
  }

  async function exportPdf(scope: Scope): Promise<void> {
    const job = jobOf(scope)
    const shell = native()?.print
    const [first, ...others] = job.sheets.map(({ printed }) => printed.plan.paper)
    // The route further down takes a single page size, that of the first paper. Mixed sizes
    // therefore go entry by entry, provided the shell can both make and save a PDF.
    if (first && shell?.pagePdf && shell.savePdf && !others.every(paper => isSame(paper, first))) {
      const data = await pdfOf(job, shell)
      if (data && (await shell.savePdf({ name: `${docName()}.pdf`, data }))) toast(_t('PDF saqlandi'))
      return
    }
    await savePdf(
      save =>
        withPages(job, ({ name, land, w, h: high }) => {
          // Pixels become inches, then millimetres, then microns: a side of one inch gives 25400.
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
  }

  publish({
    KelvaraSharePdf: async () => {
      const [share, pagePdf] = [native()?.share, nativePagePdf()]
      const pdf =
        share &&
        pagePdf &&
        (await withPages(jobOf('sheet'), async ({ land, w, h: high }) => {
          // Mils are thousandths of an inch, so a side of 8.5 inches gives 8500.
          const [wMils = 0, hMils = 0] = [w, high].map(px => Math.round((px / PX_PER_INCH) * 1000))
          return pagePdf(docName(), land, { wMils, hMils })
        }))
      if (share && pdf) await share(`${docName()}.pdf`, pdf)
      else await exportPdf('sheet')
    },
  })

  /** Asks which sheets are meant where there are several. */
  function choose(title: string, run: (scope: Scope) => unknown): void {
    // An edit that cannot be committed stops the command before any sheet is counted or offered.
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
      ...COMMON.print,
      run() {
        if (!PrintCenter.available()) choose(_t('Chop etish'), print)
        else if (screen.edit.commit()) printCurrent()
      },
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
        const { pageSetupDialog } = await import('./page-setup-dialog')
        const next = await pageSetupDialog(screen)
        if (!next) return
        // An accepted dialog redraws the breaks, and the answer 'print' goes on to print as well.
        breaks.show()
        if (next === 'print') printCurrent()
      },
    },
  }
}
