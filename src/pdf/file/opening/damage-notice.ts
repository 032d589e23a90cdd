// A damaged file opens with what can be read of it. Its reader learns that something is missing: an empty table looks like
// one that was never filled in.
import { _t } from '../../../shell/texts/translate'
import { showNotice } from '../../../workspace/store/notice-bar'
import { onPartMissing } from '../../lib/engine'

export function startDamageNotice(): void {
  let isTold = false
  onPartMissing(() => {
    if (isTold) return
    isTold = true
    const text = _t(
      'PDF fayl buzilgan: ayrim qismlari oʻqilmadi. Sahifalarda matn, rasm yoki maydon yetishmasligi mumkin.',
    )
    const notice = showNotice('pdfDamaged', text, [
      { label: '×', title: _t('Yopish'), run: () => notice.remove() },
    ])
  })
}
