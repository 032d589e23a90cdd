// Gathers the licence texts of every package that ships with the suite, for the About box, which loads them
// on first need.
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { PackageLicence } from '../../src/shell/frame/about/legal'

interface Manifest {
  name: string
  version: string
  license?: string
  dependencies?: Record<string, string>
}

export function make({ root, publicFolder }: { root: string; publicFolder: string }): void {
  const packages = new Map<string, PackageLicence>()
  const visit = (manifest: Manifest) => {
    for (const name of Object.keys(manifest.dependencies ?? {})) {
      const folder = join(root, 'node_modules', name)
      if (packages.has(name) || !existsSync(folder)) continue
      const own = readManifest(folder)
      packages.set(name, {
        name,
        version: own.version,
        licence: own.license ?? '',
        text: licenceText(folder),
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

function licenceText(folder: string): string {
  const file = readdirSync(folder).find(name => /^licen[cs]e/i.test(name))
  if (!file) throw new Error(`${folder} has no licence text`)
  return readFileSync(join(folder, file), 'utf8').trim()
}
