// A page of the suite as a person uses it: presses, keys, and a look at what came of them.
import { type Engine, KEYS, type KeyStep, type PointerStep } from './engine'

export interface Page {
  paper: Engine['paper']
  open(path: string): Promise<void>
  /** Calls a function in the page. Nothing but its text gets there, so it uses only its arguments. */
  run<Args extends unknown[], Result>(
    made: (...args: Args) => Result,
    ...args: Args
  ): Promise<Awaited<Result>>
  type(text: string): Promise<void>
  /** Keys one after the other, each such as "Enter" or "Control+Shift+End". */
  press(...keys: string[]): Promise<void>
  /** Presses on the first thing that matches, once it is there; `place` goes from its left top (0, 0) to (1, 1). */
  click(selector: string, options?: ClickOptions): Promise<void>
  /** Pulls the thing that matches so many pixels across and down. */
  drag(selector: string, across: number, down: number): Promise<void>
  /** Drops a file on the page. */
  drop(name: string, bytes: Uint8Array): Promise<void>
  /** Waits until the function says something true, and answers with it. */
  until<Args extends unknown[], Result>(
    made: (...args: Args) => Result,
    ...args: Args
  ): Promise<NonNullable<Awaited<Result>>>
}

interface ClickOptions {
  place?: [x: number, y: number]
  times?: number
  button?: number
}

const PATIENCE = 60_000
const CENTRE: [number, number] = [0.5, 0.5]

export function createPage(engine: Engine, address: string): Page {
  const run: Page['run'] = async (made, ...args) =>
    JSON.parse(await engine.call(String(made), JSON.stringify(args)))
  const keys = (actions: KeyStep[]) => engine.act([{ type: 'key', id: 'keys', actions }])
  const until: Page['until'] = async (made, ...args) => {
    const end = Date.now() + PATIENCE
    let problem: unknown
    for (;;) {
      // On its way to another page the browser answers with an error.
      const answer = await run(made, ...args).catch(error => void (problem = error))
      if (answer) return answer
      if (Date.now() > end) throw new Error(`Waited in vain for ${made}`, { cause: problem })
      await new Promise(resolve => setTimeout(resolve, 50))
    }
  }
  return {
    run,
    until,
    paper: engine.paper,
    async open(path) {
      await engine.open(new URL(path, address).href)
    },
    type: text =>
      keys(
        Array.from(text, value => [
          { type: 'keyDown' as const, value },
          { type: 'keyUp' as const, value },
        ]).flat(),
      ),
    async press(...strokes) {
      for (const stroke of strokes) {
        const held = stroke.split('+').map(name => KEYS[name] ?? name)
        await keys([
          ...held.map(value => ({ type: 'keyDown' as const, value })),
          ...held.reverse().map(value => ({ type: 'keyUp' as const, value })),
        ])
      }
    },
    drop: (name, bytes) =>
      run(
        (file: string, content: string) => {
          const dataTransfer = new DataTransfer()
          dataTransfer.items.add(new File([Uint8Array.from(atob(content), sign => sign.charCodeAt(0))], file))
          document.body.dispatchEvent(
            new DragEvent('drop', { bubbles: true, cancelable: true, dataTransfer }),
          )
        },
        name,
        Buffer.from(bytes).toString('base64'),
      ).then(() => {}),
    async drag(selector, across, down) {
      const { x, y } = await until((wanted: string) => {
        const box = document.querySelector(wanted)?.getBoundingClientRect()
        return box && { x: Math.round(box.x + box.width / 2), y: Math.round(box.y + box.height / 2) }
      }, selector)
      const actions: PointerStep[] = [
        { type: 'pointerMove', x, y },
        { type: 'pointerDown', button: 0 },
        { type: 'pointerMove', x: x + Math.round(across / 2), y: y + Math.round(down / 2) },
        { type: 'pointerMove', x: x + across, y: y + down },
        { type: 'pointerUp', button: 0 },
      ]
      await engine.act([{ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions }])
    },
    async click(selector, { place = CENTRE, times = 1, button = 0 } = {}) {
      const [right, down] = place
      const { x, y } = await until(
        (wanted: string, across: number, along: number) => {
          const found = [...document.querySelectorAll(wanted)].find(one => one.getClientRects().length > 0)
          const box = found?.getBoundingClientRect()
          return (
            box && { x: Math.round(box.x + across * box.width), y: Math.round(box.y + along * box.height) }
          )
        },
        selector,
        right,
        down,
      )
      const press: PointerStep[] = [
        { type: 'pointerDown', button },
        { type: 'pointerUp', button },
      ]
      const actions: PointerStep[] = [{ type: 'pointerMove', x, y }]
      for (let n = 0; n < times; n++) actions.push(...press)
      await engine.act([{ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions }])
    },
  }
}
