/*
 * Checks that letters cut apart by a field instruction turn together: s and h from two runs become
 * one ш in the first.
 */
import { expect, test } from 'vitest'
import { inAlphabets } from './alphabets'

test('the texts of a part turn, whatever cuts their words', () => {
  const part = (...texts: string[]) =>
    `<w:hdr xmlns:w="w"><w:p>${texts.map(text => `<w:r><w:t>${text}</w:t></w:r>`).join('<w:instrText>PAGE</w:instrText>')}</w:p></w:hdr>`
  expect(inAlphabets(part('Toshkent s', 'hahri'), ['cyr'])).toBe(part('Тошкент ш', 'аҳри'))
  expect(inAlphabets(part('Maʼno sh', 'u'), ['cyr', 'lat'])).toBe(part('Maʼno sh', 'u'))
})
