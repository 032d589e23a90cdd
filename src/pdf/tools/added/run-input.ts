// Builds the document that the home screen asked for: several files in one, or pictures as pages.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import type { RecordOf, ToolInput } from '../../../workspace/store/types'
import { pdfWriter } from '../../lib/writer'
import { appendDocument } from '../join/merge'
import { underProgress } from '../progress'
import { loadForeign } from './foreign'
import { documentOfPictures, isPicture, type PictureSize } from './picture-pages'

export interface Made {
  bytes: Uint8Array
  /** How many files went in. */
  merged: number
}

export const isPdf = ({ name, type }: { name: string; type: string }): boolean =>
  type === 'application/pdf' || /\.pdf$/i.test(name)

/** Null when nothing came of it; the user has seen why. */
export async function runInput({ name, toolInput }: RecordOf<'pdf'>): Promise<Made | null> {
  if (!toolInput) return null
  const { kind } = toolInput
  // Taken out of the record: what has been read can go from memory.
  const files = toolInput.files.splice(0).filter(kind === 'images' ? isPicture : isPdf)
  const count = files.length
  try {
    const bytes =
      kind === 'images' ? await ofPictures(files.map(({ data }) => new Blob([data]))) : await merged(files)
    return bytes && { bytes, merged: kind === 'merge' ? count : 1 }
  } catch (error) {
    console.warn('The files were not put together', error)
    // The page goes back home next, and a notice with it.
    await modal(name ?? 'PDF', h('p', null, (error as Error).message))
    return null
  }
}

async function merged(files: ToolInput['files']): Promise<Uint8Array | null> {
  if (files.length < 2) return files[0] ? new Uint8Array(files[0].data) : null
  return underProgress(_t('Birlashtirilmoqda'), async tell => {
    const { PDFDocument } = await pdfWriter()
    const all = await PDFDocument.create()
    const count = files.length
    for (let next = files.shift(); next; next = files.shift()) {
      await tell(count - files.length - 1, count, next.name)
      const one = await loadForeign(new Uint8Array(next.data), next.name)
      // A document that lacks one of the files would look whole.
      if (!one) return null
      await appendDocument(all, one, next.name)
    }
    return all.getPageCount() > 0 ? all.save({ updateFieldAppearances: false }) : null
  })
}

async function ofPictures(pictures: readonly Blob[]): Promise<Uint8Array | null> {
  const size = pictures.length > 0 ? await askSize() : null
  return size && documentOfPictures(pictures, size)
}

export const askSize = (): Promise<PictureSize | null> =>
  modal<PictureSize | null>(_t('Rasmlardan PDF'), h('p', null, _t('Sahifalar qanday boʻlsin?')), [
    { label: _t('Bekor qilish'), value: null },
    { label: _t('Rasm oʻlchamida'), value: 'own' },
    { label: _t('A4 sahifada'), value: 'a4', primary: true },
  ])
