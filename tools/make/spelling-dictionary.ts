// Makes the shipped spelling dictionary from the word lists, twice: as the packed file that pages fetch, and
// as a script with the same bytes for pages that were opened from the disk and may fetch nothing.
import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { buildDictionary } from '../../src/language/words/build-dictionary'
import { readWordList } from '../../src/language/words/word-lists'

/** Stems and common forms together: the suite tells its users that it knows more than 140,000. */
const knownWords = 145_000

export function make({ root, publicFolder }: { root: string; publicFolder: string }): void {
  const folder = join(root, 'src/language/words')
  const texts = readdirSync(folder, { recursive: true })
    .map(String)
    .filter(name => name.endsWith('.txt'))
    .sort()
    .map(name => readFileSync(join(folder, name), 'utf8'))
  const version = createHash('sha256').update(texts.join()).digest('hex').slice(0, 8)
  const { text, stems, forms } = buildDictionary(texts.map(readWordList), version, knownWords)
  const packed = gzipSync(text, { level: 9 })
  const target = join(publicFolder, 'imlo')
  mkdirSync(target, { recursive: true })
  writeFileSync(join(target, 'uz-base.dic.gz'), packed)
  writeFileSync(join(target, 'uz-base.js'), `globalThis.kelvaraDictionary='${packed.toString('base64')}'\n`)
  console.log(`dictionary: ${stems} stems, ${forms} common forms, ${Math.round(packed.length / 1024)} KB`)
}
