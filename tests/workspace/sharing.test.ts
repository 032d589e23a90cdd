// Sharing by link with a service that answers as the real one would.
import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()
/**
 * There is just one id, so the service holds a single file and another upload would replace it.
 */
const id = 'aB3_-aB3_-aB3_-a'
const files = new Map<string, { name: string; data: Buffer; password: string }>()
let server: Server
let broken = false

/**
 * The body arrives in pieces. They are joined as raw bytes, since decoding each piece could break
 * a character at its edge.
 */
const bodyOf = async (request: IncomingMessage) => {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part as Buffer)
  return Buffer.concat(parts)
}
/**
 * Node reads header bytes as latin1, one character per byte, so 'oʻ' arrives as 'oÊ»'. Turning it
 * back into bytes and reading those as UTF-8 restores it. A missing header gives an empty
 * password.
 */
const password = (request: IncomingMessage) =>
  Buffer.from(String(request.headers['x-share-password'] ?? ''), 'latin1').toString('utf8')

beforeAll(async () => {
  server = createServer(async (request, response) => {
    response.setHeader('Access-Control-Allow-Origin', '*')
    // Authorization is named besides the star because the CORS wildcard doesn't cover that header.
    response.setHeader('Access-Control-Allow-Headers', '*, Authorization')
    response.setHeader('Access-Control-Allow-Methods', '*')
    // Without this the page's script could not read X-Share-Name from the answer.
    response.setHeader('Access-Control-Expose-Headers', '*')
    const answer = (status: number, body: unknown) => response.writeHead(status).end(JSON.stringify(body))
    const file = files.get(id)
    // Preflight requests are answered even while the service is broken. Otherwise the browser
    // would block the real request, and the page would see a network error instead of the 503.
    if (request.method === 'OPTIONS') response.end()
    else if (broken) response.writeHead(503).end('<h1>rubbish</h1>')
    else if (request.method === 'POST') {
      // The name is kept in its encoded form, as a header can't carry every character, and goes
      // out again like that with the file. Only the JSON answer has it decoded.
      const name = String(request.headers['x-share-name'])
      files.set(id, { name, data: await bodyOf(request), password: password(request) })
      const url = `https://kelvara.example/s/${id}`
      answer(200, {
        id,
        url,
        owner: 'token',
        name: decodeURIComponent(name),
        expires: Date.now() / 1000 + 86_400,
      })
    } else if (!file) answer(404, { error: 'not_found' })
    else if (request.url?.endsWith('/meta')) answer(200, { protected: file.password !== '', name: 'x' })
    else if (password(request) !== file.password) answer(403, { error: 'password' })
    else response.setHeader('X-Share-Name', file.name).end(file.data)
  })
  // Port 0 lets the system pick a free one. It is known only once the server listens, hence the
  // wait.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
})
afterAll(() => server.close())

/**
 * A function rather than a constant, because the port exists only after beforeAll. The setter
 * catches the moment when the page assigns APP and adds the address of the local service to that
 * object.
 */
const withService = () => `Object.defineProperty(window, 'APP', {
  get() { return this.app },
  set(app) { this.app = Object.assign(app, { shareOrigin: 'http://127.0.0.1:${(server.address() as AddressInfo).port}' }) },
})`

test('a document goes out as a link under a password with oʻ, and comes back as a copy', async () => {
  const page = await suite.open('doc.html?new=1', { before: withService(), expected: /503/ })
  await page.click('#editor')
  await page.keyboard.type('Salom')
  await page.locator('#editor').getByText('Salom').waitFor()
  await page.evaluate(() => void (window as unknown as { ShareLink: { create(): void } }).ShareLink.create())
  await page.getByLabel('Parol (ixtiyoriy)').fill('oʻqituvchi')
  await page.getByRole('button', { name: 'Havola yaratish' }).click()
  await page.getByText('Parol bilan himoyalangan.').waitFor()
  // Proves that the password came through the header unharmed, with its letter outside latin1.
  expect(files.get(id)?.password).toBe('oʻqituvchi')

  const home = await suite.open(`index.html?share=${id}`, { before: withService(), expected: /403/ })
  // The wrong password comes first: it must give a message and leave the field usable for the
  // right one.
  await home.locator('#sharedPassword').fill('xato')
  await home.getByRole('button', { name: 'Ochish', exact: true }).click()
  await home.getByText('Parol notoʻgʻri').waitFor()
  await home.locator('#sharedPassword').fill('oʻqituvchi')
  await home.getByRole('button', { name: 'Ochish', exact: true }).click()
  // The shared id contains hyphens, which \w doesn't match, so this address can only carry a new
  // id: the document arrived as a copy.
  await home.waitForURL(/doc\.html\?id=\w+&via=share/)
  await home.locator('[contenteditable]').getByText('Salom').waitFor()

  // From here on the service answers with 503 and a body that isn't JSON. The page must report the
  // status and not stumble over the body.
  broken = true
  await page.getByRole('button', { name: 'Tayyor' }).click()
  await page.evaluate(() => void (window as unknown as { ShareLink: { create(): void } }).ShareLink.create())
  await page.getByRole('button', { name: 'Havola yaratish' }).click()
  await page.getByText('Server xatosi (503)').waitFor()
})
