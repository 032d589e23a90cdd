// The save dialog lets its user type any name; the extension of that name decides what is written.
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import type { AutosaveHandle } from '../autosave/types'
import type { DocRecord } from '../store/types'
import { createSaving } from './saving'

afterEach(() => void vi.unstubAllGlobals())

/**
 * Only what a save touches is here. `during` has to run the work it is given, since the writing
 * happens inside it. `readOnly` and `isStored` are left undefined, so a plain save takes the
 * document as writable and not yet stored.
 */
const autosave = {
  during: (_status: string, work: () => Promise<void>) => work(),
  touch() {},
  fileSaved() {},
  saveNow: async () => true,
  beginSecond: async () => {},
  mayWriteFile: async () => true,
} as unknown as AutosaveHandle

/** Saves an RTF document and answers the dialog with this name. */
async function savedAs(typed: string, where: 'shell' | 'browser') {
  // One test calls this for the shell and then for the browser, before `afterEach` can run.
  // Without this the shell's stub would still stand during the second pass.
  vi.unstubAllGlobals()
  const files = new Map<string, string>()
  const write = async (blob: Blob) => void files.set(typed, await blob.text())
  if (where === 'shell')
    vi.stubGlobal('mavrenNative', {
      async saveFile({ data }: { data: Uint8Array<ArrayBuffer> }) {
        await write(new Blob([data]))
        return `C:\\${typed}`
      },
    })
  else
    vi.stubGlobal('showSaveFilePicker', async () => ({
      name: typed,
      createWritable: async () => ({ write, close: async () => {} }),
    }))
  const record = { name: 'Xat', fileExt: 'rtf' } as DocRecord
  const { saveAs } = createSaving<'docx' | 'rtf' | 'html'>({
    autosave,
    getRec: () => record,
    onChange() {},
    name: () => 'Xat',
    showName() {},
    isNamed: () => true,
    saveExt: () => 'rtf',
    own: ['docx', 'rtf'],
    formats: ['docx', 'rtf', 'html'],
    // The blob's text is the extension itself, so the file's content shows which format was
    // written last. For "Xat.docx" rtf is made first, then docx once the typed name is known.
    write: async ext => ({ blob: new Blob([ext]), losses: [] }),
  })
  await saveAs('rtf')
  return [files.get(typed), record.fileExt, Boolean(record.handle)]
}

// The columns are the typed name, the file's content, the record's format afterwards and whether
// it got a handle. HTM finds html through their common MIME type, but html isn't in `own`: the
// file is a copy, and the record stays rtf without a handle.
test.each([
  ['Xat.rtf', 'rtf', 'rtf', true],
  ['Xat.docx', 'docx', 'docx', true],
  ['Xat.HTM', 'html', 'rtf', false],
  ['Xat 2.0', 'rtf', 'rtf', true],
])('%s holds %s', async (typed, content, lives, isTied) => {
  for (const where of ['shell', 'browser'] as const)
    expect(await savedAs(typed, where), where).toEqual([content, lives, isTied])
})

// No format in the list shares the MIME type of odt, so `formatOf` throws before anything is
// written. The queue of saves turns the error into a toast, which is why `savedAs` still resolves.
test('a format that is only read is never written over', async () => {
  expect(await savedAs('Xat.odt', 'browser')).toEqual([undefined, 'rtf', false])
  expect(document.body.textContent).toContain('.odt faylini yoza olmaydi')
})

test('what a format cannot hold goes to a new file that can', async () => {
  vi.unstubAllGlobals()
  const [old, other] = [vi.fn(), vi.fn()]
  const handle = (name: string, write: (blob: Blob) => void) => ({
    name,
    queryPermission: async () => 'granted',
    createWritable: async () => ({ write, close: async () => {} }),
  })
  const suggested: unknown[] = []
  vi.stubGlobal('showSaveFilePicker', async (options: { suggestedName: string }) => {
    suggested.push(options.suggestedName)
    return handle(options.suggestedName, other)
  })
  const record = { name: 'Kirim', fileExt: 'csv', handle: handle('Kirim.csv', old) } as unknown as DocRecord
  // The record has a handle and its format equals `saveExt`, so the save heads for its own file
  // until the loss "ranglar" brings up the question. `fuller` then turns csv into xlsx, which
  // loses nothing.
  const { save } = createSaving<'xlsx' | 'csv'>({
    autosave: { ...autosave, snapshot: async () => {} } as unknown as AutosaveHandle,
    getRec: () => record,
    onChange() {},
    name: () => 'Kirim',
    showName() {},
    isNamed: () => true,
    saveExt: () => 'csv',
    own: ['xlsx'],
    fuller: { csv: 'xlsx' },
    formats: ['xlsx', 'csv'],
    write: async ext => ({ blob: new Blob([ext]), losses: ext === 'csv' ? ['ranglar'] : [] }),
  })
  // Not awaited yet: the save can't end before the dialog is answered below.
  const saved = save()
  await expect.element(page.getByRole('dialog')).toBeVisible()
  document.querySelector<HTMLElement>('.modal .primary')?.click()
  await vi.waitFor(() => expect(other).toHaveBeenCalledOnce())
  await saved
  expect([suggested, old.mock.calls, record.fileExt]).toEqual([['Kirim.xlsx'], [], 'xlsx'])
})

test('a save ends what was being typed when it was pressed, and no text that was begun after it', async () => {
  vi.stubGlobal('showSaveFilePicker', async () => {
    throw new DOMException('', 'AbortError')
  })
  let typed = 'bir'
  const ended: string[] = []
  const { save } = createSaving<'xlsx'>({
    autosave: { ...autosave, isStored: true, snapshot: async () => {} } as unknown as AutosaveHandle,
    getRec: () => undefined,
    onChange() {},
    name: () => 'Kirim',
    showName() {},
    isNamed: () => true,
    saveExt: () => 'xlsx',
    own: ['xlsx'],
    formats: ['xlsx'],
    write: async () => ({ blob: new Blob(), losses: [] }),
    // `push` returns the new length, so this notes the text and also answers true, which lets the
    // save go on.
    commit: () => ended.push(typed) > 0,
  })
  const saved = save()
  // This runs before the queued work does. If `commit` were called inside the queue, it would note
  // "ikki".
  typed = 'ikki'
  await saved
  expect(ended).toEqual(['bir'])
})
