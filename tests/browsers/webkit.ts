// The engine of Safari, as WebKitGTK: a driver beside the browser takes the commands as plain requests.
import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer } from 'node:net'
import { createInterface } from 'node:readline'
import { type Engine, jsonCall } from './engine'

/** `browser` is the small browser that comes with the engine. */
export async function startWebKit(driver: string, browser: string): Promise<Engine> {
  // When DISPLAY is already set, the array has one entry, so `screen` stays undefined and `end`
  // leaves the existing screen running.
  const [display, screen] = process.env.DISPLAY ? [process.env.DISPLAY] : await startScreen()
  const port = await freePort()
  const service = spawn(driver, [`--port=${port}`], {
    stdio: 'ignore',
    env: { ...process.env, DISPLAY: display, GDK_BACKEND: 'x11', WEBKIT_DISABLE_COMPOSITING_MODE: '1' },
  })
  const end = () => {
    service.kill()
    screen?.kill()
  }
  // A child process can outlive Node, so the driver and the screen are also stopped when nobody
  // reached `close`.
  process.once('exit', end)

  const ask = async <Value>(method: string, path: string, body?: object): Promise<Value> => {
    const response = await fetch(`http://127.0.0.1:${port}/session${path}`, {
      method,
      ...(body && { body: JSON.stringify(body) }),
    })
    const { value } = await response.json()
    if (!response.ok) throw new Error(`${path}: ${value.message || value.error}`)
    return value
  }
  const capabilities = {
    alwaysMatch: {
      'webkitgtk:browserOptions': { binary: browser, args: ['--automation'] },
      unhandledPromptBehavior: 'accept',
    },
  }
  // Until the port is open, `fetch` rejects with a TypeError, and only that is tried again: 50
  // more times, 100 ms apart, so about five seconds of waiting. An answer that reports an error
  // comes out of `ask` as a plain Error and ends the attempts at once.
  const begin = async (tries = 50): Promise<{ sessionId: string }> => {
    try {
      return await ask('POST', '', { capabilities })
    } catch (error) {
      // The driver isn't listening yet.
      if (!(error instanceof TypeError) || tries === 0) throw error
      await new Promise(resolve => setTimeout(resolve, 100))
      return begin(tries - 1)
    }
  }
  // Without a session the caller gets no Engine to close, so the processes have to be stopped
  // here.
  const { sessionId } = await begin().catch(error => {
    end()
    throw error
  })
  await ask('POST', `/${sessionId}/window/rect`, { width: 1280, height: 900 })

  return {
    async open(url) {
      await ask('POST', `/${sessionId}/url`, { url })
    },
    call(source, args) {
      // The driver passes a callback after the listed arguments, here `done`. A rejection goes
      // through it too, as JSON with `thrown`, so a failing call answers instead of waiting for
      // the script's time to run out.
      const script = `const [args, done] = arguments
        ;(${jsonCall(source)})(args).then(done, error => done(JSON.stringify({ thrown: String(error) })))`
      return ask('POST', `/${sessionId}/execute/async`, { script, args: [args] })
    },
    async act(actions) {
      await ask('POST', `/${sessionId}/actions`, { actions })
    },
    async close() {
      // A session that can't be deleted must not keep `end` from stopping the processes.
      await ask('DELETE', `/${sessionId}`).catch(() => {})
      end()
    },
  }
}

/** A screen that nobody sees: this engine has no mode without one. */
async function startScreen(): Promise<[string, ChildProcess]> {
  const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '1280x1000x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'pipe', 'ignore'],
  })
  // Xvfb picks a free number itself and writes it to descriptor 1, its piped output. A line "99"
  // becomes the display ":99".
  const [number] = await once(createInterface(screen.stdout), 'line')
  return [`:${number}`, screen]
}

/**
 * Port 0 lets the system choose. The address has to be read before `close`, because a closed
 * server has none.
 */
async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const address = server.address()
  server.close()
  return typeof address === 'object' && address ? address.port : 0
}
