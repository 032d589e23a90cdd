// Builds the suite into dist/: for each page one HTML file, one classic script and one style sheet,
// so that it runs from a web server and opened straight from the disk. What a page needs rarely is a
// script of its own under dist/scripts/, loaded on first need.
//
//   node tools/build.js                everything
//   node tools/build.js doc sheet      only these pages with the scripts that they load, or scripts or makers of tools/make/
//   node tools/build.js --web          the build that is served as a web site
//
// KELVARA_DIST names another folder than dist/.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { policyMarkup } from './content-policy.js'
import { installPackages, root } from './setup.js'
import { writeOffline } from './write-offline.js'

installPackages()
const { build, runnerImport } = await import('vite')

const pagesFolder = join(root, 'src/pages')
const scriptsFolder = join(pagesFolder, 'on-demand')
const textsFolder = join(pagesFolder, 'texts')
const outDir = resolve(root, process.env.KELVARA_DIST ?? 'dist')

const words = process.argv.slice(2)
const web = words.includes('--web')
const only = words.filter(word => !word.startsWith('-'))
const wanted = name => only.length === 0 || only.includes(name)

const shared = {
  configFile: false,
  logLevel: 'warn',
  base: './',
  publicDir: false,
  define: { __CHANNEL__: JSON.stringify(web ? 'web' : 'app') },
}

const target = ['chrome100', 'safari16.4', 'firefox110']

/** One module and all it imports as the text of a classic script. */
async function bundleScript(entry) {
  const result = await build({
    ...shared,
    root: pagesFolder,
    build: {
      write: false,
      target,
      rolldownOptions: {
        input: entry,
        output: { format: 'iife' },
        checks: { pluginTimings: false, emptyImportMeta: false },
      },
    },
  })
  const chunk = [result]
    .flat()
    .flatMap(one => one.output)
    .find(one => one.type === 'chunk')
  return chunk.code
}

const hasTexts = name => existsSync(join(textsFolder, `${name}.ts`))

/** The curtain comes before any style sheet; page breaks depend on the fonts. */
const head = (name, curtain) => `<meta charset="utf-8">
${policyMarkup(curtain)}${hasTexts(name) ? `\n<meta name="texts" content="./assets/${name}-texts.js">` : ''}
<script>${curtain}</script>
<link rel="stylesheet" href="./fonts/fonts.css">`

/**
 * Pages of text: a line is as tall as the letters in it. Under the usual doctype it is at least as tall as the
 * paragraph's own size would make it, so that small print in a document of large print took more paper than elsewhere.
 * One of XHTML does the same, but some systems take a file that begins with it for XML.
 */
const LINES_AS_LETTERS =
  '<!doctype html PUBLIC "-//W3C//DTD HTML 4.01 Transitional//EN" "http://www.w3.org/TR/html4/loose.dtd">'
const TEXT_PAGES = new Set(['doc'])

/** Turns the built module page into a classic one and puts the common head before its own. */
function classicPage(name, curtain) {
  return {
    name: 'classic-page',
    enforce: 'post',
    transformIndexHtml: {
      order: 'post',
      handler: html =>
        html
          .replace(/^<!doctype html>/, doctype => (TEXT_PAGES.has(name) ? LINES_AS_LETTERS : doctype))
          .replace(/<script type="module" crossorigin/g, '<script defer')
          .replace(/<link rel="stylesheet" crossorigin/g, '<link rel="stylesheet"')
          .replace(/<head>/, () => `<head>\n${head(name, curtain)}`),
    },
  }
}

/**
 * Scripts named "...-worker" run where the page wants them: they come as a function, whose text starts a worker
 * also on pages opened from the disk, where a worker can't be read from a file.
 */
const shelveWorker = (name, code) =>
  name.endsWith('-worker') ? `(globalThis.kelvaraWorkers??={})["${name}"]=function(){${code}\n}` : code

/**
 * What a page brings in with `import()` comes in one script, "later", which shares the modules of the page. What is needed at
 * times of its own, and not with the dialogs, has a script of its own; "shared" is what several of them use.
 */
const APART = { formats: /[\\/]sheetformats[\\/]/, words: /[\\/]foreign[\\/](\w+-words|makes)/ }

const partGroups = [
  { name: 'page', tags: ['$initial'], priority: 3 },
  { name: 'shared', minShareCount: 2, priority: 2 },
  ...Object.entries(APART).map(([name, test]) => ({ name, test, priority: 1 })),
  { name: 'later' },
]

const question = /\(\)=>require\("\.\/([\w-]+)\.js"\)/g
const statement = /require\("\.\/([\w-]+)\.js"\)/g

/**
 * Makes classic scripts of a page and its parts, and names the parts. Classic scripts know no modules: each keeps what others
 * use of it under its name, and where one is wanted later, `kelvaraPart` is asked for it (src/shell/start/page-parts.ts).
 */
