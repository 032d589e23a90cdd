// The badge beside the document's name: the extension that Ctrl+S will write. A click opens the File menu,
// where the other formats are.

import { $, h } from '../../base/dom'
import { _t } from '../../texts/translate'
import { saveFormat } from '../services'

let extension = ''

/** Shows the extension; it may be known before the badge stands. */
export function setFormatBadge(ext?: string | null): void {
  extension = ext ?? ''
  const badge = $('.fmt-badge')
  if (badge && ext) badge.textContent = `.${ext}`
}

/** Opens the File menu as a press on its tab does. */
export function openFileMenu(): void {
  $('.tabs .file-tab')?.click()
}

export function startFormatBadge(): void {
  const format = saveFormat()
  const status = $('#saveStatus')
  if (!format || !status || $('.fmt-badge')) return
  const { ext } = format
  const saves = _t('Saqlash (Ctrl+S) — {name} (.{ext}): {apps}.', {
    name: _t(format.name),
    ext,
    apps: _t(format.apps),
  })
  status.before(
    h(
      'button',
      {
        type: 'button',
        class: 'fmt-badge no-print',
        title: `${saves}\n${_t('PDF va boshqa formatlar — «Fayl» menyusida.')}`,
        onclick: openFileMenu,
      },
      `.${extension || ext}`,
    ),
  )
}
