// What the PDF tile does. The PDF screen itself builds a document out of several files: it finds them in the
// record that it is opened with.
import { openFailed } from '../../shell/frame/open-failed'
import { _t } from '../../shell/texts/translate'
import { addressOf } from '../files/file-types'
import { pickFiles } from '../files/pick-files'
import { Store } from '../store/documents'
import type { RecordOf, ToolInput } from '../store/types'
import { pickAndOpen } from './opening'

export type ToolKind = ToolInput['kind']

/** Opens a PDF and goes on there with signing it or turning it into a document. */
export function openPdf(then?: 'sign' | 'convert'): Promise<void> {
  return pickAndOpen(['pdf'], address => location.assign(then ? `${address}&then=${then}` : address))
}

export async function pdfTool(kind: ToolKind): Promise<void> {
  const picked = await pickFiles(kind === 'images' ? 'image/*' : 'application/pdf,.pdf')
  if (picked.length === 0) return
  try {
    const files: ToolInput['files'] = []
    for (const file of picked)
      files.push({ name: file.name, type: file.type, data: await file.arrayBuffer() })
    const record: RecordOf<'pdf'> = {
      id: Store.newId(),
      type: 'pdf',
      name: kind === 'merge' ? _t('Birlashtirilgan PDF') : _t('Rasmlardan PDF'),
      updated: Date.now(),
      toolInput: { kind, files },
    }
    await Store.put(record)
    location.assign(addressOf(record))
  } catch (error) {
    await openFailed(error)
  }
}

/** The address "?pdf=open" asks for the open dialog at once; a reload must not ask again. */
export function startPdfShortcut(): void {
  if (new URLSearchParams(location.search).get('pdf') !== 'open') return
  history.replaceState(null, '', location.pathname)
  setTimeout(openPdf, 300)
}
