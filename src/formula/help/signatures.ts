// A signature is the list of a function's arguments as tokens: "son" is required, "[xonalar]" optional, and from
// "son..." on the arguments repeat.
import { functions } from '../functions/registry'

const signatures = new Map<string, readonly string[]>()

/** None for a name that is no function; empty where there are no arguments. */
export function signature(name: string): readonly string[] | undefined {
  const known = signatures.get(name)
  if (known) return known
  const args = functions.get(name)?.args
  if (args === undefined) return undefined
  const tokens = args === '' ? [] : args.split(',')
  signatures.set(name, tokens)
  return tokens
}

export const repeats = (token: string): boolean => token.endsWith('...')
export const isOptional = (token: string): boolean => token.startsWith('[')

/** The key that names the argument. */
export const argumentKey = (token: string): string => token.replace(/^\[|\]$|\.\.\.$/g, '')

/** The nearest earlier token with the key of a repeating one: the two bound the group that repeats. */
export function groupStart(tokens: readonly string[], repeating: number): number | undefined {
  const key = argumentKey(tokens[repeating] ?? '')
  const before = tokens.slice(0, repeating).findLastIndex(token => argumentKey(token) === key)
  return before < 0 ? undefined : before
}

/** Whether a function takes so many arguments: 0 when it does, else by how many there are too many or too few. */
export function takes(name: string, count: number): number {
  const tokens = signature(name)
  if (!tokens) return 0
  const repeating = tokens.findIndex(repeats)
  const least = functions.get(name)?.least ?? named(tokens)
  if (count < least) return count - least
  const most = repeating < 0 ? (functions.get(name)?.most ?? tokens.length) : count
  return Math.max(count - most, 0)
}

/** How many arguments a signature asks for. */
function named(tokens: readonly string[]): number {
  const repeating = tokens.findIndex(repeats)
  const firstGroup = repeating < 0 ? tokens.length : (groupStart(tokens, repeating) ?? repeating - 1) + 1
  return tokens.slice(0, firstGroup).filter(token => !isOptional(token)).length
}

/** By how many arguments a call has fewer than its signature asks for, though some functions do without; negative or 0. */
export const lacks = (name: string, count: number): number =>
  Math.min(0, count - named(signature(name) ?? []))
