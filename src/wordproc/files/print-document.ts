// The ways to paper and to PDF: the shell's own where there is one, else the print dialog of the browser.

import { savePdf } from '../../editor/save-pdf'
import { MM_PER_INCH } from '../../office/paper-sizes'
import { PrintCenter } from '../../print/center/late-center'
import { pageDims } from '../../richtext/model/page-settings'
import { native, nativePagePdf } from '../../shell/base/native'
import { COMMON } from '../../shell/frame/common-commands'
import { showDecimal } from '../../shell/texts/decimals'
import { _t } from '../../shell/texts/translate'
import { confirm } from '../../shell/ui/modal'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { currentPage } from '../layout/page-view'
import { type Printing, paperMm } from '../layout/sheets/print'
import { leastLetters } from '../layout/wide-tables'

/** In points. */
const READABLE = 6

export interface PrintingOut {
  commands: CommandTable
  /** Hands the document as a PDF to the phone's share sheet. */
  sharePdf(): Promise<void>
}

/**
 * The ways out share one pattern: ask about tables that became too small, then produce the pages
 * inside withPrint or leave them to the browser's dialog.
 */
export function createPrintingOut(
  editor: Editor,
  { withPrint }: Printing,
  docName: () => string,
): PrintingOut {
  // A function, not a value, because the orientation can change after this object is made.
  const isLandscape = () => editor.settings.orient === 'landscape'

  /** False when the user thinks again: a table became too small to be read, as it had to fit its paper. */
  async function isReadable(): Promise<boolean> {
    const size = leastLetters(editor.root)
    // Undefined leaves nothing to ask about, and exactly 6 pt still passes without a question.
    if (size === undefined || size >= READABLE) return true
    return confirm(
      _t('Jadval juda kichik'),
      _t(
        'Jadval qogʻozga sigʻishi uchun kichraytirildi: harflari {n} pt boʻladi, ularni oʻqish qiyin. Qogʻozni yonlama yoki kattaroq qilish yordam beradi. Shunday davom etilsinmi?',
        { n: showDecimal(Math.round(size * 10) / 10) },
      ),
      _t('Davom etish'),
    )
  }

  async function exportPdf(): Promise<void> {
    if (!(await isReadable())) return
    // CSS counts 96 px to the inch, so 96 px become 25.4 mm and then 25 400 microns.
    const [widthMicrons, heightMicrons] = pageDims(editor.settings).map(px => (px / 96) * MM_PER_INCH * 1000)
    const options = { landscape: isLandscape(), pageSize: editor.settings.size, widthMicrons, heightMicrons }
    // The name is read inside the callback, so it is the one that stands when saving starts.
    return savePdf(
      save => withPrint(() => save({ name: `${docName()}.pdf`, ...options })),
      () => window.print(),
    )
  }

  async function sharePdf(): Promise<void> {
    const [bridge, pagePdf] = [native(), nativePagePdf()]
    // Sharing needs both the bridge's share and a maker of PDFs; if either is absent, the document
    // goes the way of exportPdf.
    if (bridge?.share && pagePdf) {
      if (!(await isReadable())) return
      // Thousandths of an inch, in whole numbers: a width of 210 mm gives 210 / 25.4 × 1000,
      // rounded to 8268.
      const [wMils = 0, hMils = 0] = paperMm(editor).map(mm => Math.round((mm / MM_PER_INCH) * 1000))
      const pdf = await withPrint(async () => pagePdf(docName(), isLandscape(), { wMils, hMils }))
      // With no PDF in hand the function doesn't end here but goes on to the export below.
      if (pdf) {
        await bridge.share(`${docName()}.pdf`, pdf)
        return
      }
    }
    await exportPdf()
  }

  async function print(): Promise<void> {
    if (!(await isReadable())) return
    const shell = native()?.print
    // The print centre opens only where the shell can print and the centre is available; otherwise
    // the browser's dialog does the work.
    if (!shell || !PrintCenter.available()) {
      window.print()
      return
    }
    await PrintCenter.open({
      kind: 'doc',
      name: docName(),
      // Page and PDF are given as functions, so they follow the document as it is when they are
      // called; the name above is fixed on opening.
      current: () => currentPage(editor),
      // A shell without pagePdf yields undefined here instead of throwing.
      getPdf: () => withPrint(async () => shell.pagePdf?.({ landscape: isLandscape() })),
      direct: shell.direct && (options => withPrint(async () => shell.direct?.(options))),
      fallback: () => window.print(),
    })
  }

  return {
    commands: {
      print: {
        ...COMMON.print,
        run: print,
      },
      exportPdf: { label: 'PDF sifatida', icon: 'pdf', inReadOnly: true, run: exportPdf },
    },
    sharePdf,
  }
}
