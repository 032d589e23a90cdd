// Saving to a file. Every change is in the store already; here the document goes out as a file that other
// programs open, to the file that it came from or to a place that the user chooses.
import { setFormatBadge } from '../../shell/frame/chrome/format-badge'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { nameAfterSave, type SaveResult, saveFile } from '../../workspace/files/file-io'
import type { FileHandle } from '../../workspace/store/types'
import type { Editor } from '../editing/editor'
import { showText } from '../editing/states'
import { docName, showName } from './document-name'
import { saveExt, type WrittenFormat, writeFile } from './write-file'

export interface Saving {
  /** Writes the document to its file, or asks for one. */
  save(): Promise<void>
  /** Asks for a place and writes the document there in this format. */
  saveAs(ext: WrittenFormat): Promise<void>
}

export function createSaving(editor: Editor, autosave: AutosaveHandle): Saving {
  let changes = 0
  editor.on('change', () => changes++)
  /** Files are written one after another: two at once would mix in one file. */
  let last: Promise<unknown> = Promise.resolve()
  const inTurn = (work: () => Promise<void>): Promise<void> => {
    const turn = last.then(work).catch(error => {
      console.warn('The file could not be written', error)
      toast(_t('Saqlashda xato: {xato}', { xato: (error as Error).message }), 4000)
      autosave.status()
    })
    last = turn
    return turn
  }

  async function save(): Promise<void> {
    autosave.touch()
    if (autosave.readOnly) return
    await autosave.saveNow()
    autosave.snapshot('Saqlash (Ctrl+S)').catch(error => console.warn('No version was kept', error))
    const { record } = editor
    const ext = saveExt(record)
    if (!record?.handle || record.fileExt !== ext) return saveAs(ext)
    showText('saveStatus', _t('Faylga yozilmoqda...'))
    const before = changes
    const result = await write(ext, record.handle).catch((error): SaveResult => {
      console.warn('The file of the document could not be written', error)
      return { outcome: 'cancelled' }
    })
    if (result.outcome !== 'saved') return saveAs(ext)
    record.handle = result.handle
    await written(before)
    toast(_t('Saqlandi'))
  }

  async function saveAs(ext: WrittenFormat): Promise<void> {
    showText('saveStatus', _t('Tayyorlanmoqda...'))
    const before = changes
    const result = await write(ext)
    if (result.outcome === 'saved' && (ext === 'docx' || ext === 'docm')) {
      await tieTo(result.handle, ext)
      await written(before)
    }
    autosave.status()
    if (result.outcome !== 'cancelled') toast(_t('{tur} fayl tayyor', { tur: ext.toUpperCase() }))
  }

  const write = async (ext: WrittenFormat, handle?: FileHandle): Promise<SaveResult> =>
    saveFile(`${docName()}.${ext}`, await writeFile(editor, ext), handle, !handle)

  /** From now on the document belongs to this file. */
  async function tieTo(handle: FileHandle, ext: 'docx' | 'docm'): Promise<void> {
    if (!editor.record) {
      autosave.touch()
      await autosave.saveNow()
    }
    const { record } = editor
    if (!record) return
    Object.assign(record, { handle, fileExt: ext, savedByKelvara: true })
    // The macros stay in the file that had them.
    if (ext === 'docx') record.keep = null
    delete record.fromTemplate
    setFormatBadge(ext)
    showName(nameAfterSave(docName(), handle))
  }

  /** The file holds the document as it was then; what was typed since is still to go there. */
  async function written(before: number): Promise<void> {
    autosave.fileSaved()
    if (changes !== before) autosave.touch()
    await autosave.saveNow()
  }

  return { save: () => inTurn(save), saveAs: ext => inTurn(() => saveAs(ext)) }
}
