// Firefox speaks WebDriver BiDi over a socket of its own: commands with numbers go in, answers with them come out.
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createInterface } from 'node:readline'
import { type Engine, jsonCall } from './engine'

/** The clipboard is read without the bubble that asks a person for leave. */
const PREFERENCES = {
  'focusmanager.testmode': true,
  'dom.events.testing.asyncClipboard': true,
  'browser.shell.checkDefaultBrowser': false,
  'datareporting.policy.dataSubmissionEnabled': false,
  'app.update.disabledForTesting': true,
  'browser.download.always_ask_before_handling_new_types': false,
}

/**
 * An answer carries the number of its command; an event comes without one.
 */
interface Answer {
  id?: number
  type: string
  message?: string
  result?: unknown
}

export async function startFirefox(program: string): Promise<Engine> {
  // A fresh profile for each start keeps settings and stores of other runs out; `close` removes
  // it.
  const profile = mkdtempSync(join(tmpdir(), 'kelvara-firefox-'))
  const lines = Object.entries(PREFERENCES).map(
    pair => `user_pref(${pair.map(v => JSON.stringify(v)).join()});`,
  )
  // Firefox reads user.js as it starts, so the file must be written before the program is spawned.
  writeFileSync(join(profile, 'user.js'), lines.join('\n'))
  const options = ['--headless', '--no-remote', '--width=1280', '--height=900', '--profile', profile]
  // Port 0 lets the system pick a free one. The choice is known only from what Firefox writes to
  // stderr, which is why that stream alone is piped.
  const browser = spawn(program, [...options, '--remote-debugging-port=0'], {
    stdio: ['ignore', 'ignore', 'pipe'],
  })
  // Also when it never came to speak
  process.once('exit', () => browser.kill())
  const socket = new WebSocket(`${await addressIn(browser.stderr)}/session`)
  await once(socket, 'open')

  // Commands still without an answer, by number. Numbers start at 1, so a message without an id
  // looks up 0, finds nobody and is dropped.
  const waiting = new Map<number, (answer: Answer) => void>()
  socket.addEventListener('message', ({ data }) => {
    const answer: Answer = JSON.parse(data)
    waiting.get(answer.id ?? 0)?.(answer)
  })
  let count = 0
  const send = async <Result>(method: string, params: object = {}): Promise<Result> => {
    const id = ++count
    const answer = await new Promise<Answer>(resolve => {
      // The entry is made before the command leaves, so its answer finds someone waiting.
      waiting.set(id, resolve)
      socket.send(JSON.stringify({ id, method, params }))
    })
    waiting.delete(id)
    if (answer.type === 'error') throw new Error(`${method}: ${answer.message}`)
    return answer.result as Result
  }

  // A session has to exist before the commands for windows and scripts are taken.
  await send('session.new', {
    capabilities: { alwaysMatch: { unhandledPromptBehavior: { default: 'accept' } } },
  })
  // The first window never gets the focus, without which no key moves a caret.
  const { context } = await send<{ context: string }>('browsingContext.create', { type: 'tab' })

  return {
    async open(url) {
      await send('browsingContext.navigate', { context, url, wait: 'complete' })
    },
    async call(source, args) {
      // The function answers with a JSON string, so `value` is text for the caller to parse.
      // `userActivation` makes the call count as a person's act, which browsers ask for before
      // some things, such as opening a window.
      const { result, exceptionDetails } = await send<{
        result?: { value: string }
        exceptionDetails?: { text: string }
      }>('script.callFunction', {
        functionDeclaration: jsonCall(source),
        arguments: [{ type: 'string', value: args }],
        target: { context },
        awaitPromise: true,
        userActivation: true,
      })
      // A function that threw gives details instead of a result; they become an error here, which
      // `until` in page.ts catches to try again.
      if (!result) throw new Error(exceptionDetails?.text)
      return result.value
    },
    async act(actions) {
      await send('input.performActions', { context, actions })
    },
    async paper() {
      // Sizes are in centimetres, 21 by 29.7 being A4. Without margins or shrinking, the layout is
      // left to the page's own styles.
      const { data } = await send<{ data: string }>('browsingContext.print', {
        context,
        background: true,
        page: { width: 21, height: 29.7 },
        margin: { top: 0, right: 0, bottom: 0, left: 0 },
        shrinkToFit: false,
      })
      return Buffer.from(data, 'base64')
    },
    async close() {
      // Listening starts before the command is sent, or a quick exit could be missed. The profile
      // is deleted only after the exit, when the browser no longer writes to it.
      const ended = once(browser, 'exit')
      await send('browser.close').catch(() => browser.kill())
      await ended
      rmSync(profile, { recursive: true, force: true })
    },
  }
}

async function addressIn(output: NodeJS.ReadableStream): Promise<string> {
  for await (const line of createInterface(output)) {
    const address = /BiDi listening on (ws:\S+)/.exec(line)?.[1]
    if (address) {
      // Leaving the loop closes the line reader and pauses the stream. It must flow on, or a full
      // pipe would in time block the browser.
      output.resume()
      return address
    }
  }
  // Reached when stderr closes before an address was seen, as when the program fails to start up.
  throw new Error('Firefox ended without a word')
}
