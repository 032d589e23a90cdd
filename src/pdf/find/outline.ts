// The outline of a document in the side panel: its chapters, each leading to its place.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import type { OpenFile } from '../file/opening/open-file'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { goToDestination, openOutside } from '../view/layers/links'
import type { SidePanel } from './side-panel'

type Entry = NonNullable<Awaited<ReturnType<OpenFile['pdf']['getOutline']>>>[number]

const NONE =
  'Bu PDFʼda mundarija (boʻlimlar roʻyxati) yoʻq. Sahifalarni chap paneldagi eskizlar orqali koʻring.'

/** Takes the tab over while the outline is edited, and stands at its top otherwise. */
export interface OutlineTools {
  element(): HTMLElement | undefined
  button(): HTMLElement
}

export function addOutline(
  screen: PdfScreen,
  side: SidePanel,
  afterChoice: () => void,
  tools: OutlineTools,
): PdfCommands {
  // The file whose outline is in the panel, compared as an object: a document that was opened
  // again counts as another one and is listed anew.
  let builtFor: OpenFile | undefined

  async function build(body: HTMLElement): Promise<void> {
    const { file } = screen
    const editor = tools.element()
    if (editor) {
      // Forgotten while the editor has the tab, so that the list is built afresh from the file
      // once editing ends.
      builtFor = undefined
      if (body.firstElementChild !== editor) body.replaceChildren(editor)
      return
    }
    if (!file || builtFor === file) return
    // Set before the wait, so that a second call for the same file meanwhile doesn't start the
    // same work again.
    builtFor = file
    const entries = await file.pdf.getOutline().catch(() => null) // What can't be read isn't there.
    // During the wait another file may have come onto the screen, or the editor may have taken the
    // tab. The late answer must not replace either.
    if (screen.file !== file || tools.element()) return
    const list = entries?.length
      ? rows(file, entries as Entry[], 0)
      : h('p', { class: 'side-hint' }, _t(NONE))
    body.replaceChildren(tools.button(), list)
  }

  function rows(file: OpenFile, entries: readonly Entry[], depth: number): HTMLElement {
    const list = entries.map(entry => {
      const children = entry.items as Entry[]
      const branch = children.length > 0 ? rows(file, children, depth + 1) : undefined
      // A negative count means that the file wants the entry closed; a missing one is taken as 0,
      // thus open. This holds for the top level only: with a count of 3 a chapter shows its
      // children, with -3 it hides them, and deeper branches start closed whatever their count.
      const isOpen = depth === 0 && (entry.count ?? 0) >= 0
      if (branch) branch.hidden = !isOpen
      const toggle = branch && toggleFor(branch, isOpen)
      const go = () => {
        // An address wins over a destination. Neither is waited for, so afterChoice runs at once.
        if (entry.url) void openOutside(entry.url)
        else void goToDestination(file, screen.view, entry.dest)
        afterChoice()
      }
      const style = { fontWeight: entry.bold ? '600' : '', fontStyle: entry.italic ? 'italic' : '' }
      return h(
        'li',
        null,
        h(
          'div',
          { class: 'outline-row' },
          toggle ?? h('span', { class: 'outline-toggle' }),
          h(
            'button',
            { type: 'button', class: 'outline-entry', style, onclick: go },
            entry.title.trim() || '—',
          ),
        ),
        branch,
      )
    })
    // Branches are built here in full, the hidden ones too, so opening one later only changes its
    // `hidden`.
    return h('ul', { class: 'outline' }, list)
  }

  side.add({ name: 'outline', label: _t('Mundarija'), icon: 'toc', show: body => void build(body) })
  // A refresh is needed because the list belongs to the former file, and its entries would lead to
  // destinations there.
  screen.on('opened', () => side.refresh())
  return {
    outline: {
      label: 'Mundarija',
      icon: 'toc',
      keys: 'Ctrl+Shift+B',
      keysIn: 'page',
      inReadOnly: true,
      run: () => side.open('outline'),
    },
  }
}

function toggleFor(branch: HTMLElement, isOpen: boolean): HTMLElement {
  const label = _t('Ochish yoki yopish')
  const toggle = h('button', {
    type: 'button',
    class: 'outline-toggle',
    'aria-label': label,
    'aria-expanded': `${isOpen}`,
    html: icon('caret'),
    onclick: () => {
      // The state lives in `hidden` alone; aria-expanded is derived from it after each click, so
      // the two can't drift apart.
      branch.hidden = !branch.hidden
      toggle.ariaExpanded = `${!branch.hidden}`
    },
  })
  return toggle
}
