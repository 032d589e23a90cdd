// Saving to a file. Every change is in the store already; here the workbook goes out as a file that other programs
// open, to the file that it came from or to a place that the user chooses.
import { setFormatBadge } from '../../shell/frame/chrome/format-badge'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { handleName, nameAfterSave, type SaveResult, saveFile } from '../../workspace/files/file-io'
import type { DocRecord, FileHandle } from '../../workspace/store/types'
import type { SheetScreen } from '../screen/screen'
import { showStatus } from './record'
import { docName, showName } from './workbook-name'
import { saveExt, type WrittenFormat, writeFile } from './write-file'

export interface Saving {
  /** Writes the workbook to its file, or asks for one. */
  save(): Promise<void>
  /** Asks for a place and writes the workbook there in this format. */
  saveAs(ext: WrittenFormat): Promise<void>
}

export function createSaving(screen: SheetScreen, autosave: AutosaveHandle): Saving {
  let changes = 0
  screen.on('change', () => changes++)
  /** Files are written one after another: two at once would mix in one file. */
  let last: Promise<unknown> = Promise.resolve()
  const inTurn = (work: () => Promise<void>): Promise<void> => {
    const turn = last.then(work).catch(error => {
      console.warn('The file could not be written', error)
      toast(_t('Saqlashda xato: {msg}', { msg: (error as Error).message }), 4000)
      autosave.status()
    })
    last = turn
    return turn
  }

  async function save(): Promise<void> {
    autosave.touch()
    if (autosave.readOnly || !screen.edit.commit()) return
    await autosave.saveNow()
    autosave.snapshot('Saqlash (Ctrl+S)').catch(error => console.warn('No version was kept', error))
    const { record } = screen
    const ext = saveExt(screen)
    if (!record?.handle || record.fileExt !== ext) return saveAs(ext)
    showStatus(_t('Faylga yozilmoqda...'))
    const before = changes
    const { blob, losses } = await writeFile(screen, ext)
    const lost = record.lossyOk ? [] : [...new Set([...((record.lossy as string[]) ?? []), ...losses])]
    if (lost.length > 0) {
      const answer = await askAboutLosses(record, lost)
      if (answer === 'elsewhere') return saveAs(ext)
      if (answer !== 'overwrite') return autosave.status()
    }
    const result = await saveFile(`${docName()}.${ext}`, blob, record.handle).catch((error): SaveResult => {
      console.warn('The file of the workbook could not be written', error)
      return { outcome: 'cancelled' }
    })
    if (result.outcome !== 'saved') return saveAs(ext)
    record.handle = result.handle
    nothingMoreToLose(record, losses)
    await written(before)
    toast(_t('Saqlandi'))
  }

  async function saveAs(ext: WrittenFormat): Promise<void> {
    if (!screen.edit.commit()) return
    showStatus(_t('Tayyorlanmoqda...'))
    const before = changes
    const { blob, losses } = await writeFile(screen, ext)
    const result = await saveFile(`${docName()}.${ext}`, blob, null, true)
    if (result.outcome === 'saved' && (ext === 'xlsx' || ext === 'xlsm')) {
      await tieTo(result.handle, ext, losses)
      await written(before)
    }
    autosave.status()
    if (result.outcome === 'cancelled') return
    const missing = losses.length > 0 && _t('Faylga kirmadi: {list}', { list: losses.join(', ') })
    const done = _t('{ext} fayl tayyor', { ext: ext.toUpperCase() })
    toast(missing ? `${done}. ${missing}` : done, missing ? 6000 : undefined)
  }

  /** From now on the workbook belongs to this file. */
  async function tieTo(handle: FileHandle, ext: string, losses: readonly string[]): Promise<void> {
    if (!screen.record) {
      autosave.touch()
      await autosave.saveNow()
    }
    const { record } = screen
    if (!record) return
    Object.assign(record, { handle, fileExt: ext, savedByKelvara: true })
    nothingMoreToLose(record, losses)
    setFormatBadge(ext)
    showName(nameAfterSave(docName(), handle))
  }

  /** The file holds the workbook as it was then; what was changed since is still to go there. */
  async function written(before: number): Promise<void> {
    autosave.fileSaved()
    if (changes !== before) autosave.touch()
    await autosave.saveNow()
  }

  return { save: () => inTurn(save), saveAs: ext => inTurn(() => saveAs(ext)) }
}

/** The user knows what the file lacks: it can be written over again. */
function nothingMoreToLose(record: DocRecord, losses: readonly string[]): void {
  delete record.lossy
  delete record.lossyOk
  if (losses.length > 0) record.lossyOk = true
}

/** The file holds more than the suite can write: writing over it would take that away. */
const askAboutLosses = (
  { handle }: DocRecord,
  lost: readonly string[],
): Promise<'overwrite' | 'elsewhere' | 'cancel' | null> =>
  modal(
    _t('Faylning bir qismi yoʻqoladi'),
    h(
      'div',
      null,
      h(
        'p',
        null,
        _t('«{name}» faylida Kelvara hali yoza olmaydigan narsalar bor:', { name: handleName(handle) ?? '' }),
      ),
      h(
        'ul',
        null,
        lost.map(name => h('li', null, name)),
      ),
      h('p', null, _t('Yangi fayl sifatida saqlasangiz, asl fayl oʻzgarmaydi.')),
    ),
    [
      { label: _t('Bekor qilish'), value: 'cancel' },
      { label: _t('Ustidan yozish'), value: 'overwrite', danger: true },
      { label: _t('Yangi fayl sifatida'), value: 'elsewhere', primary: true },
    ],
  )
