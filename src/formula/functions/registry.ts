// All functions by name. A family is a table next to its code; here the tables become one.
import { dateFunctions } from './dates/dates'
import { workdayFunctions } from './dates/workdays'
import type { FunctionEntry, FunctionTable } from './entry'
import { informationFunctions } from './logic/information'
import { logicFunctions } from './logic/logic'
import { dynamicArrayFunctions } from './lookup/dynamic-arrays'
import { lookupFunctions } from './lookup/lookup'
import { numericFamilies } from './numeric'
import { textNumberFunctions } from './text/numbers'
import { textPartFunctions } from './text/parts'
import { regexFunctions } from './text/regex'
import { textFunctions } from './text/text'

const families = [
  ...numericFamilies,
  logicFunctions,
  informationFunctions,
  textFunctions,
  textNumberFunctions,
  textPartFunctions,
  regexFunctions,
  dateFunctions,
  workdayFunctions,
  lookupFunctions,
  dynamicArrayFunctions,
] as const satisfies readonly FunctionTable[]

type NamesOf<Table> = Table extends unknown ? keyof Table : never

/** The names of all functions. A table typed by it can neither miss nor misspell one. */
export type FunctionName = NamesOf<(typeof families)[number]>

function unite(tables: readonly FunctionTable[]): ReadonlyMap<string, FunctionEntry> {
  const all = new Map<string, FunctionEntry>()
  for (const table of tables)
    for (const [name, entry] of Object.entries(table)) {
      const second = typeof entry === 'string' ? { same: entry } : 'same' in entry ? entry : null
      const own = second ? table[second.same] : entry
      if (typeof own !== 'object' || 'same' in own) throw new Error(`${name} is a second name of nothing`)
      const { prefix, ...facts } = own
      all.set(name, second ? { ...facts, ...('prefix' in second && { prefix: second.prefix }) } : own)
    }
  return all
}

export const functions = unite(families)

/** Sorted by code unit, so "." stands before digits and letters. */
export const functionNames: readonly string[] = [...functions.keys()].sort()
