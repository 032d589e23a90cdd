// Which room may import which, as one table. The linter holds it: `node tools/layers.js` writes the table into
// biome.json, and a test says when that was forgotten.
import { readFileSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { root } from './setup.js'

const ground = ['shell', 'language', 'formula', 'ooxml', 'richtext']
const models = ['wordproc/model', 'sheet/model', 'slides/model']
const formats = ['wordformats', 'sheetformats', 'slideformats', 'legacy']
const desk = [...ground, ...models, 'workspace']
const screen = [...desk, ...formats, 'editor', 'print', 'platform']

/** What each room of `src` may import beside itself. */
const rooms = {
  shell: [],
  language: ground.slice(0, 1),
  formula: ground.slice(0, 2),
  ooxml: ground.slice(0, 3),
  richtext: ground.slice(0, 4),
  wordformats: [...ground, 'wordproc/model'],
  // The looks of old binary workbooks are read by themselves and belong to cells that are read here.
  sheetformats: [...ground, 'sheet/model', 'legacy/xls'],
  slideformats: [...ground, 'slides/model'],
  legacy: [...ground, ...models, ...formats],
  workspace: [...ground, ...models],
  editor: desk,
  print: [...ground, 'workspace', 'platform'],
  platform: [...ground, 'workspace'],
  wordproc: screen,
  sheet: screen,
  slides: screen,
  pdf: screen,
  phone: [...ground, 'workspace', 'editor', 'platform'],
  pages: [],
}

/**
 * The layers inside the big rooms, from below. A folder may import those of its own line and of the lines before: the
 * heart of a screen knows no feature. Names may stand here before their folder does.
 */
const inside = {
  richtext: ['model', 'selection input caret surface', 'format lists insert find paste foreign language'],
  wordproc: [
    'model',
    'editing layout',
    'blocks headers paste pictures tables text notes contents review comments merge navigation',
    'ribbon files',
  ],
  sheet: [
    'model',
    'screen grid editing input',
    'format structure find filters rules validation charts pivots print assist tools',
    'ribbon files',
  ],
  slides: [
    'model',
    'drawing',
    'stage',
    'text elements panel show animations paper design tools',
    'ribbon files',
  ],
  workspace: ['store', 'files versions autosave', 'official templates cloud sharing', 'home'],
}

/** Models are plain data, whatever the screen around them may import. */
const modelMay = ground

const within = room => `**/${room}/**`

/** The patterns that a room must not import, with the exceptions behind them. */
function forbidden(room, may) {
  const others = Object.keys(rooms).filter(other => other !== room && !may.includes(other))
  const exceptions = may.filter(name => name.includes('/') && !name.startsWith(`${room}/`))
  return [...others.map(within), ...exceptions.map(name => `!${within(name)}`)]
}

const rule = (includes, group, message) => ({
  includes,
  linter: {
    rules: {
      style: { noRestrictedImports: { level: 'error', options: { patterns: [{ group, message }] } } },
    },
  },
})

/** How deep folders lie in a layer. */
const DEPTHS = [1, 2, 3]

function* rules() {
  for (const [room, may] of Object.entries(rooms)) {
    if (room === 'pages') continue
    yield rule(
      [`src/${room}/**`],
      forbidden(room, may),
      `src/${room} may import only ${may.join(', ') || 'itself'}.`,
    )
  }
  // The last rule that fits a file counts, so these say the whole again. A folder beside the layer and one of the same
  // name inside it are told apart by the steps that lead there.
  for (const [room, lines] of Object.entries(inside)) {
    const layers = lines.map(line => line.split(' '))
    for (const [i, folders] of layers.entries()) {
      const above = layers.slice(i + 1).flat()
      const may = folders[0] === 'model' ? modelMay : rooms[room]
      if (above.length === 0) continue
      for (const depth of DEPTHS)
        yield rule(
          // Tests may put a layer together with what stands on it.
          [...folders.map(folder => `src/${room}/${folder}/${'*/'.repeat(depth - 1)}*.ts`), '!**/*.test.ts'],
          [...forbidden(room, may), ...above.map(other => `${'../'.repeat(depth)}${other}/**`)],
          `It stands below ${above.join(', ')}, and may import only ${may.join(', ')}.`,
        )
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
