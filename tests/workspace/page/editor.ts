// A small text editor on the workspace: what every editor does with it, and no more. The tests build it and
// drive it in real windows.

import { h } from '../../../src/shell/base/dom'
import { publish } from '../../../src/shell/base/publish'
import { backstage } from '../../../src/shell/frame/file-menu'
import { titleBar } from '../../../src/shell/frame/title-bar'
import { startPerformanceMode } from '../../../src/shell/start/performance-mode'
import { files } from '../../../src/shell/texts/dictionary/files'
import { chooseLanguage, startLanguage } from '../../../src/shell/texts/interface-language'
import { addRows } from '../../../src/shell/texts/translate'
import { attachAutosave } from '../../../src/workspace/autosave/attach'
import { createPendingUploads } from '../../../src/workspace/autosave/background/pending-uploads'
import type { DriveSync } from '../../../src/workspace/autosave/types'
import { nameAfterSave, openFile, saveFile } from '../../../src/workspace/files/file-io'
import { importAndOpen } from '../../../src/workspace/files/import-open'
import { Store } from '../../../src/workspace/store/documents'
import { DocLock } from '../../../src/workspace/store/lock'
import type { RecordOf } from '../../../src/workspace/store/types'
import './editor.css'

addRows(files)
startLanguage()
startPerformanceMode()

const bar = titleBar({ icon: 'doc', name: 'Nomsiz hujjat', nameTitle: 'Hujjat nomi', commands: [] })
const paper = h('textarea', { id: 'paper', spellcheck: 'false', 'aria-label': 'Matn' })
document.body.append(bar, paper)
/**
 * Without the field in the bar, a detached input takes its place, so the code below needs no check
 * for null.
 */
const name = bar.querySelector<HTMLInputElement>('#docName') ?? h('input')

/**
 * Undefined for a new document until autosave makes a record and hands it over through setRec.
 * Autosave, save() and the drive then all change this one object.
 */
let record: RecordOf<'doc'> | undefined
/** A drive that takes every upload, for tests that store the setting `drive`. */
const uploads: string[] = []
/**
 * Nothing is uploaded on a timer, as schedule does nothing; only flush uploads. It notes the text,
 * clears the mark and stores the record, so that the mark stays cleared after a reload.
 */
const drive: DriveSync = {
  schedule: () => {},
  pending: () => Boolean(record?.driveDirty),
  async flush() {
    if (!record) return
    uploads.push(paper.value)
    record.driveDirty = false
    await Store.put(record)
  },
}

const autosave = attachAutosave({
  kind: 'doc',
  ext: 'docx',
  getRec: () => record,
  setRec(made) {
    record = made as RecordOf<'doc'>
  },
  fill: writing => Object.assign(writing, { name: name.value, html: paper.value }),
  // The file is the plain text in spite of its ending, so tests can compare its bytes with what
  // was typed.
  buildFile: async () => ({ blob: new Blob([paper.value]), losses: [] }),
  fileName: () => `${name.value}.docx`,
  // The words are the pieces between white space: 'Birinchi va ikkinchi' gives 3. Empty text
  // splits into one empty piece, which the filter drops, so it gives 0.
  snapshot: () => ({
    data: { html: paper.value },
    label: `${paper.value.split(/\s+/).filter(Boolean).length} soʻz`,
  }),
  stateOf: async unread => ({ data: { html: new TextDecoder().decode(unread.importData) }, label: '' }),
  restore(data) {
    paper.value = (data as { html: string }).html
    // Setting the value from code fires no input event, so the change has to be reported by hand
    // or it would not be saved.
    autosave.touch()
  },
  preview: data => h('div', { class: 'paper-preview' }, (data as { html: string }).html),
  setStatus(text) {
    const status = document.querySelector('#saveStatus')
    if (status) status.textContent = text
  },
  setReadOnly: readOnly => {
    paper.readOnly = readOnly
  },
  ...(localStorage.getItem('drive') && { drive }),
})
paper.addEventListener('input', autosave.touch)
name.addEventListener('input', autosave.touch)

/**
 * Without an id, or with one that isn't in the store, record stays undefined and the fields keep
 * their defaults. Autosave starts last in either case, because it asks for the record through
 * getRec.
 */
async function load(): Promise<void> {
  const id = new URLSearchParams(location.search).get('id')
  record = id ? await Store.get(id, 'doc') : undefined
  if (record) {
    name.value = record.name ?? ''
    // Imported bytes that are still unread win over html.
    paper.value = record.importData ? new TextDecoder().decode(record.importData) : (record.html ?? '')
    if (record.importData) record.fileExt = 'docx'
  }
  await autosave.init()
}

/** What Ctrl+S does. */
async function save(ask = false): Promise<string> {
  autosave.touch()
  // The record is stored before the file is tried, so a cancelled or failed save still leaves the
  // text on the device.
  await autosave.saveNow()
  const result = await saveFile(`${name.value}.docx`, new Blob([paper.value]), record?.handle, ask)
  if (result.outcome === 'saved' && record) {
    // Only a real save to a file gets here; a download or a cancelled dialog leaves the record
    // alone. The handle goes into the record before the second saveNow, which stores it, so that
    // later saves and loads find the same file.
    name.value = nameAfterSave(name.value, result.handle)
    Object.assign(record, { handle: result.handle, fileExt: 'docx', savedByKelvara: true })
    autosave.fileSaved()
    await autosave.saveNow()
  }
  return result.outcome
}

/**
 * Loading starts while this object is made, after autosave and the listeners are in place. The
 * promise in loaded is what the tests wait for.
 */
const kit = {
  autosave,
  Store,
  DocLock,
  importAndOpen,
  openFile,
  save,
  uploads,
  createPendingUploads,
  chooseLanguage,
  showFileMenu: () => backstage({ items: [] }),
  loaded: load(),
  // A function, because the variable is replaced later; a plain property would keep the value from
  // the start.
  record: () => record,
}
export type Kit = typeof kit
publish({ kit })
