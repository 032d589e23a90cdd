// What opens the dialog of the headers and footers.
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'

const editHeaders = async (editor: Editor, documentName: string) =>
  (await import('./header-dialog')).editHeaders(editor, documentName)

export const headerCommands = (documentName: () => string): CommandTable => ({
  headerFooter: {
    label: 'Kolontitul',
    icon: 'hfedit',
    run: editor => void editHeaders(editor, documentName()),
  },
})

/** A double click on the header or footer of the page opens them. */
export function startHeaderEditing(editor: Editor, documentName: () => string): void {
  editor.wrap.addEventListener(
    'dblclick',
    ({ target }) => {
      if (target instanceof Element && target.closest('.hf-layer .hf'))
        void editHeaders(editor, documentName())
    },
    { signal: editor.signal },
  )
}
