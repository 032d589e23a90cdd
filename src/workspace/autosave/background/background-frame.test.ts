/*
 * Runs the hidden frame's upload for three states of the record and reads the reported outcome
 * from a stubbed parent window.
 */
import { expect, test, vi } from 'vitest'
import type { Engine } from '../engine'
import { syncInFrame } from './background-frame'

test.each([
  ['a document that could not be opened', undefined, false],
  ['a document that the drive has', { driveDirty: false }, true],
  ['a document that the drive lacks', { driveDirty: true }, false],
])('%s: is it uploaded?', async (_, record, ok) => {
  const postMessage = vi.fn()
  vi.stubGlobal('window', { parent: { postMessage } })
  vi.stubGlobal('location', { protocol: 'file:', search: '?id=a' })
  // The flush leaves the record as it is, so `driveDirty: true` is still set afterwards and gives
  // `ok: false`.
  const config = { getRec: () => record, drive: { flush: async () => {} } }
  await syncInFrame({ config, guard: { check: async () => true } } as unknown as Engine)
  expect(postMessage.mock.calls[0]?.[0]).toMatchObject({ id: 'a', ok })
})
