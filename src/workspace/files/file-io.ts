// Opening and saving files on three platforms behind two calls: the bridge of a shell, the browser's file
// dialogs, and where there are neither, a file input and a download.

import { h } from '../../shell/base/dom'
import { native } from '../../shell/base/native'
import { safeFileName } from '../../shell/safe/file-names'
import { userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { answerWithin } from '../bounded'
import type { FileHandle, FileMark, PathHandle } from '../store/types'
import { BINARY_MIME, baseName, extOf, TYPES } from './file-types'
import { markAfter } from './newer/outside-file'
import { isCancel } from './pickers'

/** A file that the user chose or the system handed over. */
export interface PickedFile {
  /** With its extension, without a folder. */
  name: string
  data: ArrayBuffer | Uint8Array
  /** Where it can be written back, if anywhere. */
  handle?: FileHandle | null
}

/** How a save ended. Only "cancelled" means that the document is nowhere but in the suite. */
export type SaveResult =
  | { outcome: 'saved'; handle: FileHandle; mark: FileMark }
  /** Handed to the browser's downloads, which tell no place: the document keeps the handle it had. */
  | { outcome: 'downloaded' }
  | { outcome: 'cancelled' }

export interface SaveOptions {
  /** Never overwrite a file: take a free numbered name instead. */
  unique?: boolean
  /** The shell has finished a write that was given up: the file may hold an older state now. */
  onLateEnd?: () => void
  /** The same document for a name with another extension, which the user may type in a dialog. */
  retyped?: (ext: string) => Promise<Blob>
}

/** Lets the user pick a file with one of the extensions; null when cancelled. */
export async function openFile(extensions: readonly string[]): Promise<PickedFile | null> {
  const bridge = native()
  if (bridge?.openFile) {
    const file = await bridge.openFile(extensions)
    return file ? { name: file.name, data: file.data.slice().buffer, handle: { path: file.path } } : null
  }
  if (window.showOpenFilePicker) {
    try {
      const [handle] = await window.showOpenFilePicker({ types: [openFilter(extensions)] })
      if (!handle) return null
      const file = await handle.getFile()
      return { name: file.name, data: await file.arrayBuffer(), handle }
    } catch (error) {
      if (isCancel(error)) return null
      console.warn('The open dialog failed, a file input takes its place', error)
    }
  }
  return openByInput(extensions)
}

function openFilter(extensions: readonly string[]) {
  const accept: Record<string, string[]> = {}
  for (const ext of extensions) (accept[TYPES[ext]?.mime ?? BINARY_MIME] ??= []).push(`.${ext}`)
  return { description: _t('Qoʻllab-quvvatlanadigan fayllar'), accept }
}

function openByInput(extensions: readonly string[]): Promise<PickedFile | null> {
  return new Promise((resolve, reject) => {
    const input = h('input', { type: 'file', accept: extensions.map(ext => `.${ext}`).join(), hidden: true })
    const done = () => {
      input.remove()
      const file = input.files?.[0]
      if (!file) return resolve(null)
      file.arrayBuffer().then(data => resolve({ name: file.name, data }), reject)
    }
    input.addEventListener('change', done)
    input.addEventListener('cancel', done)
    document.body.append(input)
    input.click()
  })
}

/** The file name for a document's name: every system can write it. The document itself keeps its name. */
export function fileNameFor(documentName: string, ext: string): string {
  const name = safeFileName(documentName.replace(/\p{Cc}/gu, '-'), _t('Nomsiz'))
  return ext ? `${name}.${ext}` : name
}

/** What a document is called after a save: by its file, unless that only bears its own name made safe. */
export function nameAfterSave(documentName: string, handle: FileHandle): string {
  const saved = baseName(handleName(handle))
  return !saved || saved === baseName(fileNameFor(documentName, 'x')) ? documentName : saved
}

/**
 * Writes a document's file under its name, made safe. The extension of `name` decides whether the document's
 * handle can be used again; `forceDialog` asks for a place in any case. A failing shell reaches the caller as
 * an error.
 */
export async function saveFile(
  documentFile: string,
  blob: Blob,
  handle?: FileHandle | null,
  forceDialog = false,
  options: SaveOptions = {},
): Promise<SaveResult> {
  const ext = extOf(documentFile)
  const name = fileNameFor(baseName(documentFile), ext)
  const known = !forceDialog && handle && extOf(handleName(handle)) === ext ? handle : null
  const { retyped } = options
  const bridge = native()
  if (bridge?.saveFile) {
    const path = (known && 'path' in known && known.path) || null
    const data = new Uint8Array(await blob.arrayBuffer())
    // Without a place of its own the document must not take the place of another one.
    const writing = bridge.saveFile({ name, data, path, ext, unique: options.unique || !path })
    // Without a place a desktop asks the user, who may take any time.
    const asks = !path && bridge.platform !== 'android'
    const saved = await (asks ? writing : written(writing, data.length, options.onLateEnd))
    if (!saved) return { outcome: 'cancelled' }
    const other = retyped && otherType(saved, ext)
    const content = other ? await retyped(other) : blob
    if (other) {
      // The shell asks and writes at once: only now is it known what should have been written.
      const anew = new Uint8Array(await content.arrayBuffer())
      await written(bridge.saveFile({ name, data: anew, path: saved, ext: other }), anew.length)
    }
    const place = { path: saved }
    return { outcome: 'saved', handle: place, mark: await markAfter(place, content) }
  }
  const place = known && 'createWritable' in known && (await writable(known))
  const target = place || (await askPlace(name, ext))
  if (target === 'cancelled') return { outcome: 'cancelled' }
  if (!target) {
    download(name, blob)
    return { outcome: 'downloaded' }
  }
  const other = retyped && otherType(target.name, ext)
  const content = other ? await retyped(other) : blob
  await writeTo(target, content)
  return { outcome: 'saved', handle: target, mark: await markAfter(target, content) }
}

/** The browser writes the file whole or leaves it as it was, and then the user hears of it. */
async function writeTo(target: FileSystemFileHandle, content: Blob): Promise<void> {
  try {
    const stream = await target.createWritable()
    await stream.write(content)
    await stream.close()
  } catch (error) {
    console.warn('The file cannot be written', error)
    throw userError(_t('«{name}» fayliga yozib boʻlmadi', { name: target.name }))
  }
}

/** The extension of a name that promises another type of file. An unknown one promises nothing. */
function otherType(file: string, ext: string): string | undefined {
  const named = extOf(file)
  const type = Object.hasOwn(TYPES, named) && TYPES[named]
  return type && type.mime !== TYPES[ext]?.mime ? named : undefined
}

/** A disk that doesn't answer has so long, in ms, and more for each byte: a slow stick writes 500 KB in a second. */
const ANSWER = 20_000
const FOR_EACH_BYTE = 1 / 500

/** Ends with an error when the shell never answers. Else no later write would ever begin. */
async function written<T>(writing: Promise<T>, size: number, onLateEnd?: () => void): Promise<T> {
  let given = false
  writing.then(
    () => given && onLateEnd?.(),
    () => {},
  )
  return answerWithin(ANSWER + size * FOR_EACH_BYTE, writing, () => {
    given = true
    return userError(_t('Disk javob bermayapti, fayl yozilmadi'))
  })
}

async function writable(handle: FileSystemFileHandle): Promise<FileSystemFileHandle | null> {
  const permission = await handle.requestPermission?.({ mode: 'readwrite' })
  return permission === undefined || permission === 'granted' ? handle : null
}

/** Undefined where the browser has no such dialog, or doesn't let this page show one. */
async function askPlace(name: string, ext: string): Promise<FileSystemFileHandle | 'cancelled' | undefined> {
  const type = TYPES[ext]
  try {
    return await window.showSaveFilePicker?.({
      suggestedName: name,
      ...(type && { types: [{ description: _t(type.description), accept: { [type.mime]: [`.${ext}`] } }] }),
    })
  } catch (error) {
    if (isCancel(error)) return 'cancelled'
    console.warn('The save dialog failed, the file is downloaded', error)
    return undefined
  }
}

function download(name: string, blob: Blob): void {
  const address = URL.createObjectURL(blob)
  const link = h('a', { href: address, download: name, hidden: true })
  document.body.append(link)
  link.click()
  link.remove()
  setTimeout(() => URL.revokeObjectURL(address), 4000)
}

/** The name of the file that a handle points to, for showing it. */
export function handleName(handle: FileHandle | null | undefined): string | undefined {
  if (!handle) return undefined
  if (isPath(handle)) return handle.path?.split(/[\\/]/).pop()
  return handle.name
}

const isPath = (handle: FileHandle): handle is PathHandle => 'path' in handle
