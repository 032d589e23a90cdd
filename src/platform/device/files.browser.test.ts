/*
 * Runs saving and picking against a small fake of the phone's plugins instead of a device. The
 * fake file system keeps its files in a map that the tests read back, and a flag makes its
 * documents folder refuse writes. Each test starts with an empty map and a freshly published fake.
 * The plugin lookup remembers its answers, so it has to be cleared after every publish that a test
 * relies on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { publish } from '../../shell/base/publish'
import { mimesFor, openFile, saveFile } from './files'
import { forgetPlugins } from './plugins'

const bytes = new Uint8Array([1, 2, 3])
/**
 * Keyed by path alone: a copy in the cache and a document of the same path would be one entry.
 */
const files = new Map<string, string>()
const shared: string[] = []
let full = false

beforeEach(() => {
  files.clear()
  shared.length = 0
  full = false
  const Filesystem = {
    async writeFile({ path, data, directory }: { path: string; data: string; directory: string }) {
      // Just the documents folder is refused, so the cache copy that `share` writes first still
      // succeeds.
      if (full && directory === 'DOCUMENTS') throw new Error('No room')
      files.set(path, data)
      return { uri: `file:///${path}` }
    },
    async rename({ from, to }: { from: string; to: string }) {
      files.set(to, files.get(from) ?? '')
      files.delete(from)
    },
    async stat({ path }: { path: string }) {
      if (!files.has(path)) throw new Error('No such file')
      // An empty object is enough, because `exists` takes any answer but `undefined` as a file.
      return {}
    },
  }
  const Share = { share: async ({ files: [file = ''] }: { files: string[] }) => void shared.push(file) }
  // `AQID` is Base64 for the bytes 1, 2, 3, the same as `bytes`.
  const KelvaraFile = { pickFile: async () => ({ name: 'a.csv', data: 'AQID' }) }
  publish({ Capacitor: { isNativePlatform: () => true, Plugins: { Filesystem, Share, KelvaraFile } } })
  forgetPlugins()
})
afterEach(() => publish({ Capacitor: undefined }))

test('a new document replaces no file, its own one it does', async () => {
  expect(await saveFile({ name: 'Xat.docx', data: bytes })).toBe('Kelvara/Xat.docx')
  expect(await saveFile({ name: 'Xat.docx', data: bytes })).toBe('Kelvara/Xat (2).docx')
  // Without its number the given path equals the wanted `Kelvara/Xat.docx`, so the file is neither
  // renamed nor numbered again.
  expect(await saveFile({ name: 'Xat.docx', data: bytes, path: 'Kelvara/Xat (2).docx' })).toBe(
    'Kelvara/Xat (2).docx',
  )
  expect(await saveFile({ name: 'Boshqa.docx', data: bytes, path: 'Kelvara/Xat.docx' })).toBe(
    'Kelvara/Boshqa.docx',
  )
  // The map keeps the order of insertion: the rename deleted `Xat.docx` and added `Boshqa.docx` at
  // the end.
  expect([...files.keys()]).toEqual(['Kelvara/Xat (2).docx', 'Kelvara/Boshqa.docx'])
  // A path with `..` isn't the document's own place, so it is ignored. In the name the slashes
  // become `_` and the leading dots go: `../a/b.txt`, `.._a_b.txt`, `_a_b.txt`.
  expect(await saveFile({ name: '../a/b.txt', data: bytes, path: 'Kelvara/../../x' })).toBe(
    'Kelvara/_a_b.txt',
  )
})

test('where the device refuses the file it can be sent, and without that the user hears why', async () => {
  full = true
  expect(await saveFile({ name: 'Xat.docx', data: bytes })).toBeNull()
  expect(shared).toEqual(['file:///Xat.docx'])
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  publish({ Capacitor: { isNativePlatform: () => true, Plugins: {} } })
  // Without this the remembered plugins of the first half would still answer, and the save would
  // be shared instead of rejected.
  forgetPlugins()
  await expect(saveFile({ name: 'Xat.docx', data: bytes })).rejects.toThrow()
})

test('a file is picked by its types', async () => {
  // The unknown `zzz` adds nothing, and the second name of CSV comes after all the first names.
  expect(mimesFor(['csv', 'md', 'zzz'])).toEqual(['text/csv', 'text/plain', 'text/comma-separated-values'])
  expect(await openFile(['csv'])).toEqual({ name: 'a.csv', path: null, data: bytes })
})
