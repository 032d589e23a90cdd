// Measures the spelling dictionary on a text: which of its words are judged wrong, and how many slips of one
// letter would be found in the others.
//
//   node tools/check-text.js bench/texts/*.txt
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gunzipSync } from 'node:zlib'
import { installPackages, root } from './setup.js'

installPackages()
const { runnerImport } = await import('vite')
const load = async file =>
  (await runnerImport(join(root, file), { configFile: false, logLevel: 'error' })).module

const { make } = await load('tools/make/spelling-dictionary.ts')
make({ root, publicFolder: join(root, 'public') })
const { createEngine } = await load('src/language/spelling/engine.ts')
const { casePattern, toInternal } = await load('src/language/morphology/letters.ts')
const { WORD_RE, clean } = await load('src/language/spelling/document-words.ts')

const engine = createEngine()
engine.addDict('uz-base', gunzipSync(readFileSync(join(root, 'public/imlo/uz-base.dic.gz'))).toString())

/** A small generator of its own, so that every run makes the same slips. */
let seed = 7
const random = below => {
  seed = (seed * 48271) % 2147483647
  return seed % below
}

/** One letter wrong, missing, or swapped with the next. */
function slip(word) {
  const letters = [...word]
  const at = random(letters.length - 1)
  const kind = random(3)
  if (kind === 0) letters.splice(at, 1)
  else if (kind === 1) letters[at] = 'abdefghijklmnopqrstuvxyz'[random(24)]
  else letters.splice(at, 2, letters[at + 1], letters[at])
  return letters.join('')
}

const percent = (part, whole) => `${((100 * part) / Math.max(1, whole)).toFixed(1)} %`

const words = new Set()
for (const file of process.argv.slice(2))
  for (const [match] of readFileSync(file, 'utf8').matchAll(WORD_RE)) words.add(clean(match))
// Names aside: what is never written small counts as one.
const common = [...words].filter(word => casePattern(word) === 0 || words.has(word.toLowerCase()))
const wrong = common.filter(word => engine.checkWord(word) === false)
console.log(wrong.sort().join(' '))
console.log(`\n${wrong.length} of ${common.length} words are marked: ${percent(wrong.length, common.length)}`)

const right = common.filter(word => word.length > 3 && engine.checkWord(word) === true)
let made = 0
let found = 0
const missed = []
for (const word of right)
  for (let turn = 0; turn < 5; turn++) {
    const slipped = slip(toInternal(word))
    if (slipped === toInternal(word)) continue
    made++
    if (engine.acceptsInternal(slipped, false)) missed.push(slipped)
    else found++
  }
console.log(`${found} of ${made} slips are found: ${percent(found, made)}`)
if (process.env.MISSED) console.log(missed.join(' '))
