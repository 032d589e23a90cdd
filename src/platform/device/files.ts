// Files on the phone. The app has no save dialog: a document is written into its own folder among the device's
// documents, and where a device refuses that, it goes to the share sheet.
import { fromBase64, toBase64 } from '../../office/pictures/pictures'
import { h } from '../../shell/base/dom'
import type { NativeBridge, NativeFile, NativeSave } from '../../shell/base/native'
import { published } from '../../shell/base/publish'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { TYPES } from '../../workspace/files/file-types'
import { importAndOpen } from '../../workspace/files/import-open'
import { filePlugin, fileSystem, type GivenFile, messageOf, shareSheet } from './plugins'

const FOLDER = 'Kelvara/'
const NUMBERS = 999

const bytesOf = (data: Uint8Array | ArrayBuffer) => (data instanceof Uint8Array ? data : new Uint8Array(data))

const received = ({ name, data = '' }: GivenFile): NativeFile => ({
  name: name || _t('fayl'),
  path: null,
  data: fromBase64(data),
})

// ---- Opening

/** What the picker of phones calls the types, where it differs from the suite's own table. */
const pickerTypes: Readonly<Record<string, string>> = { md: 'text/plain', htm: 'text/html' }
/** Some apps give their files the second name. */
const secondNames: Readonly<Record<string, string>> = {
  'text/csv': 'text/comma-separated-values',
  'application/rtf': 'text/rtf',
}

export function mimesFor(extensions: readonly string[]): string[] {
  const types = extensions.flatMap(ext => pickerTypes[ext] ?? TYPES[ext]?.mime ?? [])
  return [...new Set([...types, ...types.flatMap(type => secondNames[type] ?? [])])]
}

export async function openFile(extensions: readonly string[]): Promise<NativeFile | null> {
  const plugin = filePlugin()
  if (!plugin?.pickFile) return pickInPage()
  try {
    const picked = await plugin.pickFile({ mimes: mimesFor(extensions) })
    return picked?.data && !picked.cancelled ? received(picked) : null
  } catch (error) {
    toast(messageOf(error), 4000)
    return null
  }
}

function pickInPage(): Promise<NativeFile | null> {
  return new Promise(resolve => {
    const input = h('input', { type: 'file', hidden: true })
    const done = async () => {
      input.remove()
      const [file] = input.files ?? []
      resolve(file ? { name: file.name, path: null, data: new Uint8Array(await file.arrayBuffer()) } : null)
    }
    input.addEventListener('change', done)
    input.addEventListener('cancel', done)
    document.body.append(input)
    input.click()
  })
}

// ---- Saving