function joinParts(name, folder) {
  const assets = join(folder, 'assets')
  const codes = new Map()
  for (const file of readdirSync(assets).filter(file => file.endsWith('.js'))) {
    codes.set(file.slice(0, -3), readFileSync(join(assets, file), 'utf8'))
    rmSync(join(assets, file))
  }
  /** What the bundler adds for several parts is so small that it comes with the page. */
  const first = [`${name}-rolldown-runtime`, name].filter(own => codes.has(own))
  const parts = [...codes.keys()].filter(own => !first.includes(own))
  /** A part and the parts without which it can't run, which come first. */
  const withNeeded = part => {
    const used = [...codes.get(part).replace(question, '').matchAll(statement)].map(([, other]) => other)
    return [...used.filter(other => parts.includes(other)).flatMap(withNeeded), part]
  }
  const classic = own => {
    const code = codes
      .get(own)
      .replace(question, (_, part) => `()=>kelvaraPart(${JSON.stringify(withNeeded(part))})`)
      .replace(statement, (_, other) => `kelvaraModules["${other}"]`)
    return `(exports=>{${code}\n})((globalThis.kelvaraModules??={})["${own}"]={});`
  }
  for (const part of parts) writeFileSync(join(outDir, `scripts/${part}.js`), classic(part))
  writeFileSync(
    join(assets, `${name}.js`),
    `globalThis.kelvaraParts=${JSON.stringify(parts.map(withNeeded))};${first.map(classic).join('')}`,
  )
  return parts
}

const begun = new Set()

async function buildScript(name) {
  if (begun.has(name)) return
  begun.add(name)
  const code = await bundleScript(join(scriptsFolder, `${name}.ts`))
  writeFileSync(join(outDir, `scripts/${name}.js`), shelveWorker(name, code))
  await buildAsked(code)
}

/** What is built brings along the scripts that it names; workers have names of their own kind, without a path. */
const buildAsked = code =>
  Promise.all(
    scripts
      .filter(name => code.includes(name.endsWith('-worker') ? name : `scripts/${name}.js`))
      .map(buildScript),
  )

async function buildPage(name, curtain) {
  const folder = join(outDir, '.build', name)
  await build({
    ...shared,
    root: pagesFolder,
    plugins: [classicPage(name, curtain)],
    build: {
      outDir: folder,
      emptyOutDir: true,
      target,
      assetsInlineLimit: 0,
      modulePreload: false,
      cssCodeSplit: false,
      reportCompressedSize: false,
      // A page is one script on purpose.
      chunkSizeWarningLimit: 2000,
      rolldownOptions: {
        checks: { pluginTimings: false, emptyImportMeta: false },
        input: { [name]: join(pagesFolder, `${name}.html`) },
        output: {
          format: 'cjs',
          codeSplitting: { groups: partGroups },
          entryFileNames: 'assets/[name].js',
          chunkFileNames: `assets/${name}-[name].js`,
          assetFileNames: asset =>
            asset.names?.[0]?.endsWith('.css') ? `assets/${name}.css` : 'assets/[name][extname]',
        },
      },
    },
  })
  const parts = joinParts(name, folder)
  moveInto(folder, outDir)
  for (const file of [`assets/${name}.js`, ...parts.map(part => `scripts/${part}.js`)])
    await buildAsked(readFileSync(join(outDir, file), 'utf8'))
  if (hasTexts(name))
    writeFileSync(
      join(outDir, `assets/${name}-texts.js`),
      await bundleScript(join(textsFolder, `${name}.ts`)),
    )
}

function moveInto(from, to) {
  mkdirSync(to, { recursive: true })
  for (const entry of readdirSync(from, { withFileTypes: true })) {
    if (entry.isDirectory()) moveInto(join(from, entry.name), join(to, entry.name))
    else renameSync(join(from, entry.name), join(to, entry.name))
  }
}

/**
 * Everything in public/ goes into dist/ as it is; the builders of tools/make/ fill part of it. A build of
 * single pages takes what they made last time.
 */
async function makePublic() {
  const makers = join(root, 'tools/make')
  const made = existsSync(join(root, 'public/fonts/fonts.css'))
  for (const file of readdirSync(makers).filter(name => /^[^.]+\.(ts|js)$/.test(name)))
    if (!made || wanted(file.replace(/\.\w+$/, ''))) {
      const { module } = await runnerImport(join(makers, file), { configFile: false, logLevel: 'error' })
      await module.make({ root, publicFolder: join(root, 'public') })
    }
  const { cpSync } = await import('node:fs')
  if (existsSync(join(root, 'public'))) cpSync(join(root, 'public'), outDir, { recursive: true })
}

const started = Date.now()
if (only.length === 0) rmSync(outDir, { recursive: true, force: true })
mkdirSync(join(outDir, 'scripts'), { recursive: true })
const curtain = (await bundleScript(join(pagesFolder, 'curtain.ts')))
  .trim()
  .replaceAll('</script', '<\\/script')
const pages = readdirSync(pagesFolder)
  .filter(file => file.endsWith('.html'))
  .map(file => file.slice(0, -5))
const scripts = readdirSync(scriptsFolder)
  .filter(file => file.endsWith('.ts') && !file.endsWith('.test.ts'))
  .map(file => file.slice(0, -3))
await Promise.all([
  makePublic(),
  ...pages.filter(wanted).map(name => buildPage(name, curtain)),
  ...scripts.filter(wanted).map(buildScript),
])
rmSync(join(outDir, '.build'), { recursive: true, force: true })
if (web) writeOffline(outDir)
for (const name of pages.filter(wanted)) {
  const size = readFileSync(join(outDir, `assets/${name}.js`)).length
  console.log(`${name.padEnd(8)} ${(size / 1024).toFixed(0).padStart(6)} KB of script`)
}
console.log(`${outDir} built in ${((Date.now() - started) / 1000).toFixed(1)} s`)
