// Gathers the licence texts of every package that ships with the suite, for the About box, which loads them
// on first need.
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { PackageLicence } from '../../src/shell/frame/about/legal'

interface Manifest {
  name: string
  version: string
  license?: string
  author?: string | { name: string }
  dependencies?: Record<string, string>
}

/**
 * Walks the runtime dependencies depth first, starting from the root manifest, and writes what it
 * gathered as a script that sets one global. Development dependencies are not followed, because
 * only the dependencies field is read.
 */
export function make({ root, publicFolder }: { root: string; publicFolder: string }): void {
  const packages = new Map<string, PackageLicence>()
  const visit = (manifest: Manifest) => {
    for (const name of Object.keys(manifest.dependencies ?? {})) {
      const folder = join(root, 'node_modules', name)
      // A package that several others need is listed once. A name without a folder directly under
      // node_modules is passed over, along with whatever it would need.
      if (packages.has(name) || !existsSync(folder)) continue
      const own = readManifest(folder)
      // The entry must stand in the map before its own dependencies are visited: if A needs B and
      // B needs A, the second meeting with A then ends the walk instead of recursing for ever.
      packages.set(name, {
        name,
        version: own.version,
        licence: own.license ?? '',
        text: licenceText(folder, own),
      })
      visit(own)
    }
  }
  visit(readManifest(root))
  const target = join(publicFolder, 'scripts')
  mkdirSync(target, { recursive: true })
  writeFileSync(
    join(target, 'licences.js'),
    `globalThis.kelvaraLicences=${JSON.stringify([...packages.values()])}\n`,
  )
}

const readManifest = (folder: string): Manifest =>
  JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))

/** Small packages may name the licence and leave its text out. */
function licenceText(folder: string, { license, author }: Manifest): string {
  // Matches both spellings in any case, with any ending, such as LICENSE, licence.md or
  // License.txt.
  const file = readdirSync(folder).find(name => /^licen[cs]e/i.test(name))
  if (file) return readFileSync(join(folder, file), 'utf8').trim()
  // Only the MIT text is kept here to fill in, so any other package without a licence file, or one
  // that names no licence, stops the build.
  if (license !== 'MIT') throw new Error(`${folder} has no licence text`)
  // The author may be an object or a string; a mail address in angle brackets is cut off, so "Name
  // <mail>" gives "Name". Without an author the notice names "the authors".
  const owner = (typeof author === 'object' ? author.name : author)?.replace(/\s*<.*>/, '')
  return MIT.replace('{owner}', owner ?? 'the authors')
}

const MIT = `MIT License

Copyright (c) {owner}

Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.`
