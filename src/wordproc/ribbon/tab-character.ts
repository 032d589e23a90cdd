// The tab character of the document: an empty span that the layout makes as wide as its stop asks.
import { insertContent } from '../../richtext/input/insert-content'
import type { Editor } from '../editing/editor'
import { layoutTabs } from '../layout/tab-stops'

/** Tab writes a tab and never leaves the document. Start it after the features that take the key in tables and lists. */
export function startTabs(editor: Editor): void {
  editor.onKey('Tab', ({ shiftKey }) => {
    if (shiftKey) return
    insertContent(editor, '<span class="tab" contenteditable="false"></span>')
    layoutTabs(editor)
  })
}
