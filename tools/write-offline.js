// Writes the script that keeps the web build on a visitor's device, once all other files stand.
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { root } from './setup.js'

/** Larger files, such as those that recognise text, are fetched when they are first needed. */
const LARGE = 1_500_000

export function writeOffline(folder) {
  const names = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile() && entry.name !== 'offline.js')
    .map(entry =>
      join(entry.parentPath ?? entry.path, entry.name)
        .slice(folder.length + 1)
        .replaceAll('\\', '/'),
    )
    .sort()
  const version = createHash('sha256')
  for (const name of names) version.update(name).update(readFileSync(join(folder, name)))
  const isLarge = name => statSync(join(folder, name)).size > LARGE
  const values = {
    VERSION: version.digest('hex').slice(0, 16),
    NAMES: names.filter(name => !isLarge(name)),
    LATER: names.filter(isLarge),
  }
  const head = Object.entries(values).map(([name, value]) => `const ${name} = ${JSON.stringify(value)}\n`)
  writeFileSync(
    join(folder, 'offline.js'),
    head.join('') + readFileSync(join(root, 'tools/offline-worker.js'), 'utf8'),
  )
}
