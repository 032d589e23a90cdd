// Brings in what a page needs rarely: a script of its own, loaded on first need and once.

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
