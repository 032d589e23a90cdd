// What every command needs before it can work: the packages of the lock file and a browser.
import { spawn, spawnSync } from 'node:child_process'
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

/** The same for commands that don't wait for each other. All of them are heard before a failure is told. */
export async function runTogether(...commands) {
  const start = ([command, args]) =>
    new Promise(resolve => {
      const child = spawn(command, args, {
        cwd: root,
        stdio: 'inherit',
        shell: process.platform === 'win32',
      })
      child.on('error', resolve)
      child.on('close', status =>
        resolve(status !== 0 && `${command} ${args.join(' ')} ended with ${status}`),
      )
    })
  const failure = (await Promise.all(commands.map(start))).find(Boolean)
  if (failure) throw new Error(failure)
}

/** Installs the packages when they are missing or not those of the lock file. */
export function installPackages() {
  const mark = join(root, 'node_modules/.installed-from')
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return
  run('npm', ['ci', '--no-audit', '--no-fund'])
  writeFileSync(mark, lock)
}

/** The engine without the windows of a browser: its pages open in less than half of the time. */
const SHELL = 'chromium-headless-shell'
const browserNames = [
  SHELL,
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
]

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
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', '--no-remove', ...packages], { env })
  return onPath(names)
}

/** Brings the quicker browser where Debian has it; without it tests take longer. */
export function installShell() {
  if (process.env.KELVARA_BROWSER || process.getuid?.() !== 0) return
  try {
    findProgram([SHELL], [SHELL])
  } catch (error) {
    console.warn(`${SHELL} was not installed: ${error.message}`)
  }
}

/** The path of a Chromium; installs one when there is none. KELVARA_BROWSER names another. */
export async function findBrowser() {
  const known = process.env.KELVARA_BROWSER ?? findProgram(browserNames, ['chromium'])
  if (known) return known
  const { chromium } = await import('playwright-core')
  if (!existsSync(chromium.executablePath())) run('npx', ['playwright-core', 'install', 'chromium'])
  return chromium.executablePath()
}
