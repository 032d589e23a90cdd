// Those who want to hear of something, and those who tell it. Neither knows the other.

/** Takes back what was registered. */
export type Off = () => void

export interface Events<Details> {
  /** Hears an event from now on; the answer takes the listener back. */
  on<Name extends keyof Details>(event: Name, listener: (detail: Details[Name]) => void): Off
  emit<Name extends keyof Details>(
    event: Name,
    ...detail: undefined extends Details[Name] ? [] : [Details[Name]]
  ): void
}

/** `Details` names the events and what each one tells, undefined when it tells nothing more. */
export function createEvents<Details>(): Events<Details> {
  const listeners: { [Name in keyof Details]?: Set<(detail: Details[Name]) => void> } = {}
  return {
    on(event, listener) {
      // Wrapped, so that a listener that is added twice is two.
      const heard: typeof listener = detail => listener(detail)
      const all = (listeners[event] ??= new Set())
      all.add(heard)
      return () => all.delete(heard)
    },
    emit(event, ...[detail]) {
      for (const listener of listeners[event] ?? []) listener(detail as Details[typeof event])
    },
  }
}
