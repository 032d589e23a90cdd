// Who hears what: a typed list of listeners for each event.
import type { Off } from './text-surface'

export interface Events<Details> {
  on<Name extends keyof Details>(event: Name, listener: (detail: Details[Name]) => void): Off
  emit<Name extends keyof Details>(event: Name, detail: Details[Name]): void
}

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
    emit(event, detail) {
      for (const listener of listeners[event] ?? []) listener(detail)
    },
  }
}
