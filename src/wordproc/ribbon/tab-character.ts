// The tab character of the document: an empty span that the layout makes as wide as its stop asks, and an
// invisible space behind it where the caret can stand.
import type { Editor } from '../editing/editor'
import { layoutTabs } from '../layout/tab-stops'
import { insertContent } from '../paste/insert-content'

export function insertTab(editor: Editor): void {
  insertContent(editor, '<span class="tab"></span>\u200b')
  layoutTabs(editor)
}
