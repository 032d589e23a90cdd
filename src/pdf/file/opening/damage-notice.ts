// A damaged file opens with what can be read of it. Its reader learns that something is missing: an empty table looks like
// one that was never filled in.
import { _t } from '../../../shell/texts/translate'
import { showNotice } from '../../../workspace/store/notice-bar'
import { onPartMissing } from '../../lib/engine'
import type { PdfScreen } from '../../screen/screen'
import { hasHoles } from './holes'

export function startDamageNotice(screen: PdfScreen): void {
  let isTold = false
  const tell = (): void => {
    if (isTold) return
    isTold = true
    const text = _t(
      'PDF fayl buzilgan: ayrim qismlari oʻqilmadi. Sahifalarda matn, rasm yoki maydon yetishmasligi mumkin.',
    )
    const notice = showNotice('pdfDamaged', text, [
      { label: '×', title: _t('Yopish'), run: () => notice.remove() },
    ])
  }
  onPartMissing(tell)
  let isAsked = false
  screen.on('opened', async () => {
    // Later states of the file have the same holes.
    if (isAsked || !screen.file) return
    isAsked = true
    if (await hasHoles(screen.file.bytes, screen.file.isProtected)) tell()
  })
}
