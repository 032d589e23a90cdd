// All functions by name. A family is a table next to its code; here the tables become one.
import type { FunctionEntry, FunctionTable } from './entry'
import { logicFunctions } from './logic'

const families: readonly FunctionTable[] = [logicFunctions]

function unite(tables: readonly FunctionTable[]): ReadonlyMap<string, FunctionEntry> {
  const all = new Map<string, FunctionEntry>()
  for (const table of tables)
    for (const [name, entry] of Object.entries(table)) {
      const own = typeof entry === 'string' ? table[entry] : entry
      if (typeof own !== 'object') throw new Error(`${name} is a second name of nothing`)
      all.set(name, own)
    }
  return all
}

export const functions = unite(families)
