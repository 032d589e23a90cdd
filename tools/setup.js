// What every command needs before it can work: the packages of the lock file and a browser.
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** Runs a command in the project's folder with its output shown; throws when it fails. */
export function run(command, args, options = {}) {
  const result = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
    ...options,
  })
  if (result.error) throw result.error
  if (result.status !== 0) throw new Error(`${command} ${args.join(' ')} ended with ${result.status}`)
}

/** Installs the packages when they are missing or not those of the lock file. */
export function installPackages() {
  const mark = join(root, 'node_modules/.installed-from')
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return
  run('npm', ['ci', '--no-audit', '--no-fund'])
  writeFileSync(mark, lock)
}

const browserNames = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

/** The first of these programs that is there. */
export function onPath(names) {
  for (const name of names)
    for (const folder of (process.env.PATH ?? '').split(delimiter)) {
      const file = join(folder, name)
      try {
        accessSync(file, constants.X_OK)
        return file
      } catch {
        // not here: look on
      }
    }
}

/** One of these programs; where that may be done, it is installed from Debian's packages. */
export function findProgram(names, packages) {
  const known = onPath(names)
  if (known) return known
  if (process.platform !== 'linux' || process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  run('apt-get', ['update', '-qq'], { env })
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages], { env })
  return onPath(names)
}

/** The path of a Chromium; installs one when there is none. KELVARA_BROWSER names another. */
export async function findBrowser() {
  const known = process.env.KELVARA_BROWSER ?? findProgram(browserNames, ['chromium'])
  if (known) return known
  const { chromium } = await import('playwright-core')
  if (!existsSync(chromium.executablePath())) run('npx', ['playwright-core', 'install', 'chromium'])
  return chromium.executablePath()
}
