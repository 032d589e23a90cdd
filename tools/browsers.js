// npm run browsers: the main roads of each screen in Firefox, in the engine of Safari and in Chromium, one after the
// other. A browser that isn't here is installed where that may be done, and else left out. Words after it choose:
// npm run browsers -- firefox
import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { findBrowser, findProgram, installPackages, run } from './setup.js'

/** The engine's packages bring a small browser, which lies beside its library. */
function findWebKit() {
  const driver = findProgram(['WebKitWebDriver'], ['webkit2gtk-driver'])
  const screen = process.env.DISPLAY || findProgram(['Xvfb'], ['xvfb'])
  const browser = readdirSync('/usr/lib')
    .flatMap(machine =>
      ['4.1', '4.0'].map(version => join('/usr/lib', machine, `webkit2gtk-${version}/MiniBrowser`)),
    )
    .find(existsSync)
  return driver && screen && browser && { driver, browser }
}

const browsers = {
  firefox: () => findProgram(['firefox-esr', 'firefox'], ['firefox-esr']),
  webkit: findWebKit,
  chromium: findBrowser,
}

installPackages()
const words = process.argv.slice(2)
const programs = {}
for (const [name, find] of Object.entries(browsers)) {
  if (words.length > 0 && !words.includes(name)) continue
  const program = await find()
  if (program) programs[name] = program
  else console.log(`${name} isn't here and is left out`)
}
run(process.execPath, ['tools/build.js'])
run('npx', ['vitest', 'run', '--config', 'tests/browsers/vitest.config.ts'], {
  env: { ...process.env, KELVARA_BROWSERS: JSON.stringify(programs) },
})
