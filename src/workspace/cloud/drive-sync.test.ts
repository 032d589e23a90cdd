/*
 * Drives createDriveSync with fake timers, one shared record and a fake account, and counts what
 * reaches cloud.upload. An upload stays open until a test calls finish, which gives the test time
 * to change the record in between. The files and theirs variables stand for the drive's list and
 * the content there, and account holds the listener that the newest sync registered. The record's
 * drive fields and upload's calls are reset before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DocRecord } from '../store/types'
import type { Cloud } from './account'
import { createDriveSync } from './drive-sync'

const record = { id: 'a', type: 'doc', name: 'Xat', updated: 0, driveDirty: 1 } as DocRecord
/**
 * Each pending upload replaces this resolver, so finish answers the latest one only.
 */
let finish: (answer: { id: string }) => void
let files: { id: string; modifiedTime: string }[] = []
let theirs = ''
let account: () => void = () => {}
const upload = vi.fn(() => new Promise<{ id: string }>(resolve => (finish = resolve)))
const cloud = {
  available: true,
  state: { signedIn: true },
  onChange: (listener: () => void) => (account = listener),
  refresh: vi.fn(async () => ({ signedIn: true })),
  upload,
  list: async () => files,
  download: async () => ({ data: new TextEncoder().encode(theirs) }),
} as unknown as Cloud
const config = {
  getRec: () => record,
  build: async () => ({ blob: new Blob(['x']), name: 'Xat.docx', ext: 'docx' }),
  settle: vi.fn(async () => false),
  persist: vi.fn(async () => {}),
  onStatus: vi.fn(),
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { onLine: true })
  // createDriveSync registers an online listener on the global object; here it is swallowed, so
  // only timers, account() and direct calls start uploads.
  vi.stubGlobal('addEventListener', () => {})
  Object.assign(record, { driveDirty: 1, driveId: undefined })
  upload.mockClear()
})
afterEach(() => vi.useRealTimers())

/**
 * Advancing by 0 ms lets the promise steps between now() and upload run without firing a later
 * timer.
 */
const turn = () => vi.advanceTimersByTimeAsync(0)

test('a change made during an upload goes up as well', async () => {
  const sync = createDriveSync(cloud, config)
  void sync.now()
  await turn()
  // The upload began with mark 1. Finding 2 at its end, the sync keeps the record dirty and plans
  // a second upload 3000 ms later.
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

test('what another computer wrote there is not written over before the user has chosen', async () => {
  const sync = createDriveSync(cloud, config)
  const file = { id: 'file', modifiedTime: '2027-01-01T10:00:00Z' }
  files = [file]
  void sync.now()
  await turn()
  finish({ id: 'file' })
  await turn()
  // This is the same object that files holds, so the next list shows the later time.
  Object.assign(file, { modifiedTime: '2027-01-01T11:00:00Z' })
  Object.assign(record, { driveDirty: 2 })
  theirs = 'x' // The drive has only touched it.
  void sync.now()
  await turn()
  expect(upload).toHaveBeenCalledTimes(2)
  finish({ id: 'file' })
  await turn()

  Object.assign(file, { modifiedTime: '2027-01-01T12:00:00Z' })
  Object.assign(record, { driveDirty: 3 })
  theirs = 'boshqa'
  await sync.now()
  expect([upload.mock.calls.length, record.driveDirty]).toEqual([2, 3])
  // One yes is enough: now() cancels the waiting retry and asks again.
  config.settle.mockResolvedValueOnce(true)
  void sync.now()
  await turn()
  expect(upload).toHaveBeenCalledTimes(3)
})
