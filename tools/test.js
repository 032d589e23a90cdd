// npm test: installs what is missing, a browser too, then runs lint, types, the build and all tests.
// Words after it choose tests: npm test -- src/formula
import { findBrowser, installPackages, installShell, run, runTogether } from './setup.js'

installPackages()
installShell()
process.env.KELVARA_BROWSER = await findBrowser()
await runTogether(
  ['npx', ['biome', 'check', '.']],
  ['npx', ['tsc', '--noEmit']],
  [process.execPath, ['tools/build.js']],
)
run('npx', ['vitest', 'run', ...process.argv.slice(2)])
