// Writes the official papers as data scripts, one for each, and their catalogue.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { makeCatalogue } from '../../src/workspace/official/catalogue'
import { allTemplates } from '../../src/workspace/official/templates'

export function make({ publicFolder }: { publicFolder: string }): void {
  const folder = join(publicFolder, 'namunalar')
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  const templates = allTemplates()
  for (const [id, record] of templates)
    writeFileSync(
      join(folder, `${id}.js`),
      `(globalThis.KELVARA_NAMUNA ??= {})[${JSON.stringify(id)}] = ${literal(record)}\n`,
    )
  writeFileSync(
    join(folder, 'index.js'),
    `globalThis.KELVARA_NAMUNALAR = ${literal(makeCatalogue(templates))}\n`,
  )
}

/** No markup stands in a script as it is: whoever inlines one can't be cut short by it. */
const literal = (data: unknown): string => JSON.stringify(data, null, 1).replaceAll('<', '\\u003c')
