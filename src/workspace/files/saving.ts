// Saving to a file. Every change is in the store already; here the document goes out as a file that other programs
// open, to the file that it came from or to a place that the user chooses. Each editor says how its files are made.

import { h } from '../../shell/base/dom'
import { setFormatBadge } from '../../shell/frame/chrome/format-badge'
import { userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { lateModal } from '../../shell/ui/late-modal'
import { toast } from '../../shell/ui/toast'
import { pause } from '../bounded'
import type { DocRecord, FileHandle } from '../store/types'
import { fileNameFor, handleName, nameAfterSave, type SaveResult, saveFile } from './file-io'
import { TYPES } from './file-types'
import { markOfFile, noteCopy } from './newer/outside-file'
import { forgetOriginal } from './partly-read'

/** A document as a file. */
export interface WrittenFile {
  blob: Blob
  /** What of the document the file doesn't hold, in words for the user. */
  losses: readonly string[]
}

/** The document in the store, as far as a save needs it. */
export interface StoredDocument {
  /** The document changed: content or name. */
  touch(): void
  /** The store holds the document as it is now. */
  readonly isStored: boolean
  /** Writes the record now. False when it was refused or failed; a failed write is tried again by itself. */
  saveNow(): Promise<boolean>
  /** The editor itself has just written the document's file. */
  fileSaved(): void
  /** False when somebody else has written the document's file, and the user doesn't want it written over. */
  mayWriteFile(): Promise<boolean>
  /** The document goes on as a second one; the first stays as it is now. */
  beginSecond(): Promise<void>
  /**
   * Keeps the current state as a version. The reason is an Uzbek source text or its translation. Undefined
   * when nothing was stored, as when the content equals the last version's and `force` isn't set. `after` is more urgent.
   */
  snapshot(
    reason: string,
    options?: { force?: boolean; after?: Promise<unknown> },
  ): Promise<string | undefined>
  /** Shows the text as the status while the work goes on, such as writing a file. */
  during<T>(text: string, work: () => Promise<T>): Promise<T>
  /** Another window holds the document. */
  readonly readOnly: boolean
}

export interface SavingConfig<Format extends string> {
  autosave: StoredDocument
  getRec(): DocRecord | undefined
  onChange(listener: () => void): void
  /** The name of the document, without an extension. */
  name(): string
  showName(name: string): void
  /** The user has given it one. */
  isNamed(): boolean

  /** What Ctrl+S writes. */
  saveExt(): Format
  /** The formats in which a document lives on after it was saved in them; others are copies. */
  own: readonly Format[]
  /** Formats that hold less than the document may have, each with the one that holds all of it. */
  fuller?: Partial<Record<Format, Format>> | undefined
  /** All formats that `write` knows. */
  formats: readonly Format[]
  write(ext: Format): Promise<WrittenFile>
  /** Ends what is being typed beside the document; false holds the save back. */
  commit?(): boolean
}

export interface Saving<Format> {
  /** Writes the document to its file, or asks for one. */
  save(): Promise<void>
  /** Asks for a place and writes the document there in this format. */
  saveAs(ext: Format): Promise<void>
}

/** How long a save waits for the one before it, in ms. */
const DIALOG = 60_000

export function createSaving<Format extends string>(config: SavingConfig<Format>): Saving<Format> {
  const { autosave, getRec, name, commit = () => true } = config
  let changes = 0
  config.onChange(() => changes++)
  /** Files are written one after another: two at once would mix in one file. */
  let last: Promise<unknown> = Promise.resolve()
  const inTurn = (status: string, work: () => Promise<void>): Promise<void> => {
    // The save dialog of a shell may take any time. When it is lost, the next save goes on without it.
    const turn = Promise.race([last, pause(DIALOG)])
      .then(() => autosave.during(status, work))
      .catch(error => {
        console.warn('The file could not be written', error)
        toast(_t('Saqlashda xato: {xato}', { xato: (error as Error).message }), 4000)
      })
    last = turn
    return turn
  }

  async function save(): Promise<void> {
    if (!autosave.readOnly) {
      try {
        if (!(await autosave.mayWriteFile())) return
      } catch (error) {
        return notWritten(error)
      }
    }
    if (autosave.readOnly || !autosave.isStored) {
      autosave.touch()
      if (autosave.readOnly) return
      await autosave.saveNow()
    }
    // What is typed meanwhile is in neither of them.
    const writing = Promise.resolve().then(writeToFile)
    autosave
      .snapshot('Saqlash (Ctrl+S)', { after: writing.catch(() => {}) })
      .catch(error => console.warn('No version was kept', error))
    return writing
  }

  async function writeToFile(): Promise<void> {
    const record = getRec()
    const ext = config.saveExt()
    if (!record?.handle || record.fileExt !== ext) {
      // Without a handle the copy gets the name of the original, and soon its place.
      const lost = record?.lossyOk ? [] : missingFrom(record, [])
      if (record && !record.handle && lost.length > 0) {
        const source = record.fromOther?.replace('doc95', 'doc').replace('wordml', 'xml') ?? ext
        if ((await askAboutLosses(`${name()}.${source}`, lost, false)) !== 'elsewhere') return
        record.lossyOk = true
      }
      return saveTo(ext)
    }
    const before = changes
    const { blob, losses } = await config.write(ext)
    const lost = record.lossyOk ? [] : missingFrom(record, losses)
    if (lost.length > 0) {
      const answer = await askAboutLosses(handleName(record.handle) ?? '', lost, true)
      if (answer === 'elsewhere') return saveTo((losses.length > 0 && config.fuller?.[ext]) || ext)
      if (answer !== 'overwrite') return
    }
    let result: SaveResult
    try {
      result = await saveFile(`${name()}.${ext}`, blob, record.handle)
    } catch (error) {
      return notWritten(error)
    }
    if (result.outcome !== 'saved') return saveTo(ext)
    Object.assign(record, { handle: result.handle, fileMark: result.mark })
    nothingMoreToLose(record, losses)
    await written(before)
    toast(_t('Saqlandi'))
  }

  async function notWritten(error: unknown): Promise<void> {
    console.warn("The document's own file could not be written", error)
    const answer = await askAfterFailure(handleName(getRec()?.handle) ?? '', error as Error)
    if (answer === 'again') return save()
    if (answer === 'elsewhere') return saveTo(config.saveExt())
  }

  /** The format that a name with this extension promises. */
  function formatOf(named: string): Format {
    const format = config.formats.find(known => TYPES[known]?.mime === TYPES[named]?.mime)
    if (format) return format
    throw userError(
      _t('Kelvara .{ext} faylini yoza olmaydi. Fayl nomini .{own} bilan tugating.', {
        ext: named,
        own: config.saveExt(),
      }),
    )
  }

  /** Asks for a place. With `another` a name of its own begins a second document. */
  async function saveTo(wanted: Format, another = false): Promise<void> {
    let ext = wanted
    let before = changes
    let { blob, losses } = await config.write(ext)
    const result = await saveFile(`${name()}.${ext}`, blob, null, true, {
      async retyped(named) {
        ext = formatOf(named)
        before = changes
        ;({ blob, losses } = await config.write(ext))
        return blob
      },
    })
    const own = config.own.includes(ext)
    const missing = own ? missingFrom(getRec(), losses) : losses
    if (result.outcome === 'saved' && own) {
      if (another) await beginSecond(result.handle)
      await tieTo(result, ext, losses)
      await written(before)
    }
    const record = getRec()
    if (result.outcome === 'downloaded' && record && !record.handle && ext === config.saveExt()) {
      record.download = fileNameFor(name(), ext)
      record.fileMark = await markOfFile(blob)
      noteCopy(record, record.download, record.fileMark)
      await written(before)
    }
    if (result.outcome === 'cancelled') return
    const done = _t('{tur} fayl tayyor', { tur: ext.toUpperCase() })
    if (missing.length === 0) toast(done)
    else toast(`${done}. ${_t('Faylga kirmadi: {list}', { list: missing.join(', ') })}`, 6000)
  }

  /** The first document stays when it stands in no file of its own. Whoever gives a first name begins nothing. */
  async function beginSecond(handle: FileHandle): Promise<void> {
    const record = getRec()
    const before = name()
    if (!record || nameAfterSave(before, handle) === before || !config.isNamed()) return
    if (!record.handle) return autosave.beginSecond()
    // Its file on the drive stays what it is, too.
    for (const field of ['driveId', 'driveSyncedAt', 'driveMark'] as const) delete record[field]
  }

  /** From now on the document belongs to this file. */
  async function tieTo({ handle, mark }: Saved, ext: Format, losses: readonly string[]): Promise<void> {
    if (!getRec()) {
      autosave.touch()
      await autosave.saveNow()
    }
    const record = getRec()
    if (!record) return
    Object.assign(record, { handle, fileMark: mark, fileExt: ext, savedByKelvara: true })
    delete record.download
    delete record.fromTemplate
    delete record.fromOther
    forgetOriginal(record)
    nothingMoreToLose(record, losses)
    setFormatBadge(ext)
    config.showName(nameAfterSave(name(), handle))
  }

  /** The file holds the document as it was then; what was changed since is still to go there. */
  async function written(before: number): Promise<void> {
    autosave.fileSaved()
    if (changes !== before) autosave.touch()
    await autosave.saveNow()
  }

  // What is being typed ends with the press. Later it would be a text that was begun after it, cut in two.
  return {
    async save() {
      if (autosave.readOnly || commit()) await inTurn(_t('Faylga yozilmoqda...'), save)
    },
    async saveAs(ext) {
      if (commit()) await inTurn(_t('Tayyorlanmoqda...'), () => saveTo(ext, true))
    },
  }
}

type Saved = Extract<SaveResult, { outcome: 'saved' }>

/** The file stays old: the user should know before it is sent to anybody. */
const askAfterFailure = (name: string, { message }: Error) =>
  lateModal<'again' | 'elsewhere'>(
    _t('Fayl yozilmadi'),
    h(
      'div',
      null,
      h('p', null, message),
      h(
        'p',
        null,
        _t(
          '«{name}» eski holatda qoldi. U boshqa dasturda ochiq, diskda joy yoʻq yoki papkasi oʻchirilgan boʻlishi mumkin. Oʻzgarishlaringiz Kelvarada saqlangan.',
          { name },
        ),
      ),
    ),
    [
      { label: _t('Boshqa joyga saqlash'), value: 'elsewhere' },
      { label: _t('Qayta urinish'), value: 'again', primary: true },
    ],
  )

/** What a file doesn't hold: what couldn't be written, and what wasn't read from the file before it. */
const missingFrom = (record: DocRecord | undefined, losses: readonly string[]): string[] => [
  ...new Set([...((record?.lossy as string[] | undefined) ?? []), ...losses]),
]

/** The user knows what the file lacks: it can be written over again. */
function nothingMoreToLose(record: DocRecord, losses: readonly string[]): void {
  delete record.lossy
  delete record.lossyOk
  if (losses.length > 0) record.lossyOk = true
}

/** The file holds more than the suite can write: writing over it would take that away. */
const askAboutLosses = (name: string, lost: readonly string[], canOverwrite: boolean) =>
  lateModal<'overwrite' | 'elsewhere' | 'cancel'>(
    _t('Faylning bir qismi yoʻqoladi'),
    h(
      'div',
      null,
      h('p', null, _t('«{name}» faylida Kelvara hali yoza olmaydigan narsalar bor:', { name })),
      h(
        'ul',
        null,
        lost.map(part => h('li', null, part)),
      ),
      h('p', null, _t('Yangi fayl sifatida saqlasangiz, asl fayl oʻzgarmaydi.')),
    ),
    [
      { label: _t('Bekor qilish'), value: 'cancel' },
      ...(canOverwrite ? [{ label: _t('Ustidan yozish'), value: 'overwrite' as const, danger: true }] : []),
      { label: _t('Yangi fayl sifatida'), value: 'elsewhere', primary: true },
    ],
  )
