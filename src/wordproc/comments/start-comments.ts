// Comments on the page: their commands, their rows in the context menu, and what keeps pane and text together.

import { isInline } from '../../richtext/model/pieces'
import { plainMarksForNow } from '../../richtext/selection/plain-marks'
import { selectedCells } from '../../richtext/selection/selected-cells'
import { piecesBetween, rangeOf, textOf, textRuns } from '../../richtext/selection/text-runs'
import { markupOf } from '../../richtext/surface/markup'
import { blockOf, inEditor } from '../../richtext/surface/primitives'
import { $ } from '../../shell/base/dom'
import { onBack } from '../../shell/input/back'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { MenuPart } from '../context-menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { type CommentPane, createCommentPane } from './comment-pane'
import { addComment, removeComment } from './comments'
import { type Copies, watchCopies } from './copies'
import { ensureAuthor } from './reviewer'

const REST = 400
const MARKS = 'span.cmt,.cmt-store'

export interface Comments {
  commands: CommandTable
  items: MenuPart
  /** Readies markup for the document: see `Copies`. */
  rename: Copies['rename']
}

export function startComments(editor: Editor): Comments {
  const pane = createCommentPane(editor)
  const copies = watchCopies(editor)

  editor.refresh({ delay: REST, while: MARKS, run: copies.settle })
  editor.refresh({ delay: REST, while: pane.isOpen, run: () => pane.isBusy() || pane.render() })
  onBack(() => {
    const closes = isPhone() && pane.isOpen()
    if (closes) pane.toggle(false)
    return closes
  })
  editor.on('load', () => {
    // On a phone it would cover the text.
    pane.toggle(!isPhone() && Boolean($(':scope > .cmt-store', editor.root)))
  })
  // The browser writes looks into what it copies; those of comments and changes are none of the text.
  for (const event of ['copy', 'cut'])
    document.addEventListener(event, plainMarksForNow, { capture: true, signal: editor.signal })
  editor.root.addEventListener('cut', event => cutMarked(editor, event), { signal: editor.signal })
  editor.root.addEventListener(
    'click',
    ({ target }) => {
      const anchor = target instanceof Element && target.closest<HTMLElement>('span.cmt')
      // Whoever writes on a phone wants to see the text; the list is at hand among the tools.
      if (!anchor || (isPhone() && !isReading() && !pane.isOpen())) return
      if (!pane.isOpen()) pane.toggle(true)
      pane.markCard(anchor.dataset.cid ?? '')
      if (isPhone()) anchor.scrollIntoView({ block: 'start' })
    },
    { signal: editor.signal },
  )

  const commands: CommandTable = {
    addComment: {
      label: 'Sharh qoʻshish',
      short: 'Sharh\nqoʻshish',
      tip: 'Belgilangan matnga sharh',
      icon: 'comment',
      keys: 'Ctrl+Alt+M',
      run: () => comment(editor, pane),
    },
    cmtPane: {
      label: 'Sharhlar',
      tip: 'Barcha sharhlar oʻng tomonda',
      icon: 'comments',
      inReadOnly: true,
      on: pane.isOpen,
      run: () => pane.toggle(),
    },
  }
  return {
    commands,
    rename: copies.rename,
    items(_, { target }) {
      const id = target.closest<HTMLElement>('span.cmt')?.dataset.cid
      return [
        {
          label: _t('Sharh qoʻshish'),
          icon: 'comment',
          kbd: 'Ctrl+Alt+M',
          action: () => void comment(editor, pane),
        },
        ...(id
          ? [
              {
                label: _t('Sharhni oʻchirish'),
                icon: 'trash',
                action() {
                  editor.checkpoint()
                  removeComment(editor, id)
                  editor.changed()
                  pane.render()
                },
              },
            ]
          : []),
      ]
    },
  }
}

async function comment(editor: Editor, pane: CommentPane): Promise<void> {
  editor.restoreSel()
  const ranges = rangesToMark(editor)
  if (!ranges.some(holdsContent)) {
    toast(_t('Sharh qoldirish uchun matnni belgilang'))
    return
  }
  const author = await ensureAuthor(editor)
  editor.checkpoint()
  const id = addComment(editor, ranges, author)
  if (!id) {
    toast(_t('Bu joyga sharh qoldirib boʻlmaydi'))
    return
  }
  pane.toggle(true)
  editor.changed()
  pane.render(id)
}

/** Of a text that is cut exactly as far as its comment reaches, the browser would take the words and leave the mark. */
function cutMarked(editor: Editor, event: ClipboardEvent): void {
  const selection = getSelection()
  if (event.defaultPrevented || !event.clipboardData || !selection?.rangeCount) return
  const range = selection.getRangeAt(0)
  const { commonAncestorContainer: common } = range
  const home = common instanceof Element ? common : common.parentElement
  const mark = home?.closest('span.cmt')
  const text = selection.toString()
  if (!mark || !text || range.toString() !== mark.textContent || $('ins,del,sup', mark)) return
  if (!editor.root.isContentEditable) return
  let copy = mark.cloneNode(true) as Element
  for (let around = mark.parentElement; around && isInline(around); around = around.parentElement) {
    const shell = around.cloneNode() as Element
    shell.append(copy)
    copy = shell
  }
  event.preventDefault()
  event.clipboardData.setData('text/html', markupOf(copy))
  event.clipboardData.setData('text/plain', text)
  document.execCommand('delete')
}

/** The numbers of notes are drawn, not written. */
const holdsContent = (range: Range): boolean =>
  Boolean(range.toString().trim() || range.cloneContents().querySelector('.fn-ref,.en-ref'))

/** The selected text, cell by cell where cells are selected; for a caret the word that it touches. */
function rangesToMark(editor: Editor): Range[] {
  const range = editor.lastRange?.cloneRange()
  if (!range || !inEditor(editor, range.startContainer)) return []
  const cells = selectedCells(editor)?.cells
  if (cells)
    return cells.map(cell => {
      const content = document.createRange()
      content.selectNodeContents(cell)
      return content
    })
  return range.collapsed ? wordAt(editor, range) : [range]
}

const WORD = /[\p{L}\p{M}\p{Nd}'’ʻʼ-]+/gu

/** The word that the caret touches, or the last one before it in its paragraph. */
function wordAt(editor: Editor, { startContainer, startOffset }: Range): Range[] {
  const block = blockOf(editor, startContainer)
  const words = (block ? textRuns(block) : []).flatMap(run =>
    [...run.map(textOf).join('').matchAll(WORD)].map(({ 0: word, index }) =>
      rangeOf(piecesBetween(run, index, index + word.length)),
    ),
  )
  const word =
    words.find(range => range.isPointInRange(startContainer, startOffset)) ??
    words.findLast(range => range.comparePoint(startContainer, startOffset) > 0)
  return word ? [word] : []
}
