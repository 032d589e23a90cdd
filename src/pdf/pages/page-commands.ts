// What one does with single pages while reading: turning and deleting the current one, adding others.
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { pickFiles } from '../../workspace/files/pick-files'
import { changeFile } from '../file/change-file'
import { loadForWriting, pdfWriter } from '../lib/writer'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { append } from '../tools/added/dropped'
import { isPicture } from '../tools/added/picture-pages'
import { isPdf } from '../tools/added/run-input'
import { attempt } from '../tools/attempt'
import { arranged, type PlacedPage } from './arrange'

export const PDF_FILES = 'application/pdf,.pdf'
export const PICTURE_FILES = 'image/*'

/**
 * Turning, deleting and the empty page go through `change` below, while picked files go to
 * `append`.
 */
export const pageCommands: PdfCommands = {
  pageLeft: {
    label: 'Joriy sahifani chapga burish',
    short: 'Chapga##turn',
    icon: 'rotCcw',
    run: screen => turn(screen, -90),
  },
  pageRight: {
    label: 'Joriy sahifani oʻngga burish',
    short: 'Oʻngga##turn',
    icon: 'rotCw',
    run: screen => turn(screen, 90),
  },
  pageDelete: {
    label: 'Joriy sahifani oʻchirish',
    short: 'Oʻchirish',
    icon: 'trash',
    run: deleteCurrent,
  },
  addPdf: {
    label: 'PDF qoʻshish (birlashtirish)',
    short: 'PDF qoʻshish',
    icon: 'mergeP',
    run: screen => addFiles(screen, PDF_FILES),
  },
  addPicture: { label: 'Rasm qoʻshish', icon: 'image', run: screen => addFiles(screen, PICTURE_FILES) },
  addPage: {
    label: 'Boʻsh sahifa',
    tip: 'Joriy sahifadan keyin boʻsh sahifa qoʻshish',
    icon: 'newfile',
    run: addEmpty,
  },
}

/**
 * The order as it is, counted from 0. The commands alter this list and have the document arranged
 * by it.
 */
const all = ({ view }: PdfScreen): PlacedPage[] => view.pages.map((_, page) => ({ page }))

function turn(screen: PdfScreen, degrees: number): Promise<unknown> {
  const { current } = screen.view
  // `current` counts from 1 and `page` from 0: with page 3 in view, the entry with `page` 2 gets
  // the turn.
  const order = all(screen).map(place => (place.page === current - 1 ? { ...place, turn: degrees } : place))
  return change(screen, _t('Sahifani burish'), plain => arranged(plain, order), current)
}

async function deleteCurrent(screen: PdfScreen): Promise<void> {
  const { current, pages } = screen.view
  if (!screen.file) return
  // Without this the order would be empty and the document would have no page left.
  if (pages.length === 1) return toast(_t('Yagona sahifani oʻchirib boʻlmaydi'), 3000)
  const order = all(screen).filter(({ page }) => page !== current - 1)
  // The page to show afterwards. Deleting page 2 of 5 shows the new page 2, the one that followed;
  // deleting page 5 shows page 4, now the last.
  const next = Math.min(current, order.length)
  const deleted = await change(screen, _t('Sahifani oʻchirish'), plain => arranged(plain, order), next)
  // Nothing was deleted, so there is nothing to tell or to take back.
  if (!deleted) return
  // A phone has no Ctrl+Z to offer, so the hint names the menu there.
  const text = isPhone()
    ? '{n}-sahifa oʻchirildi. Qaytarish: Sahifalar → Bekor qilish'
    : '{n}-sahifa oʻchirildi. Qaytarish: Ctrl+Z'
  // `current` was read before the change, so this is the number the page had when it was deleted.
  toast(_t(text, { n: current }), 3500)
}

/** As large as the page before it is seen. */
function addEmpty(screen: PdfScreen): Promise<unknown> {
  const { current } = screen.view
  const insert = async (plain: Uint8Array) => {
    const document = await loadForWriting(plain)
    // `getPage` and `insertPage` count from 0. With page 3 in view, page 2 is read and the new one
    // goes in at 3, which makes it the fourth; `current + 1` then shows it.
    const before = document.getPage(current - 1)
    const { width, height } = before.getCropBox()
    const page = document.insertPage(current, [width, height])
    // The crop box is measured before rotation, so without the same rotation a page seen lying
    // would get an upright one behind it.
    page.setRotation(before.getRotation())
    const { PDFName } = await pdfWriter()
    // UserUnit scales the units of a page. Without it, equal numbers would give a page of another
    // size.
    const unit = before.node.get(PDFName.of('UserUnit'))
    if (unit) page.node.set(PDFName.of('UserUnit'), unit)
    return document.save({ updateFieldAppearances: false })
  }
  return change(screen, _t('Sahifa qoʻshish'), insert, current + 1)
}

async function addFiles(screen: PdfScreen, accept: string): Promise<void> {
  if (!screen.file) return
  const files = await pickFiles(accept)
  // The file dialog's filter is only a hint to the browser, so the kind of each file is checked
  // here. PDFs are tested first, so no file counts twice, and other kinds are left out.
  const pdfs = files.filter(isPdf)
  const pictures = files.filter(file => !isPdf(file) && isPicture(file))
  if (pdfs.length + pictures.length > 0) await attempt(() => append(screen, pdfs, pictures))
}

/**
 * Gives back what `attempt` gives, which `deleteCurrent` uses to tell whether the change was made.
 */
const change = (
  screen: PdfScreen,
  why: string,
  tool: (plain: Uint8Array) => Promise<Uint8Array>,
  page: number,
) => attempt(() => changeFile(screen, why, tool, { page }))
