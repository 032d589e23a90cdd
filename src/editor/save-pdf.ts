// What prints as a PDF file: saved by the shell where there is one, else through the print dialog of the browser.
import { native, type PrintToPdf } from '../shell/base/native'
import { _t } from '../shell/texts/translate'
import { toast } from '../shell/ui/toast'

/** `withPages` lets the pages stand while they are saved, and says what they are. */
export async function savePdf(
  withPages: (save: (job: PrintToPdf) => Promise<unknown>) => Promise<unknown>,
  print: () => void,
): Promise<void> {
  const bridge = native()
  if (!bridge?.printToPDF) {
    toast(_t('Chop etish oynasida «PDF sifatida saqlash»ni tanlang'), 4000)
    // The print dialog would hide the notice.
    setTimeout(print, 300)
    return
  }
  if (await withPages(async job => bridge.printToPDF?.(job))) toast(_t('PDF saqlandi'))
}
