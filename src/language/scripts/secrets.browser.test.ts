/*
 * Writes and reads secrets through the module, then opens its database by name to look at the raw
 * records.
 */
import { expect, test } from 'vitest'
import { readSecret, writeSecret } from './secrets'

test('a secret is read back, and nowhere kept readable', async () => {
  await writeSecret('service', 'juda maxfiy')
  await writeSecret('other', 'boshqa')
  expect(await readSecret('service')).toBe('juda maxfiy')
  const records = await new Promise<unknown[]>(resolve => {
    const request = indexedDB.open('kelvara-secrets')
    request.onsuccess = () => {
      const all = request.result.transaction('secrets').objectStore('secrets').getAll()
      all.onsuccess = () => resolve(all.result)
    }
  })
  // Buffers are decoded as text, since `String` would show only their type and the check below
  // would prove nothing.
  const readable = records.flatMap(record =>
    Object.values(record as object).map(value =>
      value instanceof ArrayBuffer ? new TextDecoder().decode(value) : String(value),
    ),
  )
  expect(readable.join()).not.toContain('maxfiy')
  // Removing one secret must leave the stored key, which the other still needs.
  await writeSecret('service', '')
  expect([await readSecret('service'), await readSecret('other')]).toEqual(['', 'boshqa'])
})
