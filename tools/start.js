// npm start: installs what is missing, builds, serves the suite on this computer and prints the address.
import { resolve } from 'node:path'
import { installPackages, root, run } from './setup.js'

installPackages()
run(process.execPath, ['tools/build.js', ...process.argv.slice(2)])
const { serve } = await import('./serve.js')
const folder = resolve(root, process.env.KELVARA_DIST ?? 'dist')
const port = Number(process.env.PORT ?? 5180)
const server = await serve(folder, port).catch(() => serve(folder))
console.log(`\nKelvara is at ${server.address}  (Ctrl+C stops it)`)
