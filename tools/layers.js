// Which room may import which, as one table. The linter holds it: `node tools/layers.js` writes the table into
// biome.json, and a test says when that was forgotten.
import { readFileSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { root } from './setup.js'

/** From the ground up. A room may import all that stands on the lines before its own. */
const floors = [
  'shell',
  'language',
  'office',
  'formula',
  'print',
  'richtext',
  'charts',
  'workbook deck',
  'wordformats sheetformats slideformats',
  'workspace',
  'platform',
  'editor',
  'phone',
  'wordproc sheet slides pdf',
].map(line => line.split(' '))

/** What each room of `src` may import beside itself. */
const rooms = Object.fromEntries(
  floors.flatMap((line, at) => line.map(room => [room, floors.slice(0, at).flat()])),
)

/**
 * The layers inside the big rooms, from below. A folder may import those of its own line and of the lines before: the
 * heart of a screen knows no feature, and what puts the screen together stands on top.
 */
const inside = {
  shell: ['base', 'texts safe zip', 'ui', 'input', 'start', 'frame'],
  richtext: [
    'model',
    'surface selection',
    'caret',
    'input',
    'keys',
    'format lists insert find paste foreign language',
  ],
  wordproc: [
    'editing layout',
    'blocks headers paste pictures tables text notes contents review comments merge navigation',
    'ribbon files',
  ],
  sheet: [
    'screen grid editing input',
    'format structure find filters rules validation charts pictures pivots print assist tools',
    'ribbon files',
    'start',
  ],
  slides: ['drawing', 'stage', 'text elements panel show animations paper design', 'ribbon files'],
  pdf: [
    'lib fonts crypt',
    'drawing file tools view screen',
    'batch compare convert find forms input marks outline pages protect recognise stamps',
    'ribbon',
    'start',
  ],
  workspace: ['store', 'files versions autosave', 'official templates cloud sharing', 'home'],
}

const rule = (includes, group, message) => ({
  includes,
  linter: {
    rules: {
      style: { noRestrictedImports: { level: 'error', options: { patterns: [{ group, message }] } } },
    },
  },
})

/** How many folders lie at the most between `src` and a file. */
const DEPTH = 5

/** The imports of `names` that a file sees `steps` folders above itself: rooms share names with folders elsewhere. */
const seenFrom = (steps, names) => names.map(name => `${'../'.repeat(steps)}${name}/**`)

const says = (above, may) =>
  `It stands below ${above.join(', ')}, and may import only ${may.join(', ') || 'itself'}.`

function* rules() {
  for (const [room, may] of Object.entries(rooms)) {
    const forbidden = [...Object.keys(rooms), 'pages'].filter(other => other !== room && !may.includes(other))
    const layers = (inside[room] ?? []).map(line => line.split(' '))
    for (let depth = 1; depth <= DEPTH; depth++) {
      const files = `${'*/'.repeat(depth - 1)}*.ts`
      yield rule([`src/${room}/${files}`], seenFrom(depth, forbidden), says(forbidden, may))
      if (depth === 1) continue
      // The last rule that fits a file counts, so these say the whole again.
      for (const [i, folders] of layers.slice(0, -1).entries()) {
        const above = layers.slice(i + 1).flat()
        yield rule(
          // Tests may put a layer together with what stands on it.
          [...folders.map(folder => `src/${room}/${folder}/${files.slice(2)}`), '!**/*.test.ts'],
          [...seenFrom(depth, forbidden), ...seenFrom(depth - 1, above)],
          says(above, may),
        )
      }
    }
  }
}

const isLayer = override => Boolean(override.linter?.rules?.style?.noRestrictedImports)

/** The linter's configuration with the rules of the table in place of earlier ones. */
export function withLayers(config) {
  const others = config.overrides.filter(override => !isLayer(override))
  return { ...config, overrides: [...rules(), ...others] }
}

const file = resolve(root, 'biome.json')
export const currentConfig = () => JSON.parse(readFileSync(file, 'utf8'))

/** Each rule on a line of its own: there are many, and nobody writes them by hand. */
function textOf({ overrides, ...config }) {
  const lines = overrides.map(override => `    ${JSON.stringify(override)}`)
  return `${JSON.stringify(config, null, 2).slice(0, -2)},\n  "overrides": [\n${lines.join(',\n')}\n  ]\n}\n`
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href)
  writeFileSync(file, textOf(withLayers(currentConfig())))
