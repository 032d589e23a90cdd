// npm start: installs what is missing, builds, serves the suite on this computer and prints the address.
import { join } from 'node:path'
import { installPackages, root, run } from './setup.js'

installPackages()
run(process.execPath, ['tools/build.js', ...process.argv.slice(2)])
const { serve } = await import('./serve.js')
const port = Number(process.env.PORT ?? 5180)
const server = await serve(join(root, 'dist'), port).catch(() => serve(join(root, 'dist')))
console.log(`\nKelvara is at ${server.address}  (Ctrl+C stops it)`)
