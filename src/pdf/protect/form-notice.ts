// Some forms are built in a way that can only be shown. Whoever opens one learns it before he looks for the fields.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import type { PdfDocument } from '../lib/engine'
import type { PdfScreen } from '../screen/screen'

/** Fields that stand in the form's second description alone. */
async function hasOnlyXfa(pdf: PdfDocument): Promise<boolean> {
  const { info } = await pdf.getMetadata().catch(() => ({ info: {} }))
  const { IsXFAPresent, IsAcroFormPresent } = info as { IsXFAPresent?: boolean; IsAcroFormPresent?: boolean }
  return IsXFAPresent === true && !IsAcroFormPresent
}

export function startFormNotice(screen: PdfScreen): void {
  let told = false
  screen.on('opened', async () => {
    const { file } = screen
    if (told || !file || !(await hasOnlyXfa(file.pdf)) || screen.file !== file) return
    told = true
    const text = _t(
      'Bu PDF XFA formatidagi forma. Kelvara uni oddiy sahifa sifatida koʻrsatadi, maydonlarni toʻldirib boʻlmasligi mumkin. Toʻldirish kerak boʻlsa, formani yuborgan tashkilotdan oddiy PDF (AcroForm) yoki Word variantini soʻrang.',
    )
    void modal(_t('XFA forma'), h('p', null, text))
  })
}
