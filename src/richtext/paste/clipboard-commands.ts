// Cut, copy and paste for the ribbon and the context menu. What they read from the clipboard arrives in the
// document as a paste event like that of the keyboard, so there is one way in.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../../wordproc/editing/commands'
import type { Editor } from '../../wordproc/editing/editor'

export const clipboardCommands: CommandTable = {
  cut(editor) {
    editor.restoreSel()
    editor.checkpoint()
    document.execCommand('cut')
  },
  copy(editor) {
    editor.restoreSel()
    document.execCommand('copy')
  },
  async paste(editor) {
    const data = await readClipboard().catch(() => null)
    if (data) pasteInto(editor, data)
    else toast(_t('Qoʻyish uchun Ctrl+V tugmasini bosing'))
  },
  async pastePlain(editor) {
    const text = await readText().catch(() => null)
    if (text === null) return toast(_t('Formatsiz qoʻyish uchun Ctrl+Shift+V tugmasini bosing'))
    const data = new DataTransfer()
    data.setData('text/plain', text)
    pasteInto(editor, data)
  },
}

const readText = async () => navigator.clipboard.readText()

function pasteInto(editor: Editor, clipboardData: DataTransfer): void {
  editor.restoreSel()
  editor.root.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
}

/** Everything on the clipboard that a document can take. */
async function readClipboard(): Promise<DataTransfer> {
  const data = new DataTransfer()
  for (const item of await navigator.clipboard.read())
    for (const type of item.types) {
      const content = await item.getType(type)
      if (type.startsWith('image/')) data.items.add(new File([content], 'rasm', { type }))
      else if (type.startsWith('text/')) data.setData(type, await content.text())
    }
  return data
}
