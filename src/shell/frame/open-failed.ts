// Says why a file did not open, and what the user can do about it.

import { h } from '../base/dom'
import { _t } from '../texts/translate'
import { modal } from '../ui/modal'

const DETAILS_LENGTH = 200

/** For an error thrown while a screen reads a file. An error marked `userMsg` already says what is needed. */
export function openFailed(error: unknown): Promise<boolean | null> {
  const { message, userMsg } = (error ?? {}) as { message?: unknown; userMsg?: unknown }
  const text = String(message ?? error ?? '')
  const body = h('div', { class: 'open-failed' }, userMsg ? h('p', null, text) : explain(text))
  return modal(_t('Faylni ochib boʻlmadi'), body)
}

function explain(message: string): HTMLElement[] {
  if (/parol|password|encrypt/i.test(message))
    return [
      _t('Bu fayl parol bilan himoyalangan. Kelvara parolli fayllarni hozircha ocha olmaydi.'),
      _t('Faylni yaratgan dasturda (masalan, Word yoki Excel) parolni olib tashlab, qaytadan saqlang.'),
    ].map(text => h('p', null, text))
  const lines = [
    _t(
      'Fayl ichidagi maʼlumotni oʻqib boʻlmadi. Fayl buzilgan yoki toʻliq yuklab olinmagan boʻlishi mumkin.',
    ),
    _t(
      'Faylni qaytadan yuklab oling yoki yuborgan odamdan uni qayta yuborishini soʻrang. Boshqa dasturda ochilsa, undan .docx, .xlsx yoki .pptx qilib saqlab koʻring.',
    ),
  ].map(text => h('p', null, text))
  if (message)
    lines.push(
      h('p', { class: 'muted small' }, _t('Tafsilot: {msg}', { msg: message.slice(0, DETAILS_LENGTH) })),
    )
  return lines
}
