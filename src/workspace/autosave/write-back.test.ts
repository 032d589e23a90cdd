/*
 * Checks when a document's file is written back by itself, and that the newest text is what ends
 * up in it. A stubbed shell notes each finished write in `disk`, while fake timers walk through
 * the delays, the slow build and the retries. Tests swap `saveFile` to make the shell refuse or
 * hang, then read the order of writes from `disk`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DocRecord } from '../store/types'
import type { AutosaveConfig } from './types'
import { createWriteBack, isUndecided, isWriteBackOn } from './write-back'

/**
 * The capital extension is deliberate: it must still count as the docx format.
 */
const path = 'D:\\Hisobot.DOCX'
const record = (more: Partial<DocRecord> = {}): DocRecord => ({
  id: 'a',
  type: 'doc',
  fileExt: 'docx',
  handle: { path },
  autoFileNoticed: true,
  ...more,
})

let saveFile: (file: { data: Uint8Array }) => Promise<string | null>
const disk: string[] = []
beforeEach(() => {
  vi.useFakeTimers()
  disk.length = 0
  saveFile = async ({ data }) => {
    disk.push(new TextDecoder().decode(data))
    return path
  }
  // The wrapper looks up `saveFile` at each call, so a test can replace it after the stub is in
  // place.
  vi.stubGlobal('mavrenNative', { saveFile: (file: { data: Uint8Array }) => saveFile(file) })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

// An explicit `autoFile` outranks `savedByKelvara`, and a question once asked is not repeated even
// without an answer. Another format, a missing path or losses not agreed to rule out both writing
// and asking.
test.each<[on: boolean, asks: boolean, record: DocRecord]>([
  [false, true, record()],
  [true, false, record({ savedByKelvara: true })],
  [true, false, record({ autoFile: true, autoFileAsked: true })],
  [false, false, record({ autoFile: false, savedByKelvara: true })],
  [false, false, record({ autoFileAsked: true })],
  [false, false, record({ savedByKelvara: true, fileExt: 'docm' })],
  [false, false, record({ savedByKelvara: true, handle: { path: null } })],
  [false, false, record({ savedByKelvara: true, handle: { path: 'D:\\Hisobot.rtf' } })],
  [false, false, record({ savedByKelvara: true, lossy: ['makroslar'] })],
])('written back: %s, asked about: %s', (on, asks, document) => {
  expect([isWriteBackOn(document, 'docx'), isUndecided(document, 'docx')]).toEqual([on, asks])
})

/** An editor whose file takes a second to build. */
function editor() {
  const document = record({ savedByKelvara: true })
  const state = { text: '' }
  const config = {
    ext: 'docx',
    getRec: () => document,
    fileName: () => 'Hisobot.docx',
    async buildFile() {
      // The text is taken before the wait, so typing during the build is not in this file and
      // needs another write.
      const blob = new Blob([state.text])
      await new Promise(resolve => setTimeout(resolve, 1000))
      return { blob, losses: [] }
    },
  } as Partial<AutosaveConfig> as AutosaveConfig
  const writeBack = createWriteBack({
    config,
    mayWrite: async () => true,
    isReadOnly: () => false,
    saveRecord: async () => true,
    onChange: () => {},
  })
  const type = (text: string) => {
    state.text = text
    writeBack.markDiffering()
    writeBack.schedule()
  }
  return { writeBack, type }
}

test('the file follows in a pause, and is tried again while it is busy', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { writeBack, type } = editor()
  const works = saveFile
  saveFile = async () => null
  type('bir')
  // The write starts at 10 s and its build ends at 11 s, where the shell refuses. The retry comes
  // 30 s later, at 41 s, and is done at 42 s, within the 43 s that the test lets pass.
  await vi.advanceTimersByTimeAsync(12_000)
  expect(writeBack).toMatchObject({ failed: true, differs: true })
  saveFile = works
  await vi.advanceTimersByTimeAsync(31_000)
  expect(writeBack).toMatchObject({ failed: false, differs: false })
  expect(disk).toEqual(['bir'])
})

test('a save by hand is not undone by an older state that was on its way', async () => {
  const { writeBack, type } = editor()
  type('eski')
  // At 10.5 s the build of "eski" is half done. It lands at 11 s, over the save by hand, so
  // `written` must leave the file marked as differing; the write due at 20.5 s then puts "yangi"
  // back.
  await vi.advanceTimersByTimeAsync(10_500)
  type('yangi')
  await saveFile({ data: new TextEncoder().encode('yangi') })
  writeBack.written()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(disk).toEqual(['yangi', 'eski', 'yangi'])
  expect(writeBack.differs).toBe(false)
})

test('a shell that never answers holds up no later write, and a late end is made good', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { writeBack, type } = editor()
  const works = saveFile
  let answer = () => {}
  saveFile = ({ data }) =>
    new Promise(resolve => {
      answer = () => {
        disk.push(new TextDecoder().decode(data))
        resolve(path)
      }
    })
  type('bir')
  await vi.advanceTimersByTimeAsync(32_000)
  expect(writeBack).toMatchObject({ failed: true, running: false })
  saveFile = works
  type('ikki')
  await vi.advanceTimersByTimeAsync(12_000)
  // The abandoned write of "bir" ends only now and covers "ikki" on the disk. Its late end
  // schedules one more write, which restores the newer text.
  answer()
  await vi.advanceTimersByTimeAsync(12_000)
  expect(disk).toEqual(['ikki', 'bir', 'ikki'])
})
