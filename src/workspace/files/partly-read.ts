// A damaged file, or one that a sheet has no room for, opens as a new document with what could be read. It is never
// tied to the file, so that nothing is written over it, and the record keeps the file's bytes.

import { $ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { showNotice } from '../store/notice-bar'
import type { DocRecord, PartlyRead } from '../store/types'
import { saveFile } from './file-io'

const NOTICE = 'partlyRead'

/** The fields of a record whose file was only read in part. */
export const partlyRead = (
  { importData: bytes = new ArrayBuffer(0), importExt: ext = '' }: DocRecord,
  text: string,
): { handle: null; partly: PartlyRead } => ({ handle: null, partly: { text, bytes, ext } })

/** Says what is missing, at every opening until the document has a file of its own. */
export function tellWhatIsMissing({ name = '', partly }: DocRecord): void {
  if (!partly) return
  const { text, bytes, ext } = partly
  const notice = showNotice(NOTICE, text, [
    {
      label: _t('Asl faylni saqlab olish'),
      run: () => void saveFile(`${name}.${ext}`, new Blob([bytes]), null, true),
    },
    { label: '×', title: _t('Yopish'), run: () => notice.remove() },
  ])
}

/** The document stands in a file of its own. */
export function forgetOriginal(record: DocRecord): void {
  delete record.partly
  $(`#${NOTICE}`)?.remove()
}
