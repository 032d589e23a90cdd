// The ways to paper and to PDF: the shell's own where there is one, else the print dialog of the browser.

import { dims } from '../../deck/size'
import { savePdf } from '../../editor/save-pdf'
import { PrintCenter } from '../../print/center/late-center'
import { type NativePrint, native, nativePagePdf } from '../../shell/base/native'
import { publish } from '../../shell/base/publish'
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { createPrintView, printedSlides } from './print-view'
import { PRINT_MODES, type PrintMode, slidesOnPage } from './sheets'

const MICRONS_PER_INCH = 25_400

/**
 * A function, so that the labels are translated when they are shown and not once at the start.
 */
const modeLabels = (): Readonly<Record<PrintMode, string>> => ({
  slides: _t('Slaydlar'),
  notes: _t('Eslatmali sahifalar'),
  h2: _t('Tarqatma: 2 tadan'),
  h3: _t('Tarqatma: 3 tadan (qator bilan)'),
  h6: _t('Tarqatma: 6 tadan'),
  h9: _t('Tarqatma: 9 tadan'),
})

/** Starts to answer the browser's own print command too. */
export function startPrinting(stage: Stage, docName: () => string): CommandTable {
  // All ways to paper share this one view, and each build replaces the pages of the one before.
  const view = createPrintView()
  /** The last one asked for: a print that is started outside gives the same. */
  let mode: PrintMode = 'slides'

  const build = () => {
    // Text editing ends before the deck is read for the pages.
    stage.hooks.endText()
    view.build(stage.deck, mode, docName())
  }
  // Our own print has its pages standing already, and they must not be built again after the wait
  // for fonts and pictures. Only a print started outside is built here, and the event can't wait
  // for those.
  addEventListener('beforeprint', () => view.stands || build())
  addEventListener('afterprint', view.clear)

  async function print(wanted: PrintMode): Promise<void> {
    // Set first, since build reads it. The pages aren't cleared here: afterprint does that.
    mode = wanted
    build()
    await view.ready()
    window.print()
  }

  /** The pages stand for as long as a shell works on them. */
  async function withPages<Result>(work: () => Promise<Result>): Promise<Result> {
    build()
    try {
      // The work starts only after the wait for letters and pictures, and the pages go away even
      // when it fails.
      await view.ready()
      return await work()
    } finally {
      view.clear()
    }
  }

  /** Slides mostly lie; from files some stand. */
  function isLandscape(): boolean {
    const [width, height] = dims(stage.deck)
    // Notes and handouts are laid out on upright A4, whatever the shape of the slides.
    return mode === 'slides' && width > height
  }

  /** The page that the current slide is printed on, counted from 1; none for a hidden slide. */
  function currentPage(): number | undefined {
    const slide = stage.deck.slides[stage.cur]
    const at = slide ? printedSlides(stage.deck).indexOf(slide) : -1
    // The place is counted among the printed slides, not in the deck. With six on a page, the
    // eighth printed slide has index 7, and 7 / 6 rounded down, plus 1, is page 2.
    return at < 0 ? undefined : Math.floor(at / slidesOnPage(mode)) + 1
  }

  function printByShell(shell: NativePrint): Promise<void> {
    const labels = modeLabels()
    return PrintCenter.open({
      kind: 'slides',
      name: docName(),
      scopes: PRINT_MODES.map(k => ({ k, t: labels[k] })),
      current: currentPage,
      getPdf(scope) {
        // An unknown scope falls back to slides. The mode must be set before withPages, because
        // both build and isLandscape read it.
        mode = PRINT_MODES.find(one => one === scope) ?? 'slides'
        return withPages(async () => shell.pagePdf?.({ landscape: isLandscape() }))
      },
      direct:
        shell.direct &&
        (options => {
          // Direct printing takes slides only, whatever was asked for before.
          mode = 'slides'
          return withPages(async () => shell.direct?.(options))
        }),
      fallback: () => void print(mode),
    })
  }

  async function exportPdf(wanted: PrintMode): Promise<void> {
    mode = wanted
    // At 96 px to the inch, 1280 by 720 px gives about 338,667 by 190,500 microns.
    const [width = 0, height = 0] = dims(stage.deck).map(px => (px / 96) * MICRONS_PER_INCH)
    // The handouts have no entry of their own and get the last ending. The empty one for slides is
    // kept, since ?? replaces only null and undefined.
    const added = { slides: '', notes: ` (${_t('eslatmalar')})` }[mode as string] ?? ` (${_t('tarqatma')})`
    const name = `${docName()}${added}.pdf`
    const paper =
      mode === 'slides'
        ? { landscape: isLandscape(), widthMicrons: width, heightMicrons: height }
        : { landscape: false }
    // The first function keeps the pages standing while the file is made; the second goes to the
    // browser's dialog instead.
    await savePdf(
      save => withPages(() => save({ name, ...paper })),
      () => void print(wanted),
    )
  }

  publish({
    KelvaraSharePdf: async () => {
      // Sharing needs both the bridge's share and a page PDF. If either is missing, or no PDF
      // comes back, the slides are exported as a file instead.
      const [bridge, pagePdf] = [native(), nativePagePdf()]
      const pdf = pagePdf && bridge?.share && (await withPages(async () => pagePdf(docName(), isLandscape())))
      if (pdf) await bridge.share?.(`${docName()}.pdf`, pdf)
      else await exportPdf('slides')
    },
  })

  return {
    print: {
      ...COMMON.print,
      run() {
        // With a shell's printing the print center opens and offers the kinds as scopes; without
        // one, a menu offers the same kinds and each goes to the browser's dialog.
        const shell = native()?.print
        if (shell) return printByShell(shell)
        const labels = modeLabels()
        const rows = PRINT_MODES.map(one => ({ label: labels[one], action: () => void print(one) }))
        menu(null, [{ header: _t('Chop etish turi') }, ...rows], {
          x: innerWidth / 2 - 120,
          y: 120,
          focus: true,
        })
      },
    },
    exportPdf: { label: 'PDF sifatida', icon: 'pdf', inReadOnly: true, run: () => exportPdf('slides') },
    exportNotes: {
      label: 'PDF: eslatmali sahifalar',
      icon: 'pdf',
      inReadOnly: true,
      run: () => exportPdf('notes'),
    },
    exportHandout: {
      label: 'PDF: tarqatma (6 slayd bir varaqda)',
      icon: 'pdf',
      inReadOnly: true,
      run: () => exportPdf('h6'),
    },
  }
}
