// Text of old files: one or two bytes a letter, in the code page of the document or of the font.
import { symbol } from './symbols'

/** Names of code pages as text decoders know them; "symbol" and the two of DOS are read here. */
export type CodePage = string

export const WESTERN: CodePage = 'windows-1252'

const BY_NUMBER = new Map<number, CodePage>([
  [437, 'cp437'],
  [850, 'cp850'],
  [866, 'ibm866'],
  [932, 'shift_jis'],
  [936, 'gbk'],
  [949, 'euc-kr'],
  [950, 'big5'],
  [10_000, 'macintosh'],
  [10_007, 'x-mac-cyrillic'],
  [20_866, 'koi8-r'],
  [65_001, 'utf-8'],
])

export const codePageOf = (number: number): CodePage => BY_NUMBER.get(number) ?? `windows-${number}`

/** By the character set that a font declares. Set 1 leaves it to the document. */
const BY_CHARSET = new Map<number, CodePage>([
  [0, WESTERN],
  [2, 'symbol'],
  [77, 'macintosh'],
  [128, 'shift_jis'],
  [129, 'euc-kr'],
  [134, 'gbk'],
  [136, 'big5'],
  [161, 'windows-1253'],
  [162, 'windows-1254'],
  [163, 'windows-1258'],
  [177, 'windows-1255'],
  [178, 'windows-1256'],
  [186, 'windows-1257'],
  [204, 'windows-1251'],
  [222, 'windows-874'],
  [238, 'windows-1250'],
  [255, 'ibm866'],
])

export const codePageOfCharset = (charset: number): CodePage | undefined => BY_CHARSET.get(charset)

/** The upper halves of the DOS code pages, from 0x80 on. */
const DOS: Readonly<Record<string, string>> = {
  cp437:
    'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜ¢£¥₧ƒáíóúñÑªº¿⌐¬½¼¡«»░▒▓│┤╡╢╖╕╣║╗╝╜╛┐└┴┬├─┼╞╟╚╔╩╦╠═╬╧╨╤╥╙╘╒╓╫╪┘┌█▄▌▐▀αßΓπΣσµτΦΘΩδ∞φε∩≡±≥≤⌠⌡÷≈°∙·√ⁿ²■\u00a0',
  cp850:
    'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜø£Ø×ƒáíóúñÑªº¿®¬½¼¡«»░▒▓│┤ÁÂÀ©╣║╗╝¢¥┐└┴┬├─┼ãÃ╚╔╩╦╠═╬¤ðÐÊËÈıÍÎÏ┘┌█▄¦Ì▀ÓßÔÒõÕµþÞÚÛÙýÝ¯´\u00ad±‗¾¶§÷¸°¨·¹³²■\u00a0',
}

const decoders = new Map<CodePage, TextDecoder | undefined>()

function decoderOf(page: CodePage): TextDecoder | undefined {
  if (!decoders.has(page)) {
    let decoder: TextDecoder | undefined
    try {
      decoder = new TextDecoder(page)
    } catch {
      // A code page that browsers don't know: its bytes are taken as they stand.
    }
    decoders.set(page, decoder)
  }
  return decoders.get(page)
}

/** The text of the bytes; `font` tells the signs of symbol fonts. */
export function decodeBytes(bytes: Uint8Array, page: CodePage, font?: string): string {
  if (page === 'symbol') return Array.from(bytes, byte => symbolSign(font, byte)).join('')
  const dos = Object.hasOwn(DOS, page) ? DOS[page] : undefined
  if (dos)
    return Array.from(bytes, byte => (byte < 0x80 ? String.fromCharCode(byte) : dos[byte - 0x80])).join('')
  return decoderOf(page)?.decode(bytes) ?? Array.from(bytes, byte => String.fromCharCode(byte)).join('')
}

const BULLET = 0xb7
const SIGNS = new Map([
  [0xa7, '▪'],
  [0xd8, '➢'],
  [0xfc, '✓'],
])

/** A sign of a symbol font by its byte, or by its code in the private area where files also keep it. */
export function symbolSign(font: string | undefined, code: number): string {
  const byte = code >= 0xf000 && code <= 0xf0ff ? code - 0xf000 : code
  if (byte === BULLET) return '•'
  const known = symbol(font, byte.toString(16))
  if (known && known !== String.fromCharCode(byte)) return known
  return SIGNS.get(byte) ?? String.fromCharCode(byte)
}
