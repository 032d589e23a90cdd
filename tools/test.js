// npm test: installs what is missing, a browser too, then runs lint, types, the build and all tests.
// Words after it choose tests: npm test -- src/formula
import { findBrowser, installPackages, run } from './setup.js'

installPackages()
process.env.KELVARA_BROWSER = await findBrowser()
run('npx', ['biome', 'check', '.'])
run('npx', ['tsc', '--noEmit'])
run(process.execPath, ['tools/build.js'])
run('npx', ['vitest', 'run', ...process.argv.slice(2)])
