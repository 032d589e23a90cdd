// Letters of metafiles that have one byte each: their code page hangs on the font.
import { codePageOfCharset, decodeBytes, WESTERN } from '../binary/code-pages'
import type { Font } from './canvas'

export const decodeLetters = (letters: Uint8Array, { charset, family }: Font): string =>
  decodeBytes(letters, codePageOfCharset(charset) ?? WESTERN, family)
