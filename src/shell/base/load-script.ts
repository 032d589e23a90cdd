// Brings in what a page needs rarely: a script of its own, loaded on first need and once.

import { whenIdle } from './breath'
import { published } from './publish'

const loads = new Map<string, Promise<void>>()

/** Resolves when the script has run. After a failure the next call tries again. */
export function loadScriptOnce(path: string): Promise<void> {
  const known = loads.get(path)
  if (known) return known
  const load = new Promise<void>((resolve, reject) => {
    const script = document.createElement('script')
    script.src = path
    script.onload = () => resolve()
    script.onerror = () => {
      loads.delete(path)
      script.remove()
      reject(new Error(path))
    }
    document.head.append(script)
  })
  loads.set(path, load)
  return load
}

const expected = new Set<string>()

/** Fetches a script that will be needed, and leaves running it to who needs it. */
export function expectScript(path: string): void {
  if (expected.has(path) || loads.has(path)) return
  expected.add(path)
  const link = Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href: path })
  document.head.append(link)
}

/** What a script publishes under the name; it is loaded with the first question. */
export async function fromScript<Published>(path: string, name: string): Promise<Published> {
  if (!published(name)) await loadScriptOnce(path)
  const found = published<Published>(name)
  if (!found) throw new Error(path)
  return found
}

/** A page that was just opened has enough to do for so long, in ms. */
const OPENING = 2000

/** For scripts that must be there when the connection is gone: `expect` says which. */
export function expectWhenQuiet(expect: () => void): void {
  setTimeout(whenIdle, OPENING, expect)
}
