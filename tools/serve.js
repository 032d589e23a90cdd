// Serves a folder on this computer only. Files are read afresh at each request, so a new build shows at once.
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { extname, join, normalize, sep } from 'node:path'

const kinds = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
}

/** Starts the server and resolves to its address; port 0 takes any free port. */
export function serve(folder, port = 0) {
  const base = normalize(folder.endsWith(sep) ? folder : folder + sep)
  const server = createServer(async (request, response) => {
    try {
      const path = decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname)
      const file = normalize(join(base, path.endsWith('/') ? `${path}index.html` : path))
      if (!file.startsWith(base)) throw new Error('outside the folder')
      const body = await readFile(file)
      response.writeHead(200, {
        'content-type': kinds[extname(file)] ?? 'application/octet-stream',
        'cache-control': 'no-cache',
      })
      response.end(body)
    } catch {
      response.writeHead(404, { 'content-type': 'text/plain; charset=utf-8' })
      response.end('Not found')
    }
  })
  return new Promise((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, '127.0.0.1', () => {
      resolve({
        // Not "localhost": under that name the pages expect the text service beside them.
        address: `http://127.0.0.1:${server.address().port}/`,
        close: () => server.close(),
      })
    })
  })
}
