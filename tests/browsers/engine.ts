// What a browser can do for a test. Each speaks WebDriver, in its own dialect; the actions of mouse and keys are the
// same records in both.

export interface Engine {
  open(address: string): Promise<void>
  /** Calls a function in the page, given as its source, with arguments as JSON. The answer is JSON, too. */
  call(source: string, args: string): Promise<string>
  act(actions: readonly Source[]): Promise<void>
  /** What the printer gets, as a PDF on A4. Not every driver can tell. */
  paper?(): Promise<Uint8Array>
  close(): Promise<void>
}

export type Source =
  | { type: 'key'; id: string; actions: KeyStep[] }
  | { type: 'pointer'; id: string; parameters: { pointerType: 'mouse' }; actions: PointerStep[] }

export type KeyStep = { type: 'keyDown' | 'keyUp'; value: string } | Pause
export type PointerStep =
  | { type: 'pointerMove'; x: number; y: number; duration?: number }
  | { type: 'pointerDown' | 'pointerUp'; button: number }
  | Pause

interface Pause {
  type: 'pause'
  duration: number
}

/** What WebDriver calls the keys that write no letter. */
export const KEYS: Record<string, string> = {
  Backspace: '\ue003',
  Tab: '\ue004',
  Enter: '\ue007',
  Shift: '\ue008',
  Control: '\ue009',
  Alt: '\ue00a',
  Escape: '\ue00c',
  End: '\ue010',
  Home: '\ue011',
  ArrowLeft: '\ue012',
  ArrowUp: '\ue013',
  ArrowRight: '\ue014',
  ArrowDown: '\ue015',
  Delete: '\ue017',
  F5: '\ue035',
}

/** The text of a function that takes its arguments and gives its answer as JSON. Undefined becomes null. */
export const jsonCall = (source: string): string =>
  `async args => JSON.stringify((await (${source})(...JSON.parse(args))) ?? null)`
