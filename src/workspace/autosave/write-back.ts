// Keeps the document's own file in step with the document, where a shell can write files without asking and
// the user allows it: by default for files that the suite wrote itself, after one question for others.
import { native } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { handleName, saveFile } from '../files/file-io'
import { extOf } from '../files/file-types'
import type { WrittenFile } from '../files/saving'
import { noteWritten } from '../store/newer-files'
import type { DocRecord } from '../store/types'
import type { AutosaveConfig } from './types'

export const FILE_DELAY = 10_000
const FILE_RETRY = 30_000

/** The path of the record's file, when a shell has given one. */
export function filePath(record: DocRecord | undefined): string | null {
  const handle = record?.handle
  return (handle && 'path' in handle && handle.path) || null
}

/** The document is tied to a file of the editor's own format, and the shell can write it. */
export function isFileBacked(record: DocRecord | undefined, ext: string): record is DocRecord {
  return native() !== null && record?.fileExt === ext && extOf(filePath(record)) === ext
}

/**
 * The name of the file that holds the document when it is saved, or held it when it was opened. A browser has to be asked to
 * write it, or can only give another one.
 */
export function ownFileName(record: DocRecord | undefined): string | undefined {
  const name = handleName(record?.handle)
  return name !== undefined && extOf(name) === record?.fileExt ? name : record?.copies?.at(-1)?.name
}

/** Writing would drop parts of the file, and the user has not agreed to that. */
const losesParts = (record: DocRecord): boolean => Boolean(record.lossy && !record.lossyOk)

/** The file is written by itself. */
export const isWriteBackOn = (record: DocRecord | undefined, ext: string): boolean =>
  isFileBacked(record, ext) && !losesParts(record) && (record.autoFile ?? record.savedByKelvara ?? false)

/** Whether the user still has to be asked. */
export const isUndecided = (record: DocRecord | undefined, ext: string): record is DocRecord =>
  isFileBacked(record, ext) &&
  !losesParts(record) &&
  record.autoFile === undefined &&
  !record.savedByKelvara &&
  !record.autoFileAsked

/**
 * The file that goes back to its place without a question. It fails when that would take anything away; from then
 * on the file waits for the user's own save.
 */
function writtenByItself(record: DocRecord | undefined, { blob, losses }: WrittenFile): Blob {
  if (losses.length > 0 && record && !record.lossyOk) {
    record.lossy = losses
    throw new Error(`The file can't hold everything: ${losses.join(', ')}`)
  }
  return blob
}

export interface WriteBack {
  /** The file no longer holds the document. */
  markDiffering(): void
  /** Writes the file after so many ms, in place of an earlier wish. */
  schedule(ms?: number): void
  cancel(): void
  /** Writes the file when that is allowed and needed; false on failure. */
  now(): Promise<boolean>
  /** The editor itself has written the file. */
  written(): void
  readonly differs: boolean
  readonly running: boolean
  readonly failed: boolean
  /** When the file was last written by this page, in ms; 0 when it was not. */
  readonly writtenAt: number
}

export interface WriteBackContext {
  config: AutosaveConfig
  /** False when somebody else has written the file, and the user hasn't said what becomes of that. */
  mayWrite(): Promise<boolean>
  isReadOnly(): boolean
  saveRecord(): Promise<boolean>
  onChange(): void
}

export function createWriteBack({
  config,
  mayWrite,
  isReadOnly,
  saveRecord,
  onChange,
}: WriteBackContext): WriteBack {
  let timer: ReturnType<typeof setTimeout> | undefined
  let differs = false
  let running: Promise<boolean> | null = null
  let failed = false
  let writtenAt = 0

  const isOn = () => isWriteBackOn(config.getRec(), config.ext)
  const cancel = () => clearTimeout(timer)

  function schedule(ms = FILE_DELAY): void {
    cancel()
    if (isOn() && differs) timer = setTimeout(now, ms)
  }

  /** The file may hold an older state than was thought. */
  function rewrite(): void {
    differs = true
    schedule()
    onChange()
  }

  async function now(): Promise<boolean> {
    while (running) await running
    cancel()
    if (!isOn() || !differs || isReadOnly()) return true
    running = write().finally(() => {
      running = null
      onChange()
    })
    return running
  }

  async function write(): Promise<boolean> {
    try {
      if (!(await mayWrite())) {
        schedule(FILE_RETRY)
        return false
      }
      differs = false
      onChange()
      const blob = writtenByItself(config.getRec(), await config.buildFile())
      const record = config.getRec()
      const target = record?.handle
      const result = await saveFile(config.fileName(), blob, target, false, { onLateEnd: rewrite })
      if (!record || result.outcome !== 'saved' || !('path' in result.handle))
        throw new Error(_t('Faylga yozilmadi'))
      // The user may have tied the document to another file meanwhile.
      if (record.handle === target) Object.assign(record, { handle: result.handle, fileMark: result.mark })
      noteWritten(record.id, result.mark).catch(error => console.warn('The file was not noted', error))
      writtenAt = Date.now()
      failed = false
      config.onFileSaved?.()
      if (!record.autoFileNoticed) {
        record.autoFileNoticed = true
        const name = handleName(result.handle) ?? ''
        toast(_t('Avto-saqlash: oʻzgarishlar asl faylga yozildi ({name})', { name }), 3500)
        void saveRecord()
      }
      return true
    } catch (error) {
      console.error('The document is not in its file yet', error)
      differs = true
      failed = true
      schedule(FILE_RETRY)
      return false
    }
  }

  return {
    markDiffering() {
      differs = true
    },
    schedule,
    cancel,
    now,
    written() {
      // A write-back under way carries an older state and may come after the editor's own.
      differs = running !== null
      schedule()
      failed = false
      writtenAt = Date.now()
      onChange()
    },
    get differs() {
      return differs
    },
    get running() {
      return running !== null
    },
    get failed() {
      return failed
    },
    get writtenAt() {
      return writtenAt
    },
  }
}
