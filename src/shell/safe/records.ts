// Records from outside: the clipboard, a stored document of an older version, data in a file. A check says how one
// value may be kept, or that it may not; a record is described by a check for each of its fields, and only those
// come through.

/** The value as it may be kept; undefined leaves it out. */
export type Check<T> = (value: unknown) => T | undefined

/** Always has an answer, so the field may be required. */
export type Sure<T> = (value: unknown) => T

type Optional<T, Field extends keyof T> = Record<never, never> extends Pick<T, Field> ? true : false

/** A check for each field of a record. The compiler asks for the fields that are missing here. */
export type Fields<T> = {
  [Field in keyof T]-?: Optional<T, Field> extends true ? Check<Exclude<T[Field], undefined>> : Sure<T[Field]>
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** A record with the known fields; undefined for what is no record. */
export function recordOf<T extends object>(fields: Fields<T>): Check<T> {
  const checks = Object.entries(fields) as [string, Check<unknown>][]
  return value => {
    if (!isRecord(value)) return undefined
    const kept: Record<string, unknown> = {}
    for (const [field, check] of checks) {
      const answer = check(Object.hasOwn(value, field) ? value[field] : undefined)
      if (answer !== undefined) kept[field] = answer
    }
    return kept as T
  }
}

export const orElse =
  <T>(check: Check<T>, fallback: () => T): Sure<T> =>
  value =>
    check(value) ?? fallback()

export const orNull =
  <T>(check: Check<T>): Check<T | null> =>
  value =>
    value === null ? null : check(value)

export const text: Check<string> = value =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : undefined

/** Finite; a number written as text counts. */
export const number: Check<number> = value => {
  const found = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof found === 'number' && Number.isFinite(found) ? found : undefined
}

/** Outside the bounds the nearer bound is taken. */
export const numberWithin =
  (least: number, most: number): Check<number> =>
  value => {
    const found = number(value)
    return found === undefined ? undefined : Math.min(most, Math.max(least, found))
  }

export const flag: Check<boolean> = value =>
  value === true || value === 1 ? true : value === false ? false : undefined

export const oneOf =
  <const Values extends readonly unknown[]>(...values: Values): Check<Values[number]> =>
  value =>
    values.find(known => known === value)

/** Entries that can't be kept are left out. */
export const listOf =
  <T>(check: Check<T>): Check<T[]> =>
  value =>
    Array.isArray(value) ? value.map(check).filter(entry => entry !== undefined) : undefined

/** So many entries and all of them good, or nothing. */
export const tupleOf =
  <T extends unknown[]>(...checks: { [At in keyof T]: Check<T[At]> }): Check<T> =>
  value => {
    if (!Array.isArray(value) || value.length < checks.length) return undefined
    const kept = checks.map((check: Check<unknown>, at) => check(value[at]))
    return kept.includes(undefined) ? undefined : (kept as T)
  }

/** Entries whose key or value can't be kept are left out. */
export const mapOf =
  <T>(check: Check<T>, keys = /^/): Check<Record<string, T>> =>
  value =>
    isRecord(value)
      ? Object.fromEntries(
          Object.entries(value).flatMap(([key, entry]) => {
            const kept = keys.test(key) ? check(entry) : undefined
            return kept === undefined ? [] : [[key, kept]]
          }),
        )
      : undefined
