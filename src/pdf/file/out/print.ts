// Printing: all pages are drawn first, so that no sheet comes out blank.
import { PrintCenter } from '../../../print/center/print-center'
import { paperPictures } from '../../../print/pictures/paper-pictures'
import { nativePrintPdf } from '../../../shell/base/native'
import { _t } from '../../../shell/texts/translate'
import { confirm } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { decryptPdf } from '../../crypt/decrypt'
import { isProtected } from '../../crypt/security'
import { drawPage } from '../../drawing/draw-page'
import type { PdfDocument, PdfPage } from '../../lib/engine'
import { loadForWriting } from '../../lib/writer'
import type { PdfScreen } from '../../screen/screen'
import { flattenForPrint } from '../../tools/flatten/flatten'
import { openAsSeen } from '../../tools/flatten/open-as-seen'
import { progress } from '../../tools/progress'
import { nameOf } from '../name'
import { picturesOfPages } from '../picture-copy'
import { protectedAgain, snapshot, written } from './output'

const DOTS_PER_INCH = 150
const LIMITS = { density: 1, pixels: 12_000_000 }

/**
 * The work is taken once at the start, so marks made later are not on paper. It then goes one of
 * three ways: the print center where there is one, else the native printing of a phone, else the
 * dialog of the browser with drawn pages.
 */
export async function printPdf(screen: PdfScreen): Promise<void> {
  const work = snapshot(screen)
  if (!work) return
  const { password } = work.file
  const { protection } = screen
  // Null means that the user refused a question in `written`. The file is then printed as it was
  // opened, without the unsaved work.
  const bytes = async () => (await written(screen, work, _t('Chop etish'))) ?? work.file.bytes
  if (PrintCenter.available()) {
    await PrintCenter.open({
      kind: 'pdf',
      name: nameOf(screen),
      current: () => screen.view.current,
      getPdf: async () => printable(await bytes(), password),
      // A known lock is put back without a question. The user is asked only when the file is
      // protected and its lock is not known; a refusal gives null instead of a copy.
      protect: async pdf =>
        protection || !work.file.isProtected || (await mayBeOpen()) ? protectedAgain(pdf, protection) : null,
      fallback: () => void told(async () => printPictures(await bytes(), password)),
    })
    return
  }
  // Other dialogs make files, too, and know nothing of passwords.
  if ((protection ? protection.password : work.file.isProtected) && !(await mayBeOpen())) return
  await told(async () => {
    const onPhone = nativePrintPdf()
    if (!onPhone) return printPictures(await bytes(), password)
    const whole = await bytes()
    if (isProtected(whole)) toast(_t('Chop etishga tayyorlanmoqda...'), 2500)
    await onPhone(`${nameOf(screen)}.pdf`, await printable(whole, password))
  })
}

const mayBeOpen = (): Promise<boolean> =>
  confirm(
    _t('Chop etish'),
    _t(
      'Bu PDF himoyalangan. Chop etish oynasida «PDF sifatida saqlash» tanlansa, nusxa parolsiz boʻladi — uni istalgan kishi ocha oladi. Davom etilsinmi?',
    ),
    _t('Davom etish'),
  )

/**
 * Errors end here as a toast, so the returned promise still resolves. The fallback above relies on
 * that, since it drops the promise with `void`.
 */
async function told(print: () => Promise<unknown>): Promise<void> {
  try {
    await print()
  } catch (error) {
    console.error(error)
    toast(_t('Chop etib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
  }
}

/**
 * For those who print whole files: in plain, with marks and fields as a part of the pages, since they often leave them
 * out. What can't be taken apart becomes pictures of its pages.
 */
async function printable(bytes: Uint8Array, password: string | undefined): Promise<Uint8Array> {
  try {
    // When decryptPdf gives nothing, the closed bytes go on, and whatever then throws leads to the
    // pictures below.
    const plain = isProtected(bytes) ? ((await decryptPdf(bytes, password)) ?? bytes) : bytes
    const document = await loadForWriting(await flattenForPrint(plain))
    return await document.save({ addDefaultPage: false, updateFieldAppearances: false })
  } catch (error) {
    console.warn('The pages are printed as pictures', error)
    return picturesOfPages(bytes, password)
  }
}

/** For the dialog of the browser. */
async function printPictures(bytes: Uint8Array, password: string | undefined): Promise<void> {
  const pdf = await openAsSeen(bytes, password)
  if (!pdf) return
  try {
    await printPages(pdf)
  } finally {
    // Runs also after an error, but not before printPages has ended, because its pages are drawn
    // from this document.
    await pdf.loadingTask.destroy()
  }
}

async function printPages(pdf: PdfDocument): Promise<void> {
  const step = progress(_t('Chop etishga tayyorlanmoqda'))
  const draw = async (page: PdfPage) => {
    // A PDF has 72 units to the inch, so the scale is 150 / 72, about 2.08: an A4 page of 595 by
    // 842 units becomes about 1240 by 1754 pixels.
    const viewport = page.getViewport({ scale: DOTS_PER_INCH / 72 })
    const { surface, done } = await drawPage(page, viewport, LIMITS, { fields: true })
    // The surface exists before the drawing on it is finished; without this wait a page could be
    // handed on half drawn.
    await done
    return surface
  }
  try {
    const pictures = await paperPictures(pdf, draw, page => step.set(page, pdf.numPages))
    step.close()
    await untilPrinted().finally(pictures.remove)
  } finally {
    // Closes the progress when drawing fails. After a success this is the second call, as it was
    // closed before the dialog opened.
    step.close()
  }
}

/** Some browsers go on while their dialog is open: the pages have to stay until it is done. */
const untilPrinted = (): Promise<unknown> =>
  new Promise(resolve => {
    // The listener has to come first: where print() blocks, `afterprint` fires before it returns,
    // and a later listener would wait forever.
    addEventListener('afterprint', resolve, { once: true })
    window.print()
  })
