// The colour of the save status. Whoever saves only writes a text; its wording tells the state.

import { $ } from '../../base/dom'
import { source } from '../../texts/translate'

export type SaveState = 'ok' | 'busy' | 'warn' | 'err' | ''

/** The state that a text tells, in whichever language it is shown. */
export function statusState(text: string): SaveState {
  const uzbek = source(text).toLowerCase()
  const has = (...parts: string[]) => parts.some(part => uzbek.includes(part))
  if (has('xato')) return 'err'
  if (has('emas)', 'boʻlmadi', 'band?', 'saqlanmagan', 'oʻchirilgan')) return 'warn'
  if (has('...', '…', 'moqda')) return 'busy'
  return has('saqlandi', 'olindi') || uzbek.startsWith('fayl:') ? 'ok' : ''
}

export function startSaveStatus(): void {
  const status = $('#saveStatus')
  if (!status) return
  const update = () => {
    const state = statusState(status.textContent?.trim() ?? '')
    if (status.dataset.state !== state) status.dataset.state = state
  }
  update()
  new MutationObserver(update).observe(status, { childList: true, characterData: true, subtree: true })
}
