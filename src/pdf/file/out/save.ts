// Saving, sharing and printing: every way by which the document leaves the screen as a file.

import { native } from '../../../shell/base/native'
import { _t } from '../../../shell/texts/translate'
import { confirm } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { fileNameFor, handleName, nameAfterSave, saveFile } from '../../../workspace/files/file-io'
import { extOf } from '../../../workspace/files/file-types'
import { markOf, noteCopy } from '../../../workspace/files/newer/outside-file'
import { Store } from '../../../workspace/store/documents'
import type { FileHandle } from '../../../workspace/store/types'
import type { PdfScreen } from '../../screen/screen'
import { nameOf, showName } from '../name'
import { mayWriteFile } from '../newer-file'
import { openAgain, showFile } from '../opening/show-file'
import type { Pending } from '../pending'
import { valuesOf, valuesSince } from '../values'
import { protectedAgain, type Snapshot, snapshot, stillToRemove, written } from './output'

const PDF = 'application/pdf'

export interface Saving {
  /** Resolves when the document is saved, or stays as it was. */
  save(elsewhere?: boolean): Promise<void>
}

export function createSaving(screen: PdfScreen, pending: Pending): Saving {
  let running = false

  async function save(elsewhere: boolean): Promise<void> {
    const work = snapshot(screen)
    const { record } = screen
    if (!work || !record || !(await pending.mayWrite())) return
    if (!(await mayLosePassword(screen, work)) || !(await mayBreakSignature(screen, work))) return
    const bytes = await output(screen, work, _t('Saqlash'))
    if (!bytes) return
    const target = elsewhere ? null : ownFile(record.handle)
    // A browser asks for a place each time, and people choose the file that they have opened.
    if (!elsewhere && !(await mayWriteFile(record, pending.now))) return
    const result = await saveFile(`${nameOf(screen)}.pdf`, pdfBlob(bytes), target, !target)
    if (result.outcome === 'cancelled') return
    if (result.outcome === 'saved') {
      const name = nameAfterSave(nameOf(screen), result.handle)
      // Under another name it is a second document. The first one stays when it stands in no file of its own.
      if (elsewhere && !record.handle && name !== record.name)
        await Store.put({ ...record, id: Store.newId() })
      Object.assign(record, { handle: result.handle, fileMark: result.mark })
      record.name = name
      showName(screen)
    }
    if (result.outcome === 'downloaded' && !record.handle) {
      record.fileMark = markOf(bytes)
      noteCopy(record, fileNameFor(nameOf(screen), 'pdf'), record.fileMark)
    }
    pending.overtaken()
    record.pdfData = bytes.slice().buffer
    record.updated = Date.now()
    delete record.pending
    await Store.put(record)
    screen.savedPassword = screen.protection?.password
    await showSaved(work, bytes)
    const warning = stillToRemove(work)
    if (warning) return toast(warning, 7000)
    const name = result.outcome === 'saved' ? handleName(result.handle) : undefined
    toast(name ? _t('Saqlandi: {name}', { name }) : _t('PDF saqlandi'), 3000)
  }

  /** The screen goes on with the saved bytes; what came while they were written stays unsaved. */
  async function showSaved({ file, marks, values }: Snapshot, bytes: Uint8Array): Promise<void> {
    const { unsaved, protection } = screen
    // What was saved has been moved or taken away meanwhile: the new bytes would show it at its old place.
    if (marks.some(mark => !unsaved.marks.includes(mark))) {
      unsaved.changed = true
      screen.emit('work')
      return
    }
    const rest = {
      changed: false,
      steps: [],
      undone: [],
      // Places to be blacked out are not in the file, and what they mark still is.
      marks: unsaved.marks.filter(mark => mark.type === 'redact' || !marks.includes(mark)),
    }
    const saved = bytes === file.bytes ? undefined : await openAgain(bytes, protection?.password)
    const later = valuesSince(values, unsaved.typed ? valuesOf(file) : null)
    if (saved) return showFile(screen, saved, { ...rest, values: later })
    Object.assign(unsaved, rest, { typed: later !== null })
    screen.emit('marks')
    screen.emit('work')
  }

  return {
    async save(elsewhere = false) {
      if (running) return
      running = true
      try {
        await screen.inTurn(() => save(elsewhere))
      } catch (error) {
        console.error(error)
        toast(_t('Saqlab boʻlmadi: {err}', { err: (error as Error).message }), 5000)
      } finally {
        running = false
      }
    },
  }
}

const output = async (screen: PdfScreen, work: Snapshot, why: string): Promise<Uint8Array | null> => {
  const bytes = await written(screen, work, why)
  return bytes && protectedAgain(bytes, screen.protection)
}

const pdfBlob = (bytes: Uint8Array): Blob => new Blob([bytes as BlobPart], { type: PDF })

/** Only a file with a known place is written over without a question. */
const ownFile = (handle: FileHandle | null | undefined): FileHandle | null =>
  handle && 'path' in handle && extOf(handle.path) === 'pdf' ? handle : null

/** A lock that can't be read here can't be put back either. */
async function mayLosePassword({ protection }: PdfScreen, { file, marks }: Snapshot): Promise<boolean> {
  if (!file.isProtected || protection || marks.length === 0) return true
  const text = _t(
    'Bu PDF parol bilan himoyalangan. Oʻzgarishlar bilan saqlanadigan nusxa parolsiz boʻladi. Davom etilsinmi?',
  )
  return confirm(_t('Himoyalangan PDF'), text, _t('Saqlash'))
}

async function mayBreakSignature({ unsaved }: PdfScreen, { file, marks }: Snapshot): Promise<boolean> {
  if (!file.isSigned || !(marks.length > 0 || unsaved.changed)) return true
  const text = _t(
    'Bu PDF elektron raqamli imzo (ERI) bilan imzolangan. Izoh yoki sahifa oʻzgarishlari bilan saqlansa, bu imzo yaroqsiz boʻlib qoladi. Asl faylni saqlab qolish uchun «Boshqa nom bilan saqlash»dan foydalaning. Davom etilsinmi?',
  )
  return confirm(_t('Imzolangan PDF'), text, _t('Saqlash'))
}

/** The document as a file for somebody else; null when there is none, or the user refused a question. */
export async function sharedFile(screen: PdfScreen): Promise<{ name: string; blob: Blob } | null> {
  const work = snapshot(screen)
  const warning = work && stillToRemove(work)
  if (warning && !(await confirm(_t('Yuborish'), warning, _t('Davom etish')))) return null
  const bytes = work && (await output(screen, work, _t('Yuborish')))
  return bytes && { name: `${nameOf(screen)}.pdf`, blob: pdfBlob(bytes) }
}

export async function share(screen: PdfScreen): Promise<void> {
  try {
    const shared = await sharedFile(screen)
    if (!shared) return
    const { name, blob } = shared
    const file = new File([blob], name, { type: PDF })
    const bridge = native()
    if (bridge?.share) await bridge.share(name, await blob.arrayBuffer())
    else if (navigator.canShare?.({ files: [file] }))
      await navigator.share({ files: [file], title: nameOf(screen) })
    else await saveFile(name, blob, null, true)
  } catch (error) {
    if ((error as Error).name === 'AbortError') return // Closed by the user.
    console.warn('The document was not shared', error)
    toast(_t('Yuborib boʻlmadi'), 3000)
  }
}
