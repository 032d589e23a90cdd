// The ways to paper and to PDF: the shell's own where there is one, else the print dialog of the browser.
import { native, nativePagePdf } from '../../shell/start/native'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { type Printing, paperMm } from '../layout/sheets/print'
import { pageDims } from '../model/page-settings'

const MM_PER_INCH = 25.4

export interface PrintingOut {
  commands: CommandTable
  /** Hands the document as a PDF to the phone's share sheet. */
  sharePdf(): Promise<void>
}

export function createPrintingOut(
  editor: Editor,
  { withPrint }: Printing,
  docName: () => string,
): PrintingOut {
  const isLandscape = () => editor.settings.orient === 'landscape'

  async function exportPdf(): Promise<void> {
    const bridge = native()
    if (!bridge?.printToPDF) {
      toast(_t('Chop etish oynasida "PDF sifatida saqlash"ni tanlang'), 4000)
      // The print dialog would hide the notice.
      setTimeout(() => window.print(), 300)
      return
    }
    const [widthMicrons, heightMicrons] = pageDims(editor.settings).map(px => (px / 96) * MM_PER_INCH * 1000)
    const options = { landscape: isLandscape(), pageSize: editor.settings.size, widthMicrons, heightMicrons }
    const saved = await withPrint(async () => bridge.printToPDF?.({ name: `${docName()}.pdf`, ...options }))
    if (saved) toast(_t('PDF saqlandi'))
  }

  async function sharePdf(): Promise<void> {
    const [bridge, pagePdf] = [native(), nativePagePdf()]
    if (bridge?.share && pagePdf) {
      const [wMils = 0, hMils = 0] = paperMm(editor).map(mm => Math.round((mm / MM_PER_INCH) * 1000))
      const pdf = await withPrint(async () => pagePdf(docName(), isLandscape(), { wMils, hMils }))
      if (pdf) {
        await bridge.share(`${docName()}.pdf`, pdf)
        return
      }
    }
    await exportPdf()
  }

  return {
    commands: {
      print: {
        label: 'Chop etish',
        icon: 'print',
        keys: 'Ctrl+P',
        alsoKeys: ['Ctrl+Shift+P'],
        keysIn: 'page',
        inReadOnly: true,
        run: () => window.print(),
      },
      exportPdf: { label: 'PDF sifatida', icon: 'pdf', inReadOnly: true, run: exportPdf },
    },
    sharePdf,
  }
}
