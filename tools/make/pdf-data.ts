// What the PDF engine needs beside its script: character maps, the standard fonts and the decoders of pictures.
// Each is a small script that holds the file as text, because a page opened from the disk can't fetch files.
import { copyFileSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const folders: readonly [folder: string, files: RegExp][] = [
  ['cmaps', /\.bcmap$/],
  ['standard_fonts', /\.(pfb|ttf)$/],
  ['wasm', /^(jbig2|openjpeg)\.wasm$/],
]

export function make({ root, publicFolder }: { root: string; publicFolder: string }): void {
  const engine = join(root, 'node_modules/pdfjs-dist')
  const target = join(publicFolder, 'pdf-data')
  mkdirSync(target, { recursive: true })
  for (const [folder, files] of folders)
    for (const name of readdirSync(join(engine, folder))) {
      const from = join(engine, folder, name)
      if (files.test(name))
        writeFileSync(
          join(target, `${name}.js`),
          `(globalThis.kelvaraPdfData??={})["${name}"]="${readFileSync(from).toString('base64')}"\n`,
        )
      else if (/^LICENSE/.test(name) && !/QCMS/.test(name))
        copyFileSync(from, join(target, `${folder}-${name}.txt`))
    }
  for (const name of readdirSync(join(engine, 'web/images')))
    if (name.startsWith('annotation-')) copyFileSync(join(engine, 'web/images', name), join(target, name))
}
