// Keeps the dictionary's word lists in order.
//
//   node tools/tidy-words.js src/language/words/nouns/office.txt     puts these lists in order
//   node tools/tidy-words.js                                         only checks all lists
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative, resolve } from 'node:path'
import { installPackages, root } from './setup.js'

installPackages()
/**
 * Imported only now, since a static import would be resolved before the packages are installed.
 */
const { runnerImport } = await import('vite')
const folder = join(root, 'src/language/words')
const options = { configFile: false, logLevel: 'error' }
const { module } = await runnerImport(join(folder, 'word-lists.ts'), options)
const { readWordList, tidyWordList } = module

const files = readdirSync(folder, { recursive: true })
  .filter(name => name.endsWith('.txt'))
  .sort()
  .map(name => join(folder, name))
/**
 * Made absolute, so that they can be compared with the paths in files.
 */
const wanted = process.argv.slice(2).map(name => resolve(name))

for (const file of wanted) {
  const text = readFileSync(file, 'utf8')
  const { kind } = readWordList(text)
  const taken = new Set()
  // Gathers the words of the other lists of the same kind. They are read from disk again for each
  // wanted file, so a list that was tidied a moment ago counts as it now stands.
  for (const other of files) {
    if (other === file) continue
    const list = readWordList(readFileSync(other, 'utf8'))
    if (list.kind === kind) for (const { word } of list.words) taken.add(word)
  }
  const tidied = tidyWordList(text, taken)
  if (tidied !== text) writeFileSync(file, tidied)
  const count = readWordList(tidied).words.length
  console.log(`${relative(root, file)}: ${count} words, ${readWordList(text).words.length - count} taken out`)
}

let total = 0
let wrong = 0
for (const file of files) {
  const list = readWordList(readFileSync(file, 'utf8'))
  total += list.words.length
  // The total covers every list, but when lists were named, only their problems are told and
  // counted.
  if (wanted.length > 0 && !wanted.includes(file)) continue
  for (const problem of list.problems) {
    wrong++
    console.log(`${relative(root, file)}, ${problem}`)
  }
}
console.log(`${total} words in ${files.length} lists, ${wrong} problems`)
// Any problem makes the command fail, yet setting the code instead of exiting lets pending output
// finish.
process.exitCode = wrong > 0 ? 1 : 0
