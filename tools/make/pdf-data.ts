// What the PDF screen needs beside its scripts: character maps, the standard fonts and the decoders of pictures for the
// engine, the font of texts that are written on pages, and what is known of the letters of scans. Each is a small script
// that holds the file as text, because a page opened from the disk can't fetch files.
import { copyFileSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { inflateSync } from 'node:zlib'

const folders: readonly [folder: string, files: RegExp][] = [
  ['cmaps', /\.bcmap$/],
  ['standard_fonts', /\.(pfb|ttf)$/],
  ['wasm', /^(jbig2|openjpeg)\.wasm$/],
]

/** Together they have every letter of Uzbek, Russian and the languages of Europe. */
const letters = ['latin', 'latin-ext', 'cyrillic', 'cyrillic-ext']

/** Those in which scans can be read. */
const languages = ['uzb', 'uzb_cyrl', 'eng']

export function make({ root, publicFolder }: { root: string; publicFolder: string }): void {
  const engine = join(root, 'node_modules/pdfjs-dist')
  const target = join(publicFolder, 'pdf-data')
  mkdirSync(target, { recursive: true })
  const write = (name: string, file: Buffer) =>
    writeFileSync(
      join(target, `${name}.js`),
      `(globalThis.kelvaraPdfData??={})["${name}"]="${file.toString('base64')}"\n`,
    )
  for (const [folder, files] of folders)
    for (const name of readdirSync(join(engine, folder))) {
      const from = join(engine, folder, name)
      if (files.test(name)) write(name, readFileSync(from))
      else if (/^LICENSE/.test(name) && !/QCMS/.test(name))
        copyFileSync(from, join(target, `${folder}-${name}.txt`))
    }
  for (const name of readdirSync(join(engine, 'web/images')))
    if (name.startsWith('annotation-')) copyFileSync(join(engine, 'web/images', name), join(target, name))
  for (const language of languages) {
    const file = `${language}.traineddata.gz`
    write(file, readFileSync(join(root, 'node_modules/@tesseract.js-data', language, '4.0.0_best_int', file)))
  }
  const fonts = join(root, 'node_modules/@fontsource/arimo/files')
  for (const subset of letters)
    write(`arimo-${subset}.ttf`, unpacked(readFileSync(join(fonts, `arimo-${subset}-400-normal.woff`))))
}

/** A web font as a plain one: the same tables, not compressed. */
export function unpacked(font: Buffer): Buffer {
  const count = font.readUInt16BE(12)
  const head = Buffer.alloc(12 + 16 * count)
  font.copy(head, 0, 4, 8)
  const power = Math.floor(Math.log2(count))
  for (const [i, value] of [count, 16 << power, power, 16 * (count - (1 << power))].entries())
    head.writeUInt16BE(value, 4 + 2 * i)
  const parts = [head]
  let at = head.length
  for (let i = 0; i < count; i++) {
    const entry = 44 + 20 * i
    const [offset = 0, packed = 0, length = 0, sum = 0] = [4, 8, 12, 16].map(n =>
      font.readUInt32BE(entry + n),
    )
    const stored = font.subarray(offset, offset + packed)
    const table = Buffer.alloc(Math.ceil(length / 4) * 4)
    table.set(packed < length ? inflateSync(stored) : stored)
    font.copy(head, 12 + 16 * i, entry, entry + 4)
    for (const [n, value] of [sum, at, length].entries()) head.writeUInt32BE(value, 16 + 16 * i + 4 * n)
    parts.push(table)
    at += table.length
  }
  return Buffer.concat(parts)
}
