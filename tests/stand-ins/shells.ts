// Stand-ins for the outside shells: the bridge object that a desktop or a phone puts on every page, over files
// kept in memory. They live in the test and outlast pages, so a file is still there after a reload.
import type { BrowserContext } from 'playwright-core'

/** How the next calls end: well, closed by the user, with an error, or never. */
export type Mood = 'works' | 'cancelled' | 'failing' | 'silent'

export interface ShellStandIn {
  /** Content by path: full paths on the desktop, paths in the documents folder on the phone. */
  files: Map<string, Buffer>
  mood: Mood
  /** The file that the user picks in the open dialog. */
  picks: string
  /** The path that the user gives in the desktop's save dialog; the suggested name when empty. */
  places: string
  /** Files handed to the share sheet. */
  shared: string[]
  /** How often a page asked its window to close. */
  closings: number
  /** Puts the bridge on every page of the context; a test's `open` takes it as `prepare`. */
  install(context: BrowserContext): Promise<void>
}

type Kind = 'desktop' | 'android'

interface SaveRequest {
  name: string
  data: string
  path?: string | null
  unique?: boolean
}

export const desktopShell = (): ShellStandIn => createShell('desktop')
export const phoneShell = (): ShellStandIn => createShell('android')

function createShell(kind: Kind): ShellStandIn {
  const phone = kind === 'android'

  function openFile() {
    const data = shell.files.get(shell.picks)
    if (!data) return null
    const name = shell.picks.split(/[\\/]/).pop()
    return { name, path: phone ? null : shell.picks, data: data.toString('base64') }
  }

  function saveFile({ name, data, path, unique }: SaveRequest) {
    const place = phone
      ? path?.startsWith('Kelvara/')
        ? path
        : `Kelvara/${name}`
      : path || shell.places || `C:\\Hujjatlar\\${name}`
    const target = unique ? freePath(place) : place
    shell.files.set(target, Buffer.from(data, 'base64'))
    return target
  }

  function freePath(path: string): string {
    const [, stem, ext] = /^(.*?)(\.[^./\\]+)?$/s.exec(path) ?? [path, path, '']
    let free = path
    for (let n = 2; shell.files.has(free); n++) free = `${stem} (${n})${ext ?? ''}`
    return free
  }

  /** Each content has a time of its own, long ago: whoever puts another one there is another program. */
  const times = new Map<Buffer, number>()
  function fileInfo(path: string) {
    const data = shell.files.get(path)
    if (!data) return null
    if (!times.has(data)) times.set(data, 1000 + times.size)
    return { modified: times.get(data), size: data.length }
  }
  function readFile(path: string) {
    const data = shell.files.get(path)
    return data ? { name: path, path, data: data.toString('base64') } : null
  }

  function share({ name }: SaveRequest) {
    shell.shared.push(name)
    return `cache/${name}`
  }

  const members = { openFile, saveFile, share, fileInfo, readFile }
  const shell: ShellStandIn = {
    files: new Map(),
    mood: 'works',
    picks: '',
    places: '',
    shared: [],
    closings: 0,
    async install(context) {
      await context.exposeFunction('shellClose', () => {
        shell.closings++
      })
      await context.exposeFunction(
        'shellCall',
        (member: keyof typeof members, request: SaveRequest & string) => {
          if (shell.mood === 'silent') return new Promise(() => {})
          if (shell.mood === 'failing') throw new Error('The disk is gone')
          return shell.mood === 'cancelled' ? null : members[member](request)
        },
      )
      await context.addInitScript(putBridge, kind)
    },
  }
  return shell
}

/** Runs in the page before its scripts. Bytes cross over as Base64. */
function putBridge(kind: Kind): void {
  const outside = window as unknown as {
    shellCall: (member: string, request?: unknown) => Promise<{ data: string } | string | null>
    shellClose: () => Promise<void>
  }
  const toBase64 = async (data: Uint8Array | ArrayBuffer): Promise<string> => {
    const url = await new Promise<string>(resolve => {
      const reader = new FileReader()
      reader.onload = () => resolve(String(reader.result))
      reader.readAsDataURL(new Blob([data as Uint8Array<ArrayBuffer>]))
    })
    return url.slice(url.indexOf(',') + 1)
  }
  const fromBase64 = (text: string) => Uint8Array.from(atob(text), sign => sign.charCodeAt(0))

  const fileOf = async (answer: Promise<{ data: string } | string | null>) => {
    const file = await answer
    return file && typeof file === 'object' ? { ...file, data: fromBase64(file.data) } : null
  }

  Object.assign(window, {
    mavrenNative: {
      ...(kind === 'android' && { platform: 'android' }),
      openFile: () => fileOf(outside.shellCall('openFile')),
      fileInfo: (path: string) => outside.shellCall('fileInfo', path),
      readFile: (path: string) => fileOf(outside.shellCall('readFile', path)),
      async saveFile(file: { data: Uint8Array | ArrayBuffer }) {
        return outside.shellCall('saveFile', { ...file, data: await toBase64(file.data) })
      },
      async share(name: string, data: Uint8Array | ArrayBuffer) {
        return outside.shellCall('share', { name, data: await toBase64(data) })
      },
      initialFile: async () => null,
    },
    close: () => void outside.shellClose(),
  })
}
