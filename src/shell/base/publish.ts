// The page-level objects: what the outside shells, other windows and data scripts find on the page under a
// name. Modules of the suite import each other instead.

export function publish(objects: Readonly<Record<string, unknown>>): void {
  Object.assign(globalThis, objects)
}

/** What stands on the page under the name, put there by a shell or a data script. */
export function published<T>(name: string): T | undefined {
  return (globalThis as unknown as Record<string, T | undefined>)[name]
}
