/*
 * Checks password answers for each kind of stored hash, and which cells a protected sheet keeps
 * locked. The password rows go through the raw XML text, so reading the attributes is tested along
 * with the hashing.
 */
import { expect, test } from 'vitest'
import { area, bookOf, put } from '../testing'
import { newSheet } from '../workbook'
import { checkPassword, hasPassword } from './password'
import { hasLockedCells } from './protection'

const salted = (algorithm: string, hash: string): string =>
  `algorithmName="${algorithm}" hashValue="${hash}" saltValue="AAECAwQFBgcICQoLDA0ODw==" spinCount="1000"`
const sha512 = '7OQDCrwjxgf3cedzIm92iwfj6970k4nAJx1w6kJsxKqDje/pbafICsnY/rm6fGitdPPff7ymgaY8slXOcj3wHw=='

// The sign ʻ lies beyond 255, so the salted rows also depend on the high byte of each UTF-16 unit.
// The Cyrillic row matches only through the Windows-1251 bytes.
test.each([
  ['', 'har nima', 'right'],
  ['password="0000"', 'har nima', 'right'],
  ['password="D32E"', 'Kitob12', 'right'],
  ['password="D32E"', 'Kitob13', 'wrong'],
  ['password="d92a"', 'Китоб', 'right'],
  [salted('SHA-512', sha512), 'Kitob oʻ12', 'right'],
  [salted('SHA-512', sha512), 'Kitob', 'wrong'],
  [salted('SHA-256', 'PDGdKZc0Zv87KlEjF+uaGv2+UVgD4shWhv/+qUVEwgs='), 'Kitob oʻ12', 'right'],
  [salted('SHA-1', 'BBn9VmDwHe7cFSkrJRhsO+7iURc='), 'Kitob oʻ12', 'right'],
  [salted('WHIRLPOOL', 'AAAA'), 'Kitob', 'unknown'],
])('<sheetProtection %s> and the password %s: %s', async (attributes, typed, result) => {
  const raw = `<sheetProtection sheet="1" ${attributes}/>`
  const sheet = { ...newSheet('Varaq1'), protect: { on: true as const, raw } }
  expect(await checkPassword(sheet, typed)).toBe(result)
  // "har nima" marks the rows that need no password, so other rows must not use it.
  expect(hasPassword(sheet)).toBe(typed !== 'har nima')
})

test('a protected sheet lets only its unlocked cells change, empty ones count as locked', () => {
  const { sheet } = bookOf({})
  put(sheet, { A1: { s: { unlocked: true } }, A2: { v: '1', s: { unlocked: true } }, B1: { v: '1' } })
  expect(hasLockedCells(sheet, area('B1'))).toBe(false)
  sheet.protect = { on: true }
  // The long column is locked because A3 is empty.
  const locked = ['A1:A2', 'B1', 'A1:A1048576'].map(text => hasLockedCells(sheet, area(text)))
  expect(locked).toEqual([false, true, true])
})
