// A file dropped anywhere on the page opens. What is dragged inside the page, such as a text, stays the
// browser's business.
import { openFailed } from '../../shell/frame/open-failed'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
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
  // Every element that the pointer crosses tells of an entering and a leaving.
  let inside = 0
  const count = (now: number) => {
    inside = Math.max(0, now)
    document.body.classList.toggle('dragging', inside > 0)
  }
  const onFiles = (type: 'dragenter' | 'dragover' | 'dragleave' | 'drop', act: (event: DragEvent) => void) =>
    addEventListener(type, event => {
      if (!event.dataTransfer?.types.includes('Files')) return
      event.preventDefault()
      act(event)
    })
  onFiles('dragenter', () => count(inside + 1))
  onFiles('dragleave', () => count(inside - 1))
  onFiles('dragover', () => {})
  onFiles('drop', event => {
    count(0)
    const file = event.dataTransfer?.files[0]
    if (file) void openDropped(file)
  })
}

async function openDropped(file: File): Promise<void> {
  try {
    await importFile({ name: file.name, data: await file.arrayBuffer(), handle: null })
  } catch (error) {
    await openFailed(error) // A folder, or a file that has gone meanwhile.
  }
}
