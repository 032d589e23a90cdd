// What the encyclopedia of functions says of one function, and how its volumes are bound. The short field names are
// those that the pages and data scripts find in the published `FormulaHelp`.
import type { FunctionName } from '../functions/registry'

export type HelpCategory =
  'math' | 'stat' | 'logic' | 'text' | 'date' | 'lookup' | 'fin' | 'info' | 'eng' | 'db'

export interface HelpRecord {
  c: HelpCategory
  /** The arguments, as the function's own entry names them: "son,[xonalar]". */
  a: string
  x: HelpExample
  uz: HelpTexts
  ru: HelpTexts
  en: HelpTexts
}

/** What the function does, the example told in plain words, and a note for each argument that doesn't repeat. */
export type HelpTexts = readonly [does: string, story: string, notes: readonly string[]]

/** Typed as on a sheet: "2026-03-21" is a date, "08:30" a time, "TRUE" a logical value, "" an empty cell. */
export type ExampleCell = string | number

export interface HelpExample {
  /** Rows from cell A1 on. The first one is the header; there may be no table at all. */
  t: readonly (readonly ExampleCell[])[]
  f: string
  /** What the formula gives: one value, or the rows of a spilled one. Null where it changes from time to time. */
  r: ExampleResult | readonly (readonly ExampleResult[])[] | null
  /** Where the formula stands. Otherwise in row 2, one column apart from the table. */
  at?: string
}

export type ExampleResult = string | number | boolean

/**
 * A volume describes every function whose name begins like this, and no other: a missing or misspelt one doesn't
 * compile. `Whole` are names that a longer beginning can't tell apart, such as T.
 */
export type Volume<Beginning extends string, Whole extends FunctionName = never> = {
  readonly [Name in FunctionName as Name extends `${Beginning}${string}` | Whole ? Name : never]: HelpRecord
}

/** The names of an argument: Uzbek, Russian, English. */
export type ArgumentNames = Readonly<Record<string, readonly [string, string, string]>>

export interface FormulaHelp {
  F: Readonly<Record<string, HelpRecord>>
  /** Names of the arguments that the page itself has none for. */
  A: ArgumentNames
}
