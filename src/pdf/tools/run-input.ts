// Builds the document that the home screen asked for: several files in one, or pictures as pages.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { RecordOf, ToolInput } from '../../workspace/store/types'
import { pdfWriter } from '../lib/writer'
import { loadForeign } from './foreign'
import { appendDocument } from './merge'
import { documentOfPictures, isPicture, type PictureSize } from './picture-pages'
import { underProgress } from './progress'

export interface Made {
  bytes: Uint8Array
  /** How many files went in. */
  merged: number
}

export const isPdf = ({ name, type }: { name: string; type: string }): boolean =>
  type === 'application/pdf' || /\.pdf$/i.test(name)

/** Null when nothing came of it; the user has seen why. */
export async function runInput({ toolInput }: RecordOf<'pdf'>): Promise<Made | null> {
  if (!toolInput) return null
  const { kind, files } = toolInput
  try {
    const bytes =
      kind === 'images'
        ? await ofPictures(files.filter(isPicture).map(({ data }) => new Blob([data])))
        : await merged(files.filter(isPdf))
    // Pictures count as 1 however many there were; null bytes pass through as null.
    return bytes && { bytes, merged: kind === 'merge' ? files.filter(isPdf).length : 1 }
  } catch (error) {
    // A cancelled merge doesn't come here: underProgress has already turned it into null, so no
    // message follows.
    console.warn('The files were not put together', error)
    toast((error as Error).message, 5000)
    return null
  }
}

async function merged(files: ToolInput['files']): Promise<Uint8Array | null> {
  const [first] = files
  if (!first) return null
  // A single file keeps its bytes as they are, without being loaded or written anew.
  if (files.length === 1) return new Uint8Array(first.data)
  return underProgress(_t('Birlashtirilmoqda'), async tell => {
    const { PDFDocument } = await pdfWriter()
    const all = await PDFDocument.create()
    for (const [index, { name, data }] of files.entries()) {
      // Throws once the user has cancelled, so that no further file is loaded. The index counts
      // files already done: with three files the bar stands at 0, 33 and 67.
      await tell(index, files.length, name)
      const one = await loadForeign(new Uint8Array(data), name)
      // A file that gives no document is passed over, and the rest still go in, in their given
      // order.
      if (one) await appendDocument(all, one)
    }
    // With every file passed over there are no pages, and save would add an empty one by itself;
    // null avoids such a document.
    return all.getPageCount() > 0 ? all.save({ updateFieldAppearances: false }) : null
  })
}

async function ofPictures(pictures: readonly Blob[]): Promise<Uint8Array | null> {
  // Without pictures nothing is asked, and null comes back just as when the question is cancelled.
  const size = pictures.length > 0 ? await askSize() : null
  return size && documentOfPictures(pictures, size)
}

export const askSize = (): Promise<PictureSize | null> =>
  modal<PictureSize | null>(_t('Rasmlardan PDF'), h('p', null, _t('Sahifalar qanday boʻlsin?')), [
    { label: _t('Bekor qilish'), value: null },
    { label: _t('Rasm oʻlchamida'), value: 'own' },
    { label: _t('A4 sahifada'), value: 'a4', primary: true },
  ])