/** A name that stays in its folder on every device. */
export const safeName = (name: string): string =>
  name
    .replace(/[\u0000-\u001f<>:"/\\|?*]/g, '_')
    .replace(/^\.+|[. ]+$/g, '')
    .slice(-200) || 'fayl'

/** A place that an earlier save gave; whatever leads out of the folder is none. */
const isOwnPlace = (path: string | null | undefined): path is string =>
  Boolean(path?.startsWith(FOLDER)) && !path?.split('/').includes('..')

const exists = (path: string): Promise<boolean> =>
  Promise.resolve(fileSystem()?.stat?.({ path, directory: 'DOCUMENTS' })).then(
    found => found !== undefined,
    () => false,
  )

/** The first of "Xat.docx", "Xat (2).docx" ... that replaces nothing. */
async function freePlace(path: string): Promise<string> {
  if (!(await exists(path))) return path
  const [, stem = path, ending = ''] = /^(.*?)(\.[^./]+)?$/s.exec(path) ?? []
  for (let n = 2; n <= NUMBERS; n++) {
    const place = `${stem} (${n})${ending}`
    if (!(await exists(place))) return place
  }
  throw new Error(
    _t('«{name}» nomli fayllar juda koʻp. Boshqa nom bering.', { name: path.slice(FOLDER.length) }),
  )
}

/** The place without the number that kept it from replacing another file. */
const plainPlace = (path: string): string => path.replace(/ \(\d+\)(?=\.[^./]+$)/, '')

/** A document that was given a name takes its file along: there is no other way to name it. */
async function renamed(path: string, name: string): Promise<string> {
  const wanted = FOLDER + safeName(name)
  const files = fileSystem()
  if (!files?.rename || plainPlace(path) === plainPlace(wanted)) return path
  try {
    const place = await freePlace(wanted)
    await files.rename({ from: path, to: place, directory: 'DOCUMENTS' })
    return place
  } catch (error) {
    console.warn('The file keeps its name', error)
    return path
  }
}

export async function saveFile({ name, data, path, unique }: NativeSave): Promise<string | null> {
  const own = isOwnPlace(path)
  const wanted = own ? await renamed(path, name) : FOLDER + safeName(name)
  // Only the document's own file is replaced.
  const place = own && !unique ? wanted : await freePlace(wanted)
  try {
    const files = fileSystem()
    if (!files?.writeFile) throw new Error(_t('Bu qurilmada fayl yozib boʻlmaydi'))
    await files.writeFile({
      path: place,
      directory: 'DOCUMENTS',
      data: toBase64(bytesOf(data)),
      recursive: true,
    })
  } catch (error) {
    // Some devices keep apps out of the shared folder: the user takes the file elsewhere.
    const shared = await share(name, data).catch(() => null)
    if (!shared) throw error
    return null
  }
  // Where the file is has to be said once.
  if (place !== path)
    setTimeout(() => toast(_t('Saqlandi: {path}', { path: `Documents/${place}` }), 3500), 50)
  return place
}

export async function fileInfo(path: string): Promise<{ modified: number; size: number } | null> {
  if (!isOwnPlace(path)) return null
  const found = await fileSystem()?.stat?.({ path, directory: 'DOCUMENTS' })
  return found?.mtime === undefined ? null : { modified: found.mtime, size: found.size ?? -1 }
}

export async function readFile(path: string): Promise<NativeFile | null> {
  const found = isOwnPlace(path) ? await fileSystem()?.readFile?.({ path, directory: 'DOCUMENTS' }) : null
  return found?.data ? { name: path.slice(FOLDER.length), path, data: fromBase64(found.data) } : null
}

/** Nothing where the device has no share sheet. */
export async function share(name: string, data: Uint8Array | ArrayBuffer): Promise<string | null> {
  const [files, sheet] = [fileSystem(), shareSheet()]
  if (!files?.writeFile || !sheet?.share) return null
  const copy = {
    path: safeName(name),
    directory: 'CACHE',
    data: toBase64(bytesOf(data)),
    recursive: true,
  } as const
  const { uri } = await files.writeFile(copy)
  if (!uri) return null
  await sheet.share({ title: name, files: [uri], dialogTitle: _t('Faylni saqlash yoki yuborish') })
  return uri
}

// ---- Files that come from outside

const cannotOpen = (err: string) => toast(_t('Faylni ochib boʻlmadi: {err}', { err }), 5000)

export async function initialFile(): ReturnType<NonNullable<NativeBridge['initialFile']>> {
  const answer = await Promise.resolve(filePlugin()?.getLaunchFile?.()).catch(() => undefined)
  const file = answer?.file
  if (file?.error) {
    const { error } = file
    setTimeout(() => cannotOpen(error), 300)
  }
  if (!file || file.error) return null
  if (file.share) return { share: file.share }
  return file.data ? received(file) : null
}

/** Takes files and shared links that reach the running app. */
export function listenForFiles(): void {
  void filePlugin()?.addListener?.('fileOpened', details => {
    const file = (details ?? {}) as GivenFile
    if (file.error) cannotOpen(file.error)
    else if (file.share) void published<{ open(id: string): unknown }>('ShareLink')?.open(file.share)
    else if (file.data) void takeFile(received(file))
  })
}

/** The open editor keeps its last words before it gives way. */
async function takeFile({ name, data }: NativeFile): Promise<void> {
  const leave = published<(address: string) => unknown>('KelvaraLeave')
  try {
    await importAndOpen({ name, data: data.buffer, handle: null }, leave)
  } catch (error) {
    cannotOpen(messageOf(error))
  }
}
