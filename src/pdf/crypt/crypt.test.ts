/*
 * Checks protected PDFs from opening to locking again, on ready files and on ones locked here.
 * `texts` takes the lock off and reads back one string and one stream, since the two are hidden
 * separately, and `whole` is what both must give. `unlock` shows who opened the file and what is
 * allowed.
 */
import { expect, test } from 'vitest'
import { plainText } from './bytes'
import { decryptPdf } from './decrypt'
import { encryptPdf } from './encrypt'
import { EVERYTHING } from './permissions'
import { isProtected } from './security'
import { type ProtectedFile, protectedFile } from './testing'
import { unlock } from './unlock'

/**
 * Latin-1 gives one sign for each byte, so patterns can search the whole file. The title stands
 * there in hex: 536972 is read as "Sir".
 */
const texts = async (bytes: Uint8Array, password?: string) => {
  const plain = new TextDecoder('latin1').decode((await decryptPdf(bytes, password)) ?? undefined)
  const title = /\/Title <(\w+)>/
    .exec(plain)?.[1]
    ?.replace(/../g, code => String.fromCharCode(Number(`0x${code}`)))
  return [title, /stream\n([\s\S]*?)\nendstream/.exec(plain)?.[1]]
}
const whole = ['Sir (a)', '0 g%!']

test.each<ProtectedFile>(['r2', 'r3', 'r4', 'r4clear', 'r5', 'r6'])(
  '%s opens with both passwords and knows its owner',
  async name => {
    const file = protectedFile(name)
    expect(isProtected(file)).toBe(true)
    for (const password of ['uz', 'egasi']) {
      expect(await texts(file, password)).toEqual(whole)
      expect((await unlock(file, password))?.owner).toBe(password === 'egasi')
    }
    await expect(decryptPdf(file, 'boshqa')).rejects.toMatchObject({ reason: 'password' })
  },
)

// Without a password the file is refused as "denied", not for a wrong password. The same file with
// its owner's password gives everything.
test('who may change nothing gets no plain copy, the owner does', async () => {
  const file = protectedFile('r6denied')
  await expect(decryptPdf(file)).rejects.toMatchObject({ reason: 'denied' })
  expect(await texts(file, 'egasi')).toEqual(whole)
})

test('a protected file opens with its new passwords only', async () => {
  const plain = (await decryptPdf(protectedFile('r3'), 'uz')) as Uint8Array
  const permissions = { ...EVERYTHING, copy: false, print: false }
  const locked = await encryptPdf(plain, { user: 'oʻqish', owner: 'yozish', permissions })
  // First makes sure that the text is really hidden; otherwise the checks below would pass on a
  // plain file, too.
  expect(new TextDecoder('latin1').decode(locked)).not.toContain('0 g%!')
  expect(await texts(locked, 'oʻqish')).toEqual(whole)
  expect(await texts(locked, 'yozish')).toEqual(whole)
  await expect(decryptPdf(locked, 'uz')).rejects.toMatchObject({ reason: 'password' })
  // -4 has every permission bit set. Printing takes away 4 and 2048, for plain and for fine
  // prints, and copying 16, which leaves -2072.
  expect((await unlock(locked, 'oʻqish'))?.security.permissions).toBe(-4 & ~(4 + 2048 + 16))
})

// Only the user's password is given here, yet the owner's must still open the result. So
// `encryptPdf` gets what `unlock` found instead of new passwords.
test('a lock put back keeps the password that nobody typed', async () => {
  const file = protectedFile('r6')
  const lock = await unlock(file, 'uz')
  const plain = await decryptPdf(file, 'uz')
  if (!lock || !plain) throw new Error('not protected')
  expect(await texts(await encryptPdf(plain, lock), 'egasi')).toEqual(whole)
})

test('a plain file that only speaks of protection is plain', () => {
  // `/Encrypt` stands only inside the data of a stream; the trailer, where it would count, has
  // just `/Root`.
  const text = `%PDF-1.4
1 0 obj<</Length 18>>stream
/Encrypt 7 0 R    
endstream endobj
trailer<</Root 2 0 R>>
startxref
0
%%EOF`
  expect(isProtected(plainText(text))).toBe(false)
})
