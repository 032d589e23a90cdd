// The browser's own editing commands, as steps of a change that is carried out here. Some browsers announce them like a
// key, and the road would take them for something new that is typed.
let running = false

export function browserCommand(name: string, value?: string): void {
  const outer = running
  running = true
  try {
    document.execCommand(name, false, value)
  } finally {
    running = outer
  }
}

/** What the browser announces now is a step of a change that is under way. */
export const isInCommand = (): boolean => running
