// A file dropped anywhere on the page opens.

import { h } from '../../shell/base/dom'
import { openFailed } from '../../shell/frame/open-failed'
import { startFileDrop } from '../../shell/input/file-drop'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { importFile } from './opening'

/** Shown over the page while files are dragged across it. */
export const dropHint = (): HTMLElement =>
  h(
    'div',
    { class: 'drop-hint', 'aria-hidden': 'true' },
    h('div', null, h('span', { html: icon('folder') }), _t('Faylni shu yerga tashlang')),
  )

export function startDropping(): void {
  startFileDrop({
    hover: on => document.body.classList.toggle('dragging', on),
    take: ([file]) => {
      if (file) void openDropped(file)
    },
  })
}

async function openDropped(file: File): Promise<void> {
  try {
    await importFile({ name: file.name, data: await file.arrayBuffer(), handle: null })
  } catch (error) {
    await openFailed(error) // A folder, or a file that has gone meanwhile.
  }
}
