import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DocRecord } from '../store/types'
import type { Cloud } from './account'
import { createDriveSync } from './drive-sync'

const record = { id: 'a', type: 'doc', name: 'Xat', updated: 0, driveDirty: 1 } as DocRecord
let finish: (answer: { id: string }) => void
let account: () => void = () => {}
const upload = vi.fn(() => new Promise<{ id: string }>(resolve => (finish = resolve)))
const cloud = {
  available: true,
  state: { signedIn: true },
  onChange: (listener: () => void) => (account = listener),
  refresh: vi.fn(async () => ({ signedIn: true })),
  upload,
} as unknown as Cloud
const config = {
  getRec: () => record,
  build: async () => ({ blob: new Blob(['x']), name: 'Xat.docx', ext: 'docx' }),
  persist: vi.fn(async () => {}),
  onStatus: vi.fn(),
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { onLine: true })
  vi.stubGlobal('addEventListener', () => {})
  Object.assign(record, { driveDirty: 1, driveId: undefined })
  upload.mockClear()
})
afterEach(() => vi.useRealTimers())

const turn = () => vi.advanceTimersByTimeAsync(0)

test('a change made during an upload goes up as well', async () => {
  const sync = createDriveSync(cloud, config)
  void sync.now()
  await turn()
  record.driveDirty = 2
  finish({ id: 'file' })
  await turn()
  expect([record.driveDirty, record.driveId, upload.mock.calls.length]).toEqual([2, 'file', 1])
  await vi.advanceTimersByTimeAsync(3000)
  finish({ id: 'file' })
  await turn()
  expect([record.driveDirty, upload.mock.calls.length, sync.pending()]).toEqual([false, 2, false])
})

test('what failed is tried again, and a document that was never uploaded goes up after signing in', async () => {
  createDriveSync(cloud, config)
  upload.mockImplementationOnce(async () => Promise.reject(new Error('503')))
  account()
  await vi.advanceTimersByTimeAsync(3000)
  expect([record.driveDirty, upload.mock.calls.length]).toEqual([1, 1])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(upload).toHaveBeenCalledTimes(2)
})
