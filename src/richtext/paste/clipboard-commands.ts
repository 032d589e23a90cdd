// Cut, copy and paste for the ribbon and the context menu. What they read from the clipboard arrives in the
// text as a paste event like that of the keyboard, so there is one way in.
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { tellPasteKeys } from './paste-keys'

export function cut(surface: TextSurface): void {
  surface.restoreSel()
  surface.checkpoint()
  document.execCommand('cut')
}

export function copy(surface: TextSurface): void {
  surface.restoreSel()
  document.execCommand('copy')
}

export async function paste(surface: TextSurface): Promise<void> {
  const data = await readClipboard().catch(() => null)
  if (data) pasteInto(surface, data)
  else tellPasteKeys(_t('Qoʻyish uchun Ctrl+V tugmasini bosing'))
}

async function pastePlain(surface: TextSurface): Promise<void> {
  const text = await readText().catch(() => null)
  if (text === null) {
    tellPasteKeys(_t('Formatsiz qoʻyish uchun Ctrl+Shift+V tugmasini bosing'))
    return
  }
  const data = new DataTransfer()
  data.setData('text/plain', text)
  pasteInto(surface, data)
}

export const clipboardCommands: TextCommands = {
  cut: { ...COMMON.cut, run: cut },
  copy: { ...COMMON.copy, inReadOnly: true, run: copy },
  paste: { ...COMMON.paste, run: paste },
  pastePlain: {
    label: 'Faqat matnni qoʻyish',
    icon: 'txt',
    keys: 'Ctrl+Shift+V',
    keysIn: 'browser',
    run: pastePlain,
  },
}

const readText = async () => navigator.clipboard.readText()

function pasteInto(surface: TextSurface, clipboardData: DataTransfer): void {
  surface.restoreSel()
  const event = new ClipboardEvent('paste', { bubbles: true, cancelable: true })
  // Not every browser takes it from the page when the event is made.
  Object.defineProperty(event, 'clipboardData', { value: clipboardData })
  surface.root.dispatchEvent(event)
}

/** Everything on the clipboard that a document can take. */
export async function readClipboard(): Promise<DataTransfer> {
  const data = new DataTransfer()
  for (const item of await navigator.clipboard.read())
    for (const type of item.types) {
      const content = await item.getType(type)
      if (type.startsWith('image/')) data.items.add(new File([content], 'rasm', { type }))
      else if (type.startsWith('text/')) data.setData(type, await content.text())
    }
  return data
}
