// Texts of files from before Unicode. Browsers know most code pages; four of DOS they lack.

import { createBreath } from '../../shell/base/breath'
import { joinBytes } from '../../shell/zip/join-bytes'

/** The signs from 128 to 255. */
const DOS_PAGES: Readonly<Record<string, string>> = {
  ibm437:
    'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜ¢£¥₧ƒáíóúñÑªº¿⌐¬½¼¡«»░▒▓│┤╡╢╖╕╣║╗╝╜╛┐' +
    '└┴┬├─┼╞╟╚╔╩╦╠═╬╧╨╤╥╙╘╒╓╫╪┘┌█▄▌▐▀αßΓπΣσµτΦΘΩδ∞φε∩≡±≥≤⌠⌡÷≈°∙·√ⁿ²■\u00a0',
  ibm850:
    'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜø£Ø×ƒáíóúñÑªº¿®¬½¼¡«»░▒▓│┤ÁÂÀ©╣║╗╝¢¥┐' +
    '└┴┬├─┼ãÃ╚╔╩╦╠═╬¤ðÐÊËÈıÍÎÏ┘┌█▄¦Ì▀ÓßÔÒõÕµþÞÚÛÙýÝ¯´\u00ad±‗¾¶§÷¸°¨·¹³²■\u00a0',
  ibm852:
    'ÇüéâäůćçłëŐőîŹÄĆÉĹĺôöĽľŚśÖÜŤťŁ×čáíóúĄąŽžĘę¬źČş«»░▒▓│┤ÁÂĚŞ╣║╗╝Żż┐' +
    '└┴┬├─┼Ăă╚╔╩╦╠═╬¤đĐĎËďŇÍÎě┘┌█▄ŢŮ▀ÓßÔŃńňŠšŔÚŕŰýÝţ´\u00ad˝˛ˇ˘§÷¸°¨˙űŘř■\u00a0',
  ibm865:
    'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜø£Ø₧ƒáíóúñÑªº¿⌐¬½¼¡«¤░▒▓│┤╡╢╖╕╣║╗╝╜╛┐' +
    '└┴┬├─┼╞╟╚╔╩╦╠═╬╧╨╤╥╙╘╒╓╫╪┘┌█▄▌▐▀αßΓπΣσµτΦΘΩδ∞φε∩≡±≥≤⌠⌡÷≈°∙·√ⁿ²■\u00a0',
}

/** The text of the bytes. Throws when the encoding is unknown, or `strict` and the bytes don't follow it. */
export function decode(bytes: Uint8Array, encoding: string, strict = false): string {
  const page = Object.hasOwn(DOS_PAGES, encoding) ? DOS_PAGES[encoding] : undefined
  if (page === undefined) return new TextDecoder(encoding, { fatal: strict }).decode(bytes)
  let text = ''
  for (const byte of bytes) text += byte < 128 ? String.fromCharCode(byte) : page.charAt(byte - 128)
  return text
}

/** The bytes of a text; undefined when the encoding lacks one of its signs. */
export function encode(text: string, encoding: string): Uint8Array<ArrayBuffer> | undefined {
  if (encoding === 'utf-8') return new TextEncoder().encode(text)
  if (encoding.startsWith('utf-16')) {
    const view = new DataView(new ArrayBuffer(text.length * 2))
    for (let i = 0; i < text.length; i++) view.setUint16(i * 2, text.charCodeAt(i), encoding === 'utf-16le')
    return new Uint8Array(view.buffer)
  }
  const page = new Map(
    [
      ...decode(
        Uint8Array.from({ length: 256 }, (_, i) => i),
        encoding,
      ),
    ].map((sign, i) => [sign, i]),
  )
  const bytes = new Uint8Array(text.length)
  for (let i = 0; i < text.length; i++) {
    const byte = page.get(text.charAt(i))
    if (byte === undefined) return undefined
    bytes[i] = byte
  }
  return bytes
}

/** The same for a long text in pieces, with turns for the page. */
export async function encodeAll(
  pieces: readonly string[],
  encoding: string,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const breath = createBreath()
  const encoded: Uint8Array[] = []
  for (const piece of pieces) {
    await breath()
    const bytes = encode(piece, encoding)
    if (!bytes) return undefined
    encoded.push(bytes)
  }
  return joinBytes(encoded)
}

/** The name of a code page by its number, as decoders know it. */
export function encodingOf(codePage: number): string {
  if (codePage === 1200) return 'utf-16le'
  if (codePage === 65001) return 'utf-8'
  if (codePage === 10000) return 'macintosh'
  if (codePage === 10007) return 'x-mac-cyrillic'
  return codePage < 1000 ? `ibm${codePage}` : `windows-${codePage}`
}
