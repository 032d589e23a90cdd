// npm run bench: the speed and growth checks of bench/. Words after it choose files: npm run bench -- zip
import { findBrowser, installPackages, run } from './setup.js'

installPackages()
process.env.KELVARA_BROWSER = await findBrowser()
run('npx', ['vitest', 'run', '--config', 'bench/vitest.config.ts', ...process.argv.slice(2)])
